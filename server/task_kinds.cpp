/*
 * Adds deeds to sums by kind and reads progress towards a goal from them. `kindsOf` picks the rows
 * that a deed counts for, the caller lets each `add` to its sums, and `progress` later compares a
 * sum with a task's total. Both methods must treat `best` alike, since a sum holds a best value or
 * a total depending on it.
 */
#include "server/task_kinds.hpp"

#include "platform/engine.hpp"

void TaskKindRow::add(DeedSums& sums, std::int64_t count) const {
    std::int64_t& sum = sums[id];
    if (best == "highest") sum = std::max(sum, count);
    else if (best == "lowest") sum = sum == 0 ? count : std::min(sum, count);
    else sum += count;
}

std::int64_t TaskKindRow::progress(const DeedSums& sums, std::int64_t total) const {
    const auto found = sums.find(id);
    const std::int64_t sum = found == sums.end() ? 0 : found->second;
    // All or nothing: for a total of 5, a lowest of 3 gives 5 and a lowest of 7 gives 0.
    if (best == "lowest") return sum > 0 && sum <= total ? total : 0;
    return std::min(sum, total);
}

namespace {
struct Kinds {
    Table<TaskKindRow> rows{"task_kind"};
};
}  // namespace
const Table<TaskKindRow>& taskKinds() { return engine().files().kept<Kinds>().rows; }

std::vector<const TaskKindRow*> kindsOf(Deed deed, std::int32_t which, const Table<TaskKindRow>& kinds) {
    std::vector<const TaskKindRow*> counting;
    for (const TaskKindRow& kind : kinds) {
        // Both ends belong to the range: {3, 5} takes 3, 4 and 5.
        const bool isMeant = kind.which.empty() || (kind.which[0] <= which && which <= kind.which[1]);
        if (isMeant && std::ranges::count(kind.deeds, nameOf(deed)) > 0) counting.push_back(&kind);
    }
    return counting;
}
