/*
 * Builds a chapter's scenery from a JSON description: ground, road, sights beside it and an
 * optional moving effect, stacked by depth. showLand() empties the node first, so it can be called
 * again for another map or difficulty.
 */
#include "game/views/campaign/land.hpp"

#include "game/common/show_effect.hpp"
#include "message/record.hpp"
#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

struct Sight {
    std::string name;
    std::int32_t left{}, bottom{};
    FIELDS(Sight, name, left, bottom);
};
struct Land {
    std::string ground, trail, life;  // `life`: the effect that moves over it
    bool mirrored{};
    std::vector<Sight> things;  // from far to near
    FIELDS(Land, ground, trail, life, mirrored, things);
};

constexpr Color moonlight{96, 104, 168};

Image* lay(Node& land, const std::string& picture, Point at, int depth) {
    auto* image = land.add<Image>(picture);
    // Positions in the description are measured to a picture's lower left corner.
    image->setAnchor({0, 0});
    image->setPosition(at);
    image->setDepth(depth);
    return image;
}

}  // namespace

void showLand(Node& land, const std::string& map, bool atNight) {
    // The order is the depth, from the ground at 0 to the air at 3.
    enum { ground, road, sights, air };
    land.removeChildren();
    const Land its = fromValue<Land>(engine().files().readJson(text(map, ".json")).value_or(Value()));
    // "road/7" gives "road/". Without a slash, npos + 1 wraps to 0 and the folder is empty.
    const std::string folder = map.substr(0, map.find('/') + 1);
    Image* earth = lay(land, text(folder, its.ground, ".png"), {}, ground);
    earth->setMirrored(its.mirrored);
    Image* way = lay(land, text(folder, "way-", its.trail, ".png"), {}, road);
    // Only ground and road are tinted; the sights have night pictures of their own.
    if (atNight)
        for (Image* lit : {earth, way}) lit->setTint(moonlight);
    for (const Sight& sight : its.things)
        lay(land, text(folder, atNight ? "night-" : "dusk-", sight.name, ".png"),
            {static_cast<float>(sight.left), static_cast<float>(sight.bottom)}, sights);
    if (!its.life.empty()) showEffect(land, its.life, 0, air);
}
