#pragma once
// Guild tasks earn merit. It opens chests each day, brings diamonds each week, and its cards buy goods.
#include "message/guild.hpp"

namespace property_index {
enum : std::int32_t { GUILD_TASK_RP = 40922 };  // guild tasks
}

struct GuildTaskEntry {
    enum State : std::int32_t { hidden, underWay, done, claimed };
    std::int32_t taskId{};
    std::int64_t pass{};
    std::int32_t is_get{};
    FIELDS(GuildTaskEntry, taskId, pass, is_get);
};
struct GuildTasksAsk {
    static constexpr int id = 117801;
    enum Type : std::int32_t { look, openChest, claim };
    std::int32_t type{}, taskId{}, index{};  // index: the chest, from 0
    FIELDS(GuildTasksAsk, type, taskId, index);
};
struct GuildTasksReply {
    static constexpr int id = 517801;
    std::vector<GuildTaskEntry> taskInfos;
    std::int32_t achieveValue{};                        // merit of today
    std::int32_t level{};                               // the player's: it decides about the chests
    std::map<std::int32_t, std::int32_t> leftItemList;  // by chest, from 0: a `ChestState`
    FIELDS(GuildTasksReply, taskInfos, achieveValue, level, leftItemList);
};

struct DividendAsk {
    static constexpr int id = 117802;
    FIELDS(DividendAsk);
};
struct DividendReply {  // of this week, as it stands
    static constexpr int id = 517802;
    std::int64_t guildAchieve{}, myAchieve{}, awardZs{};
    FIELDS(DividendReply, guildAchieve, myAchieve, awardZs);
};

struct MeritListAsk {
    static constexpr int id = 117803;
    FIELDS(MeritListAsk);
};
struct MeritListReply {
    static constexpr int id = 517803;
    std::vector<GuildMemberEntry> guildAchieveList;  // their points are merit
    FIELDS(MeritListReply, guildAchieveList);
};

struct MeritShopAsk {
    static constexpr int id = 117804;
    enum Type : std::int32_t { look, buy };
    std::int32_t type{}, cfgId{}, amount{};
    FIELDS(MeritShopAsk, type, cfgId, amount);
};
struct MeritShopReply {
    static constexpr int id = 517804;
    std::int64_t achieveCardCount{};                    // held
    std::map<std::int32_t, std::int32_t> leftItemList;  // by row: how many can still be bought
    FIELDS(MeritShopReply, achieveCardCount, leftItemList);
};
