#include "game/manager/guide_mgr.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(mgr, Guide, GuideMgr)

int GuideMgr::opensAtLevel(const ViewName& name) const { return cache::Player().opensAtLevel(name.key); }
