// Partners come closer, by a player's fingers.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/partners.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/partners.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/calendar.hpp"
#include "server/bonds.hpp"
#include "support/fighters.hpp"
#include "support/play.hpp"
#include "support/questions.hpp"

namespace {

// Plays the partner pages by touch and compares what their labels show with what the server holds
// for the same player. open() comes first in the tests that tap, because it creates the role that
// me() looks up and shows the page the taps land on. After a round the bond is read again from the
// server, and the level label is waited for, since it runs up to its new value. Expected values
// mostly come from growth functions such as gathered, raised and worthOfFeeling. The last two
// tests check the tables alone and need no page.
constexpr ItemId knight = 231006001, plain = 231004001;

class Partners : public Play {
protected:
    // Each entry names a partner by mId and carries the wanted level in amount. Role, level, money
    // and bonds are put on the server before enterGame, so the client logs in to a finished state.
    // Page 1 is the one for feelings, any other number waits for the page for handing over.
    void open(const ItemEntries& cards = {}, int page = 1, std::int64_t level = 60) {
        createRole();
        me().setProperty(property_index::LV, level);
        me().earn(money::activity, 1000);
        me().earn(money::gold, 1'000'000);
        for (const ItemEntry& card : cards) {
            me().give(card.mId, 1);
            // Only the level is written. The points beyond it stay as they were, and the hand-over
            // test counts on them being 0 when it expects gathered(knight, {10, 0}).
            bondsOf(me(), card.mId).feelLev = static_cast<std::int32_t>(card.amount);
        }
        enterGame();
        // The page is opened only when the partners have reached the client's cache.
        waitUntil([] { return !cache::CardFriend().getData().empty(); }, "the partners");
        mgr::ViewMgr().showView(view::CARD_FRIEND_TOP, PartnerPage{page});
        waitFor(page == 1 ? "CardFriendfeel" : "CardFriendChange");
        run(0.7);
    }
    // A reference to the server's own player: what is read here is the server's truth and not the
    // client's cache.
    Player& me() { return server.player("ann"); }
    // A copy of level and further points at this moment, so it has to be asked for again after a
    // round.
    Feeling feeling(ItemId card) { return {bondsOf(me(), card).feelLev, bondsOf(me(), card).feelExtExp}; }
    std::string levelText() { return the("feeling").find<Label>("level")->text(); }
    // The property must be among the gifts shown, because the node found is used without a check:
    // gift(126) reads the label "value" under "gift_126".
    std::string gift(std::int32_t property) {
        return the("gifts").find(text("gift_", property))->find<Label>("value")->text();
    }
};

TEST_F(Partners, PlayARoundAndComeCloser) {
    open({{bunny, 0}, {plain, 0}});
    look("partner");
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(witch)) << "the line-up first";
    EXPECT_EQ(cache::CardFriend().getDataByMid(plain), nullptr) << "four stars are too few";
    tapOn("Button_game_1");
    waitFor("DigHelpView");
    look("partner_guess");
    // At most 60 tries of half a second, so 30 seconds of play. Time runs on even when "own" is
    // not in sight, or the other side would never get its turn.
    for (int tries = 0; tries < 60 && !sees("Dig_HelpOver"); ++tries) {  // until somebody wins
        if (sees("own")) engine().tap(the("own").worldBox().centre());
        run(0.5);
    }
    waitFor("Dig_HelpOver");
    run(1);
    look("partner_result");
    const Feeling now = feeling(witch);
    EXPECT_GT(gathered(witch, now), 29);
    engine().tap({320, 200});
    run(0.2);
    EXPECT_FALSE(sees("Dig_HelpOver"));
    // The label passes through lower levels on its way, so the gifts are compared only after it
    // has arrived.
    waitUntil([&] { return levelText() == uiText("CARD_03", {now.level}); }, "the bar to run up to it");
    EXPECT_EQ(gift(102), text("+", valueIn(worthOfFeeling(witch, now.level), 102)));

    // Read after the first round, so that the difference of 5 belongs to the second one alone.
    const std::int64_t activity = me().money(money::activity);
    tapOn("Button_game_1");
    waitUntil([&] { return me().money(money::activity) == activity - 5; }, "the second round to be paid");
}

TEST_F(Partners, AnswerAQuestion) {
    open();
    tapOn("Button_game_2");
    waitFor("CardFriendAsk");
    look("partner_question");
    const std::string question = textOf("Text_question");
    std::int32_t right = 0;
    // The right answer is found by the text on the screen, as the test does not know which
    // question was drawn.
    for (const QuestionRow& row : partnerTables().questions)
        if (row.dec == question) right = row.answer;
    // Picks a wrong option for each answer from 1 to 3: 1 becomes 2, 2 becomes 3, and 3 becomes 1.
    tapOn(text("option_", right % 3 + 1));
    tapOn(text("option_", right));  // too late
    waitFor("Dig_HelpOver");
    EXPECT_EQ(gathered(witch, feeling(witch)), 40) << "for a wrong answer";
    EXPECT_FALSE(sees("won"));
}

