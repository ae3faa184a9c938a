// The stalls of the arena and the tower: a few things out of many, one of them cheaper.
#include "message/rules/constants.hpp"
#include "message/rules/tower.hpp"
#include "message/stall.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/offers.hpp"
#include "server/server.hpp"
#include "server/shelf.hpp"

namespace {

struct StallShelf {
    Shelf shelf;
    // Holds an id, not a place on the shelf. Ids begin at 1, so 0 means that none is cheaper.
    std::int32_t cheaper{};  // which of the goods
    FIELDS(StallShelf, shelf, cheaper);
};
struct Stalls {
    StallShelf arena, tower;
    FIELDS(Stalls, arena, tower);
};

// `id` isn't among the FIELDS: the list doesn't carry it, and `waresIn` sets it.
struct Ware {
    ItemId item{};
    std::int64_t amount{}, price{}, discount{};
    std::int32_t kind{}, vip{}, weight{}, id{};
    FIELDS(Ware, item, amount, price, discount, kind, vip, weight);
};
std::vector<Ware> waresIn(const Value& list) {
    std::vector<Ware> wares;
    for (const Value& ware : list.list()) {
        wares.push_back(fromValue<Ware>(ware));
        // The size after the push is the place counted from 1: the third ware gets 3. Shelves are
        // saved with these ids, so putting a ware in the middle of the list changes what the later
        // ids on them mean.
        wares.back().id = static_cast<std::int32_t>(wares.size());
    }
    return wares;
}

// What differs between the two stalls. The pointer to member tells which half of `Stalls` belongs
// to it, so the functions below work for both.
struct Rules {
    StallShelf Stalls::*shelf;
    shop_id::Id shop;
    std::int32_t money;
    Restocking restocking;
    std::vector<Ware> wares;
};
template <class Messages>
Rules rules();
template <>
Rules rules<ArenaStall>() {
    return {&Stalls::arena, shop_id::arena, money::badges, arenaRestocking(), waresIn(shopValue("rand_shop_items"))};
}
template <>
Rules rules<TowerStall>() {
    return {&Stalls::tower, shop_id::tower, money::blackStones, towerRestocking(),
            waresIn(getMsgById(tower_setting::stallGoods))};
}

void fill(StallShelf& stall, const Rules& rules, std::int32_t vip) {
    constexpr std::size_t places = 8;
    std::vector<Ware> open;
    // Wares above the player's VIP level are left out before the draw, so they take up no places.
    // The copies keep the ids they have in the whole list.
    std::ranges::copy_if(rules.wares, std::back_inserter(open), [&](const Ware& ware) { return ware.vip <= vip; });
    // New goods can be bought anew, even one that was used up on the old shelf.
    stall.shelf.bought.clear();
    stall.shelf.fill(open, places, &Ware::weight);
    // One of the goods just drawn becomes the cheaper one, each time the stall is filled.
    stall.cheaper = stall.shelf.goods.empty() ? 0 : stall.shelf.goods[chance(stall.shelf.goods.size())];
}

// All requests reach their stall through here, so the goods are there and the time is up to date
// before anything is bought, paid for or shown.
StallShelf& stallOf(Player& player, const Rules& rules) {
    StallShelf& stall = player.state<Stalls>().*rules.shelf;
    if (stall.shelf.goods.empty()) fill(stall, rules, player.role().vip);
    stall.shelf.passTime(rules.restocking);
    return stall;
}

std::vector<StallGoods> goodsOf(const StallShelf& stall, const Rules& rules) {
    std::vector<StallGoods> goods;
    for (const std::int32_t id : stall.shelf.goods) {
        // Ids count from 1 and the vector from 0: id 3 is wares[2].
        const Ware& ware = rules.wares[static_cast<std::size_t>(id - 1)];
        // A discount price of 0 tells that the ware has none now. The last field is how many are
        // left: 1, or 0 once the id is in `bought`.
        goods.push_back({ware.item, ware.amount, ware.price, id == stall.cheaper ? ware.discount : 0,
                         !std::ranges::count(stall.shelf.bought, id)});
    }
    return goods;
}
StallState stateOf(const StallShelf& stall, const Rules& rules) {
    return {goodsOf(stall, rules), stall.shelf.freeUsed, stall.shelf.paidUsed, stall.shelf.untilFree(rules.restocking)};
}

// `index` is a place in the list that the client was shown. `goodsOf` keeps the order of the
// shelf, so the same place serves for both lists.
int buy(Player& player, StallShelf& stall, const Rules& rules, std::int32_t index) {
    const std::vector<StallGoods> all = goodsOf(stall, rules);
    if (index < 0 || index >= std::ssize(all)) return status::notHere;
    const auto place = static_cast<std::size_t>(index);
    const StallGoods& goods = all[place];
    if (goods.leftBuyCount == 0) return status::usedUp;
    if (!hasRoom(player, {{goods.mid, goods.itemAmount}})) return status::bagFull;
    // The cheaper ware is charged at its discount; for the others that field is 0 and the full
    // price counts.
    const std::int64_t price = goods.discountPrice ? goods.discountPrice : goods.price;
    // The last step that can refuse. What follows marks the ware as bought and hands it over, so
    // nothing is paid for in vain.
    if (const int fault = charge(player, {{rules.money, price}})) return fault;
    stall.shelf.bought.push_back(stall.shelf.goods[place]);
    player.give(goods.mid, goods.itemAmount);
    happened(player, Deed::goodsBought, 1, rules.shop);
    return 0;
}

template <class Messages>
void show(Session& s, const typename Messages::StallAsk&) {
    const Rules ours = rules<Messages>();
    s.reply(typename Messages::StallReply{stateOf(stallOf(s.player(), ours), ours)});
}
template <class Messages>
void sell(Session& s, const typename Messages::StallBuyAsk& ask) {
    using Reply = typename Messages::StallBuyReply;
    const Rules ours = rules<Messages>();
    StallShelf& stall = stallOf(s.player(), ours);
    if (const int fault = buy(s.player(), stall, ours, ask.index)) return s.refuse<Reply>(fault);
    // The list is built again after the purchase, so the ware now shows 0 left.
    s.reply(Reply{goodsOf(stall, ours)});
}
template <class Messages>
void bringOthers(Session& s, const typename Messages::StallRefreshAsk&) {
    using Reply = typename Messages::StallRefreshReply;
    const Rules ours = rules<Messages>();
    StallShelf& stall = stallOf(s.player(), ours);
    // Paid before filling: whoever can't pay keeps the old goods and their marks. The VIP level is
    // read afresh for the new ones.
    if (const int fault = stall.shelf.payForOthers(s.player(), ours.restocking)) return s.refuse<Reply>(fault);
    fill(stall, ours, s.player().role().vip);
    s.reply(Reply{stateOf(stall, ours)});
}

// Just the count of paid refreshes starts again. Goods and what was bought of them stay until the
// stall is filled anew.
const NewDays nextDay{[](Player& player) {
    auto& stalls = player.state<Stalls>();
    stalls.arena.shelf.paidUsed = stalls.tower.shelf.paidUsed = 0;
}};
const Handlers stalls{
    on<ArenaStall::StallAsk>(show<ArenaStall>),
    on<ArenaStall::StallBuyAsk>(sell<ArenaStall>),
    on<ArenaStall::StallRefreshAsk>(bringOthers<ArenaStall>),
    on<TowerStall::StallAsk>(show<TowerStall>),
    on<TowerStall::StallBuyAsk>(sell<TowerStall>),
    on<TowerStall::StallRefreshAsk>(bringOthers<TowerStall>),
};

}  // namespace
