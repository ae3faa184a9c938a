/*
 * Picks the rows of a strategy page that belong to one group.
 */
#include "game/conf/strategy_conf.hpp"

FEATURE(conf, strategy, StrategyConf)

std::vector<const StrategyRow*> StrategyConf::getPageData(int page, std::int32_t group) const {
    std::vector<const StrategyRow*> rows;
    // Pages count from 1 to 3.
    for (const StrategyRow& row : pages_[page - 1])
        if (row.group() == group) rows.push_back(&row);
    return rows;
}
