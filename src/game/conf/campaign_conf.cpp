/*
 * Loads the campaign's tables and exchanges two of them for store review.
 */
#include "game/conf/campaign_conf.hpp"

#include "game/base/client.hpp"
#include "game/base/events.hpp"

FEATURE(conf, Copy, CopyConf)

CopyConf::CopyConf() : BaseConf("CopyConf") {
    hear<ReviewTablesWanted>([this](const auto&) { init_ios(); });
}

void CopyConf::init_ios() {
    // Rows looked up earlier belong to the replaced tables, so look them up again.
    chapters_ = Table<ChapterRow>("fb_chapter_ios_sh");
    stages_ = Table<StageRow>("base_fuben_ios_sh");
}
