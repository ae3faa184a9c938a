#pragma once
// How many fighters a player can set into his line-up.
#include "message/team_side.hpp"
#include "message/worn.hpp"

std::int32_t levelForPlace(std::int32_t place);  // at which it opens; an unknown one never does
std::int32_t placesAt(std::int64_t level);

void tellInitiative(TeamSide& side);  // who compares two sides reads there which one begins
