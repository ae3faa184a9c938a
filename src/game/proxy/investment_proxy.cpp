// The investment plan.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/investment.hpp"

namespace {

class InvestmentProxy : public BaseProxy {
public:
    InvestmentProxy() {
        add<InvestmentReply>();
        add(&InvestmentProxy::onBought);
        add(&InvestmentProxy::onClaimed);
    }

private:
    void onBought(const InvestmentBuyReply& reply) {
        // Only a sign of 1 takes the TOUZI_BUY mark away; with any other value it stays as it is.
        if (reply.investBuySign == 1) cache::Player().updateProperty(property_index::TOUZI_BUY, 0);
    }
    void onClaimed(const InvestmentClaimReply& reply, const InvestmentClaimAsk& ask) {
        using namespace property_index;
        // The two kinds of claim have counters of their own: growth takes one off GROWTH_DAY, and
        // every other type takes one off WELARE_DAY.
        cache::Player().addToProperty(ask.opType == InvestmentClaimAsk::growth ? GROWTH_DAY : WELARE_DAY, -1);
        received(reply.gotItems);
    }
};

LISTENER(InvestmentProxy)

}  // namespace
