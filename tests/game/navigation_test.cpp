/*
 * Checks how the client gets from one screen to another: by the ways in its tables, by items,
 * after battles, and what holds it back. The tests log in, call the game's own functions and look
 * at which screen is open. Where only the arrival matters, a StandIn takes the screen's place and
 * keeps what it was given; given() takes that out, so a second read shows only what came since.
 * Where locks would get in the way, unOpenList is emptied first. Some small services, such as
 * reminders, follow at the end.
 */
#include "game/common/navigation.hpp"

#include <gmock/gmock.h>

#include "game/base/player_events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/main_events.hpp"
#include "game/common/reminders.hpp"
#include "game/common/spending.hpp"
#include "game/common/system.hpp"
#include "game/common/tips.hpp"
#include "game/common/title_tips.hpp"
#include "game/common/trips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/dungeons.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/map.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/partners.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/sign_in.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tips.hpp"
#include "game/screens/tower.hpp"
#include "game/screens/workshop.hpp"
#include "game/screens/world_boss.hpp"
#include "game/utils/user_default.hpp"
#include "message/rules/partners.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using ::testing::AllOf;
using ::testing::ElementsAre;
using ::testing::Field;
using ::testing::IsEmpty;
using ::testing::Optional;
using ::testing::Pair;

struct Navigation : Play {
    Navigation() { enterGame(); }
    static bool isOpen(const ViewName& name) { return mgr::ViewMgr().get(name) != nullptr; }
};

// --- to a screen ---

TEST_F(Navigation, FollowsTheWaysOfTheTables) {
    const StandIn<view::MAIN, NextStep> mainPage;
    const StandIn<view::COPY, NextStep> campaign;
    const StandIn<view::LUCKYDRAW, NextStep> tavern;
    const StandIn<view::SHOP_ENTRANCE, NextStep> shops;
    const StandIn<view::MAILVIEW, int> mails;  // takes no step
    const StandIn<view::GUILD_VIEW, NextStep> guild;
    // Static, so that the ask function below reaches it without a capture. It outlives a case and
    // is therefore cleared before each one.
    static std::vector<int> asked;
    // registerEntrance hands back the entrance it replaces. That one is put back after the loop,
    // or later users of the guild's entrance would end up here.
    const Entrance before = registerEntrance(view::GUILD_VIEW, {.ask = [](int page) { asked.push_back(page); }});

    struct Case {
        const char* way;
        const ViewName* open;
        int step;   // that the screen is given; 0: none
        int asked;  // of the server, through its feature
    };
    // The number after the name becomes the step: COPY with 2 opens the campaign with page 2, and
    // a list in third place changes nothing about that. For the guild the 3 goes to the server
    // through the entrance, and the player lands on the main page. The last two ways can't be
    // followed and end there too.
    const Case cases[] = {
        {R"(["COPY"])", &view::COPY, 0, 0},
        {R"(["COPY", 2])", &view::COPY, 2, 0},
        {R"(["COPY", 2, [["PETDETAIL", 0]]])", &view::COPY, 2, 0},
        {R"(["LUCKYDRAW", 2])", &view::LUCKYDRAW, 2, 0},
        {R"(["SHOP_ENTRANCE", 4])", &view::SHOP_ENTRANCE, 4, 0},
        {R"(["MAILVIEW", 1])", &view::MAILVIEW, 0, 0},
        {R"(["GUILD_VIEW", 3])", &view::MAIN, 0, 3},
        {R"(["SHOP"])", &view::MAIN, 0, 0},
        {R"(["NO_SUCH_SCREEN", 1])", &view::MAIN, 0, 0},
    };
    cache::Player().unOpenList.clear();
    for (const Case& one : cases) {
        SCOPED_TRACE(one.way);
        asked.clear();
        G_GoToView(ViewWay::from(*parseJson(one.way, "a way")));
        EXPECT_TRUE(isOpen(*one.open));
        std::optional<NextStep> step;
        for (auto given : {campaign.given(), tavern.given(), shops.given()})
            if (given) step = given;
        EXPECT_EQ(step ? step->page : 0, one.step);
        if (one.asked) EXPECT_THAT(asked, ElementsAre(one.asked));
        else EXPECT_THAT(asked, IsEmpty());
        // A main page left open would satisfy the next case that expects it, whatever G_GoToView
        // did.
        mgr::ViewMgr().closeOpen({view::COPY, view::LUCKYDRAW, view::SHOP_ENTRANCE, view::MAILVIEW, view::MAIN});
    }

    registerEntrance(view::GUILD_VIEW, before);

    // An empty way differs from an unknown name: it opens nothing, not even the main page.
    G_GoToView(ViewWay::from(Value()));
    EXPECT_FALSE(isOpen(view::MAIN));
}

