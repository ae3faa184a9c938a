#pragma once
#include <any>
#include <functional>

#include "game/base/client.hpp"
#include "game/base/view_names.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"

// What a screen is opened with that shows nothing without it. In a file of the feature's own, below `examples`:
//     const Example tips{view::PRO_TIPS, [] { return ItemTips{.mId = 221011001}; }};
struct Example {
    enum Viewer { anybody, seasoned };  // a new player has nothing yet to open the screen with

    Example(const ViewName& screen, std::function<std::any()> data, Viewer viewer = anybody);
    static std::any of(const ViewName& screen);
    static Viewer viewerOf(const ViewName& screen);
};

// What the server would say at another time; it comes when the screen has opened with `data`.
template <class Reply>
std::any answered(Reply reply, std::any data = {}) {
    mgr::SceneMgr().getMainScene()->after(0.4, [reply = std::move(reply)] { announce(reply); });
    return data;
}

// In the main scene, with its example.
void openExample(const ViewName& screen);

// Screens of other scenes: nobody goes on from there to the town.
bool leadsAway(const ViewName& screen);
