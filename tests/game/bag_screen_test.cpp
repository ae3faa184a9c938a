/*
 * Turns items into pack rows and then plays the pack screens by touch, checking titles, counts,
 * badges, rewards and the ways to other views. The Rows part hands self-made items straight to
 * packRow. The Bag part changes the goods of the server's player "ann", lets time run until the
 * client has followed, and taps nodes found by name or by shown text. Results are read from the
 * views, the client's cache or the server's player, so a change made on the server needs a run or
 * a wait before the client is asked about it.
 */
#include <gmock/gmock.h>

#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/trips.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/views/pack/pack_row.hpp"
#include "message/campaign.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "platform/scrolling.hpp"
#include "server/campaign.hpp"
#include "support/play.hpp"
#include "support/running.hpp"

namespace {

constexpr ItemId bread = 221011001, gemBag = 221023060, print = 221913001, helmet = 112013001;

// --- what rows offer ---

struct Rows : ::testing::Test {
    Running client;
    // The callback drops the text it is handed. Being declared after client, the tap is destroyed
    // before it.
    ConsoleTap quiet{[](std::string_view) {}};
};

TEST_F(Rows, OfferWhatCanBeDoneWithEachThing) {
    // packRow gets nothing but the item, so role level and server time have to lie in the cache
    // before the first row is built. The clock is fixed because two cases differ in the token's id
    // alone: at this time one can be used and the other shows DOUBLE_DEC21.
    cache::Player().setRoleInfo({.roleLevel = 50});
    cache::Player().updateProperty(property_index::SEVER_TIME, 1'700'000'000);
    constexpr std::int32_t level = 304, slot = 308;
    constexpr ItemId basket = 221023102, token = 221015021, lateToken = 221015024, jar = 221015025, cardOf3 = 231003001,
                     cardOf6 = 231006001, gem = 910102001, spirit = 112057001;
    struct Case {
        const char* what;
        PackItem item;
        const char *use, *useTen, *message;  // keys; "": not there
        // Left out wherever it is true, even where there is no use button. The card that cannot
        // evolve keeps both titles of the other card in the line-up and differs in this flag.
        bool possible{true};
    };
    // The pairs at the end of an item are property and value. A wait of 61 seconds reads 00:01:01,
    // and a wait of 0 leaves no message. Nine fragments are one too few, ten are enough. Five
    // breads offer the second button, but five gem bags do not.
    const Case cases[] = {
        {"a single bread", {1, bread, 1}, "PACK_USE", "", ""},
        {"some bread", {1, bread, 5}, "PACK_USE", "PACK_USE10", ""},
        {"a choice is made for each box", {1, gemBag, 5}, "PACK_USE", "", ""},
        {"a token that is due", {1, token, 1}, "PACK_USE", "", ""},
        {"a token that is not", {1, lateToken, 1}, "DOUBLE_DEC21", "", ""},
        {"limited uses", {1, basket, 9}, "PACK_USE", "PACK_USE10", "还可以用3次"},
        {"not ready yet", {1, jar, 1, {{40109, 61}}}, "PACK_USE", "", "还要等:00:01:01"},
        {"ready", {1, jar, 1, {{40109, 0}}}, "PACK_USE", "", ""},
        {"too few fragments", {1, print, 9}, "PACK_DEC1", "", ""},
        {"enough of them", {1, print, 10}, "DEC_NEW_43", "", ""},
        {"new equipment", {1, helmet, 1}, "", "", ""},
        {"trained equipment", {1, helmet, 1, {{303, 5}}}, "PACK_TUIHUA", "", ""},
        {"worn gear", {401001, helmet, 1}, "PACK_STRENG", "PACK_REFINING", ""},
        {"worn spirit gear", {401005, spirit, 1}, "PACK_JINGHUA", "PACK_REFINING", ""},
        {"a new card", {1, cardOf6, 1, {{level, 1}}}, "", "", ""},
        {"a trained card", {1, cardOf6, 1, {{level, 2}}}, "PACK_TUIHUA", "", ""},
        {"a card in the line-up", {1, cardOf6, 1, {{level, 2}, {slot, 1}}}, "PACK_JINGHUA", "PACK_LVUP", ""},
        {"one that cannot evolve", {1, cardOf3, 1, {{level, 2}, {slot, 1}}}, "PACK_JINGHUA", "PACK_LVUP", "", false},
        {"a gem", {900001, gem, 1}, "", "", ""},
    };
    // An empty key stands for an empty title and is not looked up.
    const auto title = [](const char* key) { return *key ? uiText(key) : ""; };
    // The checks share their lines between the cases, so the name of the case is added to tell
    // which one failed.
    for (const Case& one : cases) {
        const PackRow row = packRow(std::make_shared<PackItem>(one.item));
        EXPECT_EQ(row.use.title, title(one.use)) << one.what;
        EXPECT_EQ(row.useTen.title, title(one.useTen)) << one.what;
        EXPECT_EQ(row.message, one.message) << one.what;
        EXPECT_EQ(row.use.possible, one.possible) << one.what;
    }
    const PackRow gemRow = packRow(std::make_shared<PackItem>(PackItem{900001, gem, 1, {{325, 7}}}));
    // An assertion and not an expectation, because the next line reads the second attribute and
    // must not run without it.
    ASSERT_EQ(gemRow.attributes.size(), 2U);
    EXPECT_EQ(gemRow.attributes[1].value, "17");
    EXPECT_EQ(packRow(std::make_shared<PackItem>(PackItem{1, bread, 1})).look.badge, "1");
}

// --- the screens, by touch ---

struct Bag : Play {
    void SetUp() override {
        enterGame();
        // The pack may come later than the game itself. Bread is among the things the player
        // starts with, so having some shows that the pack has arrived.
        waitUntil([] { return cache::Pack().getItemAmountByMid(pack_type::PRO, bread) > 0; }, "the bag");
    }
    // Gives on the server's side; the client's cache follows once time has run.
    void give(ItemId id, int amount) { server.player("ann").give(id, amount); }
    void openBag() {
        // Lets things given just before reach the client, so that the view opens with them.
        run(0.5);
        mgr::SceneMgr().getMainScene()->changeView(7);
        waitFor("PackView");
    }
    // Looked up at each call, so it finds the list of the view that is open now, even after
    // closing and reopening.
    TableView& table() { return the<TableView>("ListView"); }
    void tapIn(const char* list, std::size_t row, std::string_view part) {
        run(0.5);
        // Neither the cell nor the part is checked for null: the row needs a cell and the part
        // must be in it. The run before gives the list time to fill.
        engine().tap(the<TableView>(list).cell(row)->seek(part)->worldBox().centre());
        run(0.1);
    }
};

TEST_F(Bag, FilesThingsIntoTabsAndForgetsWhatWasNew) {
    for (const ItemId id : {helmet, 112057001, print, 221076001, 910102001}) give(id, 2);
    openBag();
    look("bag");
    // A tab without a badge node and one with a hidden badge both count as having nothing new.
    const auto newIn = [&](const char* tab) {
        Node* badge = the(tab).child("badge");
        return badge && badge->visible();
    };
    EXPECT_TRUE(newIn("Button_tab_2"));
    // Everything was given twice, yet 碎片 and 图纸 show 1, so these tabs count entries and not
    // pieces. The loop also visits each tab listed, which is what clears the marks checked after
    // it.
    for (const auto& [tab, count] : {std::pair("伙伴", "2"),
                                     {"碎片", "1"},
                                     {"装备", "4"},
                                     {"图纸", "1"},
                                     {"宝物", "2"},
                                     {"宝石", "2"},
                                     {"道具", "3"}}) {
        tapOn(tab);
        EXPECT_EQ(textOf("Text_Num"), count) << tab;
    }
    EXPECT_FALSE(newIn("Button_tab_2"));
    EXPECT_EQ(cache::Pack().getNewAmount(), 0);
    give(bread, 1);  // counts what nobody has seen yet, once more
    waitUntil([&] { return newIn("Button_tab_2"); });
    // No tab is tapped this time: closing the view and opening it again has to be enough to clear
    // the mark.
    mgr::ViewMgr().closeView(view::PACK);
    openBag();
    EXPECT_FALSE(newIn("Button_tab_2"));
}

TEST_F(Bag, KeepsItsPlaceInTheListWhenThingsChange) {
    // Twenty kinds make the list long enough to be scrolled by 300.
    for (int number = 0; number < 20; ++number) give(221023002 + number, 3);
    openBag();
    table().setOffset(table().offset() + Point{0, 300});
    const Point before = table().offset();
    const float height = table().innerSize().height;
    // There is bread in the pack already, so an amount changes but no row is added, and the offset
    // must stay exactly as it was.
    give(bread, 1);
    run(0.5);
    EXPECT_EQ(table().offset(), before);
    for (const auto& [index, item] : PackSlots(cache::Pack().getTypePackInfo(pack_type::PRO)))
        server.player("ann").take(item->mId, item->amount);
    waitUntil([&] { return textOf("Text_Num") == "0"; });
    EXPECT_LT(table().innerSize().height, height);
    EXPECT_TRUE(sees("Panel_empty"));
}

TEST_F(Bag, ABoxGivesWhatWasChosen) {
    give(gemBag, 2);
    openBag();
    tapIn("ListView", 0, "Button_Using");
    waitFor("GetRewardView");
    tapOn("Button_get");
    waitFor(uiText("COPY_54"));
    tapIn("ListView_choice", 0, "CheckBox");
    tapIn("ListView_choice", 1, "CheckBox");
    // The amount stays between 1 and the boxes held. Five less ends at 1; five more would be 6 but
    // ends at 2, and COPY_61 tells the player so.
    tapOn("Button_-5");
    EXPECT_EQ(textOf("Text_amount"), "1");
    tapOn("Button_5");
    EXPECT_EQ(textOf("Text_amount"), "2");
    waitFor(uiText("COPY_61"));
    look("box");

    // A refused request must leave the box open with its choice, because the same button is tapped
    // again below without choosing anew.
    server.trouble.refuse[UseItemAsk::id] = 21030010;
    tapOn("Button_get");
    waitFor(uiText("PACK_DEC3"));
    EXPECT_TRUE(sees("GetRewardView"));
    server.trouble = {};
    tapOn("Button_get");
    waitFor("青苔石x2");
    EXPECT_FALSE(sees("GetRewardView"));
}

TEST_F(Bag, TipsLeadToWhereAThingIsFound) {
    constexpr ItemId fragment = 221075001;
    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = fragment});
    waitFor(uiText("FRUIT_DESC19"));  // a stage that the player has not come to
    look("tips");
    tapOn(uiText("FRUIT_DESC19"));
    waitFor(uiText("FRUIT_DESC16"));
    EXPECT_TRUE(sees("ProMessageView"));

    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = 5});  // nothing is known of it
    run(0.5);
    look("tips_unknown");
    // A part may stay in the view without content, so it passes either by not being seen or by
    // being less than one unit wide.
    for (const char* part : {"Text_name", "Text_describe", "Text_count", "Panel_star", "Panel_way"})
        EXPECT_TRUE(!sees(part) || the(part).size().width < 1) << part;

    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = gemBag});  // a box shows what is in it
    waitFor("GetRewardView");
    run(0.5);
    EXPECT_FALSE(sees("ProMessageView"));
    // The view is the one that opens boxes, but here it merely informs: there is nothing to choose
    // and nothing to take.
    EXPECT_FALSE(sees("Button_get"));
    EXPECT_FALSE(sees("CheckBox"));
}

