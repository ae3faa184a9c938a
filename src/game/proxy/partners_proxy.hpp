#pragma once
// Partners come closer. Screens hear the replies, after the cache has them.
#include "game/manager/proxy.hpp"
#include "message/partners.hpp"

class CardFriendProxy : public BaseProxy {
public:
    CardFriendProxy();
    // Without the loading overlay: the games go on meanwhile.
    void send_msg(const FeelingAsk& ask) { send(ask); }
    void send_msg(const PartnerRoundAsk& ask) { send(ask); }
    void send_msg(const HandOverAsk& ask) { send(ask); }

private:
    void onRound(const PartnerRoundReply& reply);
    void onHandedOver(const HandOverReply& reply);
};

namespace proxy {
CardFriendProxy& CardFriend();
}
