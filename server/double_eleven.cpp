// The festival of the double eleven: what recharging brings. Its prizes and its wheel have files of their own.
#include "message/double_eleven.hpp"

#include "message/tables.hpp"
#include "server/events.hpp"

namespace {

using property_index::REAND_11_OPEN, property_index::REAND_11_REAND;

constexpr std::int32_t event = double_eleven::recharge;

std::map<std::int32_t, std::int32_t> signsOf(Player& player) {
    std::map<std::int32_t, std::int32_t> signs;
    EventPage& page = pageOf(player, event);
    for (const DoubleElevenRow& tier : Table<DoubleElevenRow>())
        if (tier.quota <= page.recharged())
            signs[tier.id] = page.taken[tier.id] > 0 ? DoubleElevenReply::taken : DoubleElevenReply::waiting;
    return signs;
}

void take(Session& s, const DoubleElevenClaimAsk& ask) {
    Player& player = s.player();
    const DoubleElevenRow* tier = Table<DoubleElevenRow>().find(ask.index);
    if (!tier) return s.refuse<DoubleElevenClaimReply>(status::notHere);
    const std::int64_t earned = pageOf(player, event).recharged() >= tier->quota;
    if (const int fault = claim(player, {event, tier->id, earned, tier->gifts}))
        return s.refuse<DoubleElevenClaimReply>(fault);
    s.reply(DoubleElevenClaimReply{tier->gifts, {{tier->id, DoubleElevenReply::taken}}});
}

const EventMark marks[] = {{event, REAND_11_OPEN, [](Player&) -> std::int64_t { return 1; }},
                           {event, REAND_11_REAND, [](Player& player) -> std::int64_t {
                                return std::ranges::count(signsOf(player), DoubleElevenReply::waiting,
                                                          [](const auto& tier) { return tier.second; });
                            }}};

const Handlers festival{
    on<DoubleElevenAsk>([](Session& s, const DoubleElevenAsk&) {
        Player& player = s.player();
        s.reply(DoubleElevenReply{pageOf(player, event).recharged(), signsOf(player), secondsLeft(player, event)});
    }),
    on<DoubleElevenClaimAsk>(take, {REAND_11_REAND})};

}  // namespace
