/*
 * Describes two exchanges: tiers of recharged diamonds that yield crystals, and packs with a price
 * in crystals and diamonds. Each has a row for its configuration and one pair of request and
 * reply, in which `type` tells a look at the state from an action.
 */
#pragma once
// Crystals for recharging (1039), and what they buy.
#include "message/item.hpp"
#include "message/player.hpp"

namespace property_index {
enum : std::int32_t { ATT_40797 = 40797 };  // crystal shop activity (1039)
}

struct CrystalTierRow {
    static constexpr ItemId item = item_id::CRYSTALS;
    std::int32_t id{};
    std::int64_t recharge_gold{};  // diamonds, ten for a yuan
    std::int64_t crsytal_num{};
    FIELDS(CrystalTierRow, id, recharge_gold, crsytal_num);
};
struct CrystalPackRow {
    static constexpr std::int32_t endless = 9999;
    std::int32_t id{};
    std::string title_name;
    std::int32_t level{};
    std::int64_t cost_crsytal{}, cost_diamond{};
    std::int32_t count{};  // of times; `endless`: without a limit
    ItemEntries awardList;
    FIELDS(CrystalPackRow, id, title_name, level, cost_crsytal, cost_diamond, count, awardList);
};

struct CrystalTiersAsk {
    static constexpr int id = 116200;
    // Counted from 0, so a request left at its defaults only asks for the state.
    enum Type : std::int32_t { state, claim };
    std::int32_t type{}, cfgId{};
    FIELDS(CrystalTiersAsk, type, cfgId);
};
struct CrystalTiersReply {
    static constexpr int id = 516200;
    // Counted from 1, so a 0 in `stateMap` would be neither of these.
    enum State : std::int32_t { waiting = 1, taken };
    std::int32_t type{};
    std::map<std::int32_t, std::int32_t> stateMap;  // of those that are reached
    FIELDS(CrystalTiersReply, type, stateMap);
};

struct CrystalPacksAsk {
    static constexpr int id = 116201;
    enum Type : std::int32_t { state, exchange };
    std::int32_t type{}, cfgId{};
    FIELDS(CrystalPacksAsk, type, cfgId);
};
struct CrystalPacksReply {
    static constexpr int id = 516201;
    static constexpr int tooFewCrystals = 20010239;
    std::int32_t type{};
    // The reply may end after `type`; this map and the list then keep what the record held, which
    // is nothing in a new one.
    std::map<std::int32_t, std::int32_t> countMap;  // exchanges made
    ItemEntries itemList;
    FIELDS(CrystalPacksReply, type, countMap, itemList);
};
