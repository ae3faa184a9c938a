/*
 * Holds the guild's figures and announces when they are set or edited. The guild's level arrives
 * apart from them, among the role's properties, and is merged in.
 */
#include "game/cache/guild_cache.hpp"

#include "message/player.hpp"

FEATURE(cache, Guild, GuildCache)

GuildCache::GuildCache() {
    // It comes with the properties of the role, and is none.
    hear<PropertyPush>([this](const PropertyPush& push) {
        if (const auto level = push.find(property_index::GUILD_LEVEL))
            change([&](GuildInfo& info) { info.guildLevel = static_cast<std::int32_t>(*level); });
    });
}

void GuildCache::setInfo(std::optional<GuildInfo> info) {
    info_ = std::move(info);
    announce(GuildChanged{});
}

void GuildCache::change(const std::function<void(GuildInfo&)>& change) {
    if (!info_) return;
    // The edit is finished before the announcement, so listeners see its result.
    change(*info_);
    announce(GuildChanged{});
}
