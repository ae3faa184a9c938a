#include "game/conf/head_conf.hpp"

FEATURE(conf, head, HeadConf)

HeadConf::HeadConf() : BaseConf("HeadConf") {
    for (const auto& row : heads_) sorted_.push_back(&row);
    std::stable_sort(sorted_.begin(), sorted_.end(), [](const auto* a, const auto* b) { return a->sort < b->sort; });
}
