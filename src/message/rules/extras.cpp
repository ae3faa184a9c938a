/*
 * Prices additional purchases and tells how many of them the VIP level permits. One table of rules
 * ties each kind to its column of prices and to its VIP limit, so both questions start from the
 * same rule. Duels have no column and take their prices from a list in their own settings.
 */
#include "message/rules/extras.hpp"

#include "message/rules/duels.hpp"
#include "message/rules/vip.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

struct PriceRow {
    std::int32_t id{};  // the number of the purchase, from 1
    std::int32_t buy_tl{}, buy_chuling{}, buy_rest_fb{}, buy_pata_rest{}, buy_pata_boss_price{}, buy_guild_fb_count{},
        buy_tx{}, buy_dsj{}, buy_zhaocai{}, buy_cross{}, buy_dayfb{}, buy_jjc{};
    FIELDS(PriceRow, id, buy_tl, buy_chuling, buy_rest_fb, buy_pata_rest, buy_pata_boss_price, buy_guild_fb_count,
           buy_tx, buy_dsj, buy_zhaocai, buy_cross, buy_dayfb, buy_jjc);
};
struct Prices {
    Table<PriceRow> rows{"buy_count_price"};
};

struct Rule {
    Extra extra;
    // A pointer to a member: it picks the column, and the number of the purchase picks the row.
    std::int32_t PriceRow::*price;  // none: see `duelPrice`
    std::int32_t limit{};           // its key among the VIP levels; 0: they have no say
};
// Every kind needs an entry, for `ruleOf` dereferences what it finds without a check. Duels and
// the ladder name the same VIP limit.
constexpr Rule rules[] = {{Extra::stamina, &PriceRow::buy_tl},
                          {Extra::adventure, &PriceRow::buy_tx},
                          {Extra::arena, &PriceRow::buy_jjc, 40363},
                          {Extra::stage, &PriceRow::buy_rest_fb, 40364},
                          {Extra::tower, &PriceRow::buy_pata_rest},
                          {Extra::towerElite, &PriceRow::buy_pata_boss_price, 40365},
                          {Extra::dailyDungeon, &PriceRow::buy_dayfb},
                          {Extra::worldBoss, &PriceRow::buy_chuling, 40338},
                          {Extra::duel, nullptr, 40366},
                          {Extra::guildDungeon, &PriceRow::buy_guild_fb_count, 40367},
                          {Extra::worldMap, &PriceRow::buy_dsj, 40362},
                          {Extra::moneyTree, &PriceRow::buy_zhaocai, 40323},
                          {Extra::ladder, &PriceRow::buy_cross, 40366}};

const Rule& ruleOf(Extra extra) { return *std::ranges::find(rules, extra, &Rule::extra); }

std::int64_t duelPrice(std::int64_t purchase) {
    const auto& prices = duelRule("play_buy_cost").list();
    // Purchases beyond the list cost as much as its last one: with three prices, the fifth takes
    // the third. The list must have at least one.
    return prices[static_cast<std::size_t>(std::clamp<std::int64_t>(purchase, 1, std::ssize(prices)) - 1)].integer();
}

std::int64_t priceOfOne(Extra extra, std::int64_t purchase) {
    const Table<PriceRow>& rows = engine().files().kept<Prices>().rows;
    const auto price = ruleOf(extra).price;
    if (!price) return duelPrice(purchase);
    if (const PriceRow* row = rows.find(purchase)) return row->*price;
    // Past the last row the dearest price of the column holds. The maximum is taken over all rows,
    // so their order does not matter.
    std::int32_t highest = 0;
    for (const PriceRow& row : rows) highest = std::max(highest, row.*price);
    return highest;
}

}  // namespace

std::int64_t priceOf(Extra extra, std::int64_t purchase, std::int64_t times) {
    std::int64_t sum = 0;
    // Each purchase is priced on its own, as they get dearer: from 3, two times adds up the third
    // and the fourth. For no times the sum is 0.
    for (std::int64_t next = purchase; next < purchase + times; ++next) sum += priceOfOne(extra, next);
    return sum;
}

std::int64_t mostOf(Extra extra, std::int64_t vip) {
    // Stands for no limit where VIP levels have no say.
    constexpr std::int64_t anyNumber = 1'000'000;
    const std::int32_t limit = ruleOf(extra).limit;
    return limit ? vipLimit(vip, limit) : anyNumber;
}
