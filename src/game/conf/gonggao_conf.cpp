/*
 * Provides conf::Gonggao(), through which GonggaoConf is reached.
 */
#include "game/conf/gonggao_conf.hpp"

FEATURE(conf, Gonggao, GonggaoConf)
