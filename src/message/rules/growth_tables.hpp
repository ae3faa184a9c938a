#pragma once
// The tables by which cards grow, for the rules that reckon with them. A thing's row in the item table says where its
// rows begin.
#include "message/card_row.hpp"
#include "message/item_row.hpp"
#include "message/player.hpp"
#include "message/tables.hpp"

struct GrowthRow {  // what a level or a step adds, and the experience that a level asks for
    std::int32_t id{};
    PropertyMap att;
    FIELDS(GrowthRow, id, att);
};
struct StepPriceRow {
    std::int32_t id{};
    std::int64_t money_jb{};
    ItemEntries cost_dj;
    std::int32_t cost_count{};                          // any cards of the card's own quality
    std::vector<std::int32_t> cost_card;                // or this one: id, count, level, stage, step
    std::vector<std::vector<std::int32_t>> cost_equip;  // id, count, two levels
    ItemEntry th_dj;                                    // what a rebirth gives back for the cards
    ItemEntries items;                                  // likewise for the breakthrough
    FIELDS(StepPriceRow, id, money_jb, cost_dj, cost_count, cost_card, cost_equip, th_dj, items);
};
struct CopyRecipeRow {
    std::int64_t id{};  // card * 10 + stage
    std::vector<std::int32_t> cost_card_ids, att_suffix;
    FIELDS(CopyRecipeRow, id, cost_card_ids, att_suffix);
};
struct CopyRow {  // what so many copies add, and what one more costs
    std::int32_t id{};
    std::int64_t money_jb{};
    PropertyMap att;
    FIELDS(CopyRow, id, money_jb, att);
};
struct TalentRow {
    std::int32_t id{};
    std::string name, des;
    std::vector<Property> prop_affect;
    FIELDS(TalentRow, id, name, des, prop_affect);
};
struct BondRow {
    std::int32_t id{};
    std::string name, plus;          // the bonus in words
    std::vector<Property> cost;      // money type, amount
    std::vector<ItemId> effect_ids;  // cards that must have come, or things to wear
    std::vector<std::string> effect_names;
    std::vector<Property> prop_affect;
    FIELDS(BondRow, id, name, plus, cost, effect_ids, effect_names, prop_affect);
};

struct SpiritTalentRow {  // what a card can do when it wears the spirit gear that suits it
    std::int32_t id{};
    std::vector<ItemId> need_ids;
    std::vector<std::int32_t> buff_affect;
    std::int64_t power{};
    std::string dec;
    FIELDS(SpiritTalentRow, id, need_ids, buff_affect, power, dec);
};

struct GrowthTables {
    Table<ItemRow> items;
    Table<CardRow> fighters;
    Table<GrowthRow> levels{"card_up_level_exp"}, steps{"card_jinhua"}, stages{"card_jinjie"};
    Table<StepPriceRow> stepPrices{"card_jinhua"}, stagePrices{"card_jinjie_item"};
    Table<CopyRecipeRow> recipes{"card_evo"};
    Table<CopyRow> copies{"card_att_evo"};
    Table<TalentRow> talents{"card_tianfu"};
    Table<BondRow> bonds{"card_qinmi"};
    Table<SpiritTalentRow> spiritTalents{"card_ltsuit"};
};
const GrowthTables& growthTables();
