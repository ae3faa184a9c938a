// The soul shop: cards and pieces of cards for souls, on two shelves. The second one is for VIP levels. It sells each
// thing once a day: the workshop makes more souls of some pieces than they cost here.
#include "message/rules/restocking.hpp"
#include "message/shop.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/offers.hpp"
#include "server/shelf.hpp"

namespace {

struct SoulShop {
    Shelf first, second;
    FIELDS(SoulShop, first, second);
};

template <int page>
Shelf& shelfOf(Player& player) {
    // Both shelves live in one record, and the page picks one of them at compile time; other code
    // here sees just a Shelf.
    auto& shop = player.state<SoulShop>();
    return page == 1 ? shop.first : shop.second;
}
template <int page>
const Table<SoulGoodsRow>& stock() {
    const SoulGoodsTables& all = engine().files().kept<SoulGoodsTables>();
    return page == 1 ? all.first : all.vip;
}
template <int page>
void fill(Shelf& shelf) {
    constexpr std::size_t places = 8;
    shelf.fill(stock<page>(), places, &SoulGoodsRow::weight);
}

// Every check comes before the charge, so a refusal costs nothing and leaves the shelf as it was.
// `goods` is null when no row has the asked id, and a row that exists still has to be on the
// shelf.
int buy(Player& player, Shelf& shelf, const SoulGoodsRow* goods) {
    if (!goods || !std::ranges::count(shelf.goods, goods->id)) return status::notHere;
    if (std::ranges::count(shelf.bought, goods->id)) return status::usedUp;
    if (!hasRoom(player, {{goods->mid, goods->amount}})) return status::bagFull;
    if (const int fault = charge(player, {{goods->money_type, goods->price()}})) return fault;
    shelf.bought.push_back(goods->id);
    player.give(goods->mid, goods->amount);
    happened(player, Deed::goodsBought, 1, shop_id::souls);
    return 0;
}

template <int page>
int act(Player& player, Shelf& shelf, const SoulShopAsk<page>& ask) {
    // This holds for looking as well as for buying. A type that is neither a purchase nor a
    // refresh falls through to 0, and `serve` then shows the shelf.
    if (page == 2 && player.role().vip < soulShopVip()) return status::notYet;
    if (ask.type == SoulShopAsk<page>::purchase) return buy(player, shelf, stock<page>().find(ask.cfgId));
    if (ask.type == SoulShopAsk<page>::refresh) {
        // Payment comes first: if it fails, the old goods stay. `bought` isn't cleared here, so a
        // thing bought today that turns up again is still used up.
        if (const int fault = shelf.payForOthers(player, soulRestocking())) return fault;
        fill<page>(shelf);
    }
    return 0;
}

template <int page>
void serve(Session& s, const SoulShopAsk<page>& ask) {
    Shelf& shelf = shelfOf<page>(s.player());
    // An empty shelf is filled before the request is handled, so that a purchase or a look finds
    // goods on it.
    if (shelf.goods.empty()) fill<page>(shelf);
    if (const int fault = act<page>(s.player(), shelf, ask)) return s.refuse<SoulShopReply<page>>(fault);
    shelf.passTime(soulRestocking());
    SoulShopReply<page> reply{shelf.freeUsed, shelf.paidUsed, shelf.untilFree(soulRestocking())};
    for (const std::int32_t id : shelf.goods)
        reply.itemStateList.push_back(joined(id, std::ranges::count(shelf.bought, id)));
    s.reply(reply);
}

// The goods stay overnight and can be bought again, because what was bought is forgotten.
// `freeUsed` is left alone.
const NewDays nextDay{[](Player& player) {
    auto& shop = player.state<SoulShop>();
    for (Shelf* shelf : {&shop.first, &shop.second}) {
        shelf->paidUsed = 0;
        shelf->bought.clear();
    }
}};
const Handlers soulShop{on<SoulShopAsk<1>>(serve<1>), on<SoulShopAsk<2>>(serve<2>)};

}  // namespace
