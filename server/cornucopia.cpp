// The pot that gives back more than is put in.
#include "message/rules/cornucopia.hpp"
#include "message/activities.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

// Lets a player pay diamonds for one step of the pot after another and gives back a drawn share of
// the price. One counter on the event page says how many steps are played; together with the sum
// recharged it settles the state of each step. The play, the replies and the mark all read those
// states through statesOf.
constexpr std::int32_t event = 3015, played = 0;  // `taken` of its page: how many steps

std::vector<std::int32_t> statesOf(Player& player) {
    EventPage& page = pageOf(player, event);
    std::vector<std::int32_t> states;
    // The size of states is the index of the step at hand: with a count of 2, steps 0 and 1 are
    // played and recharging decides the rest.
    for (const PotStep& step : potSteps())
        states.push_back(std::ssize(states) < page.taken[played] ? CornucopiaReply::played
                         : step.recharge <= page.recharged()     ? CornucopiaReply::ready
                                                                 : CornucopiaReply::locked);
    return states;
}

void play(Session& s, const CornucopiaPlayAsk&) {
    Player& player = s.player();
    const std::vector<std::int32_t> states = statesOf(player);
    // Steps go in order: the first one not yet played is the only candidate.
    const auto next = std::ranges::find_if(states, [](auto state) { return state != CornucopiaReply::played; });
    if (next == states.end()) return s.refuse<CornucopiaPlayReply>(status::usedUp);
    if (*next == CornucopiaReply::locked) return s.refuse<CornucopiaPlayReply>(status::notUsable);
    const PotStep step = potSteps()[static_cast<std::size_t>(next - states.begin())];
    const std::vector<PotField> fields = potFields();
    std::vector<std::int32_t> weights;
    for (const PotField& field : fields) weights.push_back(field.weight);
    const std::size_t drawn = chance(weights);
    // A price of 300 at 125 hundredths gives 375; a fraction of a diamond is cut off.
    const std::int64_t won = step.price * fields[drawn].hundredths / 100;
    if (const int fault =
            claim(player, {event, played, std::ssize(states), inDiamonds(won), {{money::diamonds, step.price}}}))
        return s.refuse<CornucopiaPlayReply>(fault);
    // The states are worked out again, because the claim has moved the counter.
    s.reply(CornucopiaPlayReply{statesOf(player), static_cast<std::int32_t>(drawn), won});
}

const EventMark mark{event, property_index::RICHRANKNUM, [](Player& player) -> std::int64_t {
                         return std::ranges::count(statesOf(player), +CornucopiaReply::ready);
                     }};

const Handlers pot{on<CornucopiaAsk>([](Session& s, const CornucopiaAsk&) {
                       if (!runOf(s.player(), event)) return s.refuse<CornucopiaReply>(status::notHere);
                       s.reply(CornucopiaReply{secondsLeft(s.player(), event), statesOf(s.player())});
                   }),
                   on<CornucopiaPlayAsk>(play)};

}  // namespace
