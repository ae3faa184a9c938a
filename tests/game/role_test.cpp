/*
 * Plays through the role page and what is reached from it: names, settings, gift codes, heads,
 * titles and the celebration of a new level. The tests log in with enter() and open the screens
 * directly through the view manager or by touch. What the server would decide is changed on
 * onServer() and has to travel to the client, so a wait on a cache or a label follows; what is
 * written to cache::Player() is there at once. Some tests lose answers or drop the line to check
 * that the client still ends up in step with the server.
 */
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/title_tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/head_proxy.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/gift_codes.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/settings.hpp"
#include "game/screens/vip.hpp"
#include "game/utils/user_default.hpp"
#include "message/title.hpp"
#include "platform/scrolling.hpp"
#include "server/guild.hpp"
#include "server/title.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;
using ::testing::HasSubstr;
using ::testing::StartsWith;

class Role : public Play {
protected:
    void enter() {
        enterGame();
        run(0.5);
    }
    // Without data an empty std::any is handed over; screens that need some take a struct of their
    // own, such as TitlePlace or ItemInUse.
    template <class Data = std::any>
    void open(const ViewName& name, const Data& data = {}) {
        mgr::ViewMgr().showView(name, data);
    }
    Player& onServer() { return server.player("ann"); }
    void waitForName(const std::string& name) {
        waitUntil([&] { return cache::Player().getName() == name; }, "the name " + name);
    }
    // --- the title screen ---
    TableView& table() { return *mgr::ViewMgr().get(view::HONORVIEW)->find<TableView>("ListView_1"); }
    // The label with the title is a direct child of its row, so the parent gives access to the
    // row's buttons and status. The title must be on the screen.
    Node& rowOf(const std::string& title) { return *the(title).parent(); }
    // Puts the row into one string: the visible buttons or marks, then the first five bytes of the
    // status. A title with 23 hours left gives something like "wear 23:59", and one without a
    // limit of time gives just "wear ", so a button shown by mistake changes the result as well.
    std::string stateOf(const std::string& title) {
        Node& row = rowOf(title);
        const std::pair<const char*, const char*> signs[] = {
            {"Button_wear", "wear "}, {"Button_off", "off "}, {"missing", "missing "}};
        std::string state;
        for (const auto& [name, sign] : signs)
            if (row.find(name)->visible()) state += sign;
        return state + row.find<Label>("status")->text().substr(0, 5);
    }
    // The rows have buttons of the same name, so the tap goes to the position of the one in this
    // row and not to the name alone.
    void tapIn(const std::string& title, const char* button) {
        run(0.3);
        engine().tap(rowOf(title).find(button)->worldBox().centre());
    }

    void tryName(const std::string& name) {
        type("TextField", name);
        tapOn("Button_sure");
    }
    void tryCode(const std::string& code) {
        type("textField", code);
        tapOn("Button_confirm");
    }
};

// --- the role's page ---

TEST_F(Role, ThePageTellsWhoThePlayerIs) {
    enter();
    onServer().setProperty(EXP, 100);
    winTitle(onServer(), 305006);
    // Winning a title is not enough for the page to show it; it also has to be worn, here in place
    // 1.
    mgr::NetMgr().send(WearTitleAsk{305006, 1, WearTitleAsk::wear});
    open(view::ROLE);
    waitUntil([&] { return textOf("Text_exp") == "100/200"; });
    waitFor("不晕船的人");
    EXPECT_EQ(textOf("Text_name"), "ann");
    EXPECT_EQ(textOf("money_2"), "500");
    look("role");

    // The experience has reached its limit of 200, and the page then writes question marks instead
    // of a next goal.
    onServer().setProperty(EXP, 200);
    waitUntil([&] { return textOf("Text_exp") == "200/???"; });

    // Ten points are missing; the next comes in five minutes.
    onServer().setProperties({{TILI_TIMES, 300}, {TILI, 5}});
    Node& row = the("tili");
    const auto written = [&](const char* name) { return row.find<Label>(name)->text(); };
    // The times can be compared as strings because they have a fixed width with leading zeros.
    waitUntil([&] { return written("count") == "5" && written("next") < "00:05:00"; });
    EXPECT_NE(written("full"), "00:00:00");
    // Above the limit nothing is refilled, so the time until full must be written as zero and not
    // as a negative number.
    onServer().setProperty(TILI, 20);
    waitUntil([&] { return written("count") == "20"; });
    EXPECT_EQ(written("full"), "00:00:00");

    // The longest texts that there can be.
    cache::Player().setPlayerName("一二三四五");
    onServer().setProperties({{LV, 126}, {EXP, 2703166}, {POWER, 98765432}, {VIPLV, 17}, {TILI, 1234}});
    for (std::int32_t type : {1, 2, 3, 11, 12, 15}) onServer().earn(type, 1234567890);
    // The jump to level 126 sets off the celebration, which would cover the page in the picture.
    waitFor("Image_18");
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    run(4);
    look("roleLong");
}

