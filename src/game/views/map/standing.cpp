/*
 * Builds the nodes that stand on map tiles and the texts under them. sceneryOn() needs only the
 * tile: the ground decides the kind, and a lot drawn from the coordinates decides the picture and
 * its offset, so nothing has to be stored. standingOn() and namesOf() also take the MapGrid and
 * branch alike, first on lair ground, then on the base model, then on a field, so that picture and
 * text agree; change one and the other has to follow. Ground pictures pass through stand(), which
 * shifts them by the foot listed in map/feet.json.
 */
#include "game/views/map/standing.hpp"

#include "game/base/colors.hpp"
#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/head_code.hpp"
#include "game/common/show_effect.hpp"
#include "game/things/fighter_card.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

// Maps the name of a picture to the x and y of its foot. If the file cannot be read, an empty
// Value takes its place.
struct Feet {
    Value places = engine().files().readJson("map/feet.json").value_or(Value());
};

// A picture with its shadow: its foot stands in the middle.
Image* stand(Node& on, const std::string& picture, const std::string& name, Point at = {}) {
    const Value& foot = engine().files().kept<Feet>().places[name];
    auto* image = on.add<Image>(picture);
    image->setAnchor({0, 0});
    // With the anchor at the corner, taking the foot away brings it exactly to the wanted point: a
    // foot of 40, 70 and a point of 0, 0 give the position -40, -70.
    image->setPosition(at - Point{static_cast<float>(foot[0].number()), static_cast<float>(foot[1].number())});
    return image;
}

// The same for a tile whenever somebody passes by.
std::uint32_t lotOf(Tile tile, std::uint32_t of) {
    // The arithmetic is unsigned, so overflow simply wraps around.
    std::uint32_t mix =
        static_cast<std::uint32_t>(tile.x) * 0x9E3779B1U + static_cast<std::uint32_t>(tile.y) * 0x85EBCA77U;
    // Each purpose passes its own number for an independent draw from the same tile. Adding twice
    // that number keeps the factor odd, so the multiplication loses nothing of the mixed value.
    mix = (mix ^ mix >> 15U) * (0x2C1B3C6DU + 2 * of);
    return mix ^ mix >> 13U;
}
// The list must not be empty, because the lot is divided by its size.
const std::string& oneOf(const std::vector<std::string>& things, Tile tile) {
    return things[lotOf(tile, 1) % things.size()];
}

void addPlant(Node& on, const std::string& name, Tile tile, Point at) {
    // Gives whole steps from -most up to most - 1. For 34 the remainder by 68 lies between 0 and
    // 67, so a remainder of 10 becomes -24. It is made signed before the subtraction, which would
    // wrap otherwise.
    const auto off = [tile](std::uint32_t of, int most) {
        return static_cast<float>(static_cast<int>(lotOf(tile, of) % static_cast<std::uint32_t>(2 * most)) - most);
    };
    stand(on, text("road/dusk-", name, ".png"), name, at + Point{off(2, 34), off(3, 14)});
}

// Only the player's own crossRoleId counts as own; a member of the same guild gets the colour of
// the others.
Color sideColor(const MapGrid& grid) {
    constexpr std::int32_t own = 2, others = 1;
    return COLOR(grid.crossRoleId == cache::BigWorld().getSelfGrild().crossRoleId ? own : others);
}

std::shared_ptr<Node> baseOf(Tile tile, const MapGrid& grid) {
    auto place = std::make_shared<Node>();
    // Region numbers below 1 use the picture of region 1.
    const std::string home = text("base-", std::max(1, worldGrid().regionAt(tile)));
    stand(*place, text("map/", home, ".png"), home);
    const HeadCode head = G_Split_Back(grid.imgId);
    // The figure is the sex, at least 1, followed by the icon in two digits: sex 0 and icon 7 give
    // 107.
    auto* owner = place->add<Image>(
        formatText("theme:hero?figure=%d%02d&list=portraits&size=58", {std::max(1, head.sex), head.icon}));
    owner->setAnchor({0.5F, 0});
    owner->setPosition({26, -22});
    // About one portrait in five looks the other way, and the same one at every redraw.
    owner->setMirrored(lotOf(tile, 7) % 5 == 0);
    return place;
}

// A model without a row and a field with nothing left both fall back to the "empty" picture.
std::shared_ptr<Node> fieldOf(const MapGrid& grid) {
    auto place = std::make_shared<Node>();
    const MapModelRow* model = mapTables().models.find(grid.gridModelId);
    const std::string name = model && grid.leftNum > 0 ? model->src : "empty";
    stand(*place, text("map/", name, ".png"), name);
    // The flag marks a field that is held and still has something to collect.
    if (!grid.crossRoleId || grid.leftNum <= 0) return place;
    constexpr std::size_t held = 1;
    auto* flag = place->add<Node>();
    flag->setPosition({34, 34});
    showEffect(*flag, "404862", held)->setScale(0.6F);
    return place;
}

