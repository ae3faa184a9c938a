/*
 * Provides the achievements and their chains as conf::achieve().
 */
#include "game/conf/achievements_conf.hpp"

FEATURE(conf, achieve, achieveConf)
