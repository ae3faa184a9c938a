/*
 * Keeps the lists of friends, strangers, gifts and blocked players. Most replies go into the
 * friend cache; others only bring a tip or ask for a list again, so the server's next answer
 * corrects what is shown. Blocked players come page by page, under the control of blackPages.
 */
#include "game/proxy/people_proxy.hpp"

#include "game/cache/people_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/people.hpp"

FEATURE(proxy, Friend, FriendProxy)

FriendProxy::FriendProxy() {
    add(&FriendProxy::onFriends);
    add(&FriendProxy::onStrangers);
    add(&FriendProxy::onGifts);
    add(&FriendProxy::onGiven);
    add(&FriendProxy::onInvited);
    add(&FriendProxy::onTaken);
    add(&FriendProxy::onParted);
    add(&FriendProxy::onBlackList, &FriendProxy::onNoBlackList);
    add(&FriendProxy::onBlocked);
}

// --- friends ---

void FriendProxy::onFriends(const FriendListReply& reply) {
    cache::Player().updateProperty(property_index::REAND_HAOYOUTL, reply.tlCount);
    cache::Friend().setList(FriendCache::friends, sortItems(reply.friendList));
}

void FriendProxy::onStrangers(const RecommendReply& reply) {
    if (reply.friendList.empty()) G_TipsOfstr(uiText("FRIEND_TIPS2"));
    // Stored even when empty, so that the earlier suggestions disappear.
    cache::Friend().setList(FriendCache::strangers, sortItems(reply.friendList));
}

void FriendProxy::onInvited(const BefriendReply&, const BefriendAsk& asked) {
    G_TipsOfstr(uiText("FRIEND_TIPS6"));
    cache::Friend().asked(asked.roleId);
}

void FriendProxy::onParted(const UnfriendReply&, const UnfriendAsk& asked) {
    // The tip shows over the friends view or the chat, but only the friends view needs its list
    // fetched again.
    const bool showsFriends = mgr::ViewMgr().isOpen(view::FRIEND);
    if (showsFriends || mgr::ViewMgr().isOpen(view::CHATTING)) G_TipsOfstr(uiText("FRIEND_TIPS1", {asked.name}));
    if (showsFriends) reqFriendList();
}

// --- stamina ---

void FriendProxy::onGifts(const GiftListReply& reply) {
    // An isTl of 0 marks a gift still waiting: entries with 0, 1 and 0 give 2. This overwrites the
    // same property that onFriends() sets from tlCount, so the later reply wins.
    const auto waiting = std::ranges::count(reply.friendList, 0, &Acquaintance::isTl);
    cache::Player().updateProperty(property_index::REAND_HAOYOUTL, waiting);
    // A negative remainder is stored as 0.
    cache::Friend().setList(FriendCache::gifts, sortItems(reply.friendList), std::max(0, reply.canLingTl));
}

void FriendProxy::onGiven(const GiveStaminaReply& reply) {
    G_TipsOfstr(uiText("FRIEND_TIPS3", {1}));
    cache::Friend().given(reply.roleId);
}

// The cached gifts are not edited here; asking anew leaves the counting to the reply.
void FriendProxy::onTaken(const TakeStaminaReply&) { reqGetMenualList(); }

// --- the black list ---

void FriendProxy::reqBlackList(bool fromStart) {
    Pages& pages = cache::Friend().blackPages;
    if (fromStart) pages.restart();
    // Without a page to ask for, nothing is sent.
    if (const auto page = pages.ask()) send(BlackListAsk{*page});
}

void FriendProxy::onBlackList(const BlackListReply& reply) { cache::Friend().addBlocked(reply); }
void FriendProxy::onNoBlackList(int status) {
    // The page request is marked as refused, so the paging knows that no reply will follow.
    cache::Friend().blackPages.refused();
    G_TipsError(status);
}

void FriendProxy::onBlocked(const BlockReply& reply, const BlockAsk& asked) {
    // Blocking somebody ends here with a tip; what follows is for unblocking.
    if (reply.reqType == BlockAsk::add) return G_TipsOfstr(uiText("FRIEND_TIPS16"));
    if (!mgr::ViewMgr().isOpen(view::FRIEND)) return;
    // The list starts over from its first page, unless the request came from a card.
    if (!asked.fromCard) reqBlackList(true);
    G_TipsOfstr(uiText("FRIEND_TIPS18"));
}
