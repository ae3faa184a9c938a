// What players buy for diamonds, some of it each day: the goods at the tavern's bar, and attempts.
#include "message/lucky.hpp"
#include "message/player.hpp"
#include "server/server.hpp"

namespace {

enum Refusal { tooFewDiamonds = 20010005, usedUp = 20010206, soldOut = 20010238 };
constexpr std::int32_t diamonds = 2;

struct Purchases {
    std::int64_t day{};
    std::map<std::int32_t, std::int32_t> goods, attempts;  // of that day, by row and by counter
    FIELDS(Purchases, day, goods, attempts);
};

// --- attempts ---

struct PriceRule {
    std::int32_t id{}, buy_tl{}, buy_tx{};
    FIELDS(PriceRule, id, buy_tl, buy_tx);
};
struct Counter {
    std::int32_t property, purchasesLeft, thing;  // the thing restores as much as one purchase does
    std::int32_t PriceRule::*price;
};
constexpr Counter counters[] = {{40411, 40321, 221011001, &PriceRule::buy_tl},
                                {40421, 40322, 221011008, &PriceRule::buy_tx}};
constexpr std::int64_t aDay = 5;

const Counter* counterOf(std::int32_t property) {
    const auto found = std::ranges::find(counters, property, &Counter::property);
    return found == std::end(counters) ? nullptr : &*found;
}

Purchases& purchasesOf(Player& player) {
    auto& made = player.state<Purchases>();
    if (const std::int64_t today = GameServer::now() / 86400; made.day != today) {
        made = {today, {}, {}};
        for (const Counter& counter : counters) player.setProperty(counter.purchasesLeft, aDay);
    }
    return made;
}

void buyAttempts(Session& s, const BuyCountAsk& ask) {
    Player& player = s.player();
    const Counter* counter = counterOf(ask.stype);
    if (!counter) return;
    std::int32_t& made = purchasesOf(player).attempts[ask.stype];
    const std::int64_t left = player.property(counter->purchasesLeft);
    if (left < 1) return s.refuse<BuyCountReply>(usedUp);
    const Table<PriceRule> prices("buy_count_price");
    const PriceRule* price = prices.find(made + 1);
    if (!price || !player.pay(diamonds, price->*counter->price)) return s.refuse<BuyCountReply>(tooFewDiamonds);
    ++made;
    player.setProperty(counter->purchasesLeft, left - 1);
    player.setProperty(ask.stype, player.property(ask.stype) + s.server.items.find(counter->thing)->exp);
    s.reply(BuyCountReply{ask.stype, ask.count});
}

// Counts points, not purchases.
void countAttempts(Session& s, const BuyStaminaAsk& ask) {
    const Counter* counter = counterOf(ask.stype);
    if (!counter) return;
    const std::int32_t points = s.server.items.find(counter->thing)->exp;
    const std::int32_t made = purchasesOf(s.player()).attempts[ask.stype];
    const auto left = static_cast<std::int32_t>(s.player().property(counter->purchasesLeft));
    s.reply(BuyStaminaReply{left * points, made * points});
}

// --- the tavern's bar ---

int buyGoods(Player& player, const LuckyShopAsk& ask) {
    const Table<LuckyShopRow> bar("lucky_shop");
    const LuckyShopRow* goods = bar.find(ask.index);
    if (!goods) return soldOut;
    std::int32_t& bought = purchasesOf(player).goods[ask.index];
    if (ask.amount < 1 || ask.amount > goods->limitAt(player.role().vip) - bought) return soldOut;
    std::int64_t price = 0;
    for (std::int32_t purchase = 1; purchase <= ask.amount; ++purchase) price += goods->priceOf(bought + purchase);
    if (!player.pay(diamonds, price)) return tooFewDiamonds;
    bought += ask.amount;
    player.give(goods->itemId, std::int64_t{goods->amount} * ask.amount);
    return 0;
}

void shop(Session& s, const LuckyShopAsk& ask) {
    const bool buys = ask.type == LuckyShopAsk::purchase;
    if (const int fault = buys ? buyGoods(s.player(), ask) : 0) return s.refuse<LuckyShopReply>(fault);
    s.reply(LuckyShopReply{ask.type, buys ? ask.index : 0, purchasesOf(s.player()).goods});
}

void countGoods(Session& s, const LuckyCountAsk& ask) {
    s.reply(LuckyCountReply{purchasesOf(s.player()).goods[ask.index]});
}

const Handlers purchases{on<BuyCountAsk>(buyAttempts), on<BuyStaminaAsk>(countAttempts), on<LuckyShopAsk>(shop),
                         on<LuckyCountAsk>(countGoods)};

}  // namespace
