/*
 * Keeps daily tasks and achievements in one cache and follows what is claimed or done. The kind in
 * the ask, or the id of a claimed task, decides which part of the cache a reply goes to.
 */
#include "game/proxy/tasks_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/cache/tasks_cache.hpp"
#include "game/common/tips.hpp"

FEATURE(proxy, task, taskProxy)

taskProxy::taskProxy() {
    add(&taskProxy::onList);
    add(&taskProxy::onClaimed);
    add(&taskProxy::onChest);
    add(&taskProxy::onDone);
}

void taskProxy::onList(const TaskListReply& reply, const TaskListAsk& asked) {
    if (asked.ttype == TaskListAsk::achievements) cache::Taskinfo().keeptaskAchievement(reply);
    else cache::Taskinfo().keepTask(reply);
}

// Behind a claimed achievement the next one of its chain is waiting.
void taskProxy::onClaimed(const TaskClaimReply& reply) {
    // A daily task ends here, with its gotHy passed on; an achievement goes on below and has its
    // list asked for again.
    if (!isAchievement(reply.taskInfo.taskId)) return cache::Taskinfo().updateTask(reply.taskInfo, reply.gotHy);
    cache::Taskinfo().updateAchi(reply.taskInfo);
    sendMessagetype(TaskListAsk::achievements);
}

void taskProxy::onChest(const ActivityChestReply& reply) {
    // One chest fewer waits, so the counter drops by one instead of being cleared.
    cache::Player().addToProperty(property_index::REAND_TASK_GET, -1);
    cache::Taskinfo().sethySign(reply.hySign);
}

void taskProxy::onDone(const TasksDonePush& push) {
    // The list must be set before G_TaskShow, which takes no arguments.
    cache::Taskinfo().setCurDoneAchi(push.taskInfos);
    G_TaskShow();
    for (const TaskEntry& entry : push.taskInfos) cache::Taskinfo().updateTask(entry);
}
