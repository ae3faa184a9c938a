#pragma once
// Changes of a node over time: made here, run by `Node::run`. Leftover time of a finished step goes to the next.
#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

#include "platform/geometry.hpp"

class Node;

class ActionStep {
public:
    virtual ~ActionStep() = default;
    virtual void start(Node& node) = 0;                    // also to begin anew
    virtual float advance(Node& node, float seconds) = 0;  // the time it did not need, or below 0 while it goes on
};

class Action {
public:
    Action() = default;
    explicit Action(std::unique_ptr<ActionStep> step) : step_(std::move(step)) {}
    explicit operator bool() const { return step_ != nullptr; }
    ActionStep* operator->() const { return step_.get(); }

private:
    std::unique_ptr<ActionStep> step_;
};

namespace action {

using Easing = float (*)(float);
float linear(float t);
float sineIn(float t);
float sineOut(float t);
float backIn(float t);
float backOut(float t);
float elasticOut(float t);

Action moveTo(float seconds, Point to, Easing easing = linear);
Action moveBy(float seconds, Point by, Easing easing = linear);
Action jumpTo(float seconds, Point to, float height, int times = 1);
Action bezierTo(float seconds, Point control1, Point control2, Point to, Easing easing = linear);
Action scaleTo(float seconds, float to, Easing easing = linear);
Action scaleTo(float seconds, float toX, float toY, Easing easing = linear);
Action rotateTo(float seconds, float degrees, Easing easing = linear);
Action rotateBy(float seconds, float degrees, Easing easing = linear);
Action turnTo(float seconds, float fromDegrees, float toDegrees);     // about the vertical axis
Action fadeTo(float seconds, float opacity, Easing easing = linear);  // 0 to 255
Action fadeIn(float seconds);
Action fadeOut(float seconds);
Action blink(float seconds, int times);
Action progressTo(float seconds, float percent);  // of a progress bar
Action delay(float seconds);
Action call(std::function<void()> callback);
Action show();
Action hide();
Action removeSelf();
Action each(float seconds, std::function<void(Node&, float part)> change, Easing easing = linear);  // part 0 to 1

Action inOrder(std::vector<Action> actions);
Action together(std::vector<Action> actions);
Action repeat(int times, Action action);
Action forever(Action action);

template <class... Actions>
Action sequence(Actions... actions) {
    std::vector<Action> list;
    list.reserve(sizeof...(actions));
    (list.push_back(std::move(actions)), ...);
    return inOrder(std::move(list));
}
template <class... Actions>
Action spawn(Actions... actions) {
    std::vector<Action> list;
    list.reserve(sizeof...(actions));
    (list.push_back(std::move(actions)), ...);
    return together(std::move(list));
}

}  // namespace action
