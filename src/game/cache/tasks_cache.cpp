#include "game/cache/tasks_cache.hpp"

#include "game/conf/achievements_conf.hpp"

FEATURE(cache, Taskinfo, TaskinfoCache)

namespace {

void replace(std::vector<TaskEntry>& entries, const TaskEntry& entry) {
    std::ranges::replace_if(
        entries, [&](const TaskEntry& one) { return one.taskId == entry.taskId; }, entry);
}

}  // namespace

void TaskinfoCache::init() {
    task_.clear();
    achievement_.clear();
    currdone_.clear();
}

void TaskinfoCache::keepTask(const TaskListReply& reply) {
    task_ = reply.taskInfos;
    hy_ = reply.hy;
    hySign_ = reply.hySign;
    announce(TasksChanged{});
}

void TaskinfoCache::updateTask(const TaskEntry& entry, std::int32_t activity) {
    replace(task_, entry);
    hy_ += activity;
    announce(TasksChanged{});
}

void TaskinfoCache::sethySign(std::int32_t signs) {
    hySign_ = signs;
    announce(TasksChanged{});
}

// Of each chain the server names the achievement that the player is at. Those before it have been claimed, and so has
// all of a chain that it no longer names.
void TaskinfoCache::keeptaskAchievement(const TaskListReply& reply) {
    achievement_ = reply.taskInfos;
    std::map<std::int32_t, std::int32_t> reached;  // by type
    for (const TaskEntry& entry : reply.taskInfos)
        if (const TaskHonorRow* row = conf::achieve().getItem(entry.taskId)) {
            std::int32_t& first = reached.emplace(row->type, row->id).first->second;
            first = std::min(first, row->id);
        }
    for (const TaskHonorRow& row : conf::achieve().getListAchi()) {
        const auto at = reached.find(row.type);
        if (at == reached.end() || row.id < at->second)
            achievement_.push_back({row.id, static_cast<std::int32_t>(row.total_count), TaskEntry::claimed, row.lvl});
    }
    announce(AchievementsChanged{});
}

void TaskinfoCache::updateAchi(const TaskEntry& entry) {
    replace(achievement_, entry);
    announce(AchievementsChanged{});
}

// Those that wait for the end of a battle are not lost when more is done meanwhile.
void TaskinfoCache::setCurDoneAchi(const std::vector<TaskEntry>& done) {
    std::erase_if(currdone_, [](const TaskEntry& entry) { return !isAchievement(entry.taskId); });
    currdone_.insert(currdone_.end(), done.begin(), done.end());
}

void TaskinfoCache::clearTask(std::int32_t taskId) {
    const auto done = std::ranges::find(currdone_, taskId, &TaskEntry::taskId);
    if (done != currdone_.end()) currdone_.erase(done);
}
