/*
 * Stages a battle and carries out what the fight manager asks of it. The constructor builds the
 * camera with backdrop and battlefield, loading adds the HUD, and entering the scene starts the
 * fight. From then on figures, plates, floating texts and darkness go into their layers, while
 * zooms act on the camera above them. The HUD may be missing, so whatever uses it checks first,
 * and callbacks that would wait for it are called at once.
 */
#include "game/scenes/fight_scene.hpp"

#include "game/common/battle_mode.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/fight.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/things/battle_figure.hpp"
#include "game/things/float_num.hpp"
#include "game/views/fight/fight_view.hpp"
#include "game/views/guide/guide_view.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"
#include "platform/tones.hpp"

SCENE(FIGHT, FightScene)

namespace {

using namespace action;

constexpr float battlefieldLower = 50;  // than the middle of the screen
// Depths count within one layer only: the dark sheet covers what lies below 20000 in the player
// layer, so a figure that is to stand out needs more.
constexpr int floatDepth = 100000, darknessDepth = 20000;
constexpr float darkness = 200, closeUp = 1.05F;
// Lets a zoom be stopped without stopping other actions that run on the camera.
constexpr int zoomTag = 1;

// Copied where the camera rests, and drawn anew as long as it comes closer: to finish so large a picture for each of
// the camera's scales takes longer than a frame.
class Backdrop : public Image {
public:
    using Image::Image;
    void draw(Renderer& renderer) const override {
        if (toWorld().a == 1 || !picture()) return Image::draw(renderer);
        renderer.sprite(*picture(), {1, 0, 0, 1, size().width / 2, size().height / 2}, 1);
    }
    CLONES(Backdrop)
};

}  // namespace

FightScene::FightScene() {
    const Size screen = size();
    camera_ = add<Node>();
    camera_->setDepth(-10);
    camera_->setSize(screen);
    // Scaling works from the anchor, so with the middle as anchor a zoom keeps the centre of the
    // screen in place.
    camera_->setAnchor({0.5F, 0.5F});
    camera_->setPosition({screen.width / 2, screen.height / 2});
    addBackground();

    // All that hangs below the camera moves and scales with it. The cover layer is a child of the
    // scene itself and stays still. On a screen 100 taller than the design the battlefield starts
    // at 100 / 2 - 50 = 0, on one of equal height at -50.
    battlefield_ = camera_->add<Node>();
    battlefield_->setPosition({0, (screen.height - Engine::design.height) / 2 - battlefieldLower});
    plateLayer_ = battlefield_->add<Node>();
    bottomLayer_ = battlefield_->add<Node>();
    playerLayer_ = battlefield_->add<Node>();
    topLayer_ = battlefield_->add<Node>();
    coverLayer_ = add<Node>();
    coverLayer_->setDepth(10);

    // Names are seen while a finger is down. Moves are left out, since they would count as the end
    // of the touch.
    onTouch([](TouchPhase phase, const Touch&) {
        if (phase != TouchPhase::moved) mgr::Fight().setPlayersName(phase == TouchPhase::began);
    });
}

// Taller than the screen: of the sky only a strip is seen, so that all fighters stand on the ground.
void FightScene::addBackground() {
    // A screen of 1000 x 600 gets a picture of 1030 x 804 whose lower edge lies at -9. So 15 stick
    // out on either side, 9 below and 195 above, which keeps the edges hidden when the camera
    // stirs.
    constexpr float margin = 1.03F, taller = 1.34F;
    const Size screen = size();
    const auto width = static_cast<int>(screen.width * margin), height = static_cast<int>(screen.height * taller);
    auto* picture = camera_->add<Backdrop>(text("background:", battleMode().land, "?size=", width, "x", height));
    picture->setAnchor({0.5F, 0});
    picture->setPosition({screen.width / 2, -screen.height * (margin - 1) / 2});
    const auto motes = app().armatures.create("battlefield");
    motes->setPosition({screen.width / 2, screen.height / 2});
    motes->play(0, true);
    camera_->addChild(motes);
}

void FightScene::loading(const std::function<void()>& done) {
    hud_ = dynamic_cast<FightView*>(mgr::ViewMgr().createView(view::FIGHT));
    if (hud_) addView(hud_.lock());
    done();
}

