// Wheels that are turned for one of each of four tokens.
#include "message/rules/token_wheel.hpp"

#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

// Starts from the cap `turnsAtOnce` and sinks to the smallest count held, so lacking even one kind
// of token gives 0.
std::int64_t turnsFor(Player& player) {
    std::int64_t turns = turnsAtOnce;
    for (const ItemId token : wheelTokens()) turns = std::min(turns, player.held(token));
    return turns;
}

template <class Wheel>
void turn(Session& s, const typename Wheel::DrawAsk& ask) {
    using Reply = typename Wheel::DrawReply;
    Player& player = s.player();
    if (!runOf(player, Wheel::event)) return s.refuse<Reply>(status::notHere);
    // A playType of 1 takes as many turns as the tokens allow: with 3 of the scarcest it makes 3
    // turns instead of refusing. Anything else is a single turn.
    const std::int64_t turns = std::min<std::int64_t>(turnsFor(player), ask.playType == 1 ? turnsAtOnce : 1);
    if (turns < 1) return s.refuse<Reply>(status::tooFewItems);
    if (!hasRoom(player)) return s.refuse<Reply>(status::bagFull);  // whatever comes
    const std::vector<WheelField> fields = wheelFields(Wheel::event);
    std::vector<std::int32_t> weights;
    for (const WheelField& field : fields) weights.push_back(field.weight);
    Reply reply;
    // `gotIndex` is overwritten by each turn, so the reply names the field of the last one, while
    // the items of all turns are collected.
    for (std::int64_t done = 0; done < turns; ++done) {
        const std::size_t won = chance(weights);
        reply.gotIndex = static_cast<std::int32_t>(won);
        reply.items.push_back(fields[won].item);
    }
    reply.items = merged(reply.items);
    // What was drawn is known by now, but no token is gone yet, so a refusal here costs the player
    // nothing.
    if (!hasRoom(player, reply.items)) return s.refuse<Reply>(status::bagFull);
    for (const ItemId token : wheelTokens()) player.take(token, turns);
    player.give(reply.items);
    s.reply(reply);
}

template <class Wheel>
void look(Session& s, const typename Wheel::Ask&) {
    s.reply(typename Wheel::Reply{secondsLeft(s.player(), Wheel::event)});
}

const Handlers wheels{on<LimitedWheel::Ask>(look<LimitedWheel>), on<LimitedWheel::DrawAsk>(turn<LimitedWheel>),
                      on<FestivalWheel::Ask>(look<FestivalWheel>), on<FestivalWheel::DrawAsk>(turn<FestivalWheel>)};

}  // namespace
