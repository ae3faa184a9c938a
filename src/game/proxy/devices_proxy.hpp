/*
 * Forwards device and wheel asks unchanged through request; callers build them and get the proxy
 * from Tvx.
 */
#pragma once
// Devices. Their screen hears the replies.
#include "game/manager/proxy.hpp"
#include "message/devices.hpp"

class TvxProxy : public BaseProxy {
public:
    TvxProxy();
    void send_129001(const DeviceAsk& ask) { request(ask); }
    void send_129002(const WheelAsk& ask) { request(ask); }
};

namespace proxy {
TvxProxy& Tvx();
}
