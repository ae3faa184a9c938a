// What the evolution palaces have sold.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/palace.hpp"

namespace {

class PalaceProxy : public BaseProxy {
public:
    PalaceProxy() {
        add<LimitedPalace::Reply>();
        add<OpeningPalace::Reply>();
        add(&PalaceProxy::onBought<LimitedPalace::BuyReply>);
        add(&PalaceProxy::onBought<OpeningPalace::BuyReply>);
    }

private:
    // Both palaces' purchase replies carry items, so one body serves them. The constructor names
    // each type, since a pointer to a member template needs it; another palace needs its own line
    // there.
    template <class Reply>
    void onBought(const Reply& reply) {
        received(reply.items);
    }
};

LISTENER(PalaceProxy)

}  // namespace
