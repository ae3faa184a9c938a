/*
 * Decides what pieces of gear and spirit gear have gained and which step they can take next. Both
 * kinds share the same properties but use them differently: ordinary gear is strengthened with
 * gold and has milestones by refinement, while spirit gear breaks through by its strengthening
 * level and has milestones by that. Rows of levels are found by adding the current level to a
 * prefix from the item's row. The checks at the end combine these lookups with the player's level,
 * money and things.
 */
#include "message/rules/gear.hpp"

#include "message/item_bands.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

using namespace item_property;

const ItemRow& rowOf(ItemId id) {
    // An unknown id gets an empty row, so that callers can read fields without a check; it is
    // static since a reference to it is returned.
    static const ItemRow unknown;
    const ItemRow* row = growthTables().items.find(id);
    return row ? *row : unknown;
}

const StrengthRow* strength(const PackItem& piece) {
    return gearTables().strengths.find(rowOf(piece.mId).qh_att_pre + piece.property(STRENGTHEN));
}

std::vector<Milestone> milestones(const Table<MilestoneRow>& rows, std::int64_t prefix, std::int32_t most,
                                  std::int64_t (*levelAt)(std::int64_t number)) {
    std::vector<Milestone> found;
    // `most` bounds how many are tried, not their level; the first gap in the table usually ends
    // the search sooner.
    for (std::int64_t number = 1; number <= most; ++number) {
        const MilestoneRow* row = rows.find(prefix + levelAt(number));
        if (!row) break;
        found.push_back({levelAt(number), row->att});
    }
    return found;
}

std::int64_t spares(const PackItem& piece, const Means& means) {
    return std::ranges::count_if(means.things, [&](const PackItem* thing) { return canFeed(*thing, piece); });
}

}  // namespace

const GearTables& gearTables() { return engine().files().kept<GearTables>(); }

const ItemRow& rowOf(const PackItem& thing) { return rowOf(thing.mId); }

bool isSpiritGear(const PackItem& piece) { return rowOf(piece.mId).part >= firstSpiritPart; }

bool isWorthStrengthening(const PackItem& piece) { return rowOf(piece.mId).color >= gate("zb_qh_color").integer(); }
// Spirit gear and ordinary gear have separate gates for the colour.
bool isWorthRefining(const PackItem& piece) {
    return rowOf(piece.mId).color >= gate(isSpiritGear(piece) ? "qingling_color" : "zb_jh_color").integer();
}

std::int64_t opensAt(std::int32_t part) {
    // The list of levels begins with the first spirit part, which therefore has index 0. Ordinary
    // parts are open from the start.
    return part < firstSpiritPart ? 0
                                  : gate("duixing_hunling")[static_cast<std::size_t>(part - firstSpiritPart)].integer();
}

// A piece is eaten only if it lies in the bag, has not grown, and matches the other in part and
// colour; the same item is not required.
bool canFeed(const PackItem& thing, const PackItem& piece) {
    const ItemRow &spare = rowOf(thing.mId), &fed = rowOf(piece.mId);
    return spare.type == pack_type::EQUIPMENT && itemBand(thing.index) == ItemBand::bag && !hasGrown(thing) &&
           spare.part == fed.part && spare.color == fed.color;
}

// --- what it has from certain levels on ---

std::vector<Milestone> refineMilestones(ItemId id) {
    // Milestones of refinement are shared by a whole thousand of prefixes: 12'345 becomes 12'000,
    // and the rows for ranks 5, 10, 15 are 12'005, 12'010, 12'015.
    const std::int32_t prefix = rowOf(id).jl_att_pre;
    return milestones(gearTables().refineMilestones, prefix - prefix % 1000, rowOf(id).max_rank,
                      [](std::int64_t number) { return 5 * number; });
}

std::vector<Milestone> breakthroughMilestones(ItemId id) {
    // Levels go 3, 6, 9 and so on up to 18; the seventh is 20 and not 21.
    return milestones(gearTables().breakthroughMilestones, rowOf(id).qh_att_pre, rowOf(id).max_lvl,
                      [](std::int64_t number) { return number == 7 ? 20 : 3 * number; });
}

PropertyMap milestonesOf(const PackItem& piece) {
    const bool spirit = isSpiritGear(piece);
    // The property must fit the list chosen below: strengthening for breakthroughs, refinement for
    // the rest.
    const std::int64_t level = piece.property(spirit ? STRENGTHEN : REFINE);
    PropertyMap sum;
    for (const Milestone& one : spirit ? breakthroughMilestones(piece.mId) : refineMilestones(piece.mId))
        if (one.level <= level)
            for (const auto& [id, value] : one.gift) sum[id] += value;
    return sum;
}

PropertyMap suitGifts(const Table<SuitRow>& suits, const std::map<std::int32_t, std::size_t>& members) {
    PropertyMap sum;
    for (const auto& [id, count] : members)
        if (const SuitRow* suit = suits.find(id))
            for (std::size_t gift = 0; gift + 1 < count && gift < suit->prop_affect.size(); ++gift)
                for (std::size_t at = 0; at + 1 < suit->prop_affect[gift].size(); at += 2)
                    sum[suit->prop_affect[gift][at]] += suit->prop_affect[gift][at + 1];
    return sum;
}

