// The pages of the activity hub that give something for levels, and for coming back.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/screens/crystals.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/screens/update_gift.hpp"
#include "message/daily_gifts.hpp"
#include "message/update_gift.hpp"
#include "support/activity_pages.hpp"
#include "support/celebrations.hpp"

namespace {

using namespace property_index;

// Each test opens a page through the base class, takes what its first row offers and compares the
// counters and goods the server then holds.
class DailyGiftPages : public ActivityPages {};

// REAND_DENGJIJL counts what is still to be had: 2 at level 21, and 0 after two takes. The level
// is raised before he enters, so the page opens with both rewards ready.
TEST_F(DailyGiftPages, PayForLevels) {
    createRole();
    ann().reachLevel(21);
    enterGame();
    openOn(1, 1003, view::LEVELBIGIFT);
    EXPECT_EQ(value(REAND_DENGJIJL), 2);
    take();
    take();
    EXPECT_EQ(value(REAND_DENGJIJL), 0);
    EXPECT_EQ(ann().held(112024001), 1);
    look("page_1003_taken");
}

TEST_F(DailyGiftPages, PayForDays) {
    enterGame();
    openOn(1, 1015, view::EVERYDAYGIFT);
    take();
    EXPECT_FALSE(first().touchable()) << "tomorrow's comes first now, and waits";
    // A whole day of 86'400 seconds passes with the page open, so the waiting row has to become
    // ready without the page being opened again. The takes of both days together leave 2 of the
    // item.
    engine().setWallTime(engine().wallTime() + 86'400);  // while he looks
    run(3);
    take();
    EXPECT_EQ(ann().held(221023055), 2);

    openOn(14, 1035, view::TEST7DAYS);
    take();
    EXPECT_EQ(value(READND_DLYL_REDP), 0);
}

// Some servers name every row, also those of which nothing is to be said yet.
TEST_F(DailyGiftPages, KnowWhatIsNotReachedFromWhatIsTaken) {
    createRole();
    ann().reachLevel(21);
    enterGame();
    // Sends a handmade reply to the client and gives it half a second to show it. The rows are
    // then judged by that reply and not by what the server would have answered.
    const auto hears = [this](const auto& reply) {
        server.pushToAll(reply);
        run(0.5);
    };
    openOn(15, 1035, view::TEST7DAYS);
    // Both days are named here with different marks. The row that comes first must be one that can
    // be tapped.
    hears(LoginDaysReply{.signMap = {{1, 0}, {2, 1}}, .curDay = 2, .leftTime = 100});
    EXPECT_EQ(first().title(), uiText("HSUI_DESC1"));
    EXPECT_TRUE(first().touchable());

    openPage(1042, view::UPDATEGIFT);
    hears(UpdateGiftReply{.remainTime = 100, .signMap = {{1, 0}, {2, 0}}});
    EXPECT_EQ(first().title(), uiText("RECHARGE"));

    openPage(1003, view::LEVELBIGIFT);
    // Level 21 is beyond both 16 and 20, yet the reply marks both with 2. The page has to go by
    // that mark and not by the player's own level, so the row for 16 keeps its plain caption and
    // can't be tapped.
    hears(LevelGiftsReply{.awards = {{16, 2}, {20, 2}}});
    EXPECT_EQ(the<TableView>("rows").cell(0)->find<Label>("caption")->text(), uiText("HSUI_DESC11", {16}));
    EXPECT_FALSE(first().touchable()) << "it isn't to be had yet, and isn't taken";
}

TEST_F(DailyGiftPages, KeepASecondHelping) {
    enterGame();
    openOn(1, 1036, view::ACTIVE_BETA_SIGN);
    take();
    EXPECT_EQ(first().title(), uiText("DUI_DEC_100"));
    // After the first take the same row leads to a question instead of a gift. It is cancelled
    // here, and the row must still be there for the second helping.
    engine().tap(first().worldBox().centre());
    waitFor(uiText("ACTIVE_SIGN_RECHARGE"));
    tapOn("cancel");
    run(0.5);
    // The VIP level rises while the page is open, and that alone makes the row ready again. The
    // two helpings add up to 700 diamonds.
    ann().setProperty(VIPLV, 2);
    run(1);
    endCelebrations();
    take();
    EXPECT_EQ(ann().money(money::diamonds), 500 + 200);
}

TEST_F(DailyGiftPages, SellForCrystals) {
    createRole();
    ann().reachLevel(12);
    enterGame();
    openOn(8, 1039, view::CRYSTALS_SHOP);
    recharge(50);
    tapOn("tab_2");
    run(0.5);
    tapOn("tab_1");
    run(1);
    engine().tap(first().worldBox().centre());
    waitFor(uiText("ACTIVE_CRYSTALS_12"));
    waitUntil([] { return cache::Fortune().getMoneyByType(money::crystals) > 0; }, "the crystals");
    run(0.5);
    // The dot stays after the first of two gifts, since the other one still waits. It goes with
    // the second.
    EXPECT_EQ(badge("tab_1"), "dot");
    engine().tap(first().worldBox().centre());
    run(1);
    EXPECT_EQ(badge("tab_1"), "") << "both are taken";
    tapOn("tab_2");
    run(0.5);
    look("page_1039_packs");
    // The packs stand in a list of their own, so the row's button is named here instead of taking
    // the default first row.
    take(first("packs", "buy"));
    EXPECT_EQ(ann().held(221023061), 2);
}

TEST_F(DailyGiftPages, HaveThreeRibbons) {
    enterGame();
    openOn(15, 1041, view::EVERYDAYGIFT_NEW);
    credit(ann(), "one", 30);
    server.dropLine();  // the page asks again
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    run(1);
    endCelebrations();
    EXPECT_EQ(badge("tab_2"), "dot");
    tapOn("tab_2");
    run(0.5);
    take();
    // Each ribbon keeps its own dot while one counter covers them together. Taking on tab_2 clears
    // only that dot and leaves the counter at 1 for tab_1, whose take brings it to 0.
    EXPECT_EQ(badge("tab_2"), "");
    EXPECT_EQ(badge("tab_1"), "dot");
    EXPECT_EQ(value(READND_TTHL_NEW), 1);
    tapOn("tab_1");
    run(0.5);
    take();
    EXPECT_EQ(value(READND_TTHL_NEW), 0);
    tapOn("tab_4");
    run(0.5);
    look("page_1041_packs");
}

}  // namespace
