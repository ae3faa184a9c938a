// The stall in the tower: a few things out of many, one of them cheaper.
#include "message/rules/tower.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/tower.hpp"

namespace {

struct TowerStall {
    // Things that were bought stay in the list with nothing left to buy, so it doesn't become
    // empty by selling out.
    std::vector<StallGoods> goods;
    std::int32_t freeUsed{}, paidUsed{};
    // It has a meaning only while freeUsed is above 0; the first free refresh sets it anew.
    std::int64_t since{};  // one of the free ones comes back after a while
    FIELDS(TowerStall, goods, freeUsed, paidUsed, since);
};

struct Ware {
    ItemId item{};
    std::int64_t amount{}, price{}, discount{};
    std::int32_t kind{}, vip{}, weight{};
    FIELDS(Ware, item, amount, price, discount, kind, vip, weight);
};

std::int64_t setting(std::int32_t id) { return getMsgById(id).integer(); }

// Draws by weight without putting anything back, so one entry of the table can't be laid out
// twice. Entries for a higher VIP level are left out beforehand. When fewer than 8 remain, all of
// them are laid out.
std::vector<StallGoods> layOut(std::int32_t vip) {
    constexpr std::size_t places = 8;
    const Value all = getMsgById(tower_setting::stallGoods);
    std::vector<Ware> wares;
    for (const Value& ware : all.list())
        if (const Ware one = fromValue<Ware>(ware); one.vip <= vip) wares.push_back(one);
    std::vector<StallGoods> goods;
    while (goods.size() < places && !wares.empty()) {
        std::vector<std::int32_t> weights;
        for (const Ware& ware : wares) weights.push_back(ware.weight);
        const auto chosen = wares.begin() + static_cast<std::ptrdiff_t>(chance(weights));
        // The first ones drawn get the discount. With a setting of 1, only the draw that finds the
        // list empty is cheaper; a discount of 0 stands for the full price.
        const bool cheaper = std::ssize(goods) < setting(tower_setting::stallDiscounts);
        goods.push_back({chosen->item, chosen->amount, chosen->price, cheaper ? chosen->discount : 0, 1});
        wares.erase(chosen);
    }
    // Without this the cheaper things would always lie in front.
    std::ranges::shuffle(goods, dice());
    return goods;
}

TowerStall& stallOf(Player& player) {
    TowerStall& stall = player.state<TowerStall>();
    // Filled at the first visit, so there is no need to prepare a stall for each player.
    if (stall.goods.empty()) stall.goods = layOut(player.role().vip);
    const std::int64_t wait = setting(tower_setting::stallSeconds);
    // Gives back one free refresh for each full wait and moves since on by just that much, so time
    // already waited still counts. With a wait of 3600, 2 used and 5000 seconds gone, one comes
    // back and the next needs 2200 more.
    for (; stall.freeUsed > 0 && stall.since + wait <= GameServer::now(); stall.since += wait) --stall.freeUsed;
    return stall;
}

StallState stateOf(Player& player) {
    const TowerStall& stall = stallOf(player);
    const std::int64_t next = stall.since + setting(tower_setting::stallSeconds) - GameServer::now();
    // While no free refresh is used, since is out of date, so 0 is told instead of a time worked
    // out from it.
    return {stall.goods, stall.freeUsed, stall.paidUsed, stall.freeUsed ? next : 0};
}

int buy(Player& player, std::int32_t index) {
    auto& goods = stallOf(player).goods;
    if (index < 0 || index >= std::ssize(goods)) return status::notHere;
    // A reference into the player's saved stall, so that lowering the count below lasts.
    StallGoods& one = goods[static_cast<std::size_t>(index)];
    if (one.leftBuyCount < 1) return status::usedUp;
    if (!hasRoom(player)) return status::bagFull;
    if (!player.pay(money::blackStones, one.discountPrice ? one.discountPrice : one.price)) return status::tooFewItems;
    --one.leftBuyCount;
    player.give(one.mid, one.itemAmount);
    return 0;
}

int refresh(Player& player, std::int32_t type) {
    TowerStall& stall = stallOf(player);
    if (type == TowerStallRefreshAsk::free) {
        if (stall.freeUsed >= setting(tower_setting::stallFreeRefreshes)) return status::usedUp;
        // The clock starts only with the first one used. Setting it again at a second would throw
        // away the time already waited for the first.
        if (stall.freeUsed++ == 0) stall.since = GameServer::now();
    } else {
        // Any type other than free comes here. The limit is checked before the diamonds are taken.
        if (stall.paidUsed >= towerStallRefreshes(player.role().vip)) return status::usedUp;
        if (!player.pay(money::diamonds, setting(tower_setting::stallRefreshPrice))) return status::tooFewDiamonds;
        ++stall.paidUsed;
    }
    // What was left unsold is replaced as well, and the VIP level is read afresh.
    stall.goods = layOut(player.role().vip);
    return 0;
}

// Only the paid refreshes start anew with the day; the free ones come back by time, in stallOf.
const NewDays fresh{[](Player& player) { player.state<TowerStall>().paidUsed = 0; }};

const Handlers stall{
    on<TowerStallAsk>([](Session& s, const TowerStallAsk&) { s.reply(TowerStallReply{stateOf(s.player())}); }),
    on<TowerStallBuyAsk>([](Session& s, const TowerStallBuyAsk& ask) {
        if (const int fault = buy(s.player(), ask.index)) return s.refuse<TowerStallBuyReply>(fault);
        happened(s.player(), Deed::goodsBought);
        s.reply(TowerStallBuyReply{stallOf(s.player()).goods});
    }),
    on<TowerStallRefreshAsk>([](Session& s, const TowerStallRefreshAsk& ask) {
        if (const int fault = refresh(s.player(), ask.type)) return s.refuse<TowerStallRefreshReply>(fault);
        s.reply(TowerStallRefreshReply{stateOf(s.player())});
    }),
};

}  // namespace
