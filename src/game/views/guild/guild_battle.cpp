// Battles in the guild's dungeon.
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/tips.hpp"
#include "game/manager/scene_mgr.hpp"
#include "message/battle_replies.hpp"
#include "message/player.hpp"

namespace {

BattleResult guildStage(const FightData& battle, bool won) {
    const auto& reply = replyOf<GuildFight>(battle);
    if (!won) return {};
    return {.grade = 0,
            .gains = {{.caption = uiText("RESULT_HURT"), .amount = parseInteger(reply.hitStr).value_or(0)},
                      moneyGain(money::guildPoints, reply.guildPoint)}};
}

// Unless the player has left it meanwhile.
void backToGuild(const FightData&, bool) {
    if (cache::Player().getRoleInfo().guildId) return backTo(view::GUILD_FB);
    mgr::SceneMgr().LoadingScene(scene::MAIN, {.completeCallFun = [] { G_TipsOfstr(uiText("GUILD_DEC31")); }});
}

BATTLE(guildCopy, {.result = guildStage, .leave = backToGuild})

}  // namespace
