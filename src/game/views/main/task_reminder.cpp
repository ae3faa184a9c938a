/*
 * Slides a panel into the town page now and then to remind the player of something he can still do
 * today. due() gathers the rows of the config that fit his level and whose test in the table of
 * tasks passes; choose() draws one of them and shows its picture and text. taskType_ links the two
 * halves: the tap looks up the same row and goes to its screen. tick() sets the pace and counts
 * calls, not time, so its owner must call it once a second.
 */
#include "game/views/main/task_reminder.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/conf/helper_conf.hpp"
#include "game/conf/sys_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/dungeons.hpp"
#include "game/screens/faction_war.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/plunder.hpp"
#include "game/screens/tournament.hpp"
#include "game/screens/tower.hpp"
#include "game/screens/world_boss.hpp"
#include "message/dungeons.hpp"
#include "message/faction_war.hpp"
#include "message/islands.hpp"
#include "message/rules/constants.hpp"
#include "message/tournament.hpp"
#include "message/tower.hpp"
#include "message/world_boss.hpp"
#include "platform/calendar.hpp"
#include "platform/chance.hpp"

namespace {

using namespace property_index;

// A template, because Task::possible is a plain function pointer and cannot carry an id along.
template <std::int32_t id>
bool some() {
    return property(id) > 0;
}

bool isOpenNow(const std::vector<std::int32_t>& window) {
    const std::tm now = calendarTime(cache::Player().getSeverTime());
    // 12:30 becomes 1230. Both ends are excluded, so a window of 1200 to 1400 opens at 12:01, and
    // it must lie within one day. A window without exactly two times counts as closed.
    const int time = now.tm_hour * 100 + now.tm_min;
    return window.size() == 2 && window[0] < time && time < window[1];
}

constexpr std::int64_t towerLives = 3;

struct Task {
    bool (*possible)();
    const ViewName& screen;
    int cue{};  // the sound of the way there
};

// By row of `task_tips`, from 1.
constexpr Task tasks[] = {
    {some<TILI>, view::COPY},
    {some<ADVENT_COUNT>, view::ADVENTUREVIEW},
    {some<ATHLETICS_COUT>, view::ATHLETICS},
    {some<ATHLETICS_COUT>, view::QD_TOP_LIST},
    {some<REAND_XUNSHOUBAOMING>, view::CONTEST_MAIN, 12},
    {[] { return property(CLIMB_LIFE) < towerLives; }, view::CLIMB_TOWER},
    {some<REAND_DAYFUBEN>, view::FUBEN_DAY},
    {some<REAND_DIG>, view::DIG_MIAN},
    {[] { return property(REAND_BOSS) > 0 && isOpenNow(conf::Helper().getTaskTip(9)->time); }, view::BOSS_MAIN},
    {some<REAND_CAMP>, view::CAMP_MIAN},
};

const Task* taskOf(std::int32_t row) {
    // Rows count from 1: row 10 is the last entry, while 0 and 11 give null. due() therefore skips
    // rows of the config that have no entry here.
    return row >= 1 && row <= static_cast<std::int32_t>(std::size(tasks)) ? &tasks[row - 1] : nullptr;
}

}  // namespace

// home_ keeps the place from the layout, since the panel itself moves and its position cannot be
// asked for later.
TaskReminder::TaskReminder(Node& panel) : panel_(&panel), home_(panel.position().x) {
    panel.onTap([this] {
        const Task* task = taskOf(taskType_);
        if (task && goTo(task->screen) && task->cue) G_PlaySoundByid(task->cue);
    });
    // Chosen at once, so that the panel has its content before the first slide.
    choose(due());
}

std::vector<std::int32_t> TaskReminder::due() {
    std::vector<std::int32_t> rows;
    const std::int32_t level = cache::Player().getLevel();
    if (level < constant("task_tips_openLv").integer()) return rows;
    for (const TaskTipsRow& row : conf::Helper().getTaskTips())
        if (const Task* task = taskOf(row.id); task && level >= row.lv && task->possible()) rows.push_back(row.id);
    return rows;
}

void TaskReminder::tick() {
    // With an interval of 30, the 30th call after a reminder brings the next one.
    if (--untilNext_ > 0) return;
    untilNext_ = vars().TASK_TIPS_INTERVAL;
    const std::vector<std::int32_t> rows = due();
    // The count has been reset by now, so with nothing to do the next look comes after a full
    // interval.
    if (rows.empty()) return;
    slideIn();
    choose(rows);
}

void TaskReminder::choose(const std::vector<std::int32_t>& rows) {
    // Keeps the last choice and never draws from an empty list.
    if (rows.empty()) return;
    taskType_ = rows[chance(rows.size())];
    const TaskTipsRow* row = conf::Helper().getTaskTip(taskType_);
    panel_->find<Image>("reminderPicture")->setPicture(text("sign:", row->id, "?list=reminders&size=48"));
    panel_->find<Label>("reminderText")->setText(row->direction);
}

void TaskReminder::slideIn() {
    const auto slideTo = [this](float x) { return action::moveTo(1, {x, panel_->position().y}, action::sineOut); };
    const float width = panel_->size().width, shown = static_cast<float>(vars().TASK_TIPS_SHOW - 1);
    // Ends a slide that is still under way, or two would pull at the panel together. A full round
    // takes TASK_TIPS_SHOW + 2 seconds, so a shorter interval cuts it off.
    panel_->stopActions();
    // With home at 640 and a width of 200, the panel goes to 440, stays, and leaves to 840. The
    // next round starts from there.
    panel_->run(
        action::sequence(action::delay(1), slideTo(home_ - width), action::delay(shown), slideTo(home_ + width)));
}
