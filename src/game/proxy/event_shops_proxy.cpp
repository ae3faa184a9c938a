// What events have sold.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/event_shops.hpp"
#include "message/event_shops.hpp"

namespace {

class EventShopsProxy : public BaseProxy {
public:
    EventShopsProxy() {
        add<VipPackReply>();
        add(&EventShopsProxy::onVipPack);
        add<LimitedShopReply>();
        add(&EventShopsProxy::onPack, &EventShopsProxy::onPackRefused);
    }

private:
    void onVipPack(const VipPackPurchaseReply& reply) { received(reply.items); }
    // Does nothing itself; it is registered together with onPackRefused, which has the work.
    void onPack(const LimitedPurchaseReply&) {}
    // Whoever has left the shop needn't know that somebody was faster.
    void onPackRefused(int status) {
        // Only soldOut depends on the view: it is told while the shop's view is found and dropped
        // otherwise. Every other status is told wherever the player is.
        if (status != LimitedPurchaseReply::soldOut || mgr::ViewMgr().get(view::ACTIVEXIANGOU)) G_TipsError(status);
    }
};

LISTENER(EventShopsProxy)

}  // namespace
