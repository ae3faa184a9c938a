#pragma once
// What can be staked on the championship, and what it brings.
#include "message/item.hpp"
#include "message/tables.hpp"

struct ChampionshipStakesRow {  // by how many are left
    static constexpr auto table = "cross2_jingcai";
    static constexpr std::int64_t odds = 2;  // what a coin brings
    std::int32_t id{};
    std::vector<std::int64_t> moneys;
    FIELDS(ChampionshipStakesRow, id, moneys);
};
struct ChampionshipAwardRow {
    static constexpr auto table = "cross2_reward", forAll = "cross2_rewardall";
    std::int32_t id{};  // how many were left when he lost; 1: the champion
    std::string name;
    ItemEntries items;
    FIELDS(ChampionshipAwardRow, id, name, items);
};
