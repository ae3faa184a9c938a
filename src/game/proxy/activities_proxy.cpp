// Which activities are open. Their hubs open with the server's word.
#include "game/base/player_events.hpp"
#include "game/cache/activities_cache.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"

// Asks for the activities when the role enters and with each new day, and stores the replies in
// the cache.
class ActiveProxy : public BaseProxy {
public:
    ActiveProxy() {
        add(&ActiveProxy::onSwitch);
        askWith<RoleEntering, DayChanged>([this] { send(ActivitiesAsk{ActivitiesAsk::login}); });
    }

private:
    // The double eleven has pages of its own.
    static void tellMarket() {
        const auto isOpen = [](std::int32_t page) { return cache::Active().isOpen(page); };
        if (std::ranges::none_of(std::array{2001, 2002, 2003}, isOpen)) print("活动没开");
    }
    // The question decides what the reply means. One for `login` only fills the cache; any other
    // adds to it and, if `opens` names an activity, leads to that activity's hub.
    void onSwitch(const ActivitiesReply& reply, const ActivitiesAsk& asked) {
        if (asked.actType == ActivitiesAsk::login) {
            cache::Active().keepData(reply);
            return tellMarket();
        }
        cache::Active().addData(reply);
        if (asked.opens == 0) return;  // nobody waits for a hub
        const ViewName& hub = asked.actType == ActivitiesAsk::limitedHub ? view::RANKENTY : view::ACTIVITY;
        BaseScene* main = mgr::SceneMgr().getMainScene();
        // Without a main scene, or if the page does not open, the hub's data is dropped, while the
        // cache has been updated already.
        BaseView* opened = main ? main->changeView(0, &hub) : nullptr;
        // The group is derived from the activity, so the caller only has to name the latter.
        if (opened) opened->setData(HubOpened{conf::active().groupOf(asked.opens), asked.opens});
    }
};

LISTENER(ActiveProxy)
