/*
 * Turns the settings of one lucky star, named by its table, into prizes, chests and awards. The
 * readers keep the order of the lists, so a position in the result is the position in the table.
 */
#include "message/rules/lucky_star.hpp"

#include "message/rules/constants.hpp"

static ItemEntries itemsIn(const Value& list) {
    ItemEntries items;
    for (const Value& one : list.list()) items.push_back(fromValue<ItemEntry>(one));
    return items;
}

std::vector<StarPrize> starPrizes(std::string_view table) {
    // Rows are read by position, and the columns in between are passed over.
    constexpr int item = 1, amount = 2, weight = 5;  // in a row of the ring
    std::vector<StarPrize> prizes;
    for (const Value& row : setting(table, "itemList").list())
        prizes.push_back({{.mId = static_cast<ItemId>(row[item].integer()), .amount = row[amount].integer()},
                          static_cast<std::int32_t>(row[weight].integer())});
    return prizes;
}

std::vector<StarChest> starChests(std::string_view table) {
    const Value &luck = setting(table, "treasure_lucky_value"), &items = setting(table, "treasure_items");
    std::vector<StarChest> chests;
    // The two lists run in parallel: the items at a position belong to the luck at the same one.
    // The luck list alone sets how many chests there are.
    for (int at = 0; at < std::ssize(luck.list()); ++at) chests.push_back({luck[at].integer(), itemsIn(items[at])});
    return chests;
}

std::vector<ItemEntries> starAwards(std::string_view table) {
    std::vector<ItemEntries> awards;
    for (const Value& place : setting(table, "rank_items").list()) awards.push_back(itemsIn(place));
    return awards;
}

ItemEntries popularityAward(std::string_view table) { return itemsIn(setting(table, "pop_items")); }
