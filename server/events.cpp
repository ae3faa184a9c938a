/*
 * Decides when an activity runs for a player, keeps his page of it, hands out its gifts and
 * settles it at the end. runOf works out the run from the player's own runs or from the day the
 * server opened. pageOf compares that with the page it keeps and, if they differ, lets turn mail
 * what was left behind, settle the old page and put it away. This happens when somebody asks, on
 * updates and at midnight. Gifts, marks and ends are registered through the constructors at the
 * end, and claim is where something is taken from a page.
 */
#include "server/events.hpp"

#include <set>
#include <sstream>

#include "message/activities.hpp"
#include "message/rules/event_days.hpp"
#include "message/shop.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/mail.hpp"
#include "server/offers.hpp"
#include "server/task_kinds.hpp"

namespace {

struct Tables {
    Table<EventDaysRow> days;
    Table<ActivityRow> activities;
    Table<TaskKindRow> kinds{"event_kind"};  // by activity * 1000 + type, for the same type means another thing in each
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// --- when ---

struct Opening {
    std::int64_t at{};
    FIELDS(Opening, at);
};

// A run noted here goes before the one in the table.
struct OwnRuns {
    std::map<std::int32_t, std::int64_t> begun;  // by activity
    bool again{};                                // each follows the one before, and the table's days don't count
    FIELDS(OwnRuns, begun, again);
};

std::optional<EventRun> runSince(std::int64_t first, std::int32_t days, std::int32_t every) {
    // 0 days means without end; the client then hears of 999 days, however long it has been
    // running.
    if (days == 0) return today() < first ? std::nullopt : std::optional(EventRun{first, 999 * aDay});
    const auto span = eventSpan(first, days, every, today());
    if (!span || today() < span->first) return {};
    const std::int64_t leftOfToday = nextMidnight(GameServer::now()) - GameServer::now();
    // The end is the first day after the run, hence the - 1. For a run from 100 to an end of 103,
    // on day 101 at 18:00, that is 6 hours of today and one full day.
    return EventRun{span->first, leftOfToday + (span->end - 1 - today()) * aDay};
}

// --- pages ---

struct EventPages {
    // Held by pointer, so that a page stays where it is when others are added: callers keep
    // references to it while they go on.
    std::vector<std::shared_ptr<EventPage>> all;
    std::vector<EventPage> over;  // the latest: a clock that was wrong comes to their days again
    FIELDS(EventPages, all, over);
};
// A new page has begun at 0, which means that no run belongs to it.
EventPage& keptPage(Player& player, std::int32_t event) {
    auto& pages = player.state<EventPages>().all;
    const auto page = std::ranges::find_if(pages, [=](const auto& one) { return one->event == event; });
    if (page != pages.end()) return **page;
    return *pages.emplace_back(std::make_shared<EventPage>(EventPage{event}));
}

void putAway(Player& player, EventPage&& page) {
    constexpr std::ptrdiff_t kept = 2;  // of each activity
    auto& over = player.state<EventPages>().over;
    // A run has one copy here. If two others of this activity are kept already, the older goes; it
    // is found first because new ones are added at the back.
    std::erase_if(over, [&](const EventPage& one) { return one.event == page.event && one.begun == page.begun; });
    if (std::ranges::count(over, page.event, &EventPage::event) == kept)
        over.erase(std::ranges::find(over, page.event, &EventPage::event));
    over.push_back(std::move(page));
}
// A page that comes back brings along what was taken and whether it was settled, so neither
// happens a second time.
EventPage pageFor(Player& player, std::int32_t event, std::int64_t begun) {
    for (const EventPage& one : player.state<EventPages>().over)
        if (one.event == event && one.begun == begun) return one;
    return {event, begun};
}

// --- gifts ---

struct Gifts {
    std::int32_t event;
    std::vector<EventGift> (*all)(Player&, EventPage&);
    std::int32_t letter;
};
// A static inside a function exists as soon as it is first used, so registering works whichever
// file's objects are constructed first. The same holds for ends and marks.
std::vector<Gifts>& gifts() {
    static std::vector<Gifts> all;
    return all;
}
std::vector<EventGift> giftsOn(Player& player, EventPage& page) {
    const auto own = std::ranges::find(gifts(), page.event, &Gifts::event);
    return own == gifts().end() ? std::vector<EventGift>() : own->all(player, page);
}
bool isOver(const EventGift& gift, const EventPage& page, std::int64_t day) {
    // With a begin on day 100 and a lastDay of 3, it can be had on 100, 101 and 102 and is over on
    // 103. A lastDay of 0 sets no limit of its own.
    return gift.lastDay > 0 && page.begun + gift.lastDay <= day;
}

// What he has earned and never fetched, on the first day on which it is too late. What was over before was settled
// then: he can't earn it afterwards.
void sendLeftBehind(Player& player, EventPage& page, std::int64_t day, bool runIsOver) {
    if (!hasOpened(player, page.event)) return;
    ItemEntries left;
    for (const EventGift& gift : giftsOn(player, page)) {
        // Over today but not yet yesterday, so it is sent on one day only: in a run from 100 a
        // gift with lastDay 3 goes out on 103 and not again on 104, nor when the run ends later.
        const bool endsNow = (runIsOver || isOver(gift, page, day)) && !isOver(gift, page, day - 1);
        if (!endsNow) continue;
        // Raises taken on the page itself, so a page that returns doesn't pay again. Earned 3
        // times and taken once, the items go into the letter twice.
        for (std::int32_t& taken = page.taken[gift.row]; taken < gift.earned; ++taken) {
            std::ranges::copy(gift.items, std::back_inserter(left));
            if (gift.onTop) gift.onTop(player);
        }
    }
    if (left.empty()) return;
    const ActivityRow* activity = tables().activities.find(page.event);
    // It is found for certain: something is left only if a registered list of gifts has named it.
    const auto own = std::ranges::find(gifts(), page.event, &Gifts::event);
    sendMail(player, own->letter, {{"what", activity ? activity->name : ""}}, {}, left);
}

// --- the end ---

struct End {
    // Either settle is set, for one player's page, or settleAll, for a ranking; there only names
    // the one player concerned, and null means everybody.
    std::int32_t event;
    void (*settle)(Player&, const EventPage& was);
    void (*settleAll)(GameServer&, const Player* only, std::int64_t at){};
};
std::vector<End>& ends() {
    static std::vector<End> all;
    return all;
}

struct SettledRuns {
    std::map<std::int32_t, std::int64_t> begun;  // the last one that was settled for everybody, by activity
    FIELDS(SettledRuns, begun);
};
// Asking notes the run as settled, so the second question about the same run gets false. Runs
// older than the last one settled count as done, too.
bool isFirst(GameServer& server, const EventPage& was) {
    std::int64_t& last = server.world.of<SettledRuns>().begun[was.event];
    return last < was.begun && (last = was.begun);
}
// The run of the server itself, if this was his part in it.
std::optional<EventSpan> runForAll(GameServer& server, const EventPage& was) {
    // Nothing if the table gives no day, or if his page began on another day than the server's
    // run: then it was a run of his own.
    const EventDaysRow* row = tables().days.find(was.event);
    if (!row || row->day == 0) return {};
    const auto span = eventSpan(dayNumber(openedAt(server)) + row->day - 1, row->days, row->every, was.begun);
    return span && span->first == was.begun ? span : std::nullopt;
}
void settleAll(GameServer& server, const End& end, const EventPage& was, const Player& player, std::int64_t at) {
    const auto run = runForAll(server, was);
    if (!run) return end.settleAll(server, &player, at);
    const bool isOver = run->end <= today();  // not when only he has begun anew
    // The order matters: isFirst notes the run, so it may be asked only when the run is really
    // over. Otherwise the first player to leave early would use up the settlement for everybody.
    if (isOver && isFirst(server, was)) end.settleAll(server, nullptr, at);
}

void turn(Player& player, EventPage& page, std::int64_t begun, std::int64_t at = GameServer::now()) {
    // The page gets its new begin before anything is settled, so a pageOf called on the way from
    // here finds the new run and doesn't turn the page again.
    EventPage was = std::exchange(page, EventPage{page.event, begun});
    if (was.begun == 0) return;
    guarded("what was left behind", [&] { sendLeftBehind(player, was, dayNumber(at), true); });
    const bool hasBegun =
        was.begun <= dayNumber(at);  // else a wrong clock has shown it, and its days are still to come
    for (const End& end : ends()) {
        if (end.event != page.event || was.isSettled || !hasBegun) continue;
        guarded("the end of an activity", [&] {
            if (end.settle) end.settle(player, was);
            else settleAll(player.server(), end, was, player, at);
        });
        player.server().changed();
    }
    // A page that was shown too early stays unsettled, so it can still be settled when its days
    // have really passed.
    was.isSettled = was.isSettled || hasBegun;
    putAway(player, std::move(was));
}

std::int64_t endOf(const EventPage& page) {  // the first day without it; 0: there is none
    const std::int32_t days = daysOf(page.event);
    return days > 0 ? page.begun + days : 0;
}

// Whoever comes back later finds it settled as it stood.
const Midnights over{[](GameServer& server, std::int64_t midnight) {
    for (auto& [account, player] : server.players()) {
        const std::int64_t day = dayNumber(midnight);
        // A copy of the list, for settling may add pages while this loop runs; the pointers still
        // lead to the same pages.
        const auto pages = player.state<EventPages>().all;
        for (const auto& page : pages) {
            if (page->begun == 0) continue;
            // The midnight is passed on instead of the present time, so that all is settled for
            // the same day even if this runs late. Pages that go on may still have gifts whose own
            // last day is over.
            if (const std::int64_t end = endOf(*page); end > 0 && end <= day) turn(player, *page, 0, midnight);
            else guarded("what was left behind", [&] { sendLeftBehind(player, *page, day, false); });
        }
    }
}};

const Deeds counting{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) {
    // A kind belongs to the activity in its id divided by 1000: 1024003 counts for 1024, and only
    // while that runs for him.
    for (const TaskKindRow* kind : kindsOf(deed, which, tables().kinds))
        if (const std::int32_t event = kind->id / 1000; runOf(player, event))
            kind->add(pageOf(player, event).done, count);
    if (deed != Deed::recharged) return;
    // Every running activity notes the payment on its own page, by the number of diamonds;
    // recharged() adds them up.
    for (const EventDaysRow& event : tables().days)
        if (runOf(player, event.id)) ++pageOf(player, event.id).paid[which];
}};

// --- what the client hears ---

struct Mark {
    // Several activities may share a property; their numbers are added together. Without a
    // function of its own, a mark counts the gifts that wait.
    std::int32_t event, property;
    std::int64_t (*waiting)(Player&);
};
std::vector<Mark>& marks() {
    static std::vector<Mark> all;
    return all;
}

std::int64_t waitingFor(Player& player, const Mark& mark) {
    if (mark.waiting) return mark.waiting(player);
    EventPage& page = pageOf(player, mark.event);
    return countWaiting(page, giftsOn(player, page));
}

bool limitedHubIsOpen(Player& player) {
    for (const ActivityRow& row : tables().activities)
        if (row.active_type == ActivityRow::limited && runOf(player, row.id)) return true;
    return false;
}

const Updates telling{[](Player& player) {
    // Called for what it does, not for what it returns: a page whose run has changed is turned
    // here and so settled, even if the client asks for nothing.
    for (const End& end : ends()) pageOf(player, end.event);
    std::map<std::int32_t, std::int64_t> now{{property_index::RICHRANK, limitedHubIsOpen(player)}};
    // A closed activity adds 0 instead of being left out, or its mark would stay on after the end.
    for (const Mark& mark : marks())
        now[mark.property] += runOf(player, mark.event) && hasOpened(player, mark.event) ? waitingFor(player, mark) : 0;
    std::vector<Property> changes;
    for (const auto& [property, value] : now)
        if (player.property(property) != value) changes.push_back({property, value});
    if (!changes.empty()) player.setProperties(changes);
}};

const Handlers switches{on<ActivitiesAsk>([](Session& s, const ActivitiesAsk&) {
    ActivitiesReply reply{.openServerTime = openedAt(s.server)};
    for (const EventDaysRow& event : tables().days)
        reply.acts[event.id] = runOf(s.player(), event.id) ? ActivitiesReply::open : ActivitiesReply::closed;
    s.reply(reply);
})};

// --- by hand ---

const Commands commands{{"event", "ID: it begins today, for this player", [](Session& s, std::istream& words) {
                             std::int32_t event = 0;
                             words >> event;
                             if (!tables().days.find(event)) return print("there is no activity ", event);
                             begin(s.player(), event);
                         }}};

// Of two that stand side by side under one name, the first.
const SeasonedPlayers seesAll{[](Player& player) {
    // Set before the runs begin: from now on runOf repeats each of them without a pause, and end
    // starts them anew.
    player.state<OwnRuns>().again = true;
    std::set<std::pair<std::int32_t, std::string>> seen;  // by the hub that lists it
    for (const EventDaysRow& event : tables().days)
        if (const ActivityRow* row = tables().activities.find(event.id);
            !row || seen.emplace(row->active_type, row->name).second)
            begin(player, event.id);
}};

}  // namespace

