#include "game/proxy/activities_proxy.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/activities_cache.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"

FEATURE(proxy, Active, ActiveProxy)

ActiveProxy::ActiveProxy() {
    add(&ActiveProxy::onSwitch);
    hear<RoleEntering>([this](const auto&) { send(ActivitiesAsk{ActivitiesAsk::login}); });
    hear<DayChanged>([this](const auto&) { send(ActivitiesAsk{ActivitiesAsk::login}); });
}

void ActiveProxy::openGroup(std::int32_t group) {
    const bool isThere = mgr::ViewMgr().isOpen(view::ACTIVITY) && shown_ == group;
    if (isThere) return;
    for (const ActivityRow* row : conf::active().getallactive())
        if (row->active_type == group) return reqSwitchState(row->id);
}

void ActiveProxy::reqSwitchState(std::int32_t activity) {
    const bool isLimited = conf::active().groupOf(activity) == ActivityRow::limited;
    const ActivitiesAsk::For hub = isLimited ? ActivitiesAsk::limitedHub : ActivitiesAsk::hub;
    wanted_[hub] = activity;
    sendAndWait(ActivitiesAsk{hub});
}

void ActiveProxy::onSwitch(const ActivitiesReply& reply, const ActivitiesAsk& asked) {
    if (asked.actType == ActivitiesAsk::login) return cache::Active().keepData(reply);
    const ViewName& hub = asked.actType == ActivitiesAsk::limitedHub ? view::RANKENTY : view::ACTIVITY;
    BaseScene* main = mgr::SceneMgr().getMainScene();
    BaseView* opened = main ? main->changeView(0, &hub) : nullptr;
    if (!opened) return;
    const std::int32_t activity = wanted_[asked.actType];
    shown_ = conf::active().groupOf(activity);
    opened->setData(HubOpened{shown_, activity, reply.acts});
}
