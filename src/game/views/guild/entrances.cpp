// The ways into the guild's screens. Whoever belongs to none sees which ones he can join.
#include "game/common/entrances.hpp"

#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/gates.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"

namespace {

// More than a question: whoever has no guild gets a tip and is led to the list of guilds.
bool isMember() {
    if (!cache::Player().getguildName().empty()) return true;
    G_TipsOfstr(uiText("GUILD_DEC_66"));
    goTo(view::GUILD_LIST);
    return false;
}

// The gate comes first. While it is closed, isMember() is not called and sends nobody to the list.
bool canPray() { return !isClosed("guild_prayer") && isMember(); }

// Both levels must be reached. While the guild's info is not there yet, its level is not held
// against the player. If he falls short himself, the tip names his level, even if the guild's is
// too low as well.
bool hasTasks() {
    if (!isMember()) return false;
    const std::int32_t playerLevel = getTaskVar(guild_setting::taskPlayerLevel);
    const std::int32_t guildLevel = getTaskVar(guild_setting::taskGuildLevel);
    const GuildInfo* guild = cache::Guild().info();
    const bool isOldEnough = cache::Player().getLevel() >= playerLevel;
    if (isOldEnough && (!guild || guild->guildLevel >= guildLevel)) return true;
    G_TipsOfstr(isOldEnough ? uiText("GUILD_DEC78", {guildLevel}) : uiText("GUILD_DEC79", {playerLevel}));
    return false;
}

// The wanted page travels in the request, whereas the entrances marked isOver below ask for
// nothing here.
ENTRANCE(GUILD_VIEW, {.ask = [](int page) { request(GuildInfoAsk{.opens = page}); }})
ENTRANCE(GUILD_LIST, {.ask = [](int) { request(GuildSearchAsk{.opens = true}); }})
ENTRANCE(GUILD_CREATE, {.isOver = true})
ENTRANCE(GUILD_CHANGE, {.isOver = true})
ENTRANCE(GUILD_JOB, {.isOver = true})
ENTRANCE(GUILD_TWO_RABK, {.isOver = true})
ENTRANCE(GUILD_SHOP, {.admits = isMember, .isOver = true})
ENTRANCE(GUILD_FB_ENTER, {.admits = isMember, .ask = [](int) { request(GuildDungeonAsk{.opens = true}); }})
ENTRANCE(GUILD_SCIENCE, {.admits = isMember, .isOver = true})
ENTRANCE(GUILD_TASK, {.admits = hasTasks, .isOver = true})
ENTRANCE(GUIILD_QIFU, {.admits = canPray, .isOver = true})

}  // namespace
