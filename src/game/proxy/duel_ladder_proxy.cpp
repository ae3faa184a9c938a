// The stairs out of the sea, and the altar of souls: their screens ask by themselves.
#include "game/manager/proxy.hpp"
#include "message/duel_ladder.hpp"
#include "message/soul_altar.hpp"

namespace {

class DuelLadderProxy : public BaseProxy {
public:
    DuelLadderProxy() {
        add<DuelLadderReply>();
        add<DuelLadderFightReply>();
        add<SoulAltarReply>();
        add<SoulDrawReply>();
        add<SoulLampReply>();
        add<SoulConvertReply>();
        add<SoulBreakReply>();
        add<SoulExchangeReply>();
    }
};

LISTENER(Cross, DuelLadderProxy)

}  // namespace
