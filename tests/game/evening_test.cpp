// A new player's first evenings: the chain of steps that leads him, what he can lose on the way, and stories.
#include <gmock/gmock.h>

#include <set>

#include "game/cache/fight_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/got_items.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/strategy.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tournament.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/guide/guide_view.hpp"
#include "message/item_kinds.hpp"
#include "message/title.hpp"
#include "platform/touches.hpp"
#include "server/campaign.hpp"
#include "server/tournament.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using ::testing::ElementsAre;

// Shared ground for the tests of the guide. enterAt() logs in with a given step, did() hands the
// guide manager an event as a screen would, and kept() asks the server what it has stored. So a
// test can compare three things: the step on the server, whether the guide view is open, and where
// the finger stands.
class Led : public Play {
protected:
    // As a player who has come that far.
    void enterAt(std::int32_t step, const std::string& account = "ann") {
        // The step has to be set before the login. The assignment inside the call keeps who equal
        // to the account, because kept() looks the player up by it.
        ledTo = step;
        enterGame(who = account);
    }
    // What the server would tell him tomorrow.
    std::int32_t kept() {
        // Time runs first, so that what the client has just sent can arrive before the server is
        // asked.
        run(0.3);
        RoleLoginReply reply;
        // A role on server 1 is preferred; where the account has none there, the server that the
        // client has chosen counts. The step is read from a login reply and not from the client's
        // own state.
        RoleLogins::run(server.player(who, server.hasRole(who, 1) ? 1 : vars().server_id), reply);
        return reply.guideId;
    }
    static void did(std::string_view event, int page = 0) { mgr::Guide().continueGuide__(event, page); }
    // This asks only for the view. A player can have a step kept and still walk without it, as at
    // 1049 and 1052 in the tests below.
    static bool isLed() { return mgr::ViewMgr().get(view::GUIDE_VIEW) != nullptr; }
    bool pointsAt(std::string_view control) {
        run(0.3);
        // The finger's own origin is its tip for this check: it must lie in the control's box,
        // both in world coordinates. sees() stands first so that a missing finger gives false
        // before it is looked up.
        return sees("finger") && the(control).worldBox().contains(the("finger").toWorld(Point()));
    }
    // What stands in the last toast, which is gone then.

    std::string who{"ann"};
};

// Each row logs in with a kept step, sends one event that must change nothing, and then the one
// that the step waits for. An event that nobody waits for must not move the kept step, or any
// screen that opens would skip lessons.
TEST_F(Led, BeginsAgainWhereItMakesSense) {
    struct Case {
        std::int32_t keptStep;
        std::string_view event;  // of the step that he finds
        int page;
        std::int32_t then;  // what is kept after it
    };
    // The result needn't be the next number, nor a higher one: 1010 goes back to 1009, 1013 stays
    // where it is, and the unknown 4321 behaves like a beginner's 1001 and ends at 1002.
    const Case cases[] = {
        {1001, "maintoplayerview", 3, 1002}, {1003, "mainview", 0, 1005},         {1007, "maintoplayerview", 2, 1009},
        {1010, "maintoplayerview", 2, 1009}, {1013, "maintoplayerview", 3, 1013}, {4321, "maintoplayerview", 3, 1002},
    };
    for (const auto& [keptStep, event, page, then] : cases) {
        // Each row gets an account of its own, such as ann1001, so that no row inherits the step
        // of the row before.
        enterAt(keptStep, text("ann", keptStep));
        EXPECT_TRUE(mgr::Guide().isGuide());
        did("formationview");
        EXPECT_EQ(kept(), keptStep) << "nobody waited for that";
        did(event, page);
        EXPECT_EQ(kept(), then) << keptStep;
    }
}

