#pragma once
// Diamonds that are frozen for a while and come out as more (1019): so many times a day, one after the other.
#include "message/record.hpp"

struct DiamondIceRow {
    static constexpr auto table = "act_diamond_ice";
    std::int32_t id{};                                  // the day of the event
    std::vector<std::vector<std::int64_t>> costStatus;  // each time: what goes in, and what comes out
    std::vector<std::int64_t> wait;                     // seconds, after each but the last
    FIELDS(DiamondIceRow, id, costStatus, wait);

    std::int64_t sum() const {
        std::int64_t all = 0;
        for (const auto& time : costStatus) all += time.at(1);
        return all;
    }
};

struct DiamondIceAsk {
    static constexpr int id = 116146;
    FIELDS(DiamondIceAsk);
};
struct DiamondIceReply {
    static constexpr int id = 516146;
    enum Type : std::int32_t { state = 1, exchanged };
    std::int32_t day{}, count{};  // exchanges made today
    std::int64_t remainTime{};    // until the next one
    std::int32_t type{};
    FIELDS(DiamondIceReply, day, count, remainTime, type);
};
struct DiamondIceExchangeAsk {
    static constexpr int id = 116147, reply = DiamondIceReply::id;
    FIELDS(DiamondIceExchangeAsk);
};
