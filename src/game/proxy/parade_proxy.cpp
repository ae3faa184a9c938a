// The parade: its screens show where everybody has got to.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/parade.hpp"

namespace {

class ParadeProxy : public BaseProxy {
public:
    ParadeProxy() {
        add(&ParadeProxy::count<ParadeReply>);
        add(&ParadeProxy::count<RollReply>);
        add(&ParadeProxy::count<LuckyDieReply>);
        add<ParadeRanksReply>();
        add<ParadeShopReply>();
        add<TourAwardsReply>();
    }

private:
    // What he can do there without paying.
    template <class State>
    void count(const State& reply) {
        const std::int32_t waiting = reply.freeDiceTimes + reply.luckyDiceTimes + reply.tourAwardTimes;
        cache::Player().updateProperty(property_index::ATT_40915, reply.actLastTime > paradeRest ? waiting : 0);
    }
};

LISTENER(ParadeProxy)

}  // namespace
