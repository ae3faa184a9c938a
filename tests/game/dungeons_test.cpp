// The daily dungeons, on a Friday: one with a boss, one with five doors.
#include <gmock/gmock.h>

#include "game/cache/dungeons_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/proxy/dungeons_proxy.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/dungeons.hpp"
#include "game/screens/main.hpp"
#include "message/dungeons.hpp"
#include "message/rules/dungeons.hpp"
#include "message/rules/extras.hpp"
#include "platform/calendar.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace property_index;

// Gives each test a strong player of level 50 at noon on a Friday, with the dungeons of that day
// open. The calendar is moved through the engine's clock.
class Dungeons : public Play {
protected:
    static constexpr std::int32_t boss = 6001, doors = 6003;
    static constexpr ItemId sparkStone = 221033002, echoStone = 221066002;

    void SetUp() override {
        createRole("阿灯");
        me().setProperties({{LV, 50}});
        enterGame("阿灯");
        run(1.5);  // his clock goes
        const std::tm now = calendarTime(GameServer::now());
        // Days until Friday, and a week more: from a Wednesday 2 + 7 = 9, from a Friday 0 + 7 = 7.
        // The extra week makes sure that the clock goes forward even if it is already Friday
        // afternoon.
        goTo((5 - now.tm_wday + 7) % 7 + 7, 12);
        become(1'000'000);
    }
    Player& me() { return server.player("阿灯", 1); }
    // So many days on, at that hour.
    void goTo(int days, int hour) {
        const std::tm now = calendarTime(GameServer::now());
        engine().setWallTime(engine().wallTime() + 86400 * days + 3600 * (hour - now.tm_hour) - 60 * now.tm_min);
        run(3);
    }
    // Strength is that of a single card, which is given the first time and rewritten afterwards,
    // so a test can turn him from strong to weak. The card must be in the pack before it is looked
    // up, since the result is used without a check.
    void become(std::int64_t strength) {
        constexpr ItemId card = 231006001;
        if (me().held(card) == 0) me().give(card, 1);
        PackItem& item = *std::ranges::find(me().state<Pack>().items, card, &PackItem::mId);
        item.propertys = {{LV, 50},          {ATK, strength}, {DEF, strength}, {MAX_HP, 100 * strength},
                          {POWER, strength}, {308, 4},        {309, 5}};
        // The item was changed in place on the server, so the client has to be told.
        me().changed(item);
    }
    // The fixture's own goTo hides the global one, so that one has to be called with its full
    // name.
    void openDungeons() {
        ::goTo(view::FUBEN_DAY);
        waitFor("DayFubenView");
        run(1);
    }
    // Waits until a fighter is on the field, since only a battle that has begun can be skipped.
    // The tap near the edge then closes the result, and the page must come back by itself.
    void watch(const std::string& picture) {
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        mgr::Fight().jumpFight();
        waitFor(uiText("LEVEL_UP_GO_ON"));
        look(picture);
        engine().tap({screenSize.width / 2, 20});
        waitFor("DayFubenView");
        run(1);
    }
};

TEST_F(Dungeons, DamageIsPaidAndADoorIsChosen) {
    openDungeons();
    look("dungeons");
    EXPECT_TRUE(cache::DayFuben().find(boss) && cache::DayFuben().find(doors));
    // Two dungeons are open with two attempts each. Every attempt used below lowers this sum by
    // one.
    EXPECT_EQ(cache::Player().getProperty(REAND_DAYFUBEN), 4);
    EXPECT_EQ(cache::DayFuben().getCurPage(), 2) << "the last one that is open";

    tapOn("dungeon_1");
    run(1);
    look("dungeons-boss");
    tapOn("preview");
    run(0.6);
    look("dungeons-preview");
    EXPECT_TRUE(sees("18000"));
    tapOn("sure");
    run(0.6);
    const std::int64_t stones = me().held(sparkStone);
    tapOn("fight");
    watch("dungeons-boss-fought");
    EXPECT_GT(me().held(sparkStone), stones + 10) << "for the stage and for the damage";
    EXPECT_EQ(textOf("count"), "1");
    // After the battle he is back at the dungeon he fought in and not at the one the page first
    // opened with.
    EXPECT_EQ(cache::DayFuben().getCurPage(), 1);
    EXPECT_EQ(cache::Player().getProperty(REAND_DAYFUBEN), 3);

    tapOn("dungeon_2");
    run(1);
    tapOn("fight");
    waitFor("DayFubenChooseView");
    run(0.5);
    look("dungeons-doors");
    // At level 50 the second door can be entered, while the third is shown without its button.
    EXPECT_TRUE(the("door_2").find("fight")->visible());
    EXPECT_FALSE(the("door_3").find("fight")->visible()) << "from level 75";
    engine().tap(the("door_2").find("fight")->worldBox().centre());
    watch("dungeons-door-taken");
    EXPECT_EQ(me().held(echoStone), 20);

    // With a strength of 1 he loses at the same door. A lost battle uses no attempt, so the count
    // stays at 1 and the sum at 2.
    become(1);  // who loses can try again
    tapOn("fight");
    waitFor("DayFubenChooseView");
    run(0.5);
    engine().tap(the("door_2").find("fight")->worldBox().centre());
    watch("dungeons-door-closed");
    EXPECT_EQ(textOf("count"), "1");
    EXPECT_EQ(cache::Player().getProperty(REAND_DAYFUBEN), 2);
}

