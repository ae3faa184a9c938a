#pragma once
// What both sides know of the rankings of those who recharge: single values of tables.
#include "message/rich_ranks.hpp"
#include "message/rules/constants.hpp"

// From this level on one may praise.
inline std::int64_t richRankLevel() { return setting("open_act_var", "open_act_qmth_dz_level").integer(); }

// In hundredths, by place.
template <class Ranks>
std::int64_t shareOf(std::int32_t place) {
    return setting(Ranks::table, Ranks::coefficients)[place - 1].integer();
}
