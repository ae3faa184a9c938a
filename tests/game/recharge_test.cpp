// Diamonds for money, the VIP levels that come with them, and what those open.
#include <gmock/gmock.h>

#include "game/cache/campaign_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/recharge_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/stages.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/conf/tavern_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/vip.hpp"
#include "message/month_cards.hpp"
#include "message/recharge.hpp"
#include "message/rules/vip.hpp"
#include "server/campaign.hpp"
#include "server/purchases.hpp"
#include "support/celebrations.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;

// Here ann() is the player on the server, while diamonds() and value() read the client's caches.
// Comparing the two sides shows whether a change has reached the client, so a test that alters
// ann() has to wait before it reads them.
class Recharging : public Play {
protected:
    Player& ann() { return server.player("ann"); }
    static std::int64_t diamonds() { return cache::Fortune().getMoneyByType(money::diamonds); }
    static std::int64_t value(std::int32_t id) { return cache::Player().getProperty(id); }

    // The tier for ¥6 appears once the list has been answered, so waiting for it also makes the
    // other tiers ready to be tapped.
    void openRecharge() {
        tapOn("Button_recharge");
        waitFor("¥6");
        run(0.5);
    }
    // Up to the question of the platform's stand-in.
    void choose(int yuan) {
        tapOn(text("¥", yuan));
        waitFor(uiText("RECHARGE_TEST_ASK", {yuan}));
        run(0.5);
    }
    // Needs the recharge page to be open. The wait is on the VIP experience, which grows by 10 for
    // each yuan whether or not the tier is doubled: ¥30 adds 300. The diamonds would be a poor
    // sign, as their number depends on the doubling.
    void buy(int yuan) {
        const std::int64_t before = value(VIPEXP);
        choose(yuan);
        tapOn(uiText("RECHARGE_TEST_PAY"));
        waitUntil([&] { return value(VIPEXP) == before + 10 * yuan; }, "the payment");
        run(0.5);
    }
    // Call it only where a new level is certain, because it waits for the celebration to appear.
    // The pause comes before the tap since the screen needs time to play before it can be closed;
    // whatever else was queued behind it is cleared at the end.
    void endCelebration() {
        waitUntil([] { return isOpen(view::VIP_TIPS); }, "the new level");
        run(1.5);
        tapOn("outside");
        waitUntil([] { return !isOpen(view::VIP_TIPS); }, "its end");
        endCelebrations();
    }
    // Whether the tier still brings twice as much.
    static bool isDoubled(int yuan) {
        // A tier counts as doubled while its isFirst is 0. The result of the search is
        // dereferenced at once, so the amount must be one of the tiers in the list.
        const auto& tiers = cache::Recharge().getRechargeList();
        return std::ranges::find(tiers, yuan, &RechargeTier::moneyRmb)->isFirst == 0;
    }
};

TEST_F(Recharging, ATestPurchaseGoesTheWholeWay) {
    enterGame();
    openRecharge();
    EXPECT_TRUE(sees(uiText("RECHARGE_TEST")));
    EXPECT_EQ(textOf("label"), "0/100") << "who has no level yet is shown the way from the first to the second";
    look("recharge");
    buy(30);
    // The purse starts with 500, and the first purchase of a tier counts twice: 30 yuan are 300
    // diamonds, doubled to 600, which makes 1100.
    EXPECT_EQ(diamonds(), 500 + 2 * 300);
    EXPECT_EQ(value(VIPLV), 2);
    look("vip_reached");
    endCelebration();
    waitUntil([] { return !isDoubled(30); }, "the mark to go");
    EXPECT_TRUE(isDoubled(6));
    // The doubling does not enter the experience: it stands at 300, not 600, on the way to the 500
    // of the next level.
    EXPECT_EQ(textOf("label"), "300/500");
    look("recharged");
    // Stays at 1 as long as some tier is still doubled. It falls to 0 after the loop below has
    // bought the remaining ones.
    EXPECT_EQ(value(REAND_DOUBLE_RECHARGE), 1);
    // The tier for ¥30 comes first because it was used up above and must now pay 300. The others
    // are bought for the first time and pay double, for example 120 for ¥6.
    for (const int yuan : {30, 6, 50, 100, 200, 500, 1000}) {
        const std::int64_t before = diamonds();
        buy(yuan);
        EXPECT_EQ(diamonds() - before, 10 * yuan * (yuan == 30 ? 1 : 2));
        endCelebrations();
    }
    waitUntil([] { return value(REAND_DOUBLE_RECHARGE) == 0; }, "the last doubled tier");
}

