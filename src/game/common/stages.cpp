#include "game/common/stages.hpp"

#include "game/cache/campaign_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "message/rules/campaign.hpp"
#include "message/rules/extras.hpp"

namespace {

bool hasStamina(std::int32_t stage) {
    if (cache::Player().getProperty(property_index::TILI) >= staminaFor(stage)) return true;
    if (inReview()) G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    else G_GoBuyTili();
    return false;
}

}  // namespace

bool enterStage(const std::shared_ptr<StageEntry>& stage, Entering how) {
    if (!hasStamina(stage->fId)) return false;
    if (stage->fbCount <= 0) return offerFreshStart(*stage), false;
    const StageRow* row = conf::Copy().getFbInfo(stage->fId);
    const bool atOnce = how == Entering::asTheStageSays && row && row->enter;
    mgr::Guide().checkPlot(plot_condition::fight_start, stage->fId, [stage, atOnce] {
        if (atOnce) fightStage(*stage);
        else mgr::ViewMgr().showView(view::COPY_ENTER_FIGHT_VIEW, StageOffer{stage});
    });
    return true;
}

void fightStage(const StageEntry& stage) {
    FightCache& fight = cache::Fight();
    fight.isFightPlot = stage.start == 0;
    if (fight.isFightPlot) fight.curFightIndex = 0;
    fight.canJump = stage.start >= 3;
    fight.curCopyFightId = stage.fId;
    startBattle(StageFightAsk{stage.fId}, battle_state::campaign);
}

void offerFreshStart(const StageEntry& stage) {
    const std::int64_t most = mostOf(Extra::stage, cache::Player().getVip()), purchase = stage.restCount + 1;
    const StageRow* row = conf::Copy().getFbInfo(stage.fId);
    if (!row) return;
    if (purchase > most) {
        const bool isHighest = most >= mostOf(Extra::stage, conf::Recharge().getVipcount());
        return isHighest ? G_TipsOfstr(uiText("CARD_103")) : askRecharge(uiText("COPY_5"));
    }
    mgr::ViewMgr().showView(view::ATHLETICS_ALERT,
                            AttemptForSale{.price = priceOf(Extra::stage, purchase),
                                           .amount = row->max_count,
                                           .purchase = purchase,
                                           .most = most,
                                           .buy = [id = stage.fId] { mgr::NetMgr().send(ResetStageAsk{id}); }});
}
