#include "game/cache/activities_cache.hpp"

FEATURE(cache, Active, ActiveCache)

void ActiveCache::addData(const ActivitiesReply& reply) {
    for (const auto& [activity, state] : reply.acts) data_.acts[activity] = state;
}

bool ActiveCache::isKey(std::int32_t activity) const {
    const auto state = data_.acts.find(activity);
    return state == data_.acts.end() || state->second != ActivitiesReply::closed;
}
