// For those who were away for some days, from the day on which they come back.
#include "message/homecoming.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"

namespace {

using namespace property_index;

constexpr std::int32_t homecoming = 3019, oldFriends = 1022;

// Written when he comes back and kept for the whole run, because the experience on top of the
// gifts is reckoned from it.
struct Absence {
    std::int64_t days{};  // the last long one
    FIELDS(Absence, days);
};
// It lasts for as many days as he comes: whoever skips one loses none.
const NewDays back{[](Player& player) {
    // One less than `daysAway`, so 8 counts as 7 days missed.
    const std::int64_t away = player.daysAway() - 1, days = eventValue("oldman_count_day").integer();
    const auto run = runOf(player, homecoming);
    // Counted by the days on which he came: if `oldman_count_day` is 7, the run ends on the eighth
    // such day, however many lie between.
    if (run && daysHere(player, pageOf(player, homecoming)) > days) end(player, homecoming);
    // A new run needs a long enough absence and no earlier run that is still young. Here the run's
    // own `day()` counts: with 7 days, a second absence that ends on day 6 starts nothing, one
    // that ends on day 12 does.
    if (away < eventValue("oldman_offline_day").integer() || (run && run->day() <= days)) return;
    player.state<Absence>().days = away;
    begin(player, homecoming);
    begin(player, oldFriends);
}};
// Fills in the absence alone; neither event is begun here.
const SeasonedPlayers fromAJourney{[](Player& player) { player.state<Absence>().days = 30; }};

// --- tasks, gifts, shop and recharges ---

template <class Page>
const Table<HomecomingRow>& rows() {
    // The struct is a type of its own for each `Page`, so `kept` holds one table per page, though
    // all have the same kind of row.
    struct Tables {
        Table<HomecomingRow> rows{Page::table};
    };
    return engine().files().kept<Tables>().rows;
}

// The tables count alike, so each has numbers of its own on the event's page.
template <class Page>
std::int32_t placeOf(const HomecomingRow& row) {
    // With an `Ask::id` of 12, row 3 lies at 120003, and with 13 at 130003. Row ids must stay
    // below 10000, or they would run into the next page's numbers. Places that are already saved
    // depend on this sum.
    return Page::Ask::id * 10'000 + row.id;
}

// How often he may have had it by now.
template <class Page>
bool isEarned(Player& player, EventPage& page, const HomecomingRow& row) {
    // Tasks and gifts turn a comparison into 1 or 0. The last branch serves the recharges; the
    // shop doesn't come here, as its goods are bought and not earned.
    if constexpr (std::same_as<Page, HomecomingTasks>) return progressIn(page, row.type, row.count) >= row.count;
    else if constexpr (std::same_as<Page, HomecomingGifts>) return daysHere(player, page) >= row.count;
    else return page.recharged() >= row.gold;
}
template <class Page>
std::vector<EventGift> giftsFor(Player& player, EventPage& page) {
    // All the experience he missed, of which each row gives back its percentage: 10 days at 2000
    // make 20000, and a row with 30 percent adds 6000. Fractions are dropped, and a share of 0
    // adds nothing.
    const std::int64_t missed = player.state<Absence>().days * eventValue("oldman_day_exp").integer();
    std::vector<EventGift> all;
    for (const HomecomingRow& row : rows<Page>()) {
        all.push_back({placeOf<Page>(row), isEarned<Page>(player, page, row), row.awards});
        if (const std::int64_t share = missed * row.percent / 100; share > 0)
            all.back().onTop = [share](Player& one) { one.learn(share); };
    }
    return all;
}
// One list for three tables, since they share the event's page; `placeOf` keeps them apart. The
// shop is left out because `take` hands its price and limit to `claim` directly.
const EventGifts gifts{homecoming, [](Player& player, EventPage& page) {
                           std::vector<EventGift> all = giftsFor<HomecomingTasks>(player, page);
                           std::ranges::copy(giftsFor<HomecomingGifts>(player, page), std::back_inserter(all));
                           std::ranges::copy(giftsFor<HomecomingRecharge>(player, page), std::back_inserter(all));
                           return all;
                       }};

// For tasks a state: taken, waiting to be taken, or still open. For the other pages the bare
// number from the page, so the same figure means different things depending on `Page`.
template <class Page>
std::int32_t signOf(Player& player, const HomecomingRow& row) {
    EventPage& page = pageOf(player, homecoming);
    const std::int32_t taken = page.taken[placeOf<Page>(row)];
    if constexpr (std::same_as<Page, HomecomingTasks>)
        return taken > 0 ? Page::taken : isEarned<Page>(player, page, row) ? Page::waiting : Page::open;
    return taken;
}

// Returns 0 or the status to refuse with. Shop goods may be bought several at once, with
// `row.count` as their limit and `row.gold` as the price in diamonds; everything else goes singly,
// and any other number is refused.
template <class Page>
int take(Player& player, const HomecomingRow& row, std::int32_t times) {
    const std::int32_t place = placeOf<Page>(row);
    if constexpr (std::same_as<Page, HomecomingShop>)
        return claim(player, {homecoming, place, row.count, row.awards, {{money::diamonds, row.gold}}, times});
    return times == 1 ? claim(player, homecoming, place) : int{status::wrongAmount};
}

template <class Page>
void answer(Session& s, const typename Page::Ask& ask) {
    using Reply = typename Page::Reply;
    Player& player = s.player();
    if (!runOf(player, homecoming)) return s.refuse<Reply>(status::notHere);
    EventPage& page = pageOf(player, homecoming);
    Reply reply;
    reply.loginDay = daysHere(player, page);
    // The replies of the pages differ. Whether one has this field is settled when the template is
    // compiled, so a page without it still builds.
    if constexpr (requires { reply.offLineDay; })
        reply.offLineDay = static_cast<std::int32_t>(player.state<Absence>().days);
    if constexpr (requires { reply.czZs; }) reply.czZs = page.recharged();
    // Any other `reqType` just asks for the state and changes nothing.
    if (ask.reqType == Page::Ask::claim) {
        const HomecomingRow* row = rows<Page>().find(ask.index);
        if (!row) return s.refuse<Reply>(status::notHere);
        if (const int fault = take<Page>(player, *row, ask.count)) return s.refuse<Reply>(fault);
        reply.items = repeated(row->awards, ask.count);
    }
    // Built after the claim, so that the reply already shows what was just taken.
    for (const HomecomingRow& row : rows<Page>()) reply.signMap[row.id] = signOf<Page>(player, row);
    s.reply(reply);
}

// Uses the same list as `gifts`, so the mark and the claim go by the same conditions.
template <class Page>
std::int64_t waiting(Player& player) {
    EventPage& page = pageOf(player, homecoming);
    return countWaiting(page, giftsFor<Page>(player, page));
}

// --- a gift on each day ---

template <class Reply>
Reply daysOf(Player& player) {
    // Without a run the day is 0, but the list still has an entry for each row of the table.
    const auto run = runOf(player, oldFriends);
    Reply reply{.comeBackDay = run ? run->day() : 0};
    for (const OldFriendRow& day : Table<OldFriendRow>())
        reply.itemStateList.push_back(pageOf(player, oldFriends).taken[day.id]);
    return reply;
}

// Only today's gift can be had: on day 3 the rows 1 and 2 are refused, so here, unlike in the
// other event, a skipped day is lost.
void giveForDay(Session& s, const OldFriendClaimAsk& ask) {
    Player& player = s.player();
    const auto run = runOf(player, oldFriends);
    const OldFriendRow* day = Table<OldFriendRow>().find(ask.itemIndex);
    if (!run || !day || day->id != run->day()) return s.refuse<OldFriendClaimReply>(status::notHere);
    if (const int fault = claim(player, {oldFriends, day->id, 1, day->itemList}))
        return s.refuse<OldFriendClaimReply>(fault);
    s.reply(daysOf<OldFriendClaimReply>(player));
}

const EventMark marks[] = {
    {homecoming, OLDMAN_OPEN, [](Player&) -> std::int64_t { return 1; }},
    {homecoming, OLDMAN_TASK, waiting<HomecomingTasks>},
    {homecoming, OLDMAN_WELFARE, waiting<HomecomingGifts>},
    {homecoming, OLDMAN_CZ, waiting<HomecomingRecharge>},
    {oldFriends, OLDPLAYER,
     [](Player& player) -> std::int64_t {
         // The run is used without a check, so this mark may be asked for only while `oldFriends`
         // runs.
         return pageOf(player, oldFriends).taken[runOf(player, oldFriends)->day()] == 0;
     }},
};

const Handlers pages{
    on<HomecomingTasks::Ask>(answer<HomecomingTasks>),
    on<HomecomingGifts::Ask>(answer<HomecomingGifts>),
    on<HomecomingShop::Ask>(answer<HomecomingShop>),
    on<HomecomingRecharge::Ask>(answer<HomecomingRecharge>),
    on<OldFriendAsk>([](Session& s, const OldFriendAsk&) { s.reply(daysOf<OldFriendReply>(s.player())); }),
    on<OldFriendClaimAsk>(giveForDay, {OLDPLAYER}),
};

}  // namespace
