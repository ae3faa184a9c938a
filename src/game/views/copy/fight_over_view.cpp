/*
 * Dresses the end-of-battle screen for a defeat and offers ways onward: other screens, a
 * comparison, or another try. init runs the base set-up first, then attaches the taps. fill
 * decides from the battle's mode and result_ which of the panels are seen. The compare and again
 * taps call the mode's functions directly, so fill must keep a button hidden when its mode lacks
 * that function.
 */
#include "game/views/copy/fight_over_view.hpp"

#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/sound_mgr.hpp"

VIEW(FIGHT_OVER, FightOverView)

namespace {

void goToLineUp() {
    constexpr int lineUpPage = 2;
    backToMain([](BaseScene& main) {
        main.changePageView(lineUpPage);
        G_DelayRoleUp();
    });
}

}  // namespace

void FightOverView::init() {
    BattleEndView::init();
    mgr::Sound().playFightFailture();
    find<Label>("Text_1")->setText(uiText("COPY_DESC17") + uiText("COPY_DESC18"));
    find("ItemAward_1")->setVisible(!vars().banshu);
    find("ItemAward_1")->onTap([] { backTo(0, view::LUCKYDRAW, [](auto&) { G_DelayRoleUp(); }); });
    find("ItemAward_2")->onTap(goToLineUp);
    find("ItemAward_3")->onTap(goToLineUp);
    find("Button_1")->onTap([this] { modeOf(battle_).compare(battle_); });
    find("Button_2")->onTap([this] { fightAgain(); });
}

void FightOverView::fill() {
    const BattleMode mode = modeOf(battle_);
    find("Panel_2")->setVisible(mode.again || mode.compare);
    find("Button_1")->setVisible(mode.compare);
    find("Button_2")->setVisible(mode.again);
    find("Panel_8")->setVisible(result_.advice);
    find("lamp")->setVisible(!find("spoils")->visible());  // there is no room for both
}

// Without a line there is no other battle: the main scene tells the player about it.
void FightOverView::fightAgain() {
    // The attempts are checked before canLeave, so a player with none left gets only the tip and
    // stays on this screen.
    if (result_.attemptsLeft <= 0) return G_TipsOfstr(uiText("COPY_TIPS2"));
    if (!canLeave()) return;
    if (mgr::NetMgr().isConnect()) modeOf(battle_).again(battle_);
    else leave();
}
