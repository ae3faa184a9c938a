#pragma once
// Shops that show a few goods of many, and others to whoever asks: some times free, and then paid.
#include <cstdint>

struct Restocking {
    std::int32_t free{}, paid{};  // the free ones come back one by one, the paid ones each day
    std::int64_t pause{};         // seconds until a free one is back
    std::int32_t money{};
    std::int64_t price{};

    std::int64_t paidAt(std::int64_t vip) const;  // VIP levels add to them
};

Restocking soulRestocking();
Restocking arenaRestocking();
Restocking towerRestocking();
Restocking guildRestocking();
std::int64_t soulShopVip();  // the level from which its second page is open
