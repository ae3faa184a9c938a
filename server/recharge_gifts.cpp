// Gifts for recharging and for spending within the days of an activity.
#include "message/recharge_gifts.hpp"

#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

const GiftTiers& tables() { return engine().files().kept<GiftTiers>(); }

std::int64_t waitingIn(Player& player, std::int32_t event, const Table<GiftTierRow>& tiers, std::int64_t reached) {
    std::int64_t count = 0;
    for (const GiftTierRow& tier : tiers) count += reached >= tier.quota && pageOf(player, event).taken[tier.id] == 0;
    return count;
}

// --- for what some days come to ---

constexpr std::int32_t daysSum = 1037;

const EventMark sumMark{daysSum, property_index::CHARGE_SEVEN_DAYS, [](Player& player) {
                            return waitingIn(player, daysSum, tables().sums, pageOf(player, daysSum).recharged());
                        }};

std::map<std::int32_t, std::int32_t> takenOf(Player& player) {
    std::map<std::int32_t, std::int32_t> taken = pageOf(player, daysSum).taken;
    std::erase_if(taken, [](const auto& tier) { return tier.second == 0; });
    return taken;
}

void takeSum(Session& s, const DaysSumClaimAsk& ask) {
    Player& player = s.player();
    const GiftTierRow* tier = tables().sums.find(ask.index);
    if (!tier) return s.refuse<DaysSumClaimReply>(status::notHere);
    const bool isReached = pageOf(player, daysSum).recharged() >= tier->quota;
    if (const int fault = claim(player, {daysSum, tier->id, isReached, tier->gifts}))
        return s.refuse<DaysSumClaimReply>(fault);
    s.reply(DaysSumClaimReply{ask.index, takenOf(player), tier->gifts});
}

// --- for diamonds that are spent ---

constexpr std::int32_t spending = 4001, spentDiamonds = 1;  // see event_kind
constexpr std::int64_t noLimit = 1'000'000'000'000;

std::int64_t spent(Player& player) { return progressIn(player, spending, spentDiamonds, noLimit); }

const EventMark spendingMark{spending, property_index::READND_XFHL_REDP, [](Player& player) {
                                 return waitingIn(player, spending, tables().spending, spent(player));
                             }};

std::map<std::int32_t, std::int32_t> spendingStates(Player& player) {
    std::map<std::int32_t, std::int32_t> states;
    for (const GiftTierRow& tier : tables().spending)
        states[tier.quota] = pageOf(player, spending).taken[tier.id] > 0 ? SpendingReply::taken
                             : spent(player) >= tier.quota               ? SpendingReply::ready
                                                                         : SpendingReply::waits;
    return states;
}

void takeForSpending(Session& s, const SpendingClaimAsk& ask) {
    Player& player = s.player();
    const GiftTierRow* tier = tables().spending.find(std::int64_t{ask.gotType} + 1);
    if (!tier) return s.refuse<SpendingClaimReply>(status::notHere);
    if (const int fault = claim(player, {spending, tier->id, spent(player) >= tier->quota, tier->gifts}))
        return s.refuse<SpendingClaimReply>(fault);
    s.reply(SpendingClaimReply{spendingStates(player), ask.gotType, tier->gifts});
}

// --- one, once ---

constexpr std::int32_t forNewRoles = 1018, limited = 3009, last = 3010;

bool isEarned(Player& player, std::int32_t event) {
    const GiftTierRow* gift = tables().single.find(event);
    return gift && pageOf(player, event).recharged() >= gift->quota;
}

template <std::int32_t event>
std::int64_t stateOf(Player& player) {
    const OneGiftState state = pageOf(player, event).taken[0] > 0 ? OneGiftState::taken
                               : isEarned(player, event)          ? OneGiftState::ready
                                                                  : OneGiftState::waits;
    return static_cast<std::int64_t>(state);
}
template <std::int32_t event>
std::int64_t isReady(Player& player) {
    return stateOf<event>(player) == static_cast<std::int64_t>(OneGiftState::ready);
}
const EventMark states[] = {{forNewRoles, property_index::REAND_100, stateOf<forNewRoles>},
                            {limited, property_index::REAND_100_limit, stateOf<limited>},
                            {last, property_index::REAND_100_limit_3010, stateOf<last>},
                            {limited, property_index::RICHRANKNUM, isReady<limited>},
                            {last, property_index::RICHRANKNUM, isReady<last>}};
const NewPlayers firstDays{[](Player& player) { begin(player, forNewRoles); }};

void takeOne(Session& s, const OneGiftClaimAsk& ask) {
    Player& player = s.player();
    const GiftTierRow* gift = tables().single.find(ask.actId);
    if (!gift) return s.refuse<OneGiftClaimReply>(status::notHere);
    if (const int fault = claim(player, {ask.actId, 0, isEarned(player, ask.actId), gift->gifts}))
        return s.refuse<OneGiftClaimReply>(fault);
    s.reply(OneGiftClaimReply{gift->gifts, 1, secondsLeft(player, ask.actId)});
}

const Handlers gifts{
    on<DaysSumAsk>([](Session& s, const DaysSumAsk&) {
        s.reply(DaysSumReply{takenOf(s.player()), pageOf(s.player(), daysSum).recharged(),
                             secondsLeft(s.player(), daysSum)});
    }),
    on<DaysSumClaimAsk>(takeSum, {property_index::CHARGE_SEVEN_DAYS}),
    on<SpendingAsk>([](Session& s, const SpendingAsk&) {
        s.reply(SpendingReply{spent(s.player()), spendingStates(s.player()), secondsLeft(s.player(), spending)});
    }),
    on<SpendingClaimAsk>(takeForSpending, {property_index::READND_XFHL_REDP}),
    on<OneGiftAsk>([](Session& s, const OneGiftAsk& ask) {
        if (!tables().single.find(ask.actId)) return s.refuse<OneGiftReply>(status::notHere);
        s.reply(OneGiftReply{isEarned(s.player(), ask.actId), pageOf(s.player(), ask.actId).taken[0],
                             secondsLeft(s.player(), ask.actId)});
    }),
    on<OneGiftClaimAsk>(takeOne),
};

}  // namespace
