// Stamina and attempts that are bought with diamonds.
#include "server/server.hpp"

namespace {

enum Refusal { tooFewDiamonds = 20010001, noneLeft = 20010206, notForSale = 21030008 };
constexpr std::int32_t diamonds = 2, price = 20;

struct Offer {
    std::int32_t counter, left;  // properties: what is bought, and how often it still can be
    std::int32_t amount;         // that one purchase gives
};
constexpr Offer offers[] = {{40411, 40321, 5}, {40421, 40322, 1}, {40431, 40324, 5}};

struct Purchases {
    std::map<std::int32_t, std::int32_t> made;  // by counter
    FIELDS(Purchases, made);
};

void buy(Session& s, const BuyCountAsk& ask) {
    Player& player = s.player();
    const auto offer = std::ranges::find(offers, ask.stype, &Offer::counter);
    if (offer == std::end(offers)) return s.refuse<BuyCountReply>(notForSale);
    const std::int64_t left = player.property(offer->left);
    if (left < 1) return s.refuse<BuyCountReply>(noneLeft);
    if (!player.pay(diamonds, price)) return s.refuse<BuyCountReply>(tooFewDiamonds);
    player.setProperties({{offer->counter, player.property(offer->counter) + offer->amount}, {offer->left, left - 1}});
    ++player.state<Purchases>().made[ask.stype];
    s.reply(BuyCountReply{ask.stype, static_cast<std::int32_t>(left - 1)});
}

// Counted in what the purchases give.
void tellPurchases(Session& s, const BuyStaminaAsk& ask) {
    const auto offer = std::ranges::find(offers, ask.stype, &Offer::counter);
    if (offer == std::end(offers)) return s.refuse<BuyStaminaReply>(notForSale);
    const auto left = static_cast<std::int32_t>(s.player().property(offer->left));
    s.reply(BuyStaminaReply{left * offer->amount, s.player().state<Purchases>().made[ask.stype] * offer->amount});
}

const Handlers attempts{on<BuyCountAsk>(buy), on<BuyStaminaAsk>(tellPurchases)};

}  // namespace
