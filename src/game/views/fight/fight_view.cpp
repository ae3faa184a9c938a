/*
 * Runs the overlay of a battle. initFightUI prepares it from the fight cache, then fightBeganDh
 * stores what shall follow and plays a banner, a duel intro or nothing. These ways meet in
 * introEnded, which sets the battle speed on the engine and calls the stored function once, while
 * jumpDh drops it. During the fight, combo and turn counters animate on their own, and holdBreath
 * and setSchedulerScale share the engine's time scale, so the one has to cancel the other.
 */
#include "game/views/fight/fight_view.hpp"

#include <array>

#include "game/cache/player_cache.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/fight.hpp"
#include "game/utils/user_default.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

VIEW(FIGHT, FightView)

namespace {

using namespace action;

// Indexed by step minus one: step 1 runs at 0.9, step 3 at twice the normal time.
constexpr std::array<float, 3> speeds{0.9F, 1.2F, 2};
constexpr std::int32_t startBanner = 404806;
constexpr float outside = 400;  // how far the panels of a duel wait beside the screen

// Anything but 1 becomes 2, so an unset sex of 0 still yields a head.
std::string headOf(std::int32_t sex) { return G_GetHeadIcon(packHead({.sex = sex == 1 ? 1 : 2})); }

// Who moves first: by speed, then by power, then by the report.
bool opponentBegins(const FightReport& report) {
    if (report.selfSpeed != report.targetSpeed) return report.targetSpeed > report.selfSpeed;
    if (report.selfPower != report.targetPower) return report.targetPower > report.selfPower;
    // The check for an empty list has to come first, as front() needs an element. Without bouts
    // the player's side is marked as first.
    return !report.bouts.empty() && isOpponent(report.bouts.front().atk);
}

// Starts three times too large and unseen, and lands at full size within a tenth of a second.
void stamp(Node& mark) {
    mark.setVisible(true);
    mark.setScale(3);
    mark.setOpacity(0);
    mark.run(spawn(fadeIn(0.1F), scaleTo(0.1F, 1)));
}

}  // namespace

void FightView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    setTouchable(false);  // a finger on the battlefield is the battlefield's
    jump_ = find<Button>("Button_1");
    speed_ = find("Panel_6");
    speedStep_ = find<Image>("Image_10_0");
    bouts_ = find("Panel_bout");
    bout_ = find<DigitLabel>("AtlasLabel_2");
    targetName_ = find<Label>("Text_12");
    selfName_ = find<Label>("Text_12_0");
    intro_ = find("Panel_1");
    versus_ = find("Panel_3");
    combo_ = find("Panel_4");
    hits_ = find<DigitLabel>("AtlasLabel_3");
    total_ = find("Panel_5");
    damage_ = find<DigitLabel>("AtlasLabel_3_0");
    jump_->onTap([this] { onJumpClick(); });
    speed_->onTap([this] { onFastClick(); });
}

// --- a new battle ---

void FightView::initFightUI() {
    setVisible(true);  // the end of the battle before has hidden it
    // This stores the speed and draws the button; the engine gets the value when introEnded runs.
    setFastBtn(3);
    changeView();
}

void FightView::changeView() {
    const BattleMode mode = battleMode();
    speed_->setVisible(!vars().fight_guide);
    bouts_->setVisible(mode.countsTurns);
    const FightData* battle = cache::Fight().getData();
    find<Image>("Image_jump")
        ->setPicture(battle && battle->isJump ? "word:略过\n剧情?look=gold&size=20" : "word:跳过?look=gold&size=26");
    showNames(mode);
}

void FightView::showNames(const BattleMode& mode) {
    const FightCache& fight = cache::Fight();
    const FightData* battle = fight.getData();
    // One label can name both sides only if the battle knows its attacker and the mode does not
    // want two labels. Otherwise the opponent's name comes from the cache, or nothing if the mode
    // names nobody.
    const bool inOneLabel = battle && !battle->atkRoleName.empty() && mode.names != BattleMode::both;
    targetName_->setText(inOneLabel                         ? text(battle->atkRoleName, " VS ", battle->defRoleName)
                         : mode.names != BattleMode::nobody ? fight.curFightName
                                                            : "");
    targetName_->setColor(inOneLabel ? tone::good : tone::foe);
    selfName_->setText(mode.names == BattleMode::both ? fight.self_name : "");
}

