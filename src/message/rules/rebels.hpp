#pragma once
// Who the rebel bosses are, and what holds for all of them.
#include "message/item.hpp"
#include "message/tables.hpp"

struct RebelRow {
    std::int32_t id{};  // the hundreds are its colour band: 1 green to 4 orange
    std::string boss_name;
    std::int32_t icon{};      // whose figure
    std::string head_icon_1;  // a pictogram
    std::string speak;        // when it is found
    double life{};            // in those of a stage's boss
    FIELDS(RebelRow, id, boss_name, icon, head_icon_1, speak, life);

    std::int32_t band() const { return id / 100; }
    std::int32_t quality() const { return band() + 1; }
};
const RebelRow* findRebel(std::int32_t color);
const std::vector<const RebelRow*>& rebelsOf(std::int32_t band);

// What the hunters are paid: by their place of the day, and chests for their own score.
struct RebelRankRow {
    std::int32_t id{};
    std::string rank_desc;
    std::vector<std::int32_t> rank_range;  // first and last place
    ItemEntries atk_awards, score_awards;  // for what was dealt and for what it brought: they are the same
    FIELDS(RebelRankRow, id, rank_desc, rank_range, atk_awards, score_awards);
};
const RebelRankRow* rebelPrizeAt(std::int32_t rank);  // none: too far down
struct RebelChestRow {
    std::int32_t id{};
    std::int64_t score{};
    ItemEntries items;
    FIELDS(RebelChestRow, id, score, items);
};
const Table<RebelChestRow>& rebelChests();

struct RebelRules {
    std::int32_t level{};                                  // of players who meet them
    std::int32_t attacks{};                                // at most
    std::int64_t attackTime{};                             // seconds until the next one comes back
    std::vector<std::vector<std::int64_t>> doubleRewards;  // from when to when, in seconds after midnight
};
const RebelRules& rebelRules();
bool paysDouble(std::int64_t now);
