// The world map goes on by itself, and players find it as the others have left it.
#include "server/map.hpp"

#include <gmock/gmock.h>

#include "message/mail.hpp"
#include "server/chance.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

using ::testing::Contains;
using ::testing::IsEmpty;
using ::testing::Not;
using ::testing::StartsWith;

// Somebody of that strength, who has just moved in.
void arm(Player& player, std::int64_t attack, std::int64_t life) {
    player.role().roleName = "ann";
    player.role().vipIcon = 100'000'021;
    player.role().power = 2 * attack;
    player.setProperties({{property_index::LV, 40}});
    player.give(231007001, 1);
    // The item just given must lie last in the pack for this to find it. Its values are
    // overwritten, so the strength comes from the arguments and not from the card.
    PackItem& card = player.state<Pack>().items.back();
    card.propertys[item_property::TEAM_SLOT] = 1;
    card.propertys[property_index::ATK] = attack;
    card.propertys[property_index::MAX_HP] = life;
}

// Tests act through requests, as a client would, and set a state on the server directly where they
// need a special one. The clock is the engine's and is put forward by pass(), so nobody really
// waits.
class OnTheMap : public OnServer {
protected:
    OnTheMap() { arm(player, 10'000'000, 1'000'000'000); }

    MapReply enter() { return caller.replyTo<MapReply>(MapAsk{}).as<MapReply>(); }
    std::vector<MapTask> tasks() { return caller.replyTo<MapTasksReply>(MapTasksAsk{}).as<MapTasksReply>().mineTask; }
    // The tests read front() as the latest event, so the newest line is expected first. It begins
    // with the number of its event and a '#'.
    std::vector<std::string> news() {
        return caller.replyTo<MapNoticesReply>(MapNoticesAsk{}).as<MapNoticesReply>().selfs;
    }
    Caller::Heard fly(std::int32_t grid) {
        const Tile tile = worldGrid().tileOf(grid);
        return caller.replyTo<DispatchReply>(DispatchAsk{tile.x, tile.y, DispatchAsk::go});
    }
    void pass(double seconds) { engine.setWallTime(engine.wallTime() + seconds); }

    // The next field where there is something for him.
    std::int32_t fieldNearby(bool isHeld = false) {
        const Home& home = homeOf(player);
        // 0 stands for nothing found, so a caller can assert that the result is greater before he
        // flies there.
        std::int32_t best = 0;
        for (const MapGrid& grid : enter().maps) {
            // Bases, bosses and emptied fields are left out. A crossRoleId means that somebody
            // holds the field, and isHeld chooses between fields with a holder and those without.
            const bool fits = grid.gridModelId != MapModelRow::base && !grid.bossModel && grid.leftNum > 0 &&
                              (static_cast<bool>(grid.crossRoleId) == isHeld);
            // Only a strictly shorter way replaces the best one, so of two equally near fields the
            // one listed first stays.
            if (fits && (!best || wayBetween(home.grid, grid.gridId) < wayBetween(home.grid, best))) best = grid.gridId;
        }
        return best;
    }
};

TEST_F(OnTheMap, APlayerSettlesAmongOthers) {
    const MapReply first = enter();
    ASSERT_GT(first.mineGridId, 0);
    EXPECT_THAT(first.maps, Contains(::testing::Field(&MapGrid::gridId, first.mineGridId)));
    const auto bases = std::ranges::count(first.maps, MapModelRow::base, &MapGrid::gridModelId);
    EXPECT_GE(bases, 3) << "he has neighbours";
    EXPECT_GE(std::ssize(first.maps) - bases, 4) << "and there is something to find";
    EXPECT_EQ(first.planCount, mapRules().flights);
    EXPECT_EQ(std::ssize(first.bossList), std::ssize(mapTables().regions));
    pass(7200);
    EXPECT_EQ(enter().mineGridId, first.mineGridId);

    // insert() reports false for a grid that is in the set already, so two settlers on one grid
    // fail here with the name of the second.
    std::set<std::int32_t> homes;
    for (const Settler& one : settlers(server)) EXPECT_TRUE(homes.insert(one.grid).second) << one.side->tarName;
    EXPECT_FALSE(homes.contains(first.mineGridId));
}

TEST_F(OnTheMap, TheMachineTakesAForceToAFieldAndWhatItFindsComesByMail) {
    foundGuild(player, "新的灯", 1);
    const std::int32_t field = fieldNearby();
    ASSERT_GT(field, 0);
    const DispatchReply out = fly(field).as<DispatchReply>();
    ASSERT_EQ(out.mineEvents.size(), 1U);
    EXPECT_EQ(out.planCount, mapRules().flights - 1);
    EXPECT_EQ(player.money(money::nodes), 9) << "he was given some to begin with";
    // A field takes one force of his at a time: while the first is still under way, a second is
    // refused, and there is no task before it lands.
    EXPECT_EQ(fly(field).status, map_status::flyingThere);
    EXPECT_THAT(tasks(), IsEmpty());

    pass(static_cast<double>(secondsLeft(out.mineEvents.front()) + 1));
    const std::vector<MapTask> begun = tasks();
    ASSERT_EQ(begun.size(), 1U);
    EXPECT_EQ(begun.front().gridId, field);
    EXPECT_THAT(news().front(), StartsWith("60103#"));
    EXPECT_EQ(fly(field).status, map_status::heldByFriends) << "it is his already";

    // Half of the time leaves the task running with something collected. The full collectTime
    // added below makes one and a half, well past its end.
    pass(static_cast<double>(collectTime(begun.front()) / 2));
    const Tile tile = worldGrid().tileOf(field);
    const auto point = caller.replyTo<PointReply>(PointAsk{tile.x, tile.y}).as<PointReply>();
    EXPECT_EQ(point.me, 1);
    EXPECT_FALSE(point.result.sameGuild) << "he is not somebody else of his guild";
    EXPECT_GT(point.result.collectedNum, 0);
    pass(static_cast<double>(collectTime(begun.front())));
    EXPECT_THAT(tasks(), IsEmpty());
    EXPECT_THAT(news(), Contains(StartsWith("60104#")));
    const auto letters =
        caller.replyTo<MailListReply>(MailListAsk{.stype = mail::news, .pageIndex = 1}).as<MailListReply>();
    ASSERT_FALSE(letters.mailInfos.empty());
    // The mail brings what was left in the field when he landed: with a sum of 500, of which 120
    // were gone by then, it holds 380.
    const MapPointRow& row = *mapTables().points.find(pointKey(begun.front().modelId, begun.front().resLev));
    EXPECT_EQ(letters.mailInfos.front().items.front().amount, row.sum - begun.front().collectNum);
}

// The way back takes as long as the machine has flown, not the whole way: called back after 100 of
// 300 seconds, it needs 100 more. Its new target is the grid it came from.
TEST_F(OnTheMap, AMachineThatIsCalledBackTurnsWhereItIs) {
    const std::int32_t field = fieldNearby();
    const MapFlight out = fly(field).as<DispatchReply>().mineEvents.front();
    pass(static_cast<double>(flightTime(out) / 3));
    const auto home = caller.replyTo<DispatchReply>(DispatchAsk{.opType = DispatchAsk::recall, .eventId = out.eventId})
                          .as<DispatchReply>();
    const MapFlight& back = home.mineEvents.front();
    EXPECT_EQ(back.tarGridId, out.srcGridId);
    EXPECT_EQ(back.isBack, 1);
    EXPECT_NEAR(static_cast<double>(secondsLeft(back)), static_cast<double>(flightTime(out) / 3), 2);
    EXPECT_EQ(status(DispatchAsk{.opType = DispatchAsk::recall, .eventId = out.eventId}), map_status::stillOut)
        << "it is coming already";
    EXPECT_EQ(status(MoveBaseAsk{1, 1}), map_status::stillOut);
    // This is longer than the third that is needed, so the machine is back: no task came of the
    // flight, and the same field can be flown to again.
    pass(static_cast<double>(flightTime(out)));
    EXPECT_THAT(tasks(), IsEmpty());
    EXPECT_EQ(fly(field).status, 0) << "it is at home";
}

TEST_F(OnTheMap, WhoeverIsStrongerTakesAFieldAndAPartOfWhatWasThere) {
    std::int32_t field = 0;
    // Whether a field is held depends on who is out at the moment, so the map is looked at hourly,
    // for up to twelve hours of its own time.
    for (int hour = 0; hour < 12 && !field; ++hour, pass(3600)) field = fieldNearby(true);
    ASSERT_GT(field, 0) << "somebody is always out";
    const MapFlight out = fly(field).as<DispatchReply>().mineEvents.front();
    pass(static_cast<double>(secondsLeft(out) + 1));
    EXPECT_EQ(tasks().size(), 1U);
    const std::string line = news().front();
    // The event number and its '#' take six characters. stoi reads the id after them and stops at
    // the first sign that is no digit, so "60104#12#" gives 12.
    const Id64 battle(std::int64_t{std::stoi(line.substr(6))});
    EXPECT_EQ(status(FightReplayAsk{battle}), 0) << "he can see it again";
    EXPECT_NE(status(FightReplayAsk{Id64(99)}), 0);
}

// What somebody has collected is divided: the one who is robbed keeps the greater part.
TEST_F(OnTheMap, PlayersRobEachOther) {
    const std::int32_t field = fieldNearby();
    const MapFlight out = fly(field).as<DispatchReply>().mineEvents.front();
    pass(static_cast<double>(secondsLeft(out) + 1));
    const std::vector<MapTask> begun = tasks();
    ASSERT_EQ(begun.size(), 1U);

    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    Player& ben = server.player("ben");
    ben.role().roleId = Id64(8);
    arm(ben, 100'000'000, 100'000'000'000);
    // arm() calls everybody ann, so the right name has to come after it.
    ben.role().roleName = "ben";
    other.replyTo<MapReply>(MapAsk{});
    // From the same home his flight takes as long as the first one did, which is why the seconds
    // noted in out serve for his raid, too.
    ben.state<Home>().grid = homeOf(player).grid;  // next door
    const Tile tile = worldGrid().tileOf(field);
    pass(static_cast<double>(collectTime(begun.front()) / 2));
    foundGuild(ben, "夜猫", 1);
    // For a while both are in one guild, and the raid is refused. After release() the very same
    // request goes through.
    ASSERT_EQ(admit(server, *guildOf(ben), player.role().roleId), 0);
    const auto raid = [&] { return other.replyTo<DispatchReply>(DispatchAsk{tile.x, tile.y, DispatchAsk::go}).status; };
    EXPECT_EQ(raid(), map_status::heldByFriends);
    release(server, *guildOf(ben), player.role().roleId);
    ASSERT_EQ(raid(), 0);
    pass(static_cast<double>(secondsLeft(out) + 1));

    EXPECT_THAT(tasks(), IsEmpty());
    EXPECT_THAT(news().front(), ::testing::AllOf(StartsWith("60105#"), ::testing::HasSubstr("#8#")));
    EXPECT_EQ(other.replyTo<MapTasksReply>(MapTasksAsk{}).as<MapTasksReply>().mineTask.size(), 1U);
    // Adds up the amounts of all items in somebody's news mails, whatever they are, so a mail
    // about anything else would spoil the sum.
    const auto goodsOf = [](Caller& who) {
        const auto letters = who.replyTo<MailListReply>(MailListAsk{.stype = mail::news, .pageIndex = 1});
        std::int64_t sum = 0;
        for (const MailRecord& letter : letters.as<MailListReply>().mailInfos)
            for (const ItemEntry& item : letter.items) sum += item.amount;
        return sum;
    };
    const std::int64_t kept = goodsOf(caller), taken = goodsOf(other);
    EXPECT_GT(taken, 0);
    // Nothing gets lost in the sharing: what both received is the whole haul, and the robber's
    // part must be what seizedFrom() reckons from it.
    EXPECT_EQ(taken, seizedFrom(kept + taken));
    EXPECT_EQ(status(FightReplayAsk{Id64(0, 2)}), 0) << "the loser can watch it, too";
}

TEST_F(OnTheMap, FlightsComeBackAndAreForSale) {
    const std::int32_t field = fieldNearby();
    player.state<Hangar>().flights = {.spent = mapRules().flights, .since = GameServer::now()};
    EXPECT_EQ(fly(field).status, map_status::noFlights);
    EXPECT_EQ(status(BuyFlightAsk{}), status::tooFewDiamonds);
    player.earn(money::diamonds, 1000);
    const auto bought = caller.replyTo<BuyFlightReply>(BuyFlightAsk{}).as<BuyFlightReply>();
    EXPECT_EQ(bought.planCount, 1);
    EXPECT_EQ(bought.todayBuyCount, 1);
    // The bought flight is used at once, so the one counted after flightTime seconds has come back
    // by itself.
    EXPECT_EQ(fly(field).as<DispatchReply>().planCount, 0);
    pass(static_cast<double>(mapRules().flightTime));
    EXPECT_EQ(enter().planCount, 1);
}

TEST_F(OnTheMap, ABaseMovesToFreeGroundForTools) {
    const std::int32_t before = enter().mineGridId;
    const Tile home = worldGrid().tileOf(before);
    // The search starts at his own home and goes along x until a tile is both open and roomy.
    Tile free = home;
    while (!worldGrid().isOpen(free) || !isRoomy(server, free)) ++free.x;
    EXPECT_EQ(status(MoveBaseAsk{free.x, free.y}), map_status::tooFewTools);
    // A move costs five tools: 7 become 2 at the end, and the two refused attempts in between cost
    // nothing.
    player.state<Money>().moneyFs = 7;
    const auto neighbour = worldGrid().tileOf(settlers(server).front().grid);
    EXPECT_EQ(status(MoveBaseAsk{neighbour.x, neighbour.y}), map_status::taken);
    EXPECT_EQ(status(MoveBaseAsk{-1, 400}), status::notUsable);
    const auto moved = caller.replyTo<MoveBaseReply>(MoveBaseAsk{free.x, free.y}).as<MoveBaseReply>();
    EXPECT_EQ(moved.mineGridId, worldGrid().idOf(free));
    EXPECT_EQ((Tile{moved.birthX, moved.birthY}), home);
    EXPECT_EQ(player.money(money::tools), 2);
}

TEST_F(OnTheMap, ABossRewardsThoseWhoStruckIt) {
    // Puts the clock forward by ten minutes at a time until there is a living boss that stays for
    // more than 40 minutes, so that the flight can reach it. The grid times 0 adds nothing, so the
    // model looked for is 1. The loop has no other end.
    const FieldBoss boss = [this] {
        for (;; pass(600))
            for (const FieldBoss& one : fieldBosses(server, GameServer::now()))
                if (one.model == homeOf(player).grid * 0 + 1 && !one.isDead() && one.leaves > GameServer::now() + 2400)
                    return one;
    }();
    const DispatchReply out = fly(boss.grid).as<DispatchReply>();
    ASSERT_EQ(out.mineEvents.size(), 1U);
    pass(static_cast<double>(secondsLeft(out.mineEvents.front()) + 1));
    EXPECT_THAT(news(), Contains(StartsWith("60109#")));
    const auto ranks = caller.replyTo<FieldBossRanksReply>(FieldBossRanksAsk{boss.grid}).as<FieldBossRanksReply>();
    EXPECT_EQ(ranks.myRank, 1);
    EXPECT_EQ(ranks.atkName, "ann") << "with such an arm";
    EXPECT_EQ(fly(boss.grid).status, map_status::bossGone);
    EXPECT_THAT(news(), Contains(StartsWith("60108#")));
    const auto count = news().size();
    pass(20'000);
    EXPECT_EQ(news().size(), count) << "once";
}

// A middling player sends his people out and is visited by others: whether he looks all the time or once at the end.
TEST(MapMeanwhile, BeingAwayEqualsBeingThere) {
    Engine engine;
    const ConsoleTap quiet([](std::string_view) {});
    const double morning = engine.wallTime();
    const auto storyOf = [&](double pause) {
        // Both stories start at the same moment, each on a server of its own with the same account
        // and role id, so that only the pause differs.
        engine.setWallTime(morning);
        GameServer server;
        Caller caller(server);
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        Player& player = server.player("ann");
        player.role().roleId = Id64(7);
        arm(player, 60'000, 1'500'000);
        // arm() has set twice the attack, 120'000, and this replaces it.
        player.role().power = 200'000;
        const auto out = caller.replyTo<MapReply>(MapAsk{}).as<MapReply>();
        for (const MapGrid& grid : out.maps) {
            const Tile tile = worldGrid().tileOf(grid.gridId);
            if (grid.gridModelId == MapModelRow::base || grid.bossModel) continue;
            caller.replyTo<DispatchReply>(DispatchAsk{tile.x, tile.y, DispatchAsk::go});
            engine.setWallTime(engine.wallTime() + 300);
        }
        // With a pause of 200 the tasks are asked for again and again. 100'000 is more than the
        // 43'200 seconds of twelve hours, so min() turns it into a single look at the very end,
        // and both stories close at the same second.
        for (const double end = morning + 12 * 3600; engine.wallTime() < end;) {
            engine.setWallTime(std::min(end, engine.wallTime() + pause));
            caller.replyTo<MapTasksReply>(MapTasksAsk{});
        }
        return player.state<MapNews>().lines;
    };
    const std::vector<std::string> there = storyOf(200), away = storyOf(100'000);
    EXPECT_EQ(there, away);
    // Two equal stories without events would prove little, so certain lines must occur in them.
    const auto has = [&](const char* event) {
        return std::ranges::any_of(there, [event](const std::string& line) { return line.starts_with(event); });
    };
    EXPECT_TRUE(has("60104")) << "he collected something";
    EXPECT_TRUE(has("60102") || has("60105")) << "and somebody came by";
}

}  // namespace
