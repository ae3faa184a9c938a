// What happens on the practice islands while nobody looks.
#include "message/islands.hpp"

#include <gmock/gmock.h>

#include "message/item_kinds.hpp"
#include "message/mail.hpp"
#include "message/people.hpp"
#include "message/rules/islands.hpp"
#include "server/bag.hpp"
#include "server/inhabitants.hpp"
#include "server/people.hpp"
#include "support/on_server.hpp"

namespace {

using namespace property_index;

// Most tests send a card to practise, move the clock and compare what the island shows with what
// can be collected. The constructor gives the player the level, the card and enough ATHLETICS_COUT
// to pay for practising.
class Islands : public OnServer {
protected:
    Islands() {
        player.reachLevel(32);
        player.setProperty(ATHLETICS_COUT, 20);
        card = give(231003002);
    }
    int practise(std::int32_t island, std::int32_t way, std::int32_t duration, std::int32_t who) {
        return caller.replyTo<IslandPracticeReply>(IslandPracticeAsk{island, who, practiceId(island, way, duration)})
            .status;
    }
    IslandReply look(std::int32_t island = 1) {
        return caller.replyTo<IslandReply>(IslandAsk{player.role().roleId, island}).as<IslandReply>();
    }
    // Hands back the whole answer, since some tests need its status and others the items in it.
    Caller::Heard collect() { return caller.replyTo<IslandCollectReply>(IslandCollectAsk{0, {1}}); }
    // Counts in seconds and moves nothing but the clock. The server isn't asked anything in
    // between, so what the next look finds has to fit the time that has passed.
    void pass(double seconds) { engine.setWallTime(engine.wallTime() + seconds); }
    // Keeps order and repetitions, which the tests need when they check that one list is the
    // beginning of another. Lists that were summed up have to go through merged first.
    static std::vector<std::pair<ItemId, std::int64_t>> amounts(const ItemEntries& items) {
        std::vector<std::pair<ItemId, std::int64_t>> all;
        for (const ItemEntry& item : items) all.emplace_back(item.mId, item.amount);
        return all;
    }

