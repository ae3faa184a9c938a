/*
 * Takes growth steps back from cards and gear, and works out what that costs and returns.
 * `stepBack` and `allBack` give the earlier state as a copy; `refundOf` then compares the two
 * states and adds up what lies between them. For cards it walks forward again with `stepCost` and
 * `stepOn`, for gear it reads the cost rows of the tables, and both collect in one `Refund`, which
 * merges equal items.
 */
#include "message/rules/rebirth.hpp"

#include "message/gear_tables.hpp"
#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "message/rules/skills.hpp"
#include "message/worn.hpp"

namespace {

using namespace item_property;
using property_index::EXP, property_index::LV;

bool isCard(const ItemRow& row) { return row.type == pack_type::SPRITE; }
bool isSpirit(const ItemRow& row) { return row.part >= firstSpiritPart; }

// Works on its own copy, so the caller's thing stays as it was; properties that are not named keep
// their values.
PackItem with(PackItem thing, const PropertyMap& changes) {
    for (const auto& [id, value] : changes) thing.propertys[id] = value;
    return thing;
}

// --- one step back ---

// From its last form a card returns to the one it was, at the end of its way.
std::optional<PackItem> cardBack(const ItemRow& row, const PackItem& card) {
    // The order mirrors `stepOn`: first the steps of the present stage, then the last step of the
    // stage before, then the former card. Stage 2 with step 0 becomes stage 1 with step
    // `stepsOfStage`. The level is reset only when none of these is left to take back.
    const std::int64_t stage = card.property(STAGE), step = card.property(EVOLUTION);
    if (step > 0) return with(card, {{EVOLUTION, step - 1}});
    if (stage > 0) return with(card, {{STAGE, stage - 1}, {EVOLUTION, stepsOfStage}});
    if (const ItemRow* was = row.old_id ? growthTables().items.find(row.old_id) : nullptr) {
        // Stages count from 0, so a former card with four `srcs` returns at stage 3.
        PackItem back = with(card, {{STAGE, std::ssize(was->srcs) - 1}, {EVOLUTION, stepsOfStage}});
        back.mId = was->id;
        return back;
    }
    return levelOf(card) > 1 ? std::optional(with(card, {{LV, 1}, {EXP, 0}})) : std::nullopt;
}

std::optional<PackItem> gearBack(const ItemRow& row, const PackItem& piece) {
    const std::int64_t strengthened = piece.property(STRENGTHEN), refined = piece.property(REFINE);
    // Spirit gear loses its breakthroughs one at a time, and before any refinement is touched.
    if (isSpirit(row) && strengthened > 0) return with(piece, {{STRENGTHEN, strengthened - 1}});
    if (refined > 0 || piece.property(REFINE_EXP) > 0)
        return with(piece, {{REFINE, std::max<std::int64_t>(refined - 1, 0)}, {REFINE_EXP, 0}});
    // Ordinary gear loses its whole strengthening in one step, as the gold for it is kept as a
    // single sum.
    return strengthened > 0 ? std::optional(with(piece, {{STRENGTHEN, 0}, {STRENGTHEN_GOLD, 0}})) : std::nullopt;
}

// --- what comes back ---

ItemEntries stones() {
    // Here `amount` is the experience that one stone holds, not a number of stones: that is how
    // `inPieces` reads it.
    ItemEntries all;
    for (const ItemId id : EXP_STONE_ID)
        if (const ItemRow* row = growthTables().items.find(id)) all.push_back({id, row->exp});
    return all;
}

ItemEntries polishes() {
    ItemEntries all;
    for (const Value& entry : constant("spirite_refine_cost_item").list())
        all.push_back({static_cast<ItemId>(entry[0].integer()), entry[1].integer()});
    return all;
}

// The cards that a step took come back as a stand-in, or as what they were.
void addStep(Refund& refund, const StepCost& cost) {
    refund.add(cost.items);
    refund.gold(cost.gold);
    refund.add({cost.standIn.mId ? cost.standIn : cost.sameCard});
    for (const ItemEntry& piece : cost.gear) refund.add(piece.mId, piece.amount);
}

void addCard(Refund& refund, const PackItem& before, const PackItem& after, const std::vector<SkillLevel>& skills) {
    // The experience is the gap between the two levels plus the change in progress: from level 5,
    // reached at 900, with 50 on top, down to a level 1 that starts at 0, it is 950.
    if (levelOf(before) != levelOf(after))
        refund.inPieces(experienceAt(before, levelOf(before)) - experienceAt(before, levelOf(after)) +
                            before.property(EXP) - after.property(EXP),
                        stones());
    // Skills are first cut to what the card can still hold afterwards; the gold between that level
    // and the present one comes back.
    const std::vector<SkillLevel> left = fitted(skills, after);
    for (const CardSkill& skill : skillsOf(before))
        refund.gold(skill.price(levelIn(left, skill.id), levelIn(skills, skill.id)));
    // Replays the steps from the later, lower state up to the old one. The cost has to be read
    // before `stepOn`, because it belongs to the state that is being left.
    PackItem state = after;
    for (auto cost = stepCost(state); cost && evolutionOf(state) < evolutionOf(before); cost = stepCost(state)) {
        addStep(refund, *cost);
        state = stepOn(state);
    }
}

// What each level has cost, as far as the table goes.
template <class Row>
std::vector<const Row*> steps(const Table<Row>& table, std::int32_t base, std::int64_t from, std::int64_t to) {
    // A row holds the price of leaving its level, so `to` itself is not included: from 2 to 5 on
    // base 100 gives the rows 102, 103 and 104. The first gap in the table ends the list.
    std::vector<const Row*> rows;
    for (const Row* row = table.find(base + from); row && from < to; row = table.find(base + from)) {
        rows.push_back(row);
        ++from;
    }
    return rows;
}

void addGear(Refund& refund, const ItemRow& row, const PackItem& before, const PackItem& after) {
    if (isSpirit(row))
        for (const BreakthroughRow* cost : steps(gearTables().breakthroughs, row.qh_att_pre, after.property(STRENGTHEN),
                                                 before.property(STRENGTHEN))) {
            refund.gold(cost->money_jb);
            refund.add(cost->cost_stone);
            // Breakthroughs have eaten copies of the same piece, which come back under its own id.
            refund.add(row.id, cost->cost_spirit_id);
        }
    if (!isSpirit(row)) refund.gold(before.property(STRENGTHEN_GOLD) - after.property(STRENGTHEN_GOLD));

    // Starts with the change in progress within a level; the loop adds what the whole levels have
    // taken.
    std::int64_t polish = before.property(REFINE_EXP) - after.property(REFINE_EXP);
    for (const RefineRow* cost :
         steps(gearTables().refinements, row.jl_att_pre, after.property(REFINE), before.property(REFINE))) {
        polish += cost->exp;
        // Spirit gear gets its refinement back as polish alone, without the gold and the copy that
        // other gear receives per level.
        if (isSpirit(row)) continue;
        refund.gold(cost->money_jb);
        refund.add(row.id, 1);
    }
    if (isSpirit(row)) refund.inPieces(polish, polishes());
}

}  // namespace