TEST_F(Role, ClosedPagesLeaveTheTownAsItWas) {
    enter();
    mgr::ViewMgr().showView(view::ROLE);
    run(0.5);
    tapOn("Button_close");
    EXPECT_TRUE(sees("notice"));
    mgr::ViewMgr().showView(view::HONORVIEW, TitlePlace{});
    // The title screen takes the head bar away while it is open and has to give it back when it is
    // closed.
    EXPECT_FALSE(isOpen(view::HEAD));
    run(0.5);
    tapOn("Button_close");
    EXPECT_TRUE(isOpen(view::HEAD));
}

TEST_F(Role, SettingsHideThePageAndBringItBack) {
    enter();
    open(view::ROLE);
    tapOn("Button_set");
    waitFor("Button_music");
    EXPECT_FALSE(sees("Button_set"));
    look("settings");
    tapOn("Button_close");
    waitFor("Button_set");
    tapOn("Button_close");
    EXPECT_FALSE(mgr::ViewMgr().get(view::ROLE));
}

// --- a new name ---

TEST_F(Role, ANewNameIsFreeOnceThenCostsACardThenDiamonds) {
    // Occupies the name on the server, so that the second attempt below meets a name that is
    // taken.
    server.player("bob").role() = {.roleId = Id64(5), .roleName = "老提灯人"};
    enter();
    open(view::ROLE);
    tapOn("Button_name");
    waitFor("Panel_free");
    // The attempts go through the refusals one by one: blank, taken, and a name that poses as
    // staff. None of them may use up the free renaming, which the fourth attempt then gets.
    tryName("  ");
    waitFor(uiText("LOGIN_DEC_06"));
    tryName("老提灯人");
    waitFor(uiText("LOGIN_ACCCOUNT_EXIT"));
    tryName("GM小明");
    waitFor(uiText("CHAT_TIPS13"));
    tryName(" 提灯 ");
    waitForName("提灯");
    EXPECT_FALSE(sees("Button_sure"));
    EXPECT_EQ(textOf("Text_name"), "提灯");

    tapOn("Button_name");
    waitFor("Panel_cost");
    EXPECT_EQ(textOf("Text_price"), "200");  // the second renaming
    look("rename");
    tryName("望海");
    // There is no card yet, and without a VIP level diamonds are not accepted in its place.
    waitFor(uiText("ROLE_DEC_16"));
    onServer().give(221015011, 1);
    // The card arrives while the dialog is open, and the count must follow without opening it
    // again.
    waitUntil([&] { return textOf("Text_card") == "1"; });
    tryName("望海");
    waitForName("望海");
    EXPECT_EQ(onServer().held(221015011), 0);

    // From level 1 on diamonds may replace the card. The price has grown from 200 to 300 with the
    // renaming just made, which leaves 200 of the 500 diamonds, too few for one more.
    onServer().setProperty(VIPLV, 1);
    waitUntil([] { return isOpen(view::VIP_TIPS); });
    tapOn("outside");  // the celebration
    tapOn("Button_name");
    waitUntil([&] { return textOf("Text_price") == "300"; });
    tryName("听雪");
    waitFor("pieces");
    look("renameCost");
    tapOn("sure");
    waitForName("听雪");
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 200);

    tapOn("Button_name");
    tryName("煮酒");
    waitFor(uiText("NO_ENOUGH_ZS"));
    EXPECT_EQ(cache::Player().getName(), "听雪");
}

