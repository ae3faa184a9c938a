// Battles in the tower, on its floors and against its great bosses.
#include "game/cache/tower_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tower.hpp"
#include "message/texts.hpp"

namespace {

// Turns the reply of a finished tower fight into the result the player sees, and leads him back to
// the tower. The two BATTLE entries at the end join each kind of fight to a function that builds
// the BattleResult and to one that opens the climbing view again. A lost floor still brings its
// smaller gain, while a lost boss fight gives an empty result.
BattleResult foughtForFloor(const FightData& battle, bool won) {
    const auto& reply = replyOf<TowerFightReply>(battle);
    BattleResult result;
    const TowerFloorRow* row = towerFloorRow(reply.passFbId);
    if (row) result.gains = {{.caption = uiText("COPY_DESC19"), .amount = won ? row->guts : row->lose_guts}};
    if (row && won) result.gains.push_back({.sign = "theme:star", .amount = row->star});
    if (won) result.things = {{reply.items}};
    return result;
}

BattleResult foughtForBoss(const FightData& battle, bool won) {
    const auto& reply = replyOf<TowerEliteFightReply>(battle);
    BattleResult result;
    if (!won) return result;
    result.things = {{reply.awardList}};
    // Without a row for firstPassLevel, or with an empty first_award, the gains stay empty and the
    // awards above are still shown.
    const TowerEliteRow* boss = getTowerElite(reply.firstPassLevel);
    if (boss && !boss->first_award.empty())
        result.gains = {{.sign = text("money:", boss->money_type),
                         .caption = uiText("CLIMB_DESC55"),
                         .amount = boss->first_award[0].amount}};
    return result;
}

void goOn(bool won) {
    if (won) mgr::Guide().startGuide();
}
void backToFloors(const FightData&, bool won) {
    backTo(view::CLIMB_TOWER, [won](BaseView&) { goOn(won); });
}
void backToBosses(const FightData&, bool won) {
    backTo(view::CLIMB_TOWER, [won](BaseView&) {
        // cur_eliteId was noted when the boss was last shown in the elite view, so that view opens
        // on the same boss again. The guide comes after it.
        mgr::ViewMgr().showView(view::TOWER_ELITE, EliteChosen{cache::Tower().cur_eliteId});
        goOn(won);
    });
}

BATTLE(tower, {.land = "abyss", .result = foughtForFloor, .leave = backToFloors})
BATTLE(towerElite, {.land = "abyss", .isGrave = true, .result = foughtForBoss, .leave = backToBosses})

}  // namespace
