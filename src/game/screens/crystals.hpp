/*
 * Gives the crystal shop screen an identifier tied to its path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(CRYSTALS_SHOP, "acitve.CrystalsShopView")
