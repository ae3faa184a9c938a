#pragma once
// The player's tasks: so far those that were just finished.
#include "game/base/cache.hpp"
#include "message/task.hpp"

class TaskinfoCache : public BaseCache {
public:
    void init() override { currdone_.clear(); }

    const std::vector<TaskEntry>& getCurDoneAchi() const { return currdone_; }
    void setCurDoneAchi(std::vector<TaskEntry> done) { currdone_ = std::move(done); }
    void clearTask(std::int32_t taskId);  // its banner was shown

private:
    std::vector<TaskEntry> currdone_;
};

namespace cache {
TaskinfoCache& Taskinfo();
}
