// The clearing of the sleepwalkers, and whom one meets on the way there.
#include <gmock/gmock.h>

#include "game/cache/adventure_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/main_pages.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/tips.hpp"
#include "message/adventure.hpp"
#include "message/rules/adventure.hpp"
#include "platform/scrolling.hpp"
#include "server/chance.hpp"
#include "support/play.hpp"
#include "support/questions.hpp"

namespace {

using namespace property_index;

// Drives the clearing by taps, with the client's cache on one side and the player "ann" on the
// server on the other. goThere() prepares the role on the server before the login, with 10
// attempts, and turnToIt() opens the view and waits until a boss stands there. strike() and meet()
// come back only when their effect can be seen, so the tests can chain them without waits of their
// own.
class Adventure : public Play {
protected:
    void goThere(std::int64_t level = 14) {
        dice().seed(5);  // nobody else is met on the way
        createRole();
        player().reachLevel(level);
        player().setProperty(ADVENT_COUNT, 10);
        enterGame();
        turnToIt();
    }
    void turnToIt() {
        goTo(view::ADVENTUREVIEW);
        waitFor("AdventureView");
        waitFor("boss");
        run(0.5);
    }
    Player& player() { return server.player("ann"); }
    std::int64_t attempts() { return player().property(ADVENT_COUNT); }
    // Sends a test command and waits until QIYU_RED has grown in the client's cache, so that the
    // caller can open the encounters at once. Comparing with the count before lets the same kind
    // be met twice.
    void meet(int kind) {
        const auto waiting = [] { return cache::Player().getProperty(QIYU_RED); };
        const std::int64_t before = waiting();
        mgr::NetMgr().testCommand(text("meet ", kind));
        waitUntil([&] { return waiting() > before; }, "somebody to come");
    }
    // Needs at least one attempt left: with none, the touch opens an offer and the wait for a
    // smaller count is in vain. With the "all" box ticked one touch may spend several.
    void strike() {
        const std::int64_t before = attempts();
        tapOn("boss");
        waitUntil([&] { return attempts() < before; }, "a blow");
        run(0.5);
    }
    void takeThings() {
        waitFor("GetItemView");
        tapOn(uiText("HSUI_DESC12"));
        run(0.5);
    }
};

// The clearing itself is not opened here. The cache must nevertheless hold a time for the next
// attempt after another view has been looked at.
TEST_F(Adventure, AttemptsComeBackAlsoAfterALookAtTheRole) {
    createRole();
    player().setProperty(ADVENT_COUNT, 10);
    enterGame();
    tapOn("Image_21_1_1");
    run(1);
    EXPECT_GT(cache::Player().getProperty(ADVENT_TIMES_RESET), 0);
}

// Two taps without a run between them may cost only one attempt, 10 to 9. Blows follow until boss
// 10001 has fallen and the next one stands in his place; then the count on the view must agree
// with the server's again.
TEST_F(Adventure, SealsASleepwalkerStripByStrip) {
    dice().seed(5);
    goThere();
    look("adventure-first");
    EXPECT_EQ(textOf("name"), "梦游的莫里");
    EXPECT_EQ(textOf("attempts"), "10/60");
    const std::int64_t experience = player().role().roleExp;

    for (int touch = 0; touch < 2; ++touch)  // the second one is felt, and costs nothing
        engine().tap(the("boss").worldBox().centre());
    run(0.4);
    EXPECT_EQ(attempts(), 9);
    look("adventure-struck");
    EXPECT_GT(player().role().roleExp, experience);
    while (cache::Adventure().bossId == 10001) strike();
    run(0.3);
    look("adventure-falls");
    takeThings();
    EXPECT_EQ(textOf("name"), "梦游的九敖");
    run(5);
    EXPECT_EQ(textOf("attempts"), text(attempts(), "/60"));

    tapOn("Button_close");
    waitFor("MainView");
}

// At level 14 the box asks a question, and after cancelling it must not stay ticked. At level 50,
// after another login, it is ticked by itself, and one touch brings the boss down.
TEST_F(Adventure, SpendsManyStripsAtOnceForWhoeverHasPractised) {
    goThere();
    tapOn("boss");
    run(1);
    tapOn("all");
    waitFor(uiText("CANCEL"));
    look("adventure-too-early");
    tapOn(uiText("CANCEL"));
    EXPECT_FALSE(the<CheckBox>("all").checked());

    player().reachLevel(50);
    run(0.5);
    // Several level-ups may be announced one after the other; each has to be tapped away before
    // the test goes on.
    while (sees("RoleLevelUpView")) {
        tapOn("RoleLevelUpView");
        run(1);
    }
    player().setProperty(ADVENT_COUNT, 9);
    enterGame();
    turnToIt();
    EXPECT_TRUE(the<CheckBox>("all").checked());
    // Read before the blow, as it says how many strips the boss still takes. If that is 4, at
    // least 5 of the 9 attempts must be left after his fall.
    const std::int64_t life = cache::Adventure().txCount;
    tapOn("boss");
    waitUntil([&] { return cache::Adventure().bossId != 10001; }, "his fall");
    EXPECT_GE(attempts(), 9 - life);
    takeThings();
}

TEST_F(Adventure, CountsTheSecondsUntilTheNextStrip) {
    goThere();
    strike();
    const std::string before = textOf("time");
    // Longer than two seconds, so a countdown that shows seconds must have changed.
    run(2.2);
    EXPECT_NE(textOf("time"), before);
}

TEST_F(Adventure, OffersStripsWhenNoneIsLeft) {
    goThere();
    player().setProperty(ADVENT_COUNT, 0);
    // Gives the client time to learn of the 0 before the touch; otherwise it might still try a
    // blow.
    run(0.2);
    tapOn("boss");
    waitUntil([] { return isOpen(view::BUY_FUNCK_VIEW); }, "an offer");
    run(0.5);
    look("adventure-no-strips");
}

// The first blow leaves 9 attempts, and the one whose answer is lost leaves 8, so it counts once
// and only once. Back in the view, the points must agree with the cache, and the last blow shows
// that the clearing can still be used.
TEST_F(Adventure, KnowsAfterALostLineWhoStandsThere) {
    dice().seed(5);
    goThere();
    strike();
    loseAnswer([this] { tapOn("boss"); });
    waitFor("AdventureView");
    waitFor(text(attempts(), "/60"));
    run(1);
    EXPECT_EQ(attempts(), 8);
    EXPECT_THAT(textOf("points"), ::testing::EndsWith("/5"));
    EXPECT_EQ(textOf("points"), text(cache::Adventure().txCount, "/5"));
    strike();
}

// --- encounters ---

TEST_F(Adventure, MeetsNobodyOnAQuietRoad) {
    goThere();
    strike();
    tapOn("encounters");
    run(0.5);
    EXPECT_EQ(toast(), uiText("ENCOUNTER_NOT_ITEM"));
}

// During the fight with the boss the encounter only puts a dot on the button. It is announced once
// he has fallen and the things are taken, and the announcement closes by itself within two
// seconds.
TEST_F(Adventure, LearnsOfSomebodyWhenItsHandsAreFree) {
    goThere();
    strike();
    meet(encounter::quiz);
    EXPECT_EQ(badge("encounters"), "dot");
    EXPECT_FALSE(isOpen(view::ENCOUNTERENTER));
    // Thirty attempts, so that the blows in the loop don't run out before the boss has fallen.
    player().setProperty(ADVENT_COUNT, 30);
    while (cache::Adventure().bossId == 10001) strike();
    takeThings();
    waitFor("EncounterEnterView");
    look("encounter-announced");
    run(2);
    EXPECT_FALSE(isOpen(view::ENCOUNTERENTER));
}

TEST_F(Adventure, IsAskedWhatIsTrue) {
    // The fixed count makes the test fail when a quiz is added or dropped, so that the loop below
    // can't pass on an empty table.
    EXPECT_EQ(adventureTables().quizzes.size(), 36U);
    for (const QuizRow& quiz : adventureTables().quizzes) expectTrue(quiz);
}

TEST_F(Adventure, AnswersTheOldMan) {
    goThere();
    strike();
    meet(encounter::quiz);
    tapOn("encounters");
    waitFor("EncounterView");
    look("encounter-quiz");
    const QuizRow& quiz = *adventureTables().quizzes.find(cache::Adventure().encounters[0].subjectId);
    // The gain is measured in the currency of the first regular award, so the first award for
    // failing has to be in the same one.
    const ItemId pay = quiz.awards[0].mId;
    tapOn("act");
    waitFor("EncounterAnswerView");
    run(0.5);
    // Turns an answer from 1 to 3 into another one of the three: 1 gives 2, 2 gives 3, and 3 gives
    // 1.
    const std::int32_t wrong = quiz.answer % 3 + 1;
    const auto held = [&] { return player().money(moneyOfItem(pay)); };
    const std::int64_t before = held();
    tapOn(text("answer_", wrong));
    run(0.7);
    look("encounter-wrong");
    tapOn(text("answer_", quiz.answer));  // too late
    run(2);
    look("encounter-right");
    waitFor("GetItemView");
    EXPECT_EQ(held() - before, quiz.fail_awards[0].amount);
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    EXPECT_TRUE(sees(uiText("CARD_114")));
    EXPECT_EQ(cache::Player().getProperty(QIYU_RED), 0);
}

// Of two merchants one sells and the other is let go. The first try is without diamonds and brings
// up the question about them; after 1000 are earned, the goods can be had.
TEST_F(Adventure, BuysFromAMerchantOrLetsHimGo) {
    goThere();
    strike();
    meet(encounter::merchant);
    meet(encounter::merchant);
    tapOn("encounters");
    waitFor("EncounterView");
    run(0.5);
    look("encounter-merchant");
    player().pay(money::diamonds, player().money(money::diamonds));
    tapOn("act");
    waitFor(uiText("NO_ENOUGH_ZS"));
    look("encounter-poor");
    tapOn(uiText("CANCEL"));
    run(0.5);
    player().earn(money::diamonds, 1000);
    const std::int64_t before = player().money(money::diamonds);
    // Two taps in a row may use up only one merchant: the mark goes from 2 to 1, not to 0.
    tapOn("act");
    tapOn("act");
    takeThings();
    EXPECT_LT(player().money(money::diamonds), before);
    EXPECT_EQ(cache::Player().getProperty(QIYU_RED), 1);
    EXPECT_TRUE(sees(uiText("SHOP_DEC_29")));

    engine().tap(the<ListView>("cells").row(1)->worldBox().centre());
    run(0.5);
    tapOn("pass");
    waitFor(uiText("ENCOUNTER_SHOP_IGNORE"));
    EXPECT_EQ(cache::Player().getProperty(QIYU_RED), 1) << "whoever lets him go has seen him";
    // Letting the second go keeps the mark at 1 until the view is closed. After that the button
    // finds nobody, and the mark is 0.
    tapOn("Button_close");
    run(0.5);
    tapOn("encounters");
    run(0.5);
    EXPECT_EQ(toast(), uiText("ENCOUNTER_NOT_ITEM"));
    EXPECT_EQ(cache::Player().getProperty(QIYU_RED), 0);
}

TEST_F(Adventure, FetchesWhoeverHasPractised) {
    goThere();
    strike();
    meet(encounter::practice);
    tapOn("encounters");
    waitFor("EncounterView");
    tapOn("act");
    waitFor("0%");
    run(2);
    look("encounter-practice");
    EXPECT_EQ(textOf("until"), uiText("ENCOUNTER_ENDS"));
    // Ten minutes are half of the practice, so the whole takes about twenty. The runs before and
    // after add some seconds, which is why only the beginning of the percentage is compared.
    engine().setWallTime(engine().wallTime() + 600);
    run(1.5);
    EXPECT_THAT(textOf("percent"), ::testing::StartsWith("50"));
    engine().setWallTime(engine().wallTime() + 3 * 3600);  // the encounter itself is long over
    run(1.5);
    EXPECT_EQ(textOf("percent"), "100%");
    look("encounter-practised");
    tapOn("act");
    takeThings();
    EXPECT_TRUE(sees(uiText("DOUBLE_DEC11")));
}

// The boss is met between two quizzes and so stands in row 1. After the fight he stays in the list
// of three as done, while the mark falls to 2.
TEST_F(Adventure, FightsABossOnce) {
    goThere();
    strike();
    meet(encounter::quiz);
    meet(encounter::boss);
    meet(encounter::quiz);
    tapOn("encounters");
    waitFor("EncounterView");
    run(0.3);
    engine().tap(the<ListView>("cells").row(1)->worldBox().centre());
    run(0.5);
    look("encounter-boss");
    tapOn("act");
    watchBattle();
    waitFor("EncounterView");
    run(0.5);
    look("encounter-fought");
    EXPECT_TRUE(sees(uiText("DIG_DEC79")));
    EXPECT_EQ(cache::Adventure().encounters.size(), 3U);
    EXPECT_EQ(cache::Player().getProperty(QIYU_RED), 2);
}

}  // namespace
