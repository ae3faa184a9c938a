/*
 * Draws a back picture and over it a fill picture whose width follows the percentage.
 */
#include "platform/engine.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

void ProgressBar::setPictures(const std::string& back, const std::string& fill) {
    back_ = engine().pictures().get(back);
    fill_ = engine().pictures().get(fill);
    const PictureRef& shown = back_ ? back_ : fill_;
    if (shown && size() == Size{}) setSize(shown->size);
}

void ProgressBar::draw(Renderer& renderer) const {
    Rect area = areaOf(*this);
    drawOver(renderer, back_, area);
    if (!fill_ || percent_ <= 0) return;
    const float part = percent_ / 100;
    area.width *= part;
    // A fill without slices is cut, not squeezed: at 40 percent, one 200 wide shows its left 80.
    if (fill_->slices.any()) drawOver(renderer, fill_, area);
    else renderer.part(*fill_, {0, 0, fill_->size.width * part, fill_->size.height}, area);
}
