// Sends test commands to the game server.
#include "game/cache/player_cache.hpp"
#include "game/common/activities.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/debug.hpp"

namespace {

class DebugTestView : public BaseView {
public:
    void init() override;

private:
    void sendCommand();
};

}  // namespace

VIEW(DEBUG_TEST, DebugTestView)

void DebugTestView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    setTouchable(false);  // what is beside its panel can be used
    find("Image_1")->setTouchable(true);
    find("send")->onTap([this] { sendCommand(); });
    find("close")->onTap([this] { onCloseSelfView(); });
    find("Button_10")->onTap([] {
        mgr::Guide().checkPlot(plot_condition::role_level, cache::Player().getLevel(), {});
    });
}

// A page of an activity needs its hub around it.
static void openScreen(const std::string& name) {
    const ViewName* screen = findView(name);
    if (const std::int32_t activity = screen ? activityOf(*screen) : 0) goTo(view::ACTIVITY, activity);
    else mgr::ViewMgr().showNamed(name);
}

void DebugTestView::sendCommand() {
    constexpr std::string_view open = "open ";  // a screen, by its constant: "open STRATEGY"
    const std::string& command = find<TextField>("command")->text();
    if (command.starts_with(open)) openScreen(command.substr(open.size()));
    else mgr::NetMgr().testCommand(command);
    print(command);
}
