#pragma once
// The rules of the duels abroad, and what places and victories bring.
#include "message/item.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"

inline const Value& duelRule(std::string_view name) { return setting("duel_global", name); }

struct DuelRankRow {  // when the season is over
    static constexpr auto table = "duel_rank_awards";
    std::int32_t id{};
    std::vector<std::int32_t> rank_range;  // the first and the last place
    ItemEntries awards;
    FIELDS(DuelRankRow, id, rank_range, awards);
};
struct DuelTargetRow {  // for so many victories in a season
    static constexpr auto table = "duel_target_awards";
    std::int32_t id{}, winTimes{};
    ItemEntries awards;
    FIELDS(DuelTargetRow, id, winTimes, awards);
};

const DuelRankRow* duelRankAward(std::int32_t rank);  // none: it brings nothing
