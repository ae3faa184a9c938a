/*
 * Sorts the titles once at construction and names their pictures.
 */
#include "game/conf/title_conf.hpp"

#include "platform/text.hpp"

FEATURE(conf, Title, TitleConf)

TitleConf::TitleConf() : BaseConf("TitleConf") {
    // These point into titles_, which must not change afterwards.
    for (const auto& row : titles_) sorted_.push_back(&row);
    // Equal `sort` values keep the table's order.
    std::stable_sort(sorted_.begin(), sorted_.end(), [](const auto* a, const auto* b) { return a->sort < b->sort; });
}

std::string TitleConf::getIcon(std::int32_t id) const {
    const auto* row = titles_.find(id);
    return row ? text("sign:", row->icon, "?size=72&color=gold") : "";
}
