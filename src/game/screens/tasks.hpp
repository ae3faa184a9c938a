#pragma once
// What the screens of the daily tasks are opened with.

struct TaskHint {};  // TASK: points at its first activity chest

struct ChestSeen {  // TASK_GET_HY
    enum State { closed, waiting, opened };
    int number{1};
    State state{};
};
