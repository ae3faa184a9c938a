// Fragments of spirit gear: found, taken, lost and put together.
#include "message/plunder.hpp"

#include "message/gear_tables.hpp"
#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

// The key is put together from pieces. A beginner has to hold the first and the last himself, and
// the rest are lent to him once.
constexpr ItemId key = 112055001, lastPiece = 810105014, lentPiece = 810105012, firstPiece = 810105011;
constexpr ItemId petal = 810103011;

// Lets one strong player rob neighbours, inhabitants and mere lookalikes of fragments, and checks
// what both sides hold afterwards. Most tests call targets first, because a fight against somebody
// who was not shown is refused, and then rob one of the list. A seeded dice and a card that wins
// its fights leave the finding of fragments as the main thing to chance.
class PlunderOnServer : public OnServer {
protected:
    PlunderOnServer() {
        dice().seed(3);
        player.role().roleName = "ann";
        // ATHLETICS_COUT holds the attacks left: a fight takes it from 20 to 19, and at 0 the
        // player is tired.
        player.setProperties({{property_index::LV, 30}, {property_index::ATHLETICS_COUT, 20}});
        player.role().vip = 3;
        const std::int32_t card = give(231007001);  // who wins
        player.item(card)->propertys[item_property::TEAM_SLOT] = 1;
        player.item(card)->propertys[property_index::ATK] = 10'000'000;
        player.item(card)->propertys[property_index::MAX_HP] = 1'000'000'000;
    }
    std::vector<PlunderTarget> targets(ItemId piece) {
        return caller.replyTo<PlunderTargetsReply>(PlunderTargetsAsk{piece}).as<PlunderTargetsReply>().playerList;
    }
    PlunderFight rob(Id64 whom) { return caller.replyTo<PlunderFight>(PlunderFightAsk{whom}).as<PlunderFight>(); }
    // Somebody of the player's age who holds one.
    Player& neighbour(ItemId piece) {
        Player& ben = server.player("ben");
        // Replaces the whole role, so what is not named here goes back to its default.
        ben.role() = {.roleId = Id64(8), .roleName = "ben"};
        ben.setProperty(property_index::LV, 35);
        ben.give(piece, 1);
        return ben;
    }
};

TEST_F(PlunderOnServer, BeginnersAreLentAllPiecesButSome) {
    EXPECT_EQ(status(AssembleAsk{key}), status::tooFewItems);
    give(firstPiece);
    give(lastPiece);
    EXPECT_EQ(status(AssembleAsk{key}), 0);
    EXPECT_EQ(player.held(key), 1);
    EXPECT_EQ(player.held(firstPiece) + player.held(lastPiece), 0);
    EXPECT_EQ(caller.replyTo<PlunderReply>(PlunderAsk{}).as<PlunderReply>().firstSpcHc, std::vector{key});
    // The same two pieces that were enough before now fail, because nothing is lent for a second
    // key.
    give(firstPiece);
    give(lastPiece);
    EXPECT_EQ(status(AssembleAsk{key}), status::tooFewItems) << "the second one takes all of its own";
    EXPECT_EQ(status(AssembleAsk{99}), status::notUsable);
}

TEST_F(PlunderOnServer, WhatIsTakenIsMissingAtTheOtherSide) {
    Player& ben = neighbour(petal);
    Id64 found;
    // A list stays the same for a while, so the clock moves ten seconds before each new look. An
    // empty Id64 counts as false and keeps the search going, for at most fifty lists.
    for (int batch = 0; batch < 50 && !found; ++batch) {
        for (const PlunderTarget& one : targets(petal))
            if (one.roleId == ben.role().roleId) found = one.roleId;
        engine.setWallTime(engine.wallTime() + 10);
    }
    ASSERT_TRUE(found) << "he is among those who are shown";
    // A won fight need not yield the fragment, hence up to twenty tries, as many as there are
    // attacks.
    for (int tries = 0; tries < 20 && ben.held(petal); ++tries) rob(found);
    EXPECT_EQ(ben.held(petal), 0);
    EXPECT_GE(player.held(petal), 1);
    EXPECT_EQ(caller.replyTo<PlunderFight>(PlunderFightAsk{found}).status, plunder_status::gone);
}

TEST_F(PlunderOnServer, TheFirstOfSomeIsAlwaysFound) {
    const auto shown = targets(lastPiece);
    ASSERT_EQ(shown.size(), 5U);
    EXPECT_EQ(shown.back().roleId.high, 0xFFFFFFFF) << "some only look like players";
    EXPECT_EQ(targets(lastPiece), shown) << "too soon for others";
    // One fight has to be enough here, with no loop around it: the first of these pieces does not
    // depend on luck.
    const PlunderFight fought = rob(shown.back().roleId);
    EXPECT_EQ(fought.dropItems.size(), 1U);
    EXPECT_EQ(fought.flopItems.size(), 3U);
    EXPECT_EQ(player.held(lastPiece), 1);
    EXPECT_EQ(player.property(property_index::ATHLETICS_COUT), 19);
    player.setProperty(property_index::ATHLETICS_COUT, 0);
    EXPECT_EQ(caller.replyTo<QuickPlunderReply>(QuickPlunderAsk{petal}).status, plunder_status::tired);
    // No attacks are left, yet the answer is gone and not tired, so whether the target was shown
    // is looked at first.
    EXPECT_EQ(caller.replyTo<PlunderFight>(PlunderFightAsk{Id64(77)}).status, plunder_status::gone) << "never shown";
}