TEST_F(Led, EndsWhenTheArtifactWakes) {
    enterAt(1052);
    // The list is written between two logins, so that the second one starts with story 4001
    // already told and no dialog comes in between.
    MyUserDefault::setStringForKey(user_default_keys::PLOT_IDS, ",4001");  // long ago
    enterGame();
    EXPECT_FALSE(isLed()) << "a part of the way that he goes alone";
    // Only the awaited stage counts: 200104 leaves 1052 as it is, 200203 moves it to 1053. Without
    // the first call a guide that accepts any victory would pass too.
    mgr::Guide().stageWon(200104);
    EXPECT_EQ(kept(), 1052) << "that was won long ago";
    mgr::Guide().stageWon(200203);
    EXPECT_EQ(kept(), 1053);
    enterGame();  // he has left before he met him
    mgr::Guide().stageWon(200204);
    mgr::SceneMgr().getMainScene()->changePageView(3);
    run(1);
    look("led-guardian");
    tapOn(uiText("COPY_30"));
    waitForScene(scene::FIGHT);
    tapOn("Button_1");
    // Taps go on until the words appear, twenty at most, so a battle that never gets there ends in
    // a failed expectation and not in an endless loop.
    for (int taps = 0; taps < 20 && !sees("mark"); ++taps) {
        engine().tap({320, 480});
        run(2);
    }
    look("led-farewell");
    listen();
    EXPECT_FALSE(isLed());
    EXPECT_FALSE(mgr::Guide().isGuide());
    // 9999 is the value of a finished guide. Other tests enter with it when they want a player
    // whom nobody leads.
    EXPECT_EQ(kept(), 9999);
    // A later start must find the end and open nothing.
    mgr::Guide().startGuide();
    EXPECT_FALSE(isLed());
}

// The thief gives his loot back to his winner alone, and the guide still waits for that victory.
TEST_F(Led, ALostBattleTellsNoEnd) {
    enterAt(1049);
    // The victories are written on the server, so the game is entered once more for the client to
    // load them.
    winUpTo(server.player(who), 200104);
    enterGame(who);
    // With one point of health on every item the line-up can't win. It is done after the login and
    // directly on the server's state.
    for (PackItem& item : server.player(who).state<Pack>().items) item.propertys[property_index::MAX_HP] = 1;
    tapOn("Button_page_3");
    waitFor("stage_5");
    listen();
    tapOn("stage_5");
    run(0.5);
    // The button doesn't have to be there, so it is tapped only when it is seen.
    if (sees("Button_fight")) tapOn("Button_fight");
    listen();
    watchBattle();
    waitFor("stage_5");
    run(2);
    EXPECT_FALSE(isLed());
    // The defeat must leave the kept step alone, or the player would lose the lesson that belongs
    // to the victory.
    EXPECT_EQ(kept(), 1049);
}

TEST_F(Led, ANewLevelDoesNotCutTheEndOfTheStory) {
    enterAt(9999);
    // No battle is played here, so the two fields that tell of a stage battle with a story are set
    // by hand, before leaveBattle() is called.
    cache::Fight().isFightPlot = true;
    cache::Fight().curCopyFightId = 200105;
    leaveBattle({.type = fight_vs_type::copy}, true);
    waitFor("mark");
    look("led-story-after-level");
}

// The finger that shows the last box of a chapter goes when the box is found.
TEST_F(Led, TheFullChapterLetsHimGo) {
    enterAt(9999);
    winUpTo(server.player(who), 200205);
    enterGame(who);
    tapOn("Button_page_3");
    waitFor("box_3");
    listen();
    // Cells count from zero, so cell 1 is the second chapter, to which the victories up to 200205
    // belong.
    engine().tap(the<TableView>("chapters").cell(1)->worldBox().centre());
    waitFor("mark");
    // The number of dialog lines is left open: a tap on the middle of the screen leads on, until
    // the finger shows or five taps are spent.
    for (int words = 0; words < 5 && !sees("finger"); ++words) {
        engine().tap({screenSize.width / 2, screenSize.height / 2});
        run(1);
    }
    look("led-full-chapter");
    EXPECT_TRUE(pointsAt("box_3"));
    tapOn("box_3");
    tapOn("Button_get");
    run(1);
    EXPECT_FALSE(isLed());
    // Turning to another page proves that the touches are free again, which a missing guide view
    // alone wouldn't show.
    tapOn("Button_page_1");
    waitFor("Panel_lottery");
}

// --- where it points ---

