// The way to the artifacts.
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "message/rules/constants.hpp"

ENTRANCE(WUQI_SYS, {.admits = [] { return !closedUntil(setting("artifact_global", "open_lev").integer()); }})
