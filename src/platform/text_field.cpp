/*
 * A text field for one line or wrapped text, with a caret, a length limit and dots for secret
 * input. Typing, erasing and moving the caret change text_ and caret_, after which refresh() works
 * out where the caret stands and how far the text must be shifted to keep it in sight; draw() only
 * uses these results. Text still being composed is kept apart in composing_ and appears at the
 * caret until type() brings the final one. Positions count characters, not bytes, and are
 * converted wherever the string is cut.
 */
#include "platform/engine.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr float caretWidth = 2;
constexpr double blink = 0.5;

std::string withoutControls(std::string_view text) {
    std::string plain = validUtf8(text);
    // Bytes of longer UTF-8 characters are all above 127, so none of them is torn apart. Line
    // breaks and tabs go as well.
    std::erase_if(plain, [](char byte) { return static_cast<unsigned char>(byte) < ' ' || byte == 127; });
    return plain;
}

}  // namespace

TextField::TextField() {
    setAnchor({0.5F, 0.5F});
    setTouchable(true);
}

// Puts the caret at the end. Unlike typing, this neither applies the length limit nor tells of a
// change.
void TextField::setText(std::string text) {
    text_ = std::move(text);
    caret_ = countCharacters(text_);
    refresh();
}

void TextField::setStyle(const TextStyle& style) {
    style_ = style;
    refresh();
}

void TextField::setSecret(bool secret) {
    secret_ = secret;
    refresh();
}

void TextField::setWraps(bool wraps) {
    wraps_ = wraps;
    refresh();
}

// --- what the player does ---

void TextField::focus() {
    if (std::exchange(focused_, true)) return;
    engine().startTyping(*this);
    refresh();
    tell(Event::began);
}

void TextField::unfocus() {
    if (!focused_) return;
    left();
    refresh();
    tell(Event::ended);
}

// Gives up the focus without an event, which unfocus() adds. The flag is cleared first, so a
// repeated call does nothing.
void TextField::left() {
    if (!std::exchange(focused_, false)) return;
    composing_.clear();
    engine().endTyping(*this);
}

void TextField::type(std::string_view text) {
    std::string typed = withoutControls(text);
    // With a limit of 10 and 8 characters present, 2 are taken. The inner minimum keeps the
    // difference from wrapping around when setText() has set a longer text.
    if (maxLength_ > 0) typed = firstCharacters(typed, maxLength_ - std::min(maxLength_, countCharacters(text_)));
    composing_.clear();
    text_.insert(firstCharacters(text_, caret_).size(), typed);
    caret_ += countCharacters(typed);
    // Nothing was added, but the composed text is gone and has to vanish from view.
    if (typed.empty()) return refresh();
    changed();
}

void TextField::compose(std::string_view unfinished) {
    composing_ = withoutControls(unfinished);
    refresh();
}

void TextField::erase() {
    if (caret_ == 0) return;
    // The character before the caret may have several bytes: in "aé" with the caret at 2, bytes 1
    // and 2 go.
    const std::size_t from = firstCharacters(text_, --caret_).size();
    text_.erase(from, firstCharacters(text_, caret_ + 1).size() - from);
    changed();
}

void TextField::moveCaret(int characters) {
    const int last = static_cast<int>(countCharacters(text_));
    // Reckoned with a sign, so a step to the left of the start gives 0 and not a huge number.
    caret_ = static_cast<std::size_t>(std::clamp(static_cast<int>(caret_) + characters, 0, last));
    refresh();
}

// The end comes first: some screens store the text then, and act on it at the return.
void TextField::enterKey() {
    unfocus();
    tell(Event::returned);
}

void TextField::touched(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::ended && endsHere(touch)) {
        focus();
        caret_ = caretAt(toOwn(touch.position));
        refresh();
    }
    Node::touched(phase, touch);
}

void TextField::changed() {
    refresh();
    tell(Event::changed);
}

void TextField::tell(Event event) {
    guarded("a text field", [&] { onEvent_(event); });
}

// --- what is seen ---

std::string TextField::shown(std::string_view part) const {
    if (!secret_) return std::string(part);
    std::string dots;
    // One dot for each character, so a caret position means the same in the text and in its dots.
    for (std::size_t i = countCharacters(part); i > 0; --i) dots += "●";
    return dots;
}

std::string TextField::written() const {
    const std::size_t at = firstCharacters(text_, caret_).size();
    return shown(text_.substr(0, at) + composing_ + text_.substr(at));
}

