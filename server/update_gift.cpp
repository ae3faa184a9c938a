// Gifts after an update, for whoever recharges in these days.
#include "message/update_gift.hpp"

#include "server/events.hpp"

namespace {

constexpr std::int32_t event = 1042;

// A gift counts as reached when the page's recharged() is at least its quota, so a sum equal to
// the quota is enough.
const EventGifts gifts{event, [](Player&, EventPage& page) {
                           std::vector<EventGift> all;
                           for (const UpdateGiftRow& gift : Table<UpdateGiftRow>())
                               all.push_back({gift.id, page.recharged() >= gift.quota, gift.gifts});
                           return all;
                       }};
const EventMark mark{event, property_index::UPDATE_GIFT_RP};

void serve(Session& s, const UpdateGiftAsk& ask) {
    Player& player = s.player();
    const bool takes = ask.type == UpdateGiftAsk::claim;
    // Only a claim can fail here; any other type just shows the state. Claiming comes before the
    // reply is built, so giftStates already counts the new gift.
    if (const int fault = takes ? claim(player, event, ask.index) : 0) return s.refuse<UpdateGiftReply>(fault);
    // The row is read without a check for a missing one, so this relies on claim having refused an
    // index that the table lacks.
    s.reply(UpdateGiftReply{ask.type, secondsLeft(player, event),
                            giftStates(player, event, UpdateGiftReply::ready, UpdateGiftReply::taken),
                            takes ? Table<UpdateGiftRow>().find(ask.index)->gifts : ItemEntries()});
}

const Handlers updateGift{on<UpdateGiftAsk>(serve, {property_index::UPDATE_GIFT_RP})};

}  // namespace
