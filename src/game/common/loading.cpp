/*
 * Puts up the waiting overlay through the scene on show, and takes it down by handing it a
 * LoadingEnd.
 */
#include "game/common/loading.hpp"

#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"

void G_Loading(bool quiet) {
    if (mgr::ViewMgr().get(view::LOADING_VIEW)) return;
    if (BaseScene* scene = mgr::SceneMgr().getNowShowScene()) scene->addLoading(quiet);
}

void G_LoadingEnd(std::function<void()> then) {
    // Without an overlay the action runs at once; an empty one is skipped, since calling it would
    // throw.
    if (BaseView* overlay = mgr::ViewMgr().get(view::LOADING_VIEW)) overlay->setData(LoadingEnd{std::move(then)});
    else if (then) then();
}
