#pragma once
// Gifts of the activity hub for who grows, and for who comes back day after day.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_DENGJIJL = 40709,    // level gifts (activity 1003) claimable
    READND_TTHL_REDP = 40732,  // daily gifts activity (1015)
    READND_DLYL_REDP = 40777,  // closed-beta login activity (1035)
    ACTIVE_SIGN = 40784,       // open-beta sign-in activity (1036): 1 can sign
    READND_TTHL_NEW = 40799,   // daily gifts activity, second version (1041)
};
}

// --- 1003: for levels ---

struct LevelGiftsAsk {
    static constexpr int id = 116041;
    FIELDS(LevelGiftsAsk);
};
struct LevelGiftsReply {
    static constexpr int id = 516041;
    enum State : std::int32_t { waiting = 1 };
    std::map<std::int32_t, std::int32_t> awards;  // by level; one that was reached and isn't here has been taken
    FIELDS(LevelGiftsReply, awards);
};
struct LevelGiftAsk {
    static constexpr int id = 116042;
    std::int32_t level{};
    FIELDS(LevelGiftAsk, level);
};
struct LevelGiftReply {
    static constexpr int id = 516042;
    static constexpr int alreadyTaken = 21070011, notReached = 21070012;
    std::int32_t level{};
    FIELDS(LevelGiftReply, level);
};

// --- ladders of seven days, climbed one a day ---

namespace ladder_sign {
enum : std::int32_t { closed, waiting, taken };  // today's gift
}

struct DayGiftAsk {  // 1015: a single one
    static constexpr int id = 116142;
    FIELDS(DayGiftAsk);
};
struct DayGiftReply {
    static constexpr int id = 516142;
    std::int32_t sign{}, days{};  // those before today
    std::int64_t leftTime{};      // of today
    FIELDS(DayGiftReply, sign, days, leftTime);
};
struct DayGiftClaimAsk {
    static constexpr int id = 116143;
    FIELDS(DayGiftClaimAsk);
};
struct DayGiftClaimReply {
    static constexpr int id = 516143;
    ItemEntries items;
    FIELDS(DayGiftClaimReply, items);
};

struct LaddersAsk {  // 1041: three, numbered from 1
    static constexpr int id = 116207;
    FIELDS(LaddersAsk);
};
struct LaddersReply {
    static constexpr int id = 516207;
    std::map<std::int32_t, std::int32_t> signMap, daysMap;
    std::int64_t leftTime{};
    FIELDS(LaddersReply, signMap, daysMap, leftTime);
};
struct LadderClaimAsk {
    static constexpr int id = 116208;
    std::int32_t index{};
    FIELDS(LadderClaimAsk, index);
};
struct LadderClaimReply {
    static constexpr int id = 516208;
    std::map<std::int32_t, std::int32_t> signMap;
    ItemEntries items;
    FIELDS(LadderClaimReply, signMap, items);
};

// --- 1035: for each of seven days on which the player has logged in ---

struct LoginDaysAsk {
    static constexpr int id = 116191;
    FIELDS(LoginDaysAsk);
};
struct LoginDaysReply {
    static constexpr int id = 516191;
    std::map<std::int32_t, std::int32_t> signMap;  // 1: taken
    std::int32_t curDay{};
    std::int64_t leftTime{};
    FIELDS(LoginDaysReply, signMap, curDay, leftTime);
};
struct LoginDayAsk {
    static constexpr int id = 116192;
    std::int32_t reqType{};
    FIELDS(LoginDayAsk, reqType);
};
struct LoginDayReply {
    static constexpr int id = 516192;
    std::int32_t reqType{}, reqTypeSign{};
    ItemEntries items;
    FIELDS(LoginDayReply, reqType, reqTypeSign, items);
};

// --- 1036: seven days, each with a second helping for a VIP level ---

struct OpeningDaysAsk {
    static constexpr int id = 116193;
    enum Type : std::int32_t { state, claim };
    std::int32_t index{}, type{};
    FIELDS(OpeningDaysAsk, index, type);
};
struct OpeningDaysReply {
    static constexpr int id = 516193;
    std::int32_t type{}, index{}, day{};
    std::int32_t isDoubleAward{};
    std::map<std::int32_t, std::int32_t> dayStateMap;  // 0: open, 1: taken; the others are still to come
    std::vector<std::int32_t> vipNotGetAwardList;
    ItemEntries itemList;
    FIELDS(OpeningDaysReply, type, index, day, isDoubleAward, dayStateMap, vipNotGetAwardList, itemList);
};
