/*
 * Gives the fight manager a stage it can drive through the BattleStage interface without knowing
 * the nodes behind it. Plates are addressed by slot and figures by the pointer addPlayer returns.
 * The public overrides are the manager's side and the scene's life cycle; the private part keeps
 * the camera, the plates and the darkness in step.
 */
#pragma once
// The battlefield: layers for plates, figures and effects, a camera that feels the blows, and the HUD above them.
#include <map>

#include "game/things/battle_stage.hpp"
#include "game/things/plate.hpp"
#include "game/widgets/shake.hpp"

class FightView;

class FightScene : public BattleStage {
public:
    FightScene();

    void loading(const std::function<void()>& done) override;
    void addView(std::shared_ptr<BaseView> view, int layer = 0) override;
    void entered() override;
    void left() override;

    // With restart the stage is cleared first; entering the scene passes false, as nothing stands
    // on it yet.
    void fight(bool restart) override;
    void fightStart(const FightReport& report, std::function<void()> endCallFunc) override;
    void fightJump() override;
    void updateHuiHe(std::int32_t bout) override;
    void multiHit(int hits, std::optional<std::int64_t> damage) override;
    void fightResult() override;

    BattleUnit* addPlayer(std::int32_t model) override;

    void addBottomPlate(const std::vector<ArmyEntry>& targetArmy, const std::vector<ArmyEntry>& selfArmy) override;
    void updatePlate(const ArmyEntry& entry) override;
    void removeBottomPlate(std::int32_t slot) override;
    void plateVisible(std::int32_t slot, bool visible) override;
    void plateShake(std::int32_t slot, std::function<void()> done) override;
    void plateLife(std::int32_t slot, BattleUnit::Life life) override;
    void plateAnger(std::int32_t slot, std::int32_t count) override;

    void floatText(const FloatText& text, Point at) override;
    void floatBuff(std::int32_t showId, Point at) override;
    // Both shake the camera, so the battlefield trembles while HUD and cover layer stay still.
    void shakeScene() override { shake(*camera_); }
    void shakeScene2() override { shake(*camera_, 0.5F); }
    void blackScene() override;
    void delBlackScene() override;

    Node* getBottomLayer() override { return bottomLayer_; }
    Node* getPlayerLayer() override { return playerLayer_; }
    Node* getTopLayer() override { return topLayer_; }
    Node* getCoverLayer() override { return coverLayer_; }

private:
    void addBackground();
    void endStory();
    void dispose();
    Plate* plate(std::int32_t slot) const;

    void zoomTo(float scale, float seconds);
    void punch();

    // Made in the constructor and owned by the node tree, so they are never deleted here.
    Node *camera_{}, *battlefield_{}, *plateLayer_{}, *bottomLayer_{}, *playerLayer_{}, *topLayer_{}, *coverLayer_{};
    Ref<FightView> hud_;
    // Keyed by slot, one plate each.
    std::map<std::int32_t, Ref<Plate>> plates_;
    // Doubles as the state: while it is set, the scene counts as dark and the camera rests closer.
    Ref<> darkness_;
};
