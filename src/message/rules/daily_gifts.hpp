#pragma once
// What the daily gifts are.
#include "message/rules/sign_in.hpp"

struct LevelGiftRow {
    std::int32_t id{}, level{};
    ItemEntries gifts;
    FIELDS(LevelGiftRow, id, level, gifts);
};
struct DayGiftRow {
    std::int32_t id{};  // the day; of several ladders: the ladder, too
    ItemEntries gifts;
    std::string vip_dec;  // a word about it
    FIELDS(DayGiftRow, id, gifts, vip_dec);
};

struct DailyGifts {
    Table<LevelGiftRow> levels{"level_gift"};
    Table<DayGiftRow> ladder{"act_tthl"}, ladders{"act_tthl_2"}, logins{"act_open_seven"};
    Table<SignInRow> opening{"act_open_server_qian_dao"};
};
const DailyGifts& dailyGifts();
const LevelGiftRow* levelGift(std::int32_t level);

inline constexpr std::int32_t ladderDays = 7;
// Of the three ladders, numbered from 1: what their days count from, and what must have been recharged for them.
struct LadderRule {
    std::int32_t rows{};
    std::int64_t recharged{};  // diamonds, ten for a yuan
};
inline constexpr LadderRule ladderRules[] = {{6000, 60}, {30000, 300}, {98000, 980}};