std::int64_t today() { return dayNumber(GameServer::now()); }
std::int32_t EventRun::day() const { return static_cast<std::int32_t>(today() - begun) + 1; }

std::int64_t openedAt(GameServer& server) {
    std::int64_t& at = server.world.of<Opening>().at;
    // The first question fixes the moment for good, and the days in the table count from it; 0
    // means that nobody has asked yet.
    if (at == 0) at = GameServer::now();
    return at;
}

std::optional<EventRun> runOf(Player& player, std::int32_t event) {
    const EventDaysRow* row = tables().days.find(event);
    if (!row) return {};
    const OwnRuns& own = player.state<OwnRuns>();
    // His own run comes first. When it is over and again isn't set, the server's run is looked at
    // after all.
    if (const auto begun = own.begun.find(event); begun != own.begun.end())
        if (const auto run = runSince(begun->second, row->days, own.again ? row->days : 0)) return run;
    if (row->day == 0 || own.again) return {};  // only for whom it was begun
    // Day 1 is the day of the opening: for a server opened on day 500, a row with day 3 begins on
    // 502.
    return runSince(dayNumber(openedAt(player.server())) + row->day - 1, row->days, row->every);
}

std::int32_t daysOf(std::int32_t event) {
    const EventDaysRow* row = tables().days.find(event);
    // An unknown activity looks like an endless one here: both give 0, which endOf takes as having
    // no end.
    return row ? row->days : 0;
}

