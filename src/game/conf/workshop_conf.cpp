/*
 * Returns copies of the crafts, ordered by `sort`; equal ones stay as the table has them.
 */
#include "game/conf/workshop_conf.hpp"

#include <algorithm>

FEATURE(conf, Fenjie, FenjieConf)

std::vector<CraftRow> FenjieConf::getTitleConf() const {
    std::vector<CraftRow> rows;
    for (const CraftRow& row : crafts_) rows.push_back(row);
    std::ranges::stable_sort(rows, {}, &CraftRow::sort);
    return rows;
}
