#pragma once
// Keeps the time-bound state moving between the server's messages, once a second from the role login on.
#include "game/base/features.hpp"
#include "message/property_index.hpp"
#include "platform/timers.hpp"

class GameClock : public Feature {
public:
    void start();
    void stop();

private:
    void G_onesecond();
    static void askAnew();
    void rollover(std::int64_t before, std::int64_t serverTime);

    Timer timer_;
    std::int64_t lastTick_{};  // device time; 0: none yet
    std::int64_t lastSeen_{};  // server time then
};

// What comes back to the role with time, by its properties.
struct RoleCounter {
    std::int32_t count, cap, countdown, interval;
    bool waits{};  // until its interval is told, which the login doesn't do
};
namespace counters {
using namespace property_index;
inline constexpr RoleCounter stamina{TILI, MAX_TILI, TILI_TIMES, TILI_TIMES_RESET};
inline constexpr RoleCounter adventure{ADVENT_COUNT, ADVENT_MAXCOUNT, ADVENT_TIMES, ADVENT_TIMES_RESET, true};
inline constexpr RoleCounter arena{ATHLETICS_COUT, ATHLETICS_MAX, ATHLETICS_TIMES_LAST, ATHLETICS_TIMES_RESET};
}  // namespace counters

// One unit comes back each `interval` seconds while the count is below its cap. A tick gives at most one.
struct Regeneration {
    std::int64_t count{}, cap{}, countdown{}, interval{};
    static Regeneration of(const RoleCounter& counter);
    void pass(std::int64_t elapsed);
    std::int64_t untilNext() const { return countdown == interval ? 0 : countdown; }
    std::int64_t untilFull() const;
};

namespace mgr {
GameClock& Clock();
}
