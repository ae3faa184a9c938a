// Rewards for what a day's recharges come to.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/recharge_tiers.hpp"

namespace {

class RechargeTiersProxy : public BaseProxy {
public:
    RechargeTiersProxy() {
        add<DayTiersReply>();
        add(&RechargeTiersProxy::onClaimed);
    }

private:
    void onClaimed(const TierClaimReply& reply) {
        using namespace property_index;
        switch (reply.atype) {
            case TierClaimAsk::daily: return received(reply.items, REAND_MEIRICHONGZHI);
            case TierClaimAsk::single: return received(reply.items, REAND_DANCHONG);
            case TierClaimAsk::sum: return received(reply.items, REAND_LEICHONG);
            default: return received(reply.items);
        }
    }
};

LISTENER(ChargeCount, RechargeTiersProxy)

}  // namespace
