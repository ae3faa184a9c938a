// Activities, as they come and go.
#include "server/events.hpp"

#include <gmock/gmock.h>

#include "message/activities.hpp"
#include "message/mail.hpp"
#include "message/races.hpp"
#include "message/rebate.hpp"
#include "message/update_gift.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/event_ranks.hpp"
#include "server/recharge.hpp"
#include "support/on_server.hpp"

namespace {

// Checks how activities open, close, repeat, give their gifts and settle what was left, mostly by
// moving the server's clock and asking again. Handlers registered here as globals watch the same
// event system as the real activities, so a settled page or a waiting mark can be counted. The
// fixtures share one player and one clock, and an activity that has ended is dealt with when a
// request follows the change of time. The longest test lets two players live alike and compares
// gifts fetched by hand with gifts sent by letter.
constexpr std::int32_t race = 1029, daySum = 1007, rebate = 1008, treasure = 1018;
constexpr std::int32_t waits = 49'001;  // a property of nobody else

// Shared by all tests of this program part, so a test that reads it sets it to 0 first.
int settled = 0;
// Adds 100 for each settled page that has row 7, plus the value there. A page with 3 gives 103,
// and settling it twice would show as 206.
const EventEnd end{race, [](Player&, const EventPage& was) {
                       if (const auto marked = was.taken.find(7); marked != was.taken.end())
                           settled += 100 + marked->second;
                   }};
// Both marks write to the same property and their values are added: 3 from row 7 and the 10 below
// make 13. Reading row 7 with [] creates it as 0 if it is missing.
const EventMark mark{race, waits, [](Player& player) -> std::int64_t { return pageOf(player, race).taken[7]; }};
const EventMark other{daySum, waits, [](Player&) -> std::int64_t { return 10; }};

class Events : public OnServer {
protected:
    // The request after the jump gives the server the occasion to notice what has ended or begun.
    // A negative number of days turns the clock back.
    void later(int days) {
        engine.setWallTime(engine.wallTime() + 86'400.0 * days);
        caller.ask(ActivitiesAsk{});
    }
    bool runs(std::int32_t event) { return runOf(player, event).has_value(); }
    std::int32_t told(std::int32_t event) { return caller.ask(ActivitiesAsk{}).as<ActivitiesReply>().acts.at(event); }
};

TEST_F(Events, ComeAndGoWithTheDaysOfTheServer) {
    EXPECT_TRUE(runs(race));
    // The first day counts in full however late it is: what is left of today and six whole days
    // make seven.
    EXPECT_EQ(secondsLeft(player, race), nextMidnight(GameServer::now()) - GameServer::now() + 6 * 86'400);
    EXPECT_FALSE(runs(rebate));
    EXPECT_EQ(told(rebate), ActivitiesReply::closed);
    later(6);
    EXPECT_EQ(runOf(player, race)->day(), 7);
    later(1);
    EXPECT_FALSE(runs(race));
    EXPECT_EQ(told(rebate), ActivitiesReply::open);
    later(3);
    EXPECT_FALSE(runs(rebate));
    later(25);
    // That is 6 + 1 + 3 + 25 = 35 days after the start, and the day is counted from the new
    // beginning, not from the first one.
    EXPECT_EQ(runOf(player, rebate)->day(), 1) << "and again";
    EXPECT_FALSE(runs(4711));
}

TEST_F(Events, GiveOnceWhatWasEarnedAndAreBlankTheNextTime) {
    const ItemEntries bread{{.mId = 221011001, .amount = 3}};
    const std::int64_t before = player.held(221011001);
    // The third value is how often the row may be taken: with 0 nothing has been earned, with 1
    // the second claim is used up.
    EXPECT_EQ(claim(player, {daySum, 5, 0, bread}), status::notUsable);
    EXPECT_EQ(claim(player, {daySum, 5, 1, bread}), 0);
    EXPECT_EQ(claim(player, {daySum, 5, 1, bread}), status::usedUp);
    EXPECT_EQ(claim(player, {rebate, 5, 1, bread}), status::notHere);
    EXPECT_EQ(player.held(221011001), before + 3);

    // Brings him to exactly 100 diamonds. Four at 30 would cost 120 and are refused, three cost 90
    // and leave 10.
    player.earn(money::diamonds, 100 - player.money(money::diamonds));
    const std::vector<Cost> price{{money::diamonds, 30}};
    EXPECT_EQ(claim(player, {daySum, 6, 10, bread, price, 4}), status::tooFewDiamonds);
    EXPECT_EQ(claim(player, {daySum, 6, 10, bread, price, -1}), status::notUsable);
    EXPECT_EQ(claim(player, {daySum, 6, 10, bread, price, 3}), 0);
    EXPECT_EQ(player.money(money::diamonds), 10);
    // Three from the first claim and three times three from the paid one make twelve.
    EXPECT_EQ(player.held(221011001), before + 12);
    EXPECT_EQ(pageOf(player, daySum).taken[6], 3);

    credit(player, "one", 6);
    credit(player, "one", 6);  // told twice
    // Six yuan count as 60. The second call has the same order name, and had it counted, this
    // would be 120.
    EXPECT_EQ(pageOf(player, daySum).recharged(), 60);
    later(1);
    EXPECT_EQ(pageOf(player, daySum).recharged(), 0);
    EXPECT_EQ(claim(player, {daySum, 5, 1, bread}), 0);
}

TEST_F(Events, GoOnWhereAClockThatWasWrongComesBackToThem) {
    const ItemEntries bread{{.mId = 221011001, .amount = 3}};
    settled = 0;
    // The number also serves as the row, so that each round has a row of daySum that was not
    // claimed in the round before.
    for (const int wrong : {31, 365, -365}) {
        SCOPED_TRACE(wrong);
        EXPECT_EQ(claim(player, {daySum, wrong, 1, bread}), 0);
        pageOf(player, race).taken[7] = 1;
        later(wrong);
        later(-wrong);
        EXPECT_EQ(claim(player, {daySum, wrong, 1, bread}), status::usedUp);
        EXPECT_EQ(pageOf(player, race).taken[7], 1);
    }
    // The page of the race holds 1, hence 100 + 1. Although the clock leaves the race three times,
    // it is settled a single time, and its page is still there on each return.
    EXPECT_EQ(settled, 101) << "once";
}

TEST_F(Events, GiveMoneyIntoAFullBagAndKeepThingsUntilThereIsRoom) {
    constexpr std::int32_t updateGift = 1042;
    constexpr ItemId sword = 112023001;
    player.reachLevel(30);
    begin(player, updateGift);
    credit(player, "one", 6);
    while (hasRoom(player)) player.give(sword, 1);

    const UpdateGiftAsk take{1, UpdateGiftAsk::claim};
    EXPECT_EQ(caller.replyTo<UpdateGiftReply>(take).status, status::bagFull);
    // The refused claim must not have used up the gift.
    EXPECT_EQ(caller.replyTo<UpdateGiftReply>(UpdateGiftAsk{}).as<UpdateGiftReply>().signMap.at(1),
              UpdateGiftReply::ready);
    player.take(sword, 2);
    // Two places are free and three swords are asked for. The claim is refused as a whole, so the
    // two places are still there for the gift below.
    EXPECT_EQ(claim(player, {updateGift, 7, 5, {{sword, 1}}, {}, 3}), status::bagFull) << "each needs a place";
    EXPECT_EQ(caller.replyTo<UpdateGiftReply>(take).status, 0);

    while (hasRoom(player)) player.give(sword, 1);
    player.take(sword, 1);
    const ItemEntries one{{.mId = sword, .amount = 1}};
    EXPECT_EQ(claim(player, {daySum, 5, 2, one, {}, 2}), status::bagFull) << "there is room for one of them";
    EXPECT_EQ(claim(player, {daySum, 5, 2, one}), 0);
    const PraiseAsk praise{.type = RaceAsk::level, .index = 1};
    const std::int64_t before = player.money(money::diamonds);
    // The bound of 100 ends the loop even if praise were never refused, and the check below then
    // fails instead of hanging. The bag is full here, which must not hold back diamonds.
    int praises = 0;
    while (praises < 100 && caller.replyTo<PraiseReply>(praise).status == 0) ++praises;
    EXPECT_GT(player.money(money::diamonds), before);
    EXPECT_LT(praises, 100);
    later(1);
    EXPECT_EQ(caller.replyTo<PraiseReply>(praise).status, 0) << "each day anew";
}

// Two players do the same, day after day, until every activity has come and gone. Ann fetches what she has earned each
// evening, Ben never does.
class WhatIsEarned : public Events {
protected:
    static constexpr int days = 60;
    using Things = std::map<ItemId, std::int64_t>;

    // Ben gets a role id of his own, because the tallies of the star activities are kept by role
    // id. Both begin with the same level and the same activities, or their gifts could not be
    // compared.
    WhatIsEarned() {
        ben.role().roleId = Id64(8);
        other.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
        for (Player* one : {&player, &ben}) {
            one->reachLevel(60);
            for (const std::int32_t event : {treasure, homecoming}) begin(*one, event);
        }
    }
    void liveADay(Player& one, int day) {
        // The day and the sum make each order name new for the player, such as "3/50". A repeated
        // name would be taken for the same order and not count.
        for (const int yuan : {6, 30, 50, 100, 500}) credit(one, text(day, "/", yuan), yuan);
        happened(one, Deed::moneySpent, 3000, money::diamonds);
        for (const Deed deed : {Deed::arenaFought, Deed::towerStarsWon, Deed::monsterSealed, Deed::plundered,
                                Deed::worldBossFought, Deed::cardLevelled})
            happened(one, deed, 20);
        for (const std::int32_t stage : {200101, 300101}) happened(one, Deed::stageWon, 20, stage);
        // The progress here is set to the same value each day, while that of the dolls grows by
        // 100 a day.
        if (runOf(one, parade)) pageOf(one, parade).done[0] = 130;
        if (runOf(one, dolls)) pageOf(one, dolls).done[1] += 100;
        for (const std::int32_t star : stars)
            if (const auto run = runOf(one, star)) EventTally{star, run->begun}.add(server, one.role().roleId, 30);
        // An empty pack keeps claims from failing for want of room. Nothing is lost for the
        // comparison, since Ann's gifts are counted in got.
        std::erase_if(one.state<Pack>().items, [](const PackItem&) { return true; });
    }
    // Rows with 0 days are left out of the fetching, except homecoming: gifts of an activity
    // without an end would have no counterpart in Ben's letters.
    static bool staysForEver(const EventDaysRow& event) { return event.days == 0 && event.id != homecoming; }
    // Claims each row until it is refused, so a gift that can be taken several times is counted as
    // often. Claims are counted by activity, things by item.
    void fetchAll() {
        for (const EventDaysRow& event : Table<EventDaysRow>())
            for (const EventGift& gift : giftsOf(player, event.id))
                while (!staysForEver(event) && claim(player, event.id, gift.row) == 0) {
                    ++fetched[event.id];
                    for (const ItemEntry& item : gift.items) got[item.mId] += item.amount;
                }
    }
    Things leftBehind(Caller& line) {
        // The titles of letters that closing activities send. An activity that closes with another
        // title must be added, or its gifts are missing from the sum.
        const std::set<std::string> titles{"落在柜台上的礼物", "落在广场的礼物", "留在台阶上的礼物",
                                           "火堆边的旧账",     "星环下的箱子",   "巡游的谢礼"};
        Things all;
        std::vector<MailRecord> page;
        // The page is empty before the first request, so the condition lets number 1 through.
        // Afterwards the first empty page ends the loop: 120 letters take pages of 50, 50 and 20
        // and one empty one.
        for (std::int32_t number = 1; number == 1 || !page.empty(); ++number) {
            page = line.replyTo<MailListReply>(MailListAsk{50, mail::news, number}).as<MailListReply>().mailInfos;
            for (const MailRecord& letter : page)
                if (titles.contains(letter.titleStr))
                    for (const ItemEntry& item : letter.items) all[item.mId] += item.amount;
        }
        return all;
    }

    static constexpr std::int32_t stars[] = {1032, 1040, 1043}, dolls = 1033, parade = 1044, homecoming = 3019;
    Player& ben = server.player("ben");
    // Within this class the name hides the global mark that is also called other.
    Caller other{server};
    std::map<std::int32_t, int> fetched;  // by activity
    Things got;
};

TEST_F(WhatIsEarned, IsFetchedOrComesByLetterOnce) {
    for (int day = 0; day < days; ++day) {
        for (Player* one : {&player, &ben}) liveADay(*one, day);
        for (Caller* one : {&caller, &other}) one->replyTo<RebateReply>(RebateAsk{});
        fetchAll();
        // The last step is thirty days long, so that activities still running on day 60 end too
        // and their letters are sent.
        const int next = day < days - 1 ? 1 : 30;  // until the last one is over
        engine.setWallTime(engine.wallTime() + 86'400.0 * next);
        // Both must be heard from after midnight, Ann as well, or a letter wrongly sent to her
        // would go unnoticed.
        for (Caller* one : {&caller, &other}) one->replyTo<HeartbeatReply>(HeartbeatAsk{});
    }
    // Without this, two empty sums would also be equal. An activity that was never fetched from
    // reads as 0 here and is named in the failure.
    for (const std::int32_t event :
         {1005, 1006, 1007, 1008,   1018, 1031, 1032, dolls, 1034, 1035, 1036,       1037, 1039,
          1040, 1042, 1043, parade, 2001, 3004, 3005, 3009,  3010, 3018, homecoming, 3020, 4001})
        EXPECT_GT(fetched[event], 0) << event;
    EXPECT_EQ(leftBehind(other), got);
    EXPECT_EQ(leftBehind(caller), Things()) << "she has forgotten nothing";
    EXPECT_EQ(player.role().vip, ben.role().vip);
    EXPECT_EQ(player.level(), ben.level()) << "with what was missed on a journey";
}

TEST_F(Events, BeginForOnePlayerAlone) {
    Player& ben = server.player("ben");
    EXPECT_FALSE(runs(treasure));
    begin(player, treasure);
    EXPECT_TRUE(runs(treasure));
    EXPECT_FALSE(runOf(ben, treasure));
    pageOf(player, treasure).taken[1] = 1;
    later(6);
    EXPECT_EQ(pageOf(player, treasure).taken[1], 1);
    // Beginning anew while it still runs blanks the page and counts the seven days from now, which
    // is why it is over after later(7).
    begin(player, treasure);
    EXPECT_EQ(pageOf(player, treasure).taken[1], 0);
    later(7);
    EXPECT_FALSE(runs(treasure));
}

// Builds a server by hand, since it needs a role that is still below level 30. Account, role and
// role login must come in this order.
TEST(EventsOfARole, TellWhatWaitsAndSettleOnce) {
    Engine engine{};
    const ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
    caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
    caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
    Player& player = server.player("ann");
    pageOf(player, race).taken[7] = 3;
    settled = 0;
    caller.replyTo<ActivitiesReply>(ActivitiesAsk{});
    // Row 7 already holds 3, but the race does not count yet at this level, so just the 10 of
    // daySum is shown.
    EXPECT_EQ(player.property(waits), 10) << "races are for level 30";
    player.reachLevel(30);
    caller.replyTo<ActivitiesReply>(ActivitiesAsk{});
    EXPECT_EQ(player.property(waits), 13);
    EXPECT_EQ(player.property(property_index::RICHRANK), 0);
    engine.setWallTime(engine.wallTime() + 86'400);
    caller.replyTo<ActivitiesReply>(ActivitiesAsk{});
    EXPECT_EQ(player.property(property_index::RICHRANK), 1);
    engine.setWallTime(engine.wallTime() + 86'400 * 30);
    // Asked three times to see that the end is settled with the first and not again.
    for (int time = 0; time < 3; ++time) caller.replyTo<ActivitiesReply>(ActivitiesAsk{});
    EXPECT_EQ(settled, 103);
    EXPECT_EQ(player.property(waits), 10);
    // The first day is 1, and 1 + 30 days have passed since.
    EXPECT_EQ(player.property(property_index::CREATE_DAY), 32);
    EXPECT_EQ(player.daysAway(), 30);
}

}  // namespace
