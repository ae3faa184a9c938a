// What events sell: a pack a day for each VIP level, packs of which there are few, and runes for points.
#include "message/event_shops.hpp"
#include "message/shop.hpp"
#include "message/steps.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/deeds.hpp"
#include "server/events.hpp"
#include "server/offers.hpp"

namespace {

// The event is found again by division: 1024001 belongs to 1024.
struct LimitedRow {  // its id: the event * 1000 + its number
    std::int32_t id{}, cost_diamond{}, discount{}, limit_count{};
    std::string title;
    ItemEntries itemList;
    FIELDS(LimitedRow, id, cost_diamond, discount, limit_count, title, itemList);
};
struct Tables {
    Table<VipPackRow> vipPacks;
    Table<LimitedRow> few{"act_limit_count_shop"}, brief{"act_limit_time_shop"};
    Table<PointGoodsRow> pointGoods;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// Kept apart from the event pages, so a new run doesn't reset it. After each deed spent is less
// than diamondsPerPoint.
struct EventPurchases {
    std::map<std::int32_t, std::int32_t> forPoints;  // by row
    std::int64_t spent{};                            // diamonds that don't make a point yet
    FIELDS(EventPurchases, forPoints, spent);
};
EventPurchases& purchasesOf(Player& player) { return player.state<EventPurchases>(); }

// --- a pack a day ---

std::int32_t vipDay() {
    constexpr std::int64_t days = 14;  // then it begins anew
    // The number of the day modulo 14, counted from 1: a remainder of 13 is day 14, and the next
    // midnight brings day 1.
    return static_cast<std::int32_t>(nextMidnight(GameServer::now()) / aDay % days) + 1;
}

constexpr std::int32_t vipShop = 1014;

void showVipPack(Session& s, const VipPackAsk&) {
    // There is one pack to buy, so its count stands in row 0 of the page.
    s.reply(VipPackReply{vipDay(), secondsLeft(s.player(), vipShop), pageOf(s.player(), vipShop).taken[0]});
}

void buyVipPack(Session& s, const VipPackPurchaseAsk&) {
    Player& player = s.player();
    // Null if the table has no pack for this VIP level on this day.
    const VipPackRow* pack = tables().vipPacks.find(VipPackRow::idOf(player.role().vip, vipDay()));
    if (!pack) return s.refuse<VipPackPurchaseReply>(status::notHere);
    // Row 0 and a limit of 1 whatever the VIP level, so rising a level doesn't allow a second pack
    // in the same run. Whether the event runs, the bag has room and the diamonds suffice is for
    // claim to check.
    if (const int fault = claim(player, {vipShop, 0, 1, pack->goodsConf, {{money::diamonds, pack->price}}}))
        return s.refuse<VipPackPurchaseReply>(fault);
    s.reply(VipPackPurchaseReply{1, pack->goodsConf});
}

// --- packs of which there are few ---

constexpr std::int32_t firstLimited = 1024, lastLimited = 1027;

std::vector<LimitedPack> packsOf(Player& player, std::int32_t event) {
    std::vector<LimitedPack> packs;
    // Even events sell from the first table, odd ones from the second: 1024 and 1026 from few,
    // 1025 and 1027 from brief.
    const bool few = event % 2 == 0;
    for (const LimitedRow& row : few ? tables().few : tables().brief)
        if (row.id / 1000 == event)
            packs.push_back({row.id, pageOf(player, event).taken[row.id], row.limit_count, row.itemList,
                             row.cost_diamond, row.discount, row.title});
    return packs;
}

void showLimited(Session& s, const LimitedShopAsk& ask) {
    if (ask.type < firstLimited || ask.type > lastLimited) return s.refuse<LimitedShopReply>(status::notHere);
    s.reply(LimitedShopReply{ask.type, secondsLeft(s.player(), ask.type), packsOf(s.player(), ask.type)});
}

void buyLimited(Session& s, const LimitedPurchaseAsk& ask) {
    const std::vector<LimitedPack> packs = packsOf(s.player(), ask.type);
    const auto pack = std::ranges::find(packs, ask.itemGroupId, &LimitedPack::itemGroupId);
    // An event without rows in these tables gives an empty list and so ends here, too.
    if (pack == packs.end()) return s.refuse<LimitedPurchaseReply>(status::notHere);
    // Limit, contents and price come from the pack found on the server; the client only names it.
    const int fault = claim(
        s.player(), {ask.type, pack->itemGroupId, pack->maxBuyCount, pack->itemList, {{money::diamonds, pack->price}}});
    // Only usedUp has a code of its own in this reply; other faults pass through as they are.
    if (fault)
        return s.refuse<LimitedPurchaseReply>(fault == status::usedUp ? int{LimitedPurchaseReply::soldOut} : fault);
    // The packs are read again, so that the counts include this purchase.
    s.reply(LimitedPurchaseReply{packsOf(s.player(), ask.type), secondsLeft(s.player(), ask.type)});
}

// --- runes for points ---

const Deeds pointsForDiamonds{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) {
    if (deed != Deed::moneySpent || which != money::diamonds) return;
    // The remainder is carried over, so small sums aren't lost. If 10 diamonds made a point, 7
    // left over and 25 more would be 32: 3 points, and 2 stay. This goes on whether or not an
    // event runs.
    std::int64_t& spent = purchasesOf(player).spent;
    spent += count;
    const std::int64_t points = spent / diamondsPerPoint;
    spent %= diamondsPerPoint;
    if (points > 0) player.earn(money::points, points);
}};

int buyForPoints(Player& player, const PointGoodsRow* goods) {
    constexpr std::int32_t endless = 1'000'000;
    if (!goods) return status::notHere;
    // A reference into the saved state: sell gets it as its counter, and the next price follows
    // from it.
    std::int32_t& bought = purchasesOf(player).forPoints[goods->id];
    // Unless isNoLimit is set, the list of prices is the limit as well: with three prices it can
    // be bought three times. The price asked is that of purchase number bought + 1.
    const int fault = sell(player,
                           {.item = goods->itemId,
                            .limit = goods->isNoLimit ? endless : static_cast<std::int32_t>(goods->price.size()),
                            .costs = {{money::points, stepAt(goods->price, bought + 1)}},
                            .shop = shop_id::events},
                           1, bought);
    if (fault == status::usedUp) return PointPurchaseReply::limitReached;
    return fault == status::tooFewItems ? int{PointPurchaseReply::tooFewPoints} : fault;
}

const Handlers eventShops{
    on<VipPackAsk>(showVipPack),
    on<VipPackPurchaseAsk>(buyVipPack),
    on<LimitedShopAsk>(showLimited),
    on<LimitedPurchaseAsk>(buyLimited),
    on<PointGoodsAsk>([](Session& s, const PointGoodsAsk&) {
        // One count for each row in the order of the table, with 0 for what was never bought; the
        // reply carries no ids.
        PointGoodsReply reply;
        for (const PointGoodsRow& goods : tables().pointGoods)
            reply.itemCountList.push_back(purchasesOf(s.player()).forPoints[goods.id]);
        s.reply(reply);
    }),
    on<PointPurchaseAsk>([](Session& s, const PointPurchaseAsk& ask) {
        // An unknown id gives null here, which buyForPoints answers with notHere.
        if (const int fault = buyForPoints(s.player(), tables().pointGoods.find(ask.indexId)))
            return s.refuse<PointPurchaseReply>(fault);
        s.reply(PointPurchaseReply{ask.indexId, purchasesOf(s.player()).forPoints[ask.indexId]});
    }),
};

}  // namespace
