/*
 * Counts what players do in an activity and ranks them among the people of the town. An EventTally
 * is only a key: the counts lie in the world's state, where add creates them and of reads them.
 * The town's share isn't stored but worked out from the date whenever a ranking is made. Contests
 * of a new server also leave out townspeople whose level is too high for its age.
 */
#include "server/event_ranks.hpp"

#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"

namespace {

// The first four fields together are the key; add looks for them before it creates a record, so
// there is one for each key.
struct Tallied {
    std::int32_t event{}, what{};
    std::int64_t begun{};
    Id64 who;
    std::int64_t count{};
    FIELDS(Tallied, event, what, begun, who, count);
};
struct Tallies {
    std::vector<std::shared_ptr<Tallied>> all;
    FIELDS(Tallies, all);
};

std::int64_t doneBy(const TeamSide& inhabitant, const EventRace& race) {
    const std::int64_t day = dayNumber(GameServer::now()) - race.tally.begun;
    const auto fortune =
        static_cast<std::int64_t>(fated(1000, {race.tally.event, race.tally.begun, inhabitant.roleId.low}));
    // Somebody's best day lies between half of bestDay and nearly the whole: with 200 and a
    // fortune of 500 it is 200 * 1500 / 2000 = 150.
    const std::int64_t bestDay = race.bestDay * (1000 + fortune) / 2000;
    // Full days count up to the length of the race, and today's part is added only while it runs,
    // so the result stands still afterwards.
    const std::int64_t before = std::min<std::int64_t>(day, race.days) * doneByNight(inhabitant, bestDay);
    return day < race.days ? before + doneToday(inhabitant, bestDay) : before;
}

Tallied* find(GameServer& server, const EventTally& tally, Id64 who) {
    for (const auto& one : server.world.of<Tallies>().all)
        if (one->event == tally.event && one->what == tally.what && one->begun == tally.begun && one->who == who)
            return one.get();
    return nullptr;
}

}  // namespace

std::int64_t EventTally::of(GameServer& server, Id64 who) const {
    const Tallied* own = find(server, *this, who);
    return own ? own->count : 0;
}

// Runs of long ago are forgotten on this occasion; until then whoever was away has his prize.
void EventTally::add(GameServer& server, Id64 who, std::int64_t more) const {
    constexpr std::int64_t longAgo = 366;  // days
    Tallied* own = find(server, *this, who);
    if (!own) {
        auto& all = server.world.of<Tallies>().all;
        // Measured from the day this run began, not from today. It happens only when a new record
        // is needed, so no pointer from find is in use.
        std::erase_if(all, [&](const auto& one) { return one->begun + longAgo < begun; });
        own = all.emplace_back(std::make_shared<Tallied>(Tallied{event, what, begun, who})).get();
    }
    own->count += more;
}

Ranking leadersOf(GameServer& server, const EventRace& race) {
    Ranking all = ranking(
        server, [&](const TeamSide& one) { return doneBy(one, race); },
        [&](Player& player) { return race.tally.of(server, player.role().roleId); });
    // Holds for players and townspeople alike; with the default of 1 whoever has done nothing
    // drops out.
    std::erase_if(all, [&](const Ranked& one) { return one.value < race.least; });
    return all;
}

// As bench/month.cpp has seen them grow.
std::int64_t keenestLevel(std::int64_t day) {
    constexpr std::pair<std::int64_t, std::int64_t> seen[] = {{1, 22}, {3, 38}, {7, 46}, {14, 53}, {30, 63}, {45, 71}};
    // The first entry after this day; between two entries the level rises evenly. Day 5 lies
    // between 3 and 7, so it is 38 + 8 * 2 / 4 = 42. Before day 1 it is 22, and from day 45 on
    // there is no bound.
    const auto next = std::ranges::upper_bound(seen, day, {}, &std::pair<std::int64_t, std::int64_t>::first);
    if (next == std::begin(seen)) return next->second;
    if (next == std::end(seen)) return std::numeric_limits<std::int64_t>::max();  // nobody is new any more
    const auto& [since, level] = *std::prev(next);
    return level + (next->second - level) * (day - since) / (next->first - since);
}
std::int64_t dayOfServer(GameServer& server, std::int64_t at) {
    return dayNumber(at) - dayNumber(openedAt(server)) + 1;
}

Ranking newcomers(GameServer& server, std::int64_t lastDay, const std::function<std::int64_t(const TeamSide&)>& of,
                  const std::function<std::int64_t(Player&)>& ofPlayer) {
    // After the last day the bound stays where it was, or older townspeople would slip into a
    // ranking that is already decided. Whoever is at or above it counts 0.
    const std::int64_t keenest = keenestLevel(std::min(lastDay, dayOfServer(server)));
    return ranking(
        server, [&](const TeamSide& one) { return one.tarLvl < keenest ? of(one) : 0; }, ofPlayer);
}
