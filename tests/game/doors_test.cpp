// Screens that stand beside others: their doors open with the player's level, and lead back.
#include "game/common/navigation.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/runes.hpp"
#include "game/screens/strategy.hpp"
#include "game/screens/tasks.hpp"
#include "message/pack.hpp"
#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "support/play.hpp"

namespace {

// Puts the player just below or exactly at the level of a door and tries it. The levels come from
// the game's own rules, so the tests follow when these are changed.
class Doors : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // Can be called again within a test to grow further. The role is created only the first time,
    // and he enters anew each time so that the screens are built for the new level.
    void growTo(std::int64_t level) {
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperty(property_index::LV, level);
        enterGame();
        run(0.5);
    }
    void openLineUp() {
        goTo(view::FORMATION);
        waitFor("Button_helpers");
        run(1);
    }
};

TEST_F(Doors, OfTheLineUp) {
    // One level below the gate, so a door that opens too early is noticed.
    growTo(gate("runes").integer() - 1);
    openLineUp();
    EXPECT_FALSE(sees("Button_runes") || sees("Button_orchard"));

    // All three doors are tried at this level, so the orchard's gate must not lie below that of
    // the runes.
    growTo(gate("orchard").integer());
    for (const auto& [button, screen] : {std::pair{"Button_runes", &view::WORN},
                                         {"Button_orchard", &view::FRUIT_COMPOSE_PAGE},
                                         {"Button_helpers", &view::CRADFRIEND}}) {
        SCOPED_TRACE(button);
        openLineUp();
        tapOn(button);
        // A second tap on the same spot, as from a hasty finger. It must not open the screen
        // twice, since a single close has to lead back to the line-up.
        engine().tap(engine().lastTouch());
        waitUntil([screen] { return isOpen(*screen); }, button);
        run(1);
        look(button);
        tapOn("Button_close");
        waitUntil([screen] { return !isOpen(*screen); }, "the way back");
        run(0.5);
        EXPECT_TRUE(isOpen(view::FORMATION));
    }
}

TEST_F(Doors, OfThePlayersOwnPage) {
    growTo(gate("strategy").integer() - 1);
    mgr::ViewMgr().showView(view::ROLE);
    tapOn("Button_strategy");
    // A closed door only says which level it needs, and his own page stays open. An open one takes
    // the place of that page.
    EXPECT_EQ(toast(), uiText("SYS_OPNE_LV", {gate("strategy").integer()}));
    EXPECT_TRUE(isOpen(view::ROLE));
    tapOn("Button_achievements");
    waitUntil([] { return isOpen(view::ACHIEVEMENTVIEW) && !isOpen(view::ROLE); }, "the achievements");

    growTo(gate("strategy").integer());
    mgr::ViewMgr().showView(view::ROLE);
    tapOn("Button_strategy");
    waitUntil([] { return isOpen(view::STRATEGY) && !isOpen(view::ROLE); }, "the book");
    run(1);
    // Closing the book leads to the town and not back to the page it was opened from.
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
}

TEST_F(Doors, FromAMaterialToItsSale) {
    constexpr ItemId leaf = 710103002;
    createRole();
    // Given before he enters, so the leaves are in the pack from the start. One of the three is
    // sold, which leaves 2.
    me().give(leaf, 3);
    growTo(30);
    G_openItem(leaf);
    run(1);
    look("material");
    EXPECT_TRUE(sees("Button_sell"));
    tapOn("Button_sell");
    run(1);
    look("sale");
    tapOn("Button_sell");  // now the dialog's own
    waitUntil([] { return !isOpen(view::FRUIT_COMPOSE_SELL); }, "the sale");
    EXPECT_EQ(me().held(leaf), 2);
    // Opened again to see that the client has the server's new count too.
    G_openItem(leaf);
    waitFor(text(uiText("RES_RES_08"), ":", 2));
}

}  // namespace
