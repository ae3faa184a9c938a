#pragma once
// What the screens of the activities are opened with. Those that need the server's word first are wished for: the
// feature asks, and opens them with the reply.
#include <cstdint>

struct MonthCardsWon {     // ACTIVEMONTH_AWARD; VIP_TIPS, when it is open, keeps it until it closes
    std::int32_t cards{};  // 1 the month card, 2 the extreme card, 3 both
};

struct ActivityWanted {
    std::int32_t id{};
};
struct EventsWanted {};    // the first activity of the page bar's group
struct FestivalWanted {};  // that of the town's festival square

// --- the daily dungeons ---

struct DungeonPage {  // FUBEN_DAY, from 1
    int page{1};
};
struct DungeonChosen {  // FUBEN_DAY_REWARD, PREVIEW
    std::int32_t dungeon{};
};
