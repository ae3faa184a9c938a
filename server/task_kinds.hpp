#pragma once
// What counts for tasks: kinds of deeds, by the table task_kind. Whoever has tasks keeps the sums of their kinds:
//     const Deeds counting{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) {
//         for (const TaskKindRow* kind : kindsOf(deed, which)) kind->add(player.state<MyTasks>().today, count);
//     }};
#include "message/tables.hpp"
#include "server/deeds.hpp"

using DeedSums = std::map<std::int32_t, std::int64_t>;  // by kind

struct TaskKindRow {
    std::int32_t id{};                // the type of tasks and achievements
    std::vector<std::string> deeds;   // see deeds.def
    std::vector<std::int32_t> which;  // the first and the last of them; none: all count
    std::string best;                 // "highest", "lowest": that one alone; otherwise they add up
    FIELDS(TaskKindRow, id, deeds, which, best);

    void add(DeedSums& sums, std::int64_t count) const;
    std::int64_t progress(const DeedSums& sums, std::int64_t total) const;  // on the way to it
};

const Table<TaskKindRow>& taskKinds();
std::vector<const TaskKindRow*> kindsOf(Deed deed, std::int32_t which, const Table<TaskKindRow>& kinds = taskKinds());
