/*
 * Keeps the goods of three shops, one sorted list for each, and the time at which the mystery shop
 * changes. The private setters sort and store without a word, so that a public call which fills
 * several shops announces just once. The VIP list is completed from the configuration, because the
 * server names only part of it. A purchase is then applied to the stored list without asking
 * again.
 */
#include "game/cache/shop_cache.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/recharge_conf.hpp"
#include "platform/engine.hpp"

FEATURE(cache, Shop, ShopCache)

namespace {

using namespace goods_property;

// Those of higher levels are locked; those that the server does not name any more were bought.
void addUnnamed(std::vector<ShopGoods>& goods) {
    // A copy, since `goods` grows in the loop and only what the server named should be searched.
    const std::vector<ShopGoods> named = goods;
    for (const GoodsRow& row : conf::Recharge().getAllVipItem()) {
        if (std::ranges::count(named, row.id, &ShopGoods::index)) continue;
        // For a player of VIP 4, an unnamed row of level 4 counts as bought and one of level 5 as
        // locked.
        const bool reached = row.vip <= cache::Player().getVip();
        goods.push_back({.index = row.id,
                         .mId = row.mid,
                         .amount = 1,
                         .propertys = {{MONEY, row.money_type},
                                       {PRICE, row.money_price},
                                       {STATE, reached ? ShopGoods::bought : ShopGoods::locked}}});
    }
}

// What can be bought, what will be, what was.
void sortVip(std::vector<ShopGoods>& goods) {
    std::ranges::stable_sort(goods, {}, [](const ShopGoods& one) {
        const std::int64_t state = one.property(STATE);
        // The negative puts higher states first. Bought gets 1, which comes after all of these as
        // long as no state is below 0; the index decides between equals.
        return std::pair(state == ShopGoods::bought ? 1 : -state, one.index);
    });
}

// Numbers 1 to 3 become places 0 to 2. Anything outside is drawn to the nearest, so 0 gives the
// first shop and 7 the third.
std::size_t placeOf(std::int32_t shop) { return static_cast<std::size_t>(std::clamp(shop, 1, 3) - 1); }

}  // namespace

void ShopCache::init() { DataInfo_ = {}; }

void ShopCache::setShopInfo(const GoodsReply& reply) {
    setMystery(reply.smItems, reply.lastTime, reply.todayCount);
    setGeneral(reply.items);
    setVip(reply.vipItems);
    announce(GoodsChanged{});
}

void ShopCache::resetShopInfo(const GoodsReply& reply, GoodsAsk::Shop shop) {
    // Only the list of the shop that was asked for is read; the other two stay as they are.
    if (shop == GoodsAsk::mystery) setMystery(reply.smItems, reply.lastTime, reply.todayCount);
    else if (shop == GoodsAsk::general) setGeneral(reply.items);
    else setVip(reply.vipItems);
    announce(GoodsChanged{});
}

void ShopCache::RefreshShopsmItem(const OtherGoodsReply& reply) {
    setMystery(reply.smItems, reply.lastTime, reply.todayCount);
    announce(GoodsChanged{});
}

void ShopCache::setMystery(std::vector<ShopGoods> goods, std::int64_t seconds, std::int32_t todayCount) {
    // Higher item types come first, and the index orders those of one type.
    std::ranges::stable_sort(goods, {},
                             [](const ShopGoods& one) { return std::pair(-conf::Item().getType(one.mId), one.index); });
    DataInfo_[placeOf(GoodsAsk::mystery)] = std::move(goods);
    // The seconds left become a fixed moment, so the rest can be worked out at any time without
    // counting down.
    changesAt_ = engine().wallTime() + static_cast<double>(seconds);
    todayCount_ = todayCount;
}

void ShopCache::setGeneral(std::vector<ShopGoods> goods) {
    std::ranges::stable_sort(goods, {}, &ShopGoods::index);
    DataInfo_[placeOf(GoodsAsk::general)] = std::move(goods);
}

void ShopCache::setVip(std::vector<ShopGoods> goods) {
    // The missing rows are added first, so that the sorting covers them too.
    addUnnamed(goods);
    sortVip(goods);
    DataInfo_[placeOf(GoodsAsk::vip)] = std::move(goods);
}

// What can be bought without end stays as it is.
void ShopCache::updateShopInfo(const GoodsPurchaseAsk& bought) {
    std::vector<ShopGoods>& goods = DataInfo_[placeOf(bought.stype)];
    // Index and item must both match. If the list has changed since the purchase was asked for,
    // nothing is altered or announced.
    const auto one = std::ranges::find_if(
        goods, [&](const ShopGoods& each) { return each.index == bought.index && each.mId == bought.mId; });
    if (one == goods.end() || one->amount < 0) return;
    // With 5 left, buying 2 leaves 3; with 1 left, buying 3 leaves 0 and not less.
    one->amount = std::max<std::int64_t>(0, one->amount - bought.amount);
    if (one->amount == 0) one->propertys[STATE] = ShopGoods::bought;
    // Only this shop is ordered by state. Sorting moves the goods, so `one` may not be used after
    // it.
    if (bought.stype == GoodsAsk::vip) sortVip(goods);
    announce(GoodsChanged{});
}

const std::vector<ShopGoods>& ShopCache::getTypeShopInfo(std::int32_t shop) const { return DataInfo_[placeOf(shop)]; }

const ShopGoods* ShopCache::getTypeandmidShopInfo(std::int32_t shop, ItemId mId) const {
    const std::vector<ShopGoods>& goods = getTypeShopInfo(shop);
    // The first in sorted order if several goods have this item. The pointer holds until the list
    // is replaced or sorted again.
    const auto found = std::ranges::find(goods, mId, &ShopGoods::mId);
    return found == goods.end() ? nullptr : &*found;
}

std::optional<std::int64_t> ShopCache::getlastTime() const {
    // No time is known until `setMystery` has run once.
    if (!changesAt_) return {};
    // Rounded up, so 0.2 seconds still show as 1 and 0 means that the moment has come.
    return static_cast<std::int64_t>(std::ceil(std::max(0.0, *changesAt_ - engine().wallTime())));
}