TEST_F(PlunderOnServer, PeaceIsBoughtAndEndsWithOnesOwnDeeds) {
    EXPECT_EQ(status(PeaceAsk{2}), status::notUsable);
    EXPECT_EQ(status(PeaceAsk{0}), status::tooFewDiamonds);
    player.earn(money::diamonds, 50);
    player.give(221016101, 1);
    const std::int64_t now = GameServer::now();
    EXPECT_EQ(caller.replyTo<PeaceReply>(PeaceAsk{1}).as<PeaceReply>().peaceEndTime, now + 28800) << "for a flag";
    EXPECT_EQ(player.money(money::diamonds), 50);
    // Peace is added to what is already bought: eight hours for the flag and one for 50 diamonds
    // make 32400 seconds.
    EXPECT_EQ(caller.replyTo<PeaceReply>(PeaceAsk{0}).as<PeaceReply>().peaceEndTime, now + 28800 + 3600);
    EXPECT_EQ(player.money(money::diamonds), 0);
    // Going out to plunder gives up the peace at once, whatever was left of it.
    caller.replyTo<QuickPlunderReply>(QuickPlunderAsk{petal});
    EXPECT_EQ(caller.replyTo<PlunderReply>(PlunderAsk{}).as<PlunderReply>().peaceEndTime, 0);
}

TEST_F(PlunderOnServer, NobodyPaysForMorePeaceThanThereIs) {
    player.earn(money::diamonds, 100'000);
    const std::int64_t latest = GameServer::now() + 30 * aDay;
    int outcome = 0;
    std::int64_t left = 0;
    // At an hour for 50 diamonds, thirty days take 720 purchases and 36,000 diamonds, so neither
    // the purse nor the count of 1000 ends the loop first.
    for (int bought = 0; bought < 1000 && outcome == 0; ++bought) {
        // Read before each purchase, so after the loop it is the purse just before the refused
        // one, which must not have cost anything.
        left = player.money(money::diamonds);
        outcome = status(PeaceAsk{0});
    }
    EXPECT_EQ(outcome, plunder_status::peaceIsLong);
    EXPECT_EQ(player.money(money::diamonds), left);
    EXPECT_EQ(caller.replyTo<PlunderReply>(PlunderAsk{}).as<PlunderReply>().peaceEndTime, latest);
}

TEST_F(PlunderOnServer, InhabitantsMissWhatTheyLostUntilTheNextDay) {
    // Leaves out the lookalikes, whose ids carry this mark in their upper half.
    const auto living = [](const PlunderTarget& one) { return one.roleId.high != 0xFFFFFFFF; };
    Id64 whom;
    for (int batch = 0; batch < 50 && !whom; ++batch) {
        for (const PlunderTarget& one : targets(petal))
            if (living(one)) whom = one.roleId;
        engine.setWallTime(engine.wallTime() + 10);
    }
    ASSERT_TRUE(whom);
    // Enough attacks for sixty tries, so that bad luck does not end in tiredness.
    player.setProperty(property_index::ATHLETICS_COUT, 100);
    for (int tries = 0; tries < 60 && !player.held(petal); ++tries) rob(whom);
    EXPECT_EQ(player.held(petal), 1);
    EXPECT_EQ(caller.replyTo<PlunderFight>(PlunderFightAsk{whom}).status, plunder_status::gone);
    // Fifty fresh lists, ten seconds apart, must all do without the one who was robbed.
    for (int batch = 0; batch < 50; ++batch) {
        engine.setWallTime(engine.wallTime() + 10);
        EXPECT_FALSE(std::ranges::count(targets(petal), whom, &PlunderTarget::roleId));
    }
}

TEST_F(PlunderOnServer, OneKeyPassesByWhoWasRobbedJustNow) {
    Player& ben = neighbour(petal);
    ben.give(petal, 8);
    player.setProperty(property_index::ATHLETICS_COUT, 100);
    // Thirty requests in a row each have to find somebody to rob, though those before them have
    // just been robbed.
    for (int nights = 0; nights < 30; ++nights)
        EXPECT_EQ(caller.replyTo<QuickPlunderReply>(QuickPlunderAsk{petal}).status, 0);
    // A list for another fragment is now the latest one shown. The quick plunder for petals has to
    // replace it and not pick its victims there.
    const auto shown = targets(lastPiece);
    caller.replyTo<QuickPlunderReply>(QuickPlunderAsk{petal});
    EXPECT_NE(targets(petal), shown) << "what was looked at for another fragment is no longer meant";
}

}  // namespace
