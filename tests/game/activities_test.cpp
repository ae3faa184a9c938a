// The activity hubs and their pages, by touch.
#include "game/common/activities.hpp"

#include "game/common/navigation.hpp"
#include "game/conf/active_conf.hpp"
#include "message/recharge_tiers.hpp"
#include "message/red_packet.hpp"
#include "message/status.hpp"
#include "message/title.hpp"
#include "platform/scrolling.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

class Activities : public Play {
protected:
    void enter(const std::string& account = "ann", std::int64_t level = 1) {
        me_ = account;
        if (level > 1) createRole(account), me().setProperty(LV, level);
        enterGame(account);
        run(0.5);
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP});
    }
    void openHub(std::string_view door, std::string_view tab = "") {
        tapOn(door);
        waitFor("tabs");
        run(0.5);
        if (!tab.empty()) tapOn(tab);
        run(0.5);
    }
    Player& me() { return server.player(me_); }
    void recharge(std::int32_t yuan) {
        credit(me(), text(yuan, " yuan"), yuan);
        run(2);
        while (isOpen(view::VIP_TIPS)) mgr::ViewMgr().closeView(view::VIP_TIPS), run(0.5);
    }
    void press(std::string_view table, std::string_view button, std::size_t row = 0) {
        Node* cell = the<TableView>(table).cell(row);
        ASSERT_TRUE(cell);
        engine().tap(cell->find(button)->worldBox().centre());
        run(0.3);
    }
    std::string captionOf(std::size_t row) {
        return dynamic_cast<Label*>(the<TableView>("rows").cell(row)->find("caption"))->text();
    }
    std::vector<std::string> tabs() {
        std::vector<std::string> names;
        for (const auto& tab : the<ListView>("tabs").inner()->children())
            names.push_back(tab->find<Label>("caption")->text());
        return names;
    }

private:
    std::string me_;
};

TEST_F(Activities, PayOnceWhateverIsTouched) {
    enter();
    recharge(50);
    EXPECT_EQ(cache::Player().getProperty(REAND_LEICHONG), 2);
    EXPECT_EQ(badge("Panel_activity"), toText(G_getActiveRedNum(ActivityRow::events))) << "with all else that waits";
    openHub("Panel_activity", "每日累充");
    waitFor("take");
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

    loseAnswer([this] { press("rows", "take"); });
    waitUntil([] { return cache::Player().getProperty(REAND_LEICHONG) == 0; }, "the mark to be right");
    run(1);
    EXPECT_EQ(captionOf(0), uiText("HSUI_DESC3", {100})) << "both are taken, and stand at the end";
    EXPECT_EQ(me().money(money::gold), gold + 150'000);

    server.trouble.refuse[DayTiersAsk::id] = status::notHere;
    recharge(100);
    press("rows", "take");
    run(1);
    EXPECT_EQ(me().money(money::gold), gold + 150'000) << "what the page does not know of cannot be taken";
}

TEST_F(Activities, SellOnlyWhatIsPaidFor) {
    enter();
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
    const auto shown = [&] {
        std::string digits;
        for (const auto& place : the("digits").children())
            if (place->child("now")) digits += place->find<Label>("now")->text();
        return std::stoll(digits);
    };
    server.trouble.refuse[RedPacketOpenAsk::id] = status::somethingFailed;
    tapOn("Button_open");
    run(1);
    EXPECT_EQ(shown(), 0);
    server.trouble.refuse.clear();
    const std::int64_t before = me().money(money::diamonds);
    loseAnswer([this] { tapOn("Button_open"); });
    run(3);
    EXPECT_EQ(shown(), me().money(money::diamonds) - before);
    EXPECT_FALSE(the("Button_open").touchable());

    begin(me(), 3014);
    tapOn("进化神殿");
    run(0.5);
    tapOn("红包");
    run(0.5);
    const std::int64_t held = me().money(money::diamonds);
    tapOn("Button_open");
    waitFor("GetItemView");
    look("activity-red-packet");
    EXPECT_EQ(shown(), me().money(money::diamonds) - held);
}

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
    const Hearing won = ::hear<TitlePush>([&](const TitlePush& push) { titles.insert(push.titleId); });
    engine().setWallTime(engine().wallTime() + 7 * 86'400.0);
    run(12);
    EXPECT_FALSE(isOpen(view::ACTIVITY)) << "its page ended, and said so";
    EXPECT_TRUE(titles.contains(305002));
    mgr::ViewMgr().closeOpen({view::HONORVIEWTIP});
    tapOn("Panel_mail");
    waitFor("榜上有名:");
}

// Whatever comes within two months, for somebody who looks at everything.
TEST_F(Activities, HaveSomethingToSay) {
    enter("ann", 110);
    std::set<std::string> seen;
    const auto walkThrough = [&](const char* door) {
        if (!sees(door)) return;
        openHub(door);
        for (std::size_t tab = 0; tab < tabs().size(); ++tab) {
            const std::string name = tabs()[tab];
            if (!seen.insert(name).second) continue;
            auto& strip = the<ListView>("tabs");
            strip.setOffset({-strip.row(tab)->position().x, 0});
            run(0.1);
            engine().tap(strip.row(tab)->worldBox().centre());
            run(0.7);
            ASSERT_TRUE(the<ListView>("tabs").row(tab)->find("chosen")->visible()) << name;
            EXPECT_NE(textOf("says"), "") << name;
            EXPECT_TRUE(!sees("rows") || the<TableView>("rows").cell(0)) << name << " is empty";
        }
        G_mainView();
        run(0.5);
    };
    std::size_t built = 0;
    for (const ActivityRow* row : conf::active().getallactive()) built += findActivity(row->id) != nullptr;
    for (int day = 1; day <= 60; ++day) {
        for (const char* door : {"Button_page_6", "Panel_activity", "limitedEvents"}) walkThrough(door);
        engine().setWallTime(engine().wallTime() + 86'400);
        run(11);  // until the next heartbeat
    }
    EXPECT_GE(seen.size() + 5, built) << "some share their names";
}

}  // namespace
