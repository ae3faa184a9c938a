// Whether a meal is on the table, and what it was worth.
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/meals.hpp"

namespace {

// Both replies write the same property: the state reply sets it when isGet is exactly 1 and clears
// it for other values, and eating clears it at once, without asking for the state again.
class EatChickenProxy : public BaseProxy {
public:
    EatChickenProxy() {
        add(&EatChickenProxy::reqInfoCallback);
        add(&EatChickenProxy::reqAwardCallback);
    }

private:
    void reqInfoCallback(const MealReply& reply) {
        cache::Player().updateProperty(property_index::REAND_CHIJI, reply.isGet == 1);
    }
    void reqAwardCallback(const EatReply& reply) {
        cache::Player().updateProperty(property_index::REAND_CHIJI, 0);
        G_TipsOfstr(uiText("EATCHICKEN_TIPS1", {reply.pointValue}));
    }
};

LISTENER(EatChickenProxy)

}  // namespace
