#pragma once
// Two line-ups side by side: the server is asked for both, then they are shown. Nobody is compared with himself: the
// player is told so.
#include "message/record.hpp"

void compareLineUps(Id64 left, Id64 right);
void compareWith(Id64 other);    // with the player's own, which stands on the left
void compareAcross(Id64 other);  // likewise, with somebody who may be on another server
