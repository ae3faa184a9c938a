#pragma once
// REDBAG_DETAIL takes a `RedBagRecord`, or this: what the guild's screen knows of its own.
#include "game/base/view_name.hpp"
#include "message/guild_red_bags.hpp"

VIEW_NAME(RECEIVE_REDBAG, "redbag.ReceiveRedBagView")
VIEW_NAME(REDBAG_DETAIL, "redbag.RedBagDetailView")
VIEW_NAME(SEND_REDBAG, "redbag.SendRedBagView")

struct GuildRedBag {
    std::vector<GuildBagShare> awards;
    GuildBag redbagInfo;
};
