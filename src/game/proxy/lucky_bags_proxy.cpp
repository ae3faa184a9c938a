// The lucky bags: their screen tells what was in one, once it is open.
#include "game/manager/proxy.hpp"
#include "message/lucky_bags.hpp"

namespace {

class LuckyBagsProxy : public BaseProxy {
public:
    LuckyBagsProxy() {
        add<LuckyBagsReply>();
        add<LuckyBagOpenReply>();
        add<LuckyBagsRenewReply>();
    }
};

LISTENER(Active, LuckyBagsProxy)

}  // namespace
