#pragma once
// How far a player has come in the tower. One way up ends when its lives are used; the next begins on the ground.
#include "message/tower.hpp"
#include "server/server.hpp"

struct TowerRun {
    std::int32_t passed{}, highest{}, sweepsTo{};  // floors with their difficulty
    std::int32_t lives{}, courage{};               // lives used
    std::int32_t stars{}, allStars{}, starsToday{}, mostStars{};
    std::int32_t resets{}, boughtResets{};  // of the day
    bool lost{};                            // the last battle

    std::map<std::int32_t, std::int32_t> blessings;  // by property, in hundredths of a percent
    Joined offers;                                   // of further ones, until the player has chosen
    struct Treasure {
        ItemId item{};
        std::int64_t amount{}, price{}, until{};
        FIELDS(Treasure, item, amount, price, until);
    };
    std::vector<Treasure> treasures;

    std::vector<std::int32_t> starAwards, totalAwards;   // rows that were claimed
    std::map<std::int32_t, std::int32_t> firstPasses;    // floors that were passed, and whether that was rewarded
    std::int32_t eliteFights{}, eliteBought{}, boxes{};  // of the day
    std::map<std::int32_t, std::int32_t> elites;         // beaten, by floor
    std::map<std::int32_t, std::int32_t> goodsBought, awardsBought;

    FIELDS(TowerRun, passed, highest, sweepsTo, lives, courage, stars, allStars, starsToday, mostStars, resets,
           boughtResets, lost, blessings, offers, treasures, starAwards, totalAwards, firstPasses, eliteFights,
           eliteBought, boxes, elites, goodsBought, awardsBought);
};

TowerRun& towerOf(Player& player);
std::int32_t eliteOpenTo(Player& player);                  // the highest boss that he may fight; 0: none
LineUp blessedLineUp(GameServer& server, Player& player);  // with what the tower has given it
// Opponents whose power together is what the table says.
LineUp guardians(GameServer& server, const std::vector<std::int32_t>& army, std::int64_t power);
