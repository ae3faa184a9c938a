#pragma once
// Who leads in an activity. What is counted of somebody there outlives its days, for prizes follow when it is over.
#include "server/events.hpp"
#include "server/ranking.hpp"

struct EventTally {
    std::int32_t event{};
    std::int64_t begun{};  // on which day, see `EventRun`
    std::int32_t what{};   // of several things that are counted

    std::int64_t of(GameServer& server, Id64 who) const;
    void add(GameServer& server, Id64 who, std::int64_t more) const;
};

// Those who live here take part, too: the most diligent of them come to `bestDay` on each of the first `days`.
struct EventRace {
    EventTally tally;
    std::int32_t days{};
    std::int64_t bestDay{}, least{1};  // whoever has less doesn't stand there
};
Ranking leadersOf(GameServer& server, const EventRace& race);

// The level below which somebody who lives here can pass for a newcomer on this day of a new server: that of players
// who come four times a day.
std::int64_t keenestLevel(std::int64_t day);
std::int64_t dayOfServer(GameServer& server, std::int64_t at = GameServer::now());  // the first is 1

// The ranking of a contest that runs until this day of a new server. Its rivals have just begun, too: whoever lives
// here and is older doesn't take part.
Ranking newcomers(GameServer& server, std::int64_t lastDay, const std::function<std::int64_t(const TeamSide&)>& of,
                  const std::function<std::int64_t(Player&)>& ofPlayer);
