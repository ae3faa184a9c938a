/*
 * Merges what a hub tells into the stored reply, and answers from it whether an activity is open,
 * with the table as fallback.
 */
#include "game/cache/activities_cache.hpp"

#include "game/conf/activities_conf.hpp"

FEATURE(cache, Active, ActiveCache)

void ActiveCache::addData(const ActivitiesReply& reply) {
    for (const auto& [activity, state] : reply.acts) data_.acts[activity] = state;
}

bool ActiveCache::isOpen(std::int32_t activity) const {
    const auto told = data_.acts.find(activity);
    // asListed counts like no word at all: the table decides.
    if (told != data_.acts.end() && told->second != ActivitiesReply::asListed)
        return told->second == ActivitiesReply::open;
    const ActivityRow* row = conf::active().getConfItem(activity);
    // An activity without a row counts as open.
    return !row || row->on_off == ActivitiesReply::open;
}
