#pragma once
// The hub of the side ways to grow.
#include "game/base/view_name.hpp"

VIEW_NAME(CORPSVIEW, "corps.CorpsView")
