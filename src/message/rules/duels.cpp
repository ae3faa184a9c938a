/*
 * Finds the award whose range of places includes the rank, both ends counted.
 */
#include "message/rules/duels.hpp"

const DuelRankRow* duelRankAward(std::int32_t rank) {
    for (const DuelRankRow& row : Table<DuelRankRow>())
        if (rank >= row.rank_range.front() && rank <= row.rank_range.back()) return &row;
    return nullptr;
}
