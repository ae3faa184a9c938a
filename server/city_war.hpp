#pragma once
// The war for six cities, from ten to ten. Those who live here fight for them, too: every few minutes somebody tries
// his luck. What happened meanwhile is reckoned when somebody asks.
#include "message/rules/city_war.hpp"
#include "server/ranking.hpp"
#include "server/server.hpp"

constexpr std::int64_t fine = 1000;  // power and score are kept in thousandths, as they come

struct Besieged {  // a city today
    std::int32_t cityId{};
    Id64 who;  // none: nobody has taken it yet
    std::int64_t power{}, since{};
    FIELDS(Besieged, cityId, who, power, since);

    std::int64_t peaceLeft(std::int64_t now) const;  // seconds
};
struct CityWar {
    struct Fought {
        std::int32_t cityId{};
        Id64 attacker, defender;
        std::string event;
        FIELDS(Fought, cityId, attacker, defender, event);
    };
    std::int32_t season{};
    std::int64_t livedTo{};
    bool isPaid{};
    std::vector<Besieged> cities;
    std::vector<Fought> fought;  // the newest first
    FIELDS(CityWar, season, livedTo, isPaid, cities, fought);

    Besieged* find(std::int32_t cityId);
};

struct Warrior {  // a player, with his veins, and what he did in the last war that he has seen
    std::int32_t season{};
    std::int64_t score{}, best{};      // thousandths; on his best day
    std::int64_t power{}, filledTo{};  // likewise
    std::vector<Vein> veins;
    std::map<std::int32_t, std::int32_t> shares;  // percents of what they bring, by city
    FIELDS(Warrior, season, score, best, power, filledTo, veins, shares);
};

struct WarHours {
    std::int32_t season{};
    bool isOn{};
    std::int64_t left{};  // seconds, until that changes
    std::int64_t begin{}, end{};
};
WarHours warHours();

// As they are now. Who has asked for a player's finds the war in `world`.
CityWar& cityWar(GameServer& server);
Warrior& warriorOf(Player& player);
Ranking cityRanking(GameServer& server);
