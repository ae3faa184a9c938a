// A player before the gates of six cities.
#include "message/city_war.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/trials.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/city_war.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "platform/calendar.hpp"
#include "server/city_war.hpp"
#include "server/inhabitants.hpp"
#include "support/mighty.hpp"
#include "support/play.hpp"

namespace {

// kept() hands out the server's own record, so a test can change holder or power behind the
// client's back. The screens learn of it when they next ask.
class BeforeTheGates : public Play {
protected:
    // The number of the glacier also stands in the node name "city_1005" used further down; the
    // two must change together.
    static constexpr std::int32_t volcano = 1004, glacier = 1005;
    Player& me() { return server.player("ann"); }
    Besieged& kept(std::int32_t city) { return *cityWar(server).find(city); }
    bool isMine(std::int32_t city) { return kept(city).who == me().role().roleId; }

    // The time counts from the next midnight, so the clock only moves forward; by default it is
    // twenty seconds past ten in the morning. The clock, level and rank are set before entering.
    // Level 48 is the lowest that may attack.
    void march(std::int64_t second = 10 * anHour + 20, std::int32_t level = 48) {
        createRole();
        me().setProperty(property_index::LV, level);
        me().role().vip = 4;
        engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + second));
        enterGame();
        goTo(view::FUNBENVIEW);
        waitUntil([] { return isOpen(view::FUNBENVIEW); }, "the modes");
        mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{trial::cityWar});
        waitFor("plate");
        run(1);
    }
    // Cities are tapped by their name from the tables, so the land must be in sight, with no view
    // above it.
    void visit(std::int32_t city) {
        tapOn(cityWarTables().cities.find(city)->name);
        waitFor("attack");
        run(0.5);
    }
    // The result gets four seconds before a touch on the screen sends it away. Waiting for the
    // land alone would not do, as the result can still lie over it.
    void leaveResult() {
        run(4);
        engine().tap({screenSize.width / 2, 300});
        waitUntil([] { return isOpen(view::KING_MAIN) && !isOpen(view::FIGHT_WIN); }, "the land");
        waitFor("plate");
        run(1);
    }
    void shut() {
        tapOn("Button_close");
        run(0.5);
    }
};

TEST_F(BeforeTheGates, AVeinIsPaidOnceAndALookIsNoAttack) {
    march();
    me().role().vip = 7;
    me().earn(money::diamonds, 5000);
    tapOn("veins");
    waitFor("unlock");
    run(0.5);
    tapOn("raise_speed");
    waitFor("raise");
    run(0.5);
    // The raise is done on the server while its answer is lost. The offer must close by itself,
    // and the vein stands at 2, raised once and not twice.
    loseAnswer([this] { tapOn("raise"); });
    waitUntil([] { return !isOpen(view::PET_UP_DIAMOND); }, "the end of an old offer");
    EXPECT_EQ(me().state<Warrior>().veins.front().speedLev, 2);
    run(0.5);
    shut();

    visit(glacier);
    // An attack first asks how the city stands. That question is refused here, and the wish to
    // attack must end with it: the later refresh asks the same and may not start a fight.
    server.trouble.refuse[CityAsk::id] = status::somethingFailed;
    tapOn("attack");
    run(1);
    server.trouble.refuse.clear();
    tapOn("refresh");
    run(2);
    EXPECT_FALSE(isOpen(view::FIGHT_WIN));
}

