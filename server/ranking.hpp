#pragma once
// Everybody who lives here, players and others, by a number of theirs.
#include "message/team_side.hpp"
#include "server/server.hpp"

struct Ranked {
    Id64 who;
    std::string name, guild;
    std::int32_t head{};
    std::int64_t value{};

    std::int32_t sex() const { return head / 100'000'000; }
};
using Ranking = std::vector<Ranked>;

// The highest first. Whoever has 0 does not take part.
Ranking ranking(GameServer& server, const std::function<std::int64_t(const TeamSide&)>& ofInhabitant,
                const std::function<std::int64_t(Player&)>& ofPlayer);
std::int32_t placeIn(const Ranking& ranking, Id64 who);  // from 1; 0: he does not take part

// What people are compared by elsewhere, told by the feature that counts it:
//     const Measure gazed{"stars", {starsOf, allStars}};
struct Measured {
    std::int64_t (*ofInhabitant)(const TeamSide&){};
    std::int64_t (*ofPlayer)(Player&){};
    bool isDaily{};  // counted anew each day; an inhabitant comes to his by night
};
struct Measure {
    Measure(std::string_view name, Measured measured);
};
const Measured& measured(std::string_view name);
