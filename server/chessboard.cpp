// The chessboard: whoever reaches its end begins anew.
#include "message/chessboard.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"
#include "server/mail.hpp"

namespace {

constexpr std::int32_t event = 1049, thrown = 0, square = 0;  // `taken` and `done` of its page

struct Tables {
    Table<ChessSquareRow> squares;
    Table<ChessTierRow> tiers;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// The last tier that fits replaces those before it and isn't added to them, so the table must rise
// by `gold`. With tiers of 100 for 1 throw and 500 for 3, paying 600 gives 3.
std::int64_t throwsFor(std::int64_t diamonds) {
    std::int64_t throws = 0;
    for (const ChessTierRow& tier : tables().tiers)
        if (tier.gold <= diamonds) throws = tier.times;
    return throws;
}
// Each payment is measured by itself: two of 100 count as twice the tier of 100, not as one
// payment of 200.
std::int64_t throwsPaid(const EventPage& page) {
    std::int64_t throws = 0;
    for (const auto& [diamonds, times] : page.paid) throws += times * throwsFor(diamonds);
    return throws;
}
// All throws ever earned in this event, used ones included. `taken` only grows beside it, and the
// difference is what is left.
std::int64_t throwsEarned(const EventPage& page) {
    return eventValue("checkerboard_free_times").integer() + throwsPaid(page);
}
std::int32_t throwsLeft(EventPage& page) { return static_cast<std::int32_t>(throwsEarned(page) - page.taken[thrown]); }

ChessReply throwFrom(std::int32_t step) {
    ChessReply reply{.curChessNum = static_cast<std::int32_t>(chance(chessThrow)) + 1};
    // The end can't be passed: a throw that leads too far stops on the last square.
    reply.curStep = std::min(chessSquares, step + reply.curChessNum);
    const ChessSquareRow* there = tables().squares.find(reply.curStep);
    // A moving square carries him on once. `there` then means the square of arrival, whose prize
    // counts, but if that one moves too, it isn't followed.
    if (there && there->grid_type == ChessSquareRow::moves)
        there = tables().squares.find(reply.curStep += static_cast<std::int32_t>(there->amount));
    if (there && there->mid > 0) reply.items.push_back({.mId = there->mid, .amount = there->amount});
    return reply;
}

void play(Session& s, const ChessAsk& ask) {
    Player& player = s.player();
    if (!runOf(player, event)) return s.refuse<ChessReply>(status::notHere);
    EventPage& page = pageOf(player, event);
    ChessReply reply{.curStep = static_cast<std::int32_t>(page.done[square])};
    if (ask.type == ChessAsk::draw) {
        // The throw comes before the claim because its prizes are part of it. If the claim is
        // refused, the new square isn't stored and the throw is lost without a trace.
        reply = throwFrom(reply.curStep);
        if (const int fault = claim(player, {event, thrown, throwsEarned(page), reply.items}))
            return s.refuse<ChessReply>(fault);
        // The last square is stored as 0, the start, while the reply still shows the end.
        page.done[square] = reply.curStep % chessSquares;
    }
    reply.times = throwsLeft(page);
    reply.actLastTime = secondsLeft(player, event);
    s.reply(reply);
}

// What he has recharged for is thrown for him.
const EventEnd end{event, [](Player& player, const EventPage& was) {
                       constexpr std::int32_t thrownForHim = 100056;
                       // `throwsLeft` wants a page it could change, so it gets a copy.
                       EventPage page = was;
                       // Free throws that weren't used lapse. With 3 free, 5 paid and 1 taken, 7
                       // are left but only 5 are thrown.
                       const std::int64_t left = std::min<std::int64_t>(throwsLeft(page), throwsPaid(page));
                       auto step = static_cast<std::int32_t>(page.done[square]);
                       ItemEntries won;
                       for (std::int64_t time = 0; time < left; ++time) {
                           const ChessReply one = throwFrom(step);
                           step = one.curStep % chessSquares;
                           std::ranges::copy(one.items, std::back_inserter(won));
                       }
                       if (!won.empty()) sendMail(player, thrownForHim, {{"times", toText(left)}}, {}, merged(won));
                   }};

const EventMark mark{event, property_index::CHESSBOARD_RP,
                     [](Player& player) -> std::int64_t { return throwsLeft(pageOf(player, event)); }};

const Handlers board{on<ChessAsk>(play, {property_index::CHESSBOARD_RP})};

}  // namespace
