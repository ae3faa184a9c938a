#pragma once
// The desktop has no platform that takes money. This one plays it: nobody pays, but the game's server hears of each
// order, signed, as it would from a platform.
#include <list>

#include "game/base/client.hpp"
#include "platform/net.hpp"
#include "platform/timers.hpp"

class TestTill : public Feature {
public:
    void take(const Value::Map& order);  // the outcome comes as a result of the bridge

private:
    struct Payment {
        std::string notice, bought;
        HttpRequest request{};
        Timer again{};
        bool answered{};
    };
    static void tellServer(Payment& payment);

    std::list<Payment> payments_;
};

namespace mgr {
TestTill& Till();
}
