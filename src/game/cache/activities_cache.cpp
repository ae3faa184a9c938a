#include "game/cache/activities_cache.hpp"

FEATURE(cache, Active, ActiveCache)

bool ActiveCache::isKey(std::int32_t activity) const {
    const auto state = data_.acts.find(activity);
    return state == data_.acts.end() || state->second != ActivitiesReply::closed;
}

bool ActiveCache::waits(std::int32_t activity) const {
    const auto found = data_.waiting.find(activity);
    return found != data_.waiting.end() && found->second > 0;
}
