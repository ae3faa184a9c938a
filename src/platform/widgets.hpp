#pragma once
// What screens are made of. All of them take part in `clone`. Pictures, texts and buttons are anchored at their centre,
// so that they zoom and turn in place.
#include <functional>
#include <string>

#include "platform/callback.hpp"
#include "platform/font.hpp"
#include "platform/node.hpp"
#include "platform/picture.hpp"

class Image : public Node {
public:
    Image() { setAnchor({0.5F, 0.5F}); }
    explicit Image(const std::string& picture) : Image() { setPicture(picture); }

    // Takes the picture's own size, unless a size was set for it. An unknown picture leaves it empty.
    void setPicture(const std::string& name);
    void setPicture(PictureRef picture);
    const PictureRef& picture() const { return plain_; }
    void fit(Size size);  // shown at this size from now on: stretched, or as a nine-slice where the picture has margins
    void fitOwnSize();    // shown at the size of each picture from now on
    void setTint(Color tint) { tint_ = tint; }
    void setFilter(Filter filter);
    void setMirrored(bool mirrored) { mirrored_ = mirrored; }

    void draw(Renderer& renderer) const override;
    CLONES(Image)

private:
    void resized() override { fixedSize_ = true; }
    void takeOwnSize();

    PictureRef plain_, shown_;
    Color tint_;
    Filter filter_{};
    bool fixedSize_{}, mirrored_{};
};

// A plain colour: backdrops, dimming, separators.
class ColorLayer : public Node {
public:
    explicit ColorLayer(Color color = {0, 0, 0}, float opacity = 255) : color_(color) { setOpacity(opacity); }
    void setColor(Color color) { color_ = color; }
    void draw(Renderer& renderer) const override;
    CLONES(ColorLayer)

private:
    Color color_;
};

// Marks in a row from its place to another one: a line for maps, where many cross each other.
class Trail : public Node {
public:
    Trail(Point to, Color color);
    void draw(Renderer& renderer) const override;
    CLONES(Trail)

private:
    Point to_;
    Color color_;
};

// Its size comes from what is written in it.
class TextNode : public Node {
public:
    TextNode() { setAnchor({0.5F, 0.5F}); }
    virtual void setRoom(float width, bool shrinks) = 0;  // from its layout: wraps there, or gets smaller
    virtual Align align() const { return Align::left; }

protected:
    void takeSize(Size size);  // what is arranged around it moves
};

class Label : public TextNode {
public:
    Label();
    explicit Label(std::string text, TextStyle style = {});

    void setText(std::string text);
    const std::string& text() const { return text_; }
    void setStyle(const TextStyle& style);
    const TextStyle& style() const { return style_; }
    void setColor(Color color);
    void setFontSize(float size);
    void setWrapWidth(float width);
    void setMaxWidth(float width);  // shrinks a text that is wider

    void setRoom(float width, bool shrinks) override;
    Align align() const override { return style_.align; }
    void draw(Renderer& renderer) const override;
    CLONES(Label)

private:
    TextStyle fitted() const;
    Size measured() const;

    std::string text_;
    TextStyle style_;
    float maxWidth_{};
    mutable PictureRef picture_;  // made when it is first seen
};

// A number drawn from a strip of digit pictures.
class DigitLabel : public TextNode {
public:
    DigitLabel() = default;
    DigitLabel(const std::string& strip, Size glyph, char first, std::string text = "");
    void setStrip(const std::string& strip, Size glyph, char first);
    void setText(std::string text);
    const std::string& text() const { return text_; }
    void setRoom(float, bool) override {}
    void draw(Renderer& renderer) const override;
    CLONES(DigitLabel)

private:
    void measure();

    PictureRef strip_;
    Size glyph_{30, 41};
    char first_{'.'};
    std::string text_;
};

// Highlighted, bright, grey and touchable are four separate states.
class Button : public Node {
public:
    Button();
    explicit Button(const std::string& normal, std::string title = "");

    // Takes the picture's own size, unless it has one. Without a pressed or disabled picture the normal one is
    // brightened or dimmed.
    void setPictures(const std::string& normal, const std::string& pressed = "", const std::string& disabled = "");
    void setTitle(std::string title);
    const std::string& title() const { return title_; }
    void setTitleStyle(const TextStyle& style);
    const TextStyle& titleStyle() const { return titleStyle_; }
    void setHighlighted(bool highlighted) { highlighted_ = highlighted; }
    void setEnabled(bool enabled);  // takes touches and looks like it
    void setBright(bool bright);    // dimmed when not
    void setGrey(bool grey) { grey_ = grey; }
    void setPressZoom(float zoom) { pressZoom_ = zoom; }  // 0.1: grows by a tenth while held
    bool highlighted() const { return highlighted_; }
    bool bright() const { return bright_; }
    bool grey() const { return grey_; }

    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    CLONES(Button)

private:
    void cloned() override;
    void hold(bool held);
    void resized() override { titlePicture_ = nullptr; }

