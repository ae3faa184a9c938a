#include "game/common/trips.hpp"

#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"

namespace {

// The lowest lies in place of the pages, the others over it. After a sweep they are still there.
BaseView* open(const ViewName& screen, bool isLowest) {
    if (BaseView* there = mgr::ViewMgr().get(screen)) return there;
    return isLowest ? reopen(screen) : mgr::ViewMgr().showView(screen);
}

}  // namespace

std::vector<GoView::Screen> whereWeAre() {
    std::vector<GoView::Screen> screens;
    BaseScene* main = mgr::SceneMgr().getMainScene();
    if (!main) return screens;
    for (const auto& layer : main->getRootLayer()->children())
        for (const auto& child : layer->children()) {
            const auto* screen = dynamic_cast<const BaseView*>(child.get());
            if (!screen) continue;
            std::any shown = screen->asSeen();
            if (screens.empty() || shown.has_value()) screens.push_back({&screen->viewName(), std::move(shown)});
        }
    return screens;
}

// A trip that nobody can make must not be left behind: the next battle would end at its screen.
void G_GotoChapter(GoView trip) {
    if (!isOpenYet(view::COPY)) return;
    cache::Material().setGoView(std::move(trip));
    announce(TripWanted{});
}

bool G_BackToMaterial() {
    const std::optional<GoView> trip = cache::Material().getGoView();
    if (!trip) return false;
    cache::Material().setGoView({});
    for (const GoView::Screen& left : trip->back)
        if (BaseView* screen = open(*left.name, &left == &trip->back.front())) screen->setData(left.shown);
    if (trip->back.empty()) G_mainView();
    return true;
}
