/*
 * Ties ACTIVENEWABAG to the path of the new bag screen.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVENEWABAG, "acitve.ActiveNewBag")
