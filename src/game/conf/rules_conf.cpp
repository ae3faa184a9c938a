/*
 * Finds a rule's lines by number; an unknown number gives a debug line and an empty list.
 */
#include "game/conf/rules_conf.hpp"

#include "game/base/debug.hpp"

FEATURE(conf, Guize, GuizeConf)

std::vector<std::string> GuizeConf::getTextById(std::int32_t id) const {
    if (const GuizeRow* row = rules_.find(id)) return row->text;
    debugprint("需要配置规则");
    return {};
}
