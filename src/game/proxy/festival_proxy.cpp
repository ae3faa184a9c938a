// What the festival has brought.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/festival.hpp"

namespace {

class FestivalProxy : public BaseProxy {
public:
    FestivalProxy() {
        add(&FestivalProxy::onItems<FestivalRecharges::Reply>);
        add(&FestivalProxy::onItems<FestivalTasks::Reply>);
        // Items come through the same template as recharges and tasks; only the shop has its own
        // handler for refusals.
        add(&FestivalProxy::onItems<FestivalShop::Reply>, &FestivalProxy::onNotSold);
        add(&FestivalProxy::onDay);
    }

private:
    template <class Reply>
    void onItems(const Reply& reply) {
        received(reply.itemList);
    }
    void onDay(const FestivalDays::Reply& reply) { received(reply.items); }
    void onNotSold(int status) {
        // Any other status ends here with the common error tip, and nothing is asked anew.
        if (status != FestivalShop::soldOut) return G_TipsError(status);
        G_TipsOfstr(uiText("ACTIVE_CELEBRATE_13"));
        // Sold out means that the state known here is behind the server's, so it is asked for
        // again after the tip.
        request(FestivalShop::Ask{FestivalShop::state});
    }
};

LISTENER(FestivalProxy)

}  // namespace
