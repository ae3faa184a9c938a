/*
 * Looks up a purchase's price in one column.
 */
#include "game/conf/buyprice_conf.hpp"

FEATURE(conf, buyprice, buypriceConf)

std::int32_t buypriceConf::price(std::int64_t purchase, std::int32_t Row::*column) const {
    if (const Row* row = prices_.find(purchase)) return row->*column;
    // With prices 10, 20 and 50, the fourth purchase costs 50.
    std::int32_t highest = 0;
    for (const Row& row : prices_) highest = std::max(highest, row.*column);
    return highest;
}
