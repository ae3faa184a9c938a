// Copies of cards become stars.
#include "message/rules/science_core.hpp"

#include "server/growth.hpp"
#include "support/on_server.hpp"

namespace {

// The test of the first star counts up from gadgeteer through six ids in a row.
constexpr ItemId gadgeteer = 231004001, soldier = 231005001;

class ScienceCoreOnServer : public OnServer {
protected:
    // At level 30 the gadgeteer's core is open, while the soldier's stays closed until 40.
    ScienceCoreOnServer() { player.setProperty(property_index::LV, 30); }
    // Waits for the reply itself, because pushes about changed items may come before it.
    int feed(ItemId card, std::int32_t index) { return caller.replyTo<CoreFeedReply>(CoreFeedAsk{card, index}).status; }
    template <class Reply, class Ask>
    int statusOf(const Ask& ask) {
        return caller.replyTo<Reply>(ask).status;
    }
};

TEST_F(ScienceCoreOnServer, TakesUntouchedCopiesAndGivesThemBack) {
    const std::int32_t copy = give(gadgeteer);
    // The card does not fit the core either, but a closed core is reported first.
    EXPECT_EQ(feed(soldier, copy), core_status::closed);
    EXPECT_EQ(feed(gadgeteer, 999), core_status::wrongCard);
    // Each obstacle is set alone and removed again, so each refusal has one cause: first a place
    // in the line-up, then a level above 1.
    player.item(copy)->propertys[item_property::TEAM_SLOT] = 1;
    EXPECT_EQ(feed(gadgeteer, copy), core_status::inLineUp);
    player.item(copy)->propertys[item_property::TEAM_SLOT] = 0;
    player.item(copy)->propertys[property_index::LV] = 2;
    EXPECT_EQ(feed(gadgeteer, copy), core_status::wrongCard) << "somebody has trained it";
    player.item(copy)->propertys[property_index::LV] = 1;
    EXPECT_EQ(feed(gadgeteer, copy), 0);
    EXPECT_EQ(player.held(gadgeteer), 0);
    // One copy fills this core. The second is refused and stays in the bag, which is why taking
    // back leaves two.
    EXPECT_EQ(feed(gadgeteer, give(gadgeteer)), core_status::full);
    EXPECT_EQ(statusOf<CoreTakeBackReply>(CoreTakeBackAsk{gadgeteer}), 0);
    EXPECT_EQ(player.held(gadgeteer), 2);
    EXPECT_EQ(statusOf<CoreTakeBackReply>(CoreTakeBackAsk{gadgeteer}), core_status::opened) << "there is none";
}

TEST_F(ScienceCoreOnServer, AStarThatShinesMakesTheLineUpStrongerAndWakesTheNext) {
    const std::int32_t fighter = give(soldier);
    player.item(fighter)->propertys[item_property::TEAM_SLOT] = 1;
    // The soldier's slot was set by hand, so the power is reckoned before it is noted; otherwise
    // his joining could pass for the gain from the cores.
    reckon(player);
    const std::int64_t power = player.property(property_index::POWER);
    EXPECT_EQ(statusOf<CoreBoxReply>(CoreBoxAsk{gadgeteer}), core_status::opened) << "nothing is in it";
    // The reward is asked for at the head of each round, with 0 to 5 cores filled, and refused
    // each time. Only after the sixth is the star complete.
    for (ItemId card = gadgeteer; card < gadgeteer + 6; ++card) {
        EXPECT_EQ(statusOf<StarRewardReply>(StarRewardAsk{1}), status::notYet);
        EXPECT_EQ(feed(card, give(card)), 0);
        EXPECT_EQ(statusOf<CoreBoxReply>(CoreBoxAsk{card}), 0);
        // A box opens once; the second try must fail with any status.
        EXPECT_NE(statusOf<CoreBoxReply>(CoreBoxAsk{card}), 0) << "it is open";
    }
    EXPECT_GT(player.property(property_index::POWER), power);
    EXPECT_EQ(statusOf<StarRewardReply>(StarRewardAsk{1}), 0);
    EXPECT_EQ(statusOf<StarRewardReply>(StarRewardAsk{1}), status::notYet) << "once";
    EXPECT_EQ(feed(soldier, give(soldier)), core_status::closed) << "he is too young";
    player.setProperty(property_index::LV, 40);
    // The copy refused above for his level was not used up, so it is still the last item in the
    // pack.
    EXPECT_EQ(feed(soldier, player.state<Pack>().items.back().index), 0);
}

TEST(StarCores, ProgressIsRoundedAndWaitsForLevels) {
    Engine engine{};
    const StarRow& first = *coreTables().stars.find(1);
    CoresReply state;
    EXPECT_EQ(openStar(state, 99), 1);
    // Full experience alone does not open the next star: at level 39 it stays at 1, at 40 it
    // becomes 2.
    state.starExp[1] = first.total_exp;
    EXPECT_EQ(openStar(state, 39), 1);
    EXPECT_EQ(openStar(state, 40), 2);
    state.starExp = {{1, 900}, {2, 900}, {3, 900}, {4, 900}};
    EXPECT_EQ(openStar(state, 99), 4) << "there is no fifth";
    // Rounded to the nearest: 199 of 200 is 99.5 and shows as 100, 198 is exactly 99. So 100 per
    // cent does not prove that a star is full.
    EXPECT_EQ(percentOf({.starExp = {{1, 199}}}, {.id = 1, .total_exp = 200}), 100);
    EXPECT_EQ(percentOf({.starExp = {{1, 198}}}, {.id = 1, .total_exp = 200}), 99);
}

}  // namespace
