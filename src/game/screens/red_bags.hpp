#pragma once
// REDBAG_DETAIL takes a `RedBagRecord`, or this: what the guild's screen knows of its own.
#include "message/guild_red_bags.hpp"

struct GuildRedBag {
    std::vector<GuildBagShare> awards;
    GuildBag redbagInfo;
};
