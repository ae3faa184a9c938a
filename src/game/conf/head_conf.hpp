#pragma once
// Head decorations.
#include "game/base/conf.hpp"

struct HeadRow {
    std::int32_t id{};
    std::string desc;
    std::int32_t isGet{};  // until the server has said more
    std::int32_t sort{}, replace_sort{};
    std::vector<std::string> icon;  // for a boy, for a girl
    FIELDS(HeadRow, id, desc, isGet, sort, replace_sort, icon);
};

class HeadConf : public BaseConf {
public:
    HeadConf();
    const std::vector<const HeadRow*>& getData() const { return sorted_; }
    const HeadRow* getItem(std::int32_t id) const { return heads_.find(id); }

private:
    Table<HeadRow> heads_{"head"};
    std::vector<const HeadRow*> sorted_;
};

namespace conf {
HeadConf& head();
}
