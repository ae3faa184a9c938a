// A player in his guild's cellar: how he fights there, and what he finds.
#include "server/guild_dungeon.hpp"
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "message/guild_dungeon.hpp"
#include "platform/calendar.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Puts a trained player and his guild in front of the cellar. Tests compare two states: below() is
// what the client has been told, and descentOf() is what the server keeps.
class InTheCellar : public Play {
protected:
    Player& me() { return server.player("ann"); }
    Guild& own() { return *guildOf(me()); }
    // The role, its fighters and the guild are made ready on the server before the client enters.
    // Only fighters who stand in the line-up are trained, and the guild gets the level that opens
    // the dungeon.
    void goDown(std::int32_t level = 35) {
        createRole();
        me().reachLevel(level);
        for (PackItem& item : me().state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT)) train(me(), item, level);
        Guild& guild = foundedBy(me());
        guild.level = ::guild::dungeonLevel;
        guild.members.front().since = 0;  // not today
        enterGame();
        goTo(view::GUILD_VIEW);
        tapOn("dungeon");
        waitUntil([] { return isOpen(view::GUILD_FB_ENTER); }, "the cellar");
        run(0.5);
    }
    // Fells one stage after another directly on the server. The blow is as strong as the life that
    // is left, which is asked anew for each stage.
    void fallBySomebody(std::int32_t stages = 1) {
        const Id64 helper = inhabitants(server).front().roleId;
        while (stages-- > 0) strike(server, own(), helper, lifeAgainst(server, own()), GameServer::now());
    }
    // Another member comes in before the player goes, so the guild is never without anybody.
    // Afterwards own() must not be used, since it goes by the player's guild.
    void leaveToOthers() {
        admit(server, own(), inhabitants(server).back().roleId);
        release(server, own(), me().role().roleId);
    }
    // Expects the view with all rooms to be open, as goDown() leaves it.
    void enterRoom() {
        engine().tap(the("boss_light").worldBox().centre());
        waitUntil([] { return isOpen(view::GUILD_FB); }, "the way through the room");
        run(0.5);
    }
    // Whoever stands there now, and back again.
    void strikeOnce() {
        // The last two digits of the stage's id give the name of its control, so an id that ends
        // in 01 means stage_1.
        tapTwice(text("stage_", below().fbId % 100));
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        // The battle is skipped to its result; a touch near the lower edge closes that and leads
        // back to the town's scene.
        mgr::Fight().jumpFight();
        waitFor(uiText("LEVEL_UP_GO_ON"));
        look("cellarBlow");
        engine().tap({screenSize.width / 2, 20});
        waitForScene(scene::MAIN);
        run(0.5);
    }
    // Follows a pointer into the client's cache, so it needs goDown() first, which waits for the
    // view of the cellar.
    static const GuildDungeonReply& below() { return *cache::GuildDungeon().state(); }
};

TEST_F(InTheCellar, EachBlowStaysAndMoreAreBought) {
    goDown();
    look("cellar");
    // Its day may end at another hour than the calendar's.
    cache::GuildDungeon().change([](GuildDungeonReply& state) { state.fbCount = 0, state.dayLeftRestTime = 1; });
    // The client was just told that no fights are left and that its day is about to end. It has to
    // ask the server by itself to get them back.
    waitUntil([] { return below().fbCount > 0; }, "the fights of the new day");
    engine().tap(the("chapters").worldBox().centre() + Point{0, 250});
    run(0.1);
    EXPECT_EQ(toast(), uiText("GUILD_DEC_18"));
    enterRoom();
    look("cellarRoom");
    // The number is taken from the state and not fixed, so the loop uses up exactly what the
    // server grants.
    const std::int32_t fights = below().fbCount;
    for (std::int32_t left = fights; left > 0; --left) {
        strikeOnce();
        ASSERT_TRUE(isOpen(view::GUILD_FB));
        // Each blow costs one fight and leads back into the room, ready for the next.
        EXPECT_EQ(below().fbCount, left - 1);
    }
    EXPECT_LT(below().currHp, below().maxHp);
    // The server counts the blows for today, and further down the bought one is added to them.
    EXPECT_EQ(descentOf(server, own()).strikers.front().today, fights);

    me().pay(money::diamonds, me().money(money::diamonds));
    tapOn("stage_1");
    tapOn("Button_buy");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    me().earn(money::diamonds, 100);
    tapOn("stage_1");
    // The server sells the fight, but its answer is lost. The state that comes after the line is
    // back must show one fight, neither none nor two.
    loseAnswer([&] { tapOn("Button_buy"); });
    waitUntil([] { return below().fbCount == 1; }, "another fight, after the line was lost");
    strikeOnce();
    EXPECT_EQ(below().fbCount, 0);
    // How many can be bought the server says.
    cache::GuildDungeon().change([](GuildDungeonReply& state) { state.maxBuyCount = 9, state.canBuyCount = 8; });
    run(0.5);
    // By the numbers just set more fights can be bought, so the offer has to appear once more.
    tapOn("stage_1");
    waitFor("Button_buy");
    mgr::ViewMgr().closeOpen({view::ATHLETICS_ALERT});
    run(0.5);

    tapOn("Button_close");
    waitUntil([] { return isOpen(view::GUILD_FB_ENTER); }, "all rooms");
    run(0.5);
    tapOn("strikers");
    waitFor(uiText("GUILD_TEXT2", {fights + 1}));
    look("cellarStrikers");
}

