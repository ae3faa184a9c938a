#pragma once
// Packs that the evolution palaces sell, a few of each a day. Both hubs have one, and they talk alike.
#include "message/item.hpp"

struct PalacePackRow {
    std::int32_t id{}, price{}, original_price{}, count{};
    std::string name;
    ItemEntries gifts;
    FIELDS(PalacePackRow, id, price, original_price, count, name, gifts);
};

template <int first>
struct PalaceMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct Reply {
        static constexpr int id = first + 400'000;
        std::map<std::int32_t, std::int32_t> canBuys;  // by pack; those that are missing: as often as the table says
        std::int64_t lastTime{}, todayTime{};          // until it closes, and until midnight
        FIELDS(Reply, canBuys, lastTime, todayTime);
    };
    struct BuyAsk {
        static constexpr int id = first + 1;
        std::int32_t buyId{}, buyCount{1};
        FIELDS(BuyAsk, buyId, buyCount);
    };
    struct BuyReply {
        static constexpr int id = first + 400'001;
        ItemEntries items;
        FIELDS(BuyReply, items);
    };
};
struct LimitedPalace : PalaceMessages<116101> {
    static constexpr std::int32_t event = 3003;
    static constexpr const char* packs = "special_palace_conf";
};
struct OpeningPalace : PalaceMessages<116121> {
    static constexpr std::int32_t event = 1011;
    static constexpr const char* packs = "open_act_jhsd";
};
