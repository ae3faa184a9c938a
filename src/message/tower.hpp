#pragma once
// The tower.
#include "message/fight.hpp"
#include "message/item.hpp"
#include "message/joined.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_TOWER = 40711,    // tower: 1 marks the trial hub button from role level 35
    TOWER_SHOP_RP = 40781,  // tower shop rewards
    CLIMB_LIFE = 40906,     // tower lives used
};
}

struct TowerAsk {
    static constexpr int id = 115001;
    std::int32_t isRest{};  // 1: begins anew
    FIELDS(TowerAsk, isRest);

    bool opens{};  // the screen, with the answer. The client's own
};
struct TowerState {
    static constexpr int id = 515001;
    static constexpr int awardsWait = 20010106;
    std::int32_t passFbId{};                     // the floor that was passed last on this way up; 0: none
    std::int32_t maxPassFbId{}, maxSweepFbId{};  // ever; and up to which a sweep leads
    std::int32_t life{};                         // lives used
    std::int32_t guts{};                         // courage
    std::int32_t star{}, totalStar{}, todayMaxStar{};
    std::int32_t resetCount{}, buyResetCount{}, maxBuyResetCount{};
    std::int32_t treasureFlag{}, lastFightResult{};  // -1: lost
    Joined buffList;                                 // property, hundredths of a percent
    std::int32_t bossCount{}, bossVipCount{}, bossMaxLevel{};
    FIELDS(TowerState, passFbId, maxPassFbId, maxSweepFbId, life, guts, star, totalStar, todayMaxStar, resetCount,
           buyResetCount, maxBuyResetCount, treasureFlag, lastFightResult, buffList, bossCount, bossVipCount,
           bossMaxLevel);
};

struct TowerFightAsk {
    static constexpr int id = 102003;
    std::int32_t fId{};
    FIELDS(TowerFightAsk, fId);
};
struct TowerFightReply {
    static constexpr int id = 502003;
    FightReport fightReport;
    std::int32_t passFbId{};  // the floor of this battle
    std::int32_t guts{}, star{}, life{}, treasureFlag{}, todayMaxStar{}, maxSweepFbId{}, bossMaxLevel{};
    ItemEntries items;
    FIELDS(TowerFightReply, fightReport, passFbId, guts, star, life, treasureFlag, todayMaxStar, maxSweepFbId,
           bossMaxLevel, items);
};

struct TowerSweepAsk {
    static constexpr int id = 115004;
    FIELDS(TowerSweepAsk);
};
struct TowerSweepReply {
    static constexpr int id = 515004;
    std::int32_t todayMaxStar{}, star{}, totalStar{}, guts{}, maxSweepFbId{};
    ItemEntries items;
    Joined buffList;
    FIELDS(TowerSweepReply, todayMaxStar, star, totalStar, guts, maxSweepFbId, items, buffList);
};

struct TowerRankAsk {
    static constexpr int id = 115002;
    FIELDS(TowerRankAsk);
};
struct TowerRankEntry {
    static constexpr std::int32_t noPlace = 21;
    std::int32_t index{}, isSelf{};
    std::string uName, guildName;
    std::int32_t totalStart{};
    FIELDS(TowerRankEntry, index, isSelf, uName, guildName, totalStart);
};
struct TowerRankReply {
    static constexpr int id = 515002;
    std::vector<TowerRankEntry> rankInfos;
    FIELDS(TowerRankReply, rankInfos);
};

// --- blessings ---

struct TowerOffersAsk {
    static constexpr int id = 115012;
    std::int32_t isRest{};
    FIELDS(TowerOffersAsk, isRest);
};
struct TowerOffersReply {
    static constexpr int id = 515012;
    Joined randBuffList;  // its row, hundredths of a percent, quality from 0
    FIELDS(TowerOffersReply, randBuffList);
};
struct TowerChoiceAsk {
    static constexpr int id = 115013;
    std::vector<std::int32_t> indexs;  // places from 1; -1: none of them
    FIELDS(TowerChoiceAsk, indexs);
};
struct TowerChoiceReply {
    static constexpr int id = 515013;
    Joined buffList;
    FIELDS(TowerChoiceReply, buffList);
};

// --- treasures: offers that end after a while ---

struct TowerTreasuresAsk {
    static constexpr int id = 115007;
    FIELDS(TowerTreasuresAsk);

    bool opens{};  // the list. The client's own
};
struct TowerTreasuresReply {
    static constexpr int id = 515007;
    Joined treasureList;  // item, amount, diamonds, seconds left
    FIELDS(TowerTreasuresReply, treasureList);
};
struct TowerTreasureAsk {
    static constexpr int id = 115008;
    std::int32_t index{};  // from 0
    FIELDS(TowerTreasureAsk, index);
};
struct TowerTreasureReply {
    static constexpr int id = 515008;
    Joined treasureList;
    FIELDS(TowerTreasureReply, treasureList);
};

// --- rewards, on three ladders: stars of this way up, first passes, stars of all time ---

