/*
 * Provides conf::StoneSystem(), the screens' way to gems, sockets and masters.
 */
#include "game/conf/gems_conf.hpp"

FEATURE(conf, StoneSystem, stoneSystemConf)
