#pragma once
// How strong a player is who grows with what he has earned. Enemies, prices and rewards take their measure from it, so
// that all modes make one game.
#include <cstdint>

double strengthAt(std::int64_t level);  // a fighter's, in those of its own first evening: 1 at level 1
