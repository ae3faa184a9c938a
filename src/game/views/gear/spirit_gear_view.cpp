/*
 * Shows a piece of spirit gear with its refinement, its breakthrough and the talents it can awaken
 * together with other pieces. The first two sections have buttons, which check the gate and the
 * worth of the piece before they lead to the strengthen screen. The talents are drawn card by card
 * from the suits in the item's row, coloured by who is in the line-up and what is worn.
 */
#include "game/views/gear/spirit_gear_view.hpp"

#include "game/base/colors.hpp"
#include "game/common/gates.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/name_color.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/gear.hpp"

VIEW(LINGTIMSG, EquipmenJingLingView)

namespace {

using namespace item_property;

// Used only for sorting; it has to be higher than any slot of the line-up, so that absent cards
// come last.
constexpr std::int32_t notThere = 999;

std::int64_t slotOf(ItemId card) {
    const auto member = G_isBatton(card);
    return member ? member->property(TEAM_SLOT) : notThere;
}

// "Somebody with this and that": what he wears already is coloured.
std::vector<RichText::Run> whoWearsWhat(ItemId card, const SpiritTalentRow& talent) {
    const auto member = G_isBatton(card);
    const Color faint = COLOR_TEXT(3), plain = COLOR_TEXT(4);
    const auto run = [](const std::string& text, Color color) {
        return RichText::Run{.text = text, .color = color, .size = 19, .outline = 1};
    };
    const std::string name = member ? conf::Item().getName(*member) : conf::Item().getName(card);
    std::vector<RichText::Run> runs{run(name, member ? nameColor(conf::Item().getItemQuality(card)) : faint),
                                    run(uiText("RES_TEAM_56"), member ? plain : faint)};
    for (const ItemId needed : talent.need_ids) {
        // The first two runs are the card's name and the word after it, so the joining word
        // appears from the second needed item on. Two items make five runs.
        if (runs.size() > 2) runs.push_back(run(uiText("RES_TEAM_57"), member ? plain : faint));
        const bool isWorn = member && G_isWear(card, needed);
        runs.push_back(
            run(conf::Item().getName(needed), isWorn ? nameColor(conf::Item().getItemQuality(needed)) : faint));
    }
    return runs;
}

}  // namespace

void EquipmenJingLingView::addSections(const PackItem& piece) {
    addRefinement(piece);
    addBreakthrough(piece);
    addTalents(piece);
}

// The other piece of the same card.
bool EquipmenJingLingView::isNeighbour(const PackItem& piece) const {
    // The kind is checked before a place is worked out from the index.
    return isSpiritGear(piece) && WornPlace::at(piece.index).slot == place()->slot;
}

void EquipmenJingLingView::addRefinement(const PackItem& piece) {
    GearSection section{.title = uiText("RES_TEAM_63"), .button = uiText("RES_TEAM_63"), .tap = [this] { refine(); }};
    if (!isWorthRefining(piece)) section.note = uiText("EQUIPMENT_LOWER3HLJL");
    section.lines = {{uiText("EQUIPMENT_DEC6"), text(piece.property(REFINE), "/", conf::Item().getMaxJhLv(piece.mId))}};
    // Starts from the item's own attributes, so the section shows totals and has no plus sign. Own
    // life 200 with a row of life 50 and attack 10 gives 250 and 10.
    PropertyMap values = rowOf(piece).att;
    if (const RefineRow* row = refinement(piece))
        for (const auto& [id, value] : row->att) values[id] += value;
    section.add(values);
    add(std::move(section));
}

void EquipmenJingLingView::addBreakthrough(const PackItem& piece) {
    GearSection section{
        .title = uiText("RES_TEAM_63_1"), .button = uiText("RES_TEAM_63_1"), .tap = [this] { breakThrough(); }};
    if (!isWorthRefining(piece)) section.note = uiText("EQUIPMENT_LOWER3TP");
    // For spirit gear the strengthening property holds the breakthrough level, and its top comes
    // from the matching limit.
    section.lines = {
        {uiText("EQUITMENT_STR_29"), text(piece.property(STRENGTHEN), "/", conf::Item().getMaxQhLv(piece.mId))}};
    if (const BreakthroughRow* row = breakthrough(piece)) {
        PropertyMap values = row->att;
        // A milestone only raises what the row already gives: attack 40 in the row, with
        // milestones of attack 10 and defence 5, shows attack 50 and no defence.
        for (const auto& [id, value] : milestonesOf(piece))
            if (values.contains(id)) values[id] += value;
        section.add(values, "+");
    }
    add(std::move(section));
}

// One row for each card that has such a talent, those of the line-up first.
void EquipmenJingLingView::addTalents(const PackItem& piece) {
    if (rowOf(piece).lt_suit_equip.empty()) return;
    Node& section = add({.title = uiText("GEAR_TALENTS")});
    for (const SpiritSuit& suit : rowOf(piece).lt_suit_equip) {
        const SpiritTalentRow* talent = conf::EquipmentJh().getneed_ids(suit.id);
        if (!talent) continue;
        // A copy, because the sorting must not disturb the order in the configuration.
        std::vector<ItemId> cards = suit.cards;
        // Stable, so cards that share the value for absent keep their configured order. Slots 3,
        // absent and 1 become 1, 3 and absent.
        std::ranges::stable_sort(cards, {}, slotOf);
        for (const ItemId card : cards) {
            const auto member = G_isBatton(card);
            ItemLook look = conf::Item().look(card);
            look.grey = !member;
            Node* row = addCopy(*section.find("talent"), *section.find("Panel_talents"));
            showItem(*row->find("Button_frame"), look);
            row->find<Label>("Text_desc")->setText(talent->dec);
            // Lights up only when the check on the whole set of needed items succeeds, while the
            // names below are coloured one by one.
            row->find<Label>("Text_desc")->setColor(G_isWearEnought(card, talent->need_ids) ? COLOR(2) : COLOR_TEXT(3));
            row->find<RichText>("Text_who")->setRuns(whoWearsWhat(card, *talent));
        }
    }
    // Waits until all rows are in, since their number decides the room the panel needs.
    rearrangeAround(*section.find("Panel_talents"));
}

// --- where they lead ---

void EquipmenJingLingView::refine() {
    if (!piece() || isClosed("hunling_level", "LV33OPEN")) return;
    if (!isWorthRefining(*piece())) return G_TipsOfstr(uiText("EQUIPMENT_LOWER3HLJL"));
    // For spirit gear page 1 refines and page 2 breaks through, as in the last two rows of the
    // table in masters_view.cpp.
    grow(1);
}

void EquipmenJingLingView::breakThrough() {
    if (!piece() || isClosed("hunling_tupu", "LV33OPEN_linghun")) return;
    // Breaking through uses the same test of worth as refining; only the gate and the tip differ.
    if (!isWorthRefining(*piece())) return G_TipsOfstr(uiText("EQUIPMENT_LOWER3TP"));
    grow(2);
}
