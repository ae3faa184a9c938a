// The war for six cities: what an attack takes and gives, what cities, veins and places bring, and when it is over.
#include "message/rules/city_war.hpp"

#include "message/mail.hpp"
#include "message/player.hpp"
#include "platform/calendar.hpp"
#include "server/city_war.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

// These tests play the war for the cities through the server's requests, with a clock that is
// moved by hand. Each starts at one second past ten in the morning, with a player of just the
// level that the war asks for. Most ask for the state first, then put a city into somebody's hands
// with holdFor or take it with attack, let time pass and ask again. What they compare is power
// carried and left, score, jade, letters and refusals. The server keeps the cities, so a holder
// written by holdFor is what the next request meets.
class CityWars : public OnServer {
protected:
    static constexpr std::int32_t capital = 1001, fort = 1006;
    CityWars() {
        player.role().roleLevel = static_cast<std::int32_t>(cityWarLevel());
        goTo(10 * anHour + 1);
    }
    // The clock only goes forward: an hour that is past or just now means tomorrow's. At 10:00:01,
    // goTo(22 * anHour) moves to this evening, but goTo(9 * anHour) would move to the next
    // morning.
    void goTo(std::int64_t second) {  // the next time that the clock shows it
        const std::int64_t now = GameServer::now(), then = nextMidnight(now) - aDay + second;
        engine.setWallTime(static_cast<double>(then > now ? then : then + aDay));
    }
    void pass(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }

    CitiesReply state() { return answer<CitiesReply>(CitiesAsk{}); }
    // Its own answer says the same of it as the list of all.
    City city(std::int32_t id) {
        const auto all = state().cityList;
        const City one = *std::ranges::find(all, id, &City::cityId);
        const auto told = answer<CityReply>(CityAsk{id}).cityInfo;
        EXPECT_EQ(std::tie(told.occupyName, told.leftLl, told.ocpPower, told.ocpCrossRoleId),
                  std::tie(one.occupyName, one.leftLl, one.ocpPower, one.ocpCrossRoleId));
        return one;
    }
    CityFightReply attack(std::int32_t id, std::int64_t carries) {
        return answer<CityFightReply>(CityFightAsk{id, carries});
    }
    // Only the first page of fifty news letters is looked through, so a test that lets more of
    // them gather could miss the one it counts.
    std::vector<MailRecord> letters(std::string_view title) {
        auto all = answer<MailListReply>(MailListAsk{.pateCount = 50, .stype = mail::news, .pageIndex = 1}).mailInfos;
        std::erase_if(all, [=](const MailRecord& one) { return one.titleStr != title; });
        return all;
    }
    Besieged& kept(std::int32_t id) { return *cityWar(server).find(id); }
    // This writes the holder past all rules: no battle, no log entry and no cost. The time of
    // taking is put an hour back, since a city just taken reports 60 seconds of protection.
    void holdFor(Id64 who, std::int32_t id, std::int64_t power) {
        kept(id) = {id, who, power, GameServer::now() - anHour};
    }
};

// Of the 4000 carried, 1500 go for taking the empty city and come back as score, and 2500 stay as
// its garrison. The store falls by the whole 4000, from 9000 to 5000.
TEST_F(CityWars, AnEmptyCityIsTakenWithoutABattle) {
    const CitiesReply before = state();
    // From 10:00:01 to the closing at 22:00 it is twelve hours less one second.
    EXPECT_EQ(before.leftTime, 12 * anHour - 1);
    EXPECT_EQ(before.curLl, 9000);
    const CityFightReply taken = attack(fort, 4000);
    EXPECT_EQ(taken.emptyCity, 1);
    EXPECT_EQ(taken.gotScore, 1500);
    const City own = city(fort);
    EXPECT_EQ(own.ocpCrossRoleId, player.role().roleId);
    EXPECT_EQ(own.leftLl, 2500);
    EXPECT_EQ(own.protectDownTime, 60);
    EXPECT_EQ(state().curLl, 5000);
    // A city that is already the player's own cannot be attacked.
    EXPECT_EQ(status(CityFightAsk{fort, 1500}), city_war::changedHands);
}

