#pragma once
// Lets a figure move by the scripts of res/action: steps one after another, each with changes that begin together.
//     {"repeat": 0, "info": [[{"type": "move", "time": 0.1, "value": {"x": 0, "y": 30}}, {"type": "trigger"}], ...]}
// Places, scales and angles are those to reach, seen from where the figure rests.
#include "game/things/battle_unit.hpp"

class Player;

class PlayerActionMgr {
public:
    enum Id : std::int32_t {
        idle = 1001,
        strike = 1002,
        entrance = 1018,
        // These three have no script.
        plunge = 1012,
        whirl = 1016,
        charge = 1017,
    };

    explicit PlayerActionMgr(Player& player) : player_(player) {}
    // One that plays already goes on, unless somebody waits for its calls: then it begins anew.
    void changeAction(std::int32_t id, ActionCalls calls = {}, float wait = 0);

private:
    void playScript(ActionCalls calls, float wait);
    void playPlunge(const ActionCalls& calls);
    void playWhirl(const ActionCalls& calls);
    void playCharge(const ActionCalls& calls);

    Player& player_;
    std::int32_t current_{};
};
