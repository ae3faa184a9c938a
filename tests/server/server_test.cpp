/*
 * Drives a server through client connections and checks what holds whatever the message: the order
 * of pushes and replies, who is cut off, how days begin and how stocks are counted. Handlers made
 * here as static objects add asks of their own, so a test can provoke a flood, a slow answer or an
 * error. The fixture logs one player in and keeps a reference to him, so what the client hears can
 * be compared with what the server holds. Where an effect takes several rounds, happens() is given
 * the condition and the polling that leads to it.
 */
#include "server/server.hpp"

#include <gmock/gmock.h>

#include "message/login.hpp"
#include "message/pack.hpp"
#include "platform/console.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

using ::testing::ElementsAre;

// The id of a reply is that of its ask plus 400000, here 198001 and 598001. The types below keep
// to this, and the server relies on it when it answers an ask for which no handler replied.
struct GiftAsk {
    static constexpr int id = 198001;
    std::int32_t item{}, count{};
    FIELDS(GiftAsk, item, count);
};
struct GiftReply {
    static constexpr int id = 598001;
    std::int32_t count{};
    FIELDS(GiftReply, count);
};
// No handler is registered for this one. Its reply also serves as a marker: once it arrives,
// whatever was sent before it has been heard.
struct SilentAsk {
    static constexpr int id = 198002;
    FIELDS(SilentAsk);
};
struct SilentReply {
    static constexpr int id = 598002;
    std::vector<std::int32_t> list;
    FIELDS(SilentReply, list);
};
struct BrokenAsk {
    static constexpr int id = 198003;
    FIELDS(BrokenAsk);
};
struct BrokenReply {
    static constexpr int id = 598003;
    FIELDS(BrokenReply);
};

const Handlers gifts{
    on<GiftAsk>([](Session& s, const GiftAsk& ask) {
        // The reply is given before the money is earned, yet the client hears of the money first.
        // The order of calls in a handler does not decide the order on the line.
        s.reply(GiftReply{ask.count});
        s.player().earn(2, ask.count);
    }),
    on<BrokenAsk>([](Session&, const BrokenAsk&) { fail("broken"); }),
};

