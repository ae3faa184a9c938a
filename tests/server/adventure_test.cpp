// Sleepwalkers and encounters, as the server keeps them.
#include "message/adventure.hpp"

#include <gmock/gmock.h>

#include "message/rules/adventure.hpp"
#include "server/chance.hpp"
#include "support/on_server.hpp"

namespace {

using namespace property_index;
using ::testing::Each;

// A player of level 50 on the way, with helpers to strike, to list who was met and to let time go
// by.
class OnTheWay : public OnServer {
protected:
    OnTheWay() {
        // A fixed seed makes the encounters come in the same order on each run.
        dice().seed(3);
        player.reachLevel(50);
        setAttempts(10);
    }
    void setAttempts(std::int64_t count) { player.setProperty(ADVENT_COUNT, count); }
    Caller::Heard strike(std::int32_t blows) {
        caller.send(AdventureStrikeAsk{blows});
        return caller.reply(AdventureStrikeReply::id);
    }
    std::vector<Encounter> met() {
        return caller.replyTo<EncounterListReply>(EncounterListAsk{}).as<EncounterListReply>().advenList;
    }
    Encounter meet(std::int32_t kind) {
        // Strikes until somebody of the wanted kind turns up, filling up the attempts each time
        // round. It does not return if that kind cannot come.
        for (;;) {
            setAttempts(50);
            strike(50);
            for (const Encounter& one : met())
                if (one.advenType == kind) return one;
        }
    }
    // Moves only the clock; nobody waits.
    void pass(double seconds) { engine.setWallTime(engine.wallTime() + seconds); }
    template <class Reply, class Ask>
    int statusOf(const Ask& ask) {
        return caller.replyTo<Reply>(ask).status;
    }
};

TEST_F(OnTheWay, OneSleepwalkerFollowsTheOther) {
    std::vector<std::int32_t> seen;
    // Six rounds for five sleepwalkers: the last must show the first one again. Each starts with
    // full strength, and 100 attempts are enough to see him off.
    for (int sleeper = 0; sleeper < 6; ++sleeper) {
        const auto now = caller.replyTo<AdventureReply>(AdventureAsk{}).as<AdventureReply>();
        seen.push_back(now.bossId);
        EXPECT_EQ(now.txCount, adventureTables().sleepers.find(now.bossId)->maxHp);
        setAttempts(100);
        const auto reply = strike(100).as<AdventureStrikeReply>();
        // isCrits has one entry for each blow dealt. If 30 blows were enough, at least 70 attempts
        // must be left.
        EXPECT_GE(reply.lastCount, 100 - std::ssize(reply.isCrits)) << "no strip is spent on whoever has gone";
        EXPECT_LE(std::ssize(reply.isCrits), now.txCount);
        EXPECT_FALSE(reply.items.empty());
        EXPECT_GT(reply.exp, 0);
    }
    EXPECT_THAT(seen, ::testing::ElementsAre(10001, 10002, 10003, 10004, 10005, 10001));
}

TEST_F(OnTheWay, NobodyStrikesMoreThanHeMay) {
    EXPECT_EQ(strike(0).status, status::wrongAmount);
    EXPECT_EQ(strike(-3).status, status::wrongAmount);
    setAttempts(0);
    EXPECT_EQ(strike(1).status, status::usedUp);
    setAttempts(2);
    // Asking for more than is left is no fault; the blows stop at the attempts there are.
    EXPECT_LE(std::ssize(strike(40).as<AdventureStrikeReply>().isCrits), 2);
    // Below level 50 and with this VIP level, several blows at once are refused and a single one
    // is allowed.
    player.setProperty(LV, 49);
    player.setProperty(VIPLV, 1);
    setAttempts(5);
    EXPECT_EQ(strike(2).status, status::notYet);
    EXPECT_EQ(strike(1).status, 0);
}

TEST_F(OnTheWay, SomebodyTurnsUpSoonerOrLaterAndLeavesAgain) {
    std::size_t before = 0;
    std::vector<int> gaps;
    for (int step = 0, since = 0; step < 200; ++step) {
        setAttempts(10);
        strike(1);
        ++since;
        // The list only grows here, as the clock stands still and nobody is dealt with. A longer
        // list therefore means an arrival, and the strikes since the last one are its gap.
        if (const std::size_t now = met().size(); now > before) {
            before = now;
            gaps.push_back(std::exchange(since, 0));
        }
    }
    // With at most 10 strikes to a gap, 200 strikes bring at least 20 arrivals.
    EXPECT_GE(gaps.size(), 20U);
    EXPECT_THAT(gaps, Each(::testing::AllOf(::testing::Ge(5), ::testing::Le(10))));
    // Two hours and a second later they have all gone.
    pass(7201);
    EXPECT_EQ(statusOf<EncounterListReply>(EncounterListAsk{}), status::notHere);
}

TEST_F(OnTheWay, APracticeTakesItsTimeAndWaits) {
    const Encounter practice = meet(encounter::practice);
    const PracticeStartAsk start{practice.advenId};
    const PracticeCollectAsk collect{practice.advenId};
    EXPECT_EQ(statusOf<PracticeCollectReply>(collect), status::notYet) << "it has not begun";
    const auto ends = caller.replyTo<PracticeStartReply>(start).as<PracticeStartReply>().stopTime;
    EXPECT_EQ(ends, GameServer::now() + 1200);
    pass(1000);
    // Asked again after 1000 of the 1200 seconds, the start gives the same end.
    EXPECT_EQ(caller.replyTo<PracticeStartReply>(start).as<PracticeStartReply>().stopTime, ends)
        << "it does not begin anew";
    EXPECT_EQ(statusOf<PracticeCollectReply>(collect), status::notYet);
    // Far longer than the two hours after which the others leave: a practice that has begun waits
    // to be collected.
    pass(3 * 86'400);
    EXPECT_EQ(statusOf<PracticeCollectReply>(collect), 0);
    EXPECT_EQ(statusOf<PracticeCollectReply>(collect), status::notHere) << "once";
}

TEST_F(OnTheWay, EachIsMetAsWhoHeIs) {
    const Encounter quiz = meet(encounter::quiz);
    // The right id with the wrong kind of request is answered as if nobody were there. None of
    // these tries uses up the quiz, which can still be answered below, once.
    EXPECT_EQ(statusOf<EncounterFightReply>(EncounterFightAsk{quiz.advenId}), status::notHere);
    EXPECT_EQ(statusOf<MerchantReply>(MerchantAsk{MerchantAsk::buy, quiz.advenId}), status::notHere);
    EXPECT_EQ(statusOf<PracticeStartReply>(PracticeStartAsk{quiz.advenId}), status::notHere);
    EXPECT_EQ(statusOf<QuizAnswerReply>(QuizAnswerAsk{-1, quiz.subjectId, 1}), status::notHere);
    EXPECT_EQ(statusOf<QuizAnswerReply>(QuizAnswerAsk{quiz.advenId, quiz.subjectId, 1}), 0);
    EXPECT_EQ(statusOf<QuizAnswerReply>(QuizAnswerAsk{quiz.advenId, quiz.subjectId, 2}), status::notHere);
}

}  // namespace
