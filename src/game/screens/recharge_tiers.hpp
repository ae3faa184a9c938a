/*
 * Names the recharge tier screens; the two ACT2 entries have different paths but share
 * OpenChargCountView as third argument.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT2CHARGECOUNT, "acitve.Act2ChargCountView", "OpenChargCountView")
VIEW_NAME(ACT2CHARGESINGLE, "acitve.Act2ChargeSingleView", "OpenChargCountView")
VIEW_NAME(CHARGECOUNT, "acitve.ChargeCountView")
VIEW_NAME(CRAZYFEEDBACK, "acitve.CrazyFeedBackView")
