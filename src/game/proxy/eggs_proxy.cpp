// Eggs to be broken. Their screens tell what was in them, once the mallet has come down.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"
#include "message/eggs.hpp"
#include "message/item_kinds.hpp"

namespace {

class EggsProxy : public BaseProxy {
public:
    EggsProxy() {
        add(&EggsProxy::onState);
        add(&EggsProxy::onHit);
        add(&EggsProxy::onGolden);
        add(&EggsProxy::onGoldenHit);
    }

private:
    static std::int32_t markOf(std::int32_t activity) {
        // The first edition's activity has its own property; any other number falls to the second.
        return activity == eggEditions[0].activity ? property_index::HIT_EGG_1 : property_index::HIT_EGG_2;
    }
    void onState(const EggsReply& reply, const EggsAsk& asked) {
        // The flag alone isn't enough: eggsInARow must be in eggHisValue, too. This handler only
        // sets the property to 1; onHit takes it down.
        const bool isReady = reply.czFlag == EggsReply::ready && reply.eggHisValue.contains(eggsInARow);
        if (isReady) cache::Player().updateProperty(markOf(asked.actId), 1);
    }
    void onHit(const EggHitReply& reply, const EggHitAsk& ask) {
        cache::Player().addToProperty(markOf(ask.actId), -1);
        if (ask.type == EggHitAsk::claim) received(inDiamonds(reply.zsCount));
    }

    // Keeps the count that the next golden hit is compared with, so this reply has to come before
    // the first hit.
    void onGolden(const GoldenEggReply& reply) { mallets_ = reply.zdCount; }
    void onGoldenHit(const GoldenEggHitReply& reply) {
        const std::int32_t before = std::exchange(mallets_, reply.zdCount);
        // Only the difference is added: from 5 mallets to 4 it is -1, from 5 to 7 it is 2.
        // Widening to 64 bits first keeps the subtraction from overflowing.
        cache::Player().addToProperty(property_index::RICHRANKNUM, std::int64_t{reply.zdCount} - before);
    }

    std::int32_t mallets_{};  // for the golden egg
};

LISTENER(EggsProxy)

}  // namespace