    PictureRef normal_;
    std::string pressed_, disabled_;  // made when they are first seen
    std::string title_;
    TextStyle titleStyle_;
    mutable PictureRef titlePicture_;
    float pressZoom_{0.1F}, restX_{1}, restY_{1};
    bool highlighted_{}, bright_{true}, grey_{}, held_{};
};

class CheckBox : public Node {
public:
    CheckBox();
    void setPictures(const std::string& box, const std::string& tick);
    void setChecked(bool checked) { checked_ = checked; }  // fires no event
    bool checked() const { return checked_; }
    void setEnabled(bool enabled);  // takes touches and looks like it
    void onChange(std::function<void(bool checked)> callback) { onChange_ = std::move(callback); }
    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    CLONES(CheckBox)

private:
    PictureRef box_, tick_;
    bool checked_{}, bright_{true};
    Callback<bool> onChange_;
};

// Fills from the left.
class ProgressBar : public Node {
public:
    ProgressBar() { setAnchor({0.5F, 0.5F}); }
    void setPictures(const std::string& back, const std::string& fill);
    void setPercent(float percent) { percent_ = std::clamp(percent, 0.0F, 100.0F); }
    float percent() const { return percent_; }
    void draw(Renderer& renderer) const override;
    CLONES(ProgressBar)

private:
    PictureRef back_, fill_;
    float percent_{};
};

// A text that is typed through the system's input method: on one line, or wrapped at its width. Counts characters, not
// bytes. It has no picture of its own.
class TextField : public Node {
public:
    enum class Event { began, changed, ended, returned };  // the last two in this order

    TextField();
    void setText(std::string text);  // fires no event
    const std::string& text() const { return text_; }
    void setPlaceholder(std::string text) { placeholder_ = std::move(text); }
    void setPlaceholderColor(Color color) { placeholderColor_ = color; }
    void setStyle(const TextStyle& style);
    const TextStyle& style() const { return style_; }
    void setMaxLength(std::size_t characters) { maxLength_ = characters; }  // 0: none
    void setSecret(bool secret);                                            // shows dots
    void setWraps(bool wraps);
    void onEvent(std::function<void(Event)> callback) { onEvent_ = std::move(callback); }

    void focus();
    void unfocus();
    bool focused() const { return focused_; }

    // From the window or a test.
    void type(std::string_view text);
    void compose(std::string_view unfinished);  // not part of the text until it is typed
    void erase();
    void moveCaret(int characters);
    void enterKey();

    void draw(Renderer& renderer) const override;
    void touched(TouchPhase phase, const Touch& touch) override;
    void left() override;
    CLONES(TextField)

private:
    void cloned() override { focused_ = false; }
    void resized() override { refresh(); }
    std::string shown(std::string_view part) const;
    std::string written() const;  // with what is composed
    TextStyle fitted() const;
    float lineHeight() const;
    Point penAt(std::size_t characters) const;  // from the upper left of the text
    std::size_t caretAt(Point place) const;
    void refresh();
    void changed();
    void tell(Event event);

    std::string text_, composing_, placeholder_;
    std::size_t caret_{};  // characters before it
    TextStyle style_;
    Color placeholderColor_{150, 140, 160};
    std::size_t maxLength_{};
    bool secret_{}, wraps_{}, focused_{};
    Point caretAt_, composedFrom_, shift_;  // from the upper left; a long text is shifted to keep the caret in sight
    Callback<Event> onEvent_;
};

// Runs of text with a look of their own, and pictures between them, wrapped at a width.
class RichText : public TextNode {
public:
    struct Run {
        std::string text{};
        Color color{};
        float size{24};
        float opacity{255};
        std::string picture{};  // in place of text
        float scale{1};
        int outline{};
    };
    RichText() = default;
    explicit RichText(std::vector<Run> runs, float width = 0) { setRuns(std::move(runs), width); }
    void setRuns(std::vector<Run> runs) { setRuns(std::move(runs), width_); }
    void setRuns(std::vector<Run> runs, float width);  // 0: one line, as wide as it needs
    const std::vector<Run>& runs() const { return runs_; }
    void setLineGap(float gap);
    void setAlign(Align align);
    Align align() const override { return align_; }
    void setRoom(float width, bool shrinks) override;
    CLONES(RichText)

private:
    Size build();

    std::vector<Run> runs_;
    float width_{}, lineGap_{4};
    Align align_{Align::left};
};
