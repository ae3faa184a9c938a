/*
 * Provides conf::Effect(), through which effect rows are found by id.
 */
#include "game/conf/effect_conf.hpp"

FEATURE(conf, Effect, EffectConf)
