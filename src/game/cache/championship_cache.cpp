/*
 * Sets up the championship cache's access point; state and page merging are in the header.
 */
#include "game/cache/championship_cache.hpp"

FEATURE(cache, Championship, ChampionshipCache)
