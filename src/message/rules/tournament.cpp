/*
 * Turns a place into its league, and a league into its title.
 */
#include "message/rules/tournament.hpp"

std::int32_t leagueOf(std::int32_t place) {
    if (place < 1 || place > 8) return lastLeague;
    return place <= 2 ? place : place <= 4 ? 3 : 4;
}

std::int32_t tournamentTitle(std::int32_t league) {
    // League 4 has 301004.
    constexpr std::int32_t champion = 301001;
    return league < lastLeague ? champion + league - 1 : 0;
}
