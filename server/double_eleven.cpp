// The festival of the double eleven: what recharging brings. Its prizes and its wheel have files of their own.
#include "message/double_eleven.hpp"

#include "message/tables.hpp"
#include "server/events.hpp"

namespace {

using property_index::REAND_11_OPEN, property_index::REAND_11_REAND;

// Rewards the sum recharged during the event by tiers. The list of gifts is made from the table
// and the player's page, and the claim, the states and the second mark go by it.
constexpr std::int32_t event = double_eleven::recharge;

const EventGifts tiers{event, [](Player&, EventPage& page) {
                           std::vector<EventGift> all;
                           // The table is made for this loop and lasts until it ends; each tier is
                           // earned once the sum reaches its quota.
                           for (const DoubleElevenRow& tier : Table<DoubleElevenRow>())
                               all.push_back({tier.id, page.recharged() >= tier.quota, tier.gifts});
                           return all;
                       }};
// The first mark is 1 for everyone and does not look at the gifts.
const EventMark marks[] = {{event, REAND_11_OPEN, [](Player&) -> std::int64_t { return 1; }}, {event, REAND_11_REAND}};

void take(Session& s, const DoubleElevenClaimAsk& ask) {
    if (const int fault = claim(s.player(), event, ask.index)) return s.refuse<DoubleElevenClaimReply>(fault);
    // The table made here is gone after the statement, so the pointer must not be kept. The reply
    // names only the tier just taken, not all states.
    s.reply(DoubleElevenClaimReply{Table<DoubleElevenRow>().find(ask.index)->gifts,
                                   {{ask.index, DoubleElevenReply::taken}}});
}

const Handlers festival{
    on<DoubleElevenAsk>([](Session& s, const DoubleElevenAsk&) {
        Player& player = s.player();
        s.reply(DoubleElevenReply{pageOf(player, event).recharged(),
                                  giftStates(player, event, DoubleElevenReply::waiting, DoubleElevenReply::taken),
                                  secondsLeft(player, event)});
    }),
    on<DoubleElevenClaimAsk>(take, {REAND_11_REAND})};

}  // namespace