// Whichever door he takes, what stands before the screen is the same.
TEST_F(Navigation, LeavesNobodyInTooEarly) {
    goTo(view::TASK);
    EXPECT_TRUE(sees(uiText("CARD_91", {31})));
    G_GoToView({"TASK"});
    EXPECT_FALSE(isOpen(view::TASK));
    EXPECT_FALSE(goTo(view::CARD_FRIEND_TOP, PartnerPage{}));
    EXPECT_TRUE(sees(uiText("CARD_87", {partnersFromLevel()})));
    goTo(view::CLIMB_TOWER);
    EXPECT_TRUE(sees(uiText("SYS_OPNE_LV", {27})));
    // The lock is lifted in the client's cache, the level is set on the server's player; 27 is the
    // level that the notice just named.
    cache::Player().unOpenList.clear();
    server.player("ann").role().roleLevel = 27;
    goTo(view::CLIMB_TOWER);
    waitFor("ClimbTowerView");
    EXPECT_TRUE(isOpen(view::FUNBENVIEW)) << "where he comes back to";
}

// A screen asks again at midnight. When the answer comes the player has closed it, and it stays closed.
TEST_F(Navigation, ALateAnswerOpensNothing) {
    server.player("ann").setProperty(property_index::LV, 60);
    waitFor("RoleLevelUpView");
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    for (const ViewName* screen :
         {&view::ATHLETICS, &view::CLIMB_TOWER, &view::FUBEN_DAY, &view::BOSS_MAIN, &view::BOSS_SHOP,
          &view::FIRST_CHARGE, &view::SINGNIN, &view::GUILD_LIST, &view::DWORLD_MAIN}) {
        SCOPED_TRACE(screen->constant);
        goTo(*screen);
        waitUntil([&] { return isOpen(*screen); }, "the screen");
        // Lets the first answers in, so that what comes after the close was asked for at the
        // change of day.
        run(0.5);
        announce(DayChanged{});
        // No run stands between the announcement and the close: the answer must find the screen
        // gone.
        mgr::ViewMgr().closeView(*screen);
        run(1);
        EXPECT_FALSE(isOpen(*screen));
    }
}

// Among all the modes he sees first the one that he comes from.
TEST_F(Navigation, ATrialIsInSightWhenItWasLeft) {
    server.player("ann").setProperty(property_index::LV, 60);
    waitFor("RoleLevelUpView");
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    goTo(view::FUNBENVIEW);
    waitFor("FubenView");
    run(0.6);
    // The list as first opened is the measure. Coming from BOSS_MAIN it must be scrolled more than
    // 300 beyond this, coming from ATHLETICS it must not.
    const float top = the<ListView>("list").offset().y;
    for (const auto& [mode, isFarDown] : {std::pair{&view::BOSS_MAIN, true}, {&view::ATHLETICS, false}}) {
        reopen(*mode)->onCloseSelfView();  // after a battle
        waitFor("FubenView");
        EXPECT_EQ(the<ListView>("list").offset().y > top + 300, isFarDown) << mode->constant;
    }
}

TEST_F(Navigation, SaysSoWhereNothingIsYet) {
    const StandIn<view::MAIN, NextStep> mainPage;
    {
        const NotBuilt closed{&view::RECHARGEVIEW};
        G_GoReCharge();
        EXPECT_TRUE(sees(uiText("FUNCTION_NOT_OPEN")));
    }
    const StandIn<view::RECHARGEVIEW, NextStep> recharge;
    askRecharge("?");
    tapOn("sure");
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW));
}

TEST_F(Navigation, OpensSharedScreensWithWhatTheyNeed) {
    const StandIn<view::FENJIE_TOP, Rebirth> rebirth;
    const StandIn<view::BUY_FUNCK_VIEW, Attempts> buying;
    const StandIn<view::POWER_CHANGE, PowerChange> power;
    G_GoTuihua(PackItem{.index = 7, .mId = 231001001});
    EXPECT_THAT(rebirth.given(), Optional(AllOf(Field(&Rebirth::kind, Rebirth::card), Field(&Rebirth::index, 7))));
    // The second gain begins at 1200, where the first ended, so they become one from 1000 to 1500.
    // The loss to 1100 isn't joined to them and begins at 1500.
    G_PowerChange({1000, 1200});
    G_PowerChange({1200, 1500});
    EXPECT_EQ(power.given()->before, 1000) << "one gain and the next are told together";
    G_PowerChange({1500, 1100});
    EXPECT_EQ(power.given()->before, 1500);
    G_GoBuyTili();
    EXPECT_EQ(buying.given(), Attempts::stamina);
}

// --- to an item ---

