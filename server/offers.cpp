/*
 * Checks and takes payments, and sells offers from shops. A sale goes through limit, bag room and
 * money in that order, and nothing changes before all three have passed; only then are the
 * purchases counted and the goods given. `charge` asks `costsFault` about every cost before it
 * pays the first one.
 */
#include "server/offers.hpp"

#include "message/crystals.hpp"
#include "message/guild.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"

int costsFault(Player& player, const std::vector<Cost>& costs) {
    const auto fallsShort = [&](const Cost& cost) { return player.money(cost.type) < cost.amount; };
    const auto missing = std::ranges::find_if(costs, fallsShort);
    if (missing == costs.end()) return 0;
    switch (missing->type) {
        case money::gold: return status::tooLittleGold;
        case money::diamonds: return status::tooFewDiamonds;
        case money::badges: return status::tooFewBadges;
        case money::guildPoints: return guild::tooLittleContribution;
        case money::crystals: return CrystalPacksReply::tooFewCrystals;
        default: return status::tooFewItems;
    }
}

int charge(Player& player, const std::vector<Cost>& costs) {
    if (const int fault = costsFault(player, costs)) return fault;
    for (const Cost& cost : costs) player.pay(cost.type, cost.amount);
    return 0;
}

bool payOne(Player& player, const std::vector<Cost>& prices) {
    // Stops at the first price that can be paid, so the order of `prices` decides which money
    // goes.
    return std::ranges::any_of(prices, [&](const Cost& price) { return player.pay(price.type, price.amount); });
}

int sell(Player& player, const Offer& offer, std::int32_t times, std::int32_t& bought) {
    // With a limit of 10 and 7 bought, 3 more pass and 4 are refused.
    if (times < 1 || times > offer.limit - bought) return status::usedUp;
    if (!hasRoom(player, {{offer.item, offer.amount * times}})) return status::bagFull;
    if (const int fault = charge(player, offer.costs)) return fault;
    bought += times;
    player.give(offer.item, offer.amount * times);
    happened(player, Deed::goodsBought, times, offer.shop);
    return 0;
}
