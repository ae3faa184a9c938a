// How screens come, stay and go: the view manager, the scenes and the main scene's pages.
#include "game/manager/view.hpp"

#include <gtest/gtest.h>

#include "game/base/player_events.hpp"
#include "game/common/main_events.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/scenes/main_scene.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/horn.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/tips.hpp"
#include "support/running.hpp"

namespace {

// Stands in for any screen. All probes are of one type, so the view's name decides which
// preparation runs in init. The using lines open inherited members to the tests.
struct Probe : BaseView {
    using BaseView::addSelfView;
    using BaseView::askAgain;
    using BaseView::widget;
    using Prepare = std::function<void(Probe&)>;
    static inline std::map<std::string_view, Prepare> prepared;

    void init() override {
        // Set before the preparation runs, so that the preparation can choose another layer.
        showtype = view_show_type::UI;
        if (const Prepare& prepare = prepared[viewName().constant]) prepare(*this);
    }
};

// Takes the place of a screen while it lives. `prepare` is its `init`.
class Screen {
public:
    explicit Screen(const ViewName& name, Probe::Prepare prepare = {}) : name_(name) {
        Probe::prepared[name.constant] = std::move(prepare);
        // registerView hands back the maker that was there before, and the destructor puts it
        // back. Views that are already open are not touched by that.
        before_ = registerView(name, []() -> std::shared_ptr<BaseView> { return std::make_shared<Probe>(); });
    }
    ~Screen() { registerView(name_, before_); }
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    // Looks the view up at each call: null once it is closed, and the new object after it was
    // built again.
    BaseView* operator->() const { return mgr::ViewMgr().get(name_); }
    bool isOpen() const { return operator->() && operator->()->onStage(); }

private:
    // Only a reference is kept, so the name must outlive the Screen; the constants in `view` do.
    const ViewName& name_;
    ViewMaker before_;
};

class Views : public ::testing::Test {
protected:
    Views() {
        for (const char* name : {"One", "Other"}) registerScene(name, [] { return std::make_shared<BaseScene>(); });
        go("One");
    }
    void go(const char* scene) {
        mgr::SceneMgr().LoadingScene(scene);
        // A requested switch is completed by the engine, so without this step the test would go on
        // before the scene is entered.
        client.engine.step();
    }

