#pragma once
// What players say to each other, sorted by where it was said; and their cards.
#include "game/manager/proxy.hpp"
#include "message/chat.hpp"
#include "message/people.hpp"

class ChattingProxy : public BaseProxy {
public:
    ChattingProxy();

    void sendMessage(const ChatAsk& message) { send(message); }
    void reqFriendInfo(Id64 role) { request(PlayerCardAsk{role}); }  // its answer opens the card

private:
    void receiveMsg(const ChatPush& push);
    void receiveRedBag(const RedBagPush& push);
    void reqFriendInfoCallback(const PlayerCardReply& reply);
};

namespace proxy {
ChattingProxy& Chat();
}
