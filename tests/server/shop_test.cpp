/*
 * Sends requests to a game server as one player and checks the answers of its shops, gift pages
 * and event sales against the rules and tables they are built on. A test usually asks for a page,
 * takes goods or a price from the answer, buys, and then looks at the status, the next page and
 * the player's own money and items. No test sleeps: time passes by moving the engine's wall clock,
 * and the server is asked again afterwards. Many steps rest on what an earlier one spent or used
 * up, so the order of the lines within a test matters.
 */
#include "message/shop.hpp"
#include "message/arena.hpp"
#include "message/stall.hpp"
#include "server/deeds.hpp"

#include <gmock/gmock.h>

#include "message/chat.hpp"
#include "message/event_shops.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/restocking.hpp"
#include "server/recovery.hpp"
#include "support/on_server.hpp"

namespace {

constexpr ItemId ticket = 221015101;
constexpr int tolerance = 5;  // seconds: the clock runs on

// Lives as long as the test program and not just one test, so whoever reads it has to clear it
// first.
std::vector<std::int32_t> boughtIn;  // shops
// Listens for deeds and notes the shop of each purchase; other deeds pass by. It is defined after
// the vector, so the vector is constructed before it and destroyed after it.
const Deeds purchases{[](Player&, Deed deed, std::int64_t, std::int32_t which) {
    if (deed == Deed::goodsBought) boughtIn.push_back(which);
}};

class ShopsOnServer : public OnServer {
protected:
    // Asks and unpacks in one step, for requests that should succeed. A refusal is reported under
    // the name of the request and yields a default Reply, so the test goes on with empty lists and
    // zeros. EXPECT is needed here, since the fatal ASSERT macros work only in functions that
    // return void.
    template <class Reply, class Ask>
    Reply get(const Ask& ask) {
        const auto heard = caller.ask(ask);
        EXPECT_EQ(heard.status, 0) << Ask::format().name;
        return heard.status == 0 ? heard.template as<Reply>() : Reply{};
    }
    // Moves the wall clock without sleeping. A negative number turns it back, which the test of
    // the wrong clock relies on.
    void wait(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }

