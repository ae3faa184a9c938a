#pragma once
// The daily dungeons by their tables. Some have five difficulties; in the others a boss stands, and each bruise counts.
#include "message/item.hpp"
#include "message/stage_row.hpp"
#include "message/tables.hpp"

struct DungeonRow {
    static constexpr auto table = "daily_fb_conf";
    std::int32_t id{};
    std::string name;
    std::int32_t sort{}, comm_limit{};                // battles a day
    std::int32_t ext_award{};                         // 1: damage counts
    std::vector<std::int32_t> condition, difficulty;  // by difficulty: the player's level, the stage
    std::vector<std::int32_t> open_time;              // days of the week, 1 is Monday
    std::vector<std::string> speak;
    std::int32_t boss_id{};   // a card
    std::string icon;         // a pictogram
    std::string mapid;        // the landscape
    std::int32_t viptq_id{};  // the limit of purchases among the VIP levels
    FIELDS(DungeonRow, id, name, sort, comm_limit, ext_award, condition, difficulty, open_time, speak, boss_id, icon,
           mapid, viptq_id);
};
struct DungeonStageRow {
    static constexpr auto table = "daily_fuben";
    std::int32_t id{};  // its dungeon's and two digits
    std::vector<std::int32_t> army;
    std::vector<StageAward> awards;
    FIELDS(DungeonStageRow, id, army, awards);
};
struct HurtAwardRow {
    static constexpr auto table = "daily_fb_hurt_award";
    std::int32_t id{};  // its dungeon's and three digits
    std::vector<std::int64_t> hurt_range;
    ItemEntries ext_awards;
    FIELDS(HurtAwardRow, id, hurt_range, ext_awards);
};

constexpr std::int32_t dungeonOf(std::int32_t stage) { return stage / 100; }
