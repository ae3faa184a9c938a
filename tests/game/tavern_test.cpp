// The tavern, by touch.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tavern_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tavern.hpp"
#include "game/views/tavern/basket.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/tavern.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "support/play.hpp"

namespace {

constexpr ItemId ticket = 221015001, bread = 221011002;

struct Tavern : Play {
    void SetUp() override {
        enterGame();
        // Both must have reached the client before the tavern is entered: the cases count on five
        // tickets and on knowing which drinks are free.
        waitUntil([] { return cache::Lucky().getDataInfo() && held(ticket) == 5; }, "the state of the tavern");
        run(1);
        tapOn("酒馆");
        waitFor("LuckyView");
        run(1);
    }
    // This is the server's record, while held() and cards() read the client's cache; a change made
    // here shows there only once the client has heard of it.
    Player& player() { return server.player("ann"); }
    static std::int64_t held(ItemId thing) { return cache::Pack().getItemAmountByMid(pack_type::PRO, thing); }
    static std::size_t cards() { return cache::Pack().getTypePackInfo(pack_type::SPRITE).size(); }
    void takeTickets() {
        player().take(ticket, player().held(ticket));
        waitUntil([] { return held(ticket) == 0; });
    }
};

TEST_F(Tavern, ServesADrinkOnTheHouseAndCountsDownToTheNext) {
    look("tavern");
    tapOn("btn_chou_1");
    run(0.6);
    look("tavern-tickets");
    const std::size_t before = cards();
    EXPECT_EQ(textOf("Text_2"), uiText("LUCKY_DEC_02", {5, 5}));
    tapOn("Button_5");
    waitFor("GetItemView");
    run(1.5);
    look("tavern-guest");
    EXPECT_EQ(textOf("Text_vip"), uiText("LUCKY_AGAIN_TICKETS", {1}));
    EXPECT_EQ(cards(), before + 1);
    // The first drink is free, so the five tickets are untouched. Another one right away costs a
    // ticket, because the next free drink is ten minutes off: the display already reads 00:09, and
    // after 600 seconds four of five are left.
    EXPECT_EQ(held(ticket), 5);
    tapOn("Button_buy_more");
    waitUntil([] { return held(ticket) == 4; }, "a ticket to be taken");
    waitFor("GetItemView");
    tapOn("Button_sure");
    run(0.2);
    EXPECT_EQ(textOf("Text_2").substr(0, 5), "00:09");
    EXPECT_EQ(textOf("Text_2_0"), "×1");
    run(600);
    EXPECT_EQ(textOf("Text_2"), uiText("LUCKY_DEC_02", {4, 5}));
}

TEST_F(Tavern, AtMidnightAllDrinksOnTheHouseAreThereAgain) {
    const auto now = static_cast<std::int64_t>(engine().wallTime());
    // Five minutes before midnight, so the wait of ten minutes for the next free drink runs across
    // it: afterwards five are left, not four.
    engine().setWallTime(static_cast<double>(nextMidnight(now) - 300));
    run(1.5);  // it asks anew
    tapOn("btn_chou_1");
    run(0.6);
    tapOn("Button_5");
    waitFor("GetItemView");
    run(1.5);
    tapOn("Button_sure");
    run(0.2);
    EXPECT_EQ(textOf("Text_2").substr(0, 5), "00:09");
    run(600);
    EXPECT_EQ(textOf("Text_2"), uiText("LUCKY_DEC_02", {5, 5}));
}

TEST_F(Tavern, ManyDrinksTakeTheTicketsThatAreThere) {
    tapOn("btn_chou_1");
    run(0.6);
    const std::size_t before = cards();
    // The button offers five because there are five tickets. Once they are gone it asks for ten,
    // and a tap only tells that there are not enough.
    EXPECT_EQ(the<Button>("Button_6").title(), uiText("LUCKY_DEC_05", {5}));
    tapOn("Button_6");
    waitFor("GetItemView");
    run(1.5);
    look("tavern-five");
    EXPECT_EQ(cards(), before + 5);
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(textOf("Text_2_2"), "×10");
    tapOn("Button_6");
    waitFor(uiText("NO_ENOUGH_ITEM"));
}

TEST_F(Tavern, DiamondsBringAGreatGuestWithEachTen) {
    // Brings the 500 he starts with to 2680, exactly the price of ten, so that nothing is left for
    // a second round.
    player().earn(money::diamonds, 2680 - 500);
    waitUntil([] { return cache::Fortune().getMoneyByType(money::diamonds) == 2680; });
    tapOn("btn_chou_2");
    run(0.6);
    look("tavern-diamonds");
    tapOn("Button_8");
    run(2.5);
    look("tavern-door");
    waitFor("GetItemView");
    run(1.5);
    look("tavern-ten");
    EXPECT_EQ(textOf("Text_vip"), uiText("LUCKY_AGAIN_DIAMONDS", {2680}));
    tapOn("Button_buy_more");
    waitFor(uiText("NO_ENOUGH_ZS"));
    EXPECT_FALSE(sees("GetItemView"));
    tapOn("cancel");
    run(1);
    tapOn("Button_7");
    waitFor("GetItemView");
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 0);
}