namespace tower_reward {
enum State : std::int32_t { claimable = 1, claimed, notReached };
}
struct TowerStarsAsk {
    static constexpr int id = 115006;
    std::int32_t count{};  // boxes to buy; 0: only asks
    FIELDS(TowerStarsAsk, count);

    // The client's own: the screen with the answer; what waits is to be claimed, and then the way up begins anew.
    bool opens{}, forReset{};
};
struct TowerStarsReply {
    static constexpr int id = 515006;
    Joined starAwardInfoList;                 // row, state
    std::optional<std::int32_t> canBuyCount;  // boxes that are still for sale today
    FIELDS(TowerStarsReply, starAwardInfoList, canBuyCount);
};
struct TowerStarsClaimAsk {
    static constexpr int id = 115005;
    std::int32_t type{}, index{};  // 1: all of them; else the row
    FIELDS(TowerStarsClaimAsk, type, index);

    std::optional<ItemEntries> forReset{};  // as above: what it brings
};
struct TowerStarsClaimReply {
    static constexpr int id = 515005;
    Joined starAwardInfoList;
    FIELDS(TowerStarsClaimReply, starAwardInfoList);
};
struct TowerFirstsAsk {
    static constexpr int id = 115014;
    FIELDS(TowerFirstsAsk);
};
struct TowerFirstsReply {
    static constexpr int id = 515014;
    Joined stateList;  // floor, state
    FIELDS(TowerFirstsReply, stateList);
};
struct TowerFirstsClaimAsk {
    static constexpr int id = 115015;
    std::int32_t type{}, index{};
    FIELDS(TowerFirstsClaimAsk, type, index);
};
struct TowerFirstsClaimReply {
    static constexpr int id = 515015;
    Joined stateList;
    FIELDS(TowerFirstsClaimReply, stateList);
};
struct TowerTotalAsk {
    static constexpr int id = 115016;
    FIELDS(TowerTotalAsk);
};
struct TowerTotalReply {
    static constexpr int id = 515016;
    Joined totalStarAwardInfo;
    FIELDS(TowerTotalReply, totalStarAwardInfo);
};
struct TowerTotalClaimAsk {
    static constexpr int id = 115003;
    std::int32_t type{}, index{};
    FIELDS(TowerTotalClaimAsk, type, index);
};
struct TowerTotalClaimReply {
    static constexpr int id = 515003;
    Joined totalStarAwardInfoList;
    FIELDS(TowerTotalClaimReply, totalStarAwardInfoList);
};

// --- elite bosses ---

struct TowerEliteAsk {
    static constexpr int id = 115021;
    enum Type : std::int32_t { look, buyAttempt };
    std::int32_t type{};
    FIELDS(TowerEliteAsk, type);
};
struct TowerEliteReply {
    static constexpr int id = 515021;
    std::int32_t bossCount{}, bossVipCount{};             // fights and purchases of the day
    std::map<std::int32_t, std::int32_t> firstAwardInfo;  // by floor, 1: it was beaten before
    FIELDS(TowerEliteReply, bossCount, bossVipCount, firstAwardInfo);
};
struct TowerEliteFightAsk {
    static constexpr int id = 115022;
    std::int32_t cfgId{};  // the boss's floor
    FIELDS(TowerEliteFightAsk, cfgId);
};
struct TowerEliteFightReply {
    static constexpr int id = 515022;
    FightReport fightReport;
    ItemEntries awardList;
    std::int32_t firstPassLevel{};  // above 0: beaten for the first time
    FIELDS(TowerEliteFightReply, fightReport, awardList, firstPassLevel);
};

// --- the shop ---

struct TowerAwardsAsk {
    static constexpr int id = 115017;
    FIELDS(TowerAwardsAsk);
};
struct TowerAwardsReply {
    static constexpr int id = 515017;
    Joined itemStateList;                        // row from 0, times bought
    std::optional<std::int32_t> historyMaxStar;  // the most stars that he ever had
    FIELDS(TowerAwardsReply, itemStateList, historyMaxStar);
};
struct TowerAwardAsk {
    static constexpr int id = 115018;
    std::int32_t index{};  // from 0
    FIELDS(TowerAwardAsk, index);
};
struct TowerAwardReply {
    static constexpr int id = 515018;
    Joined itemStateList;
    FIELDS(TowerAwardReply, itemStateList);
};
struct TowerGoodsAsk {
    static constexpr int id = 115019;
    FIELDS(TowerGoodsAsk);
};
struct TowerGoodsReply {
    static constexpr int id = 515019;
    std::optional<std::int32_t> historyMaxStar;
    std::map<std::int32_t, std::int32_t> shopStateMap;
    FIELDS(TowerGoodsReply, historyMaxStar, shopStateMap);
};
struct TowerExchangeAsk {
    static constexpr int id = 115020;
    std::int32_t index{}, amount{};  // the row's id
    FIELDS(TowerExchangeAsk, index, amount);
};
struct TowerExchangeReply {
    static constexpr int id = 515020;
    std::map<std::int32_t, std::int32_t> shopStateMap;
    FIELDS(TowerExchangeReply, shopStateMap);
};
