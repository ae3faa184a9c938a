#pragma once
// Two gifts as thanks for patience after an update, for whoever recharges in these days.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { UPDATE_GIFT_RP = 40800 };  // update gift activity (1042)
}

struct UpdateGiftRow {
    static constexpr auto table = "act_update_gift";
    std::int32_t id{}, quota{};  // diamonds recharged
    ItemEntries gifts;
    FIELDS(UpdateGiftRow, id, quota, gifts);
};

struct UpdateGiftAsk {
    static constexpr int id = 116209;
    enum Type : std::int32_t { show, claim };
    std::int32_t index{}, type{};
    FIELDS(UpdateGiftAsk, index, type);
};
struct UpdateGiftReply {
    static constexpr int id = 516209;
    enum State : std::int32_t { ready = 1, taken };
    std::int32_t type{};
    std::int64_t remainTime{};
    std::map<std::int32_t, std::int32_t> signMap;  // a gift that isn't in it waits
    ItemEntries itemList;
    FIELDS(UpdateGiftReply, type, remainTime, signMap, itemList);
};
