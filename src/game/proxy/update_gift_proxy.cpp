// Tells what a gift after an update has brought.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/update_gift.hpp"

namespace {

class UpdateGiftProxy : public BaseProxy {
public:
    UpdateGiftProxy() { add(&UpdateGiftProxy::onReply); }

private:
    void onReply(const UpdateGiftReply& reply) {
        if (reply.type != UpdateGiftAsk::claim) return;
        cache::Player().addToProperty(property_index::UPDATE_GIFT_RP, -1);
        received(reply.itemList);
    }
};

LISTENER(UpdateGiftProxy)

}  // namespace