TEST_F(Role, AGuildIsRenamedByItsCardOrByItsLeader) {
    enter();
    foundGuild(onServer(), "旧公会", 1);
    // The guild was founded on the server alone, so its id and name are put into the client's
    // cache by hand before the dialog reads them.
    cache::Player().setGuild(onServer().role().guildId, "旧公会");
    onServer().give(221015012, 1);
    open(view::CAHNGENAME, ItemInUse{221015012, 1});
    EXPECT_EQ(textOf("oldName"), "旧公会");
    look("guildName");
    type("newName", "   ");
    tapOn("Button_send");
    waitFor(uiText("CHAT_TIPS13_1"));
    // Eight characters are typed and seven are kept, counted as characters and not as bytes.
    type("newName", "一二三四五六七八");
    EXPECT_EQ(textOf("newName"), "一二三四五六七");
    tapOn("Button_send");
    waitUntil([&] { return cache::Player().getguildName() == "一二三四五六七"; });
    EXPECT_FALSE(sees("Button_send"));

    std::string sent;
    // With GuildRenaming the dialog sends nothing itself: it hands the trimmed name to the
    // function it was given and stays open.
    open(view::CAHNGENAME, GuildRenaming{"一二三四五六七", [&](const std::string& name) { sent = name; }});
    type("newName", " 新公会 ");
    tapOn("Button_send");
    EXPECT_EQ(sent, "新公会");
    EXPECT_TRUE(sees("Button_send"));  // until the guild's reply has come
}

// --- settings and gift codes ---

TEST_F(Role, SwitchesAreKeptForThePlayer) {
    enter();
    open(view::SETTINGS);
    for (const char* label : {"Text_2", "Text_2_0", "Text_4"}) EXPECT_EQ(textOf(label), uiText("HSUI_DESC13")) << label;
    EXPECT_EQ(textOf("Text_6"), uiText("HSUI_DESC15"));
    for (const char* button : {"Button_music", "Button_sound", "Button_lock", "Button_lock_2"}) tapOn(button);
    run(0.2);
    look("settingsOff");

    // Stores the account name so that the restarted client logs in as the same player. The
    // switches must come back from what was kept and not from memory.
    MyUserDefault::setAcount(user_default_keys::GAME_LOGIN_USER_ACCOUNT_KEY, "ann");
    start();
    waitFor("落日灯塔");
    tapOn("start");
    waitForScene(scene::MAIN);
    EXPECT_FALSE(mgr::Sound().isOpenMusic());
    EXPECT_FALSE(mgr::Sound().isOpenSound());
    EXPECT_FALSE(cache::Player().getShowRedbag());
    open(view::SETTINGS);
    for (const char* label : {"Text_2", "Text_2_0", "Text_4"}) EXPECT_EQ(textOf(label), uiText("HSUI_DESC14")) << label;
    EXPECT_EQ(textOf("Text_6"), uiText("HSUI_DESC16"));
    // Turning two of them back shows that the restored state can be changed again. It also shows
    // that Button_lock_2 is the switch behind getShowRedbag().
    for (const char* button : {"Button_music", "Button_lock_2"}) tapOn(button);
    EXPECT_TRUE(mgr::Sound().isOpenMusic());
    EXPECT_TRUE(cache::Player().getShowRedbag());
}

TEST_F(Role, SomeVariantsHaveOtherSettings) {
    // Set before the login, because the client takes up its variant when it starts.
    settings.set("banshu", true);
    settings.set("channel_id", 535);
    enter();
    open(view::SETTINGS);
    EXPECT_FALSE(sees("Button_confirm"));
    look("settings535");
    tapOn("Button_confirm_2_0");
    waitForScene(scene::LOGIN);
    EXPECT_FALSE(mgr::NetMgr().isConnect());
}

TEST_F(Role, AGiftCodeWorksOnce) {
    enter();
    open(view::SETTINGS);
    tryCode("  ");
    // The blanks around the code must be cut off. The next line touches the button again while the
    // first answer is still on its way; a second request would be refused as used and show a
    // message.
    tryCode("\t提灯上路 ");
    engine().tap(the("Button_confirm").worldBox().centre());
    waitFor("Image_bg");
    run(0.5);
    EXPECT_EQ(toast(), "") << "of a second touch";
    look("gift");
    // The gift is worth 100 diamonds on top of the 500 and was granted once.
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), 600);
    tapOn(uiText("HSUI_DESC1"));
    const std::pair<const char*, const char*> refused[] = {
        {"提灯上路", "GIFT_CODE_TIPS2"}, {"nonsense", "GIFT_CODE_TIPS1"}, {"FIRSTSNOW", "GIFT_CODE_TIPS3"}};
    // The codes are refused for different reasons, and the player must be told which: the first
    // was redeemed just above, the second does not exist, and the third has an answer of its own.
    for (const auto& [code, answer] : refused) {
        tryCode(code);
        waitFor(uiText(answer));
    }

    open(view::GIFTPACKCODE);
    look("giftCode");
    type("TextField_code", "DUSK888");
    tapOn("Button_ok");
    waitFor("Image_bg");
    tapOn(uiText("HSUI_DESC1"));
    // A different code, tried after DUSK888 was redeemed, gets an answer that differs from the one
    // for a code used before.
    type("TextField_code", "DUSK999");
    tapOn("Button_ok");
    waitFor(uiText("GIFT_CODE_TIPS4"));
}