TEST_F(BeforeTheGates, HeTakesACityAndIsPaidForIt) {
    march();
    look("city-morning");
    visit(glacier);
    look("city-empty");
    EXPECT_EQ(textOf("forecast"), uiText("CITY_FALLS_ANYWAY"));
    // Nobody holds the city, so the victory comes without a battle to watch.
    tapTwice("attack");
    waitUntil([] { return isOpen(view::FIGHT_WIN); }, "the victory");
    look("city-taken");
    leaveResult();
    look("city-burns");
    EXPECT_TRUE(isMine(glacier));
    EXPECT_TRUE(sees(uiText("CITY_OWN")));
    visit(glacier);
    EXPECT_EQ(textOf("why"), uiText("CITY_IS_OWN"));
    EXPECT_FALSE(the("attack").touchable());
    shut();

    int refusals = 0;
    // Counts refusals for two seconds. Exactly one means that the view does not answer a refusal
    // with the same question again.
    const Hearing refused = ::hear<Refused<AllotmentReply>>([&](const auto&) { ++refusals; });
    server.trouble.refuse[AllotmentAsk::id] = status::somethingFailed;
    tapOn("allotment");
    run(2);
    EXPECT_EQ(refusals, 1) << "it asks again and again";
    server.trouble.refuse.clear();
    shut();

    // He sends half of his store there, and some of all that comes.
    tapOn("allotment");
    waitFor("assign");
    run(0.5);
    // Taken before sending, so that the double touch on "assign" can be checked: the city gains
    // the amount once.
    const std::int64_t before = kept(glacier).power;
    tapOn("slider");
    run(0.3);
    const std::int64_t sent = *parseInteger(textOf("amount"));
    EXPECT_GT(sent, 1000);
    look("city-allotment");
    tapTwice("assign");
    waitUntil([] { return isOpen(view::KING_CHOOSE_SUCCESS); }, "that it has arrived");
    EXPECT_EQ(kept(glacier).power, before + sent);
    run(0.5);
    tapOn("Button_cancel");
    run(0.5);
    tapOn("more");
    run(0.3);
    tapOn("share");
    waitUntil([] { return isOpen(view::KING_CHOOSE_SUCCESS); }, "that it is saved");
    EXPECT_EQ(me().state<Warrior>().shares[glacier], 10);
    run(0.5);
    tapOn("Button_cancel");
    run(0.5);
    shut();

    // At ten in the evening it is over.
    engine().setWallTime(engine().wallTime() + 12.0 * anHour);
    waitFor(uiText("CITY_BEGINS"));
    EXPECT_GT(me().state<Warrior>().score, 0);
    EXPECT_GT(me().money(money::warJade), 0);
    EXPECT_TRUE(cityWar(server).isPaid);
    look("city-evening");
    shut();
    waitUntil([] { return isOpen(view::FUNBENVIEW) && !isOpen(view::KING_MAIN); }, "the modes");
}

