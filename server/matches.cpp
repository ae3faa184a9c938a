/*
 * Fights battles between two sides and keeps the latest of them to be watched again. A battle is
 * stored as line-ups, names and luck instead of a report, and run works the report out from these
 * each time. One fight looks the sides up and hands them to the other, which numbers, decides and
 * stores the battle.
 */
#include "server/matches.hpp"

#include "server/chance.hpp"
#include "server/inhabitants.hpp"

FightReport Matches::Kept::run(const GameServer& server) const {
    return server.fights.resolve(sides[0], sides[1], static_cast<std::uint32_t>(luck));
}

Match Matches::fight(GameServer& server, Id64 one, Id64 other) {
    const TeamSide sides[] = {sideOf(server, one).value_or(TeamSide{}), sideOf(server, other).value_or(TeamSide{})};
    return fight(server, {one, sides[0].tarName, lineUpOf(server, 1, sides[0])},
                 {other, sides[1].tarName, lineUpOf(server, 2, sides[1])}, dice()())
        .match;
}

const Matches::Kept& Matches::fight(const GameServer& server, MatchSide one, MatchSide other, std::int64_t luck) {
    constexpr std::size_t most = 40;
    // Counts on from the newest id and not from the size, which stops at forty: with 2 to 41 kept,
    // the next is 42.
    const std::uint32_t number = kept.empty() ? 1 : kept.back().match.id.low + 1;
    Kept battle{.match = {Id64(0, number), one.who, other.who},
                .one = std::move(one.name),
                .other = std::move(other.name),
                .sides = {std::move(one.lineUp), std::move(other.lineUp)},
                .luck = luck};
    battle.match.won = battle.run(server).start > 0;
    // Room is made before the new battle is added, so the returned reference holds until the next
    // fight.
    if (kept.size() >= most) kept.erase(kept.begin());
    return kept.emplace_back(std::move(battle));
}

bool Matches::keeps(Id64 match) const {
    return std::ranges::count(kept, match, [](const Kept& one) { return one.match.id; }) > 0;
}

std::optional<FightReplay> Matches::replay(const GameServer& server, Id64 match) const {
    const auto found = std::ranges::find(kept, match, [](const Kept& one) { return one.match.id; });
    if (found == kept.end()) return {};
    return FightReplay{found->run(server), found->one, found->other};
}
