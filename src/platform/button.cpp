/*
 * Draws a touchable picture with a title over it, which grows while a finger holds it. Touches set
 * the held state and the scale; drawing then picks picture, filter and tint for the state. The
 * title is rendered once and kept until its text, its style or the brightness is set again.
 */
#include "platform/engine.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

namespace {
constexpr float titleMargin = 8;
}

Button::Button() {
    setAnchor({0.5F, 0.5F});
    setTouchable(true);
}

Button::Button(const std::string& normal, std::string title) : Button() {
    setPictures(normal);
    setTitle(std::move(title));
}

void Button::setPictures(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    normal_ = engine().pictures().get(normal);
    pressed_ = pressed;
    disabled_ = disabled;
    // A size that was set before the first picture stays.
    if (normal_ && size() == Size{}) setSize(normal_->size);
}

void Button::setTitle(std::string title) {
    title_ = std::move(title);
    titlePicture_ = nullptr;
}

void Button::setTitleStyle(const TextStyle& style) {
    titleStyle_ = style;
    titlePicture_ = nullptr;
}

void Button::setEnabled(bool enabled) {
    setTouchable(enabled);
    setBright(enabled);
}

void Button::setBright(bool bright) {
    bright_ = bright;
    titlePicture_ = nullptr;
}

// Sliding off lets go and sliding back takes hold again, since moved touches are tested by
// position.
void Button::touched(TouchPhase phase, const Touch& touch) {
    hold(phase == TouchPhase::began || (phase == TouchPhase::moved && hits(touch.position)));
    Node::touched(phase, touch);
}

void Button::hold(bool held) {
    // Repeated moved touches must not get past this, or the enlarged scale would be taken for the
    // resting one: with a pressZoom_ of 0.1 the button would go from 1 to 1.1, then to 1.21.
    if (std::exchange(held_, held) == held) return;
    if (held) {
        restX_ = scaleX();
        restY_ = scaleY();
    }
    const float zoom = held ? 1 + pressZoom_ : 1;
    setScale(restX_ * zoom, restY_ * zoom);
}

void Button::cloned() { hold(false); }

void Button::draw(Renderer& renderer) const {
    Pictures& pictures = engine().pictures();
    PictureRef picture = normal_;
    Filter filter = grey_ ? Filter::grey : Filter::none;
    Color tint;
    // Without a picture of its own, a button that is not bright shows the normal one, dimmed.
    if (!bright_) {
        if (const PictureRef own = pictures.get(disabled_)) picture = own;
        else tint = dimmed;
    } else if (highlighted_ || held_) {
        if (const PictureRef own = pictures.get(pressed_)) picture = own;
        else if (highlighted_ && !grey_) filter = Filter::bright;
    }
    drawOver(renderer, withFilter(picture, filter), areaOf(*this), tint);

    if (!titlePicture_) {
        // A button 100 wide leaves 84 for the title.
        TextStyle style = shrunk(title_, titleStyle_, size().width - 2 * titleMargin);
        style.align = Align::centre;
        if (!bright_) style.color = greyed, style.outlineColor = greyedRim;
        titlePicture_ = drawText(title_, style);
    }
    if (!titlePicture_) return;
    const Size title = titlePicture_->size;
    const Point corner{std::round((size().width - title.width) / 2), std::round((size().height - title.height) / 2)};
    renderer.picture(*titlePicture_, {corner.x, corner.y, title.width, title.height});
}
