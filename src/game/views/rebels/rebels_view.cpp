// The camp of those who hunt the rebel army: all bosses that the player knows of, his own first.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/rebels_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/trials.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/rebels_proxy.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/rebels.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/world_boss.hpp"
#include "game/views/rebels/rebel_poster.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/parts.hpp"
#include "message/rebels.hpp"
#include "message/rules/rebels.hpp"
#include "platform/scrolling.hpp"

// bosses_ is this view's own filtered copy of the cached list, and the table draws its rows from
// it. RebelsChanged rebuilds the copy, while score, honour and the attack counter have triggers of
// their own, so a passing second doesn't rebuild the list.
class XiangFuMain : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        list_ = find<TableView>("bosses");
        list_->setList(bosses_, [this](Node& row, const auto& one) { fill(row, one); });
        find("Button_refill")->onTap([] { G_Buy_byinex(Attempts::rebels); });
        find("shop")->onTap([] { goTo(view::BOSS_SHOP); });
        find("rules")->onTap([] { showRules(38); });
        find("ranks")->onTap([] { mgr::ViewMgr().showView(view::XF_RANK); });
        hear(&XiangFuMain::showScore);
        hear<RebelsChanged>([this](const auto&) { setData(); });
        hear<MoneyChanged>([this](const auto&) { updateMoney(); });
        hear<SecondPassed>([this](const auto&) { showAttacks(); });
        // The first amount has to be set here; MoneyChanged redraws it later on.
        updateMoney();
        ask([] {
            // The visit is announced before state and score are asked for. onCloseSelfView sends
            // the matching leave, so the two must stay a pair.
            mgr::NetMgr().send(RebelCampVisit{RebelCampVisit::enter});
            proxy::XiangFu().askState();
            mgr::NetMgr().send(RebelScoreAsk{});
        });
    }
    void onCloseSelfView() override {
        mgr::NetMgr().send(RebelCampVisit{RebelCampVisit::leave});
        goTo(view::COPY);
    }

private:
    void setData() {
        // One reading of the server's time serves both the filter and the double sign, so that the
        // two agree.
        const std::int64_t now = cache::Player().getSeverTime();
        bosses_ = cache::XiangFu().getData().bossList;
        // Bosses that are gone leave the copy before the reload, so no row is drawn for them and
        // the empty sign looks only at those that remain.
        std::erase_if(bosses_, [now](const RebelBoss& boss) { return !boss.isThere(now); });
        list_->reload(true);
        find("empty")->setVisible(bosses_.empty());
        // An empty list has two wordings: a player below the needed level is told which level it
        // takes, and others get the general text.
        const std::int32_t level = rebelRules().level;
        find<Label>("emptyWords")
            ->setText(cache::Player().getLevel() < level ? uiText("XF_NOT_YET", {level}) : uiText("XF_NOBODY"));
        showIf(paysDouble(now), *find("double"));
        showAttacks();
    }
    void showScore(const RebelScoreReply& day) {
        find<Label>("score")->setText(G_transFormMoney_w(day.score));
        std::vector<Chest> chests;
        for (const RebelChestRow& chest : rebelChests())
            chests.push_back({chest.score, chest.items, std::ranges::count(day.opened, chest.id) > 0});
        // Read before chests is moved into the call below, as the vector's content can't be relied
        // on after that. The last chest gives the full mark, so the rows are expected in rising
        // order, with at least one present.
        const std::int64_t full = chests.back().needed;
        showChests(*find("chests"), {.chests = std::move(chests),
                                     .reached = day.score,
                                     .full = full,
                                     .needs = "XF_CHEST",
                                     .popup = view::TASK_GET_HY,
                                     .claim = [](int number) { request(RebelScoreAsk{number}); }});
    }
    void updateMoney() {
        find<Label>("honour")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::honour)));
    }
    void showAttacks() {
        const RebelsReply& data = cache::XiangFu().getData();
        const bool full = data.xlfNum >= rebelRules().attacks;
        find<Label>("attacks")->setText(text(data.xlfNum, "/", rebelRules().attacks));
        find<Label>("next")->setText(formatNumberToTimeString(data.leftRecoveryTime));
        // This runs every second, so the recovery part is touched only when it has to flip. With a
        // limit of 10, it is hidden if still visible at 10 and shown if still hidden at 9;
        // otherwise it is left alone.
        if (find("recovery")->visible() == full) showIf(!full, *find("recovery"));
    }
    void fill(Node& row, const RebelBoss& boss) {
        showRebel(*row.find("boss"), boss);
        // A boss is the player's own when its id is his role id. The offer to share is shown just
        // for that one, and only until it has been shared.
        const bool alone = boss.bossId == cache::Player().getRoleId() && !boss.share;
        showIf(alone, *row.find("share"));
        row.find("share")->onTap([] { proxy::XiangFu().offerToShare(); });
        // The boss is captured by value, because bosses_ is replaced with the next change while
        // the button may still hold this handler.
        row.find("fight")->onTap([boss] { mgr::ViewMgr().showView(view::XF_TIPS, boss); });
    }

    TableView* list_{};
    std::vector<RebelBoss> bosses_;
};

VIEW(XF_MAIN, XiangFuMain)

namespace {

BattleResult hunted(const FightData& battle, bool won) {
    // The score comes from the reply to the fight and is listed as a gain whether the fight was
    // won or lost.
    const std::int64_t score = replyOf<RebelFightReply>(battle).gotScore;
    BattleResult result{.gains = {{.caption = uiText("XF_JIFEN"), .amount = score}}, .advice = false};
    if (!won) result.grade = 0;  // it has more life than one fight can take
    return result;
}

// Whoever could not beat his own alone may call for help.
void backToTheHunt(const FightData&, bool won) {
    // A fight that was entered from the road leads back to COPY, others to the camp. The call for
    // help is left to the callback, which carries won by value and does nothing after a victory.
    backTo(cache::XiangFu().isFromRoad ? view::COPY : view::XF_MAIN, [won](auto&) {
        if (!won) proxy::XiangFu().offerToShare();
    });
}

// Gives -1 if either property is above zero or the cache holds data of the player's own, and 0
// otherwise.
std::int64_t dot() {
    using namespace property_index;
    const PlayerCache& player = cache::Player();
    const bool waits =
        player.getProperty(ATT40787) > 0 || player.getProperty(ATT40786) > 0 || cache::XiangFu().getMyData();
    return waits ? -1 : 0;
}

TRIAL(rebels, {view::XF_MAIN, dot})
BATTLE(rebels, {.land = "plains", .result = hunted, .leave = backToTheHunt})

}  // namespace
