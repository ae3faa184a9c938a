#include "platform/engine.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr float caretWidth = 2;
constexpr double blink = 0.5;

std::string withoutControls(std::string_view text) {
    std::string plain = validUtf8(text);
    std::erase_if(plain, [](char byte) { return static_cast<unsigned char>(byte) < ' ' || byte == 127; });
    return plain;
}

}  // namespace

TextField::TextField() {
    setAnchor({0.5F, 0.5F});
    setTouchable(true);
}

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

void TextField::left() {
    if (!std::exchange(focused_, false)) return;
    composing_.clear();
    engine().endTyping(*this);
}

void TextField::type(std::string_view text) {
    std::string typed = withoutControls(text);
    if (maxLength_ > 0) typed = firstCharacters(typed, maxLength_ - std::min(maxLength_, countCharacters(text_)));
    composing_.clear();
    text_.insert(firstCharacters(text_, caret_).size(), typed);
    caret_ += countCharacters(typed);
    if (typed.empty()) return refresh();
    changed();
}

void TextField::compose(std::string_view unfinished) {
    composing_ = withoutControls(unfinished);
    refresh();
}

void TextField::erase() {
    if (caret_ == 0) return;
    const std::size_t from = firstCharacters(text_, --caret_).size();
    text_.erase(from, firstCharacters(text_, caret_ + 1).size() - from);
    changed();
}

void TextField::moveCaret(int characters) {
    const int last = static_cast<int>(countCharacters(text_));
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
        caret_ = charactersThatFit(shown(text_), style_, toOwn(touch.position).x + shift_ + style_.size / 4);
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
    for (std::size_t i = countCharacters(part); i > 0; --i) dots += "●";
    return dots;
}

void TextField::refresh() {
    const std::string before = firstCharacters(text_, caret_);
    composedFrom_ = penWidth(shown(before), style_);
    caretAt_ = composing_.empty() ? composedFrom_ : penWidth(shown(before + composing_), style_);
    const float room = std::max(0.0F, size().width - caretWidth);
    if (focused_) shift_ = std::clamp(shift_, std::max(0.0F, caretAt_ - room), caretAt_);
    else shift_ = 0;
}

void TextField::draw(Renderer& renderer) const {
    const std::size_t at = firstCharacters(text_, caret_).size();
    const std::string whole = text_.substr(0, at) + composing_ + text_.substr(at);
    TextStyle style = style_;
    if (whole.empty()) style.color = placeholderColor_;
    const float height = measureText("", style_).height, bottom = std::round((size().height - height) / 2);
    if (const PictureRef picture = drawText(whole.empty() ? placeholder_ : shown(whole), style)) {
        const float width = std::min(size().width, picture->size.width - shift_);
        if (width > 0)
            renderer.part(*picture, {shift_, 0, width, picture->size.height}, {0, bottom, width, picture->size.height});
    }
    if (!focused_) return;
    if (!composing_.empty()) {
        const float from = std::max(0.0F, composedFrom_ - shift_);
        renderer.fill({from, bottom, caretAt_ - shift_ - from, 1}, style_.color);
    }
    if (std::fmod(engine().realTime().now(), 2 * blink) < blink)
        renderer.fill({caretAt_ - shift_, bottom, caretWidth, height}, style_.color);
}
