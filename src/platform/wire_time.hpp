#pragma once
#include <chrono>

// Seconds, by a clock that no test turns: how long somebody at the other end of a line has said nothing.
inline double wireTime() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}
