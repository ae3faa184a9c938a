#include "game/views/campaign/fight_over_view.hpp"

#include "game/cache/material_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/sound_mgr.hpp"

VIEW(FIGHT_OVER, FightOverView)

namespace {

// Whoever follows the advice is on no other trip any more.
void follow(const ViewName& advice) {
    cache::Material().setGoView({});
    backTo(advice, [](auto&) { G_DelayRoleUp(); });
}

}  // namespace

void FightOverView::init() {
    BattleEndView::init();
    mgr::Sound().playFightFailture();
    find<Label>("Text_1")->setText(uiText("COPY_DESC17") + uiText("COPY_DESC18"));
    find("ItemAward_1")->setVisible(!vars().banshu);
    find("ItemAward_1")->onTap([] { follow(view::LUCKYDRAW); });
    find("ItemAward_2")->onTap([] { follow(view::FORMATION); });
    find("ItemAward_3")->onTap([] { follow(view::FORMATION); });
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
    if (result_.attemptsLeft <= 0) return G_TipsOfstr(uiText("COPY_TIPS2"));
    if (!canLeave()) return;
    if (mgr::NetMgr().isConnect()) modeOf(battle_).again(battle_);
    else leave();
}
