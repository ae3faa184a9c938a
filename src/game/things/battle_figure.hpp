/*
 * Shows a fighter in battle as a stack of nodes: shadow, bottom layer, body, name and top layer.
 * The model number given at construction decides between card and skeleton, and the choice holds
 * for the figure's life.
 */
#pragma once
// The figure of a fighter: its card, or a skeleton, between effects behind it and in front of it.
#include "game/manager/player_action_mgr.hpp"
#include "game/things/battle_unit.hpp"
#include "game/things/fighter_card.hpp"
#include "platform/armature.hpp"
#include "platform/widgets.hpp"

class BattleFigure : public BattleUnit {
public:
    explicit BattleFigure(std::int32_t model);

    std::int32_t getCardId() const override { return model_; }
    void thingScale() override;
    void playAction(std::int32_t id, ActionCalls calls = {}) override;
    // Squeezes the width to nothing and keeps the height, so the body stands edge-on.
    void fold() override { bodyNode_->setScale(0, 1); }
    void showFilter(std::int32_t preset, float seconds = 0.1F) override;
    void setNameState(bool visible) override { name_->setVisible(visible); }
    float getCenterH() const override;
    Node* getTopLayer() override { return topLayer_; }
    Node* getBottomLayer() override { return bottomLayer_; }

    void vanish() override;
    Node& bodyNode() { return *bodyNode_; }  // what action scripts move
    Node& body() { return *body_; }
    bool hasSkeleton() const { return skeleton_; }

protected:
    void angerChanged() override;

private:
    void makeCard();
    void makeSkeleton();
    void scaleSkeleton(float scale);
    void playSkeleton(std::int32_t id, ActionCalls calls);
    void report();
    void measure();
    void leaveTrail();

    std::int32_t model_;
    PlayerActionMgr actions_{*this};
    // `body_` points to the same node as `card_` or `skeleton_`, whichever is set.
    Node *bottomLayer_{}, *bodyNode_{}, *body_{}, *topLayer_{};
    Label* name_{};
    FighterCard* card_{};  // none of a skeleton
    Armature* skeleton_{};
    ActionCalls calls_;  // of the skeleton's animation
    std::int32_t animation_{};
    // Keeps the end of an animation from calling back again after its event did.
    bool reported_{};
    // Stays 0 for a skeleton, whose centre comes from its scale instead.
    float height_{};
    Timer trail_;
    Ref<Armature> angerEffect_;
};
