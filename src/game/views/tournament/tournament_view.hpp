#pragma once
// What the screens of the tournament give each other.
#include "game/cache/tournament_cache.hpp"  // CONTEST_VIDEO takes a VideosOf

struct TournamentPair {  // CONTEST_COMPARE: who meets whom
    Contestant one, other;
};

// Nobody is fighting just now, so that one can bet and watch. Else the player is told.
bool isQuiet();
