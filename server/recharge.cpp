/*
 * Turns a paid order into diamonds and VIP points, and hands out the gifts that open at certain
 * sums. credit finds the tier by its price, lets each order through once and doubles the first
 * purchase of a tier; VIPEXP, and the VIP level that follows from it, grow by the plain amount.
 * Orders, tiers and taken gifts stand in one Recharges for each player. The tell functions derive
 * properties from these and from VIPEXP, so they run after a change, not before.
 */
#include "server/recharge.hpp"

#include "message/recharge.hpp"
#include "message/rules/vip.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"

namespace {

using namespace property_index;

// An order stays here after it is paid, because credit knows a repeat by it.
struct Recharges {
    std::vector<std::string> orders;
    std::vector<std::int32_t> tiers;  // bought once at least
    GiftsTaken gifts;
    FIELDS(Recharges, orders, tiers, gifts);
};
struct Tables {
    Table<RechargeRow> tiers;
    Table<FirstGiftRow> gifts;
};
const Table<RechargeRow>& tiers() { return engine().files().kept<Tables>().tiers; }
const Table<FirstGiftRow>& firstGifts() { return engine().files().kept<Tables>().gifts; }
// The price must match exactly; nothing is rounded to the nearest tier.
const RechargeRow* tierOf(std::int32_t yuan) {
    for (const RechargeRow& tier : tiers())
        if (tier.rmb == yuan) return &tier;
    return nullptr;
}

bool has(const auto& list, const auto& one) { return std::ranges::count(list, one) > 0; }

// Counters of the role that grow with the VIP level, by as much as its limits of the same name do.
constexpr std::int32_t growing[] = {MAX_TILI, ADVENT_MAXCOUNT, ATHLETICS_MAX, TILI_BUY, VIP_BUY_ADVENT};

void addToVip(Player& player, std::int64_t diamonds) {
    const std::int64_t sum = player.property(VIPEXP) + diamonds;
    player.setProperty(VIPEXP, sum);
    reachVip(player, vipAfter(sum));
}

// Whether something is left that brings twice as much.
void tellFirstPurchases(Player& player) {
    // Comparing sizes is enough because credit enters each tier only once.
    const bool isOpen = player.state<Recharges>().tiers.size() < tiers().size();
    if (player.property(REAND_DOUBLE_RECHARGE) != isOpen) player.setProperty(REAND_DOUBLE_RECHARGE, isOpen);
}

// The client marks what waits, and shows the way to it until there is nothing more to get.
void tellFirstGifts(Player& player) {
    constexpr std::int64_t nothingWaits = 2;
    const GiftsTaken& taken = player.state<Recharges>().gifts;
    std::int64_t waiting = 0;
    for (const FirstGiftRow& gift : firstGifts())
        if (!taken.contains(gift.id) && gift.quota <= player.property(VIPEXP)) ++waiting;
    const bool all = taken.size() == firstGifts().size();
    // FIRST is 1 while a gift waits and 2 otherwise. FIRST_RED carries the number that wait, until
    // every gift is taken.
    player.setProperties({{FIRST, waiting > 0 ? 1 : nothingWaits}, {FIRST_RED, all ? allGiftsTaken : waiting}});
}

void giveFirst(Session& s, const FirstGiftAsk& ask) {
    Player& player = s.player();
    GiftsTaken& taken = player.state<Recharges>().gifts;
    const FirstGiftRow* gift = firstGifts().find(ask.reqType);
    if (!gift || gift->quota > player.property(VIPEXP)) return s.refuse<FirstGiftReply>(status::notUsable);
    if (taken.contains(gift->id)) return s.refuse<FirstGiftReply>(status::usedUp);
    if (!hasRoom(player, gift->gifts)) return s.refuse<FirstGiftReply>(status::bagFull);
    // Noted before tellFirstGifts, which would otherwise still count this gift as waiting.
    taken[gift->id] = 1;
    player.give(gift->gifts);
    tellFirstGifts(player);
    s.reply(FirstGiftReply{taken, gift->gifts});
}

void list(Session& s, const RechargeListAsk&) {
    const Recharges& made = s.player().state<Recharges>();
    RechargeListReply reply{.isFirst = made.orders.empty()};
    for (const RechargeRow& tier : tiers())
        reply.czList.push_back({tier.rmb, tier.money_price, has(made.tiers, tier.id)});
    s.reply(reply);
}

const NewPlayers doubled{tellFirstPurchases};
const NewPlayers awaited{tellFirstGifts};
// The gifts are marked as taken without being given. No order or tier is entered, so first
// purchases still count double.
const SeasonedPlayers patron{[](Player& player) {
    addToVip(player, 250'000);
    for (const FirstGiftRow& gift : firstGifts()) player.state<Recharges>().gifts[gift.id] = 1;
    tellFirstGifts(player);
}};
const Handlers recharging{
    on<RechargeListAsk>(list), on<FirstGiftAsk>(giveFirst), on<FirstGiftsAsk>([](Session& s, const FirstGiftsAsk&) {
        s.reply(FirstGiftsReply{s.player().state<Recharges>().gifts, s.player().property(VIPEXP)});
    })};

}  // namespace

void reachVip(Player& player, std::int32_t level) {
    const std::int32_t before = player.role().vip;
    if (level <= before) return;
    std::vector<Property> changes{{VIPLV, level}};
    // The difference is added rather than the new limit set, so what the player has used or gained
    // is kept. With 80 left and a limit that rises from 100 to 120 he has 100. Several levels at
    // once work the same way.
    for (const std::int32_t id : growing)
        changes.push_back({id, player.property(id) + vipLimit(level, id) - vipLimit(before, id)});
    player.setProperties(changes);
}

bool credit(Player& player, const std::string& order, std::int32_t yuan) {
    const RechargeRow* tier = tierOf(yuan);
    if (!tier) return false;
    Recharges& made = player.state<Recharges>();
    // A repeat is a success for the one who reports it, but pays nothing again.
    if (has(made.orders, order)) return true;
    // Must be read before the tier is entered below, or no purchase would ever be the first.
    const bool isFirst = !has(made.tiers, tier->id);
    made.orders.push_back(order);
    if (isFirst) made.tiers.push_back(tier->id);
    // A tier of 60 brings 120 the first time and 60 afterwards, while VIPEXP grows by 60 both
    // times.
    player.earn(money::diamonds, tier->money_price * (isFirst ? 2 : 1));
    addToVip(player, tier->money_price);
    tellFirstPurchases(player);
    tellFirstGifts(player);
    happened(player, Deed::recharged, tier->money_price, tier->money_price);
    Updates::run(player);  // his next question may be ten seconds away
    player.server().changed();
    return true;
}
