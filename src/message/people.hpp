#pragma once
// Friends, the stamina that they give each other, the black list, and the card that shows another player.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t { REAND_HAOYOUTL = 40705 };  // friends button count
}

// A row of any of these lists.
struct Acquaintance {
    Id64 roleId;
    std::string roleName, guildName;
    std::int32_t roleLevel{}, lev{};  // the black list fills the second one
    std::int64_t power{};
    std::int32_t vipLevel{}, roleIcon{};
    std::int32_t listTime{};  // seconds since he was here; 0: he is
    std::int32_t isTl{};      // 1: his stamina was given, or taken
    FIELDS(Acquaintance, roleId, roleName, guildName, roleLevel, lev, power, vipLevel, roleIcon, listTime, isTl);
};

namespace friendship {
enum Refusal : int {
    blackListFull = 20010130,
    youBlockHim = 20010131,
    heBlocksYou,
    bothBlock,
    staminaFull = 20010201,
    tooManyFriends,
    nothingLeftToday = 20010211,
    noFriend = 20010215,
    givenToday = 20010217,
    friendAlready,
    yourself,
    heHasTooMany = 20010221,
};
constexpr std::size_t mostFriends = 20;
}  // namespace friendship

struct FriendListAsk {
    static constexpr int id = 118001;
    FIELDS(FriendListAsk);
};
struct FriendListReply {
    static constexpr int id = 518001;
    std::vector<Acquaintance> friendList;
    std::int32_t tlCount{};  // gifts that wait
    FIELDS(FriendListReply, friendList, tlCount);
};

struct RecommendAsk {
    static constexpr int id = 118002;
    std::string roleName;  // "": whom the server proposes
    FIELDS(RecommendAsk, roleName);
};
struct RecommendReply {
    static constexpr int id = 518002;
    std::vector<Acquaintance> friendList;
    FIELDS(RecommendReply, friendList);
};

struct GiftListAsk {
    static constexpr int id = 118003;
    FIELDS(GiftListAsk);
};
struct GiftListReply {
    static constexpr int id = 518003;
    std::vector<Acquaintance> friendList;
    std::int32_t canLingTl{};  // so many can still be taken today
    FIELDS(GiftListReply, friendList, canLingTl);
};

struct GiveStaminaAsk {
    static constexpr int id = 118004;
    Id64 roleId;
    FIELDS(GiveStaminaAsk, roleId);
};
struct GiveStaminaReply {
    static constexpr int id = 518004;
    Id64 roleId;
    FIELDS(GiveStaminaReply, roleId);
};

struct BefriendAsk {
    static constexpr int id = 118005;
    Id64 roleId;
    FIELDS(BefriendAsk, roleId);
};
struct BefriendReply {
    static constexpr int id = 518005;
    FIELDS(BefriendReply);
};

struct TakeStaminaAsk {
    static constexpr int id = 118006;
    Id64 roleId;  // none: of everybody
    FIELDS(TakeStaminaAsk, roleId);
};
struct TakeStaminaReply {
    static constexpr int id = 518006;
    Id64 roleId;
    FIELDS(TakeStaminaReply, roleId);
};

struct UnfriendAsk {
    static constexpr int id = 118007;
    Id64 roleId;
    FIELDS(UnfriendAsk, roleId);

    std::string name;  // the client's own
};
struct UnfriendReply {
    static constexpr int id = 518007;
    Id64 roleId;
    FIELDS(UnfriendReply, roleId);
};

struct BlackListAsk {
    static constexpr int id = 118401;
    std::int32_t page{};
    FIELDS(BlackListAsk, page);

    bool isDel{};  // the client's own: somebody was taken off, so the list begins anew
};
struct BlackListReply {
    static constexpr int id = 518401;
    std::int32_t page{}, total{};
    std::vector<Acquaintance> blackList;
    FIELDS(BlackListReply, page, total, blackList);
};

struct BlockAsk {
    enum Deed : std::int32_t { add = 1, remove };
    static constexpr int id = 118402;
    std::int32_t reqType{};
    Id64 roleId;
    FIELDS(BlockAsk, reqType, roleId);

    bool fromCard{};  // the client's own
};
struct BlockReply {
    static constexpr int id = 518402;
    std::int32_t reqType{};
    FIELDS(BlockReply, reqType);
};

struct PlayerCardAsk {
    static constexpr int id = 118102;
    Id64 roleId;
    FIELDS(PlayerCardAsk, roleId);
};
struct PlayerCardReply {
    static constexpr int id = 518102;
    Id64 roleId;
    std::string roleName, guildName;
    std::int32_t roleLevel{};
    std::int64_t power{};
    std::int32_t vipLevel{}, vipIcon{}, isOnline{}, isFriend{}, blackName{};
    FIELDS(PlayerCardReply, roleId, roleName, guildName, roleLevel, power, vipLevel, vipIcon, isOnline, isFriend,
           blackName);
};
