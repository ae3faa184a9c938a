/*
 * Checks what the item table tells the rest of the game: that its rows are well formed, how names
 * grow out of an item's properties, what unknown ids read as, and which pictures belong to an
 * item. The fixture starts a client for each test and reads the table through it, while console
 * lines are collected for the tests that expect a report. Expected names come from the tables
 * themselves, so renaming an item breaks nothing here.
 */
#include "game/conf/item_conf.hpp"

#include <gmock/gmock.h>

#include "game/conf/cards_conf.hpp"
#include "support/running.hpp"

namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

// The order of the members matters: the client is up before the table is fetched, and console
// exists before the tap that writes into it and outlives it.
struct Items : ::testing::Test {
    Running client;
    const ItemConf& items = conf::Item();
    std::vector<std::string> console;
    ConsoleTap tap{[this](std::string_view line) { console.emplace_back(line); }};
};

constexpr ItemId card = 231006001, expCard = 231004099, gear = 112013001, spiritGear = 112057001, unknown = 5;

TEST_F(Items, EveryRowFitsItsColumns) {
    EXPECT_THAT(items.getall().faults(), IsEmpty());
    // An empty table would have no faults either, so its size is checked too.
    EXPECT_GT(items.getall().size(), 600U);
}

TEST_F(Items, AreNamedAsTheirOwnerSeesThem) {
    // Stages count from 1 here, while property 307 below counts from 0: a value of 2 names stage
    // 3.
    const auto stage = [&](int number) { return conf::Card().getCard(items.getCardId(card, number))->name; };
    const std::string plainGear = items.getName(gear), plainSpirit = items.getName(spiritGear);
    struct Case {
        ItemId id;
        PropertyMap propertys;
        std::string name;
    };
    // Property 310 adds the plus to a card and 50 is beyond its last stage, which leaves no name.
    // An experience card ignores both. Plain gear shows 311, spirit gear 303, and neither shows
    // the other's number.
    const Case cases[] = {
        {card, {}, stage(1)},
        {card, {{307, 2}, {310, 4}}, stage(3) + "+4"},
        {card, {{307, 50}}, ""},
        {expCard, {{307, 1}, {310, 4}}, items.getName(expCard)},
        {gear, {{311, 5}, {303, 9}}, plainGear + "+5"},
        {gear, {{303, 9}}, plainGear},
        {spiritGear, {{311, 5}, {303, 7}}, plainSpirit + "+7"},
    };
    for (const Case& one : cases) EXPECT_EQ(items.getName(one.id, one.propertys), one.name) << one.id;
    // The flag names the card one step further: +4 becomes +5, and no step at all becomes +1.
    EXPECT_EQ(items.getName(card, {{310, 4}}, true), stage(1) + "+5");
    EXPECT_EQ(items.getName(card, {}, true), stage(1) + "+1");
}

TEST_F(Items, UnknownOnesReadAsNothingAndAreReported) {
    EXPECT_EQ(items.getItemPart(unknown), 1);
    EXPECT_EQ(items.getItemQuality(unknown), 0);
    EXPECT_THAT(console, Contains(HasSubstr("ItemConf(配置表)没有这个配置:5")));
    // Emptied between the groups, so each report is matched against its own calls.
    console.clear();
    EXPECT_EQ(items.getItemDescribe(unknown), "");
    EXPECT_THAT(console, ElementsAre("找不到ID5物品！"));
    console.clear();
    // These fall back to a neutral value without a word on the console.
    EXPECT_EQ(items.getExp(unknown), 0);
    EXPECT_EQ(items.getCardMaxlv(unknown), 0);
    EXPECT_EQ(items.getMaxQhLv(unknown), 1);
    EXPECT_EQ(items.getModel(unknown), 0);
    EXPECT_THAT(console, IsEmpty());
}

TEST_F(Items, ShowWhatTheyAre) {
    constexpr ItemId cardFragment = 221076001, print = 221913001, redBag = 221015005;
    // A fragment borrows the picture of what it is put together into.
    EXPECT_EQ(items.getIcon(cardFragment), items.getIcon(items.getHcid(cardFragment)));
    EXPECT_EQ(items.getIcon(print), items.getIcon(items.getHcid(print)));
    EXPECT_TRUE(items.look(print).fragment);
    EXPECT_FALSE(items.look(gear).fragment);
    EXPECT_EQ(items.getExt03Icon(redBag), "money:2?size=32");
    EXPECT_EQ(items.getExt03Icon(gear), "");
    EXPECT_EQ(items.getJieName(card, 0), items.getJieName(card, 1));
    // Rows without a type are passed over; the others must lead to a picture that exists.
    for (const ItemRow& item : items.getall())
        EXPECT_TRUE(!item.type || engine().pictures().exists(items.getItemSrcbymid(item.id, {}, 20))) << item.id;
}

}  // namespace
