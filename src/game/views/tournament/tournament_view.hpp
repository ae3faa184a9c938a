#pragma once
// What the screens of the tournament give each other.
#include "message/tournament.hpp"

struct VideosOf {  // CONTEST_VIDEO: whose matches
    Id64 who;
};
struct TournamentPair {  // CONTEST_COMPARE: who meets whom
    Contestant one, other;
};

// Nobody is fighting just now, so that one can bet and watch. Else the player is told.
bool isQuiet();
