/*
 * Gathers the field of a competition, finds the winner of a group and prices the bets on a fight.
 * The field comes out strongest first, and the groups rely on that order. Odds come from the power
 * of the two alone, and the town's stakes are built on these odds.
 */
#include "server/entrants.hpp"

#include <ranges>

#include "server/chance.hpp"

namespace {

Entrant entrant(const TeamSide& side) { return {side.roleId, side.tarName, side.vipIcon, side.tarPower}; }

}  // namespace

std::vector<Entrant> contenders(GameServer& server, const std::vector<Id64>& players, std::int64_t season,
                                std::ptrdiff_t least, std::ptrdiff_t most) {
    constexpr std::size_t oneStaysHome = 5;
    constexpr double stronger = 1.15;
    std::vector<Entrant> coming;
    for (const Id64 who : players)
        if (const auto side = sideOf(server, who)) coming.push_back(entrant(*side));
    double strongest = 0;
    for (const Entrant& one : coming) strongest = std::max(strongest, static_cast<double>(one.power));

    const std::vector<TeamSide>& town = inhabitants(server);
    // This counts on the town being listed strongest first: all from the first suitable one on are
    // taken to suit. If the strongest player has 10'000, that is somebody with at most 11'500;
    // without players it is the first of the town.
    const auto suits = std::ranges::find_if(town, [&](const TeamSide& one) {
        return strongest == 0 || static_cast<double>(one.tarPower) <= strongest * stronger;
    });
    // Starts earlier if fewer than least would be left, even with people who are too strong: of
    // 100 with least at 20, a start at 90 becomes 80. Those who then stay at home still count
    // towards most.
    const auto first = std::min(suits, town.end() - std::min(least, std::ssize(town)));
    for (auto one = first; one != town.end() && one - first < most; ++one)
        if (fated(oneStaysHome, {season, one->roleId.low}) > 0) coming.push_back(entrant(*one));
    // Stable, so that at equal power a player stands before the townspeople, who were added after
    // him.
    std::ranges::stable_sort(coming, std::greater(), &Entrant::power);
    return coming;
}

Entrant winnerOf(GameServer& server, const std::vector<Entrant>& entrants, std::int32_t groups, std::int32_t group,
                 const std::function<const Fought&(const Entrant& one, const Entrant& other)>& fight) {
    std::vector<Entrant> fighters;
    // Groups count from 1: group 2 of 4 has the entrants at 1, 5, 9 and so on. The group needs at
    // least one entrant, for the last one is taken as the first to fight.
    for (auto at = static_cast<std::size_t>(group - 1); at < entrants.size(); at += static_cast<std::size_t>(groups))
        if (fighters.size() < 2 || playerOf(server, entrants[at].who)) fighters.push_back(entrants[at]);
    Entrant best = fighters.back();
    for (const Entrant& next : fighters | std::views::reverse | std::views::drop(1)) best = fight(best, next).winner();
    return best;
}

std::int32_t oddsOn(const Entrant& one, const Entrant& other) {
    constexpr double least = 1.1, most = 9.5, keptByTheHouse = 0.05;
    // At least 1, so that nobody's power of 0 ends in a division by zero. For 200 against 100 this
    // gives 0.95 * 50'000 / 40'000, about 1.19, so 12 tenths; equals get 19.
    const double own = std::pow(std::max<double>(1, static_cast<double>(one.power)), 2),
                 his = std::pow(std::max<double>(1, static_cast<double>(other.power)), 2);
    return static_cast<std::int32_t>(
        std::lround(10 * std::clamp((1 - keptByTheHouse) * (own + his) / own, least, most)));
}

std::int64_t stakedByTheTown(const Entrant& on, const Entrant& other, double part, std::int64_t season) {
    constexpr double purse = 24'000, early = 0.1;  // who never waits
    // Between 0.8 and 1.2. The odds below are those on the other one, which are high when this one
    // is strong. An even fight at half time with a mood of 1 draws about 24'000 * 0.55 * 19 * 10,
    // or 2'508'000.
    const auto mood = static_cast<double>(80 + fated(41, {season, on.who.low, other.who.low})) / 100;
    return static_cast<std::int64_t>(purse * (early + (1 - early) * part) * mood * oddsOn(other, on)) * 10;
}
