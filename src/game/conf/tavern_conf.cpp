/*
 * Ties LuckyConf to conf::Lucky(); its lookups are in the header.
 */
#include "game/conf/tavern_conf.hpp"

FEATURE(conf, Lucky, LuckyConf)
