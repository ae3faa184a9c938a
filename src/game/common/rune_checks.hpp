#pragma once
// What the marks on runes tell.
#include "message/runes.hpp"

bool G_isRuneSuit(const PackItem& rune);  // it and another one of its suit are worn by the same card
bool G_isRuneForCard(std::int32_t slot);  // there is one in the bag that does what none of the card's does
