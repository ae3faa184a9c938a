// The workshop, as its customers know it.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/workshop.hpp"
#include "message/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "message/workshop.hpp"
#include "platform/scrolling.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;

constexpr ItemId shard = 221074001, betterShard = 221075001, card = 231002001, sword = 112023001, letter = 112055001;

// me() is the player as the server keeps him, so money and things are checked where they are
// decided and not where they are shown. What is set on him before enterGame comes with the login.
// What he is given later needs a short run to reach the client.
class InTheWorkshop : public Play {
protected:
    // The role has to exist before it can be given anything. The usual level, 40, lies well above
    // the 25 at which melting opens.
    void enter(const ItemEntries& bag, std::int64_t level = 40) {
        createRole();
        me().setProperty(property_index::LV, level);
        for (const ItemEntry& thing : bag) me().give(thing.mId, thing.amount);
        enterGame();
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    std::int64_t held(ItemId thing) { return me().held(thing); }
    // The craft's number is part of its button's name. The screen is named apart, since a craft
    // may lead elsewhere: craft 2 brings a beginner to rebirth.
    void goTo(int craft, const char* screen) {
        G_GoToView({"FENJIE_MAIN", 0});
        waitFor("FeiJieMainView");
        run(1);
        tapOn(text("craft_", craft));
        waitFor(screen);
        run(0.3);
    }
    // Rows count from 0. The part is sought within its row, as other rows have parts of the same
    // name.
    void tapRow(std::size_t row, std::string_view part) {
        run(0.3);
        engine().tap(the<TableView>("things").cell(row)->seek(part)->worldBox().centre());
        run(0.2);
    }
};

TEST_F(InTheWorkshop, ShardsBecomeSouls) {
    enter({{shard, 3}, {betterShard, 2}});
    goTo(2, "FenjieView");
    look("melt_empty");
    tapOn("place_4");
    waitFor("FenjieChoose");
    run(0.5);
    look("melt_choose");
    tapRow(1, "tick");
    tapRow(0, "tick");
    EXPECT_EQ(textOf("count"), "2/5");
    tapOn("sure");
    run(0.3);
    look("melt_chosen");
    // Emptying this place leaves only the two better shards to melt: 180 souls, 90 for each, while
    // the three plain ones stay in the bag.
    engine().tap(the("place_1").find("remove")->worldBox().centre());
    tapOn("melt");
    waitFor("FenjiegetView");
    run(0.5);
    look("melt_gains");
    tapOn("sure");
    // This doubt is raised for the better shards. The plain ones in the tests below melt without
    // it.
    waitFor("TestTipsView");
    run(0.5);
    look("melt_doubt");
    // The view below has a button of the same name, so this one is sought inside the question.
    engine().tap(the("TestTipsView").find("sure")->worldBox().centre());
    waitFor("GetItemView");
    EXPECT_EQ(me().money(money::souls), 180);
    EXPECT_EQ(held(shard), 3);
    look("melt_got");
}

TEST_F(InTheWorkshop, ThereIsAlwaysSomethingToBring) {
    enter({{sword, 1}}, 24);
    EXPECT_FALSE(G_IsFenjie(craft::cards)) << "not open yet";
    EXPECT_FALSE(G_IsFenjie(craft::gear));
    // 24 is too low and 25 is enough. The sword then counts at once, but the only card is in play,
    // so a spare one has to be given.
    me().setProperty(property_index::LV, 25);
    run(0.2);
    EXPECT_FALSE(G_IsFenjie(craft::cards)) << "all of them play";
    EXPECT_TRUE(G_IsFenjie(craft::gear));
    me().give(card, 1);
    run(0.2);
    EXPECT_TRUE(G_IsFenjie(craft::cards));

    EXPECT_FALSE(G_TuihuaEquip());
    // The growth is written straight into the client's cache, as these checks read only from
    // there. The server knows nothing of it.
    cache::Pack().getTypePackInfo(pack_type::EQUIPMENT).begin()->second->propertys[REFINE] = 1;
    EXPECT_TRUE(G_TuihuaEquip());
    EXPECT_FALSE(G_TuihuaCard());
    cache::Pack().getTypePackInfo(pack_type::SPRITE).begin()->second->propertys[EVOLUTION] = 1;
    EXPECT_TRUE(G_TuihuaCard());
}

TEST_F(InTheWorkshop, FragmentsOfSpiritGearMeltToo) {
    constexpr ItemId fragments[] = {810103011, 810103012, 810103013}, bell = 112053001;
    enter({{fragments[0], 2}});
    goTo(4, "FenjieView");
    // Fragments are kept in a cache of their own, not in the pack, so entering the game does not
    // prove that they have arrived.
    waitUntil([&] { return cache::QiangDuo().getAmountBymId(fragments[0]) == 2; }, "the fragments");
    EXPECT_FALSE(G_hl_isCanHc(bell));
    run(0.2);
    tapOn("fill");
    run(0.3);
    look("melt_fragments");
    tapOn("melt");
    waitFor("FenjiegetView");
    run(0.5);
    tapOn("sure");
    waitFor("GetItemView");
    // Two fragments at 800 each.
    EXPECT_EQ(me().money(money::honour), 1600);
    EXPECT_TRUE(cache::QiangDuo().getData().empty());

    // The bell needs one of each of the three. Two of the first were not enough above.
    for (const ItemId fragment : fragments) me().give(fragment, 1);
    run(0.2);
    EXPECT_TRUE(G_hl_isCanHc(bell));
}

TEST_F(InTheWorkshop, OneTouchMeltsAllButTheBest) {
    enter({{shard, 3}, {221074002, 1}, {betterShard, 2}});
    goTo(2, "FenjieView");
    tapOn("all");
    waitFor("FenjieOneKey");
    run(0.5);
    look("melt_all");
    // The button named cancel does not give up here. It goes on to the gains without the better
    // shards, and both are still held at the end.
    tapOn("cancel");
    waitFor("FenjiegetView");
    run(0.5);
    // After a refusal the shards must still be there, and the same way must work a second time.
    server.trouble.refuse[MeltShardsAsk::id] = 21030008;
    tapOn("sure");
    run(0.5);
    EXPECT_EQ(held(shard), 3);
    server.trouble.refuse.clear();
    tapOn("all");
    waitFor("FenjieOneKey");
    run(0.3);
    tapOn("cancel");
    waitFor("FenjiegetView");
    run(0.3);
    tapOn("sure");
    waitFor("GetItemView");
    EXPECT_EQ(me().money(money::souls), 180);
    EXPECT_EQ(held(betterShard), 2);
}

TEST_F(InTheWorkshop, NothingIsLostWithTheLine) {
    enter({{shard, 3}, {221074002, 1}});
    goTo(2, "FenjieView");
    tapOn("fill");
    tapOn("melt");
    waitFor("FenjiegetView");
    run(0.5);
    // The server has melted the shards, but its answer is lost with the line. The client has to
    // learn of the 180 souls by itself and must not offer the shards again.
    loseAnswer([&] { tapOn("sure"); });
    EXPECT_EQ(me().money(money::souls), 180);
    waitUntil([] { return cache::Fortune().getMoneyByType(money::souls) == 180; }, "what came of it");
    waitUntil([&] { return !sees("melt"); }, "that there is nothing left to melt");
    tapOn("fill");
    EXPECT_EQ(toast(), uiTexts("CARD_88")[0].text());
    // Still 180, so nothing was melted twice.
    EXPECT_EQ(me().money(money::souls), 180);
}

TEST_F(InTheWorkshop, IsClosedToBeginnersButForRebirth) {
    enter({{shard, 3}}, 10);
    goTo(2, "FenjieTuihui");
    look("rebirth_empty");
    // The other tab stays shut at level 10. The message names the level it needs, and rebirth
    // stays open.
    tapOn("tab_1");
    EXPECT_THAT(toast(), ::testing::HasSubstr("25"));
    EXPECT_TRUE(isOpen(view::FENJIE_TUIHUA));
    tapOn("one");
    EXPECT_EQ(toast(), uiTexts("CARD_89")[0].text());
}

TEST_F(InTheWorkshop, GrowthIsTakenBack) {
    createRole();
    me().earn(money::diamonds, 100);
    me().give(letter, 1);
    PackItem& piece = me().state<Pack>().items.back();
    piece.propertys[REFINE_EXP] = 30;
    // The index is kept to look the piece up again at the end, since what comes back is added to
    // the same list and may move its entries.
    const std::int32_t index = piece.index;
    enter({});
    goTo(4, "FenjieView");
    tapOn("tab_2");
    waitFor("FenjieTuihui");
    run(0.5);
    tapOn("nothing");
    waitFor("FenjieChoose");
    run(0.5);
    look("rebirth_choose");
    tapRow(0, "pick");
    look("rebirth");
    tapOn("one");
    waitFor("GetItemView");
    look("rebirth_got");
    EXPECT_EQ(me().item(index)->property(REFINE_EXP), 0);
    // Any one of these will do. The test does not settle how the 30 points are paid out.
    EXPECT_GT(held(221061003) + held(221061002) + held(221062003), 0) << "what went into it";
}

TEST_F(InTheWorkshop, WhatIsGoneIsNoLongerOffered) {
    enter({{sword, 1}});
    // A copy, because its index is still needed after the piece itself has been taken away.
    const PackItem piece = me().state<Pack>().items.back();
    G_GoTuihua(piece);
    waitFor("FenjieTuihui");
    run(0.5);
    look("rebirth_ungrown");
    tapOn("one");
    EXPECT_EQ(toast(), uiText("TUIHUA_EQUIP"));
    me().takeFrom(*me().item(piece.index), 1);
    // The reply comes without the player having asked. The screen must notice that the piece is
    // gone and clear its place, so the next tap gets another message than for an ungrown piece.
    me().push(GearRebirthReply{piece.index});
    run(0.5);
    look("rebirth_gone");
    EXPECT_TRUE(the("Panel_item").children().empty());
    tapOn("one");
    EXPECT_EQ(toast(), uiTexts("CARD_89")[1].text());
}

TEST_F(InTheWorkshop, TheServerSaysWhatGoldComesBack) {
    createRole();
    me().give(sword, 1);
    PackItem& piece = me().state<Pack>().items.back();
    piece.propertys = {{STRENGTHEN, 9}, {STRENGTHEN_GOLD, 4321}};
    enter({});
    G_GoTuihua(piece);
    waitFor("FenjieTuihui");
    // The server takes the growth away but pays nothing. If the client reckoned the 4321 gold from
    // its own copy, it would open the view of gains.
    piece.propertys.clear();
    me().changed(piece);
    me().push(GearRebirthReply{piece.index});
    run(1);
    EXPECT_FALSE(isOpen(view::PACKGETITEM));
}

TEST_F(InTheWorkshop, EverythingThatGrowsCanBeginAnew) {
    createRole();
    me().earn(money::diamonds, 100);
    const std::pair<ItemId, PropertyMap> grown[] = {
        {231005001, {{property_index::LV, 12}, {property_index::EXP, 5}, {EVOLUTION, 3}}},
        {sword, {{STRENGTHEN, 9}, {STRENGTHEN_GOLD, 4321}, {REFINE, 2}}},
        {letter, {{STRENGTHEN, 2}, {REFINE_EXP, 30}}}};
    std::vector<PackItem> things;
    for (const auto& [id, growth] : grown) {
        me().give(id, 1);
        PackItem& thing = me().state<Pack>().items.back();
        // Set one by one, so that properties the thing was given with stay.
        for (const auto& [property, value] : growth) thing.propertys[property] = value;
        things.push_back(thing);
    }
    enter({});
    // Some refunds are items that stand for money. They are credited as money and never show up in
    // the bag.
    const auto owned = [&](ItemId id) { return moneyOfItem(id) ? me().money(moneyOfItem(id)) : held(id); };
    for (const PackItem& thing : things) {
        SCOPED_TRACE(thing.mId);
        std::map<ItemId, std::int64_t> due;
        // Reckoned anew before each rebirth from what is owned by then, so the refunds of earlier
        // rounds do not disturb the sum.
        for (const ItemEntry& one : refundOf(thing, *allBack(thing))) due[one.mId] = owned(one.mId) + one.amount;
        // With nothing due, the loop over the refunds below would pass without checking anything.
        EXPECT_FALSE(due.empty());
        G_GoTuihua(thing);
        waitFor("FenjieTuihui");
        run(0.5);
        look(text("rebirth_", thing.mId));
        tapOn("all");
        waitFor("TestTipsView");
        run(0.5);
        engine().tap(the("TestTipsView").find("sure")->worldBox().centre());
        waitFor("GetItemView");
        EXPECT_FALSE(hasGrown(*me().item(thing.index)));
        for (const auto& [item, amount] : due) EXPECT_EQ(owned(item), amount) << item;
        // The next round must open its views afresh and not find those of this one.
        mgr::ViewMgr().closeOpen({view::PACKGETITEM, view::FENJIE_TOP});
    }
}

TEST_F(InTheWorkshop, FiveBecomeOne) {
    enter({{card, 6}, {sword, 2}});
    me().earn(money::gold, 100000);
    goTo(1, "ComposeView");
    look("compose_empty");
    tapOn("compose");
    EXPECT_EQ(toast(), uiText("COMPOSE_DEC3"));
    tapOn("gear");
    // Two swords are too few for the five places.
    EXPECT_EQ(toast(), uiText("COMPOSE_DEC1"));
    tapOn("place_3");
    waitFor("CompseChooseView");
    run(0.5);
    look("compose_choose");
    // One card is picked by hand, from the sixth row, and the next tap fills the places still
    // free.
    tapRow(5, "take");
    tapOn("cards");
    run(0.2);
    look("compose_full");
    EXPECT_EQ(textOf("price"), "1200");
    tapOn("compose");
    run(0.5);
    look("compose_fire");
    waitFor("GetItemView");
    look("compose_got");
    // Five of the six cards went into the fire.
    EXPECT_EQ(held(card), 1);
}

}  // namespace
