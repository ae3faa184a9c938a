/*
 * Answers lookups of chapters, stages, star awards and the gains of a level. Chapters and stages
 * can be exchanged while the game runs, so they are not const as the other two tables are.
 */
#pragma once
// The campaign: its chapters and stages.
#include "game/base/announce.hpp"
#include "game/base/conf.hpp"
#include "message/stage_row.hpp"

class CopyConf : public BaseConf {
public:
    CopyConf();

    // Null for an unknown number, as with the other lookups by find().
    const ChapterRow* getChapterInfo(std::int32_t chapter) const { return chapters_.find(chapter); }
    const StageRow* getFbInfo(std::int32_t stage) const { return stages_.find(stage); }
    const Table<StarAwardRow>& getFbAwards() const { return awards_; }
    const StageGainRow* getFblvExp(std::int32_t level) const { return gains_.find(level); }

    void init_ios();  // other stages, for store review

private:
    Table<ChapterRow> chapters_;
    Table<StageRow> stages_;
    const Table<StarAwardRow> awards_;
    const Table<StageGainRow> gains_;
};

namespace conf {
CopyConf& Copy();
}
