// What recharging at the double eleven has brought.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/double_eleven.hpp"

namespace {

class DoubleProxy : public BaseProxy {
public:
    DoubleProxy() {
        add<DoubleElevenReply>();
        add(&DoubleProxy::RechargeMsgGetCallBack);
    }

private:
    void RechargeMsgGetCallBack(const DoubleElevenClaimReply& reply) {
        // One claim takes one off the count, so 2 becomes 1. The state reply is registered without
        // a handler and leaves the count alone.
        cache::Player().addToProperty(property_index::REAND_11_REAND, -1);
        received(reply.items);
    }
};

LISTENER(DoubleProxy)

}  // namespace
