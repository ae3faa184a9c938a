#pragma once
// The level that the player is to reach in time.
#include "message/rules/welcome.hpp"

const LimitLevRow* levelTask();  // none, when he is past the last
void openLevelTask();            // not while the guide leads
void showLevelTask();            // by itself, at the level that brings the first
