/*
 * Gives the common dialogs, such as confirming, buying and plain tips, the names by which the rest
 * of the client opens them.
 */
#pragma once
// The common dialogs.
#include "game/base/view_name.hpp"

VIEW_NAME(ADVGETITEM, "tips.AdvgetItemview")
VIEW_NAME(BUY_FUNCK_VIEW, "tips.BuyComView_Fuck")
VIEW_NAME(BUY_TIMES, "tips.BuyComView")
VIEW_NAME(CONFIRM, "tips.ConfirmView")
VIEW_NAME(NET_REST_TIPS, "tips.NetRestTipsView")
VIEW_NAME(NOENOUGHTVIEW, "tips.Noenoughtview")
VIEW_NAME(ROLE_BUY_TILI, "tips.BuyTiliView")
VIEW_NAME(TIPS, "tips.TestTipsView")
