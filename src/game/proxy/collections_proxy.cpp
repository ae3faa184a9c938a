// What collectors find, and what they get for it.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/collections.hpp"

namespace {

class CollectionsProxy : public BaseProxy {
public:
    CollectionsProxy() {
        add<CollectorsReply>();
        add(&CollectionsProxy::onClaimed);
        add<CollectionGiftsReply>();
        add(&CollectionsProxy::onGift);
    }

private:
    void onClaimed(const CollectorsClaimReply& reply) { received(reply.gotItems); }
    void onGift(const CollectionGiftReply& reply) {
        // The property is a count: one claimed gift takes one off, so 3 becomes 2. It happens here
        // and not in onClaimed, which leaves the count as it is.
        cache::Player().addToProperty(property_index::RED_SJ_GET, -1);
        received(reply.items);
    }
};

LISTENER(CollectionsProxy)

}  // namespace
