/*
 * Ties OPEN_GODCARD_VIEW to the path of the god card screen.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(OPEN_GODCARD_VIEW, "acitve.OpenGodCard")
