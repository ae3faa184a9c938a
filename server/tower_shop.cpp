// The tower's shop takes black stones: goods for everybody, awards for those who have gathered many stars on one way
// up.
#include "message/rules/tower.hpp"
#include "message/tower.hpp"
#include "server/offers.hpp"
#include "server/tower.hpp"

namespace {

// The rows are positions in towerAwards. A count can be 0, since looking one up with [] in
// buyAward or in the mark creates its entry.
Joined awardsOf(Player& player) {
    Joined list;
    for (const auto& [row, times] : towerOf(player).awardsBought) list.push_back(joined(row, times));
    return list;
}

int exchange(Player& player, const TowerExchangeAsk& ask) {
    const auto& rows = getTowerEquipConf();
    const auto goods = std::ranges::find(rows, ask.index, &TowerGoodsRow::id);
    if (goods == rows.end()) return status::notHere;
    TowerRun& run = towerOf(player);
    // The limit is held against mostStars, not against the stars of the present way up.
    if (run.mostStars < goods->star_limit) return status::notYet;
    // The cost is for the whole amount: at a price of 30, 4 of them cost 120. The row's own count
    // goes along as the last argument, and starts at 0 for goods that the player hasn't bought
    // before.
    return sell(player,
                {.item = goods->itemId,
                 .amount = goods->amount,
                 .limit = goods->count,
                 .costs = {{money::blackStones, goods->price * ask.amount}},
                 .shop = shop_id::tower},
                ask.amount, run.goodsBought[goods->id]);
}

std::int32_t awardLimit() { return static_cast<std::int32_t>(getMsgById(tower_setting::awardLimit).integer()); }

int buyAward(Player& player, std::int32_t index) {
    // The index is a position in the table, counted from 0, and awardsBought is keyed by it too.
    // If the order of the table changed, saved counts would belong to other awards.
    if (index < 0 || index >= std::ssize(towerAwards())) return status::notHere;
    const TowerAward& award = towerAwards()[static_cast<std::size_t>(index)];
    TowerRun& run = towerOf(player);
    if (run.mostStars < award.star) return status::notYet;
    return sell(player, {award.item, award.amount, awardLimit(), {{money::blackStones, award.price}}, shop_id::tower},
                1, run.awardsBought[index]);
}

// An award that he has stars enough for, and hasn't bought yet.
const Updates mark{[](Player& player) {
    if (!hasOpened(player, "climbtower.ClimbTowerView")) return;
    TowerRun& run = towerOf(player);
    std::int64_t waits = 0;
    // One award that fits is enough to make waits 1. The stars are compared first, so an award out
    // of reach gets no entry in awardsBought here.
    for (std::int32_t index = 0; index < std::ssize(towerAwards()); ++index)
        waits |= towerAwards()[static_cast<std::size_t>(index)].star <= run.mostStars &&
                 run.awardsBought[index] < awardLimit();
    // The property is set only when its value changes, so a call that finds nothing new leaves it
    // alone.
    if (player.property(property_index::TOWER_SHOP_RP) != waits)
        player.setProperty(property_index::TOWER_SHOP_RP, waits);
}};

const Handlers shop{
    on<TowerGoodsAsk>([](Session& s, const TowerGoodsAsk&) {
        s.reply(TowerGoodsReply{towerOf(s.player()).mostStars, towerOf(s.player()).goodsBought});
    }),
    on<TowerAwardsAsk>([](Session& s, const TowerAwardsAsk&) {
        s.reply(TowerAwardsReply{awardsOf(s.player()), towerOf(s.player()).mostStars});
    }),
    on<TowerExchangeAsk>([](Session& s, const TowerExchangeAsk& ask) {
        if (const int fault = exchange(s.player(), ask)) return s.refuse<TowerExchangeReply>(fault);
        s.reply(TowerExchangeReply{towerOf(s.player()).goodsBought});
    }),
    on<TowerAwardAsk>(
        [](Session& s, const TowerAwardAsk& ask) {
            // The purchase comes first, so that awardsOf already holds the new count when the
            // reply is built.
            if (const int fault = buyAward(s.player(), ask.index)) return s.refuse<TowerAwardReply>(fault);
            s.reply(TowerAwardReply{awardsOf(s.player())});
        },
        {property_index::TOWER_SHOP_RP}),
};

}  // namespace
