// The adventure: sleepwalkers are sealed blow by blow, one after the other.
#include "message/adventure.hpp"

#include "message/rules/adventure.hpp"
#include "message/rules/campaign.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/encounters.hpp"

namespace {

using property_index::ADVENT_COUNT;

// Lets a player strike at one sleeper at a time and pays for each blow. The sleeper's id and
// remaining life are kept with the player, and both handlers go through sleeperOf, which puts
// somebody there if need be. A strike passes the checks in fault, takes life blow by blow, hands
// over what a fallen sleeper leaves and puts up the next, then uses up attempts and pays gold and
// experience. The reply is filled from the state as it stands after that.
struct Adventure {
    std::int32_t sleeper{};
    std::int64_t life{};
    FIELDS(Adventure, sleeper, life);
};

void stand(Adventure& adventure, const SleeperRow& sleeper) { adventure = {sleeper.id, sleeper.maxHp}; }

// Somebody always stands there, also when a table has changed.
const SleeperRow& sleeperOf(Player& player) {
    const auto& sleepers = adventureTables().sleepers;
    auto& adventure = player.state<Adventure>();
    // A new player has life 0, so he gets the first row too. The table needs at least one row for
    // this.
    if (!sleepers.find(adventure.sleeper) || adventure.life < 1) stand(adventure, *sleepers.begin());
    return *sleepers.find(adventure.sleeper);
}

void look(Session& s, const AdventureAsk&) {
    Player& player = s.player();
    // Has to come before the reply is built: it may write a new sleeper and his life into the
    // state, where txCount is read.
    const SleeperRow& sleeper = sleeperOf(player);
    s.reply(AdventureReply{.bossId = sleeper.id,
                           .txCount = player.state<Adventure>().life,
                           .lastTime = player.property(property_index::ADVENT_TIMES),
                           .countTime = player.property(property_index::ADVENT_TIMES_RESET),
                           .lastCount = player.property(ADVENT_COUNT),
                           .maxTxCount = player.property(property_index::ADVENT_MAXCOUNT)});
}

// What one blow is worth: a twentieth of a battle on the road.
StageGain gainAt(std::int32_t level) {
    StageRow blow;
    blow.exp = 1;
    blow.money_jb = 3;
    return gainOf(blow, Table<StageGainRow>().find(level));
}

// One kind of what he has with him.
ItemEntries leftBy(const SleeperRow& sleeper) {
    std::vector<std::int32_t> weights;
    for (const SleeperRow::Left& left : sleeper.awards) weights.push_back(left.weight);
    const SleeperRow::Left& left = sleeper.awards[chance(weights)];
    // The weights have chosen the kind; its own chance decides whether it is left at all. With 30,
    // rolls 0 to 29 keep it.
    if (static_cast<std::int32_t>(chance(100)) >= left.chance) return {};
    // Both ends count: least 2 and most 5 make more 3, and a roll of 0 to 3 gives 2 to 5.
    const auto more = static_cast<std::size_t>(left.most - left.least);
    return {{left.id, left.least + static_cast<std::int64_t>(chance(more + 1))}};
}

// Index 0 to 3 becomes 1, 2, 4 or 8, weighted 85, 10, 4 and 1.
std::int64_t damage() { return std::int64_t{1} << chance({85, 10, 4, 1}); }

// What stands in the way; 0: nothing.
int fault(Player& player, std::int32_t blows) {
    if (blows < 1) return status::wrongAmount;
    if (blows > 1 && !canSealAtOnce(player.level(), player.role().vip)) return status::notYet;
    if (player.property(ADVENT_COUNT) < 1) return status::usedUp;
    return hasRoom(player) ? 0 : status::bagFull;
}

// As many blows as there are attempts. Whoever falls ends them: the next one wants to be greeted first.
void strike(Session& s, const AdventureStrikeAsk& ask) {
    Player& player = s.player();
    if (const int refusal = fault(player, ask.atkCount)) return s.refuse<AdventureStrikeReply>(refusal);
    const SleeperRow& sleeper = sleeperOf(player);
    auto& adventure = player.state<Adventure>();
    const std::int64_t attempts = player.property(ADVENT_COUNT);
    // With 5 blows asked and 3 attempts left, most is 3. If life 6 falls to two blows of 4, blows
    // ends at 2 and one attempt remains.
    const auto most = static_cast<std::int32_t>(std::min<std::int64_t>(ask.atkCount, attempts));
    AdventureStrikeReply reply;
    std::int32_t blows = 0;
    while (blows < most && adventure.life > 0) adventure.life -= reply.isCrits[++blows] = damage();
    if (adventure.life < 1) {
        reply.items = leftBy(sleeper);
        player.give(reply.items);
        // sleeper is still the row of the fallen one. His nextid has to name a row in the table.
        stand(adventure, *adventureTables().sleepers.find(sleeper.nextid));
    }
    // Reckoned before learn, so a level gained by these blows doesn't change what they pay.
    const StageGain each = gainAt(player.level());
    reply.exp = static_cast<std::int64_t>(each.exp) * blows;
    reply.money_jb = static_cast<std::int64_t>(each.gold) * blows;
    player.setProperty(ADVENT_COUNT, attempts - blows);
    player.earn(money::gold, reply.money_jb);
    player.learn(reply.exp);
    happened(player, Deed::monsterSealed, blows);
    for (std::int32_t step = 0; step < blows; ++step) walkOn(player);
    reply.bossId = adventure.sleeper;
    reply.txCount = adventure.life;
    reply.lastCount = player.property(ADVENT_COUNT);
    s.reply(reply);
}

const OpensWithLevel later{"adventure.AdventureView", {AdventureStrikeAsk::id}};
const Handlers adventures{on<AdventureAsk>(look), on<AdventureStrikeAsk>(strike)};

}  // namespace
