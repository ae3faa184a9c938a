// Draws for diamonds: their screen tells what came, once the digits stand still.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/diamond_draws.hpp"
#include "message/tables.hpp"

namespace {

class DiamondDrawsProxy : public BaseProxy {
public:
    DiamondDrawsProxy() {
        add(&DiamondDrawsProxy::onState);
        add<DiamondDrawReply>();
        add<DiamondRecordsReply>();
    }

private:
    // The screen asks when the time until the next draw is over. 2 more: a record brings something, too.
    void onState(const DiamondDrawsReply& reply) {
        using property_index::ATT_40791;
        if (reply.coolDownTime > 0 || !Table<DiamondDrawRow>().find(std::int64_t{reply.count} + 1)) return;
        cache::Player().updateProperty(ATT_40791, cache::Player().getProperty(ATT_40791) >= 2 ? 3 : 1);
    }
};

LISTENER(DiamondDrawsProxy)

}  // namespace