TEST_F(CityWars, ABattleTakesWhatWasCarriedOrHalfOfIt) {
    const Id64 weakest = inhabitants(server).back().roleId, strongest = inhabitants(server).front().roleId;
    state();
    // With a power of 1 against the strongest inhabitant the first battle is sure to be lost.
    player.role().power = 1;
    holdFor(strongest, fort, 5000);
    const CityFightReply lost = attack(fort, 4000);
    ASSERT_LT(lost.fightReport.start, 1);
    // A lost battle still costs the holder half of what was carried: 5000 - 4000 / 2 = 3000, and
    // the same 2000 are the score.
    EXPECT_EQ(lost.tarLeftLl, 3000);
    EXPECT_EQ(lost.gotScore, 2000);
    EXPECT_EQ(city(fort).ocpCrossRoleId, strongest);

    // Its last power can go in a battle that was lost, too.
    holdFor(strongest, fort, 700);
    // Half of 1500 is 750, more than the 700 that were left, so the city falls. The attacker pays
    // only those 700 and moves in with 800.
    EXPECT_EQ(attack(fort, 1500).tarLeftLl, 0);
    EXPECT_EQ(city(fort).leftLl, 800);
    holdFor(weakest, fort, 100);

    const auto log = [&](std::int32_t page) { return answer<CityLogReply>(CityLogAsk{page, fort}).events; };
    // Two attacks make two entries, and what holdFor wrote makes none. The newest stands first,
    // and it counts as won because the city changed hands.
    ASSERT_EQ(log(CityLogAsk::own).size(), 2U);
    const auto told = CityBattle::read(log(CityLogAsk::own).front());
    ASSERT_TRUE(told);
    EXPECT_TRUE(told->won);
    EXPECT_EQ(told->attacker.before, 1500);
    EXPECT_EQ(told->defender.before, 700);
    EXPECT_EQ(told->defender.after, 0);
}

TEST_F(CityWars, AHolderHearsOfTheFallAndOfTheEndWhereverHeIs) {
    answer<RoleLoginReply>(RoleLoginAsk{});
    state();
    player.role().power = 1;
    // A garrison of 1 falls to the first attack, so both cities are lost within the hours that
    // follow.
    for (const std::int32_t id : {capital, fort}) holdFor(player.role().roleId, id, 1);
    EXPECT_TRUE(letters("城丢了").empty());
    pass(6 * anHour);
    // No request about cities is made after this, so the letters have to come from the heartbeat
    // alone.
    answer<HeartbeatReply>(HeartbeatAsk{});
    ASSERT_EQ(letters("城丢了").size(), 2U);
    // The name of one city is found in one letter and not at the same place in the other, so the
    // two do not tell of the same loss.
    EXPECT_NE(letters("城丢了")[0].contentStr.find("荒芜沙漠"), letters("城丢了")[1].contentStr.find("荒芜沙漠"));
    pass(aDay);
    answer<HeartbeatReply>(HeartbeatAsk{});
    EXPECT_EQ(letters("城门关了").size(), 1U);
}

TEST_F(CityWars, RefuseWhatCannotBe) {
    state();
    EXPECT_EQ(status(CityFightAsk{7, 1500}), status::notHere);
    // The capital takes at least 4500, and the store holds 9000: one less than the first and one
    // more than the second are both refused.
    EXPECT_EQ(status(CityFightAsk{capital, 4499}), status::wrongAmount);
    EXPECT_EQ(status(CityFightAsk{capital, 9001}), status::wrongAmount);
    EXPECT_EQ(status(CityFightAsk{capital, -1}), status::wrongAmount);
    player.role().roleLevel -= 1;
    EXPECT_EQ(status(CityFightAsk{capital, 4500}), status::notYet);
    // The level is put back so that the next refusal can come only from the closed gates.
    player.role().roleLevel += 1;
    goTo(22 * anHour);
    EXPECT_EQ(status(CityFightAsk{capital, 4500}), status::notYet);
    EXPECT_EQ(state().nextStartLeftTime, 12 * anHour);
}