void FightView::updateHuiHe(std::int32_t bout) {
    const std::string shown = toText(bout);
    // The same turn may be reported again; returning here keeps the number from jumping each time.
    if (bout_->text() == shown) return;
    bout_->setText(shown);
    bout_->run(sequence(scaleTo(0.08F, 1.5F), scaleTo(0.12F, 1, backOut)));
}

// --- speed and skipping ---

void FightView::setSchedulerScale(float scale) {
    // A breath still being held would soon put back the scale it remembers and undo the new one,
    // so its timer goes first.
    breath_.stop();
    engine().setTimeScale(scale);
}

void FightView::holdBreath() {
    constexpr double lasts = 0.07;
    constexpr float slowness = 0.1F;
    // A second blow during a breath is ignored. Otherwise it would take the slowed scale for the
    // normal one: at speed 2 it would read 0.2 and leave the battle there.
    if (breath_.running()) return;
    const float before = engine().timeScale();
    engine().setTimeScale(before * slowness);
    // Measured in real time, because on the slowed clock 0.07 seconds would last ten times as
    // long.
    breath_ = engine().realTime().after(lasts, [before] { engine().setTimeScale(before); });
}

void FightView::setFastBtn(int step) {
    step_ = step;
    vars().fight_speed = speeds[static_cast<std::size_t>(step - 1)];
    speedStep_->setPicture(text("word:x", step, "?look=", step == 1 ? "white" : "gold", "&size=32&font=plain"));
}

void FightView::onFastClick() {
    // Goes round 1, 2, 3 and back to 1.
    setFastBtn(step_ % 3 + 1);
    MyUserDefault::setIntegerForKey(cache::Player().getRoleId().key() + user_default_keys::FIGHT_SPEED, step_);
    setSchedulerScale(vars().fight_speed);
}

void FightView::onJumpClick() {
    const BattleMode mode = battleMode();
    // Either the mode or the global switch is enough to allow skipping. If neither does, the
    // mode's reason is shown, and with no reason the tap does nothing.
    if (mode.skips || vars().fight_skip_bt != 0) mgr::Fight().jumpFight();
    else if (!mode.whyNoSkip.empty()) G_TipsOfstr(mode.whyNoSkip);
}

// --- the intro ---

void FightView::fightBeganDh(const FightReport& report, std::function<void()> endCallFunc) {
    // Stored before the switch, since an opening of none, or a banner that can't be played,
    // reaches introEnded at once.
    began_ = std::move(endCallFunc);
    switch (battleMode().opening) {
        case BattleMode::banner: return playBanner();
        case BattleMode::versus: return playVersus(report);
        case BattleMode::none: return introEnded();
    }
}

void FightView::playBanner() {
    mgr::Sound().playFightPrepare();
    intro_->setVisible(true);
    const auto banner = mgr::effect().playEffect({.id = startBanner,
                                                  .addTo = intro_,
                                                  .at = Point{size().width / 2, size().height / 2},
                                                  .depth = 200,
                                                  .endCallFunc = [this] { introEnded(); }});
    // With no effect there is no end to wait for, and the battle would never begin.
    if (!banner) introEnded();
}

void FightView::introEnded() {
    if (!began_) return;  // it was skipped
    setSchedulerScale(vars().fight_speed);
    // Emptied before it is called, so a second end of the intro stops at the check above, and a
    // function set during the call is not wiped afterwards.
    std::exchange(began_, {})();
}

void FightView::jumpDh() {
    // Dropped without being called, so a banner that is still playing finds nothing to start when
    // it ends.
    began_ = {};
    intro_->setVisible(false);
    versus_->setVisible(false);
    versus_->stopActions();
}

