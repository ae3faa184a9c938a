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
