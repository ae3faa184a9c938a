/*
 * The failed look-ups of table accessors end here as a debug block.
 */
#include "game/base/conf.hpp"

#include "game/base/debug.hpp"

void BaseConf::Error(std::string_view what) const { debugprint(text(name_, "(配置表)没有这个配置:", what)); }
