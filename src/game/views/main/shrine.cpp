// The way to the artifacts.
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/conf/artifacts_conf.hpp"

ENTRANCE(WUQI_SYS, {.admits = [] {
             const ArtifactGlobalRow* level = conf::WuQi().getValue(WuQiConf::open_lev);
             return !level || !closedUntil(level->value);
         }})
