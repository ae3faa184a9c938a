// The guild's game of cups: what it costs, and that every prize of a table is found once.
#include "message/guild_research.hpp"

#include "message/rules/guild.hpp"
#include "server/guild.hpp"
#include "support/on_server.hpp"

namespace {

// Plays the guild's game of nine cups through requests and checks prices, prizes and refusals.
// lift() uncovers one cup, numbered from 1, and table() asks for the current state and parses each
// place into numbers: the prize's id first, then 1 if it is uncovered.
class GuildResearch : public OnServer {
protected:
    GuildResearch() {
        foundGuild(player, "新的灯", 1);
        player.earn(money::diamonds, 10'000);
    }
    std::vector<std::vector<std::int32_t>> table() {
        std::vector<std::vector<std::int32_t>> places;
        for (const std::string& place : caller.replyTo<ResearchReply>(ResearchAsk{}).as<ResearchReply>().itemList)
            places.push_back(numbersIn(place));
        return places;
    }
    int lift(std::int32_t cup) { return status(ResearchAsk{ResearchAsk::uncover, cup}); }
};

TEST_F(GuildResearch, FindsEachPrizeOfTheTable) {
    // Multisets, because the same prize may lie under several cups.
    std::multiset<std::int32_t> lying, found;
    for (const auto& place : table()) lying.insert(place[0]);
    ASSERT_EQ(lying.size(), 9U);
    const std::int64_t before = player.money(money::diamonds);
    std::int64_t won = 0;
    for (std::int32_t cup = 1; cup <= 9; ++cup) {
        ASSERT_EQ(lift(cup), 0);
        const auto place = table().at(static_cast<std::size_t>(cup - 1));
        EXPECT_EQ(place[1], 1);
        found.insert(place[0]);
        const ResearchPrize& prize = *getTechList(place[0]);
        if (moneyOfItem(prize.item) == money::diamonds) won += prize.amount;
    }
    EXPECT_EQ(found, lying);
    // Nine cups but eight prices: the first is free, the second costs 30 and each further one 15
    // more, 660 in all. Diamonds that were won are added back, as they went into the same purse.
    EXPECT_EQ(before + won - player.money(money::diamonds), 30 + 45 + 60 + 75 + 90 + 105 + 120 + 135);
    EXPECT_EQ(lift(1), status::notHere);
    const auto records = caller.replyTo<ResearchRecordsReply>(ResearchRecordsAsk{}).as<ResearchRecordsReply>();
    ASSERT_EQ(records.guildRecords.size(), 1U);
    EXPECT_EQ(records.guildRecords[0].itemList.size(), 9U);
}

TEST_F(GuildResearch, TakesNothingForNothing) {
    EXPECT_EQ(lift(0), status::notHere);
    EXPECT_EQ(lift(10), status::notHere);
    ASSERT_EQ(lift(5), 0);
    // Leaves 29, one less than the second cup costs. The sum is taken from the current purse
    // because cup 5 may have held diamonds.
    player.pay(money::diamonds, player.money(money::diamonds) - 29);
    EXPECT_EQ(lift(6), status::tooFewDiamonds);
    EXPECT_EQ(player.money(money::diamonds), 29);
    // Index 5 is cup 6, which must stay covered after the refusal.
    EXPECT_EQ(table()[5][1], 0);
    for (int time = 0; time < 4; ++time) ASSERT_EQ(status(ResearchAsk{ResearchAsk::reset, -1}), 0);
    EXPECT_EQ(status(ResearchAsk{ResearchAsk::reset, -1}), status::usedUp);
    release(server, *guildOf(player), player.role().roleId);
    EXPECT_EQ(lift(1), guild::noGuild);
}

}  // namespace
