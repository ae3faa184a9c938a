#pragma once
// The red packet: some diamonds, by chance.
#include "message/record.hpp"

struct RedPacketAsk {
    static constexpr int id = 116161;
    FIELDS(RedPacketAsk);
};
struct RedPacketReply {
    static constexpr int id = 516161;
    std::int64_t diamond{};  // in the one that was opened last
    std::int32_t count{};    // that were opened
    std::int64_t remainTime{};
    FIELDS(RedPacketReply, diamond, count, remainTime);
};
struct RedPacketOpenAsk {
    static constexpr int id = 116160;
    FIELDS(RedPacketOpenAsk);
};
struct RedPacketOpenReply {
    static constexpr int id = 516160;
    std::int64_t diamond{};
    std::int32_t count{};
    FIELDS(RedPacketOpenReply, diamond, count);
};
