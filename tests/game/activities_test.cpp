// The activity hubs and their pages, by touch.
#include "game/common/activities.hpp"

#include "game/cache/activities_cache.hpp"
#include "game/common/in_town.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/collections.hpp"
#include "game/screens/cornucopia.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/races.hpp"
#include "game/screens/rebate.hpp"
#include "game/screens/recharge.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tips.hpp"
#include "message/collections.hpp"
#include "message/cornucopia.hpp"
#include "message/homecoming.hpp"
#include "message/races.hpp"
#include "message/rebate.hpp"
#include "message/recharge_tiers.hpp"
#include "message/red_packet.hpp"
#include "message/status.hpp"
#include "message/title.hpp"
#include "platform/scrolling.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/celebrations.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Plays the activity hubs by taps on the client and compares what it shows or caches with the
// player on the server, whom the tests reach directly through me(). A test begins with enter(),
// which settles whom me() means; openHub() then goes through a door and may pick a tab by its
// caption, and press() touches a button in one row of a table. Time is moved by setting the
// engine's wall clock, and several tests then run eleven or twelve seconds so that a heartbeat
// brings the news to the client.
class Activities : public Play {
protected:
    // me_ is set first because me() looks the player up by it. A level above 1 needs the role to
    // exist before the login, so it is created on the server and raised there. A title tip that is
    // open after the login is closed before the test touches anything.
    void enter(const std::string& account = "ann", std::int64_t level = 1) {
        me_ = account;
        if (level > 1) createRole(account), me().setProperty(LV, level);
        enterGame(account);
        run(0.5);
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP});
    }
    // Without a tab the hub stays on the page it opens with. A caption that isn't there gives an
    // index equal to the number of tabs, say 12 of 12, which the ASSERT_LT in choose() reports.
    void openHub(std::string_view door, std::string_view tab = "") {
        tapOn(door);
        waitFor("tabs");
        run(0.5);
        const auto names = tabs();
        if (!tab.empty()) choose(static_cast<std::size_t>(std::ranges::find(names, tab) - names.begin()));
    }
    void choose(std::size_t tab) {
        auto& strip = the<ListView>("tabs");
        ASSERT_LT(tab, strip.count());
        // The strip is moved by the tab's own x, so that a tab at 480 gets an offset of -480 and
        // comes into view. Its world box is read only after that, because it moves along with the
        // strip.
        strip.setOffset({-strip.row(tab)->position().x, 0});
        run(0.1);
        engine().tap(strip.row(tab)->worldBox().centre());
        run(0.6);
    }
    Player& me() { return server.player(me_); }
    // The text given to credit() is made of the sum alone, such as "50 yuan", so two recharges of
    // the same sum hand over the same text. The run lets the payment reach the client before its
    // celebrations are ended.
    void recharge(std::int32_t yuan) {
        credit(me(), text(yuan, " yuan"), yuan);
        run(2);
        endCelebrations();
    }
    // Rows count from 0. If the row has no cell, the ASSERT_TRUE leaves only this method and the
    // calling test goes on, marked as failed. The run is short on purpose of the tests that press
    // twice: the second touch may come before the first answer.
    void press(std::string_view table, std::string_view button, std::size_t row = 0) {
        Node* cell = the<TableView>(table).cell(row);
        ASSERT_TRUE(cell);
        engine().tap(cell->find(button)->worldBox().centre());
        run(0.3);
    }
    // The row must have a cell on the table, with a Label named "caption" in it.
    std::string captionOf(std::size_t row) {
        return dynamic_cast<Label*>(the<TableView>("rows").cell(row)->find("caption"))->text();
    }
    // The names stand in the order of the strip, so a position in the result is the index that
    // choose() takes.
    std::vector<std::string> tabs() {
        std::vector<std::string> names;
        for (const auto& tab : the<ListView>("tabs").inner()->children())
            names.push_back(tab->find<Label>("caption")->text());
        return names;
    }
    // A tab without a badge node counts as unmarked, just like one whose badge is hidden.
    bool isAnyMarked() {
        return std::ranges::any_of(the<ListView>("tabs").inner()->children(), [](const auto& tab) {
            const Node* mark = tab->child("badge");
            return mark && mark->visible();
        });
    }

private:
    std::string me_;
};

