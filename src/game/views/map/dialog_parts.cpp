/*
 * Shared building blocks for the dialogs of the world map. The functions that show something look
 * up named children of the node they are given, empty or overwrite them, and fill them from tables
 * and caches, so they can be called again on the same dialog. The two checks at the end are for
 * the moment before a machine or a team sets out: they answer yes or no and speak to the player
 * themselves when the answer is no.
 */
#include "game/views/map/dialog_parts.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/views/map/flights.hpp"
#include "game/views/map/standing.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item_kinds.hpp"
#include "platform/layout.hpp"
#include "platform/widgets.hpp"

// The fact must be a child that has a label named "value" in it.
void setFact(Node& dialog, std::string_view fact, const std::string& value) {
    dialog.find(fact)->find<Label>("value")->setText(value);
}

std::string placeName(Tile tile) { return text(tile.x, ",", tile.y); }

void showSight(Node& dialog, Tile tile, const MapGrid& grid) {
    constexpr int blocks = 2;
    constexpr float block = 320;
    const bool isGreat = worldGrid().groundAt(tile) == WorldGrid::boss;
    Node& sight = *dialog.find("sight");
    sight.removeChildren();
    const MapRegionRow* region = mapTables().regions.find(worldGrid().regionAt(tile));
    // With no region the loop does not run, and the thing stands there without ground. Otherwise
    // the two blocks, each 320 wide, are centred at 160 and 480.
    for (int i = 0; region && i < blocks; ++i) {
        auto* ground = sight.add<Image>(text("map/", region->ground, "-", i + 1, ".png"));
        ground->setPosition({block * (static_cast<float>(i) + 0.5F), sight.size().height / 2});
    }
    const std::shared_ptr<Node> thing = standingOn(tile, grid);
    // Things on boss ground are drawn at about half the scale of others, and stand a little lower.
    thing->setScale(isGreat ? 0.66F : 1.35F);
    thing->setPosition({sight.size().width / 2, sight.size().height * (isGreat ? 0.24F : 0.34F)});
    sight.addChild(thing);
}

void showTeam(Node& dialog, const std::vector<MapFighter>& fighters) {
    constexpr std::int64_t places = 6;
    Node& team = *dialog.find("team");
    for (std::int64_t place = 1; place <= places; ++place) {
        Node& cell = *team.find(text("cell_", place));
        const auto stands = [place](const MapFighter& one) {
            // A fighter whose place is missing or 0 counts as standing on place 1. If two share a
            // place, the first in the list is shown.
            return std::max<std::int64_t>(1, valueIn(one.propertys, item_property::GRID_CELL)) == place;
        };
        const auto fighter = std::ranges::find_if(fighters, stands);
        ItemLook look{.still = true};
        // Cleared first, so that no name is left from an earlier call where nobody stands now.
        cell.find<Label>("fighter")->setText("");
        if (fighter != fighters.end()) {
            look = conf::Item().look(fighter->card, 0, fighter->propertys);
            look.badge = text("Lv.", std::max<std::int64_t>(1, valueIn(fighter->propertys, property_index::LV)));
            // Set again, because the look from the item table has replaced the one made above.
            look.still = true;
            // "+4" would need a second line.
            const PropertyMap stage{{item_property::STAGE, valueIn(fighter->propertys, item_property::STAGE)}};
            showItemName(*cell.find<Label>("fighter"), fighter->card, stage);
        }
        showItem(*cell.find("picture"), look);
    }
}

std::vector<MapFighter> ownTeam() {
    std::vector<MapFighter> team;
    for (const auto& card : cache::Pack().getEquipCards()) team.push_back({card->mId, card->propertys});
    return team;
}

void showMachine(Node& place, const MachineRow& machine, float scale) {
    constexpr std::int32_t effect = 404864;
    Node& art = *place.find("art");
    art.removeChildren();
    // flightLook gives the number of the look within the one effect that all machines share.
    const auto standing = mgr::BoneLoad().loadArmature(effect, static_cast<std::size_t>(flightLook(machine, false)));
    standing->setScale(scale);
    art.addChild(standing);
}

void showSum(Node& place, std::int32_t moneyType, const std::string& amount) {
    // Types below 1 get the sign of type 1, so 0 asks for "money:1?size=30".
    place.find<Image>("sign")->setPicture(text("money:", std::max(1, moneyType), "?size=30"));
    place.find<Label>("amount")->setText(amount);
    placeChildren(place);
}

// True only when no flight is under way. In both other cases the player has already been answered,
// so a caller just stops.
bool isMachineReady(Tile target) {
    const MapFlight* out = cache::BigWorld().getFly();
    if (!out) return true;
    if (out->tarGridId == worldGrid().idOf(target)) G_TipsOfstr(uiText("RES_BIG_75"));
    else askToCallBack();
    return false;
}

bool isTeamFree() {
    // Each task takes one force: with 3 forces, 2 tasks leave one free, and a third task brings
    // the tip.
    const bool isFree = cache::BigWorld().getMineTasks().size() < mapRules().forces.size();
    if (!isFree) G_TipsOfstr(uiText("MAP_ALL_OUT"));
    return isFree;
}
