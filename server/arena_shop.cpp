// The arena's shop: goods for badges, and awards for those who have climbed high enough.
#include "message/arena.hpp"
#include "message/rules/arena.hpp"
#include "server/arena.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"

namespace {

struct ArenaPurchases {
    TimesBought goods, awards;  // by place, by rank
    FIELDS(ArenaPurchases, goods, awards);
};

// The client shows `itemStateMap` by the rank that an award asks for.
ArenaPurchases& purchasesOf(Player& player) { return player.state<ArenaPurchases>(); }

bool payAll(Player& player, const std::vector<Cost>& costs) {
    const auto hasIt = [&](const Cost& cost) { return player.money(cost.type) >= cost.amount; };
    if (!std::ranges::all_of(costs, hasIt)) return false;
    for (const Cost& cost : costs) player.pay(cost.type, cost.amount);
    return true;
}

int exchange(Player& player, const ArenaExchangeAsk& ask) {
    const auto place = static_cast<std::size_t>(ask.index);
    if (ask.index < 0 || place >= arenaGoods().size()) return status::notHere;
    const ArenaGoods& goods = arenaGoods()[place];
    std::int32_t& bought = purchasesOf(player).goods[ask.index];
    if (ask.amount < 1 || ask.amount > goods.limit - bought) return status::usedUp;
    if (player.role().roleLevel < goods.level) return status::notYet;
    if (!hasRoom(player)) return status::bagFull;
    if (!player.pay(money::badges, goods.price * ask.amount)) return status::tooFewBadges;
    bought += ask.amount;
    player.give(goods.item, goods.amount * ask.amount);
    return 0;
}

int buyAward(GameServer& server, Player& player, std::int32_t index) {
    const auto place = static_cast<std::size_t>(index);
    if (index < 0 || place >= arenaAwards().size()) return status::notHere;
    const ArenaAward& award = arenaAwards()[place];
    std::int32_t& bought = purchasesOf(player).awards[award.rank];
    if (bought >= award.limit) return status::usedUp;
    if (arenaRankOf(server, player) > award.rank) return status::notYet;
    if (!hasRoom(player)) return status::bagFull;
    if (!payAll(player, award.costs)) return status::tooFewBadges;
    ++bought;
    player.give(award.item, award.amount);
    player.setProperty(property_index::ATHLETICS_SHOP_RP, 0);
    return 0;
}

const Handlers shop{
    on<ArenaGoodsAsk>([](Session& s, const ArenaGoodsAsk&) {
        s.reply(ArenaGoodsReply{purchasesOf(s.player()).goods, arenaRankOf(s.server, s.player())});
    }),
    on<ArenaAwardsAsk>([](Session& s, const ArenaAwardsAsk&) {
        s.reply(ArenaAwardsReply{arenaRankOf(s.server, s.player()), purchasesOf(s.player()).awards});
    }),
    on<ArenaExchangeAsk>([](Session& s, const ArenaExchangeAsk& ask) {
        if (const int fault = exchange(s.player(), ask)) return s.refuse<ArenaExchangeReply>(fault);
        happened(s.player(), Deed::goodsBought, ask.amount);
        s.reply(ArenaExchangeReply{purchasesOf(s.player()).goods});
    }),
    on<ArenaAwardAsk>([](Session& s, const ArenaAwardAsk& ask) {
        if (const int fault = buyAward(s.server, s.player(), ask.index)) return s.refuse<ArenaAwardReply>(fault);
        happened(s.player(), Deed::goodsBought);
        s.reply(ArenaAwardReply{purchasesOf(s.player()).awards});
    }),
};

}  // namespace
