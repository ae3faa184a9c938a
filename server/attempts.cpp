// Stamina and attempts that are bought with diamonds.
#include "server/server.hpp"

namespace {

enum Refusal { tooFewDiamonds = 20010001, noneLeft = 20010206, notForSale = 21030008 };
constexpr std::int32_t diamonds = 2;

struct Prices {  // of one purchase of the day, by its number
    std::int32_t id{}, buy_tl{}, buy_tx{}, buy_jjc{};
    FIELDS(Prices, id, buy_tl, buy_tx, buy_jjc);
};

struct Offer {
    std::int32_t counter, left;  // properties: what is bought, and how often it still can be
    std::int32_t amount;         // that one purchase gives
    std::int32_t Prices::*price;
};
constexpr Offer offers[] = {{40411, 40321, 5, &Prices::buy_tl},
                            {40421, 40322, 1, &Prices::buy_tx},
                            {40431, 40324, 5, &Prices::buy_jjc}};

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
    std::int32_t& made = player.state<Purchases>().made[ask.stype];
    const Table<Prices> prices("buy_count_price");
    const Prices* next = prices.find(made + 1);
    if (!next || !player.pay(diamonds, next->*offer->price)) return s.refuse<BuyCountReply>(tooFewDiamonds);
    player.setProperties({{offer->counter, player.property(offer->counter) + offer->amount}, {offer->left, left - 1}});
    ++made;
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
