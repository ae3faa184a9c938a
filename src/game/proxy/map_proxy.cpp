// The world map: what comes back from there, and which screen shows it.
#include "game/base/player_events.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/map.hpp"

// Lasting map state goes into cache::BigWorld(), details of a single place go straight to a view,
// and announcements such as MapLookWanted leave the next step to their listeners.
class BigWorldProxy : public BaseProxy {
public:
    BigWorldProxy() {
        add(&BigWorldProxy::onMap, &BigWorldProxy::onNoMap);
        add(&BigWorldProxy::onWindow);
        add(&BigWorldProxy::onTasks, &BigWorldProxy::onNoTasks);
        add(&BigWorldProxy::onMoved);
        add(&BigWorldProxy::onImage);
        add(&BigWorldProxy::onBase);
        add(&BigWorldProxy::onPlace<FindBaseReply>);
        add(&BigWorldProxy::onPlace<FindMachineReply>);
        add(&BigWorldProxy::onDispatched);
        add(&BigWorldProxy::onBought);
        add(&BigWorldProxy::onUpgraded);
        add(&BigWorldProxy::onGrid);
        add(&BigWorldProxy::onPoint);
        add(&BigWorldProxy::onLeft);
        add(&BigWorldProxy::onBoss);
        add<FieldBossRanksReply>();
        add(&BigWorldProxy::onNotices);
        hear<SecondPassed>([](const SecondPassed& time) { pass(time.elapsed); });
    }

private:
    static void pass(std::int64_t elapsed) {
        BigWorldcache& map = cache::BigWorld();
        // Until the map is known there are no flights to count on.
        if (!map.isKnown()) return;
        // Regeneration works on values taken from the cache, so the count and the countdown must
        // both be written back after pass(). It gets the time really elapsed, not a fixed step, so
        // a late tick loses nothing.
        Regeneration flights{map.getFlyCount(), mapRules().flights, map.getleftRecTime(), mapRules().flightTime};
        flights.pass(elapsed);
        map.setFlights(static_cast<std::int32_t>(flights.count), flights.countdown);
        map.landOnTime();
    }

    void onMap(const MapReply& reply, const MapAsk& asked) {
        // The cache is filled first, so the view opens on the new data. It opens only if the
        // request wanted that, a main scene exists and the view is not there yet; other requests
        // merely refresh the cache.
        cache::BigWorld().setData(reply);
        BaseScene* main = mgr::SceneMgr().getMainScene();
        if (main && asked.opens && !mgr::ViewMgr().get(view::DWORLD_MAIN)) main->changeView(0, &view::DWORLD_MAIN);
    }
    void onNoMap(int status) {
        if (status == map_status::tidying) G_TipsOfstr(uiText("RES_BIG_90"));
        else G_TipsError(status);
    }
    void onWindow(const MapWindowReply& reply) { cache::BigWorld().setWindow(reply); }
    void onTasks(const MapTasksReply& reply) { cache::BigWorld().updateTaskData(reply); }
    void onNoTasks(int status) {
        // Announced on a refusal too, so listeners can look at the map again although no tasks
        // came.
        announce(MapLookWanted{});
        G_TipsError(status);
    }

    void onMoved(const MoveBaseReply& reply) { cache::BigWorld().updateBirth(reply); }
    void onImage(const BaseImageReply& reply) {
        cache::BigWorld().updateRoleImageid(reply.imgId);
        announce(MapLookWanted{});
    }
    void onBase(const BaseReply& reply) { mgr::ViewMgr().showView(view::DWORLD_SELF, reply); }
    template <class Reply>
    void onPlace(const Reply& reply) {
        // Serves both searches, as either reply carries x and y; the inner braces build the place
        // from them.
        announce(MapPlaceWanted{{reply.x, reply.y}});
    }

    void onDispatched(const DispatchReply& reply) {
        cache::BigWorld().setFlights(reply.planCount, reply.leftRecTime);
        cache::BigWorld().replaceFly(reply.mineEvents);
    }
    void onBought(const BuyFlightReply& reply) {
        // Count and countdown are replaced together, as after a dispatch. With the old countdown
        // kept, pass() would go on from a time that no longer belongs to the new count.
        cache::BigWorld().setFlights(reply.planCount, reply.leftRecTime);
        cache::BigWorld()._setBuyCount(reply.todayBuyCount);
    }
    void onUpgraded(const UpgradeMachineReply& reply) {
        // Plan id and level are joined into one key, which is what the cache takes.
        cache::BigWorld().setPlanId(machineKey(reply.planId, reply.lev));
        G_TipsOfstr(uiText("RES_BIG_17"));
    }

    void onGrid(const GridReply& reply) {
        // Nothing left at the place: a tip is all, and no view opens.
        if (reply.result.leftNum == 0) return G_TipsOfstr(uiText("RES_BIG_85"));
        // With the player's own part present, the result is repacked as a PointReply, so it shows
        // in the same view that onPoint() uses. Without it the other view gets the whole reply.
        if (reply.me) mgr::ViewMgr().showView(view::DWORLD_MB_MSG, PointReply{reply.result, reply.me});
        else mgr::ViewMgr().showView(view::DWORLD_MB_SOURE, reply);
    }
    void onPoint(const PointReply& reply) { mgr::ViewMgr().showView(view::DWORLD_MB_MSG, reply); }
    void onLeft(const LeavePointReply&, const LeavePointAsk& asked) {
        // The reply is not read; the coordinates come from the request.
        cache::BigWorld().setMyTask({asked.gridX, asked.gridY});
        announce(MapLookWanted{1});
    }

    void onBoss(const FieldBossReply& reply) { cache::BigWorld().setBossValue(reply); }
    void onNotices(const MapNoticesReply& reply) {
        // The page handed to the view is a default one, so the notices have to be in the cache
        // before it opens.
        cache::BigWorld().setNotice(reply);
        mgr::ViewMgr().showView(view::DWORLD_NOTICE_MSG, NoticesPage{});
    }
};

LISTENER(BigWorldProxy)
