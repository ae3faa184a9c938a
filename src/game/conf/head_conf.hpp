#pragma once
// Head decorations.
#include "game/base/conf.hpp"

struct HeadRow {
    std::int32_t id{};
    std::string desc;
    std::int32_t isGet{};  // until the server has said more
    std::int32_t sort{}, replace_sort{};
    std::int32_t lv{};  // the VIP level that brings it; 0: none does
    FIELDS(HeadRow, id, desc, isGet, sort, replace_sort, lv);
};

class HeadConf : public BaseConf {
public:
    HeadConf();
    const std::vector<const HeadRow*>& getData() const { return sorted_; }
    std::vector<const HeadRow*> getHeadsByVip(std::int32_t vip) const;  // in the order of their levels
    const HeadRow* getItem(std::int32_t id) const { return heads_.find(id); }

private:
    Table<HeadRow> heads_{"head"};
    std::vector<const HeadRow*> sorted_;
};

namespace conf {
HeadConf& head();
}
