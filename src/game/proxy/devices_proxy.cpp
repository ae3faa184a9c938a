/*
 * Registers the device and wheel replies without handlers of its own.
 */
#include "game/proxy/devices_proxy.hpp"

FEATURE(proxy, Tvx, TvxProxy)

TvxProxy::TvxProxy() {
    add<DeviceReply>();
    add<WheelReply>();
}
