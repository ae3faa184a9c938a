/*
 * Builds a fighter's figure from its model number, as a card or as an animated skeleton, and plays
 * its actions, filters and end. Cards hand their actions to the action manager; skeletons play
 * numbered animations and call back through report(). Much of the rest asks whether `card_` or
 * `skeleton_` is set, as just one of them is. measure() has to follow whenever the card is
 * replaced, because name and effects are placed by its height.
 */
#include "game/things/battle_figure.hpp"

#include "game/common/battle_mode.hpp"
#include "game/common/card_scale.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/things/figure.hpp"
#include "platform/engine.hpp"

namespace {

// Ids from 2000 on are animations of a skeleton: 2000 plays its animation 0, 2001 its animation 1.
constexpr std::int32_t firstOfSkeleton = 2000, strikeOfSkeleton = 2001;
constexpr std::int32_t angerGlow = 404820, glowingAnger = 4;
constexpr float skeletonFeet = 148, skeletonScale = 0.56F, giantScale = 1.35F, skeletonCentre = 125;
constexpr int bossWidth = 176;
constexpr float bossScale = 0.8F;

bool isSkeleton(std::int32_t model) { return toText(model).starts_with("7030"); }

// Those behind are there first, and no two land at the same moment.
float entranceWait(std::int32_t slot) {
    // With cells counted from 1, cell 4 lands at once, 5 after 0.06 s and 6 after 0.12 s; cells 1
    // to 3 follow at 0.2, 0.26 and 0.32 s.
    const int cell = cellOf(slot) - 1;
    return 0.06F * static_cast<float>(cell % 3) + (cell < 3 ? 0.2F : 0);
}

}  // namespace

BattleFigure::BattleFigure(std::int32_t model) : model_(model) {
    add<Figure>("theme:shadow");
    bottomLayer_ = add<Node>();
    bottomLayer_->setCascades(false);
    bodyNode_ = add<Node>();
    if (isSkeleton(model)) makeSkeleton();
    else makeCard();

    const CardRow* card = conf::Card().getCard(model);
    name_ = add<Label>(card ? card->name : "", TextStyle{.size = 24, .outline = 2});
    name_->setVisible(false);
    // Not before this point, since measure() places the name as well as the card.
    if (card_) measure();
    topLayer_ = add<Node>();
    topLayer_->setCascades(false);
}

void BattleFigure::makeCard() {
    body_ = card_ = bodyNode_->add<FighterCard>(model_);
    card_->setScale(G_CardScale(model_));
    playAction(player_action::idle);
}

void BattleFigure::makeSkeleton() {
    const auto skeleton = app().armatures.create(toText(model_));
    bodyNode_->addChild(skeleton);
    body_ = skeleton_ = skeleton.get();
    scaleSkeleton(skeletonScale);
    skeleton_->onEvent([this](const std::string&) { report(); });
    // The animation is checked after report(), whose calls may have started another one. Only a
    // strike returns to the first animation by itself.
    skeleton_->onComplete([this] {
        if (!reported_) report();
        if (animation_ == strikeOfSkeleton) playSkeleton(firstOfSkeleton, {});
    });
    playSkeleton(firstOfSkeleton, {});
}

// The height grows with the scale to keep the feet on the ground: 148 * 0.56 is about 83, and 148
// * 1.35 about 200.
void BattleFigure::scaleSkeleton(float scale) {
    skeleton_->setScale(scale);
    skeleton_->setPosition({0, skeletonFeet * scale});
}

// --- actions ---

void BattleFigure::playAction(std::int32_t id, ActionCalls calls) {
    // An id such as 2003 plays animation 3 of a skeleton but becomes a plain strike on a card. A
    // skeleton ignores idle, and its other ids below 2000 go to the action manager like a card's.
    // Only the entrance waits for its slot.
    if (id >= firstOfSkeleton && skeleton_) return playSkeleton(id, std::move(calls));
    if (id >= firstOfSkeleton) id = player_action::strike;  // a card has no animations
    if (id == player_action::idle && skeleton_) return;
    actions_.changeAction(id, std::move(calls), id == player_action::entrance ? entranceWait(getPlayPos()) : 0);
}

