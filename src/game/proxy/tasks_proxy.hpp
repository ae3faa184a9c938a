#pragma once
// Daily tasks and achievements: to ask for them, and to claim what they are worth.
#include "game/manager/proxy.hpp"
#include "message/tasks.hpp"

class taskProxy : public BaseProxy {
public:
    taskProxy();

    void sendMessagetype(TaskListAsk::Kind kind) { send(TaskListAsk{kind}); }
    void sendMessageGet(std::int32_t taskId) { send(TaskClaimAsk{taskId}); }
    void send_113004(std::int32_t chest) { request(ActivityChestAsk{chest}); }

private:
    void onList(const TaskListReply& reply, const TaskListAsk& asked);
    void onClaimed(const TaskClaimReply& reply);
    void onChest(const ActivityChestReply& reply);
    void onDone(const TasksDonePush& push);
};

namespace proxy {
taskProxy& task();
}