TEST_F(Recharging, TwoTiersBringACardWhileCardsArePromoted) {
    enterGame();
    openRecharge();
    EXPECT_FALSE(sees(uiText("MONYH_CARD")));
    // The two pairs of properties are mirror images. With READND_MONTH_ALL set, just the other
    // card's label may show; with READND_MONTH_BUY set instead, the labels change places on the
    // open page.
    ann().setProperties({{READND_MONTH_ACIVE, 1}, {READND_MONTH_ALL, 1}});
    waitFor(uiText("MONYH_CARD"));
    EXPECT_FALSE(sees(uiText("MONYH_ALL_CARD"))) << "who has it needs no other";
    ann().setProperties({{READND_MONTH_BUY, 1}, {READND_MONTH_ALL, 0}});
    waitFor(uiText("MONYH_ALL_CARD"));
    EXPECT_FALSE(sees(uiText("MONYH_CARD")));
    look("recharge_cards");
}

TEST_F(Recharging, AHigherLevelOpensMoreEverywhere) {
    enterGame();
    // Buys until the server refuses and returns how many went through. It uses up what the level
    // allows, so a later call counts what a higher level has added.
    const auto buyStages = [&] {
        int bought = 0;
        while (buyAttempt(ann(), Extra::stage, 1) == 0) ++bought;
        return bought;
    };
    // Plenty of diamonds, so that the loop in buyStages ends at the limit of the level and not at
    // an empty purse.
    ann().earn(money::diamonds, 5000);
    EXPECT_EQ(buyStages(), 1);
    ann().setProperty(TILI_BUY, 1);  // of two
    openRecharge();
    // Noted before the purchase, because the checks below are about what the level adds and not
    // about the totals.
    const std::int64_t stamina = value(MAX_TILI), adventure = value(ADVENT_MAXCOUNT), arena = value(ATHLETICS_MAX);
    buy(1000);  // for 10000 diamonds in all: the sixth level
    EXPECT_EQ(value(VIPLV), 6);
    EXPECT_EQ(value(MAX_TILI), stamina + 5);
    EXPECT_EQ(value(ADVENT_MAXCOUNT), adventure + 25);
    EXPECT_EQ(value(ATHLETICS_MAX), arena + 12);
    EXPECT_EQ(value(TILI_BUY), 1 + 10) << "what the level adds can be used today";
    // The stage that could be bought without a level is gone already, so these three are what the
    // sixth level brings on top.
    EXPECT_EQ(buyStages(), 3);
    // A day later the purchases are filled up to the full limit: the two from before plus the ten
    // of the level make 12, whereas on the day itself it was 11 because one had been used.
    engine().setWallTime(engine().wallTime() + 86400);
    ann().regenerate(GameServer::now());
    EXPECT_EQ(ann().property(TILI_BUY), 12);
}

