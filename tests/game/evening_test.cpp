// A new player's first evenings: the chain of steps that leads him, what he can lose on the way, and stories.
#include <gmock/gmock.h>

#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/shared.hpp"
#include "game/utils/user_default.hpp"
#include "message/item_kinds.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using ::testing::ElementsAre;

class Led : public Play {
protected:
    // As a player who has come that far.
    void enterAt(std::int32_t step, const std::string& account = "ann") {
        ledTo = step;
        enterGame(who = account);
    }
    // What the server would tell him tomorrow.
    std::int32_t kept() {
        run(0.3);
        RoleLoginReply reply;
        RoleLogins::run(server.player(who), reply);
        return reply.guideId;
    }
    static void did(std::string_view event, int page = 0) { mgr::Guide().continueGuide__(event, page); }
    static bool isLed() { return mgr::ViewMgr().get(view::GUIDE_VIEW) != nullptr; }
    bool pointsAt(std::string_view control) {
        run(0.3);
        return sees("finger") && the(control).worldBox().contains(the("finger").toWorld(Point()));
    }
    void listen() {
        for (int line = 0; line < 9 && sees("mark"); ++line) {
            engine().tap({320, 200});
            run(1.5);
        }
    }

    std::string who;
};

TEST_F(Led, BeginsAgainWhereItMakesSense) {
    struct Case {
        std::int32_t keptStep;
        std::string_view event;  // of the step that he finds
        int page;
        std::int32_t then;  // what is kept after it
    };
    const Case cases[] = {
        {1001, "maintoplayerview", 3, 1002}, {1003, "mainview", 0, 1005},         {1007, "maintoplayerview", 2, 1009},
        {1010, "maintoplayerview", 2, 1009}, {1013, "maintoplayerview", 3, 1013}, {4321, "maintoplayerview", 3, 1002},
    };
    for (const auto& [keptStep, event, page, then] : cases) {
        enterAt(keptStep, text("ann", keptStep));
        EXPECT_TRUE(mgr::Guide().isGuide());
        did("formationview");
        EXPECT_EQ(kept(), keptStep) << "nobody waited for that";
        did(event, page);
        EXPECT_EQ(kept(), then) << keptStep;
    }
}

TEST_F(Led, TheLastStepEndsIt) {
    enterAt(1017);
    run(2);
    look("led-farewell");
    listen();
    EXPECT_FALSE(isLed());
    EXPECT_FALSE(mgr::Guide().isGuide());
    EXPECT_EQ(kept(), 9999);
    mgr::Guide().startGuide();
    EXPECT_FALSE(isLed());
}

// --- what can go wrong ---

TEST_F(Led, HoldsOnlyWhatCanBeReached) {
    enterAt(1001);
    run(1);
    look("led-campaign");
    EXPECT_TRUE(pointsAt("Button_page_3"));
    tapOn("Button_bag");
    EXPECT_FALSE(sees("PackView")) << "held";

    // A dialog over it can be answered, and then the finger is back.
    bool answered = false;
    showTips({.richtext = "?", .sure = [&] { answered = true; }});
    run(1);
    tapOn(uiText("SURE"));
    EXPECT_TRUE(answered);
    EXPECT_TRUE(pointsAt("Button_page_3"));

    // The control is gone.
    the("Button_page_3").setVisible(false);
    run(0.5);
    tapOn("Button_bag");
    waitFor("PackView");
}

TEST_F(Led, WhoTriesInVainIsLetGo) {
    enterAt(1001);
    run(1);
    the("Button_page_3").onTap([] {});
    for (int press = 0; press < 4; ++press) tapOn("Button_page_3");
    run(0.5);
    EXPECT_EQ(kept(), 1004) << "the next lesson";
    EXPECT_TRUE(pointsAt("Panel_lottery")) << "it still shows the way";
    tapOn("Button_bag");
    waitFor("PackView");
}

TEST_F(Led, FindsTheWayBack) {
    enterAt(1003);
    tapOn("Panel_lottery");
    run(1);
    G_mainView();
    run(6);
    EXPECT_TRUE(pointsAt("Panel_lottery"));
}

// --- guides that something triggers ---

