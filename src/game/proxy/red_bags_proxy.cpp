/*
 * Handles the answers to grabbing a red bag and the wish to hide the floating one. Whatever
 * becomes of a grab, a bag that can't be grabbed again is reported to the cache as passed. The
 * wish to hide is kept both in the player cache and in the stored settings, then announced.
 */
#include "game/proxy/red_bags_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/red_bags.hpp"
#include "game/utils/user_default.hpp"
#include "platform/engine.hpp"

FEATURE(proxy, Redbag, RedBagProxy)

RedBagProxy::RedBagProxy() {
    add<SendRedBagReply>();
    add(&RedBagProxy::reqGetRedbagCallback, &RedBagProxy::onNoRedBag);
}

void RedBagProxy::reqGetRedbagCallback(const GrabReply& reply, const GrabAsk&) {
    RedBagRecord* record = cache::Redbag().getDataById(reply.hbId);
    // The cached record gets the reply first, because the screen below is opened with that record.
    if (record) record->got = reply;
    cache::Redbag().passed(reply.hbId);
    // A bag that the cache doesn't know ends here too, so the record is not null further down.
    if (!record || reply.flag == GrabReply::nothing) return G_TipsOfstr(uiText("REDBAG_TIPS1"));
    const ViewName& screen = reply.flag == GrabReply::got ? view::RECEIVE_REDBAG : view::REDBAG_DETAIL;
    mgr::ViewMgr().showView(screen, *record, {.layer = ViewOptions::topmost});
}

void RedBagProxy::onNoRedBag(int status, const GrabReply&, const GrabAsk& asked) {
    G_TipsError(status);
    // Other refusals leave the bag in place, so it can be tried again.
    if (status == GrabReply::gone) cache::Redbag().passed(asked.hbId);
}

void RedBagProxy::hideForToday(bool hidden) {
    const std::string since = hidden ? toText(static_cast<std::int64_t>(engine().wallTime())) : "";
    cache::Player().setShowRedBag(since);
    MyUserDefault::setStringForKey(MyUserDefault::ownKey(user_default_keys::REDBAG_SHOW), since);
    announce(RedBagsWaiting{!hidden});
}
