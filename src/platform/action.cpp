/*
 * Changes a node over time, in steps that can follow one another, run side by side or repeat. A
 * step is built without a look at the node; `start` has to come before each run and takes in the
 * state from which it sets off. `advance` then gets the seconds that have passed and gives back
 * those it had no use for, or a negative number while it goes on. A sequence hands this rest to
 * its next step, so a chain keeps its time whatever the length of the frames.
 */
#include "platform/action.hpp"

#include <cmath>
#include <numbers>

#include "platform/node.hpp"
#include "platform/widgets.hpp"

namespace action {

float linear(float t) { return t; }
float sineIn(float t) { return 1 - std::cos(t * std::numbers::pi_v<float> / 2); }
float sineOut(float t) { return std::sin(t * std::numbers::pi_v<float> / 2); }

// Swings back by a tenth before it sets off.
float backIn(float t) {
    // The result is below 0 until t = swing / (swing + 1), about 0.63, so whatever takes an eased
    // part has to bear values outside 0 to 1.
    constexpr float swing = 1.70158F;
    return t * t * ((swing + 1) * t - swing);
}
// The same curve turned round: it overshoots to about 1.1 near t = 0.58 and comes back.
float backOut(float t) { return 1 - backIn(1 - t); }

float elasticOut(float t) {
    // At t = 1 the formula below would give about 1.0005, so the ends are returned as they are.
    if (t <= 0 || t >= 1) return t;
    constexpr float period = 0.3F;
    return std::exp2(-10 * t) * std::sin((t - period / 4) * 2 * std::numbers::pi_v<float> / period) + 1;
}

namespace {

// Callers test for any negative number; 0 already means done, with no time to spare.
constexpr float goesOn = -1;

using Change = std::function<void(Node&, float part)>;
using Begin = std::function<Change(Node&)>;  // looks at the node as it is when the step starts

class Tween : public ActionStep {
public:
    Tween(float seconds, Easing easing, Begin begin) : seconds_(seconds), easing_(easing), begin_(std::move(begin)) {}

    void start(Node& node) override {
        passed_ = 0;
        // Looks at the node anew in each run: a repeated moveBy goes on from where it ended, a
        // repeated moveTo is already there.
        change_ = begin_(node);
    }

    float advance(Node& node, float seconds) override {
        passed_ += seconds;
        const bool done = passed_ >= seconds_;
        // The end is exactly 1, whatever the easing makes of it. A length of 0 is done at once, so
        // it never divides.
        change_(node, done ? 1 : easing_(passed_ / seconds_));
        // With a length of 0.5, 0.4 passed and a frame of 0.2, this gives back 0.1. A negative
        // length counts as 0, or more time would come back than went in.
        return done ? passed_ - std::max(seconds_, 0.0F) : goesOn;
    }

private:
    float seconds_, passed_{};
    Easing easing_;
    Begin begin_;
    Change change_;
};

class Instant : public ActionStep {
public:
    explicit Instant(std::function<void(Node&)> effect) : effect_(std::move(effect)) {}
    void start(Node&) override {}
    float advance(Node& node, float seconds) override {
        guarded("an action", [&] { effect_(node); });
        return seconds;
    }

private:
    std::function<void(Node&)> effect_;
};

class InOrder : public ActionStep {
public:
    explicit InOrder(std::vector<Action> actions) : actions_(std::move(actions)) {}

    void start(Node&) override {
        at_ = 0;
        started_ = false;
    }

    // Stops where a step takes the node off stage; should the node come back, the rest follows.
    float advance(Node& node, float seconds) override {
        while (at_ < actions_.size()) {
            if (!node.onStage()) return goesOn;
            // Started only when its turn comes, so it sees the node as the steps before it left
            // it.
            if (!std::exchange(started_, true)) actions_[at_]->start(node);
            seconds = actions_[at_]->advance(node, seconds);
            if (seconds < 0) return goesOn;
            ++at_;
            started_ = false;
        }
        return seconds;
    }

private:
    std::vector<Action> actions_;
    std::size_t at_{};
    bool started_{};
};

class Together : public ActionStep {
public:
    explicit Together(std::vector<Action> actions) : actions_(std::move(actions)), done_(actions_.size()) {}

