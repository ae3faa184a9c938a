/*
 * Fills a list row with a piece of gear: its picture with the level as a badge, its name in the
 * colour of its quality, and its first few attributes.
 */
#include "game/widgets/gear_row.hpp"

#include "game/common/name_color.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/property_index.hpp"
#include "message/rules/gear.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr std::int32_t inOrder[] = {property_index::MAX_HP, property_index::ATK,       property_index::DEF,
                                    property_index::HIT,    property_index::CRIT_HURT, property_index::CRIT_RESISTANCE};
constexpr std::size_t attributePlaces = 3;

}  // namespace

void showGearRow(Node& row, const PackItem& piece) {
    // Unlike in a gear frame, a level of 0 is written too, as +0.
    const std::int32_t level = isSpiritGear(piece) ? item_property::REFINE : item_property::STRENGTHEN;
    showOwn(*row.find("Button_frame"), piece, text("+", piece.property(level)));
    showText(row, "Text_name", conf::Item().getName(piece));
    row.find<Label>("Text_name")->setColor(nameColor(conf::Item().getItemQuality(piece.mId)));
    std::vector<AttributeLine> lines;
    // The order of the list decides what is left out: a piece with ATK, DEF, HIT and CRIT_HURT
    // shows the first three.
    for (const std::int32_t property : inOrder)
        if (piece.propertys.contains(property) && lines.size() < attributePlaces)
            lines.push_back(attributeLine(property, piece.property(property)));
    showAttributes(*row.find("Panel_Attribute"), lines);
}
