/*
 * Keeps the daily dungeons, their stages and the hurt awards, and lends them out as whole tables
 * or single rows; an id without a row gives null. init_ios replaces the dungeons alone, since the
 * other two are const.
 */
#pragma once
// The daily dungeons.
#include "game/base/announce.hpp"
#include "game/base/conf.hpp"
#include "message/rules/dungeons.hpp"

class DayFubenConf : public BaseConf {
public:
    DayFubenConf();

    const Table<DungeonRow>& getListAll() const { return dungeons_; }
    const DungeonRow* getDungeon(std::int32_t id) const { return dungeons_.find(id); }
    const DungeonStageRow* getRewad(std::int32_t stage) const { return stages_.find(stage); }
    const Table<HurtAwardRow>& getAllPreview() const { return hurts_; }

    void init_ios() { dungeons_ = Table<DungeonRow>("daily_fb_conf_ios_sh"); }  // other days, for store review

private:
    Table<DungeonRow> dungeons_;
    const Table<DungeonStageRow> stages_;
    const Table<HurtAwardRow> hurts_;
};

namespace conf {
DayFubenConf& DayFuben();
}