void FightView::playVersus(const FightReport& report) {
    Node *target = find("Panel_2"), *self = find("Panel_2_0"), *mark = find("Image_8");
    Node* first = find(opponentBegins(report) ? "Image_18" : "Image_34");
    for (const char* hidden : {"Image_8", "Image_18", "Image_34"}) find(hidden)->setVisible(false);
    fillVersus(report);
    versus_->setVisible(true);

    const auto passBy = [](Node* panel, float from) {
        const Point home = panel->position();
        panel->stopActions();
        panel->setPosition(home + Point{from, 0});
        // In for 0.3 seconds, at rest for 1.4, out for 0.3 on the side it came from. The last step
        // brings it home unseen, because the next intro reads its home from where the panel
        // stands.
        panel->run(sequence(moveTo(0.3F, home, backOut), delay(1.4F), moveBy(0.3F, {from, 0}, backIn),
                            call([panel, home] { panel->setPosition(home); })));
    };
    passBy(target, -outside);
    passBy(self, outside);
    // The delays add up to 0.3 + 0.6 + 0.8 + 0.3 = 2 seconds, the same as the passage of the
    // panels, so the overlay hides when they have left. A change to one timing needs the same
    // change in the other.
    versus_->run(sequence(delay(0.3F), call([mark] { stamp(*mark); }), delay(0.6F), call([first] { stamp(*first); }),
                          delay(0.8F), call([mark] { mark->run(fadeOut(0.1F)); }), delay(0.3F), hide(),
                          call([this] { introEnded(); })));
}

void FightView::fillVersus(const FightReport& report) {
    const FightCache& fight = cache::Fight();
    const PlayerCache& player = cache::Player();
    find<Image>("Image_6")->setPicture(headOf(fight.curFightSex));
    const bool ofOthers = battleMode().names == BattleMode::both;
    // In a fight between others the left-out sex of 0 falls back to the player's own.
    find<Image>("Image_6_12")->setPicture(headOf(ofOthers && fight.self_sex ? fight.self_sex : player.getRoleSex()));
    find<Label>("Text_1")->setText(fight.curFightName);
    find<Label>("Text_1_4")->setText(ofOthers ? fight.self_name : player.getName());
    find<Label>("Text_2")->setText(toText(report.targetPower));
    find<Label>("Text_2_0")->setText(toText(report.targetSpeed));
    find<Label>("Text_2_6")->setText(toText(report.selfPower));
    find<Label>("Text_2_6_0")->setText(toText(report.selfSpeed));
}

// --- the combo ---

void FightView::multiHit(int hits, std::optional<std::int64_t> damage) {
    if (hits < 2) return;
    // The flag tells whether the previous call closed a combo. If it did, counting starts anew,
    // and the old total's actions are stopped because their last step would hide the combo that
    // begins now.
    if (std::exchange(comboEnded_, damage.has_value())) {  // its total may still be on the screen
        shownHits_ = 0;
        total_->stopActions();
    }
    combo_->setVisible(true);
    countUp(hits);
    total_->setVisible(damage.has_value());
    if (damage) slideInTotal(*damage);
}

// Counts on from the number last aimed at, one pop of 0.08 seconds for each hit: after 3, a call
// with 5 shows 4 and then 5. After a reset the label starts at 1, not at 0.
void FightView::countUp(int hits) {
    hits_->setText(toText(std::max(shownHits_, 1)));
    std::vector<Action> steps;
    for (int count = shownHits_ + 1; count <= hits; ++count) {
        steps.push_back(scaleTo(0.04F, 2.5F));
        steps.push_back(scaleTo(0.04F, 1));
        steps.push_back(call([this, count] { hits_->setText(toText(count)); }));
    }
    // Steps left from the call before are dropped. Nothing is lost, as shownHits_ already holds
    // their goal and the label was set to it above.
    hits_->stopActions();
    hits_->run(inOrder(std::move(steps)));
    shownHits_ = hits;
}

// From beside the screen; when it goes, the combo is over.
void FightView::slideInTotal(std::int64_t damage) {
    damage_->setText(toText(damage));
    // The text must be set before this, since the way to go depends on the width of the new
    // digits. With digits 100 wide the panel moves 122 + 100 + 12 = 234 to the left of the edge.
    const float width = 122 + damage_->size().width, edge = combo_->size().width;
    total_->stopActions();
    total_->setPosition({edge, total_->position().y});
    total_->run(sequence(delay(0.4F), moveBy(0.2F, {-width - 12, 0}, sineOut), scaleTo(0.1F, 0.8F, 1),
                         scaleTo(0.1F, 1, 1), delay(1), call([this] {
                             combo_->setVisible(false);
                             shownHits_ = 0;
                         })));
}
