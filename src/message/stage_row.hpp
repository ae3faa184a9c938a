#pragma once
// The rows of the campaign's tables, and how its ids are made: 200503 is the third stage of the fifth chapter (2005) on
// the normal difficulty (2).
#include "message/item.hpp"

namespace difficulty {
enum : std::int32_t { normal = 2, hard = 3, nightmare = 7 };
}
constexpr std::int32_t chapterOf(std::int32_t stage) { return stage / 100; }
constexpr std::int32_t placeOf(std::int32_t stage) { return stage % 100; }  // within its chapter, from 1
constexpr std::int32_t difficultyOf(std::int32_t chapter) { return chapter / 1000; }
constexpr std::int32_t numberOf(std::int32_t chapter) { return chapter % 1000; }
constexpr std::int32_t firstStageOf(std::int32_t chapter) { return chapter * 100 + 1; }
constexpr std::int32_t lastChapter = 60;

struct StageAward {
    ItemId id{};
    std::int64_t amount{};
    std::int32_t chance{100};  // percent
    FIELDS(StageAward, id, amount, chance);
};

struct StageRow {
    static constexpr auto table = "base_fuben";
    enum Kind : std::int32_t { plain = 1, elite, chief };
    std::int32_t id{};
    std::string name;
    std::int32_t box_type{};
    bool enter{};  // a tap on the map begins the battle
    std::int32_t exp{}, money_jb{}, money_zs{};
    std::vector<std::int32_t> got_coef;  // percent of the experience, of the gold
    std::int32_t max_count{};            // battles a day
    std::int32_t model{};                // whose face marks it
    std::vector<std::int32_t> position;  // on the map, from its lower left
    std::vector<StageAward> box, awards, auto_gift;
    std::int32_t plot{};                 // a guide step that is played before the first battle ...
    std::int32_t plot_end{};             // ... and one after it
    std::vector<std::string> plotfight;  // a scripted battle that is shown in place of the first victory: his, hers
    std::vector<std::int32_t> boss_id;   // cards that stand taller
    std::int32_t match_level{};          // of a player who is just able to win
    std::vector<std::int32_t> army;      // fighters by cell, 0: nobody
    FIELDS(StageRow, id, name, box_type, enter, exp, money_jb, money_zs, got_coef, max_count, model, position, box,
           awards, auto_gift, plot, plot_end, plotfight, boss_id, match_level, army);
};

struct ChapterRow {
    static constexpr auto table = "fb_chapter";
    std::int32_t id{};
    std::string name, line;            // and what people say of it
    std::string icon;                  // in the strip of chapters
    std::string mapid;                 // the landscape of its battles
    std::string mapid2;                // its map
    std::int32_t title{};              // won with its last stage
    std::vector<ItemEntries> award;    // what the boxes hold
    std::vector<std::int32_t> cstars;  // the stars that open them; 0: there is no such box
    std::vector<std::int32_t> levels;  // its stages
    FIELDS(ChapterRow, id, name, line, icon, mapid, mapid2, title, award, cstars, levels);

    std::int32_t allStars() const { return cstars.empty() ? 0 : cstars.back(); }
};

struct StarAwardRow {  // for all stars together
    static constexpr auto table = "fb_award";
    std::int32_t index{}, stars{};
    ItemEntries award;
    FIELDS(StarAwardRow, index, stars, award);
};

struct StageGainRow {  // by the player's level
    static constexpr auto table = "fb_lvl_exp";
    std::int32_t id{};
    double fb_exp_coef{1}, fb_jb_coef{1};
    FIELDS(StageGainRow, id, fb_exp_coef, fb_jb_coef);
};
