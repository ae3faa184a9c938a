#pragma once
// The player's guild, as the server told of it last. His own points are money: `MoneyChanged` tells of them.
#include "game/base/cache.hpp"
#include "message/guild.hpp"

struct GuildChanged {};  // its figures, its notice, the player's job; or he is in none any more

class GuildCache : public BaseCache {
public:
    GuildCache();
    void init() override { info_.reset(); }

    const GuildInfo* info() const { return info_ ? &*info_ : nullptr; }  // none: in no guild, or not asked yet
    bool leads() const { return info_ && guild::leads(info_->job); }

    void setInfo(std::optional<GuildInfo> info);
    // What a reply has told beside. Nothing happens before the guild is known.
    //     cache::Guild().change([&](GuildInfo& info) { info.guildExp = reply.guildExp; });
    void change(const std::function<void(GuildInfo&)>& change);

private:
    std::optional<GuildInfo> info_;
};

namespace cache {
GuildCache& Guild();
}
