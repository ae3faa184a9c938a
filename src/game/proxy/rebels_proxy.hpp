#pragma once
// The rebel army: who was found and where, the fights against them, and calls for help.
#include "game/manager/proxy.hpp"
#include "message/rebels.hpp"

class XiangFuProxy : public BaseProxy {
public:
    XiangFuProxy();

    void askState() { request(RebelsAsk{}); }
    void fight(const RebelBoss& boss, RebelFightAsk::Cost cost);
    void offerToShare();  // the player's own boss, while nobody else knows of it

private:
    void onState(const RebelsReply& reply);
    void onOwn(const OwnRebelReply& reply);
    void onFound(const RebelPush& push);
    void onShared(const ShareRebelReply& reply);
    void onFight(const RebelFightReply& reply);
    void onScore(const RebelScoreReply& reply, const RebelScoreAsk& asked);
    void reveal();
    void rest(std::int64_t seconds);

    struct Hunt {  // what changes by itself: rebels flee, and honour counts twice for a while
        bool ownIsThere{}, isDouble{};
        std::int64_t there{};
        bool operator==(const Hunt&) const = default;
        static Hunt now();
    };
    Hunt shown_;
};

namespace proxy {
XiangFuProxy& XiangFu();
}
