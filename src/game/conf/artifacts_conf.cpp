/*
 * Provides the table of artifacts as conf::WuQi().
 */
#include "game/conf/artifacts_conf.hpp"

FEATURE(conf, WuQi, WuQiConf)
