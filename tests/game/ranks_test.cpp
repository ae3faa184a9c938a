// Rankings of the festival square, by touch.
#include "game/screens/collections.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/opening_ranks.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/races.hpp"
#include "game/screens/rich_ranks.hpp"
#include "game/screens/shop.hpp"
#include "message/activities.hpp"
#include "message/collections.hpp"
#include "message/opening_ranks.hpp"
#include "message/rules/rich_ranks.hpp"
#include "message/status.hpp"
#include "server/finds.hpp"
#include "support/activity_pages.hpp"

namespace {

class Ranks : public ActivityPages {
protected:
    // Runs the finds of a stage directly, without any battle. It gives up after 200 rounds, so the
    // count is aimed at and not promised.
    void fightUntilHeHas(ItemId item, std::int64_t count) {
        ItemEntries spoils;
        for (int battle = 0; battle < 200 && ann().held(item) < count; ++battle)
            Finds::run(ann(), Ground::stage, spoils);
    }
    // Each place has a heart of the same name, so it is sought inside its own place.
    void tapHeart(std::string_view place) { engine().tap(the(place).find("praise")->worldBox().centre()); }
};

TEST_F(Ranks, ThoseOnTheStageArePraised) {
    createRole();
    ann().reachLevel(30);
    enterGame();
    // Noon of the next day, far from either midnight, so that the daily counts cannot start afresh
    // in the middle of the test.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 12 * anHour));
    openOn(1, 1012, view::OPENACTPRAISE);
    const std::int64_t diamonds = ann().money(money::diamonds);
    tapHeart("place_1");
    // Tapped twice at once, yet thanked once: 10 diamonds are added, and 9 praises are left for
    // the day.
    tapHeart("place_1");
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "thanks");
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ann().money(money::diamonds), diamonds + 10);
    EXPECT_EQ(value(property_index::OPEN_ACT_PRAISE), 9);
    // The praise counts though its answer is lost, so 9 becomes 8 once the line is back.
    loseAnswer([this] { tapHeart("place_2"); });
    run(1);
    EXPECT_EQ(textOf("fact"), uiText("RICH_RANK_DESC6", {8}));

    server.trouble.refuse[OpeningRichRank::PraiseAsk::id] = OpeningRichRank::PraiseReply::oftenEnough;
    tapHeart("place_2");
    waitUntil([this] { return toast() == uiText("RICH_RANK_DESC41"); }, "the refusal");
    tapOn("refresh");
    run(0.5);
    // Half a second after the first refresh this one comes too early and is met with the waiting
    // time of 5.
    tapOn("refresh");
    EXPECT_EQ(toast(), uiText("RICH_RANK_DESC39", {5}));
    tapOn("yesterday");
    run(0.5);
    look("yesterday");
    EXPECT_TRUE(isOpen(view::OPEN_YESTERDAY_RANK));
    mgr::ViewMgr().closeOpen({view::OPEN_YESTERDAY_RANK});

    openOn(8, 3001, view::RICHRANK);
    // These ranks have a counter of their own, so the praises given above do not matter here.
    const std::int64_t marks = value(property_index::RICHRANKNUM);
    tapHeart("place_1");
    takeGifts();
    EXPECT_EQ(value(property_index::RICHRANKNUM), marks - 1);
}

TEST_F(Ranks, ATargetOfTheFirstWeekIsTakenOnce) {
    createRole();
    ann().reachLevel(40);
    enterGame();
    openOn(1, 3020, view::SEVENDAYSRANK);
    tapOn("tab_2");
    EXPECT_EQ(toast(), uiText("SEVENDAY_1"));
    // After a refusal the button must stay usable, or a single failure would cost him the gift.
    // The refusal is cleared before he tries again.
    server.trouble.refuse[OpeningTargetAsk::id] = status::somethingFailed;
    tapOn("take");
    run(0.5);
    EXPECT_TRUE(the("take").touchable()) << "it is still there";
    server.trouble.refuse.clear();
    take(the("take"));
    EXPECT_FALSE(the("take").touchable());
    EXPECT_EQ(value(property_index::KAIFURANK_RED), 0);

    // The days pass while the page is open, so it has to move on to the next target without being
    // opened anew.
    engine().setWallTime(engine().wallTime() + 2.0 * aDay);
    run(3);
    EXPECT_EQ(textOf("wanted"), uiText("SEVENDAY_TARGET", {"战斗力", "150万"})) << "the next one, while he looks";
    EXPECT_TRUE(isOpen(view::HONORVIEWTIP)) << "nobody who has just begun had come as far";
    mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});
    run(0.5);
    tapOn("tab_1");
    run(0.5);
    look("page_3020_over");
    EXPECT_EQ(textOf("fact"), uiText("SEVENDAY_OVER"));
    // Set to an hour before midnight and opened afresh, since the note for these last hours is
    // what is looked for.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) - anHour));
    openPage(3020, view::SEVENDAYSRANK);
    EXPECT_EQ(textOf("note"), uiText("ACTIVE_TEXT82"));
}

TEST_F(Ranks, ARaceOfTheClosedBetaIsOverFourHoursEarlier) {
    createRole();
    ann().reachLevel(30);
    enterGame();
    vars().fengce = true;
    run(1.5);
    // With today as the first day this is the seventh at 21:00, three hours before its midnight.
    // An end four hours early would be at 20:00, so the race must be over, and its hearts must
    // refuse too.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 6 * aDay - 3 * anHour));
    run(1.5);
    openPage(1029, view::ACTIVE_LEVEL);
    EXPECT_EQ(textOf("note"), uiText("ACTIVE_TEXT81"));
    engine().tap(first("ranks", "praise").worldBox().centre());
    EXPECT_EQ(toast(), uiText("ACTIVE_TEXT80"));
}

TEST_F(Ranks, ButterfliesAreExchangedAndGiftsTaken) {
    createRole();
    ann().reachLevel(20);
    enterGame();
    run(1.5);
    fightUntilHeHas(221015082, 10);
    openOn(1, 1033, view::SHOU_JI);
    take();
    EXPECT_FALSE(first().touchable());
    openOn(15, 3016, view::ACTIVECOLLECTVIEW);
    fightUntilHeHas(221015081, 4);
    // Opened again after the finds, which happened on the server alone.
    openPage(3016, view::ACTIVECOLLECTVIEW);
    run(1);
    tapOn("tab_3");
    run(0.5);
    // While the search is still going on the exchange is refused; the same row opens it after the
    // five days.
    engine().tap(first().worldBox().centre());
    EXPECT_EQ(toast(), uiText("COLLECT_15"));
    engine().setWallTime(engine().wallTime() + 5.0 * aDay);
    run(3);
    tapOn("tab_1");
    run(0.5);
    EXPECT_EQ(textOf("promise"), uiText("COLLECT_4_OVER"));
    EXPECT_FALSE(sees("sky")) << "they have flown away";
    tapOn("tab_2");
    run(0.5);
    look("page_3016_ranks");
    take(the("claim"));
    EXPECT_FALSE(the("claim").touchable());
    tapOn("tab_3");
    run(0.5);
    engine().tap(first().worldBox().centre());
    waitUntil([] { return isOpen(view::PLURAL_BUY_TIPSVIEW); }, "how often?");
    look("page_3016_amount");
    // Read just before confirming, because one exchange has to cost exactly two of the finds.
    const std::int64_t before = ann().held(221015081);
    tapOn(uiText("COLLECT_5"));
    run(1);
    EXPECT_EQ(ann().held(221015081), before - 2);
}

}  // namespace
