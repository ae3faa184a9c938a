/*
 * Reckons what cards and gear are worth, what the next step of a card costs, and which things can
 * pay for it. An item row holds base numbers, and a level, step or stage added to one of them
 * gives the id of the row to read. worthOf and powerOf start from the bare thing and add the same
 * list of growth rows, one taking attributes from it and the other power. stepCost turns a price
 * row into a StepCost, against which fits and feeds then check what is offered. Nothing here
 * changes a thing; it only reads properties and tables.
 */
#include "message/rules/growth.hpp"

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

using namespace item_property;

constexpr std::int32_t lastRecipe = 4;
// Only these are taken from growth rows into the worth. The rows hold other numbers too, such as
// the experience that a level asks for, which must not show up as an attribute.
constexpr std::int32_t growing[] = {property_index::ATK, property_index::DEF, property_index::MAX_HP};

// --- worth ---

// What a thing has gathered on top of what it came with: rows of the growth tables, some of them several times.
struct Gathered {
    const PropertyMap* gifts{};  // none: it has gathered nothing there
    // The power is that of one time; whoever sums up multiplies it.
    std::int64_t power{}, times{};
};
template <class Row>
Gathered gathered(const Row* row, std::int64_t times) {
    if (!row || times == 0) return {};
    std::int64_t power = valueIn(row->att, property_index::POWER);
    // Some row types have a column for power besides the attributes, and then both count. Types
    // without the column still compile.
    if constexpr (requires { row->power; }) power += row->power;
    return {&row->att, power, times};
}
using Growth = std::vector<Gathered>;

bool isSpirit(const ItemRow* row) { return row && row->part >= firstSpiritPart; }

// Rows hold sums, not single increments, so one row is enough for a level or a step. The steps of
// finished stages count again for each stage: at stage 2, step 3, the row of step 10 counts twice,
// that of step 3 once, and that of stage 2 once.
Growth growthOfCard(const ItemRow& row, const PackItem& card) {
    const std::int64_t stage = card.property(STAGE), step = card.property(EVOLUTION);
    const GrowthTables& all = growthTables();
    return {gathered(all.levels.find(row.sj_att_pre + levelOf(card)), 1),
            gathered(all.steps.find(row.jh_att_pre + stepsOfStage), stage),
            gathered(all.steps.find(row.jh_att_pre + step), step > 0),
            gathered(all.stages.find(row.jj_att_pre + stage), stage > 0)};
}

Growth growthOfGear(const ItemRow& row, const PackItem& piece) {
    const std::int64_t strengthened = piece.property(STRENGTHEN), refined = piece.property(REFINE);
    const std::int64_t level = row.qh_att_pre + strengthened;
    const GearTables& all = gearTables();
    // Spirit gear keeps its breakthroughs in STRENGTHEN, the property where other gear keeps its
    // strength, so the part decides which table the number belongs to.
    return {isSpirit(&row) ? gathered(all.breakthroughs.find(level), strengthened > 0)
                           : gathered(all.strengths.find(level), strengthened > 0),
            gathered(all.refinements.find(row.jl_att_pre + refined), refined > 0)};
}

Growth growthOf(const ItemRow& row, const PackItem& thing) {
    return row.type == pack_type::SPRITE ? growthOfCard(row, thing) : growthOfGear(row, thing);
}

PropertyMap bare(const ItemRow& row, const PackItem& thing) {
    if (row.type == pack_type::SPRITE) {
        const auto stage = static_cast<std::size_t>(thing.property(STAGE));
        // Each stage of a card is a fighter row of its own. A stage beyond the list gives an empty
        // map, and worthOf then adds no growth to it.
        return stage < row.srcs.size() ? worthOfFighter(row.srcs[stage]) : PropertyMap();
    }
    PropertyMap worth = row.att;
    if (row.type == pack_type::EQUIPMENT) worth[property_index::POWER] = row.power;
    return worth;
}

// --- prices ---

// As many columns as the row has, from the third on.
ItemEntry entryOf(const std::vector<std::int32_t>& cell, std::initializer_list<std::int32_t> written) {
    ItemEntry entry;
    // A row without both id and count leaves the entry empty.
    if (cell.size() > 1) entry = {cell[0], cell[1]};
    std::size_t place = 2;
    for (const std::int32_t property : written)
        if (place < cell.size()) entry.propertys[property] = cell[place++];
    return entry;
}

std::int32_t levelFor(std::int64_t position) {
    for (const Value& gate : constant("lv_up_limite").list())
        if (gate[0].integer() == position) return static_cast<std::int32_t>(gate[1].integer());
    // No gate at this position: any level will do.
    return 0;
}

