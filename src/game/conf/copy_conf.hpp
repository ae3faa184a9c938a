/*
 * Holds the campaign's tables and lends out their rows by key; a key without a row gives null, so
 * callers check first. Awards and gains are const: init_ios can put other rows only into chapters
 * and stages.
 */
#pragma once
// The campaign: its chapters and stages.
#include "game/base/announce.hpp"
#include "game/base/conf.hpp"
#include "message/stage_row.hpp"

class CopyConf : public BaseConf {
public:
    CopyConf();

    const ChapterRow* getChapterInfo(std::int32_t chapter) const { return chapters_.find(chapter); }
    const StageRow* getFbInfo(std::int32_t stage) const { return stages_.find(stage); }
    const Table<StarAwardRow>& getFbAwards() const { return awards_; }
    const StageGainRow* getFblvExp(std::int32_t level) const { return gains_.find(level); }

    void init_ios();  // other stages, for store review

private:
    Table<ChapterRow> chapters_{"fb_chapter"};
    Table<StageRow> stages_{"base_fuben"};
    const Table<StarAwardRow> awards_{"fb_award"};
    const Table<StageGainRow> gains_{"fb_lvl_exp"};
};

namespace conf {
CopyConf& Copy();
}
