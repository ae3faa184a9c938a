#pragma once
// What the screens after a battle know of its mode. Each registers its own, in a source file of its own:
//     AFTER_BATTLE(tower, {.panel = showFloor, .leave = backToTower})
#include "game/cache/fight_cache.hpp"

class Node;

struct AfterBattle {
    // What was won or lost, in the free place of the result screen.
    void (*panel)(Node& place, const FightData& battle, bool won){};
    // Where the screen's touch leads. Without it, to the main page.
    void (*leave)(const FightData& battle, bool won){};
};
bool addAfterBattle(fight_vs_type type, AfterBattle after);
const AfterBattle& afterBattle(fight_vs_type type);
void leaveBattle(const FightData& battle, bool won);

#define AFTER_BATTLE(type, ...) \
    static const bool after_##type = addAfterBattle(fight_vs_type::type, AfterBattle __VA_ARGS__);
