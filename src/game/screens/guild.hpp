/*
 * Names the guild's screens and defines the structs that four of them are opened with. Two of
 * these keep a server reply together with the request that led to it.
 */
#pragma once
// What the guild's screens take.
#include "game/base/view_name.hpp"
#include "message/guild.hpp"

VIEW_NAME(GUIILD_QIFU, "guild.GuildQifu")
VIEW_NAME(GUIILD_REWARAD, "guild.GuildGetitem")
VIEW_NAME(GUILD_BAR, "guild.GuildBar")
VIEW_NAME(GUILD_CHANGE, "guild.GuildSendView")
VIEW_NAME(GUILD_CREATE, "guild.GuildCreateView")
VIEW_NAME(GUILD_DT, "guild.GuildNoticesView")
VIEW_NAME(GUILD_FB, "guild.GuildFB")
VIEW_NAME(GUILD_FB_AWARD, "guild.GuildFBAward")
VIEW_NAME(GUILD_FB_ENTER, "guild.GuildFBEnter")
VIEW_NAME(GUILD_FB_REWARD, "guild.GuildRewardView")
VIEW_NAME(GUILD_GUILD_RANK, "guild.GuildFBRank")
VIEW_NAME(GUILD_JOB, "guild.GuildSetView")
VIEW_NAME(GUILD_LIST, "guild.GuildSearchView")
VIEW_NAME(GUILD_MEMBER, "guild.GuildMemberView")
VIEW_NAME(GUILD_REDBAG, "guild.GuildRedBag", "GuildRedBagView")
VIEW_NAME(GUILD_REDBAG_WELFARE, "guild.WelfareView")
VIEW_NAME(GUILD_RENMING, "guild.GuildRMView")
VIEW_NAME(GUILD_SCIENCE, "guild.GuildScience")
VIEW_NAME(GUILD_SHOP, "guild.GuildShopView")
VIEW_NAME(GUILD_TASK, "guild.GuildTaskView")
VIEW_NAME(GUILD_TASK_GET, "guild.GuildTaskGetView")
VIEW_NAME(GUILD_TEC_RECORD, "guild.GuildTecRecord")
VIEW_NAME(GUILD_TWO_RABK, "guild.GuildTwoRank")
VIEW_NAME(GUILD_VIEW, "guild.GuildView")
VIEW_NAME(GUILD_ZHANJI, "guild.GuildZhanjiView")

struct GuildsFound {  // GUILD_LIST
    // Default-constructed until the opener fills it; nothing here checks that it belongs to the
    // request beside it.
    GuildSearchReply reply;
    GuildSearchAsk asked;
};
// Pairs reply and request as `GuildsFound` does, but for ranks.
struct GuildsRanked {  // GUILD_TWO_RABK
    GuildRankReply reply;
    GuildRankAsk asked;
};
struct Appointment {  // GUILD_RENMING
    GuildMemberEntry member;
    // False unless the opener sets it.
    bool hasVice{};  // the guild has one already
};
struct ChapterRanks {  // GUILD_GUILD_RANK
    // Pages count from 1, so hurts is 1 and times is 2.
    enum Page { hurts = 1, times };
    int page{hurts};
    // Stays 0 unless the opener sets it; only the page has a usable default.
    std::int32_t chapter{};
};
