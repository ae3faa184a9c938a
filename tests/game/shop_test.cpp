// The shopping street, by touch.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/shop_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/shop_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/proxy/shop_proxy.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/vip.hpp"
#include "game/views/shop/gift_list.hpp"
#include "message/rules/restocking.hpp"
#include "message/shop.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Base of the tests that play: SetUp logs in first, so what the helpers change arrives at a
// running client. That is why reach and have write to the server and then wait until the client's
// cache agrees.
struct Shops : Play {
    void SetUp() override {
        enterGame();
        run(1);
    }
    Player& me() { return server.player("ann"); }
    // Level and VIP may go down as well as up, since the wait asks for equality. The news views
    // that a rise brings would lie over the shop, so they are closed; the pause between lets the
    // second appear once the first is gone.
    void reach(std::int64_t level, std::int64_t vip) {
        me().setProperties({{LV, level}, {VIPLV, vip}});
        waitUntil([&] { return cache::Player().getLevel() == level && cache::Player().getVip() == vip; });
        run(0.5);
        for (const ViewName* news : {&view::LEVEL_UP, &view::VIP_TIPS}) {  // one after the other
            if (isOpen(*news)) mgr::ViewMgr().closeView(*news);
            run(0.5);
        }
    }
    // Earns the difference, which is negative when the player has too much: from 400 down to 10 it
    // earns -390.
    void have(std::int32_t type, std::int64_t amount) {
        me().earn(type, amount - me().money(type));
        waitUntil([&] { return cache::Fortune().getMoneyByType(type) == amount; });
    }
    void press(const Node& node) {
        engine().tap(node.worldBox().centre());
        run(0.3);
    }
    void enter(ShopDoor::Id shop) {
        if (!isOpen(view::SHOP_ENTRANCE)) mgr::ViewMgr().showView(view::SHOP_ENTRANCE);
        tapOn(text("door_", static_cast<int>(shop)));
        run(0.3);
    }
};

TEST_F(Shops, DoorsOpenWithALevelOrAVipLevel) {
    reach(39, 5);
    mgr::ViewMgr().showView(view::SHOP_ENTRANCE);
    run(0.6);
    look("street");
    // The door asks for level 40 or VIP 5, so level 39 gets in through its VIP level.
    enter(ShopDoor::souls);
    EXPECT_TRUE(isOpen(view::SHOP_SHENHUN));
    mgr::ViewMgr().closeView(view::SHOP_SHENHUN);
    G_GoToView({"SHOP_ENTRANCE", 3});
    EXPECT_EQ(toast(), uiText("SHOP_LEVEL_VIP", {40, 5})) << "who is sent there needs the level itself";
    EXPECT_TRUE(isOpen(view::SHOP_ENTRANCE));
    reach(16, 5);
    enter(ShopDoor::arena);
    EXPECT_EQ(toast(), uiText("SHOP_LEVEL_DEC", {17}));
    G_GoToView({"SHOP_ENTRANCE", 6});
    waitFor("LuckyView");
    EXPECT_FALSE(isOpen(view::SHOP_ENTRANCE));
}

TEST_F(Shops, TheGuildsShopIsForMembers) {
    enter(ShopDoor::guild);
    EXPECT_EQ(toast(), uiText("GUILD_DEC_66"));
    waitUntil([] { return isOpen(view::GUILD_LIST); }, "guilds that he can join");
}

