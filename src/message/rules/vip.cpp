#include "message/rules/vip.hpp"

#include "message/tables.hpp"

// Who has no VIP level yet has what the first one allows.
std::int64_t vipLimit(std::int64_t vip, std::int32_t key) {
    const VipExpRow* level = Table<VipExpRow>().find(std::max<std::int64_t>(1, vip));
    return level ? valueIn(level->vip_affect, key) : 0;
}

std::int64_t highestVipLimit(std::int32_t key) {
    std::int64_t highest = 0;
    for (const VipExpRow& level : Table<VipExpRow>()) highest = std::max(highest, vipLimit(level.vip, key));
    return highest;
}

std::int32_t vipAfter(std::int64_t diamonds) {
    std::int32_t reached = 0;
    if (diamonds <= 0) return reached;  // the first level needs a purchase, however small
    for (const VipExpRow& level : Table<VipExpRow>())
        if (level.exp && *level.exp <= diamonds) reached = std::max(reached, level.vip);
    return reached;
}