TEST_F(Led, ANewFunctionLeadsToItsScreen) {
    StandIn<view::ADVENTUREVIEW, NextStep> adventure;
    enterAt(9999);
    server.player("ann").reachLevel(14);
    waitFor("RoleLevelUpView");
    run(3);
    engine().tap({320, 480});
    waitFor("OpenFuncView");
    run(1);
    look("led-opening");
    tapOn(uiText("SYS_GO_NOW"));
    EXPECT_TRUE(pointsAt("Button_page_4"));
    EXPECT_FALSE(sees("OpenFuncView"));
    tapOn("Button_page_4");
    waitFor("AdventureView");
    run(2);
    look("led-adventure");
    EXPECT_TRUE(sees("mark"));
    listen();
    EXPECT_FALSE(isLed());
    mgr::Guide().openFunc();
    EXPECT_FALSE(sees("OpenFuncView")) << "it was presented";
}

TEST_F(Led, TheTrialHubShowsWhereItsEntriesAre) {
    StandIn<view::BOSS_MAIN, NextStep> boss;
    enterAt(9999);
    server.player("ann").setProperty(property_index::LV, 40);
    run(0.5);
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    mgr::Guide().setGuideId(4100);
    G_mainView();
    EXPECT_TRUE(pointsAt("Button_page_5"));
    tapOn("Button_page_5");
    waitFor("FubenView");
    run(1.5);
    look("led-hub");
    EXPECT_TRUE(pointsAt("entry")) << "the last one";
}

// --- stories ---

class Stories : public Led {
protected:
    void tell(plot_condition kind, int value) {
        mgr::Guide().checkPlot(kind, value, [this] { ++done; });
    }
    int done{};
};

TEST_F(Stories, AreToldOnceAndAnswered) {
    enterAt(9999);
    const std::int64_t diamonds = server.player("ann").money(money::diamonds);
    tell(plot_condition::chapter, 2001);
    run(1);
    look("story-1");
    EXPECT_EQ(done, 0);
    for (int taps = 0; taps < 9 && !sees("question"); ++taps) {
        engine().tap({320, 500});
        run(0.8);
    }
    look("story-2");
    engine().tap({320, 500});
    EXPECT_TRUE(sees("question")) << "only an answer leads on";
    tapOn("有一点。");
    run(1);
    look("story-3");
    for (int taps = 0; taps < 9 && sees("DialogView"); ++taps) {
        engine().tap({320, 500});
        run(0.5);
    }
    EXPECT_EQ(done, 1);
    look("story-4");
    EXPECT_EQ(server.player("ann").money(money::diamonds), diamonds + 60);
    EXPECT_EQ(MyUserDefault::getStringForKey(user_default_keys::PLOT_IDS), ",4001");

    tell(plot_condition::chapter, 2001);
    EXPECT_EQ(done, 2);
    enterGame();
    tell(plot_condition::chapter, 2001);
    EXPECT_EQ(done, 3) << "the next day it is still known";
    EXPECT_FALSE(sees("DialogView"));
}

TEST_F(Stories, GoOnByThemselves) {
    enterAt(9999);
    tell(plot_condition::fight_start, 200103);
    run(40);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(sees("DialogView"));
}

TEST_F(Stories, WhoSkipsThemHasSaidWhatHeSaid) {
    enterAt(9999);
    const std::int64_t diamonds = server.player("ann").money(money::diamonds);
    tell(plot_condition::fight_start, 200201);
    run(1);
    tapOn("skip");
    run(0.5);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(server.player("ann").money(money::diamonds), diamonds);
}

TEST(PlotAnswers, AreWorthSomethingOnce) {
    const TestFolder folder;
    const Engine engine{{.writable = folder.path()}};
    GameServer server;
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
    caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
    const auto answer = [&](std::int32_t condition, std::vector<std::int32_t> said) {
        return caller.ask(PlotAnswersAsk{condition, std::move(said)}).status;
    };
    EXPECT_NE(answer(2001, {}), 0);
    EXPECT_NE(answer(2001, {1003}), 0) << "nobody asked that there";
    EXPECT_NE(answer(2001, {1001, 1002}), 0) << "one answer to one question";
    EXPECT_EQ(answer(2001, {1001}), 0);
    EXPECT_NE(answer(2001, {1002}), 0) << "again";
}

}  // namespace
