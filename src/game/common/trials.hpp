#pragma once
// The modes that the trial hub lists, by the ids of its table fuben_active. Each registers its own, in a source file of
// its own:
//     TRIAL(arena, {view::ATHLETICS, attemptsLeft})
// and announces `BadgesChanged` when its mark may be different. Their levels and texts stand in the table.
#include "game/common/badges.hpp"

class BaseView;

namespace trial {
enum Id : std::int32_t {
    arena = 1,
    tower,
    tournament,
    islands,
    factionWar,
    duel,
    dailyDungeons,
    plunder,
    championship,
    worldMap,
    worldBoss,
    rebels,
    cityWar,
};
}

struct Trial {
    const ViewName& screen;
    BadgeCount badge{};
};
bool addTrial(std::int32_t id, Trial mode);
const Trial* findTrial(std::int32_t id);  // none: not built

// A mode's screen closes, and the hub is seen again: it lies below, or opens anew, with that mode in sight.
void backToTrials(BaseView& mode);
struct TrialLeft {  // FUNBENVIEW
    const ViewName* screen;
};

#define TRIAL(id, ...) static const bool trial_##id = addTrial(trial::id, Trial __VA_ARGS__);
