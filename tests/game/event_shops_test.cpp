// What the festival square sells, by touch.
#include "game/screens/event_shops.hpp"
#include "game/common/navigation.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tips.hpp"
#include "message/event_shops.hpp"
#include "message/shop.hpp"
#include "support/activity_pages.hpp"

namespace {

// Shared by the stalls below. A test opens one, sets the purse to an exact sum and buys, so that
// the balance left over tells what was paid and how often.
class EventShops : public ActivityPages {
protected:
    void have(std::int32_t type, std::int64_t amount) {
        // Only the difference is booked, and it may be negative: with 500 in the purse and 300
        // wanted, 200 are taken away.
        ann().earn(type, amount - ann().money(type));
        run(0.5);
    }
};

TEST_F(EventShops, AGuestBuysHisPackOnceADay) {
    createRole();
    ann().setProperty(property_index::VIPLV, 3);
    enterGame();
    openOn(1, 1014, view::ACTIVEVIPSHOP);
    const std::int64_t price = std::stoll(textOf("now"));
    // One diamond short must lead to the window for more diamonds and not to a purchase.
    have(money::diamonds, price - 1);
    tapOn("buy");
    waitUntil([] { return isOpen(view::TIPS); }, "the way to more diamonds");
    mgr::ViewMgr().closeView(view::TIPS);
    tapOn("VIP4");
    run(0.3);
    EXPECT_FALSE(sees("buy")) << "that is for others";
    tapOn("VIP3");
    // With twice the price in the purse a second payment would be possible, so a balance of
    // exactly one price proves a single one.
    have(money::diamonds, 2 * price);
    take(the("buy"));
    EXPECT_EQ(ann().money(money::diamonds), price);
    EXPECT_FALSE(the("buy").touchable());

    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    // After a day the pack is for sale again. The price is read anew, as it needn't be
    // yesterday's.
    have(money::diamonds, 2 * std::stoll(textOf("now")));
    loseAnswer([this] { tapOn("buy"); });
    run(1);
    EXPECT_FALSE(the("buy").touchable()) << "it is his, though nobody told him";
    const std::string paid = textOf("now");
    EXPECT_EQ(ann().money(money::diamonds), std::stoll(paid));
    ann().setProperties({{property_index::VIPLV, 9}, {property_index::VIPEXP, 50'000}});
    run(1);
    EXPECT_NE(textOf("now"), paid) << "with a recharge he sees the pack of his new level";
}

TEST_F(EventShops, AStallSellsUntilItsShelfIsEmpty) {
    enterGame();
    openOn(8, 1025, view::ACTIVEXIANGOU);
    const std::string brief = the<TableView>("rows").cell(0)->find<Label>("caption")->text();
    // The sum is the exact price, as the empty purse below shows.
    have(money::diamonds, 300);
    take();
    EXPECT_EQ(ann().money(money::diamonds), 0);
    EXPECT_NE(the<TableView>("rows").cell(0)->find<Label>("caption")->text(), brief) << "it stands at the end now";

    have(money::diamonds, 5000);
    server.trouble.refuse[LimitedPurchaseAsk::id] = LimitedPurchaseReply::soldOut;
    engine().tap(first().worldBox().centre());
    waitUntil([this] { return toast() == uiText("SHOP_SOLD_OUT"); }, "somebody was faster");
    // The server falls silent before the tap, and one step sends the request off. The answer can
    // come only after he has left the page.
    server.trouble.silent = true;
    engine().tap(first().worldBox().centre());
    engine().step();
    G_mainView();
    server.trouble.silent = false;
    run(1);
    EXPECT_EQ(toast(), "") << "who has left needn't know";
}

TEST_F(EventShops, RunesGrowDearer) {
    enterGame();
    openOn(1, 1021, view::ACTIVE_INTEGRAL);
    have(money::points, 20);
    engine().tap(first("goods", "buy").worldBox().centre());
    waitUntil([this] { return toast() == uiText("RES_ACTIVE_04"); }, "the refusal");
    // The diamonds end where they began, but spending 50 has brought one point: 20 become 21, just
    // enough for the first rune.
    ann().earn(money::diamonds, 50);
    ann().pay(money::diamonds, 50);
    run(0.5);
    EXPECT_EQ(textOf("held"), "21");
    take(first("goods", "buy"));
    EXPECT_EQ(ann().money(money::points), 0);
    // The row is looked up at each call, so that the price comes from the list as it stands then.
    const auto price = [this] { return the<TableView>("goods").cell(0)->find<RichText>("price")->runs()[2].text; };
    EXPECT_EQ(price(), " 25  ");
    // An empty list means that nothing was bought, so the price falls from 25 back to 21.
    server.pushToAll(PointGoodsReply{});
    run(0.3);
    EXPECT_EQ(price(), " 21  ") << "a server need not list what nobody has bought";
}

}  // namespace