// What tells a story covers the battle, its HUD and all that opens. The way out stays in reach while somebody speaks.
void FightScene::addView(std::shared_ptr<BaseView> view, int layer) {
    // The loading view is of the GUIDE type too but tells nothing, so it takes the usual way. A
    // speaker leaves the HUD visible for its button; any other story hides it until endStory shows
    // it again.
    const bool tells = view->showtype == view_show_type::GUIDE && view->viewName() != view::LOADING_VIEW;
    if (!tells) return BaseScene::addView(std::move(view), layer);
    auto* speaker = dynamic_cast<GuideView*>(view.get());
    if (speaker && hud_) speaker->keepInReach(hud_->find("Button_1"));
    if (!speaker && hud_) hud_->setVisible(false);
    addChild(std::move(view), speaker ? 100000 : 10000);
}

void FightScene::endStory() {
    mgr::ViewMgr().closeOpen({view::GUIDE_VIEW, view::GUIDE_VIEW2});
    if (hud_) hud_->setVisible(true);
}

void FightScene::entered() {
    BaseScene::entered();
    fight(false);
}

// The time scale belongs to the engine and outlives the scene: without the reset a quickened
// battle would quicken the next scene too.
void FightScene::left() {
    BaseScene::left();
    engine().setTimeScale(1);
}

// --- the battle as a whole ---

void FightScene::fight(bool restart) {
    // A restart clears the old battle even if there is no data for a new one. The HUD is made
    // ready before the manager gets hold of the scene, because from then on it can call back into
    // it.
    if (restart) dispose();
    if (!cache::Fight().getData()) return;
    if (hud_) hud_->initFightUI();
    mgr::Fight().enterFight(*this);
    if (battleMode().isGrave) mgr::Sound().playFightHardMusic();
    else mgr::Sound().playFightMusic();
}

// The manager lets go of the battle before the layers with its figures are emptied. Stopping the
// actions leaves the camera wherever they had brought it, so shift and scale are put back by hand.
void FightScene::dispose() {
    endStory();
    mgr::ViewMgr().closeOpen({view::FIGHT_WIN, view::FIGHT_OVER});
    mgr::Fight().dispose();
    for (Node* layer : {plateLayer_, bottomLayer_, playerLayer_, topLayer_, coverLayer_}) layer->removeChildren();
    plates_.clear();
    camera_->stopActions();
    camera_->setShift({});
    camera_->setScale(1);
}

// The callback has to run either way, for the battle goes on from there. Without a HUD there is no
// opening to wait for.
void FightScene::fightStart(const FightReport& report, std::function<void()> endCallFunc) {
    if (hud_) hud_->fightBeganDh(report, std::move(endCallFunc));
    else endCallFunc();
}

void FightScene::fightJump() {
    endStory();
    coverLayer_->removeChildren();
    if (hud_) hud_->jumpDh();
}

void FightScene::updateHuiHe(std::int32_t bout) {
    if (hud_) hud_->updateHuiHe(bout);
}

void FightScene::multiHit(int hits, std::optional<std::int64_t> damage) {
    if (hud_) hud_->multiHit(hits, damage);
}

// State and speed are reset even if the battle data is gone. Where the result screen is not built,
// the battle is left directly. A repeated call does not open a second result, as an open one is
// looked up first.
void FightScene::fightResult() {
    cache::Fight().fightState = 0;
    if (hud_) hud_->setSchedulerScale(1);
    const FightData* battle = cache::Fight().getData();
    if (!battle) return;
    const bool won = isWon(*battle);
    const ViewName& result = won ? view::FIGHT_WIN : view::FIGHT_OVER;
    if (!mgr::ViewMgr().isBuilt(result)) return leaveBattle(*battle, won);
    endStory();
    if (hud_) hud_->setVisible(false);
    if (!mgr::ViewMgr().get(result)) mgr::ViewMgr().showView(result, *battle);
}

// The layer owns the figure; the caller only borrows the pointer, which ends with dispose at the
// latest.
BattleUnit* FightScene::addPlayer(std::int32_t model) { return playerLayer_->add<BattleFigure>(model); }

// --- plates ---

Plate* FightScene::plate(std::int32_t slot) const {
    const auto found = plates_.find(slot);
    return found == plates_.end() ? nullptr : found->second.get();
}

