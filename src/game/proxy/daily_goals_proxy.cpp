// What a step of the day's goal has brought.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/daily_goals.hpp"

namespace {

class DailyGoalsProxy : public BaseProxy {
public:
    DailyGoalsProxy() {
        add(&DailyGoalsProxy::onGoal);
        add(&DailyGoalsProxy::onClaim);
    }

private:
    void onGoal(const DailyGoalReply& reply) { lookForSteps(reply.awardStateMap); }
    void onClaim(const DailyGoalClaimReply& reply) {
        lookForSteps(reply.awardStateMap);
        received(reply.itemList);
    }

    // The server says when one waits; that none does any more shows here first.
    static void lookForSteps(const std::map<std::int32_t, std::int32_t>& states) {
        const bool waits =
            std::ranges::any_of(states, [](const auto& step) { return step.second == DailyGoalReply::waiting; });
        if (!waits) cache::Player().updateProperty(property_index::RED_EVERY_DAY, 0);
    }
};

LISTENER(DailyGoalsProxy)

}  // namespace
