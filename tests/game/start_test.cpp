// What lies between the start of the client and its first screens: stored settings, the first scene, the loading
// overlay.
#include <gmock/gmock.h>

#include "game/common/intro.hpp"
#include "game/common/loading.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/utils/user_default.hpp"
#include "platform/video.hpp"
#include "support/running.hpp"

namespace {

// --- stored settings ---

TEST(StoredSettings, BelongToAccountServerAndChannel) {
    Running client;
    vars().debug_accountId = "ab";
    vars().server_id = 12;
    vars().channel_id = 101;
    // Account, server and channel are strung together without a separator: "ab", 12 and 101 give
    // "ab12101".
    EXPECT_EQ(MyUserDefault::getKey(), "ab12101");
    MyUserDefault::setIntegerForKey("level", 7);
    MyUserDefault::setStringForKey("place", "3,4");
    MyUserDefault::setAcount("name", "ab");

    vars().server_id = 13;
    EXPECT_EQ(MyUserDefault::getIntegerForKey("level"), 0);
    EXPECT_EQ(MyUserDefault::getStringForKey("place"), "");
    // This pair does not follow the server: what was written under 12 is read under 13.
    EXPECT_EQ(MyUserDefault::getProjectVersion("name"), "ab");
    EXPECT_THROW(MyUserDefault::setIntegerForKey("", 7), Error);

    vars().server_id = 12;
    EXPECT_EQ(MyUserDefault::getIntegerForKey("level"), 7);
    EXPECT_EQ(MyUserDefault::getStringForKey("place"), "3,4");
}

// --- the first scene ---

struct FirstScene : testing::Test {
    Running client;

    void start(const char* platform) {
        vars().platform = platform;
        // The platform must be set before this call, since it decides whether a film is shown. The
        // step of zero seconds then lets the scene come up without using up any of the film.
        mgr::SceneMgr().joinPreScene();
        client.engine.step(0);
    }
    VideoPlayer* film() {
        // Looks only among the direct children of the root layer, so a film nested deeper would
        // not be found; null means that there is none.
        for (const auto& child : mgr::SceneMgr().getNowShowScene()->getRootLayer()->children())
            if (auto* found = dynamic_cast<VideoPlayer*>(child.get())) return found;
        return nullptr;
    }
    static std::string now() { return mgr::SceneMgr().checkCurScene(); }
};

TEST_F(FirstScene, LeadsOnAtOnceWithoutAFilm) {
    start("win32");
    EXPECT_EQ(now(), scene::LOGIN);
    EXPECT_FALSE(client.app.nous.isVoide);
}

TEST_F(FirstScene, EndsWithTheFilm) {
    start("android");
    EXPECT_EQ(now(), scene::PRE);
    client.run(1);
    EXPECT_EQ(now(), scene::LOGIN);
    EXPECT_TRUE(client.app.nous.isVoide);
}

TEST_F(FirstScene, LetsThePlayerTapTheFilmAwayOnOneKindOfPhone) {
    start("ios");
    // A pause does not end the film here, a tap does; on android it is the other way round.
    film()->report(VideoPlayer::Event::paused);
    EXPECT_EQ(now(), scene::PRE);
    client.engine.tap({320, 480});
    EXPECT_EQ(now(), scene::LOGIN);
}

TEST_F(FirstScene, EndsInTheBackgroundOnTheOther) {
    start("android");
    client.engine.tap({320, 480});
    EXPECT_EQ(now(), scene::PRE);
    film()->report(VideoPlayer::Event::paused);
    EXPECT_EQ(now(), scene::LOGIN);
}

TEST_F(FirstScene, EndsWhenThePlayerComesBack) {
    start("ios");
    announce(IntroWanted{});
    EXPECT_EQ(now(), scene::PRE);
    client.engine.onForeground();
    EXPECT_EQ(now(), scene::LOGIN);
}

// --- the loading overlay ---

struct Overlay : testing::Test {
    Running client;
    std::string done;

    Overlay() {
        // The scene has to be registered under its name before it can be loaded. The step then
        // brings it up, so that blocks() finds it as the current one.
        registerScene("Empty", [] { return std::make_shared<BaseScene>(); });
        mgr::SceneMgr().LoadingScene("Empty");
        client.engine.step(0);
    }
    std::function<void()> note(const char* what) {
        // Adds to the end, so the text tells order and number: "BC" means that B and C ran once
        // each and A did not run.
        return [this, what] { done += what; };
    }
    static bool open() { return mgr::ViewMgr().get(view::LOADING_VIEW) != nullptr; }
    bool blocks() {
        bool passed = false;
        // Puts a node as large as the screen below the rest and taps: if the tap reaches it,
        // nothing above holds it back. Its action refers to a local variable, so the node must be
        // gone before the return.
        Node* below = mgr::SceneMgr().getNowShowScene()->add<Node>();
        below->setDepth(-1);
        below->setSize(client.engine.screen());
        below->onTap([&] { passed = true; });
        client.engine.tap({100, 100});
        below->remove();
        return !passed;
    }
};

TEST_F(Overlay, GoesAtOnceWithoutAnEndAction) {
    G_Loading();
    G_Loading(true);  // the plain one stays
    EXPECT_TRUE(open());
    EXPECT_TRUE(blocks());
    client.run(0.3);
    G_LoadingEnd();
    EXPECT_FALSE(open());

    mgr::ViewMgr().showView(view::LOADING_VIEW, LoadingStyle{.quiet = true});
    EXPECT_FALSE(blocks());
}

TEST_F(Overlay, IsSeenForASecondBeforeItsEndActionRuns) {
    G_Loading();
    client.run(0.3);
    G_LoadingEnd(note("A"));
    G_LoadingEnd(note("B"));  // takes the place of the first
    // The second counts from the opening, not from the call that ends it: 0.3 + 0.6 = 0.9 is still
    // too early, 1.1 is past it.
    client.run(0.6);
    EXPECT_TRUE(open());
    EXPECT_EQ(done, "");
    client.run(0.2);
    EXPECT_FALSE(open());
    EXPECT_EQ(done, "B");

    G_Loading();
    // By now the overlay has been open for more than a second, so the end action runs within the
    // call.
    client.run(2);
    EXPECT_TRUE(open());
    G_LoadingEnd(note("C"));
    EXPECT_FALSE(open());
    EXPECT_EQ(done, "BC");
}

TEST_F(Overlay, DropsAnEndActionThatAPlainEndOvertakes) {
    G_Loading();
    G_LoadingEnd(note("A"));
    G_LoadingEnd();
    EXPECT_FALSE(open());
    client.run(2);
    EXPECT_EQ(done, "");
}

TEST_F(Overlay, RunsAnEndActionAlsoWhenItIsNotOpen) {
    G_LoadingEnd(note("A"));
    EXPECT_EQ(done, "A");
}

}  // namespace
