/*
 * Reads the tavern's prices and free draws from the constants, and tells from a player's draw
 * state what is still free. A free draw by ticket needs both one left today and the end of the
 * pause since the last; by diamonds the day's count alone decides.
 */
#include "message/rules/tavern.hpp"

#include "message/rules/constants.hpp"
#include "message/steps.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"

namespace {

struct Tables {
    TavernRules rules = read();

    static TavernRules read() {
        const auto number = [](std::string_view name) { return constant(name).integer(); };
        return {.ticket = static_cast<ItemId>(number("lucky_item_id")),
                .price = number("lucky_zs1_money"),
                .priceOfTen = number("lucky_zs10_money"),
                .freeTicketDraws = static_cast<std::int32_t>(number("dj_max_free_lottery")),
                .freeDraws = static_cast<std::int32_t>(number("lucky_free_total_count")),
                .pause = number("dj_free_cd")};
    }
};

}  // namespace

const TavernRules& tavernRules() { return engine().files().kept<Tables>().rules; }

std::int32_t freeTicketDraws(const DrawReply& state) {
    return leftOf(tavernRules().freeTicketDraws, state.dayUseCount);
}
// The pause runs from the last free draw, whatever the day: used at 1000 with a pause of 600, the
// next comes at 1600.
std::int64_t nextFreeTicketDraw(const DrawReply& state) { return state.lastFreeUseTime + tavernRules().pause; }
bool isTicketDrawFree(const DrawReply& state, std::int64_t now) {
    return freeTicketDraws(state) > 0 && leftUntil(nextFreeTicketDraw(state), tavernRules().pause, now) == 0;
}
std::int32_t freeDiamondDraws(const DrawReply& state) { return leftOf(tavernRules().freeDraws, state.dayZsUseCount); }
