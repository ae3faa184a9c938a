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
    void onTask(const WeekTaskReply& reply) { received(reply.items, property_index::NEWBIE_RED); }
    void onSold(const WeekBuyReply& reply) { received(reply.itemList, property_index::NEWBIE_RED); }
};

LISTENER(StartServer, StartServerProxy)

}  // namespace
