#pragma once
// News of the player's tasks.
#include "game/manager/proxy.hpp"
#include "message/task.hpp"

class taskProxy : public BaseProxy {
public:
    taskProxy();

private:
    void onDone(const TasksDonePush& push);
};

namespace proxy {
taskProxy& task();
}
