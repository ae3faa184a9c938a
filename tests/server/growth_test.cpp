/*
 * Checks how the value of cards is reckoned, how items change places, how extra attempts are
 * bought and how deeds reach those who listen. The server is used directly, without a client. Two
 * objects at namespace scope hook into it before a test runs: one adds to the values of a card,
 * the other records won stages. Values of a card are stored, so reckon has to run after each
 * change before they are read.
 */
#include <gmock/gmock.h>

#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "server/purchases.hpp"

namespace {

using namespace item_property;
using namespace property_index;

constexpr ItemId fighter = 231004001, sword = 112015001;

// Each of the cards wears one sword.
const Growth swords{[](Player& player, const PackItem& held, PropertyMap& values) {
    // Any item at 400001 will do, but only the fighter gains by it.
    if (!player.item(400001) || held.mId != fighter) return;
    values[ATK] += 1000;
    // Works as a share of ten thousand: 5000 is half as much again, and it applies after the flat
    // 1000. That is the * 3 / 2 expected below.
    values[202] += 5000;
}};

// Holds the latest won stage only, as count and stage. Other deeds leave it alone.
std::vector<std::int64_t> counted;
const Deeds counting{[](Player&, Deed deed, std::int64_t count, std::int32_t which) {
    if (deed == Deed::stageWon) counted = {count, which};
}};

class Growing : public ::testing::Test {
protected:
    Growing() {
        player.give(fighter, 1);
        player.give(sword, 2);
    }
    PackItem& held(ItemId id) { return *std::ranges::find(player.state<Pack>().items, id, &PackItem::mId); }

    Engine engine{};
    GameServer server;
    Player& player = server.player("ann");
};

TEST_F(Growing, CardsAreWorthWhatAllMakesOfThem) {
    PackItem& mine = held(fighter);
    mine.propertys[TEAM_SLOT] = 1;
    reckon(player);
    // Kept as a number, since the next reckoning overwrites the property.
    const std::int64_t alone = mine.property(ATK);
    EXPECT_GT(alone, valueIn(worthOf(mine), ATK)) << "it has skills";
    EXPECT_EQ(player.property(POWER), mine.property(POWER));
    move(player, held(sword).index, 400001);
    reckon(player);
    EXPECT_EQ(mine.property(ATK), (alone + 1000) * 3 / 2);
    EXPECT_EQ(sideOf(player).tarCards.front().mId, fighter);
}

TEST_F(Growing, ThingsExchangeTheirPlaces) {
    const std::int32_t first = held(sword).index;
    move(player, first, 401001);
    EXPECT_FALSE(player.item(first));
    const std::int32_t second = held(fighter).index;
    // Both places are taken, so the two items are exchanged: the sword goes to the card's old
    // index and the card to 401001.
    move(player, 401001, second);
    EXPECT_EQ(player.item(second)->mId, sword);
    EXPECT_EQ(player.item(401001)->mId, fighter);
    // A target of 0 means any free index of the bag.
    move(player, 401001, 0);
    EXPECT_EQ(itemBand(held(fighter).index), ItemBand::bag);
    move(player, 401001, 0);  // nothing lies there any more
    EXPECT_TRUE(hasRoom(player));
}

TEST_F(Growing, PurchasesGetDearerUntilTheDayIsOver) {
    player.earn(money::diamonds, 1000);
    const std::int64_t before = player.money(money::diamonds);
    EXPECT_EQ(buyAttempt(player, Extra::stage, 200101), 0);
    EXPECT_EQ(player.money(money::diamonds), before - priceOf(Extra::stage, 1));
    EXPECT_EQ(buyAttempt(player, Extra::stage, 200101), status::usedUp) << "one is all that he may";
    EXPECT_EQ(buyAttempt(player, Extra::stage, 200102), 0) << "each stage is counted apart";
    EXPECT_EQ(boughtToday(player, Extra::stage, 200101), 1);
    // Starts a new day without moving the clock, and the count of purchases goes back to nought.
    NewDays::run(player);
    EXPECT_EQ(boughtToday(player, Extra::stage, 200101), 0);
    // With the count at nought again, only the empty purse can be the reason for the refusal.
    player.pay(money::diamonds, player.money(money::diamonds));
    EXPECT_EQ(buyAttempt(player, Extra::stage, 200101), status::tooFewDiamonds);
}

TEST_F(Growing, DeedsAreHeard) {
    happened(player, Deed::stageWon, 1, 200101);
    EXPECT_THAT(counted, ::testing::ElementsAre(1, 200101));
}

TEST(Rebirth, GivesBackForAbsurdLevelsWhatTheTablesKnow) {
    const Engine engine;
    // Fits into 64 bits but not into 32, and lies far beyond any real level. The refund must
    // neither fail nor come out empty.
    constexpr std::int64_t absurd = 1'000'000'000'000;
    for (const ItemId id : {231006001, 112015001, 112055001}) {
        const PackItem thing{.mId = id,
                             .propertys = {{property_index::LV, absurd},
                                           {item_property::STAGE, absurd},
                                           {item_property::STRENGTHEN, absurd},
                                           {item_property::REFINE, absurd}}};
        const auto fresh = allBack(thing);
        EXPECT_TRUE(fresh && !refundOf(thing, *fresh).empty()) << id;
    }
}

}  // namespace
