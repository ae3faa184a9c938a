#pragma once
// What the screens of the guide are opened with.

struct TimedThing {};  // OPEN_FUNC: how long a certain thing in the bag has to wait, in place of a new function

struct GuideEndPlotCall {};  // announced: the lines before the first battle of the tournament have been said
