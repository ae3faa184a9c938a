// Travelling over the world map.
#include "message/map.hpp"

#include <gmock/gmock.h>

#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/map.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/map/map_field.hpp"
#include "server/map.hpp"
#include "support/play.hpp"

namespace {

class OnMap : public Play {
protected:
    void travel() {
        createRole();
        player().reachLevel(40);
        player().earn(money::tools, 5);
        enterGame();
        goTo(view::DWORLD_MAIN);
        waitFor("DWorldMainView");
        run(0.5);
    }
    Player& player() { return server.player("ann"); }
    MapField& field() { return *dynamic_cast<MapField*>(the("field").children().front().get()); }
    Point placeOf(Tile tile) { return field().inner()->toWorld(worldGrid().centreOf(tile)); }
    void touch(Tile tile) {
        run(0.4);
        engine().tap(placeOf(tile));
        run(0.3);
    }
    void drag(Point way) {
        const Point from{320, 600};
        engine().touch(TouchPhase::began, from);
        for (int i = 1; i <= 20; ++i) {
            engine().touch(TouchPhase::moved, from + way * (static_cast<float>(i) / 20));
            run(0.02);
        }
        run(0.3);
        engine().touch(TouchPhase::ended, from + way);
        run(0.5);
    }
    Tile freeTile() {  // in sight
        const Tile middle = field().middle();
        for (std::int32_t x = -1; x <= 1; ++x)
            for (std::int32_t y = -3; y <= 3; ++y) {
                const Tile tile{middle.x + x + y, middle.y - x + y};
                const auto isBare = [](Tile one) { return !cache::BigWorld().gridAt(one) && worldGrid().isOpen(one); };
                if (isBare(tile) && isBare({tile.x - 1, tile.y}) && isBare({tile.x, tile.y - 1}) &&
                    isBare({tile.x - 1, tile.y - 1}))
                    return tile;
            }
        return {};
    }
};

TEST_F(OnMap, AFingerMovesTheWorldUpToItsEdge) {
    travel();
    look("map");
    const Tile home = cache::BigWorld().getBirth();
    EXPECT_EQ(field().middle(), home);
    EXPECT_EQ(textOf("home_x"), text("X:", home.x));
    drag({200, 0});
    EXPECT_EQ(field().middle().x - home.x, home.y - field().middle().y) << "to the left";
    EXPECT_LT(field().middle().x, home.x);
    EXPECT_EQ(toast(), "");

    announce(MapPlaceWanted{{0, 0}});
    run(0.5);
    EXPECT_TRUE(worldGrid().holds(field().middle()));
    drag({0, 300});
    const Tile corner = field().middle();
    drag({0, 300});
    EXPECT_EQ(toast(), uiText("RES_BIG_19"));
    EXPECT_EQ(field().middle(), corner) << "there is nothing behind it";
    tapOn("home");
    run(0.5);
    EXPECT_EQ(field().middle(), home);
}

TEST_F(OnMap, ThePadTakesCoordinates) {
    travel();
    tapOn("Button_go");
    EXPECT_EQ(toast(), uiText("RES_BIG_103"));
    tapOn("field_x");
    look("map_pad");
    for (const char* digit : {"1", "2", "3", "4"}) tapOn(text("key_", digit));
    EXPECT_EQ(textOf("text_X"), "X:124") << "the fourth takes the place of the third";
    tapOn("key_close");
    EXPECT_EQ(MyUserDefault::getStringForKey(user_default_keys::BIGWORLD_POS), "124,-1");
    tapOn("field_y");
    tapOn("key_9");
    tapOn("key_clear");
    tapOn("key_7");
    tapOn("key_7");
    tapOn("key_close");
    tapOn("Button_go");
    run(0.5);
    EXPECT_EQ(field().middle(), (Tile{124, 77}));
}

TEST_F(OnMap, ABaseMovesAfterTwoQuestions) {
    travel();
    const Tile home = cache::BigWorld().getBirth(), to = freeTile();
    ASSERT_NE(to, Tile{});
    touch(to);
    touch(to);  // the first one is being answered
    run(1);
    look("map_move");
    tapOn(uiText("SURE"));
    run(0.4);
    tapOn(uiText("SURE"));
    waitUntil([&] { return cache::BigWorld().getBirth() == to; }, "the move");
    run(0.5);
    EXPECT_EQ(textOf("home_x"), text("X:", to.x));
    EXPECT_FALSE(cache::BigWorld().gridAt(home));
    EXPECT_EQ(player().money(money::tools), 0);
}

// The machine flies, is called back by a touch on it, and comes home. Whoever loses the line finds it where it is.
TEST_F(OnMap, TheMachineIsCalledBack) {
    travel();
    const MapGrid* target = nullptr;
    for (const auto& [id, grid] : cache::BigWorld().getGrids())
        if (grid.gridModelId != MapModelRow::base && !grid.bossModel && grid.leftNum > 0 && !grid.crossRoleId)
            target = &grid;
    ASSERT_TRUE(target);
    const Tile tile = worldGrid().tileOf(target->gridId);
    request(DispatchAsk{tile.x, tile.y, DispatchAsk::go});
    waitUntil([] { return cache::BigWorld().getFly() != nullptr; }, "the flight");
    run(0.5);
    EXPECT_EQ(textOf("doing"), uiText("RES_BIG_83"));
    EXPECT_EQ(cache::BigWorld().getCountTask(), 1);
    look("map_flight");

    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    run(2);
    ASSERT_TRUE(cache::BigWorld().getFly());
    engine().tap(field().inner()->toWorld(::placeOf(*cache::BigWorld().getFly())));
    run(0.5);
    tapOn(uiText("SURE"));
    waitUntil([] { return cache::BigWorld().getFly() && cache::BigWorld().getFly()->isBack; }, "the way back");
    engine().setWallTime(engine().wallTime() + 600);
    waitUntil([] { return !cache::BigWorld().getFly(); }, "its landing");
    run(1.1);
    EXPECT_EQ(textOf("doing"), uiText("MAP_AT_HOME"));
}

}  // namespace
