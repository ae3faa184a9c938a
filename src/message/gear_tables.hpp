#pragma once
// What equipment gains and costs as it grows, and what belongs together. Client and server read the same rows.
#include "message/item.hpp"
#include "message/tables.hpp"

struct StrengthRow {  // gear, by an item's `qh_att_pre` and its level
    std::int32_t id{};
    std::int64_t money_jb{};  // of the next level
    std::int64_t power{};
    PropertyMap att;
    FIELDS(StrengthRow, id, money_jb, power, att);
};
struct BreakthroughRow {  // spirit gear, likewise
    std::int32_t id{};
    std::int64_t money_jb{};
    ItemEntries cost_stone;
    std::int32_t cost_spirit_id{};  // spare pieces
    std::int64_t power{};
    PropertyMap att;
    FIELDS(BreakthroughRow, id, money_jb, cost_stone, cost_spirit_id, power, att);
};
struct RefineRow {  // both, by `jl_att_pre` and the level
    std::int32_t id{};
    std::int64_t exp{}, money_jb{};  // of the next level
    PropertyMap att;                 // with its power
    FIELDS(RefineRow, id, exp, money_jb, att);
};
struct MilestoneRow {  // what a piece has from a certain level on
    std::int32_t id{};
    PropertyMap att;
    FIELDS(MilestoneRow, id, att);
};

struct MasterRow {
    std::int32_t id{}, lev{}, equip_type{};
    std::vector<std::int32_t> parts, levels;  // that each of them must have
    PropertyMap att;                          // the whole bonus, not what the level adds to the one before
    std::int64_t money_jb{};
    FIELDS(MasterRow, id, lev, equip_type, parts, levels, att, money_jb);
};
struct MasterTopRow {
    std::int32_t id{}, maxlv{};
    FIELDS(MasterTopRow, id, maxlv);
};

struct SuitRow {  // of gear, or of runes
    std::int32_t id{};
    std::string name;
    std::vector<ItemId> items;
    std::vector<std::string> items_name;                 // what two, three ... of them give, in words
    std::vector<std::vector<std::int32_t>> prop_affect;  // and as properties and values, by turns
    FIELDS(SuitRow, id, name, items, items_name, prop_affect);
};
struct AssemblyRow {  // spirit gear, from fragments
    std::int32_t id{};
    std::int64_t money{};
    ItemEntries id_list;
    FIELDS(AssemblyRow, id, money, id_list);
};

struct GearTables {
    Table<StrengthRow> strengths{"card_equip_qianghua"};
    Table<BreakthroughRow> breakthroughs{"spirit_strengthen"};
    Table<RefineRow> refinements{"equip_refine_exp"};
    Table<MilestoneRow> refineMilestones{"equip_soul_refine"}, breakthroughMilestones{"spirit_beyond_level"};
    Table<MasterRow> strengthMasters{"equip_master_strengthen"}, refineMasters{"equip_master_refine"};
    Table<MasterTopRow> masterTops{"equip_master_refine_max"};
    Table<SuitRow> suits{"equip_suit"}, runeSuits{"fuwen_suit"};
    Table<AssemblyRow> assemblies{"equip_hecheng"};
};
const GearTables& gearTables();
