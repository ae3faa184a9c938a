// The stairs out of the sea, and the altar of souls: their screens ask by themselves.
#include "game/common/battles.hpp"
#include "game/manager/proxy.hpp"
#include "message/duel_ladder.hpp"
#include "message/soul_altar.hpp"

namespace {

class DuelLadderProxy : public BaseProxy {
public:
    DuelLadderProxy() {
        add<DuelLadderReply>();
        add<DuelLadderFightReply>();
        add(&DuelLadderProxy::onReplay);
        add<SoulAltarReply>();
        add<SoulDrawReply>();
        add<SoulLampReply>();
        add<SoulConvertReply>();
        add<SoulBreakReply>();
        add<SoulExchangeReply>();
    }

private:
    void onReplay(const DuelLadderReplay& reply) { battleCame(reply, fight_vs_type::crossVideo); }
};

LISTENER(DuelLadderProxy)

}  // namespace
