// The workshop, seen from a bare client that asks for anything: whatever it asks, nothing is lost or doubled.
#include <gmock/gmock.h>

#include <random>

#include "message/card_growth.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/workshop.hpp"
#include "platform/engine.hpp"
#include "server/growth.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

// Logs in and makes a role over the line, as a client does, then empties the bag behind the
// server's back, so that the tests can count on holding just what they put in.
class Workshop : public ::testing::Test {
protected:
    Workshop() {
        caller->ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        caller->ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        caller->replyTo<RoleLoginReply>(RoleLoginAsk{});
        me().state<Pack>().items.clear();
    }
    Player& me() { return server.player("ann"); }
    std::vector<PackItem>& bag() { return me().state<Pack>().items; }

    template <class Reply, class Ask>
    int statusOf(const Ask& ask) {
        return caller->replyTo<Reply>(ask).status;
    }
    // Returns the slot by which a request names the thing. It is taken from the last entry, so it
    // is right where give() has added a new one at the end.
    std::int32_t given(ItemId thing, std::int64_t amount = 1) {
        me().give(thing, amount);
        return bag().back().index;
    }

    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    GameServer server;
    // The caller is declared last because it needs the running server, and so it is also the first
    // to go.
    std::optional<Caller> caller{std::in_place, server};
};

constexpr ItemId shard = 221075001, card = 231002001, sword = 112024001, letter = 112055001;

TEST_F(Workshop, PaysForWhatItMelts) {
    const std::int32_t shards = given(shard, 3), letters = given(letter), swords = given(sword);
    // A slot is melted whole: one number stands for all three shards, at 90 souls each.
    EXPECT_EQ(statusOf<MeltShardsReply>(MeltShardsAsk{{shards}}), 0);
    EXPECT_EQ(me().money(money::souls), 270);
    EXPECT_EQ(statusOf<MeltSpiritGearReply>(MeltSpiritGearAsk{{letters}}), 0);
    EXPECT_EQ(me().money(money::honour), 30000);
    EXPECT_EQ(statusOf<MeltGearReply>(MeltGearAsk{{swords}}), 0);
    EXPECT_EQ(me().money(money::blackStones), 4000);
    EXPECT_TRUE(bag().empty());
}

TEST_F(Workshop, TakesNothingThatIsWrong) {
    const std::int32_t shards = given(shard, 3), grown = given(sword), whole = given(card);
    // Experience put into a sword would be lost in the melt, so such a sword is refused, although
    // an untouched one is taken.
    me().item(grown)->propertys[item_property::REFINE_EXP] = 5;
    EXPECT_NE(statusOf<MeltShardsReply>(MeltShardsAsk{}), 0) << "nothing at all";
    EXPECT_NE(statusOf<MeltShardsReply>(MeltShardsAsk{{shards, shards}}), 0) << "the same twice";
    EXPECT_NE(statusOf<MeltShardsReply>(MeltShardsAsk{{shards, whole}}), 0) << "of another kind";
    EXPECT_NE(statusOf<MeltShardsReply>(MeltShardsAsk{{shards, 4711}}), 0) << "an empty slot";
    EXPECT_NE(statusOf<MeltGearReply>(MeltGearAsk{{grown}}), 0) << "something has gone into it";
    // One wrong slot spoils the whole request: the good shards named beside it stay, too, and
    // nothing is paid.
    EXPECT_EQ(bag().size(), 3);
    EXPECT_EQ(me().money(money::souls), 0);
}

TEST_F(Workshop, MakesOneBetterThingOfFive) {
    std::vector<std::int32_t> five;
    for (int i = 0; i < 5; ++i) five.push_back(given(card));
    // The purse is emptied first, so that the 1200 earned below are the exact price and must be
    // gone at the end.
    me().pay(money::gold, me().money(money::gold));
    EXPECT_EQ(statusOf<FuseReply>(FuseAsk{five}), status::tooLittleGold);
    me().earn(money::gold, 1200);
    // The five must be untouched. A single one at level 2 is enough for a refusal, and so is one
    // with experience; both are put back before the attempt that succeeds.
    me().item(five[2])->propertys[property_index::LV] = 2;
    EXPECT_EQ(statusOf<FuseReply>(FuseAsk{five}), workshop_status::wrongThings);
    me().item(five[2])->propertys[property_index::LV] = 1;
    me().item(five[3])->propertys[item_property::REFINE_EXP] = 10;
    EXPECT_EQ(statusOf<FuseReply>(FuseAsk{five}), workshop_status::wrongThings) << "polish went into it";
    me().item(five[3])->propertys[item_property::REFINE_EXP] = 0;
    EXPECT_EQ(bag().size(), 5);

    const auto made = caller->replyTo<FuseReply>(FuseAsk{five}).as<FuseReply>();
    ASSERT_EQ(bag().size(), 1);
    // The reply names the slot of the new thing, the one entry left after five have gone.
    EXPECT_EQ(bag().front().index, made.index);
    EXPECT_EQ(server.items.find(bag().front().mId)->color, 3);
    EXPECT_EQ(me().money(money::gold), 0);
}

