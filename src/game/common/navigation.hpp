#pragma once
// The ways from anywhere to any screen of the main scene, and back from a battle.
#include <string>

#include "game/base/view_name.hpp"
#include "game/common/entrances.hpp"
#include "game/common/item_details.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/workshop.hpp"

// A screen and a page on it. Tables write it as ["LUCKYDRAW", 2]; further steps that stand there are not followed.
struct ViewWay {
    std::string view;  // a view constant
    int page{};
    static ViewWay from(const Value& cell);
};

// First the main page, which is there when they return, and then the screen.
void G_GoToView(const ViewWay& way);
void G_mainView();
void G_GoReCharge();
void G_MainGuild(int page = 0);
void G_setMaintopinit();  // no page is selected on the page bar

// To the place where something grown is taken back.
void G_GoTuihua(Rebirth thing);
void G_GoTuihua(const PackItem& thing);

// --- after a battle ---

class BaseScene;
void backToMain(std::function<void(BaseScene& main)> then);  // the main scene anew, without its first page

void G_DelayRoleUp();  // the level-up that came during a sweep

// Of the player's level: its plot, the functions that open with a new one, then a boss that waits.
void welcomeLevel(bool isNew = true);
