// The guild's home and its own shops. Whoever belongs to none sees which ones he can join.
#include "game/common/entrances.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/guild.hpp"

namespace {

bool isMember() {
    if (!cache::Player().getguildName().empty()) return true;
    G_TipsOfstr(uiText("GUILD_DEC_66"));
    announce(GuildsWanted{});
    return false;
}

ENTRANCE(GUILD_VIEW, {.ask = [](int page) { request(GuildInfoAsk{.opens = page}); }})
ENTRANCE(GUILD_SHOP, {.admits = isMember})
ENTRANCE(GUILD_TASK, {.admits = isMember})

}  // namespace
