/*
 * Provides the table of fighters as conf::Card().
 */
#include "game/conf/card_conf.hpp"

FEATURE(conf, Card, CardConf)
