/*
 * Declares the messages of a login as plain records, each with its number and the list of its
 * fields. A reply has the number of its ask plus 400000: 101101 is answered by 501101. The pushes,
 * 800001 and 801003, have no ask. `AccountLoginReply` and `CreateRoleReply` each hand out a
 * `loginSign`, and `ReconnectAsk` carries one back.
 */
#pragma once
// The way in: account, role, and what keeps the connection alive.
#include "message/player.hpp"

struct HeartbeatAsk {
    static constexpr int id = 101902;
    FIELDS(HeartbeatAsk);
};
struct HeartbeatReply {
    static constexpr int id = 501902;
    static constexpr bool unprinted = true;
    // In 64 bits, because this count outgrows a signed 32-bit number in 2038.
    std::int64_t serverTime{};  // seconds since 1970
    FIELDS(HeartbeatReply, serverTime);
};

// A command typed into the debug console.
struct CommandAsk {
    static constexpr int id = 101901;
    std::string cmdStr;
    FIELDS(CommandAsk, cmdStr);
};
struct CommandReply {
    static constexpr int id = 501901;
    FIELDS(CommandReply);
};

struct AccountLoginAsk {
    static constexpr int id = 101101;
    std::string accountId, accountName;
    std::int32_t channelId{}, serverId{};
    Secret md5Flag;  // the platform's login token and its time
    std::int64_t md5Time{};
    std::int32_t areaId{};
    std::string sId;  // the device
    FIELDS(AccountLoginAsk, accountId, accountName, channelId, serverId, md5Flag, md5Time, areaId, sId);
};
struct AccountLoginReply {
    static constexpr int id = 501101;
    std::int32_t versionId{};  // of the message formats
    Secret loginSign;
    std::string roleIdStr;
    std::int32_t auth{};
    FIELDS(AccountLoginReply, versionId, loginSign, roleIdStr, auth);
};

// Names no account and no role, so `loginSign` alone has to tell who is back.
struct ReconnectAsk {
    static constexpr int id = 101003;
    Secret loginSign;
    FIELDS(ReconnectAsk, loginSign);
};
// Has no fields, so nothing that came with `RoleLoginReply` is renewed by it.
struct ReconnectReply {
    static constexpr int id = 501003;
    FIELDS(ReconnectReply);
};

struct CreateRoleAsk {
    static constexpr int id = 101002;
    std::string roleKey;
    std::int32_t career{}, roleSex{};
    std::string roleName;
    FIELDS(CreateRoleAsk, roleKey, career, roleSex, roleName);
};
struct CreateRoleReply {
    static constexpr int id = 501002;
    Secret loginSign;
    std::string roleIdStr;
    std::int64_t createTime{};
    FIELDS(CreateRoleReply, loginSign, roleIdStr, createTime);
};

struct CheckNameAsk {
    static constexpr int id = 101008;
    std::string roleName;
    FIELDS(CheckNameAsk, roleName);
};
// The verdict on the name is not among its fields, as it has none.
struct CheckNameReply {
    static constexpr int id = 501008;
    FIELDS(CheckNameReply);
};

struct CareerAsk {
    static constexpr int id = 101004;
    std::int32_t career{};
    FIELDS(CareerAsk, career);
};

// Carries no role id, so the role has to be known from what went before.
struct RoleLoginAsk {
    static constexpr int id = 101104;
    FIELDS(RoleLoginAsk);
};
struct RoleLoginReply {
    static constexpr int id = 501104;
    RoleInfo roleInfo;
    MoneyAtLogin money;
    std::int32_t guideId{};
    std::map<std::int32_t, std::int32_t> fbInfos;  // the furthest stage, by difficulty
    std::vector<std::string> notices;
    FIELDS(RoleLoginReply, roleInfo, money, guideId, fbInfos, notices);
};

struct NoticeAsk {
    static constexpr int id = 101103;
    FIELDS(NoticeAsk);
};
struct NoticeReply {
    static constexpr int id = 501103;
    std::string noticeStr;
    FIELDS(NoticeReply, noticeStr);
};
// The same text field as in `NoticeReply`, under a number of its own because no `NoticeAsk`
// precedes it.
struct NoticePush {
    static constexpr int id = 801003;
    std::string noticeStr;
    FIELDS(NoticePush, noticeStr);
};

// Tells which error it was, but not which ask it belongs to.
struct ErrorPush {
    static constexpr int id = 800001;
    std::int32_t errorId{};
    FIELDS(ErrorPush, errorId);
};