TEST_F(Role, TheGiftBoxKnowsTheCodesOfItsMakers) {
    enter();
    open(view::SETTINGS);
    // These inputs are handled by the client itself and not as gifts: the first sets a variable,
    // the second opens the debug view.
    tryCode("@qvk");
    EXPECT_EQ(vars().fight_skip_bt, 1);
    tryCode("@qv");
    EXPECT_TRUE(mgr::ViewMgr().get(view::DEBUG));
    tapOn("Button_confirm");
    EXPECT_FALSE(mgr::ViewMgr().get(view::DEBUG));
    tapOn("Button_confirm");
    tapOn("Button_page_2");
    waitUntil([] { return isOpen(view::FORMATION); });
    tapOn("Test");
    tapOn("close");  // what is listed beside it doesn't lie over it
    waitUntil([] { return !isOpen(view::DEBUG_TEST); });
}

// --- heads and titles ---

TEST_F(Role, TheChampionMayShowIt) {
    enter();
    open(view::ROLE);
    tapOn("Button_head");
    waitFor("武道会冠军");
    look("heads");
    // The head is listed for those who lack the title too, but without the button to choose it.
    EXPECT_FALSE(sees("Button_use"));
    tapOn("dialog");
    mgr::ViewMgr().closeView(view::SELECT_HEAD);

    winTitle(onServer(), 301001);
    tapOn("Button_head");
    waitFor("Button_use");
    tapOn("Button_use");
    waitFor(uiText("HEAD_TIPS1"));
    EXPECT_EQ(cache::Player().getHead(), 100000011);
    EXPECT_FALSE(mgr::ViewMgr().get(view::SELECT_HEAD));

    // Sent directly, without the dialog, to show that the way back to the first head works.
    proxy::head().reqGetHead(100000000);
    waitUntil([&] { return cache::Player().getHead() == 100000000; });
}

TEST_F(Role, ChangesAreSeenAlsoWhenOnlyTheirAnswersAreLost) {
    // Winning a title would bring up its announcement over the page, so that screen is kept from
    // being built in this test.
    const NotBuilt titles{&view::HONORVIEWTIP};
    enter();
    winTitle(onServer(), title_id::champion);
    open(view::ROLE);
    tapOn("Button_head");
    waitFor("Button_use");
    run(0.5);
    // The server carries out the change and just its answer is lost. The client has to learn the
    // result another way, and the open list must move its mark as well.
    loseAnswer([this] { tapOn("Button_use"); });
    waitUntil([] { return cache::Player().getHead() == 100000011; }, "the new head");
    waitUntil([this] { return the("武道会冠军").parent()->find<Label>("Text_state")->text() == uiText("HSUI_DESC33"); },
              "its mark");
    mgr::ViewMgr().closeView(view::SELECT_HEAD);

    tapOn("Button_name");
    waitFor("Panel_free");
    type("TextField", "提灯");
    loseAnswer([this] { tapOn("Button_sure"); });
    // The free renaming was used by the request whose answer got lost. The dialog must close and
    // the page show the new name as if the answer had come.
    waitForName("提灯");
    waitUntil([] { return !isOpen(view::ROLE_NAME_CHANGE); }, "a closed dialog");
    EXPECT_EQ(textOf("Text_name"), "提灯");
}

