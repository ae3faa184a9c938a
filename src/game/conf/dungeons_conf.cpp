/*
 * Swaps the daily dungeons for the review ones when ReviewTablesWanted is heard.
 */
#include "game/conf/dungeons_conf.hpp"

#include "game/base/client.hpp"
#include "game/base/events.hpp"

FEATURE(conf, DayFuben, DayFubenConf)

DayFubenConf::DayFubenConf() : BaseConf("DayFubenConf") {
    hear<ReviewTablesWanted>([this](const auto&) { init_ios(); });
}
