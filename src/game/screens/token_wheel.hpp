/*
 * Ties ACT2LUCKY to its view and a second name, `Act2SignView`.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT2LUCKY, "acitve.Act2LuckyView", "Act2SignView")
