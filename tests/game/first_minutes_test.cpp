// The first ten minutes of a player, by touches alone: from the first window through everything that is there, over a
// lost line, and back the next day.
#include "game/cache/player_cache.hpp"
#include "game/common/main_pages.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/welcome.hpp"
#include "support/play.hpp"

namespace {

class FirstMinutes : public Play {
protected:
    // A look at a screen behind a button; then its close button, or the first page, leads back.
    void visit(const std::string& button, const ViewName& screen) {
        tapOn(button);
        waitUntil([&] { return mgr::ViewMgr().get(screen); }, screen.constant);
        run(1);
        look(text("first-", screen.className));
        tapOn(sees("Button_close") ? "Button_close" : "Button_page_1");
        waitUntil([&] { return !mgr::ViewMgr().get(screen); }, text(screen.constant, " to close"));
    }
};

TEST_F(FirstMinutes, AreWithoutAHitch) {
    // Into the town, with a new role.
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    tapOn("random");
    tapOn("create");

    // The evening on which the sun stopped.
    waitForScene(scene::FIGHT);
    run(5);
    look("first-battle");
    watchBattle();

    // Somebody has kept him some soup. It isn't done yet.
    waitFor("cook");
    run(1);
    look("first-kitchen");
    tapOn("Button_free");
    EXPECT_TRUE(mgr::ViewMgr().get(view::ACT_FIRST_CHANGE));
    EXPECT_FALSE(mgr::ViewMgr().get(view::GUIDE_VIEW));
    tapOn("Button_close");
    waitFor("Panel_lottery");
    run(2);
    look("first-guide");
    mgr::Guide().killGuide();  // he looks around by himself; the evening that it leads through has its own test

    // Every page that there is. Those that are not say so, and the town stays.
    for (int page = 2; page <= 6; ++page) {
        tapOn(text("Button_page_", page));
        run(0.5);
        if (!mgr::ViewMgr().get(view::MAIN)) look(text("first-page-", page));
        listen();
        tapOn("Button_page_1");
        waitFor("Panel_lottery");
    }

    // Who am I, and what do I carry?
    visit("Image_21_1_1", view::ROLE);
    visit("Button_bag", view::PACK);
    tapOn("Button_bag");
    for (int tab = 7; tab >= 1; --tab) {
        tapOn(text("Button_tab_", tab));
        run(0.3);
    }
    constexpr std::int32_t bread = 221011001;
    const auto carried = [&] { return server.player("ann", vars().server_id).held(bread); };
    server.player("ann", vars().server_id).setProperty(property_index::TILI, 50);  // he was busy
    const std::int64_t before = carried();
    engine().tap({the("Button_Using").worldBox().centre().x, the("黑麦面包").worldBox().centre().y});
    run(1);
    look("first-use");
    waitUntil([&] { return carried() < before; }, "the bread to be eaten");
    run(1);
    look("first-bread");

    // A tunnel.
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC1"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");

    // The next day.
    const std::string name = cache::Player().getName();
    start();
    tapOn("start");
    waitForScene(scene::MAIN);
    waitFor("Panel_lottery");
    EXPECT_EQ(cache::Player().getName(), name);
    EXPECT_LT(carried(), before);
}

}  // namespace
