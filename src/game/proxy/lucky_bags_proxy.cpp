// The lucky bags: their screen tells what was in one, once it is open.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"
#include "message/lucky_bags.hpp"

namespace {

class LuckyBagsProxy : public BaseProxy {
public:
    LuckyBagsProxy() {
        add<LuckyBagsReply>();
        add(&LuckyBagsProxy::onOpened);
        add<LuckyBagsRenewReply>();
    }

private:
    void onOpened(const LuckyBagOpenReply&) { cache::Player().addToProperty(property_index::RICHRANKNUM, -1); }
};

LISTENER(LuckyBagsProxy)

}  // namespace
