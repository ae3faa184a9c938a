#include "server/offers.hpp"

#include "message/steps.hpp"

int sell(Player& player, const Offer& offer, std::int32_t times, std::int32_t& bought) {
    if (times < 1 || times > offer.limit - bought) return status::usedUp;
    std::int64_t price = 0;
    for (std::int32_t purchase = 1; purchase <= times; ++purchase) price += stepAt(offer.prices, bought + purchase);
    if (!player.pay(offer.money, price))
        return offer.money == money::gold ? status::tooLittleGold : status::tooFewDiamonds;
    bought += times;
    player.give(offer.item, offer.amount * times);
    return 0;
}
