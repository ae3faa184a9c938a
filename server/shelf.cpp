/*
 * Counts the free and paid uses of a shop's restocking and brings the free ones back one at a time
 * as time passes.
 */
#include "server/shelf.hpp"

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "server/server.hpp"

void Shelf::passTime(const Restocking& rules) {
    if (freeUsed == 0 || rules.pause <= 0) return;
    // With two or more used and a pause of 100, 250 seconds bring back two; `waitsSince` moves on
    // by 200, so the remaining 50 still count.
    const std::int64_t back =
        std::min<std::int64_t>(freeUsed, passedSince(waitsSince, GameServer::now()) / rules.pause);
    freeUsed -= static_cast<std::int32_t>(back);
    waitsSince += back * rules.pause;
}

std::int64_t Shelf::untilFree(const Restocking& rules) const {
    return freeUsed == 0 ? 0 : waitsSince + rules.pause - GameServer::now();
}

int Shelf::payForOthers(Player& player, const Restocking& rules) {
    passTime(rules);
    if (freeUsed < rules.free) {
        // The wait starts with the first missing one; later ones must not restart it.
        if (freeUsed++ == 0) waitsSince = GameServer::now();
        return 0;
    }
    if (paidUsed >= rules.paidAt(player.role().vip)) return status::usedUp;
    const auto ticket = static_cast<ItemId>(shopValue("item_id_refresh").integer());
    if (!player.take(ticket, 1) && !player.pay(rules.money, rules.price)) return status::tooFewItems;
    ++paidUsed;
    return 0;
}
