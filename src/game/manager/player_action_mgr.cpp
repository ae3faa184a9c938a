/*
 * Plays a figure's actions. changeAction stops the running script, then hands plunge, whirl and
 * charge to code of their own and any other id to playScript, which reads a JSON script.
 * actionSteps turns such a script into steps and also serves nodes that are no figure's body,
 * through ScriptUse. current_ holds the id last begun; a script that doesn't repeat sets it back
 * to 0 at its end.
 */
#include "game/manager/player_action_mgr.hpp"

#include <numbers>

#include "game/things/battle_figure.hpp"
#include "platform/engine.hpp"

namespace {

using namespace action;

constexpr int scriptTag = 1001;  // of the one script that runs

// Only moves use home and only scales use zoom: with home (100, 50) a move to (0, 30) ends at
// (100, 80), and with zoom 0.5 a scale of 1.2 becomes 0.6. An unlisted type, or a trigger without
// a callback, gives an empty Action.
Action change(const Value& part, const ScriptUse& use) {
    const std::string type = part["type"].text();
    const Value& value = part["value"];
    const auto number = [](const Value& from) { return static_cast<float>(from.number()); };
    const float seconds = number(part["time"]);
    if (type == "scale") return scaleTo(seconds, number(value[0]) * use.zoom, number(value[1]) * use.zoom);
    if (type == "move") return moveTo(seconds * use.moveTime, use.home + Point{number(value["x"]), number(value["y"])});
    if (type == "rotation") return rotateTo(seconds, number(value));
    if (type == "delay") return delay(seconds);
    if (type == "trigger" && use.trigger) return call(use.trigger);
    return {};
}

void tell(const std::function<void()>& callback) {
    if (callback) guarded("an action's call", callback);
}

}  // namespace

std::vector<Action> actionSteps(const Value& script, const ScriptUse& use) {
    std::vector<Action> steps;
    for (const Value& step : script["info"].list()) {
        std::vector<Action> changes;
        for (const Value& part : step.list()) changes.push_back(change(part, use));
        steps.push_back(together(std::move(changes)));
    }
    return steps;
}

void PlayerActionMgr::changeAction(std::int32_t id, ActionCalls calls, float wait) {
    if (id == current_ && !calls.triggerCall && !calls.endCall) return;
    current_ = id;
    figure_.bodyNode().stopActions(scriptTag);
    switch (id) {
        case player_action::plunge: return playPlunge(calls);
        case player_action::whirl: return playWhirl(calls);
        case player_action::charge: return playCharge(calls);
        default: playScript(std::move(calls), wait);
    }
}

void PlayerActionMgr::playScript(ActionCalls calls, float wait) {
    const Value script = engine().files().readJson(text("action/", current_, ".json")).value_or(Value());
    if (script["info"].size() == 0) {
        print("there is no action ", current_);
        tell(calls.triggerCall);
    }
    const bool repeats = script["repeat"].integer() == 1;
    std::vector<Action> steps = actionSteps(script, {.trigger = calls.triggerCall});
    // The delay becomes a step of the script, so a script that repeats waits before each round,
    // not just the first.
    if (wait > 0) steps.insert(steps.begin(), delay(wait));
    // current_ is cleared before end is called, so end may ask for the same id and have it begin.
    // In a script that repeats, end is called after every round.
    steps.push_back(call([this, repeats, end = std::move(calls.endCall)] {
        if (!repeats) {
            current_ = 0;
            if (!figure_.hasSkeleton()) changeAction(player_action::idle);
        }
        if (end) end();
    }));
    figure_.bodyNode().run(repeats ? forever(inOrder(std::move(steps))) : inOrder(std::move(steps)), scriptTag);
}

// Down onto those below. The playback brings it back.
void PlayerActionMgr::playPlunge(const ActionCalls& calls) {
    tell(calls.triggerCall);
    figure_.run(sequence(moveBy(0.1F, {0, -310}), call([end = calls.endCall] { tell(end); })));
}

void PlayerActionMgr::playWhirl(const ActionCalls& calls) {
    tell(calls.endCall);
    tell(calls.triggerCall);
    // The last step sets the angle from 360 back to 0, which looks the same; left at 360, the next
    // whirl would not turn.
    figure_.body().run(sequence(rotateTo(0.28F, 360), rotateTo(0, 0)));
}

// Draws back, then runs into the first target and home again.
void PlayerActionMgr::playCharge(const ActionCalls& calls) {
    const Point home = figure_.position();
    const Ref<BattleUnit> target = calls.tars.empty() ? Ref<BattleUnit>() : calls.tars.front().player;
    const Point goal = target ? target->position() : home;
    const bool upwards = home.y < goal.y;
    const Point way = upwards ? goal - home : home - goal;
    // The y of way is never negative, which keeps the angle within -90 to 90, so the figure leans
    // instead of turning over. From (0, 0) to (100, 100) the angle is 90 - 45 = 45; to (100, -100)
    // way is (-100, 100) and the angle is 90 - 135 = -45.
    const float angle = 90 - std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;

    figure_.gotoTop();
    figure_.run(sequence(scaleTo(0.2F, 1.4F), moveBy(0.3F, {0, upwards ? -50.0F : 50.0F}, sineOut),
                         rotateTo(0.02F, target ? angle : 0), spawn(moveTo(0.1F, goal), scaleTo(0.1F, 1)),
                         call([trigger = calls.triggerCall] { tell(trigger); }), moveBy(0.25F, {0, -30}),
                         rotateTo(0.02F, 0), moveTo(0.1F, home), call([this, end = calls.endCall] {
                             figure_.gotoBottom();
                             tell(end);
                         })));
}
