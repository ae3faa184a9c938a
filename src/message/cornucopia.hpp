#pragma once
// A pot that gives back more diamonds than are put in (3015), three times, each after a recharge.
#include "message/record.hpp"

struct CornucopiaAsk {
    static constexpr int id = 116162;
    FIELDS(CornucopiaAsk);
};
struct CornucopiaReply {
    static constexpr int id = 516162;
    enum State : std::int32_t { locked, ready, played };
    std::int64_t remainTime{};
    std::vector<std::int32_t> stateIndexs;  // of each step
    FIELDS(CornucopiaReply, remainTime, stateIndexs);
};
struct CornucopiaPlayAsk {
    static constexpr int id = 116163;
    FIELDS(CornucopiaPlayAsk);
};
struct CornucopiaPlayReply {
    static constexpr int id = 516163;
    std::vector<std::int32_t> stateIndexs;
    std::int32_t rangeIndex{};  // the field, from 0
    std::int64_t diamond{};
    FIELDS(CornucopiaPlayReply, stateIndexs, rangeIndex, diamond);
};

// The pot's rules.
struct PotField {
    std::int32_t hundredths{}, weight{};  // how many times the diamonds come back
};
struct PotStep {
    std::int64_t recharge{}, price{};  // diamonds
};
