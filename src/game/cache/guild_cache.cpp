#include "game/cache/guild_cache.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(cache, Guild, GuildCache)

GuildCache::GuildCache() {
    hear<PropertyChanged>([this](const PropertyChanged& changed) {
        if (changed.id == property_index::GUILD_LEVEL)
            change([&](GuildInfo& info) { info.guildLevel = static_cast<std::int32_t>(changed.now); });
    });
}

void GuildCache::setInfo(std::optional<GuildInfo> info) {
    info_ = std::move(info);
    announce(GuildChanged{});
}

void GuildCache::change(const std::function<void(GuildInfo&)>& change) {
    if (!info_) return;
    change(*info_);
    announce(GuildChanged{});
}
