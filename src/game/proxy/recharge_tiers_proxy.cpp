// Rewards for recharging.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/recharge_tiers.hpp"

namespace {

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
        switch (reply.atype) {
            case RechargeTiers::gift: return received(reply.items, REAND_MEIRICHONGZHI);
            case RechargeTiers::single: return received(reply.items, REAND_DANCHONG);
            case RechargeTiers::sum: return received(reply.items, REAND_LEICHONG);
            default: return received(reply.items);
        }
    }
    void onEventClaimed(const EventClaimReply& reply) { received(reply.items, property_index::RICHRANKNUM); }
};

LISTENER(ChargeCount, RechargeTiersProxy)

}  // namespace
