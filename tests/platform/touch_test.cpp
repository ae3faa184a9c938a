/*
 * Sends touches to an engine and reads from a log which nodes heard of them, in which order and
 * how each touch ended. A touch goes from front to back until a node swallows it. After that a
 * node above may take it over, which cancels it for those who had it. The engine also looks at
 * time, so the helpers let a second pass before each gesture, and tests of quick touches step for
 * themselves.
 */
#include <gmock/gmock.h>

#include "platform/engine.hpp"

namespace {

class TouchTest : public ::testing::Test {
protected:
    TouchTest() {
        engine_.replaceScene(std::make_shared<Node>());
        engine_.step(0);
    }

    // Writes what it gets into the log: "b+" began, "b." moved, "b-" ended, "b!" cancelled.
    template <class T = Node>
    T* add(Node& parent, char letter, Rect place, int depth = 0) {
        T* node = parent.add<T>();
        node->setDepth(depth);
        node->setPosition({place.x, place.y});
        node->setSize({place.width, place.height});
        node->onTouch([this, letter](TouchPhase phase, const Touch&) {
            log += letter;
            // The phase is the index into these signs, so their order has to match that of
            // TouchPhase.
            log += "+.-!"[static_cast<int>(phase)];
        });
        return node;
    }

    // One after the other: nobody touches twice at once.
    std::string drag(std::initializer_list<Point> points, int id = 0) {
        // The pause keeps this touch from counting as the quick second one after the last. The
        // finger then moves to the first point as well, so two points give two moves in the log.
        engine_.step(1);
        log.clear();
        engine_.touch(TouchPhase::began, *points.begin(), id);
        for (const Point& point : points) engine_.touch(TouchPhase::moved, point, id);
        engine_.touch(TouchPhase::ended, *(points.end() - 1), id);
        return log;
    }
    std::string tap(Point point) {
        engine_.step(1);
        log.clear();
        engine_.tap(point);
        return log;
    }