TEST_F(Role, ATitleIsShownForAsLongAsItLasts) {
    enter();
    winTitle(onServer(), title_id::closestToTheSun);
    mgr::NetMgr().send(WearTitleAsk{title_id::closestToTheSun, 1, WearTitleAsk::wear});
    winTitle(onServer(), title_id::ownerOfTheArena);
    open(view::ROLE);
    waitFor("离太阳最近的人");
    // The worn title is not counted: of the two won, the one still waiting to be worn makes up the
    // 1.
    EXPECT_EQ(cache::Player().getProperty(TITLE_RED), 1);
    run(1);  // the game's clock runs
    // A day later both titles have run out. The worn one disappears from the open page, and the
    // count of the waiting one drops to 0.
    engine().setWallTime(engine().wallTime() + 86'400);
    run(3);
    EXPECT_FALSE(sees("离太阳最近的人"));
    EXPECT_EQ(cache::Player().getProperty(TITLE_RED), 0);
}

TEST_F(Role, WhatNothingOpensIsInTheDebugView) {
    enter();
    onServer().setProperty(VIPLV, 6);
    winTitle(onServer(), 301001);
    waitUntil([] { return cache::Title().getTitle(301001) != nullptr && cache::Player().getVip() == 6; });
    const auto openFromDebugView = [&](const char* screen) {
        mgr::ViewMgr().showView(view::DEBUG, {}, {.layer = 1000});
        ListView& screens = the<ListView>("screens");
        // Scrolls on by ten percent until the middle of the row lies inside the list, as a tap
        // would otherwise miss it. The name must be one that the debug view lists, or the loop
        // does not end.
        for (float percent = 0; !screens.worldBox().contains(the(screen).worldBox().centre()); percent += 10)
            screens.scrollTo(percent);
        tapOn(screen);
        run(0.5);
        tapOn("<<<");  // it lies over everything
    };
    openFromDebugView("TITLE_LIST");
    look("titles-of-one");
    tapOn(uiText("HSUI_DESC36"));
    waitUntil([] { return !isOpen(view::TITLE_LIST); });
    // The title is now worn in place 1, which confirms that the list without an entrance in the
    // game still sends a working request.
    EXPECT_EQ(cache::Title().getTitle(301001)->fightSeq, 1);
    openFromDebugView("HEAD_LIST");
    look("heads-by-vip");
    engine().tap(the<TableView>("ListView_1").cell(2)->find("frame")->worldBox().centre());
    // The last two digits tell which picture it is; the third row must lead to 22.
    waitUntil([] { return cache::Player().getHead() % 100 == 22; }, "the new head");
}

TEST_F(Role, ATitleIsWornByOneCard) {
    enter();
    winTitle(onServer(), 302001);
    winTitle(onServer(), 305001);
    waitUntil([&] { return cache::Player().getProperty(TITLE_RED) == 2; });
    open(view::HONORVIEW, TitlePlace{2});
    EXPECT_THAT(stateOf("离太阳最近的人"), StartsWith("wear 2"));  // for a day
    EXPECT_EQ(stateOf("打烊前的客人"), "wear ");
    EXPECT_EQ(stateOf("破晓第一人"), "missing ");
    look("titles");

    run(0.3);
    // Remembered before the first tap, because wearing the title puts the button for taking it off
    // in the same spot. The second tap of a hasty player must not undo the first.
    const Point wear = rowOf("打烊前的客人").find("Button_wear")->worldBox().centre();
    engine().tap(wear);
    waitFor(uiText("TITLE_TEXT20"));
    engine().tap(wear);  // once more, where another button has come
    run(0.5);
    EXPECT_THAT(stateOf("打烊前的客人"), StartsWith("off"));
    EXPECT_EQ(cache::Player().getProperty(TITLE_RED), 1);
    tapIn("离太阳最近的人", "Button_wear");  // the card takes the other one off
    waitUntil([&] { return stateOf("离太阳最近的人").starts_with("off"); });
    // A card wears one title, so putting on the second has released the first without a separate
    // request.
    EXPECT_EQ(stateOf("打烊前的客人"), "wear ");

    open(view::HONORVIEW, TitlePlace{1});
    // Seen from the first card, the title is marked as worn by another one, and it can be taken
    // off from here as well.
    EXPECT_THAT(rowOf("离太阳最近的人").find<Label>("status")->text(), HasSubstr(uiText("TITLE_TEXT23")));
    tapIn("离太阳最近的人", "Button_off");
    waitFor(uiText("TITLE_TEXT21"));
    // An empty place cannot wear a title. The refusal must leave both titles free, hence the count
    // of 2 below.
    open(view::HONORVIEW, TitlePlace{5});  // nobody stands there
    tapIn("打烊前的客人", "Button_wear");
    waitFor(uiText("RES_GG_86"));
    EXPECT_EQ(cache::Player().getProperty(TITLE_RED), 2);

    // Moves the server's time a day ahead. The open screen must notice that the title has run out
    // and show it as missing.
    onServer().setProperty(SEVER_TIME, GameServer::now() + 86400);
    waitUntil([&] { return stateOf("离太阳最近的人") == "missing "; });
}

TEST_F(Role, ANewTitleIsPresented) {
    enter();
    winTitle(onServer(), 305002, TitlePush::wonAndShown);
    waitFor("Button_go");
    run(1);
    look("newTitle");
    // Closing the announcement leads on to the title screen, with the new title in the first row.
    mgr::ViewMgr().closeView(view::HONORVIEWTIP);
    run(0.5);
    look("newTitleRow");
    // Compares addresses, so it proves that the label belongs to the first row and not merely that
    // the name is visible somewhere.
    EXPECT_EQ(&the("走得最快的人"), table().cell(0)->child("name"));
    mgr::ViewMgr().closeView(view::HONORVIEW);

    // At the next login those are shown that came meanwhile, but only once.
    server.dropLine();
    // Won while the player is offline. The announcement has to wait for the next login, and the
    // login after that must stay quiet.
    winTitle(onServer(), 303001);
    enter();
    waitFor("擂台的主人");
    enter();
    EXPECT_FALSE(sees("擂台的主人"));

    winTitle(onServer(), 305004);  // waits for the end of a battle
    // The title has reached the client but is kept in roleTitleFlag without a screen, so as not to
    // give away or cover a battle; showTitleOfFight() then presents it.
    waitUntil([&] { return cache::Player().roleTitleFlag.has_value(); });
    EXPECT_FALSE(sees("迟叶林的常客"));
    showTitleOfFight();
    EXPECT_TRUE(sees("迟叶林的常客"));
}

// --- a new level ---

TEST_F(Role, ANewLevelIsCelebrated) {
    enter();
    onServer().setProperty(TILI, 50);
    mgr::NetMgr().testCommand("level 12");
    waitFor("Image_18");
    look("levelUp1");
    // A tap during the opening animation is ignored, so that a player who is tapping fast does not
    // miss the celebration.
    tapOn("Image_18");  // too early
    run(0.2);
    EXPECT_TRUE(sees("Image_18"));
    run(1.5);
    look("levelUp2");
    EXPECT_EQ(the<DigitLabel>("number").text(), "12");
    // The screen shows the stamina from before and after: 50 and the 5 that came with the new
    // level.
    EXPECT_EQ(textOf("Lable_prv"), "50");
    EXPECT_EQ(textOf("Lable_next"), "55");
    // Another level arrives while the celebration is open. The number must stay at 12, and closing
    // it must not bring up a second one.
    mgr::NetMgr().testCommand("level 13");
    waitUntil([&] { return cache::Player().getLevel() == 13; });
    EXPECT_EQ(the<DigitLabel>("number").text(), "12");
    tapOn("Image_18");
    EXPECT_FALSE(mgr::ViewMgr().get(view::LEVEL_UP));
}

TEST_F(Role, ANewLevelTellsWhatItOpensAndLeadsThere) {
    enter();
    mgr::NetMgr().testCommand("level 10");
    waitFor("Image_18");
    run(2);
    look("levelUpOpens");
    EXPECT_TRUE(sees(uiText("ROLE_OPEN_DONE")));
    // What opens at level 14 is listed as a prospect, so touching it at level 10 just gives a
    // message and keeps the celebration open.
    tapOn(uiText("ROLE_OPEN", {14}));
    EXPECT_EQ(toast(), uiText("NOOPEN"));
    // This entry is open already: it leads to its screen, and the celebration has to close so as
    // not to cover it.
    tapOn("第四位伙伴上阵");
    waitFor("FormationView");
    EXPECT_FALSE(mgr::ViewMgr().get(view::LEVEL_UP));
}

TEST_F(Role, ANewLevelWaitsForTheEndOfABattle) {
    enter();
    // Set by hand in place of a real battle. While it is set the level changes in the cache but
    // the celebration is held back, until G_DelayRoleUp() shows it with the level that was
    // reached.
    cache::Fight().fightState = 1;
    mgr::NetMgr().testCommand("level 5");
    waitUntil([&] { return cache::Player().getLevel() == 5; });
    run(0.5);
    EXPECT_FALSE(sees("Image_18"));
    G_DelayRoleUp();
    EXPECT_TRUE(sees("Image_18"));
    EXPECT_EQ(the<DigitLabel>("number").text(), "5");
}

}  // namespace
