// Battles in the guild's dungeon.
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/tips.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/player.hpp"

namespace {

// A lost battle has an empty result. If hitStr reads as an integer, the damage goes in front of
// the guild points as a gain; otherwise the string is shown as it came, as a line of words.
BattleResult guildStage(const FightData& battle, bool won) {
    const auto& reply = replyOf<GuildFight>(battle);
    if (!won) return {};
    BattleResult result{.grade = 0, .gains = {moneyGain(money::guildPoints, reply.guildPoint)}};
    if (const auto hurt = parseInteger(reply.hitStr))
        result.gains.insert(result.gains.begin(), {.caption = uiText("RESULT_HURT"), .amount = *hurt});
    else result.words = {{.text = text(uiText("RESULT_HURT"), " ", reply.hitStr), .size = 22}};
    return result;
}

// Unless the player has left it meanwhile.
void backToGuild(const FightData& battle, bool) {
    // The chapter is set before the view opens, since that view reads it from the cache. A guildId
    // of 0 leads to the main scene instead, where the tip waits until loading is complete.
    cache::GuildDungeon().enter(chapterOfStage(replyOf<GuildFight>(battle).fId));
    if (cache::Player().getRoleInfo().guildId) return backTo(view::GUILD_FB);
    mgr::SceneMgr().LoadingScene(scene::MAIN, {.completeCallFun = [] { G_TipsOfstr(uiText("GUILD_DEC31")); }});
}

void showChapter(BattleMode& mode, const FightData& battle) {
    const std::int32_t chapter = chapterOfStage(replyOf<GuildFight>(battle).stage);
    // Without a row for the chapter the mode keeps the land it has.
    if (const GuildChapterRow* row = guildTables().chapters.find(chapter)) mode.land = row->mapid;
}

BATTLE(guildCopy, {.result = guildStage, .leave = backToGuild, .adapt = showChapter})

}  // namespace
