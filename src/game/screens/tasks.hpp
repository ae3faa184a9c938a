#pragma once
// What the screens of the daily tasks are opened with.
#include "game/base/view_name.hpp"

VIEW_NAME(ACHIEVEMENTVIEW, "achievenment.AchievementView")
VIEW_NAME(TASK, "task.TaskView")
VIEW_NAME(TASK_GET_HY, "task.TaskGetView")

struct TaskHint {};  // TASK: points at its first activity chest
