/*
 * Turns a run of daily gifts into reward rows, each taken, ready or waiting, judged by the days
 * already behind and the sign of the next one.
 */
#include "game/views/activities/ladder_rows.hpp"

#include "game/base/ui_text.hpp"
#include "message/daily_gifts.hpp"

std::vector<RewardRow> ladderRows(const Table<DayGiftRow>& gifts, std::int32_t first, std::int32_t before,
                                  std::int32_t sign, const std::function<void()>& take) {
    std::vector<RewardRow> rows;
    for (std::int32_t day = 1; day <= ladderDays; ++day) {
        // Gift ids follow `first`: with 100, day 3 is row 103. A day without a row is skipped,
        // which leaves the list shorter.
        const DayGiftRow* gift = gifts.find(first + day);
        if (!gift) continue;
        // With `before` at 2, days 1 and 2 are taken, day 3 goes by the sign, and day 4 onwards
        // waits.
        const bool isToday = day == before + 1, isTaken = day <= before || (isToday && sign == ladder_sign::taken);
        rows.push_back({.caption = uiText("DAY_NUMBER", {day}),
                        .items = gift->gifts,
                        .state = isTaken                                   ? RewardRow::taken
                                 : isToday && sign == ladder_sign::waiting ? RewardRow::ready
                                                                           : RewardRow::waits,
                        .take = take});
    }
    return rows;
}
