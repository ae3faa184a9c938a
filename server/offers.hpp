#pragma once
// What is for sale, however the table of the shop writes it.
#include "message/rules/costs.hpp"
#include "message/shop.hpp"
#include "server/player.hpp"

struct Offer {
    ItemId item{};
    std::int64_t amount{1};   // for one purchase
    std::int32_t limit{};     // of all purchases
    std::vector<Cost> costs;  // of those that are made now
    shop_id::Id shop{};
};
// Takes the money and gives the goods, and counts in `bought`; or nothing happens, and it gives the status that says
// why.
int sell(Player& player, const Offer& offer, std::int32_t times, std::int32_t& bought);

// All of them, or none. Both give the status for the money that falls short; 0: none does.
int charge(Player& player, const std::vector<Cost>& costs);
bool payOne(Player& player, const std::vector<Cost>& prices);    // the first that he can pay; false: none
int costsFault(Player& player, const std::vector<Cost>& costs);  // without paying
