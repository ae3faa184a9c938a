// What players recharged since the last time comes back, each time that the fire burns.
#include "message/rebate.hpp"

#include "message/recharge_gifts.hpp"
#include "message/rules/constants.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t rebate = 1008;

struct Repaid {
    std::int64_t diamonds{};  // of all that he ever recharged
    FIELDS(Repaid, diamonds);
};

// Told the first time that he looks, and the same until the fire is out. Today's recharges count the next time.
std::int64_t rechargedBefore(Player& player) {
    constexpr std::int32_t known = 0, sum = 1;  // `done` of its page
    EventPage& page = pageOf(player, rebate);
    if (std::exchange(page.done[known], 1) == 0) {
        std::int64_t& repaid = player.state<Repaid>().diamonds;
        const std::int64_t all = player.property(property_index::VIPEXP) - page.recharged();
        page.done[sum] = std::max<std::int64_t>(0, all - std::exchange(repaid, all));
    }
    return page.done[sum];
}

ItemEntries awardsFor(std::int64_t diamonds) {
    ItemEntries awards;
    for (const GiftTierRow& tier : Table<GiftTierRow>("act_rebate"))
        if (tier.quota <= diamonds) awards = tier.gifts;
    return awards;
}

void look(Session& s, const RebateAsk&) {
    Player& player = s.player();
    if (!runOf(player, rebate)) return s.refuse<RebateReply>(status::notHere);
    RebateReply reply{.czZs = rechargedBefore(player),
                      .vipLevel = player.role().vip,
                      .vipExp = player.property(property_index::VIPEXP)};
    const auto& taken = pageOf(player, rebate).taken;
    for (const auto& [type, sign] : {std::pair{RebateClaimAsk::diamonds, RebateReply::diamonds},
                                     std::pair{RebateClaimAsk::award, RebateReply::award}})
        if (const auto row = taken.find(type); row != taken.end() && row->second > 0) reply.gotSign += sign;
    for (const ItemEntry& item : awardsFor(reply.czZs)) reply.awards[item.mId] = static_cast<std::int32_t>(item.amount);
    s.reply(reply);
}

void take(Session& s, const RebateClaimAsk& ask) {
    Player& player = s.player();
    if (constant("fdhk_kg") == Value(0) || !runOf(player, rebate)) return s.refuse<RebateClaimReply>(status::notHere);
    const std::int64_t recharged = rechargedBefore(player);
    const bool isAward = ask.gotType == RebateClaimAsk::award;
    const ItemEntries items =
        isAward ? awardsFor(recharged) : ItemEntries{{.mId = item_id::DIAMONDS, .amount = rebateTimes * recharged}};
    if (const int fault = claim(player, {rebate, isAward, recharged > 0 && !items.empty(), items}))
        return s.refuse<RebateClaimReply>(fault);
    s.reply(RebateClaimReply{ask.gotType, items});
}

const Handlers fire{on<RebateAsk>(look), on<RebateClaimAsk>(take)};

}  // namespace
