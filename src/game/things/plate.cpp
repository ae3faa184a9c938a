/*
 * Shows a fighter's life as three bars in one place, and its anger as four pips with a badge for
 * higher counts. The bars run to the same percentage, one after the other. Pips go out at once but
 * light up singly, each when the effect of the one before has ended. lit_, wanted_ and lighting_
 * carry that chain, so a new count may arrive while it runs.
 */
#include "game/things/plate.hpp"

#include "game/manager/app.hpp"
#include "game/manager/effect_mgr.hpp"

namespace {

constexpr std::int32_t pipLights = 404081;
constexpr Point lifePlace{0, -6};

// The four stand at -33, -11, 11 and 33, evenly about the middle.
Point pipPlace(std::size_t index) { return {-33 + 22 * static_cast<float>(index), -19}; }

float percentOf(BattleUnit::Life life) {
    // A total of 0 gives an empty bar instead of a division by zero.
    return life.total > 0 ? 100 * static_cast<float>(life.cur) / static_cast<float>(life.total) : 0;
}

}  // namespace

Plate::Plate(std::int32_t slot) : plateNode_(add<Node>()) {
    const bool foe = isOpponent(slot);
    plateNode_->add<Image>(foe ? "theme:plate-foe" : "theme:plate")->setPosition({0, 0});
    plateNode_->add<Image>("theme:life")->setPosition(lifePlace);
    const auto bar = [&](const char* fill) {
        auto* made = plateNode_->add<ProgressBar>();
        made->setPictures("", fill);
        made->setPosition(lifePlace);
        made->setPercent(100);
        return made;
    };
    lifeBar3_ = bar("theme:life-last");
    lifeBar2_ = bar("theme:life-late");
    lifeBar_ = bar(foe ? "theme:life-foe" : "theme:life-own");
    for (std::size_t i = 0; i < list_anger_.size(); ++i) {
        plateNode_->add<Image>("theme:pip-empty")->setPosition(pipPlace(i));
        list_anger_[i] = plateNode_->add<Image>("theme:pip");
        list_anger_[i]->setPosition(pipPlace(i));
        list_anger_[i]->setVisible(false);
    }
}

void Plate::setInfo(const ArmyEntry& entry) {
    // Set before updateAnger() runs, which then finds lit_ at its goal: the first pips appear
    // without effects, and only the badge is left to settle.
    lit_ = std::clamp(entry.maxMp, 0, measures);
    for (std::int32_t i = 0; i < lit_; ++i) list_anger_[static_cast<std::size_t>(i)]->setVisible(true);
    updateBlood({entry.hp(), entry.maxHp});
    updateAnger(entry.maxMp);
}

void Plate::updateBlood(BattleUnit::Life life) {
    using namespace action;
    const float percent = percentOf(life);
    const auto follow = [&](ProgressBar* bar, float wait, float seconds) {
        // A run from an earlier hit would otherwise go on pulling the bar to its old percentage.
        bar->stopActions();
        bar->run(sequence(delay(wait), progressTo(seconds, percent)));
    };
    // The first bar is done after 0.1 seconds, the second moves from 0.1 to 0.3 and the third from
    // 0.3 to 0.6.
    follow(lifeBar_, 0, 0.1F);
    follow(lifeBar2_, 0.1F, 0.2F);
    follow(lifeBar3_, 0.3F, 0.3F);
}

void Plate::updateAnger(std::int32_t count) {
    showBadge(count);
    wanted_ = std::clamp(count, 0, measures);
    for (; lit_ > wanted_; --lit_) list_anger_[static_cast<std::size_t>(lit_ - 1)]->setVisible(false);
    // A running chain reads wanted_ anew at its next step; starting a second one would light two
    // pips at a time.
    if (!lighting_) lightNext();
}

void Plate::lightNext() {
    lighting_ = lit_ < wanted_;
    if (!lighting_) return;
    // Counted before the effect starts, so that its end finds the next index.
    const auto index = static_cast<std::size_t>(lit_++);
    list_anger_[index]->setVisible(true);
    const auto effect = mgr::effect().playEffect(
        {.id = pipLights, .addTo = plateNode_, .at = pipPlace(index), .triggerFun = [this](const std::string& event) {
             if (event == "end_call") lightNext();
         }});
    // Without an effect there is no end_call, so the chain has to be moved on here.
    if (!effect) lightNext();
}

void Plate::showBadge(std::int32_t count) {
    if (nqImg_) nqImg_->remove();
    // A count of 4 shows pips alone; 6 shows four pips and x6.
    if (count <= measures) return;
    nqImg_ = add<Image>(text("word:x", count, "?look=orange&size=20&font=plain"));
    nqImg_->setPosition({62, pipPlace(0).y});
}

// Somebody came down on it.
void Plate::shake(std::function<void()> done) {
    using namespace action;
    const auto dust = app().armatures.create("landing");
    // A bare pointer, since a shared one in its own callback would keep the dust alive.
    dust->onComplete([dust = dust.get()] { dust->remove(); });
    dust->play(0, false);
    addChild(dust);
    plateNode_->run(sequence(spawn(moveTo(0.05F, {0, -4}), rotateTo(0.05F, -10.35F)),
                             spawn(moveTo(0.05F, {0, -10}), rotateTo(0.05F, 5.86F)),
                             spawn(moveTo(0.05F, {}), rotateTo(0.05F, 0)), call([this, done = std::move(done)] {
                                 plateNode_->setPosition({});  // where shakes have overlapped
                                 if (done) done();
                             })));
}
