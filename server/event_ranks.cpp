#include "server/event_ranks.hpp"

#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"

namespace {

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
    const std::int64_t bestDay = race.bestDay * (1000 + fortune) / 2000;
    const std::int64_t before = std::min<std::int64_t>(day, race.days) * doneByNight(inhabitant, bestDay);
    return day < race.days ? before + doneToday(inhabitant, bestDay) : before;
}

}  // namespace

// An earlier run's is forgotten when the next one has begun.
std::int64_t& EventTally::of(GameServer& server, Id64 who) const {
    auto& all = server.world.of<Tallies>().all;
    auto own = std::ranges::find_if(
        all, [&](const auto& one) { return one->event == event && one->what == what && one->who == who; });
    if (own == all.end()) own = all.insert(all.end(), std::make_shared<Tallied>(Tallied{event, what, begun, who}));
    if ((*own)->begun != begun) **own = {event, what, begun, who};
    return (*own)->count;
}

Ranking leadersOf(GameServer& server, const EventRace& race) {
    Ranking all = ranking(
        server, [&](const TeamSide& one) { return doneBy(one, race); },
        [&](Player& player) { return race.tally.of(server, player.role().roleId); });
    std::erase_if(all, [&](const Ranked& one) { return one.value < race.least; });
    return all;
}