// He has used up a stage, and the first fresh start, too: the next one waits for a higher level.
TEST_F(Recharging, WhoWantsMoreIsLedToTheNextLevel) {
    constexpr std::int32_t stage = 200104;
    createRole();
    ann().reachLevel(60);
    winUpTo(ann(), stage);
    ann().setProperty(TILI, 1000);
    enterGame();
    const auto openStage = [&] {
        tapOn("Button_page_3");
        waitFor("stage_4");
        run(0.5);
        listen();
        tapOn("stage_4");
    };
    // Sweeps the stage until none of the day's attempts are left. The sweep also brings
    // experience, so level celebrations may follow one another, and the loop closes them until
    // none is open; otherwise they would cover the map for the next tap.
    const auto useUp = [&] {
        openStage();
        tapOn("Button_sweep");
        waitFor(uiText("COPY_SWEEP", {10}));
        tapOn("Button_sure");
        waitUntil([&] { return cache::Copy().getStage(stage)->fbCount == 0; }, "the end of the day's attempts");
        run(0.5);
        for (; isOpen(view::LEVEL_UP); run(1)) engine().tap({320, 500});
        if (sees(uiText("COPY_29"))) tapOn(uiText("COPY_29"));  // a rebel boss that was found there has to wait
    };
    // Takes the number that restCount must have afterwards, so 1 for the first fresh start and 2
    // for the second. The stage must be used up beforehand, since that is when tapping it brings
    // the offer.
    const auto startAfresh = [&](int time) {
        tapOn("stage_4");
        waitFor("AthleticsAlert");
        tapOn("Button_buy");
        waitUntil([&] { return cache::Copy().getStage(stage)->restCount == time; }, "a fresh start");
        run(0.5);
    };
    useUp();
    startAfresh(1);
    useUp();
    tapOn("stage_4");
    // The second request comes without a level and is refused with a question, whose answer leads
    // straight to the recharge page.
    waitFor(uiText("COPY_5"));
    tapOn(uiText("SURE"));
    waitFor("¥30");
    buy(30);
    endCelebration();
    tapOn("Button_close");
    openStage();
    startAfresh(2);
    // Written to the client's cache alone. With the highest level and 99 fresh starts already made
    // there is no next level to lead to, so the offer must end in a message instead of a question.
    cache::Player().updateProperty(VIPLV, 17);
    offerFreshStart({.fId = stage, .restCount = 99});
    EXPECT_EQ(toast(), uiText("CARD_103")) << "no level allows more";
}

TEST_F(Recharging, GiftsWaitForWhoComesBackWithALevel) {
    enterGame();
    tapOn("Button_9_3");
    waitFor("take");
    tapOn("tab_3");
    waitFor(uiText("SHOP_FIRST_LEVEL"));
    run(0.5);
    look("gifts_before");
    tapOn(uiText("SHOP_DEC_27"));
    waitFor("¥30");
    // Brings level 2, which opens both the gift of the day and the packages up to that level. The
    // tab of packages then shows the levels up to three ahead, that is, up to VIP5.
    buy(30);
    endCelebration();
    tapOn("Button_close");
    waitFor(uiText("SHOP_DEC_22"));
    run(0.5);
    look("gifts_after");
    tapOn(uiText("SHOP_DEC_22"));
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the gift of today");
    run(1);
    tapOn("Button_sure");
    run(0.5);
    tapOn("tab_1");
    run(0.5);
    EXPECT_TRUE(the<Button>(text("V1", uiText("SHOP_DEC_08"))).touchable());
    EXPECT_TRUE(sees("VIP5")) << "three levels ahead";
}

TEST_F(Recharging, TooFewDiamondsLeadToMore) {
    enterGame();
    ann().setProperty(VIPLV, 1);
    waitUntil([] { return isOpen(view::VIP_TIPS); });
    // The celebration lies over the town and has to be gone before the shop can be reached.
    endCelebration();
    tapOn("Button_9_3");
    waitFor("take");
    tapOn("tab_2");
    waitFor(text("V1", uiText("SHOP_DEC_08")));
    // Leaves exactly 50 diamonds: less than the package costs, yet the level is high enough, so
    // the diamonds are the one reason for the refusal.
    ann().pay(money::diamonds, diamonds() - 50);
    waitUntil([] { return diamonds() == 50; });
    tapOn(text("V1", uiText("SHOP_DEC_08")));
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn("sure");
    waitFor("¥6");
    // The first ¥6 bring 120 diamonds, and with the 50 left the balance of 170 is enough for the
    // same package.
    buy(6);
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_9_3");
    waitFor("take");
    tapOn("tab_2");
    tapOn(text("V1", uiText("SHOP_DEC_08")));
    waitFor(uiText("CARD_90"));
}

