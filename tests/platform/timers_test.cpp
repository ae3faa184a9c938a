/*
 * Steps timers by hand, without a real clock, and checks what fires, when and how often. One long
 * step plays the callbacks in the order they are due, including those added or stopped on the way.
 * The later tests cover rounding, failing callbacks and handles that outlive their timers.
 */
#include "platform/timers.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"

namespace {

using ::testing::ElementsAre;

TEST(Timers, FireInDueOrderWithinOneLongStep) {
    Timers timers;
    std::vector<std::string> fired;
    const auto note = [&](const char* name) {
        // Inside a callback now() is the time it was due, not the end of the step; rounding hides
        // the tiny errors of adding fractions.
        return [&fired, name, &timers] { fired.push_back(text(name, "@", std::round(timers.now() * 100) / 100)); };
    };
    timers.every(0.1, note("tick"));
    timers.after(0.25, note("late"));
    timers.after(0.05, [&] {
        note("early")();
        // Counts from 0.05, when this callback is due, so it fires at 0.12, still within the same
        // step.
        timers.after(0.07, note("nested"));
    });
    timers.after(0.1, note("tied"));
    timers.step(0.3);
    EXPECT_THAT(fired,
                ElementsAre("early@0.05", "tick@0.1", "tied@0.1", "nested@0.12", "tick@0.2", "late@0.25", "tick@0.3"));
    EXPECT_EQ(timers.count(), 1);
}

TEST(Timers, NoDelayMeansTheNextStep) {
    Timers timers;
    int chained = 0, frames = 0;
    std::function<void()> again = [&] {
        ++chained;
        // Were this to fire in the step that adds it, that step would never end. As it is, four
        // steps give four calls, even those of no length.
        timers.after(0, again);
    };
    timers.after(0, again);
    timers.every(0, [&] { ++frames; });
    for (const double seconds : {0.5, 0.0, 0.0, 0.02}) timers.step(seconds);
    EXPECT_EQ(chained, 4);
    EXPECT_EQ(frames, 4);
}

TEST(Timers, ThirtyFramesMakeASecond) {
    Timers timers;
    int seconds = 0;
    timers.every(1, [&] { ++seconds; });
    // A thirtieth has no exact binary form. Over 108000 steps the error must neither lose a second
    // nor add one.
    for (int frame = 0; frame < 30 * 3600; ++frame) timers.step(1.0 / 30);
    EXPECT_EQ(seconds, 3600);
}

TEST(Timers, EndInsideCallbacks) {
    Timers timers;
    std::string fired;
    Timer self = timers.every(0.1, [&] {
        fired += 's';
        if (fired.size() == 2) self.stop();
    });
    auto victim = std::make_unique<Timer>(timers.every(0.25, [&] { fired += 'v'; }));
    // Destroying a Timer stops it, so the one due at 0.25 does not get to fire. The handle
    // returned here is dropped at once, and its timer runs all the same.
    timers.after(0.22, [&] { victim.reset(); });
    timers.step(1);
    EXPECT_EQ(fired, "ss");
    EXPECT_FALSE(self.running());
    EXPECT_EQ(timers.count(), 0);
}

TEST(Timers, AFailingCallbackEndsAlone) {
    std::string lines;
    ConsoleTap tap([&](std::string_view line) { lines += line; });
    Timers timers;
    int fired = 0;
    timers.every(0.1, [&] {
        ++fired;
        fail("broken on purpose");
    });
    timers.after(0.15, [&] { fired += 10; });
    timers.step(0.2);
    // The failing timer fires at 0.1 and again at 0.2, and the other one adds its 10 between them.
    EXPECT_EQ(fired, 12);
    EXPECT_THAT(lines, ::testing::HasSubstr("broken on purpose"));
}

TEST(Timers, GoTogetherWithWhatTheirCallbacksHold) {
    auto timers = std::make_unique<Timers>();
    Timers::Handle last;
    for (int i = 0; i < 3; ++i) {
        auto held = std::make_shared<Timer>(timers->after(1, [] {}));
        // The callback owns another timer of the same Timers, so tearing them down stops timers in
        // the middle of it. Afterwards a handle must still answer, and stopping it does nothing.
        last = timers->after(1, [held] {});
    }
    timers.reset();
    EXPECT_FALSE(last.running());
    last.stop();
}

}  // namespace
