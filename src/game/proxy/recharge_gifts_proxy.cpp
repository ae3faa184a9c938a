// Gifts for recharging and for spending within the days of an activity.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/recharge_gifts.hpp"

namespace {

class RechargeGiftsProxy : public BaseProxy {
public:
    RechargeGiftsProxy() {
        add<DaysSumReply>();
        add<SpendingReply>();
        add<OneGiftReply>();
        add(&RechargeGiftsProxy::onSumClaimed);
        add(&RechargeGiftsProxy::onSpendingClaimed);
        add(&RechargeGiftsProxy::onOneClaimed);
    }

private:
    void onSumClaimed(const DaysSumClaimReply& reply) {
        cache::Player().addToProperty(property_index::CHARGE_SEVEN_DAYS, -1);
        received(reply.items);
    }
    void onSpendingClaimed(const SpendingClaimReply& reply) {
        cache::Player().addToProperty(property_index::READND_XFHL_REDP, -1);
        received(reply.items);
    }
    void onOneClaimed(const OneGiftClaimReply& reply) { received(reply.items); }  // its property tells a state
};

LISTENER(ChargeSeven, RechargeGiftsProxy)

}  // namespace