// 50 yuan reach two rewards of 75'000 gold each, and REAND_LEICHONG counts those still to be
// taken: 2, then 1, then 0. Taken rows move to the end, so row 0 first asks for 50 after one
// reward, and for 100 after both. The gold on the server shows that no touch is paid twice.
TEST_F(Activities, PayOnceWhateverIsTouched) {
    enter();
    recharge(50);
    EXPECT_EQ(cache::Player().getProperty(REAND_LEICHONG), 2);
    EXPECT_EQ(badge("Panel_activity"), toText(G_getActiveRedNum(ActivityRow::events))) << "with all else that waits";
    openHub("Panel_activity", "每日累充");
    look("activity-recharged");
    const std::int64_t gold = me().money(money::gold);
    press("rows", "take");
    press("rows", "take");  // the popup is there already, or the answer is not
    waitFor("GetItemView");
    EXPECT_EQ(me().money(money::gold), gold + 75'000);
    EXPECT_EQ(cache::Player().getProperty(REAND_LEICHONG), 1);
    look("activity-got");
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    EXPECT_EQ(captionOf(0), uiText("HSUI_DESC3", {50}));

    // Here the answer to the second taking is lost, while the server has paid. The client must
    // still find its way to a mark of 0, and the total of exactly 150'000 rules out a second
    // payment when it asks again.
    loseAnswer([this] { press("rows", "take"); });
    waitUntil([] { return cache::Player().getProperty(REAND_LEICHONG) == 0; }, "the mark to be right");
    run(1);
    EXPECT_EQ(captionOf(0), uiText("HSUI_DESC3", {100})) << "both are taken, and stand at the end";
    EXPECT_EQ(me().money(money::gold), gold + 150'000);

    // With DaySumAsk refused, the page doesn't hear of the next 100 yuan. The touch on row 0 must
    // then leave the gold at the two payments made before.
    server.trouble.refuse[DaySumAsk::id] = status::notHere;
    recharge(100);
    press("rows", "take");
    run(1);
    EXPECT_EQ(me().money(money::gold), gold + 150'000) << "what the page does not know of cannot be taken";
}

// Works on the client's cache alone. The 3 in OLDMAN_TASK count for the hub only while OLDMAN_OPEN
// is set: the sum stays as it was after the first change, and grows by 3 after the second.
TEST_F(Activities, CountOnlyWhatCanBeLookedAt) {
    enter();
    const std::int64_t before = G_getActiveRedNum(ActivityRow::events);
    cache::Player().addToProperty(OLDMAN_TASK, 3);
    EXPECT_EQ(G_getActiveRedNum(ActivityRow::events), before) << "nobody has come home";
    cache::Player().addToProperty(OLDMAN_OPEN, 1);
    EXPECT_EQ(G_getActiveRedNum(ActivityRow::events), before + 3);
}

// Each case begins an event, finds nothing to take, pays, and then takes once. Four more touches
// may add no gold, except for 1037 and 3004, where the same sum reaches several rewards and the
// comparison is left out.
TEST_F(Activities, ThankForMoneyEachInItsWay) {
    enter("ann", 20);
    engine().setWallTime(engine().wallTime() + 86'400);  // the limited hub opens
    struct Case {
        std::int32_t event;
        const char *door, *tab;
    };
    constexpr const char *square = "Panel_activity", *limited = "limitedEvents";
    // 4001 stands here twice because it is reached through both doors; each door gets a round of
    // its own.
    const Case cases[] = {{1005, square, "每日充值"},  {1006, square, "单笔充值"},  {1018, square, "百元豪礼"},
                          {1037, square, "限时累充"},  {4001, square, "消费豪礼"},  {4001, limited, "消费豪礼"},
                          {3004, limited, "累计充值"}, {3005, limited, "单笔充值"}, {3009, limited, "限时豪礼"}};
    for (const auto& [event, door, tab] : cases) {
        SCOPED_TRACE(event);
        begin(me(), event);
        run(11);  // until the next heartbeat
        openHub(door, tab);
        // Touches the first row of a list, or the single button of a page without one, and tells
        // whether a reward popped up. The recharge view is closed as well, since a touch with
        // nothing to take can lead there, and the next touch has to meet the page again.
        const auto take = [&] {
            const bool isList = sees("rows");
            if (isList) press("rows", "take");
            else tapOn("take");
            run(0.5);
            const bool got = isOpen(view::PACKGETITEM);
            mgr::ViewMgr().closeOpen({view::PACKGETITEM, view::RECHARGEVIEW});
            run(0.5);
            return got;
        };
        EXPECT_FALSE(take()) << "for nothing";
        // The door is part of the text because 4001 comes twice: the number of the event alone
        // would give both rounds the same one.
        credit(me(), text("order ", event, door), 100);
        // One round of payments serves every case: the credit for events that count recharges, and
        // 2000 diamonds earned and spent for those that count spending. The pair leaves the
        // balance where it was.
        me().earn(money::diamonds, 2000);
        me().pay(money::diamonds, 2000);
        run(2);
        endCelebrations();
        run(0.5);
        G_mainView();
        run(0.5);
        openHub(door, tab);
        EXPECT_TRUE(take());
        const std::int64_t gold = me().money(money::gold);
        for (int again = 0; again < 4; ++again) take();
        const bool hasMore = event == 1037 || event == 3004;  // smaller sums are reached, too
        EXPECT_TRUE(hasMore || me().money(money::gold) == gold);
        G_mainView();
        run(0.5);
    }
}

// Unpaid, the button leads to the recharge view; after 6 yuan it gives the partner. Two more
// touches follow, one on the page as it stands and one after opening it anew, and the player must
// still hold exactly one.
TEST_F(Activities, GiveAPartnerOfTheSummerOnce) {
    constexpr ItemId partner = 231006002;
    enter();
    // Hides the inherited look() within this test. It goes back to the main view first, so that
    // the page is opened afresh before its button is touched.
    const auto look = [this] {
        G_mainView();
        mgr::ViewMgr().showView(view::ACTIVE_SUMMER);
        run(0.5);
        tapOn("take");
        run(0.5);
    };
    look();
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW));
    recharge(6);
    look();
    EXPECT_TRUE(isOpen(view::PACKGETITEM));
    mgr::ViewMgr().closeOpen({view::PACKGETITEM});
    tapOn("take");
    look();
    EXPECT_EQ(me().held(partner), 1);
}

// With an empty purse a purchase only opens the tips. Then 400 diamonds pay 170 for the first row
// and 180 for the second, which leaves 50. A second sale of the first row would leave 60 and
// nothing for the other, so the sum also proves that the first is sold once.
TEST_F(Activities, SellOnlyWhatIsPaidFor) {
    enter();
    // Whatever the role starts with is spent, so that the balance at the end can be compared
    // exactly.
    me().pay(money::diamonds, me().money(money::diamonds));
    openHub("Panel_activity", "进化神殿");
    press("rows", "take");
    run(0.5);
    EXPECT_TRUE(isOpen(view::TIPS)) << "the way to more diamonds";
    mgr::ViewMgr().closeView(view::TIPS);
    me().earn(money::diamonds, 400);
    run(0.5);
    press("rows", "take");
    waitFor("GetItemView");
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    press("rows", "take");
    press("rows", "take", 1);
    waitFor("GetItemView");
    EXPECT_EQ(me().money(money::diamonds), 400 - 170 - 180) << "there was one of the first";
}

TEST_F(Activities, ADrawEndsWhereTheServerSaidEvenWithoutItsAnswer) {
    enter(std::string(seasonedAccount));
    openHub("limitedEvents", "红包");
    // Joins the "now" labels of the places in their order and reads them as one number: 0, 3, 8
    // gives 38. Children without such a label are passed over, but at least one must have it, as
    // stoll throws on an empty text.
    const auto shown = [&] {
        std::string digits;
        for (const auto& place : the("digits").children())
            if (place->child("now")) digits += place->find<Label>("now")->text();
        return std::stoll(digits);
    };
    // A refused draw must leave the digits at 0. The refusal is cleared before the next touch,
    // which is meant to reach the server.
    server.trouble.refuse[RedPacketOpenAsk::id] = status::somethingFailed;
    tapOn("Button_open");
    run(1);
    EXPECT_EQ(shown(), 0);
    server.trouble.refuse.clear();
    const std::int64_t before = me().money(money::diamonds);
    // The diamonds are on the server but the answer is lost. The digits must still stop at what
    // was gained, and the button can't be touched again.
    loseAnswer([this] { tapOn("Button_open"); });
    run(3);
    EXPECT_EQ(shown(), me().money(money::diamonds) - before);
    EXPECT_FALSE(the("Button_open").touchable());

    // Beginning 3014 anew allows another draw. The test goes to the first tab and back so that the
    // page is shown again, and looks the tab up only after begin(), not trusting its earlier
    // place.
    begin(me(), 3014);
    choose(0);
    const auto names = tabs();
    choose(static_cast<std::size_t>(std::ranges::find(names, "红包") - names.begin()));
    const std::int64_t held = me().money(money::diamonds);
    tapOn("Button_open");
    waitFor("GetItemView");
    look("activity-red-packet");
    EXPECT_EQ(shown(), me().money(money::diamonds) - held);
}

// Two leaders are praised, rows 0 and 2, which brings 20 diamonds in all. After seven days the
// race is over: the hub closes, the title is pushed and shown, and a mail comes.
TEST_F(Activities, WhoLeadsIsPraisedAndPaid) {
    enter("ann", 150);
    openHub("Panel_activity", "等级争霸");
    const std::int64_t before = me().money(money::diamonds);
    press("ranks", "praise");
    press("ranks", "praise", 2);
    EXPECT_EQ(me().money(money::diamonds), before + 20);
    look("activity-race");
    tapOn("Button_awards");
    waitFor("title_name");
    look("activity-race-awards");
    mgr::ViewMgr().closeView(view::ACTIVE_LEVEL_AWARD);
    std::set<std::int32_t> titles;
    // This has to listen before the clock is moved, because the title is pushed during the run
    // that follows.
    const Hearing won = ::hear<TitlePush>([&](const TitlePush& push) { titles.insert(push.titleId); });
    engine().setWallTime(engine().wallTime() + 7 * 86'400.0);
    run(12);
    EXPECT_FALSE(isOpen(view::ACTIVITY)) << "its page ended, and said so";
    EXPECT_TRUE(titles.contains(305002));
    EXPECT_TRUE(isOpen(view::HONORVIEWTIP));
    mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});
    tapOn("Panel_mail");
    waitFor("mails");
    // Scrolls one row at a time, with a short run after each so that the cells can follow, until
    // the heading is seen. If 20 rows don't show it, the waitFor() below reports it.
    for (std::size_t row = 0; row < 20 && !sees("榜上有名:"); ++row, run(0.1))  // others lie above it
        the<TableView>("mails").scrollToCell(row);
    waitFor("榜上有名:");
}

// A title tip lies over the hub when leaveEnded() closes it. The tip must survive that, but once
// it has been closed a second leaveEnded() must not bring it back.
TEST_F(Activities, LetNewsComeAlongWhenTheyEnd) {
    enter();
    openHub("Panel_activity");
    whenInTown(view::HONORVIEW, TitleWon{{.titleId = 305002}});
    EXPECT_TRUE(isOpen(view::HONORVIEWTIP));
    leaveEnded();
    EXPECT_FALSE(isOpen(view::ACTIVITY));
    EXPECT_TRUE(isOpen(view::HONORVIEWTIP));
    mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});
    leaveEnded();
    EXPECT_FALSE(isOpen(view::HONORVIEWTIP)) << "he has seen it";
}

