// A player at his guild's lamps.
#include "server/guild_prayer.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/guild.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/guild.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Lights guild lamps through the client and compares what the screen shows with the player's purse
// on the server. Role, guild, level and diamonds are prepared on the server before the game is
// entered, and lamps of other members are lit there directly. The tests then follow payment,
// progress towards the chests and the return of the lamps as time passes.
class AtTheLamps : public Play {
protected:
    Player& me() { return server.player("ann"); }
    void goToTheLamps(std::int64_t diamonds) {
        createRole();
        foundedBy(me());
        me().setProperty(property_index::LV, openingLevel("guild_prayer"));
        // Pays away the difference, so exactly the given sum is left.
        me().pay(money::diamonds, me().money(money::diamonds) - diamonds);
        enterGame();
        goTo(view::GUILD_VIEW, 3);
        waitFor("lamp_1");
        waitFor("新的灯");
        run(0.5);
    }
    void light(std::int32_t lamps) {  // by others
        while (lamps-- > 0) lightLamp(server, *guildOf(me()), "bob", *guildTables().prayers.find(1), GameServer::now());
    }
};

TEST_F(AtTheLamps, HeLightsOneAndItBurns) {
    goToTheLamps(199);
    look("lamps");
    tapOn("lamp_3");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    tapOn("lamp_2");
    loseAnswer([&] { tapOn(uiText("SURE")); });
    waitUntil([&] { return sees("done"); }, "the light, after the line was lost");
    // 199 less 100 for the second lamp: the lost answer must not lead to a second charge.
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 99);
    tapOn("lamp_1");
    EXPECT_EQ(toast(), uiText("GUILD_DEC27"));
    look("lit");
    tapOn("Button_close");
    EXPECT_TRUE(isOpen(view::GUILD_VIEW));
}

TEST_F(AtTheLamps, HeSeesWhatItBrings) {
    goToTheLamps(1000);
    tapOn("lamp_1");
    tapTwice(uiText("SURE"));
    waitFor("done");
    look("flame");
    waitUntil([&] { return toast().starts_with(uiText("GUILD_DEC36", {1})); }, "what it has brought");
    // The double tap on the confirmation costs 50 once; twice would leave 900.
    EXPECT_EQ(me().money(money::diamonds), 950);
    EXPECT_TRUE(sees("keeper"));
}

TEST_F(AtTheLamps, TheLightOpensChests) {
    goToTheLamps(0);
    light(24);
    // The lamps were lit behind an open window, so it is opened anew before its count is read.
    tapOn("Button_close");
    tapOn("prayer");
    waitFor("24/60");
    const std::int64_t gold = me().money(money::gold);
    tapOn("chest_1");
    look("chest");
    tapTwice("Button_get");
    waitUntil([&] { return me().money(money::gold) == gold + 8000; }, "its gold");
    run(0.5);
    tapOn("chest_1");
    waitFor(uiText("MAILVIEW_GET_OVER"));
    run(0.5);
    engine().tap({screenSize.width / 2, 20});
    waitUntil([] { return !isOpen(view::GUIILD_REWARAD); }, "the end of it");
    tapOn("chest_3");
    // The third chest wants the full 60, and 60 - 24 leaves 36.
    waitFor(uiText("GUILD_DEC21", {36}));
    EXPECT_FALSE(the("Button_get").touchable());
    look("chests");
}

TEST_F(AtTheLamps, AnotherWatchBeginsBeforeHisEyes) {
    goToTheLamps(1000);
    tapOn("lamp_1");
    tapOn(uiText("SURE"));
    waitFor("done");
    // Eight hours pass without a tap, so the window has to notice the change by itself.
    engine().setWallTime(engine().wallTime() + 8 * 3600);
    waitUntil([&] { return !sees("done"); }, "the next watch");
}

}  // namespace