std::int64_t secondsLeft(Player& player, std::int32_t event) {
    const auto run = runOf(player, event);
    return run ? run->secondsLeft : 0;
}

void begin(Player& player, std::int32_t event) {
    player.state<OwnRuns>().begun[event] = today();
    // Turned directly and not by pageOf, which would bring back a page put away under the same
    // day: whoever begins twice in a day starts with an empty one.
    turn(player, keptPage(player, event), today());
}

void end(Player& player, std::int32_t event) {
    OwnRuns& own = player.state<OwnRuns>();
    // With again set, ending means beginning anew today.
    if (own.again) return begin(player, event);
    own.begun.erase(event);
    turn(player, keptPage(player, event), 0);
}

std::int64_t EventPage::recharged() const {
    std::int64_t sum = 0;
    // Widened before multiplying, so that the product doesn't overflow. Twice 60 and once 300 make
    // 420.
    for (const auto& [diamonds, times] : paid) sum += std::int64_t{diamonds} * times;
    return sum;
}

EventPage& pageOf(Player& player, std::int32_t event) {
    const auto run = runOf(player, event);
    EventPage& page = keptPage(player, event);
    if (const std::int64_t begun = run ? run->begun : 0; page.begun != begun) {
        EventPage next = pageFor(player, event, begun);  // before another is put away in its place
        turn(player, page, begun);
        // Usually this is an empty page; if the clock has gone back, it is the one he had in that
        // run. The page is replaced in place, so references to it now show the new run.
        page = std::move(next);
    }
    return page;
}

