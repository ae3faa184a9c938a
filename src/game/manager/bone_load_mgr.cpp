/*
 * Prepares a battle's art and starts the battle. loadCache drops the old art and queues the new as
 * small jobs in `wanted_`; paintNext works them off between frames and keeps the results in
 * `painted_`. Meanwhile a second timer, `begins_`, watches the queue and the clock and opens the
 * battle. What is still queued then is painted during play. removeAllArmature ends all of this,
 * and runs at the start of each loadCache and when the art is announced as unneeded.
 */
#include "game/manager/bone_load_mgr.hpp"

#include <set>

#include "game/base/debug.hpp"
#include "game/base/events.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/loading.hpp"
#include "game/conf/effect_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/fight/anger_cut_in.hpp"
#include "game/manager/fight/fighters.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/things/battle_figure.hpp"
#include "game/things/float_num.hpp"
#include "platform/spare_time.hpp"

FEATURE(mgr, BoneLoad, BoneLoadMgr)

namespace {

constexpr std::int32_t spinner = 70100901, timeMachine = 404864;
constexpr float timeMachineScale = 0.6F;
constexpr std::size_t boutsAhead = 5;  // before the battle begins; the others follow while it is played
// The start, anger and its cut-in, critical hits, blocks, deaths.
constexpr std::int32_t ofEveryBattle[] = {404806, 404081, 404820, 404175, 404176, 404871, 404080};

// Several effects may share one art, which their rows name; an effect without a row is its own
// art.
std::string artOf(std::int32_t effectId) {
    const EffectRow* row = conf::Effect().getInfoById(effectId);
    return toText(row ? row->effect_id : effectId);
}

std::shared_ptr<const Node> figureOf(const ArmyEntry& entry) {
    return std::make_shared<BattleFigure>(Fighters::modelOf(entry.mid));
}

using Ids = std::set<std::int32_t>;

// Adds an effect and those that follow it, up to one without a row or one already in the set. That
// also ends a circle: 5, 6, 5 adds 5 and 6, then stops.
void addWithFollowers(std::int32_t effectId, Ids& effects) {
    for (const EffectRow* row = conf::Effect().getInfoById(effectId); row && effects.insert(row->id).second;
         row = conf::Effect().getInfoById(row->next())) {}
}

// The skill's attack, the first of its hit effects and the targets' buffs, each with followers. As
// a set, it names an effect once even if many targets share it.
Ids effectsOf(const BoutRecord& bout) {
    Ids effects;
    if (const SkillRow* skill = conf::Skill().getInfoById(bout.skillId)) {
        addWithFollowers(skill->attack_effect, effects);
        if (!skill->smitten_effect.empty()) addWithFollowers(skill->smitten_effect.front(), effects);
    }
    for (const TargetEntry& target : bout.targets)
        for (const auto& [id, unused] : target.buffs)
            if (const BuffRow* buff = conf::Skill().getBuffInfo(id)) addWithFollowers(buff->effect_id, effects);
    return effects;
}

}  // namespace

BoneLoadMgr::BoneLoadMgr() {
    hear<BattleArtUnneeded>([this](const auto&) { removeAllArmature(); });
}

// Stopping `begins_` also calls off a battle that was about to begin. The painting timer needs no
// stop: paintNext finds the queue empty and stops it.
void BoneLoadMgr::removeAllArmature() {
    app().armatures.unloadAll();
    begins_.stop();
    wanted_.clear();
    painted_.clear();
}

void BoneLoadMgr::addLoad(std::int32_t effectId) { app().armatures.load(artOf(effectId)); }

std::shared_ptr<Armature> BoneLoadMgr::createArmature(std::int32_t effectId) {
    return app().armatures.create(artOf(effectId));
}

std::shared_ptr<Armature> BoneLoadMgr::loadArmature(std::int32_t effectId, std::size_t animation) {
    const auto armature = createArmature(effectId);
    if (effectId == timeMachine) armature->setScale(timeMachineScale);
    armature->playAsMade(animation);
    return armature;
}

std::shared_ptr<Armature> BoneLoadMgr::createSpine(const std::string& name, Node& parent) {
    const auto figure = app().armatures.create(name);
    figure->setPosition({engine().screen().width / 2, engine().screen().height / 2});
    figure->playInTurn("run", "stand");
    parent.addChild(figure);
    return figure;
}

// --- before a battle ---

