// Daily tasks and achievements. What players do counts for them by the table task_kind: there a further kind is a row.
#include "message/rules/tasks.hpp"
#include "message/tasks.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/task_kinds.hpp"

namespace {

using namespace property_index;

// Each deed is added to both sums: daily tasks read `today`, achievements read `ever`. `claimed`
// mixes the ids of both, and `isAchievement` tells them apart when the day ends.
struct TaskBook {
    DeedSums today, ever;
    std::vector<std::int32_t> claimed;  // tasks of this day, and achievements
    std::int32_t activity{}, chests{};  // as `TaskListReply` tells them
    std::int32_t level{1};              // of the player when he read the day's tasks: they are worth what he saw
    FIELDS(TaskBook, today, ever, claimed, activity, chests, level);

    bool isClaimed(std::int32_t task) const { return std::ranges::count(claimed, task) > 0; }
};
TaskBook& bookOf(Player& player) { return player.state<TaskBook>(); }

// --- what there is to do ---

std::vector<TaskEntry> tasksOf(Player& player) {
    const TaskBook& book = bookOf(player);
    std::vector<TaskEntry> tasks;
    for (const TaskRow& task : taskRows()) {
        const TaskKindRow* kind = taskKinds().find(task.type);
        // Tasks of an unknown kind or above the player's level are left out, so they can't be
        // claimed either.
        if (!kind || player.level() < task.lvl) continue;
        const std::int64_t pass = kind->progress(book.today, task.total_count);
        const bool isDone = pass >= task.total_count;
        // Claimed goes before done, or a finished task could be claimed again. The last field
        // carries the level that the award will be looked up by.
        tasks.push_back({task.id, static_cast<std::int32_t>(pass),
                         book.isClaimed(task.id) ? +TaskEntry::claimed : +isDone, book.level});
    }
    return tasks;
}

// The first of each chain that was not claimed yet.
std::vector<TaskEntry> achievementsOf(Player& player) {
    const TaskBook& book = bookOf(player);
    std::vector<TaskEntry> achievements;
    std::set<std::int32_t> begun;
    for (const TaskHonorRow& row : Table<TaskHonorRow>()) {
        const TaskKindRow* kind = taskKinds().find(row.type);
        // The order of these tests matters: a claimed row is skipped before its type is entered in
        // `begun`, so the next row of the chain takes its place. With the first two of a chain
        // claimed, the third is shown. This relies on the table listing a chain from its first
        // step to its last.
        if (!kind || book.isClaimed(row.id) || !begun.insert(row.type).second) continue;
        const std::int64_t pass = kind->progress(book.ever, row.total_count);
        achievements.push_back({row.id, static_cast<std::int32_t>(pass), pass >= row.total_count, row.lvl});
    }
    return achievements;
}

// Those that can be claimed, achievements first: the client shows banners for them.
std::vector<TaskEntry> waiting(Player& player) {
    std::vector<TaskEntry> all = achievementsOf(player);
    std::ranges::copy(tasksOf(player), std::back_inserter(all));
    // Drops the claimed ones as well as the unfinished, so `claim` can take whatever is left here
    // as payable.
    std::erase_if(all, [](const TaskEntry& entry) { return entry.is_get != TaskEntry::done; });
    return all;
}

std::int64_t chestsWaiting(Player& player) {
    const TaskBook& book = bookOf(player);
    std::int64_t count = 0;
    // Chests are numbered from 1, as the client asks for them. Each one that is earned and still
    // closed adds 1.
    for (int number = 1; const ActivityChest& chest : activityChests()) {
        count += book.activity >= chest.needed && !activity_chest::isOpened(book.chests, number);
        ++number;
    }
    return count;
}

void tellMarks(Player& player) {
    // The mark is for daily tasks alone, while `waiting` also lists achievements.
    const auto tasks =
        std::ranges::count_if(waiting(player), [](const TaskEntry& entry) { return !isAchievement(entry.taskId); });
    for (const auto& [id, count] : {std::pair(REAND_TASK, tasks), std::pair(REAND_TASK_GET, chestsWaiting(player))})
        if (player.property(id) != count) player.setProperty(id, count);
}

// --- what players do ---

const Deeds counting{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) {
    const std::vector<const TaskKindRow*> kinds = kindsOf(deed, which);
    // Saves going through all the tasks twice for a deed that no kind counts.
    if (kinds.empty()) return;
    const std::vector<TaskEntry> before = waiting(player);
    for (const TaskKindRow* kind : kinds)
        for (DeedSums* sums : {&bookOf(player).today, &bookOf(player).ever}) kind->add(*sums, count);
    TasksDonePush done{waiting(player)};
    std::erase_if(done.taskInfos, [&](const TaskEntry& entry) {
        return std::ranges::count(before, entry.taskId, &TaskEntry::taskId) > 0;
    });
    tellMarks(player);
    if (!done.taskInfos.empty()) player.push(done);
}};

const NewDays nextDay{[](Player& player) {
    TaskBook& book = bookOf(player);
    book.today.clear();
    book.activity = book.chests = 0;
    // Achievements are claimed for good; only the claims of daily tasks go. `ever` is kept for the
    // same reason.
    std::erase_if(book.claimed, [](std::int32_t task) { return !isAchievement(task); });
    tellMarks(player);
}};

