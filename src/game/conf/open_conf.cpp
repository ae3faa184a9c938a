/*
 * Takes the opening level of a line-up place from the shared rules.
 */
#include "game/conf/open_conf.hpp"

#include "message/rules/line_up.hpp"

FEATURE(conf, Open, OpenConf)

std::int32_t OpenConf::getLockLv(std::int32_t slot) const { return levelForPlace(slot); }
