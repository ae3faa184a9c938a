// The red packet.
#include "message/red_packet.hpp"

#include "message/activities.hpp"
#include "message/rules/constants.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t redPacket = 3014, opened = 0, diamonds = 0;  // `taken` and `done` of its page

const Value& rule(std::string_view name) { return setting("act_red_packet", name); }

// Draws twice: first a band, by the weight in its third entry, then an amount between its first
// two entries. The + 1 makes the upper end possible: a band from 10 to 20 draws from 11 values.
std::int64_t draw() {
    const Value& bands = rule("range");
    std::vector<std::int32_t> weights;
    for (const Value& band : bands.list()) weights.push_back(static_cast<std::int32_t>(band[2].integer()));
    const Value& band = bands[static_cast<int>(chance(weights))];
    return band[0].integer() +
           static_cast<std::int64_t>(chance(static_cast<std::size_t>(band[1].integer() - band[0].integer() + 1)));
}

// Shows as long as fewer packets have been opened than the rule's count allows.
const EventMark mark{redPacket, property_index::RICHRANKNUM, [](Player& player) -> std::int64_t {
                         return pageOf(player, redPacket).taken[opened] < rule("count").integer();
                     }};

const Handlers packets{
    on<RedPacketAsk>([](Session& s, const RedPacketAsk&) {
        EventPage& page = pageOf(s.player(), redPacket);
        s.reply(RedPacketReply{page.done[diamonds], page.taken[opened], secondsLeft(s.player(), redPacket)});
    }),
    on<RedPacketOpenAsk>(
        [](Session& s, const RedPacketOpenAsk&) {
            // The amount is drawn first because the claim needs the gift to hand out; if the claim
            // is refused, the draw is dropped and nothing is recorded.
            const ItemEntries won = inDiamonds(draw());
            if (const int fault = claim(s.player(), {redPacket, opened, rule("count").integer(), won}))
                return s.refuse<RedPacketOpenReply>(fault);
            EventPage& page = pageOf(s.player(), redPacket);
            // Replaced, not added up: the page shows what the latest packet held.
            page.done[diamonds] = won.front().amount;
            s.reply(RedPacketOpenReply{won.front().amount, page.taken[opened]});
        },
        {property_index::RICHRANKNUM})};

}  // namespace
