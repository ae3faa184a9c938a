// Gifts for recharging and for spending within the days of an activity.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"
#include "message/recharge_gifts.hpp"

namespace {

// The three replies with offers have no handler here. Each claim first updates the property that
// belongs to it and then hands the items to received().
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
    void onOneClaimed(const OneGiftClaimReply& reply, const OneGiftClaimAsk& asked) {
        constexpr auto taken = static_cast<std::int64_t>(OneGiftState::taken);
        // The activity is taken from the ask. The gift for new roles has a state, so its property
        // is set to taken, while for the others RICHRANKNUM is a count and goes down by one, as
        // from 3 to 2.
        if (asked.actId == OneGiftAsk::forNewRoles) cache::Player().updateProperty(property_index::REAND_100, taken);
        else cache::Player().addToProperty(property_index::RICHRANKNUM, -1);
        received(reply.items);
    }
};

LISTENER(RechargeGiftsProxy)

}  // namespace
