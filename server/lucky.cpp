// The tavern: what is sold at its bar, some of it each day.
#include "message/lucky.hpp"

#include "server/server.hpp"

namespace {

// Sells goods for diamonds, with a limit for each row and day. shop passes a purchase on to buy,
// and both read the day's counts through boughtToday, which empties them when the day has changed.
// The price of a piece depends on how many were bought before it.
enum Refusal { tooFewDiamonds = 20010005, soldOut = 20010238 };
constexpr std::int32_t diamonds = 2;

struct BarTab {
    std::int64_t day{};
    std::map<std::int32_t, std::int32_t> bought;  // of that day, by row
    FIELDS(BarTab, day, bought);
};

std::map<std::int32_t, std::int32_t>& boughtToday(Player& player) {
    constexpr std::int64_t secondsOfDay = 86400;
    auto& tab = player.state<BarTab>();
    if (const std::int64_t today = GameServer::now() / secondsOfDay; tab.day != today) tab = {today, {}};
    return tab.bought;
}

int buy(Player& player, const LuckyShopAsk& ask) {
    const Table<LuckyShopRow> bar("lucky_shop");
    const LuckyShopRow* goods = bar.find(ask.index);
    if (!goods) return soldOut;
    // A reference into the saved tab, so the addition below is kept.
    std::int32_t& bought = boughtToday(player)[ask.index];
    if (ask.amount < 1 || ask.amount > goods->limitAt(player.role().vip) - bought) return soldOut;
    std::int64_t price = 0;
    // Prices each piece by its own place: with 2 bought and 3 wanted, it adds up the prices of the
    // 3rd, 4th and 5th.
    for (std::int32_t purchase = 1; purchase <= ask.amount; ++purchase) price += goods->priceOf(bought + purchase);
    // Nothing is counted or given until this has succeeded.
    if (!player.pay(diamonds, price)) return tooFewDiamonds;
    bought += ask.amount;
    player.give(goods->itemId, std::int64_t{goods->amount} * ask.amount);
    return 0;
}

void shop(Session& s, const LuckyShopAsk& ask) {
    const bool buys = ask.type == LuckyShopAsk::purchase;
    if (const int fault = buys ? buy(s.player(), ask) : 0) return s.refuse<LuckyShopReply>(fault);
    s.reply(LuckyShopReply{ask.type, buys ? ask.index : 0, boughtToday(s.player())});
}

void countPurchases(Session& s, const LuckyCountAsk& ask) {
    s.reply(LuckyCountReply{boughtToday(s.player())[ask.index]});
}

const Handlers lucky{on<LuckyShopAsk>(shop), on<LuckyCountAsk>(countPurchases)};

}  // namespace
