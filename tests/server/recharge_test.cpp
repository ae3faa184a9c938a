// Gifts for the first recharges.
#include "server/recharge.hpp"

#include "message/recharge.hpp"
#include "server/bag.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;

class FirstGifts : public OnEventDays {
protected:
    FirstGifts() { NewPlayers::run(player); }
    int take(std::int32_t gift) { return fault<FirstGiftReply>(FirstGiftAsk{gift}); }
};

TEST_F(FirstGifts, WaitUntilThereIsRoomForThem) {
    // FIRST is 2 while no gift can be fetched and becomes 1 once a payment has earned one.
    constexpr std::int64_t nothingWaits = 2;
    EXPECT_EQ(player.property(FIRST), nothingWaits) << "also before he has paid anything";
    const FirstGiftRow& gift = *Table<FirstGiftRow>().begin();
    EXPECT_EQ(take(gift.id), status::notUsable);
    credit(player, "one", 100);
    EXPECT_EQ(player.property(FIRST), 1);
    while (hasRoom(player)) player.give(112023001, 1);
    // A claim refused for want of room must not use up the gift: the same id succeeds as soon as
    // the pack is emptied, and only then counts as taken.
    EXPECT_EQ(take(gift.id), status::bagFull);
    player.state<Pack>().items.clear();
    EXPECT_EQ(take(gift.id), 0);
    EXPECT_EQ(take(gift.id), status::usedUp);
    EXPECT_FALSE(player.state<Pack>().items.empty());
}

}  // namespace
