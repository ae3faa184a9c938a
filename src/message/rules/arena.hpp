#pragma once
// The goods of the arena's shop, and what the ladder pays.
#include <vector>

#include "message/item.hpp"
#include "message/rules/costs.hpp"

struct ArenaGoods {
    ItemId item{};
    std::int64_t amount{}, price{};  // for so many badges
    std::int32_t level{}, limit{};   // which the player needs; purchases
    FIELDS(ArenaGoods, item, amount, price, level, limit);
};
struct ArenaAward {
    ItemId item{};
    std::int64_t amount{};
    std::int32_t rank{}, limit{};  // the worst rank at which it can be bought
    std::vector<Cost> costs{};
    FIELDS(ArenaAward, item, amount, rank, limit, costs);
};
const std::vector<ArenaGoods>& arenaGoods();
const std::vector<ArenaAward>& arenaAwards();

// At a rank of the ladder.
struct ArenaPay {
    struct Prize {
        ItemId item{};
        std::int64_t amount{};
        std::int32_t weight{};
    };
    std::int64_t badges{};      // for a victory
    std::vector<Prize> prizes;  // one of them, too
};
ArenaPay arenaPayAt(std::int32_t rank);
std::int32_t arenaDistanceAt(std::int32_t rank);  // to the next opponent