TEST_F(Recharging, WhatIsNotPaidBringsNothing) {
    enterGame();
    openRecharge();
    choose(6);
    tapOn(uiText("CANCEL"));
    run(0.5);
    vars().g_recharge = false;
    tapOn("¥6");
    waitFor(uiText("ROLE_GONGHUI_RACHE"));
    // The result is dropped on purpose. The cases here end with the same message, and one left
    // over would let the next wait pass too early.
    toast();
    vars().g_recharge = true;
    vars().channel_id = 801;  // a store without this price
    tapOn("¥50");
    waitFor(uiText("ROLE_GONGHUI_RACHE"));
    toast();
    // From here on the payment is made but carries a salt that the two sides no longer share, so
    // it must be refused like the others and leave both balances at 500.
    server.web.salt = "another";
    choose(6);
    tapOn(uiText("RECHARGE_TEST_PAY"));
    waitFor(uiText("ROLE_GONGHUI_RACHE"));
    EXPECT_EQ(diamonds(), 500);
    EXPECT_EQ(ann().money(money::diamonds), 500);
}

TEST_F(Recharging, ALostLineLosesNoPayment) {
    enterGame();
    openRecharge();
    // The platform's way to the server is cut before the payment and the player's line after it,
    // so neither side can deliver the diamonds at first.
    server.web.down = true;
    choose(50);
    tapOn(uiText("RECHARGE_TEST_PAY"));
    run(1);
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    server.web.down = false;
    // Checked on the server while the client is still cut off: 500 and the doubled 500 make 1500.
    // The payment must arrive without the player being there.
    waitUntil([&] { return ann().money(money::diamonds) == 500 + 2 * 500; }, "the platform to try again");
    tapOn(uiText("NET_MGR_DESC2"));
    // After the line is back the client has to catch up with both results, the balance and the
    // level that 500 points of experience bring.
    waitUntil([] { return diamonds() == 1500 && value(VIPLV) == 3; }, "what it brought");
}

TEST_F(Recharging, AnEmptyOrRefusedListLeadsBack) {
    // The request for the list is turned down, so the page opens without tiers. It must show no
    // message and must still let itself be closed.
    server.trouble.refuse[RechargeListAsk::id] = status::notUsable;
    enterGame();
    tapOn("Button_recharge");
    run(1);
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW));
    EXPECT_EQ(toast(), "");
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(isOpen(view::RECHARGEVIEW));
}

TEST_F(Recharging, TheFirstPurchasesBringGifts) {
    enterGame();
    tapOn("firstRecharge");
    waitFor(uiText("FIRST_MISSING", {6}));
    run(0.5);
    look("first_gift");
    // With nothing to take, the button leads to the recharge page instead.
    tapOn("Button_get");  // nothing was bought yet
    waitUntil([] { return isOpen(view::RECHARGEVIEW); }, "the way to it");
    waitFor("¥30");
    buy(30);
    endCelebration();
    tapOn("Button_close");
    run(0.5);
    EXPECT_EQ(badge("firstRecharge"), "dot");
    EXPECT_EQ(badge("Button_recharge"), "dot");
    // One payment of ¥30 is enough for two gifts, the first of which needed ¥6. The page is opened
    // anew for each, as it shows one gift at a time.
    for (const int gift : {1, 2}) {
        tapOn("firstRecharge");
        waitFor(uiText("MAILVIEW_GET"));
        run(0.5);
        tapOn("Button_get");
        waitUntil([] { return isOpen(view::PACKGETITEM); }, "the gift");
        run(1);
        look(text("first_gift_", gift));
        mgr::ViewMgr().closeView(view::PACKGETITEM);
        EXPECT_EQ(the<Button>("Button_get").title(), uiText("MAILVIEW_GET_OVER"));
        tapOn("Button_close");
        run(0.5);
    }
    EXPECT_EQ(badge("firstRecharge"), "");
    EXPECT_GT(ann().held(231006002), 0);
    tapOn("firstRecharge");
    // After ¥30 another ¥20 are missing, so the third gift stands at ¥50.
    waitFor(uiText("FIRST_MISSING", {20}));
}

// --- the VIP screens ---

