#pragma once
// Lucky stars: a ring of sixteen prizes, chests for those who draw often, and the luckiest on a podium. There are three
// of them, at different times.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    LUCKY_STAR = 40766,   // lucky star activity (1032): above 0 dot
    LUCKY_STAR2 = 40798,  // lucky star activity (1040): above 0 dot
    LUCKY_STAR3 = 40802,  // lucky star activity (1043): above 0 dot
};
}

struct StarPrizeDrawn {
    ItemEntry item;
    std::int32_t isDoubleFlag{};  // see `ItemEntry`
    FIELDS(StarPrizeDrawn, item, isDoubleFlag);
};
struct StarLeader {
    Id64 roleId;
    std::string playerName;
    std::int32_t sex{};
    std::int64_t luckValue{}, popValue{};  // draws, and praises
    std::int32_t isPopKing{};
    FIELDS(StarLeader, roleId, playerName, sex, luckValue, popValue, isPopKing);
};

template <int first>
struct LuckyStarMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct Reply {
        enum Chest : std::int32_t { ready = 1, opened };
        static constexpr int id = first + 400'000;
        std::int64_t remainTime{};
        std::int32_t isShowType{};                                  // 1: only the ranks stand
        std::int32_t freeTime{}, praiseExFreeTime{}, praiseTime{};  // today: draws, earned by praising; praises
        std::map<std::int32_t, std::int32_t> treasureStateList;     // of the chests that are reached, from 0
        std::int64_t luckyValue{}, popValue{};
        std::int32_t rank{};
        FIELDS(Reply, remainTime, isShowType, freeTime, praiseExFreeTime, praiseTime, treasureStateList, luckyValue,
               popValue, rank);
    };
    struct DrawAsk {
        static constexpr int id = first + 1;
        std::int32_t type{};  // 1: ten at once
        FIELDS(DrawAsk, type);
    };
    struct DrawReply {
        static constexpr int id = first + 400'001;
        std::int32_t randIndex{};  // where the light stops, from 0
        std::vector<StarPrizeDrawn> itemList;
        FIELDS(DrawReply, randIndex, itemList);
    };
    struct RanksAsk {
        static constexpr int id = first + 2;
        FIELDS(RanksAsk);
    };
    struct RanksReply {
        static constexpr int id = first + 400'002;
        std::vector<StarLeader> rankList;
        std::int64_t remainTime{};
        FIELDS(RanksReply, rankList, remainTime);
    };
    struct PraiseAsk {
        static constexpr int id = first + 3;
        Id64 roleId;
        FIELDS(PraiseAsk, roleId);
    };
    struct PraiseReply {
        static constexpr int id = first + 400'003;
        std::vector<StarLeader> rankList;
        std::int64_t remainTime{};
        FIELDS(PraiseReply, rankList, remainTime);
    };
    struct ChestAsk {
        static constexpr int id = first + 4;
        std::int32_t index{};
        FIELDS(ChestAsk, index);
    };
    struct ChestReply {
        static constexpr int id = first + 400'004;
        std::map<std::int32_t, std::int32_t> treasureStateList;
        ItemEntries itemList;
        FIELDS(ChestReply, treasureStateList, itemList);
    };
};

struct LuckyStar1 : LuckyStarMessages<116180> {
    static constexpr std::int32_t event = 1032, mark = property_index::LUCKY_STAR, rules = 35;
    static constexpr auto table = "act_lucky_star", card = "xingyunzhixing_shenka_1";
};
struct LuckyStar2 : LuckyStarMessages<116202> {
    static constexpr std::int32_t event = 1040, mark = property_index::LUCKY_STAR2, rules = 39;
    static constexpr auto table = "act_lucky_star_2", card = "xingyunzhixing_shenka_2";
};
struct LuckyStar3 : LuckyStarMessages<116210> {
    static constexpr std::int32_t event = 1043, mark = property_index::LUCKY_STAR3, rules = 39;
    static constexpr auto table = "act_lucky_star_3", card = "xingyunzhixing_shenka_3";
};
