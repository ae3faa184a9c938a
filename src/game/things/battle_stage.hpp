#pragma once
// What the playback of a battle asks of the scene that shows it. Slots: see message/fight.hpp.
#include "game/manager/effect_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/things/battle_unit.hpp"
#include "message/fight.hpp"

// A number or a word that rises over a figure, and goes by itself.
struct FloatText {
    enum Type { damage = 1, heal, word, anger, buffDamage };
    Type type{};
    std::int64_t value{};
    std::string name{};                    // of a word: its picture
    std::optional<std::int64_t> value2{};  // damage: shown in its place; a word: its number; buff damage: the sign
    std::optional<std::int64_t> value3{};  // shown in place of a word's number
    int floatFlag{1};                      // which of five ways it takes
    std::function<void()> completeCall{};  // it is gone
};

class BattleStage : public BaseScene {
public:
    // --- the battle as a whole ---
    virtual void fight(bool /*restart*/) {}  // plays what the fight cache holds
    virtual void fightStart(const FightReport& report, std::function<void()> endCallFunc) = 0;  // the HUD's intro
    virtual void fightJump() = 0;                                                               // the battle is skipped
    virtual void updateHuiHe(std::int32_t bout) = 0;
    virtual void multiHit(int hits, std::optional<std::int64_t> damage = {}) = 0;
    virtual void fightResult() = 0;

    // --- figures, in the player layer ---
    virtual BattleUnit* addPlayer(std::int32_t model) = 0;

    // --- plates ---
    virtual void addBottomPlate(const std::vector<ArmyEntry>& targetArmy, const std::vector<ArmyEntry>& selfArmy) = 0;
    virtual void updatePlate(const ArmyEntry& entry) = 0;  // a new one in place of the slot's
    virtual void removeBottomPlate(std::int32_t slot) = 0;
    virtual void plateVisible(std::int32_t slot, bool visible) = 0;
    virtual void plateShake(std::int32_t slot, std::function<void()> done = {}) = 0;
    virtual void plateLife(std::int32_t slot, BattleUnit::Life life) = 0;
    virtual void plateAnger(std::int32_t slot, std::int32_t count) = 0;

    // --- effects ---
    virtual Ref<Armature> playEffect(const EffectRequest& request) { return mgr::effect().playEffect(request); }
    virtual void floatText(const FloatText& text, Point at) = 0;
    virtual void floatBuff(std::int32_t showId, Point at) = 0;  // the sign of a buff
    virtual void shakeScene() = 0;
    virtual void shakeScene2() = 0;  // lightly
    virtual void blackScene() = 0;
    virtual void delBlackScene() = 0;

    // --- layers of the battlefield, from behind ---
    virtual Node* getBottomLayer() = 0;
    virtual Node* getPlayerLayer() = 0;
    virtual Node* getTopLayer() = 0;
    virtual Node* getCoverLayer() { return getTopLayer(); }  // over the HUD, in the scene's own space
};
