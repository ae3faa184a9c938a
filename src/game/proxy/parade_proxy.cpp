// The parade: its screens show where everybody has got to.
#include "game/manager/proxy.hpp"
#include "message/parade.hpp"

namespace {

class ParadeProxy : public BaseProxy {
public:
    ParadeProxy() {
        add<ParadeReply>();
        add<RollReply>();
        add<LuckyDieReply>();
        add<ParadeRanksReply>();
        add<ParadeShopReply>();
        add<TourAwardsReply>();
    }
};

LISTENER(Monopoly, ParadeProxy)

}  // namespace