TEST_F(Dungeons, MidnightOpensOthers) {
    openDungeons();
    // The server refuses the fight as used up although the page still shows attempts. He gets a
    // message and stays where he is.
    server.trouble.refuse[DungeonFightAsk::id] = DungeonFightReply::usedUp;
    tapOn("dungeon_1");
    run(1);
    tapOn("fight");
    waitUntil([this] { return toast() == uiText("DEC_NEW_33"); }, "a word about it");
    EXPECT_TRUE(isOpen(view::FUBEN_DAY));
    server.trouble.refuse.clear();

    // The line breaks while the battle is on its way: its spoils are his, and the count is right.
    const std::int64_t stones = me().held(sparkStone);
    loseAnswer([this] { tapOn("fight"); });
    waitUntil([] { return cache::DayFuben().find(boss)->playCount == 1; }, "what the server knows");
    EXPECT_GT(me().held(sparkStone), stones);
    EXPECT_EQ(cache::Player().getProperty(REAND_DAYFUBEN), 3);

    // From Friday noon to one o'clock on Saturday, with the page still open.
    goTo(1, 1);  // Saturday
    waitUntil([] { return cache::DayFuben().find(6002) != nullptr; }, "the new day's list");
    EXPECT_FALSE(cache::DayFuben().find(boss));
    run(1);
    look("dungeons-saturday");
    // These are closed on a Saturday. Their pages can be looked at but offer no fight.
    for (const int place : {3, 4, 5}) {
        tapOn(text("dungeon_", place));
        run(1);
        EXPECT_TRUE(the("closed").visible());
        EXPECT_FALSE(sees("fight"));
    }
    look("dungeons-closed");

    // With an empty list there is no page to show, so the screen has to give way to the other
    // trials.
    cache::DayFuben().keepData({});  // nothing at all
    waitUntil([] { return isOpen(view::FUNBENVIEW); }, "the other trials");
    EXPECT_FALSE(isOpen(view::FUBEN_DAY));
}

// He comes back to the dungeons of the day that has begun meanwhile.
TEST_F(Dungeons, MidnightCanComeInTheMiddleOfABattle) {
    openDungeons();
    tapOn("dungeon_1");
    run(1);
    tapOn("fight");
    waitForScene(scene::FIGHT);
    // Midnight passes after the battle has begun and before its result is seen.
    goTo(1, 0);
    watch("dungeons-past-midnight");
    EXPECT_TRUE(cache::DayFuben().find(6002));
    EXPECT_FALSE(cache::DayFuben().find(boss));
    // The attempts of the new day are untouched: the battle that began on Friday isn't counted
    // against them.
    EXPECT_EQ(textOf("count"), "2");
}

TEST_F(Dungeons, AFurtherAttemptIsPaidFor) {
    openDungeons();
    tapOn("dungeon_1");
    run(1);
    me().earn(money::diamonds, 1000);
    const std::int64_t diamonds = me().money(money::diamonds);
    // Asked for directly and not through a button. The bought attempt is added to the two of the
    // day, which makes 3, and the sum over all dungeons goes from 4 to 5.
    proxy::DayFuben().send121002(boss);
    waitUntil([this] { return textOf("count") == "3"; }, "the attempt");
    EXPECT_EQ(me().money(money::diamonds), diamonds - priceOf(Extra::dailyDungeon, 1));
    EXPECT_EQ(cache::Player().getProperty(REAND_DAYFUBEN), 5);
}

}  // namespace
