#pragma once
// The guild's dungeon, as the server told of it last, and the chapter that the player is looking at.
#include "game/base/cache.hpp"
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"

struct GuildDungeonChanged {};

class GuildDungeonCache : public BaseCache {
public:
    void init() override { state_.reset(); }

    const GuildDungeonReply* state() const { return state_ ? &*state_ : nullptr; }  // none: not asked yet
    std::int64_t leftOf(std::int64_t seconds) const;                                // of a time that it names
    void setState(std::optional<GuildDungeonReply> state);  // whoever is where the guild is goes on with it
    void change(const std::function<void(GuildDungeonReply&)>& change);  // as a reply has told beside
    void take(const GuildFight& fight, std::int32_t stage);              // to be seen after the battle: nobody is told

    std::int32_t chapter() const { return chapter_; }  // always one that can be entered
    void enter(std::int32_t chapter);

private:
    std::optional<GuildDungeonReply> state_;
    double heardAt_{};
    std::int32_t chapter_{chapterOfStage(guildStart)};
};

namespace cache {
GuildDungeonCache& GuildDungeon();
}
