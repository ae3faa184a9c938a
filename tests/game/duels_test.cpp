// A player beyond the sea.
#include "message/duels.hpp"

#include "game/common/entrances.hpp"
#include "game/common/trials.hpp"
#include "game/screens/duels.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "platform/calendar.hpp"
#include "support/mighty.hpp"
#include "support/play.hpp"

namespace {

// Sails to the duels by way of the page of modes, and each fight is begun from the row of an
// opponent.
class BeyondTheSea : public Play {
protected:
    void closeTitles() {  // at home he wins the contests of the first week
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    // Level and VIP level are set before he enters. The page of modes is told which trial to open
    // next, and the last opponent's row shows that the list has arrived.
    void sail() {
        createRole();
        me().setProperty(property_index::LV, 45);
        me().role().vip = 1;
        enterGame();
        goTo(view::FUNBENVIEW);
        waitUntil([] { return isOpen(view::FUNBENVIEW); }, "the modes");
        mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{trial::duel});
        waitFor("opponent_4");
        run(1);
    }
    // Each row has a button of the same name, so it is looked for inside the opponent's own row.
    void challenge(const char* whom) { engine().tap(the(whom).find("fight")->worldBox().centre()); }
};

TEST_F(BeyondTheSea, HeLosesWinsBuysAndIsPaid) {
    sail();
    look("duel-new");
    challenge("opponent_1");
    // The second tap comes before the first is answered. Only one battle may follow, and only one
    // attempt is gone: 9/10.
    challenge("opponent_1");
    watchBattle();
    waitFor("opponent_4");
    waitFor("9/10");
    run(1);

    becomeMighty(me());
    // Nine more battles, from 8 down to 0 left, each waited for before the next.
    for (int left = 8; left >= 0; --left) {
        challenge("opponent_2");
        watchBattle();
        waitFor(text(left, "/10"));
        run(0.5);
    }
    look("duel-used-up");
    EXPECT_EQ(textOf("group"), "浅滩组");

    challenge("opponent_2");
    waitFor("Button_buy");
    run(0.5);
    look("duel-buy");
    const std::int64_t diamonds = me().money(money::diamonds);
    // Tapped twice but paid once: the price is 10 diamonds and the attempts go from 0 to 1.
    tapTwice("Button_buy");
    waitFor("1/10");
    EXPECT_EQ(me().money(money::diamonds), diamonds - 10);
    // The bought attempt is used although the answer gets lost, so the count has to return to 0.
    loseAnswer([&] { challenge("opponent_2"); });
    waitFor("0/10");
    run(1);

    EXPECT_EQ(badge("awards"), "1");
    tapOn("awards");
    waitFor("take");
    run(0.5);
    look("duel-awards");
    const std::int64_t honour = me().money(money::honour);
    // The same holds for the award: two taps bring the 2000 honour a single time.
    tapTwice("take");
    waitFor("GetItemView");
    EXPECT_EQ(me().money(money::honour), honour + 2000);
    run(0.5);
    tapOn("Button_sure");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    EXPECT_EQ(badge("awards"), "");

    tapOn("records");
    waitFor("match");
    run(0.5);
    look("duel-records");
    tapOn("Button_close");
    run(0.5);
    tapOn("tab_1");
    run(0.5);
    tapOn("ranks");
    waitFor("own");
    run(0.5);
    look("duel-ranks");
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(the<Button>("tab_1").highlighted()) << "he goes on where he was";
    // He was looking at group 1, but the news puts him into group 3, and the page has to follow.
    announce(DuelSeasonReply{.calcLeftTime = anHour, .myInfo = {.group = 3}});
    EXPECT_TRUE(the<Button>("tab_3").highlighted()) << "no group is his own";
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::FUNBENVIEW) && !isOpen(view::CROSS_WAR); }, "the modes");
}

TEST_F(BeyondTheSea, NobodyFightsBetweenTheSeasons) {
    sail();
    // An hour before the season begins on Monday. Everything can be looked at, but a challenge
    // gives only a message.
    engine().setWallTime(static_cast<double>(nextMonday(GameServer::now()) - anHour));
    waitFor(uiText("DUEL_BEGINS"));
    run(1);
    closeTitles();
    challenge("opponent_1");
    EXPECT_EQ(toast(), uiText("DEC_ERR_73"));
    // The clock now stands exactly at the beginning of the week, which must already belong to the
    // season.
    engine().setWallTime(static_cast<double>(nextMonday(GameServer::now())));
    waitFor(uiText("DUEL_ENDS"));
    run(2);  // a new day asks for much
    closeTitles();
    challenge("opponent_1");
    watchBattle();
    // Only this battle was counted; the refused challenge cost him nothing.
    waitFor("9/10");
}

}  // namespace
