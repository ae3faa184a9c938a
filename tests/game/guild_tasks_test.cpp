// A player in front of the wall where his guild counts.
#include "message/guild_tasks.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shop.hpp"
#include "message/rules/guild.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Follows guild tasks from counted deeds to merit, chests, cards and the shop that takes them. The
// fixture founds a guild of a chosen level and raises the player to level 40 before he enters,
// then opens the wall from the hall. Other tests dismiss an idle member and come to the same
// window from outside the hall, to see that it learns the guild's level and closes to the place he
// came from.
class AtTheWall : public Play {
protected:
    Player& me() { return server.player("ann"); }
    void enter(std::int32_t guildLevel) {
        createRole();
        foundedBy(me()).level = guildLevel;
        me().setProperty(property_index::LV, 40);
        enterGame();
    }
    void goToTheWall() {
        enter(2);
        goTo(view::GUILD_VIEW);
        tapOn("tasks");
        waitFor("merit");
        run(0.5);
    }
};

TEST_F(AtTheWall, HeDoesHisPart) {
    goToTheWall();
    // These deeds are counted on the server while the window is open; leaving the tab and coming
    // back shows them.
    happened(me(), Deed::arenaFought, 60);
    happened(me(), Deed::plundered, 60);
    tapOn("tab_2");
    tapOn("tab_1");
    waitFor("claim");
    look("tasks");
    EXPECT_EQ(badge("tab_1"), "dot");
    loseAnswer([&] { tapOn("claim"); });
    waitUntil([&] { return textOf("merit") == "5"; }, "merit, after the line was lost");
    EXPECT_EQ(badge("tab_1"), "dot") << "the next one waits";
    // Claims until no button is left. Whichever tap of a pair takes effect, the rewards must add
    // up to 70.
    while (sees("claim")) {
        tapTwice("claim");
        run(0.5);
    }
    EXPECT_EQ(textOf("merit"), "70");
    tapOn("chest_1");
    waitFor(uiText("RES_GG_83_", {50}));
    look("tasks-chest");
    tapTwice("Button_get");
    waitUntil([&] { return me().money(money::merit) == 7; }, "its cards");
    run(0.5);
    EXPECT_EQ(badge("tab_1"), "");

    tapOn("tab_3");
    waitFor("buy");
    tapOn("buy");
    // Seven cards from the chest are too few; 30 more make the 37 awaited below, which must appear
    // without reopening the shop.
    EXPECT_EQ(toast(), uiText("GUILD_TEXT50"));
    me().earn(money::merit, 30);
    waitUntil([&] { return textOf("cards") == "37"; }, "what he has now");
    look("tasks-shop");
    tapOn("buy");
    waitUntil([] { return isOpen(view::PLURAL_BUY_TIPSVIEW); }, "how many he wants");
    look("tasks-buy");
    tapOn("Button_sure");
    waitUntil([&] { return textOf("cards") != "37"; }, "the goods");

    tapOn("tab_2");
    waitFor("share");
    run(0.5);
    look("tasks-dividend");
    // Spending cards leaves the merit behind the dividend at 70.
    EXPECT_EQ(textOf("own"), "70");
}

TEST_F(AtTheWall, ALeaderSendsAwayWhoDoesNothing) {
    goToTheWall();
    const Id64 lazy = roleOfInhabitant(1);
    // An inhabitant already belongs to a guild and has to leave it before ann's can admit him.
    release(server, *guildOf(server, lazy), lazy);
    ASSERT_EQ(admit(server, *guildOf(me()), lazy), 0);
    tapOn("tab_4");
    waitFor("dismiss");
    look("tasks-people");
    tapOn("dismiss");
    tapOn(uiText("SURE"));
    waitUntil([&] { return !sees("dismiss"); }, "a shorter list");
    EXPECT_EQ(guildOf(me())->members.size(), 1U);
}

// He has not been in the hall, and hears only here how far his guild has come.
TEST_F(AtTheWall, HeCanComeFromTheShoppingStreet) {
    // Tells only the client; the guild on the server stays at level 1.
    const auto tellLevel = [this](std::int64_t level) {
        me().push(PropertyPush{{{property_index::GUILD_LEVEL, level}}});
    };
    enter(1);
    const std::string tooSmall = uiText("GUILD_TEXT48", {2}) + " ";
    tellLevel(2);
    run(0.5);
    goTo(view::GUILD_TASK, 3);
    waitFor("buy");
    waitFor(tooSmall);
    // The open window must take up the pushed level and drop its warning.
    tellLevel(2);
    waitUntil([&] { return !sees(tooSmall); }, "the next level");
    me().push(RoleInfoReply{me().role()});  // says nothing of guilds
    run(0.5);
    EXPECT_TRUE(sees("buy") && !sees(tooSmall));
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(isOpen(view::MAIN));
    EXPECT_FALSE(isOpen(view::GUILD_TASK));

    // The same window opened from the hall must close to the hall, not to the town as above.
    goTo(view::GUILD_VIEW);
    tapOn("tasks");
    waitFor("merit");
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(isOpen(view::GUILD_VIEW));
}

}  // namespace
