// Attempts that players buy for diamonds, some each day.
#include "server/purchases.hpp"

#include "message/duel_ladder.hpp"
#include "message/player.hpp"
#include "message/rules/vip.hpp"
#include "server/deeds.hpp"

namespace {

struct Purchases {
    std::map<std::int32_t, std::int32_t> attempts;  // of that day, by `keyOf`
    FIELDS(Purchases, attempts);
};

struct Counter {
    // The thing restores as much as one purchase does. Without `purchasesLeft` the VIP level alone says how many there
    // are.
    std::int32_t property, purchasesLeft, thing;
    Extra extra;
};
// A purchasesLeft of 0 means that no property counts down: `renew` and `buyAttempts` step over it,
// and `countAttempts` refuses it.
constexpr Counter counters[] = {
    {property_index::TILI, property_index::TILI_BUY, PRO_USE_TL[0], Extra::stamina},
    {property_index::ADVENT_COUNT, property_index::VIP_BUY_ADVENT, PRO_USE_TM[0], Extra::adventure},
    {property_index::READND_CROSS_COUNT, 0, duel_ladder::invitations[0], Extra::ladder}};

const Counter* counterOf(std::int32_t property) {
    const auto found = std::ranges::find(counters, property, &Counter::property);
    return found == std::end(counters) ? nullptr : &*found;
}

Purchases& purchasesOf(Player& player) { return player.state<Purchases>(); }

// `which` must stay below 10,000,000, or it runs into the keys of the next Extra. An Extra of
// value 3 with `which` 12 gives 30,000,012.
std::int32_t keyOf(Extra extra, std::int32_t which) { return static_cast<std::int32_t>(extra) * 10'000'000 + which; }

// Emptying the counts also takes prices back to the first purchase, as `buyAttempt` reckons them
// from what was made.
void renew(Player& player) {
    purchasesOf(player) = {};
    for (const Counter& counter : counters)
        if (counter.purchasesLeft)
            player.setProperty(counter.purchasesLeft, vipLimit(player.role().vip, counter.purchasesLeft));
}
const NewPlayers firstDay{renew};
const NewDays nextDay{renew};

void buyAttempts(Session& s, const BuyCountAsk& ask) {
    Player& player = s.player();
    const Counter* counter = counterOf(ask.stype);
    if (!counter) return s.refuse<BuyCountReply>(status::notHere);
    // Where nothing counts down, 1 lets the ask through, and the limit in `buyAttempt` alone
    // decides.
    const std::int64_t left = counter->purchasesLeft ? player.property(counter->purchasesLeft) : 1;
    const int fault = left < 1 ? status::usedUp : buyAttempt(player, counter->extra);
    if (fault) return s.refuse<BuyCountReply>(fault);
    if (counter->purchasesLeft) player.setProperty(counter->purchasesLeft, left - 1);
    player.setProperty(ask.stype, player.property(ask.stype) + s.server.items.find(counter->thing)->exp);
    s.reply(BuyCountReply{ask.stype, ask.count});
}

// Counts points, not purchases.
void countAttempts(Session& s, const BuyStaminaAsk& ask) {
    const Counter* counter = counterOf(ask.stype);
    if (!counter || !counter->purchasesLeft) return s.refuse<BuyStaminaReply>(status::notHere);
    const std::int32_t points = s.server.items.find(counter->thing)->exp;
    const std::int32_t made = boughtToday(s.player(), counter->extra);
    const auto left = static_cast<std::int32_t>(s.player().property(counter->purchasesLeft));
    // With 50 points each, 3 purchases left and 2 made are sent as 150 and 100.
    s.reply(BuyStaminaReply{left * points, made * points});
}

const Handlers purchases{on<BuyCountAsk>(buyAttempts), on<BuyStaminaAsk>(countAttempts)};

}  // namespace

// A key that isn't there yet is added with 0, so the first purchase needs no special case.
std::int32_t boughtToday(Player& player, Extra extra, std::int32_t which) {
    return purchasesOf(player).attempts[keyOf(extra, which)];
}

int buyAttempt(Player& player, Extra extra, std::int32_t which, std::int32_t times) {
    const std::int32_t made = boughtToday(player, extra, which);
    // All or nothing: with 3 made and a limit of 5, 2 more pass, but 3 more are refused and not
    // cut to 2.
    if (made + times > mostOf(extra, player.role().vip)) return status::usedUp;
    // Priced from the next one on: after 3 made, a purchase of 2 begins with the 4th.
    if (!player.pay(money::diamonds, priceOf(extra, made + 1, times))) return status::tooFewDiamonds;
    // Counted after the payment, so a player who can't pay keeps his attempts.
    purchasesOf(player).attempts[keyOf(extra, which)] += times;
    happened(player, Deed::attemptBought, times, static_cast<std::int32_t>(extra));
    return 0;
}
