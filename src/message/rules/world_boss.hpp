#pragma once
// Who comes on which day, and how often a player can strike.
#include "message/item.hpp"
#include "message/tables.hpp"

struct WorldBossRow {
    std::int32_t id{};  // the day of the week, from Monday
    std::string name;
    std::int32_t model{};
    std::vector<std::string> speak;
    FIELDS(WorldBossRow, id, name, model, speak);
};
const WorldBossRow* findWorldBoss(std::int32_t id);

struct WorldBossRules {
    std::int32_t attacks{};     // at most
    std::int64_t attackTime{};  // seconds until one comes back
};
const WorldBossRules& worldBossRules();

struct HonourGoods {
    std::int32_t id{};
    ItemId item{};
    std::int64_t amount{}, price{};
    std::int32_t level{}, limit{};  // of the player; purchases a day
    FIELDS(HonourGoods, id, item, amount, price, level, limit);
};
const Table<HonourGoods>& honourGoods();