// --- copies ---

// Where the bonuses of that copy begin. 0: the card takes no such copies.
std::int32_t copyBase(ItemId card, ItemId copy) {
    for (std::int64_t at = 0; at <= lastRecipe; ++at) {
        // Widened before multiplying, since ids above 214748364 times ten no longer fit into 32
        // bits. The first recipe that names the copy wins.
        const CopyRecipeRow* recipe = growthTables().recipes.find(std::int64_t{card} * 10 + at);
        if (!recipe) continue;
        const auto found = std::ranges::find(recipe->cost_card_ids, copy);
        const auto place = static_cast<std::size_t>(found - recipe->cost_card_ids.begin());
        // A copy that was not found has the size of the list as its place, so this one check rules
        // it out, and also a place for which there is no suffix.
        if (place < std::min(recipe->cost_card_ids.size(), recipe->att_suffix.size())) return recipe->att_suffix[place];
    }
    return 0;
}

}  // namespace

const GrowthTables& growthTables() { return engine().files().kept<GrowthTables>(); }

// The table has numbers of its own for two of them.
PropertyMap worthOfFighter(std::int32_t card) {
    const CardRow* fighter = growthTables().fighters.find(card);
    PropertyMap worth = fighter ? fighter->att : PropertyMap();
    // Taken out under the table's own number and put back under the usual one, so that neither
    // value stands there twice.
    for (const auto& [own, usual] : {std::pair{114, +property_index::POWER}, std::pair{115, 116}})
        if (auto value = worth.extract(own)) worth[usual] = value.mapped();
    return worth;
}

PropertyMap worthOf(const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    PropertyMap worth = row ? bare(*row, thing) : PropertyMap();
    // An unknown id gives an empty map, so row is not read when it is null.
    if (worth.empty() || (row->type != pack_type::SPRITE && row->type != pack_type::EQUIPMENT)) return worth;
    for (const Gathered& one : growthOf(*row, thing))
        for (const std::int32_t id : growing)
            if (one.gifts && one.gifts->contains(id)) worth[id] += one.gifts->at(id) * one.times;
    if (row->type == pack_type::EQUIPMENT)
        for (const auto& [id, value] : milestonesOf(thing)) worth[id] += value;
    return worth;
}

std::int64_t initiativeOf(const PropertyMap& fighter) {
    const std::int64_t own = valueIn(fighter, property_index::INITIATIVE);
    // Without a number of its own, a tenth of the power counts, rounded down: 1234 gives 123.
    return own > 0 ? own : initiativeOf(valueIn(fighter, property_index::POWER));
}

std::int64_t powerOf(const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    std::int64_t power = valueIn(worthOf(thing), property_index::POWER);
    if (row && power > 0)
        for (const Gathered& one : growthOf(*row, thing)) power += one.power * one.times;
    return power;
}

std::optional<StepCost> stepCost(const PackItem& card) {
    const ItemRow* row = growthTables().items.find(card.mId);
    const std::int64_t stage = card.property(STAGE), step = card.property(EVOLUTION);
    const bool breaksThrough = step >= stepsOfStage;
    // A breakthrough needs a further stage to lead to. With three entries in srcs, stage 2 still
    // takes its steps up to the tenth, but at step 10 the sum is 3 and nothing follows.
    if (!row || row->jh_att_pre == 0 || stage + breaksThrough >= std::ssize(row->srcs)) return {};
    const StepPriceRow* price = breaksThrough
                                    ? growthTables().stagePrices.find(row->jj_cl_pre + stage)
                                    : growthTables().stepPrices.find(row->jh_att_pre + stepsOfStage * stage + step);
    if (!price) return {};

    StepCost cost{.gold = price->money_jb, .items = price->cost_dj, .spareCards = price->cost_count};
    cost.sameCard = entryOf(price->cost_card, {property_index::LV, STAGE, EVOLUTION});
    // The two levels are written in a different order for spirit gear: refinement comes first
    // there.
    for (const auto& piece : price->cost_equip)
        cost.gear.push_back(isSpirit(growthTables().items.find(piece.at(0))) ? entryOf(piece, {REFINE, STRENGTHEN})
                                                                             : entryOf(piece, {STRENGTHEN, REFINE}));
    // The gates go by the position after this step, so it is the one to come that is looked up.
    cost.neededLevel = levelFor(evolutionOf(card) + 1);
    cost.standIn = price->th_dj;
    return cost;
}

