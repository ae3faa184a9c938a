#pragma once
// Four eggs to be hatched, one at a time (1020). The first costs nothing; each can have the next one in it.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { HATCH = 40747 };  // hatch activity (1020)
}

struct HatchRow {
    static constexpr auto table = "act_hatch";
    std::int32_t id{};
    std::int64_t hatch_time{};                             // seconds
    ItemEntries cost_item;                                 // none for the first
    std::vector<std::vector<std::int64_t>> expect_reward;  // an item, the least and the most that come
    FIELDS(HatchRow, id, hatch_time, cost_item, expect_reward);
};

struct HatchingAsk {
    static constexpr int id = 116164;
    FIELDS(HatchingAsk);
};
struct HatchingReply {
    static constexpr int id = 516164;
    enum State : std::int32_t { idle, hatching, hatched };
    std::int32_t eggId{}, state{};
    std::int64_t finishTime{};    // seconds to wait
    std::int32_t doubleReward{};  // not 0: it comes twice, for he has recharged
    FIELDS(HatchingReply, eggId, state, finishTime, doubleReward);
};
struct HatchStartAsk {
    static constexpr int id = 116165;
    std::int32_t eggId{};
    FIELDS(HatchStartAsk, eggId);
};
struct HatchStartReply {
    static constexpr int id = 516165;
    std::int32_t eggId{}, state{};
    std::int64_t finishTime{};
    std::int32_t doubleReward{};
    FIELDS(HatchStartReply, eggId, state, finishTime, doubleReward);
};
struct HatchClaimAsk {
    static constexpr int id = 116166;
    std::int32_t eggId{};
    FIELDS(HatchClaimAsk, eggId);
};
struct HatchClaimReply {
    static constexpr int id = 516166;
    std::vector<std::string> itemList;  // "item_amount", once
    std::int32_t doubleReward{};
    FIELDS(HatchClaimReply, itemList, doubleReward);
};