void BattleFigure::playSkeleton(std::int32_t id, ActionCalls calls) {
    // All three are set before the animation starts, so that its events find the new calls.
    animation_ = id;
    calls_ = std::move(calls);
    reported_ = false;
    skeleton_->playAsMade(static_cast<std::size_t>(id - firstOfSkeleton));
}

// Whatever it does is over with its event; without one, when it ends.
void BattleFigure::report() {
    reported_ = true;
    // A copy, because a call may start the next animation and so replace `calls_`. `reported_` is
    // set before the calls for the same reason: the new animation's false must stand.
    const ActionCalls calls = calls_;
    if (calls.triggerCall) calls.triggerCall();
    if (calls.endCall) calls.endCall();
}

// --- looks ---

float BattleFigure::getCenterH() const { return skeleton_ ? skeletonCentre * skeleton_->scaleY() : height_ / 2; }

void BattleFigure::thingScale() {
    const BattleMode mode = battleMode();
    if (skeleton_ && mode.greatFigures) return scaleSkeleton(giantScale);
    // `bosses` holds card ids while `model_` is a picture's number, so they are compared through
    // the card's res_id.
    const bool isBoss = std::ranges::any_of(mode.bosses, [this](std::int32_t id) {
        const CardRow* card = conf::Card().getCard(id);
        return card && card->res_id == model_;
    });
    if (!isBoss || !card_) return;
    card_->remove();
    // Both pointers must move to the new card, as the old one has left the tree.
    body_ = card_ = bodyNode_->add<FighterCard>(model_, bossWidth);
    card_->setScale(bossScale);
    measure();
}

void BattleFigure::measure() {
    height_ = card_->height();
    card_->setPosition({0, height_ / 2});
    name_->setPosition({0, height_});
}

void BattleFigure::showFilter(std::int32_t preset, float seconds) {
    enum { exposure = 7, blurDown = 10, blurAcross = 11 };
    // Skeletons have no filters, and presets other than these three do nothing.
    if (!card_) return;
    if (preset == exposure) card_->show(FighterCard::Look::flash, seconds);
    if (preset == blurDown) card_->show(FighterCard::Look::blurDown, seconds);
    if (preset == blurAcross) card_->show(FighterCard::Look::blurAcross, seconds);
    if (preset == blurAcross) leaveTrail();
}

// Pale copies stay behind where it dashes along.
void BattleFigure::leaveTrail() {
    constexpr double lasts = 0.3, gap = 0.03;
    // About ten copies in 0.3 s. They hang on the figure's parent so as to stay behind, and
    // therefore need the figure's own position and scale worked in. A new dash replaces the timer
    // of the last one.
    trail_ = every(gap, [this, until = engine().sceneTime().now() + lasts] {
        if (engine().sceneTime().now() > until) return trail_.stop();
        const auto ghost = card_->clone();
        ghost->setPosition(position() + Point{0, getCenterH() * scaleY()});
        ghost->setScale(card_->scaleX() * scaleX());
        ghost->setOpacity(110);
        ghost->run(action::sequence(action::fadeOut(0.2F), action::removeSelf()));
        parent()->addChild(ghost, depth() - 1);
    });
}

// A card breaks, a skeleton fades.
void BattleFigure::vanish() {
    const std::shared_ptr<Node> remains = card_ ? card_->broken() : bodyNode_->clone();
    remains->setPosition(position() + Point{0, card_ ? getCenterH() : 0});
    if (skeleton_) remains->run(action::sequence(action::fadeOut(0.5F), action::removeSelf()));
    if (parent()) parent()->addChild(remains, depth());
    // Last, because position, depth and parent are needed for the remains, which must not go with
    // the figure.
    remove();
}

void BattleFigure::angerChanged() {
    // At 3 the glow goes; at 4 it starts, and at 5 the pointer keeps a second one from starting.
    if (anger() < glowingAnger) {
        if (angerEffect_) angerEffect_->remove();
        angerEffect_ = nullptr;
    } else if (!angerEffect_) {
        angerEffect_ = mgr::effect().playEffect({.id = angerGlow, .addTo = this, .at = Point{0, getCenterH()}});
    }
}
