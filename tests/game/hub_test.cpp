/*
 * Plays the main page of the game: its houses and page bar, the marks on them, offers, reminders,
 * the running notice and the chat button. Tests change the state either directly in the client's
 * caches or on the test server, whose changes have to arrive first. They then let time pass with
 * run or waitUntil, because marks and animations follow with the frames, and read what the screen
 * shows. Views that a test leads to are replaced by a StandIn or declared NotBuilt, usually before
 * the game is entered.
 */
#include <gmock/gmock.h>

#include "game/cache/artifacts_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tavern_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/loading.hpp"
#include "game/common/main_events.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/people.hpp"
#include "game/screens/rebels.hpp"
#include "game/screens/recharge.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/sign_in.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tournament.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/main/marquee.hpp"
#include "game/views/main/notices_view.hpp"
#include "game/views/main/task_reminder.hpp"
#include "message/activities.hpp"
#include "message/adventure.hpp"
#include "message/arcane.hpp"
#include "message/duels.hpp"
#include "message/dungeons.hpp"
#include "message/faction_war.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_red_bags.hpp"
#include "message/invitations.hpp"
#include "message/islands.hpp"
#include "message/item_kinds.hpp"
#include "message/mail.hpp"
#include "message/people.hpp"
#include "message/rebels.hpp"
#include "message/recharge.hpp"
#include "message/shop.hpp"
#include "message/sign_in.hpp"
#include "message/tasks.hpp"
#include "message/title.hpp"
#include "message/tournament.hpp"
#include "message/tower.hpp"
#include "message/welcome.hpp"
#include "message/world_boss.hpp"
#include "platform/calendar.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace property_index;
using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::Not;

// Fills the second place of a StandIn where a test needs to know only that the view opens.
struct Nothing {};

class Hub : public Play {
protected:
    // Writes to the client's cache alone; the server does not learn of it.
    void set(std::int32_t property, std::int64_t value) { cache::Player().updateProperty(property, value); }
    static BaseScene& main() { return *mgr::SceneMgr().getMainScene(); }
    // Page numbers start at 1, so 0 is free to mean that no button is highlighted.
    int selectedPage() {
        for (int page = 1; page <= 6; ++page)
            if (the<Button>(text("Button_page_", page)).highlighted()) return page;
        return 0;
    }
};

// --- the page ---

TEST_F(Hub, IsThePictureThatAPlayerSeesMost) {
    const auto openAt = [&](int hour) {
        const double now = engine().wallTime();
        // Moves the clock by the difference in hours and leaves the minutes: at 14:20, asking for
        // 18 adds four hours and gives 18:20. The page is then opened anew for that hour.
        engine().setWallTime(now + 3600 * (hour - calendarTime(static_cast<std::int64_t>(now)).tm_hour));
        G_mainView();
    };
    enterGame("提灯夜行的老航海家");
    openAt(18);
    run(8);
    look("hub");
    engine().touch(TouchPhase::began, the("Panel_lottery").worldBox().centre());
    run(0.1);
    look("hub-pressed");
    // The finger is lifted far from the house, so the press does not count as a tap and the hub
    // stays open.
    engine().touch(TouchPhase::ended, {5, 5});

    constexpr std::int32_t waiting[] = {
        REAND_YOUJIAN,     REAND_QIAODAO, REAND_TASK,  REAND_HAOYOUTL,      REAND_GONGHUITONGGUOJL,
        REAND_XUNSHOUWANG, RICHRANK,      RICHRANKNUM, TITLE_RED,           DAY_AWARD,
        FIRST_RED,         MIFA_RESET,    QIYU_RED,    REAND_XUNSHOUBAOMING};
    for (const std::int32_t id : waiting) set(id, 150);
    Player& player = server.player("提灯夜行的老航海家", 1);
    player.reachLevel(60);
    waitUntil([] { return isOpen(view::LEVEL_UP); });
    // Reaching level 60 brings up a view of its own, which would cover the hub in the next
    // picture.
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    player.give(221015065, 1);
    cache::Player().keepGongGao(
        "恭喜|暮色旅人#8|在酒馆遇见了|守灯人#6#24|，今晚的第一轮酒由他请，到打烊为止，谁来都算数");
    run(41);
    look("hub-busy");
    openAt(22);
    run(60);
    look("hub-night");
    G_Loading();
    run(0.5);
    look("hub-waits");
    G_LoadingEnd();

    // The new size is set before the game is entered again, so that the whole page is laid out for
    // it.
    screenSize = {640, 1136};
    enterGame();
    openAt(18);
    run(30);
    look("hub-tall");
}

