#pragma once
// The overlay that shows that the player waits.
#include <functional>

struct LoadingStyle {
    bool quiet{};
};
struct LoadingEnd {
    std::function<void()> then;
};

// One at a time. A quiet one is seen through and lets touches pass.
void G_Loading(bool quiet = false);
// With an end action it stays for at least a second, then runs it; without one it goes at once, and an end action that
// still waits there goes with it.
void G_LoadingEnd(std::function<void()> then = {});
