#include "game/conf/sys_conf.hpp"

FEATURE(conf, Sys, SysConf)

namespace {

const Value& valueIn(const Table<SysConfRow>& table, std::string_view name) {
    static const Value none;
    const auto* row = table.find(name);
    return row ? row->value : none;
}

}  // namespace

const Value& SysConf::getValue(std::string_view name) const { return valueIn(values_, name); }
const Value& SysConf::getGate(std::string_view name) const { return valueIn(gates_, name); }