TextStyle TextField::fitted() const {
    TextStyle style = style_;
    // Leaves room for the caret behind a full line.
    if (wraps_) style.wrapWidth = std::max(1.0F, size().width - caretWidth);
    return style;
}

float TextField::lineHeight() const { return measureText("", style_).height; }

// Takes off one wrapped line after another. With 10 characters on each, position 23 is 3
// characters into the third line, two line heights down. A position right at a break belongs to
// the next line, except at the end of the text.
Point TextField::penAt(std::size_t characters) const {
    const std::string whole = written();
    std::string_view rest = whole;
    Point pen;
    while (wraps_ && !rest.empty()) {
        const std::size_t line = charactersOnLine(rest, style_, fitted().wrapWidth, false);
        if (characters < line || line == countCharacters(rest)) break;
        characters -= line;
        rest.remove_prefix(firstCharacters(rest, line).size());
        pen.y += lineHeight();
    }
    pen.x = penWidth(firstCharacters(rest, characters), style_);
    return pen;
}

// The reverse of penAt(). A quarter of the font size is added, so that a tap on the later part of
// a character puts the caret behind it.
std::size_t TextField::caretAt(Point place) const {
    const float right = place.x + shift_.x + style_.size / 4;
    const std::string whole = shown(text_);
    std::string_view rest = whole;
    std::size_t before = 0;
    for (float down = size().height - place.y + shift_.y; wraps_ && down > lineHeight(); down -= lineHeight()) {
        const std::size_t line = charactersOnLine(rest, style_, fitted().wrapWidth, false);
        if (line == countCharacters(rest)) break;
        before += line;
        rest.remove_prefix(firstCharacters(rest, line).size());
    }
    const std::size_t line = wraps_ ? charactersOnLine(rest, style_, fitted().wrapWidth, false) : countCharacters(rest);
    return before + std::min(line, charactersThatFit(rest, style_, right));
}

void TextField::refresh() {
    composedFrom_ = penAt(caret_);
    caretAt_ = penAt(caret_ + countCharacters(composing_));
    if (!focused_) return void(shift_ = {});
    const auto keepInSight = [](float shift, float caret, float length, float room) {
        // Moves as little as it can. In a room of 100 with a caret 2 wide at 150, a shift of 0
        // becomes 52; if the caret then goes back to 40, it becomes 40. The lower limit can't
        // exceed the caret, as std::clamp requires.
        return std::clamp(shift, std::max(0.0F, caret + length - std::max(length, room)), caret);
    };
    shift_.x = wraps_ ? 0 : keepInSight(shift_.x, caretAt_.x, caretWidth, size().width);
    shift_.y = wraps_ ? keepInSight(shift_.y, caretAt_.y, lineHeight(), size().height) : 0;
}

// One line stands in the middle, wrapped ones begin at the top.
void TextField::draw(Renderer& renderer) const {
    const std::string whole = written();
    TextStyle style = fitted();
    if (whole.empty()) style.color = placeholderColor_;
    const float line = lineHeight();
    // The upper edge of the text, counted from below: a line of 20 in a height of 40 gives 30.
    const float top = wraps_ ? size().height : std::round((size().height - line) / 2) + line;
    if (const PictureRef picture = drawText(whole.empty() ? placeholder_ : whole, style)) {
        const Size seen{std::min(size().width, picture->size.width - shift_.x),
                        wraps_ ? std::min(size().height, picture->size.height - shift_.y) : picture->size.height};
        if (seen.width > 0 && seen.height > 0)
            renderer.part(*picture, {shift_.x, shift_.y, seen.width, seen.height},
                          {0, top - seen.height, seen.width, seen.height});
    }
    if (!focused_) return;
    const auto bottomOf = [&](Point pen) { return top - pen.y + shift_.y - line; };
    // The line under composed text is drawn only if it begins and ends on the same line.
    if (!composing_.empty() && composedFrom_.y == caretAt_.y) {
        const float from = std::max(0.0F, composedFrom_.x - shift_.x);
        renderer.fill({from, bottomOf(caretAt_), caretAt_.x - shift_.x - from, 1}, style_.color);
    }
    // Seen in the first half of each second.
    if (std::fmod(engine().realTime().now(), 2 * blink) < blink)
        renderer.fill({caretAt_.x - shift_.x, bottomOf(caretAt_), caretWidth, line}, style_.color);
}
