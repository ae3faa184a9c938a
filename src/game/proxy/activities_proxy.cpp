// Which activities are open. Their hubs open with the server's word.
#include "game/base/player_events.hpp"
#include "game/cache/activities_cache.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"

class ActiveProxy : public BaseProxy {
public:
    ActiveProxy() {
        add(&ActiveProxy::onSwitch);
        hear<RoleEntering>([this](const auto&) { send(ActivitiesAsk{ActivitiesAsk::login}); });
        hear<DayChanged>([this](const auto&) { send(ActivitiesAsk{ActivitiesAsk::login}); });
    }

private:
    void onSwitch(const ActivitiesReply& reply, const ActivitiesAsk& asked) {
        cache::Active().keepData(reply);
        if (asked.actType == ActivitiesAsk::login) return;
        const ViewName& hub = asked.actType == ActivitiesAsk::limitedHub ? view::RANKENTY : view::ACTIVITY;
        BaseScene* main = mgr::SceneMgr().getMainScene();
        BaseView* opened = main ? main->changeView(0, &hub) : nullptr;
        if (opened) opened->setData(HubOpened{conf::active().groupOf(asked.opens), asked.opens, reply.acts});
    }
};

LISTENER(Active, ActiveProxy)
