// What recharging brings later, by touch.
#include "game/cache/artifacts_cache.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/investment.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/rebate.hpp"
#include "game/screens/vip.hpp"
#include "message/artifacts.hpp"
#include "message/month_cards.hpp"
#include "support/activity_pages.hpp"

namespace {

using namespace property_index;

class RechargeReturns : public ActivityPages {};

TEST_F(RechargeReturns, AMonthCardLightsUpWhileHeLooks) {
    createRole();
    ann().reachLevel(40);
    enterGame();
    openOn(1, 1013, view::ACTIVEMONTH);
    EXPECT_EQ(the<Button>("take").title(), uiText("DUI_DEC_76", {"100"})) << "the right one";
    credit(ann(), "one", 100);
    run(1);
    mgr::ViewMgr().closeOpen({view::VIP_TIPS});
    waitUntil([] { return isOpen(view::ACTIVEMONTH_AWARD); }, "the cards");
    run(0.5);
    look("month_cards_won");
    EXPECT_EQ(textOf("words"), uiText("DUI_DEC_96"));
    // An artifact planted in the server's list behind the client's back. The cache can learn of it
    // only by asking for the list again, which is what closing the award has to cause.
    constexpr std::int32_t lent = 4711;
    ann().state<ArtifactListReply>().artifactList.push_back({lent});
    tapOn("Button_close");
    waitUntil([] { return cache::WuQi().getDataById(lent); }, "the artifact that comes with it");
    run(1);
    const std::int64_t diamonds = ann().money(money::diamonds);
    EXPECT_EQ(value(READND_MONTH_SHOW), 2);
    // A lost answer and then a double tap are the two ways to be paid too often. The balance must
    // still rise by exactly 600 while the count of waiting cards falls from 2 to 0.
    loseAnswer([this] { tapOn(uiText("DUI_DEC_80")); });
    run(1);
    tapTwice(uiText("DUI_DEC_80"));
    run(1);
    look("page_1013_taken");
    EXPECT_FALSE(sees(uiText("DUI_DEC_80")));
    EXPECT_EQ(ann().money(money::diamonds), diamonds + 600);
    EXPECT_EQ(value(READND_MONTH_SHOW), 0);
    tapOn("artifact");
    waitUntil([] { return isOpen(view::WUQI_SYS); }, "the shrine");
}

TEST_F(RechargeReturns, TheInvestmentIsForVipsWithDiamonds) {
    createRole();
    ann().reachLevel(30);
    // Empties the purse, so that the 1000 diamonds earned later are the whole balance and the
    // purchase must bring it back to exactly 0.
    ann().pay(money::diamonds, ann().money(money::diamonds));
    enterGame();
    openOn(2, 1028, view::ACTIVE_TOUZI);
    tapOn("buy");
    waitFor(uiText("NO_ENOUGH_VIP", {2}));
    tapOn(uiText("CANCEL"));
    run(0.5);
    // The VIP level is checked before the diamonds: without a level the page asks for level 2, and
    // from here on the missing diamonds are what stops the purchase.
    reachVip(ann(), 4);
    run(1);
    endCelebrations();
    waitUntil([this] { return badge("buy") == "dot"; }, "a reminder");
    tapOn("buy");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    ann().earn(money::diamonds, 1000);
    run(0.5);
    // Two quick taps must lead to one question and one payment; a second payment could not be
    // covered by the 1000 diamonds.
    tapTwice("buy");
    run(0.5);
    look("page_1028_asks");
    tapOn(uiText("SURE"));
    run(1);
    EXPECT_EQ(ann().money(money::diamonds), 0);
    EXPECT_EQ(badge("tab_1"), "3");
    take();
    EXPECT_EQ(ann().money(money::diamonds), 500);
    // With the investment made, the same button answers with a message and takes nothing more.
    tapOn("buy");
    EXPECT_EQ(toast(), uiText("ACT_INVEST_DESC7"));
    tapOn("tab_2");
    run(0.5);
    look("page_1028_town");
    take();
    // One reward of this tab has been taken, and the dot stays because more are waiting.
    EXPECT_EQ(badge("tab_2"), "dot");
}

TEST_F(RechargeReturns, TheFirePaysTwiceAndOnce) {
    createRole();
    // Paid before the login, so the page must find the payment in what the server remembers and
    // not in something the client saw happen.
    credit(ann(), "before", 30);
    enterGame();
    run(1);
    endCelebrations();
    openOn(8, 1008, view::COMEBACK);
    const std::int64_t diamonds = ann().money(money::diamonds);
    EXPECT_EQ(textOf("rebate"), "×600");
    take(the<Button>("diamonds"));
    EXPECT_EQ(ann().money(money::diamonds), diamonds + 600);
    EXPECT_FALSE(the("diamonds").touchable());
    // The answer is lost after the tap. The button must still go dead, and the count of exactly 10
    // pieces shows that asking again did not grant the award twice.
    loseAnswer([this] { tapOn("award"); });
    run(1);
    EXPECT_FALSE(the("award").touchable());
    EXPECT_EQ(ann().held(221062001), 10);
}

}  // namespace
