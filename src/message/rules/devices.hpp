#pragma once
// What the wheels of devices cost and give, level by level.
#include "message/devices.hpp"
#include "message/item.hpp"
#include "message/player.hpp"
#include "message/rules/costs.hpp"
#include "message/tables.hpp"

struct DeviceRow {
    std::int32_t id{};
    std::string src, name;        // its pictogram
    std::vector<Property> value;  // its wheels, and how far each of them goes
    FIELDS(DeviceRow, id, src, name, value);
};
struct WheelRow {
    std::int32_t id{};
    std::vector<Cost> cost_type;  // of the next level; none at the top
    PropertyMap att;
    std::int64_t power{};
    FIELDS(WheelRow, id, cost_type, att, power);
};
struct DeviceTables {
    Table<DeviceRow> devices{"tvx_title"};
    Table<WheelRow> wheels{"tvx_up"};
};
const DeviceTables& deviceTables();

constexpr std::int32_t wheelKey(std::int64_t device, std::int64_t property) {
    return static_cast<std::int32_t>(device * 1000 + property);
}
const WheelRow* wheelAt(std::int32_t wheel, std::int32_t level);
std::int64_t wheelCap(std::int32_t wheel, std::int64_t playerLevel);  // 0: there is no such wheel
