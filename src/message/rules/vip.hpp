#pragma once
// What a VIP level allows.
#include <cstdint>

// How often, how many: by the key of its table. 0: that level has no such privilege.
std::int64_t vipLimit(std::int64_t vip, std::int32_t key);
// The most that any level offers, to tell what a higher one is good for.
std::int64_t highestVipLimit(std::int32_t key);
// The level of who has recharged so many diamonds in all.
std::int32_t vipAfter(std::int64_t diamonds);
