/*
 * Rebuilds the strip on each call: icon and name of the titles that the configuration knows are
 * laid side by side in one row. A single title is centred, while several run from the right edge
 * out to the left and start over.
 */
#include "game/views/line_up/title_strip.hpp"

#include "game/conf/title_conf.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

void showTitles(Node& strip, const std::vector<std::int32_t>& titles) {
    constexpr float speed = 50, gap = 6, between = 26;  // points per second; beside the icons; between titles
    strip.removeChildren();
    if (titles.empty()) return;
    const Size room = strip.size();
    Node* row = strip.add<Node>();
    float width = 0;
    const auto put = [&](Node* thing, float thingWidth, float after) {
        // Positions name the middle of a thing: 40 wide and starting at 100, it is set at 120.
        thing->setPosition({width + thingWidth / 2, room.height / 2});
        width += thingWidth + after;
    };
    for (const std::int32_t title : titles) {
        const TitleRow* known = conf::Title().getDataById(title);
        if (!known) continue;
        auto* icon = row->add<Image>(conf::Title().getIcon(title));
        icon->fit({room.height, room.height});
        put(icon, room.height, gap);
        auto* name = row->add<Label>(known->name, TextStyle{.size = 19, .color = tone::gold, .outline = 1});
        put(name, name->size().width, between);
    }
    // The last name has no neighbour, and its gap would push the row off centre.
    width -= between;
    row->setPosition({(room.width - width) / 2, 0});
    if (titles.size() < 2) return;
    const Point from{room.width, 0}, to{-width, 0};
    row->setPosition(from);
    // The time follows the length, so the speed stays the same: a room of 300 and a row of 200
    // make 500 points, which take 10 seconds.
    row->run(action::forever(action::sequence(action::moveTo((from.x - to.x) / speed, to),
                                              action::call([row, from] { row->setPosition(from); }))));
}
