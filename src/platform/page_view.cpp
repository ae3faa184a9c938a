/*
 * Puts pages side by side in a scroll area, each one view wide, and shows one by moving the
 * content left by `page_` times the width. Adding, clearing and resizing all go through
 * `placePages`, which derives the offset from `page_` again, so the shown page stays in view.
 */
#include "platform/placement.hpp"
#include "platform/scrolling.hpp"

namespace {
constexpr float flick = 300;  // points per second that turn the page, however short the way
}

PageView::PageView() {
    setDirection(Direction::horizontal);
    inner()->setPlacement(childrenPlacedByCode());
}

Node* PageView::addPage(std::shared_ptr<Node> page) {
    Node* added = page.get();
    added->setVisible(true);
    inner()->addChild(std::move(page));
    placePages();
    return added;
}

void PageView::clearPages() {
    inner()->removeChildren();
    page_ = 0;
    placePages();
}

void PageView::placePages() {
    const auto [width, height] = size();
    float left = 0;
    for (const auto& page : inner()->children()) {
        if (!page->placement()) page->setSize(size());
        placeIn(*page, {left, 0, width, height});
        left += width;
    }
    setInnerSize({left, height});
    setOffset({-static_cast<float>(page_) * width, 0});
}

void PageView::resized() {
    ScrollArea::resized();
    placePages();
}

void PageView::showPage(std::size_t page, float seconds) {
    // Without pages the limit is 0, where a bare `count() - 1` would wrap around.
    page_ = std::min(page, std::max<std::size_t>(count(), 1) - 1);
    const Point to{-static_cast<float>(page_) * size().width, 0};
    glideTo(to, to == offset() ? 0 : seconds);
}

// To the nearest page, or the one the finger flicked to, but never past a neighbour.
void PageView::released(Point speed) {
    // At width 400 and offset -500 the place is 1.25: a slow release goes to page 1, a flick to
    // the left to page 2.
    const float place = -offset().x / std::max(1.0F, size().width), shown = static_cast<float>(page_);
    float to = std::abs(speed.x) < flick ? std::round(place) : speed.x < 0 ? std::ceil(place) : std::floor(place);
    to = std::clamp(to, shown - 1, shown + 1);
    showPage(static_cast<std::size_t>(std::max(0.0F, to)), 0.25F);
}
