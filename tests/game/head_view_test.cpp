#include "game/views/head/head_view.hpp"

#include <gmock/gmock.h>

#include "game/base/scene.hpp"
#include "game/base/ui_text.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "support/running.hpp"

namespace {

using namespace property_index;

struct Head : testing::Test {
    Running client;
    BaseView* bar{};

    void open() {
        registerScene("Empty", [] { return std::make_shared<BaseScene>(); });
        mgr::SceneMgr().LoadingScene("Empty");
        client.engine.step(0);
        cache::Player().setRoleInfo({.roleName = "暮色旅人", .roleLevel = 47, .roleProperty = {{TILI, 120}, {MAX_TILI, 100}, {ATHLETICS_COUT, 3}, {ATHLETICS_MAX, 15}}});
        cache::Fortune().setFortuneInfo({.moneyJb = 8'451'000, .moneyZs = 123'456});
        bar = mgr::ViewMgr().showView(view::HEAD);
        client.engine.step();
    }
    std::string shown(const char* name) { return bar->find<Label>(name)->text(); }
    void tap(const char* name) { client.engine.tap(bar->find(name)->worldBox().centre()); }
    bool toast(const char* key) {
        const Node* box = mgr::SceneMgr().getNowShowScene()->child("tips");
        return box && dynamic_cast<const Label&>(*box->children().front()).text() == uiText(key);
    }
};

TEST_F(Head, FollowsTheRoleAndItsMoney) {
    open();
    EXPECT_EQ(shown("Text"), "暮色旅人");
    EXPECT_EQ(shown("Text_0"), "Lv.47");
    EXPECT_EQ(shown("Text_moeny_1"), "12.3万");
    EXPECT_EQ(shown("Text_moeny_2"), "120/100");
    EXPECT_EQ(shown("Text_moeny_3"), "845.1万");
    EXPECT_EQ(shown("Text_moeny_4"), "3/15");

    cache::Player().updateProperty(LV, 48);
    cache::Player().updateProperty(TILI, 90);
    cache::Player().updateProperty(MAX_TILI, 105);
    cache::Fortune().updateFortuneInfo(money::diamonds, 99);
    cache::Player().setPlayerName("晨星");
    EXPECT_EQ(shown("Text"), "晨星");
    EXPECT_EQ(shown("Text_0"), "Lv.48");
    EXPECT_EQ(shown("Text_moeny_1"), "99");
    EXPECT_EQ(shown("Text_moeny_2"), "90/105");
}

TEST_F(Head, SellsAttemptsOnlyWhereSomeAreMissing) {
    open();
    tap("Button_list_2");
    EXPECT_TRUE(toast("ROLE_TILI_MAX"));
    cache::Player().updateProperty(ATHLETICS_COUT, 15);
    tap("Button_list_4");
    EXPECT_TRUE(toast("ROLE_JJC_MAX"));

    client.run(5);
    cache::Player().updateProperty(TILI, 99);
    tap("Button_list_2");
    EXPECT_FALSE(toast("ROLE_TILI_MAX"));
}

TEST_F(Head, SellsNothingInStoreReview) {
    vars().g_ios_state = 0;
    open();
    for (const char* name : {"Button_list_2", "Button_list_4", "Image_vip"}) EXPECT_FALSE(bar->find(name)->visible()) << name;
    for (const char* name : {"Button_list_1", "Button_list_3"}) EXPECT_TRUE(bar->find(name)->visible()) << name;
}

}  // namespace
