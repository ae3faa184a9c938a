#pragma once
// The ways from anywhere to any screen of the main scene, and back from a battle.
#include <optional>
#include <string>

#include "game/base/view_names.hpp"
#include "game/common/item_details.hpp"
#include "message/item.hpp"

// A screen and a page on it. Tables write it as ["LUCKYDRAW", 2]; further steps that stand there are not followed.
struct ViewWay {
    std::string view;  // a view constant
    std::optional<int> page{};
    static ViewWay from(const Value& cell);
};
struct NextStep {  // COPY, FUNBENVIEW, SHOP_ENTRANCE, FENJIE_MAIN and LUCKYDRAW take it, right after they have opened
    int page{};
};

struct ArtifactInUse {};  // WUQI_SYS takes it, and shows that one first
struct TaskHint {};       // TASK takes it, and points at its first activity chest

// False, after a word to the player, for a screen that is not there yet.
bool isOpenYet(const ViewName& name);

// First the main page, which is there when they return, and then the screen.
void G_GoToView(const ViewWay& way);
void G_mainView();
void G_GoReCharge();
void G_MainGuild();
void G_setMaintopinit();  // no page is selected on the page bar

// Screens that need the server's word first: their features ask for it, and open them with the reply.
struct ActivityWanted {
    std::int32_t id{};
};
struct EventsWanted {};    // the first activity of the page bar's group
struct FestivalWanted {};  // that of the town's festival square
struct GuildWanted {
    int page{};  // of the guild screen
};

// To the place where something grown is taken back.
struct Rebirth {  // FENJIE_TOP takes it
    enum Kind : std::int32_t { card = 1, gear, spiritGear } kind{};
    std::int32_t index{};  // the slot of the thing
};
void G_GoTuihua(Rebirth thing);
void G_GoTuihua(const PackItem& thing);

// --- after a battle ---

struct FightEnd {  // COPY and ATHLETICS take it when the player comes back to them
    enum Type : std::int32_t { stage = 1, arena = 2, artifact = 17 };
    enum Result : std::int32_t { none, defeat, victory };
    std::int32_t type{};
    Result result{};
    bool levelTask{};  // offers the task of the level that was reached
};
void G_FightFromEnd(FightEnd end);  // battles of other types have ways of their own
void G_DelayRoleUp();               // the level-up that came during a sweep
struct LevelReached {               // LEVEL_TASK takes it
    std::int32_t level{};
};

// Of the player's level: its plot, the functions that open with a new one, then a boss that waits.
void welcomeLevel(bool isNew = true);
void showLevelTask();  // at the level that has one