    using SoulAsk = SoulShopAsk<1>;
    // Takes the kind of request first, although the request itself has the goods first. Without
    // arguments it merely shows the shelf.
    SoulShopReply<1> soulShop(std::int32_t type = SoulAsk::show, std::int32_t goods = 0) {
        return get<SoulShopReply<1>>(SoulAsk{goods, type});
    }
};

TEST_F(ShopsOnServer, SoulsBuyEachThingOnTheShelfOnce) {
    const SoulShopReply<1> shop = soulShop();
    ASSERT_EQ(shop.itemStateList.size(), 8U);
    // An entry of the shelf is text made of numbers: the goods' id and then whether they were
    // bought. For id 7 it goes from joined(7, 0) to joined(7, 1).
    const std::int32_t id = numbersIn(shop.itemStateList[3])[0];
    const SoulGoodsRow goods = *Table<SoulGoodsRow>("shop_soul_item").find(id);
    EXPECT_EQ(status(SoulAsk{id, SoulAsk::purchase}), status::tooFewItems);
    // Earns exactly the price, so that the zero further down proves that the right amount was
    // taken. This holds because the player begins without souls.
    player.earn(money::souls, goods.price());
    const std::int64_t before = player.held(goods.mid);
    EXPECT_EQ(soulShop(SoulAsk::purchase, id).itemStateList[3], joined(id, 1));
    EXPECT_EQ(player.held(goods.mid), before + goods.amount);
    EXPECT_EQ(player.money(money::souls), 0);
    // The purse is empty by now, and still the answer is "used up" and not "too few": what was
    // bought already is checked before the money.
    EXPECT_EQ(status(SoulAsk{id, SoulAsk::purchase}), status::usedUp);
    // Looks for the lowest id that is not on the shelf. The page dates from before the purchase,
    // so the bought goods still stand there with a 0 and are passed over as well.
    std::int32_t hidden = 1;
    while (std::ranges::count(shop.itemStateList, joined(hidden, 0))) ++hidden;
    EXPECT_EQ(status(SoulAsk{hidden, SoulAsk::purchase}), status::notHere);

    // It is there again tomorrow, and whatever was bought is not among the other goods of the day.
    player.earn(money::souls, 100'000);
    wait(86'400);
    // A new day clears the mark of the purchase but leaves the same goods in the same place; it
    // takes a refresh to change them.
    EXPECT_EQ(soulShop().itemStateList[3], joined(id, 0));
    EXPECT_EQ(soulShop(SoulAsk::purchase, id).itemStateList[3], joined(id, 1));
    // The goods on a new shelf are drawn, so one refresh could miss the bought id by luck; ten
    // make that unlikely. The souls earned above pay once the free refreshes and the tickets are
    // gone.
    for (int time = 0; time < 10; ++time)
        for (const std::string& other : soulShop(SoulAsk::refresh).itemStateList) EXPECT_NE(numbersIn(other)[0], id);
}

TEST_F(ShopsOnServer, OtherGoodsAreFreeThenCostATicketThenSouls) {
    const Restocking rules = soulRestocking();
    for (std::int32_t time = 1; time <= rules.free; ++time) {
        const auto shop = soulShop(SoulAsk::refresh);
        EXPECT_EQ(shop.freeRefreshCount, time);
        // The time shown is that until the next free refresh comes back. It stays at one pause,
        // however many have been spent.
        EXPECT_NEAR(shop.remainTime, rules.pause, tolerance);
    }
    EXPECT_EQ(status(SoulAsk{0, SoulAsk::refresh}), status::tooFewItems);
    player.give(ticket, 1);
    // The refresh paid with a ticket counts towards the same daily limit as those paid with souls,
    // which is why the loop below starts at 2.
    EXPECT_EQ(soulShop(SoulAsk::refresh).manualRefreshCount, 1);
    EXPECT_EQ(player.held(ticket), 0);
    player.earn(money::souls, 100 * rules.price);
    for (std::int64_t time = 2; time <= rules.paidAt(0); ++time) soulShop(SoulAsk::refresh);
    // The loop pays paidAt(0) - 1 times out of 100 prices. Were the limit 20, 19 would be paid and
    // 81 left, which is 101 - 20. Some souls have to remain, or the refusal that follows could be
    // for want of money.
    EXPECT_EQ(player.money(money::souls), (101 - rules.paidAt(0)) * rules.price);
    EXPECT_EQ(status(SoulAsk{0, SoulAsk::refresh}), status::usedUp);

    // Two whole pauses bring back two free refreshes, and the 60 seconds beyond them already count
    // towards the third. So the spent number falls by two and the time left is a minute short of a
    // pause.
    wait(2 * rules.pause + 60);
    EXPECT_EQ(soulShop().freeRefreshCount, rules.free - 2);
    EXPECT_NEAR(soulShop().remainTime, rules.pause - 60, tolerance);
    wait(86'400);
    EXPECT_EQ(soulShop().manualRefreshCount, 0);
    EXPECT_EQ(soulShop().freeRefreshCount, 0);
    // With nothing spent there is nothing to wait for, so the time is zero and not a full pause.
    EXPECT_EQ(soulShop().remainTime, 0);
}

TEST_F(ShopsOnServer, WhoCountsPurchasesHearsTheShop) {
    for (const std::int32_t type : {money::souls, money::badges, money::blackStones}) player.earn(type, 1'000'000);
    player.reachLevel(60);
    boughtIn.clear();
    // The inner call runs first and only shows the shelf, to learn an id; the outer one buys it.
    // Showing must not be reported, as the list at the end has room for the purchases alone.
    soulShop(SoulAsk::purchase, numbersIn(soulShop().itemStateList[0])[0]);
    get<ArenaStall::StallBuyReply>(ArenaStall::StallBuyAsk{0});
    get<TowerStall::StallBuyReply>(TowerStall::StallBuyAsk{0});
    get<ArenaExchangeReply>(ArenaExchangeAsk{.index = 0, .amount = 1});
    // The arena appears twice, because its stall and its exchange report the same shop.
    // ElementsAre also checks the order and that nothing else was reported.
    EXPECT_THAT(boughtIn, ::testing::ElementsAre(shop_id::souls, shop_id::arena, shop_id::tower, shop_id::arena));
}

TEST_F(ShopsOnServer, TheSecondSoulShelfIsForVipLevels) {
    using Ask = SoulShopAsk<2>;
    EXPECT_EQ(status(Ask{}), status::notYet);
    // Sets exactly the level the rules ask for, so the limit itself has to be enough.
    player.setProperty(property_index::VIPLV, soulShopVip());
    EXPECT_EQ(get<SoulShopReply<2>>(Ask{}).itemStateList.size(), 8U);
}

TEST_F(ShopsOnServer, GiftsForVipLevelsAreTakenOnceAWeekOrADay) {
    using namespace vip_gifts;
    player.setProperty(property_index::VIPLV, 2);
    // Brings the purse to 1000 whatever the player had; the difference may be negative.
    player.earn(money::diamonds, 1000 - player.money(money::diamonds));
    // Pairs a page with the days after which its gift can be taken again. The 0 stands for never.
    for (const auto& [page, again] : {std::pair(once, 0), {weekly, 7}, {daily, 1}}) {
        const VipGiftReply taken = get<VipGiftReply>(VipGiftAsk{2, page});
        EXPECT_FALSE(taken.gotItems.empty());
        // Three refusals for a player of level 2: his own gift a second time, the gift of a level
        // he has not reached, and a level that has no gift.
        EXPECT_EQ(status(VipGiftAsk{2, page}), status::usedUp) << page;
        EXPECT_EQ(status(VipGiftAsk{3, page}), status::notYet) << page;
        EXPECT_EQ(status(VipGiftAsk{99, page}), status::notHere) << page;
        const VipGiftsReply state = get<VipGiftsReply>(VipGiftsAsk{page});
        // The comparison becomes a size of 1 or 0: the answer fills the list of the page that was
        // asked for and leaves the other empty.
        EXPECT_THAT(state.vipGiftSigns, testing::SizeIs(page == once));
        EXPECT_THAT(state.vipWeekSigns, testing::SizeIs(page == weekly));
        // The daily page lists the levels up to the player's own: level 1 still waits (0), level 2
        // has been taken (1).
        const std::map<std::int32_t, std::int32_t> today{{1, 0}, {2, 1}};
        EXPECT_EQ(state.dayAwardSigns == today, page == daily);
        wait(again * 86'400);
        // For the first page no time passes and the gift must stay refused; for the other two a
        // week or a day must be enough. Both sides are truth values, so one line covers both
        // cases.
        EXPECT_EQ(status(VipGiftAsk{2, page}) == 0, again > 0) << page;
    }
    // The gifts of the first page cost diamonds. That of level 1 has not been taken, so an empty
    // purse is the one reason left to refuse it.
    player.pay(money::diamonds, player.money(money::diamonds));
    EXPECT_EQ(status(VipGiftAsk{1, once}), status::tooFewDiamonds);
}

// The device's clock was a year ahead when he played, and is right again.
TEST_F(ShopsOnServer, NobodyWaitsForATimeThatAWrongClockWrote) {
    using namespace vip_gifts;
    constexpr std::int64_t year = 365 * 86'400;
    player.setProperty(property_index::VIPLV, 1);
    player.reachLevel(40);
    player.earn(money::diamonds, 100'000);
    const ChatAsk call{.contentStr = "灯还亮着"};
    // From here to the step back, the shop, the weekly gift, the chat and the attempts all note a
    // time that will lie a year in the future.
    wait(year);
    get<GoodsReply>(GoodsAsk{GoodsAsk::mystery});
    EXPECT_EQ(status(VipGiftAsk{1, weekly}), 0);
    Recovery attempts{.spent = 5, .since = GameServer::now()};
    EXPECT_EQ(caller.replyTo<ChatReply>(call).status, 0);
    // Shows that the chat does make a player wait between two calls; otherwise the success after
    // the step back would prove nothing.
    EXPECT_NE(caller.replyTo<ChatReply>(call).status, 0) << "too soon";
    wait(-year);
    EXPECT_EQ(caller.replyTo<ChatReply>(call).status, 0);
    // Two hours is the whole interval of this page, so no more may be shown, although the noted
    // time is a year away.
    EXPECT_LE(get<GoodsReply>(GoodsAsk{GoodsAsk::mystery}).lastTime, 7200);
    EXPECT_EQ(status(VipGiftAsk{1, weekly}), 0);
    // Five of ten are spent and one comes back in 60 seconds. So five are left now and six a
    // minute later, and nobody has to wait until the noted time has come.
    EXPECT_EQ(attempts.left(10, GameServer::now(), 60), 5);
    EXPECT_EQ(attempts.left(10, GameServer::now() + 60, 60), 6);
}

TEST_F(ShopsOnServer, ADailyGiftThatWaitsIsMarked) {
    // Reads the property anew at each call, so the same lambda serves before and after the claim.
    const auto marked = [this] { return player.property(property_index::DAY_AWARD) != 0; };
    player.setProperty(property_index::VIPLV, 1);
    wait(86'400);
    EXPECT_EQ(status(VipGiftsAsk{vip_gifts::daily}), 0);
    EXPECT_TRUE(marked());
    EXPECT_EQ(status(VipGiftAsk{1, vip_gifts::daily}), 0);
    EXPECT_FALSE(marked());
}

TEST_F(ShopsOnServer, GeneralGoodsChangeRunOutAndStay) {
    player.earn(money::activity, 10'000);
    player.earn(money::diamonds, 10'000);
    player.setProperty(property_index::VIPLV, 1);
    const auto shop = get<GoodsReply>(GoodsAsk{});
    ASSERT_EQ(shop.smItems.size(), 8U);
    // Exactly one of the eight goods may carry a discount.
    EXPECT_EQ(std::ranges::count_if(shop.smItems,
                                    [](const ShopGoods& one) { return one.property(goods_property::DISCOUNT) > 0; }),
              1);
    EXPECT_EQ(shop.vipItems.size(), 2U) << "those of the first level";

    const ShopGoods& rare = shop.smItems[0];
    const GoodsPurchaseAsk one{GoodsAsk::mystery, rare.index, rare.mId, 1};
    EXPECT_EQ(status(one), 0);
    // Goods of this page can be bought once, and the check of the money below shows that the
    // refused second purchase costs nothing.
    EXPECT_EQ(status(one), status::usedUp);
    EXPECT_EQ(player.money(money::activity), 10'000 - rare.property(goods_property::PRICE));
    const ShopGoods& bargain = shop.vipItems[0];
    EXPECT_EQ(status(GoodsPurchaseAsk{GoodsAsk::vip, bargain.index, bargain.mId, 1}), 0);
    // What was bought disappears from the VIP page, so one of the two goods is left.
    EXPECT_EQ(get<GoodsReply>(GoodsAsk{GoodsAsk::vip}).vipItems.size(), 1U);
    const ShopGoods& staple = shop.items[0];
    const std::int64_t held = player.held(staple.mId);
    EXPECT_EQ(status(GoodsPurchaseAsk{GoodsAsk::general, staple.index, staple.mId, 20}), 0);
    // A negative number must neither sell anything back nor take anything away; the count at the
    // end still shows all twenty.
    EXPECT_EQ(status(GoodsPurchaseAsk{GoodsAsk::general, staple.index, staple.mId, -20}), status::usedUp);
    // The place on the shelf and the item have to match. A mismatch means that the page the buyer
    // looked at is out of date.
    EXPECT_EQ(status(GoodsPurchaseAsk{GoodsAsk::general, staple.index, bargain.mId, 1}), OtherGoodsReply::tooLate);
    EXPECT_EQ(player.held(staple.mId), held + 20);

    // Goods that change because their time is up do not count as a change the player wished for;
    // only the second request raises the number of the day.
    EXPECT_EQ(get<OtherGoodsReply>(OtherGoodsAsk{OtherGoodsAsk::timeIsUp}).todayCount, 0);
    EXPECT_EQ(get<OtherGoodsReply>(OtherGoodsAsk{OtherGoodsAsk::wished}).todayCount, 1);
    wait(7200);
    EXPECT_NEAR(get<GoodsReply>(GoodsAsk{GoodsAsk::mystery}).lastTime, 7200, tolerance);
}

TEST_F(ShopsOnServer, EventsSellWhatTheirTablesSay) {
    player.earn(money::diamonds, 100'000);
    const std::int64_t before = player.money(money::diamonds);
    const VipPackReply today = get<VipPackReply>(VipPackAsk{});
    EXPECT_EQ(today.buySign, 0);
    const VipPackRow pack = *Table<VipPackRow>().find(VipPackRow::idOf(0, today.vipDay));
    // The answer must bring just what the table's row for this day lists, and below exactly its
    // price must be gone.
    EXPECT_EQ(get<VipPackPurchaseReply>(VipPackPurchaseAsk{}).items, pack.goodsConf);
    EXPECT_EQ(player.money(money::diamonds), before - pack.price);
    EXPECT_EQ(status(VipPackPurchaseAsk{}), status::usedUp);
    wait(today.todayLeftTime);
    // The days run from 1 to 14 and start over: after day 3 comes 4, and 14 % 14 + 1 gives 1.
    EXPECT_EQ(get<VipPackReply>(VipPackAsk{}).vipDay, today.vipDay % 14 + 1);
    EXPECT_EQ(status(VipPackPurchaseAsk{}), 0);

    const LimitedShopReply shop = get<LimitedShopReply>(LimitedShopAsk{1024});
    ASSERT_EQ(shop.itemStateList.size(), 10U);
    const LimitedPack& rarest = shop.itemStateList.back();
    const LimitedPurchaseAsk last{1024, rarest.itemGroupId};
    // A single purchase reaches the maximum of this pack, so the next one finds it sold out.
    EXPECT_EQ(get<LimitedPurchaseReply>(last).itemStateList.back().buyCount, rarest.maxBuyCount);
    EXPECT_EQ(status(last), LimitedPurchaseReply::soldOut);
    // The same pack in an event whose turn has not come is not for sale.
    EXPECT_EQ(status(LimitedPurchaseAsk{1025, rarest.itemGroupId}), status::notHere);
    EXPECT_EQ(status(LimitedShopAsk{1001}), status::notHere);
    std::int64_t week = shop.remainTime;
    for (const std::int32_t next : {1025, 1026, 1027, 1024}) {  // they sell the same, so they take turns
        // Waits for what is left of the current week the first time and for seven whole days from
        // then on, as exchange returns the old value and stores the new one.
        wait(std::exchange(week, 7 * 86'400));
        for (std::int32_t event = 1024; event <= 1027; ++event)
            EXPECT_EQ(get<LimitedShopReply>(LimitedShopAsk{event}).remainTime > 0, event == next) << event;
    }
    // The first event has its second turn, and the count of purchases has begun anew, or this
    // would still be sold out.
    EXPECT_EQ(status(last), 0) << "four weeks later";

    // The diamonds spent above have brought points too, so the count has to start from zero.
    player.pay(money::points, player.money(money::points));
    player.earn(money::diamonds, (21 + 25) * diamondsPerPoint);
    for (int part = 0; part < 46; ++part) player.pay(money::diamonds, diamondsPerPoint);
    EXPECT_EQ(player.money(money::points), 21 + 25) << "whoever spends diamonds has points";
    // The 46 points pay for these goods twice and not a third time. With more points two further
    // purchases succeed, and the limit of four stops the fifth.
    EXPECT_EQ(get<PointPurchaseReply>(PointPurchaseAsk{1}).count, 1);
    EXPECT_EQ(get<PointPurchaseReply>(PointPurchaseAsk{1}).count, 2);
    EXPECT_EQ(status(PointPurchaseAsk{1}), PointPurchaseReply::tooFewPoints);
    player.earn(money::points, 1000);
    EXPECT_EQ(status(PointPurchaseAsk{1}) + status(PointPurchaseAsk{1}), 0);
    EXPECT_EQ(status(PointPurchaseAsk{1}), PointPurchaseReply::limitReached);
    for (int time = 1; time <= 6; ++time) EXPECT_EQ(get<PointPurchaseReply>(PointPurchaseAsk{8}).count, time);
    // Goods number n stand at place n - 1: four purchases of the first and six of the eighth.
    EXPECT_EQ(get<PointGoodsReply>(PointGoodsAsk{}).itemCountList, (std::vector<std::int32_t>{4, 0, 0, 0, 0, 0, 0, 6}));
}

}  // namespace
