#pragma once
// What the screens of the activities are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVITY, "acitve.ActiveView")
VIEW_NAME(ACTIVITYTIME, "acitve.ActivityTimeView")
VIEW_NAME(RANKENTY, "acitve.RichRankEntryView")

struct HubOpened {            // ACTIVITY, RANKENTY
    std::int32_t group{};     // see `ActivityRow`
    std::int32_t activity{};  // whose tab is chosen; none of that number: the first
};

struct MonthCardsOffered {  // ACT2MONTHCARD
    std::int64_t leftTime{};
};
struct MonthCardsWon {     // ACTIVEMONTH_AWARD
    std::int32_t cards{};  // 1 the month card, 2 the extreme card, 3 both
};

// --- the daily dungeons ---

struct DungeonPage {  // FUBEN_DAY, from 1
    int page{1};
};
struct DungeonChosen {  // FUBEN_DAY_REWARD, PREVIEW
    std::int32_t dungeon{};
};
