// What a step of the day's goal has brought.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/daily_goals.hpp"

namespace {

class DailyGoalsProxy : public BaseProxy {
public:
    DailyGoalsProxy() {
        add<DailyGoalReply>();
        add(&DailyGoalsProxy::onClaim);
    }

private:
    void onClaim(const DailyGoalClaimReply& reply) { received(reply.itemList, property_index::RED_EVERY_DAY); }
};

LISTENER(Active, DailyGoalsProxy)

}  // namespace
