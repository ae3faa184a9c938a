// From the corps to the stars, by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/science_core_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/corps.hpp"
#include "support/play.hpp"

namespace {

constexpr ItemId gadgeteer = 231004001;

// Opens the star screen the way a player gets there and reads two states: step() is what the
// client knows, me() what the server holds. A test may create the role beforehand to prepare it;
// open then keeps that role.
class ScienceCore : public Play {
protected:
    void open() {
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperty(property_index::LV, 30);
        enterGame();
        goTo(view::CORPSVIEW);
        waitFor("CorpsView");
        run(0.7);
        tapOn("把多余的同名伙伴送上天，全队跟着沾光");
        waitFor("ScienceCoreView");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    int step() { return cache::Science().getallStepOneByMid(gadgeteer); }
    void closeGot() {
        waitFor("GetItemView");
        run(1);
        tapOn(uiText("HSUI_DESC12"));
        run(0.5);
    }
};

TEST_F(ScienceCore, ACopyIsSentUpComesBackAndStaysThere) {
    open();
    look("science");
    tapOn("star");
    waitFor("DevourView");
    run(0.5);
    tapOn("plus");
    waitFor("DevourViewChoos");
    EXPECT_TRUE(the("nobody").visible());
    tapOn("Button_close");
    me().give(gadgeteer, 1);
    run(0.5);
    // Used twice, and each time needs a copy in hand and the step at 0: the first copy is given,
    // the second is the one that Button_back has returned.
    const auto sendUp = [&] {
        tapOn("plus");
        waitFor("choose");
        run(0.3);
        tapOn("choose");
        waitUntil([&] { return step() == 1; }, "the first step");
        run(0.5);
    };
    sendUp();
    look("science_fed");
    tapOn("Button_back");
    tapOn(uiText("SURE"));
    closeGot();
    EXPECT_EQ(step(), 0);
    EXPECT_EQ(me().held(gadgeteer), 1);
    tapOn("chest");
    waitFor("Button_get");
    run(0.5);
    tapOn("Button_get");
    run(0.2);
    EXPECT_EQ(toast(), uiText("RES_GG_25"));

    sendUp();
    tapOn("chest");
    waitFor("Button_get");
    run(0.5);
    look("science_box");
    tapOn("Button_get");
    run(0.5);
    // The server opens the box but its answer is lost, so the wait accepts either the client's
    // step or the server's diamonds. The check after it reads the server's own record.
    loseAnswer([this] { tapOn(uiText("SURE")); });
    waitUntil([&] { return step() == core::opened || me().money(money::diamonds) > 500; }, "the box");
    run(1);
    EXPECT_EQ(me().state<CoresReply>().allStep.at(gadgeteer), core::opened);
}

TEST_F(ScienceCore, AStarThatShinesThanksThePlayerOnce) {
    createRole();
    // Exactly the sum that the first star needs, so reaching it is enough. It is set before login,
    // and the double tap below must still bring 200 diamonds, not 400.
    me().state<CoresReply>().starExp[1] = coreTables().stars.find(1)->total_exp;
    open();
    const std::int64_t diamonds = me().money(money::diamonds);
    const auto thanks = [&] { return me().money(money::diamonds) - diamonds; };
    tapOn("chest");
    tapTwice("Button_get");
    closeGot();
    EXPECT_EQ(thanks(), 200);
    tapOn("chest");
    waitFor("Button_get");
    run(0.5);
    look("science_thanked");
    tapOn("Button_get");
    run(0.5);
    EXPECT_EQ(thanks(), 200);
}

TEST_F(ScienceCore, TheCorpsSaysThatAStarHasSomething) {
    createRole();
    me().setProperty(property_index::LV, 30);
    // Finds the entry by its caption among the tiles of the corps view, which has to be open. A
    // missing entry counts as unmarked.
    const auto isMarked = [] {
        for (const auto& tile : mgr::ViewMgr().get(view::CORPSVIEW)->find("entries")->children())
            if (seek(*tile, "把多余的同名伙伴送上天，全队跟着沾光")) return tile->child("badge") != nullptr;
        return false;
    };
    enterGame();
    goTo(view::CORPSVIEW);
    waitFor("CorpsView");
    run(1);
    EXPECT_FALSE(isMarked());
    me().state<CoresReply>().starExp[1] = coreTables().stars.find(1)->total_exp;
    // The star was changed behind the client's back, so the client has to ask before the mark can
    // appear.
    request(CoresAsk{});
    waitUntil(isMarked, "a mark");
    look("corps_star");
}

}  // namespace
