// Battles of the campaign. They lead back to its map, at the stage that was fought.
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/got_items.hpp"
#include "game/common/level_task.hpp"
#include "game/common/navigation.hpp"
#include "game/common/title_tips.hpp"
#include "game/common/trips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/campaign.hpp"
#include "message/campaign.hpp"
#include "message/item_kinds.hpp"

namespace {

// Registers the two kinds of battle, copy and artifact, with the callbacks that carry them from
// entry to exit. For copy, enterStage fills the mode from the tables of chapter and stage, and
// stageWon turns the reply into gains and things. Both kinds leave through backToTheRoad, which
// reopens the map with the outcome. A lost fight gives an empty result without looking at the
// reply.
BattleResult stageWon(const FightData& battle, bool won) {
    constexpr std::size_t inSight = 6;
    if (!won) return {};
    const auto& reply = replyOf<StageFightReply>(battle);
    BattleResult result{.gains = {moneyGain(money::gold, reply.moneyJb), {.sign = "money:exp", .amount = reply.exp}},
                        .things = {{.items = bestFirst(reply.items, inSight)}}};
    if (reply.moneyZs > 0) result.gains.push_back(moneyGain(money::diamonds, reply.moneyZs));
    return result;
}

void enterStage(BattleMode& mode, const FightData& battle) {
    constexpr std::int32_t hardest = 10, skippingVip = 2;
    // Without a row for the chapter or the stage, land or bosses keep what the mode already held.
    if (const ChapterRow* chapter = conf::Copy().getChapterInfo(chapterOf(battle.sId))) mode.land = chapter->mapid;
    if (const StageRow* stage = conf::Copy().getFbInfo(battle.sId)) mode.bosses = stage->boss_id;
    mode.isGrave = placeOf(battle.sId) == hardest;
    // VIP 2 opens skipping only outside review; canJump opens it in both cases.
    mode.skips = cache::Fight().canJump || (!inReview() && cache::Player().getVip() >= skippingVip);
    mode.whyNoSkip = uiText(inReview() ? "FIGHT_TIPS1_IOS" : "FIGHT_TIPS1");
}

// Or to what he was missing a material for.
void backToTheRoad(const FightData& battle, bool won) {
    const FightEnd end{.won = won && battle.type == fight_vs_type::copy};  // the artifact's tells no story
    backToMain([end](BaseScene&) {
        // Reads the mark and sets it to 0 in one step, ahead of the return below, so one level-up
        // is never welcomed after two battles.
        const bool isNewLevel = std::exchange(cache::Fight().fightLevelUp, 0) > 0;
        if (G_BackToMaterial()) return;
        if (BaseView* campaign = reopen(view::COPY)) campaign->setData(end);
        showTitleOfFight();
        welcomeLevel(isNewLevel);
        if (isNewLevel) showLevelTask();
    });
}

}  // namespace

BATTLE(copy, {.isLoadedWhole = true,
              .opening = BattleMode::banner,
              .result = stageWon,
              .leave = backToTheRoad,
              .adapt = enterStage})
BATTLE(artifact, {.land = "abyss", .skips = false, .result = justOver, .leave = backToTheRoad})