// The server served, but nobody heard of it.
TEST_F(Tavern, WhoComesWhileTheLineIsLostIsThereAfterwards) {
    // Comes on top of the 500 from the start: 3180 less the 2680 for ten guests leaves 500, which
    // shows that the lost round was paid for just once.
    player().earn(money::diamonds, 2680);
    run(0.5);
    tapOn("btn_chou_2");
    run(0.6);
    const std::size_t before = cards();
    server.trouble.silent = true;
    tapOn("Button_8");
    waitUntil([] { return !mgr::NetMgr().isConnect(); }, "the line to be lost");
    // The server must answer again before the tap on "sure", or the client could not get its line
    // back and learn of the guests.
    server.trouble.silent = false;
    look("tavern-lost-line");
    tapOn("sure");
    waitUntil([&] { return cards() == before + 10; }, "the guests to be there");
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 500);
    EXPECT_EQ(textOf("Text_9"), "2680");
}

TEST_F(Tavern, AFullBagLeadsToWhereThereIsRoomToBeMade) {
    tapOn("btn_chou_1");
    run(0.6);
    server.trouble.refuse[DrawAsk::id] = status::bagFull;
    tapOn("Button_6");
    waitFor(uiText("ACHIEVEME_GOTO"));
    tapOn("cancel");
    run(1);
    // A refused drink costs no ticket, and once the refusal is lifted the same button serves.
    EXPECT_EQ(held(ticket), 5);
    server.trouble.refuse.clear();
    tapOn("Button_6");
    waitFor("GetItemView");
}

TEST_F(Tavern, ShowsWhoMayCome) {
    for (const auto& [cover, button, guests] :
         {std::tuple("btn_chou_1", "Button_3", 9U), {"btn_chou_2", "Button_1", 15U}}) {
        tapOn(cover);
        run(0.6);
        tapOn(button);
        waitFor("LuckyListView");
        run(0.3);
        look(text("tavern-guests-", guests));
        // Cells count from 0, so with 9 guests cell 8 is the last; finding it and missing the next
        // one proves the number.
        EXPECT_TRUE(the<TableView>("ListView_1").cell(guests - 1));
        EXPECT_FALSE(the<TableView>("ListView_1").cell(guests));
        mgr::ViewMgr().closeView(view::LUCKYLISTDRAW);
    }
}

// --- the bar ---

TEST_F(Tavern, SellsAtItsBarWhatTheDayAllows) {
    mgr::ViewMgr().get(view::LUCKYDRAW)->setData(NextStep{2});
    waitFor("ListView_shop");
    run(0.5);
    look("bar");
    // The first gift against hunger: two a day for newcomers, the first for 20 diamonds.
    const auto tapBuy = [&] {
        engine().tap(the<TableView>("ListView_shop").cell(3)->find("Button_buy")->worldBox().centre());
        run(0.3);
    };
    tapBuy();
    look("bar-buy");
    EXPECT_EQ(textOf("Text_5"), "20");
    // Asks for ten more, but the day allows two: the basket stops there and says so. Two at 20
    // make the 40 diamonds that are gone below.
    tapOn("Button_10");
    EXPECT_EQ(textOf("Text_count"), "2");
    EXPECT_TRUE(sees(uiText("HORN_TIPS4")));
    tapOn("Button_Sure");
    waitUntil([] { return held(bread) == 2; });
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 500 - 40);
    run(2);
    tapBuy();
    waitFor(uiText("LUCKYVIP_BUY_STR", {2, 4}));
}

TEST(Basket, KnowsThePriceOfEachPurchase) {
    Engine engine;
    const Table<LuckyShopRow> bar;
    const LuckyShopRow& gift = *bar.find(2);  // 100, 120, 140, 160, 180, 200, 200 ...
    using Limit = Basket::Limit;
    struct Step {
        std::int32_t by, count;
        Limit limit;
    };
    // Starts with one in the basket and takes the steps in turn, checking the limit and the count
    // after each; the result is the price of the final count. What was bought before moves the
    // start up the row of prices, and left is what the day still allows.
    const auto walk = [&](std::int32_t bought, std::int32_t left, std::int64_t diamonds, std::vector<Step> steps) {
        Basket basket{&gift, bought, left, diamonds};
        for (const Step& step : steps) {
            EXPECT_EQ(basket.step(step.by), step.limit) << step.by;
            EXPECT_EQ(basket.count, step.count) << step.by;
        }
        return basket.price();
    };
    // From one, a step of ten lands on 10 and not on 11, while later steps add in full: 10, 11,
    // 21. Of the 21, five climb from 100 to 180 and 16 cost 200, which makes 3900.
    EXPECT_EQ(walk(0, 200, 10'000, {{10, 10, Limit::none}, {1, 11, Limit::none}, {10, 21, Limit::none}}),
              100 + 120 + 140 + 160 + 180 + 16 * 200);
    // Three were bought before, so one more is the fourth, at 160. On the way down the count stops
    // at one.
    EXPECT_EQ(walk(3, 197, 10'000, {{10, 10, Limit::none}, {-1, 9, Limit::none}, {-10, 1, Limit::none}}), 160);
    // 400 diamonds cover 100 + 120 + 140 = 360, but not a fourth at 160.
    EXPECT_EQ(walk(0, 200, 400, {{10, 3, Limit::diamonds}, {1, 3, Limit::diamonds}, {-10, 1, Limit::none}}), 100);
    EXPECT_EQ(walk(0, 4, 10'000, {{1, 2, Limit::none}, {10, 4, Limit::day}, {1, 4, Limit::day}}), 520);
    // With both limits in reach the count stays at one, although two would cost only 220, and the
    // diamonds are named as the limit.
    EXPECT_EQ(walk(0, 4, 300, {{10, 1, Limit::diamonds}}), 100);
}

}  // namespace