TEST_F(Partners, PlayForNothingOnceADay) {
    open();
    // Without activity only a free round can be played, so a round that opens below must have been
    // free.
    me().pay(money::activity, me().money(money::activity));
    // Closing the view early still leaves the round counted: the second tap of the same day is
    // asked to pay.
    const auto guess = [this] {
        tapOn("Button_game_1");
        waitFor("DigHelpView");
        mgr::ViewMgr().closeView(view::DIG_HELPVIEW);
        run(0.5);
    };
    guess();
    tapOn("Button_game_1");
    waitFor(uiText("NO_ENOUGH_HY"));
    tapOn(uiText("CANCEL"));
    // One second past the server's next midnight, and then three seconds for both sides to notice
    // the new day.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 1));
    run(3);
    guess();

    announce(PartnerRoundReply{.mid = witch, .upType = PartnerRoundAsk::guess});  // no server needs to repeat itself
    mgr::ViewMgr().closeView(view::DIG_HELPVIEW);
    // Activity is still 0 and today's guess has been played, so the question has a free round of
    // its own.
    tapOn("Button_game_2");
    waitFor("CardFriendAsk");
}

TEST_F(Partners, PlaySeveralRoundsInARow) {
    open();
    tapOn("auto_2");
    tapOn("Button_game_2");
    waitFor(uiText("RES_TEAM_108", {5}));
    run(2);
    look("partner_rounds");
    // Five rounds of 100 points each, where a wrong answer would bring 40.
    EXPECT_EQ(gathered(witch, feeling(witch)), 500) << "every answer is right";
    // Five rounds at 10 with one of them free cost 40, which leaves 960.
    EXPECT_EQ(me().money(money::activity), 1000 - 4 * 10) << "the first is free";
    tapOn("Button_sure");
    waitUntil([&] { return levelText() == uiText("CARD_03", {feeling(witch).level}); }, "the bar to run up to it");
}

TEST_F(Partners, AreRefusedWhatTheyCannotHave) {
    open({}, 1, 40);
    tapOn("auto_1");
    waitFor(uiText("CARD_29", {3, 50}));
    tapOn(uiText("CANCEL"));
    EXPECT_FALSE(the<CheckBox>("CheckBox_1").checked());

    tapOn("Button_game_1");  // free
    waitFor("DigHelpView");
    mgr::ViewMgr().closeView(view::DIG_HELPVIEW);
    // The free guess is used up by now, so with nothing left to pay the next tap has to be
    // refused.
    me().pay(money::activity, me().money(money::activity));
    run(0.5);
    tapOn("Button_game_1");
    waitFor(uiText("NO_ENOUGH_HY"));
    tapOn(uiText("CANCEL"));
    // Written on the server alone. The client still offers a round, and the status set below then
    // refuses it.
    bondsOf(me(), witch).feelLev = 50;
    server.trouble.refuse[PartnerRoundAsk::id] = 21900003;
    tapOn("Button_game_2");
    waitFor("CardFriendAsk");
    tapOn("option_1");
    waitFor(uiText("RES_TEAM_38"));
    server.trouble.refuse.clear();
    // The same button must work after a refusal, so nothing may be left waiting for the failed
    // round.
    tapOn("Button_game_2");
    waitFor("CardFriendAsk");  // the game goes on
}

TEST_F(Partners, AreAtLastAsCloseAsTheyCanBe) {
    open({{witch, 49}});
    const std::int64_t power = cache::Player().getPower();
    // One point short of level 50, so that whatever a single round brings is enough to reach the
    // top.
    bondsOf(me(), witch).feelExtExp = static_cast<std::int32_t>(neededAt(witch, 49)) - 1;
    tapOn("Button_game_1");
    waitFor("DigHelpView");
    mgr::ViewMgr().closeView(view::DIG_HELPVIEW);
    EXPECT_EQ(feeling(witch).level, 50);
    EXPECT_GT(cache::Player().getPower(), power);
    tapOn("Button_game_1");
    EXPECT_EQ(toast(), uiText("CARD_13"));
    EXPECT_EQ(levelText(), uiText("CARD_03", {50}));
    EXPECT_EQ(the("feeling").find<Label>("exp")->text(), uiText("EQUITMENT_STR_14"));
    tapOn("Button_game_2");
    EXPECT_EQ(toast(), uiText("CARD_13"));
}

TEST_F(Partners, LearnAfterALostLineHowTheRoundWent) {
    open();
    loseAnswer([&] { tapOn("Button_game_1"); });
    waitUntil([&] { return levelText() == uiText("CARD_03", {feeling(witch).level}); }, "the bar to run up to it");
    // Without this the wait above would prove little: a label that still shows level 0 would also
    // match a round that never counted.
    EXPECT_GT(feeling(witch).level, 0);
    // The button must not go on waiting for the answer that was lost.
    tapOn("Button_game_1");
    waitFor("DigHelpView");
}

