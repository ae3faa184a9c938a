// What players recharged since the last time comes back, each time that the fire burns.
#include "message/rebate.hpp"

#include "message/recharge_gifts.hpp"
#include "message/rules/constants.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t rebate = 1008;
enum Done : std::int32_t { known, sum };  // `done` of its page

struct Repaid {
    std::int64_t diamonds{};  // of all that he ever recharged
    FIELDS(Repaid, diamonds);
};

// Told the first time that he looks, and the same until the fire is out. Today's recharges count the next time.
std::int64_t rechargedBefore(Player& player) {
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

bool isClosed() { return constant("fdhk_kg") == Value(0); }
ItemEntries returnsFor(std::int64_t diamonds, std::int32_t type) {
    return type == RebateClaimAsk::award ? awardsFor(diamonds) : inDiamonds(rebateTimes * diamonds);
}

// What he was told of doesn't count the next time. So it is his, also when he forgets it.
constexpr std::int32_t leftByTheFire = 100055;
const EventGifts returns{rebate,
                         [](Player&, EventPage& page) {
                             std::vector<EventGift> all;
                             for (const std::int32_t type : {RebateClaimAsk::diamonds, RebateClaimAsk::award}) {
                                 const ItemEntries items = returnsFor(page.done[sum], type);
                                 all.push_back({type, page.done[sum] > 0 && !items.empty() && !isClosed(), items});
                             }
                             return all;
                         },
                         leftByTheFire};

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
    if (isClosed() || !runOf(player, rebate)) return s.refuse<RebateClaimReply>(status::notHere);
    const std::int64_t recharged = rechargedBefore(player);
    if (const int fault = claim(player, rebate, ask.gotType)) return s.refuse<RebateClaimReply>(fault);
    s.reply(RebateClaimReply{ask.gotType, returnsFor(recharged, ask.gotType)});
}

const Handlers fire{on<RebateAsk>(look), on<RebateClaimAsk>(take)};

}  // namespace
