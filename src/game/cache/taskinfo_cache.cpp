/*
 * Drops the first finished task with the given id; an unknown id changes nothing.
 */
#include "game/cache/taskinfo_cache.hpp"

FEATURE(cache, Taskinfo, TaskinfoCache)

void TaskinfoCache::clearTask(std::int32_t taskId) {
    const auto done = std::ranges::find(currdone_, taskId, &TaskEntry::taskId);
    if (done != currdone_.end()) currdone_.erase(done);
}