// The lair is drawn whether the boss lives or not; a dead one only turns grey.
std::shared_ptr<Node> bossOf(const MapGrid& grid) {
    constexpr int width = 200;
    auto place = std::make_shared<Node>();
    const FieldBossRow& boss = fieldBossOf(fieldBossKey(grid.bossModel, grid.resLev));
    stand(*place, "map/lair.png", "lair");
    auto* shadow = place->add<Image>("theme:shadow");
    shadow->fit({width * 0.7F, width * 0.2F});
    auto* figure = place->add<Image>(portraitOf(boss.src, width));
    figure->setAnchor({0.5F, 0.04F});
    if (grid.die > 0) figure->setFilter(Filter::grey);
    for (std::size_t i = 0; i < boss.icon.size(); ++i) {  // the first in front of it, the others behind
        auto* sign = place->add<Image>(text("money:", boss.icon[i], "?size=38"));
        sign->setPosition(i == 0 ? Point{-74, -8} : Point{i == 1 ? 78.0F : 104.0F, 26});
        if (i > 0) sign->setDepth(-1);
    }
    return place;
}

}  // namespace

// Positions count downwards from top in lines of 22: with top at -18 the name stands at -29 and
// the guild at -51.
void addNames(Node& to, const std::string& name, const std::string& guild, Color color, float top) {
    constexpr float size = 19, line = 22;
    auto* own = to.add<Label>(name, TextStyle{.size = size, .color = color, .outline = 2});
    own->setPosition({0, top - line / 2});
    if (guild.empty()) return;
    auto* below = to.add<Label>(guild, TextStyle{.size = size, .color = tone::soft, .outline = 2});
    below->setPosition({0, top - line * 1.5F});
}

// Lairs come first, then sights, rocks and plants. A tile whose region has no row gets nothing.
std::shared_ptr<Node> sceneryOn(Tile tile) {
    const WorldGrid& grid = worldGrid();
    const std::int32_t ground = grid.groundAt(tile);
    const MapRegionRow* region = mapTables().regions.find(grid.regionAt(tile));
    if (!region) return nullptr;
    auto place = std::make_shared<Node>();
    if (ground == WorldGrid::boss) {
        stand(*place, "map/lair.png", "lair");
    } else if (ground >= WorldGrid::sight) {
        // The distance from WorldGrid::sight picks the picture and wraps around: with 3 sights, a
        // distance of 4 takes the one at index 1. The list must not be empty.
        const std::string& name =
            region->sights[static_cast<std::size_t>(ground - WorldGrid::sight) % region->sights.size()];
        stand(*place, text("road/dusk-", name, ".png"), name);
    } else if (ground == WorldGrid::blocked) {
        addPlant(*place, oneOf(region->rocks, tile), tile, {});
        // The second rock swaps the coordinates to get a lot of its own: tile 3, 7 draws as 7, 3.
        // On the diagonal both rocks come out alike and differ only in place.
        addPlant(*place, oneOf(region->rocks, {tile.y, tile.x}), {tile.y, tile.x}, {46, -16});
    } else if (ground == WorldGrid::open && lotOf(tile, 4) % 4 == 0) {
        // About one open tile in four carries a plant.
        addPlant(*place, oneOf(region->plants, tile), tile, {});
    } else {
        return nullptr;
    }
    return place;
}

std::shared_ptr<Node> standingOn(Tile tile, const MapGrid& grid) {
    if (worldGrid().groundAt(tile) == WorldGrid::boss) return bossOf(grid);
    return grid.gridModelId == MapModelRow::base ? baseOf(tile, grid) : fieldOf(grid);
}

// The result is never null, but it stays empty for a field with nothing left.
std::shared_ptr<Node> namesOf(Tile tile, const MapGrid& grid) {
    constexpr std::int32_t special = 3;
    constexpr float levelSize = 19;
    auto names = std::make_shared<Node>();
    if (worldGrid().groundAt(tile) == WorldGrid::boss) {
        addNames(*names, fieldBossOf(fieldBossKey(grid.bossModel, grid.resLev)).name, "", COLOR(special), -30);
    } else if (grid.gridModelId == MapModelRow::base) {
        addNames(*names, grid.showName, grid.guildName, sideColor(grid), -18);
    } else if (grid.leftNum > 0) {
        names->add<Label>(text("LV ", grid.resLev), TextStyle{.size = levelSize, .color = tone::gold, .outline = 2})
            ->setPosition({0, -26});
        // The level stands at -26, so the names start lower than under a base: at -47, with the
        // guild at -69.
        if (grid.crossRoleId) addNames(*names, grid.showName, grid.guildName, sideColor(grid), -36);
    }
    return names;
}
