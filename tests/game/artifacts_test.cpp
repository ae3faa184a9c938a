// The artifacts' shrine, by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/artifacts_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/artifacts.hpp"
#include "message/rules/artifacts.hpp"
#include "platform/calendar.hpp"
#include "server/deeds.hpp"
#include "support/play.hpp"

namespace {

constexpr std::int32_t lamp = 10101, bell = 10201, mirror = 10202;

// One button tells how things stand with the chosen artifact, and way() reads it: COPY_63 when it
// is worn, COPY_65 when it can be put on, COPY_56 while the lamp's level is wanting and COPY_69
// while the mirror's card is.
class Artifacts : public Play {
protected:
    void open(std::int64_t level, std::int64_t days) {
        createRole();
        me().setProperties({{property_index::LV, level}, {property_index::ATT_40790, days}});
        enterGame();
        goTo(view::WUQI_SYS);
        waitFor("WuqiMainView");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    // Chooses by handing the view its data, without touches. The view must be open, as the result
    // of get() is used unchecked.
    void turnTo(std::int32_t artifact) {
        mgr::ViewMgr().get(view::WUQI_SYS)->setData(ArtifactChosen{artifact});
        run(0.3);
    }
    std::string way() { return the<Button>("Button_use").title(); }
};

TEST_F(Artifacts, OneIsWornAndMakesTheLineUpStronger) {
    open(20, 2);
    look("artifacts");
    EXPECT_EQ(way(), uiText("COPY_63")) << "the first one is taken up at once";
    const std::int64_t power = cache::Player().getPower();
    turnTo(bell);
    EXPECT_EQ(way(), uiText("COPY_65"));
    tapOn("Button_use");
    // A second touch must not undo or disturb the change.
    tapOn("Button_use");
    waitUntil([] { return cache::WuQi().getUseData() && cache::WuQi().getUseData()->id == bell; }, "the change");
    run(0.3);
    EXPECT_EQ(way(), uiText("COPY_63"));
    EXPECT_LT(cache::Player().getPower(), power) << "the lamp gave life, the bell doesn't";
    tapOn("Button_left");
    run(0.5);
    EXPECT_EQ(way(), uiText("COPY_65"));
}

TEST_F(Artifacts, AreChangedThoughTheAnswerIsLost) {
    open(20, 2);
    turnTo(bell);
    loseAnswer([this] { tapOn("Button_use"); });
    waitUntil([&] { return way() == uiText("COPY_63"); }, "the bell");
    turnTo(lamp);
    EXPECT_EQ(way(), uiText("COPY_65"));
}

TEST_F(Artifacts, WaitForTheirDayAndForCards) {
    open(1, 1);
    EXPECT_EQ(way(), uiText("COPY_56"));
    turnTo(mirror);
    look("artifacts_card");
    EXPECT_EQ(way(), uiText("COPY_69"));
    // The open view follows the server: with level 20 the lamp is worn without a touch.
    me().setProperty(property_index::LV, 20);
    turnTo(lamp);
    waitUntil([&] { return way() == uiText("COPY_63"); }, "the lamp");
}

TEST_F(Artifacts, ComeAndGoWithTheirCard) {
    open(1, 1);
    turnTo(mirror);
    happened(me(), Deed::recharged, 300);
    waitUntil([&] { return way() == uiText("COPY_63"); }, "the mirror");
    EXPECT_TRUE(sees("worn"));
    const std::int64_t power = me().property(property_index::POWER);
    // 31 days are beyond the card's thirty, whatever the hour; the server's power has to fall as
    // well.
    engine().setWallTime(engine().wallTime() + 31.0 * aDay);
    waitUntil([&] { return way() == uiText("COPY_69"); }, "its end");
    EXPECT_FALSE(sees("worn"));
    run(1);
    EXPECT_LT(me().property(property_index::POWER), power);
}

TEST_F(Artifacts, OfCardsLastThirtyDaysWithTheFirst) {
    const Table<ArtifactRow> rows;
    const std::int64_t today = nextMidnight(engine().wallTime());
    // Got just before midnight, it still has that day counted as its first. Day 1 ends at today,
    // so day 30 ends 29 days later: at + 28 the mirror still holds, at + 29 it is gone. The lamp,
    // which needs no card, doesn't run out.
    const Artifact late{mirror, 1, today - 60};
    EXPECT_FALSE(isExpired(late, *rows.find(mirror), today + 28 * aDay));
    EXPECT_TRUE(isExpired(late, *rows.find(mirror), today + 29 * aDay));
    EXPECT_FALSE(isExpired({lamp, 1, today}, *rows.find(lamp), today + 900 * aDay));
}

}  // namespace