struct FloodAsk {
    static constexpr int id = 198004;
    FIELDS(FloodAsk);
};
struct FloodReply {
    static constexpr int id = 598004;
    std::vector<std::int32_t> list;
    FIELDS(FloodReply, list);
};
// Each answer carries 30000 numbers, so a client that does not read soon leaves a great deal
// waiting to be sent.
const Handlers flood{
    on<FloodAsk>([](Session& s, const FloodAsk&) { s.reply(FloodReply{std::vector<std::int32_t>(30'000)}); })};

struct CountAsk {
    static constexpr int id = 198006;
    FIELDS(CountAsk);
};
struct CountReply {
    static constexpr int id = 598006;
    FIELDS(CountReply);
};
struct SlowAsk {
    static constexpr int id = 198007;
    FIELDS(SlowAsk);
};
struct SlowReply {
    static constexpr int id = 598007;
    FIELDS(SlowReply);
};
int slowOnes = 0;
// Counts its calls and takes 10 milliseconds for each, so 500 of them keep the server busy for at
// least five seconds.
const Handlers slow{on<SlowAsk>([](Session&, const SlowAsk&) {
    ++slowOnes;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
})};
constexpr std::int32_t counted = 49'002, beside = 49'003;  // properties of nobody else
// The list at the end names what the client reckons for itself. Both properties rise by one, but
// only the one named there is told after the reply; the other goes before it like any push.
const Handlers counting{on<CountAsk>(
    [](Session& s, const CountAsk&) {
        for (const std::int32_t id : {counted, beside}) s.player().setProperty(id, s.player().property(id) + 1);
    },
    {counted})};

// The members depend on each other in the order they stand: the caller needs the server, and the
// player is looked up in it before the constructor logs him in.
class Server : public ::testing::Test {
protected:
    Server() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        // The role id is set between the two logins, so the second finds a player who already has
        // a role.
        player.role().roleId = Id64(7);
        caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
    }

    TestFolder folder;
    Engine engine{{.writable = folder / "client"}};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller{server};
    Player& player = server.player("ann");
};

TEST_F(Server, PushesComeBeforeTheReply) {
    // ask() returns the first message that comes, which here is the push; the reply is fetched
    // with next().
    EXPECT_EQ(caller.ask(GiftAsk{.count = 5}).as<MoneyPush>().money, (std::map<std::int32_t, std::int64_t>{{2, 5}}));
    EXPECT_EQ(caller.next().as<GiftReply>().count, 5);
}

TEST_F(Server, TellsWhatTheClientReckonsAfterTheReplyOrNotAtAll) {
    EXPECT_EQ(caller.ask(CountAsk{}).as<PropertyPush>().find(beside), 1);
    EXPECT_EQ(caller.next().id, CountReply::id);
    EXPECT_EQ(caller.next().as<PropertyPush>().find(counted), 1);
    // In this mode the named property is not told at all. The silent ask shows that nothing more
    // was on its way, and the last line that the server counted all the same.
    server.trouble.plain = true;
    EXPECT_EQ(caller.ask(CountAsk{}).as<PropertyPush>().find(beside), 2);
    EXPECT_EQ(caller.next().id, CountReply::id);
    EXPECT_EQ(caller.ask(SilentAsk{}).id, SilentReply::id);
    EXPECT_EQ(player.property(counted), 2);
}

TEST_F(Server, AnswersWhatNobodyHandles) {
    EXPECT_TRUE(caller.ask(SilentAsk{}).as<SilentReply>().list.empty());
    const auto broken = caller.ask(BrokenAsk{});
    // A handler that fails still gets its ask answered under the right id, with a status that is
    // not 0, so the client is not left waiting.
    EXPECT_EQ(broken.id, BrokenReply::id);
    EXPECT_NE(broken.status, 0);
}

TEST_F(Server, MakesTroubleWhenAsked) {
    // A refused ask does not reach its handler: the status comes back and no money is earned.
    server.trouble.refuse[GiftAsk::id] = 21030001;
    EXPECT_EQ(caller.ask(GiftAsk{.count = 5}).status, 21030001);
    EXPECT_EQ(player.money(2), 0);
    // Assigning the whole struct also clears the refusal set above.
    server.trouble = {.piece = 1};
    EXPECT_EQ(caller.ask(GiftAsk{.count = 5}).as<MoneyPush>().money.at(2), 5);
    // Takes the gift's reply off the line, so that the steps below start with nothing unread.
    caller.next();

    server.trouble = {.silent = true};
    caller.send(GiftAsk{.count = 5});
    // The handler did run, as the second 5 shows, but its answer is held back. So the test has to
    // watch the server's state and cannot wait for a reply.
    EXPECT_TRUE(happens([&] { return player.money(2) == 10; }, [&] { caller.poll(); }));
    server.trouble = {};
    // The withheld answer does not come later either: the first thing heard is the reply to this
    // ask.
    EXPECT_EQ(caller.ask(SilentAsk{}).id, SilentReply::id);

    server.dropLine();
    EXPECT_TRUE(happens([&] { return !caller.connected(); }, [&] { caller.poll(); }));
}

TEST_F(Server, HangsUpOnWhoAsksAndNeverListens) {
    // The caller sends without reading, so the answers pile up on the server's side until it gives
    // the connection up.
    for (int i = 0; i < 1000; ++i) caller.send(FloodAsk{});
    EXPECT_TRUE(happens([&] { return !player.session; }, [&] { server.poll(); }));
    Caller another(server);
    // Being cut off does not lock the account: the same name can log in on a new line.
    EXPECT_EQ(another.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1}).status, 0);
}

TEST_F(Server, HangsUpOnWhoSaysNothingForTooLong) {
    GameServer hasty({.patience = 0.2});
    // Both start alike, but only one goes on sending heartbeats; the other merely polls and is cut
    // off after 0.2 seconds without a word.
    Caller silent(hasty), lively(hasty);
    silent.ask(HeartbeatAsk{});
    EXPECT_TRUE(happens([&] { return !silent.connected(); },
                        [&] {
                            silent.poll();
                            lively.ask(HeartbeatAsk{});
                        }));
    EXPECT_TRUE(lively.connected());
}

TEST_F(Server, HearsLongWordsOnlyFromWhoHasLoggedIn) {
    // Long enough to be refused from a stranger, while the same text inside a command is accepted
    // from a player who has logged in.
    const std::string name(5000, 'x');
    Caller stranger(server);
    stranger.send(AccountLoginAsk{.accountId = name, .serverId = 1});
    EXPECT_TRUE(happens([&] { return !stranger.connected(); }, [&] { stranger.poll(); }));
    // The stranger's name left no player behind; only the fixture's own is there.
    EXPECT_EQ(server.players().size(), 1U);
    EXPECT_EQ(caller.replyTo<CommandReply>(CommandAsk{"notice " + name}).status, 0);
}

TEST_F(Server, AnswersOthersWhileSomebodyAsksWithoutEnd) {
    Caller other(server);
    for (int i = 0; i < 500; ++i) caller.send(SlowAsk{});
    other.ask(HeartbeatAsk{});
    // Handled in one go, the 500 slow asks would all come before this reply. Fewer than 100 are
    // done by then, so the server shares its time between the lines.
    EXPECT_LT(slowOnes, 100);
    EXPECT_TRUE(happens([] { return slowOnes == 500; }, [&] { server.poll(); })) << "he gets all his answers";
}

TEST_F(Server, HasRoomForNewcomersWhoeverStandsInTheDoor) {
    std::vector<Socket> silent(250);
    // Polling after each connection lets the server take them in one by one, so the first is also
    // the one that has waited longest.
    for (Socket& one : silent) {
        one.connect("127.0.0.1", server.port());
        server.poll();
    }
    EXPECT_TRUE(
        happens([&] { return silent.front().receive().empty() && silent.front().state() == Socket::State::closed; },
                [&] { server.poll(); }));
    // Room is made by closing the oldest silent line. The latest one stays, and so does the player
    // who is logged in.
    EXPECT_EQ(silent.back().poll(), Socket::State::connected);
    EXPECT_EQ(caller.ask(SilentAsk{}).id, SilentReply::id);
}

// He has no role yet, and is played on two lines while the players are saved.
TEST_F(Server, ForgetsANameOnlyWhenNobodyHoldsIt) {
    GameServer saving({.savedIn = folder / "players.json"});
    Caller first(saving), second(saving);
    const auto login = [](const std::string& name) { return AccountLoginAsk{.accountId = name, .serverId = 1}; };
    first.ask(login("ghost"));
    // These two are sent without waiting for an answer: the second line takes the name over from
    // the first and then leaves it for another, all before the save.
    second.send(login("ghost"));
    second.send(login("another"));
    saving.poll();
    EXPECT_TRUE(saving.save());
    // Nobody holds this name any more and it has no role, so the save lets it go. The other name
    // has no role either, but is held by an open line and must stay.
    EXPECT_FALSE(saving.players().contains("ghost@1"));
    EXPECT_TRUE(saving.players().contains("another@1"));
    EXPECT_EQ(first.next().status, status::playedElsewhere);
    EXPECT_TRUE(happens([&] { return !first.connected(); }, [&] { first.poll(); }));
}

// The counter belongs to the whole program and earlier polls may have raised it, so the test sets
// it to 0 before it counts.
int midnights = 0;
const Midnights passing{[](GameServer&, std::int64_t) { ++midnights; }};

TEST_F(Server, EachDayBeginsOnceWhateverTheClockSays) {
    const std::int64_t today = GameServer::now();
    server.poll();
    const std::int64_t logins = player.property(property_index::ATT_40790);
    midnights = 0;
    // Each row gives the day the clock is set to, the midnights run so far and the login days
    // counted for the player. Jumping to day 3 runs three midnights but counts one login day.
    // Going back to 1 and 2 runs no midnight again, though each is a new day for the player; day
    // 3, already seen, adds nothing the second time.
    for (const auto& [day, begun, seen] :
         {std::tuple(3, 3, 1), {0, 3, 1}, {1, 3, 2}, {2, 3, 3}, {3, 3, 3}, {4, 4, 4}}) {
        engine.setWallTime(static_cast<double>(today + day * 86'400));
        // The ask makes the server and the player take notice of the new clock before the counts
        // are read.
        caller.replyTo<RoleInfoReply>(RoleInfoAsk{});
        EXPECT_EQ(midnights, begun) << "day " << day;
        EXPECT_EQ(player.property(property_index::ATT_40790), logins + seen) << "day " << day;
    }
}

TEST_F(Server, TakesCommandsFromPlayersOnly) {
    Caller stranger(server);
    EXPECT_NE(stranger.ask(CommandAsk{"notice 骗子"}).status, 0);
    const auto notice = [this] { return caller.replyTo<NoticeReply>(NoticeAsk{}).as<NoticeReply>().noticeStr; };
    EXPECT_NE(notice(), "骗子");
    caller.replyTo<CommandReply>(CommandAsk{"notice 晴"});
    EXPECT_EQ(notice(), "晴");

    constexpr std::int32_t sword = 112011001;
    // Far more is asked for than one command hands out. It succeeds all the same, with at least
    // one and at most a thousand given.
    EXPECT_EQ(caller.replyTo<CommandReply>(CommandAsk{"item 112011001 2000000000"}).status, 0);
    EXPECT_GE(player.held(sword), 1);
    EXPECT_LE(player.held(sword), 1000);
}

TEST_F(Server, PaysOnlyWhatThereIs) {
    player.earn(1, 10);
    // A payment that cannot be met takes nothing, not even a part: 10 stay, and 10 - 4 leaves 6.
    EXPECT_FALSE(player.pay(1, 11));
    EXPECT_TRUE(player.pay(1, 4));
    EXPECT_EQ(player.money(1), 6);
    player.earn(14, 1);  // not a kind of money that is kept
    EXPECT_EQ(player.money(14), 0);
}

// As the client keeps its stores: what it hears must leave it with what the server holds.
TEST_F(Server, ItemPushesKeepTheClientsStoresRight) {
    std::map<std::int32_t, std::int64_t> stores;
    const auto hear = [&](const PackPush& push) {
        for (const auto& item : push.packInfo.itemBaseInfo) {
            const auto sign = push.packInfo.opType == PackChange::remove ? -1 : 1;
            // Pushes for this range carry what was added or removed, so they are summed: 3 + 2 - 1
            // = 4. Elsewhere the amount is the new total and replaces the old one: 3, 5, 4.
            const bool difference = item->index >= 700000 && item->index < 800000;
            // From this index on a removal empties the entry, whatever amount it carries.
            const bool gem = item->index >= 900000;
            if (difference) stores[item->index] += sign * item->amount;
            else stores[item->index] = gem && sign < 0 ? 0 : item->amount;
        }
    };
    constexpr std::int32_t prop = 221011001, material = 710101001, fragment = 810103011, gem = 910102001,
                           rune = 400201001, sword = 112011001;
    for (std::int32_t id : {prop, material, fragment, gem, rune, sword}) {
        player.give(id, 3);
        player.give(id, 2);
        // Asking for more than there is must fail without taking any, or the count below would not
        // be 4.
        EXPECT_FALSE(player.take(id, 6));
        EXPECT_TRUE(player.take(id, 1));
        EXPECT_EQ(player.held(id), 4) << id;
    }
    // Pushes come before a reply, so the reply to this ask marks the end of what the gifts and
    // takings caused.
    caller.send(SilentAsk{});
    for (auto heard = caller.next(); heard.id != SilentReply::id; heard = caller.next()) hear(heard.as<PackPush>());
    // The client's side may keep entries that fell to 0; they are left out, since the comparison
    // wants equal maps.
    std::erase_if(stores, [](const auto& slot) { return slot.second == 0; });
    std::map<std::int32_t, std::int64_t> held;
    for (const PackItem& item : player.state<Pack>().items) held[item.index] = item.amount;
    EXPECT_EQ(stores, held);
}

TEST_F(Server, AttemptsComeBackWithTimeAsTheVipLevelSays) {
    using namespace property_index;
    constexpr std::int64_t pause = 1800;
    const std::int64_t start = GameServer::now();
    // Fixes the moment from which the pauses are counted; the calls below are measured from it.
    player.regenerate(start);
    player.setProperties({{TILI, 5}, {MAX_TILI, 120}, {TILI_TIMES_RESET, 360}});  // what other rules once left behind
    player.regenerate(start + pause - 1);
    EXPECT_EQ(player.property(TILI), 5);
    // Two whole pauses have passed, so 5 becomes 7. The 5 seconds beyond them count towards the
    // next, which leaves 1795 to wait.
    player.regenerate(start + 2 * pause + 5);
    EXPECT_EQ(player.property(TILI), 7);
    EXPECT_EQ(player.property(TILI_TIMES), pause - 5);
    // By now 55 pauses have passed, which would make 60 attempts and still fit under the old limit
    // of 120. The count stops at 15 because the limit itself is set anew.
    player.regenerate(start + 100'000);
    EXPECT_EQ(player.property(TILI), 15);
    EXPECT_EQ(player.property(MAX_TILI), 15);
}

}  // namespace