// Of what is written on it, one level is the least that will do. The others must be just so.
bool fits(const ItemEntry& wanted, const PackItem& thing) {
    const ItemRow* row = growthTables().items.find(thing.mId);
    if (!row || thing.mId != wanted.mId) return false;
    const std::int32_t least = row->type == pack_type::SPRITE ? +property_index::LV
                               : isSpirit(row)                ? REFINE
                                                              : STRENGTHEN;
    // What is not written is not asked, and the count is left to the caller. A card wanted at
    // level 30 and stage 1 may be at level 40, but not at stage 2.
    return std::ranges::all_of(wanted.propertys, [&](const auto& written) {
        const auto& [id, value] = written;
        if (id == property_index::LV) return levelOf(thing) >= value;
        return id == least ? thing.property(id) >= value : thing.property(id) == value;
    });
}

// A stand-in does for any card of its quality.
bool feeds(const PackItem& other, const StepCost& cost, const PackItem& card) {
    const ItemRow *row = growthTables().items.find(other.mId), *own = growthTables().items.find(card.mId);
    if (!row || !own || row->type != pack_type::SPRITE || other.index == card.index || !isSpare(other)) return false;
    if (cost.spareCards > 0) return row->color == own->color;
    return fits(cost.sameCard, other) || (cost.standIn.mId && other.mId == cost.standIn.mId);
}

std::int64_t levelOf(const PackItem& card) { return std::max<std::int64_t>(1, card.property(property_index::LV)); }
std::int64_t evolutionOf(const PackItem& card) {
    // A stage takes eleven positions, ten steps and the breakthrough: stage 0, step 10 is 10,
    // stage 1, step 0 is 11, and stage 2, step 3 is 25.
    return (stepsOfStage + 1) * card.property(STAGE) + card.property(EVOLUTION);
}
bool hasGrown(const PackItem& thing) {
    return levelOf(thing) > 1 || evolutionOf(thing) > 0 ||
           std::ranges::any_of(std::array{STRENGTHEN, REFINE, REFINE_EXP},
                               [&](std::int32_t growth) { return thing.property(growth) > 0; });
}
bool isSpare(const PackItem& card) { return card.property(TEAM_SLOT) <= 0 && card.property(HELPER_SLOT) <= 0; }

ItemId kindOf(ItemId card) {
    const ItemRow* row = growthTables().items.find(card);
    return row ? row->type_id : 0;
}

bool areTogether(const BondRow& bond, const std::set<ItemId>& kinds) {
    // Without the first check a bond that names nobody would hold for everyone, as all_of is true
    // for an empty list. An id without a row counts as absent.
    return !bond.effect_ids.empty() && std::ranges::all_of(bond.effect_ids, [&](ItemId id) {
        const ItemId kind = kindOf(id);
        return kind && kinds.contains(kind);
    });
}

std::int64_t experienceAt(const PackItem& card, std::int64_t level) {
    const ItemRow* row = growthTables().items.find(card.mId);
    const GrowthRow* bonus = row ? growthTables().levels.find(row->sj_att_pre + level) : nullptr;
    return bonus ? valueIn(bonus->att, property_index::EXP) : 0;
}

PropertyMap worthOfTalents(const PackItem& card) {
    const ItemRow* row = growthTables().items.find(card.mId);
    PropertyMap worth;
    // The two lists go together by place, and the shorter one ends the walk. An opening number of
    // 11 is reached with the first breakthrough.
    for (std::size_t i = 0; row && i < std::min(row->tianfu_ids.size(), row->open_tf_lv.size()); ++i)
        if (row->open_tf_lv[i] <= evolutionOf(card))
            if (const TalentRow* talent = growthTables().talents.find(row->tianfu_ids[i]))
                for (const Property& bonus : talent->prop_affect) worth[bonus.type] += bonus.value;
    return worth;
}

PropertyMap worthOfCopies(const PackItem& card, const Copies& copies) {
    PropertyMap worth;
    for (const auto& [copy, count] : copies)
        if (const std::int32_t base = copyBase(card.mId, copy))
            if (const CopyRow* bonus = growthTables().copies.find(base + count))
                for (const auto& [id, value] : bonus->att) worth[id] += value;
    return worth;
}

std::int64_t priceOfCopy(const PackItem& card, ItemId copy, std::int32_t already) {
    const std::int32_t base = copyBase(card.mId, copy);
    const CopyRow* row = base ? growthTables().copies.find(base + already) : nullptr;
    // 0 also stands for a copy that the card does not take, or a count that has no row, so it does
    // not by itself mean a free one.
    return row ? row->money_jb : 0;
}
