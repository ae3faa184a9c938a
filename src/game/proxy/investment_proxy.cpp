// The investment plan.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/investment.hpp"

namespace {

class InvestmentProxy : public BaseProxy {
public:
    InvestmentProxy() {
        add<InvestmentReply>();
        add<InvestmentBuyReply>();
        add(&InvestmentProxy::onClaimed);
    }

private:
    void onClaimed(const InvestmentClaimReply& reply, const InvestmentClaimAsk& ask) {
        using namespace property_index;
        cache::Player().addToProperty(ask.opType == InvestmentClaimAsk::growth ? GROWTH_DAY : WELARE_DAY, -1);
        received(reply.gotItems);
    }
};

LISTENER(Active, InvestmentProxy)

}  // namespace
