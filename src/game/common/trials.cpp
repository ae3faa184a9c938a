/*
 * Keeps the modes of the trial hub by id, filled by the registrations in their own source files,
 * and leads from a mode's screen back to the hub.
 */
#include "game/common/trials.hpp"

#include "game/base/client.hpp"
#include "game/common/main_pages.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "platform/console.hpp"

namespace {

std::map<std::int32_t, Trial>& all() {
    // Built on first use, because registrations run during static initialisation, whose order
    // across source files is not fixed.
    static std::map<std::int32_t, Trial> modes;
    return modes;
}

}  // namespace

bool addTrial(std::int32_t id, Trial mode) {
    if (!all().emplace(id, mode).second) fail("two modes are entry ", id, " of the trial hub");
    return true;
}

const Trial* findTrial(std::int32_t id) {
    const auto mode = all().find(id);
    return mode == all().end() ? nullptr : &mode->second;
}

void backToTrials(BaseView& mode) {
    // Asked before anything closes or opens, as it decides whether the page must be changed.
    const bool wasBelow = mgr::ViewMgr().get(view::FUNBENVIEW) != nullptr;
    mode.closeSelfView();
    announce(BadgesChanged{});
    BaseScene* main = mgr::SceneMgr().getMainScene();
    if (wasBelow || !main) return;
    main->changePageView(main_page::trials);
    if (BaseView* hub = mgr::ViewMgr().get(view::FUNBENVIEW)) hub->setData(TrialLeft{&mode.viewName()});
}