std::int32_t dayIn(Player& player, const EventPage& page) {
    return static_cast<std::int32_t>(player.today() - page.begun) + 1;
}

// Today counts as soon as he asks for anything.
std::int32_t daysHere(Player& player, EventPage& page) {
    constexpr std::int32_t count = 1, last = 2;  // `done`
    const std::int64_t day = player.today();
    // Notes today and compares it with the last day noted, so asking twice a day counts once:
    // asked on days 100, 100 and 102, the count goes 1, 1, 2.
    if (std::exchange(page.done[last], day) != day) ++page.done[count];
    return static_cast<std::int32_t>(page.done[count]);
}

std::int64_t progressIn(const EventPage& page, std::int32_t type, std::int64_t total) {
    const TaskKindRow* kind = tables().kinds.find(page.event * 1000 + type);
    // A type that the table doesn't know has no progress, rather than being an error.
    return kind ? kind->progress(page.done, total) : 0;
}

std::vector<EventGift> giftsOf(Player& player, std::int32_t event) {
    return runOf(player, event) ? giftsOn(player, pageOf(player, event)) : std::vector<EventGift>();
}

std::int64_t countWaiting(EventPage& page, const std::vector<EventGift>& gifts) {
    // Counts rows, not times: a gift earned three times and taken once is one that waits. What
    // claim would refuse because its last day is over isn't counted.
    return std::ranges::count_if(gifts, [&](const EventGift& gift) {
        return gift.earned > page.taken[gift.row] && !isOver(gift, page, today());
    });
}