class Holes : public Led {
protected:
    // What a finger would reach in the middle of a step's hole, and all around it.
    bool liesOnControl(const GuideRow& step) {
        // The place is read without a check, so only steps for which placeOf() gives one may come
        // here. The test below filters for that.
        const Point middle = *placeOf(step);
        // The call below wants a reference to a node even when no guide view is open; the empty
        // node serves then.
        const Node none, *overlay = mgr::ViewMgr().get(view::GUIDE_VIEW);
        const Node* hit = Touches::taker(*engine().scene(), middle, overlay ? *overlay : none);
        while (hit && hit->name() != step.control) hit = hit->parent();
        // The touch may land on a child of the control, so the loop above has climbed through the
        // parents by name. Nothing left means that something else would take the touch.
        if (!hit) return false;
        // A hit alone isn't enough: the control's centre must lie inside the hole as well. With a
        // hole 100 wide it may be less than 50 to either side, so a hole on the mere edge of a
        // large button fails.
        const Point aside = hit->worldBox().centre() - middle;
        return std::abs(aside.x) < static_cast<float>(step.rect[3]) / 2 &&
               std::abs(aside.y) < static_cast<float>(step.rect[4]) / 2;
    }
    std::string whereIs(const GuideRow& step) const {
        const Node* control = seek(step.control);
        // A control that isn't found is reported at -1,-1, so the message can be written even when
        // the control is missing.
        const Point hole = *placeOf(step), is = control ? control->worldBox().centre() : Point{-1, -1};
        return text("points at ", hole.x, ",", hole.y, ", it is at ", is.x, ",", is.y);
    }
    // There has to be at least one card in the line-up, because the first is taken without asking.
    static std::shared_ptr<PackItem> card() { return cache::Pack().getEquipCards().front(); }
    // Brings the control of a step on the screen.
    void show(const GuideRow& step) {
        // Names are compared by their beginning, so one line serves a numbered family such as the
        // boxes. Several of the lines below can apply to one step, and their order matters: page
        // first, then the view over it, then the taps inside that view.
        const auto is = [&](std::string_view start) { return step.control.starts_with(start); };
        BaseScene& main = *mgr::SceneMgr().getMainScene();
        mgr::ViewMgr().closeOpen({view::PACKGETITEM});
        main.changePageView(is("Button_page_1") ? 5 : is("box_") ? 3 : is("head") ? 2 : 1);  // its own button is off
        if (is("btn_chou") || is("Button_7")) main.changeView(0, &view::LUCKYDRAW);
        if (is("Button_7")) tapOn("btn_chou_2");
        if (is("Button_sure"))
            showGotItems({.items = {{231004001, 1}}, .grand = true, .second = GotItems::Second::drawAgain});
        if (is("battle")) {
            // The card is given before the list opens, with a moment for the client to hear of it,
            // so that there is somebody to choose.
            server.player(who).give(231004001, 1);
            run(0.3);
            mgr::ViewMgr().showView(view::BATTLE_LIST, CardWanted{PlaceCardAsk::enterSlot, 3});
        }
        if (is("pages") || is("Button_wear")) main.changePageView(2);
        if (is("Button_5")) mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{{card()}, 1});
        if (is("Button_auto") || is("Button_up") || is("Button_close"))
            mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card()});
        // This button appears only after the automatic choice, and that needs something to feed.
        // So the level and the food come first, the level-up window that would cover the screen is
        // closed, and then the choice is tapped.
        if (is("Button_up")) {
            server.player(who).setProperty(property_index::LV, 3);
            server.player(who).give(221061001, 1);
            run(0.5);
            mgr::ViewMgr().closeOpen({view::LEVEL_UP});
            tapOn("Button_auto");
        }
        if (is("Button_get")) mgr::ViewMgr().showView(view::CHAPTER_AWARD, ChapterBox{2001, 2, ChapterBox::waiting});
        if (is("btnBaoming") || is("btnCai") || is("champion")) {
            const auto wanted = is("btnCai") ? tournament::betsOnEight : tournament::open;
            // The tournament's clock is moved on by what is left of the present state, again and
            // again, until the wanted one is reached. It is fetched anew in each round, so that
            // its state is up to date.
            for (Tournament* all = &tournamentOf(server); all->state() != wanted; all = &tournamentOf(server))
                all->ahead += all->now().left;
            mgr::ViewMgr().showView(view::CONTEST_MAIN);
        } else {
            // For other steps the contest is closed, because it would still lie over their
            // controls from the step before.
            mgr::ViewMgr().closeOpen({view::CONTEST_MAIN});
        }
        if (is("Button_go")) mgr::ViewMgr().showView(view::HONORVIEWTIP, Title{.titleId = 305001});
        run(1.5);
        mgr::ViewMgr().closeOpen({view::DIALOG_VIEW});
        look(text("hole-", step.id, "-", screenSize.height));
    }
};

