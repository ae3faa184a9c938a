#pragma once
// A guild in a list.
#include <string>

#include "platform/node.hpp"

struct GuildCard {
    std::int32_t icon{}, level{};
    std::string name, leader, fact;  // the fact is that of the list
    std::int64_t power{};
};
void showGuildCard(Node& row, const GuildCard& guild);  // fills its <GuildCard>

// The player's own: its level, and how far it is on the way to the next.
void showGuildLevel(Node& in);
void showGuildHead(Node& in);  // in a <GuildHead>
void meetGuild();              // asks for it, where the way in was another than its hall
