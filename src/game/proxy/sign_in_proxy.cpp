// The calendar opens with the server's word, for whoever wants to see it.
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/sign_in.hpp"
#include "message/rules/sign_in.hpp"

// Keeps the badge of the calendar and shows what was claimed. The state reply lights or clears the
// badge and may open the calendar; a successful claim clears it.
class SignInProxy : public BaseProxy {
public:
    SignInProxy() {
        add(&SignInProxy::reqSignInfoCallback, ignored);
        add(&SignInProxy::reqAwardItemsCallback, &SignInProxy::onRefused);
    }

private:
    void reqSignInfoCallback(const SignInReply& page, const SignInAsk& asked) {
        // Reckoned from the page together with the VIP level, and done even when the calendar
        // stays closed.
        cache::Player().updateProperty(property_index::REAND_QIAODAO, signInWaits(page, cache::Player().getVip()));
        if (asked.opens) mgr::ViewMgr().showView(view::SINGNIN, page);
    }

    void reqAwardItemsCallback(const SignInClaimReply& reply) {
        cache::Player().updateProperty(property_index::REAND_QIAODAO, 0);  // an open calendar asks what else waits
        // A double day is doubled here in a list for the window; the reply is const and keeps its
        // own amounts.
        const ItemEntries items = reply.isDouble ? doubled(reply.items) : reply.items;
        // A claim without items opens no window.
        if (!items.empty()) showGotItems({.items = items, .surestr = uiText("HSUI_DESC1"), .onlyOne = true});
    }
    void onRefused(int status) {
        // Having nothing to claim gets words of its own; other statuses go to the general error
        // tip.
        if (status == SignInClaimReply::nothingWaits) G_TipsOfstr(uiText("NO_ENOUGH_QIAODAO"));
        else G_TipsError(status);
    }
};

LISTENER(SignInProxy)
