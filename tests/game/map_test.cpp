// Travelling over the world map.
#include "message/map.hpp"

#include <gmock/gmock.h>

#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/map.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/map/map_field.hpp"
#include "message/item_kinds.hpp"
#include "platform/scrolling.hpp"
#include "server/map.hpp"
#include "support/play.hpp"

namespace {

class OnMap : public Play {
protected:
    // Level and tools are given on the server before the player enters, so the client starts with
    // them. The rules come up on the first visit and are closed here, unless readsRules was set
    // beforehand.
    void travel() {
        createRole();
        player().reachLevel(40);
        player().earn(money::tools, 5);
        enterGame();
        goTo(view::DWORLD_MAIN);
        waitFor("DWorldMainView");
        run(0.5);
        if (!readsRules) mgr::ViewMgr().closeView(view::DWORLD_DEC);
        run(0.3);
    }
    bool readsRules{};
    Player& player() { return server.player("ann"); }
    // Changes the server's bag directly, and only the cards that stand in the team. Battles are
    // decided there, so the client need not hear of it.
    void arm() {  // whoever meets him now gives way
        for (PackItem& item : player().state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT) > 0) {
                item.propertys[property_index::ATK] = 10'000'000;
                item.propertys[property_index::MAX_HP] = 1'000'000'000;
            }
    }
    // Jumps the clock past the flight instead of waiting for it, with one second to spare, and
    // then runs on so that the client can ask and redraw. The flight time comes from the cache, so
    // the flight has to be known there before the call.
    void land() {
        engine().setWallTime(engine().wallTime() + static_cast<double>(cache::BigWorld().getFlytimes()) + 1);
        run(6);
    }
    MapField& field() { return *dynamic_cast<MapField*>(the("field").children().front().get()); }
    // Depends on where the field stands at the moment. After the map has moved the place has to be
    // worked out again, so no test keeps the result.
    Point placeOf(Tile tile) { return field().inner()->toWorld(worldGrid().centreOf(tile)); }
    void touch(Tile tile) {
        run(0.4);
        engine().tap(placeOf(tile));
        run(0.3);
    }
    // Twenty small steps, so {200, 0} moves ten units at a time like a real finger. It then rests
    // for 0.3 seconds before it lifts, which keeps the end of the drag from being a swing.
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
    // Walks over 21 tiles around the middle, along the screen and not along the grid: one step in
    // x gives (+1, -1), one step in y gives (+1, +1). The tile and its three neighbours towards
    // lower coordinates must be empty and open. If there is none, the result is Tile{}.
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
    // The grid lies diagonally on the screen, so a drag to the side changes x and y by the same
    // amount in opposite directions.
    EXPECT_EQ(field().middle().x - home.x, home.y - field().middle().y) << "to the left";
    EXPECT_LT(field().middle().x, home.x);
    EXPECT_EQ(toast(), "");

    // The corner itself cannot be brought to the middle, but the middle must still be a tile of
    // the world.
    announce(MapPlaceWanted{{0, 0}});
    run(0.5);
    EXPECT_TRUE(worldGrid().holds(field().middle()));
    drag({0, 300});
    // The first drag reaches the edge, the second one pushes against it: the map stays where it is
    // and says why.
    const Tile corner = field().middle();
    drag({0, 300});
    EXPECT_EQ(toast(), uiText("RES_BIG_19"));
    EXPECT_EQ(field().middle(), corner) << "there is nothing behind it";
    tapOn("home");
    run(0.5);
    EXPECT_EQ(field().middle(), home);
}

TEST_F(OnMap, ItHasATuneOfItsOwn) {
    travel();
    const std::string tune = mgr::Sound().music();
    // The fanfare and the call for the main music come as they would at a new level. On the map,
    // the main music has to mean the map's own tune.
    mgr::Sound().playRoleLevelUp();
    mgr::Sound().playMainMusic();
    EXPECT_EQ(mgr::Sound().music(), tune) << "a fanfare leads back to it";
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::MAIN) && !isOpen(view::DWORLD_MAIN); }, "the way home");
    const std::string home = mgr::Sound().music();
    EXPECT_NE(home, tune);

    goTo(view::DWORLD_MAIN);
    waitUntil([&] { return mgr::Sound().music() == tune; }, "the tune");
    // The map is left without its close button this time, so the change of scene alone must end it
    // and bring back the tune of home.
    for (const char* next : {scene::ROLE, scene::MAIN}) {  // to somewhere else, and home from there
        mgr::SceneMgr().LoadingScene(next);
        run(0.5);
    }
    EXPECT_FALSE(isOpen(view::DWORLD_MAIN));
    EXPECT_EQ(mgr::Sound().music(), home);
}

