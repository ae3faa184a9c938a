// Eggs to be broken. Their screens tell what was in them, once the mallet has come down.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/eggs.hpp"
#include "message/item_kinds.hpp"

namespace {

class EggsProxy : public BaseProxy {
public:
    EggsProxy() {
        add<EggsReply>();
        add(&EggsProxy::onHit);
        add<GoldenEggReply>();
        add<GoldenEggHitReply>();
    }

private:
    void onHit(const EggHitReply& reply, const EggHitAsk& ask) {
        if (ask.type == EggHitAsk::claim) received(inDiamonds(reply.zsCount));
    }
};

LISTENER(Active, EggsProxy)

}  // namespace
