/*
 * Keeps a table of entrances by screen constant and leads the player through them. `goTo` checks
 * admission, then opens the screen by bar page, server request, overlay or page change, and lastly
 * hands it the page and runs `entered`. `showOver` makes the same checks but brings data along,
 * while `reopen` goes round both the checks and `ask`.
 */
#include "game/common/entrances.hpp"

#include <map>

#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"

namespace {

// Built on first use, because `ENTRANCE` registers from static initializers in other files, whose
// order is not fixed. The keys only view the constants' text, which has to outlive the table.
std::map<std::string_view, Entrance>& all() {
    static std::map<std::string_view, Entrance> entrances;
    return entrances;
}

int pageOfBar(const ViewName& screen) {
    const int page = main_page::of(screen);
    return page <= main_page::lastOfBar ? page : 0;
}

bool isAdmitted(const ViewName& screen) {
    const Entrance& entrance = entranceTo(screen);
    return (!entrance.admits || entrance.admits()) && isOpenYet(screen);
}

void open(BaseScene& main, const ViewName& screen, int page) {
    const Entrance& entrance = entranceTo(screen);
    // A page of the bar returns here, so `below`, `ask` and `isOver` count only for other screens.
    if (const int button = pageOfBar(screen)) return main.changePageView(button);
    // Pages count from 1 and the name list from 0: page 3 is looked up at index 2.
    if (!entrance.below) G_setMaintopinit();  // any page leads back
    else if (!mgr::ViewMgr().isOpen(*getui_Name()[entrance.below - 1])) main.changePageView(entrance.below);
    if (entrance.ask) entrance.ask(page);
    else if (entrance.isOver) mgr::ViewMgr().showView(screen);
    else main.changeView(page, &screen);
}

}  // namespace

Entrance registerEntrance(const ViewName& screen, Entrance entrance) {
    return std::exchange(all()[screen.constant], entrance);
}

const Entrance& entranceTo(const ViewName& screen) {
    static const Entrance open;
    const auto found = all().find(screen.constant);
    return found == all().end() ? open : found->second;
}

bool isOpenYet(const ViewName& screen) {
    const int level = mgr::Guide().opensAtLevel(screen);
    if (level > 0) G_TipsOfstr(uiText("SYS_OPNE_LV", {level}));
    else if (!mgr::ViewMgr().isBuilt(screen)) G_TipsOfstr(uiText("FUNCTION_NOT_OPEN"));
    else return true;
    return false;
}

bool goTo(const ViewName& screen, int page) {
    BaseScene* main = mgr::SceneMgr().getMainScene();
    const Entrance& entrance = entranceTo(screen);
    if (!main || !isAdmitted(screen)) return false;
    open(*main, screen, page);
    BaseView* opened = mgr::ViewMgr().get(screen);
    // With `ask` the screen may come only with the server's answer: that counts as success, but
    // `entered` is not run.
    if (!opened) return entrance.ask != nullptr;
    if (page > 0 && opened->takesData<NextStep>()) opened->setData(NextStep{page});
    if (entrance.entered) entrance.entered();
    return true;
}

bool showOver(const ViewName& screen, const std::any& data) {
    const bool comes = pageOfBar(screen) ? goTo(screen) : isAdmitted(screen);
    return comes && mgr::ViewMgr().showView(screen, data);
}

BaseView* reopen(const ViewName& screen) {
    BaseScene* main = mgr::SceneMgr().getMainScene();
    if (!main) return nullptr;
    const int page = pageOfBar(screen), below = page ? page : entranceTo(screen).below;
    if (below) main->changePageView(below);
    // The town is the last resort, when the screen did not open and has no page below it.
    if (!page && !main->changeView(0, &screen) && !below) main->changePageView(main_page::town);
    return mgr::ViewMgr().get(screen);
}
