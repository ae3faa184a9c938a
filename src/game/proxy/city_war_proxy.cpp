// The war for the six cities. What its screens show they hear themselves; here its battles begin.
#include "game/base/player_events.hpp"
#include "game/common/badges.hpp"
#include "game/common/battles.hpp"
#include "game/common/format.hpp"
#include "game/common/loading.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "message/rules/city_war.hpp"

namespace {

class KingProxy : public BaseProxy {
public:
    KingProxy() {
        add<CitiesReply>();
        add<CityReply>();
        add<CityLogReply>();
        add<AllotmentReply>();
        add<VeinReply>();
        add<CityRanksReply>();
        add<CityShopReply>();
        add(&KingProxy::onFight, &KingProxy::onFightRefused);
        hear(&KingProxy::watchTheGates);
    }

private:
    // They open and close while the player looks at their mark.
    void watchTheGates(const SecondPassed& clock) {
        const CityWarHours hours = cityWarHours();
        const std::int64_t now = G_severTime(clock.serverTime);
        const bool areOpen = now >= hours.start && now <= hours.end;
        if (std::exchange(areOpen_, areOpen) != areOpen) announce(BadgesChanged{});
    }

    // Where nobody stood on the walls, the victory is shown at once.
    void onFight(const CityFightReply& reply) {
        if (reply.emptyCity != 1) return battleCame(reply, fight_vs_type::cityWar);
        cache::Fight().setData(reply, fight_vs_type::cityWar);
        G_LoadingEnd();
        mgr::ViewMgr().showView(view::FIGHT_WIN, *cache::Fight().getData());
    }
    // Who has lost a race for it sees its new holder in place of a text.
    void onFightRefused(int status) {
        if (status != city_war::changedHands) G_TipsError(status);
    }

    bool areOpen_{};
};

LISTENER(KingProxy)

}  // namespace
