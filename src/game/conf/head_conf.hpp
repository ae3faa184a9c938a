/*
 * Lends out head decorations by id, in display order, or by VIP level.
 */
#pragma once
// Head decorations.
#include "game/base/conf.hpp"
#include "message/title.hpp"

class HeadConf : public BaseConf {
public:
    HeadConf();
    const std::vector<const HeadRow*>& getData() const { return sorted_; }
    std::vector<const HeadRow*> getHeadsByVip(std::int32_t vip) const;  // in the order of their levels
    const HeadRow* getItem(std::int32_t id) const { return heads_.find(id); }

private:
    Table<HeadRow> heads_;
    // Points into heads_: whoever replaces that table must build this list anew.
    std::vector<const HeadRow*> sorted_;
};

namespace conf {
HeadConf& head();
}