TEST_F(Play, AStageThatTheAnswerLeavesOutHasNoAttemptsLeft) {
    constexpr ItemId glowPowder = 710101001;
    // The role has to exist before its stages can be won, and both come before entering the game.
    // That is why this test builds on Play and not on Bag, whose SetUp enters at once.
    createRole();
    winUpTo(server.player("ann"), 200203);
    enterGame();
    run(0.5);
    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = glowPowder});
    run(0.5);
    // The reply lists no stage at all, and the tips must read that as 0 attempts left.
    server.player("ann").push(StageTimesReply{});
    waitFor(uiText("COPY_DESC22") + "0");
}

TEST_F(Bag, TheAtlasOpensAtThePageOfTheTab) {
    openBag();
    tapOn("伙伴");
    tapOn("图鉴");
    waitFor("mapView");
    look("atlas");
    EXPECT_TRUE(the<Button>("Button_tab_2").highlighted());
    EXPECT_TRUE(sees("晏岁"));
    tapOn("宝物");
    EXPECT_FALSE(sees("晏岁"));

    // Back from a stage that an item of the atlas led to.
    cache::Material().setGoView(GoView{.back = whereWeAre()});
    // whereWeAre was asked while the atlas stood at 宝物. G_mainView closes the pack, so going back
    // has to open both the pack and the atlas and turn to that page again.
    G_mainView();
    EXPECT_FALSE(isOpen(view::PACK));
    EXPECT_TRUE(G_BackToMaterial());
    EXPECT_TRUE(the<Button>("Button_tab_4").highlighted());
    tapOn("Button_close");
    waitUntil([&] { return !sees("mapView"); });
    EXPECT_TRUE(sees("PackView"));
}

