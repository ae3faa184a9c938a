/*
 * The town is put together for the present hour, with matching pictures and effects for sky, sea,
 * ground and skyline, and its houses light up under a finger. buildTown measures the skyline
 * first, since both the bottom of the sky and the place of the skyline follow from its height.
 * standHouse then lays a touch area over one house, using the box that town/places.json gives for
 * it.
 */
#include "game/views/main/town.hpp"

#include "game/common/show_effect.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

// From 5:00 to 19:59 this gives "dusk", otherwise "night". The word becomes part of picture and
// effect names, so each of them has to exist for both.
std::string hour() {
    constexpr int nightfall = 20, dawn = 5;
    const int now = calendarTime(static_cast<std::int64_t>(engine().wallTime())).tm_hour;
    return now >= dawn && now < nightfall ? "dusk" : "night";
}

// Pictures stand on each other: sky, ground, and the upper part of the town, through which the sky is seen.
void addPicture(Node& town, const std::string& name, float bottom) {
    auto* image = town.add<Image>(name);
    image->setDepth(-1);
    image->setAnchor({0, 0});
    image->setPosition({0, bottom});
}

void addSea(Node& town, float height) {
    constexpr Color deep{41, 48, 112};  // as the picture ends
    if (height <= 0) return;
    auto* sea = town.add<ColorLayer>(deep);
    // One unit higher than the gap below the town, so that the sea reaches under the picture's
    // edge and no seam shows.
    sea->setSize({town.size().width, height + 1});
    sea->setPosition({0, -height});
    sea->setDepth(-2);
}

Rect placeOf(std::string_view house) {
    const Value places = engine().files().readJson("town/places.json").value_or(Value());
    const auto at = [&](int i) { return static_cast<float>(places[house][i].number()); };
    return {at(0), at(1), at(2), at(3)};
}

// A house that is held grows a little, and its lamps shine.
Node* bringNearer(Node& town, const Rect& box, std::string_view house) {
    Node* near = town.add<Node>();
    near->setSize({box.width, box.height});
    // Anchored at the middle of its foot, the house grows upwards and to both sides while its foot
    // stays on the ground.
    near->setAnchor({0.5F, 0});
    near->setPosition({box.x + box.width / 2, box.y});
    const auto show = [&](const std::string& picture, float opacity) {
        auto* image = near->add<Image>(picture);
        image->setPosition({box.width / 2, box.height / 2});
        image->fit({box.width, box.height});
        image->setOpacity(opacity);
    };
    show(text("town/", hour(), "-", house, ".png"), 255);
    show("light:ember/halo", 140);
    near->run(action::scaleTo(0.12F, 1.06F, action::backOut));
    return near;
}

}  // namespace

void buildTown(Node& town) {
    const std::string now = hour();
    const PictureRef skyline = engine().pictures().get(text("town/", now, "-skyline.png"));
    // The skyline's top meets the top of the town: with a town of 1136 and a skyline of 400, it
    // starts at 736 and the sky at 728, 8 units behind it.
    const float clear = town.size().height - (skyline ? skyline->size.height : 0);
    // Tall screens see more of the sky and of the sea.
    const float horizon = clear - 8, above = engine().screen().height - town.toWorld({0, horizon}).y;
    addPicture(town, text("background:town-", now, "?size=640x", std::max(400L, std::lround(above))), horizon);
    addSea(town, town.toWorld({0, 0}).y);
    showEffect(town, text("town-", now, "-sky"), 0, -1)->setPosition({0, 0});
    addPicture(town, text("town/", now, "-ground.png"), 0);
    addPicture(town, text("town/", now, "-skyline.png"), clear);

    for (const std::string& effect : {std::string("town"), text("town-", now, "-people")})
        showEffect(town, effect)->setPosition({0, 0});
    showEffect(town, "404814", 0, 10);
    showEffect(town, "404815", 0, 9);
}

void standHouse(Node& town, Node& place, std::string_view house) {
    const Rect box = placeOf(house);
    place.setPosition({box.x, box.y});
    place.setSize({box.width, box.height});
    // The handler runs once per phase, so the raised copy is kept in shared storage between the
    // calls. The town and the text behind the name must outlive the handler.
    const auto held = std::make_shared<Ref<>>();
    place.onTouch([&town, box, house, held](TouchPhase phase, const Touch&) {
        if (phase == TouchPhase::began) *held = bringNearer(town, box, house);
        else if (phase != TouchPhase::moved && *held)
            (*held)->run(action::sequence(action::scaleTo(0.15F, 1), action::removeSelf()));
    });
}
