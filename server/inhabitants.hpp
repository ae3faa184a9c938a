#pragma once
// Who lives on this server beside the players: their names, heads and line-ups, for the ladder, the ranks, the chat and
// friendships. They have grown by the rules that hold for players.
#include "message/team_side.hpp"
#include "server/server.hpp"

const std::vector<TeamSide>& inhabitants(GameServer& server);         // the strongest first
Player* playerOf(GameServer& server, Id64 role);                      // none: an inhabitant, or nobody
TeamSide sideOf(Player& player);                                      // a player, as the others see him
std::optional<TeamSide> sideOf(GameServer& server, Id64 role);        // whoever it is; nothing: nobody
std::vector<PackItem> gearAt(std::int32_t level, std::int32_t slot);  // what their fighters wear
bool isInhabitant(std::string_view name);
Id64 roleOfInhabitant(std::int32_t row);  // of the table

// What he has done by this hour of something that the most diligent do so often in a day. Some are early, some are
// late, and some sleep in.
std::int64_t doneToday(const TeamSide& inhabitant, std::int64_t inAWholeDay);
std::int64_t doneByNight(const TeamSide& inhabitant, std::int64_t inAWholeDay);  // when the day is over

LineUp lineUpOf(GameServer& server, std::int32_t side, const TeamSide& team);