TEST_F(Bag, RewardsShowInRowsOfThree) {
    // A row is 196 high, so two rows make 392 and the result is 2. Rounding absorbs small errors
    // of the float height.
    const auto rowsShown = [&] { return std::lround(the("Panel_list").size().height / 196); };
    int confirmed = 0;
    showGotItems({.items = {{bread, 3}}, .sure = [&] { ++confirmed; }});
    waitFor("黑麦面包x3");
    EXPECT_EQ(rowsShown(), 1);
    const float height = the("Button_sure").worldBox().y;
    // With onlyOne, a screen that is already open keeps its content; without it, as in the next
    // call, the new things replace the old.
    showGotItems({.items = {{helmet, 1}}, .onlyOne = true});
    EXPECT_TRUE(sees("黑麦面包x3"));
    showGotItems({.items = ItemEntries(5, {print, 2}), .second = GotItems::Second::drawAgain});
    EXPECT_FALSE(sees("黑麦面包x3"));
    EXPECT_EQ(rowsShown(), 2);
    EXPECT_TRUE(sees(uiText("PACK_DEC_08")));
    EXPECT_EQ(the("Button_sure").worldBox().y, height) << "a finger finds it without looking";
    look("got");
    showGotItems({.items = {{bread, 4}}, .sure = [&] { ++confirmed; }});
    EXPECT_EQ(rowsShown(), 1);
    tapOn("Button_sure");
    // Two callbacks were handed over, but the first was replaced before anybody confirmed it, so
    // the count is 1 and not 2.
    EXPECT_EQ(confirmed, 1);
    EXPECT_FALSE(sees("GetItemView"));
}

