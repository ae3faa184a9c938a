// The general goods: always the same ones, bargains for VIP levels, and a shelf of other things every two hours.
#include "message/rules/constants.hpp"
#include "message/shop.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/offers.hpp"

namespace {

const GoodsTables& stock() { return engine().files().kept<GoodsTables>(); }

// Reads the named value at each call and narrows it to 32 bits.
std::int32_t rule(std::string_view name) { return static_cast<std::int32_t>(shopValue(name).integer()); }

// The shelf is stored with the player, since what he has bought from it must stay bought until it
// changes. changesAt is the moment at which it runs out.
struct Mystery {
    std::vector<ShopGoods> goods;
    std::int64_t changesAt{};
    std::int32_t wished{};                // today
    std::vector<std::int32_t> vipBought;  // once and for all
    FIELDS(Mystery, goods, changesAt, wished, vipBought);
};
Mystery& mysteryOf(Player& player) { return player.state<Mystery>(); }

ShopGoods offer(const GoodsRow& row, std::int64_t amount) {
    using namespace goods_property;
    return {.index = row.id,
            .mId = row.mid,
            .amount = amount,
            .propertys = {{MONEY, row.money_type}, {PRICE, row.money_price}, {STATE, ShopGoods::onSale}}};
}

// One of them costs less.
void changeMystery(Mystery& mystery) {
    // The shelf is one list, although its size comes from two separate counts.
    const auto places = static_cast<std::size_t>(rule("sm_shang_count") + rule("sm_xia_count"));
    mystery.goods.clear();
    for (const GoodsRow* row : someOf(stock().mystery, places, &GoodsRow::gailv))
        mystery.goods.push_back(offer(*row, row->amount));
    // Needs at least one item on the shelf, as at() throws on an empty one. The reference reaches
    // into the stored goods, so the cut below changes the price that is charged later.
    PropertyMap& bargain = mystery.goods.at(chance(mystery.goods.size())).propertys;
    const std::int32_t percent = rule("sm_zhekou_rate");
    std::int64_t& price = bargain[goods_property::PRICE];
    // The percentage is what remains to be paid, not what is taken off. At 70, a price of 55
    // becomes 38, rounded down; a price of 1 would become 0 and is lifted back to 1, so nothing is
    // free.
    price = std::max<std::int64_t>(1, price * percent / 100);
    bargain[goods_property::DISCOUNT] = percent;
    // Counted from now, not from the old end, so a change that was paid for also starts a full new
    // period.
    mystery.changesAt = GameServer::now() + rule("sys_refresh_time");
}

std::vector<ShopGoods> mysteryGoods(Player& player) {
    Mystery& mystery = mysteryOf(player);
    // No timer renews the shelf: it happens when somebody looks at it after its time. Callers get
    // a copy, so whoever sells from it must write to the stored shelf as well.
    if (leftUntil(mystery.changesAt, rule("sys_refresh_time"), GameServer::now()) == 0) changeMystery(mystery);
    return mystery.goods;
}
std::vector<ShopGoods> generalGoods() {
    std::vector<ShopGoods> goods;
    for (const GoodsRow& row : stock().general) goods.push_back(offer(row, row.amount));
    return goods;
}
std::vector<ShopGoods> vipGoods(Player& player) {
    std::vector<ShopGoods> goods;
    // An offer shows from its VIP level upwards and disappears for good once its row id is in
    // vipBought.
    for (const GoodsRow& row : stock().vip)
        if (row.vip <= player.role().vip && !std::ranges::count(mysteryOf(player).vipBought, row.id))
            goods.push_back(offer(row, row.amount));
    return goods;
}

void show(Session& s, const GoodsAsk& ask) {
    const auto wants = [&](GoodsAsk::Shop shop) { return ask.stype == GoodsAsk::all || ask.stype == shop; };
    GoodsReply reply;
    if (wants(GoodsAsk::mystery)) reply.smItems = mysteryGoods(s.player());
    if (wants(GoodsAsk::general)) reply.items = generalGoods();
    if (wants(GoodsAsk::vip)) reply.vipItems = vipGoods(s.player());
    // Read after the shelves are filled, because looking at the mystery goods may have renewed
    // them and moved changesAt.
    reply.lastTime = mysteryOf(s.player()).changesAt - GameServer::now();
    reply.todayCount = mysteryOf(s.player()).wished;
    s.reply(reply);
}

int buy(Player& player, const GoodsPurchaseAsk& ask) {
    constexpr std::int32_t most = 99;
    std::vector<ShopGoods> shelf = ask.stype == GoodsAsk::mystery   ? mysteryGoods(player)
                                   : ask.stype == GoodsAsk::general ? generalGoods()
                                                                    : vipGoods(player);
    // Both the place and the item must match. If the shelf has changed since the player saw it,
    // the same index may hold something else, and he is told that he is too late instead of
    // getting it.
    const auto goods =
        std::ranges::find_if(shelf, [&](const ShopGoods& one) { return one.index == ask.index && one.mId == ask.mId; });
    if (goods == shelf.end()) return OtherGoodsReply::tooLate;
    // A negative stock means no limit but the 99 for each purchase. A stock of 0 refuses even a
    // single one.
    if (ask.amount < 1 || ask.amount > most || (goods->amount >= 0 && ask.amount > goods->amount))
        return status::usedUp;
    if (!hasRoom(player, {{goods->mId, ask.amount}})) return status::bagFull;
    const auto money = static_cast<std::int32_t>(goods->property(goods_property::MONEY));
    // Charging comes after all other checks and before anything is given, so a failure here leaves
    // player and shelf unchanged.
    if (const int fault = charge(player, {{money, goods->property(goods_property::PRICE) * ask.amount}})) return fault;
    player.give(goods->mId, ask.amount);
    if (ask.stype == GoodsAsk::vip) mysteryOf(player).vipBought.push_back(ask.index);
    if (ask.stype == GoodsAsk::mystery) {
        // The shelf above is a copy in the same order, and nothing renews it in between, so the
        // position found there also fits the stored one.
        ShopGoods& sold = mysteryOf(player).goods[static_cast<std::size_t>(goods - shelf.begin())];
        sold.amount -= ask.amount;
        if (sold.amount == 0) sold.propertys[goods_property::STATE] = ShopGoods::bought;
    }
    happened(player, Deed::goodsBought, ask.amount, shop_id::goods);
    return 0;
}

int payForOthers(Player& player) {
    Mystery& mystery = mysteryOf(player);
    if (mystery.wished >= rule("today_refresh_count")) return status::usedUp;
    // The item is tried first; diamonds are asked for only if it could not be taken.
    if (!player.take(rule("item_id_refresh"), 1) && !player.pay(money::diamonds, rule("money_zs_refresh")))
        return OtherGoodsReply::tooFewDiamonds;
    // Counted only once it is paid for, so a failed attempt does not use up one of the day's
    // changes.
    ++mystery.wished;
    return 0;
}

void change(Session& s, const OtherGoodsAsk& ask) {
    Mystery& mystery = mysteryOf(s.player());
    // When the time is up nothing is paid or forced: mysteryGoods below renews the shelf if it is
    // really due. After a paid change it finds a fresh period and leaves the new goods alone.
    if (ask.mType != OtherGoodsAsk::timeIsUp) {
        if (const int fault = payForOthers(s.player())) return s.refuse<OtherGoodsReply>(fault);
        changeMystery(mystery);
    }
    const std::vector<ShopGoods> goods = mysteryGoods(s.player());
    s.reply(OtherGoodsReply{goods, mystery.changesAt - GameServer::now(), mystery.wished});
}

// Only the count of paid changes starts again. The shelf keeps its own time, and VIP purchases
// stay on record.
const NewDays nextDay{[](Player& player) { mysteryOf(player).wished = 0; }};
const Handlers generalShops{
    on<GoodsAsk>(show),
    on<OtherGoodsAsk>(change),
    on<GoodsPurchaseAsk>([](Session& s, const GoodsPurchaseAsk& ask) {
        if (const int fault = buy(s.player(), ask)) return s.refuse<GoodsPurchaseReply>(fault);
        s.reply(GoodsPurchaseReply{});
    }),
};

}  // namespace
