// Diamonds that come out of the ice as more.
#include "message/diamond_ice.hpp"

#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

// Offers a row of exchanges on each day of the event, each giving diamonds for diamonds, with a
// wait after it. What was made is counted in `taken` under day and number, while the wait is kept
// once for the whole event in `done`. Both asks go through one answer, which exchanges if asked to
// and then reports the state.
constexpr std::int32_t event = 1019, readyAt = 0, waits = 1;  // and `done` of its page: until when, and how long

const DiamondIceRow* rowOf(std::int32_t day) {
    struct Tables {
        Table<DiamondIceRow> days;
    };
    return engine().files().kept<Tables>().days.find(day);
}

std::int32_t today(Player& player) {
    const auto run = runOf(player, event);
    // Day 0 stands for no run, and the lookup is to find no row for it.
    return run ? run->day() : 0;
}
// Exchange 2 of day 3 is kept in row 302. Numbers count from 0 and must stay below 100, or they
// would run into the next day.
std::int32_t placeOf(const DiamondIceRow& day, std::int32_t number) { return day.id * 100 + number; }

std::int32_t madeOn(Player& player, const DiamondIceRow& day) {
    // Exchanges are made in order, so the first empty row ends the count.
    std::int32_t made = 0;
    while (pageOf(player, event).taken[placeOf(day, made)] > 0) ++made;
    return made;
}

DiamondIceReply stateOf(Player& player, const DiamondIceRow& day, DiamondIceReply::Type type) {
    auto& done = pageOf(player, event).done;
    const std::int64_t now = GameServer::now();
    const std::int32_t made = madeOn(player, day);
    const bool isOver = made == std::ssize(day.costStatus);
    // When the day's exchanges are used up, the time shown runs to midnight, when the next day
    // brings new ones.
    return {day.id, made, isOver ? nextMidnight(now) - now : leftUntil(done[readyAt], done[waits], now), type};
}

int exchange(Player& player, const DiamondIceRow& day) {
    const DiamondIceReply state = stateOf(player, day, DiamondIceReply::exchanged);
    // This also stops a day that is used up, because its time to midnight is above 0. The count
    // below is therefore a valid index.
    if (state.remainTime > 0) return status::notYet;
    const auto number = static_cast<std::size_t>(state.count);
    const auto& time = day.costStatus[number];
    // Of each pair, entry 0 is the price and entry 1 what comes back.
    const ItemEntries won = inDiamonds(time.at(1));
    const Claim one{event, placeOf(day, state.count), 1, won, {{money::diamonds, time.at(0)}}};
    if (const int fault = claim(player, one)) return fault;
    auto& done = pageOf(player, event).done;
    // The list of waits may be shorter than that of the exchanges; past its end there is no wait.
    done[waits] = number < day.wait.size() ? day.wait[number] : 0;
    done[readyAt] = GameServer::now() + done[waits];
    return 0;
}

template <class Ask>
void answer(Session& s, const Ask&) {
    constexpr bool isExchange = std::same_as<Ask, DiamondIceExchangeAsk>;
    const DiamondIceRow* day = rowOf(today(s.player()));
    if (!day) return s.refuse<DiamondIceReply>(status::notHere);
    if (const int fault = isExchange ? exchange(s.player(), *day) : 0) return s.refuse<DiamondIceReply>(fault);
    // Built after the exchange, with the new count and the new wait.
    s.reply(stateOf(s.player(), *day, isExchange ? DiamondIceReply::exchanged : DiamondIceReply::state));
}

const Handlers ice{on<DiamondIceAsk>(answer), on<DiamondIceExchangeAsk>(answer)};

}  // namespace
