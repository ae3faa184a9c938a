// A week among the stars, by touches.
#include "game/screens/championship.hpp"
#include "game/cache/championship_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "support/play.hpp"

namespace {

using namespace championship;

// me() is the player on the server, state() the client's cached answer. goThere() must come first,
// as goOnTo() needs her session.
class AmongTheStars : public Play {
protected:
    Player& me() { return server.player("ann"); }
    static const ChampionshipReply& state() { return cache::Championship().state; }
    // Level and gold are set before entering, so she has them from the start. The cached state is
    // 0 until the first answer arrives, hence the wait for more than that.
    void goThere() {
        createRole();
        me().setProperty(property_index::LV, 60);
        me().earn(money::gold, 200'000);
        enterGame();
        goTo(view::FUNBENVIEW);
        waitUntil([] { return isOpen(view::FUNBENVIEW); }, "the modes");
        mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{trial::championship});
        waitUntil([] { return state().state > 0; }, "how it stands");
        run(0.5);
    }
    // Moves the server on one stage at a time and asks anew, until both stage and number left fit.
    // Both are needed, since betting comes with all seats and again with 4. The wanted stage has
    // to lie ahead.
    void goOnTo(State wanted, std::int32_t left) {
        while (state().state != wanted || state().left() != left) {
            const auto before = std::pair(state().state, state().left());
            Commands::run(*me().session, "championship");
            request(ChampionshipAsk{});
            waitUntil([=] { return std::pair(state().state, state().left()) != before; }, "what follows");
        }
        run(0.5);
    }
};

TEST_F(AmongTheStars, HeBetsWatchesAndWorships) {
    goThere();
    goOnTo(groups, seats);
    look("star-groups");
    tapOn("groups");
    waitFor("look");
    run(0.5);
    tapOn("tab_2");
    run(1);
    look("star-group-list");
    tapOn("Button_close");
    run(0.5);

    goOnTo(bets, seats);
    look("star-bets");
    tapOn("match_16_1");
    waitFor("pick");
    run(0.5);
    // Without a pick the bet brings only a message.
    tapOn("bet");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC4"));
    tapOn("pick");
    tapOn("stake_1");
    look("star-bet");
    const std::int64_t gold = me().money(money::gold);
    // The server has taken the bet though its answer is lost. Exactly 5,000 gold may be gone, so
    // asking again must not pay twice.
    loseAnswer([&] { tapOn("bet"); });
    waitFor(uiText("CONTEST_BET_ALREADY"));
    EXPECT_EQ(me().money(money::gold), gold - 5000);
    run(0.5);
    tapOn("Button_close");
    run(0.5);

    goOnTo(fights, seats);
    tapOn("match_16_2");
    waitFor("bet");
    run(0.5);
    tapOn("bet");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC16")) << "it is too late";
    tapOn("Button_close");
    run(0.5);
    // With 4 left the first match has been fought, so it now offers a replay in place of a bet.
    goOnTo(bets, 4);
    look("star-four");
    tapOn("match_16_1");
    waitFor("play");
    run(0.5);
    look("star-match");
    tapTwice("play");
    waitForScene(scene::FIGHT);
    run(0.5);
    EXPECT_NE(textOf("Text_12").find(" VS "), std::string::npos) << "who fights is in sight";
    look("star-replay");
    watchBattle();
    waitUntil([] { return isOpen(view::CROSS_VIDEO_TRUE); }, "the match again");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    tapOn("videos");
    run(0.5);
    tapOn("tab_2");
    waitFor("play");
    run(0.5);
    look("star-videos");
    tapOn("play");
    watchBattle();
    waitUntil([] { return isOpen(view::CROSS_2_VIEDO); }, "the list again");
    run(0.5);
    // The replay started from the second tab, and the list must come back with that one still
    // chosen.
    EXPECT_TRUE(the<Button>("tab_2").highlighted());
    tapOn("Button_close");
    run(0.5);

    goOnTo(decided, 1);
    look("star-decided");
    tapOn("champion_door");
    waitFor(uiText("STAR_WORSHIP"));
    run(0.5);
    const std::int64_t before = me().money(money::gold);
    // Two quick touches earn the 20,000 gold once.
    tapTwice("worship");
    waitFor(uiText("STAR_WORSHIPPED"));
    EXPECT_EQ(me().money(money::gold), before + 20'000);
    look("star-champion");
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_close");
    // The modes being open is not enough; the championship view must be gone too.
    waitUntil([] { return isOpen(view::FUNBENVIEW) && !isOpen(view::CROSS_2_MIAN); }, "the modes");
}

}  // namespace
