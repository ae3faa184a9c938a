// A player in his guild's shop.
#include "game/common/entrances.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shop.hpp"
#include "message/rules/guild.hpp"
#include "server/guild.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Buys with guild contribution in the guild's shop and checks both goods and balance on the
// server. The helpers reach a row by its place in the table and tap its own button, with short
// pauses around the tap. A player without a guild is turned away to the list of guilds.
class InTheGuildShop : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // The cell is dereferenced unchecked, so the row must already be built.
    Node& rowOf(std::size_t place) { return *the<TableView>("offers").cell(place); }
    void tapBuy(std::size_t place) {
        run(0.3);
        engine().tap(rowOf(place).find("buy")->worldBox().centre());
        run(0.3);
    }
};

TEST_F(InTheGuildShop, ContributionIsMoney) {
    createRole();
    foundedBy(me());
    enterGame();
    *me().state<Money>().ofType(money::guildPoints) = 6000;  // the hall tells him
    tapOn("Panel_guild");
    waitFor("shop");
    tapOn("shop");
    waitFor(uiText("GUILD_TEXT45"));
    look("guildShop");

    tapBuy(0);  // too dear: he reads where there is more
    waitUntil([] { return isOpen(view::PRO_TIPS); }, "where contribution comes from");
    mgr::ViewMgr().closeOpen({view::PRO_TIPS});
    tapBuy(2);
    waitUntil([] { return isOpen(view::PLURAL_BUY_TIPSVIEW); }, "how many");
    look("guildShopAmount");
    loseAnswer([&] { tapOn("Button_sure"); });
    // Places count from zero and table ids from one: row 2 is exchange 3.
    const ItemId wax = guildTables().exchanges.find(3)->itemId;
    waitUntil([&] { return me().held(wax) == 1; }, "a candle");
    // One candle costs 2500, so 6000 becomes 3500; a repeated purchase would leave 1000.
    EXPECT_EQ(me().money(money::guildPoints), 3500);
    tapOn("Button_close");
    EXPECT_TRUE(isOpen(view::GUILD_VIEW));
}

TEST_F(InTheGuildShop, OnlyMembersAreServed) {
    // No guild is founded here, which is what the shop has to notice.
    enterGame();
    goTo(view::GUILD_SHOP);
    EXPECT_EQ(toast(), uiText("GUILD_DEC_66"));
    waitUntil([] { return isOpen(view::GUILD_LIST); }, "guilds to join");
}

}  // namespace
