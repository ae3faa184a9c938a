#include "game/views/guild/guild_card.hpp"

#include "game/common/format.hpp"
#include "game/widgets/emblem.hpp"
#include "platform/widgets.hpp"

void showGuildCard(Node& row, const GuildCard& guild) {
    row.find<Image>("emblem")->setPicture(emblemOf(guild.icon));
    row.find<Label>("name")->setText(guild.name);
    row.find<Label>("level")->setText(text("Lv.", guild.level));
    row.find<Label>("leader")->setText(guild.leader);
    row.find<Label>("fact")->setText(guild.fact);
    row.find<Label>("power")->setText(G_FormatPower(guild.power));
}