// There he may bear another id than at home.
TEST_F(OnMap, HisMachineIsKnownByTheIdOfHisBase) {
    travel();
    constexpr Id64 abroad(7, 1);
    // A copy, in which only the id of the owner is exchanged. The flight below bears the same id
    // and not the player's own.
    MapGrid base = cache::BigWorld().getSelfGrild();
    base.crossRoleId = abroad;
    const MapFlight flight{
        .eventId = abroad, .srcGridId = base.gridId, .tarGridId = 1, .sumDistance = 1000, .speed = 10'000};
    cache::BigWorld().setData({.maps = {base}, .mineGridId = base.gridId, .viewEvent = {flight}});
    ASSERT_TRUE(cache::BigWorld().getFly());
    // His machine is handed out by getFly() and must not turn up a second time among the flights
    // of the others.
    EXPECT_TRUE(cache::BigWorld().getFlights().empty());
}

TEST_F(OnMap, ThePadTakesCoordinates) {
    travel();
    // Nothing has been entered yet, so there is nowhere to go.
    tapOn("Button_go");
    EXPECT_EQ(toast(), uiText("RES_BIG_103"));
    tapOn("field_X");
    look("map_pad");
    for (const char* digit : {"1", "2", "3", "4"}) tapOn(std::string("key_") + digit);
    EXPECT_EQ(textOf("text_X"), "X:124") << "the fourth takes the place of the third";
    tapOn("key_close");
    // Kept for the next time as soon as the pad closes. The -1 stands in the place of Y, which has
    // not been entered.
    EXPECT_EQ(MyUserDefault::getStringForKey(user_default_keys::BIGWORLD_POS), "124,-1");
    tapOn("field_Y");
    // The 9 is cleared away again, so only the two sevens remain and Y becomes 77.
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
    // Both are read before the move, because getBirth() gives the new place afterwards and the old
    // one is still needed to see that it is empty.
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
    // The five tools from travel() are used up by the move.
    EXPECT_EQ(player().money(money::tools), 0);
}

// From the first look at a field to the letter with what was found there, by touches alone.
TEST_F(OnMap, ThePlayerGathersAndGivesUp) {
    travel();
    player().role().power = 1'000'000;
    const MapGrid* found = nullptr;
    // Looks for a field that is no base and no boss, has something left and belongs to nobody. The
    // loop does not stop at the first, so the last match is taken.
    for (const auto& [id, grid] : cache::BigWorld().getGrids())
        if (grid.gridModelId != MapModelRow::base && !grid.bossModel && grid.leftNum > 0 && !grid.crossRoleId)
            found = &grid;
    ASSERT_TRUE(found);
    // Taken out of the grid at once: found points into the cache, which changes as soon as the map
    // moves.
    const Tile target = worldGrid().tileOf(found->gridId);
    announce(MapPlaceWanted{target});
    run(0.5);
    arm();

    touch(target);
    waitFor("DWorldMBView");
    tapOn("details");
    waitFor("DWorldMsgView");
    tapOn("Button_close");
    touch(target);
    waitFor("DWorldMBView");
    tapOn("attack");
    waitFor("DWorldToWarView");
    look("map_dispatch");
    // Two quick touches may send out one machine only, which the count of flights left confirms.
    tapTwice("go");
    if (sees(uiText("SURE"))) tapOn(uiText("SURE"));
    waitUntil([] { return cache::BigWorld().getFly() != nullptr; }, "the flight");
    EXPECT_EQ(cache::BigWorld().getFlyCount(), mapRules().flights - 1) << "once";

    // With the machine on its way, a second attack on the same field is refused with a word.
    touch(target);
    waitFor("DWorldMBView");
    tapOn("attack");
    EXPECT_EQ(toast(), uiText("RES_BIG_75"));
    tapOn("Button_close");
    land();
    ASSERT_EQ(cache::BigWorld().getMineTasks().size(), 1U) << "it asks after the landing";
    EXPECT_EQ(cache::BigWorld().gridAt(target)->crossRoleId, cache::Player().getRoleId()) << "all can see whose it is";

    tapOn("machine");
    waitFor("DWorldTasks");
    run(0.5);
    look("map_tasks");
    // Leads from the list of tasks back to the field, so the next touch meets it in the middle of
    // the map.
    tapOn("view");
    run(0.5);
    EXPECT_EQ(field().middle(), target);
    touch(target);
    waitFor("DWorldMsgView");
    tapOn("act");
    tapOn(uiText("SURE"));
    waitUntil([] { return cache::BigWorld().getMineTasks().empty(); }, "the way home");
    run(2);
    // The task is gone as soon as the server agrees, but the grid shows it only after the window
    // of the map has been fetched again.
    EXPECT_FALSE(cache::BigWorld().gridAt(target)->crossRoleId) << "the map has looked again";
}

TEST_F(OnMap, TheBaseHasAMachineAndAnImage) {
    travel();
    player().earn(money::gold, 10'000'000);
    player().role().vip = 3;
    touch(cache::BigWorld().getBirth());
    waitFor("DWorldPosView");
    tapOn("upgrade");
    waitFor("DWorldAirView");
    run(0.5);
    tapTwice(uiText("MAP_UPGRADE"));
    // Waiting for anything above the first machine lets the check below tell one step from two.
    // Had both touches counted, the plan would be two steps further.
    waitUntil([] { return cache::BigWorld().getPlanId() > MachineRow::first; }, "the new machine");
    run(0.5);
    EXPECT_EQ(cache::BigWorld().getPlanId(), MachineRow::first + 1) << "the second touch came too early";
    mgr::ViewMgr().closeView(view::DWORLD_AIR_MSG);
    EXPECT_EQ(the("speed").find<Label>("value")->text(), text(machineOf(MachineRow::first + 1).prcent, "%"));

    tapOn("image");
    waitFor("DWorldRoleView");
    run(0.5);
    look("map_image");
    // The third head in the table belongs to the image whose number ends in 21.
    engine().tap(the<TableView>("heads").cell(2)->worldBox().centre());
    run(0.3);
    tapOn("change");
    waitUntil([] { return cache::BigWorld().getSelfGrild().imgId % 100 == 21; }, "the new image");
}

TEST_F(OnMap, ABossIsHuntedAndTheHuntSeenAgain) {
    travel();
    const auto isThere = [](const MapBoss& boss) { return boss.bossModel == 1 && !boss.die; };
    // Moves the clock on by an hour at a time until a living boss of model 1 is listed, asking
    // anew each time since the list is the client's copy. Twelve tries at most keep the test from
    // running on for ever.
    for (int hour = 0; std::ranges::none_of(cache::BigWorld().getBossList(), isThere); ++hour) {
        ASSERT_LT(hour, 12);
        engine().setWallTime(engine().wallTime() + 3600);
        request(MapTasksAsk{});
        run(0.5);
    }
    arm();
    tapOn("Button_bosses");
    waitFor("DWorldBossTasks");
    run(0.5);
    engine().tap(the<TableView>("bosses").cell(0)->find("view")->worldBox().centre());
    run(0.7);
    const Tile lair = field().middle();
    // The boss takes more room than its own tile, so a touch on the neighbour has to open it as
    // well.
    touch({lair.x + 1, lair.y});  // beside it
    waitFor("DWorldBossView");
    look("map_boss");
    // The answer with the ranks is lost once, and the window has to fill all the same. Nobody has
    // fought yet on his side, hence no rank for him below.
    loseAnswer([this] { tapOn("ranks"); });
    waitFor("DWorldReward");
    run(1);
    EXPECT_NE(the<ListView>("places").row(0)->find<Label>("holder")->text(), "");
    look("map_ranks");
    EXPECT_EQ(textOf("myRank"), uiText("RES_BIG_112") + uiText("NOT_RANKED"));
    tapOn("Button_close");
    tapOn("attack");
    waitFor("DWorldToWarView");
    tapOn("go");
    waitUntil([] { return cache::BigWorld().getFly() != nullptr; }, "the flight");
    mgr::ViewMgr().closeView(view::DWORLD_BOSS);
    land();

    tapOn("Button_notices");
    waitFor("DWorldNotice");
    run(0.5);
    look("map_news");
    // The first tab tells of attacks upon him, the second of his own fights. Hunting a boss may
    // show up only in the second.
    tapOn("tab_1");
    EXPECT_TRUE(sees(uiText("MAP_NO_NEWS"))) << "it bears no grudge";
    tapOn("tab_2");
    // The second touch must not begin another battle.
    tapTwice("replay");
    watchBattle();
    waitFor("DWorldNotice");
    // The replay leaves the map for the battle scene, so coming back has to restore three things:
    // the map below the notices, its tune and the tab that was open.
    EXPECT_TRUE(isOpen(view::DWORLD_MAIN));
    EXPECT_EQ(mgr::Sound().music(), "bg_map");
    EXPECT_EQ(cache::BigWorld().getPage(), 2);
}

TEST_F(OnMap, ABossLeavesNoScreenBehind) {
    travel();
    // A copy, because the list in the cache changes once the boss is gone.
    const MapBoss boss = cache::BigWorld().getBossList().front();
    const Tile lair = worldGrid().tileOf(boss.gridId);
    announce(MapPlaceWanted{lair});
    run(0.5);
    touch({lair.x + 1, lair.y});
    waitFor("DWorldBossView");
    while (findFieldBoss(server, boss.gridId, GameServer::now())) engine().setWallTime(engine().wallTime() + 600);
    // The clock was moved until the server no longer knew the boss. The open view has to notice
    // that by itself, without a touch.
    waitUntil([] { return !isOpen(view::DWORLD_BOSS); }, "the end");
    EXPECT_EQ(toast(), uiText("RES_BIG_87"));
    run(0.5);
    EXPECT_FALSE(cache::BigWorld().gridAt(lair)) << "the map has looked again";
}

TEST_F(OnMap, WhoeverCameToRobIsFound) {
    travel();
    const Settler& robber = settlers(server)[20];
    const std::string name = "a#b<font>6,c</font>";  // nobody's words are read as marks
    // The news is kept as lines with '#' between the parts, so a '#' in a name would shift what
    // follows. It is shown as the wide sign ＃, and the font marks stay plain letters.
    tell(player(), MapEvent::heldOff, {name, "9", "14", "84", "38", "10101"}, {Id64(0, 99), robber.side->roleId});
    tapOn("Button_notices");
    waitFor("DWorldNotice");
    run(0.5);
    tapOn("tab_1");
    run(0.3);
    EXPECT_EQ(the<RichText>("words").runs().front().text, "a＃b<font>6,c</font>");
    // No battle was ever recorded under Id64(0, 99), so there is nothing to show again and a toast
    // says so.
    tapOn("replay");
    run(0.3);
    EXPECT_EQ(toast(), uiText("DEC_ERR_60"));
    // Closes the notices and brings the robber's base to the middle, found by the role id that
    // came with the news.
    tapOn("revenge");
    run(0.7);
    EXPECT_FALSE(isOpen(view::DWORLD_NOTICE_MSG));
    EXPECT_EQ(field().middle(), worldGrid().tileOf(robber.grid));
    touch(worldGrid().tileOf(robber.grid));
    waitFor("DWorldPosView");
    run(0.3);
    look("map_robber");
    EXPECT_EQ(the("who").find<Label>("value")->text(), robber.side->tarName);
    EXPECT_FALSE(sees("upgrade"));
}

// He looks weak, and is not.
TEST_F(OnMap, WhoeverAttacksHimIsAvenged) {
    travel();
    arm();
    // The strength shown to others is low, while arm() has made the cards strong. That draws
    // attackers who then lose.
    player().role().power = 40'000;
    // Works on a copy of the grids, since every request in the loop may change the cache it would
    // otherwise be walking through.
    for (const auto& [id, grid] : std::map(cache::BigWorld().getGrids())) {
        if (grid.gridModelId == MapModelRow::base || grid.bossModel || grid.leftNum <= 0 || grid.crossRoleId) continue;
        const Tile tile = worldGrid().tileOf(id);
        // Sent without the windows, as only the occupied fields matter here. Each landing is
        // waited for, so the machine is free for the next one.
        request(DispatchAsk{tile.x, tile.y, DispatchAsk::go});
        run(0.3);
        land();
    }
    ASSERT_FALSE(cache::BigWorld().getMineTasks().empty());
    const auto isAttack = [](const std::string& line) { return line.starts_with("60102#"); };
    // Each round lets ten minutes pass and asks again, up to forty times. An attack is known by
    // the number at the head of its line in the server's news.
    for (int visit = 0; std::ranges::none_of(player().state<MapNews>().lines, isAttack); ++visit) {
        ASSERT_LT(visit, 40) << "nobody comes";
        engine().setWallTime(engine().wallTime() + 600);
        request(MapTasksAsk{});
        run(0.3);
    }
    tapOn("Button_notices");
    waitFor("DWorldNotice");
    tapOn("tab_1");
    tapTwice("revenge");
    run(0.7);
    // Whom the button has led to is asked of the server by the tile in the middle, and then
    // compared with the name on the screen.
    const Settler* robber = settlerAt(server, worldGrid().idOf(field().middle()));
    ASSERT_TRUE(robber);
    touch(field().middle());
    waitFor("DWorldPosView");
    EXPECT_EQ(the("who").find<Label>("value")->text(), robber->side->tarName);
}

TEST_F(OnMap, TheRulesAreReadOnTheFirstVisit) {
    // Has to be set before travel(), which would otherwise close the rules unread.
    readsRules = true;
    travel();
    waitFor("DWorldGameDec");
    tapOn("Button_close");
    // The first reading came by itself; the button stays for the second to the fifth. After five
    // readings it is gone.
    for (int time = 2; time <= 5; ++time) {
        EXPECT_TRUE(the("Button_rules").visible());
        tapOn("Button_rules");
        waitFor("DWorldGameDec");
        run(0.3);
        tapOn("Button_close");
        run(0.3);
    }
    EXPECT_FALSE(sees("Button_rules")) << "he knows them";
}

TEST_F(OnMap, WhoeverHasLandedStaysOnTheGround) {
    travel();
    const std::int32_t from = worldGrid().idOf(field().middle()), to = worldGrid().idOf(freeTile());
    // A distance of 200 at a speed of 1,000,000 is over almost at once, so three seconds are more
    // than enough for the landing.
    const MapWindowReply window{.viewEvents = {{.eventId = Id64(99),
                                                .srcGridId = from,
                                                .tarGridId = to,
                                                .sumDistance = 200,
                                                .speed = 1'000'000,
                                                .roleName = "gull"}}};
    cache::BigWorld().setWindow(window);
    announce(window);
    EXPECT_TRUE(sees("gull"));
    run(3);
    EXPECT_FALSE(sees("gull"));
    // The cache still holds the window with the old flight. Drawing the map again from it must not
    // send the gull up a second time.
    announce(MapChanged{});
    run(0.3);
    EXPECT_FALSE(sees("gull")) << "nobody has said that it flies again";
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
    // Sent directly, because the windows on the way to a flight have a test of their own.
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
    // The client has connected anew and still has to know the flight, otherwise there would be
    // nothing to touch.
    ASSERT_TRUE(cache::BigWorld().getFly());
    // The leading :: picks the function for flights and not the fixture's own for tiles. The place
    // is worked out right at the touch, since the machine keeps moving.
    engine().tap(field().inner()->toWorld(::placeOf(*cache::BigWorld().getFly())));
    run(0.5);
    tapOn(uiText("SURE"));
    waitUntil([] { return cache::BigWorld().getFly() && cache::BigWorld().getFly()->isBack; }, "the way back");
    // Far more time than the way back needs, so the landing comes without a wait. The label
    // follows a little later, hence the pause of just over a second.
    engine().setWallTime(engine().wallTime() + 600);
    waitUntil([] { return !cache::BigWorld().getFly(); }, "its landing");
    run(1.1);
    EXPECT_EQ(textOf("doing"), uiText("MAP_AT_HOME"));
}

TEST_F(OnMap, NobodyIsLeftForOnePlaceMore) {
    travel();
    const MapTask busy{1, 1, 1, 100'000, 0, 10'000, cache::Player().getSeverTime()};
    // One running task for each force that the rules allow, so all of them are out. The view is
    // then opened with a made-up target, and go may neither send anybody nor close it.
    cache::BigWorld().updateTaskData({std::vector<MapTask>(mapRules().forces.size(), busy), {}});
    mgr::ViewMgr().showView(view::DWORLD_SELF_TOWAR, MapTarget(MapPoint{.modelId = 1, .resLev = 1, .leftNum = 9}));
    tapOn("go");
    EXPECT_EQ(toast(), uiText("MAP_ALL_OUT"));
    EXPECT_TRUE(isOpen(view::DWORLD_SELF_TOWAR));
}

// For who builds it: nothing in the game leads there.
TEST_F(OnMap, LiesBareOnATableOfItsOwn) {
    createRole();
    player().reachLevel(40);
    player().earn(money::tools, 5);
    enterGame();
    // Opened by its name and not through travel(), which goes to the usual map. The wait for
    // isKnown() matters, as the home tile is read straight afterwards.
    mgr::SceneMgr().getMainScene()->changeView(0, findView("JUST_TEST"));
    waitUntil([] { return cache::BigWorld().isKnown(); }, "the map");
    run(0.5);
    look("map_bare");
    // Here a tile is a label with its coordinates, such as \"124,77\", so tiles can be touched by
    // their text.
    const auto written = [](Tile tile) { return text(tile.x, ",", tile.y); };
    const Tile home = cache::BigWorld().getBirth();
    ASSERT_TRUE(sees(written(home)));
    // A label may exist and yet lie under the frame or outside the screen. Its centre has to be
    // inside the open part of the map for a touch to reach it.
    const auto visible = [this, written](Tile tile) {
        return sees(written(tile)) && Rect{60, 120, 520, 720}.contains(the(written(tile)).worldBox().centre());
    };

    std::optional<Tile> free, field;
    // Looks nine tiles each way around home and keeps the last one that is empty, open and
    // visible.
    for (std::int32_t x = home.x - 9; x <= home.x + 9; ++x)
        for (std::int32_t y = home.y - 9; y <= home.y + 9; ++y) {
            const Tile tile{x, y};
            if (!worldGrid().holds(tile) || !visible(tile)) continue;
            if (!cache::BigWorld().gridAt(tile) && worldGrid().isOpen(tile)) free = tile;
        }
    ASSERT_TRUE(free);
    tapTwice(written(*free));
    waitFor(text("改变位置到", written(*free)));
    tapOn(uiText("SURE"));
    waitUntil([&] { return cache::BigWorld().getBirth() == *free; }, "the move");

    for (const auto& [id, grid] : cache::BigWorld().getGrids())
        if (grid.gridModelId != MapModelRow::base && !grid.bossModel && grid.leftNum > 0 && !grid.crossRoleId)
            field = worldGrid().tileOf(id);
    ASSERT_TRUE(field);
    // Types both coordinates into the pad, clearing first because an earlier value may still stand
    // there. The number 124 becomes key_1, key_2 and key_4, so a minus sign has no key. Closing
    // the pad is enough to move the map.
    const auto goThere = [this](Tile tile) {
        for (const auto& [axis, value] : {std::pair{"field_X", tile.x}, {"field_Y", tile.y}}) {
            tapOn(axis);
            tapOn("key_clear");
            for (const char digit : toText(value)) tapOn(std::string("key_") + digit);
            tapOn("key_close");
        }
        run(0.5);
    };
    goThere(*field);
    player().role().power = 100'000'000;
    tapTwice(written(*field));
    waitUntil([] { return cache::BigWorld().getFly() != nullptr; }, "the flight");
    look("map_bare_flight");
    EXPECT_EQ(cache::BigWorld().getFlyCount(), mapRules().flights - 1) << "once";

    goThere({0, 0});
    // The result is dropped on purpose: a toast from before must not be taken for the one at the
    // edge.
    toast();
    drag({0, 300});
    drag({0, 300});
    EXPECT_EQ(toast(), "世界尽头");
    look("map_bare_edge");
}

}  // namespace
