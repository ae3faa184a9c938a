#pragma once
// The tournament, as the server keeps it.
#include "message/tournament.hpp"
#include "server/entrants.hpp"
#include "server/guesses.hpp"
#include "server/season.hpp"

struct Reign {                    // of a champion
    std::vector<Entrant> places;  // the best first
    std::int64_t season{}, since{};
    std::int32_t praises{};
    std::map<std::int32_t, std::int32_t> thanks;  // what he has chosen, by day
    FIELDS(Reign, places, season, since, praises, thanks);

    std::int32_t day() const;  // from 1; after the last one he has nothing to say any more
    bool isHeldBy(Player& player) const;
};

struct Tournament {
    std::int64_t season{}, ahead{};  // `ahead`: seconds by which somebody moved it on, to see how it ends
    std::int32_t phase{};            // that has begun
    std::vector<Id64> signedUp;      // players; who else lives here comes unasked
    std::vector<Entrant> entrants;   // the strongest first: every eighth is in the same group
    std::vector<Entrant> left;       // by their places in the knockout: the first meets the last
    std::vector<Entrant> out;        // of the knockout, who left it last first
    std::vector<Fought> fought;
    std::vector<std::string> news;
    Matches matches;
    Guesses guesses;
    Reign reign;
    FIELDS(Tournament, season, ahead, phase, signedUp, entrants, left, out, fought, news, matches, guesses, reign);

    Phase now() const;
    tournament::State state() const;
    std::int64_t untilCrowned() const;  // seconds, until the next champion is known
};

// Whatever is due has happened: groups are drawn, matches fought, and who has won is crowned.
Tournament& tournamentOf(GameServer& server);
std::int32_t placeOf(const Reign& reign, Id64 who);  // from 1; 0: not among the best eight
bool canEnter(Player& player);                       // he is old enough
// Tells the client what waits for the player, where that has changed.
void mark(Player& player, std::int32_t property, bool waits);
