// Rewards for what a day's recharges come to.
#include "message/recharge_tiers.hpp"

#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t daySum = 1007;

struct Tables {
    Table<RechargeTierRow> sums{"charge_count"};
};
const Table<RechargeTierRow>& sums() { return engine().files().kept<Tables>().sums; }

std::int64_t earned(Player& player, const RechargeTierRow& tier) {
    return pageOf(player, daySum).recharged() >= tier.quota ? tier.count : 0;
}

const EventMark mark{daySum, property_index::REAND_LEICHONG, [](Player& player) {
                         std::int64_t waiting = 0;
                         for (const RechargeTierRow& tier : sums())
                             waiting += earned(player, tier) > pageOf(player, daySum).taken[tier.id];
                         return waiting;
                     }};

void list(Session& s, const DayTiersAsk&) {
    EventPage& page = pageOf(s.player(), daySum);
    DayTiersReply reply{.sumMoney = page.recharged(), .lastTime = secondsLeft(s.player(), daySum)};
    for (const RechargeTierRow& tier : sums())
        if (const std::int64_t times = earned(s.player(), tier))
            reply.awards[tier.id] = static_cast<std::int32_t>(times) - page.taken[tier.id];
    s.reply(reply);
}

void take(Session& s, const TierClaimAsk& ask) {
    const RechargeTierRow* tier = ask.atype == TierClaimAsk::sum ? sums().find(ask.index) : nullptr;
    if (!tier) return s.refuse<TierClaimReply>(status::notHere);
    if (const int fault = claim(s.player(), {daySum, tier->id, earned(s.player(), *tier), tier->gifts}))
        return s.refuse<TierClaimReply>(fault);
    s.reply(TierClaimReply{ask.atype, ask.index, tier->gifts});
}

const Handlers tiers{on<DayTiersAsk>(list), on<TierClaimAsk>(take)};

}  // namespace
