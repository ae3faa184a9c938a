/*
 * Tests the bar at the top that shows name, level, money and attempts. Each test enters the game,
 * fills the player and fortune caches and shows the view, then reads its texts or taps its
 * buttons. The texts must follow later cache changes without the view being shown again.
 */
#include <gmock/gmock.h>

#include "game/base/ui_text.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/main.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

class Head : public Play {
protected:
    void open() {
        enterGame("暮色旅人");
        for (const auto& [id, value] :
             {std::pair{TILI, 120}, {MAX_TILI, 100}, {ATHLETICS_COUT, 3}, {ATHLETICS_MAX, 15}})
            cache::Player().updateProperty(id, value);
        cache::Fortune().updateFortuneInfo(money::gold, 8'451'000);
        cache::Fortune().updateFortuneInfo(money::diamonds, 123'456);
        mgr::ViewMgr().showView(view::HEAD);
    }
};

TEST_F(Head, FollowsTheRoleAndItsMoney) {
    open();
    EXPECT_EQ(textOf("Text"), "暮色旅人");
    // From ten thousand on, amounts are cut to one decimal of 万: 123'456 is 12.3456万 and shows as
    // 12.3万, while 99 further down stays as it is.
    EXPECT_EQ(textOf("Text_moeny_1"), "12.3万");
    EXPECT_EQ(textOf("Text_moeny_2"), "120/100");
    EXPECT_EQ(textOf("Text_moeny_3"), "845.1万");
    EXPECT_EQ(textOf("Text_moeny_4"), "3/15");
    look("head");

    cache::Player().updateProperty(LV, 48);
    cache::Player().updateProperty(MAX_TILI, 125);
    cache::Fortune().updateFortuneInfo(money::diamonds, 99);
    cache::Player().setPlayerName("晨星");
    EXPECT_EQ(textOf("Text"), "晨星");
    EXPECT_EQ(textOf("Text_0"), "Lv.48");
    EXPECT_EQ(textOf("Text_moeny_1"), "99");
    EXPECT_EQ(textOf("Text_moeny_2"), "120/125");
}

TEST_F(Head, SellsAttemptsOnlyWhereSomeAreMissing) {
    open();
    // 120 of 100 is already above the limit, so there is nothing to sell.
    tapOn("Button_list_2");
    EXPECT_TRUE(sees(uiText("ROLE_TILI_MAX")));
    cache::Player().updateProperty(ATHLETICS_COUT, 15);
    tapOn("Button_list_4");
    EXPECT_EQ(toast(), uiText("SYS_OPNE_LV", {17})) << "there is no arena yet";
    cache::Player().updateProperty(LV, 17);
    tapOn("Button_list_4");
    EXPECT_TRUE(sees(uiText("ROLE_JJC_MAX")));

    // Time for the earlier message to go, since the last check needs its text to be absent.
    run(5);
    cache::Player().updateProperty(TILI, 99);
    tapOn("Button_list_2");
    EXPECT_FALSE(sees(uiText("ROLE_TILI_MAX")));
}

TEST_F(Head, SaysSoWhenTheMoneyTreeIsNotThere) {
    const NotBuilt closed{&view::ACTIVITY};
    open();
    tapOn("Button_list_3");
    EXPECT_NE(toast(), "");
}

TEST_F(Head, SellsNothingInStoreReview) {
    open();
    vars().g_ios_state = 0;
    // The state changed after the view was built, so it is closed and shown again to take it up.
    mgr::ViewMgr().closeView(view::HEAD);
    mgr::ViewMgr().showView(view::HEAD);
    for (const char* name : {"Button_list_2", "Button_list_4", "Image_vip"}) EXPECT_FALSE(sees(name)) << name;
    for (const char* name : {"Button_list_1", "Button_list_3"}) EXPECT_TRUE(sees(name)) << name;
}

}  // namespace