// Steps of the guide cut holes into the darkened screen: there must be something below each.
TEST_F(Hub, StandsWhereTheGuidePoints) {
    struct Hole {
        const char* element;
        Point centre;
        Size size;
    };
    for (const float height : {960.0F, 1136.0F}) {
        screenSize = {640, height};
        enterGame();
        // The page buttons keep their distance from the bottom, while the house moves with the
        // height: its hole is centred at 340 on a screen of 960 and at about 402 on one of 1136.
        const Hole holes[] = {{"Button_page_3", {272, 42}, {80, 80}},
                              {"Button_page_1", {51, 41}, {80, 80}},
                              {"Button_page_2", {150, 41}, {80, 80}},
                              {"Panel_lottery", {385, 340 * height / 960}, {160, 120}}};
        for (const auto& [element, centre, size] : holes) {
            const Rect hole{centre.x - size.width / 2, centre.y - size.height / 2, size.width, size.height};
            // The part shared with the element must be the entire hole. The first one spans 232 to
            // 312 across and 2 to 82 upwards, and the button has to cover all of that.
            EXPECT_EQ(hole.common(the(element).worldBox()), hole) << element << " at " << height;
        }
    }
    std::optional<Point> told;
    // Here the page is asked for the place itself and answers through callFunc. The optional stays
    // empty if it never answers, which fails the test as well.
    mgr::ViewMgr().get(view::MAIN)->setData(GuidePlace{.index = 1, .callFunc = [&](Point at) { told = at; }});
    EXPECT_TRUE(told && the("Panel_compose").worldBox().contains(*told));
}

TEST_F(Hub, SaysWhatIsNotOpenYet) {
    const NotBuilt later{&view::SINGNIN,  &view::LUCKYDRAW, &view::GUILD_VIEW, &view::WUQI_SYS,
                         &view::ACTIVITY, &view::TASK,      &view::HORN,       &view::ADVENTUREVIEW};
    enterGame();
    struct Case {
        const char* entry;
        std::int32_t level;
        std::string answer;
    };
    const std::string closed = uiText("FUNCTION_NOT_OPEN");
    // The level is checked before the view: at 30 the tasks answer with the level they need, and
    // at 31 they say that they are closed.
    const Case cases[] = {{"Panel_lottery", 1, closed},
                          {"Panel_guild", 1, closed},
                          {"Panel_artifacts", 1, closed},
                          {"Button_activity", 1, closed},
                          {"Button_task", 30, uiText("CARD_91", {31})},
                          {"Button_task", 31, closed},
                          {"Button_horn", 14, uiText("SYS_OPNE_LV", {15})},
                          {"Button_horn", 15, closed},
                          {"Button_page_4", 13, uiText("SYS_OPNE_LV", {14})},
                          {"Button_page_4", 14, closed},
                          {"Button_page_6", 14, closed}};
    for (const auto& [entry, level, answer] : cases) {
        set(LV, level);
        tapOn(entry);
        EXPECT_EQ(toast(), answer) << entry << " at level " << level;
        EXPECT_TRUE(isOpen(view::MAIN));
        // A page button that leads nowhere must not take the highlight with it.
        EXPECT_EQ(selectedPage(), 1);
    }
}

TEST_F(Hub, IsWhereAPlayerEndsUpWhenAPageIsClosed) {
    const NotBuilt later{&view::COPY, &view::FUNBENVIEW, &view::FORMATION};
    enterGame();
    mgr::SceneMgr().LoadingScene(scene::ROLE);
    run(0.1);
    leaveBattle({.type = fight_vs_type::copy}, true);  // back to the campaign, which is not built
    waitFor("Panel_lottery");
    EXPECT_EQ(selectedPage(), 1);
    // A change to a page that cannot be shown has to leave the highlight at home too.
    main().changePageView(2);
    EXPECT_EQ(selectedPage(), 1);
}

