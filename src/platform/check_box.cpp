/*
 * Draws a box, with a tick over it while it is checked, and flips that state when a touch ends on
 * it.
 */
#include "platform/engine.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

CheckBox::CheckBox() {
    setAnchor({0.5F, 0.5F});
    setTouchable(true);
}

void CheckBox::setPictures(const std::string& box, const std::string& tick) {
    box_ = engine().pictures().get(box);
    tick_ = engine().pictures().get(tick);
    if (box_ && size() == Size{}) setSize(box_->size);
}

void CheckBox::setEnabled(bool enabled) {
    setTouchable(enabled);
    bright_ = enabled;
}

void CheckBox::draw(Renderer& renderer) const {
    for (const PictureRef& picture : {box_, checked_ ? tick_ : nullptr})
        drawOver(renderer, withFilter(picture, bright_ ? Filter::none : Filter::grey), areaOf(*this),
                 bright_ ? Color() : dimmed);
}

void CheckBox::touched(TouchPhase phase, const Touch& touch) {
    // The state flips before the handler runs, so the handler gets the new value. If it fails, the
    // error is reported and Node::touched still has its turn.
    if (phase == TouchPhase::ended && endsHere(touch)) {
        checked_ = !checked_;
        guarded("a check box", [this] { onChange_(checked_); });
    }
    Node::touched(phase, touch);
}
