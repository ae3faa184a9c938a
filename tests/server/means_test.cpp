// What several features of the server stand on.
#include <gmock/gmock.h>

#include "message/mail.hpp"
#include "message/pack.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/guesses.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/matches.hpp"
#include "server/ranking.hpp"
#include "server/season.hpp"
#include "server/task_kinds.hpp"
#include "support/on_server.hpp"

namespace {

using testing::ElementsAre;

class Means : public OnServer {
protected:
    std::vector<MailRecord> mails() {
        return caller.replyTo<MailListReply>(MailListAsk{.stype = mail::news}).as<MailListReply>().mailInfos;
    }
    // Marking a mail as done is what hands out its goods. The status tells whether that worked,
    // and a refusal leaves the mail to be tried again.
    int take(const MailRecord& mail) {
        return caller.replyTo<MailStateReply>(MailStateAsk{mail.mailId, mail::done}).status;
    }
};

// --- mails with goods ---

TEST_F(Means, AMailBringsItsGoodsOnTopOfTheTemplatesOnce) {
    constexpr std::int32_t betWon = 100101;  // 100000 gold, 50 diamonds
    constexpr ItemId gold = 221051001, merit = 221051017, drum = 221011013;
    // The template's 100'000 gold and the 2345 given here become one entry of 102'345. With the
    // diamonds, the merit and the drum that makes four items.
    sendMail(player, betWon, {}, {}, {{gold, 2345}, {merit, 7}, {drum, 2}});
    const MailRecord mail = mails().front();
    EXPECT_EQ(mail.items.size(), 4U) << "gold in one sum";
    while (hasRoom(player)) player.give(112023001, 1);
    // This is a copy, so the sums from before stay at hand while the player's own money changes.
    const Money before = player.state<Money>();
    EXPECT_EQ(take(mail), status::bagFull);
    EXPECT_EQ(player.money(money::gold), before.moneyJb);
    // One sword less makes one free place, enough for the drums. Gold, diamonds and merit need
    // none, as they go to the player's money.
    player.take(112023001, 1);
    EXPECT_EQ(take(mail), 0);
    EXPECT_EQ(take(mail), MailStateReply::gone);
    EXPECT_EQ(player.money(money::gold), before.moneyJb + 102'345);
    EXPECT_EQ(player.money(money::merit), before.moneyGj + 7);
    EXPECT_EQ(player.held(merit), 0) << "money does not lie in the bag";
    EXPECT_EQ(player.held(drum), 2);
}

// --- ranking ---

TEST_F(Means, ThereIsRoomForWhatIsGiven) {
    constexpr ItemId sword = 112023001, bread = 221011001, seed = 710201001;
    while (hasRoom(player)) player.give(sword, 1);
    // Three places are free now. Each sword needs one of its own, while 50 loaves share one, so 50
    // loaves and two swords just fit and a third sword is too many. Several entries of the same
    // item are added up.
    player.take(sword, 3);
    const std::pair<ItemEntries, bool> cases[] = {
        {{}, true},
        {{{item_id::GOLD, 5}}, true},
        {{{sword, 3}}, true},
        {{{sword, 4}}, false},
        {{{sword, 2}, {sword, 2}}, false},
        {{{bread, 50}, {sword, 2}}, true},
        {{{bread, 50}, {sword, 3}}, false},
        {{{seed, 50}, {sword, 3}}, true},  // it lies elsewhere
    };
    for (int number = 0; const auto& [items, fits] : cases) EXPECT_EQ(hasRoom(player, items), fits) << number++;

    // The loaf and the two swords fill the last three places. Further bread still fits, because it
    // joins a heap that is there already.
    player.give(bread, 1);
    player.give(sword, 2);
    EXPECT_TRUE(hasRoom(player, {{bread, 50}})) << "on the same heap";
    EXPECT_EQ(status(GiftCodeAsk{"DUSK888"}), 0);
    // With the bread its heap is gone, and a sword takes the free place, so nothing is left that
    // new goods could join.
    player.take(bread, player.held(bread));
    player.give(sword, 1);
    EXPECT_EQ(status(GiftCodeAsk{"提灯上路"}), status::bagFull);
}

TEST_F(Means, ARankingHasEverybodyWhoTakesPart) {
    player.role().roleName = "ann";
    Player& other = server.player("bob");
    other.role() = {.roleId = Id64(8), .roleName = "bob", .guildName = "夜灯教团"};
    server.player("eve");  // has no role yet
    const auto& others = inhabitants(server);
    // Bob gets one more than the second inhabitant, which must put him right behind the first. Ann
    // gets 0, and whoever has 0 is not ranked at all.
    const auto powerOf = [&](Player& one) { return &one == &other ? others[1].tarPower + 1 : 0; };
    const Ranking all = ranking(
        server, [](const TeamSide& one) { return one.tarPower; }, powerOf);
    EXPECT_EQ(all.size(), others.size() + 1);
    EXPECT_THAT(std::vector(all.begin(), all.begin() + 3),
                ElementsAre(testing::Field(&Ranked::who, others[0].roleId), testing::Field(&Ranked::guild, "夜灯教团"),
                            testing::Field(&Ranked::who, others[1].roleId)));
    EXPECT_EQ(placeIn(all, other.role().roleId), 2);
    // Places count from 1, so 0 means that somebody is not in the ranking.
    EXPECT_EQ(placeIn(all, player.role().roleId), 0);
}

// --- deeds that count for tasks ---

TEST_F(Means, KindsCountTheirDeeds) {
    struct Case {
        std::int32_t kind;
        Deed deed;
        std::vector<std::pair<std::int64_t, std::int32_t>> done;  // how much, and which
        std::int64_t total, progress;
    };
    // Kind 101 counts earned gold alone: 70 and 20 make 90, and the 500 diamonds are passed over.
    // Progress stops at the total, so 170 of 100 is 100. Kind 110 keeps the highest level. For
    // kind 128 a smaller rank is better: 12 reaches 20 and fills it, 30 gives nothing.
    const Case cases[]{
        {101, Deed::moneyEarned, {{70, money::gold}, {500, money::diamonds}, {20, money::gold}}, 100, 90},
        {101, Deed::moneyEarned, {{170, money::gold}}, 100, 100},
        {101, Deed::moneySpent, {{170, money::gold}}, 100, 0},
        {110, Deed::levelReached, {{30, 0}, {12, 0}}, 50, 30},
        {128, Deed::arenaRankReached, {{30, 0}, {12, 0}, {40, 0}}, 20, 20},
        {128, Deed::arenaRankReached, {{30, 0}}, 20, 0},
    };
    for (const Case& one : cases) {
        // Every case starts from empty sums, so no deed is carried over into the next one.
        DeedSums sums;
        for (const auto& [count, which] : one.done)
            for (const TaskKindRow* kind : kindsOf(one.deed, which)) kind->add(sums, count);
        EXPECT_EQ(taskKinds().find(one.kind)->progress(sums, one.total), one.progress) << one.kind;
    }
}

// --- competitions ---

TEST_F(Means, AMatchIsSeenAgainAsItWasFought) {
    const auto& others = inhabitants(server);
    const Id64 strong = others.front().roleId, weak = others.back().roleId;
    Matches matches;
    EXPECT_FALSE(matches.fight(server, weak, strong).won);
    const Match match = matches.fight(server, strong, weak);
    EXPECT_TRUE(match.won);
    // The matches are turned into a value and back, so the replay below has to work from what is
    // stored and not from what was in memory.
    matches = fromValue<Matches>(toValue(matches));  // the server was started anew
    const std::optional<FightReplay> replay = matches.replay(server, match.id);
    ASSERT_TRUE(replay);
    EXPECT_EQ(replay->fightReport.win, 1);
    EXPECT_EQ(replay->atkRoleName, others.front().tarName);
    EXPECT_EQ(replay->defRoleName, others.back().tarName);
    EXPECT_FALSE(matches.fight(server, Id64(77), weak).won) << "nobody has that id";

    // With the three fights above these make 41, which pushes out the very first but not yet the
    // second, the one in match.
    for (int more = 0; more < 38; ++more) matches.fight(server, weak, weak);
    EXPECT_FALSE(matches.replay(server, Id64(0, 1)));
    EXPECT_TRUE(matches.replay(server, match.id));
}

TEST_F(Means, BetsArePaidOnce) {
    constexpr Id64 one(2, 1), other(2, 2);
    Player& bob = server.player("bob");
    bob.role().roleId = Id64(8);
    player.earn(money::gold, 1000);
    bob.earn(money::gold, 1000);
    Guesses guesses;
    EXPECT_EQ(guesses.bet(player, 4, one, 1001), status::tooLittleGold);
    EXPECT_EQ(guesses.bet(player, 4, one, -5), status::wrongAmount);
    EXPECT_EQ(guesses.bet(player, 4, one, 600), 0);
    // One bet for each match: whoever has backed one side cannot back the other as well. Match 5
    // is open to him, and its 400 use up the rest of his 1000.
    EXPECT_EQ(guesses.bet(player, 4, other, 100), status::usedUp);
    EXPECT_EQ(guesses.bet(player, 5, other, 400), 0) << "another match";
    EXPECT_EQ(guesses.bet(bob, 4, other, 1000), 0);
    EXPECT_EQ(player.money(money::gold), 0);
    EXPECT_EQ(guesses.staked(4, one), 600);
    EXPECT_EQ(guesses.of(bob, 4)->on, other);

    // The second call must change nothing, so there is one mail and not two. It brings 600 * 1.5 =
    // 900 on top of the template's 100'000.
    guesses.pay(server, 4, one, 1.5);
    guesses.pay(server, 4, one, 1.5);
    ASSERT_EQ(mails().size(), 1U);
    EXPECT_EQ(take(mails().front()), 0);
    EXPECT_EQ(player.money(money::gold), 100'000 + 900) << "with the template's own gold";
    EXPECT_EQ(bob.property(property_index::REAND_YOUJIAN), 1) << "he reads that he was wrong";
    // Paying match 4 leaves the bets on match 5 alone.
    EXPECT_TRUE(guesses.of(player, 5));
}

TEST(Seasons, GoOnForEver) {
    Engine engine{};
    std::tm monday{.tm_mday = 4, .tm_mon = 8, .tm_year = 123, .tm_isdst = -1};
    const std::int64_t begin = std::mktime(&monday), day = 86400;
    // Four phases fill seven days. The second has no length and is skipped, so number goes from 1
    // straight to 3.
    const std::vector<std::int64_t> week{2 * day, 0, 4 * day, day};
    // Seasons are compared with the one at begin, because their absolute number does not matter
    // here.
    const std::int64_t season = phaseAt(week, begin).season;
    struct Case {
        std::int64_t after, season;
        std::int32_t number;
        std::int64_t left;
    };
    // A phase ends when its last second is over: one second before two days it is still phase 1
    // with 1 left, and at two days phase 3 has its full four days. One second before begin belongs
    // to the end of the season before.
    for (const Case& one : {Case{0, 0, 1, 2 * day},
                            {2 * day - 1, 0, 1, 1},
                            {2 * day, 0, 3, 4 * day},
                            {6 * day, 0, 4, day},
                            {7 * day - 1, 0, 4, 1},
                            {7 * day, 1, 1, 2 * day},
                            {-1, -1, 4, 1}}) {
        const Phase phase = phaseAt(week, begin + one.after);
        EXPECT_EQ(phase.season - season, one.season) << one.after;
        EXPECT_EQ(phase.number, one.number) << one.after;
        EXPECT_EQ(phase.left, one.left) << one.after;
    }
    EXPECT_EQ(phaseAt({}, begin).number, 0);
}

// --- what is fated ---

// What was reckoned yesterday holds today, whatever was built in between.
TEST(Fate, NeverChangesItsMind) {
    // The numbers are fixed on purpose: another way of reckoning would fail here. {1, 2} and {2,
    // 1} differ, so the order of the values counts, and negative ones are allowed.
    EXPECT_THAT(std::vector({fated(1000, {1}), fated(1000, {1, 2}), fated(1000, {2, 1}), fated(1000, {-5, 0})}),
                ElementsAre(465U, 227U, 605U, 24U));
}

// 70 times 100 draws over seven results make about 1000 for each, and 150 more or less is
// accepted. at() would throw if a result were 7 or more.
TEST(Fate, GivesEachItsShare) {
    std::array<int, 7> times{};
    for (std::int64_t who = 0; who < 70; ++who)
        for (std::int64_t day = 0; day < 100; ++day) ++times.at(fated(times.size(), {who, day}));
    EXPECT_THAT(times, testing::Each(testing::AllOf(testing::Gt(850), testing::Lt(1150))));
}

}  // namespace