// He has come half the way of each chain, and the day has begun.
const SeasonedPlayers veteran{[](Player& player) {
    TaskBook& book = bookOf(player);
    std::map<std::int32_t, std::vector<const TaskHonorRow*>> chains;
    for (const TaskHonorRow& row : Table<TaskHonorRow>()) chains[row.type].push_back(&row);
    for (const auto& [type, chain] : chains) {
        // A chain of 5 has its first 2 steps claimed and stands at chain[2]. A chain of 1 gives 0:
        // nothing is claimed, and chain[0] still exists.
        const std::size_t half = chain.size() / 2;
        for (std::size_t place = 0; place < half; ++place) book.claimed.push_back(chain[place]->id);
        std::int64_t& sum = book.ever[type];
        // Types divisible by 3 have the current step finished, the others are at seven tenths: of
        // 50 that is 50 or 35. A higher sum from before is kept.
        sum = std::max(sum, chain[half]->total_count * (type % 3 == 0 ? 10 : 7) / 10);
    }
    happened(player, Deed::levelReached, player.level());
    happened(player, Deed::powerReached, player.role().power);
    // The remainder of the id spreads the tasks over four stages: for a total of 30 they stand at
    // 0, 10, 20 or 30. This replaces what the deeds above have added to today's sums.
    for (const TaskRow& task : taskRows()) book.today[task.type] = task.total_count * (task.id % 4) / 3;
    // These are entered without being paid, so the activity and the opened chest are set by hand
    // below.
    for (const std::int32_t task : {310003, 310007, 310011}) book.claimed.push_back(task);
    book.activity = 34;
    book.chests = activity_chest::sign(1);
    tellMarks(player);
}};

// --- requests ---

void list(Session& s, const TaskListAsk& ask) {
    Player& player = s.player();
    if (ask.ttype == TaskListAsk::achievements) return s.reply(TaskListReply{achievementsOf(player)});
    TaskBook& book = bookOf(player);
    // Stored before the list is made, so that the entries carry it. A player who then rises a
    // level still gets the award of the level he was shown.
    book.level = player.level();
    s.reply(TaskListReply{tasksOf(player), book.activity, book.chests});
}

ItemEntries awardsFor(const TaskEntry& task) {
    // The row is there: the entry was made from this table by `achievementsOf`.
    if (isAchievement(task.taskId)) return {Table<TaskHonorRow>().find(task.taskId)->award};
    const TaskAwardRow* award = taskAward(task.taskId, task.tmpInt);
    return award ? award->awards : ItemEntries();
}
// Gives the activity that it brings.
std::int32_t pay(Player& player, const TaskEntry& task) {
    // A daily task may have no award row for its level. Then it gives no things and no experience,
    // but its activity still counts.
    player.give(awardsFor(task));
    if (isAchievement(task.taskId)) return 0;
    if (const TaskAwardRow* award = taskAward(task.taskId, task.tmpInt)) player.learn(award->exp);
    return taskRow(task.taskId)->day_hy;
}

void claim(Session& s, const TaskClaimAsk& ask) {
    Player& player = s.player();
    TaskBook& book = bookOf(player);
    // A copy, so `task` stays valid while the book changes below.
    const std::vector<TaskEntry> all = waiting(player);
    const auto task = std::ranges::find(all, ask.taskId, &TaskEntry::taskId);
    // `waiting` lacks both claimed and unfinished entries, so the book is asked which it was. An
    // unknown id counts as too early.
    if (task == all.end())
        return s.refuse<TaskClaimReply>(book.isClaimed(ask.taskId) ? TaskClaimReply::alreadyTaken
                                                                   : TaskClaimReply::tooEarly);
    // Has to be known before the task is marked as claimed, or the award would be lost.
    if (!hasRoom(player, awardsFor(*task))) return s.refuse<TaskClaimReply>(status::bagFull);
    book.claimed.push_back(ask.taskId);
    const std::int32_t activity = pay(player, *task);
    book.activity += activity;
    // Comes after both changes to the book: one task fewer is waiting, and the new activity may
    // have earned a chest.
    tellMarks(player);
    s.reply(TaskClaimReply{{task->taskId, task->pass, TaskEntry::claimed, task->tmpInt}, activity});
}

void openChest(Session& s, const ActivityChestAsk& ask) {
    Player& player = s.player();
    TaskBook& book = bookOf(player);
    // For 0 this wraps round to a huge number; the test for `mType < 1` below refuses it before it
    // is used as a place.
    const auto place = static_cast<std::size_t>(ask.mType) - 1;
    if (ask.mType < 1 || place >= activityChests().size() || book.activity < activityChests()[place].needed)
        return s.refuse<ActivityChestReply>(TaskClaimReply::tooEarly);
    if (activity_chest::isOpened(book.chests, ask.mType))
        return s.refuse<ActivityChestReply>(TaskClaimReply::alreadyTaken);
    if (!hasRoom(player, activityChests()[place].awards)) return s.refuse<ActivityChestReply>(status::bagFull);
    // The sign is added, so it must not be in the sum yet: the check for an opened chest above
    // ensures that.
    book.chests += activity_chest::sign(ask.mType);
    player.give(activityChests()[place].awards);
    tellMarks(player);
    s.reply(ActivityChestReply{book.chests});
}

const Handlers tasks{on<TaskListAsk>(list), on<TaskClaimAsk>(claim), on<ActivityChestAsk>(openChest, {REAND_TASK_GET})};

}  // namespace