TEST_F(InTheCellar, SomebodyElseMayBeQuicker) {
    goDown();
    enterRoom();
    tapOn("stage_2");
    EXPECT_EQ(toast(), uiText("GUILD_DEC_12"));
    // The stage falls on the server while this room still shows it as standing, so the next touch
    // asks for a fight that can no longer take place.
    fallBySomebody();
    tapOn("stage_1");
    waitUntil([] { return below().fbId == guildStart + 1; }, "the next one");
    EXPECT_EQ(toast(), uiText("GUILD_DEC_60"));
    EXPECT_TRUE(isOpen(view::GUILD_FB));
    // A refused fight costs nothing: five are left, and the first real blow makes it four.
    EXPECT_EQ(below().fbCount, 5);
    strikeOnce();
    EXPECT_EQ(below().fbCount, 4);
}

TEST_F(InTheCellar, ABoxIsOpenedOnce) {
    goDown();
    enterRoom();
    // As long as the first stage stands, its box answers with a notice that it is too early.
    tapOn("box_1");
    waitFor(uiText("GUILD_BOXES_EARLY"));
    tapOn("Button_close");
    fallBySomebody();
    waitUntil([&] { return me().property(property_index::REAND_GONGHUIFUBENJL) > 5; }, "a mark");
    tapOn("box_1");
    waitUntil([&] { return sees("time"); }, "the time that is left");
    look("cellarBoxes");
    const auto box = [&](std::size_t at) { return the<TableView>("boxes").cell(at)->worldBox().centre(); };
    run(0.5);
    // Two quick touches on the same box must not open it twice; the server's count below shows a
    // single opening.
    engine().tap(box(1));
    engine().tap(box(1));
    waitFor("GetItemView");
    look("cellarBoxOpened");
    tapOn(uiText("HSUI_DESC12"));
    EXPECT_EQ(descentOf(server, own()).stages.front().opened.size(), 1U);
    run(0.5);
    // Another box of the same stage is refused as well, because the player has had his one.
    engine().tap(box(0));
    waitUntil([&] { return engine().scene()->child("tips"); }, "a word");
    EXPECT_EQ(toast(), uiText("GUILD_DEC_56"));
    EXPECT_TRUE(below().gkAwards.empty());
    // The clock jumps three days ahead, past the time in which a box can be opened.
    engine().setWallTime(engine().wallTime() + 3.0 * aDay);
    waitUntil([&] { return !sees("time"); }, "that no time is left");
    run(2);
    mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});  // the days have brought him a title
    run(0.5);
    look("cellarBoxesGone");
    // Takes away whatever word is still there, so that the check below reads the answer to the
    // next touch.
    toast();
    engine().tap(box(0));
    run(0.5);
    EXPECT_EQ(toast(), uiText("GUILD_DEC_56")) << "it is the server that says so";
}

TEST_F(InTheCellar, ABattleIsSeenBeforeWhatItBrings) {
    goDown();
    // Leaves the stage a single point of life, so the player's first blow is sure to fell it.
    strike(server, own(), inhabitants(server).front().roleId, lifeAgainst(server, own()) - 1, GameServer::now());
    enterRoom();
    tapOn("stage_1");
    waitUntil([] { return below().fbId > guildStart; }, "the answer");
    run(0.2);
    // The answer is in the cache already and names the next stage, but the screen keeps the five
    // fights and the standing stage until the battle has been seen.
    EXPECT_EQ(textOf("fights"), "5");
    EXPECT_FALSE(the("stage_1").find("done")->visible());
}

