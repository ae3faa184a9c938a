// Six bags with six prizes: any prize can be in any bag that is closed.
#include "message/lucky_bags.hpp"

#include "message/activities.hpp"
#include "message/rules/lucky_bags.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

// Lets a player open six bags, a few of them free each day and the rest for diamonds, and deal a
// new set when he likes or when the last is open. The whole state is in the done map of the event
// page, and bagsOf must be the way to it, since it starts a new day and deals the first set. A bag
// holds no prize beforehand: open picks one of those not yet won and writes its id to the bag.
constexpr std::int32_t event = 3012;

// `done` of its page. From `firstPrize` and `firstBag` on stand six each: what there is, and in which bag it was.
enum Done : std::int32_t { lastDay, freeOnes, paidOnes, renewals, firstPrize = 10, firstBag = 20 };
enum Row : std::int32_t { opened, renewed };  // `taken`
// claim wants a limit for its rows. This one is out of reach in practice, as the daily limits are
// kept in done.
constexpr std::int64_t anyNumber = 1'000'000'000;

const Table<LuckyPrizeRow>& prizes() {
    struct Tables {
        Table<LuckyPrizeRow> prizes;
    };
    return engine().files().kept<Tables>().prizes;
}

// Writes six prizes and closes the six bags along with them, so no id of the old set stays behind
// in a bag.
void deal(EventPage& page) {
    std::int32_t place = 0;
    for (const LuckyPrizeRow* prize : someOf(prizes(), luckyBags, &LuckyPrizeRow::weight)) {
        page.done[firstPrize + place] = prize->id;
        page.done[firstBag + place++] = 0;
    }
}
EventPage& bagsOf(Player& player) {
    EventPage& page = pageOf(player, event);
    const std::int64_t today = player.today();
    // Stores today and compares the day that stood there before. A new day clears the three
    // counters but leaves prizes and opened bags as they are.
    if (std::exchange(page.done[lastDay], today) != today)
        page.done[freeOnes] = page.done[paidOnes] = page.done[renewals] = 0;
    // 0 means that this page has had no deal yet.
    if (page.done[firstPrize] == 0) deal(page);
    return page;
}

std::int32_t count(EventPage& page, std::int32_t what) { return static_cast<std::int32_t>(page.done[what]); }
std::vector<LuckyPrize> prizesIn(EventPage& page) {
    std::vector<LuckyPrize> all;
    for (std::int32_t place = 0; place < luckyBags; ++place)
        if (const LuckyPrizeRow* row = prizes().find(page.done[firstPrize + place]))
            all.push_back({row->id, row->mid, row->amount});
    return all;
}
// Bags are numbered from 1 for the client, though stored from place 0. The value is 0 for a closed
// bag, else the id of the prize found in it.
std::map<std::int32_t, std::int32_t> openedIn(EventPage& page) {
    std::map<std::int32_t, std::int32_t> bags;
    for (std::int32_t place = 0; place < luckyBags; ++place) bags[place + 1] = count(page, firstBag + place);
    return bags;
}

void list(Session& s, const LuckyBagsAsk&) {
    Player& player = s.player();
    if (!runOf(player, event)) return s.refuse<LuckyBagsReply>(status::notHere);
    EventPage& page = bagsOf(player);
    const std::int64_t now = GameServer::now();
    s.reply(LuckyBagsReply{openedIn(page), prizesIn(page), count(page, freeOnes), count(page, paidOnes),
                           count(page, renewals), secondsLeft(player, event), nextMidnight(now) - now});
}

void open(Session& s, const LuckyBagOpenAsk& ask) {
    Player& player = s.player();
    if (!runOf(player, event) || ask.index < 1 || ask.index > luckyBags)
        return s.refuse<LuckyBagOpenReply>(status::notHere);
    EventPage& page = bagsOf(player);
    // ask.index was checked to lie within 1 to 6, so bag 1 is key 20 and bag 6 is key 25.
    std::int64_t& bag = page.done[firstBag + ask.index - 1];
    if (bag != 0) return s.refuse<LuckyBagOpenReply>(status::usedUp);
    if (!hasRoom(player)) return s.refuse<LuckyBagOpenReply>(status::bagFull);  // whatever comes
    std::vector<LuckyPrize> left = prizesIn(page);
    const auto bags = openedIn(page);
    // Takes out the prizes whose id already stands in a bag. What is left matches the closed bags,
    // and the chance below is even among them: weights count in deal alone.
    std::erase_if(left, [&](const LuckyPrize& prize) {
        return std::ranges::any_of(bags, [&](const auto& one) { return one.second == prize.libId; });
    });
    const LuckyPrize& won = left[chance(left.size())];
    const ItemEntries items{{.mId = won.mid, .amount = won.amount}};
    // Free openings are used up first. After that the price follows from the number already paid
    // for today.
    const bool isFree = page.done[freeOnes] < freeBags();
    const std::int64_t price = isFree ? 0 : bagPrice(page.done[paidOnes]);
    std::vector<Cost> costs;
    if (price > 0) costs.push_back({money::diamonds, price});
    if (const int fault = claim(player, {event, opened, anyNumber, items, costs}))
        return s.refuse<LuckyBagOpenReply>(fault);
    // Counter and bag change after claim has succeeded, so a refusal leaves the bag closed.
    ++page.done[isFree ? freeOnes : paidOnes];
    bag = won.libId;
    // Filled before a new deal, so the reply still shows the last bag open with its prize.
    LuckyBagOpenReply reply{ask.index, items, count(page, freeOnes), count(page, paidOnes), openedIn(page)};
    // left still includes the prize just won, so 1 means that this was the last bag. The new set
    // goes out in the same reply.
    if (left.size() == 1) {
        deal(page);
        reply.luckyBags = prizesIn(page);
    }
    s.reply(reply);
}

void renew(Session& s, const LuckyBagsRenewAsk&) {
    Player& player = s.player();
    if (!runOf(player, event)) return s.refuse<LuckyBagsRenewReply>(status::notHere);
    EventPage& page = bagsOf(player);
    if (page.done[renewals] >= bagRenewals()) return s.refuse<LuckyBagsRenewReply>(status::usedUp);
    const std::vector<Cost> costs{{money::diamonds, bagRenewalPrice(page.done[renewals])}};
    // Paid for before the deal, which throws away the prizes still in closed bags.
    if (const int fault = claim(player, {event, renewed, anyNumber, {}, costs}))
        return s.refuse<LuckyBagsRenewReply>(fault);
    ++page.done[renewals];
    deal(page);
    s.reply(LuckyBagsRenewReply{count(page, renewals), count(page, paidOnes), prizesIn(page)});
}

const EventMark mark{event, property_index::RICHRANKNUM, [](Player& player) -> std::int64_t {
                         // Goes through bagsOf, so on a new day the free bags count again even
                         // before he opens the list.
                         return std::max<std::int64_t>(0, freeBags() - bagsOf(player).done[freeOnes]);
                     }};

const Handlers bags{on<LuckyBagsAsk>(list), on<LuckyBagOpenAsk>(open, {property_index::RICHRANKNUM}),
                    on<LuckyBagsRenewAsk>(renew)};

}  // namespace
