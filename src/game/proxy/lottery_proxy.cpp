// The lottery: its screens show what was drawn.
#include "game/manager/proxy.hpp"
#include "message/lottery.hpp"

namespace {

class LotteryProxy : public BaseProxy {
public:
    LotteryProxy() {
        add<LotteryReply>();
        add<OwnTicketsReply>();
        add<WonTicketsReply>();
        add<WinnersReply>();
    }
};

LISTENER(LotteryProxy)

}  // namespace
