/*
 * Sets up the camp war cache, whose whole logic is in the header.
 */
#include "game/cache/faction_war_cache.hpp"

FEATURE(cache, Camp, CampCache)
