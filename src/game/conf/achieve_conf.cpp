/*
 * Provides the table of achievements to the game as conf::achieve().
 */
#include "game/conf/achieve_conf.hpp"

FEATURE(conf, achieve, achieveConf)