TEST_F(BeforeTheGates, HeLosesAndWinsAndTheLineBreaks) {
    march();
    // Held for an hour already, so the peace after a capture is long over and the city can be
    // attacked.
    kept(volcano) = {volcano, inhabitants(server).front().roleId, 20'000, GameServer::now() - anHour};
    visit(volcano);
    look("city-held");
    const std::int64_t power = me().state<Warrior>().power;
    tapTwice("attack");
    watchBattle();
    waitFor("plate");
    run(1);
    EXPECT_FALSE(isMine(volcano));
    // Even a lost battle costs both sides: his store and the holder's power have gone down.
    EXPECT_LT(me().state<Warrior>().power, power);
    EXPECT_LT(kept(volcano).power, 20'000);

    becomeMighty(me());
    // His store is kept in finer units than a city's power: 9,000 * fine here against a plain
    // 5,000 there. Dividing by fine below brings it back to whole units.
    me().state<Warrior>().power = 9'000 * fine;
    kept(volcano).power = 5'000;
    visit(volcano);
    // The holder's power was changed only on the server, so the view has to ask again before the
    // attack.
    tapOn("refresh");
    run(0.5);
    tapOn("attack");
    watchBattle();
    waitFor("plate");
    run(1);
    EXPECT_TRUE(isMine(volcano));

    // Somebody else is faster: he sees whose it is now, and keeps what he has.
    me().state<Warrior>().power = 9'000 * fine;
    kept(glacier) = {glacier, inhabitants(server).back().roleId, 100, GameServer::now() - anHour};
    visit(glacier);
    // Changed after the view has opened: the screen still names the old holder while the server
    // knows another.
    kept(glacier).who = inhabitants(server).front().roleId;
    tapOn("attack");
    run(1);
    EXPECT_EQ(me().state<Warrior>().power / fine, 9'000) << "against somebody else he thinks again";
    // Now the fight itself is refused because the city has changed hands. The area stays open, and
    // his power is still 9,000 after this and after the lost answer that follows.
    server.trouble.refuse[CityFightAsk::id] = city_war::changedHands;
    tapOn("attack");
    run(1);
    server.trouble.refuse.clear();
    EXPECT_TRUE(isOpen(view::KING_AREA));
    loseAnswer([&] { tapOn("attack"); });
    run(2);
    EXPECT_EQ(me().state<Warrior>().power / fine, 9'000);
    tapOn("log");
    run(1);
    look("city-log");
}

TEST_F(BeforeTheGates, ATakenCityHasPeaceWhateverIsSaidOfIt) {
    march();
    // Tells the client of a city taken that many seconds ago. protectDownTime is the present
    // moment in both cases, so only ocpTime can make the difference: peace after 10 seconds, none
    // after 100.
    const auto isTaken = [this](std::int64_t ago) {
        const City city{.cityId = glacier,
                        .occupyName = "某镇.某人",
                        .ocpTime = GameServer::now() - ago,
                        .protectDownTime = GameServer::now()};
        announce(CitiesReply{.leftTime = anHour, .cityList = {city}});
        return the("city_1005").find("peace")->visible();
    };
    EXPECT_TRUE(isTaken(10));
    EXPECT_FALSE(isTaken(100));
}

TEST_F(BeforeTheGates, HeGrowsHisVeinsAndBuysWithJade) {
    march();
    tapOn("veins");
    waitFor("unlock");
    run(0.5);
    look("city-veins");
    // Emptied to zero, so that unlocking leads to an offer he can cancel, and the vein stays shut.
    me().pay(money::diamonds, me().money(money::diamonds));
    run(0.3);
    tapOn("unlock");
    waitFor(uiText("CANCEL"));
    run(0.5);
    look("city-poor");
    tapOn(uiText("CANCEL"));
    run(0.5);
    EXPECT_EQ(me().state<Warrior>().veins[2].active, 0);
    // From 600, unlocking leaves 400 and raising leaves 200. Each is touched twice and may cost
    // its 200 only once.
    me().earn(money::diamonds, 600);
    run(0.3);
    tapTwice("unlock");
    waitUntil([&] { return me().state<Warrior>().veins[2].active == 1; }, "the fire");
    EXPECT_EQ(me().money(money::diamonds), 400);
    run(0.5);
    tapOn("raise_speed");
    waitFor("raise");
    run(0.5);
    look("city-raise");
    tapTwice("raise");
    waitUntil([] { return !isOpen(view::PET_UP_DIAMOND); }, "a faster one");
    EXPECT_EQ(me().money(money::diamonds), 200);
    EXPECT_EQ(me().state<Warrior>().veins[2].speedLev, 2);
    run(0.5);
    shut();

    tapOn("ranks");
    waitFor("look");
    run(0.5);
    look("city-ranks");
    engine().tap(the<TableView>("ranks").cell(0)->find("look")->worldBox().centre());
    waitUntil([] { return isOpen(view::ATHLETICS_COMPARE); }, "both line-ups");
    run(0.5);
    shut();
    tapOn("tab_2");
    run(0.5);
    look("city-bands");
    shut();

    me().earn(money::warJade, 150);
    tapOn("shop");
    waitFor("buy");
    run(0.5);
    // The place is worked out beforehand, so both touches fall on the same spot at once. One
    // purchase goes through: 50 pieces for 100 of the 150 jade.
    const Point first = the<TableView>("offers").cell(0)->find("buy")->worldBox().centre();
    engine().tap(first);
    engine().tap(first);
    waitUntil([&] { return me().held(221033002) == 50; }, "what he has bought");
    EXPECT_EQ(me().money(money::warJade), 50);
    look("city-shop");
}

TEST_F(BeforeTheGates, HeBuysThoughNobodyTellsHowMuchJadeHeHas) {
    march();
    me().earn(money::warJade, 150);
    run(0.3);
    // Empties the client's purse while the server still holds 150 jade. The run before it lets the
    // news of the jade arrive first, or it could fill the purse again. The amount then shows as a
    // dash, yet buying must work, since the server decides.
    cache::Fortune().init();
    tapOn("shop");
    waitFor("buy");
    run(0.5);
    EXPECT_EQ(textOf("held"), "—");
    const Point first = the<TableView>("offers").cell(0)->find("buy")->worldBox().centre();
    engine().tap(first);
    waitUntil([&] { return me().held(221033002) == 50; }, "what he has bought");
    EXPECT_EQ(me().money(money::warJade), 50);
}

TEST_F(BeforeTheGates, TheYoungOnesLookOn) {
    // One level short: he may visit the city, but the attack only names the level he needs.
    march(10 * anHour + 20, 47);
    visit(glacier);
    tapOn("attack");
    EXPECT_EQ(toast(), uiText("SYS_OPNE_LV", {48}));
}

}  // namespace
