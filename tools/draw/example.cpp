#include "tools/draw/example.hpp"

#include <map>

#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"

namespace {

struct Known {
    std::function<std::any()> data;
    Example::Viewer viewer;
};
std::map<std::string_view, Known>& examples() {
    static std::map<std::string_view, Known> all;
    return all;
}

}  // namespace

Example::Example(const ViewName& screen, std::function<std::any()> data, Viewer viewer) {
    examples().emplace(screen.constant, Known{std::move(data), viewer});
}

std::any Example::of(const ViewName& screen) {
    const auto found = examples().find(screen.constant);
    return found == examples().end() ? std::any() : found->second.data();
}

Example::Viewer Example::viewerOf(const ViewName& screen) {
    const auto found = examples().find(screen.constant);
    return found == examples().end() ? anybody : found->second.viewer;
}

bool leadsAway(const ViewName& screen) { return screen.key.starts_with("login.") || screen == view::FIGHT; }

void openExample(const ViewName& screen) {
    BaseView* view = mgr::ViewMgr().createView(screen);
    if (!view) fail(screen.constant, " is not built");
    if (view->parent()) return;
    const bool isPage = view->showtype == view_show_type::UI && view->actionType == openWinAction::NONE;
    if (isPage) mgr::SceneMgr().getMainScene()->changeView(0, &screen);  // a dialog stands over another one
    if (leadsAway(screen)) mgr::ViewMgr().closeOpen({view::MAIN_TOP_LAYER, view::HEAD});
    mgr::ViewMgr().showView(screen, Example::of(screen));
}
