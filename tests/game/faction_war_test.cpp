// A player between two camps.
#include "game/screens/faction_war.hpp"
#include "game/cache/faction_war_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/trials.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "message/faction_war.hpp"
#include "message/rules/constants.hpp"
#include "support/play.hpp"

namespace {

// Brings ann to the war of two camps by one road: role, level, login, the view of modes, then the
// step that leads on. A test that needs other settings makes them before goThere, and the results
// are checked both on the screen and in what the server holds for her.
class BetweenTheCamps : public Play {
protected:
    Player& me() { return server.player("ann"); }
    void goThere(std::int64_t level = openingLevel("faction_war")) {
        createRole();
        // Set before the login, so that the client starts with a level at which the mode is open.
        me().setProperty(property_index::LV, level);
        enterGame();
        goTo(view::FUNBENVIEW);
        waitUntil([] { return isOpen(view::FUNBENVIEW); }, "the modes");
        mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{trial::factionWar});
    }
};

TEST_F(BetweenTheCamps, HeJoinsOneAndWatchesWhatItBrought) {
    goThere();
    waitUntil([] { return isOpen(view::CAMP_FIRSTR); }, "the two flags");
    waitFor("join");
    run(0.5);
    look("camp-first");
    loseAnswer([&] { tapOn("join"); });
    waitUntil([] { return isOpen(view::CAMP_MIAN); }, "the field, after the line was lost");
    EXPECT_FALSE(isOpen(view::CAMP_FIRSTR));
    // Counted after joining has paid; the battle below must leave this number as it is.
    const std::int64_t badges = me().money(money::badges);
    EXPECT_GT(badges, 0);
    run(0.5);
    look("camp-field");

    // The list must begin with the player's own match, and both of its powers are then looked for
    // on the field.
    const CampMatch own = cache::Camp().getData().matches.front();
    ASSERT_EQ(own.isOwn, 1);
    for (const std::int64_t power : {own.sunPower, own.moonPower})
        EXPECT_TRUE(sees(uiText("ATHLET_DESC8") + toText(power))) << power;
    tapTwice("play");
    watchBattle();
    waitUntil([] { return isOpen(view::CAMP_MIAN); }, "the field again");
    EXPECT_EQ(me().money(money::badges), badges);
    run(0.5);
    tapOn("ranks");
    waitFor("look");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::FUNBENVIEW) && !isOpen(view::CAMP_MIAN); }, "the modes");
}

TEST_F(BetweenTheCamps, HeIsPaidWhileTheFlagsRest) {
    goThere();
    waitFor("join");
    run(0.5);
    tapTwice("join");
    waitUntil([] { return isOpen(view::CAMP_MIAN); }, "the field");
    const auto pass = [](std::int64_t seconds) {
        engine().setWallTime(engine().wallTime() + static_cast<double>(seconds));
    };
    // One second beyond the phase: with 10 seconds left the clock moves 11. The later call reads
    // leftTime again, because by then it counts the rest.
    pass(cache::Camp().getData().leftTime + 1);
    waitUntil([] { return isOpen(view::CAMP_FIRSTR); }, "the flags at rest");
    run(0.5);
    EXPECT_FALSE(isOpen(view::CAMP_MIAN));
    EXPECT_FALSE(sees("join"));
    look("camp-rest");
    pass(cache::Camp().getData().leftTime + 1);
    waitFor("join");
    goTo(view::MAILVIEW);
    waitFor("收兵了:");
}

TEST_F(BetweenTheCamps, TheSettingsKeepItClosed) {
    settings.set("open_modes", *parseJson("[]"));
    goThere();
    // A view that must stay shut gives nothing to wait for, so a second of play stands in for it.
    run(1);
    EXPECT_FALSE(isOpen(view::CAMP_FIRSTR));
}

}  // namespace
