// Rewards for recharging: for what a day or an event comes to, and for single payments.
#include "message/recharge_tiers.hpp"

#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

template <class Activity>
const Table<RechargeTierRow>& tiers() {
    struct Tables {
        Table<RechargeTierRow> rows{Activity::tiers};
    };
    return engine().files().kept<Tables>().rows;
}

// How often he may have it by now.
template <class Activity>
std::int32_t earned(Player& player, const RechargeTierRow& tier) {
    const EventPage& page = pageOf(player, Activity::event);
    if (Activity::kind == RechargeTiers::sum) return page.recharged() >= tier.quota ? tier.count : 0;
    const auto payments = page.paid.find(tier.quota);
    return payments == page.paid.end() ? 0 : std::min(payments->second, tier.count);
}
template <class Activity>
std::int64_t waiting(Player& player) {
    std::int64_t count = 0;
    for (const RechargeTierRow& tier : tiers<Activity>())
        count += earned<Activity>(player, tier) > pageOf(player, Activity::event).taken[tier.id];
    return count;
}
const EventMark marks[] = {{DaySum::event, property_index::REAND_LEICHONG, waiting<DaySum>},
                           {DaySingles::event, property_index::REAND_DANCHONG, waiting<DaySingles>},
                           {EventSum::event, property_index::RICHRANKNUM, waiting<EventSum>},
                           {EventSingles::event, property_index::RICHRANKNUM, waiting<EventSingles>}};

template <class Activity>
void list(Session& s, const typename Activity::Ask&) {
    Player& player = s.player();
    EventPage& page = pageOf(player, Activity::event);
    typename Activity::Reply reply;
    for (const RechargeTierRow& tier : tiers<Activity>()) {
        const std::int32_t times = earned<Activity>(player, tier), taken = page.taken[tier.id];
        if constexpr (Activity::kind == RechargeTiers::single) {
            reply.awards[tier.id] = tier.count - taken;
            if (times > 0) reply.canAwards[tier.id] = times - taken;
        } else if (times > 0) {
            reply.awards[tier.id] = times - taken;
        }
    }
    if constexpr (Activity::kind == RechargeTiers::sum) reply.sumMoney = page.recharged();
    if constexpr (requires { reply.actTime; }) {
        reply.actTime = secondsLeft(player, Activity::event);
        reply.lastTime = nextMidnight(GameServer::now()) - GameServer::now();
    } else {
        reply.lastTime = secondsLeft(player, Activity::event);
    }
    s.reply(reply);
}

template <class Activity>
void take(Session& s, const typename Activity::ClaimAsk& ask) {
    using Reply = typename Activity::ClaimReply;
    const RechargeTierRow* tier = tiers<Activity>().find(ask.index);
    if (!tier) return s.refuse<Reply>(status::notHere);
    const Claim one{Activity::event, tier->id, earned<Activity>(s.player(), *tier), tier->gifts};
    if (const int fault = claim(s.player(), one)) return s.refuse<Reply>(fault);
    s.reply(Reply{ask.atype, ask.index, tier->gifts});
}

// --- one gift a day, for any recharge ---

constexpr std::int32_t dayGift = 1005, theGift = 1;

struct GiftRow {
    std::int32_t id{}, quota{};  // yuan
    ItemEntries gifts;
    FIELDS(GiftRow, id, quota, gifts);
};
const GiftRow& gift() {
    struct Tables {
        Table<GiftRow> rows{"charge_per_day"};
    };
    return *engine().files().kept<Tables>().rows.find(theGift);
}
bool isEarned(Player& player) { return pageOf(player, dayGift).recharged() >= 10 * gift().quota; }

const EventMark giftMark{dayGift, property_index::REAND_MEIRICHONGZHI, [](Player& player) -> std::int64_t {
                             return isEarned(player) && pageOf(player, dayGift).taken[theGift] == 0;
                         }};

void showGift(Session& s, const RechargeGiftAsk&) {
    const bool isTaken = pageOf(s.player(), dayGift).taken[theGift] > 0;
    s.reply(RechargeGiftReply{isTaken                ? RechargeGiftReply::taken
                              : isEarned(s.player()) ? RechargeGiftReply::ready
                                                     : RechargeGiftReply::waits,
                              gift().gifts, secondsLeft(s.player(), dayGift)});
}

void takeOfDay(Session& s, const DayClaimAsk& ask) {
    if (ask.atype == RechargeTiers::sum) return take<DaySum>(s, ask);
    if (ask.atype == RechargeTiers::single) return take<DaySingles>(s, ask);
    if (const int fault = claim(s.player(), {dayGift, theGift, isEarned(s.player()), gift().gifts}))
        return s.refuse<DayClaimReply>(fault);
    s.reply(DayClaimReply{ask.atype, ask.index, gift().gifts});
}

const Handlers recharges{
    on<RechargeGiftAsk>(showGift),
    on<DaySumAsk>(list<DaySum>),
    on<DaySinglesAsk>(list<DaySingles>),
    on<DayClaimAsk>(takeOfDay, {property_index::REAND_MEIRICHONGZHI, property_index::REAND_DANCHONG,
                                property_index::REAND_LEICHONG}),
    on<EventSumAsk>(list<EventSum>),
    on<EventSinglesAsk>(list<EventSingles>),
    on<EventClaimAsk>(
        [](Session& s, const EventClaimAsk& ask) {
            if (ask.atype == RechargeTiers::sum) take<EventSum>(s, ask);
            else take<EventSingles>(s, ask);
        },
        {property_index::RICHRANKNUM}),
};

}  // namespace
