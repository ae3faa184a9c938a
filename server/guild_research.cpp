// The guild's game of cups. What lies under a cup is decided when it is lifted: nobody can know before.
#include "message/guild_research.hpp"

#include "message/rules/guild.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/guild.hpp"

namespace {

// Runs a game in which a player lifts cups for prizes, the price going by how many he has lifted
// in the round. Each player has his own ResearchTable, which play() gets from tableOf(), dealt if
// it is new. A request then either resets it, which deals the next round, or uncovers a cup: pay,
// draw, mark as lifted, write down, give. The reply shows the table as it is after that.
struct ResearchTable {
    std::int32_t resets{};  // today
    std::int32_t round{};
    std::vector<std::int32_t> prizes, uncovered;  // by cup; the cups, from 1
    std::vector<ResearchRecord> records;          // the newest first
    FIELDS(ResearchTable, resets, round, prizes, uncovered, records);

    bool isUncovered(std::int32_t cup) const { return std::ranges::count(uncovered, cup) > 0; }
};

std::int64_t limit(guild_setting::Research which) { return getTechVar(which).integer(); }

// Starts a round: the number goes up, by which write() tells the rounds apart, and cups still
// covered are given up. The shuffle makes a cup's place independent of the order in which someOf()
// returns the prizes.
void deal(ResearchTable& table) {
    ++table.round;
    table.uncovered.clear();
    table.prizes.clear();
    const auto cups = static_cast<std::size_t>(limit(guild_setting::cups));
    for (const ResearchPrize* prize : someOf(getAllTechList(), cups, &ResearchPrize::weight))
        table.prizes.push_back(prize->index);
    std::ranges::shuffle(table.prizes, dice());
}

ResearchTable& tableOf(Player& player) {
    auto& table = player.state<ResearchTable>();
    if (table.prizes.empty()) deal(table);
    return table;
}

// Any of those that are still covered comes to this cup.
const ResearchPrize& draw(ResearchTable& table, std::int32_t cup) {
    // The cup must still be covered, so call this before it joins `uncovered`. With prizes 7, 3,
    // 9, 4 and cup 2 lifted, lifting cup 1 chooses among places 0, 2 and 3; if it is 2, the prizes
    // become 9, 3, 7, 4 and 9 is won. Lifted cups keep what they showed.
    std::vector<std::size_t> covered;
    for (std::size_t place = 0; place < table.prizes.size(); ++place)
        if (!table.isUncovered(static_cast<std::int32_t>(place) + 1)) covered.push_back(place);
    std::int32_t& here = table.prizes[static_cast<std::size_t>(cup - 1)];
    std::swap(here, table.prizes[covered[chance(covered.size())]]);
    return *getTechList(here);
}

// One record for each round with a prize, so the limit counts rounds and not prizes. Cutting at
// the end drops the oldest.
void write(ResearchTable& table, const ResearchPrize& prize) {
    if (table.records.empty() || table.records.front().round != table.round)
        table.records.insert(table.records.begin(), {table.round, {}});
    table.records.front().itemList.push_back(joined(prize.item, prize.amount));
    const auto kept = static_cast<std::size_t>(limit(guild_setting::records));
    if (table.records.size() > kept) table.records.resize(kept);
}

int reset(ResearchTable& table) {
    if (table.resets >= limit(guild_setting::resets)) return status::usedUp;
    ++table.resets;
    deal(table);
    return 0;
}

int uncover(Player& player, ResearchTable& table, std::int32_t cup) {
    if (cup < 1 || cup > std::ssize(table.prizes) || table.isUncovered(cup)) return status::notHere;
    if (!hasRoom(player)) return status::bagFull;
    // Paid last among the checks, so a refusal costs nothing, and before the cup is added, so the
    // first cup of a round is priced at 0 lifted.
    if (!player.pay(money::diamonds, researchPrice(std::ssize(table.uncovered)))) return status::tooFewDiamonds;
    const ResearchPrize& prize = draw(table, cup);
    table.uncovered.push_back(cup);
    write(table, prize);
    player.give(prize.item, prize.amount);
    return 0;
}

void play(Session& s, const ResearchAsk& ask) {
    Player& player = s.player();
    if (!guildOf(player)) return s.refuse<ResearchReply>(guild::noGuild);
    ResearchTable& table = tableOf(player);
    const int fault = ask.type == ResearchAsk::reset     ? reset(table)
                      : ask.type == ResearchAsk::uncover ? uncover(player, table, ask.index)
                                                         : 0;
    if (fault) return s.refuse<ResearchReply>(fault);
    ResearchReply reply{.freeResetCount = table.resets};
    // The prizes of covered cups are sent as well. That tells nothing, because draw() may still
    // exchange them.
    for (std::int32_t cup = 1; const std::int32_t prize : table.prizes)
        reply.itemList.push_back(joined(prize, table.isUncovered(cup++)));
    s.reply(reply);
}

void listRecords(Session& s, const ResearchRecordsAsk&) {
    if (!guildOf(s.player())) return s.refuse<ResearchRecordsReply>(guild::noGuild);
    s.reply(ResearchRecordsReply{s.player().state<ResearchTable>().records});
}

// Reads the state without tableOf(), so nothing is dealt here; a table never used has no cup
// lifted and counts as such.
const Updates marks{[](Player& player) {
    const auto& table = player.state<ResearchTable>();
    const bool isFree = std::ssize(table.uncovered) < limit(guild_setting::freeCups);
    const std::int64_t waits = player.role().guildId && (isFree || table.resets < limit(guild_setting::resets));
    if (player.exists() && player.property(property_index::SCIENCE_RESET) != waits)
        player.setProperty(property_index::SCIENCE_RESET, waits);
}};

// The round goes on over the change of day: lifted cups stay lifted, and with them the price of
// the next.
const NewDays nextDay{[](Player& player) { player.state<ResearchTable>().resets = 0; }};

const Handlers research{on<ResearchAsk>(play), on<ResearchRecordsAsk>(listRecords)};

}  // namespace
