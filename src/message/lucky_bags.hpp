#pragma once
// Six prizes in six closed bags (3012): a free one each day, then for diamonds. The last one brings new bags.
#include "message/item.hpp"

struct LuckyPrizeRow {
    static constexpr auto table = "act_lucky_bag";
    std::int32_t id{}, mid{};
    std::int64_t amount{};
    std::int32_t weight{};  // how often it is among the six
    FIELDS(LuckyPrizeRow, id, mid, amount, weight);
};
struct LuckyPrize {
    std::int32_t libId{}, mid{};
    std::int64_t amount{};
    FIELDS(LuckyPrize, libId, mid, amount);
};
inline constexpr std::int32_t luckyBags = 6;

struct LuckyBagsAsk {
    static constexpr int id = 116155;
    FIELDS(LuckyBagsAsk);
};
struct LuckyBagsReply {
    static constexpr int id = 516155;
    std::map<std::int32_t, std::int32_t> gotStatus;  // by bag, from 1: the `libId` that was in it; 0: it is closed
    std::vector<LuckyPrize> luckyBags;
    std::int32_t freeLotteryTimes{}, costLottryTimes{}, costRfeTimes{};  // today: opened for nothing, and paid for
    std::int64_t actLeftTime{}, zeroLeftTime{};
    FIELDS(LuckyBagsReply, gotStatus, luckyBags, freeLotteryTimes, costLottryTimes, costRfeTimes, actLeftTime,
           zeroLeftTime);
};
struct LuckyBagOpenAsk {
    static constexpr int id = 116153;
    std::int32_t index{};
    FIELDS(LuckyBagOpenAsk, index);
};
struct LuckyBagOpenReply {
    static constexpr int id = 516153;
    std::int32_t index{};
    ItemEntries items;
    std::int32_t freeLotteryTimes{}, costLottryTimes{};
    std::map<std::int32_t, std::int32_t> gotStatus;
    std::vector<LuckyPrize> luckyBags;  // of the new ones, where this was the last
    FIELDS(LuckyBagOpenReply, index, items, freeLotteryTimes, costLottryTimes, gotStatus, luckyBags);
};
struct LuckyBagsRenewAsk {
    static constexpr int id = 116154;
    FIELDS(LuckyBagsRenewAsk);
};
struct LuckyBagsRenewReply {
    static constexpr int id = 516154;
    std::int32_t costRfeTimes{}, costLottryTimes{};
    std::vector<LuckyPrize> luckyBags;
    FIELDS(LuckyBagsRenewReply, costRfeTimes, costLottryTimes, luckyBags);
};
