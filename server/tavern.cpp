// The tavern: who comes when somebody buys a drink, and what its bar sells.
#include "message/rules/tavern.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/offers.hpp"

namespace {

// --- guests ---

struct Guests {
    Table<GuestRow> all;
    Table<GuestChanceRow> chances;
};
const Guests& guests() { return engine().files().kept<Guests>(); }

// Draws a group by the rates of one pool. With rates 20, 30 and 50 the number 35 becomes 15, then
// -15, and the second group is taken. If the rates add up to less than the whole, the last row
// gets the rest; a pool without rows gives 0.
std::int32_t someGroup(std::int32_t pool) {
    auto number = static_cast<std::int32_t>(chance(GuestChanceRow::whole));
    std::int32_t last = 0;
    for (const GuestChanceRow& row : guests().chances) {
        if (row.pool != pool) continue;
        last = row.type;
        if ((number -= row.rate) < 0) break;
    }
    return last;
}

// Nobody comes twice to a beginner: he is about to be led to the free place in his line-up.
ItemEntry someGuest(Player& player, std::int32_t group) {
    constexpr std::int32_t beginner = 5;
    std::vector<const GuestRow*> seats;
    for (const GuestRow& guest : guests().all)
        if (guest.type == group) seats.push_back(&guest);
    const auto isKnown = [&](const GuestRow* guest) { return player.held(guest->mid) > 0; };
    // Those he has are removed only while somebody new is left, so this can't empty the list. From
    // level 5 on everybody may come again.
    if (player.level() < beginner && !std::ranges::all_of(seats, isKnown)) std::erase_if(seats, isKnown);
    const GuestRow& guest = *seats.at(chance(seats.size()));
    return {guest.mid, guest.amount};
}

// `bdCount` counts down to a certain great guest: from 3, two draws are left to chance and the
// third is certain, after which the count starts again. A great guest who comes by chance doesn't
// reset it.
ItemEntry whoComesForDiamonds(Player& player, DrawReply& state) {
    constexpr std::int32_t great = 3;
    const bool certain = state.bdCount <= 1;
    state.bdCount = certain ? DrawReply::certainEach : state.bdCount - 1;
    return someGuest(player, certain ? great : someGroup(GuestChanceRow::byDiamonds));
}

// Either some drinks and no fault, or a fault and no drinks.
struct Round {
    std::int32_t drinks{};
    int fault{};
};

// Pays for it, or has it on the house.
Round order(Player& player, DrawReply& state, std::int32_t way) {
    const TavernRules& rules = tavernRules();
    const auto forDiamonds = [&](std::int32_t drinks, std::int64_t price) {
        return player.pay(money::diamonds, price) ? Round{drinks} : Round{0, status::tooFewDiamonds};
    };
    const auto forTickets = [&](std::int64_t drinks) {
        // Somebody without tickets asks for 0 here and is refused, instead of getting an empty
        // round.
        if (drinks < 1 || !player.take(rules.ticket, drinks)) return Round{0, DrawReply::noTicket};
        return Round{static_cast<std::int32_t>(drinks)};
    };
    switch (way) {
        case DrawAsk::ticket:
            // A free draw is noted in the state and takes no ticket. Its time is kept because the
            // pause until the next one runs from it.
            if (!isTicketDrawFree(state, GameServer::now())) return forTickets(1);
            ++state.dayUseCount;
            state.lastFreeUseTime = GameServer::now();
            return {1};
        // Takes as many as he has, up to ten: with 4 tickets he gets 4 drinks.
        case DrawAsk::tickets: return forTickets(std::min<std::int64_t>(10, player.held(rules.ticket)));
        case DrawAsk::diamonds:
            // Free draws of the day go first; diamonds are asked for when none is left. Ten at
            // once have no free share.
            if (freeDiamondDraws(state) == 0) return forDiamonds(1, rules.price);
            ++state.dayZsUseCount;
            return {1};
        case DrawAsk::tenDiamonds: return forDiamonds(10, rules.priceOfTen);
        default: return {0, status::notUsable};
    }
}

// Takes the state by value: the time left and the guests go into the reply, and the kept record
// stays without them.
void tell(Session& s, DrawReply state, ItemEntries came = {}) {
    state.lastTime = leftUntil(nextFreeTicketDraw(state), tavernRules().pause, GameServer::now());
    state.items = std::move(came);
    s.reply(state);
}

void draw(Session& s, const DrawAsk& ask) {
    Player& player = s.player();
    auto& state = player.state<DrawReply>();
    if (ask.ctype == DrawAsk::state) return tell(s, state);
    // Room has to be checked before `order` takes the payment, so the number of guests is worked
    // out here by the same rule. Without tickets it is 1, and `order` then gives the proper
    // refusal.
    const std::int64_t guests = ask.ctype == DrawAsk::tenDiamonds ? 10
                                : ask.ctype == DrawAsk::tickets
                                    ? std::clamp<std::int64_t>(player.held(tavernRules().ticket), 1, 10)
                                    : 1;
    if (!hasRoom(player, static_cast<int>(guests))) return s.refuse<DrawReply>(status::bagFull);
    const Round round = order(player, state, ask.ctype);
    if (round.fault) return s.refuse<DrawReply>(round.fault);

    // Free draws go by the way that was asked for: a free one for diamonds also moves the
    // countdown to the great guest.
    const bool forDiamonds = ask.ctype == DrawAsk::diamonds || ask.ctype == DrawAsk::tenDiamonds;
    ItemEntries came;
    for (std::int32_t drink = 0; drink < round.drinks; ++drink)
        came.push_back(forDiamonds ? whoComesForDiamonds(player, state)
                                   : someGuest(player, someGroup(GuestChanceRow::byTicket)));
    player.give(came);
    // One deed for the whole round, counted by its drinks.
    happened(player, Deed::cardsDrawn, round.drinks, ask.ctype);
    tell(s, state, std::move(came));
}

// --- the bar ---

struct Bar {
    std::map<std::int32_t, std::int32_t> bought;  // today, by row
    FIELDS(Bar, bought);
};

int buyGoods(Player& player, const LuckyShopAsk& ask) {
    const Table<LuckyShopRow> bar;
    const LuckyShopRow* goods = bar.find(ask.index);
    if (!goods) return LuckyShopReply::soldOut;
    // A reference into the map, where a row not bought yet begins at 0. It is handed to `sell`
    // along with the limit.
    std::int32_t& bought = player.state<Bar>().bought[ask.index];
    const std::int32_t limit = goods->limitAt(player.role().vip);
    // The price depends on how many were bought already: after 2, another 3 are priced from the
    // third on. The amount is capped here for the pricing, while `sell` gets the one that was
    // asked for.
    const std::int64_t price = goods->priceOf(bought + 1, std::min(ask.amount, limit));
    const int fault = sell(player, {goods->itemId, goods->amount, limit, {{money::diamonds, price}}, shop_id::tavern},
                           ask.amount, bought);
    // The client of the bar has its own code for a used up limit.
    return fault == status::usedUp ? LuckyShopReply::soldOut : fault;
}

void serve(Session& s, const LuckyShopAsk& ask) {
    const bool buys = ask.type == LuckyShopAsk::purchase;
    if (const int fault = buys ? buyGoods(s.player(), ask) : 0) return s.refuse<LuckyShopReply>(fault);
    s.reply(LuckyShopReply{ask.type, buys ? ask.index : 0, s.player().state<Bar>().bought});
}

void countGoods(Session& s, const LuckyCountAsk& ask) {
    s.reply(LuckyCountReply{s.player().state<Bar>().bought[ask.index]});
}

// The countdown to the great guest and the time of the last free draw are kept overnight; the
// day's free draws and the bar's limits start again.
const NewDays nextDay{[](Player& player) {
    auto& state = player.state<DrawReply>();
    state.dayUseCount = state.dayZsUseCount = 0;
    player.state<Bar>() = {};
}};

const Handlers tavern{on<DrawAsk>(draw), on<LuckyShopAsk>(serve), on<LuckyCountAsk>(countGoods)};

}  // namespace
