/*
 * Hands out trial modes and activities sorted by their `sort` column, and tells an activity's
 * group.
 */
#include "game/conf/activities_conf.hpp"

FEATURE(conf, active, ActiveConf)

template <class Row>
static std::vector<const Row*> inOrder(const Table<Row>& table) {
    std::vector<const Row*> all;
    for (const Row& row : table) all.push_back(&row);
    // Stable, so rows with equal `sort` keep the table's order.
    std::ranges::stable_sort(all, {}, &Row::sort);
    return all;
}

std::vector<const FubenRow*> ActiveConf::getallFuben() const { return inOrder(trials_); }
std::vector<const ActivityRow*> ActiveConf::getallactive() const { return inOrder(activities_); }

std::int32_t ActiveConf::groupOf(std::int32_t activity) const {
    // Numbers from daily to limited are groups already; an unknown activity counts as daily.
    if (activity >= ActivityRow::daily && activity <= ActivityRow::limited) return activity;
    const ActivityRow* row = get(activities_, activity);
    return row ? row->active_type : std::int32_t{ActivityRow::daily};
}
