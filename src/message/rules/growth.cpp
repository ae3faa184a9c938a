#include "message/rules/growth.hpp"

#include "message/card_row.hpp"
#include "message/item_kinds.hpp"
#include "message/item_row.hpp"
#include "message/property_index.hpp"
#include "message/rules/gear.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

constexpr std::int32_t stepsOfStage = 10, lastGearPart = 4;
constexpr std::int32_t growing[] = {property_index::ATK, property_index::DEF, property_index::MAX_HP};

struct Bonus {
    std::int32_t id{};
    PropertyMap att;
    FIELDS(Bonus, id, att);
};
struct Price {
    std::int32_t id{};
    std::int64_t money_jb{};
    ItemEntries cost_dj;
    std::int32_t cost_count{};
    std::vector<std::int32_t> cost_card;                // id, count, level, stage, step
    std::vector<std::vector<std::int32_t>> cost_equip;  // id, count, strengthened, refined
    FIELDS(Price, id, money_jb, cost_dj, cost_count, cost_card, cost_equip);
};
struct LevelGates {
    std::string name;
    Value value;
    FIELDS(LevelGates, name, value);
};
struct Tables {
    Table<ItemRow> items{"item"};
    Table<CardRow> fighters{"card"};
    Table<Bonus> levels{"card_up_level_exp"}, steps{"card_jinhua"}, stages{"card_jinjie"};
    Table<Bonus> strengthened{"card_equip_qianghua"}, brokenThrough{"spirit_strengthen"}, refined{"equip_refine_exp"};
    Table<Price> stepPrices{"card_jinhua"}, stagePrices{"card_jinjie_item"};
    Table<LevelGates> constants{"sys_conf", "name"};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

void add(PropertyMap& sum, const Table<Bonus>& bonuses, std::int64_t row, std::int64_t times = 1) {
    const Bonus* bonus = times > 0 ? bonuses.find(row) : nullptr;
    for (const std::int32_t id : growing)
        if (bonus && bonus->att.contains(id)) sum[id] += bonus->att.at(id) * times;
}

PropertyMap worthOfCard(const ItemRow& row, const PackItem& card) {
    const std::int64_t stage = card.property(item_property::STAGE), step = card.property(item_property::EVOLUTION);
    if (stage >= std::ssize(row.srcs)) return {};
    PropertyMap worth = worthOfFighter(row.srcs[static_cast<std::size_t>(stage)]);
    add(worth, tables().levels, row.sj_att_pre + std::max<std::int64_t>(1, card.property(property_index::LV)));
    add(worth, tables().steps, row.jh_att_pre + stepsOfStage, stage);
    add(worth, tables().steps, row.jh_att_pre + step, step > 0);
    add(worth, tables().stages, row.jj_att_pre + stage, stage > 0);
    return worth;
}

PropertyMap worthOfGear(const ItemRow& row, const PackItem& piece, Milestones milestones) {
    const std::int64_t strengthened = piece.property(item_property::STRENGTHEN),
                       refined = piece.property(item_property::REFINE);
    PropertyMap worth = row.att;
    worth[property_index::POWER] = row.power;
    add(worth, row.part > lastGearPart ? tables().brokenThrough : tables().strengthened, row.qh_att_pre + strengthened,
        strengthened > 0);
    add(worth, tables().refined, row.jl_att_pre + refined, refined > 0);
    if (milestones == Milestones::counted)
        for (const auto& [id, value] : milestonesOf(piece)) worth[id] += value;
    return worth;
}

// As many columns as the row has, from the third on.
ItemEntry entryOf(const std::vector<std::int32_t>& cell, std::initializer_list<std::int32_t> written) {
    ItemEntry entry;
    if (cell.size() > 1) entry = {cell[0], cell[1]};
    std::size_t place = 2;
    for (const std::int32_t property : written)
        if (place < cell.size()) entry.propertys[property] = cell[place++];
    return entry;
}

std::int32_t levelFor(std::int64_t position) {
    const LevelGates* gates = tables().constants.find("lv_up_limite");
    for (const Value& gate : gates ? gates->value.list() : Value::List())
        if (gate[0].integer() == position) return static_cast<std::int32_t>(gate[1].integer());
    return 0;
}

}  // namespace

// The table has numbers of its own for two of them.
PropertyMap worthOfFighter(std::int32_t card) {
    const CardRow* fighter = tables().fighters.find(card);
    PropertyMap worth = fighter ? fighter->att : PropertyMap();
    for (const auto& [own, usual] : {std::pair{114, +property_index::POWER}, std::pair{115, 116}})
        if (auto value = worth.extract(own)) worth[usual] = value.mapped();
    return worth;
}

PropertyMap worthOf(const PackItem& thing, Milestones milestones) {
    const ItemRow* row = tables().items.find(thing.mId);
    if (!row) return {};
    switch (row->type) {
        case pack_type::SPRITE: return worthOfCard(*row, thing);
        case pack_type::EQUIPMENT: return worthOfGear(*row, thing, milestones);
        default: return row->att;
    }
}

std::optional<StepCost> stepCost(const PackItem& card) {
    const ItemRow* row = tables().items.find(card.mId);
    const std::int64_t stage = card.property(item_property::STAGE), step = card.property(item_property::EVOLUTION);
    const bool breaksThrough = step >= stepsOfStage;
    if (!row || row->jh_att_pre == 0 || stage + breaksThrough >= std::ssize(row->srcs)) return {};
    const Price* price = breaksThrough ? tables().stagePrices.find(row->jj_cl_pre + stage)
                                       : tables().stepPrices.find(row->jh_att_pre + stepsOfStage * stage + step);
    if (!price) return {};

    using namespace item_property;
    StepCost cost{.gold = price->money_jb, .items = price->cost_dj, .spareCards = price->cost_count};
    cost.sameCard = entryOf(price->cost_card, {property_index::LV, STAGE, EVOLUTION});
    for (const auto& piece : price->cost_equip) cost.gear.push_back(entryOf(piece, {STRENGTHEN, REFINE}));
    cost.neededLevel = levelFor((stepsOfStage + 1) * stage + step + 1);
    return cost;
}

// Nothing can be taken back yet.
ItemEntries refundOf(const PackItem&, const PackItem&, const std::vector<SkillLevel>&) { return {}; }
