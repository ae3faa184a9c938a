// Every lost battle ends here, and with ways to do better.
#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tavern.hpp"
#include "game/views/campaign/battle_end_view.hpp"
#include "game/widgets/badge.hpp"
#include "message/rules/growth.hpp"

namespace {

// Adds advice and two buttons to what BattleEndView does at the end of a battle. init() wires the
// taps once, while fill() decides from the battle's mode and result which parts are seen.
class FightOverView : public BattleEndView {
public:
    FightOverView() : BattleEndView(false) {}
    void init() override;

private:
    void fill() override;
    void adviseToFeed(const std::shared_ptr<PackItem>& card);
    void fightAgain();
};

// Whoever follows the advice is on no other trip any more.
void follow(const ViewName& advice, std::function<void()> then = {}) {
    // A remembered trip is cleared before backTo, so that the advice alone decides where the
    // player goes. The optional `then` runs last, after the screen is reached and G_DelayRoleUp
    // has been called.
    cache::Material().setGoView({});
    backTo(advice, [then = std::move(then)](auto&) {
        G_DelayRoleUp();
        if (then) then();
    });
}

// The youngest of the line-up for whom there are stories in the bag.
std::shared_ptr<PackItem> hungriest() {
    // The line-up is copied, so dropping the cards that cannot rise leaves the cache's list as it
    // is. Among equal levels the earlier card wins: of 12, 7 and 7 it is the first 7. Null means
    // that nobody can be fed.
    PackItems cards = cache::Pack().lineUp();
    std::erase_if(cards, [](const auto& card) { return !G_isCanUp(*card).lv_is; });
    const auto found = std::ranges::min_element(cards, {}, [](const auto& card) { return levelOf(*card); });
    return found == cards.end() ? nullptr : *found;
}

}  // namespace

VIEW(FIGHT_OVER, FightOverView)

void FightOverView::init() {
    BattleEndView::init();
    mgr::Sound().playFightFailture();
    find<Label>("Text_1")->setText(uiText("COPY_DESC17") + uiText("COPY_DESC18"));
    find("ItemAward_1")->setVisible(!vars().banshu);
    find("ItemAward_1")->onTap([] { follow(view::LUCKYDRAW); });
    find("ItemAward_2")->onTap([] { follow(view::FORMATION); });
    // Comes after the plain tap of ItemAward_2 is set, since the advice to feed gives the same
    // node a tap of its own.
    if (const auto card = hungriest()) adviseToFeed(card);
    find("ItemAward_3")->onTap([] { follow(view::FORMATION); });
    // The mode's function may be empty. fill() shows this button only where there is one, and does
    // the same for Button_2.
    find("Button_1")->onTap([this] { modeOf(battle_).compare(battle_); });
    find("Button_2")->onTap([this] { fightAgain(); });
}

void FightOverView::adviseToFeed(const std::shared_ptr<PackItem>& card) {
    Node* advice = find("ItemAward_2");
    advice->find<Label>("hint")->setText(uiText("ADVICE_HUNGRY_HINT", {conf::Item().getName(card->mId)}));
    setBadge(*advice, -1);
    // Both lambdas hold the shared pointer, so the card lives on until PROMOTE_LV opens, even
    // though this view is left before that.
    advice->onTap(
        [card] { follow(view::FORMATION, [card] { mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card}); }); });
}

void FightOverView::fill() {
    const BattleMode mode = modeOf(battle_);
    find("Panel_2")->setVisible(mode.again || mode.compare);
    find("Button_1")->setVisible(mode.compare);
    find("Button_2")->setVisible(mode.again);
    find("Panel_8")->setVisible(result_.advice);
    // Reads the visibility of the spoils, which must therefore be settled before fill() runs.
    find("lamp")->setVisible(!find("spoils")->visible());  // there is no room for both
}

// Without a line there is no other battle: the main scene tells the player about it.
void FightOverView::fightAgain() {
    // With no attempts left the player gets a tip and stays on this view. A refusal by canLeave()
    // also keeps him here, and only then does the connection decide between a new battle and
    // leaving.
    if (result_.attemptsLeft <= 0) return G_TipsOfstr(uiText("COPY_TIPS2"));
    if (!canLeave()) return;
    if (mgr::NetMgr().isConnect()) modeOf(battle_).again(battle_);
    else leave();
}
