#include "game/views/main/town.hpp"

#include "game/base/calendar.hpp"
#include "game/common/show_effect.hpp"
#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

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

Rect placeOf(std::string_view house) {
    const Value places = engine().files().readJson("town/places.json").value_or(Value());
    const auto at = [&](int i) { return static_cast<float>(places[house][i].number()); };
    return {at(0), at(1), at(2), at(3)};
}

}  // namespace

void buildTown(Node& town) {
    const std::string now = hour();
    const PictureRef skyline = engine().pictures().get(text("town/", now, "-skyline.png"));
    const float clear = town.size().height - (skyline ? skyline->size.height : 0);
    addPicture(town, text("background:town-", now, "?size=640x400"), clear - 8);
    showEffect(town, text("town-", now, "-sky"), 0, -1)->setPosition({0, 0});
    addPicture(town, text("town/", now, "-ground.png"), 0);
    addPicture(town, text("town/", now, "-skyline.png"), clear);

    for (const std::string& effect : {std::string("town"), text("town-", now, "-people")})
        showEffect(town, effect)->setPosition({0, 0});
    showEffect(town, "404814", 0, 10);
    showEffect(town, "404815", 0, 9);
}

void standHouse(Node& place, std::string_view house) {
    const Rect box = placeOf(house);
    place.setPosition({box.x, box.y});
    place.setSize({box.width, box.height});

    auto* lit = place.add<Image>(text("town/", hour(), "-", house, ".png"));
    lit->setFilter(Filter::bright);
    lit->setDepth(-1);
    lit->setAnchor({0.5F, 0});
    lit->setPosition({box.width / 2, 0});
    lit->setVisible(false);
    place.onTouch([lit = Ref<>(lit)](TouchPhase phase, const Touch&) {
        if (phase == TouchPhase::moved || !lit) return;
        lit->stopActions();
        if (phase == TouchPhase::began) {
            lit->run(action::sequence(action::show(), action::scaleTo(0.12F, 1.08F, action::backOut)));
        } else {
            lit->run(action::sequence(action::scaleTo(0.2F, 1, action::backIn), action::hide()));
        }
    });
}
