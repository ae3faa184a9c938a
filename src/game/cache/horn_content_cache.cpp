/*
 * Sets up the horn cache, which has no state to clear.
 */
#include "game/cache/horn_content_cache.hpp"

FEATURE(cache, Horn, HornContentCache)
