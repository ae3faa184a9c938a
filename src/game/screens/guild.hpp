#pragma once
// What the guild's screens are wished for with: they open with the server's word.
#include "message/guild.hpp"

struct GuildWanted {
    int page{};
};
struct GuildsWanted {};  // those that one can join
struct GuildsFound {     // GUILD_LIST
    GuildSearchReply reply;
    GuildSearchAsk asked;
};
struct Appointment {  // GUILD_RENMING
    GuildMemberEntry member;
    bool hasVice{};  // the guild has one already
};
struct GuildShopWanted {};  // from the shopping street, to which it leads back
struct MeritShopWanted {};  // from the level of the guild's tasks on
