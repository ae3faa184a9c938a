#pragma once
// Seven prizes, one a day, until all are won: chance chooses. The limited hub (3006) and the festival of the double
// eleven (2002) have them.
#include "message/item.hpp"
#include "message/property_index.hpp"

template <int first>
struct PrizeDayMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct Reply {
        static constexpr int id = first + 400'000;
        std::vector<std::int32_t> gotGoods;  // their places, from 0
        std::int32_t awardSign{};            // 1: today's was drawn
        std::int64_t leftTime{}, dayLeft{};  // until it ends, and until midnight
        FIELDS(Reply, gotGoods, awardSign, leftTime, dayLeft);
    };
    struct DrawAsk {
        static constexpr int id = first + 1;
        FIELDS(DrawAsk);
    };
    struct DrawReply {
        static constexpr int id = first + 400'001;
        std::vector<std::int32_t> gotGoods;  // the last one: what was just won
        std::int32_t awardSign{};
        ItemEntries items;
        FIELDS(DrawReply, gotGoods, awardSign, items);
    };
};
struct LimitedPrizeDays : PrizeDayMessages<116134> {
    static constexpr std::int32_t event = 3006, mark = property_index::RICHRANKNUM;
};
struct FestivalPrizeDays : PrizeDayMessages<116069> {
    static constexpr std::int32_t event = 2002, mark = property_index::REAND_11_REAND;
};
