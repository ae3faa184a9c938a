/*
 * Holds the last reply about the guild's dungeon with the time it came, and the chapter in view,
 * which can move along with the guild.
 */
#include "game/cache/guild_dungeon_cache.hpp"

#include "platform/engine.hpp"

FEATURE(cache, GuildDungeon, GuildDungeonCache)

std::int64_t GuildDungeonCache::leftOf(std::int64_t seconds) const {
    // Times count from the reply: 100 seconds heard 30.4 seconds ago leave 70, and 20 leave 0.
    return std::max<std::int64_t>(0, seconds - std::llround(engine().wallTime() - heardAt_));
}

void GuildDungeonCache::setState(std::optional<GuildDungeonReply> state) {
    // Decided while the old state is still there: the player follows only if he was viewing the
    // chapter of the guild's old stage.
    const bool follows = state_ && state && chapter_ == chapterOfStage(state_->fbId);
    state_ = std::move(state);
    heardAt_ = engine().wallTime();
    if (follows) enter(chapterOfStage(state_->fbId));
    else announce(GuildDungeonChanged{});
}

void GuildDungeonCache::change(const std::function<void(GuildDungeonReply&)>& change) {
    if (!state_) return;
    change(*state_);
    announce(GuildDungeonChanged{});
}

void GuildDungeonCache::take(const GuildFight& fight, std::int32_t stage) {
    if (!state_) return;
    state_->currHp = fight.currHp;
    state_->maxHp = fight.maxHp;
    state_->fbCount = std::max(0, state_->fbCount - 1);
    // A lost battle still changes the health and uses up an attempt; stage and award need a win.
    if (!fight.fightReport.win) return;
    state_->fbId = fight.fId;
    state_->gkAwards[stage] = 1;
}

// Behind the last one that is open the way ends.
void GuildDungeonCache::enter(std::int32_t chapter) {
    if (!guildTables().chapters.find(chapter)) return;
    // If chapter 5 is still closed, 4 is shown.
    chapter_ = isOpenChapter(chapter) ? chapter : chapter - 1;
    announce(GuildDungeonChanged{});
}