// There are ten praises, and the same row may have them all. RANK_POWER stays 1 before each of
// them and drops to 0 after the tenth; the eleventh touch only brings a message.
TEST_F(Activities, AreMarkedUntilNobodyCanBePraised) {
    enter("ann", 150);
    openHub("Panel_activity", "战力争霸");
    for (int praises = 0; praises < 10; ++praises) {
        EXPECT_EQ(cache::Player().getProperty(RANK_POWER), 1);
        press("ranks", "praise", 1);
    }
    EXPECT_EQ(cache::Player().getProperty(RANK_POWER), 0);
    press("ranks", "praise", 1);
    EXPECT_TRUE(sees(uiText("ACTIVE_TEXT68")));
}

// The same event ends twice. First another page of the hub is in front and must stay open; then
// the page of the red packet itself is, and must close.
TEST_F(Activities, EndForThoseWhoLookAtThem) {
    enter();
    engine().setWallTime(engine().wallTime() + 86'400);
    run(11);
    openHub("limitedEvents", "红包");
    const std::vector<std::string> names = tabs();
    choose(static_cast<std::size_t>(std::ranges::find(names, "活动日程") - names.begin()));
    engine().setWallTime(engine().wallTime() + 3 * 86'400);
    run(12);
    EXPECT_TRUE(isOpen(view::ACTIVITYTIME)) << "the red packet has gone, but nobody looks at it";
    G_mainView();
    run(0.5);
    begin(me(), 3014);
    openHub("limitedEvents", "红包");
    engine().setWallTime(engine().wallTime() + 3 * 86'400);
    run(12);
    EXPECT_FALSE(isOpen(view::RANKENTY));
    // Either sight will do: the notice that it is over, or the main view already back in front.
    EXPECT_TRUE(sees(uiText("ACTIVITY_OVER")) || isOpen(view::MAIN));
}

// The client's table ends them on a day on which some players still have theirs.
TEST_F(Activities, LastAsLongAsTheServerSays) {
    // The twelve seconds leave time for a heartbeat, through which the client learns what the new
    // day has ended.
    const auto nextDay = [this](int days) {
        engine().setWallTime(engine().wallTime() + 86'400.0 * days);
        run(12);
    };
    enter();
    run(1.5);
    nextDay(3);
    begin(me(), 1036);
    openHub("Panel_activity", "公测签到");
    EXPECT_TRUE(sees("lasts"));
    // Five days after its beginning the page is still open but no longer says how long it lasts.
    // Three days later, eight in all, the hub has closed.
    nextDay(5);
    EXPECT_TRUE(isOpen(view::ACTIVE_BETA_SIGN));
    EXPECT_FALSE(sees("lasts"));
    nextDay(3);
    EXPECT_FALSE(isOpen(view::ACTIVITY));
}

// Open pages ask again at midnight. Who has touched nothing is told that they are over, and of no refusal.
TEST_F(Activities, AreRefusedAloudOnlyToWhoAsks) {
    enter("ann", 60);
    const std::string refusal = uiText("TOO_LATE");
    // The name is held by reference, so it must be a view constant that outlives the table. The
    // request is a plain function pointer, which a lambda converts to only as long as it captures
    // nothing.
    struct Page {
        std::int32_t activity;
        const ViewName& name;
        void (*ask)();
    };
    const Page pages[] = {{1008, view::COMEBACK, [] { request(RebateAsk{}); }},
                          {3015, view::ACTIVITYCORNUCOPIA, [] { request(CornucopiaAsk{}); }},
                          {3016, view::ACTIVECOLLECTVIEW, [] { request(CollectorsAsk{}); }}};
    // The clock is not put back between the rounds: each begins its activity at the time the one
    // before has reached, 13 days further on.
    for (const Page& page : pages) {
        SCOPED_TRACE(page.activity);
        begin(me(), page.activity);
        run(0.5);
        goTo(view::ACTIVITY, page.activity);
        waitUntil([&] { return isOpen(page.name); }, page.name.constant);
        engine().setWallTime(engine().wallTime() + 13 * 86'400);  // when none of them runs
        // Six seconds are watched in steps of a tenth, since a toast that comes and goes between
        // two distant looks would be missed. Only then is the same question sent by hand, and now
        // the refusal must be heard.
        for (int moment = 0; moment < 60; ++moment) {
            run(0.1);
            EXPECT_NE(toast(), refusal);
        }
        page.ask();
        run(0.3);
        EXPECT_EQ(toast(), refusal);
    }
}

// The hub stays open over the week because the page in front still goes on. The tab is found in
// the list taken before, and touching one that has ended closes the hub instead of opening its
// page.
TEST_F(Activities, LeadNowhereOnceTheyAreOver) {
    enter();
    openHub("Panel_activity", "每日活动");
    const std::vector<std::string> offered = tabs();
    engine().setWallTime(engine().wallTime() + 7 * 86'400);
    run(12);
    EXPECT_TRUE(isOpen(view::ACTIVITY));
    choose(static_cast<std::size_t>(std::ranges::find(offered, "公测签到") - offered.begin()));
    EXPECT_FALSE(isOpen(view::ACTIVE_BETA_SIGN));
    EXPECT_FALSE(isOpen(view::ACTIVITY));
}

// Whoever is sent to an activity by its number hears why it isn't there: 1020 is not on now, 1044
// needs level 40. Opening the hub by its door must say nothing of the kind.
TEST_F(Activities, AreMissedOnlyByWhoLooksForThem) {
    enter();
    const auto said = [](const char* activity) { return uiText("ACTIVITY_NOT_NOW", {activity}); };
    goTo(view::ACTIVITY, 1020);
    waitFor(said("守望龙蛋"));
    EXPECT_TRUE(isOpen(view::ACTIVITY));
    goTo(view::ACTIVITY, 1044);
    waitFor(uiText("SYS_OPNE_LV", {40}));
    G_mainView();
    run(3);
    openHub("Panel_activity");
    EXPECT_FALSE(sees(said("疯狂回馈"))) << "the first of the square isn't there either";
}

// An activity that comes round again must not get a second tab. The set drops equal names, so
// equal sizes mean that there are none; the bound of 30 makes sure that enough tabs are there to
// compare.
TEST_F(Activities, StandThereOnceForWhoSeesThemAll) {
    enter(std::string(seasonedAccount));
    engine().setWallTime(engine().wallTime() + 14 * 86'400);  // when most of them come a second time
    run(12);
    openHub("Panel_activity");
    const std::vector<std::string> names = tabs();
    EXPECT_GT(names.size(), 30);
    EXPECT_EQ(std::set<std::string>(names.begin(), names.end()).size(), names.size());
}

// Whatever comes within two months, for somebody who looks at everything.
TEST_F(Activities, HaveSomethingToSay) {
    enter("ann", 110);
    std::set<std::string> seen;
    // Several rows can share a name, so one row that is open and has a span is enough for the page
    // to owe its visitor a time.
    const auto ends = [](const std::string& name) {
        return std::ranges::any_of(conf::active().getallactive(), [&](const ActivityRow* row) {
            return row->name == name && cache::Active().isOpen(row->id) && spanOf(row->id);
        });
    };
    constexpr std::string_view limited = "limitedEvents";
    // The badge is read on the main view, before the hub covers it, and compared with the marks
    // before a page is looked at. Names in `seen` are skipped on later days. A failed ASSERT_TRUE
    // leaves only this lambda, and so also skips the return to the main view at its end.
    const auto walkThrough = [&](const char* door) {
        if (!sees(door)) return;
        const bool calls = !badge(door).empty();
        openHub(door);
        EXPECT_TRUE(calls == isAnyMarked() || door == limited) << door;  // that one counts for all of them together
        // The strip is asked anew in every round, as looking at a page may change it.
        for (std::size_t tab = 0; tab < tabs().size(); ++tab) {
            const std::string name = tabs()[tab];
            if (!seen.insert(name).second) continue;
            choose(tab);
            ASSERT_TRUE(the<ListView>("tabs").row(tab)->find("chosen")->visible()) << name;
            EXPECT_NE(textOf("says"), "") << name;
            EXPECT_TRUE(sees("lasts") || !ends(name)) << name << " doesn't say how long it is open";
            EXPECT_TRUE(!sees("rows") || the<TableView>("rows").cell(0)) << name << " is empty";
        }
        G_mainView();
        run(0.5);
    };
    // Collects the names of the events that have a day in the table and a page that findActivity()
    // knows. Rows with the same name fall together, which fits `seen`, where names are collected
    // too.
    std::set<std::string> built;
    const Table<ActivityRow> names;
    for (const EventDaysRow& event : Table<EventDaysRow>())
        if (event.day > 0 && findActivity(event.id)) built.insert(names.find(event.id)->name);
    // The doors are tried before the clock moves on, so the first round sees the day of the login.
    for (int day = 1; day <= 60; ++day) {
        for (const char* door : {"Button_page_6", "Panel_activity", "limitedEvents"}) walkThrough(door);
        engine().setWallTime(engine().wallTime() + 86'400);
        run(11);  // until the next heartbeat
        endCelebrations();
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::HONORVIEW});  // he has won a race
        run(0.5);
    }
    for (const std::string& name : built) EXPECT_TRUE(seen.contains(name)) << name << " never came";
}

}  // namespace