TEST_F(Holes, LieOnWhatTheyStandFor) {
    for (const float height : {960.0F, 1136.0F, 1386.0F}) {
        // The height is set before the login, so that the screens are laid out for it from the
        // start.
        screenSize.height = height;
        enterAt(9999);
        // The whole table is walked, so a new step is tested without a change here. Rows without a
        // place, and those whose real_pos isn't 0, are passed over.
        for (const GuideRow& step : Table<GuideRow>())
            if (placeOf(step) && step.real_pos == 0) {
                show(step);
                EXPECT_TRUE(liesOnControl(step)) << step.id << " on a screen of " << height << ": " << whereIs(step);
            }
    }
}

// --- what can go wrong ---

TEST_F(Led, HoldsOnlyWhatCanBeReached) {
    enterAt(1001);
    run(1);
    look("led-campaign");
    EXPECT_TRUE(pointsAt("Button_page_3"));
    // While the finger waits for one button, a touch on another must have no effect.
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
    // With its target hidden the guide must give the touches back, or the player would be stuck on
    // a screen that takes none.
    run(0.5);
    tapOn("Button_bag");
    waitFor("PackView");
}

TEST_F(Led, WhoTriesInVainIsLetGo) {
    enterAt(1001);
    run(1);
    // The button's action is replaced by an empty one, so the taps arrive but the page never
    // turns, and the event that the step waits for never comes.
    the("Button_page_3").onTap([] {});
    for (int press = 0; press < 4; ++press) tapOn("Button_page_3");
    run(0.5);
    EXPECT_EQ(kept(), 1004) << "the next lesson";
    EXPECT_TRUE(pointsAt("Panel_lottery")) << "it still shows the way";
    // The finger now only shows the way: unlike before, another button works while it is there.
    tapOn("Button_bag");
    waitFor("PackView");
}

TEST_F(Led, FindsTheWayBack) {
    enterAt(1003);
    // By the table of the first test this event leads from 1003 to 1005. Its target isn't on this
    // page, so the finger is missing after one second and must be back within the next four.
    did("mainview");
    run(1);
    EXPECT_FALSE(sees("finger")) << "the tavern is not there";
    run(4);
    EXPECT_TRUE(pointsAt("Panel_lottery"));
    // The same detour once more makes the guide give up this lesson and go on to 1008, so that
    // nobody is sent back without end.
    did("mainview");
    run(5);
    EXPECT_EQ(kept(), 1008) << "twice is enough";
}

// --- guides that something triggers ---

TEST_F(Led, ANewFunctionLeadsToItsScreen) {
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
    // The new function was shown above, so asking again must not open the window a second time.
    mgr::Guide().openFunc();
    EXPECT_FALSE(sees("OpenFuncView")) << "it was presented";
}

TEST_F(Led, TheTrialHubShowsWhereItsEntriesAre) {
    // The setting is made before the login. The level follows later and brings a level-up window,
    // which has to go before the finger can be checked.
    settings.set("open_modes", *parseJson("[10]"));
    enterAt(9999);
    server.player("ann").setProperty(property_index::LV, 40);
    run(0.5);
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    mgr::Guide().setGuideId(4110);
    G_mainView();
    EXPECT_TRUE(pointsAt("Button_page_5"));
    tapOn("Button_page_5");
    waitFor("FubenView");
    run(1.5);
    look("led-hub");
    EXPECT_TRUE(pointsAt("entry")) << "the last one";
}

TEST_F(Led, ThePresentHasToWait) {
    enterAt(9999);
    server.player("ann").give(item_id::NEIGHBOURS_GIFT, 1);
    tapOn("timedItem");
    waitFor("OpenFuncView");
    run(0.5);
    look("led-present");
    EXPECT_EQ(textOf("left"), uiText("SYS_DEC3", {1, 59, 59}));
    tapOn("use");
    run(0.5);
    // Using it too early closes the window, yet the gift must still be in the pack: a refusal may
    // not use it up.
    EXPECT_FALSE(sees("OpenFuncView"));
    EXPECT_EQ(server.player("ann").held(item_id::NEIGHBOURS_GIFT), 1);
}

