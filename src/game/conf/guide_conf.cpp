/*
 * Provides conf::guide(), the way to guide steps, dialogues and stories.
 */
#include "game/conf/guide_conf.hpp"

FEATURE(conf, guide, GuideConf)
