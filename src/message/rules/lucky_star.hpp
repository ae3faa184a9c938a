#pragma once
// What the lucky stars give. Each has a table of its own.
#include <string_view>

#include "message/item.hpp"

struct StarPrize {
    ItemEntry item;
    std::int32_t weight{};  // how likely
    bool isDoubleCard() const { return item.mId == doubleCard; }

    static constexpr ItemId doubleCard = -2;  // no thing: the next prize comes twice
};
std::vector<StarPrize> starPrizes(std::string_view table);  // around the ring

struct StarChest {
    std::int64_t luck{};  // that opens it
    ItemEntries items;
};
std::vector<StarChest> starChests(std::string_view table);

// Of the podium: what its places are worth.
std::vector<ItemEntries> starAwards(std::string_view table);
ItemEntries popularityAward(std::string_view table);

// On the last day nobody draws: the ranks stand.
inline constexpr std::int64_t starShowTime = 86'400;