// --- the trial hub and the strategy book ---

TEST_F(Led, TheTrialHubKnowsWhatIsOpen) {
    settings.set("open_modes", *parseJson("[]"));
    enterAt(9999);
    mgr::SceneMgr().getMainScene()->changePageView(5);
    run(1);
    look("hub-locked");
    server.player("ann").setProperty(property_index::LV, 26);
    run(0.5);
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    mgr::SceneMgr().getMainScene()->changePageView(5);
    run(1);
    look("hub-trials");
    BaseView& hub = *mgr::ViewMgr().get(view::FUNBENVIEW);
    std::vector<std::string> locked;
    // Only rows with a visible lock are gathered, in the order of the list, so the check covers
    // both which trials are closed at level 26 and how they are sorted.
    for (const auto& row : the<ListView>("list").inner()->children())
        if (row->seek("lock")->visible()) locked.push_back(row->seek<Label>("level")->text());
    EXPECT_THAT(locked, ElementsAre("27级开放", "29级开放", "32级开放", "33级开放"));
    hub.setData(NextStep{trial::tower});
    EXPECT_EQ(toast(), uiText("SYS_OPNE_LV", {27}));
    hub.setData(NextStep{trial::factionWar});
    // Reading a toast takes it away, so the one about level 27 can't be seen here again, and an
    // empty text means that really nothing was said.
    EXPECT_EQ(toast(), "") << "it is not listed";
}

TEST_F(Led, TheStrategyBookLeadsOut) {
    enterAt(9999);
    mgr::ViewMgr().showView(view::STRATEGY);
    run(1);
    look("book-1");
    tapOn("属性是什么意思");
    run(1);
    look("book-intro");
    mgr::ViewMgr().closeView(view::STRATEGY_INTRO);
    tapOn("东西不够用");
    run(1);
    look("book-2");
    tapOn("金币不够");
    run(1);
    look("book-3");
    tapOn("练功岛替你赚钱，你只管睡");
    // An entry that needs a higher level, here 32, answers with a toast and leaves the book open,
    // so the search can go on from there.
    EXPECT_EQ(toast(), uiText("STRATEGY_TIPS1", {32}));
    tapOn("Button_close");
    run(0.5);
    tapOn("材料不够");
    tapOn("战役里弯腰就能捡到");
    run(0.5);
    // An entry that is within reach closes every layer of the book; one left open would cover the
    // screen to which it leads.
    EXPECT_FALSE(sees("StrategyView"));
    EXPECT_FALSE(sees("StrategyView_3"));
    EXPECT_TRUE(sees("Button_page_1"));
}

// --- stories ---

