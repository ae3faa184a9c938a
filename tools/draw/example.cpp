/*
 * Keeps what each screen is to be opened with, and opens screens in the main scene. Static Example
 * objects enter themselves in one shared map under the screen's constant, before main runs.
 * openExample looks the data up there and makes it only when the screen is shown, so an example
 * may read caches and send requests. Activities take another way: they are opened as a tab of
 * their hub. A main scene must be there before a screen is opened.
 */
#include "tools/draw/example.hpp"

#include <map>

#include "game/cache/activities_cache.hpp"
#include "game/common/activities.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/fight.hpp"
#include "game/screens/main.hpp"
#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

struct Known {
    std::function<std::any()> data;
    Example::Viewer viewer;
};
std::map<std::string_view, Known>& examples() {
    // Made at the first call, because the static examples of other files are constructed in no
    // fixed order and each needs the map to exist. The keys only view the constants' text, which
    // has to live as long.
    static std::map<std::string_view, Known> all;
    return all;
}

}  // namespace

Example::Example(const ViewName& screen, std::function<std::any()> data, Viewer viewer) {
    // emplace keeps the first entry, so a second example for the same screen has no effect.
    examples().emplace(screen.constant, Known{std::move(data), viewer});
}

std::any Example::of(const ViewName& screen) {
    const auto found = examples().find(screen.constant);
    return found == examples().end() ? std::any() : found->second.data();
}

Example::Viewer Example::viewerOf(const ViewName& screen) {
    if (activityOf(screen)) return seasoned;  // most activities come later
    const auto found = examples().find(screen.constant);
    return found == examples().end() ? anybody : found->second.viewer;
}

// The delay lets the caller return its data and open the screen first, so that it is there when
// the answer comes. It needs a current scene.
void soon(std::function<void()> answer) { engine().scene()->after(0.1F, std::move(answer)); }

bool leadsAway(const ViewName& screen) { return screen.key.starts_with("login.") || screen == view::FIGHT; }

void openAllActivities() {
    ActivitiesReply all;
    for (const ActivityRow* row : conf::active().getallactive()) all.acts[row->id] = ActivitiesReply::open;
    cache::Active().addData(all);
}

// A page of an activity hub is seen in its hub, with all tabs, on the first of its days.
static void openActivity(std::int32_t activity, const ViewName& screen) {
    // An activity may show in two hubs. When the screen asked for is its limited one, the group is
    // changed, and with it the hub that opens below.
    HubOpened wish{.group = conf::active().groupOf(activity), .activity = activity};
    const ViewName* limited = findActivity(activity)->limited;
    if (limited && *limited == screen) wish.group = ActivityRow::limited;
    mgr::NetMgr().testCommand(text("event ", activity));
    openAllActivities();
    const ViewName& hub = wish.group == ActivityRow::limited ? view::RANKENTY : view::ACTIVITY;
    if (BaseView* opened = mgr::SceneMgr().getMainScene()->changeView(0, &hub)) opened->setData(wish);
}

// It stands over another screen, and dims it.
static bool isDialog(const BaseView& view) {
    constexpr float opaque = 255;
    // Decided by what the view is made of. Other show types and views with an opening action count
    // at once. Otherwise a picture as the root's ground means a full screen, and a first layer of,
    // say, 180 opacity means a dialog, while 255 doesn't.
    if (view.showtype != view_show_type::UI || view.actionType != openWinAction::NONE) return true;
    if (view.children().empty() || view.children().front()->children().empty()) return false;
    const auto* land = dynamic_cast<const Image*>(view.children().front().get());
    if (land && land->picture()) return false;
    const auto* veil = dynamic_cast<const ColorLayer*>(view.children().front()->children().front().get());
    return veil && veil->opacity() < opaque;
}

void openExample(const ViewName& screen) {
    if (const std::int32_t activity = activityOf(screen)) return openActivity(activity, screen);
    BaseView* view = mgr::ViewMgr().createView(screen);
    if (!view) fail(screen.constant, " is not built");
    // A view with a parent already stands in the scene.
    if (view->parent()) return;
    if (!isDialog(*view)) mgr::SceneMgr().getMainScene()->changeView(0, &screen);
    if (leadsAway(screen)) mgr::ViewMgr().closeOpen({view::MAIN_TOP_LAYER, view::HEAD});
    // The data is made last, so an example's requests and timers start after the main scene has
    // changed.
    mgr::ViewMgr().showView(screen, Example::of(screen));
}
