#pragma once
// What a VIP level allows.
#include "message/item.hpp"

struct VipPrivilege {  // in words
    enum Category : std::int32_t { daily = 1, caps, gifts };
    std::int32_t category{};
    std::string text;
    FIELDS(VipPrivilege, category, text);
};
struct VipExpRow {
    static constexpr auto table = "vip_exp";
    std::int32_t vip{};
    std::optional<std::int64_t> exp;  // diamonds recharged in all
    PropertyMap vip_affect;           // what it allows
    std::vector<std::string> dec;     // what is new, in short
    std::vector<VipPrivilege> dec_2;
    ItemEntries reward;
    FIELDS(VipExpRow, vip, exp, vip_affect, dec, dec_2, reward);
};

// How often, how many: by the key of its table. 0: that level has no such privilege.
std::int64_t vipLimit(std::int64_t vip, std::int32_t key);
// The most that any level offers, to tell what a higher one is good for.
std::int64_t highestVipLimit(std::int32_t key);
// The level of who has recharged so many diamonds in all.
std::int32_t vipAfter(std::int64_t diamonds);
