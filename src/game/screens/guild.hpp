#pragma once
// What the guild's screens take.
#include "message/guild.hpp"

struct GuildsFound {  // GUILD_LIST
    GuildSearchReply reply;
    GuildSearchAsk asked;
};
struct GuildsRanked {  // GUILD_TWO_RABK
    GuildRankReply reply;
    GuildRankAsk asked;
};
struct Appointment {  // GUILD_RENMING
    GuildMemberEntry member;
    bool hasVice{};  // the guild has one already
};
struct ChapterRanks {  // GUILD_GUILD_RANK
    enum Page { hurts = 1, times };
    int page{hurts};
    std::int32_t chapter{};
};
