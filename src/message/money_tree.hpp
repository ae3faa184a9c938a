#pragma once
// The money tree: whoever pays some diamonds shakes gold out of it.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_ZHAOCAI = 40441,   // money-tree count that the limited-time activity hub shows for activity 1001
    ZHAOCAI_NEW_RP = 40921,  // money tree activity (1001)
};
}

inline constexpr std::int32_t shakesAtOnce = 10;

struct MoneyTreeAsk {
    static constexpr int id = 116011;
    FIELDS(MoneyTreeAsk);
};
struct MoneyTreeReply {
    static constexpr int id = 516011;
    std::int32_t zCount{}, maxCount{};  // that are left today, and of how many
    FIELDS(MoneyTreeReply, zCount, maxCount);
};

struct ShakeAsk {
    static constexpr int id = 116012;
    std::int32_t count{1};
    FIELDS(ShakeAsk, count);
};
struct Shaken {
    std::int64_t value{};  // gold
    std::int32_t type{1};  // above 1: luck, see `ShakeLuckRow`
    FIELDS(Shaken, value, type);
};
struct ShakeReply {
    static constexpr int id = 516012;
    std::int32_t zCount{};
    std::vector<Shaken> moneyJbCrit;  // one for each shake
    FIELDS(ShakeReply, zCount, moneyJbCrit);
};

struct ShakeGoldRow {
    static constexpr auto table = "zhaocai_count";
    std::int32_t id{};  // the player's level
    std::int64_t reward_jb{};
    FIELDS(ShakeGoldRow, id, reward_jb);
};
struct ShakeLuckRow {
    static constexpr auto table = "zhaocai_luck";
    std::int32_t id{}, times{1}, weight{};  // how much more falls, and how likely that is
    FIELDS(ShakeLuckRow, id, times, weight);
};