class Stories : public Led {
protected:
    void tell(plot_condition kind, int value) {
        // The counter rises when the story hands control back, so done tells both that it has
        // ended and how often the caller was let on.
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
    // The number of lines before the question isn't fixed here; nine taps are the limit.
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
    // Each told story is added with a comma before its number, and the list is kept on the device.
    EXPECT_EQ(MyUserDefault::getStringForKey(user_default_keys::PLOT_IDS), ",4001");

    tell(plot_condition::chapter, 2001);
    // No time runs between the call and this check: a story that was told before must let its
    // caller go on at once.
    EXPECT_EQ(done, 2);
    enterGame();
    tell(plot_condition::chapter, 2001);
    EXPECT_EQ(done, 3) << "the next day it is still known";
    EXPECT_FALSE(sees("DialogView"));
}

// And nothing hurries him afterwards. On another device he hears it all again, but it is worth nothing any more.
TEST_F(Stories, TakeOneAnswer) {
    enterAt(9999);
    const std::int64_t diamonds = server.player("ann").money(money::diamonds);
    // The first round earns the 60 diamonds. The second forgets the story on the device but not on
    // the server, so the sum must still be the first balance plus 60, and not 120.
    for (const bool again : {false, true}) {
        if (again) MyUserDefault::setStringForKey(user_default_keys::PLOT_IDS, "");
        if (again) enterGame();
        tell(plot_condition::chapter, 2001);
        waitFor("有一点。");
        run(3);
        tapOn("有一点。");
        run(3);
        const std::string said = textOf("words");
        run(1.5);
        // After an answer the words must stay: they are read after three seconds and compared a
        // second and a half later.
        EXPECT_EQ(textOf("words"), said) << "there is time to read it";
        run(40);
        EXPECT_FALSE(sees("DialogView"));
        EXPECT_EQ(toast(), "");
        EXPECT_EQ(server.player("ann").money(money::diamonds), diamonds + 60);
    }
}

TEST_F(Stories, GoOnByThemselves) {
    enterAt(9999);
    // This story runs through without a touch; forty seconds are enough for it to close and call
    // back.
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
    // He skipped before he had answered, so nothing may be paid.
    EXPECT_EQ(server.player("ann").money(money::diamonds), diamonds);
}

// The server is asked directly here, without a client between. The refused answers come before the
// accepted one, which shows that a refusal doesn't use up the question: after none, a foreign one
// and two at once, 1001 still counts, and only then is 1002 too late.
TEST(PlotAnswers, AreWorthSomethingOnce) {
    const TestFolder folder;
    const Engine engine{{.writable = folder.path()}};
    GameServer server;
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
    // Answers belong to a role, so one is created after the login and before the first of them.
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

// --- the first evening ---

// A player who touches what he is shown, and taps on through all that is said.
class FirstEvening : public Led {
protected:
    void follow() {
        // One touch, chosen by what lies on top: a dialog first, by its answer if there is one,
        // then a spoken line, a level-up or the result of a battle, and the finger last. In a
        // battle the finger is left out, and while nothing waits for him only time passes.
        const bool fights = isIn(scene::FIGHT), waits = isOpen(view::FIGHT_WIN) || isOpen(view::FIGHT_OVER);
        const Node *answer = seek("answer"), *finger = fights ? nullptr : seek("finger");
        const Point middle{screenSize.width / 2, screenSize.height / 2};
        if (isOpen(view::DIALOG_VIEW)) engine().tap(answer ? answer->worldBox().centre() : middle);
        else if (sees("mark") || isOpen(view::LEVEL_UP) || (fights && waits)) engine().tap(middle);
        else if (finger) engine().tap(finger->toWorld(Point()));
        run(0.6);
    }
    // From the client's first window; where he has no role yet, through the creation of one and the battle behind it.
    void arrive() {
        start();
        waitFor("start");
        if (sees("LableAccount")) type("LableAccount", who);
        tapOn("start");
        // Which scene comes depends on whether the account has a role, so either one ends the
        // wait. That makes this usable for a first visit as well as for a return.
        waitUntil([] { return isIn(scene::ROLE) || isIn(scene::MAIN); }, "the way in");
        if (isIn(scene::MAIN)) return;
        tapOn("create");
        watchBattle();
    }
    static bool isIn(const char* place) { return mgr::SceneMgr().checkCurScene() == place; }

    static constexpr std::int32_t alone = 1048;  // from this step on

    // As the first lesson has shown it, on the page where it was.
    void tellStories() {
        // The automatic choice is tapped before every check: as long as it finds something to
        // feed, the second button appears and is used; when it doesn't, the loop ends.
        for (tapOn("Button_auto"); sees("Button_up"); tapOn("Button_auto")) {
            tapOn("Button_up");
            run(2);
        }
        look("evening-told");
        tapOn("Button_close");  // there are no more, and he reads where they are found
    }
    // The furthest stage, through what is said on the way. After a defeat he does as he is advised.
    bool winsNext(int chapter, int stage) {
        tapOn("Button_page_3");
        run(2);
        listen();
        engine().tap(the<TableView>("chapters").cell(static_cast<std::size_t>(chapter) - 1)->worldBox().centre());
        run(2);
        listen();
        tapOn(text("stage_", stage));
        listen();
        if (sees("Button_fight")) tapOn("Button_fight");
        listen();
        waitForScene(scene::FIGHT);
        while (isIn(scene::FIGHT) && !isOpen(view::FIGHT_OVER)) follow();
        // The loop above ends either with the defeat window or by leaving the battle, and leaving
        // without that window counts as a victory.
        if (!isOpen(view::FIGHT_OVER)) return true;
        run(2);
        look("evening-defeat");
        tapOn("ItemAward_2");
        waitFor("Button_auto");
        tellStories();
        return false;
    }

    // To the next step that the server keeps.
    std::int32_t goOn(std::int32_t from) {
        // One round takes 0.6 seconds in follow() and 0.3 in kept(), so 400 of them give a step
        // six minutes before the evening counts as stuck.
        for (int touches = 0; touches < 400; ++touches) {
            follow();
            const std::int32_t now = kept();
            if (now != from) return now;
        }
        look("evening-stuck");
        fail("the evening does not go on at ", from);
    }
};

TEST_F(FirstEvening, LeadsThroughTheTown) {
    arrive();
    // Zero is no kept step, so the first call returns whatever the server holds at the beginning.
    // The loop ends at the step from which he goes alone.
    for (std::int32_t step = 0; step != alone;) look(text("evening-", step = goOn(step)));
    Player& player = server.player(who, vars().server_id);
    EXPECT_EQ(player.role().roleLevel, 3);
    EXPECT_EQ(std::ranges::count_if(player.state<Pack>().items,
                                    [](const PackItem& item) { return item.property(item_property::TEAM_SLOT) > 0; }),
              3)
        << "the guest of the tavern stands in the line-up";
    EXPECT_FALSE(isLed());
}

// From there on he goes alone, and feeds nobody until a lost battle advises it.
TEST_F(FirstEvening, LeadsIntoTheSecondChapter) {
    constexpr std::int32_t metTheMarket = 1051;
    arrive();
    for (std::int32_t step = 0; step != alone;) step = goOn(step);
    int defeats = 0;
    const std::pair<int, int> stages[] = {{1, 4}, {1, 5}, {2, 1}};
    // The defeats are counted over all three stages together: the fourth ends the test, wherever
    // it happens. After each one he has fed his cards and tries the same stage again.
    for (const auto& [chapter, stage] : stages)
        while (!winsNext(chapter, stage)) ASSERT_LE(++defeats, 3) << chapter << "-" << stage;
    EXPECT_EQ(kept(), metTheMarket);
    look("evening-second-chapter");
}

// At every single step the line is lost; each second time he also puts the phone away.
TEST_F(FirstEvening, SurvivesEveryLossOnTheWay) {
    arrive();
    std::set<std::int32_t> lostAt;
    for (std::int32_t step = goOn(0); step != alone; step = goOn(step)) {
        // After a loss he may be led to a step that he has seen already. It is played again but
        // not cut off again, or the test might never come to its end.
        if (!lostAt.insert(step).second) continue;
        server.dropLine();
        // The second, fourth and further even losses restart the client; the odd ones stay in it,
        // tap the offer to connect again when it shows, and play on until the start window is
        // back.
        if (lostAt.size() % 2 == 0) {
            arrive();
        } else {
            for (int touches = 0; touches < 400 && !sees("start"); ++touches) {
                const Node* again = seek(uiText("NET_MGR_DESC5"));
                if (again) engine().tap(again->worldBox().centre());
                else follow();  // a battle that has begun is played to its end
                run(0.5);
            }
            tapOn("start");
            waitForScene(scene::MAIN);
        }
    }
    // This guards the test itself: if the way had only a few steps, the loop would pass with
    // hardly a line lost.
    EXPECT_GT(lostAt.size(), 10);
}

// The server has done it, but the line was gone: a second drink would cost half of his diamonds.
TEST_F(FirstEvening, WhatIsDoneIsNotAskedForAgain) {
    arrive();
    Player& player = server.player(who, vars().server_id);
    for (const auto& [step, button, then] : {std::tuple(1006, "Button_7", 1008), {1015, "Button_get", 1016}}) {
        for (std::int32_t now = kept(); now != step;) now = goOn(now);
        run(1);
        // The tap reaches the server but its reply doesn't come back. The diamonds are noted only
        // after that, so whatever the deed itself cost is already gone from the sum.
        loseAnswer([&] { tapOn(button); });
        const std::int64_t diamonds = player.money(money::diamonds);
        tapOn("start");
        waitForScene(scene::MAIN);
        const std::int32_t now = kept();
        // The server may have moved the step along with the deed, or still hold the old one. In
        // the second case he plays on, and must get further without paying again.
        EXPECT_EQ(now == step ? goOn(now) : now, then);
        EXPECT_EQ(player.money(money::diamonds), diamonds);
    }
}

}  // namespace
