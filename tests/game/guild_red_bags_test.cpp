// A player below the tree of his guild's red bags.
#include "message/guild_red_bags.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/red_bags.hpp"
#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Sends and opens red bags in a guild of two, with ann playing through the client and bob speaking
// to the server through a connection of his own. The fixture makes both members and sets their
// levels and diamonds before ann enters, so that a test can start at once from either side. The
// last test leaves this setup aside and joins a guild that already exists, where the progress of
// many members and a long list can be seen.
class BelowTheTree : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // Leaves ann with exactly the given diamonds. The default level is the lowest at which she may
    // give; 19 is refused.
    void goToTheTree(std::int64_t diamonds, std::int32_t level = 20) {
        createRole();
        createRole("bob");
        admit(server, foundedBy(me()), server.player("bob").role().roleId);
        // Bob logs in here because bobSends uses the same connection later.
        bob.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
        server.player("bob").role().roleLevel = 20;
        server.player("bob").earn(money::diamonds, 1000);
        me().setProperty(property_index::LV, level);
        me().pay(money::diamonds, me().money(money::diamonds) - diamonds);
        enterGame();
        goTo(view::GUILD_VIEW, 1);
        waitFor("bag_0");
        run(0.5);
    }
    // A failed ASSERT leaves only this helper, not the test that called it.
    void bobSends(std::int32_t kind) { ASSERT_EQ(bob.ask(SendGuildBagAsk{SendGuildBagAsk::buy, kind}).status, 0); }
    // Looks for the button inside one bag, since several bags have a child of the same name. The
    // step lets the engine handle the tap before the caller reads a toast.
    void tapIn(std::string_view bag, std::string_view what) {
        engine().tap(the(bag).find(what)->worldBox().centre());
        engine().step();
    }

    Caller bob{server};
};

TEST_F(BelowTheTree, HeHangsOneUp) {
    goToTheTree(149);
    look("bags");
    tapIn("bag_2", "send");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    run(0.5);
    tapIn("bag_1", "send");
    waitFor(uiText("SURE"));
    look("bags-ask");
    loseAnswer([&] { tapOn(uiText("SURE")); });
    waitUntil([&] { return the("bag_1").find("sent")->visible(); }, "its mark, after the line was lost");
    // 149 - 100 = 49: the bag is paid once although the answer was lost.
    EXPECT_EQ(me().money(money::diamonds), 49);
    EXPECT_FALSE(the("bag_1").find("send")->touchable());
    look("bags-sent");

    // What he has given he can take a share of.
    tapOn("tab_2");
    tapTwice("bag");
    waitUntil([] { return isOpen(view::REDBAG_DETAIL); }, "who has got what");
    look("bags-grabbed");
    // How big the share is stays open; it only has to raise the 49 that were left.
    EXPECT_GT(me().money(money::diamonds), 49);
    tapOn("Button_close");
    waitFor(uiText("GUILD_RED_NONE"));
    EXPECT_EQ(badge("tab_2"), "");
}

TEST_F(BelowTheTree, HeIsTooYoungToGive) {
    goToTheTree(1000, 19);
    tapIn("bag_0", "send");
    EXPECT_EQ(toast(), uiText("GUILD_RED_DEC_21", {20}));
    EXPECT_EQ(me().money(money::diamonds), 1000);
}

TEST_F(BelowTheTree, HeSeesWhatOthersGive) {
    goToTheTree(0);
    tapOn("tab_2");
    waitFor(uiText("GUILD_RED_NONE"));
    // Bob sends while ann already looks at the empty list, so the bags must appear without her
    // reopening it. Cells count from zero: cell 1 stands for the second bag.
    for (const std::int32_t kind : {guild::goldBag, guild::pointsBag}) bobSends(kind);
    waitUntil([&] { return the<TableView>("hanging").cell(1) != nullptr; }, "both of them");
    EXPECT_EQ(badge("tab_2"), "dot");
    look("bags-hanging");

    tapOn(uiTexts("GUILD_RED_KINDS")[guild::pointsBag].text());
    waitUntil([] { return isOpen(view::REDBAG_DETAIL); }, "who has got what");
    EXPECT_GT(me().money(money::guildPoints), 0);
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    tapOn("who");
    waitUntil([] { return isOpen(view::REDBAG_DETAIL); }, "the same once more");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    // Somebody else was quicker.
    server.trouble.refuse[GrabGuildBagAsk::id] = status::notHere;
    // The server now refuses this request with notHere, which plays the lost race without a third
    // player.
    tapOn("bag");
    waitUntil([&] { return toast() == uiText("GUILD_RED_DEC_16"); }, "that he came too late");
    run(1);
    tapOn("Button_close");
    EXPECT_TRUE(isOpen(view::GUILD_VIEW));
}

// A guild of the town, in the evening.
TEST_F(BelowTheTree, ManyOfThemOpenChests) {
    createRole();
    me().setProperty(property_index::LV, 20);
    Guild& guild = guilds(server).front();
    ASSERT_EQ(admit(server, guild, me().role().roleId), 0);
    enterGame();
    // The clock is moved after entering, so the mark at the third tab has to appear in a running
    // game.
    engine().setWallTime(engine().wallTime() + 14.0 * anHour);
    goTo(view::GUILD_VIEW, 1);
    waitUntil([&] { return badge("tab_3") == "dot"; }, "a mark");
    run(0.5);
    tapOn("tab_3");
    run(0.5);
    look("welfare");
    const std::int64_t gold = me().money(money::gold);
    tapOn("next");
    tapTwice("Button_get");
    waitUntil([&] { return me().money(money::gold) == gold + 50'000; }, "its gold");
    run(1);
    look("welfare-got");
    tapOn("Button_sure");
    run(0.5);
    engine().tap({screenSize.width / 2, 20});
    run(0.5);

    // More of them hang there than the server tells at once.
    tapOn("tab_2");
    run(0.5);
    look("bags-many");
    auto& hanging = the<TableView>("hanging");
    // Scrolls again at every poll, because the list grows when the next page arrives. The comma
    // expression yields its right side: cell 11, the twelfth bag, must exist.
    waitUntil([&] { return hanging.scrollTo(100), hanging.cell(11) != nullptr; }, "those of the second page");
}

}  // namespace
