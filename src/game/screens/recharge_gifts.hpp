/*
 * Names the gift screens tied to recharging and spending; ACTIVE100 and ACTIVE100_1 are separate
 * screens with separate paths.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE100, "acitve.Active_100_recharge")
VIEW_NAME(ACTIVE100_1, "acitve.Active_100_recharge_1")
VIEW_NAME(CHARGEPERDAY, "acitve.ChargePerDayView")
VIEW_NAME(CHARGESEVENDAYS, "acitve.ChargeSevenDays")
VIEW_NAME(CONSUMEGIFT, "acitve.ConsumeGiftView")
VIEW_NAME(CUSTOMGIFT, "acitve.CustomGiftView")
