// The developer's overlay. While it is open, the engine shows its statistics.
#include "game/cache/fight_cache.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/app.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/debug.hpp"

namespace {

class DebugView : public BaseView {
public:
    void init() override;
    void entered() override;
    void left() override;
};

// For the rest of the run: the client no longer hears them.
void showResultsOfTheBridge() {
    // The callback captures nothing, so it can go on working after this overlay has closed.
    app().sdkHelper.setDelegate(
        [](int code, const std::string& result) { G_TipsOfstr(text("code>>", code, ">>json>>", result)); });
    G_TipsOfstr("aaaa1");
}

// Needs the report of an earlier battle in the cache. The fight_test flag is set before the scene
// is loaded, so that it already holds when the battle starts.
void replayABattleWithoutEnd() {
    if (!cache::Fight().getFightReport()) return G_TipsOfstr("there is no battle yet");
    vars().fight_test = true;
    mgr::SceneMgr().LoadingScene(scene::FIGHT);
}

void logOut() {
    announce(LogoutWanted{});
    G_TipsOfstr("bbb");
}

}  // namespace

VIEW(DEBUG, DebugView)

void DebugView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    setTouchable(false);  // only its buttons are
    find("<<<")->onTap([this] { closeSelfView(); });
    find("Test")->onTap([] { mgr::ViewMgr().showView(view::DEBUG_TEST, {}, {.layer = ViewOptions::topmost}); });
    find("fighting")->onTap(replayABattleWithoutEnd);
    find("NetTest")->onTap(showResultsOfTheBridge);
    find("NetTest2")->onTap(logOut);
    for (const ViewName* screen : Unopened::all()) {
        Node* entry = addCopy(*find("screen"), *find<ListView>("screens"));
        // The cast is to a reference, so a "screen" template that is not a Button throws here
        // instead of failing quietly.
        dynamic_cast<Button&>(*entry).setTitle(std::string(screen->constant));
        // The lambda keeps the pointer itself, not a copy of the name; the names from Unopened
        // must outlive the overlay.
        entry->onTap([screen] { mgr::ViewMgr().showView(*screen, Unopened::dataOf(*screen)); });
    }
}

void DebugView::entered() {
    BaseView::entered();
    engine().showStatistics(true);
}

void DebugView::left() { engine().showStatistics(false); }
