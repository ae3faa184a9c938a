#pragma once
// What screens are made of. All of them take part in `clone`.
#include <functional>
#include <string>

#include "platform/font.hpp"
#include "platform/node.hpp"
#include "platform/picture.hpp"

class Image : public Node {
public:
    Image() = default;
    explicit Image(const std::string& picture) { setPicture(picture); }

    // Takes the picture's own size, unless a size was set for it. An unknown picture leaves it empty.
    void setPicture(const std::string& name);
    void setPicture(PictureRef picture);
    const PictureRef& picture() const { return picture_; }
    void fit(Size size);  // shown at this size: stretched, or as a nine-slice where the picture has margins
    void setTint(Color tint) { tint_ = tint; }
    void setFilter(Filter filter);
    void setMirrored(bool mirrored) { mirrored_ = mirrored; }

    void draw(Renderer& renderer) const override;
    CLONES(Image)

private:
    PictureRef plain_, picture_;
    Color tint_;
    Filter filter_{};
    bool fixedSize_{}, mirrored_{};
};

// A plain colour: backdrops, dimming, separators.
class ColorLayer : public Node {
public:
    explicit ColorLayer(Color color = {0, 0, 0}, float opacity = 255);
    void setColor(Color color) { color_ = color; }
    void draw(Renderer& renderer) const override;
    CLONES(ColorLayer)

private:
    Color color_;
};

class Label : public Node {
public:
    Label() = default;
    explicit Label(std::string text, TextStyle style = {});

    void setText(std::string text);
    const std::string& text() const { return text_; }
    void setStyle(const TextStyle& style);
    const TextStyle& style() const { return style_; }
    void setColor(Color color);
    void setFontSize(float size);
    void setWrapWidth(float width);
    void setMaxWidth(float width) { maxWidth_ = width; refresh(); }  // shrinks a text that is wider

    void draw(Renderer& renderer) const override;
    CLONES(Label)

private:
    void refresh();  // the size is right at once

    std::string text_;
    TextStyle style_;
    float maxWidth_{};
    mutable PictureRef picture_;
};

// A number drawn from a strip of digit pictures.
class DigitLabel : public Node {
public:
    DigitLabel() = default;
    DigitLabel(std::string strip, Size glyph, char first, std::string text = "");
    void setStrip(std::string strip, Size glyph, char first);
    void setText(std::string text);
    const std::string& text() const { return text_; }
    void draw(Renderer& renderer) const override;
    CLONES(DigitLabel)

private:
    PictureRef strip_;
    Size glyph_{30, 41};
    char first_{'.'};
    std::string text_;
};

// Highlighted, enabled-looking and touchable are three separate states.
class Button : public Node {
public:
    Button() = default;
    explicit Button(const std::string& normal, std::string title = "");

    void setPictures(const std::string& normal, const std::string& pressed = "", const std::string& disabled = "");
    void setTitle(std::string title);
    const std::string& title() const;
    void setTitleStyle(const TextStyle& style);
    void setTitleColor(Color color);
    void setHighlighted(bool highlighted);
    void setBright(bool bright);  // dimmed when not
    void setGrey(bool grey);
    void setPressZoom(float zoom) { pressZoom_ = zoom; }  // 0.1: grows by a tenth while held
    bool highlighted() const { return highlighted_; }
    bool bright() const { return bright_; }

    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    CLONES(Button)

private:
    void resized() override;
    PictureRef shown() const;

    PictureRef normal_, pressed_, disabled_;
    Label title_;
    float pressZoom_{0.1F}, restX_{1}, restY_{1};
    bool highlighted_{}, bright_{true}, grey_{}, held_{};
};

class CheckBox : public Node {
public:
    CheckBox() = default;
    void setPictures(const std::string& box, const std::string& tick);
    void setChecked(bool checked) { checked_ = checked; }  // fires no event
    bool checked() const { return checked_; }
    void onChange(std::function<void(bool checked)> callback) { onChange_ = std::move(callback); setTouchable(true); }
    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    CLONES(CheckBox)

private:
    PictureRef box_, tick_;
    bool checked_{};
    std::function<void(bool)> onChange_;
};

class ProgressBar : public Node {
public:
    void setPictures(const std::string& back, const std::string& fill);
    void setPercent(float percent) { percent_ = std::clamp(percent, 0.0F, 100.0F); }
    float percent() const { return percent_; }
    void draw(Renderer& renderer) const override;
    CLONES(ProgressBar)

private:
    PictureRef back_, fill_;
    float percent_{};
};

// Takes text through the system's input method. Counts characters, not bytes.
class TextField : public Node {
public:
    enum class Event { began, changed, ended, returned };  // the last two in this order

    TextField();
    void setText(std::string text);
    const std::string& text() const { return text_; }
    void setPlaceholder(std::string text, Color color = {150, 140, 160});
    void setStyle(const TextStyle& style);
    void setMaxLength(std::size_t characters) { maxLength_ = characters; }  // 0: none
    void setSecret(bool secret) { secret_ = secret; }                       // shows dots
    void onEvent(std::function<void(Event)> callback) { onEvent_ = std::move(callback); }
    void focus();
    void unfocus();
    bool focused() const { return focused_; }

    // From the window or a test.
    void type(std::string_view text);
    void compose(std::string_view unfinished);
    void erase();
    void enterKey();

    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    void left() override { unfocus(); }
    CLONES(TextField)

private:
    std::string text_, composing_, placeholder_;
    TextStyle style_;
    Color placeholderColor_{150, 140, 160};
    std::size_t maxLength_{};
    bool secret_{}, focused_{};
    std::function<void(Event)> onEvent_;
};

// Runs of text with a look of their own, and pictures between them, wrapped at a width.
class RichText : public Node {
public:
    struct Run {
        std::string text;
        Color color;
        float size{24};
        float opacity{255};
        std::string picture;  // in place of text
        float scale{1};
        int outline{};
    };
    RichText() = default;
    RichText(std::vector<Run> runs, float width = 0) { setRuns(std::move(runs), width); }
    void setRuns(std::vector<Run> runs, float width = 0);  // 0: one line, as wide as it needs
    const std::vector<Run>& runs() const { return runs_; }
    void setLineGap(float gap);
    void draw(Renderer& renderer) const override;
    CLONES(RichText)

private:
    struct Piece;
    void place();
    std::vector<Run> runs_;
    std::vector<std::shared_ptr<const Piece>> pieces_;
    float width_{}, lineGap_{4};
};
