/*
 * Checks how errors in handlers are printed and how taps take over console output. guarded runs a
 * handler, turns whatever it throws into a report and returns false.
 */
#include "platform/console.hpp"

#include <gmock/gmock.h>

namespace {

using ::testing::EndsWith;
using ::testing::HasSubstr;
using ::testing::Not;
using ::testing::StartsWith;

// A named function, because the report is expected to show this name and file in its call stack.
void openBrokenScreen() { fail("no such item: ", 7); }

TEST(Console, ABrokenHandlerIsPrintedWithItsCallStackAndEndsAlone) {
    std::string printed;
    ConsoleTap tap([&](std::string_view line) { printed += line; });
    EXPECT_FALSE(guarded("touch", [] { openBrokenScreen(); }));
    const std::string dashes(40, '-');
    EXPECT_THAT(printed, StartsWith(dashes + "\ntouch: no such item: 7\n  openBrokenScreen  console_test.cpp:"));
    EXPECT_THAT(printed, HasSubstr("::TestBody"));
    EXPECT_THAT(printed, Not(HasSubstr("guarded")));
    EXPECT_THAT(printed, EndsWith("\n" + dashes));

    printed.clear();
    // Something that is no std::exception must be caught as well.
    EXPECT_FALSE(guarded("touch", [] { throw 5; }));
    EXPECT_THAT(printed, HasSubstr("touch: unknown error\n"));
}

TEST(Console, ATapMayPrintAndFail) {
    int taken = 0;
    ConsoleTap outer([&](std::string_view) { ++taken; });
    {
        ConsoleTap tap([&](std::string_view line) {
            print("seen: ", line);
            fail("no room for this line");
        });
        EXPECT_FALSE(guarded("frame", [] { fail("first"); }));
    }
    print("after");
    // While the inner tap lives, the outer one gets nothing, not even what the inner prints
    // itself. It counts just "after", printed once the inner is gone.
    EXPECT_EQ(taken, 1);
}

}  // namespace