// --- handing over ---

TEST_F(Partners, HandOverWhatTheyFeel) {
    open({{bunny, 2}, {knight, 10}}, 2);
    look("partner_change_empty");
    tapOn("Button_transfer");
    EXPECT_EQ(toast(), uiText("CARD_05"));
    // Opens the list for one side and walks down its rows until the name fits, then taps that
    // row's button. The walk ends at the first row without a cell, and then the test is marked as
    // failed.
    const auto choose = [&](const char* side, ItemId card) {
        engine().tap(the(side).find("stage")->worldBox().centre());
        waitFor("CardFriendChoose");
        run(0.3);
        look(text("partner_choose_", side));
        auto& table = the<TableView>("table");
        for (std::size_t row = 0; Node* cell = table.cell(row); ++row)
            if (cell->find<Label>("name")->text() == conf::Item().getName(card))
                return engine().tap(cell->find("choose")->worldBox().centre());
        ADD_FAILURE() << "he is not there";
    };
    choose("source", knight);
    choose("target", bunny);
    run(0.5);
    look("partner_change");
    // Worked out from the levels given to open(), since the knight's own bond is empty once it is
    // handed over.
    const Feeling expected = raised(bunny, {2, 0}, gathered(knight, {10, 0}));
    const std::int64_t gold = me().money(money::gold);
    tapOn("Button_transfer");
    waitFor(uiText("SURE"));  // he is worth less
    look("partner_change_sure");
    tapOn(uiText("SURE"));
    // The giver falling to 0 is the sign that the server is done. Only then are the receiver and
    // the gold compared.
    waitUntil([&] { return feeling(knight).level == 0; }, "it to be handed over");
    EXPECT_EQ(feeling(bunny).level, expected.level);
    EXPECT_EQ(feeling(bunny).exp, expected.exp);
    EXPECT_EQ(me().money(money::gold), gold - 10 * gathered(knight, {10, 0}));
    run(3);
    look("partner_changed");
    // Both places are empty again, so the answer is the same as at the start.
    tapOn("Button_transfer");
    EXPECT_EQ(toast(), uiText("CARD_05"));
}

TEST_F(Partners, AreAllOnOneList) {
    open({{bunny, 12}});
    tapOn("Button_change");
    waitFor("CardFriendChange");
    tapOn("Button_feel");
    waitFor("CardFriendfeel");
    run(0.7);
    tapOn("plate");
    waitFor("CardFriendMap");
    look("partner_map");
    const auto tapCell = [&](std::size_t at) { engine().tap(the<TableView>("table").cell(at)->worldBox().centre()); };
    // This partner cannot be chosen: a toast appears and the list stays open for the next tap.
    tapCell(4);
    run(0.1);
    EXPECT_EQ(toast(), uiText("CARD_26"));
    tapCell(1);
    run(0.5);
    EXPECT_FALSE(sees("CardFriendMap"));
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(bunny));
    // Two for each of the 12 levels and 10 for every five full levels: 24 + 20 = 44.
    EXPECT_EQ(gift(126), text("+", 12 * 2 + 2 * 10));
    tapOn("Button_help");
    waitFor("CardFriendTips");
    look("partner_targets");
}

// --- the tables ---

TEST_F(Partners, GrowCloserAsTheTablesSay) {
    constexpr ItemId base4000 = plain;
    // The first two levels take 12 points together, and 5 more make 17. Handing over costs 10 gold
    // a point, so 170.
    EXPECT_EQ(gathered(base4000, {2, 5}), 17);
    EXPECT_EQ(handOverPrice(base4000, {2, 5}), 170);
    // What the levels give by themselves is taken away, and the steps of five remain: nothing at
    // 4, 10 at 5, 100 at 50.
    for (const auto& [level, initiative] : {std::pair{4, 0}, {5, 10}, {50, 100}})
        EXPECT_EQ(valueIn(worthOfFeeling(witch, level), 126) - valueIn(levelGifts(witch, level), 126), initiative);
    // The level stops at 50 and the rest stays in the points, so the sum still grows by the full
    // million.
    const Feeling top = raised(witch, {49, 0}, 1'000'000);
    EXPECT_EQ(top.level, 50);
    EXPECT_EQ(gathered(witch, top), gathered(witch, {49, 0}) + 1'000'000) << "nothing is lost at the end";
}

TEST_F(Partners, AreAskedWhatIsTrue) {
    // The count also keeps the loop below from passing over an empty table.
    EXPECT_EQ(partnerTables().questions.size(), 36U);
    for (const QuestionRow& question : partnerTables().questions) expectTrue(question);
}

}  // namespace