TEST_F(Hub, ThanksForAnInvitationOnce) {
    enterGame();
    // Coming home sends a waiting code, and the code is emptied once it has been dealt with. With
    // no code the wait ends at once and there is no toast, which is what the second call checks.
    const auto comeHome = [&] {
        G_mainView();
        waitUntil([] { return cache::Player().code.empty(); });
        return toast();
    };
    // The code has to belong to somebody else, so a second player logs in over a connection of his
    // own and asks for his key.
    createRole("ben");
    Caller ben(server);
    ben.replyTo<AccountLoginReply>(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    cache::Player().code = ben.replyTo<InvitationReply>(InvitationAsk{}).as<InvitationReply>().roleKey;
    EXPECT_EQ(comeHome(), uiText("INVITATE_TIPS4"));
    EXPECT_EQ(comeHome(), "");
    // A refused code is emptied like an accepted one, or comeHome would wait in vain; only the
    // message differs.
    server.trouble.refuse[InviteAsk::id] = InviteReply::unknownCode;
    cache::Player().code = "nobody";
    EXPECT_EQ(comeHome(), uiText("INVITATE_TIPS3"));
}

TEST_F(Hub, AHouseComesNearerWhileItIsHeld) {
    enterGame();
    // Holding a house adds something to the town for as long as the finger is down. The count must
    // return to its old value, so nothing is left behind.
    const std::size_t before = the("town").children().size();
    engine().touch(TouchPhase::began, the("Panel_lottery").worldBox().centre());
    run(1);
    EXPECT_GT(the("town").children().size(), before);
    engine().touch(TouchPhase::ended, {5, 5});
    run(1);
    EXPECT_EQ(the("town").children().size(), before);
    EXPECT_EQ(toast(), "");  // the finger was led away: nobody went in
}

TEST_F(Hub, EachPlateBelongsToItsHouse) {  // though it hangs over the roof in front of it
    enterGame();
    for (const char* name : {"Panel_guild", "Panel_contest", "Panel_corps", "Panel_compose", "Panel_mail", "Panel_shop",
                             "Panel_lottery", "Panel_artifacts", "Panel_activity"}) {
        Node& house = the(name);
        const auto isNearer = [&](const auto& node) { return node->size() == house.size(); };
        // The touch goes to the middle of the plate, not of the house, because that is where a
        // neighbour could catch it.
        engine().touch(TouchPhase::began, house.find("plate")->worldBox().centre());
        run(0.1);
        EXPECT_TRUE(std::ranges::any_of(the("town").children(), isNearer)) << name;
        engine().touch(TouchPhase::ended, {5, 5});
        // Lets the house go back before the next one is touched.
        run(0.5);
    }
}

TEST_F(Hub, LeadsOnAndBack) {
    const StandIn<view::LUCKYDRAW, Nothing> tavern;
    enterGame();
    tapOn("Panel_lottery");
    EXPECT_TRUE(isOpen(view::LUCKYDRAW));
    EXPECT_FALSE(isOpen(view::MAIN));
    EXPECT_EQ(selectedPage(), 0);  // so any page button leads back
    EXPECT_FALSE(sees("btnChat"));
    tapOn("Button_page_1");
    EXPECT_TRUE(isOpen(view::MAIN));
    EXPECT_EQ(selectedPage(), 1);
    EXPECT_TRUE(sees("btnChat"));

    tapOn("Button_bag");
    EXPECT_TRUE(isOpen(view::PACK));
}

// --- marks ---

TEST_F(Hub, MarksWhatWaits) {
    const StandIn<view::GUILD_VIEW, Nothing> guild;
    const StandIn<view::CONTEST_WIN_MIAN, Nothing> contest;
    const StandIn<view::ADVENTUREVIEW, Nothing> adventure;
    enterGame();
    struct Case {
        std::map<std::int32_t, std::int64_t> propertys;
        const char* entry;
        const char* badge;
    };
    // The rows build on each other, since a property keeps its value until a later row sets it.
    // The first leaves 2 + 1 tasks waiting but hidden at level 30; the second only raises the
    // level to 31 and finds the 3. New rows belong where the state left by the earlier ones suits
    // them.
    const Case cases[] = {
        {{{LV, 30}, {REAND_TASK, 2}, {REAND_TASK_GET, 1}}, "Button_task", ""},
        {{{LV, 31}}, "Button_task", "3"},
        {{{REAND_HAOYOUTL, 150}}, "Button_friends", "99"},
        {{{LV, 29}, {REAND_GONGHUIFUBENJL, 1}}, "Panel_guild", ""},
        {{{LV, 30}}, "Panel_guild", "dot"},
        {{{REAND_GONGHUIFUBENJL, 0}, {RED_REDBAG, 1}}, "Panel_guild", "dot"},
        {{{REAND_XUNSHOUWANGSET, 1}}, "Panel_contest", "dot"},
        {{{REAND_XUNSHOUWANGSET, 0}}, "Panel_contest", ""},
        {{{FIRST, 1}}, "Button_recharge", "dot"},
        {{{FIRST, 2}}, "Button_recharge", ""},
        {{{TILI, 150}}, "Button_page_3", "99"},
        {{{TILI, 0}}, "Button_page_3", ""},
        {{{LV, 13}, {ADVENT_COUNT, 4}, {QIYU_RED, 1}}, "Button_page_4", ""},
        {{{LV, 14}}, "Button_page_4", "5"},
        {{{LV, 16}, {ATHLETICS_COUT, 3}}, "Button_page_5", ""},
        {{{LV, 17}}, "Button_page_5", "dot"},
        {{{LV, 60}, {ATHLETICS_COUT, 0}, {REAND_TOWER, 0}, {REAND_DAYFUBEN, 1}, {REAND_DIG, 0}}, "Button_page_5", ""},
        {{{CROSS_WAR, 1}}, "Button_page_5", "dot"},
    };
    for (const Case& one : cases) {
        // The map hands out its properties by id, not in the order written above. The smallest id
        // is also the one that names the row when a check fails.
        for (const auto& [id, value] : one.propertys) set(id, value);
        run(0.1);
        EXPECT_EQ(badge(one.entry), one.badge) << one.entry << " after " << one.propertys.begin()->first;
    }
    {
        // Lives only to the end of this block, so the adventure is closed for this one check. Five
        // attempts would otherwise give a number.
        const NotBuilt closed{&view::ADVENTUREVIEW};
        set(ADVENT_COUNT, 5);
        run(0.1);
        EXPECT_EQ(badge("Button_page_4"), "") << "there is nothing to go to";
    }
    // The mark of the bag adds up the new items of all kinds, 2 + 1 here, and clearing one kind
    // leaves the count of the other.
    cache::Pack().addNewAmount(new_items::props, 2);
    cache::Pack().addNewAmount(new_items::cards, 1);
    run(0.1);
    EXPECT_EQ(badge("Button_bag"), "3");
    cache::Pack().clearNewAmount(new_items::props);
    run(0.1);
    EXPECT_EQ(badge("Button_bag"), "1");

    constexpr std::int32_t ticket = 221015001;  // to the tavern
    EXPECT_EQ(badge("Panel_lottery"), "dot");
    Player& player = server.player("ann", 1);
    // Two things keep the tavern marked, a ticket in the pack and a free draw. Both have to be
    // used up before the dot goes, and the tickets are taken on the server, hence the wait.
    player.take(ticket, player.held(ticket));
    cache::Lucky().setDatainfo({.dayUseCount = 100, .dayZsUseCount = 100});  // nothing is on the house any more
    waitUntil([&] { return badge("Panel_lottery").empty(); });
}

// The badge is registered outside any test, so what it reads has to live here as well. All tests
// of this program share these two values.
int counted = 0;
bool festivalHasBegun = false;
// A result of -1 is drawn as a dot and 0 as no mark at all.
BADGE(activity, []() -> std::int64_t { return ++counted, festivalHasBegun ? -1 : 0; })

TEST_F(Hub, FeaturesAddTheirMarksAndAllAreDrawnOnceAFrame) {
    const StandIn<view::ACTIVITY, Nothing> events;
    enterGame();
    run(0.2);
    set(LV, 0);  // too young for whatever waits there anyway
    run(0.1);
    // Counting starts only after the marks of entering the game and of the level change have been
    // drawn.
    counted = 0;
    festivalHasBegun = true;
    for (int i = 1; i <= 50; ++i) set(REAND_TASK, i);
    announce(BadgesChanged{});
    // Fifty changes and an announcement only note that the marks are out of date. The work waits
    // for the next frame and is then done once, however many changes came before it.
    EXPECT_EQ(counted, 0);
    run(0.1);
    EXPECT_EQ(counted, 1);
    EXPECT_EQ(badge("Panel_activity"), "dot");
    // Put back for the tests that follow, which would otherwise find the dot there too.
    festivalHasBegun = false;
}

TEST_F(Hub, FiveOfAKindCanBecomeSomethingBetter) {
    enterGame();
    EXPECT_FALSE(G_IsCompose());
    // Each card gets an id of its own from 10'000 on, so that equal cards stay separate entries in
    // the pack.
    const auto give = [](std::int32_t slot, PropertyMap propertys) {
        constexpr ItemId card = 231003001;
        cache::Pack().addItem(std::make_shared<PackItem>(PackItem{10'000 + slot, card, 1, std::move(propertys)}));
    };
    const std::int32_t kind = pack_type::SPRITE;
    const std::size_t before = cache::Pack().getTypePackInfo(kind).size();
    for (int i = 0; i < 4; ++i) give(i, {{304, 1}});
    give(4, {{304, 2}});
    give(5, {{304, 1}, {item_property::HELPER_SLOT, 1}});
    EXPECT_GE(cache::Pack().getTypePackInfo(kind).size(), before);
    // Six cards were added, but one differs in property 304 and one is a helper. That leaves four
    // that match, and the next one makes five.
    EXPECT_FALSE(G_IsCompose());
    give(6, {{304, 1}});
    EXPECT_TRUE(G_IsCompose());
}

TEST_F(Hub, TheShrineTellsOfTheNextArtifact) {
    const StandIn<view::WUQI_SYS, Nothing> shrine;
    enterGame();
    // Waits a little over a second before reading, so that the hint has caught up with the latest
    // change. A hidden hint counts as an empty text, whatever its label still holds.
    const auto hint = [&] {
        run(1.1);
        return the("Panel_artifacts").child("hint")->visible() ? textOf("hintText") : "";
    };
    server.player("ann", 1).reachLevel(12);
    EXPECT_EQ(hint(), text("12/", uiText("COPY_66", {20})));
    server.player("ann", 1).reachLevel(21);
    waitUntil([] { return cache::WuQi().getDataById(10101); }, "the artifact of level 20");
    EXPECT_EQ(hint(), "");  // the next ones come with time
    EXPECT_EQ(badge("Panel_artifacts"), "");

    // This list takes the place of the artifacts held so far. It has a gap at 10202, and the hint
    // must tell of that one, not of what follows the last.
    cache::WuQi().setData({{{10101}, {10201}, {10203}, {10204}}});
    announce(BadgesChanged{});
    EXPECT_EQ(hint(), conf::WuQi().getItemById(10202)->getdec);
    EXPECT_EQ(badge("Panel_artifacts"), "dot");  // none is in use
}

TEST_F(Hub, SomeArtifactsComeWithTheDays) {
    enterGame();
    server.player("ann").reachLevel(21);
    waitUntil([] { return cache::WuQi().getDataById(10101); }, "the artifact of level 20");
    const ArtifactRow* row = nullptr;
    // Takes the first artifact in the table that is won by days of login, so the test does not
    // depend on a certain id. The assertion stops the test if there is none, since the row is used
    // right after.
    for (const ArtifactRow& one : conf::WuQi().getAllItem())
        if (one.got_type == ArtifactRow::loginDays && !row) row = &one;
    ASSERT_TRUE(row);
    EXPECT_FALSE(cache::WuQi().getDataById(row->id));
    // The server is told the number of days that the row asks for. The announcement then makes the
    // client act on the new day, which it would not notice from the property alone.
    server.player("ann").setProperty(ATT_40790, row->got_arg);
    announce(DayChanged{});
    waitUntil([&] { return cache::WuQi().getDataById(row->id); }, "the artifact of that day");
}

// --- buttons that come and go ---

TEST_F(Hub, TheOnlineGiftCountsDownUntilItIsTaken) {
    enterGame();
    // The label can keep its text while it takes up no width, so it is read only if it has some.
    const auto shown = [&] { return the("onlineGift").find("time")->worldBox().width > 0 ? textOf("time") : ""; };
    run(2);
    EXPECT_THAT(shown(), HasSubstr("00:0"));
    // Together with the two seconds above, this goes past ten minutes. The frame is gone by then
    // and the dot says that the gift can be taken.
    run(601);
    EXPECT_FALSE(the("onlineGift").find("frame")->visible());
    EXPECT_EQ(badge("onlineGift"), "dot");
    set(ATT_40914, 1);
    run(0.1);
    EXPECT_FALSE(sees("onlineGift"));
}

TEST_F(Hub, OffersComeAndGo) {
    enterGame();
    // With FIRST at 0 the offer stands whatever the gifts say. With FIRST at 1 it stays as long as
    // gifts are left to take, as with 3, and 999 ends it.
    const auto offered = [&](std::int64_t first, std::int64_t gifts) {
        set(FIRST, first);
        set(FIRST_RED, gifts);
        run(0.1);
        return sees("firstRecharge");
    };
    EXPECT_TRUE(offered(0, 999));
    EXPECT_TRUE(offered(1, 3));
    EXPECT_EQ(badge("firstRecharge"), "dot");
    EXPECT_FALSE(offered(1, 999));

    EXPECT_FALSE(sees("timedItem"));
    server.player("ann", 1).give(221015065, 1);
    waitFor("timedItem");
    run(2);
    // The two hours have begun to run, so after two seconds the clock is already below 02:00:00.
    EXPECT_THAT(textOf("time"), HasSubstr("01:59:"));

    EXPECT_FALSE(sees("limitedEvents"));
    set(RICHRANK, 1);
    run(0.1);
    EXPECT_TRUE(sees("limitedEvents"));
}

TEST_F(Hub, InStoreReviewNothingIsForSale) {
    settings.set("platform", "android");
    enterGame();
    vars().g_ios_state = 0;
    vars().stop = true;
    // Noted while the button is still there: once it is hidden, the recharge button has to move up
    // to exactly this place.
    const float place = the("Button_9_3").worldBox().centre().x;
    // The state is taken up when the page is opened, so it is opened again after each change.
    G_mainView();
    run(0.2);
    EXPECT_FALSE(sees("Button_9_3"));
    EXPECT_FALSE(sees("firstRecharge"));
    EXPECT_FALSE(sees("Button_friends"));
    EXPECT_EQ(the("Button_recharge").worldBox().centre().x, place);
    EXPECT_TRUE(sees("onlineGift"));

    vars().platform = "win32";  // where they are shown
    vars().g_ios_state = 1;
    G_mainView();
    for (const char* closed : {"Button_9_3", "Button_friends"}) {
        tapOn(closed);
        EXPECT_EQ(toast(), uiText("ROLE_GONGHUI"));
    }
}

// --- reminders ---

TEST_F(Hub, RemindsOfWhatCanBeDone) {
    enterGame();
    // Sets the hour and minute of the server's time and keeps today's date. The seconds come from
    // the engine's clock and are not reset.
    const auto at = [&](int hour, int minute) {
        std::tm time = calendarTime(static_cast<std::int64_t>(engine().wallTime()));
        time.tm_hour = hour;
        time.tm_min = minute;
        set(SEVER_TIME, std::mktime(&time));
    };
    // Gives every feature something to do, so that from here on the level and the hour decide what
    // is due.
    constexpr std::int32_t ready[] = {TILI,           ADVENT_COUNT, ATHLETICS_COUT, REAND_XUNSHOUBAOMING,
                                      REAND_DAYFUBEN, REAND_DIG,    REAND_BOSS,     REAND_CAMP};
    for (const std::int32_t id : ready) set(id, 1);
    set(CLIMB_LIFE, 2);
    at(12, 0);
    const auto due = [&](std::int32_t level) {
        set(LV, level);
        return TaskReminder::due();
    };
    EXPECT_THAT(due(9), IsEmpty());
    EXPECT_THAT(due(22), ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(due(33), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9));
    EXPECT_THAT(due(200), Contains(10));  // at any hour
    set(CLIMB_LIFE, 3);
    // The reminder was due at the same level with CLIMB_LIFE at 2, so it is the 3 that takes it
    // away.
    EXPECT_THAT(due(33), Not(Contains(6)));
    // Reminder 9 depends on the hour. It is due from 8:01 to 19:59, and neither at 8:00 nor at
    // 20:00.
    for (const auto& [hour, minute, open] : {std::tuple(8, 0, false), {8, 1, true}, {19, 59, true}, {20, 0, false}}) {
        at(hour, minute);
        EXPECT_EQ(std::ranges::count(due(33), 9), open) << hour << ":" << minute;
    }
}

TEST_F(Hub, AReminderSlidesInAndLeadsToItsFeature) {
    const StandIn<view::COPY, Nothing> campaign;
    enterGame();
    // The reminder exists even when nobody sees it and merely stands further to the right, so its
    // place is tested and not its presence.
    const auto inSight = [&] { return the("reminder").worldBox().x < 330; };
    run(5);
    EXPECT_FALSE(inSight());  // too young for reminders
    set(LV, 10);
    waitUntil(inSight, "a reminder");
    // It is still there after 8 seconds and gone after 12. Another 32 seconds bring it back.
    run(8);
    EXPECT_TRUE(inSight());
    run(4);
    EXPECT_FALSE(inSight());
    run(32);
    EXPECT_TRUE(inSight());
    tapOn("reminder");
    EXPECT_TRUE(isOpen(view::COPY));
    EXPECT_EQ(selectedPage(), 3);
}

// --- the page bar ---

TEST_F(Hub, ASecondTapRightBehindTheCampaignIsDropped) {
    const StandIn<view::COPY, Nothing> campaign;
    const StandIn<view::FUNBENVIEW, Nothing> trials;
    enterGame();
    const auto touchPage = [&](int page) { engine().tap(the(text("Button_page_", page)).worldBox().centre()); };
    touchPage(3);
    run(0.1);
    // This tap comes 0.1 seconds after the campaign was chosen and is dropped. The same tap 0.3
    // seconds later is taken.
    touchPage(5);
    EXPECT_EQ(selectedPage(), 3);
    EXPECT_TRUE(isOpen(view::COPY));
    run(0.3);
    touchPage(5);
    EXPECT_EQ(selectedPage(), 5);
    EXPECT_TRUE(isOpen(view::FUNBENVIEW));
}

TEST_F(Hub, WhoLeavesTheRebelsTellsThem) {
    const StandIn<view::XF_MAIN, Nothing> camp;
    enterGame();
    // Makes the messages that are sent appear in the console, where told() counts the lines with
    // the id of this one.
    vars().g_msg_pint = true;
    const auto told = [this] { return std::ranges::count(console, text("msgId_ ==", RebelCampVisit::id)); };
    tapOn("Button_page_4");
    EXPECT_EQ(told(), 0);
    mgr::ViewMgr().showView(view::XF_MAIN);
    tapOn("Button_page_4");  // also when the page is closed
    // Only the tap made from within the camp sends the message; the one from the hub before it
    // sent none.
    EXPECT_EQ(told(), 1);
}

TEST(Notice, HasPartsWithALookOfTheirOwn) {
    struct Case {
        const char* text;
        std::vector<RichText::Run> runs;
        const char* url;
    };
    const Color white, red{255, 0, 0}, cyan{0, 222, 255}, green{0, 255, 18};
    // Parts are separated by a bar and may carry a colour number and a size after #. Without them
    // a part is white and of size 20. The third row shows the same for values that cannot be used:
    // the sizes 大 and 0 become 20, and colour 9 becomes white. A single closed <f> gives the
    // address, and only the text behind it is shown. With a second one the text stays whole, and
    // without an end there is no address.
    const Case cases[] = {
        {"", {}, ""},
        {"开服|大吉#7#24", {{"开服", white, 20}, {"大吉", red, 24}}, ""},
        {"甲#3|乙#2#大|丙#2#0|丁#9", {{"甲", cyan, 20}, {"乙", green, 20}, {"丙", green, 20}, {"丁", white, 20}}, ""},
        {"<f>https://a.example</f>来看", {{"来看", white, 20}}, "https://a.example"},
        {"前<f>https://a.example</f>后", {{"后", white, 20}}, "https://a.example"},
        {"<f>x</f>一<f>x</f>二", {{"<f>x</f>一<f>x</f>二", white, 20}}, "x"},
        {"<f>没有完", {{"<f>没有完", white, 20}}, ""},
    };
    for (const Case& one : cases) {
        const Notice notice = Notice::read(one.text);
        EXPECT_EQ(notice.url, one.url) << one.text;
        // Stops here if the numbers differ, because the loop below reads both lists by the same
        // index.
        ASSERT_EQ(notice.runs.size(), one.runs.size()) << one.text;
        for (std::size_t i = 0; i < one.runs.size(); ++i) {
            EXPECT_EQ(notice.runs[i].text, one.runs[i].text);
            EXPECT_EQ(notice.runs[i].color, one.runs[i].color) << one.text;
            EXPECT_EQ(notice.runs[i].size, one.runs[i].size) << one.text;
        }
    }
}

TEST_F(Hub, ANoticeRunsByAndLeadsToAWebPageOnly) {
    enterGame();
    // Lets the notice that arrives after entering come first, before the test puts its own in.
    waitUntil([] { return !cache::Player().getGongGao().empty(); });
    for (const auto& [address, opens] :
         {std::pair("https://harbour.example/今晚", true), {"file:///etc/passwd", false}}) {
        cache::Player().keepGongGao(text("<f>", address, "</f>港口今晚有集市"));
        run(5);
        tapOn("strip");
        // The console must hold the line once for the web address and not at all for the file, so
        // the count is compared with the flag as 1 or 0.
        EXPECT_EQ(std::ranges::count(console, text("the browser opens ", address)), opens) << address;
    }
    // An empty notice takes the strip away.
    cache::Player().keepGongGao("");
    EXPECT_FALSE(sees("strip"));
}

TEST_F(Hub, TheChatButtonStaysWhereItIsLeft) {
    const StandIn<view::CHATTING, Nothing> chat;
    enterGame();
    const auto place = [&] { return the("btnChat").worldBox().centre(); };
    const auto drag = [&](Point to, double held) {
        engine().touch(TouchPhase::began, place());
        // The button has to be held for a while before it follows the finger. Here that is 1.1
        // seconds, and only then does the finger move.
        run(held);
        engine().touch(TouchPhase::moved, to);
        run(0.1);
        engine().touch(TouchPhase::ended, to);
    };
    drag({300, 500}, 1.1);
    EXPECT_EQ(place(), (Point{300, 500}));
    drag({3, 500}, 1.1);  // it would leave the screen
    // A place beyond the edge is refused as a whole: the button returns to where it was and is not
    // pushed to the nearest spot that would fit.
    EXPECT_EQ(place(), (Point{300, 500}));
    EXPECT_FALSE(isOpen(view::CHATTING));
    // The place outlasts a new start of the game.
    enterGame();
    EXPECT_EQ(place(), (Point{300, 500}));
    run(3);
    tapOn("btnChat");
    EXPECT_TRUE(isOpen(view::CHATTING));

    screenSize = {640, 450};  // a window that is lower than where it was left
    enterGame();
    // The remembered height of 500 lies above this window, so the button has to be brought down
    // into it.
    EXPECT_LT(place().y, 450);
}

TEST_F(Hub, TheChatButtonMakesRoomForOtherScreens) {
    enterGame();
    EXPECT_TRUE(sees("btnChat"));
    mgr::ViewMgr().showView(view::ROLE);
    // The button is hidden only while the other screen is open, and closing that screen is enough
    // to bring it back.
    EXPECT_FALSE(sees("btnChat"));
    mgr::ViewMgr().closeView(view::ROLE);
    EXPECT_TRUE(sees("btnChat"));
}

// --- notices ---

TEST_F(Hub, NoticesAreReadBeforeTheDayBegins) {
    enterGame();
    mgr::ViewMgr().showView(view::SYS_GONGGAO);
    run(0.5);
    look("notices");
    EXPECT_THAT(textOf("time"), HasSubstr("18:00"));
    tapOn("start");
    EXPECT_FALSE(isOpen(view::SYS_GONGGAO));
    mgr::ViewMgr().showView(view::NEWS_VIEW);
    run(0.5);
    look("news");
    tapOn("Button_sure");
    EXPECT_FALSE(isOpen(view::NEWS_VIEW));
}

TEST_F(Hub, TheFirstRechargeIsOfferedOnceADay) {
    const StandIn<view::FIRST_TOP_R, Nothing> banner;
    enterGame();
    // Sets the day since the role was created, the state of the first recharge and its gifts, then
    // asks for the banner. Days 1 and 4 are refused, days 2 and 3 can show it. The refused calls
    // do not use up the day, as the fifth call still opens the banner.
    const auto offered = [&](std::int64_t day, std::int64_t first, std::int64_t gifts) {
        set(CREATE_DAY, day);
        set(FIRST, first);
        set(FIRST_RED, gifts);
        setFirstRachange();
        return isOpen(view::FIRST_TOP_R);
    };
    EXPECT_FALSE(offered(1, 1, 0));
    EXPECT_FALSE(offered(4, 1, 0));
    EXPECT_FALSE(offered(2, 0, 0));
    EXPECT_FALSE(offered(2, 1, 3));
    EXPECT_TRUE(offered(2, 1, 999));
    EXPECT_FALSE(offered(2, 1, 999));  // the second time closes it
    // One day has 86400 seconds. Without this step the offer would count as already made today.
    engine().setWallTime(engine().wallTime() + 86400);
    EXPECT_TRUE(offered(3, 1, 0));
}

}  // namespace
