#pragma once
// The player's devices. Each of their wheels makes the whole line-up stronger.
#include "message/record.hpp"

namespace device_status {
enum Code : int { atTop = 21800001, tooLittle = 21800002 };
}

struct DeviceAsk {
    static constexpr int id = 129001;
    std::int32_t tvxType{};
    FIELDS(DeviceAsk, tvxType);
};
struct DeviceReply {
    static constexpr int id = 529001;
    std::int32_t tvxType{};
    std::map<std::int32_t, std::int32_t> signMap;  // levels, by what the wheel raises
    FIELDS(DeviceReply, tvxType, signMap);
};

struct WheelAsk {  // one level more
    static constexpr int id = 129002;
    std::int32_t upType{};  // see `wheelKey`
    FIELDS(WheelAsk, upType);
};
struct WheelReply {
    static constexpr int id = 529002;
    std::map<std::int32_t, std::int32_t> signMap;  // those that have changed
    FIELDS(WheelReply, signMap);
};