void BoneLoadMgr::loadCache(const FightReport& report) {
    // Must come first, since it empties the queue that is filled below.
    removeAllArmature();
    G_Loading();
    // With 12 bouts, only the effects of bouts 0 to 4 are queued here, ahead of the figures,
    // unless the mode wants them all. paintAhead queues those of every bout behind them.
    const bool all = battleMode().isLoadedWhole;
    for (std::size_t i = 0; i < report.bouts.size() && (all || i < boutsAhead); ++i) {
        const BoutRecord& bout = report.bouts[i];
        if (bout.skillId != 0 && !conf::Skill().getInfoById(bout.skillId))
            debugprint(text("skillId 后端战斗释放技能ID，前端不存在", bout.skillId));
        // addLoad returns nothing, so the comma supplies the null Art that the queue's type asks
        // for.
        for (const std::int32_t effect : effectsOf(bout))
            paintLater([this, effect] { return addLoad(effect), nullptr; });
    }
    // Loaded at once, not queued.
    app().armatures.load(toText(spinner));
    for (const auto* army : {&report.selfArmy, &report.targetArmy})
        for (const ArmyEntry& entry : *army) paintLater([entry] { return figureOf(entry); });
    paintAhead(report);

    // Whatever becomes of the overlay: a line that is lost meanwhile does not take the battle with it.
    constexpr double overlayIsSeen = 1, longest = 3;
    // A battle stage that is already shown goes on with the new fight; otherwise the fight scene
    // is loaded.
    const auto begin = [] {
        G_LoadingEnd();
        auto* stage = dynamic_cast<BattleStage*>(mgr::SceneMgr().getNowShowScene());
        if (stage) stage->fight(true);
        else mgr::SceneMgr().LoadingScene(scene::FIGHT);
    };
    // Without the overlay there is nothing to wait behind, and the battle begins at once. With it,
    // each frame looks again.
    if (mgr::ViewMgr().isOpen(view::LOADING_VIEW))
        begins_ = engine().realTime().every(0, [this, begin, start = engine().realTime().now()] {
            const double passed = engine().realTime().now() - start;
            // An empty queue after 0.4 seconds still waits for the full second; a queue that is
            // still busy holds the battle back for 3 seconds at most.
            if (passed < overlayIsSeen || (!wanted_.empty() && passed < longest)) return;
            // Before begin(), so that isLoading() is already false when the stage is told.
            begins_.stop();
            begin();
        });
    else begin();
}

// --- between the frames ---

void BoneLoadMgr::paintAhead(const FightReport& report) {
    // Only when no stage stands yet, as then begin() will need the scene.
    if (!dynamic_cast<BattleStage*>(mgr::SceneMgr().getNowShowScene()))
        paintLater([] { return mgr::SceneMgr().createScene(scene::FIGHT); });
    for (const char* name : {"FightView", "FightWinView"})
        paintLater([name] { return loadLayout(name, engine().screen()); });
    for (const std::int32_t effect : ofEveryBattle) paintLater([this, effect] { return addLoad(effect), nullptr; });
    for (const char* word : {"baoji", "gedang", "shanbi"})
        paintLater([text = FloatText{.type = FloatText::word, .name = word, .value2 = 0}] {
            return std::make_shared<FloatNum>(text);
        });

    // Who stands at which index, as the bouts go by. A bout's newcomers replace those before them,
    // so its attacker is looked up among the fighters of that moment and not of the start.
    std::map<std::int32_t, ArmyEntry> fighters;
    for (const auto* army : {&report.selfArmy, &report.targetArmy})
        for (const ArmyEntry& entry : *army) fighters[entry.index] = entry;
    for (const BoutRecord& bout : report.bouts) {
        // Before the lookup of `atk` below, since a newcomer may strike in the very bout that
        // brings him.
        for (const ArmyEntry& entry : bout.player) {
            fighters[entry.index] = entry;
            paintLater([entry] { return figureOf(entry); });
        }
        for (const std::int32_t effect : effectsOf(bout))
            paintLater([this, effect] { return addLoad(effect), nullptr; });
        const SkillRow* skill = conf::Skill().getInfoById(bout.skillId);
        const auto fighter = fighters.find(bout.atk);
        // The cut-in is prepared only for a skill with negative `anger` and a fighter whose
        // spriteEffect is 1.
        if (skill && skill->anger < 0 && fighter != fighters.end() && fighter->second.spriteEffect == 1)
            paintCutIn(fighter->second, skill->skill_name_img);
    }
    painting_ = engine().realTime().every(0, [this] { paintNext(); });
}

// Two jobs, so that the portrait and the cut-in made with it can fall into different frames. They
// hold copies, as the fighter's entry in the map is gone or replaced by the time they run.
void BoneLoadMgr::paintCutIn(const ArmyEntry& fighter, const std::string& skillName) {
    const std::int32_t model = Fighters::modelOf(fighter.mid);
    paintLater([model] { return engine().pictures().get(portraitOf(model)); });
    paintLater([model, slot = fighter.index, skillName] { return angerCutIn(model, slot, skillName); });
}

// As much as a frame has room for beside what it shows. Lights are small, come one by one, and many are never seen.
void BoneLoadMgr::paintNext() {
    // 2 milliseconds a frame on the fight scene, 8 elsewhere. The time is looked at only between
    // jobs, so one long job can overrun it.
    SpareTime spare(std::chrono::milliseconds(mgr::SceneMgr().checkCurScene() == scene::FIGHT ? 2 : 8));
    while (!wanted_.empty() && spare.left()) {
        // Taken out before it runs, because the job may put others at the front; popping
        // afterwards would remove one of those instead.
        const auto paint = std::move(wanted_.front());
        wanted_.pop_front();
        guarded("painting ahead", [&] {
            // The result is kept in `painted_`. The pictures it reports as unseen become jobs of
            // their own, at the front, so they are painted before the next piece; those that shine
            // are left out.
            for (const PictureRef& shown : engine().pictures().unseenOf([&] { painted_.push_back(paint()); }))
                if (!shown->shines) wanted_.push_front([shown] { return shown->bitmap(), shown; });
        });
    }
    // The next loadCache starts the timer again through paintAhead.
    if (wanted_.empty()) painting_.stop();
}
