/*
 * One identifier, ACTIVETIANZS, stands here for one event screen's path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVETIANZS, "acitve.Active_tianZS")
