#pragma once
// The sounds that screens play by number.
#include "game/base/conf.hpp"

struct SysSoudRow {
    std::int32_t id{};
    std::string name;      // the cue
    std::int32_t value{};  // 1 plain, 2 with a cool-down, else music
    FIELDS(SysSoudRow, id, name, value);
};

class SysConf : public BaseConf {
public:
    SysConf() : BaseConf("SysConf") {}

    const SysSoudRow* getItemById(std::int32_t id) const { return sounds_.find(id); }

private:
    Table<SysSoudRow> sounds_{"sys_soud_conf"};
};

namespace conf {
SysConf& Sys();
}
