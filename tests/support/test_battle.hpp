#pragma once
// A battle without pictures: figures and effects are only as long as real ones, and everything is noted.
#include <deque>

#include "game/cache/fight_cache.hpp"
#include "game/conf/effect_conf.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "support/running.hpp"
