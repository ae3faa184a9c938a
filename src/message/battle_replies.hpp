#pragma once
// What modes that are still to be built will say about their battles, as far as the screens at the end need it. Whoever
// builds one takes its record over into the mode's own messages.
#include "message/fight.hpp"
#include "message/item.hpp"

struct CityFight {
    FightReport fightReport;
    std::int64_t costLl{}, gotScore{}, tarLeftLl{};
};
