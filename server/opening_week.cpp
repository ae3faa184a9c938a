// The seven days after the server has opened. What was done before a task's day counts, too, and nothing is lost that
// wasn't fetched on its own day.
#include "message/opening_week.hpp"

#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

using namespace property_index;

constexpr std::int32_t week = 1031;

struct Tables {
    Table<WeekTaskRow> tasks;
    // Tasks and sales share the page's `taken`: a task is kept there under its own id, a sale
    // under the id of its day. The two sets of ids must not overlap, or a purchase would mark a
    // task as taken.
    Table<WeekDayRow> days;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// 0 when the week isn't running for him. The requests then find no day to show or sell, as long as
// the days are numbered from 1.
std::int32_t today(Player& player) {
    const auto run = runOf(player, week);
    return run ? run->day() : 0;
}

// --- tasks ---

std::int64_t progressOf(Player& player, const EventPage& page, const WeekTaskRow& task) {
    constexpr std::int32_t level = 102, power = 103;  // as they are, whenever he came to them
    // Level and power are read from the player and capped at the goal: for a goal of 50, level 37
    // gives 37 and level 60 gives 50. The other types come from what the event's page has counted.
    switch (task.type) {
        case level: return std::min<std::int64_t>(player.level(), task.cons);
        case power: return std::min(player.property(POWER), task.cons);
        default: return progressIn(page, task.type, task.cons);
    }
}

// What the client gets for a task: taken, waiting to be fetched, or else how far he is. The check
// for taken comes first, because a fetched task still has its goal reached.
std::int32_t stateOf(Player& player, const WeekTaskRow& task) {
    EventPage& page = pageOf(player, week);
    if (page.taken[task.id] > 0) return WeekReply::taken;
    const std::int64_t progress = progressOf(player, page, task);
    if (progress >= task.cons) return WeekReply::waiting;
    // Only counted tasks show a number on the way; the others stay at 0 until they are done.
    return task.ctype == WeekTaskRow::counted ? static_cast<std::int32_t>(progress) : 0;
}

// An id that the table of tasks doesn't have is left out.
std::map<std::int32_t, std::int32_t> tasksOf(Player& player, const WeekDayRow& day) {
    std::map<std::int32_t, std::int32_t> states;
    for (const std::int32_t id : day.open_tasks)
        if (const WeekTaskRow* task = tables().tasks.find(id)) states[id] = stateOf(player, *task);
    return states;
}

// Lists the tasks of all days that have come, each with whether its goal is reached. Earlier days
// stay in the list, so their gifts can still be fetched.
const EventGifts gifts{week, [](Player& player, EventPage& page) {
                           std::vector<EventGift> all;
                           for (const WeekDayRow& day : tables().days) {
                               // The day is reckoned from the page that was handed in, not from
                               // `today`. A task of a later day isn't offered, even if its goal is
                               // reached already.
                               if (day.id > dayIn(player, page)) continue;
                               for (const std::int32_t id : day.open_tasks)
                                   if (const WeekTaskRow* task = tables().tasks.find(id))
                                       all.push_back({id, progressOf(player, page, *task) >= task->cons, task->awards});
                           }
                           return all;
                       }};

// --- what is sold: its rows are the days ---

std::int32_t boughtOn(Player& player, const WeekDayRow& day) { return pageOf(player, week).taken[day.id]; }

// It doesn't beckon to an empty purse.
bool saleWaits(Player& player, const WeekDayRow& day) {
    // Something waits here only while the limit isn't used up and he has the diamonds for one
    // purchase.
    const WeekDayRow::Sale sale = day.sale();
    return boughtOn(player, day) < sale.limit && player.money(money::diamonds) >= sale.price;
}

// For each day that has come, how many things he could fetch or buy. A day with nothing waiting is
// in the map, too, with 0.
std::map<std::int32_t, std::int32_t> waitingOn(Player& player) {
    std::map<std::int32_t, std::int32_t> waiting;
    for (const WeekDayRow& day : tables().days) {
        if (day.id > today(player)) continue;
        const auto tasks = tasksOf(player, day);
        const auto claimable =
            std::ranges::count(tasks, WeekReply::waiting, [](const auto& task) { return task.second; });
        // The sale adds one at most: two tasks to fetch and a sale he can afford make 3.
        waiting[day.id] = static_cast<std::int32_t>(claimable) + saleWaits(player, day);
    }
    return waiting;
}

// --- requests ---

void list(Session& s, const WeekAsk& ask) {
    Player& player = s.player();
    const std::int32_t now = today(player);
    // A request for 0 means today. Past days may be looked at, later ones are refused.
    const WeekDayRow* day = tables().days.find(ask.dayType == 0 ? now : ask.dayType);
    if (!day || day->id > now) return s.refuse<WeekReply>(status::notHere);
    s.reply(WeekReply{now, secondsLeft(player, week), tasksOf(player, *day), waitingOn(player)});
}

void take(Session& s, const WeekTaskAsk& ask) {
    Player& player = s.player();
    // The claim comes before the answer is put together, so `waitingOn` no longer counts this
    // task. The row's awards are read without a check, which rests on `claim` refusing ids that
    // aren't among `gifts`.
    if (const int fault = claim(player, week, ask.taskId)) return s.refuse<WeekTaskReply>(fault);
    s.reply(
        WeekTaskReply{{{ask.taskId, WeekReply::taken}}, waitingOn(player), tables().tasks.find(ask.taskId)->awards});
}

void listSales(Session& s, const WeekSalesAsk&) {
    WeekSalesReply reply;
    for (const WeekDayRow& day : tables().days)
        if (day.id <= today(s.player())) reply.itemStateList.push_back({day.id, {boughtOn(s.player(), day)}});
    s.reply(reply);
}

void buy(Session& s, const WeekBuyAsk& ask) {
    Player& player = s.player();
    const WeekDayRow* day = tables().days.find(ask.regDay);
    // Only days to come are refused; what an earlier day sold can still be bought up to its limit.
    if (!day || day->id > today(player)) return s.refuse<WeekBuyReply>(status::notHere);
    const WeekDayRow::Sale sale = day->sale();
    const ItemEntries items{sale.item};
    // The purchase is booked under the day's id, the row that `boughtOn` reads.
    if (const int fault = claim(player, {week, day->id, sale.limit, items, {{money::diamonds, sale.price}}}))
        return s.refuse<WeekBuyReply>(fault);
    s.reply(WeekBuyReply{boughtOn(player, *day), items});
}

const EventMark marks[] = {{week, NEWBIE_OPEN, [](Player&) -> std::int64_t { return 1; }},
                           {week, NEWBIE_RED, [](Player& player) {
                                std::int64_t sum = 0;
                                // The sum over all days, so the mark goes out only when no day has
                                // anything left.
                                for (const auto& [day, waiting] : waitingOn(player)) sum += waiting;
                                return sum;
                            }}};

const Handlers days{on<WeekAsk>(list), on<WeekTaskAsk>(take, {NEWBIE_RED}), on<WeekSalesAsk>(listSales),
                    on<WeekBuyAsk>(buy, {NEWBIE_RED})};

}  // namespace
