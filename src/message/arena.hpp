#pragma once
// The arena: a ladder of all players, fights and sweeps on it, and its shop. Opponents are named by their rank.
#include "message/fight.hpp"
#include "message/team_side.hpp"

namespace property_index {
enum : std::int32_t { ATHLETICS_SHOP_RP = 40782 };  // arena shop rewards
}

struct LadderEntry {
    Id64 uId;
    std::int32_t uRank{};  // 1: the best
    std::string uName;
    std::int64_t uPower{};
    std::int32_t uSex{};   // 1: male
    std::int32_t index{};  // its place in the list, from 1
    FIELDS(LadderEntry, uId, uRank, uName, uPower, uSex, index);
};
using LadderList = std::vector<LadderEntry>;  // from the top; the player stands in it

struct ArenaAsk {
    static constexpr int id = 114001;
    FIELDS(ArenaAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct ArenaReply {
    static constexpr int id = 514001;
    LadderList arenaList;
    std::int32_t aCount{};             // attempts left
    std::int64_t aTime{}, lastTime{};  // seconds for one attempt, and until the next
    std::int64_t money_hz{};           // badges that a victory is worth at this rank
    FIELDS(ArenaReply, arenaList, aCount, aTime, lastTime, money_hz);
};

struct ArenaRewardAsk {  // once a day
    static constexpr int id = 114003;
    FIELDS(ArenaRewardAsk);

    std::int64_t held{};  // badges before it. The client's own
};
struct ArenaRewardReply {  // the badges have come before
    static constexpr int id = 514003;
    FIELDS(ArenaRewardReply);
};

struct ArenaCompareAsk {
    static constexpr int id = 114002;
    Id64 tarId;
    FIELDS(ArenaCompareAsk, tarId);
};
struct ArenaCompareReply {
    static constexpr int id = 514002;
    TeamSide target;
    FIELDS(ArenaCompareReply, target);
};

// Of a victory there are three, of which the one with `index` 1 was won.
struct ArenaPrize {
    std::int32_t index{}, mId{};
    std::int64_t amount{};
    FIELDS(ArenaPrize, index, mId, amount);
};

struct ArenaFightAsk {
    static constexpr int id = 102002;
    Id64 uId;
    FIELDS(ArenaFightAsk, uId);
};
struct ArenaFightReply {
    static constexpr int id = 502002;
    static constexpr int ranksHaveChanged = 21301001;
    FightReport fightReport;
    LadderList arenaList;  // after the fight
    std::int32_t jjcCount{};
    std::int64_t money_hz{}, exp{};
    std::vector<ArenaPrize> items;
    FIELDS(ArenaFightReply, fightReport, arenaList, jjcCount, money_hz, exp, items);
};

struct ArenaSweepAsk {
    static constexpr int id = 114004;
    Id64 uId;
    FIELDS(ArenaSweepAsk, uId);
    bool opens{};  // the results; they ask for the next one themselves
};
struct ArenaSweepReply {
    static constexpr int id = 514004;
    Id64 roleId;  // for the next round
    std::int32_t jjcCount{};
    std::int64_t money_hz{}, exp{};
    std::vector<ArenaPrize> items;
    FIELDS(ArenaSweepReply, roleId, jjcCount, money_hz, exp, items);
};

// --- the shop ---

using TimesBought = std::map<std::int32_t, std::int32_t>;

struct ArenaGoodsAsk {
    static constexpr int id = 114006;
    FIELDS(ArenaGoodsAsk);
};
struct ArenaGoodsReply {
    static constexpr int id = 514006;
    TimesBought shopStateMap;  // by place in the list, from 0
    std::int32_t ranking{};
    FIELDS(ArenaGoodsReply, shopStateMap, ranking);
};
struct ArenaExchangeAsk {
    static constexpr int id = 114007;
    std::int32_t type{1}, index{}, amount{};
    FIELDS(ArenaExchangeAsk, type, index, amount);
};
struct ArenaExchangeReply {
    static constexpr int id = 514007;
    TimesBought shopStateMap;
    FIELDS(ArenaExchangeReply, shopStateMap);
};
struct ArenaAwardsAsk {
    static constexpr int id = 105011;
    FIELDS(ArenaAwardsAsk);
};
struct ArenaAwardsReply {
    static constexpr int id = 505011;
    std::int32_t ranking{};
    TimesBought itemStateMap;  // by the rank that an award asks for
    FIELDS(ArenaAwardsReply, ranking, itemStateMap);
};
struct ArenaAwardAsk {
    static constexpr int id = 105012;
    std::int32_t index{};  // from 0
    FIELDS(ArenaAwardAsk, index);
};
struct ArenaAwardReply {
    static constexpr int id = 505012;
    TimesBought itemStateMap;
    FIELDS(ArenaAwardReply, itemStateMap);
};
