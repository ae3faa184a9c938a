/*
 * Plays the gem screens by touch and checks both what the player sees and what the server has
 * booked. GemPlay writes the role, pieces and gems straight into the server's player, enters the
 * game and waits until the equipment has reached the client. A test then opens a screen, taps
 * controls and waits for the change to come back. Two copies of the same state are read: in()
 * looks into the client's cache, while me() and fighterHas() look at the server's player. Requests
 * take time, so a check of their outcome has to follow a wait or a run().
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/gems.hpp"
#include "game/screens/workshop.hpp"
#include "message/artifacts.hpp"
#include "message/gems.hpp"
#include "message/pack.hpp"
#include "message/rules/gems.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "server/growth.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;

// The ten-thousands digit follows the part a piece is worn on: 112005001 + 2 * 10000 is the
// weapon, and with 3 it is the armour. The test of the master builds its pieces by that sum, which
// for part 4 gives 112045001 and not the rags.
constexpr ItemId weapon = 112025001, armour = 112035001, rags = 112041001;
constexpr std::int32_t attack = 1, defence = 2, life = 3;
// Kind 1 at level 2 gives 910101000 + 2000 + 1 = 910103001. The kind stays in the last digit and
// 1000 is one level; the test of the master relies on both, with % 10 and + 1000.
constexpr ItemId gemOf(std::int32_t kind, std::int32_t level) { return 910101000 + level * 1000 + kind; }
constexpr WornPlace hand{1, 2}, body{1, 3}, feet{1, 4};

class GemPlay : public Play {
protected:
    // A gem that sits in its socket before the game begins, with the experience it has been fed so
    // far, 0 if left out.
    struct Set {
        GemPlace socket;
        ItemId gem{};
        std::int64_t exp{};
    };
    // Fills the server's player completely before enterGame(), so the client loads a finished
    // state. Returns once the three worn pieces are in the client's cache.
    void enter(const std::vector<ItemId>& bag, const std::vector<Set>& sockets = {}, std::int32_t level = 40) {
        createRole();
        me().setProperty(property_index::LV, level);
        // Brings the purse to exactly 100,000, whatever a new role starts with.
        me().earn(money::diamonds, 100'000 - me().money(money::diamonds));
        // last() must follow its give() directly: it takes whatever lies at the back of the pack,
        // and another item given in between would be worn instead.
        for (const auto& [place, piece] : {std::pair{hand, weapon}, {body, armour}, {feet, rags}}) {
            me().give(piece, 1);
            move(me(), last().index, place.index());
        }
        // The sockets come before the bag's gems, so none of those can be at the back of the pack
        // when last() is asked. The experience is written before the gem moves.
        for (const Set& one : sockets) {
            me().give(one.gem, 1);
            last().propertys[GEM_EXP] = one.exp;
            move(me(), last().index, one.socket.index());
        }
        for (const ItemId gem : bag) me().give(gem, 1);
        me().state<ArtifactListReply>().artifactList = {{10101}};  // not worn: it would add to what a gem gives
        // The items were changed by hand, so the player's properties are worked out anew before
        // the client reads them.
        reckon(me());
        enterGame();
        waitUntil([] { return cache::Equipment().getEquitpmentDataInfo().size() == 3; }, "the equipment");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    PackItem& last() { return me().state<Pack>().items.back(); }
    // The client's view of one socket of the weapon, null while it is empty. The server's copy is
    // reached through me().item() with the same place's index.
    static std::shared_ptr<PackItem> in(std::int32_t hole) {
        return cache::stoneSystem().getStoneAt({hand.slot, hand.part, hole});
    }
    template <class Data>
    void open(const ViewName& name, const Data& data) {
        mgr::ViewMgr().showView(name, data);
        run(0.5);
    }
    // Takes a gem from the list that a socket or a food slot has opened; rows count from 0. The
    // button is sought inside the row's cell, and the extra 0.4 seconds let the list settle before
    // the touch.
    void pick(std::size_t row) {
        waitFor("stoneSysstemSelectView");
        run(0.4);
        engine().tap(the<TableView>("ListView").cell(row)->seek("Button")->worldBox().centre());
        run(0.1);
    }
    // Asks the server's fighter in the slot of the weapon's wearer. The result is also 0 when
    // nobody stands there, so a comparison with an earlier value says more than the bare number.
    std::int64_t fighterHas(std::int32_t property) {
        for (const PackItem& item : me().state<Pack>().items)
            if (item.property(TEAM_SLOT) == hand.slot) return item.property(property);
        return 0;
    }
    std::string captionOf(const char* cell) { return the(cell).find<Label>("caption")->text(); }
};

// A gem's whole life, by touches alone; the line-up's power follows each step.
TEST_F(GemPlay, AGemIsBoughtSetFedAndTakenOut) {
    enter({});
    open(view::STONE_SYSTEM, hand);
    look("gems_empty");
    tapOn("Button_all");
    EXPECT_EQ(toast(), uiText("STONE_INFO_17"));

    // With no gem in the bag an empty socket leads straight to the purchase; later, with gems at
    // hand, the same touch opens the list.
    tapOn("socket_3");
    waitFor("stoneSystemBuyTipsView");
    tapOn("Button_5");
    EXPECT_EQ(textOf("Text_count"), "5") << "from one to five";
    look("gems_buy");
    const std::int64_t diamonds = me().money(money::diamonds);
    tapOn("Button_buy");
    waitFor(uiText("BUY_SUCCESS"));
    EXPECT_EQ(cache::stoneSystem().getStones(4000).size(), 5U);
    EXPECT_EQ(me().money(money::diamonds), diamonds - 5 * conf::Item().getPrice(gemOf(attack, 1)));

    // Both values are taken before the gem goes in. They are the base for the gain, and the power
    // has to return to exactly this once the gem is out.
    const std::int64_t bare = fighterHas(property_index::ATK), power = me().property(property_index::POWER);
    tapOn("socket_3");
    pick(0);
    waitUntil([] { return in(3) != nullptr; }, "the gem in its socket");
    run(0.3);
    EXPECT_EQ(the("gift_102").find<Label>("value")->text(), "+120");
    EXPECT_EQ(fighterHas(property_index::ATK), bare + 120);
    PropertyMap gift;
    // Works out the power that goes with 120 attack, so the expected gain is not a fixed number
    // here.
    addGift(gift, {{property_index::ATK, 120}});
    EXPECT_EQ(me().property(property_index::POWER), power + gift[property_index::POWER]);

    tapOn("socket_3");
    waitFor("stoneUpgradeView");
    // No food is chosen yet, so there is only a word and no request.
    tapOn("Button_up");
    EXPECT_EQ(toast(), uiText("STONE_INFO_4"));
    // Four of the five bought gems are left, and each of level 1 feeds 10, which makes the +40
    // below.
    tapOn("Button_all");
    run(0.2);
    look("gems_feed");
    EXPECT_EQ(textOf("Text_added"), "+40");
    EXPECT_EQ(textOf("Text_more"), "+120") << "what the next level brings";
    tapOn("Button_up");
    waitUntil([] { return in(3)->mId == gemOf(attack, 2); }, "the second level");
    waitFor(uiText("RES_BIG_17"));
    run(0.8);
    look("gems_fed");
    // The first level takes 30 of the 40, and the remaining 10 count towards the 120 of the
    // second.
    EXPECT_EQ(in(3)->property(GEM_EXP), 10);
    EXPECT_EQ(textOf("Text_exp"), "10/120");
    EXPECT_TRUE(cache::stoneSystem().getStoneInfo().empty());

    tapOn("Button_out");
    waitUntil([] { return !in(3) && cache::stoneSystem().getStoneInfo().size() == 1; }, "the gem in the bag");
    EXPECT_EQ(cache::stoneSystem().getStones(4000).front()->property(GEM_EXP), 10) << "it keeps what it was fed";
    EXPECT_FALSE(isOpen(view::STONE_UPGRADE));
    EXPECT_EQ(me().property(property_index::POWER), power);
}

TEST_F(GemPlay, OneKeySetsTheBestGemsIntoEmptySockets) {
    // The weapon's sockets 3 and 4 take attack, 2 and 5 defence, 1 and 6 life. Socket 2 is filled
    // beforehand to show that the one key leaves it alone.
    enter({gemOf(life, 1), gemOf(attack, 1), gemOf(attack, 3), gemOf(attack, 2), gemOf(defence, 1)},
          {{{1, 2, 2}, gemOf(defence, 2)}});
    open(view::STONE_SYSTEM, hand);
    look("gems_some");
    tapOn("Button_all");
    waitUntil([] { return cache::stoneSystem().getStoneUseInfo().size() == 5; }, "five gems in their sockets");
    run(0.3);
    look("gems_set");
    const auto id = [](std::int32_t hole) { return in(hole) ? in(hole)->mId : 0; };
    // The stronger attack gem goes into the earlier socket, and the one of level 1 finds no place.
    // Socket 6 stays empty because the bag had a single life gem.
    EXPECT_EQ(
        std::vector({id(1), id(2), id(3), id(4), id(5), id(6)}),
        std::vector({gemOf(life, 1), gemOf(defence, 2), gemOf(attack, 3), gemOf(attack, 2), gemOf(defence, 1), 0}));
    // An attack gem is still in the bag, but the one free socket wants life, so nothing can be
    // set.
    tapOn("Button_all");
    EXPECT_EQ(toast(), uiText("STONE_INFO_17"));
    // This gem is better than the one in socket 1, yet it goes into the empty socket 6: the key
    // fills and does not exchange.
    me().give(gemOf(life, 2), 1);
    run(0.3);
    tapOn("Button_all");
    waitUntil([] { return in(6) != nullptr; }, "the sixth");
    run(0.2);
    tapOn("Button_all");
    EXPECT_EQ(toast(), uiText("STONE_INFO_MAX"));

    tapOn("Button_right");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(armour));
    EXPECT_EQ(captionOf("socket_1"), "生命");
    // The feet come next, but their rags have no sockets, so the step passes them and begins again
    // at the weapon.
    tapOn("Button_right");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(weapon)) << "past what holds no gems";
}

// Nothing is wasted without a question, and a perfect gem wants nothing.
TEST_F(GemPlay, TheLastLevelTakesNoMoreThanItNeeds) {
    // A gem of level 6 feeds 10240, and the last step needs 30720. Starting at 30720 - 2 * 10240 =
    // 10240, the gem in socket 3 wants exactly two of them.
    enter({gemOf(attack, 6), gemOf(attack, 6), gemOf(attack, 6), gemOf(attack, 6), gemOf(attack, 7)},
          {{{1, 2, 3}, gemOf(attack, 6), 30720 - 2 * 10240}, {{1, 2, 4}, gemOf(attack, 7)}});
    open(view::STONE_UPGRADE, GemPlace{1, 2, 3});
    tapOn("slot_2");
    pick(0);
    tapOn("slot_1");
    pick(0);
    // Two chosen gems already reach the last level, so a third place does not even open the list.
    tapOn("slot_3");
    EXPECT_EQ(toast(), uiText("STONE_INFO_10"));
    EXPECT_FALSE(isOpen(view::STONE_SELECT));
    tapOn("Button_close");

    // Nothing is pushed here, so both copies are set by hand: the screen reads the client's, and
    // the server reckons with its own. Changing one alone would make them disagree about what is
    // wasted.
    in(3)->propertys[GEM_EXP] = 30000;
    me().item(GemPlace{1, 2, 3}.index())->propertys[GEM_EXP] = 30000;
    open(view::STONE_UPGRADE, GemPlace{1, 2, 3});
    // Now 720 are missing, and a gem of level 6 brings 10240, so 9520 of it would be lost. That is
    // why Button_up asks before it feeds.
    tapOn("Button_all");
    EXPECT_EQ(toast(), uiText("STONE_INFO_13"));
    tapOn("slot_2");
    EXPECT_EQ(toast(), uiText("STONE_INFO_11"));
    tapOn("Button_up");
    waitFor(uiText("CANCEL"));
    look("gems_waste");
    tapOn(uiText("CANCEL"));
    run(0.5);
    EXPECT_EQ(in(3)->mId, gemOf(attack, 6));
    // The refusal kept the chosen food, so the same question comes again without choosing anew.
    tapOn("Button_up");
    tapOn(uiText("SURE"));
    waitUntil([] { return in(3)->mId == gemOf(attack, 7); }, "the last level");
    run(1);
    look("gems_perfect");
    EXPECT_EQ(textOf("Text_exp"), uiText("STONE_INFO_12"));
    for (const char* place : {"slot_1", "Button_all", "Button_up"}) {
        tapOn(place);
        EXPECT_EQ(toast(), uiText("STONE_INFO_2")) << place;
    }
}

TEST_F(GemPlay, ChosenFoodCanBeReplaced) {
    // The list puts the highest level first: row 0 feeds 160, row 1 feeds 40 and row 2 feeds 10.
    enter({gemOf(life, 3), gemOf(life, 2), gemOf(life, 1)}, {{{1, 2, 1}, gemOf(life, 3)}});
    open(view::STONE_UPGRADE, GemPlace{1, 2, 1});
    tapOn("slot_3");
    pick(2);
    tapOn("slot_1");
    pick(1);
    // A second choice for the same slot frees the first one. The sum is then 160 + 10 = 170, and
    // the gem worth 40 can be chosen again.
    tapOn("slot_1");
    pick(0);
    EXPECT_EQ(captionOf("slot_1"), uiText("STONE_FOOD_EXP", {160}));
    EXPECT_EQ(textOf("Text_added"), "+170");
    tapOn("Button_all");
    run(0.1);
    EXPECT_EQ(captionOf("slot_2"), uiText("STONE_FOOD_EXP", {40})) << "the first free place";
    // The bag has nothing left to offer. Three of the five slots are taken, so the purchase starts
    // at 2.
    tapOn("Button_all");
    waitFor("stoneSystemBuyTipsView");
    EXPECT_EQ(textOf("Text_count"), "2") << "as many as there are places";
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(gemOf(life, 2))) << "one level below";
}

TEST_F(GemPlay, APurchaseKeepsToItsLimits) {
    enter({});
    open(view::STONE_BUYINFO, GemPurchase{gemOf(life, 1)});
    // Presses a button and gives back the count it leads to. The presses below build on each
    // other, so their order is part of the test.
    const auto press = [&](const char* button) {
        tapOn(button);
        return textOf("Text_count");
    };
    EXPECT_EQ(press("Button_-5"), "1");
    EXPECT_EQ(press("Button_5"), "5");
    EXPECT_EQ(press("Button_5"), "10");
    EXPECT_EQ(press("Button_-5"), "5");
    EXPECT_EQ(press("Button_-5"), "1");
    // From 1 the step of five goes to 5 just once, so that round numbers follow. After the way
    // back to 1 it adds a plain five.
    EXPECT_EQ(press("Button_5"), "6") << "only the first time";
    the("stoneSystemBuyTipsView");
    mgr::ViewMgr().showView(view::STONE_BUYINFO, GemPurchase{gemOf(life, 1), 98});
    // 98 + 5 would be 103, but the count stops at 99 and a word says so.
    EXPECT_EQ(press("Button_5"), "99");
    EXPECT_EQ(toast(), uiText("EQUITMENT_STR_34"));
    mgr::ViewMgr().showView(view::STONE_BUYINFO, GemPurchase{gemOf(life, 6), 9});
    // The count stays at 9, far below 99, and the word is another one than for that limit.
    EXPECT_EQ(press("Button_1"), "9");
    EXPECT_EQ(toast(), uiText("EQUITMENT_STR_33"));
    // The server takes the diamonds; the half second lets the client learn of it before the
    // purchase is tried.
    me().pay(money::diamonds, me().money(money::diamonds));
    run(0.5);
    tapOn("Button_buy");
    waitFor(uiText("NO_ENOUGH_ZS"));
}

// 24 gems that keep pace make a master.
TEST_F(GemPlay, AllGemsTogetherMakeAMaster) {
    // This test does without enter(), because it needs all four pieces with gems in them: 4 * 6
    // sockets less the one left out make 23.
    createRole();
    for (std::int32_t part = 1; part <= 4; ++part) {
        me().give(112005001 + part * 10000, 1);
        move(me(), last().index, WornPlace{1, part}.index());
        for (std::int32_t hole = 1; hole <= 6; ++hole) {
            if (part == 4 && hole == 6) continue;
            const GemPlace socket{1, part, hole};
            // The first socket of each piece gets a gem one level higher, which is where the 1/6
            // towards the second level comes from.
            me().give(gemForSale(socketAt(socket)->gem_pre) + (hole == 1 ? 1000 : 0), 1);
            move(me(), last().index, socket.index());
        }
    }
    me().setProperty(property_index::LV, 40);
    me().give(gemOf(life, 1), 1);
    reckon(me());
    enterGame();
    waitUntil([] { return cache::stoneSystem().getStoneUseInfo().size() == 23; }, "the gems");
    open(view::EQUITMENT, MasterPage{1, MasterPage::gems});
    look("gems_master_start");
    EXPECT_TRUE(sees("Panel_start"));
    EXPECT_EQ(the("cell_4").find<Label>("level")->text(), "5/6");
    tapOn("cell_4");
    waitFor("stoneSystemView");
    EXPECT_FALSE(isOpen(view::STONE_MOSAIC));
    // Sets the one life gem from the bag into the last free socket, and with it the 24th gem makes
    // the master.
    tapOn("Button_all");
    waitFor("FormationTipView");
    look("gems_master_tip");
    EXPECT_TRUE(sees(uiText("DASHI_4", {1440})));
    EXPECT_EQ(fighterHas(GEM_MASTER), 1);
    // Closing the sockets brings back the master's view that had made room for them.
    mgr::ViewMgr().closeView(view::STONE_SYSTEM);
    waitFor("stoneSystemMosaic");
    run(0.3);
    look("gems_master");
    EXPECT_FALSE(sees("Panel_start"));
    EXPECT_EQ(the("Panel_now").find<Label>("title")->text(), uiText("STONE_INFO_8", {1}));
    EXPECT_EQ(the("cell_1").find<Label>("level")->text(), "1/6") << "towards the second level";
    tapOn("Button_track_1");
    EXPECT_FALSE(isOpen(view::STONE_MOSAIC));

    for (PackItem& item : me().state<Pack>().items)
        if (itemBand(item.index) == ItemBand::socketedGems) {
            // The last digit keeps the kind, so each gem goes to level 7 without leaving a socket
            // that wants this kind.
            item.mId = gemOf(item.mId % 10, 7);
            me().changed(item);
        }
    reckon(me());
    open(view::EQUITMENT, MasterPage{1, MasterPage::gems});
    look("gems_master_top");
    EXPECT_FALSE(sees("Panel_next"));
    EXPECT_EQ(the("cell_1").find<Label>("level")->text(), "6/6") << "nothing is missing";
}

// Whoever takes a piece back to what it was takes its gems out first.
TEST_F(GemPlay, TheWorkshopLeadsToTheSocketsAndBack) {
    enter({}, {{{1, 2, 1}, gemOf(life, 1)}});
    PackItem& piece = *me().item(hand.index());
    piece.propertys[STRENGTHEN] = 5;
    me().changed(piece);
    run(0.3);
    // The workshop opens with a piece that is strengthened and holds a gem. Sending it back leads
    // to the sockets first, and the workshop waits hidden until they are closed.
    G_GoTuihua(piece);
    run(0.5);
    tapOn("whole");
    tapOn(uiText("SURE"));
    waitFor("stoneSystemView");
    run(0.3);
    look("gems_workshop");
    EXPECT_FALSE(mgr::ViewMgr().get(view::FENJIE_TOP)->visible());
    tapOn("socket_1");
    tapOn("Button_out");
    waitUntil([] { return !in(1); }, "the empty socket");
    tapOn("Button_close");
    run(0.3);
    EXPECT_TRUE(mgr::ViewMgr().get(view::FENJIE_TOP)->visible());
}

// --- when it goes wrong ---

TEST_F(GemPlay, ARefusalChangesNothing) {
    enter({gemOf(life, 1)}, {{{1, 2, 1}, gemOf(life, 1)}});
    open(view::STONE_SYSTEM, hand);
    // Each of the four requests is turned down by the server, so whatever changes on the screen
    // would be the client's own guess.
    server.trouble.refuse = {{SetGemsAsk::id, status::notUsable},
                             {TakeGemOutAsk::id, gem_status::bagFull},
                             {BuyGemsAsk::id, gem_status::bagFull},
                             {FeedGemAsk::id, status::notUsable}};
    tapOn("Button_all");
    run(0.5);
    // Socket 1 is filled, so the life gem was meant for socket 6.
    EXPECT_FALSE(in(6));
    tapOn("socket_1");
    tapOn("Button_all");
    tapOn("Button_up");
    run(0.5);
    EXPECT_EQ(textOf("Text_added"), "+10") << "it can be tried again";
    tapOn("Button_out");
    waitFor(uiText("STONE_INFO_ERROR_2"));
    EXPECT_TRUE(in(1));
    tapOn("socket_2");
    tapOn("Button_buy");
    // The same status, bagFull, reads differently here than for the gem that could not be taken
    // out.
    waitFor(uiText("STONE_INFO_ERROR"));
    EXPECT_FALSE(sees(uiText("BUY_SUCCESS")));
}

TEST_F(GemPlay, AfterALostLineTheScreenShowsWhatTheServerHasDone) {
    enter({gemOf(life, 2), gemOf(life, 2)}, {{{1, 2, 1}, gemOf(life, 1)}});
    open(view::STONE_SYSTEM, hand);
    tapOn("socket_1");
    tapOn("Button_all");
    // The server feeds the gem, but its answer does not arrive. The client has to find out by
    // itself afterwards, and must not keep showing food that no longer exists.
    loseAnswer([&] { tapOn("Button_up"); });
    waitUntil([] { return in(1)->mId == gemOf(life, 2); }, "the grown gem");
    run(0.5);
    EXPECT_TRUE(cache::stoneSystem().getStoneInfo().empty());
    EXPECT_EQ(captionOf("slot_1"), "") << "what was eaten is gone";
    tapOn("Button_all");
    waitFor("stoneSystemBuyTipsView");
}

// Pushes can overtake each other; a gem in its socket never shrinks.
TEST_F(GemPlay, OldNewsOfASocketIsIgnored) {
    enter({}, {{{1, 2, 1}, gemOf(life, 2), 50}});
    // Pushes a change of socket 1 without touching the server's pack, then tells what the client
    // believes: id and experience, or two zeros for an empty socket.
    const auto tell = [&](std::int32_t operation, ItemId gem, std::int64_t exp) {
        me().push(PackPush{
            {operation,
             {std::make_shared<PackItem>(PackItem{
                 .index = GemPlace{1, 2, 1}.index(), .mId = gem, .amount = 1, .propertys = {{GEM_EXP, exp}}})}}});
        run(0.2);
        return in(1) ? std::pair(in(1)->mId, in(1)->property(GEM_EXP)) : std::pair(0, std::int64_t{});
    };
    EXPECT_EQ(tell(PackChange::add, gemOf(life, 2), 40), std::pair(gemOf(life, 2), std::int64_t{50}));
    EXPECT_EQ(tell(PackChange::add, gemOf(life, 2), 60), std::pair(gemOf(life, 2), std::int64_t{60}));
    // The level counts before the experience: 0 at level 3 is newer than 60 at level 2.
    EXPECT_EQ(tell(PackChange::add, gemOf(life, 3), 0), std::pair(gemOf(life, 3), std::int64_t{0}));
    // Once the socket is empty there is nothing left to compare with, so even a gem of level 1 is
    // accepted.
    tell(PackChange::remove, gemOf(life, 3), 0);
    EXPECT_EQ(tell(PackChange::add, gemOf(life, 1), 0), std::pair(gemOf(life, 1), std::int64_t{0}));
}

}  // namespace