void Refund::add(ItemId id, std::int64_t amount) {
    // Differences of zero or less are dropped here, so callers may pass them on unchecked and
    // nothing is ever deducted.
    if (id == 0 || amount <= 0) return;
    const auto same = std::ranges::find(entries, id, &ItemEntry::mId);
    if (same == entries.end()) entries.push_back({id, amount});
    else same->amount += amount;
}
void Refund::add(const ItemEntries& items) {
    for (const ItemEntry& item : items) add(item.mId, item.amount);
}
void Refund::gold(std::int64_t amount) { add(item_id::GOLD, amount); }
void Refund::inPieces(std::int64_t sum, const ItemEntries& pieces) {
    // Expects the smallest piece first. With pieces of 100 and 500 a sum of 950 gives one of 500
    // and four of 100; the 50 left over make it five of 100. Pieces that hold nothing are skipped,
    // which also avoids a division by zero.
    for (std::size_t i = pieces.size(); i-- > 0 && sum > 0;)
        if (pieces[i].amount > 0) add(pieces[i].mId, sum / pieces[i].amount), sum %= pieces[i].amount;
    if (sum > 0 && !pieces.empty()) add(pieces[0].mId, 1);
}

// --- states ---

PackItem stepOn(const PackItem& card) {
    // A stage has the steps 0 to `stepsOfStage`, both included; the step after the last opens the
    // next stage at 0.
    const std::int64_t step = card.property(EVOLUTION);
    return step < stepsOfStage ? with(card, {{EVOLUTION, step + 1}})
                               : with(card, {{EVOLUTION, 0}, {STAGE, card.property(STAGE) + 1}});
}

std::optional<PackItem> stepBack(const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    if (!row) return {};
    return isCard(*row) ? cardBack(*row, thing) : gearBack(*row, thing);
}

// A card in its last form keeps its level.
std::optional<PackItem> allBack(const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    // `stepBack` decides whether there is anything to undo at all.
    if (!row || !stepBack(thing)) return {};
    if (!isCard(*row)) return with(thing, {{STRENGTHEN, 0}, {STRENGTHEN_GOLD, 0}, {REFINE, 0}, {REFINE_EXP, 0}});
    const PackItem back = with(thing, {{STAGE, 0}, {EVOLUTION, 0}});
    if (!row->old_id) return with(back, {{LV, 1}, {EXP, 0}});
    // The card keeps its id and does not fall back to its former one, which `stepBack` would do.
    // Without steps of its own there is thus nothing to return.
    return evolutionOf(thing) > 0 ? std::optional(back) : std::nullopt;
}

std::int64_t rebirthPrice(const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    if (!row) return 0;
    // One for each step, and one more for the level if it would be reset.
    if (isCard(*row)) return evolutionOf(thing) + (levelOf(thing) > 1 && !row->old_id);
    const std::int64_t strengthened = thing.property(STRENGTHEN), refined = thing.property(REFINE);
    // Broken-through spirit gear pays for its breakthroughs alone; otherwise its refinement
    // counts, with at least 1 once progress has begun.
    if (isSpirit(*row))
        return strengthened > 0 ? strengthened : std::max<std::int64_t>(refined, thing.property(REFINE_EXP) > 0);
    // Strengthening counts as one however high it is: refinement 3 with strengthening 40 costs 4.
    return refined + (strengthened > 0);
}

ItemEntries refundOf(const PackItem& before, const PackItem& after, const std::vector<SkillLevel>& skills) {
    const ItemRow* row = growthTables().items.find(before.mId);
    Refund refund;
    // Two different ids give nothing, so a step back into a former card has no refund here.
    if (!row || before.mId != after.mId) return {};
    if (isCard(*row)) addCard(refund, before, after, skills);
    else addGear(refund, *row, before, after);
    return refund.entries;
}
