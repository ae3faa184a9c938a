#pragma once
// The role level at which each place of the line-up opens.
#include "game/base/conf.hpp"

struct GOpenRow {
    std::int32_t id{}, lock_lv{};
    FIELDS(GOpenRow, id, lock_lv);
};

class OpenConf : public BaseConf {
public:
    OpenConf() : BaseConf("OpenConf") {}
    std::int32_t getLockLv(std::int32_t slot) const;  // an unknown one never opens

private:
    Table<GOpenRow> slots_{"g_open"};
};

namespace conf {
OpenConf& Open();
}
