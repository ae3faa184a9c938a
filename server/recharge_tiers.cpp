// Rewards for recharging: for what a day or an event comes to, and for single payments.
#include "message/recharge_tiers.hpp"
#include "message/activities.hpp"

#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

// The local struct is a different type for each Activity, so the four activities do not share one
// table: each instantiation asks for its own, filled from Activity::tiers.
template <class Activity>
const Table<RechargeTierRow>& tiers() {
    struct Tables {
        Table<RechargeTierRow> rows{Activity::tiers};
    };
    return engine().files().kept<Tables>().rows;
}

// How often he may have it by now.
template <class Activity>
std::int32_t earned(const EventPage& page, const RechargeTierRow& tier) {
    // A sum tier is all or nothing: with quota 500 and count 1, a page at 499 gives 0 and one at
    // 500 gives 1.
    if (Activity::kind == RechargeTiers::sum) return page.recharged() >= tier.quota ? tier.count : 0;
    // The quota itself is the key here, so a payment recorded under another amount does not help,
    // even a larger one. With quota 60 and count 3, five payments of 60 earn 3, because the tier's
    // count is the cap.
    const auto payments = page.paid.find(tier.quota);
    return payments == page.paid.end() ? 0 : std::min(payments->second, tier.count);
}
template <class Activity>
std::vector<EventGift> giftsFor(Player&, EventPage& page) {
    std::vector<EventGift> all;
    // Tiers not yet earned are listed too, with 0. What has been taken is not subtracted here.
    for (const RechargeTierRow& tier : tiers<Activity>())
        all.push_back({tier.id, earned<Activity>(page, tier), tier.gifts});
    return all;
}
const EventGifts gifts[] = {{DaySum::event, giftsFor<DaySum>},
                            {DaySingles::event, giftsFor<DaySingles>},
                            {EventSum::event, giftsFor<EventSum>},
                            {EventSingles::event, giftsFor<EventSingles>}};
// RICHRANKNUM is shared: both event activities use it here, and so do the red packet and one of
// the rich rank lists.
const EventMark marks[] = {{DaySum::event, property_index::REAND_LEICHONG},
                           {DaySingles::event, property_index::REAND_DANCHONG},
                           {EventSum::event, property_index::RICHRANKNUM},
                           {EventSingles::event, property_index::RICHRANKNUM}};

template <class Activity>
void list(Session& s, const typename Activity::Ask&) {
    Player& player = s.player();
    EventPage& page = pageOf(player, Activity::event);
    typename Activity::Reply reply;
    for (const RechargeTierRow& tier : tiers<Activity>()) {
        const std::int32_t times = earned<Activity>(page, tier), taken = page.taken[tier.id];
        if constexpr (Activity::kind == RechargeTiers::single) {
            // What the tier can still give, whether or not it has been paid for. With count 3, two
            // matching payments and one gift taken, awards says 2 and canAwards says 1.
            reply.awards[tier.id] = tier.count - taken;
            if (times > 0) reply.canAwards[tier.id] = times - taken;
        } else if (times > 0) {
            // A tier that was reached and taken in full stays in the reply with 0; a tier that was
            // not reached is left out.
            reply.awards[tier.id] = times - taken;
        }
    }
    if constexpr (Activity::kind == RechargeTiers::sum) reply.sumMoney = page.recharged();
    // The meaning of lastTime depends on the reply type. Where there is an actTime, that one holds
    // the rest of the event and lastTime the rest of the day; otherwise lastTime holds the rest of
    // the event.
    if constexpr (requires { reply.actTime; }) {
        reply.actTime = secondsLeft(player, Activity::event);
        reply.lastTime = nextMidnight(GameServer::now()) - GameServer::now();
    } else {
        reply.lastTime = secondsLeft(player, Activity::event);
    }
    s.reply(reply);
}

// The claim comes before the row is looked up: any fault ends the request there, and the reply
// repeats the gifts of the row that was claimed.
template <class Activity>
void take(Session& s, const typename Activity::ClaimAsk& ask) {
    using Reply = typename Activity::ClaimReply;
    if (const int fault = claim(s.player(), Activity::event, ask.index)) return s.refuse<Reply>(fault);
    s.reply(Reply{ask.atype, ask.index, tiers<Activity>().find(ask.index)->gifts});
}

// --- one gift a day, for any recharge ---

constexpr std::int32_t dayGift = 1005, theGift = 1;

struct GiftRow {
    std::int32_t id{}, quota{};  // yuan
    ItemEntries gifts;
    FIELDS(GiftRow, id, quota, gifts);
};
// The result of the lookup is dereferenced directly, so charge_per_day must contain a row with id
// 1.
const GiftRow& gift() {
    struct Tables {
        Table<GiftRow> rows{"charge_per_day"};
    };
    return *engine().files().kept<Tables>().rows.find(theGift);
}
// The quota is in yuan and the page counts ten for each yuan: a quota of 6 is reached at 60.
bool isEarned(const EventPage& page) { return page.recharged() >= 10 * gift().quota; }

// The bool serves as the number earned, so the gift can be had once or not at all.
const EventGifts giftOfDay{dayGift, [](Player&, EventPage& page) {
                               return std::vector<EventGift>{{theGift, isEarned(page), gift().gifts}};
                           }};
const EventMark giftMark{dayGift, property_index::REAND_MEIRICHONGZHI};

void showGift(Session& s, const RechargeGiftAsk&) {
    EventPage& page = pageOf(s.player(), dayGift);
    // Taken is tested first, because the recharge that earned the gift still meets the quota
    // afterwards and would show it as ready again.
    s.reply(RechargeGiftReply{page.taken[theGift] > 0 ? RechargeGiftReply::taken
                              : isEarned(page)        ? RechargeGiftReply::ready
                                                      : RechargeGiftReply::waits,
                              gift().gifts, secondsLeft(s.player(), dayGift)});
}

// One request serves three activities. Any atype other than sum or single means the daily gift;
// its index is then merely sent back, since the claim uses theGift.
void takeOfDay(Session& s, const DayClaimAsk& ask) {
    if (ask.atype == RechargeTiers::sum) return take<DaySum>(s, ask);
    if (ask.atype == RechargeTiers::single) return take<DaySingles>(s, ask);
    if (const int fault = claim(s.player(), dayGift, theGift)) return s.refuse<DayClaimReply>(fault);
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
            // Unlike takeOfDay there is no third case: whatever is not a sum is handled as a
            // single payment.
            if (ask.atype == RechargeTiers::sum) take<EventSum>(s, ask);
            else take<EventSingles>(s, ask);
        },
        {property_index::RICHRANKNUM}),
};

}  // namespace
