#include "server/matches.hpp"

#include "server/chance.hpp"
#include "server/inhabitants.hpp"

FightReport Matches::Kept::run(const GameServer& server) const {
    return server.fights.resolve(sides[0], sides[1], static_cast<std::uint32_t>(luck));
}

Match Matches::fight(GameServer& server, Id64 one, Id64 other) {
    constexpr std::size_t most = 40;
    const TeamSide sides[] = {sideOf(server, one).value_or(TeamSide{}), sideOf(server, other).value_or(TeamSide{})};
    const std::uint32_t number = kept.empty() ? 1 : kept.back().match.id.low + 1;
    Kept battle{.match = {Id64(0, number), one, other},
                .one = sides[0].tarName,
                .other = sides[1].tarName,
                .sides = {lineUpOf(server, 1, sides[0]), lineUpOf(server, 2, sides[1])},
                .luck = static_cast<std::int64_t>(dice()())};
    battle.match.won = battle.run(server).start > 0;
    if (kept.size() >= most) kept.erase(kept.begin());
    return kept.emplace_back(std::move(battle)).match;
}

std::optional<FightReplay> Matches::replay(const GameServer& server, Id64 match) const {
    const auto found = std::ranges::find(kept, match, [](const Kept& one) { return one.match.id; });
    if (found == kept.end()) return {};
    return FightReplay{found->run(server), found->one, found->other};
}
