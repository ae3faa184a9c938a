/*
 * Names the screens of the monopoly event: board, rank, shop, dice and tour awards. Their paths
 * share the subfolder acitve.active_monopoly.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT_MONOPOLY_VIEW, "acitve.active_monopoly.ActiveMonopolyView")
VIEW_NAME(MONO_RANK_VIEW, "acitve.active_monopoly.MonopolyRankView")
VIEW_NAME(MYSTERIUOUSSHOP, "acitve.active_monopoly.MysteriousShopView")
VIEW_NAME(PETLUCKYDICEVIEW, "acitve.active_monopoly.PetLuckyDiceView")
VIEW_NAME(TOURAWARDSVIEW, "acitve.active_monopoly.TourAwardsView")
