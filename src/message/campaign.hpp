#pragma once
// Messages about the campaign: its chapters and stages, their battles, sweeps, boxes and stars.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    MAX_CHAPTER_ID = 40743,  // highest chapter id
    RED_COPY_RANK = 40776,   // dungeon star-ranking rewards
};
}

// --- chapters ---

// A stage that the player has come to. Screens share it with the cache, and see it change.
struct StageEntry {
    std::int32_t fId{}, start{};          // its stars; 0: not won yet
    std::int32_t fbCount{}, restCount{};  // battles left today, and how often they were bought anew
    FIELDS(StageEntry, fId, start, fbCount, restCount);
};

struct ChapterAsk {
    static constexpr int id = 107001;
    std::int32_t cId{};
    FIELDS(ChapterAsk, cId);
    bool opens{};  // the stage that a trip leads to. The client's own
};
struct ChapterReply {
    static constexpr int id = 507001;
    std::vector<std::shared_ptr<StageEntry>> fbInfo;  // in their order
    std::map<std::int32_t, std::int32_t> zjStars;     // the stars of all chapters
    std::vector<std::int32_t> gotStars;               // the boxes that were opened, by the stars they ask for
    FIELDS(ChapterReply, fbInfo, zjStars, gotStars);
};

struct BoxAsk {
    static constexpr int id = 107002;
    std::int32_t stype{}, starIndex{};  // chapter, and which of its boxes, from 0
    FIELDS(BoxAsk, stype, starIndex);
};
struct BoxReply {
    static constexpr int id = 507002;
    std::int32_t cStar{};  // that it asked for
    FIELDS(BoxReply, cStar);
};

// The chapters with boxes to claim.
struct ChapterMarksAsk {
    static constexpr int id = 107006;
    FIELDS(ChapterMarksAsk);
};
struct ChapterMarksReply {
    static constexpr int id = 507006;
    std::map<std::int32_t, std::int32_t> chapterRedMap;  // how many, by chapter
    FIELDS(ChapterMarksReply, chapterRedMap);
};

// --- stages ---

struct StageFightAsk {
    static constexpr int id = 102001;
    std::int32_t sId{};
    FIELDS(StageFightAsk, sId);
};
struct StageFightReply {
    static constexpr int id = 502001;
    std::int32_t sId{}, maxCount{};  // battles left today
    std::int64_t exp{}, moneyJb{}, moneyZs{};
    ItemEntries items;
    std::map<std::int32_t, std::int32_t> chapterRedMap;  // see `ChapterMarksReply`
    FightReport fightReport;
    FIELDS(StageFightReply, sId, maxCount, exp, moneyJb, moneyZs, items, chapterRedMap, fightReport);
};

// A stage that is known well is won without a battle.
struct SweepAsk {
    static constexpr int id = 107003;
    std::int32_t fId{};
    FIELDS(SweepAsk, fId);
    bool opens{};  // the results; they ask for the next one themselves
};
struct SweepReply {
    static constexpr int id = 507003;
    std::int32_t sId{}, maxCount{};
    std::int64_t exp{}, moneyJb{};
    ItemEntries items;
    FIELDS(SweepReply, sId, maxCount, exp, moneyJb, items);
};

// All battles of the day once more, for diamonds.
struct ResetStageAsk {
    static constexpr int id = 107008;
    std::int32_t fbId{};
    FIELDS(ResetStageAsk, fbId);
};
struct ResetStageReply {
    static constexpr int id = 507008;
    std::int32_t fbId{}, restCount{};
    FIELDS(ResetStageReply, fbId, restCount);
};

// How often stages can still be played today.
struct StageTimesAsk {
    static constexpr int id = 107010;
    std::vector<std::int32_t> fbIds;
    FIELDS(StageTimesAsk, fbIds);
};
struct StageTimesReply {
    static constexpr int id = 507010;
    std::map<std::int32_t, std::int32_t> fbSureCount;
    FIELDS(StageTimesReply, fbSureCount);
};

// --- all stars together ---

struct StarGazer {
    std::int32_t ranking{};  // 0: none
    std::string roleName, guildName;
    std::int32_t value{};  // stars
    Id64 roleId;
    FIELDS(StarGazer, ranking, roleName, guildName, value, roleId);
};

struct StarRankAsk {
    static constexpr int id = 107004;
    FIELDS(StarRankAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct StarRankReply {
    static constexpr int id = 507004;
    std::vector<StarGazer> ranking;
    StarGazer myRanking;
    std::int32_t starSum{};
    std::map<std::int32_t, std::int32_t> gotStars;  // the rewards that were claimed, by the stars they ask for
    FIELDS(StarRankReply, ranking, myRanking, starSum, gotStars);
};

struct StarAwardAsk {
    static constexpr int id = 107005;
    std::int32_t star{};
    FIELDS(StarAwardAsk, star);
};
struct StarAwardReply {
    static constexpr int id = 507005;
    ItemEntries items;
    std::int32_t star{};
    FIELDS(StarAwardReply, items, star);
};
