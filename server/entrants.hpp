#pragma once
// Who takes part in a competition of many, and what others think of him.
#include "server/inhabitants.hpp"
#include "server/matches.hpp"

struct Entrant {  // as he was when the groups were drawn
    Id64 who;
    std::string name;
    std::int64_t head{}, power{};
    FIELDS(Entrant, who, name, head, power);

    std::int32_t sex() const { return static_cast<std::int32_t>(head / 100'000'000); }
};
struct Fought {
    std::int32_t number{};  // see `numberOf`
    Match match;
    Entrant one, other;
    FIELDS(Fought, number, match, one, other);

    bool isOf(Id64 who) const { return one.who == who || other.who == who; }
    const Entrant& winner() const { return match.won ? one : other; }
    const Entrant& loser() const { return match.won ? other : one; }
};

// These players, and so many of the town, the strongest first. Nobody comes to beat beginners: those that turn up are
// not much stronger than the strongest player.
std::vector<Entrant> contenders(GameServer& server, const std::vector<Id64>& players, std::int64_t season,
                                std::ptrdiff_t least, std::ptrdiff_t most);

// For competitions that keep their `matches` and what was `fought`.
template <class All>
const Fought& fight(GameServer& server, All& all, std::int32_t number, const Entrant& one, const Entrant& other) {
    const Match match = all.matches.fight(server, one.who, other.who);
    return all.fought.emplace_back(Fought{number, match, one, other});
}

// Every so many-th entrant is in the same group. The weaker one of two goes home, the other one meets the next. Players
// always have a try; of the others only the strongest two are seen to fight.
Entrant winnerOf(GameServer& server, const std::vector<Entrant>& entrants, std::int32_t groups, std::int32_t group,
                 const std::function<const Fought&(const Entrant& one, const Entrant& other)>& fight);

std::int32_t oddsOn(const Entrant& one, const Entrant& other);  // what a coin on him brings, in tenths
// The town bets, too: more from hour to hour, and rather on the stronger one. `part` of the time for it has passed.
std::int64_t stakedByTheTown(const Entrant& on, const Entrant& other, double part, std::int64_t season);
