/*
 * Registers the node pool as a feature, reached through mgr::Pool().
 */
#include "game/manager/pool_mgr.hpp"

FEATURE(mgr, Pool, PoolMgr)