    Running client;
};

// `made` counts calls of init. Showing an open or a hidden view reuses the object, so it stays at
// 1; after the close, showTipsView builds a new one on each of its two calls, which makes 3.
TEST_F(Views, AreShownAgainAsTheyAre) {
    int made = 0;
    const Screen bag(view::PACK, [&](Probe&) { ++made; });
    BaseView* open = mgr::ViewMgr().showView(view::PACK);
    EXPECT_EQ(mgr::ViewMgr().showView(view::PACK), open);
    // With HIDE, closeSelfView only takes the view off the stage and keeps the object for the next
    // showView.
    open->ColseType = view_close_type::HIDE;
    open->closeSelfView();
    client.run(1);
    EXPECT_FALSE(bag.isOpen());
    EXPECT_EQ(mgr::ViewMgr().showView(view::PACK), open);
    EXPECT_TRUE(bag.isOpen());
    EXPECT_EQ(made, 1);

    mgr::ViewMgr().closeView(view::PACK);
    EXPECT_EQ(mgr::ViewMgr().get(view::PACK), nullptr);
    mgr::ViewMgr().showTipsView(view::PACK);
    mgr::ViewMgr().showTipsView(view::PACK);
    EXPECT_EQ(made, 3);
}

TEST_F(Views, GoWithTheirSceneUnlessTheyAreKept) {
    // The arena is kept by viewSave when its scene goes; the bag is not.
    const Screen bag(view::PACK), arena(view::ATHLETICS, [](BaseView&view) { view.viewSave = true; });
    mgr::ViewMgr().showView(view::PACK);
    BaseView* kept = mgr::ViewMgr().showView(view::ATHLETICS);
    int seconds = 0;
    // The timer stands still off the stage. It ticks twice in 2.5 seconds, not at all in the 5
    // seconds away, and a third time within a second of coming back.
    kept->every(1, [&] { ++seconds; });
    client.run(2.5);
    go("Other");
    EXPECT_EQ(mgr::ViewMgr().get(view::PACK), nullptr);
    client.run(5);
    EXPECT_EQ(seconds, 2);
    EXPECT_EQ(mgr::ViewMgr().showView(view::ATHLETICS), kept);
    client.run(1);
    EXPECT_EQ(seconds, 3);
}

// Whatever kept it off the stage: what it shows is of yesterday, or of before the line was lost.
TEST_F(Views, AskAgainForWhatTheyHaveMissed) {
    int asked = 0;
    const auto asks = [&](Probe& view) { view.askAgain([&] { ++asked; }); };
    // Switches the scene, shows both screens and returns how often they asked, setting the count
    // back to zero for the next check.
    const auto comesBack = [&](const char* scene) {
        go(scene);
        mgr::ViewMgr().showView(view::PACK);
        mgr::ViewMgr().showView(view::ATHLETICS);
        client.run(0.1);
        return std::exchange(asked, 0);
    };
    const Screen bag(view::PACK, asks), arena(view::ATHLETICS, [&](Probe&view) {
        view.viewSave = true;
        asks(view);
    });
    EXPECT_EQ(comesBack("One"), 0);
    EXPECT_EQ(comesBack("Other"), 0) << "nothing has happened";
    announce(DayChanged{});
    EXPECT_EQ(std::exchange(asked, 0), 2);
    // The plus turns each lambda into a plain function pointer; the list needs elements of one
    // type, and every lambda has its own.
    for (const auto& happens :
         {+[] { announce(DayChanged{}); }, +[] { announce(ReconnectReply{}); }, +[] { announce(TimeJumped{}); }}) {
        go("One");  // a battle
        // Nothing is asked while the screens are away. It is made up for when they return, and
        // once only: the next return without news gives 0.
        happens();
        happens();
        EXPECT_EQ(asked, 0);
        EXPECT_EQ(comesBack("Other"), 2);
        go("One");
        EXPECT_EQ(comesBack("Other"), 0) << "they know";
    }

    bag->ColseType = view_close_type::HIDE;
    bag->closeSelfView();
    announce(DayChanged{});
    // Only the arena is on stage and asks at once. The hidden bag asks when it is shown again.
    EXPECT_EQ(std::exchange(asked, 0), 1);
    mgr::ViewMgr().showView(view::PACK);
    client.run(0.1);
    EXPECT_EQ(asked, 1);
}

// The page bar opens the first page while the main scene is still being built.
TEST_F(Views, AreKnownWhileTheirSceneIsBeingPrepared) {
    struct Busy : BaseScene {
        void loading(const std::function<void()>& done) override {
            // The view goes into the scene that is still loading, and the manager must find it
            // there although the switch is not finished. Closing it must also take it out of the
            // root layer, so that one child is left after the second addNew.
            BaseView* first = addNew(view::PACK);
            EXPECT_EQ(mgr::ViewMgr().get(view::PACK), first);
            mgr::ViewMgr().closeView(view::PACK);
            EXPECT_NE(addNew(view::PACK), first);
            EXPECT_EQ(getRootLayer()->children().size(), 1U);
            done();
        }
    };
    registerScene("Busy", []() -> std::shared_ptr<BaseScene> { return std::make_shared<Busy>(); });
    const Screen bag(view::PACK);
    // A view of the same name is open in the old scene, so a lookup during loading could find the
    // wrong one.
    mgr::ViewMgr().showView(view::PACK);
    go("Busy");
    EXPECT_TRUE(bag.isOpen());
}

TEST_F(Views, GrowOutOfThePointThatWasTouched) {
    // The Screen ends with this lambda, but the view it made stays open, so the pointer remains
    // good. showTipsView builds a new view at each call, and so every call gets its own settings.
    const auto open = [&](openWinAction how, bool clear = false) {
        const Screen bag(view::PACK, [&](Probe& view) {
            view.actionType = how;
            view.bBackGround = clear;
            view.addSelfView("Loading");
        });
        return static_cast<Probe*>(mgr::ViewMgr().showTipsView(view::PACK));
    };
    vars().g_click = {100, 200};
    const Probe* view = open(openWinAction::CLICK_TO_CENTER);
    EXPECT_EQ(view->widget()->position(), (Point{100, 200}));
    // The anchor is the touched point as a share of the 640 by 960 screen. Growing around it, the
    // widget ends up covering the screen exactly: 100 - 100/640 * 640 = 0 for its left edge.
    EXPECT_EQ(view->widget()->anchor(), (Point{100.0F / 640, 200.0F / 960}));
    EXPECT_LT(view->widget()->scaleX(), 0.01F);
    // The first child is the dark backdrop behind the widget. It is fully clear when bBackGround
    // is set, and absent without an opening action, which leaves one child.
    EXPECT_EQ(view->children().front()->opacity(), 150);
    client.run(0.4);
    EXPECT_EQ(view->widget()->scaleX(), 1);
    EXPECT_EQ(view->widget()->box(), (Rect{0, 0, 640, 960}));

    EXPECT_EQ(open(openWinAction::CLICK_TO_CENTER, true)->children().front()->opacity(), 0);
    EXPECT_EQ(open(openWinAction::NONE)->children().size(), 1U);
    vars().noAction = true;  // holds once
    EXPECT_EQ(open(openWinAction::CENTER_TO_CENTER)->children().size(), 1U);
    EXPECT_EQ(open(openWinAction::CENTER_TO_CENTER)->children().size(), 2U);
}

TEST_F(Views, OneSceneSwitchIsCarriedOutAtATime) {
    // Asks for another scene from within its own loading, the most awkward moment for a second
    // request.
    struct Impatient : BaseScene {
        void loading(const std::function<void()>& done) override {
            mgr::SceneMgr().LoadingScene("One");
            done();
        }
    };
    registerScene("Impatient", []() -> std::shared_ptr<BaseScene> { return std::make_shared<Impatient>(); });
    std::string entered;
    // Each request adds its letter when its scene is entered. Three are made before the engine
    // steps, and only the last may get there, so "c" alone remains.
    const auto note = [&](const char* what) { return SceneOptions{.completeCallFun = [&, what] { entered += what; }}; };
    mgr::SceneMgr().LoadingScene("Impatient", note("a"));
    EXPECT_EQ(mgr::SceneMgr().checkCurScene(), "Impatient");
    mgr::SceneMgr().LoadingScene("Impatient", note("b"));
    mgr::SceneMgr().LoadingScene("Other", note("c"));
    EXPECT_EQ(mgr::SceneMgr().lastSceneName(), "Impatient");
    client.engine.step();
    EXPECT_EQ(entered, "c");
}

// --- the main scene ---

class Pages : public Views {
protected:
    // The members below are built before this body runs, so the main scene already finds the
    // probes registered when it opens its bars and first page.
    Pages() {
        go(scene::MAIN);
        wish = hear<PageBarWish>([this](const PageBarWish& wanted) { bar = wanted; });
    }
    MainScene& main() { return static_cast<MainScene&>(*mgr::SceneMgr().getMainScene()); }
    // Makes a preparation that only puts the probe on the given layer.
    static Probe::Prepare on(view_show_type layer) {
        return [layer](Probe& view) { view.showtype = layer; };
    }

