#pragma once
// What practising on the islands costs and brings, who guards them, and what can happen there.
#include "message/islands.hpp"
#include "message/rules/costs.hpp"
#include "message/stage_row.hpp"
#include "message/tables.hpp"

// One for each island, way and duration, which its id names: 1 00 island way duration.
struct IslandPracticeRow {
    struct Find {
        ItemId id{};
        std::int64_t amount{};
        std::int32_t weight{};
        FIELDS(Find, id, amount, weight);
    };
    std::int32_t id{}, island_id{}, lev{}, time_hour{}, vip_lev{};
    std::vector<Cost> cost_money;
    std::int64_t award_diff{};  // seconds from one find to the next
    std::vector<Find> items;
    std::int64_t sp_num{};  // fragments of the card at the end; a card of seven stars and more brings something else
    ItemEntries seven_got;
    FIELDS(IslandPracticeRow, id, island_id, lev, time_hour, vip_lev, cost_money, award_diff, items, sp_num, seven_got);

    std::int64_t seconds() const { return 3600 * std::int64_t{time_hour}; }
};
struct IslandEventRow {
    enum Type : std::int32_t { begins = 1, riot, saved, scared, found, ends };
    std::int32_t id{}, type{};
    std::string content_str;
    FIELDS(IslandEventRow, id, type, content_str);
};
struct IslandSettingRow {
    std::int32_t id{};
    std::string name;
    std::vector<std::int64_t> value;
    FIELDS(IslandSettingRow, id, name, value);
};
struct IslandGuardRow {  // of the islands from the second on
    std::int32_t id{};
    std::int32_t boss_id{};
    std::int64_t power{};
    std::vector<std::int32_t> army;
    std::vector<StageAward> awards;
    FIELDS(IslandGuardRow, id, boss_id, power, army, awards);

    ItemEntries prizes() const;  // for whoever wins
};

struct IslandTables {
    Table<IslandPracticeRow> practices{"practice_dao_detail"};
    Table<IslandEventRow> events{"practice_events"};
    Table<IslandSettingRow> settings{"practice_global", "name"};
    Table<IslandGuardRow> guards{"common_fuben"};
    Table<IslandGuardRow> guardsInReview{"common_fuben_ios_sh"};
};
const IslandTables& islandTables();
std::int64_t islandSetting(std::string_view name, std::size_t at = 0);

// Ways count from 1, and so do durations.
constexpr std::int32_t practiceId(std::int32_t island, std::int32_t way, std::int32_t duration) {
    if (island < 1 || island > island::count) return 0;
    return 100'000'000 + 10'000 * island + 100 * way + duration;
}
constexpr std::int32_t guardOf(std::int32_t island) { return 900'100 + island; }
constexpr std::int32_t islandBehind(std::int32_t guard) { return guard - 900'100; }
const IslandGuardRow* findGuard(std::int32_t guard, bool isInReview);  // another one meets the client in store review

// Below 0 it has ended, also for islands where nobody practises.
std::int64_t practiceLeft(const Island& island, std::int64_t now);
std::int64_t priceOfHaste(std::int64_t left);  // in diamonds, by the seconds that are skipped
bool isPracticeOver(const Island& island, std::int64_t now);
bool waitsForPlayer(const Island& island, std::int64_t now);  // idle, lost, or with somebody who wants to go home