    void start(Node& node) override {
        for (std::size_t i = 0; i < actions_.size(); ++i) {
            actions_[i]->start(node);
            done_[i] = false;
        }
    }

    float advance(Node& node, float seconds) override {
        float left = seconds;
        for (std::size_t i = 0; i < actions_.size(); ++i) {
            if (done_[i]) continue;
            if (!node.onStage()) return goesOn;
            const float own = actions_[i]->advance(node, seconds);
            done_[i] = own >= 0;
            // The one that ends last decides: rests of 0.04 and 0.01 give 0.01, and one that goes
            // on makes the result negative.
            left = std::min(left, own);
        }
        return left;
    }

private:
    // Has to stand before `done_`, which takes its size from it in the constructor.
    std::vector<Action> actions_;
    std::vector<bool> done_;
};

class Repeat : public ActionStep {
public:
    static constexpr int endless = -1;
    Repeat(int times, Action action) : times_(times), action_(std::move(action)) {}

    void start(Node& node) override {
        left_ = times_;
        action_->start(node);
    }

    float advance(Node& node, float seconds) override {
        while (left_ != 0) {
            if (!node.onStage()) return goesOn;
            const float left = action_->advance(node, seconds);
            if (left < 0) return goesOn;
            // An endless count stays at -1. With three runs of 0.1 and a frame of 0.25, two end in
            // this loop and the third gets 0.05.
            if (left_ > 0) --left_;
            if (left_ != 0) action_->start(node);
            if (left_ == endless && left >= seconds) return goesOn;  // took no time: once in each frame
            seconds = left;
        }
        return seconds;
    }

private:
    int times_, left_{};
    Action action_;
};

Action tween(float seconds, Easing easing, Begin begin) {
    return Action(std::make_unique<Tween>(seconds, easing, std::move(begin)));
}

Action instant(std::function<void(Node&)> effect) { return Action(std::make_unique<Instant>(std::move(effect))); }

float between(float from, float to, float part) { return from + (to - from) * part; }

// Several moves of one node add up, and so does what others do to its position meanwhile.
template <class Path>
Change moveAlong(const Node& node, Path path) {
    return [path, last = node.position()](Node& moving, float part) mutable {
        const Point next = path(part);
        // If nobody else moved the node, it is put right on the path and rounding can't add up.
        // Otherwise only the difference is added: last at x = 10, next at 14 and the node at 13
        // make 17.
        moving.setPosition(moving.position() == last ? next : moving.position() + next - last);
        last = next;
    };
}

}  // namespace

Action moveTo(float seconds, Point to, Easing easing) {
    return tween(seconds, easing, [to](Node& node) {
        return moveAlong(node, [from = node.position(), to](float t) { return from + (to - from) * t; });
    });
}

Action moveBy(float seconds, Point by, Easing easing) {
    return tween(seconds, easing, [by](Node& node) {
        return moveAlong(node, [from = node.position(), by](float t) { return from + by * t; });
    });
}

Action jumpTo(float seconds, Point to, float height, int times) {
    return tween(seconds, linear, [=](Node& node) {
        return moveAlong(node, [=, from = node.position()](float t) {
            // `way` runs from 0 to 1 in each jump, and 4 * way * (1 - way) peaks at 1 halfway.
            // With two jumps, t = 0.25 is at full height; at t = 1 `way` is 0, so the node lands
            // on `to`.
            const float jumps = t * static_cast<float>(times), way = jumps - std::floor(jumps);
            return from + (to - from) * t + Point{0, 4 * height * way * (1 - way)};
        });
    });
}

Action bezierTo(float seconds, Point control1, Point control2, Point to, Easing easing) {
    return tween(seconds, easing, [=](Node& node) {
        return moveAlong(node, [=, from = node.position()](float t) {
            const float rest = 1 - t;
            return from * (rest * rest * rest) + control1 * (3 * rest * rest * t) + control2 * (3 * rest * t * t) +
                   to * (t * t * t);
        });
    });
}

Action scaleTo(float seconds, float to, Easing easing) { return scaleTo(seconds, to, to, easing); }

Action scaleTo(float seconds, float toX, float toY, Easing easing) {
    return tween(seconds, easing, [=](Node& node) -> Change {
        return [=, fromX = node.scaleX(), fromY = node.scaleY()](Node& scaled, float t) {
            scaled.setScale(between(fromX, toX, t), between(fromY, toY, t));
        };
    });
}

Action rotateTo(float seconds, float degrees, Easing easing) {
    return tween(seconds, easing, [degrees](Node& node) -> Change {
        return
            [degrees, from = node.rotation()](Node& turned, float t) { turned.setRotation(between(from, degrees, t)); };
    });
}

Action rotateBy(float seconds, float degrees, Easing easing) {
    return tween(seconds, easing, [degrees](Node& node) -> Change {
        return [degrees, from = node.rotation()](Node& turned, float t) { turned.setRotation(from + degrees * t); };
    });
}

Action turnTo(float seconds, float fromDegrees, float toDegrees) {
    return tween(seconds, linear, [=](Node&) -> Change {
        return [=](Node& turned, float t) { turned.setTurn(between(fromDegrees, toDegrees, t)); };
    });
}

Action fadeTo(float seconds, float opacity, Easing easing) {
    return tween(seconds, easing, [opacity](Node& node) -> Change {
        return [opacity, from = node.opacity()](Node& faded, float t) { faded.setOpacity(between(from, opacity, t)); };
    });
}

// Sets off from the opacity that the node has, so one that is to appear from nothing has to be at
// 0 before.
Action fadeIn(float seconds) { return fadeTo(seconds, 255); }
Action fadeOut(float seconds) { return fadeTo(seconds, 0); }

Action blink(float seconds, int times) {
    return tween(seconds, linear, [times](Node& node) -> Change {
        return [times, before = node.visible()](Node& blinking, float t) {
            const float blinks = t * static_cast<float>(times);
            // Each blink hides first and then shows: with two, hidden until t = 0.25, shown from
            // there to 0.5. The end restores what was, so a hidden node stays hidden.
            blinking.setVisible(t >= 1 ? before : blinks - std::floor(blinks) >= 0.5F);
        };
    });
}

Action progressTo(float seconds, float percent) {
    return tween(seconds, linear, [percent](Node& node) -> Change {
        auto* bar = dynamic_cast<ProgressBar*>(&node);
        // Checked when the step starts, not when it is built. The static_cast below relies on this
        // and on `advance` getting the same node.
        if (!bar) fail("only a progress bar can fill");
        return [percent, from = bar->percent()](Node& filled, float t) {
            static_cast<ProgressBar&>(filled).setPercent(between(from, percent, t));
        };
    });
}

Action delay(float seconds) {
    return tween(seconds, linear, [](Node&) -> Change { return [](Node&, float) {}; });
}

Action each(float seconds, std::function<void(Node&, float part)> change, Easing easing) {
    // Each run gets its own copy, so what `change` holds by value starts over when it is repeated.
    return tween(seconds, easing, [change = std::move(change)](Node&) { return change; });
}

Action call(std::function<void()> callback) {
    return instant([callback = std::move(callback)](Node&) { callback(); });
}
Action show() {
    return instant([](Node& node) { node.setVisible(true); });
}
Action hide() {
    return instant([](Node& node) { node.setVisible(false); });
}
Action removeSelf() {
    return instant([](Node& node) {
        node.stopActions();
        node.remove();
    });
}

Action inOrder(std::vector<Action> actions) {
    // The steps are called without a test for empty ones, so those have to go here; a caller may
    // pass an empty action for a step that is optional.
    std::erase_if(actions, [](const Action& action) { return !action; });
    return Action(std::make_unique<InOrder>(std::move(actions)));
}

Action together(std::vector<Action> actions) {
    std::erase_if(actions, [](const Action& action) { return !action; });
    return Action(std::make_unique<Together>(std::move(actions)));
}

namespace {
Action repeated(int times, Action action) {
    return action ? Action(std::make_unique<Repeat>(times, std::move(action))) : Action();
}
}  // namespace

// Without the limit, -1 would mean endless.
Action repeat(int times, Action action) { return repeated(std::max(times, 0), std::move(action)); }
Action forever(Action action) { return repeated(Repeat::endless, std::move(action)); }

}  // namespace action
