#pragma once
// Red bags for the guild: one member pays, others take their shares. Many of them in one day open chests for everybody.
#include "message/guild.hpp"
#include "message/item.hpp"
#include "message/player.hpp"

namespace property_index {
enum : std::int32_t {
    RED_BAG_PUSH = 40761,  // a push raises RED_REDBAG to 1 instead of storing its own value
    RED_REDBAG = 40773,    // guild red bags
    RED_WELFARE = 40774,   // guild welfare
};
}
namespace guild {
enum RedBagKind : std::int32_t { goldBag, diamondBag, pointsBag };
constexpr std::int32_t moneyIn(std::int32_t kind) {
    return kind == goldBag ? money::gold : kind == diamondBag ? money::diamonds : money::guildPoints;
}
}  // namespace guild

struct GuildBag {
    Id64 redBagId;
    std::int32_t type{};  // its kind
    std::string sendRedBagPlayerName;
    std::int32_t sendRedBagPlayerIcon{};
    std::int32_t count{};       // of its shares
    std::int64_t totalMoney{};  // in all of them
    FIELDS(GuildBag, redBagId, type, sendRedBagPlayerName, sendRedBagPlayerIcon, count, totalMoney);
};
struct GuildBagShare {
    Id64 redBagId;
    std::string playerName;
    std::int32_t playerIcon{};
    std::int64_t money{};
    std::int32_t type{};    // the bag's kind
    std::int32_t isBest{};  // 1: nobody got more out of it
    FIELDS(GuildBagShare, redBagId, playerName, playerIcon, money, type, isBest);
};

struct SendGuildBagAsk {
    static constexpr int id = 117501;
    enum Type : std::int32_t { buy, look };
    std::int32_t type{}, index{};  // index: its kind
    FIELDS(SendGuildBagAsk, type, index);
};
struct SendGuildBagReply {
    static constexpr int id = 517501;
    std::map<std::int32_t, std::int32_t> redBagState;  // by kind; 1: the player has sent one today
    std::int32_t guildLevel{};
    std::int64_t guildExp{};
    FIELDS(SendGuildBagReply, redBagState, guildLevel, guildExp);
};

struct GuildBagsAsk {
    static constexpr int id = 117502;
    std::int32_t page{};  // from 0
    FIELDS(GuildBagsAsk, page);
};
struct GuildBagsReply {  // those out of which the player can still take something, the newest first
    static constexpr int id = 517502;
    std::int32_t curPage{}, totalPage{};
    std::vector<GuildBag> robRedBagList;
    FIELDS(GuildBagsReply, curPage, totalPage, robRedBagList);
};

struct GrabGuildBagAsk {
    static constexpr int id = 117503;
    Id64 redBagId;
    FIELDS(GrabGuildBagAsk, redBagId);
};
struct GrabGuildBagReply {
    static constexpr int id = 517503;
    std::vector<GuildBagShare> robRecordList;  // of this bag
    GuildBag robRedBag;
    std::vector<GuildBagShare> recordList;  // of all bags
    FIELDS(GrabGuildBagReply, robRecordList, robRedBag, recordList);
};

struct GuildBagSharesAsk {  // of one bag
    static constexpr int id = 117504;
    Id64 redBagId;
    FIELDS(GuildBagSharesAsk, redBagId);
};
struct GuildBagSharesReply {
    static constexpr int id = 517504;
    std::vector<GuildBagShare> recordList;
    GuildBag redBagInfo;
    FIELDS(GuildBagSharesReply, recordList, redBagInfo);
};

struct GuildBagRecordsAsk {  // who has got something lately, the last one first
    static constexpr int id = 117505;
    FIELDS(GuildBagRecordsAsk);
};
struct GuildBagRecordsReply {
    static constexpr int id = 517505;
    std::vector<GuildBagShare> recordList;
    FIELDS(GuildBagRecordsReply, recordList);
};

// --- the chests ---

struct WelfareAsk {
    static constexpr int id = 117506;
    FIELDS(WelfareAsk);
};
struct WelfareReply {
    static constexpr int id = 517506;
    std::int32_t curSendNum{};                           // red bags of today
    std::map<std::int32_t, std::int32_t> awardStateMap;  // by chest, from 0: a `ChestState`
    FIELDS(WelfareReply, curSendNum, awardStateMap);
};

struct WelfareChestAsk {
    static constexpr int id = 117507;
    std::int32_t index{};
    FIELDS(WelfareChestAsk, index);
};
struct WelfareChestReply {
    static constexpr int id = 517507;
    std::map<std::int32_t, std::int32_t> awardStateMap;
    ItemEntries awardItemList;
    FIELDS(WelfareChestReply, awardStateMap, awardItemList);
};
