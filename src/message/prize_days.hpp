#pragma once
// Seven prizes, one a day, until all are won: chance chooses. The limited hub (3006) and the festival of the double
// eleven (2002) have them.
#include "message/activities.hpp"
#include "message/double_eleven.hpp"
#include "message/item.hpp"

struct PrizesWon {
    std::vector<std::int32_t> gotGoods;  // their places, from 0
    std::int32_t awardSign{};            // 1: today's was drawn
    std::int64_t leftTime{};             // until it ends
    FIELDS(PrizesWon, gotGoods, awardSign, leftTime);
};
template <int first>
struct PrizeDayMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct DrawAsk {
        static constexpr int id = first + 1;
        FIELDS(DrawAsk);
    };
    struct DrawReply {
        static constexpr int id = first + 400'001;
        static constexpr int nothingWaits = -1;
        std::vector<std::int32_t> gotGoods;  // the last one: what was just won
        std::int32_t awardSign{};
        ItemEntries items;
        FIELDS(DrawReply, gotGoods, awardSign, items);
    };
};
struct LimitedPrizeDays : PrizeDayMessages<116134> {
    static constexpr std::int32_t event = 3006, mark = property_index::RICHRANKNUM;
    struct Reply : PrizesWon {
        static constexpr int id = 516134;
        std::int64_t dayLeft{};  // until midnight
        FIELDS(Reply, gotGoods, awardSign, leftTime, dayLeft);
    };
};
struct FestivalPrizeDays : PrizeDayMessages<116069> {
    static constexpr std::int32_t event = 2002, mark = property_index::REAND_11_REAND;
    struct Reply : PrizesWon {
        static constexpr int id = 516069;
        FIELDS(Reply, gotGoods, awardSign, leftTime);
    };
};
