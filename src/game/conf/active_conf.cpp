/*
 * Provides the trial hub's modes as conf::active().
 */
#include "game/conf/active_conf.hpp"

FEATURE(conf, active, ActiveConf)
