#pragma once
// Constants that many features share, and the sounds that screens play by number.
#include "game/base/conf.hpp"

struct SysConfRow {
    std::int32_t id{};
    std::string name;
    Value value;  // a number or a list
    FIELDS(SysConfRow, id, name, value);
};
struct SysSoudRow {
    std::int32_t id{};
    std::string name;      // the cue
    std::int32_t value{};  // 1 plain, 2 with a cool-down, else music
    FIELDS(SysSoudRow, id, name, value);
};

class SysConf : public BaseConf {
public:
    SysConf() : BaseConf("SysConf") {}

    const Value& getValue(std::string_view name) const;  // null when there is none
    const Value& getGate(std::string_view name) const;   // the level or quality from which something is open
    const SysSoudRow* getItemById(std::int32_t id) const { return sounds_.find(id); }

private:
    Table<SysConfRow> values_{"sys_conf", "name"};
    Table<SysConfRow> gates_{"kai", "name"};
    Table<SysSoudRow> sounds_{"sys_soud_conf"};
};

namespace conf {
SysConf& Sys();
}