    std::int32_t card{};
};

// Whoever looks in every half an hour finds the beginning of what another one finds at the end.
TEST_F(Islands, BringTheSameToThoseWhoStayAway) {
    ASSERT_EQ(practise(1, 1, 3, card), 0);
    std::vector<std::vector<std::pair<ItemId, std::int64_t>>> seen;
    std::vector<std::size_t> lines;
    // Twenty-four visits half an hour apart cover the twelve hours of duration 3. The first is at
    // the very start, and the last leaves half an hour to go.
    for (int visit = 0; visit < 24; ++visit) {
        seen.push_back(amounts(look().randItems));
        lines.push_back(look().eventStrs.size());
        pass(1800);
    }
    // Three more days must not add anything, as the practice ended when its twelve hours were
    // over.
    pass(3 * 86'400);
    const auto end = look();
    const auto all = amounts(end.randItems);
    EXPECT_EQ(all.size(), 25U) << "one each half an hour, and one to take home";
    for (std::size_t visit = 0; visit < seen.size(); ++visit) {
        // Has to come before the comparison: std::equal gets no end for the second list and would
        // read beyond it if a visit had seen more than the end shows.
        ASSERT_LE(seen[visit].size(), all.size());
        EXPECT_TRUE(std::equal(seen[visit].begin(), seen[visit].end(), all.begin())) << "visit " << visit;
        EXPECT_LE(lines[visit], end.eventStrs.size());
    }
    // The island lists its finds one by one, while collecting hands them over summed up by item.
    EXPECT_EQ(amounts(merged(end.randItems)), amounts(collect().as<IslandCollectReply>().items));
    EXPECT_EQ(collect().status, status::notYet) << "once";
}

TEST_F(Islands, HurryForDiamondsAndLoseNothing) {
    ASSERT_EQ(practise(1, 1, 3, card), 0);
    // Leaves 9 hours and 59 minutes of the twelve. Hurrying costs ten diamonds for each hour
    // begun, so the price is 100, which is just what he earns below.
    pass(2 * 3600 + 60);
    const auto before = amounts(look().randItems);
    const auto hasten = [this] { return caller.replyTo<IslandHasteReply>(IslandHasteAsk{1}).status; };
    EXPECT_EQ(hasten(), status::tooFewDiamonds);
    player.earn(money::diamonds, 100);
    EXPECT_EQ(hasten(), 0);
    EXPECT_EQ(player.money(money::diamonds), 0) << "ten for each hour";
    EXPECT_EQ(hasten(), status::usedUp);
    const auto all = amounts(look().randItems);
    EXPECT_EQ(all.size(), 25U);
    // What he had already found must stay at the front of the list, so hurrying may only add to
    // it.
    EXPECT_TRUE(std::equal(before.begin(), before.end(), all.begin()));
    EXPECT_EQ(collect().status, 0);
    // Once the finds are collected there is no practice left to hurry, which is another answer
    // than for one that is finished but not yet collected.
    EXPECT_EQ(hasten(), status::notHere);
}

TEST_F(Islands, AskForTheirPriceAndForRoom) {
    EXPECT_EQ(practise(2, 1, 1, card), status::notUsable) << "it isn't open";
    EXPECT_EQ(practise(1, 1, 1, 4711), status::notHere);
    EXPECT_EQ(practise(1, 2, 1, card), status::notYet) << "for VIP 5";
    // One is too little for duration 2 and just enough for duration 1. The refusal in between must
    // not take it, or the next line would fail.
    player.setProperty(ATHLETICS_COUT, 1);
    EXPECT_EQ(practise(1, 1, 2, card), status::usedUp);
    EXPECT_EQ(practise(1, 1, 1, card), 0) << "also without VIP";
    EXPECT_EQ(player.property(ATHLETICS_COUT), 0);
    EXPECT_EQ(practise(1, 1, 1, give(231003001)), status::usedUp) << "there is room for one";
    EXPECT_EQ(collect().status, status::notYet);
    // Duration 1 takes four hours, and they have to be exceeded: after exactly 14400 seconds it is
    // still too early, and one second later it isn't.
    pass(4 * 3600);
    EXPECT_EQ(collect().status, status::notYet) << "at the last second";
    pass(1);
    EXPECT_EQ(collect().status, 0);
}

TEST_F(Islands, KeepWhatTheBagHasNoRoomFor) {
    constexpr ItemId sword = 112023001;
    ASSERT_EQ(practise(1, 1, 3, card), 0);
    pass(13 * 3600);
    const auto found = merged(look().randItems);
    // Money needs no slot, so at least two other things must have been found. With fewer, the
    // single free slot below would be enough and the refusal couldn't be seen.
    ASSERT_GT(std::ranges::count_if(found, [](const ItemEntry& one) { return !moneyOfItem(one.mId); }), 1);
    while (hasRoom(player)) player.give(sword, 1);
    // Leaves exactly one free slot, as the loop before filled the bag to the last one.
    player.take(sword, 1);
    EXPECT_EQ(collect().status, status::bagFull) << "one slot isn't enough";
    while (!hasRoom(player, found)) player.take(sword, 1);
    // This list was worked out before the refused attempt, so it also shows that nothing was lost
    // by it.
    EXPECT_EQ(amounts(caller.replyTo<IslandCollectReply>(IslandCollectAsk{0, {1, 1}}).as<IslandCollectReply>().items),
              amounts(found))
        << "once, however often he names it";
}

TEST_F(Islands, BelongToThoseWhoAreOldEnough) {
    // Takes the first inhabitant below level 32, or the first one from 32 on. There has to be one
    // of each kind, because the iterator is used without comparing it with the end.
    const auto ofWhom = [this](bool isYoung) {
        const auto& all = inhabitants(server);
        const auto who = std::ranges::find_if(all, [&](const TeamSide& one) { return (one.tarLvl < 32) == isYoung; });
        return caller.replyTo<IslandsReply>(IslandsAsk{who->roleId}).as<IslandsReply>().islandList.size();
    };
    EXPECT_EQ(ofWhom(true), 0U);
    EXPECT_GT(ofWhom(false), 0U);
}

TEST_F(Islands, AreWonOneByOne) {
    const auto fight = [this](std::int32_t island) {
        return caller.replyTo<IslandFightReply>(IslandFightAsk{guardOf(island)}).status;
    };
    // Island 1 is open from the beginning and island 3 has to wait for island 2, so just the
    // middle one can be fought for now.
    EXPECT_EQ(fight(1), IslandFightReply::tooEarly);
    EXPECT_EQ(fight(3), IslandFightReply::tooEarly);
    EXPECT_EQ(fight(2), 0);
}

// Makes room for all, and sends somebody to each.
class Riots : public Islands {
protected:
    Riots() {
        player.role().vip = 10;
        player.earn(money::diamonds, 100'000);
        for (std::int32_t island = 2; island <= island::count; ++island) {
            player.item(card)->propertys[item_property::TEAM_SLOT] = 1;
            // Strong enough for any guard, so that the outcome of these fights doesn't depend on
            // luck.
            player.item(card)->propertys[ATK] = player.item(card)->propertys[MAX_HP] = 100'000'000;
            // A fatal assertion can't be used in a constructor, so a lost fight is reported and
            // the loop goes on.
            EXPECT_EQ(caller.replyTo<IslandFightReply>(IslandFightAsk{guardOf(island)}).status, 0);
        }
        // Each island needs somebody of its own: the first gets the card from Islands, and islands
        // 2 to 6 get new ones, from 231004001 to 231004005.
        for (std::int32_t island = 1; island <= island::count; ++island)
            EXPECT_EQ(practise(island, 2, 3, island == 1 ? card : give(231004000 + island - 1)), 0);
    }
    // Keeps the order of the reply. It has to be rising, since std::ranges::includes, which is
    // used on these lists, needs sorted ranges.
    std::vector<std::int32_t> troubled(Player& owner) {
        std::vector<std::int32_t> islands;
        for (const Island& one :
             caller.replyTo<IslandsReply>(IslandsAsk{owner.role().roleId}).as<IslandsReply>().islandList)
            if (one.riotState) islands.push_back(one.islandId);
        return islands;
    }
};

TEST_F(Riots, ComeToThreeIslandsAtMostAndStayThereUntilSomebodyComes) {
    std::vector<std::int32_t> before;
    std::size_t most = 0;
    // Thirty visits of twenty minutes are ten hours, so all are still practising at the end. An
    // island that was troubled at one visit has to be troubled at the next, as nobody helps.
    for (int visit = 0; visit < 30; ++visit) {
        pass(1200);
        const auto now = troubled(player);
        EXPECT_TRUE(std::ranges::includes(now, before)) << "visit " << visit;
        most = std::max(most, now.size());
        before = now;
    }
    EXPECT_EQ(most, 3U);
    // What is left of the story doesn't change when somebody comes home.
    pass(7 * 3600);
    // The count for island 2 stands at index 0. Only island 1 is collected afterwards, so the
    // stories of the others must keep their length.
    std::vector<std::size_t> lines;
    for (std::int32_t island = 2; island <= island::count; ++island) lines.push_back(look(island).eventStrs.size());
    EXPECT_EQ(collect().status, 0);
    for (std::int32_t island = 2; island <= island::count; ++island)
        EXPECT_EQ(look(island).eventStrs.size(), lines[static_cast<std::size_t>(island - 2)]) << island;
}

// Whoever brings more than the bag holds waits on his island.
TEST_F(Riots, DoNotMatterWhenWhatFitsIsTakenFromAllIslands) {
    constexpr ItemId sword = 112023001;
    pass(13 * 3600);
    ItemEntries found;
    for (std::int32_t island = 1; island <= island::count; ++island)
        for (const ItemEntry& item : look(island).randItems) found.push_back(item);
    while (hasRoom(player)) player.give(sword, 1);
    const auto collectAll = [this] {
        return caller.replyTo<IslandCollectReply>(IslandCollectAsk{IslandCollectAsk::all, {1, 2, 3, 4, 5, 6}});
    };
    EXPECT_EQ(collectAll().status, status::bagFull);
    // Five slots are enough for some islands but not for all six, so the next call must succeed in
    // part. The islands it leaves out keep practising until there is more room.
    player.take(sword, 5);
    const auto first = collectAll().as<IslandCollectReply>();
    const auto practising = [this] {
        std::int64_t count = 0;
        for (std::int32_t island = 1; island <= island::count; ++island) count += look(island).state != island::idle;
        return count;
    };
    EXPECT_GT(practising(), 0);
    EXPECT_LT(practising(), 6);
    player.take(sword, 20);
    const auto rest = collectAll().as<IslandCollectReply>();
    EXPECT_EQ(practising(), 0);
    ItemEntries taken = first.items;
    taken.insert(taken.end(), rest.items.begin(), rest.items.end());
    // Both hauls together have to match what the islands showed before, so nothing may be lost or
    // paid twice. The order may differ, because the islands were emptied in two rounds.
    EXPECT_THAT(amounts(merged(taken)), testing::UnorderedElementsAreArray(amounts(merged(found))));
}

TEST_F(Riots, EndWhenAFriendComesWhoIsFasterThanTheOneWhoWasCalled) {
    Player& ben = server.player("ben");
    ben.role() = {.roleId = Id64(8), .roleName = "ben", .roleLevel = 40};
    Caller friendly(server);
    friendly.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    const auto letters = [&friendly](mail::Tab tab) {
        return friendly.replyTo<MailListReply>(MailListAsk{10, tab, 1}).as<MailListReply>().mailInfos;
    };
    caller.replyTo<BefriendReply>(BefriendAsk{ben.role().roleId});
    // The request reaches ben as a letter, and they become friends when he agrees to it. It must
    // be there already, or at(0) throws.
    friendly.replyTo<MailStateReply>(MailStateAsk{letters(mail::letters).at(0).mailId, mail::agreed});
    caller.replyTo<BefriendReply>(BefriendAsk{inhabitants(server)[0].roleId});  // he will come, but slowly

    // Stops at the first trouble. If none came in thirty visits, front() below would have nothing
    // to give.
    for (int visit = 0; visit < 30 && troubled(player).empty(); ++visit) pass(1200);
    const std::int32_t island = troubled(player).front();
    caller.send(IslandHelpAsk{island});
    look(island);
    ASSERT_EQ(letters(mail::reports).size(), 1U);
    EXPECT_EQ(letters(mail::reports)[0].sendRoleId, player.role().roleId) << "it leads there";
    // Calling for help doesn't end the trouble, although a slower friend may be on his way. That
    // is left to ben, and when he comes a second time there is nothing to do.
    EXPECT_EQ(std::ranges::count(troubled(player), island), 1);
    EXPECT_EQ(friendly.replyTo<IslandRescueReply>(IslandRescueAsk{player.role().roleId, island}).status, 0);
    EXPECT_EQ(std::ranges::count(troubled(player), island), 0);
    EXPECT_EQ(friendly.replyTo<IslandRescueReply>(IslandRescueAsk{player.role().roleId, island}).status,
              status::notHere);
}

TEST_F(Riots, AreRememberedAsTheyEndedByThoseWhoHurry) {
    Player& ben = server.player("ben");
    ben.role() = {.roleId = Id64(8), .roleName = "ben", .roleLevel = 40};
    ben.setProperty(LV, 40);
    Caller friendly(server);
    friendly.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    // Ben goes to every troubled island at each visit, and he needs no friendship for it. Ten of
    // the twelve hours pass, so the practices can still be hurried afterwards.
    for (int visit = 0; visit < 30; ++visit, pass(1200))
        for (const std::int32_t island : troubled(player))
            friendly.replyTo<IslandRescueReply>(IslandRescueAsk{player.role().roleId, island});
    // Takes the lines that name ben and cuts them at their first '#'. What follows there may
    // change when the practice is shortened, so it isn't compared.
    const auto endings = [this] {  // without their time
        std::vector<std::string> all;
        for (std::int32_t island = 1; island <= island::count; ++island)
            for (const std::string& line : look(island).eventStrs)
                if (line.find("#ben#") != line.npos) all.push_back(line.substr(0, line.find('#')));
        return all;
    };
    const auto before = endings();
    // Makes the comparison below mean something, since two empty lists would be equal as well.
    ASSERT_EQ(before.size(), 5U);
    for (std::int32_t island = 1; island <= island::count; ++island)
        EXPECT_EQ(caller.replyTo<IslandHasteReply>(IslandHasteAsk{island}).status, 0);
    EXPECT_EQ(endings(), before);
}

}  // namespace
