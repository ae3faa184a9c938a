/*
 * Measures and draws texts, either with a font or from a strip of equally wide glyphs. A change to
 * a Label drops its picture and measures at once, while the new picture is made only at the next
 * draw. Measuring and drawing both go through fitted(), so the size of the node agrees with what
 * is drawn in it.
 */
#include "platform/engine.hpp"
#include "platform/placement.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

// The dot keeps spaces at the end from being left out of the measure; its own width is taken off
// again.
float penWidth(std::string_view text, const TextStyle& style) {
    return measureText(::text(text, "."), style).width - measureText(".", style).width;
}

TextStyle shrunk(std::string_view text, TextStyle style, float width) {
    const float own = measureText(text, style).width;
    if (!(width > 0) || own <= width) return style;
    // Rounded down to half points: 24 at a width of 130 in a room of 100 gives 18.46, so 18. Below
    // leastSize the text wraps instead, and a style that was already smaller keeps its size.
    const float fitting = std::floor(style.size * width / own * 2) / 2;
    if (fitting < leastSize) style.wrapWidth = width;
    style.size = std::max(fitting, std::min(style.size, leastSize));
    return style;
}

void TextNode::takeSize(Size size) {
    if (size == this->size()) return;
    setSize(size);
    rearrangeAround(*this);
}

Label::Label() = default;
Label::Label(std::string text, TextStyle style) : text_(std::move(text)), style_(style) { takeSize(measured()); }

void Label::setText(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    picture_ = nullptr;
    takeSize(measured());
}

void Label::setStyle(const TextStyle& style) {
    if (style == style_) return;
    style_ = style;
    picture_ = nullptr;
    takeSize(measured());
}

void Label::setColor(Color color) {
    style_.color = color;
    // Colour does not change the measure, so the size stays and only the picture is made anew.
    picture_ = nullptr;
}

void Label::setFontSize(float size) {
    TextStyle style = style_;
    style.size = size;
    setStyle(style);
}

void Label::setWrapWidth(float width) {
    TextStyle style = style_;
    style.wrapWidth = width;
    setStyle(style);
}

void Label::setMaxWidth(float width) {
    maxWidth_ = width;
    picture_ = nullptr;
    takeSize(measured());
}

void Label::setRoom(float width, bool shrinks) {
    float& room = shrinks ? maxWidth_ : style_.wrapWidth;
    if (room == width) return;
    room = width;
    picture_ = nullptr;
    // Unlike takeSize(), this leaves the neighbours alone: nothing around the label is rearranged
    // when its room is set.
    setSize(measured());
}

TextStyle Label::fitted() const { return shrunk(text_, style_, maxWidth_); }

Size Label::measured() const { return measureText(text_, fitted()); }

void Label::draw(Renderer& renderer) const {
    if (!picture_) picture_ = drawText(text_, fitted());
    if (picture_) renderer.picture(*picture_, areaOf(*this));
}

DigitLabel::DigitLabel(const std::string& strip, Size glyph, char first, std::string text) : text_(std::move(text)) {
    setStrip(strip, glyph, first);
}

void DigitLabel::setStrip(const std::string& strip, Size glyph, char first) {
    strip_ = engine().pictures().get(strip);
    glyph_ = glyph;
    first_ = first;
    measure();
}

void DigitLabel::setText(std::string text) {
    text_ = std::move(text);
    measure();
}

void DigitLabel::measure() { takeSize({glyph_.width * static_cast<float>(text_.size()), glyph_.height}); }

void DigitLabel::draw(Renderer& renderer) const {
    if (!strip_) return;
    Rect where{0, 0, glyph_.width, glyph_.height};
    for (const char character : text_) {
        const Rect glyph{static_cast<float>(character - first_) * glyph_.width, 0, glyph_.width, glyph_.height};
        // With a first of '0', '3' is the fourth glyph of the strip. A character outside the strip
        // is left blank but keeps its place, as measure() counts it too.
        if (glyph.x >= 0 && glyph.x + glyph.width <= strip_->size.width) renderer.part(*strip_, glyph, where);
        where.x += glyph_.width;
    }
}
