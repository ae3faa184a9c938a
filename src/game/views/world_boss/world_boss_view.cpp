// The world boss of today: how much of it is left, who has struck hardest, and the player's own attacks.
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/world_boss_proxy.hpp"
#include "game/screens/world_boss.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/item_kinds.hpp"
#include "message/player.hpp"
#include "message/rules/world_boss.hpp"
#include "message/world_boss.hpp"

namespace {

// Turns the reply behind a battle into what the result screen shows: the damage as a gain, the
// honour as an item. An empty list has no front(), so it yields a bare result.
BattleResult struck(const FightData& battle, bool) {
    const auto& results = replyOf<BossFightReply>(battle).fightResultList;
    if (results.empty()) return {.grade = 0};
    return {.grade = 0,
            .gains = {{.caption = uiText("RESULT_HURT"), .amount = results.front().totalHurt}},
            .things = {{{{item_id::HONOUR, results.front().accRy}}}}};
}
void backToTheBoss(const FightData&, bool) {
    // The fight has changed the boss and the ranking, so the state is asked for anew on the way
    // back.
    backTo(view::BOSS_MAIN, [](auto&) { request(BossStateAsk{}); });
}

BATTLE(boss, {.land = "volcano", .greatFigures = true, .won = true, .result = struck, .leave = backToTheBoss})
ENTRANCE(BOSS_MAIN, {.below = main_page::trials, .ask = [](int) { request(BossStateAsk{.opens = true}); }})
TRIAL(worldBoss, {view::BOSS_MAIN, []() -> std::int64_t {
                      // Yields -1 while the property is above 0, otherwise 0: whether there is
                      // something to do, not how often.
                      return cache::Player().getProperty(property_index::REAND_BOSS) > 0 ? -1 : 0;
                  }})

}  // namespace

// Draws from the cache and keeps no boss data of its own except the id of the figure on show.
// Requests go out from here, but their replies are not read here: BossChanged tells that the cache
// is new and setData() redraws everything. The passing second and a change of money redraw just
// their own labels.
class BossMainView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        find("fight")->onTap([] { proxy::Boss().fight(); });
        find("all")->onTap([] {
            // BOSS_ONEKEY attacks as soon as it opens, so without attacks the player is offered
            // more instead.
            if (cache::Boss().attacksLeft() < 1) return G_Buy_BOSS();
            mgr::ViewMgr().showView(view::BOSS_ONEKEY);
        });
        find("buy")->onTap([] {
            // Attacks can be bought only while fewer than the full number are left; with 3 of 3
            // there is just the hint.
            if (cache::Boss().attacksLeft() < worldBossRules().attacks) G_Buy_BOSS();
            else G_TipsOfstr(uiText("BOSS_ATTACKS_FULL"));
        });
        find("shop")->onTap([] { goTo(view::BOSS_SHOP); });
        find("rules")->onTap([] { showRules(21); });
        hear<BossChanged>([this](const auto&) { setData(); });
        hear<SecondPassed>([this](const auto&) { showTimes(); });
        hear<MoneyChanged>([this](const auto&) { showHonour(); });
        askAgain([] { request(BossStateAsk{}); });
        every(10, [] {  // others strike, too
            // Once the boss is beaten the others can no longer change its life, so the polling
            // rests until the cache shows one with life again.
            if (cache::Boss().getData().curHpPercent > 0) mgr::NetMgr().unasked([] { request(BossStateAsk{}); });
        });
        // Shows what the cache already holds, without waiting for a reply.
        setData();
    }
    void onCloseSelfView() override { backToTrials(*this); }

private:
    void setData() {
        const BossStateReply& boss = cache::Boss().getData();
        showBoss(boss.bossId);
        // curHpPercent counts hundredths of a percent: 9876 fills the bar to 98.76. The label cuts
        // to one decimal, 9876 / 10 = 987 and so 98.7%. A value of 5 reads 0% although the boss
        // still stands, which is why isThere below tests the raw value.
        find<ProgressBar>("life")->setPercent(static_cast<float>(boss.curHpPercent) / 100);
        find<Label>("percent")->setText(text(static_cast<double>(boss.curHpPercent / 10) / 10, "%"));
        // All three places are written each time, so that names from an earlier state vanish when
        // fewer players are ranked.
        for (std::size_t place = 0; place < 3; ++place) {
            const bool taken = place < boss.ranking.size();
            find<Label>(text("striker_", place + 1))->setText(taken ? boss.ranking[place].roleName : "");
            find<Label>(text("hurt_", place + 1))->setText(taken ? G_transFormMoney(boss.ranking[place].hurt) : "");
        }
        // Rank 0 means that the player has no place yet.
        find<Label>("own")->setText(boss.rank ? uiText("BOSS_OWN", {boss.rank, G_transFormMoney(boss.hurt)})
                                              : uiText("BOSS_OWN_NONE"));
        const bool isThere = boss.curHpPercent > 0;
        showIf(isThere, *find("fight"));
        showIf(isThere, *find("all"));
        showIf(!isThere, *find("beaten"));
        showTimes();
        showHonour();
    }
    void showBoss(std::int32_t id) {
        const WorldBossRow* row = findWorldBoss(id);
        // setData() comes here on every change, but the figure and its bubble are rebuilt only for
        // another boss; otherwise the speech would start over with each poll. An unknown id leaves
        // the old figure standing and shown_ as it was.
        if (!row || shown_ == id) return;
        shown_ = id;
        Node& place = *find("boss");
        // Clears the former boss together with its bubble, as both are children of this node.
        place.removeChildren();
        const auto figure = StandingFigure::ofModel(row->model, 380);
        figure->setPosition({place.size().width / 2, 0});
        place.addChild(figure);
        auto* bubble = place.add<SpeechBubble>(240.0F);
        bubble->setPosition({place.size().width / 2 + 70, 330});
        bubble->setDepth(1);
        bubble->sayInTurn(row->speak, 4);
        find<Label>("name")->setText(row->name);
    }
    // Runs each second but counts nothing down itself: it writes what the cache holds. While the
    // boss has life the time is startToEndTime, until it leaves; afterwards it is remainTime,
    // until the next one comes.
    void showTimes() {
        const BossStateReply& boss = cache::Boss().getData();
        const bool isThere = boss.curHpPercent > 0;
        find<Label>("caption")->setText(uiText(isThere ? "BOSS_LEAVES" : "BOSS_COMES"));
        find<Label>("time")->setText(formatNumberToTimeString(isThere ? boss.startToEndTime : boss.remainTime));
        find<Label>("attacks")->setText(text(cache::Boss().attacksLeft(), "/", worldBossRules().attacks));
        // Blank when attackRemainTime is not above 0.
        find<Label>("next")->setText(boss.attackRemainTime > 0 ? formatNumberToTimeString(boss.attackRemainTime) : "");
    }
    void showHonour() {
        find<Label>("honour")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::honour)));
    }

    // The id of the boss whose figure stands there; 0 before the first.
    std::int32_t shown_{};
};

VIEW(BOSS_MAIN, BossMainView)
