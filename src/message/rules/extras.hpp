#pragma once
// What players buy for diamonds on top of what a day gives them. It gets dearer with each purchase.
#include <cstdint>

enum class Extra : std::int32_t {
    stamina = 1,
    adventure,
    arena,
    stage,  // the stage once more
    tower,  // the way up once more
    towerElite,
    dailyDungeon,
    worldBoss,
    duel,
    guildDungeon,
    worldMap,
    moneyTree,
    ladder,  // fights on the stairs beyond the sea
};

// Of the day's first, second, ...; of several, from that one on.
std::int64_t priceOf(Extra extra, std::int64_t purchase, std::int64_t times = 1);
std::int64_t mostOf(Extra extra, std::int64_t vip);  // that can be bought each day
