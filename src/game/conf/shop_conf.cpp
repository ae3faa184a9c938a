/*
 * Ties ShopConf to conf::Shop(); its getters are in the header.
 */
#include "game/conf/shop_conf.hpp"

FEATURE(conf, Shop, ShopConf)
