#pragma once
// What the screens of the daily tasks are opened with.

struct TaskHint {};  // TASK: points at its first activity chest
