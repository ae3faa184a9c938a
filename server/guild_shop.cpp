// The guild's shop takes what its people have contributed.
#include "message/guild_shop.hpp"

#include "message/rules/guild.hpp"
#include "server/guild.hpp"
#include "server/offers.hpp"
#include "server/shelf.hpp"

namespace {

// Sells goods for guild points in two ways: from a stall whose goods are drawn by chance, and from
// a fixed list with limits for each day. Both are kept in the player's GuildShop. Stall requests
// go through stallOf(), which fills an empty stall and lets its time pass before anything is shown
// or sold; the fixed list is sold by exchange(). Both ways end in sell(), which gets an Offer and
// how much was bought before.
struct GuildShop {
    Shelf stall;
    std::map<std::int32_t, std::int32_t> exchanged;  // today
    FIELDS(GuildShop, stall, exchanged);
};

// --- what is there by chance ---

void fill(Shelf& stall) {
    // The purchases are forgotten along with the old goods: they are kept by id, so goods drawn a
    // second time would otherwise appear as bought.
    constexpr std::size_t places = 8;
    stall.bought.clear();
    stall.fill(guildTables().goods, places, &GuildGoodsRow::weight);
}

Shelf& stallOf(Player& player) {
    Shelf& stall = player.state<GuildShop>().stall;
    if (stall.goods.empty()) fill(stall);
    stall.passTime(guildRestocking());
    return stall;
}

Joined goodsOn(const Shelf& stall) {
    Joined goods;
    for (const std::int32_t id : stall.goods) goods.push_back(joined(id, std::ranges::count(stall.bought, id)));
    return goods;
}

void showStall(Session& s, const GuildStallAsk& ask) {
    Player& player = s.player();
    if (!guildOf(player)) return s.refuse<GuildStallReply>(guild::noGuild);
    Shelf& stall = stallOf(player);
    if (ask.type == GuildStallAsk::others) {
        // Paid before filling, so that whoever can't have other goods keeps those he sees.
        if (const int fault = stall.payForOthers(player, guildRestocking())) return s.refuse<GuildStallReply>(fault);
        fill(stall);
    }
    s.reply(GuildStallReply{goodsOn(stall), stall.untilFree(guildRestocking()), stall.freeUsed, stall.paidUsed,
                            player.money(money::guildPoints)});
}

// The id must be on this player's stall, not just in the table. The limit of 1 lets him buy it
// once until the stall is filled anew; the purchase is kept as an id in the list, added when
// sell() has reported no fault.
int buy(Player& player, Shelf& stall, std::int32_t id) {
    const GuildGoodsRow* goods = guildTables().goods.find(id);
    if (!goods || !std::ranges::count(stall.goods, id)) return status::notHere;
    auto bought = static_cast<std::int32_t>(std::ranges::count(stall.bought, id));
    const Offer offer{goods->item_id, goods->amount, 1, {{money::guildPoints, goods->money_gx}}, shop_id::guild};
    if (const int fault = sell(player, offer, 1, bought)) return fault;
    stall.bought.push_back(id);
    return 0;
}

void sellFromStall(Session& s, const GuildStallBuyAsk& ask) {
    Player& player = s.player();
    if (!guildOf(player)) return s.refuse<GuildStallBuyReply>(guild::noGuild);
    Shelf& stall = stallOf(player);
    if (const int fault = buy(player, stall, ask.index)) return s.refuse<GuildStallBuyReply>(fault);
    s.reply(GuildStallBuyReply{goodsOn(stall), player.money(money::guildPoints)});
}

// --- what can always be had ---

int exchange(Player& player, const Guild& guild, const GuildExchangeAsk& ask) {
    const GuildExchangeRow* goods = guildTables().exchanges.find(ask.index);
    if (!goods) return status::notHere;
    if (guild.level < goods->guild_level) return status::notYet;
    // The cost is for all he asks, so 4 pieces at 30 make 120, while `amount` stays that of a
    // single one. The count goes in as the map's own entry, since nothing else here adds to it.
    return sell(player,
                {.item = goods->itemId,
                 .amount = goods->amount,
                 .limit = goods->count,
                 .costs = {{money::guildPoints, goods->price * ask.amount}},
                 .shop = shop_id::guild},
                ask.amount, player.state<GuildShop>().exchanged[goods->id]);
}

void showExchange(Session& s, const GuildExchangeAsk& ask) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildExchangeReply>(guild::noGuild);
    if (ask.type == GuildExchangeAsk::exchange)
        if (const int fault = exchange(s.player(), *guild, ask)) return s.refuse<GuildExchangeReply>(fault);
    s.reply(GuildExchangeReply{s.player().state<GuildShop>().exchanged});
}

// The stall keeps its goods and what was bought of them, so a new day alone doesn't bring back
// something sold out.
const NewDays restocked{[](Player& player) {
    auto& shop = player.state<GuildShop>();
    shop.exchanged.clear();
    shop.stall.paidUsed = 0;
}};

const Handlers shop{on<GuildStallAsk>(showStall), on<GuildStallBuyAsk>(sellFromStall),
                    on<GuildExchangeAsk>(showExchange)};

}  // namespace
