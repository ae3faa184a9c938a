// What a meal was worth.
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/meals.hpp"

namespace {

class EatChickenProxy : public BaseProxy {
public:
    EatChickenProxy() {
        add<MealReply>();
        add(&EatChickenProxy::reqAwardCallback);
    }

private:
    void reqAwardCallback(const EatReply& reply) {
        cache::Player().addToProperty(property_index::REAND_CHIJI, -1);
        G_TipsOfstr(uiText("EATCHICKEN_TIPS1", {reply.pointValue}));
    }
};

LISTENER(eatChicken, EatChickenProxy)

}  // namespace
