#pragma once
// A wheel of six prizes, for one of each of four tokens. The limited hub (3007) and the festival of the double eleven
// (2003) have one.
#include "message/item.hpp"

template <int first>
struct TokenWheelMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct Reply {
        static constexpr int id = first + 400'000;
        std::int64_t leftTime{};
        FIELDS(Reply, leftTime);
    };
    struct DrawAsk {
        static constexpr int id = first + 1;
        std::int32_t playType{};  // 1: as often as the tokens last, at most ten times
        FIELDS(DrawAsk, playType);
    };
    struct DrawReply {
        static constexpr int id = first + 400'001;
        std::int32_t gotIndex{};  // the field that is on top at the end, from 0
        ItemEntries items;
        FIELDS(DrawReply, gotIndex, items);
    };
};
struct LimitedWheel : TokenWheelMessages<116138> {
    static constexpr std::int32_t event = 3007;
};
struct FestivalWheel : TokenWheelMessages<116072> {
    static constexpr std::int32_t event = 2003;
};
