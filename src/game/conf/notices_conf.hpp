#pragma once
// Notices that come with the game.
#include "game/base/conf.hpp"

struct GonggaoRow {
    std::int32_t index{};  // the order in which they are shown
    std::string title, timeStr, contentStr;
    FIELDS(GonggaoRow, index, title, timeStr, contentStr);
};

class GonggaoConf : public BaseConf {
public:
    GonggaoConf() : BaseConf("GonggaoConf") {}
    const Table<GonggaoRow>& getAllItem() const { return notices_; }

private:
    Table<GonggaoRow> notices_{"gonggao"};
};

namespace conf {
GonggaoConf& Gonggao();
}
