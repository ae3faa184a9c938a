#include "game/conf/sys_conf.hpp"

FEATURE(conf, Sys, SysConf)

const Value& SysConf::getValue(std::string_view name) const {
    static const Value none;
    const auto* row = values_.find(name);
    return row ? row->value : none;
}
