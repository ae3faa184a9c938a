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
        if (reply.type == UpdateGiftAsk::claim) received(reply.itemList, property_index::UPDATE_GIFT_RP);
    }
};

LISTENER(Active, UpdateGiftProxy)

}  // namespace
