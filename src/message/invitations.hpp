#pragma once
// Players who invite others.
#include "message/record.hpp"

// Thanks the player whose code it is for the invitation.
struct InviteAsk {
    static constexpr int id = 116053;
    std::string tarRoleKey;
    FIELDS(InviteAsk, tarRoleKey);
};
struct InviteReply {
    enum Refusal : std::int32_t { unknownCode = -1 };
    static constexpr int id = 516053;
    std::string tarRoleKey;
    FIELDS(InviteReply, tarRoleKey);
};

struct InvitationAsk {
    static constexpr int id = 116052;
    FIELDS(InvitationAsk);
};
struct InvitationReply {
    static constexpr int id = 516052;
    std::string roleKey, tarRoleKey;     // the player's own code, and that of who has invited him
    std::int32_t renCount{};             // who came by his code
    std::int32_t levCount{}, levSign{};  // towards the rewards, and those he has: bit 3 for three players
    FIELDS(InvitationReply, roleKey, tarRoleKey, renCount, levCount, levSign);
};

struct Invited {
    std::string roleName;
    std::int64_t firstGlod{}, awardZs{};
    FIELDS(Invited, roleName, firstGlod, awardZs);
};
struct InvitedAsk {
    static constexpr int id = 116054;
    FIELDS(InvitedAsk);
};
struct InvitedReply {
    static constexpr int id = 516054;
    std::vector<Invited> roleKeyFriends;
    FIELDS(InvitedReply, roleKeyFriends);
};

struct ShareAsk {
    static constexpr int id = 113003;
    std::int32_t taskId{};
    FIELDS(ShareAsk, taskId);
};
struct ShareReply {
    static constexpr int id = 513003;
    FIELDS(ShareReply);
};
