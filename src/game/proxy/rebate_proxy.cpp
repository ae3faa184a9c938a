// What comes back for earlier recharges.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/rebate.hpp"

namespace {

// Only a claim is handled here; RebateReply is registered without a handler.
class RebateProxy : public BaseProxy {
public:
    RebateProxy() {
        add<RebateReply>();
        add(&RebateProxy::onClaimed);
    }

private:
    void onClaimed(const RebateClaimReply& reply) {
        G_TipsOfstr(uiText("RES_GG_53"));
        // The reply's items go through merged() before received() gets them.
        received(merged(reply.items));
    }
};

LISTENER(RebateProxy)

}  // namespace
