// Screens for ourselves. The client has no names for them: nothing there leads to them.
#include "game/views/debug/just_test.hpp"
#include "tools/draw/example.hpp"

VIEW_NAME(JUST_TEST, "debug.Just_test")
VIEW(JUST_TEST, Just_test)

namespace {

const Example tiles{view::JUST_TEST, [] { return std::any(); }, Example::seasoned};

}  // namespace
