/*
 * Checks timed actions on nodes by stepping an engine by exact amounts and comparing positions,
 * visibility and a log of letters. Expected values follow from where the summed steps fall in an
 * action's course, so changing a step length or a duration means working them out again. The last
 * part plays a crowded scene twice and compares the logs.
 */
#include <gmock/gmock.h>

#include "platform/engine.hpp"

namespace {

using namespace action;

class Actions : public ::testing::Test {
protected:
    Actions() {
        engine_.replaceScene(std::make_shared<Node>());
        // A step of no length lets the new scene be asked for while the tests still begin at time
        // zero.
        engine_.step(0);
        node = engine_.scene()->add<Node>();
    }
    std::function<void()> note(char letter) {
        return [this, letter] { log += letter; };
    }
    Engine engine_;
    Ref<> node;
    std::string log;
};

TEST_F(Actions, LeftoverTimeGoesToTheNextStep) {
    node->run(sequence(moveTo(0.1F, {100, 0}), call(note('a')), delay(0.1F),
                       spawn(moveBy(0.1F, {0, 50}), scaleTo(0.2F, 3), call(note('b'))), call(note('c')),
                       moveTo(1, {0, 50})));
    engine_.step(0.05);
    EXPECT_FLOAT_EQ(node->position().x, 50);
    // 0.25 s have now passed: the move ended at 0.1 and the delay at 0.2, so the spawn is 0.05 s
    // old. Its call came at once, and its move is halfway, at y 25.
    engine_.step(0.2);
    EXPECT_EQ(log, "ab");
    EXPECT_NEAR(node->position().y, 25, 0.001);
    // At 0.9 s the spawn has ended at 0.4, with its longest part, and the last move is 0.5 s old:
    // x is halfway from 100 back to 0.
    engine_.step(0.65);
    EXPECT_EQ(log, "abc");
    EXPECT_FLOAT_EQ(node->scaleX(), 3);
    EXPECT_NEAR(node->position().x, 50, 0.001);
    engine_.step(1);
    EXPECT_FALSE(node->acting());
}

TEST_F(Actions, RepeatAsIfMadeAnew) {
    node->run(repeat(3, sequence(moveBy(0.1F, {10, 0}), call(note('x')))));
    node->run(forever(sequence(fadeOut(0.1F), fadeIn(0.1F))), 5);
    node->run(forever(call(note('.'))), 5);  // takes no time: once in each frame
    // Two rounds of 0.1 s fit, and the fade is 0.05 s into its second fade out, which is half of
    // 255.
    engine_.step(0.25);
    EXPECT_EQ(log, "xx.");
    EXPECT_NEAR(node->opacity(), 127.5, 0.1);
    engine_.step(1);
    EXPECT_EQ(log, "xx.x.");
    EXPECT_NEAR(node->position().x, 30, 0.001);
    // The number given to run groups actions: this ends both endless ones, and the repeat has
    // finished by itself.
    node->stopActions(5);
    EXPECT_FALSE(node->acting());
}

TEST_F(Actions, SeveralMovesAddUp) {
    node->run(moveTo(1, {100, 0}));
    node->run(sequence(moveBy(0.5F, {0, 20}), moveBy(0.5F, {0, -20})));
    engine_.step(0.5);
    // Both actions add their share instead of setting the position, so neither wipes out the
    // other's.
    EXPECT_EQ(node->position(), (Point{50, 20}));
    engine_.step(0.5);
    EXPECT_EQ(node->position(), (Point{100, 0}));
}

TEST_F(Actions, EndWithTheirNodeOrWhenStopped) {
    // Stopping its own group from inside the call must end the endless action after a single 's'.
    node->run(forever(call([this] {
                  log += 's';
                  node->stopActions(1);
              })),
              1);
    // A failing call doesn't end its sequence: 'r' still follows at 0.1 s. The removal then takes
    // the node's other actions along, so neither '!' comes.
    node->run(
        sequence(call([] { fail("broken on purpose"); }), delay(0.1F), call(note('r')), removeSelf(), call(note('!'))));
    node->run(sequence(delay(0.2F), call(note('!'))));
    ConsoleTap quiet([](std::string_view) {});
    engine_.step(0.05);
    engine_.step(0.1);
    engine_.step(1);
    EXPECT_EQ(log, "sr");
    EXPECT_FALSE(node);
}

TEST_F(Actions, FollowSceneTimeAndStartWhereTheyWereCalled) {
    double real = 0;
    engine_.realTime().every(0, [&] { real += engine_.realTime().stepLength(); });
    engine_.setTimeScale(2);
    node->after(0.6, [this] { node->run(moveTo(1, {100, 0})); });
    engine_.step(0.5);  // a second passes in the scene, 0.4 of it after the timer
    EXPECT_NEAR(node->position().x, 40, 0.01);
    EXPECT_DOUBLE_EQ(real, 0.5);
}

TEST_F(Actions, ChangeEveryTraitOfANode) {
    node->run(rotateTo(1, 450));
    node->run(bezierTo(1, {0, 100}, {100, 100}, {100, 0}));
    node->run(turnTo(1, 0, 90));
    node->run(sequence(hide(), delay(0.75F), show()));
    float part = 0;
    // Halfway through, sineIn gives 1 - cos(45°) = 0.2929.
    node->run(each(
        1, [&](Node&, float now) { part = now; }, sineIn));
    engine_.step(0.5);
    EXPECT_FLOAT_EQ(node->rotation(), 225);
    // The curve's middle: x is 3/8 * 100 + 1/8 * 100 = 50, y is 3/8 * 100 + 3/8 * 100 = 75.
    EXPECT_EQ(node->position(), (Point{50, 75}));
    EXPECT_FALSE(node->visible());
    EXPECT_NEAR(part, 0.2929, 0.001);
    engine_.step(0.5);
    EXPECT_NEAR(node->toWorld().area(), 0, 0.001);  // seen from the edge
    EXPECT_TRUE(node->visible());

    node->run(jumpTo(1, {0, 0}, 30, 2));
    node->run(sequence(hide(), blink(0.4F, 2)));
    engine_.step(0.25);
    // Two jumps in one second last 0.5 s each, so 0.25 s is the top of the first, a quarter of the
    // way from 100 to 0.
    EXPECT_EQ(node->position(), (Point{75, 30}));
    engine_.step(0.75);
    EXPECT_EQ(node->position(), (Point{0, 0}));
    EXPECT_FALSE(node->visible());
}

TEST(Easing, StartsAndEndsInPlace) {
    for (const Easing easing : {linear, sineIn, sineOut, backIn, backOut, elasticOut}) {
        EXPECT_NEAR(easing(0), 0, 1e-5);
        EXPECT_NEAR(easing(1), 1, 1e-5);
    }
    EXPECT_LT(backIn(0.3F), 0);
    EXPECT_GT(backOut(0.7F), 1);
    EXPECT_GT(elasticOut(0.15F), 1.2);
}

std::string playAScene() {
    Engine engine;
    engine.replaceScene(std::make_shared<Node>());
    engine.step();
    std::string log;
    for (int i = 0; i < 40; ++i) {
        Node* node = engine.scene()->add<Node>();
        const auto note = [&log, i] { log += text(i, " "); };
        node->every(0.01 * (i % 7 + 1), note);
        node->run(forever(sequence(delay(0.013F * static_cast<float>(i % 5 + 1)), call(note))));
        node->run(sequence(delay(1 + 0.1F * static_cast<float>(i)), call(note), removeSelf()));
    }
    // 30 long and 270 short frames make 15 s, well past the last removal at 4.9 s. In a frame of
    // 0.2 s many timers and actions come due together, which is where their order could vary.
    for (int frame = 0; frame < 300; ++frame) engine.step(frame % 10 ? 1.0 / 30 : 0.2);
    return log;
}

TEST(Engine, PlaysTheSameSceneTheSameWay) {
    const std::string first = playAScene();
    // Two empty logs would be equal too, so the length shows that something was played.
    EXPECT_GT(first.size(), 10000);
    EXPECT_EQ(first, playAScene());
}

}  // namespace
