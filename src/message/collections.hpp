#pragma once
// What is found in battles while an activity lasts: the collectors' race (3016), and gifts for so many (1033).
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    RED_SJ_GET = 40769,   // collect-gifts activity (1033) claimable
    RED_COLLECT = 40772,  // collector activity (3016)
};
}

struct EventDropRow {
    static constexpr auto table = "activity_drop";
    struct Drop {
        ItemId item{};
        std::int32_t amount{}, chance{};  // in ten thousandths
        FIELDS(Drop, item, amount, chance);
    };
    std::int32_t id{}, dropId{};                                    // the activity, and what is collected there
    std::vector<Drop> pt_drop, jy_drop, em_drop, tm_drop, wj_drop;  // stages by difficulty, the tower, the daily ruins
    FIELDS(EventDropRow, id, dropId, pt_drop, jy_drop, em_drop, tm_drop, wj_drop);
};

// --- the collectors ---

namespace collectors {
inline constexpr std::int32_t event = 3016;
inline constexpr std::int32_t lastDays = 2;  // in which nothing is found any more: it is exchanged
}  // namespace collectors

struct CollectorsExchangeRow {
    static constexpr auto table = "act_collect_man_exchange";
    std::int32_t id{};
    ItemEntries itemList;
    ItemEntry need_con;
    std::int32_t limit_num{};
    FIELDS(CollectorsExchangeRow, id, itemList, need_con, limit_num);
};
struct CollectorsPrizeRow {
    static constexpr auto table = "act_collect_man_rank";
    std::int32_t id{};  // the place; 0: whoever has found anything
    ItemEntries itemList;
    FIELDS(CollectorsPrizeRow, id, itemList);
};
struct CollectorsAsk {
    static constexpr int id = 116187;
    FIELDS(CollectorsAsk);
};
struct Collector {
    std::string roleName;
    std::int64_t value{};
    std::int32_t ranking{};
    FIELDS(Collector, roleName, value, ranking);
};
struct CollectorsReply {
    static constexpr int id = 516187;
    std::int64_t leftTime{}, dropLeftTime{};  // until it ends, and until nothing more is found
    std::int32_t dropId{};
    std::int64_t curPackNum{}, myCollectNum{};  // held, and found in all
    std::int32_t myRank{}, myRankAwardSign{};   // 1: taken
    std::vector<Collector> ranking;
    std::map<std::int32_t, std::int32_t> exchMap;  // exchanges left, by row
    FIELDS(CollectorsReply, leftTime, dropLeftTime, dropId, curPackNum, myCollectNum, myRank, myRankAwardSign, ranking,
           exchMap);
};
struct CollectorsClaimAsk {
    static constexpr int id = 116188;
    enum Type : std::int32_t { exchange = 1, prize };
    std::int32_t reqType{}, awardId{}, exchgNum{};
    FIELDS(CollectorsClaimAsk, reqType, awardId, exchgNum);
};
struct CollectorsClaimReply {
    static constexpr int id = 516188;
    std::int32_t reqType{};
    std::int64_t curPackNum{};
    std::map<std::int32_t, std::int32_t> exchMap;
    ItemEntries gotItems;
    FIELDS(CollectorsClaimReply, reqType, curPackNum, exchMap, gotItems);
};

// --- gifts for so many ---

struct CollectionGiftRow {
    static constexpr auto table = "act_collect_gift";
    std::int32_t id{};
    ItemEntry need_con;
    ItemEntries itemList;
    FIELDS(CollectionGiftRow, id, need_con, itemList);
};
struct CollectionGiftsAsk {
    static constexpr int id = 116185;
    FIELDS(CollectionGiftsAsk);
};
struct CollectionGiftsReply {
    static constexpr int id = 516185;
    std::int64_t leftTime{};
    std::map<std::int32_t, std::int64_t> spMap;    // what is collected, and how many he has found
    std::map<std::int32_t, std::int32_t> signMap;  // rows that he has taken
    FIELDS(CollectionGiftsReply, leftTime, spMap, signMap);
};
struct CollectionGiftAsk {
    static constexpr int id = 116186;
    std::int32_t reqType{};  // the row
    FIELDS(CollectionGiftAsk, reqType);
};
struct CollectionGiftReply {
    static constexpr int id = 516186;
    ItemEntries items;
    FIELDS(CollectionGiftReply, items);
};
