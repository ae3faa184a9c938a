#include "message/rules/vip.hpp"

#include "message/item.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

struct Privileges {
    std::int32_t vip{};
    std::optional<std::int64_t> exp;
    std::map<std::int32_t, std::int64_t> vip_affect;
    FIELDS(Privileges, vip, exp, vip_affect);
};
struct Tables {
    Table<Privileges> levels{"vip_exp"};
};
const Table<Privileges>& levels() { return engine().files().kept<Tables>().levels; }

}  // namespace

// Who has no VIP level yet has what the first one allows.
std::int64_t vipLimit(std::int64_t vip, std::int32_t key) {
    const Privileges* level = levels().find(std::max<std::int64_t>(1, vip));
    return level ? valueIn(level->vip_affect, key) : 0;
}

std::int64_t highestVipLimit(std::int32_t key) {
    std::int64_t highest = 0;
    for (const Privileges& level : levels()) highest = std::max(highest, vipLimit(level.vip, key));
    return highest;
}

std::int32_t vipAfter(std::int64_t diamonds) {
    std::int32_t reached = 0;
    if (diamonds <= 0) return reached;  // the first level needs a purchase, however small
    for (const Privileges& level : levels())
        if (level.exp && *level.exp <= diamonds) reached = std::max(reached, level.vip);
    return reached;
}
