/*
 * Gives the ACT2SIGN sign-in screen its identifier and its path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT2SIGN, "acitve.Act2SignView")
