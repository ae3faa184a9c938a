/*
 * Sorts the head rows once, at construction, and filters that list by VIP level.
 */
#include "game/conf/head_conf.hpp"

FEATURE(conf, head, HeadConf)

HeadConf::HeadConf() : BaseConf("HeadConf") {
    for (const auto& row : heads_) sorted_.push_back(&row);
    // Stable: rows of equal sort keep the table's order.
    std::stable_sort(sorted_.begin(), sorted_.end(), [](const auto* a, const auto* b) { return a->sort < b->sort; });
}

std::vector<const HeadRow*> HeadConf::getHeadsByVip(std::int32_t vip) const {
    std::vector<const HeadRow*> heads;
    // At vip 3, levels 1 to 3 pass; level 0 is in no list.
    std::ranges::copy_if(sorted_, std::back_inserter(heads),
                         [vip](const HeadRow* row) { return row->lv > 0 && row->lv <= vip; });
    std::ranges::stable_sort(heads, {}, &HeadRow::lv);
    return heads;
}
