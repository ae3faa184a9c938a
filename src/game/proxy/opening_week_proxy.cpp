// What the first seven days have brought.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/opening_week.hpp"

namespace {

class StartServerProxy : public BaseProxy {
public:
    StartServerProxy() {
        add<WeekReply>();
        add<WeekSalesReply>();
        add(&StartServerProxy::onTask);
        add(&StartServerProxy::onSold);
    }

private:
    void onTask(const WeekTaskReply& reply) { take(reply.items); }
    void onSold(const WeekBuyReply& reply) { take(reply.itemList); }
    // Finished tasks and purchases end alike: the NEWBIE_RED count drops by one and the items are
    // passed to received(). A purchase therefore lowers the same count as a task.
    static void take(const ItemEntries& items) {
        cache::Player().addToProperty(property_index::NEWBIE_RED, -1);
        received(items);
    }
};

LISTENER(StartServerProxy)

}  // namespace