    Engine engine_;
    Node& scene() { return *engine_.scene(); }
    std::string log;
};

TEST_F(TouchTest, GoesFromFrontToBackUntilSomebodySwallowsIt) {
    Node* back = add(scene(), 'a', {0, 0, 100, 100});
    Node* front = add(scene(), 'b', {50, 0, 100, 100});
    Node* inner = add(*back, 'c', {0, 0, 60, 100});
    // Its place is relative to its parent, so it covers 50 to 80 across.
    add(*front, 'd', {0, 0, 30, 100}, -1);  // behind its parent
    EXPECT_EQ(tap({10, 10}), "c+c-");
    EXPECT_EQ(tap({55, 10}), "b+b-");
    front->setSwallows(false);
    // Now that b lets touches through, d behind it hears them, too, and as d swallows them, a does
    // not.
    EXPECT_EQ(tap({55, 10}), "b+d+b-d-");
    EXPECT_EQ(tap({90, 10}), "b+a+b-a-");
    back->setDepth(1);
    inner->setTouchable(false);
    inner->onTap([this] { log += "who is closed hears nothing, even if he listens later"; });
    EXPECT_EQ(tap({55, 10}), "a+a-");
    EXPECT_EQ(tap({500, 500}), "");
    EXPECT_EQ(engine_.lastTouch(), (Point{500, 500}));
}

TEST_F(TouchTest, OnlyWhatCanBeSeenIsHit) {
    Node* panel = scene().add<Node>();
    panel->setSize({100, 100});
    panel->setClips(true);
    Node* row = add(*panel, 'r', {0, 50, 100, 100});
    EXPECT_EQ(tap({50, 120}), "");
    EXPECT_EQ(tap({50, 80}), "r+r-");
    // The finger ends at 120, where the panel cuts the row off, so the touch is cancelled although
    // it is still within the row's own box.
    EXPECT_EQ(drag({{50, 80}, {50, 120}}), "r+r.r.r!");  // let go where it is cut off
    row->setScale(0);
    EXPECT_EQ(tap({0, 50}), "");
    row->setScale(1);
    panel->setVisible(false);
    EXPECT_EQ(tap({50, 80}), "");
}

TEST_F(TouchTest, ATapEndsWhereItBegan) {
    int taps = 0;
    Node* button = add(scene(), 'b', {0, 0, 100, 100});
    button->setAnchor({0.5F, 0.5F});
    button->setPosition({50, 50});
    button->onTap([&] {
        ++taps;
        // The running callback must outlive its own replacement and the removal of its node.
        button->onTap([] {});  // replaces itself while it runs
        button->remove();
    });
    button->eachFrame([](float) {});
    EXPECT_EQ(drag({{90, 50}, {200, 50}}), "b+b.b.b!");
    EXPECT_EQ(taps, 0);
    log.clear();
    engine_.touch(TouchPhase::began, {90, 50});
    button->setScale(0.5F);  // shrinks while it is pressed
    // By now the button covers only 25 to 75, and the finger is at 88. It has moved just 2 from
    // where it pressed, and the tap still counts.
    engine_.touch(TouchPhase::ended, {88, 50});
    EXPECT_EQ(log, "b+b-");
    EXPECT_EQ(taps, 1);
}

TEST_F(TouchTest, WhoeverGoesEndsItsPart) {
    struct Case {
        const char* what;
        std::function<void(Node&)> change;
    };
    const std::vector<Case> cases{
        {"hidden", [](Node& node) { node.parent()->setVisible(false); }},
        {"switched off", [](Node& node) { node.setTouchable(false); }},
        {"removed", [](Node& node) { node.remove(); }},
        {"gone with its scene", [this](Node&) { engine_.replaceScene(std::make_shared<Node>()); }},
    };
    // Each change comes between press and release. The node must hear of the end once, as a
    // cancel, and the later release must add nothing. Each round has a parent of its own, so
    // hiding it does not touch the next round.
    for (const auto& [what, change] : cases) {
        log.clear();
        Node* node = add(*scene().add<Node>(), 'n', {0, 0, 100, 100});
        engine_.touch(TouchPhase::began, {10, 10});
        change(*node);
        engine_.step();
        engine_.touch(TouchPhase::ended, {10, 10});
        EXPECT_EQ(log, "n+n!") << what;
    }
}

// Like a scroll area: takes a touch that moves along its axis.
struct Scroller : Node {
    bool sideways{}, gliding{};
    bool takesOver(const Touch& touch) override {
        // A way of equal length in both directions counts as up and down. While it glides, the
        // area takes a touch without waiting for it to move.
        const Point way = touch.position - touch.start;
        return gliding || (touch.moved() && (std::abs(way.x) > std::abs(way.y)) == sideways);
    }
};

TEST_F(TouchTest, AScrollAreaTakesADragFromWhatIsInIt) {
    auto* outer = add<Scroller>(scene(), 'o', {0, 0, 200, 200});
    auto* inner = add<Scroller>(*outer, 'i', {0, 0, 200, 100});
    inner->sideways = true;
    add(*inner, 'b', {0, 0, 50, 50});
    EXPECT_EQ(tap({10, 10}), "b+b-");
    // A way of 12 is not yet a drag, so the button keeps the touch.
    EXPECT_EQ(drag({{10, 10}, {22, 10}}), "b+b.b.b-");
    // At the second point the way is sideways, so the inner area takes over. By the third it is
    // mostly up and down, yet the outer one no longer gets it.
    EXPECT_EQ(drag({{10, 10}, {40, 12}, {40, 90}}), "b+b.b!i+i.i.i-");  // the first to take it keeps it
    EXPECT_EQ(drag({{10, 10}, {12, 40}}), "b+b.b!o+o.o-");
    EXPECT_EQ(drag({{100, 10}, {100, 40}}), "i+i.i!o+o.o-");
    outer->gliding = true;
    EXPECT_EQ(tap({10, 10}), "b+b!o+o-");  // stops it, and presses nothing
}

// Lets touches through inside a hole, as long as they do not turn into a drag.
struct Filter : Node {
    void touched(TouchPhase phase, const Touch& touch) override {
        // Decided anew for each touch, at its beginning: up to 20 from the middle it goes through
        // to what lies behind. This override also takes the place of the logging, so no 'f'
        // appears in the log.
        if (phase == TouchPhase::began) setSwallows(distance(touch.position, {50, 50}) > 20);
    }
    bool takesOver(const Touch& touch) override { return touch.moved(); }
};

TEST_F(TouchTest, AFilterInFrontHoldsTouchesBack) {
    add<Scroller>(scene(), 's', {0, 0, 200, 200});
    add(scene(), 'b', {0, 0, 100, 100});
    add<Filter>(scene(), 'f', {0, 0, 640, 960});
    EXPECT_EQ(tap({50, 50}), "b+b-");
    EXPECT_EQ(tap({80, 50}), "");
    EXPECT_EQ(drag({{50, 50}, {62, 50}}), "b+b.b.b-");
    // At 13 it becomes a drag and is taken from the button for good; going back to the middle does
    // not return it.
    EXPECT_EQ(drag({{50, 50}, {63, 50}, {50, 50}}), "b+b.b!");
}

TEST_F(TouchTest, TheSecondOfTwoQuickTouchesReachesNothingNew) {
    int presses = 0, screens = 0;
    const auto quickly = [this](Point point) {
        engine_.step(0.15);
        engine_.tap(point);
    };
    Node* button = add(scene(), 'b', {0, 0, 100, 100});
    button->onTap([&] { ++presses; });
    Node* screen = add(scene(), 's', {0, 0, 200, 200});
    // Closes itself at the first tap, which uncovers the button beneath it for the next one.
    screen->onTap([&] { ++screens, screen->remove(); });
    engine_.tap({50, 50});
    quickly({60, 55});
    EXPECT_EQ(screens, 1);
    EXPECT_EQ(presses, 0) << "it came into reach under the finger";
    // With the 0.15 of the next press, 0.45 seconds have passed, and the button may be pressed
    // again.
    engine_.step(0.3);
    for (int press = 1; press <= 3; ++press) {
        quickly({50, 50});
        EXPECT_EQ(presses, press) << "who presses the same button quickly means it";
    }
    // The node is the same but its callback is new, so a quick press is held back as if the button
    // had just appeared. The tap after a full second gets through.
    button->onTap([&] { presses = 0; });
    quickly({50, 50});
    EXPECT_EQ(presses, 3) << "by now it does something else";
    tap({50, 50});
    EXPECT_EQ(presses, 0);
}

TEST_F(TouchTest, FingersAreIndependent) {
    add(scene(), 'a', {0, 0, 100, 100});
    add(scene(), 'b', {100, 0, 100, 100});
    engine_.touch(TouchPhase::began, {10, 10}, 1);
    engine_.touch(TouchPhase::began, {110, 10}, 2);
    engine_.touch(TouchPhase::moved, {12, 10}, 1);
    engine_.touch(TouchPhase::ended, {110, 10}, 2);
    // A second beginning by the same finger cancels its first touch before it starts another. The
    // last move belongs to no touch and is not logged.
    engine_.touch(TouchPhase::began, {20, 10}, 1);  // the end of the first was lost
    engine_.touch(TouchPhase::ended, {20, 10}, 1);
    engine_.touch(TouchPhase::moved, {20, 10}, 1);
    EXPECT_EQ(log, "a+b+a.b-a!a+a-");
}

}  // namespace
