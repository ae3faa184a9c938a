// The stairs out of the sea, and the altar of souls: their screens ask by themselves.
#include "game/cache/fortune_cache.hpp"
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
        // One template serves the soul replies that carry resNum; the exchange reply below is
        // registered plainly, so no coins are taken from it here.
        add(&DuelLadderProxy::onSouls<SoulAltarReply>);
        add(&DuelLadderProxy::onSouls<SoulDrawReply>);
        add(&DuelLadderProxy::onSouls<SoulLampReply>);
        add(&DuelLadderProxy::onSouls<SoulConvertReply>);
        add(&DuelLadderProxy::onSouls<SoulBreakReply>);
        add<SoulExchangeReply>();
    }

private:
    void onReplay(const DuelLadderReplay& reply) { battleCame(reply, fight_vs_type::crossVideo); }
    template <class Reply>
    void onSouls(const Reply& reply) {
        // Copying into an optional lets the same body take a resNum that is a plain number as well
        // as one that may be absent.
        const std::optional<std::int64_t> held = reply.resNum;
        // The test asks for presence, not size: a held amount of 0 is still passed on, an absent
        // one leaves the cache alone.
        if (held) cache::Fortune().updateFortuneInfo(money::warCoins, *held);
    }
};

LISTENER(DuelLadderProxy)

}  // namespace
