#pragma once
// The player's daily tasks and achievements, as the server told them last.
#include "game/base/cache.hpp"
#include "message/tasks.hpp"

struct TasksChanged {};
struct AchievementsChanged {};

class TaskinfoCache : public BaseCache {
public:
    void init() override;

    // --- of this day ---
    const std::vector<TaskEntry>& getTask() const { return task_; }
    std::int64_t getHy() const { return hy_; }
    std::int32_t getHySign() const { return hySign_; }
    void keepTask(const TaskListReply& reply);
    void updateTask(const TaskEntry& entry, std::int32_t activity = 0);
    void sethySign(std::int32_t signs);

    // --- of a lifetime ---
    const std::vector<TaskEntry>& getAchievement() const { return achievement_; }
    std::int64_t achievementsToClaim() const {
        return std::ranges::count(achievement_, +TaskEntry::done, &TaskEntry::is_get);
    }
    void keeptaskAchievement(const TaskListReply& reply);
    void updateAchi(const TaskEntry& entry);

    // --- just done: their banners wait ---
    const std::vector<TaskEntry>& getCurDoneAchi() const { return currdone_; }
    void setCurDoneAchi(const std::vector<TaskEntry>& done);
    void clearTask(std::int32_t taskId);  // its banner was shown

private:
    std::vector<TaskEntry> task_, achievement_, currdone_;
    std::int64_t hy_{};
    std::int32_t hySign_{};
};

namespace cache {
TaskinfoCache& Taskinfo();
}
