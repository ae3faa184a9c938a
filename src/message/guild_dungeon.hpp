#pragma once
// The dungeon below the guild's house: its members fight their way down together, stage after stage. What they do to
// somebody stays done; whoever falls leaves boxes for each of them.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_GONGHUIFUBENJL = 40707,    // guild dungeon stage rewards to take
    REAND_GONGHUITONGGUOJL = 40708,  // guild dungeon chapter-clear rewards to take
};
}
namespace guild {
enum DungeonRefusal : int {
    refused = -1,         // without a reason
    stageWon = 20010205,  // by somebody else, meanwhile
    noFightLeft = 20010206,
    firstDay = 22100005,  // in the guild
    stageChanged = 22100006,
    boxTaken = 22100007,  // by somebody else, meanwhile
    nothingWaits = 20010228,
};
}  // namespace guild

// --- the way down ---

struct GuildDungeonAsk {
    static constexpr int id = 117301;
    FIELDS(GuildDungeonAsk);

    bool opens{};  // the map, with the answer. The client's own
};
struct GuildDungeonReply {
    static constexpr int id = 517301;
    std::int32_t fbId{};  // the stage that the guild has come to
    std::int64_t currHp{}, maxHp{};
    std::int32_t fbCount{};                                // fights that the player has left today
    std::int32_t canBuyCount{}, maxBuyCount{};             // more of them, today
    std::int32_t joinDay{};                                // the player's day in the guild, from 1
    std::map<std::int32_t, std::int32_t> chapterCloseMap;  // 1: nobody goes there any more
    std::map<std::int32_t, std::int32_t> gkAwards;         // 1: the stage has a box for the player
    std::int32_t strongBuffDiffDay{};                      // the guild's days in this chapter
    std::int64_t leftRestTime{};     // seconds for which the oldest of his boxes still stands there; 0: none waits
    std::int64_t dayLeftRestTime{};  // until there are new fights
    FIELDS(GuildDungeonReply, fbId, currHp, maxHp, fbCount, canBuyCount, maxBuyCount, joinDay, chapterCloseMap,
           gkAwards, strongBuffDiffDay, leftRestTime, dayLeftRestTime);
};

struct GuildFightAsk {
    static constexpr int id = 102004;
    std::int32_t fId{};  // the stage
    FIELDS(GuildFightAsk, fId);
};
struct GuildFight {
    static constexpr int id = 502004;
    FightReport fightReport;  // `win`: the stage is done
    std::string hitStr;       // the damage
    std::int64_t guildPoint{};
    std::int32_t fId{};  // the stage that the guild has come to now
    std::int64_t maxHp{}, currHp{};
    FIELDS(GuildFight, fightReport, hitStr, guildPoint, fId, maxHp, currHp);

    std::int32_t stage{};  // where it was. The client's own
};

struct BuyGuildFightAsk {
    static constexpr int id = 117013;
    std::int32_t buyCount{1};
    FIELDS(BuyGuildFightAsk, buyCount);
};
struct BuyGuildFightReply {
    static constexpr int id = 517013;
    std::int32_t canBuyCount{}, fbCount{};
    FIELDS(BuyGuildFightReply, canBuyCount, fbCount);
};

// --- the boxes of a stage: one for each member ---

struct OpenedBox {
    std::int32_t showIndex{};  // its number, from 1
    std::string name;          // who opened it
    std::int32_t index{};      // what was in it: a place in the stage's `awards`, from 0
    FIELDS(OpenedBox, showIndex, name, index);
};
struct BoxesOfStage {
    std::int32_t fbId{};
    std::int32_t isPass{};        // 0: nobody has got past it yet
    std::int64_t leftRestTime{};  // seconds for which they still stand there; 0: they have gone
    std::vector<OpenedBox> gotInfoList;
    std::map<std::int32_t, std::int32_t> gotCountMap;  // how many are open, by what was in them, from 1
    FIELDS(BoxesOfStage, fbId, isPass, leftRestTime, gotInfoList, gotCountMap);
};
struct GuildBoxesAsk {
    static constexpr int id = 117602;
    std::int32_t fbId{};
    FIELDS(GuildBoxesAsk, fbId);

    bool opens{};  // the screen, with the answer. The client's own
};
struct GuildBoxesReply {
    static constexpr int id = 517602;
    BoxesOfStage boxes;
    FIELDS(GuildBoxesReply, boxes);
};
struct OpenGuildBoxAsk {
    static constexpr int id = 117012;
    std::int32_t fbId{}, showIndex{};
    FIELDS(OpenGuildBoxAsk, fbId, showIndex);
};
struct OpenGuildBoxReply {
    static constexpr int id = 517012;
    BoxesOfStage boxes;
    ItemEntries items;
    FIELDS(OpenGuildBoxReply, boxes, items);
};

// --- what each chapter brings once ---

struct ChapterRewardsAsk {
    static constexpr int id = 117302;
    FIELDS(ChapterRewardsAsk);
};
struct ChapterRewardsReply {
    static constexpr int id = 517302;
    enum State : std::int32_t { ahead, ready, taken };
    std::map<std::int32_t, std::int32_t> fbAwards;  // by chapter
    FIELDS(ChapterRewardsReply, fbAwards);
};
struct TakeChapterRewardAsk {
    static constexpr int id = 117305;
    std::int32_t cId{};
    FIELDS(TakeChapterRewardAsk, cId);
};
struct TakeChapterRewardReply {
    static constexpr int id = 517305;
    std::int32_t cId{};
    ItemEntries items;
    FIELDS(TakeChapterRewardReply, cId, items);
};

// --- who has done what ---

struct GuildStriker {
    Id64 roleId;
    std::int32_t rank{}, todayCount{};
    std::string hitStr;  // his best blow
    std::int32_t roleIcon{};
    std::string roleName;
    FIELDS(GuildStriker, roleId, rank, todayCount, hitStr, roleIcon, roleName);
};
struct GuildStrikersAsk {
    static constexpr int id = 117303;
    FIELDS(GuildStrikersAsk);
};
struct GuildStrikersReply {
    static constexpr int id = 517303;
    std::vector<GuildStriker> hitRankList;
    FIELDS(GuildStrikersReply, hitRankList);
};

struct ChapterHurt {
    std::string roleName;
    std::int64_t hurt{};
    FIELDS(ChapterHurt, roleName, hurt);
};
struct ChapterHurtsAsk {  // who has done most in a chapter
    static constexpr int id = 117601;
    std::int32_t chapterId{};
    FIELDS(ChapterHurtsAsk, chapterId);
};
struct ChapterHurtsReply {
    static constexpr int id = 517601;
    std::int32_t chapterId{};
    std::vector<ChapterHurt> rankingList;
    std::int32_t myRank{};
    std::int64_t myHurt{};
    FIELDS(ChapterHurtsReply, chapterId, rankingList, myRank, myHurt);
};

struct ChapterTime {
    std::string guildName;
    std::int64_t useTime{};  // the moment
    FIELDS(ChapterTime, guildName, useTime);
};
struct ChapterTimesAsk {  // which guild got through it first
    static constexpr int id = 117306;
    std::int32_t chapterId{};
    FIELDS(ChapterTimesAsk, chapterId);
};
struct ChapterTimesReply {
    static constexpr int id = 517306;
    std::int32_t chapterId{};
    std::vector<ChapterTime> rankInfos;
    std::int32_t selfRank{};
    std::int64_t useTime{};  // 0: it is still in there
    FIELDS(ChapterTimesReply, chapterId, rankInfos, selfRank, useTime);
};
