// The arcane trees and the way to them, by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/arcane_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/arcane.hpp"
#include "game/screens/corps.hpp"
#include "game/screens/main.hpp"
#include "support/play.hpp"

namespace {

constexpr std::int32_t root = 10101;

// Tests change the server's player through me() and touch the client's screens. The two sides
// agree only once messages have passed between them, hence the waits before most checks.
class Arcane : public Play {
protected:
    // Level, points and gold are set before enterGame(), so the client starts with them. Points
    // are added, but gold is brought to the given sum: earn() gets the difference, which may be
    // negative when less is wanted than he has. An existing role is kept.
    void open(std::int64_t level, std::int64_t points, std::int64_t gold = 10'000'000) {
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperty(property_index::LV, level);
        me().earn(money::charm, points);
        me().earn(money::gold, gold - me().money(money::gold));
        enterGame();
        goTo(view::ARCANE_MAIN);
        waitFor("ArcaneView");
        waitUntil([] { return !cache::Arcane().getData().mfTree.empty(); }, "the tree");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    std::string levelAt(int place) { return the(text("node_", place)).find<Label>("level")->text(); }
    bool isLocked(int place) { return the(text("node_", place)).find("lock")->visible(); }
    // Leaves the node's window open, so leaveNode() has to follow before another node is touched.
    // Points and gold must suffice for all levels: a touch that buys nothing lowers no points, and
    // the wait would not be met.
    void grow(int place, int levels) {
        tapOn(text("node_", place));
        waitFor("ArcaneInfo");
        for (int level = 0; level < levels; ++level) {
            const std::int64_t left = me().money(money::charm);
            tapOn("Button_up");
            waitUntil([&] { return me().money(money::charm) < left; }, "the next level");
            run(0.2);
        }
    }
    void leaveNode() {
        tapOn("Button_close");
        waitUntil([&] { return !sees("ArcaneInfo"); }, "the node to close");
    }
};

TEST_F(Arcane, LightsOpenOneAfterTheOther) {
    open(21, 200);
    look("arcane_new");
    EXPECT_EQ(levelAt(1), "0/30");
    EXPECT_FALSE(isLocked(1));
    EXPECT_TRUE(isLocked(2));
    const std::int64_t power = cache::Player().getPower();
    grow(1, 10);
    look("arcane_node");
    leaveNode();
    EXPECT_EQ(levelAt(1), "10/30");
    EXPECT_FALSE(isLocked(2)) << "its parent has just the level";
    EXPECT_TRUE(isLocked(3)) << "this one wants 15";
    EXPECT_GT(cache::Player().getPower(), power);
    // The expected line is 一灯如豆 with the sentence behind it; 10 is the level node 1 has just
    // reached, 15 the one it would need.
    tapOn("node_3");
    waitFor(uiText("DEC_ARCINFO_15", {15, 10, 15}).insert(0, "一灯如豆"));
    look("arcane_waits");
}

TEST_F(Arcane, TellWhatIsMissing) {
    // One point is too few for a level, so the first touch leads to where points are found. With
    // 10 more the points are enough, and the missing gold is told instead.
    open(21, 1, 0);
    tapOn("node_1");
    waitFor("ArcaneInfo");
    tapOn("Button_up");
    waitFor("ProMessageView");  // where points are found
    me().earn(money::charm, 10);
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_up");
    run(0.2);
    EXPECT_EQ(toast(), uiText("DEC_ARCINFO_17"));
    me().earn(money::gold, 1);
    run(0.3);
    tapOn("Button_up");
    // A second touch straight after the first, before the test waits for an answer. Of 11 points 9
    // must be left: the level costs 2 and is paid for once.
    engine().tap(the("Button_up").worldBox().centre());
    waitUntil([&] { return levelIn(cache::Arcane().getData().mfTree, root) == 1; }, "the level");
    run(0.5);
    EXPECT_EQ(me().money(money::charm), 9) << "two touches, one level";
}

TEST_F(Arcane, ATreeIsSeenWhenItIsKnown) {
    open(70, 0);
    // Refused only now, since open() itself waits for a tree. ArcaneAsk fails until the list is
    // cleared, so the first tree must not give way to one that hasn't come.
    server.trouble.refuse[ArcaneAsk::id] = status::somethingFailed;
    tapOn("tree_2");
    run(1);
    EXPECT_TRUE(the("about").visible()) << "the first tree stays";
    server.trouble.refuse.clear();
    tapOn("tree_2");
    waitUntil([&] { return the("tree").find("conditions")->visible(); }, "the second tree");
    look("arcane_closed");
    for (int place = 1; place <= 6; ++place) EXPECT_TRUE(isLocked(place));
    tapOn("node_1");
    waitFor("ArcaneInfo");
    look("arcane_closed_node");
    EXPECT_FALSE(the("ArcaneInfo").find("Button_up")->reachable());
}

TEST_F(Arcane, TheDoorOpensAndEverythingCanBeginAnew) {
    open(50, 2000);
    grow(1, 20);
    leaveNode();
    EXPECT_EQ(badge("Button_door"), "dot");
    tapOn("Button_door");
    waitFor("ArcaneDoor");
    const std::int64_t power = cache::Player().getPower();
    // The answer is lost, yet the client must still learn that the door is open: growthLev has to
    // reach 20, the levels grown above.
    loseAnswer([&] { tapOn("Button_open"); });
    waitUntil([&] { return cache::Arcane().getData().growthLev == 20; }, "the door, after a lost line");
    run(0.5);
    look("arcane_door");
    EXPECT_GT(cache::Player().getPower(), power);
    EXPECT_FALSE(the("Button_open").reachable());
    tapOn("Button_close");
    run(0.3);

    me().earn(money::diamonds, 1000);
    // Taken before the reset gives the points back, because the question shows this sum. A second
    // reset finds nothing to undo and brings a toast.
    const std::int64_t spent = 2000 - me().money(money::charm);
    tapOn("Button_reset");
    waitFor(toText(spent));
    tapOn(uiText("SURE"));
    waitUntil([&] { return levelAt(1) == "0/30"; }, "the tree to begin anew");
    EXPECT_EQ(me().money(money::charm), 2000);
    tapOn("Button_reset");
    run(0.2);
    EXPECT_EQ(toast(), uiText("DEC_ARCANE_10"));
}

TEST_F(Arcane, TheCorpsLeadsThere) {
    createRole();
    me().setProperty(property_index::LV, 20);
    enterGame();
    goTo(view::CORPSVIEW);
    waitFor("CorpsView");
    run(1);
    look("corps");
    tapOn("修炼秘法，提高上阵伙伴属性");
    EXPECT_EQ(toast(), uiText("CARD_85", {21}));
    EXPECT_TRUE(isOpen(view::CORPSVIEW));
    me().setProperty(property_index::LV, 21);
    enterGame();
    goTo(view::CORPSVIEW);
    tapOn("修炼秘法，提高上阵伙伴属性");
    waitFor("ArcaneView");
    EXPECT_FALSE(isOpen(view::CORPSVIEW));
    // The arcane view took the place of the corps, so closing it leads to the town.
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::MAIN) && !isOpen(view::ARCANE_MAIN); }, "the town");
}

TEST_F(Arcane, ANewLevelLeadsThere) {
    createRole();
    me().setProperty(property_index::LV, 20);
    enterGame();
    // The level is reached while the game runs, because the test follows the windows that the
    // change itself brings.
    me().reachLevel(21);
    waitFor("RoleLevelUpView");
    run(3);
    engine().tap({320, 480});
    waitFor("OpenFuncView");
    tapOn(uiText("SYS_GO_NOW"));
    tapOn("Panel_corps");
    waitFor("CorpsView");
    run(2);
    look("arcane_led");
    listen();
    tapOn("修炼秘法，提高上阵伙伴属性");
    waitFor("ArcaneView");
}

}  // namespace
