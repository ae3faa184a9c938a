/*
 * Fills one row from a `TaskShown`, whose state alone decides between the mark for a claimed task,
 * the claim button and the one that leads there.
 */
#include "game/widgets/task_row.hpp"

#include "game/base/client.hpp"
#include "game/widgets/parts.hpp"
#include "platform/tones.hpp"

void showTask(Node& row, const TaskShown& task) {
    row.find<Image>("icon")->setPicture(task.picture);
    row.find<Label>("what")->setText(task.words);
    row.find<Label>("progress")->setText(text(uiText("TASK_DEC_04"), " ", task.pass, " /", task.total));
    // Goes by the numbers, not by the state: 5 of 5 is `good` whether claimed or not.
    row.find<Label>("progress")->setColor(task.pass < task.total ? tone::plain : tone::good);
    row.find("done")->setVisible(task.state == TaskShown::claimed);
    row.find("deed")->setVisible(task.state != TaskShown::claimed);
    auto *claim = row.find<Button>("claim"), *go = row.find<Button>("go");
    showIf(task.state == TaskShown::done, *claim);
    showIf(task.state == TaskShown::underWay, *go);
    claim->onTap(task.claim);
    go->onTap(task.go);
}
