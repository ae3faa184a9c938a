/*
 * Sends what the player wants with friends, gifts of stamina and the black list to the server, and
 * takes the answers in private handlers. The lists and the taking of stamina go by request(),
 * while giving, befriending, unfriending and blocking go by send(). Where the handler needs to
 * know whom an answer is about, it gets the ask beside the reply.
 */
#pragma once
// Friends, the stamina that they give each other, and the black list.
#include "game/manager/proxy.hpp"
#include "message/people.hpp"

class FriendProxy : public BaseProxy {
public:
    FriendProxy();

    void reqFriendList() { request(FriendListAsk{}); }
    void reqSysRecommandFriend(const std::string& name = {}) { request(RecommendAsk{name}); }
    void reqGetMenualList() { request(GiftListAsk{}); }
    void reqGiveMenual(Id64 role) { send(GiveStaminaAsk{role}); }
    void reqInvitationFriend(Id64 role) { send(BefriendAsk{role}); }
    void reqGetMenual(Id64 role = {}) { request(TakeStaminaAsk{role}); }  // nobody: of all
    void reqDelFriend(Id64 role, const std::string& name) { send(UnfriendAsk{role, name}); }

    void reqBlackList(bool fromStart);
    void block(Id64 role) { send(BlockAsk{BlockAsk::add, role}); }
    // Goes out as the same BlockAsk as block(), so onBlocked() hears of both.
    void unblock(Id64 role, bool fromCard = false) { send(BlockAsk{BlockAsk::remove, role, fromCard}); }

private:
    void onFriends(const FriendListReply& reply);
    void onStrangers(const RecommendReply& reply);
    void onGifts(const GiftListReply& reply);
    void onGiven(const GiveStaminaReply& reply);
    void onInvited(const BefriendReply& reply, const BefriendAsk& asked);
    void onTaken(const TakeStaminaReply& reply);
    void onParted(const UnfriendReply& reply, const UnfriendAsk& asked);
    void onBlackList(const BlackListReply& reply);
    void onNoBlackList(int status);
    void onBlocked(const BlockReply& reply, const BlockAsk& asked);
};

namespace proxy {
FriendProxy& Friend();
}
