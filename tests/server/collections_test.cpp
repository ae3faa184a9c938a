// What is found in battles while an activity lasts.
#include "message/collections.hpp"

#include "message/campaign.hpp"
#include "server/finds.hpp"
#include "support/mighty.hpp"
#include "support/on_event_days.hpp"

namespace {

// Two finds are tested here: butterflies, which can be caught only for some days and are then
// exchanged and ranked, and dolls, which open gifts as they gather. Most tests roll the finds
// directly through win, without fighting, and move the days with pass. One test fights real
// battles to see that the finds are also shown among the spoils. What is claimed in time is paid
// at once, and what is left over comes by letter when the activity ends.
constexpr ItemId moth = 221015081;

struct Collections : OnEventDays {
    void SetUp() override { player.role().roleName = "ann"; }
    // This rolls only the finds of a won stage, so it needs neither heroes nor stamina. The spoils
    // of all the rolls are gathered in one list.
    ItemEntries win(int stages) {
        ItemEntries spoils;
        while (stages-- > 0) Finds::run(player, Ground::stage, spoils);
        return spoils;
    }
    CollectorsReply seen() { return told<CollectorsReply>(CollectorsAsk{}); }
    int claim(std::int32_t type, std::int32_t row, std::int32_t times = 0) {
        return fault<CollectorsClaimReply>(CollectorsClaimAsk{type, row, times});
    }
};

TEST_F(Collections, ButterfliesAreCaughtThenExchangedAndTheFirstArePaid) {
    using Ask = CollectorsClaimAsk;
    win(50);
    EXPECT_EQ(player.held(moth), 0) << "it begins after two weeks";
    pass(14);
    win(1000);
    const std::int64_t caught = player.held(moth);
    // About three in ten wins bring one. The margin of 90 is wide, so that chance alone hardly
    // ever fails the test.
    EXPECT_NEAR(static_cast<double>(caught), 300, 90);
    EXPECT_EQ(seen().myCollectNum, caught);
    EXPECT_EQ(seen().ranking.front().roleName, "ann");
    // While butterflies still fly, the exchange and the prizes stay shut.
    EXPECT_EQ(claim(Ask::exchange, 1, 1), status::notYet);
    EXPECT_EQ(claim(Ask::prize, 1), status::notYet);

    pass(5);
    EXPECT_EQ(seen().dropLeftTime, 0);
    win(100);
    EXPECT_EQ(player.held(moth), caught) << "they have gone";
    EXPECT_EQ(mark(property_index::RED_COLLECT), 1);
    EXPECT_EQ(claim(Ask::exchange, 1, 10), 0);
    // Ten exchanges of the first row cost 20, two butterflies each.
    EXPECT_EQ(player.held(moth), caught - 20);
    // A thousand times would cost 2000, far more than were caught, and twice two thousand million
    // no longer fits into 32 bits.
    for (const std::int32_t times : {0, -1, 1000, 2'000'000'000}) EXPECT_NE(claim(Ask::exchange, 1, times), 0);
    EXPECT_EQ(claim(Ask::exchange, 8, 2), 0);
    EXPECT_EQ(claim(Ask::exchange, 8, 1), status::usedUp) << "there were two";
    EXPECT_EQ(claim(Ask::prize, 2), status::notUsable) << "that is another's";
    EXPECT_EQ(claim(Ask::prize, 1), 0);
    EXPECT_EQ(claim(Ask::prize, 1), status::usedUp);
    pass(3);
    // The prize was claimed by hand, so no letter may pay it a second time.
    EXPECT_TRUE(letters("收集达人的奖赏").empty());
}

TEST_F(Collections, WhatIsFoundStandsAmongTheSpoils) {
    constexpr ItemId doll = 221015082;
    give(231003001);
    // The hero just given is the last in the pack. He has to stand in the team before he can
    // fight.
    player.state<Pack>().items.back().propertys[item_property::TEAM_SLOT] = 1;
    becomeMighty(player);
    // This number hides the fixture's method of the same name until the end of the test.
    std::int64_t seen = 0;
    for (int battle = 0; battle < 15; ++battle) {
        // Stamina is filled up before each battle, so that it cannot run out and end the series.
        player.setProperty(property_index::TILI, 100);
        // Three battles on each of the five stages from 200101 to 200105.
        const auto reply = told<StageFightReply>(StageFightAsk{200101 + battle / 3});
        ASSERT_EQ(reply.fightReport.win, 1);
        for (const ItemEntry& item : reply.items) seen += item.mId == doll ? item.amount : 0;
    }
    EXPECT_GT(seen, 0);
    EXPECT_EQ(seen, player.held(doll));
}

TEST_F(Collections, WhatNobodyTookComesByMail) {
    // Finds are a matter of chance, so this goes on until fifty dolls are held, but stops after
    // 400 wins in any case.
    for (int battle = 0; battle < 400 && player.held(221015082) < 50; ++battle) win(1);
    const auto state = told<CollectionGiftsReply>(CollectionGiftsAsk{});
    EXPECT_EQ(state.spMap.at(221015082), player.held(221015082));
    EXPECT_EQ(mark(property_index::RED_SJ_GET), 3);
    EXPECT_EQ(fault<CollectionGiftReply>(CollectionGiftAsk{1}), 0);
    EXPECT_EQ(fault<CollectionGiftReply>(CollectionGiftAsk{1}), status::usedUp);
    EXPECT_EQ(fault<CollectionGiftReply>(CollectionGiftAsk{4}), status::notUsable);
    pass(14);
    ASSERT_EQ(letters("落在广场的礼物").size(), 1U);
    // Three gifts were reached and one was taken, so the letter brings the other two.
    EXPECT_EQ(letters("落在广场的礼物").front().items.size(), 2U);

    win(20);
    // Twenty wins may bring no butterfly at all, though rarely. Without one there is no place and
    // no letter, so the expectation follows what was really caught.
    const bool any = seen().myCollectNum > 0;
    pass(8);
    EXPECT_EQ(letters("收集达人的奖赏").size(), any ? 1U : 0U);
}

}  // namespace