// --- the next step ---

std::int64_t strengthenCap(const PackItem& piece, std::int64_t playerLevel) {
    const std::int64_t most = std::max(1, rowOf(piece.mId).max_lvl);
    return playerLevel <= most ? 2 * playerLevel : most;
}

std::int64_t strengthenPrice(const PackItem& piece) {
    const StrengthRow* row = strength(piece);
    return row ? row->money_jb : 0;
}

const RefineRow* refinement(const PackItem& piece) {
    // The row under the current rank holds what the step to the next one takes.
    return gearTables().refinements.find(rowOf(piece.mId).jl_att_pre + piece.property(REFINE));
}
const BreakthroughRow* breakthrough(const PackItem& piece) {
    return gearTables().breakthroughs.find(rowOf(piece.mId).qh_att_pre + piece.property(STRENGTHEN));
}

bool isRefined(const PackItem& piece) { return piece.property(REFINE) >= rowOf(piece.mId).max_rank; }
bool isBrokenThrough(const PackItem& piece) { return piece.property(STRENGTHEN) >= rowOf(piece.mId).max_lvl; }

std::vector<Polish> polishes() {
    std::vector<Polish> all;
    for (const Value& one : constant("spirite_refine_cost_item").list())
        all.push_back({static_cast<ItemId>(one[0].integer()), one[1].integer()});
    return all;
}

// All the experience that has gone into refining. At rank 2, with rows of 100 and 200 behind it
// and 50 gathered, it is 350.
std::int64_t polished(const PackItem& piece) {
    std::int64_t sum = piece.property(REFINE_EXP);
    const std::int32_t prefix = rowOf(piece.mId).jl_att_pre;
    for (std::int64_t level = 0; level < piece.property(REFINE); ++level)
        if (const RefineRow* row = gearTables().refinements.find(prefix + level)) sum += row->exp;
    return sum;
}

PackItem refinedWith(const PackItem& piece, std::int64_t exp) {
    PackItem refined = piece;
    // These refer into the copy, so `isRefined` and `refinement` see each change at once.
    std::int64_t &level = refined.propertys[REFINE], &gathered = refined.propertys[REFINE_EXP];
    gathered += exp;
    while (!isRefined(refined)) {
        const RefineRow* row = refinement(refined);
        // What does not suffice stays gathered. A row that asks for nothing stops the climb, too;
        // otherwise the piece would rise for free.
        if (!row || row->exp <= 0 || gathered < row->exp) return refined;
        gathered -= row->exp;
        ++level;
    }
    // At the top rank there is nothing left to gather for, so any surplus is dropped.
    gathered = 0;
    return refined;
}

// True if more than half of this experience would be lost at the last rank. Doubling both sides
// avoids a fraction: with 80 of 100 gathered, 50 more gives 210 > 200 and wastes 30 of it, while
// 40 gives just 200 and passes.
bool wastes(const PackItem& piece, std::int64_t exp) {
    const RefineRow* row = refinement(piece);
    return row && piece.property(REFINE) == rowOf(piece.mId).max_rank - 1 &&
           2 * piece.property(REFINE_EXP) + exp > 2 * row->exp;
}

bool canStrengthen(const PackItem& piece, const Means& means) {
    // Spirit gear is left out, because its strengthening level rises by breakthroughs.
    return !isSpiritGear(piece) && isWorthStrengthening(piece) &&
           piece.property(STRENGTHEN) < strengthenCap(piece, means.level) &&
           strengthenPrice(piece) <= means.money.moneyJb;
}

// Of gear only when a spare piece would be left.
bool canRefine(const PackItem& piece, const Means& means) {
    const bool spirit = isSpiritGear(piece);
    if (isRefined(piece) || means.level < gate(spirit ? "hunling_level" : "zbjingli").integer()) return false;
    if (!spirit) return spares(piece, means) > 1;
    // Spirit gear eats no pieces; one polish of any kind is enough.
    return std::ranges::any_of(polishes(), [&](const Polish& one) { return means.held(one.mId) > 0; });
}

bool canBreakThrough(const PackItem& piece, const Means& means) {
    const BreakthroughRow* row = breakthrough(piece);
    const auto isHeld = [&](const ItemEntry& stone) { return means.held(stone.mId) >= stone.amount; };
    // `cost_spirit_id` is used as a number of pieces, compared with the spares that match. Without
    // a row there is no next step, and testing that first guards the reads of `row` that follow.
    return row && isWorthRefining(piece) && !isBrokenThrough(piece) && means.level >= gate("hunling_tupu").integer() &&
           std::ranges::all_of(row->cost_stone, isHeld) && spares(piece, means) >= row->cost_spirit_id &&
           row->money_jb <= means.money.moneyJb;
}
