/*
 * Lets callers write DOUBLE instead of the event screen's path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(DOUBLE, "acitve.Active_11MianView")
