#pragma once
// Work that can wait, as much of it as a frame has time for:
//     for (SpareTime spare(std::chrono::milliseconds(8)); !wanted.empty() && spare.left();) paintNext();
// Without a window it is always the same number of pieces, so that a test or a walk can be repeated.
#include <chrono>

class SpareTime {
public:
    explicit SpareTime(std::chrono::milliseconds room) : end_(Clock::now() + room) {}
    bool left() { return isMeasured ? Clock::now() < end_ : pieces_-- > 0; }

    static inline bool isMeasured{};  // since there is a window

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point end_;
    int pieces_{8};
};
