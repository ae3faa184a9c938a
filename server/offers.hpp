#pragma once
// What is for sale, however the table of the shop writes it.
#include "server/player.hpp"

struct Offer {
    ItemId item{};
    std::int64_t amount{1};  // for one purchase
    std::int32_t money{money::diamonds};
    std::vector<std::int32_t> prices;  // of the first purchase, the second, and so on
    std::int32_t limit{};              // of all purchases
};
// Takes the money and gives the goods, and counts in `bought`; or nothing happens, and it gives the status that says
// why.
int sell(Player& player, const Offer& offer, std::int32_t times, std::int32_t& bought);
