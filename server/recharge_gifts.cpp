// Gifts for recharging and for spending within the days of an activity.
#include "message/recharge_gifts.hpp"
#include "message/activities.hpp"

#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

const GiftTiers& tables() { return engine().files().kept<GiftTiers>(); }

// Lists every tier, with the flag telling whether it is reached. The quota itself is enough: 500
// reached opens a tier of 500.
std::vector<EventGift> giftsIn(const Table<GiftTierRow>& tiers, std::int64_t reached) {
    std::vector<EventGift> all;
    for (const GiftTierRow& tier : tiers) all.push_back({tier.id, reached >= tier.quota, tier.gifts});
    return all;
}

// --- for what some days come to ---

constexpr std::int32_t daysSum = 1037;

const EventGifts sums{daysSum, [](Player&, EventPage& page) { return giftsIn(tables().sums, page.recharged()); }};
const EventMark sumMark{daysSum, property_index::CHARGE_SEVEN_DAYS};

// Works on a copy, so the page keeps its entries. Those with 0 go because merely reading taken[id]
// creates one, and the client would see a gift that nobody took.
std::map<std::int32_t, std::int32_t> takenOf(Player& player) {
    std::map<std::int32_t, std::int32_t> taken = pageOf(player, daysSum).taken;
    std::erase_if(taken, [](const auto& tier) { return tier.second == 0; });
    return taken;
}

void takeSum(Session& s, const DaysSumClaimAsk& ask) {
    Player& player = s.player();
    if (const int fault = claim(player, daysSum, ask.index)) return s.refuse<DaysSumClaimReply>(fault);
    // find is used without a test, so this relies on claim having refused any index that is not a
    // tier of sums.
    s.reply(DaysSumClaimReply{ask.index, takenOf(player), tables().sums.find(ask.index)->gifts});
}

// --- for diamonds that are spent ---

constexpr std::int32_t spending = 4001, spentDiamonds = 1;  // see event_kind
// Given to progressIn so that the sum is told in full, also beyond the highest quota.
constexpr std::int64_t noLimit = 1'000'000'000'000;

std::int64_t spent(const EventPage& page) { return progressIn(page, spentDiamonds, noLimit); }

const EventGifts forSpending{spending,
                             [](Player&, EventPage& page) { return giftsIn(tables().spending, spent(page)); }};
const EventMark spendingMark{spending, property_index::READND_XFHL_REDP};

// The states are keyed by quota and not by tier id, so quotas have to differ from each other. With
// 700 spent, a tier of 500 is ready and one of 1000 waits. Taken is asked first, because a taken
// tier is still a reached one.
std::map<std::int32_t, std::int32_t> spendingStates(Player& player) {
    std::map<std::int32_t, std::int32_t> states;
    EventPage& page = pageOf(player, spending);
    for (const GiftTierRow& tier : tables().spending)
        states[tier.quota] = page.taken[tier.id] > 0     ? SpendingReply::taken
                             : spent(page) >= tier.quota ? SpendingReply::ready
                                                         : SpendingReply::waits;
    return states;
}

void takeForSpending(Session& s, const SpendingClaimAsk& ask) {
    Player& player = s.player();
    // The client counts from 0 and the rows from 1, so gotType 0 means row 1. Widening before the
    // addition keeps the largest 32-bit number from overflowing.
    const GiftTierRow* tier = tables().spending.find(std::int64_t{ask.gotType} + 1);
    // Without a tier claim is not called at all, and past this check tier is never null. The int{}
    // gives both branches the same type.
    if (const int fault = tier ? claim(player, spending, tier->id) : int{status::notHere})
        return s.refuse<SpendingClaimReply>(fault);
    s.reply(SpendingClaimReply{spendingStates(player), ask.gotType, tier->gifts});
}

// --- one, once ---

constexpr std::int32_t forNewRoles = OneGiftAsk::forNewRoles, limited = 3009, last = 3010;

// An event without a row in single counts as not earned, whatever was recharged.
bool isEarned(const EventPage& page) {
    const GiftTierRow* gift = tables().single.find(page.event);
    return gift && page.recharged() >= gift->quota;
}
// One gift, always in slot 0, which is why stateOf and takeOne look there. Each event listed in
// single below needs its row in the table, as find is used here without a test.
std::vector<EventGift> theGift(Player&, EventPage& page) {
    return {{0, isEarned(page), tables().single.find(page.event)->gifts}};
}
const EventGifts single[] = {{forNewRoles, theGift}, {limited, theGift}, {last, theGift}};

// The event is a template argument, so each mark gets a function that needs only the player. Taken
// goes before ready, since recharging enough stays true after the gift is gone.
template <std::int32_t event>
std::int64_t stateOf(Player& player) {
    EventPage& page = pageOf(player, event);
    const OneGiftState state = page.taken[0] > 0 ? OneGiftState::taken
                               : isEarned(page)  ? OneGiftState::ready
                                                 : OneGiftState::waits;
    return static_cast<std::int64_t>(state);
}
// limited and last appear twice: once with a property of their own that tells the exact state, and
// once under RICHRANKNUM, which they share.
const EventMark states[] = {{forNewRoles, property_index::REAND_100, stateOf<forNewRoles>},
                            {limited, property_index::REAND_100_limit, stateOf<limited>},
                            {last, property_index::REAND_100_limit_3010, stateOf<last>},
                            {limited, property_index::RICHRANKNUM},
                            {last, property_index::RICHRANKNUM}};
// Begun for the new player himself; nothing here begins limited or last.
const NewPlayers firstDays{[](Player& player) { begin(player, forNewRoles); }};

void takeOne(Session& s, const OneGiftClaimAsk& ask) {
    Player& player = s.player();
    const GiftTierRow* gift = tables().single.find(ask.actId);
    // The row is sought first, so an event that has no single gift is refused before claim sees
    // it.
    if (const int fault = gift ? claim(player, ask.actId, 0) : int{status::notHere})
        return s.refuse<OneGiftClaimReply>(fault);
    // The 1 says that the gift is now taken, in the place where OneGiftReply reports slot 0.
    s.reply(OneGiftClaimReply{gift->gifts, 1, secondsLeft(player, ask.actId)});
}

const Handlers gifts{
    on<DaysSumAsk>([](Session& s, const DaysSumAsk&) {
        s.reply(DaysSumReply{takenOf(s.player()), pageOf(s.player(), daysSum).recharged(),
                             secondsLeft(s.player(), daysSum)});
    }),
    on<DaysSumClaimAsk>(takeSum, {property_index::CHARGE_SEVEN_DAYS}),
    on<SpendingAsk>([](Session& s, const SpendingAsk&) {
        s.reply(SpendingReply{spent(pageOf(s.player(), spending)), spendingStates(s.player()),
                              secondsLeft(s.player(), spending)});
    }),
    on<SpendingClaimAsk>(takeForSpending, {property_index::READND_XFHL_REDP}),
    on<OneGiftAsk>([](Session& s, const OneGiftAsk& ask) {
        // The number comes from the client, so pageOf is asked only for events that have a row in
        // single.
        if (!tables().single.find(ask.actId)) return s.refuse<OneGiftReply>(status::notHere);
        EventPage& page = pageOf(s.player(), ask.actId);
        s.reply(OneGiftReply{isEarned(page), page.taken[0], secondsLeft(s.player(), ask.actId)});
    }),
    on<OneGiftClaimAsk>(takeOne, {property_index::REAND_100, property_index::RICHRANKNUM}),
};

}  // namespace
