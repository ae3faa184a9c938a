// The arena's shop: goods for badges, and awards for those who have climbed high enough.
#include "message/arena.hpp"
#include "message/rules/arena.hpp"
#include "server/arena.hpp"
#include "server/offers.hpp"

namespace {

// Sells two kinds of things through one path. Goods are picked by their place in arenaGoods, ask
// for a player level and can be bought several at a time; awards are picked by place too, but ask
// for a rank in the arena and go one by one. Both end in sell, which is handed the counter from
// ArenaPurchases that belongs to the row. The replies and the mark in the client read those same
// counters, next to the player's present rank.
struct ArenaPurchases {
    TimesBought goods, awards;  // by place, by rank
    FIELDS(ArenaPurchases, goods, awards);
};

// The client shows `itemStateMap` by the rank that an award asks for.
ArenaPurchases& purchasesOf(Player& player) { return player.state<ArenaPurchases>(); }

int exchange(Player& player, const ArenaExchangeAsk& ask) {
    const auto place = static_cast<std::size_t>(ask.index);
    if (ask.index < 0 || place >= arenaGoods().size()) return status::notHere;
    const ArenaGoods& goods = arenaGoods()[place];
    if (player.level() < goods.level) return status::notYet;
    // The cost is multiplied here, goods.amount is not, and ask.amount goes along by itself: at a
    // price of 50, asking for 3 states a cost of 150 badges.
    return sell(player,
                {.item = goods.item,
                 .amount = goods.amount,
                 .limit = goods.limit,
                 .costs = {{money::badges, goods.price * ask.amount}},
                 .shop = shop_id::arena},
                ask.amount, purchasesOf(player).goods[ask.index]);
}

int buyAward(GameServer& server, Player& player, std::int32_t index) {
    const auto place = static_cast<std::size_t>(index);
    if (index < 0 || place >= arenaAwards().size()) return status::notHere;
    const ArenaAward& award = arenaAwards()[place];
    // A smaller rank is better: rank 80 passes for an award that asks for 100, rank 101 doesn't.
    if (arenaRankOf(server, player) > award.rank) return status::notYet;
    // Counted under the rank, not the place as with goods, so two awards asking for the same rank
    // would share one count.
    return sell(player, {award.item, award.amount, award.limit, award.costs, shop_id::arena}, 1,
                purchasesOf(player).awards[award.rank]);
}

// An award that he stands high enough for, and hasn't bought yet.
const Updates mark{[](Player& player) {
    // Must come before arenaRankOf, which puts a newcomer at the end of the ladder; otherwise an
    // update would enter players for whom the arena is still closed.
    if (!hasOpened(player, "athletics.AthleticsView")) return;
    const std::int32_t rank = arenaRankOf(player.server(), player);
    const std::int64_t waits = std::ranges::any_of(arenaAwards(), [&](const ArenaAward& award) {
        return rank <= award.rank && purchasesOf(player).awards[award.rank] < award.limit;
    });
    if (player.property(property_index::ATHLETICS_SHOP_RP) != waits)
        player.setProperty(property_index::ATHLETICS_SHOP_RP, waits);
}};

const Handlers shop{
    on<ArenaGoodsAsk>([](Session& s, const ArenaGoodsAsk&) {
        s.reply(ArenaGoodsReply{purchasesOf(s.player()).goods, arenaRankOf(s.server, s.player())});
    }),
    on<ArenaAwardsAsk>([](Session& s, const ArenaAwardsAsk&) {
        s.reply(ArenaAwardsReply{arenaRankOf(s.server, s.player()), purchasesOf(s.player()).awards});
    }),
    on<ArenaExchangeAsk>([](Session& s, const ArenaExchangeAsk& ask) {
        if (const int fault = exchange(s.player(), ask)) return s.refuse<ArenaExchangeReply>(fault);
        s.reply(ArenaExchangeReply{purchasesOf(s.player()).goods});
    }),
    on<ArenaAwardAsk>(
        [](Session& s, const ArenaAwardAsk& ask) {
            if (const int fault = buyAward(s.server, s.player(), ask.index)) return s.refuse<ArenaAwardReply>(fault);
            s.reply(ArenaAwardReply{purchasesOf(s.player()).awards});
        },
        {property_index::ATHLETICS_SHOP_RP}),
};

}  // namespace
