#pragma once
// REDBAG_DETAIL takes a `RedBagRecord`, or this: what the guild's screen knows of its own.
#include <cstdint>
#include <string>
#include <vector>

struct GuildRedBag {
    struct Share {
        std::string playerName;
        std::int32_t playerIcon{};  // head code
        std::int64_t money{};
        std::int32_t type{};  // 0 gold, 1 diamonds, else contribution
        bool isBest{};
    };
    std::vector<Share> awards;
    std::int32_t count{};
    std::int64_t totalMoney{};
    std::string sendRedBagPlayerName;
    std::int32_t sendRedBagPlayerIcon{}, type{};
};