TEST_F(Bag, WhatIsReceivedNextFollows) {
    // The callback opens the same screen again while the first one is being confirmed. The second
    // helping must survive that, and its own confirmation must leave nothing open.
    showGotItems({.items = {{bread, 3}}, .sure = [] { showGotItems({.items = {{helmet, 1}}}); }});
    tapOn("Button_sure");
    waitFor("锈钟圆盔x1");
    tapOn("Button_sure");
    run(0.5);
    EXPECT_FALSE(isOpen(view::PACKGETITEM));
}

TEST_F(Bag, AHurriedFingerOpensOneBasket) {
    constexpr ItemId basket = 221023007;
    give(basket, 5);
    openBag();
    run(0.5);
    // Taken once before the loop, since both touches must hit the same spot whatever the first one
    // opens there.
    const Point use = table().cell(0)->seek("Button_Using")->worldBox().centre();
    for (int touch = 0; touch < 2; ++touch) {
        engine().tap(use);
        run(0.1);
    }
    waitFor("Button_sure");
    run(0.5);
    EXPECT_EQ(server.player("ann").held(basket), 4);
}

TEST_F(Bag, LeadsToWhereThingsAreSpent) {
    constexpr ItemId tinder = 221033001, sandpaper = 221062002, cloth = 221061003;
    give(sandpaper, 1);
    openBag();
    // Finds the label with the given name and climbs from it to the nearest ancestor that holds a
    // use button. The name must belong to such a row, because the climb has no other end.
    const auto use = [this](const std::string& name) {
        run(0.5);
        Node* row = &the(name);
        while (!row->seek("Button_Using")) row = row->parent();
        engine().tap(row->seek("Button_Using")->worldBox().centre());
    };
    use("粗砂纸");
    waitUntil([&] { return server.player("ann").held(cloth) == 1; }, "what is in it");
    tapOn("Button_sure");
    // Clears the tab so that no other row can push the one for 火绒 out of sight.
    for (const auto& [index, item] : PackSlots(cache::Pack().getTypePackInfo(pack_type::PRO)))
        server.player("ann").take(item->mId, item->amount);
    give(tinder, 1);
    use("火绒");
    waitFor("FormationView");
}

TEST_F(Bag, RewardsAreMarked) {
    constexpr ItemId card = 231005001, standIn = 231004099;
    ItemEntries items{{card, 1}, {standIn, 2}, {5, 1}, {helmet, 3}, {bread, 10}, {card, 1}};
    // Entries 0 and 5 are the same card, so their different looks come from the flag alone. Entry
    // 3 gets the double mark, entry 4 the mark for bj, and entry 2 has an id without a name.
    items[3].isDoubleFlag = 1;
    items[4].bj = 1;
    items[4].desc = "今天手气好";
    items[5].isDoubleFlag = 2;  // the double card, whatever it came with
    showGotItems({.items = items});
    waitFor("今天手气好");
    run(1);
    look("got_marked");
    // This reference is used again after the next showGotItems, which works because the open
    // screen is refilled and not built anew.
    auto& list = the<TableView>("ListView_1");
    const auto shows = [&](std::size_t index, const char* part) { return list.cell(index)->find(part)->visible(); };
    EXPECT_TRUE(shows(0, "Panel_pet") && !shows(0, "Button_frame"));
    EXPECT_TRUE(shows(5, "Button_frame"));
    EXPECT_EQ(list.cell(5)->find<Label>("Text_name")->text(), uiText("ACTIVE_LUCK_STAR_21"));
    EXPECT_EQ(list.cell(2)->find<Label>("Text_name")->text(), "");
    EXPECT_TRUE(shows(3, "Image_double") && shows(4, "Image_1") && !shows(4, "Image_double"));
    // Without items there are no cells, but the panel keeps the height of one row and the button
    // still closes the screen.
    showGotItems({});
    run(0.5);
    look("got_nothing");
    EXPECT_EQ(list.cell(0), nullptr);
    EXPECT_EQ(the("Panel_list").size().height, 196);
    tapOn("Button_sure");
    EXPECT_FALSE(sees("GetItemView"));
}

}  // namespace
