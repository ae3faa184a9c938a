/*
 * Lets other code open the collecting and award screens by identifier.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVECOLLECTVIEW, "acitve.ActiveCollectView")
VIEW_NAME(COLLECTAWARDVIEW, "acitve.CollectAwardView")
VIEW_NAME(SHOU_JI, "acitve.ShoujiHaoli")
