// The evolution palaces: packs for diamonds, a few of each a day.
#include "message/palace.hpp"

#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

template <class Palace>
const Table<PalacePackRow>& packs() {
    // Declared inside the template, so each palace has a type of its own here and `kept` is asked
    // for a different one each time.
    struct Tables {
        Table<PalacePackRow> packs{Palace::packs};
    };
    return engine().files().kept<Tables>().packs;
}

template <class Palace>
void show(Session& s, const typename Palace::Ask&) {
    const std::int64_t now = GameServer::now();
    typename Palace::Reply reply{.lastTime = secondsLeft(s.player(), Palace::event),
                                 .todayTime = nextMidnight(now) - now};
    // What is left today: 5 allowed and 2 bought leave 3.
    for (const PalacePackRow& pack : packs<Palace>())
        reply.canBuys[pack.id] = pack.count - pageOf(s.player(), Palace::event).taken[pack.id];
    s.reply(reply);
}

template <class Palace>
void sell(Session& s, const typename Palace::BuyAsk& ask) {
    using Reply = typename Palace::BuyReply;
    const PalacePackRow* pack = packs<Palace>().find(ask.buyId);
    if (!pack) return s.refuse<Reply>(status::notHere);
    // Bought under the pack's id, the same row of `taken` that `show` subtracts, with the pack's
    // count as the limit.
    const Claim one{Palace::event, pack->id, pack->count, pack->gifts, {{money::diamonds, pack->price}}};
    if (const int fault = claim(s.player(), one)) return s.refuse<Reply>(fault);
    s.reply(Reply{pack->gifts});
}

const NewDays restocked{[](Player& player) {
    // This makes the limits daily: `taken` is emptied for both palaces, so every pack can be
    // bought up to its full count again. Anything else kept in `taken` of these events would be
    // lost each day, too.
    for (const std::int32_t palace : {LimitedPalace::event, OpeningPalace::event}) pageOf(player, palace).taken.clear();
}};

const Handlers palaces{on<LimitedPalace::Ask>(show<LimitedPalace>), on<LimitedPalace::BuyAsk>(sell<LimitedPalace>),
                       on<OpeningPalace::Ask>(show<OpeningPalace>), on<OpeningPalace::BuyAsk>(sell<OpeningPalace>)};

}  // namespace
