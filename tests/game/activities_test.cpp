// The activity hubs and their pages, by touch.
#include "game/common/activities.hpp"

#include "game/conf/active_conf.hpp"
#include "message/recharge_tiers.hpp"
#include "platform/scrolling.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

class Activities : public Play {
protected:
    void enter(const std::string& account = "ann") {
        enterGame(account);
        me_ = account;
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
    EXPECT_EQ(badge("Panel_activity"), "2");
    tapOn("Panel_activity");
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

}  // namespace