// Worth of all there is in black stones, souls and honour: melting changes nothing about it. Composing takes five and
// gives one.
TEST_F(Workshop, KeepsTheSumsForAThousandRounds) {
    // The seed is fixed, so a round that fails can be run again with the same choices.
    std::mt19937 dice{20};
    // Gives a number from 0 to count - 1. The count must not be 0, for then the upper end would
    // wrap round to the largest number there is.
    const auto pick = [&](std::size_t count) { return std::uniform_int_distribution<std::size_t>(0, count - 1)(dice); };
    const ItemId things[] = {shard, 221074002, 221076003, card,   231003002,
                             sword, 112013001, 112034001, letter, 112063001};
    // Adds up what the things in the bag would melt into and what is already in the purse. Three
    // shards count as 270 souls before melting, and the same 270 are found in the purse
    // afterwards.
    const auto worth = [&] {
        std::map<ItemId, std::int64_t> sums;
        for (const PackItem& thing : bag())
            for (const craft::Kind kind : {craft::cards, craft::gear, craft::spiritGear})
                if (canMelt(kind, thing))
                    for (const ItemEntry& gain : meltedInto(kind, thing)) sums[moneyOfItem(gain.mId)] += gain.amount;
        for (const std::int32_t type : {money::souls, money::blackStones, money::honour})
            sums[type] += me().money(type);
        return sums;
    };
    int melted = 0, composed = 0, refused = 0;
    for (int round = 0; round < 1000; ++round) {
        while (bag().size() < 24) given(things[pick(std::size(things))]);
        std::vector<std::int32_t> slots;
        // This refers into the bag itself, so it is good until the request below changes the bag.
        const PackItem& wanted = bag()[pick(bag().size())];
        // Two rounds in three pick things of one sort, which have a chance to be accepted; the
        // third picks blindly and mostly tests refusals.
        const bool wise = pick(3) > 0;  // otherwise anything, also twice
        const std::size_t count = 1 + pick(6);
        if (wise) {
            // There may be fewer of the sort than count asks for; then the request is made with
            // those.
            for (const PackItem& thing : bag())
                if (thing.mId == wanted.mId && slots.size() < count) slots.push_back(thing.index);
        } else {
            while (slots.size() < count) slots.push_back(bag()[pick(bag().size())].index);
        }
        const auto before = worth();
        const std::size_t had = bag().size();
        const std::int64_t gold = me().money(money::gold);
        const std::size_t way = pick(4);
        const int status = way == 0   ? statusOf<MeltShardsReply>(MeltShardsAsk{slots})
                           : way == 1 ? statusOf<MeltGearReply>(MeltGearAsk{slots})
                           : way == 2 ? statusOf<MeltSpiritGearReply>(MeltSpiritGearAsk{slots})
                                      : statusOf<FuseReply>(FuseAsk{slots});
        if (status != 0) {
            ++refused;
            ASSERT_EQ(bag().size(), had) << "round " << round;
            ASSERT_EQ(me().money(money::gold), gold);
        } else {
            ++(way == 3 ? composed : melted);
            // Fusing takes five and adds one, so the bag shrinks by four. Melting frees one entry
            // for each slot named, which could not come out right if a slot named twice were
            // accepted.
            ASSERT_EQ(bag().size(), way == 3 ? had - 4 : had - slots.size()) << "round " << round;
        }
        // A fusion that succeeds is left out, since five things and the one made of them need not
        // be worth the same.
        if (way != 3 || status != 0) { ASSERT_EQ(worth(), before) << "round " << round; }
        // Gold is filled up after the comparisons, so that the gain is not mistaken for an error,
        // and later fusions do not fail for want of it.
        if (me().money(money::gold) < 10000) me().earn(money::gold, 100000);
    }
    // Without these bounds the test would also pass if the server refused everything.
    EXPECT_GT(melted, 50);
    EXPECT_GT(composed, 5);
    EXPECT_GT(refused, 100);
}

}  // namespace
