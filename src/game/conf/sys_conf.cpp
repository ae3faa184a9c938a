/*
 * Ties SysConf to conf::Sys(); its one lookup is in the header.
 */
#include "game/conf/sys_conf.hpp"

FEATURE(conf, Sys, SysConf)