TEST_F(Shops, SoulsBuyFriends) {
    reach(60, 0);
    enter(ShopDoor::souls);
    waitFor("cell");
    run(0.5);
    look("souls");
    press(*the("goods").seek("buy"));
    EXPECT_TRUE(isOpen(view::PRO_TIPS)) << "where souls come from";
    mgr::ViewMgr().closeView(view::PRO_TIPS);

    have(money::souls, 100'000);
    press(*the("goods").seek("buy"));
    waitUntil([this] { return toast() == uiText("RES_TEAM_140"); }, "the purchase");
    // The place stays empty until the shelf is changed, and its button is dead meanwhile.
    waitUntil([this] { return !dynamic_cast<Button*>(the("goods").seek("buy"))->touchable(); }, "the empty place");
    EXPECT_LT(cache::Fortune().getMoneyByType(money::souls), 100'000);
    look("souls-bought");

    const Restocking rules = soulRestocking();
    EXPECT_EQ(textOf("free"), text(rules.free, "/", rules.free));
    tapOn("change");
    // One free change is spent, and the time until it comes back begins just under an hour. The
    // seconds run on, so the text is compared up to the minutes.
    waitUntil([&] { return textOf("free").starts_with(text(rules.free - 1, "/", rules.free, "(00:59:")); });
    EXPECT_TRUE(dynamic_cast<Button*>(the("goods").seek("buy"))->touchable());
    // Counts from 1 because one change is already spent. With 5 free and 20 paid ones, say, the
    // loop would make 24 more, after which none is left and the next tap brings just a toast.
    for (std::int64_t time = 1; time < rules.free + rules.paidAt(0); ++time) {
        tapOn("change");
        run(0.3);
    }
    EXPECT_EQ(textOf("paid"), "0");
    tapOn("change");
    EXPECT_EQ(toast(), uiText("RES_TEAM_141"));
    look("souls-changed");
}

TEST_F(Shops, TheGuestsShelfLeadsWhoIsNotOneToTheTill) {
    reach(60, 0);
    enter(ShopDoor::souls);
    waitFor("cell");
    tapOn("tab_2");
    // At VIP 0 the second shelf answers with a question that names the level it needs, and
    // cancelling keeps the first page. Exactly that level is enough afterwards.
    waitFor(uiText("COPY_72", {soulShopVip()}));
    tapOn("cancel");
    EXPECT_TRUE(sees("cell")) << "the first page stays";
    reach(60, soulShopVip());
    tapOn("tab_2");
    run(1);
    look("souls-vip");
    EXPECT_TRUE(sees("cell"));
}

TEST_F(Shops, ALostLineLeavesTheShelfAsItIs) {
    reach(60, 0);
    have(money::souls, 100'000);
    enter(ShopDoor::souls);
    waitFor("cell");
    const std::int64_t before = cache::Fortune().getMoneyByType(money::souls);
    // The server sells and takes the souls, but the client doesn't hear of it. It first gets its
    // line back, then sees the lower sum, while the shelf may still offer the place. The second
    // press must not be paid for again, so the server's money is compared.
    loseAnswer([this] { press(*the("goods").seek("buy")); });
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the line to be back");
    waitUntil([&] { return cache::Fortune().getMoneyByType(money::souls) < before; }, "what was paid");
    const std::int64_t now = me().money(money::souls);
    press(*the("goods").seek("buy"));
    EXPECT_EQ(me().money(money::souls), now) << "it was bought before";
}

// --- gifts for VIP levels ---

TEST_F(Shops, GiftsAreBoughtOnceAndStayInTheirPlace) {
    reach(30, 2);
    have(money::diamonds, 500);
    tapOn("Button_9_3");
    waitFor("take");
    run(0.5);
    look("gifts");
    EXPECT_EQ(textOf("tab_1"), "VIP礼包");
    // Held through the purchase, so the view has to refresh this same list and not put another in
    // its place.
    auto& list = *the("page_1").find<TableView>("gifts");
    press(*list.cell(1)->find("take"));
    waitFor(uiText("CARD_90"));
    run(0.3);
    look("gift-asked");
    tapOn("sure");
    waitFor("GetItemView");
    run(1);
    tapOn("Button_sure");
    run(0.5);
    // The bought gift stays in row 1 while the view is open, although a newly built list would put
    // it last.
    EXPECT_EQ(list.cell(1)->find<Button>("take")->title(), uiText("SHOP_DEC_29"));
    EXPECT_FALSE(list.cell(1)->find<Button>("take")->touchable());
    EXPECT_FALSE(list.cell(2)->find<Button>("take")->touchable()) << "for a higher level";
    look("gift-bought");
    tapOn("tab_2");
    run(0.5);
    look("gifts-week");
    EXPECT_TRUE(the("page_2").find<Label>("hint")->text().starts_with(uiText("SHOP_DEC_26")));
    have(money::diamonds, 10);
    press(*the("page_2").find<TableView>("gifts")->cell(0)->find("take"));
    waitFor(uiText("NO_ENOUGH_ZS"));
}

TEST_F(Shops, ADailyGiftIsClaimedAndTheNextLevelIsInSight) {
    reach(30, 1);
    me().setProperty(DAY_AWARD, 1);
    tapOn("Button_9_3");
    waitFor("take");
    waitUntil([this] { return badge("tab_3") == "dot"; });
    tapOn("tab_3");
    run(0.5);
    look("gifts-day");
    auto& list = *the("page_3").find<TableView>("gifts");
    press(*list.cell(0)->find("take"));
    waitFor("GetItemView");
    run(1);
    tapOn("Button_sure");
    run(0.5);
    EXPECT_EQ(badge("tab_3"), "");
    // A claimed gift makes way: it moves down to row 1, and row 0 shows what a higher VIP level
    // would bring.
    EXPECT_TRUE(list.cell(1)->find("claimed")->visible());
    EXPECT_EQ(list.cell(0)->find<Button>("take")->title(), uiText("SHOP_DEC_27")) << "the next level's";
    look("gifts-day-claimed");
    // Moves the clock on by one day of 86,400 seconds and then regenerates the player at the new
    // time, in that order, so that the new day counts for the gift.
    engine().setWallTime(engine().wallTime() + 86'400);
    me().regenerate(GameServer::now());
    waitUntil(
        [&] {
            Node* first = list.cell(0);  // none until the new list is there
            return first && first->find<Button>("take")->title() == uiText("SHOP_DEC_22");
        },
        "tomorrow's");
}

TEST(GiftList, ShowsWhatCanBeBoughtThenWhatWillBeThenWhatWas) {
    Engine engine;
    const Table<VipGiftRow> gifts("shop_vip2_item");
    const auto levels = [](const ListedGifts& list) {
        std::vector<std::int32_t> all;
        for (const ListedGift& gift : list) all.push_back(gift.row->vip);
        return all;
    };
    EXPECT_EQ(levels(paidGifts(gifts, 0, {})), (std::vector<std::int32_t>{1, 2, 3}));
    // At VIP 5 the list reaches three levels further, to 8, just as VIP 0 saw 1 to 3. What was
    // taken, here 2, goes to the end.
    ListedGifts list = paidGifts(gifts, 5, {2});
    EXPECT_EQ(levels(list), (std::vector<std::int32_t>{1, 3, 4, 5, 6, 7, 8, 2}));
    // An update marks gifts but keeps their order, so that rows don't jump under a finger: 3 is
    // now taken and still second. Built anew, the list would have it at the end with 2.
    update(list, 5, {2, 3});
    EXPECT_EQ(levels(list), (std::vector<std::int32_t>{1, 3, 4, 5, 6, 7, 8, 2}));
    EXPECT_EQ(list[1].state, ListedGift::taken);

    const Table<VipGiftRow> daily("shop_vip_day_award");
    EXPECT_EQ(levels(dailyGifts(daily, {})), (std::vector<std::int32_t>{1}));
    // The second number tells whether a gift was claimed. First comes 2, still to be had, then 4
    // as the one after the highest level listed, then 1 and 3, both claimed. An empty map gives
    // level 1 in the same way, and 17 has no successor.
    const ListedGifts today = dailyGifts(daily, {{1, 1}, {2, 0}, {3, 1}});
    EXPECT_EQ(levels(today), (std::vector<std::int32_t>{2, 4, 1, 3}));
    EXPECT_TRUE(today[1].next);
    EXPECT_EQ(levels(dailyGifts(daily, {{17, 0}})), (std::vector<std::int32_t>{17})) << "there is no next one";
}

// --- general goods ---

TEST_F(Shops, GeneralGoodsAreSoldFromTheirShelves) {
    reach(30, 4);
    have(money::activity, 1000);
    have(money::gold, 1200);
    for (const ViewName* screen : Unopened::all())
        if (screen->constant == "GOODS") mgr::ViewMgr().showView(*screen);
    const auto row = [this](std::size_t index) { return the<TableView>("offers").cell(index); };
    waitUntil([&] { return row(0); }, "the goods");
    run(0.5);
    look("goods-mystery");
    press(*row(0)->find("buy"));
    waitUntil([&] { return !row(0)->find<Button>("buy")->touchable(); }, "the empty place");
    tapOn("change");
    waitUntil([this] { return toast() == uiText("SHOP_SUCCESS"); });
    EXPECT_TRUE(row(0)->find<Button>("buy")->touchable());

    tapOn("tab_2");
    run(0.5);
    look("goods-general");
    press(*row(2)->find("buy"));
    waitFor("ShopBuyView");
    run(0.3);
    // The position is kept, because the button may be gone after the first tap. The three taps
    // come without a pause, and they must buy once: gold drops from 1200 to 900 and no further.
    const Point sure = the("Button_sure").worldBox().centre();
    for (int times = 0; times < 3; ++times) engine().tap(sure);
    waitUntil([] { return !isOpen(view::SHOP_BUY); }, "the dialog to close");
    run(0.3);
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::gold), 900) << "impatient taps buy nothing";

    tapOn("tab_3");
    run(0.5);
    press(*row(0)->find("buy"));
    waitFor(uiText("BUY_LIBAO_VIP", {1}));
    tapOn("sure");
    run(0.5);
    look("goods-vip");
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 489) << "other goods, and a bargain";
}

TEST_F(Shops, GeneralGoodsAreKeptInOrderAndRunOut) {
    reach(30, 4);
    proxy::shop().sendMessage(GoodsAsk::all);
    waitUntil([] { return !cache::Shop().getTypeShopInfo(GoodsAsk::vip).empty(); });
    const auto states = [] {
        std::vector<std::int64_t> all;
        for (const ShopGoods& one : cache::Shop().getTypeShopInfo(GoodsAsk::vip))
            all.push_back(one.property(goods_property::STATE));
        return all;
    };
    const auto onSale = std::ranges::count(states(), std::int64_t{ShopGoods::onSale});
    EXPECT_GT(std::ranges::count(states(), std::int64_t{ShopGoods::locked}), 0) << "those of higher levels";
    // A copy, since the list is reordered by the purchase. The index names the goods wherever they
    // stand, so the same goods can be found again at the back.
    const ShopGoods first = cache::Shop().getTypeShopInfo(GoodsAsk::vip).front();
    proxy::shop().buySend({GoodsAsk::vip, first.index, first.mId, 1});
    waitUntil([this] { return toast() == uiText("BUY_SUCCESS"); });
    EXPECT_EQ(std::ranges::count(states(), std::int64_t{ShopGoods::onSale}), onSale - 1);
    EXPECT_EQ(cache::Shop().getTypeShopInfo(GoodsAsk::vip).back().index, first.index) << "behind all others";

    // The refused request must not reset the countdown: it may lose the few seconds that pass
    // meanwhile, hence the 5.
    const std::int64_t left = cache::Shop().getlastTime().value();
    server.trouble.refuse[OtherGoodsAsk::id] = OtherGoodsReply::tooLate;
    proxy::shop().send105003(OtherGoodsAsk::wished);
    waitUntil([this] { return toast() == uiText("SHOP_TIME_OUT"); });
    EXPECT_NEAR(static_cast<double>(cache::Shop().getlastTime().value()), static_cast<double>(left), 5);
    cache::Shop().init();
    EXPECT_TRUE(cache::Shop().getTypeShopInfo(GoodsAsk::general).empty());
    EXPECT_TRUE(cache::Shop().getlastTime()) << "a login doesn't forget it";
}

TEST_F(Shops, TheMysteryShelfChangesByItselfWhileSomebodyShops) {
    proxy::shop().sendMessage(GoodsAsk::mystery);
    waitUntil([] { return cache::Shop().getlastTime().has_value(); });
    mgr::ViewMgr().showView(view::SHOP);
    engine().setWallTime(engine().wallTime() + 7200);
    // The jump of two hours runs the countdown out, and a new one above 7000 seconds shows that
    // other goods came. Both waits compare an optional, and an empty one satisfies neither.
    waitUntil([] { return cache::Shop().getlastTime() == 0; }, "the time to be up");
    waitUntil([] { return cache::Shop().getlastTime() > 7000; }, "other goods");
    EXPECT_EQ(toast(), "") << "nobody had asked for them";
}

}  // namespace