void FightScene::addBottomPlate(const std::vector<ArmyEntry>& targetArmy, const std::vector<ArmyEntry>& selfArmy) {
    for (const auto* army : {&targetArmy, &selfArmy})
        for (const ArmyEntry& entry : *army) updatePlate(entry);
}

// Replaces the plate of a slot instead of changing it, so at most one stands there. Lower slots
// lie in front: slot 1 gets depth 99, slot 6 gets 94.
void FightScene::updatePlate(const ArmyEntry& entry) {
    const std::optional<Point> place = conf::Skill().getPlayerPos(entry.index);
    if (!place) return;  // nobody can stand there
    removeBottomPlate(entry.index);
    Plate* made = plateLayer_->add<Plate>(entry.index);
    made->setDepth(100 - entry.index);
    made->setPosition(*place);
    made->setInfo(entry);
    plates_[entry.index] = made;
}

// The layer and the map both know the plate, so it has to leave both. An empty slot is no error.
void FightScene::removeBottomPlate(std::int32_t slot) {
    if (Plate* old = plate(slot)) old->remove();
    plates_.erase(slot);
}

void FightScene::plateVisible(std::int32_t slot, bool visible) {
    if (Plate* shown = plate(slot)) shown->setVisible(visible);
}

// An empty slot answers at once, or whoever waits for the end of the shaking would wait forever.
void FightScene::plateShake(std::int32_t slot, std::function<void()> done) {
    if (Plate* shaken = plate(slot)) shaken->shake(std::move(done));
    else if (done) done();
}

void FightScene::plateLife(std::int32_t slot, BattleUnit::Life life) {
    if (Plate* changed = plate(slot)) changed->updateBlood(life);
}

void FightScene::plateAnger(std::int32_t slot, std::int32_t count) {
    if (Plate* changed = plate(slot)) changed->updateAnger(count);
}

// --- effects ---

void FightScene::floatText(const FloatText& text, Point at) {
    const auto shown = std::make_shared<FloatNum>(text);
    shown->setPosition(at);
    topLayer_->addChild(shown, floatDepth);
    // Only this word moves the camera; numbers and other words just float.
    if (text.type == FloatText::word && text.name == "baoji") punch();
}

void FightScene::floatBuff(std::int32_t showId, Point at) {
    constexpr Point belowNumbers{0, -64};
    const auto shown = std::make_shared<BuffFloat>(showId);
    shown->setPosition(at + belowNumbers);
    topLayer_->addChild(shown, floatDepth);
}

// A zoom still running would pull at the same scale, so it is stopped before the new one starts.
void FightScene::zoomTo(float scale, float seconds) {
    camera_->stopActions(zoomTag);
    camera_->run(scaleTo(seconds, scale, sineOut), zoomTag);
}

// A critical hit: for a moment the camera jumps closer and time holds its breath.
void FightScene::punch() {
    // The camera returns to where it rests at the time: from 1.03 to 1 normally, from 1.08 to 1.05
    // in the dark.
    const float rest = darkness_ ? closeUp : 1;
    camera_->stopActions(zoomTag);
    camera_->setScale(rest + 0.03F);
    zoomTo(rest, 0.15F);
    if (hud_) hud_->holdBreath();
}

// Does nothing while it is dark already, so calls don't pile up sheets. The layer is shifted
// against the screen, hence the middle of the screen is converted into its coordinates.
void FightScene::blackScene() {
    if (darkness_) return;
    constexpr float margin = 1.2F;  // for a camera that moves
    auto* dark = playerLayer_->add<ColorLayer>(tone::black, 0.0F);
    dark->setDepth(darknessDepth);
    dark->setAnchor({0.5F, 0.5F});
    dark->setSize({size().width * margin, size().height * margin});
    dark->setPosition(playerLayer_->toOwn({size().width / 2, size().height / 2}));
    dark->run(fadeTo(0.15F, darkness));
    darkness_ = dark;
    zoomTo(closeUp, 0.3F);
}

// The fade to dark may still run and would work against this one, so it is stopped. The reference
// is dropped at once, not after the 0.4 seconds: a new darkness can begin meanwhile, and punch
// already rests at scale 1.
void FightScene::delBlackScene() {
    if (!darkness_) return;
    darkness_->stopActions();
    darkness_->run(sequence(fadeOut(0.4F), removeSelf()));
    darkness_ = nullptr;
    zoomTo(1, 0.4F);
}
