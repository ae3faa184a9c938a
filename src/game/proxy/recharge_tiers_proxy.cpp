// Rewards for recharging.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"
#include "message/recharge_tiers.hpp"

namespace {

// The five replies with tiers have no handler here; only claims do. The day's claims keep a
// property for each kind, while those of events share one.
class RechargeTiersProxy : public BaseProxy {
public:
    RechargeTiersProxy() {
        add<RechargeGiftReply>();
        add<DaySinglesReply>();
        add<DaySumReply>();
        add<EventSinglesReply>();
        add<EventSumReply>();
        add(&RechargeTiersProxy::onDayClaimed);
        add(&RechargeTiersProxy::onEventClaimed);
    }

private:
    void onDayClaimed(const DayClaimReply& reply) {
        using namespace property_index;
        // The reply's atype chooses the count to lower. A type outside these three lowers none,
        // but its items are still received.
        switch (reply.atype) {
            case RechargeTiers::gift: cache::Player().addToProperty(REAND_MEIRICHONGZHI, -1); break;
            case RechargeTiers::single: cache::Player().addToProperty(REAND_DANCHONG, -1); break;
            case RechargeTiers::sum: cache::Player().addToProperty(REAND_LEICHONG, -1); break;
        }
        received(reply.items);
    }
    void onEventClaimed(const EventClaimReply& reply) {
        // RICHRANKNUM goes down by one whatever the kind of event claim, since the reply's type is
        // not looked at.
        cache::Player().addToProperty(property_index::RICHRANKNUM, -1);
        received(reply.items);
    }
};

LISTENER(RechargeTiersProxy)

}  // namespace