TEST_F(InTheCellar, AWholeChapterIsRewarded) {
    goDown();
    // Three stages fall and the fourth keeps one point of life, so the player's single blow ends
    // the chapter.
    fallBySomebody(3);
    strike(server, own(), inhabitants(server).front().roleId, lifeAgainst(server, own()) - 1, GameServer::now());
    enterRoom();
    strikeOnce();
    EXPECT_EQ(cache::Player().getProperty(property_index::REAND_GONGHUITONGGUOJL), 1) << "the last blow was his";
    tapOn("Button_close");
    waitUntil([&] { return badge("rewards") == "dot"; }, "a mark");
    tapOn("rewards");
    waitFor(uiText("MAILVIEW_GET"));
    look("cellarRewards");
    const std::int64_t gold = me().money(money::gold);
    run(0.5);
    loseAnswer([&] { engine().tap(the<TableView>("rows").cell(0)->find("take")->worldBox().centre()); });
    // The row is fetched anew at each look, since the table changes when the reward is taken. What
    // has been taken moves down, and the second chapter comes first.
    const auto isTaken = [&] {
        return the<TableView>("rows").cell(0)->find<Label>("caption")->text().starts_with("第2章");
    };
    waitUntil(isTaken, "what is still to come before what he has");
    EXPECT_GT(me().money(money::gold), gold);
    tapOn("Button_close");
    EXPECT_EQ(badge("rewards"), "");
    enterRoom();
    // With the first chapter done, the same door leads into the second.
    EXPECT_EQ(cache::GuildDungeon().chapter(), 5002);
    tapOn("times");
    waitFor(uiText("GUILD_DEC67"));
    look("cellarTimes");
    tapOn("back");
    waitUntil([&] { return !sees(uiText("GUILD_DEC67")); }, "the first chapter's");
    EXPECT_FALSE(sees("back"));
    tapOn("tab_1");  // begins again where he is
    waitFor("back");
}

// Whoever is through the deepest room stands before all others, whenever that was.
TEST_F(InTheCellar, TheFurthestDownStandsFirst) {
    // Null as long as the list has no rows, so it also serves as the condition to wait for.
    const auto first = [&](const char* list) { return the<TableView>(list).cell(0); };
    goDown();
    tapOn("pioneers");
    waitUntil([&] { return first("deepest") && sees("unranked"); }, "the guilds that are further");
    look("cellarPioneers");
    tapOn("tab_1");
    waitUntil([&] { return first("ranks") && !sees("unranked"); }, "the strong ones");
    EXPECT_FALSE(sees("deepest"));

    while (isOpenChapter(chapterOfStage(own().stage))) fallBySomebody();
    // No open chapter is left to this guild now, which puts it in first place.
    tapOn("tab_2");
    waitUntil([&] { return first("deepest") && !sees("unranked"); }, "their own place");
    EXPECT_EQ(the<DigitLabel>("own").text(), "1");
    EXPECT_EQ(first("deepest")->find<Label>("name")->text(), own().name);
    look("cellarPioneersOwn");
}

// The marks of the dungeon change at once.
TEST_F(InTheCellar, WhoIsSentAwayReadsWhy) {
    goDown();
    leaveToOthers();
    // The push has no content of its own; it makes the client notice that the guild is no longer
    // his.
    me().push(GuildPush{});
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    run(1);
    EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
}

TEST_F(InTheCellar, WhoIsSentAwayWhileTheLineIsLostReadsWhy) {
    goDown();
    // The line is cut before the change, so no push can tell him. He has to learn of it when he
    // connects again.
    server.dropLine();
    leaveToOthers();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    run(1);
    EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
}

TEST_F(InTheCellar, WhoIsSentAwayInABattleComesBackToTheTown) {
    goDown();
    enterRoom();
    tapOn("stage_1");
    waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
    leaveToOthers();
    me().push(GuildPush{});
    // The news arrives in the middle of the battle and must not tear it down. The word and the way
    // to the town come after the result is closed.
    run(0.5);
    mgr::Fight().jumpFight();
    waitFor(uiText("LEVEL_UP_GO_ON"));
    engine().tap({screenSize.width / 2, 20});
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
}

}  // namespace
