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
