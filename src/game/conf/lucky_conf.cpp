/*
 * Provides conf::Lucky(), the way to the goods of the tavern's bar.
 */
#include "game/conf/lucky_conf.hpp"

FEATURE(conf, Lucky, LuckyConf)