TEST_F(Navigation, ReadsAboutItemsByTheirKind) {
    const StandIn<view::EQUIPMENT_MESSAGE, ItemSeen> gear;
    const StandIn<view::LINGTIMSG, ItemSeen> spiritGear;
    const StandIn<view::PETDETAIL, ItemSeen> card;
    const StandIn<view::PRO_TIPS, ItemTips> tips;
    // Finds a row in the game's own tables, so that no id has to be written here. The row is
    // returned as a copy.
    const auto firstOf = [](std::int32_t type, auto fits) {
        for (const ItemRow& row : conf::Item().getall())
            if (row.type == type && fits(row)) return row;
        fail("no item of type ", type);
    };
    const auto any = [](const ItemRow&) { return true; };

    const ItemRow sword = firstOf(pack_type::EQUIPMENT, [](const ItemRow& row) { return row.part == 2; });
    G_openItem(sword.id);
    // From an id alone the screen gets an item with 303 and 311 at 0. An item passed to
    // G_OpenEquip keeps just its own properties and is marked as own.
    EXPECT_EQ(gear.given()->item, (PackItem{.mId = sword.id, .propertys = {{303, 0}, {311, 0}}}));
    G_OpenEquip(PackItem{.mId = sword.id, .propertys = {{303, 40}}});
    EXPECT_THAT(gear.given(),
                Optional(AllOf(Field(&ItemSeen::own, true),
                               Field(&ItemSeen::item, Field(&PackItem::propertys, ElementsAre(Pair(303, 40)))))));

    // The type is the same as the sword's; part 5 instead of 2 leads to the other screen.
    const ItemRow ring = firstOf(pack_type::EQUIPMENT, [](const ItemRow& row) { return row.part == 5; });
    G_openItem(ring.id);
    EXPECT_EQ(spiritGear.given()->item.mId, ring.id);

    const ItemRow rat = firstOf(pack_type::SPRITE, any);
    G_openItem(rat.id);
    const PackItem shown = card.given()->item;
    EXPECT_EQ(shown.property(304), 1);
    EXPECT_GT(shown.property(102), 0);
    EXPECT_GT(shown.property(305), 0);

    for (const std::int32_t type : {pack_type::PRO, pack_type::MATERIAL, pack_type::RUNE}) {
        const ItemRow thing = firstOf(type, any);
        G_openItem(thing.id);
        EXPECT_EQ(tips.given()->mId, thing.id);
    }
    G_openItem(firstOf(pack_type::BAOSHI, any).id);
    G_openItem(1);
    EXPECT_FALSE(gear.given() || spiritGear.given() || card.given() || tips.given());
}

// --- back from a battle ---

TEST_F(Navigation, ComesBackToWhereTheBattleBegan) {
    const StandIn<view::COPY, FightEnd> campaign;
    const StandIn<view::FUNBENVIEW, FightEnd> trials;
    const StandIn<view::ATHLETICS, FightEnd> arena;
    const StandIn<view::HONORVIEWTIP, Title> title;
    cache::Player().unOpenList.clear();
    // No battle is played: it leaves the main scene and reports an end of the given type.
    // fightLevelUp is set to 1 only to see that the way back clears it.
    const auto fight = [this](fight_vs_type type, bool won) {
        mgr::SceneMgr().LoadingScene(scene::ROLE);
        run(0.1);
        cache::Fight().fightLevelUp = 1;
        leaveBattle({.type = type}, won);
        waitForScene(scene::MAIN);
        run(0.1);
        EXPECT_EQ(cache::Fight().fightLevelUp, 0);
    };
    fight(fight_vs_type::copy, true);
    EXPECT_TRUE(campaign.given()->won);
    EXPECT_FALSE(isOpen(view::ATHLETICS));
    fight(fight_vs_type::athletics, false);
    EXPECT_FALSE(arena.given()->won);
    EXPECT_FALSE(isOpen(view::COPY));
}

TEST_F(Navigation, GoesToAStageOnlyWhereThereAreSome) {
    // Counts the announcements. While the campaign isn't built, neither may the goal be kept nor a
    // trip announced; once it is, the same call does both.
    int trips = 0;
    const Hearing campaigns = ::hear<TripWanted>([&](const auto&) { ++trips; });
    {
        const NotBuilt closed{&view::COPY};
        G_GotoChapter({.zid = 2001, .jid = 3, .model = 2});
        EXPECT_FALSE(cache::Material().getGoView());
        EXPECT_EQ(trips, 0);
    }
    const StandIn<view::COPY, FightEnd> campaign;
    G_GotoChapter({.zid = 2001, .jid = 3, .model = 2});
    EXPECT_EQ(cache::Material().getGoView()->zid, 2001);
    EXPECT_EQ(trips, 1);
}

