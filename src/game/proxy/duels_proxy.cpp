// Duels with players of other towns: the screens ask by themselves.
#include "game/common/battles.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/duels.hpp"

namespace {

class DuelsProxy : public BaseProxy {
public:
    DuelsProxy() {
        add<DuelSeasonReply>();
        add(&DuelsProxy::onFight, &DuelsProxy::onFightRefused);
        add<DuelOpponentsReply>();
        add<DuelAwardsReply>();
        add<DuelRecordsReply>();
        add<DuelRankReply>();
        add(&DuelsProxy::onBought);
    }

private:
    // The fight type sets these battles apart from the replays of the ladder, which come as
    // crossVideo.
    void onFight(const DuelFightReply& reply) { battleCame(reply, fight_vs_type::cross); }
    void onFightRefused(int status) {
        constexpr int gone = -1;
        // Status -1 has a text of its own; every other status goes to the common error tip.
        if (status == gone) G_TipsOfstr(uiText("DEC_ERR_60"));
        else G_TipsError(status);
    }
    // Nothing in the reply is read: that it came is enough to tell the player of the purchase.
    void onBought(const BuyChallengeReply&) { G_TipsOfstr(uiText("BUY_SUCCESS")); }
};

LISTENER(DuelsProxy)

}  // namespace
