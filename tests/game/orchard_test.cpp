// Fruit trees, hole by hole, by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/orchard.hpp"
#include "message/rules/orchard.hpp"
#include "support/play.hpp"

namespace {

// The first of a row of ids; the tests reach the other materials by adding to it.
constexpr ItemId material = 710101001;

class FruitTrees : public Play {
protected:
    // Equips the role on the server before the client enters, so that everything is there from the
    // login on, and returns once the line-up has arrived. Gold is booked as the difference to what
    // the role already holds, which leaves exactly the amount asked for, even 0.
    void enter(const ItemEntries& materials, std::int64_t gold) {
        createRole();
        me().setProperty(property_index::LV, 60);
        me().earn(money::gold, gold - me().money(money::gold));
        for (const ItemEntry& one : materials) me().give(one.mId, one.amount);
        enterGame();
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the line-up");
    }
    Player& me() { return server.player("ann"); }
    // Steps and holes count from 1, cells and children from 0. The row is scrolled into place
    // first and given a moment, because the tap goes to where the hole stands at that time.
    void touchHole(std::size_t step, std::size_t hole) {
        run(0.3);
        auto& steps = the<TableView>("steps");
        steps.scrollToCell(step - 1);
        run(0.1);
        engine().tap(steps.cell(step - 1)->find("holes")->children()[hole - 1]->worldBox().centre());
        waitFor("FruitComposeView");
        run(0.5);
    }
};

TEST_F(FruitTrees, BearFruitStepByStep) {
    // Gold for exactly two fruits, the first of step 1 and the first of step 2. The next attempt
    // in step 2 therefore ends with a toast.
    enter({{material, 20}, {material + 1, 20}}, 2149 + 5373);
    mgr::ViewMgr().showView(view::FRUIT_COMPOSE_PAGE, Orchard{1});
    waitUntil([&] { return badge("Button_tree_1") == "dot"; }, "the tree");
    look("fruit");
    touchHole(2, 1);
    EXPECT_FALSE(the("Button_grow").touchable()) << "locked";
    tapOn("Button_close");
    const std::int64_t power = cache::Player().getPower();
    touchHole(1, 1);
    look("fruit_hole");
    tapOn("Button_grow");
    waitFor(uiText("FRUIT_DESC18"));
    run(0.5);
    EXPECT_FALSE(sees("FruitComposeView"));
    EXPECT_EQ(textOf("Text_gift"), "+156");
    // One of 55 holes is 1.8 percent, shown rounded down.
    EXPECT_EQ(textOf("Text_done"), "1%");
    EXPECT_GT(cache::Player().getPower(), power);
    touchHole(1, 1);
    // A hole that already bears fruit opens the same view, but with another title on its button.
    EXPECT_EQ(the<Button>("Button_grow").title(), uiText("FRUIT_DESC9"));
    tapOn("Button_close");
    touchHole(2, 1);
    tapOn("Button_grow");
    waitUntil([&] { return textOf("Text_gift") == "+547"; }, "the second fruit");
    touchHole(2, 2);
    tapOn("Button_grow");
    EXPECT_EQ(toast(), uiText("FRUIT_DESC15"));
    tapOn("Button_close");
    touchHole(3, 1);
    tapOn("Button_grow");
    // The gold is used up too by now, so this toast also shows that materials are looked at before
    // gold.
    EXPECT_EQ(toast(), uiText("FRUIT_DESC14")) << "the third material is missing";
    tapOn("Button_close");
    look("fruit_two");
    tapOn("Button_tree_2");
    waitUntil([&] { return textOf("Text_gift") == "+0"; }, "the other tree");
    tapOn("Button_tree_1");
    waitUntil([&] { return textOf("Text_gift") == "+547"; }, "the first one again");
    run(0.2);
    // World y grows upwards, so the upper edge is y plus the height.
    const auto top = [](const Node& node) { return node.worldBox().y + node.worldBox().height; };
    // Cell 1 is step 2, the one still in progress. Coming back to the tree has to scroll it to the
    // upper edge of the table.
    EXPECT_NEAR(top(*the<TableView>("steps").cell(1)), top(the("steps")), 1) << "where it grows";
}

TEST_F(FruitTrees, AreSeenAsTheyAreAfterALostLine) {
    enter({{material, 20}, {material + 1, 20}}, 5000);
    mgr::ViewMgr().showView(view::FRUIT_COMPOSE_PAGE, Orchard{1});
    waitUntil([&] { return badge("Button_tree_1") == "dot"; }, "the tree");
    touchHole(1, 1);
    // The client does not hear that the fruit has grown, so the bonus can appear only through what
    // it learns after the loss.
    loseAnswer([&] { tapOn("Button_grow"); });
    waitUntil([&] { return textOf("Text_gift") == "+156"; }, "the fruit");
}

TEST_F(FruitTrees, StayUntilTheOtherOneHasCome) {
    enter({{material, 20}, {material + 1, 20}}, 5000);
    mgr::ViewMgr().showView(view::FRUIT_COMPOSE_PAGE, Orchard{1});
    waitUntil([&] { return badge("Button_tree_1") == "dot"; }, "the tree");
    // Opens the first hole of a step, reads the button and closes the view again, so that each
    // call starts from the same page.
    const auto canGrow = [&](std::size_t step) {
        touchHole(step, 1);
        const bool can = the("Button_grow").touchable();
        tapOn("Button_close");
        return can;
    };
    // The question about the second tree stays unanswered, so the test itself decides when that
    // tree arrives.
    server.trouble.silent = true;
    tapOn("Button_tree_2");
    EXPECT_FALSE(canGrow(10));
    EXPECT_TRUE(canGrow(1)) << "still the first tree";
    announce(FruitInfoReply{.pageType = 2});
    EXPECT_FALSE(canGrow(1)) << "all of the second one is closed";
    // A hole listed with 0 is open but not yet grown. The second number of the key is the tree, so
    // the reply after this one speaks of the first tree.
    announce(FruitInfoReply{.pageType = 2, .fruitMap = {{fruitKey(1, 2, 1, 1), 0}}});
    announce(GrowFruitReply{.fruitMap = {{fruitKey(1, 1, 1, 1), 1}}});
    EXPECT_TRUE(canGrow(1)) << "what has grown on the first one changes nothing here";
}

TEST_F(FruitTrees, AreGrownToTheLastHole) {
    ItemEntries all;
    for (std::int32_t kind = 1; kind <= 15; ++kind) all.push_back({material + kind - 1, 9'000});
    for (const ItemId seed : {710201001, 710201002, 710201003, 710201004}) all.push_back({seed, 9'000});
    for (std::int32_t kind = 1; kind <= 8; ++kind)
        for (const std::int32_t tier : {1000, 2000}) all.push_back({material + tier + kind - 1, 9'000});
    enter(all, 1'000'000'000);
    mgr::ViewMgr().showView(view::FRUIT_COMPOSE_PAGE, Orchard{1});
    waitFor("number");
    std::int64_t fruits = 0;
    // Step n has n holes, which makes 1 + 2 + ... + 10 = 55 fruits. They are grown in order, since
    // a step stays locked until the one before it has begun.
    for (std::size_t step = 1; step <= 10; ++step)
        for (std::size_t hole = 1; hole <= step; ++hole) {
            touchHole(step, hole);
            tapOn("Button_grow");
            // Integer division rounds down: 54 fruits give 98, and 55 give 100. Each fruit adds
            // more than one percent, so the text differs every time and the wait cannot end on an
            // old one.
            const std::string done = text(100 * ++fruits / 55, "%");
            waitUntil([&] { return !sees("FruitComposeView") && textOf("Text_done") == done; }, "the next fruit");
        }
    look("fruit_all");
    EXPECT_EQ(textOf("Text_done"), "100%");
}

TEST_F(FruitTrees, NeedMaterialsThatCanBeSold) {
    enter({{material, 150}}, 0);
    // The view below is built from a cached stack, so the materials are asked for and awaited
    // first.
    proxy::Radio().reqMaterialInfo(1);
    waitUntil([] { return cache::Material().getAmount(material) == 150; }, "the materials");
    const auto& heap = cache::Material().getMaterialData().begin()->second;
    mgr::ViewMgr().showView(view::FRUIT_COMPOSE_SELL, MaterialForSale{*heap});
    const auto press = [&](const char* button, const char* count) {
        tapOn(button);
        EXPECT_EQ(textOf("Text_count"), count) << button;
    };
    // The count starts at 1 and does not go below it. Ten more make 11, "all" stops at 99 although
    // 150 are held, another ten change nothing, and ten less leave 89.
    press("Button_-1", "1");
    press("Button_10", "11");
    press("all", "99");
    press("Button_10", "99");
    press("Button_-10", "89");
    look("fruit_sell");
    tapOn("Button_sell");
    waitFor(uiText("FRUIT_DESC17", {89 * 50}));
    // The role came with no gold, so all it has now is the price: 89 * 50 = 4450. Of the 150
    // pieces 61 remain.
    EXPECT_EQ(me().money(money::gold), 89 * 50);
    EXPECT_EQ(cache::Material().getAmount(material), 61);
}

}  // namespace
