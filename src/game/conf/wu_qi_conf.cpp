/*
 * Ties WuQiConf to conf::WuQi(), and does nothing else here.
 */
#include "game/conf/wu_qi_conf.hpp"

FEATURE(conf, WuQi, WuQiConf)
