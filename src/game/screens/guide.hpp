#pragma once
// What the screens of the guide are opened with.
#include "game/base/view_name.hpp"

VIEW_NAME(DIALOG_VIEW, "guide.DialogView")
VIEW_NAME(GUIDE_VIEW, "guide.GuideView")
VIEW_NAME(GUIDE_VIEW2, "guide.GuideView2")
VIEW_NAME(OPEN_FUNC, "guide.OpenFuncView")

struct TimedThing {};  // OPEN_FUNC: how long a certain thing in the bag has to wait, in place of a new function

struct GuideEndPlotCall {};  // announced: the lines before the first battle of the tournament have been said
