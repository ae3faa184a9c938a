/*
 * Finds wheels by packed numbers: wheel 3012 is property 12 of device 3, and its level 5 is row
 * 3'012'005. The player's level caps a wheel, too.
 */
#include "message/rules/devices.hpp"

#include "platform/engine.hpp"

const DeviceTables& deviceTables() { return engine().files().kept<DeviceTables>(); }

const WheelRow* wheelAt(std::int32_t wheel, std::int32_t level) {
    return deviceTables().wheels.find(std::int64_t{wheel} * 1000 + level);
}

std::int64_t wheelCap(std::int32_t wheel, std::int64_t playerLevel) {
    if (const DeviceRow* device = deviceTables().devices.find(wheel / 1000))
        for (const Property& own : device->value)
            if (own.type == wheel % 1000) return std::min(own.value, playerLevel);
    return 0;
}
