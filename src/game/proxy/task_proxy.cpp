/*
 * Keeps the tasks that a push reports as done, then has them shown.
 */
#include "game/proxy/task_proxy.hpp"

#include "game/cache/taskinfo_cache.hpp"
#include "game/common/tips.hpp"

FEATURE(proxy, task, taskProxy)

taskProxy::taskProxy() { add(&taskProxy::onDone); }

void taskProxy::onDone(const TasksDonePush& push) {
    // Stored first, since G_TaskShow is handed no list.
    cache::Taskinfo().setCurDoneAchi(push.taskInfos);
    G_TaskShow();
}
