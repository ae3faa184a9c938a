/*
 * Plays through the ways to refill stamina and other attempts, first with things from the bag and
 * then for diamonds, as often as the VIP level allows. The tests start with five breads, 500
 * diamonds and a stamina of 5. They change the player on the server and wait until the client's
 * caches have followed before going on. Two dialogs are covered: the one behind the button in the
 * head bar and the G_ functions, and the one that the radio proxy brings up, which has its own
 * prices.
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/common/spending.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/screens/tips.hpp"
#include "message/item_kinds.hpp"
#include "message/status.hpp"
#include "message/tavern.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Bread is what a new player has in the bag, soup is what diamonds buy. Their counts are kept
// apart, so a test can tell a bought refill from one that was there before.
constexpr ItemId bread = 221011001, soup = 221011002;

class Refill : public Play {
protected:
    Refill() {
        enterGame();
        mgr::ViewMgr().showView(view::HEAD);
        player().setProperty(TILI, 5);
        waitUntil([] { return cache::Player().getProperty(TILI) == 5; });
    }
    Player& player() { return server.player("ann"); }
    static std::int64_t held(ItemId thing) { return cache::Pack().getItemAmountByMid(pack_type::PRO, thing); }
    static std::int64_t diamonds() { return cache::Fortune().getMoneyByType(money::diamonds); }
    // Takes exactly the five breads of the start, so it fits only where none has been eaten. It
    // waits for the client, because the dialogs decide by the cache whether to offer using or
    // buying.
    void emptyBag() {
        player().take(bread, 5);
        waitUntil([] { return held(bread) == 0; });
    }
};

TEST_F(Refill, FirstWithWhatIsInTheBag) {
    tapOn("Button_list_2");
    waitFor("背包里还有 5 份");
    run(0.5);
    look("refill-use");
    tapOn("use");
    waitFor("背包里还有 4 份");
    // One bread gives 5 points, from 5 to 10 of 15.
    EXPECT_EQ(textOf("Text_moeny_2"), "10/15");
    tapOn("Button_close");
    EXPECT_FALSE(sees("gain"));
}

TEST_F(Refill, WithoutAnAnswerNothingCoversThePage) {
    server.trouble.refuse[LuckyCountAsk::id] = status::notUsable;
    tapOn("Button_list_2");
    waitUntil([] { return !isOpen(view::BUY_FUNCK_VIEW); }, "the screen to give up");
    // Replaces the whole struct, which also lifts the refusal set above. Now no answer comes at
    // all, and the 11 seconds give the client time to stop waiting; the half-opened screen must be
    // gone by then.
    server.trouble = {.silent = true};
    tapOn("Button_list_2");
    run(11);
    EXPECT_FALSE(isOpen(view::BUY_FUNCK_VIEW));
}

TEST_F(Refill, ThenForDiamondsAsOftenAsTheVipLevelAllows) {
    emptyBag();
    tapOn("Button_list_2");
    waitFor("今天还可以购买 2 次");
    run(0.5);
    look("refill-buy");
    tapOn("use");
    EXPECT_TRUE(sees("背包里没有能补充体力的东西了"));
    for (const std::int64_t bought : {1, 2}) {
        tapOn("buy");
        waitFor(text("背包里还有 ", bought, " 份"));
    }
    EXPECT_EQ(held(soup), 2);
    // The soup went into the bag, so the stamina is untouched, and each of the two cost 20
    // diamonds.
    EXPECT_EQ(diamonds(), 500 - 20 - 20);
    tapOn("buy");
    waitFor(uiText("LUCKYVIP_BUY_STR", {2, 4}));
    run(0.5);
    look("refill-vip");
    tapOn("去充值");
    EXPECT_FALSE(mgr::ViewMgr().get(view::BUY_FUNCK_VIEW));

    // The soup is taken away again so that the dialog offers buying. The 32 purchases shown next
    // are what remains at level 17 after the two already made today.
    player().setProperty(VIPLV, 17);
    player().take(soup, 2);
    waitUntil([] { return held(soup) == 0 && cache::Player().getVip() == 17; });
    G_GoBuyTili();
    waitFor("今天还可以购买 32 次");
    // Of the 460 diamonds left 10 remain, too few for another soup although the level would allow
    // it.
    player().pay(money::diamonds, 450);
    tapOn("buy");
    waitFor(uiText("NO_ENOUGH_ZS"));
    EXPECT_EQ(held(soup), 0);
}

TEST_F(Refill, OtherAttemptsLikewise) {
    emptyBag();
    for (const auto& [kind, name] : {std::pair{Attempts::arena, "竞技场次数+2"},
                                     {Attempts::adventure, "封魔次数+2"},
                                     {Attempts::rebels, "降魔次数+1"}}) {
        G_Buy_byinex(kind);
        waitFor(name);
        run(0.5);
        look(text("refill-", static_cast<int>(kind)));
    }
}

TEST_F(Refill, ANewDayBringsNewAttacksOnTheBossToBuy) {
    // A count far above what a level grants hides the offer. Resetting the data while the dialog
    // is open must bring it back without opening it again.
    cache::Boss().setData({.vipBuyCount = 1000});
    G_Buy_BOSS();
    run(1);
    EXPECT_FALSE(sees("购买"));
    cache::Boss().setData({});
    EXPECT_TRUE(sees("购买"));
}

TEST_F(Refill, NothingIsForSaleInStoreReview) {
    vars().g_ios_state = 0;
    G_GoBuyTili();
    waitFor("背包里还有 5 份");
    look("refill-review");
    EXPECT_FALSE(sees("buy"));
    // With an empty bag there is nothing left to show, so a message has to take the place of the
    // dialog.
    emptyBag();
    G_GoBuyTili();
    waitFor(uiText("NO_ENOUGH_COUT"));
    EXPECT_FALSE(mgr::ViewMgr().get(view::BUY_FUNCK_VIEW));
}

TEST_F(Refill, StaminaHasAPriceListOfItsOwn) {
    const auto ask = [this] {
        proxy::Radio().send101006(TILI);
        waitFor("gain");
        run(0.5);
    };
    ask();
    tapOn("使用");
    waitUntil([] { return held(bread) == 4; });
    EXPECT_FALSE(sees("gain"));

    // One of the five breads was used just above, which is why emptyBag() would not fit here.
    player().take(bread, 4);
    for (int purchase = 1; purchase <= 2; ++purchase) {
        ask();
        if (purchase == 1) look("stamina-buy");
        tapOn("购买");
        // Here a purchase is used at once: from the 10 points left by the bread, the stamina goes
        // to 15 and then to 20.
        waitUntil([&] { return cache::Player().getProperty(TILI) == 10 + 5 * purchase; });
    }
    // The price climbs with each purchase: 30 and 35 diamonds leave 435 of 500.
    EXPECT_EQ(diamonds(), 500 - 30 - 35);
    ask();
    look("stamina-more");
    EXPECT_TRUE(sees("去充值"));
    // The switch removes the way to the recharge page, though more could be bought at a higher
    // level. It is set back so that the case of the highest level below is tested by itself.
    vars().banshu = true;
    ask();
    EXPECT_FALSE(sees("去充值"));
    vars().banshu = false;
    player().setProperty(VIPLV, 17);
    waitUntil([] { return cache::Player().getVip() == 17; });
    ask();
    look("stamina-over");
    // At the highest level there is no choice to make, so the dialog has a single button that just
    // closes it.
    EXPECT_FALSE(sees("cancel"));
    tapOn("确定");
    EXPECT_FALSE(sees("gain"));
}

}  // namespace
