#pragma once
// Steps the engine until something has happened that takes real time. False: it did not, within a minute (the machine
// may be busy).
#include <chrono>
#include <functional>
#include <thread>

#include "platform/engine.hpp"

inline bool happens(
    const std::function<bool()>& something, const std::function<void()>& meanwhile = [] {}) {
    using namespace std::chrono;
    for (const auto end = steady_clock::now() + 60s; steady_clock::now() < end; std::this_thread::sleep_for(1ms)) {
        engine().step();
        meanwhile();
        if (something()) return true;
    }
    return false;
}
