#pragma once
// Keeps the time-bound state moving between the server's messages, once a second from the role login on.
#include "game/base/features.hpp"
#include "platform/timers.hpp"

class GameClock : public Feature {
public:
    void start();
    void stop();

private:
    void G_onesecond();
    void rollover(std::int64_t serverTime);

    Timer timer_;
    std::int64_t lastTick_{};  // device time; 0: none yet
};

// One unit comes back each `interval` seconds while the count is below its cap. A tick gives at most one.
struct Regeneration {
    std::int64_t count{}, cap{}, countdown{}, interval{};
    void pass(std::int64_t elapsed);
};

namespace mgr {
GameClock& Clock();
}