std::map<std::int32_t, std::int32_t> giftStates(Player& player, std::int32_t event, std::int32_t waiting,
                                                std::int32_t taken) {
    std::map<std::int32_t, std::int32_t> states;
    EventPage& page = pageOf(player, event);
    for (const EventGift& gift : giftsOf(player, event))
        if (gift.earned > 0) states[gift.row] = page.taken[gift.row] < gift.earned ? waiting : taken;
    return states;
}

int claim(Player& player, std::int32_t event, std::int32_t row, std::int32_t times) {
    const std::vector<EventGift> all = giftsOf(player, event);
    const auto gift = std::ranges::find(all, row, &EventGift::row);
    if (gift == all.end() || isOver(*gift, pageOf(player, event), today())) return status::notHere;
    // What was earned is the limit, and there are no costs; whether times fits is checked there.
    if (const int fault = claim(player, {event, row, gift->earned, gift->items, {}, times})) return fault;
    // Only after the claim has succeeded, and once for each time it was fetched.
    for (std::int32_t time = 0; gift->onTop && time < times; ++time) gift->onTop(player);
    return 0;
}

// Checks come first, and the charge is the last step that can fail, so a refusal leaves page, bag
// and purse as they were.
int claim(Player& player, const Claim& one) {
    if (!runOf(player, one.event)) return status::notHere;
    if (!hasOpened(player, one.event)) return status::notUsable;
    std::int32_t& taken = pageOf(player, one.event).taken[one.row];
    // Earned 3 times and taken once, 2 more are allowed and 3 are refused. The refusal is usedUp
    // if something was taken before, else notUsable.
    if (one.times < 1 || one.times > one.earned - taken) return taken > 0 ? status::usedUp : status::notUsable;
    const ItemEntries items = repeated(one.items, one.times);
    if (!hasRoom(player, items)) return status::bagFull;
    std::vector<Cost> costs = one.costs;
    for (Cost& cost : costs) cost.amount *= one.times;
    if (const int fault = charge(player, costs)) return fault;
    taken += one.times;
    player.give(items);
    // Gifts without a price don't count as bought.
    if (!costs.empty()) happened(player, Deed::goodsBought, one.times, shop_id::events);
    return 0;
}

EventGifts::EventGifts(std::int32_t event, std::vector<EventGift> (*all)(Player&, EventPage&), std::int32_t letter) {
    gifts().push_back({event, all, letter});
}
EventMark::EventMark(std::int32_t event, std::int32_t property, std::int64_t (*waiting)(Player&)) {
    marks().push_back({event, property, waiting});
}
EventEnd::EventEnd(std::int32_t event, void (*settle)(Player&, const EventPage&)) { ends().push_back({event, settle}); }
EventEnd::EventEnd(std::int32_t event, void (*settleAll)(GameServer&, const Player*, std::int64_t)) {
    // settle stays null, and by that turn knows that settleAll is meant.
    ends().push_back({event, {}, settleAll});
}
