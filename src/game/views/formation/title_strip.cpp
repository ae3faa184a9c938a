/*
 * Rebuilds a strip of title icons from scratch. A single title stands still in the middle, while
 * two or more travel from right to left in an endless loop.
 */
#include "game/views/formation/title_strip.hpp"

#include "game/conf/title_conf.hpp"
#include "platform/widgets.hpp"

void showTitles(Node& strip, const std::vector<std::int32_t>& titles) {
    constexpr float scale = 0.8F, speed = 50;  // points per second
    strip.removeChildren();
    if (titles.empty()) return;
    const Size room = strip.size();
    Node* row = strip.add<Node>();
    float width = 0;
    for (const std::int32_t title : titles) {
        auto* icon = row->add<Image>(conf::Title().getIcon(title));
        icon->setScale(scale);
        // Two icons 100 wide get x 50 and 150, and width ends at 200.
        icon->setPosition({width + icon->size().width / 2, room.height / 2});
        width += icon->size().width;
    }
    row->setPosition({(room.width - width) / 2, 0});
    if (titles.size() < 2) return;
    // The row starts just beyond the right edge and ends fully past the left one. With a strip of
    // 300 and a row of 200 that is 500 points, so 10 seconds at any number of titles per point.
    const Point from{room.width, 0}, to{-width, 0};
    row->setPosition(from);
    row->run(action::forever(action::sequence(action::moveTo((from.x - to.x) / speed, to),
                                              action::call([row, from] { row->setPosition(from); }))));
}
