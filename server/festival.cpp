// The festival. What belongs to a step can be had during its three days.
#include "message/festival.hpp"

#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "server/deeds.hpp"
#include "server/events.hpp"

namespace {

using namespace property_index;

// Serves the four pages of the festival: single recharges, tasks, a shop and a gift for each day.
// A request goes through `answer`, which checks the run and the step, lets `act` pick the way of
// claiming for the page, and then has the page's `fill` describe the new state. What a player has
// taken lies on his event page under numbers from `placeOf`; what the shop has sold is shared by
// the whole world. Recharges and tasks are offered as gifts through `giftsFor`, while the shop and
// the daily gifts are claimed directly with `take`.
constexpr std::int32_t event = 3018;

template <class Page>
const Table<FestivalRow>& rows() {
    // Being local to the template, this is a different type for each page, and so each page has
    // its own kept table.
    struct Tables {
        Table<FestivalRow> rows{Page::table};
    };
    return engine().files().kept<Tables>().rows;
}
// The tables count alike, so each has numbers of its own on the event's page.
template <class Page>
std::int32_t placeOf(const FestivalRow& row) {
    // Row ids must stay below 10,000, or they run into the numbers of the next page. Row 12 of a
    // page whose request had the id 5 would be 50,012.
    return Page::Ask::id * 10'000 + row.id;
}
template <class Page>
std::int32_t taken(Player& player, const FestivalRow& row) {
    return pageOf(player, event).taken[placeOf<Page>(row)];
}

// Counts from 1; 0 means closed, which `stepOn` turns into step 0.
std::int32_t today(Player& player) {
    const auto run = runOf(player, event);
    return run ? run->day() : 0;
}
// Rounds up: days 1 to 3 are step 1, and day 4 begins step 2.
std::int32_t stepOn(std::int32_t day) { return (day + festival::daysOfStep - 1) / festival::daysOfStep; }
std::int32_t stepOf(Player& player) { return stepOn(today(player)); }

// Now, and at this price.
template <class Page>
int take(Player& player, const FestivalRow& row, std::int64_t most, const std::vector<Cost>& price = {}) {
    return claim(player, {event, placeOf<Page>(row), most, row.awardList, price});
}

// --- single recharges: counted by the row of the step in which they were made ---

const Deeds recharges{[](Player& player, Deed deed, std::int64_t, std::int32_t diamonds) {
    if (deed != Deed::recharged || !runOf(player, event)) return;
    // The amount must match exactly: two recharges of half the price do not add up to one. The
    // deed is counted at once, because the step cannot be told later.
    for (const FestivalRow& row : rows<FestivalRecharges>())
        if (row.step() == stepOf(player) && row.gold == diamonds) ++pageOf(player, event).done[row.id];
}};

// More recharges than the row allows are counted but earn nothing. The empty page object only
// selects the overload.
std::int64_t earnedOn(EventPage& page, const FestivalRecharges&, const FestivalRow& row) {
    return std::min<std::int64_t>(page.done[row.id], row.count);
}
void fill(Player& player, FestivalRecharges::Reply& reply) {
    reply.step = stepOf(player);
    for (const FestivalRow& row : rows<FestivalRecharges>()) {
        const std::int32_t had = taken<FestivalRecharges>(player, row);
        // With a count of 3, two recharges made and one gift fetched, 2 are still to be had and 1
        // of them can be fetched now.
        reply.awards[row.id] = row.count - had;
        if (const std::int64_t earned = earnedOn(pageOf(player, event), FestivalRecharges(), row); earned > had)
            reply.canAwards[row.id] = static_cast<std::int32_t>(earned) - had;
    }
}

// --- tasks ---

std::int64_t earnedOn(EventPage& page, const FestivalTasks&, const FestivalRow& row) {
    // The comparison becomes 1 or 0, so a task is earned once at most.
    return progressIn(page, row.type, row.count) >= row.count;
}
void fill(Player& player, FestivalTasks::Reply& reply) {
    for (const FestivalRow& row : rows<FestivalTasks>()) {
        reply.countMap[row.id] = static_cast<std::int32_t>(progressIn(pageOf(player, event), row.type, row.count));
        if (taken<FestivalTasks>(player, row) > 0) reply.stateList[row.id] = FestivalTasks::taken;
    }
}

// --- what both bring, until their step is over ---

template <class Page>
std::vector<EventGift> giftsFor(Player& player, EventPage& page) {
    std::vector<EventGift> all;
    // Steps that have not begun are left out. `dayIn` is used instead of `today`, since the page
    // may be of a run that is over, and then the day of his last visit decides. The gifts of step
    // 2 can be fetched up to day 6.
    for (const FestivalRow& row : rows<Page>())
        if (row.step() <= stepOn(dayIn(player, page)))
            all.push_back({.row = placeOf<Page>(row),
                           .earned = earnedOn(page, Page(), row),
                           .items = row.awardList,
                           .lastDay = row.step() * festival::daysOfStep});
    return all;
}
// Both pages go into one list for the event; their rows stay apart thanks to `placeOf`. `claim`
// finds them by that number.
const EventGifts gifts{event, [](Player& player, EventPage& page) {
                           std::vector<EventGift> all = giftsFor<FestivalRecharges>(player, page);
                           std::ranges::copy(giftsFor<FestivalTasks>(player, page), std::back_inserter(all));
                           return all;
                       }};

// --- the shop: there is so much for everybody together ---

struct FestivalStock {
    std::int64_t begun{};
    std::map<std::int32_t, std::int32_t> sold;
    FIELDS(FestivalStock, begun, sold);
};
// The first to come in a later run empties the stock for all. The comparison is `>`, so that a
// page with an older beginning does not wipe what the present run has sold.
std::map<std::int32_t, std::int32_t>& sold(Player& player) {
    auto& stock = player.server().world.of<FestivalStock>();
    if (const std::int64_t begun = pageOf(player, event).begun; begun > stock.begun) stock = {begun, {}};
    return stock.sold;
}

void fill(Player& player, FestivalShop::Reply& reply) {
    reply.countMap = sold(player);
    for (const FestivalRow& row : rows<FestivalShop>())
        if (const std::int32_t had = taken<FestivalShop>(player, row)) reply.perCountMap[row.id] = had;
}
int buy(Player& player, const FestivalRow& row) {
    // The common stock is checked before anything is paid, and his own limit is left to `take`. A
    // sale is counted only when that succeeds, so a purchase that fails uses up nothing.
    if (sold(player)[row.id] >= row.count) return FestivalShop::soldOut;
    const int fault = take<FestivalShop>(player, row, row.person_count, {{money::diamonds, row.gold}});
    if (!fault) ++sold(player)[row.id];
    return fault;
}

// --- a gift for each day ---

FestivalDays::Sign signOf(Player& player, const FestivalRow& row) {
    // What was taken stays taken, whatever the day. Otherwise the day decides: the first gift of
    // step 2 belongs to day (2 - 1) * 3 + 1 = 4.
    if (taken<FestivalDays>(player, row) > 0) return FestivalDays::taken;
    const std::int32_t day = (row.step() - 1) * festival::daysOfStep + row.number(), now = today(player);
    return day == now ? FestivalDays::waiting : day < now ? FestivalDays::missed : FestivalDays::later;
}
void fill(Player& player, FestivalDays::Reply& reply) {
    reply.step = stepOf(player);
    for (const FestivalRow& row : rows<FestivalDays>()) reply.signMap[row.id] = signOf(player, row);
}
// Today's gift is free, and a missed one costs diamonds. As `answer` admits only rows of the
// current step, day 4 can be bought back on day 5, but day 3 cannot.
int takeDay(Player& player, const FestivalRow& row, std::int32_t type) {
    const FestivalDays::Sign sign = signOf(player, row);
    if (sign == FestivalDays::taken) return status::usedUp;
    if (type == FestivalDays::claim && sign == FestivalDays::waiting) return take<FestivalDays>(player, row, 1);
    if (type == FestivalDays::buyBack && sign == FestivalDays::missed)
        return take<FestivalDays>(player, row, 1, {{money::diamonds, row.gold}});
    return status::notUsable;
}

// --- requests ---

template <class Page>
int act(Player& player, const FestivalRow& row, std::int32_t type) {
    // Recharges and tasks name neither price nor limit here, since `claim` takes them from the
    // list in `gifts`. Only the daily gifts look at `type`.
    if constexpr (std::same_as<Page, FestivalShop>) return buy(player, row);
    else if constexpr (std::same_as<Page, FestivalDays>) return takeDay(player, row, type);
    else return claim(player, event, placeOf<Page>(row));
}

template <class Page>
void answer(Session& s, const typename Page::Ask& ask) {
    using Reply = typename Page::Reply;
    Player& player = s.player();
    if (!runOf(player, event)) return s.refuse<Reply>(status::notHere);
    Reply reply{.remainTime = secondsLeft(player, event)};
    // Asking for the state skips all this and changes nothing taken or sold.
    if (ask.type != Page::state) {
        const FestivalRow* row = rows<Page>().find(ask.index);
        if (!row || row->step() != stepOf(player)) return s.refuse<Reply>(status::notHere);
        if (const int fault = act<Page>(player, *row, ask.type)) return s.refuse<Reply>(fault);
        // The replies name this field differently; the test picks the one that exists when the
        // template is compiled.
        if constexpr (requires { reply.items; }) reply.items = row->awardList;
        else reply.itemList = row->awardList;
    }
    // Comes after the claim, so that the counts include what he has just got.
    fill(player, reply);
    s.reply(reply);
}

template <class Page>
std::int64_t waiting(Player& player) {
    EventPage& page = pageOf(player, event);
    return countWaiting(page, giftsFor<Page>(player, page));
}
std::int64_t giftOfTodayWaits(Player& player) {
    std::int64_t count = 0;
    // Missed days are not counted, because they cost something.
    for (const FestivalRow& row : rows<FestivalDays>()) count += signOf(player, row) == FestivalDays::waiting;
    return count;
}
// The shop has no mark, as nothing there is earned.
const EventMark marks[] = {{event, YEAR_CHARGE, waiting<FestivalRecharges>},
                           {event, YEAR_TASK, waiting<FestivalTasks>},
                           {event, YEAR_LOGIN, giftOfTodayWaits}};

const Handlers pages{on<FestivalRecharges::Ask>(answer<FestivalRecharges>),
                     on<FestivalTasks::Ask>(answer<FestivalTasks>), on<FestivalShop::Ask>(answer<FestivalShop>),
                     on<FestivalDays::Ask>(answer<FestivalDays>)};

}  // namespace
