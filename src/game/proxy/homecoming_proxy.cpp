// What those who come back are given.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/homecoming.hpp"
#include "message/tables.hpp"

namespace {

// Passes on what the homecoming pages give. Pages and the daily claim end in received, while the
// shop only brings a tip.
class OldPlayProxy : public BaseProxy {
public:
    OldPlayProxy() {
        add(&OldPlayProxy::onPage<HomecomingTasks::Reply>);
        add(&OldPlayProxy::onPage<HomecomingGifts::Reply>);
        add(&OldPlayProxy::onPage<HomecomingRecharge::Reply>);
        add(&OldPlayProxy::onShop);
        add<OldFriendReply>();
        add(&OldPlayProxy::onDay);
    }

private:
    // One body serves three pages, whose replies all carry an items list.
    template <class Reply>
    void onPage(const Reply& reply) {
        received(reply.items);
    }
    void onShop(const HomecomingShop::Reply& reply) {
        // A reply without items is no purchase, so it brings no tip.
        if (!reply.items.empty()) G_TipsOfstr(uiText("ACTIVE_OLD_BACK_15"));
    }
    void onDay(const OldFriendClaimReply& reply) {
        // Cleared even if the table has no row for the day; only the items depend on the row,
        // which is found by comeBackDay.
        cache::Player().updateProperty(property_index::OLDPLAYER, 0);
        if (const OldFriendRow* day = Table<OldFriendRow>().find(reply.comeBackDay)) received(day->itemList);
    }
};

LISTENER(OldPlayProxy)

}  // namespace
