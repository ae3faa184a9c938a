#pragma once
#include <any>
#include <functional>

#include "game/base/view_name.hpp"

// What a screen is opened with that shows nothing without it. In a file of the feature's own, below `examples`:
//     const Example tips{view::PRO_TIPS, [] { return ItemTips{.mId = 221011001}; }};
struct Example {
    enum Viewer { anybody, seasoned };  // a new player has nothing yet to open the screen with

    Example(const ViewName& screen, std::function<std::any()> data, Viewer viewer = anybody);
    static std::any of(const ViewName& screen);
    static Viewer viewerOf(const ViewName& screen);
};

// For an example whose screen waits for an answer.
void soon(std::function<void()> answer);

// For their hubs, which show them whatever day it is.
void openAllActivities();

// In the main scene, with its example.
void openExample(const ViewName& screen);

// Screens of other scenes: nobody goes on from there to the town.
bool leadsAway(const ViewName& screen);
