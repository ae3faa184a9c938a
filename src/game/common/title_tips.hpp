#pragma once
// A new title is shown to its owner, once.
#include <vector>

#include "message/title.hpp"

void G_is_Tips(const std::vector<Title>& titles);  // finds those that came since the last login
void G_setHonorTipView();                          // shows the first of them
void keepTitleOfFight(const Title& title);         // if it is of the kind that is shown after a battle
void showTitleOfFight();                           // the one that the last battle brought
