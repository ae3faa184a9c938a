// Gifts after an update, for whoever recharges in these days.
#include "message/update_gift.hpp"

#include "server/events.hpp"

namespace {

constexpr std::int32_t event = 1042;

std::map<std::int32_t, std::int32_t> statesOf(Player& player) {
    EventPage& page = pageOf(player, event);
    std::map<std::int32_t, std::int32_t> states;
    for (const UpdateGiftRow& gift : Table<UpdateGiftRow>())
        if (page.taken[gift.id] > 0) states[gift.id] = UpdateGiftReply::taken;
        else if (page.recharged() >= gift.quota) states[gift.id] = UpdateGiftReply::ready;
    return states;
}

const EventMark mark{event, property_index::UPDATE_GIFT_RP, [](Player& player) -> std::int64_t {
                         return std::ranges::count_if(
                             statesOf(player), [](const auto& gift) { return gift.second == UpdateGiftReply::ready; });
                     }};

int take(Player& player, const UpdateGiftRow* gift) {
    if (!gift) return status::notHere;
    return claim(player, {event, gift->id, pageOf(player, event).recharged() >= gift->quota, gift->gifts});
}

void serve(Session& s, const UpdateGiftAsk& ask) {
    const bool takes = ask.type == UpdateGiftAsk::claim;
    const UpdateGiftRow* gift = Table<UpdateGiftRow>().find(ask.index);
    if (const int fault = takes ? take(s.player(), gift) : 0) return s.refuse<UpdateGiftReply>(fault);
    s.reply(UpdateGiftReply{ask.type, secondsLeft(s.player(), event), statesOf(s.player()),
                            takes ? gift->gifts : ItemEntries()});
}

const Handlers updateGift{on<UpdateGiftAsk>(serve, {property_index::UPDATE_GIFT_RP})};

}  // namespace
