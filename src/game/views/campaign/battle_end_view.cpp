/*
 * Runs the screen that follows a battle, won or lost. setData keeps the battle, works out its
 * result, lets the derived view fill in its part and starts the lights; an event of the burst, or
 * else a timer, drops the title. Once it has fallen, titleFell opens the way out through letLeave
 * unless a derived view does otherwise. Only then does a tap on the panel lead back to the mode,
 * or to the screen of a new level, and close this one.
 */
#include "game/views/campaign/battle_end_view.hpp"

#include "game/common/main_events.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/role.hpp"
#include "game/views/campaign/spoils.hpp"

namespace {

using namespace action;

// Both outcomes use the same glory effect and differ in the animation taken from it, the burst,
// the event to wait for and the colour of the title.
struct Lights {
    const char* glory;
    std::size_t animation;
    const char *burst, *event;  // the title falls with it
    const char* look;           // of the title
};
constexpr Lights victory{"404086", 0, "404868", "1", "gold"}, defeat{"404086", 1, "404869", "a1", "blue"};
constexpr double longestWait = 1;

}  // namespace

void BattleEndView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&BattleEndView::setData);
    find("shade")->run(fadeTo(0.3F, 205));
    find("Panel_5")->onTap([this] { leave(); });
}

void BattleEndView::setData(const FightData& battle) {
    battle_ = battle;
    result_ = resultOf(battle, won_);
    showSpoils(*find("spoils"), result_);
    fill();
    rearrangeAround(*find("spoils"));
    find("body")->slideIn({0, -size().height / 2}, 0.4F, 0.15F);
    playLights();
}

// --- the title ---

void BattleEndView::playLights() {
    const Lights& lights = won_ ? victory : defeat;
    Node& behind = *find("lights");
    Armature* glory = showEffect(behind, lights.glory, lights.animation);
    glory->setScale(1.4F);  // its laurels hold the title
    glory->setPosition(glory->position() - Point{0, 56});
    showEffect(behind, lights.burst)->onEvent([this, event = lights.event](const std::string& heard) {
        if (heard == event) PlayWenzi();
    });
    // Should the event not come within a second, the title falls all the same; without it
    // titleFell would not run and the player could not leave. The later of the two finds
    // `titleFalls_` set and does nothing.
    after(longestWait, [this] { PlayWenzi(); });
}

// A grade set by the mode goes first, even 0. Otherwise the report may lie between -3 and 3 and
// loses its sign: -2 gives 2, while 0, 5 or a missing report give 1. So title can use grade - 1 as
// an index.
int BattleEndView::grade() const {
    if (result_.grade) return *result_.grade;
    constexpr int best = 3;
    const int reported = battle_.report ? battle_.report->start : 1;
    return reported == 0 || reported < -best || reported > best ? 1 : std::abs(reported);
}

std::string BattleEndView::title() const {
    if (!result_.title.empty()) return result_.title;
    if (grade() == 0) return uiText("FIGHT_IS_OVER");
    return uiTexts(won_ ? "FIGHT_WON" : "FIGHT_LOST")[grade() - 1].text();
}

void BattleEndView::PlayWenzi() {
    if (std::exchange(titleFalls_, true)) return;
    auto* word = find<Image>("title");
    const std::string written = title();
    // The size is counted in bytes: two Chinese characters in UTF-8 are 6 and keep the large type,
    // three are 9 and get the smaller one.
    word->setPicture(text("word:", written, "?font=brush&look=", (won_ ? victory : defeat).look,
                          "&size=", written.size() > 6 ? 96 : 132));
    word->setVisible(true);
    word->run(sequence(scaleTo(0.12F, 1.8F), scaleTo(0.08F, 1), call([this] { titleFell(); })));
    titleFalls(grade());
}

// --- the way out ---

void BattleEndView::say(const std::string& hint) {
    find("Image_53")->setVisible(true);
    find<Label>("Image_53")->setText(hint);
}

void BattleEndView::letLeave() {
    canLeave_ = true;
    say(uiText("LEVEL_UP_GO_ON"));
    find("Image_53")
        ->run(forever(sequence(spawn(fadeTo(1, 100), scaleTo(1, 0.95F)), spawn(fadeTo(1, 255), scaleTo(1, 1.1F)))));
}

bool BattleEndView::canLeave() const { return canLeave_ && !cache::Fight().isAsked(); }

// A level that was reached meanwhile is celebrated first; its screen leads on.
void BattleEndView::leave() {
    if (!canLeave()) return;
    // Taken back at once, so that a second tap does not leave twice.
    canLeave_ = false;
    // The steps below may already end this view, so the Ref is tested before the view is closed.
    const Ref<BattleEndView> self = this;
    const FightCache& fight = cache::Fight();
    if (fight.fightLevelUp == 0) leaveBattle(battle_, won_);
    else if (!mgr::ViewMgr().get(view::LEVEL_UP)) mgr::ViewMgr().showView(view::LEVEL_UP, fight.fightLevelParams);
    announce(RedBagWish{true});
    if (self) onCloseSelfView();
}

void BattleEndView::onCloseSelfView() {
    closeSelfView();
    G_TaskShow(true);
}
