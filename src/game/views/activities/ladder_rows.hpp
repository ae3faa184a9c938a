#pragma once
// Seven days, of which one can be taken each day.
#include "game/widgets/reward_row.hpp"
#include "message/rules/daily_gifts.hpp"

// `sign`: of the day that follows those `before`.
std::vector<RewardRow> ladderRows(const Table<DayGiftRow>& gifts, std::int32_t first, std::int32_t before,
                                  std::int32_t sign, const std::function<void()>& take);