TEST_F(Navigation, ANewLevelWaitsForTheEndOfTheSweep) {
    const StandIn<view::LEVEL_UP, LevelUp> screen;
    // While fightState is 1 a new level is only remembered. G_DelayRoleUp shows it and forgets it,
    // so the second call finds nothing.
    cache::Fight().fightState = 1;
    announce(LevelUp{.level = 12});
    EXPECT_FALSE(isOpen(view::LEVEL_UP));
    G_DelayRoleUp();
    EXPECT_EQ(screen.given()->level, 12);
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    G_DelayRoleUp();
    EXPECT_FALSE(isOpen(view::LEVEL_UP));
}

// --- small services ---

TEST_F(Navigation, NewTitlesAreShownOnce) {
    const StandIn<view::HONORVIEWTIP, Title> tip;
    constexpr std::int32_t tower = 302001, arena = 303001, stars = 304001,
                           forest = 305004;  // that one: after a battle
    const auto login = [&](std::initializer_list<std::int32_t> owned) {
        std::vector<Title> titles;
        for (const std::int32_t id : owned) titles.push_back({id});
        G_is_Tips(titles);
        G_setHonorTipView();
        const auto shown = tip.given();
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP});
        return shown ? shown->titleId : 0;
    };
    // tower is shown although forest stands first, since forest waits for a battle. The second
    // login shows nothing, so arena has counted as known since the first. The third leaves arena
    // out, which makes it new again in the fourth.
    EXPECT_EQ(login({forest, tower, arena}), tower);
    EXPECT_EQ(login({forest, tower, arena}), 0);
    EXPECT_EQ(login({forest, tower, stars}), stars);
    EXPECT_EQ(login({arena, forest}), arena);  // won anew

    // After a battle it is the other way round: tower is passed over and forest shown. The flag is
    // empty afterwards, so the title isn't kept for another time.
    keepTitleOfFight({tower});
    showTitleOfFight();
    EXPECT_EQ(tip.given(), std::nullopt);
    keepTitleOfFight({forest});
    showTitleOfFight();
    EXPECT_EQ(tip.given()->titleId, forest);
    EXPECT_EQ(cache::Player().roleTitleFlag, std::nullopt);
}

TEST_F(Navigation, RemindersLieAhead) {
    // tm_isdst of -1 leaves the question of summer time to mktime, so the clock reads 13:00 in the
    // local zone.
    std::tm oneOClock{.tm_hour = 13, .tm_mday = 5, .tm_mon = 2, .tm_year = 125, .tm_isdst = -1};
    engine().setWallTime(static_cast<double>(std::mktime(&oneOClock)));
    console.clear();
    G_Init_PushMsg___();
    EXPECT_THAT(console, IsEmpty());
    vars().platform = "android";
    G_Init_PushMsg___();
    // Counted from 13:00, 18000 s is 18:00 and 30600 s is 21:30. Other reminders may be there as
    // well, but not 1004.
    EXPECT_THAT(console, ::testing::IsSupersetOf({"reminder 1005 in 18000 s", "reminder 1006 in 30600 s"}));
    EXPECT_THAT(console, ::testing::Not(::testing::Contains(::testing::StartsWith("reminder 1004"))));
}

TEST(FitScreen, BackgroundsCoverScreensOfAnyShape) {
    struct Screen : BaseView {
        void init() override {}
    };
    // The scale is the larger of width / 640 and height / 960. 640 by 1136 gives 1 and about 1.18,
    // 768 by 960 gives 1.2 and 1; the smaller one would leave a strip uncovered.
    for (const auto& [screen, scale] : {std::pair{Size{640, 1136}, 1136.0F / 960}, {Size{768, 960}, 1.2F}}) {
        const Engine tablet{{.screen = screen}};
        const auto view = std::make_shared<Screen>();
        const Node* background = view->add<Node>();
        // The first child is the background itself; it is named through the list because the
        // pointer above is const.
        view->children().front()->setName("background");
        EXPECT_FLOAT_EQ(G_FitScreen(*view, "background"), scale);
        EXPECT_FLOAT_EQ(background->scaleX(), scale);
    }
}

TEST_F(Navigation, AResetLeavesNobodyBehind) {
    EXPECT_NE(cache::Player().getName(), "");
    const std::int64_t before = cache::Player().getSeverTime();
    run(2);
    EXPECT_GT(cache::Player().getSeverTime(), before);
    G_RestGame();
    // The clock was just seen to move on by itself, so time has to pass here too before 0 proves
    // that it stands still.
    run(2);
    EXPECT_EQ(cache::Player().getName(), "");
    EXPECT_EQ(cache::Player().getSeverTime(), 0);
}

}  // namespace
