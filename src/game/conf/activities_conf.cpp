#include "game/conf/activities_conf.hpp"

FEATURE(conf, active, ActiveConf)

std::vector<const FubenRow*> ActiveConf::getallFuben() const {
    std::vector<const FubenRow*> all;
    for (const FubenRow& row : trials_) all.push_back(&row);
    std::ranges::stable_sort(all, {}, &FubenRow::sort);
    return all;
}