    Screen pageBar{view::MAIN_TOP_LAYER, on(view_show_type::OTHER)}, ticker{view::HORNTIPS, on(view_show_type::OTHER)};
    Screen head{view::HEAD, on(view_show_type::TOP)}, guildBar{view::GUILD_BAR, on(view_show_type::OTHER)};
    // The guild page does without the head view through ShowAll and brings the guild bar through
    // bottomType 2.
    Screen home{view::MAIN}, bag{view::PACK}, guild{view::GUILD_VIEW, [](BaseView&view) {
                                                        view.showtype = view_show_type::UI;
                                                        view.ShowAll = true;
                                                        view.bottomType = 2;
                                                    }};
    // Keeps the subscription alive as long as the fixture; `bar` holds the latest wish heard.
    Hearing wish;
    PageBarWish bar;
};

TEST_F(Pages, TakeThePlaceOfWhatIsOpenButNotOfTheBars) {
    const Screen dialog(view::TIPS, on(view_show_type::TOP)), hub(view::ACTIVITY, on(view_show_type::TIPS)),
        guide(view::GUIDE_VIEW, on(view_show_type::GUIDE)), trouble(view::NET_REST_TIPS, on(view_show_type::NET)),
        debug(view::DEBUG, on(view_show_type::UI));
    BaseView* first = main().changeView(1);
    for (const ViewName* name : {&view::TIPS, &view::ACTIVITY, &view::GUIDE_VIEW, &view::NET_REST_TIPS})
        mgr::ViewMgr().showView(*name);
    // Debug has the same show type as a page, but the explicit layer 1000 puts it on layer 7, out
    // of reach of the page change.
    mgr::ViewMgr().showView(view::DEBUG, {}, {.layer = 1000});
    EXPECT_EQ(debug->parent(), main().getLayer(7));

    // Asking for the page that is open builds it anew. Screens on the TOP and TIPS layers go with
    // the old page, while the bars, the guide and the network message stay.
    EXPECT_NE(main().changeView(1), first);
    EXPECT_TRUE(home.isOpen() && head.isOpen() && pageBar.isOpen() && ticker.isOpen());
    EXPECT_TRUE(guide.isOpen() && trouble.isOpen() && debug.isOpen());
    EXPECT_FALSE(dialog.isOpen() || hub.isOpen());
    // An unknown page number gives null and must leave the current page open.
    EXPECT_EQ(main().changeView(99), nullptr);
    EXPECT_TRUE(home.isOpen());
}

TEST_F(Pages, SayWhichBarsTheyWant) {
    main().changeView(1);
    EXPECT_TRUE(bar.shown && bar.buttons && bar.chatButton);
    // Twice within one frame.
    for (int turn = 0; turn < 2; ++turn) {
        // No engine step lies between the changes, so bars have to go and come back at once and
        // not on the next frame.
        main().changeView(0, &view::GUILD_VIEW);
        EXPECT_TRUE(guildBar.isOpen());
        EXPECT_FALSE(head.isOpen() || bar.buttons || bar.chatButton);
        main().changeView(1);
        EXPECT_FALSE(guildBar.isOpen());
        EXPECT_TRUE(head.isOpen());
    }
    main().changeView(0, &view::GUILD_VIEW);
    EXPECT_TRUE(guildBar.isOpen());
}

// Screens are asked from the top down: withHead wants the head view, ShowAll does without it, and
// a screen that sets neither, like the dialog, is passed over.
TEST_F(Pages, TheTopmostScreenThatSaysSoDecidesOnTheHeadView) {
    const Screen growth(view::PROMOTE_LV, [](Probe& view) { view.withHead = true; });
    const Screen comparison(view::ATHLETICS_COMPARE, [](Probe& view) { view.ShowAll = true; });
    const Screen dialog(view::TIPS);
    main().changeView(0, &view::GUILD_VIEW);
    mgr::ViewMgr().showView(view::PROMOTE_LV);
    mgr::ViewMgr().showView(view::TIPS);
    EXPECT_TRUE(head.isOpen());
    mgr::ViewMgr().showView(view::ATHLETICS_COMPARE);
    EXPECT_FALSE(head.isOpen());
    // With the growth screen hidden and the comparison closed, the dialog has no say and the guild
    // page decides. Showing the growth screen again brings the head view back.
    mgr::ViewMgr().hideView(view::PROMOTE_LV.key);
    mgr::ViewMgr().closeView(view::ATHLETICS_COMPARE);
    EXPECT_FALSE(head.isOpen()) << "the page below does without";
    mgr::ViewMgr().showView(view::PROMOTE_LV);
    EXPECT_TRUE(head.isOpen());
}

}  // namespace
