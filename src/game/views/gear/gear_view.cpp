// A piece of gear: strengthened, refined, with its gems and its suit.
#include "game/base/colors.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/attributes.hpp"
#include "game/common/gates.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/gems_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/gems.hpp"
#include "game/views/gear/gear_detail_view.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/gear.hpp"

namespace {

// Builds the sections for gear other than spirit gear. The strengthening, refinement and gem
// sections each carry a tap that ends in a method below. Those methods ask piece() again instead
// of keeping the piece the section was drawn for, so a press acts on what is there at that moment.
class EquipmentMessageView : public GearDetailView {
private:
    void addSections(const PackItem& piece) override;
    bool isNeighbour(const PackItem& piece) const override;

    void addStrengthening(const PackItem& piece);
    void addRefinement(const PackItem& piece);
    void addGems(const PackItem& piece);
    void addSuit(const PackItem& piece);
    void strengthen();
    void refine();
    void setGems();
};

using namespace item_property;

}  // namespace

VIEW(EQUIPMENT_MESSAGE, EquipmentMessageView)

void EquipmentMessageView::addSections(const PackItem& piece) {
    addStrengthening(piece);
    addRefinement(piece);
    addGems(piece);
    addSuit(piece);
}

// Checks only the kind of gear. Unlike the spirit gear view, it does not compare the slot.
bool EquipmentMessageView::isNeighbour(const PackItem& piece) const { return !isSpiritGear(piece); }

// Shows the item's own attributes raised by its strength row. The section appears even when
// strengthening is not worth it; then it carries a note, and strengthen() refuses with the same
// text.
void EquipmentMessageView::addStrengthening(const PackItem& piece) {
    const std::int64_t level = piece.property(STRENGTHEN);
    GearSection section{
        .title = uiText("EQUIPMENT_DEC8"), .button = uiText("EQUIPMENT_DEC20"), .tap = [this] { strengthen(); }};
    if (!isWorthStrengthening(piece)) section.note = uiText("EQUIPMENT_LOWER3QH");
    section.lines = {{uiText("EQUIPMENT_DEC2"), text(level, "/", strengthenCap(piece, cache::Player().getLevel()))}};
    PropertyMap values = conf::Item().getItemConf(piece.mId) ? conf::Item().getItemConf(piece.mId)->att : PropertyMap();
    const StrengthRow* row =
        conf::EquipmentQh().getStrength(conf::Item().getEquipmentQhId(piece.mId, static_cast<std::int32_t>(level)));
    // Walks the item's own attributes, so one that stands only in the strength row is not shown.
    // Own attack 100 with a row of attack 30 and defence 5 gives attack 130 and no defence.
    // Without a row nothing is added.
    for (auto& [id, value] : values) value += row ? valueIn(row->att, id) : 0;
    section.add(values);
    add(std::move(section));
}

void EquipmentMessageView::addRefinement(const PackItem& piece) {
    GearSection section{.title = uiText("RES_TEAM_63"), .button = uiText("RES_TEAM_63"), .tap = [this] { refine(); }};
    // Either the note or the level line is set here, not both.
    if (!isWorthRefining(piece)) section.note = uiText("EQUIPMENT_LOWER3JL");
    else
        section.lines = {
            {uiText("EQUIPMENT_DEC6"), text(piece.property(REFINE), "/", conf::Item().getMaxJhLv(piece.mId))}};
    if (const RefineRow* row = refinement(piece)) {
        PropertyMap values = row->att;
        // Indexing creates a missing entry at zero, so a milestone can bring an attribute that the
        // row lacks: attack 50 in the row, with milestones of attack 20 and defence 10, shows 70
        // and 10.
        for (const auto& [id, value] : milestonesOf(piece)) values[id] += value;
        section.add(values, "+");
    }
    add(std::move(section));
}

void EquipmentMessageView::addGems(const PackItem& piece) {
    GearSection section{.title = uiText("STONE_TITLE"), .button = uiText("STONE_STR_0"), .tap = [this] { setGems(); }};
    // Gems are counted by the place and not by the piece, so a piece that is not worn starts from
    // an empty map. Its three lines are still added.
    const PropertyMap gifts = isWorn(piece.index) ? gemGifts(WornPlace::at(piece.index)) : PropertyMap();
    for (const std::int32_t property : {property_index::MAX_HP, property_index::ATK, property_index::DEF})
        section.lines.emplace_back(attributeLine(property, 0).name, text("+", valueIn(gifts, property)));
    add(std::move(section));
}

// Nobody wears what can only be looked at.
void EquipmentMessageView::addSuit(const PackItem& piece) {
    const std::int32_t id = conf::Item().getItemSuitId(piece.mId);
    const SuitRow* suit = id ? conf::Suit().getEquipment(id) : nullptr;
    // An id of 0, an unknown suit and a suit without members all end here, before any section is
    // added.
    if (!suit || suit->items.empty()) return;
    const auto worn = place() ? wornBy(place()->slot) : std::map<std::int32_t, std::shared_ptr<PackItem>>();
    const auto isWornNow = [&](ItemId member) {
        return std::ranges::any_of(worn, [member](const auto& one) { return one.second->mId == member; });
    };
    // Counts members of the suit that are worn, not worn pieces. With members 11, 12 and 13 and
    // worn pieces 11, 11 and 12 the count is 2.
    showSuit(add({.title = suit->name}), *suit,
             {.isWorn = isWornNow,
              .count = static_cast<std::size_t>(std::ranges::count_if(suit->items, isWornNow)),
              .label = [](std::size_t members) { return text(members, uiText("EQUIPMENT_SUIT")); },
              .lit = COLOR_TEXT(6)});
}

// --- where they lead ---

void EquipmentMessageView::strengthen() {
    const auto worn = piece();
    if (!worn) return;
    if (!isWorthStrengthening(*worn)) return G_TipsOfstr(uiText("EQUIPMENT_LOWER3QH"));
    // Page 1 is also what the strengthening track in masters_view.cpp asks for, and page 2 below
    // is what its refining track asks for. These numbers must stay in step.
    grow(1);
}

void EquipmentMessageView::refine() {
    const auto worn = piece();
    if (!worn || isClosed("zbjingli", "LV27OPZBEN_JH")) return;
    if (!isWorthRefining(*worn)) return G_TipsOfstr(uiText("EQUIPMENT_LOWER3JL"));
    grow(2);
}

void EquipmentMessageView::setGems() {
    const auto worn = piece();
    // The key is the part times 100 plus 1, so part 3 looks up 301. The place is read only when
    // there is a piece.
    const GemSlotRow* socket = worn ? conf::StoneSystem().getStoneSlot(place()->part * 100 + 1) : nullptr;
    if (!socket) return;
    // Equal is enough: a socket of colour 4 refuses quality 3 and takes quality 4.
    if (socket->color > conf::Item().getItemQuality(worn->mId)) return G_TipsOfstr(uiText("STONE_INFO_6"));
    // This view closes only when the way there was open; otherwise the player stays here.
    if (goTo(view::STONE_SYSTEM, *place())) closeSelfView();
}
