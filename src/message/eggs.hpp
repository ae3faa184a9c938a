#pragma once
// Eggs to be broken: four in a row, whose numbers make diamonds (1047, 1048), and a golden one for mallets (3002).
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    HIT_EGG_1 = 40918,  // egg activity (1047)
    HIT_EGG_2 = 40919,  // egg activity (1048)
};
}

// --- four in a row ---

struct EggRow {
    static constexpr auto table = "act_hitegg_section";
    std::int32_t id{}, egg_number{}, pre_egg_number{};  // which is broken before it; 0: none
    std::vector<std::int32_t> egg_section;              // the least and the most that is in it
    FIELDS(EggRow, id, egg_number, pre_egg_number, egg_section);
};
struct EggTimesRow {  // what is in the last one
    static constexpr auto table = "act_hitegg_double";
    std::int32_t id{};
    std::vector<std::int32_t> zs_field;                   // for numbers from there to there
    std::vector<std::vector<std::int32_t>> double_field;  // how many times, and how likely
    FIELDS(EggTimesRow, id, zs_field, double_field);
};
inline constexpr std::int32_t eggsInARow = 4;  // three digits, and how many times they come

struct EggEdition {
    std::int32_t activity{};
    const char* needs{};  // a value of activities: the recharge that unlocks the last egg
};
inline constexpr EggEdition eggEditions[] = {{1047, "hitegg_db_rechange"}, {1048, "hitegg_db_rechange1"}};

struct EggsAsk {
    static constexpr int id = 116233;
    std::int32_t actId{};
    FIELDS(EggsAsk, actId);
};
struct EggsReply {
    static constexpr int id = 516233;
    static constexpr int isOver = 21070040;
    enum Claim : std::int32_t { needsRecharge, ready, taken };
    std::map<std::int32_t, std::int32_t> eggStatusMap, eggHisValue;  // 1: it is the next; and what was in those broken
    std::int32_t czFlag{};
    std::int64_t actStartTime{}, actEndTime{};
    FIELDS(EggsReply, eggStatusMap, eggHisValue, czFlag, actStartTime, actEndTime);
};
struct EggHitAsk {
    static constexpr int id = 116234;
    enum Type : std::int32_t { hit, claim };
    std::int32_t type{}, actId{}, index{};
    FIELDS(EggHitAsk, type, actId, index);
};
struct EggHitReply {
    static constexpr int id = 516234;
    std::int64_t zsCount{};  // diamonds, as far as they are known
    FIELDS(EggHitReply, zsCount);
};

// --- the golden egg ---

struct MalletRow {
    static constexpr auto table = "special_hit_egg_conf";
    std::int32_t id{};
    std::int64_t money{}, money_zs{};  // recharged on one day: in yuan, and in diamonds
    std::int32_t hammer{};             // mallets for it
    FIELDS(MalletRow, id, money, money_zs, hammer);
};
struct GoldenEggAsk {
    static constexpr int id = 116091;
    FIELDS(GoldenEggAsk);
};
struct GoldenEggReply {
    static constexpr int id = 516091;
    std::int32_t zdCount{};  // mallets
    std::int64_t lastTime{}, sumMoneyZs{};
    std::map<std::int32_t, std::int32_t> awards;  // by tier; above 0: reached
    FIELDS(GoldenEggReply, zdCount, lastTime, sumMoneyZs, awards);
};
struct GoldenEggHitAsk {
    static constexpr int id = 116092;
    std::int32_t dztype{};  // how often: 1 or 10
    FIELDS(GoldenEggHitAsk, dztype);
};
struct GoldenEggHitReply {
    static constexpr int id = 516092;
    static constexpr int noMallets = 21070026;
    std::int32_t zdCount{};
    ItemEntries awards;
    std::vector<std::int32_t> bjs;  // for each of them; above 0: a lucky hit
    FIELDS(GoldenEggHitReply, zdCount, awards, bjs);
};
