/*
 * Leads into a stage of the campaign. enterStage tests the stamina, then the battles left today,
 * and then hands over to the guide, whose callback begins the battle or opens the stage's screen.
 * fightStage fills the fight cache before it starts the battle.
 */
#include "game/common/stages.hpp"

#include "game/cache/campaign_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "message/rules/campaign.hpp"

namespace {

bool hasStamina(std::int32_t stage) {
    if (cache::Player().getProperty(property_index::TILI) >= staminaFor(stage)) return true;
    // Nothing is for sale in review, so a toast stands in for the refill dialog.
    if (inReview()) G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    else G_GoBuyTili();
    return false;
}

}  // namespace

bool enterStage(const std::shared_ptr<StageEntry>& stage, Entering how) {
    if (!hasStamina(stage->fId)) return false;
    // The result is false even if the player then buys a fresh start; he has to enter again.
    if (stage->fbCount <= 0) return offerFreshStart(*stage), false;
    const StageRow* row = conf::Copy().getFbInfo(stage->fId);
    // A stage without a row in the table goes by its screen.
    const bool atOnce = how == Entering::asTheStageSays && row && row->enter;
    // The callback shares ownership of the entry, which therefore lasts until the plot is done.
    mgr::Guide().checkPlot(plot_condition::fight_start, stage->fId, [stage, atOnce] {
        if (atOnce) fightStage(*stage);
        else mgr::ViewMgr().showView(view::COPY_ENTER_FIGHT_VIEW, StageOffer{stage});
    });
    return true;
}

void fightStage(const StageEntry& stage) {
    FightCache& fight = cache::Fight();
    // At start 0 the battle has its plot, from index 0; from 3 on canJump is set; 1 and 2 give
    // neither.
    fight.isFightPlot = stage.start == 0;
    if (fight.isFightPlot) fight.curFightIndex = 0;
    fight.canJump = stage.start >= 3;
    fight.curCopyFightId = stage.fId;
    startBattle(StageFightAsk{stage.fId}, battle_state::campaign);
}

// The callback keeps only the id, because the entry may be gone when the player confirms.
void offerFreshStart(const StageEntry& stage) {
    if (const StageRow* row = conf::Copy().getFbInfo(stage.fId))
        offerAttempt(
            Extra::stage, stage.restCount, [id = stage.fId] { mgr::NetMgr().send(ResetStageAsk{id}); }, row->max_count);
}
