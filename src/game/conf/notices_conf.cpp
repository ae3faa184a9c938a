/*
 * Provides conf::Gonggao(), the way to the notices that come with the game.
 */
#include "game/conf/notices_conf.hpp"

FEATURE(conf, Gonggao, GonggaoConf)
