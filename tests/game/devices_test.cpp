// The wheels of old devices, turned by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/screens/devices.hpp"
#include "message/rules/devices.hpp"
#include "support/play.hpp"

namespace {

// Opens the page with a given level and purse, then reads and turns its wheels by row. Each row
// has labels of the same names, so everything is looked up inside its wheel.
class Devices : public Play {
protected:
    // Only the difference to what he already holds is earned, so the purse is exactly the gold
    // asked for: with 1000 in hand and 12345 wanted, 11345 are added. The line-up must have
    // arrived before the page is shown.
    void open(std::int64_t level, std::int64_t gold) {
        createRole();
        me().setProperty(property_index::LV, level);
        me().earn(money::gold, gold - me().money(money::gold));
        enterGame();
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the line-up");
        mgr::ViewMgr().showView(view::INHERITING);
        waitFor("Button_up");
        run(0.3);
    }
    Player& me() { return server.player("ann"); }
    Node& wheel(std::size_t row) { return *the<ListView>("wheels").row(row); }
    std::string label(std::size_t row, const char* name) { return wheel(row).find<Label>(name)->text(); }
    // Taps and goes one step on, which doesn't wait for the server. Whoever calls this has to wait
    // for the label that should change.
    void turn(std::size_t row) {
        engine().tap(wheel(row).find("Button_up")->worldBox().centre());
        engine().step();
    }
};

TEST_F(Devices, AreTurnedAsFarAsThePlayerHasCome) {
    open(4, 12345);
    look("devices");
    EXPECT_EQ(label(0, "most"), "/4");
    // Large sums are cut to one decimal of ten thousand and not rounded. 12345 shows as 1.2, and
    // after paying 1500 the 10845 left show as 1.0 where rounding would give 1.1.
    EXPECT_EQ(label(0, "held"), "1.2万");
    EXPECT_EQ(label(0, "price"), "/1500");
    EXPECT_EQ(label(0, "gift_step"), "+24");
    const std::int64_t power = cache::Player().getPower();
    turn(0);
    waitUntil([&] { return label(0, "level") == "1"; }, "the first level");
    EXPECT_EQ(toast(), uiText("RES_BIG_17"));
    EXPECT_EQ(label(0, "gift"), "+24");
    EXPECT_EQ(label(1, "held"), "1.0万") << "all wheels are paid from one purse";
    EXPECT_GT(cache::Player().getPower(), power);
    turn(0);
    waitUntil([&] { return label(0, "level") == "2"; }, "the second level");
    turn(0);
    waitUntil([&] { return label(0, "level") == "3"; }, "the third level");
    turn(0);
    waitFor(uiText("RES_BIG_16"));  // 6000 are too much
    me().earn(money::gold, 100'000);
    run(0.3);
    turn(0);
    waitUntil([&] { return label(0, "level") == "4"; }, "the fourth level");
    // The wheel now stands at 4 of 4 and there is plenty of gold, so this refusal is about the
    // level. The one before was about the price, and each has its own message.
    turn(0);
    waitFor(uiText("RES_BIG_15"));
}

TEST_F(Devices, KnowAfterALostLineHowFarTheyWereTurned) {
    open(50, 100'000);
    // The turn reaches the server but its answer is lost. The client has to learn the new level
    // afterwards, and the turn must count once.
    loseAnswer([&] { turn(0); });
    waitUntil([&] { return label(0, "level") == "1"; }, "the level");
}

TEST_F(Devices, EndWithTheirLastLevel) {
    // Level 200 and a full purse leave nothing but the device's own last level, 100, to stop the
    // wheel. At the top there is no price and no next step to show.
    open(200, 100'000'000);
    for (int level = 1; level <= 100; ++level) {
        turn(0);
        waitUntil([&] { return label(0, "level") == toText(level); }, "the next level");
    }
    look("devices_top");
    EXPECT_FALSE(wheel(0).find("pay")->visible());
    EXPECT_FALSE(wheel(0).find("gift_step")->visible());
    // Another head shows another device on the same wheels, and that one still begins at 0.
    engine().tap(the<ListView>("heads").row(1)->worldBox().centre());
    waitUntil([&] { return label(0, "level") == "0"; }, "the next device");
}

}  // namespace
