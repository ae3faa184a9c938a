// The dialogs that ask how many.
#include <gtest/gtest.h>

#include "game/cache/fortune_cache.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/shop.hpp"
#include "support/play.hpp"

namespace {

// Opens the dialogs that ask for a number and records the count shown after each button, so a
// whole series of presses is compared at once. What is bought is caught by a callback that the
// dialog gets along with its prices and limits.
class Amount : public Play {
protected:
    void SetUp() override {
        Play::SetUp();
        enterGame();
    }
    Player& me() { return server.player("ann"); }
    // What the count is after each of the presses.
    std::vector<std::string> press(const std::vector<const char*>& buttons) {
        run(0.5);
        std::vector<std::string> counts;
        for (const char* button : buttons) {
            tapOn(button);
            counts.push_back(textOf("Text_count"));
        }
        return counts;
    }
    using Counts = std::vector<std::string>;
};

// The purse is good for 250 / 10 = 25 pieces, but 22 are the most. From 1 the first +10 goes to
// 10, not 11, and the next to 20; from 21 it is cut to 22. Less than 1 is not possible.
TEST_F(Amount, PurchasesForOtherShops) {
    std::int32_t bought = 0;
    AmountWanted wanted{.mId = 221011001, .price = 10, .myprices = 250, .maxcount = 22};
    wanted.sure = [&](std::int32_t times) { bought = times; };
    mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW, wanted);
    waitFor("PluralItemTipsView");
    EXPECT_EQ(press({"Button_-10", "Button_-1", "Button_10", "Button_10", "Button_1"}),
              (Counts{"1", "1", "10", "20", "21"}));
    EXPECT_EQ(press({"Button_10"}), Counts{"22"});
    EXPECT_EQ(toast(), uiText("SHOP_DEC_37")) << "too dear, besides being too many";
    EXPECT_EQ(press({"Button_1"}), Counts{"22"});
    EXPECT_EQ(toast(), uiText("SHOP_DEC_38"));
    tapOn("Button_sure");
    EXPECT_EQ(bought, 22);

    // 9 can't pay for a single piece at 10, yet the count stays at 1.
    wanted.myprices = 9;
    mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW, wanted);
    EXPECT_EQ(press({"Button_1"}), Counts{"1"});
}

// The smallest limit wins, and a `left` of 0 sets none: 250 badges buy 25 at 10 each and 11 at 22;
// with two prices, 12 guild points at 5 allow just 2. At 300 the count still shows 1.
TEST_F(Amount, GoodsAsFarAsEachPriceGoes) {
    struct {
        std::vector<Cost> prices;
        std::int64_t left;
        std::vector<const char*> presses;
        Counts counts;
    } const cases[]{
        {{{money::badges, 10}}, 0, {"Button_10", "Button_10", "Button_10"}, {"10", "20", "25"}},
        {{{money::badges, 22}}, 0, {"Button_10"}, {"11"}},
        {{{money::badges, 10}}, 3, {"Button_1", "Button_1", "Button_1", "Button_-10"}, {"2", "3", "3", "1"}},
        {{{money::badges, 10}, {money::guildPoints, 5}}, 5, {"Button_1", "Button_1"}, {"2", "2"}},
        {{{money::badges, 300}}, 0, {"Button_1"}, {"1"}}};
    me().pay(money::badges, me().money(money::badges));
    me().pay(money::guildPoints, me().money(money::guildPoints));
    me().earn(money::badges, 250);
    me().earn(money::guildPoints, 12);
    // The dialogs reckon with the client's money, so the test waits for the sum that was earned
    // last.
    waitUntil([] { return cache::Fortune().getMoneyByType(money::guildPoints) == 12; }, "the money");
    std::int32_t bought = 0;
    for (const auto& [prices, left, presses, counts] : cases) {
        GoodsChosen goods{221011001, prices, left};
        goods.buy = [&](std::int32_t count) { bought = count; };
        mgr::ViewMgr().showView(view::SHOP_BUY, goods);
        EXPECT_EQ(press(presses), counts);
    }
    // The dialog of the last case is still open, at 300 for 250 badges, so the callback must not
    // be called.
    tapOn("Button_sure");
    EXPECT_EQ(bought, 0) << "too dear";
}

}  // namespace
