// The tasks of the day, the next to be claimed first, and the chests for its activity.
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tasks_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tasks_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tasks_proxy.hpp"
#include "game/screens/partners.hpp"
#include "game/screens/tasks.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/task_row.hpp"
#include "message/player.hpp"
#include "message/rules/partners.hpp"
#include "message/tasks.hpp"

namespace {

// Lists the tasks of the day and the chests for activity. init() sets up the table and asks for
// the daily tasks; on TasksChanged, setData() copies them from the cache, sorts them and redraws
// table and chests. Claims send an id or a chest number and change nothing here themselves, so the
// view follows the cache. MoneyChanged is heard apart from that and renews only the activity held.
class TaskView : public BaseView {
public:
    void init() override;

private:
    void setData();
    void setOnlyFirger(const TaskHint&);
    void showHeld();
    void goToPartners();

    void initHuoyue();

    void fill(Node& row, const TaskEntry& entry);
    void goWhereItIsDone(std::int32_t id);

    // The table is bound to this vector in init(), so each change to it needs a reload().
    std::vector<TaskEntry> tasks_;
    TableView* list_{};
};

// Used by both the entrance and the badge, so that no badge calls to a door still closed.
constexpr std::int32_t taskLevel = 31;

ENTRANCE(TASK, {.admits = [] { return !closedUntil(taskLevel, "CARD_91"); }, .isOver = true})
BADGE(tasks, []() -> std::int64_t {
    using namespace property_index;
    const PlayerCache& player = cache::Player();
    // Below level 31 this is 0 whatever the properties say; from there on the two are added, so 2
    // and 3 give 5.
    return player.getLevel() >= taskLevel ? player.getProperty(REAND_TASK) + player.getProperty(REAND_TASK_GET) : 0;
})

// What can be claimed comes first, what was claimed last; before that, who has done the most.
auto order(const TaskEntry& entry) {
    // Indexed by is_get: state 1 gets rank 0 and leads, state 0 follows, state 2 comes last. The
    // clamp keeps other values inside the array, so 5 is treated as 2.
    constexpr std::int32_t ranks[] = {1, 0, 2};
    // The minus puts more progress first: 7 before 3, as -7 is less than -3. The id settles ties.
    return std::tuple(ranks[std::clamp(entry.is_get, 0, 2)], -std::int64_t{entry.pass}, entry.taskId);
}

}  // namespace

VIEW(TASK, TaskView)

void TaskView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    list_ = find<TableView>("tasks");
    list_->setList(tasks_, [this](Node& row, const auto& one) { fill(row, one); });
    // Stays hidden until setData() has run, so the list is not called empty while the answer is on
    // its way.
    find("nothing")->setVisible(false);
    find("Button_partners")->onTap([this] { goToPartners(); });
    showHeld();

    takes(&TaskView::setOnlyFirger);
    hear<TasksChanged>([this](const auto&) { setData(); });
    hear<MoneyChanged>([this](const auto&) { showHeld(); });
    ask([] { proxy::task().sendMessagetype(TaskListAsk::daily); });
}

void TaskView::showHeld() {
    const std::int64_t held = cache::Fortune().getMoneyByType(money::activity);
    find<Label>("Text_held")->setText(uiText("DEGREE_DESC", {G_transFormMoney(held)}));
}

void TaskView::goToPartners() {
    // Closes only if goTo() reports success; otherwise the player stays with the tasks.
    if (goTo(view::CARD_FRIEND_TOP, PartnerPage{})) closeSelfView();
}

void TaskView::setData() {
    tasks_ = cache::Taskinfo().getTask();
    std::ranges::sort(tasks_, {}, order);
    find("nothing")->setVisible(tasks_.empty());
    list_->reload(true);
    initHuoyue();
}

// --- the chests ---

void TaskView::initHuoyue() {
    const TaskinfoCache& tasks = cache::Taskinfo();
    find<Label>("Text_activity")->setText(toText(tasks.getHy()));
    std::vector<Chest> chests;
    // Chest numbers start at 1, and the size of the vector before adding gives the place: the
    // first chest is added at size 0 and so gets number 1.
    for (const ActivityChest& chest : activityChests())
        chests.push_back({chest.needed, chest.awards,
                          activity_chest::isOpened(tasks.getHySign(), static_cast<int>(chests.size()) + 1)});
    showChests(*find("chests"), {.chests = std::move(chests),
                                 .reached = tasks.getHy(),
                                 .full = fullActivity,
                                 .needs = "RES_GG_83",
                                 .popup = view::TASK_GET_HY,
                                 .claim = [](int number) { proxy::task().send_113004(number); }});
}

void TaskView::setOnlyFirger(const TaskHint&) {
    constexpr const char* pointing = "404816";
    Node* hint = find("chest_1")->find("hint");
    // Added only while there is none, so a repeated hint does not stack effects.
    if (hint->children().empty()) showEffect(*hint, pointing, 0, 1);
}

// --- the tasks ---

void TaskView::fill(Node& row, const TaskEntry& entry) {
    const TaskRow* task = conf::task().getTask(entry.taskId);
    const TaskAwardRow* reward = conf::task().getReward(entry.taskId, entry.tmpInt);
    // Set both ways, as a row hidden for an unknown task may be filled again with a known one.
    row.setVisible(task != nullptr);
    if (!task) return;
    row.find<Label>("activity")->setText(uiText("RES_GG_75", {task->day_hy}));

    std::vector<std::pair<std::string, std::int64_t>> worth;
    // Without a reward row the list stays empty, and the loop below hides every part.
    if (reward) {
        for (const ItemEntry& item : reward->awards)
            worth.emplace_back(text("money:", moneyOfItem(item.mId), "?size=26"), item.amount);
        if (reward->exp > 0) worth.emplace_back("money:exp?size=26", reward->exp);
    }
    std::size_t place = 0;
    // The row has a fixed number of parts. With two rewards and three parts the third is hidden;
    // rewards beyond the last part are not shown.
    for (const auto& part : row.find("rewards")->children()) {
        showIf(place < worth.size(), *part);
        if (place < worth.size()) {
            part->find<Image>("sign")->setPicture(worth[place].first);
            part->find<Label>("amount")->setText(text("X", worth[place].second));
        }
        ++place;
    }
    // The state is cast as it is, so TaskEntry and TaskShown::State must number their states
    // alike.
    showTask(row, {.state = static_cast<TaskShown::State>(entry.is_get),
                   .picture = text("item:", task->src, "?quality=", task->color, "&size=84"),
                   .words = task->des,
                   .pass = entry.pass,
                   .total = task->total_count,
                   .claim = [id = entry.taskId] { proxy::task().sendMessageGet(id); },
                   .go = [this, id = entry.taskId] { goWhereItIsDone(id); }});
}

void TaskView::goWhereItIsDone(std::int32_t id) {
    // The task is known here: fill() returns before it sets this handler if there is no row for
    // the id.
    const Value& way = conf::task().getTask(id)->viewid;
    if (!way) return print("任务没有去处: ", id);
    // Kept in a local, so that nothing after closeSelfView() needs this view. It closes before the
    // next place opens.
    const ViewWay there = ViewWay::from(way);
    closeSelfView();
    G_GoToView(there);
}