TEST_F(Recharging, EachLevelHasItsPage) {
    enterGame();
    openRecharge();
    tapOn("Button_vip");
    waitFor("VipView");
    run(0.5);
    look("vip");
    // Pages count from 0 while levels count from 1: the page of level 17 has the index 16. The
    // arrows must do nothing at either end.
    const auto page = [&] { return the<PageView>("pages").page(); };
    EXPECT_EQ(page(), 0);
    tapOn("Button_left");
    run(0.6);
    EXPECT_EQ(page(), 0);
    tapOn("Button_right");
    run(0.6);
    EXPECT_EQ(page(), 1);
    look("vip_2");
    tapOn("Button_recharge");
    run(0.5);
    EXPECT_FALSE(isOpen(view::VIP));
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW));

    // Only the client's cache is changed here, which is enough because the page is built from it.
    // The last level has no successor, so the part named next must be hidden.
    cache::Player().updateProperty(VIPEXP, 1'200'000);
    cache::Player().updateProperty(VIPLV, 17);
    tapOn("Button_vip");
    waitFor("VipView");
    run(0.5);
    EXPECT_EQ(page(), 16);
    tapOn("Button_right");
    run(0.6);
    EXPECT_EQ(page(), 16);
    EXPECT_FALSE(sees("next"));
    look("vip_17");
}

TEST_F(Recharging, ANewLevelIsCelebratedBeforeTheMonthCard) {
    // Takes the place of the month cards' award and records what it was given, so the test can
    // tell that the award was held back until the celebration was closed.
    const StandIn<view::ACTIVEMONTH_AWARD, MonthCardsWon> cards;
    enterGame();
    // The levels cover the ways to fill two digits: 5 leaves the second one empty, 10 needs a zero
    // there, and 12 has two ordinary digits.
    for (const auto& [level, second] : {std::pair(5, ""), {10, "0"}, {12, "2"}}) {
        ann().setProperties({{VIPLV, level}, {READND_MONTH_WIN, 1}});
        waitUntil([] { return isOpen(view::VIP_TIPS); }, "the level");
        run(1.5);
        EXPECT_EQ(the<DigitLabel>("digit_1").text(), toText(level).substr(0, 1));
        EXPECT_EQ(the<DigitLabel>("digit_2").text(), second);
        look(text("vip_reached_", level));
        EXPECT_FALSE(cards.given());
        tapOn("outside");
        run(0.5);
        EXPECT_EQ(cards.given()->cards, 1);
        // Closed by hand, since the next round waits for a celebration and for an award of its
        // own.
        mgr::ViewMgr().closeView(view::ACTIVEMONTH_AWARD);
    }
}

TEST_F(Recharging, TheTablesSayWhatALevelNeedsAndBrings) {
    enterGame();
    const RechargeConf& levels = conf::Recharge();
    EXPECT_EQ(levels.getVipcount(), 17);
    // Levels run from 1 to 17. For 0 and 18, just outside, there is no value, which callers must
    // be ready for; an unknown item asked for its old price gives 0 instead.
    EXPECT_EQ(levels.getNextExp(0), std::nullopt);
    EXPECT_EQ(levels.getNextExp(10), 100'000);
    EXPECT_EQ(levels.getNextExp(18), std::nullopt);
    EXPECT_EQ(levels.getOldPrice(10), 90);
    EXPECT_EQ(levels.getOldPrice(999), 0);
    EXPECT_EQ(levels.getSuperAward().find(17)->old_price, 620'000);
    EXPECT_EQ(levels.getWeekAward().find(10)->money_price, 880);
    EXPECT_EQ(levels.getDayAward().find(1)->items.size(), 1U);
    constexpr std::int32_t duelsComeBack = 40358;
    EXPECT_EQ(vipLimit(1, duelsComeBack), 0);
    EXPECT_GT(vipLimit(2, duelsComeBack), 0);
    // Two tables state the same limits: one tells the player what a level allows, the other rules
    // what is sold. They are compared at each level from 1 to 17, so whoever edits one must edit
    // the other.
    for (std::int32_t vip = 1; vip <= 17; ++vip)
        for (const auto& [promised, sold] : {std::pair(TILI_BUY, 3), {ATHLETICS_CAN_BUY_COUNT, 4}, {VIP_BUY_ADVENT, 5}})
            EXPECT_EQ(vipLimit(vip, promised), conf::Lucky().getItemByIndex(sold)->limitAt(vip)) << vip;
}

}  // namespace