TEST_F(CityWars, CitiesBringScoreAndItsWorthInJade) {
    state();
    const Id64 own = player.role().roleId;
    const std::int64_t plenty = 1'000'000;
    // So large a garrison keeps both cities from falling during the ten minutes, which would spoil
    // the sum.
    holdFor(own, capital, plenty);
    holdFor(own, fort, plenty);
    pass(10 * aMinute);
    const auto ranks = answer<CityRanksReply>(CityRanksAsk{});
    // The two bring 720 a minute, and 130 percent of that is 936, so ten minutes give 9360. The
    // score is kept in units of 1 / fine, and of its worth in jade only whole pieces are paid: 9.
    EXPECT_EQ(player.state<Warrior>().score, (540 + 180) * 130 / 100 * 10 * fine);
    EXPECT_EQ(player.money(money::warJade), 9);
    EXPECT_GT(ranks.myRankInfo.rank, 0);
}

TEST_F(CityWars, VeinsFillTheStoreAndTheCitiesThatAreToHaveSome) {
    state();
    player.earn(money::diamonds, 500);
    ASSERT_EQ(status(VeinAsk{VeinAsk::unlock, 1002}), 0);
    EXPECT_NE(status(VeinAsk{VeinAsk::unlock, 1002}), 0);
    // Vein 1003 was never unlocked, so it cannot be made faster.
    EXPECT_EQ(status(VeinAsk{VeinAsk::speed, 1003}), status::notYet);
    EXPECT_EQ(status(VeinAsk{VeinAsk::speed, 1001}), status::notYet);  // not with this VIP level
    player.role().vip = 4;
    ASSERT_EQ(status(VeinAsk{VeinAsk::speed, 1001}), 0);
    EXPECT_EQ(player.money(money::diamonds), 100);
    EXPECT_EQ(status(VeinAsk{VeinAsk::store, 1001}), status::tooFewDiamonds);

    pass(aMinute);
    // One minute of the two open veins brings 450 and 300.
    EXPECT_EQ(state().curLl, 9000 + 450 + 300);
    holdFor(player.role().roleId, fort, 1000);
    EXPECT_EQ(status(AllotmentAsk{fort, AllotmentAsk::share, {0, 0, 0, 0, 0, 101}}), status::wrongAmount);
    // The sum of 49 would pass, but no single share may be negative.
    EXPECT_EQ(status(AllotmentAsk{fort, AllotmentAsk::share, {0, 0, 0, 0, -1, 50}}), status::wrongAmount);
    // The sixth share is the fort's: 40 percent of 750 are 300. The first belongs to a city that
    // the player does not hold, so its 50 percent stay in the store, which grows by 450.
    ASSERT_EQ(status(AllotmentAsk{fort, AllotmentAsk::share, {50, 0, 0, 0, 0, 40}}), 0);
    pass(aMinute);
    EXPECT_EQ(city(fort).leftLl, 1000 + 300);
    EXPECT_EQ(state().curLl, 9750 + 450);

    ASSERT_EQ(status(AllotmentAsk{fort, AllotmentAsk::assign, {200}}), 0);
    EXPECT_EQ(city(fort).leftLl, 1500);
    EXPECT_EQ(status(AllotmentAsk{fort, AllotmentAsk::assign, {20'000}}), status::wrongAmount);
    EXPECT_EQ(status(AllotmentAsk{capital, AllotmentAsk::assign, {200}}), city_war::changedHands);
    goTo(23 * anHour);
    // The veins would have brought several hundred thousand by now, but the store ends at 18'000.
    EXPECT_EQ(state().curLl, 18'000);
    EXPECT_EQ(status(AllotmentAsk{fort, AllotmentAsk::assign, {200}}), status::notYet) << "the gates are closed";
}

TEST_F(CityWars, PlacesArePaidOnceWhenTheGatesClose) {
    state();
    ASSERT_EQ(attack(fort, 9000).emptyCity, 1);
    constexpr const char* prize = "城门关了";
    EXPECT_TRUE(letters(prize).empty());
    goTo(22 * anHour);
    state();
    // The second request must not pay the same evening again.
    state();
    ASSERT_EQ(letters(prize).size(), 1U);
    EXPECT_GE(letters(prize)[0].items.at(0).amount, 20'000);
    // The next morning nobody holds anything. Whoever stays away is paid when he comes.
    pass(12 * anHour);
    for (const City& one : state().cityList) EXPECT_EQ(one.occupyName, "") << one.cityId;
    EXPECT_EQ(player.state<Warrior>().score, 0);
    ASSERT_EQ(attack(fort, 9000).emptyCity, 1);
    pass(3 * aDay);
    state();
    // Three days away bring one more letter, for the day on which he held the fort, and none for
    // the days he missed.
    EXPECT_EQ(letters(prize).size(), 2U);
}

TEST_F(CityWars, OthersFightForThemAllDay) {
    state();
    ASSERT_EQ(attack(fort, 9000).emptyCity, 1);
    // Nothing is asked between the attack and nine in the evening, so this one request has to show
    // eleven hours of other people's battles.
    goTo(21 * anHour);
    std::set<std::string> holders;
    for (const City& one : state().cityList) {
        EXPECT_NE(one.occupyName, "") << one.cityId;
        EXPECT_GT(one.leftLl, 0) << one.cityId;
        holders.insert(one.occupyName);
    }
    EXPECT_GT(holders.size(), 2U);
    EXPECT_NE(city(fort).ocpCrossRoleId, player.role().roleId);
}

TEST_F(CityWars, JadeBuysWhatADayAllowsAndGreatDaysMore) {
    const auto buy = [&](std::int32_t type, std::int32_t row, std::int32_t amount) {
        return status(CityShopAsk{type, row, amount});
    };
    player.earn(money::warJade, 450);
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 1, 2), status::usedUp);
    // The award of a row has to be earned by buying its goods: row 1 is refused with nothing
    // bought, row 2 is given after two purchases.
    EXPECT_EQ(buy(CityShopAsk::buyAward, 1, 1), status::notYet);
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 2, 2), 0);
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 2, 1), status::usedUp);
    EXPECT_EQ(buy(CityShopAsk::buyAward, 2, 1), 0);
    EXPECT_EQ(player.held(221033002), 300);
    EXPECT_EQ(player.money(money::warJade), 150);
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 3, 3), status::tooFewItems);
    // A negative amount must not turn a purchase into a gain of jade.
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 3, -1), status::usedUp);
    pass(aDay);
    EXPECT_EQ(buy(CityShopAsk::buyGoods, 2, 1), 0);
}

TEST(CityWarRules, TellWhichPlaceBringsMore) {
    const Engine engine;
    // Each pair is a place and the place to aim for next. The 0 means that there is none, as for
    // somebody without a place or beyond 2000. Places 11 and 50 both aim for 10, and the first can
    // only keep its own.
    const std::pair<std::int32_t, std::int32_t> targets[] = {{0, 0},   {1, 1},   {2, 1},       {3, 2},       {4, 3},
                                                             {11, 10}, {50, 10}, {1500, 1000}, {2000, 2000}, {2001, 0}};
    for (const auto& [rank, target] : targets) EXPECT_EQ(nextRankTarget(rank), target) << rank;
    // A row's id is the vein times a hundred plus the level: 1002 and 2 make 100202. Past the last
    // level there is no row, so callers have to expect a null pointer.
    EXPECT_EQ(veinSpeed(1002, 2)->id, 100202);
    EXPECT_EQ(veinSpeed(1002, 4), nullptr);
    EXPECT_EQ(veinStore(1003, 3)->max, 18'000);
}

}  // namespace
