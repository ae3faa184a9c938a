/*
 * Writes guilds into nodes that the caller hands in. showGuildCard() shows the guild it is given,
 * while showGuildLevel() and showGuildHead() take the player's own from the caches. Where its info
 * is not cached, showGuildLevel() leaves the nodes as they are, and meetGuild() asks for it.
 */
#include "game/views/guild/guild_card.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/widgets/emblem.hpp"
#include "message/rules/guild.hpp"
#include "platform/widgets.hpp"

void showGuildCard(Node& row, const GuildCard& guild) {
    row.find<Image>("emblem")->setPicture(emblemOf(guild.icon));
    row.find<Label>("name")->setText(guild.name);
    row.find<Label>("level")->setText(text("Lv.", guild.level));
    row.find<Label>("leader")->setText(guild.leader);
    row.find<Label>("fact")->setText(guild.fact);
    row.find<Label>("power")->setText(G_FormatPower(guild.power));
}

void showGuildLevel(Node& in) {
    const GuildInfo* guild = cache::Guild().info();
    if (!guild) return;
    // Zero means that no next level is to be reached: the bar is full, and 50 points read "50/50".
    // It also must not become a divisor. With 200 needed, 50 points fill 25 percent.
    const std::int64_t needed = guildExpNeeded(guild->guildLevel);
    in.find<Label>("level")->setText(text("Lv.", guild->guildLevel));
    in.find<ProgressBar>("exp")->setPercent(needed ? 100 * static_cast<float>(guild->guildExp) / needed : 100);
    in.find<Label>("expText")->setText(text(guild->guildExp, "/", needed ? needed : guild->guildExp));
}

void showGuildHead(Node& in) {
    in.find<Label>("name")->setText(cache::Player().getguildName());
    in.find<Label>("held")->setText(G_transFormMoney(cache::Fortune().getMoneyByType(money::guildPoints)));
    showGuildLevel(in);
}

void meetGuild() {
    if (!cache::Guild().info()) request(GuildInfoAsk{});
}
