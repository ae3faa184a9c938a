// What new players are given: for staying, and for levels that they reach in time.
#include "message/rules/welcome.hpp"
#include "message/welcome.hpp"
#include "server/server.hpp"
#include "support/on_server.hpp"

namespace {

using namespace property_index;

// Time is moved by setting the engine's clock, so hours pass at once. The three properties read
// below are the stage a player is at, the mark of what he has reached, and the seconds left to
// him.
class Welcome : public OnServer {
protected:
    void pass(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }
    template <class Reply, class Ask>
    int claim(const Ask& ask) {
        return caller.replyTo<Reply>(ask).status;
    }
    std::int64_t stage() { return player.property(ATT_40793); }
    std::int64_t mark() { return player.property(ATT_40795); }
    std::int64_t left() {
        // The heartbeat makes the server work out the time afresh. It also moves on a task whose
        // time is over, so stage() and mark() are right after left() and may be old before it.
        caller.replyTo<HeartbeatReply>(HeartbeatAsk{});
        return player.property(ATT_40794);
    }
};

TEST_F(Welcome, ThePotNeedsTenMinutesOfCompany) {
    caller.ask(RoleLoginAsk{});
    pass(599);
    EXPECT_EQ(claim<OnlineGiftReply>(OnlineGiftAsk{}), status::notYet);
    server.dropLine();  // he leaves, and comes back the next evening
    server.poll();
    // The day away does not count: 599 seconds before it and one after it make the 600 that are
    // needed.
    pass(86'400);
    Caller back(server);
    back.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
    back.ask(RoleLoginAsk{});
    const auto take = [&] { return back.replyTo<OnlineGiftReply>(OnlineGiftAsk{}).status; };
    EXPECT_EQ(take(), status::notYet);
    pass(1);
    EXPECT_EQ(take(), 0);
    EXPECT_EQ(take(), status::usedUp);
    constexpr ItemId minotaur = 231005008;
    EXPECT_EQ(player.held(minotaur), 1);
}

TEST_F(Welcome, EachLevelIsPaidOnceAndInTime) {
    caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
    player.reachLevel(9);
    EXPECT_EQ(claim<LevelTaskReply>(LevelTaskAsk{}), status::notYet);
    player.reachLevel(10);
    // Level 10 starts the first term, 15 hours, and level 15 ends it with success.
    EXPECT_NEAR(left(), 54'000, 2);
    pass(100);
    EXPECT_NEAR(left(), 53'900, 2);
    EXPECT_EQ(claim<LevelTaskReply>(LevelTaskAsk{}), status::notYet);
    player.reachLevel(15);
    EXPECT_EQ(mark(), 1);
    pass(1'000'000);  // what was reached in time waits
    EXPECT_NEAR(left(), 0, 2);
    EXPECT_EQ(caller.replyTo<LevelTaskReply>(LevelTaskAsk{}).as<LevelTaskReply>().items, levelTasks().find(1)->gifts);
    EXPECT_EQ(stage(), 15);
    // Fetching the gift starts the next term at once, here 20 hours, however long the gift has
    // waited.
    EXPECT_NEAR(left(), 72'000, 2);
    EXPECT_EQ(claim<LevelTaskReply>(LevelTaskAsk{}), status::notYet);

    pass(1'000'000);  // too late for the second, and the third begins now
    EXPECT_NEAR(left(), 108'000, 2);
    EXPECT_EQ(stage(), 20);
    // The missed task is skipped without a gift, and the next starts with its full 30 hours and
    // nothing reached.
    EXPECT_EQ(mark(), 0);

    player.reachLevel(60);
    // At level 60 the goal of the next task is reached as soon as it begins, so the gifts can be
    // fetched in a row. The numbers are the stages after each claim, from 20 to 30 and on to 43.
    for (const std::int32_t level : {30, 35, 40, 43}) {
        EXPECT_EQ(claim<LevelTaskReply>(LevelTaskAsk{}), 0);
        EXPECT_EQ(stage(), level);
    }
    EXPECT_EQ(mark(), level_task::over);
    EXPECT_EQ(claim<LevelTaskReply>(LevelTaskAsk{}), status::notYet);
}

}  // namespace
