#include "game/manager/bone_load_mgr.hpp"

#include "game/base/app.hpp"
#include "game/base/events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/common/debug.hpp"
#include "game/common/loading.hpp"
#include "game/conf/card_conf.hpp"
#include "game/conf/effect_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/things/battle_stage.hpp"
#include "game/things/fighter_card.hpp"

FEATURE(mgr, BoneLoad, BoneLoadMgr)

namespace {

constexpr std::int32_t spinner = 70100901, timeMachine = 404864;
constexpr float timeMachineScale = 0.6F;
constexpr std::size_t boutsAhead = 5;  // what later ones show is loaded when it is first seen

std::string artOf(std::int32_t effectId) {
    const EffectRow* row = conf::Effect().getInfoById(effectId);
    return toText(row ? row->effect_id : effectId);
}

}  // namespace

BoneLoadMgr::BoneLoadMgr() : unneeded_(hear<BattleArtUnneeded>([this](const auto&) { removeAllArmature(); })) {}

void BoneLoadMgr::removeAllArmature() {
    app().armatures.unloadAll();
    cards_.clear();
    portraits_.clear();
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
    removeAllArmature();
    G_Loading();
    for (const std::int32_t effect : effectsOf(report)) addLoad(effect);
    app().armatures.load(toText(spinner));
    paintFighters(report);

    G_LoadingEnd([] {
        auto* stage = dynamic_cast<BattleStage*>(mgr::SceneMgr().getNowShowScene());
        if (stage) stage->fight(true);
        else mgr::SceneMgr().LoadingScene(scene::FIGHT);
    });
}

BoneLoadMgr::Ids BoneLoadMgr::effectsOf(const FightReport& report) {
    const bool all = cache::Fight().getType() == fight_vs_type::copy;
    Ids effects;
    for (std::size_t i = 0; i < report.bouts.size() && (all || i < boutsAhead); ++i) {
        const std::int32_t skillId = report.bouts[i].skillId;
        if (skillId == 0) continue;
        const SkillRow* skill = conf::Skill().getInfoById(skillId);
        if (!skill) {
            debugprint(text("skillId 后端战斗释放技能ID，前端不存在", skillId));
            continue;
        }
        addWithFollowers(skill->attack_effect, effects);
        if (!skill->smitten_effect.empty()) addWithFollowers(skill->smitten_effect.front(), effects);
    }
    return effects;
}

void BoneLoadMgr::addWithFollowers(std::int32_t effectId, Ids& effects) {
    for (const EffectRow* row = conf::Effect().getInfoById(effectId); row && effects.insert(row->id).second;
         row = conf::Effect().getInfoById(row->next())) {}
}

void BoneLoadMgr::paintFighters(const FightReport& report) {
    std::set<std::int32_t> angry;
    for (const BoutRecord& bout : report.bouts)
        if (const SkillRow* skill = conf::Skill().getInfoById(bout.skillId); skill && skill->anger < 0)
            angry.insert(bout.atk);
    for (const auto* army : {&report.selfArmy, &report.targetArmy})
        for (const ArmyEntry& entry : *army) {
            const std::int32_t model = conf::Card().getModel(entry.mid);
            cards_.push_back(std::make_shared<FighterCard>(model));
            if (entry.spriteEffect == 1 && angry.contains(entry.index))
                portraits_.push_back(engine().pictures().get(portraitOf(model)));
        }
}
