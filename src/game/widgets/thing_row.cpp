/*
 * Builds on the gear row: `showGearRow` goes first, and what depends on the type is written after
 * it, so that this stands. The tap that `showOwn` sets holds its own copy of the item, as it was
 * when shown.
 */
#include "game/widgets/thing_row.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/item_details.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/gear_row.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/growth.hpp"
#include "message/worn.hpp"

void showOwn(Node& place, const PackItem& item, const std::string& badge) {
    ItemLook look = conf::Item().look(item);
    look.badge = badge;
    showItem(place, look, [item] { G_openItem(item); });
}

void showThingRow(Node& row, const PackItem& thing) {
    const std::int32_t type = conf::Item().getType(thing.mId);
    showGearRow(row, thing);
    if (type != pack_type::EQUIPMENT) showOwn(*row.find("Button_frame"), thing);
    // Other types get an empty text, so a row used again does not keep an old level.
    showText(row, "Text_bond", type == pack_type::SPRITE ? text("Lv.", levelOf(thing)) : "");
    const bool fights = type == pack_type::SPRITE && thing.property(item_property::TEAM_SLOT) > 0;
    // Worn goes before fighting if both are true.
    showText(row, "Text_worn", isWorn(thing.index) ? uiText("WORKSHOP_WORN") : fights ? uiText("WORKSHOP_FIGHTS") : "");
}
