/*
 * Ties stoneSystemConf to conf::StoneSystem(); its lookups are in the header.
 */
#include "game/conf/stone_system_conf.hpp"

FEATURE(conf, StoneSystem, stoneSystemConf)
