#pragma once
// Lets a figure move by the scripts of res/action: steps one after another, each with changes that begin together.
//     {"repeat": 0, "info": [[{"type": "move", "time": 0.1, "value": {"x": 0, "y": 30}}, {"type": "trigger"}], ...]}
// Places, scales and angles are those to reach, seen from where the figure rests.
#include "game/things/battle_unit.hpp"

class BattleFigure;

// How a script moves a node that is no fighter's body.
struct ScriptUse {
    Point home{};       // where it rests
    float zoom{1};      // how large
    float moveTime{1};  // parts of the time that a move takes
    std::function<void()> trigger{};
};
std::vector<Action> actionSteps(const Value& script, const ScriptUse& use);

class PlayerActionMgr {
public:
    explicit PlayerActionMgr(BattleFigure& figure) : figure_(figure) {}
    // One that plays already goes on, unless somebody waits for its calls: then it begins anew.
    void changeAction(std::int32_t id, ActionCalls calls = {}, float wait = 0);

private:
    void playScript(ActionCalls calls, float wait);
    void playPlunge(const ActionCalls& calls);
    void playWhirl(const ActionCalls& calls);
    void playCharge(const ActionCalls& calls);

    BattleFigure& figure_;
    std::int32_t current_{};
};
