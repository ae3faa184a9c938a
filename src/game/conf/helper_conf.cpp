/*
 * Provides conf::Helper(), the way to reminders and the little helper's advice.
 */
#include "game/conf/helper_conf.hpp"

FEATURE(conf, Helper, HelperConf)
