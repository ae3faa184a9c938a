/*
 * Checks the rules for improving gear: how far a piece may go, which gifts its levels bring, how
 * experience becomes levels, and what a step needs. A piece is a PackItem whose id picks its rows
 * and whose propertys hold its levels, so most cases are one id with other levels. Where a number
 * comes from the tables, the tests ask the rules for it first and reckon from there. Whether a
 * step is possible also depends on a Means, which holds the player's level, money and things.
 */
#include <gmock/gmock.h>

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/masters.hpp"
#include "platform/engine.hpp"

namespace {

using namespace item_property;

// The kinds take different paths: the helmet is strengthened and is refined with spare helmets,
// the letter is refined with cloth and broken through with stones. The modest helmet has no
// refining milestones.
constexpr ItemId helmet = 112015001, modestHelmet = 112013001, letter = 112055001;
constexpr ItemId cloth = 221061003, stone = 221066002;

class Gear : public ::testing::Test {
protected:
    static PackItem piece(ItemId id, const PropertyMap& propertys = {}) {
        return {.index = 401001, .mId = id, .amount = 1, .propertys = propertys};
    }
    Engine engine{};
};

TEST_F(Gear, IsStrengthenedAsFarAsItsPlayerIs) {
    struct Case {
        std::int64_t player, cap;
    };
    // The cap is twice the player's level up to 400, which gives 800. At 401 it drops to 400.
    for (const auto& [player, cap] : {Case{30, 60}, {300, 600}, {400, 800}, {401, 400}})
        EXPECT_EQ(strengthenCap(piece(helmet), player), cap) << player;
}

TEST_F(Gear, HasGiftsFromCertainLevelsOn) {
    const auto reached = [](const PackItem& of) { return valueIn(milestonesOf(of), property_index::MAX_HP); };
    // The first gift stands for all six: level 30 is expected to bring exactly six times as much.
    const std::int64_t each = refineMilestones(helmet).front().gift.at(property_index::MAX_HP);
    EXPECT_EQ(refineMilestones(helmet).size(), 6U);
    EXPECT_EQ(reached(piece(helmet, {{REFINE, 4}})), 0);
    EXPECT_EQ(reached(piece(helmet, {{REFINE, 5}})), each);
    EXPECT_EQ(reached(piece(helmet, {{REFINE, 30}})), 6 * each);
    EXPECT_TRUE(refineMilestones(modestHelmet).empty());

    std::vector<std::int64_t> levels;
    for (const Milestone& one : breakthroughMilestones(letter)) levels.push_back(one.level);
    EXPECT_THAT(levels, ::testing::ElementsAre(3, 6, 9, 12, 15, 18, 20));
    // Level 19 lies between the milestones 18 and 20, so it adds no gift.
    EXPECT_EQ(reached(piece(letter, {{STRENGTHEN, 19}})), reached(piece(letter, {{STRENGTHEN, 18}})));
    const auto worth = [](std::int64_t level) {
        return valueIn(worthOf(piece(letter, {{STRENGTHEN, level}})), property_index::MAX_HP);
    };
    // Level 2 has no gift yet, so the growth from 2 to 3 holds the whole first gift plus what the
    // level itself adds.
    EXPECT_GT(worth(3) - worth(2), reached(piece(letter, {{STRENGTHEN, 3}}))) << "the step and the gift";
}

TEST_F(Gear, TurnsExperienceIntoLevels) {
    const std::int64_t first = refinement(piece(letter))->exp, second = refinement(piece(letter, {{REFINE, 1}}))->exp;
    const auto after = [](const PackItem& of, std::int64_t exp) {
        const PackItem refined = refinedWith(of, exp);
        return std::pair(refined.property(REFINE), refined.property(REFINE_EXP));
    };
    EXPECT_EQ(after(piece(letter), first - 1), std::pair(0L, first - 1));
    // One point is there already, so first - 1 more fills the level exactly and leaves nothing
    // over.
    EXPECT_EQ(after(piece(letter, {{REFINE_EXP, 1}}), first - 1), std::pair(1L, 0L));
    EXPECT_EQ(after(piece(letter), first + second + 5), std::pair(2L, 5L));
    // The way back: level and remainder together yield the experience that was put in.
    EXPECT_EQ(polished(refinedWith(piece(letter), 4321)), 4321);

    const PackItem nearlyDone = piece(letter, {{REFINE, 49}});
    const std::int64_t last = refinement(nearlyDone)->exp;
    EXPECT_EQ(after(nearlyDone, 100 * last), std::pair(50L, 0L)) << "there is no further level";
    // At level 49 one further level takes last. As much again may be lost before it counts as
    // waste, so the limit is 2 * last. From level 0 there is room for far more.
    EXPECT_FALSE(wastes(nearlyDone, 2 * last));
    EXPECT_TRUE(wastes(nearlyDone, 2 * last + 1));
    EXPECT_FALSE(wastes(piece(letter), 100 * last));
}

TEST_F(Gear, SaysWhichStepCanBeTakenNow) {
    PackItem spare{.index = 1, .mId = helmet, .amount = 1}, other{.index = 2, .mId = helmet, .amount = 1},
        trained{.index = 3, .mId = helmet, .amount = 1, .propertys = {{STRENGTHEN, 1}}},
        wrong{.index = 4, .mId = modestHelmet, .amount = 1}, cloths{.index = 5, .mId = cloth, .amount = 1},
        stones{.index = 6, .mId = stone, .amount = 9999};
    // The means hold pointers to the local items and grow during the test, so the order of the
    // checks matters.
    Means rich{.level = 40, .money = {{.moneyJb = 1'000'000'000}}, .things = {&spare, &trained, &wrong}};
    EXPECT_TRUE(canStrengthen(piece(helmet), rich));
    // 80 is the cap at player level 40.
    EXPECT_FALSE(canStrengthen(piece(helmet, {{STRENGTHEN, 80}}), rich));
    EXPECT_FALSE(canStrengthen(piece(helmet), Means{.level = 40}));
    EXPECT_FALSE(canStrengthen(piece(letter), rich)) << "that is broken through";
    // One untouched helmet is not enough. Neither the strengthened one nor the modest one makes up
    // the second, which other then does.
    EXPECT_FALSE(canRefine(piece(helmet), rich));
    rich.things.push_back(&other);
    EXPECT_TRUE(canRefine(piece(helmet), rich));
    EXPECT_FALSE(canRefine(piece(letter), rich));
    rich.things.push_back(&cloths);
    EXPECT_TRUE(canRefine(piece(letter), rich));
    EXPECT_FALSE(canBreakThrough(piece(letter), rich));
    rich.things.push_back(&stones);
    EXPECT_TRUE(canBreakThrough(piece(letter), rich));
    EXPECT_FALSE(canBreakThrough(piece(letter, {{STRENGTHEN, 5}}), rich)) << "it takes another one";
    rich.level = 20;
    // With the same goods, level 20 is too low for all three steps.
    EXPECT_FALSE(canRefine(piece(helmet), rich) || canRefine(piece(letter), rich) ||
                 canBreakThrough(piece(letter), rich));
}

TEST_F(Gear, MakesMasters) {
    const MasterTrack &strengthened = masterTracks[0], &refined = masterTracks[1];
    std::map<std::int32_t, std::shared_ptr<PackItem>> worn;
    // The lowest piece decides: 10 among 15, 12, 10 and 25 makes strengthening master 1, and 30
    // makes refining master 6. Until part 4 is worn the level is 0.
    for (const auto& [part, level] : {std::pair(1, 15), {2, 12}, {3, 10}})
        worn[part] = std::make_shared<PackItem>(piece(helmet, {{STRENGTHEN, level}, {REFINE, 30}}));
    EXPECT_EQ(masterLevel(strengthened, lowestOf(strengthened, worn)), 0) << "one is missing";
    worn[4] = std::make_shared<PackItem>(piece(helmet, {{STRENGTHEN, 25}, {REFINE, 34}}));
    EXPECT_EQ(masterLevel(strengthened, lowestOf(strengthened, worn)), 1);
    EXPECT_EQ(masterLevel(refined, lowestOf(refined, worn)), 6);
    EXPECT_FALSE(masterRow(refined, 7));
}

}  // namespace
