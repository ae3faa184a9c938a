// The little helper: who lags behind in what, and the ways that it knows.
#include <gmock/gmock.h>

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/helper.hpp"
#include "game/screens/line_up.hpp"
#include "game/views/helper/growth_checks.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// The level is set on the server before enterGame(), so the client receives 45 as it comes in. A
// test that needs another level overwrites it in the client's cache alone.
class LittleHelper : public Play {
protected:
    void SetUp() override {
        createRole("阿灯");
        server.player("阿灯", 1).setProperties({{LV, 45}});
        enterGame("阿灯");
    }
    static const HelperStrongRow& check(std::int32_t id) { return *conf::Helper().getAllStrong().find(id); }
    // Only the item is filled in. Skills and arcane keep their defaults, so a test of a check that
    // reads them has to set them itself.
    static LaggingCard card(ItemId id, PropertyMap propertys) {
        return {.card = std::make_shared<PackItem>(PackItem{.mId = id, .propertys = std::move(propertys)})};
    }
    void openHelper() {
        tapOn("Button_helper");
        waitFor("LittleHelperView");
        waitFor("go");
        run(0.6);
    }
};

// Rows stand in pairs on both sides of a border: at player level 45 a card of level 44 lags in
// check 1, one of level 45 does not. The player's level comes from the cache, so it is updated
// before isLagging() is called.
TEST_F(LittleHelper, JudgesByThePlayersLevel) {
    constexpr ItemId known = 231006001, common = 231003001;
    struct Case {
        std::int32_t check;
        ItemId card;
        PropertyMap propertys;
        std::int32_t level;
        bool lags;
    };
    const Case cases[] = {
        {1, known, {{LV, 44}}, 45, true}, {1, known, {{LV, 45}}, 45, false}, {1, common, {{LV, 1}}, 45, false},
        {2, known, {{310, 2}}, 33, true}, {2, known, {{310, 3}}, 33, false}, {2, known, {}, 201, false},
        {14, known, {}, 45, true},        {14, known, {}, 23, false},        {15, common, {}, 200, true},
    };
    for (const Case& one : cases) {
        cache::Player().updateProperty(LV, one.level);
        EXPECT_EQ(isLagging(check(one.check), card(one.card, one.propertys)), one.lags)
            << "check " << one.check << " at level " << one.level;
    }
    // On a card of level 10 one skill at 9 is enough to lag, though the other stands at 10. An
    // empty skill list is taken as unknown, not as zero.
    LaggingCard skilled = card(known, {{LV, 10}});
    EXPECT_FALSE(isLagging(check(3), skilled)) << "nothing is known of his skills";
    skilled.skills = {{1, 10}, {2, 9}};
    EXPECT_TRUE(isLagging(check(3), skilled));

    // The last row of the table left the player at level 200, so the level is set anew. At 42 the
    // border lies between 39 and 40.
    cache::Player().updateProperty(LV, 42);
    LaggingCard student = card(known, {});
    student.arcane = 39;
    EXPECT_TRUE(isLagging(check(12), student));
    student.arcane = 40;
    EXPECT_FALSE(isLagging(check(12), student));
}

TEST_F(LittleHelper, LeadsToWhatIsMissing) {
    openHelper();
    look("helper");
    tapOn("head_6");
    waitUntil([] { return isOpen(view::FORMATION); }, "the line-up, for somebody could stand there");
    tapOn("Button_page_1");
    openHelper();
    tapOn("tab_2");
    run(0.5);
    look("helper-line-ups");
    tapOn("tab_3");
    run(0.5);
    look("helper-money");
    tapOn("荣誉");
    waitFor("PetHelperView");
    run(0.6);
    look("helper-way");
    engine().tap({8, 8});
    run(0.6);
    EXPECT_FALSE(isOpen(view::PETHELPERVIEW));
    mgr::ViewMgr().showView(view::PETHELPERVIEW, WhereToGet{.id = 231006001});
    run(0.6);
    look("helper-card");
    mgr::ViewMgr().closeView(view::PETHELPERVIEW);
    tapOn("tab_1");
    waitFor("go");
    run(0.5);
    engine().tap(the<ListView>("checks").row(0)->find("go")->worldBox().centre());
    waitUntil([] { return !isOpen(view::LITTLEHELPER); }, "the way");
    run(1);
    look("helper-led");
}

TEST_F(LittleHelper, AsksAgainAfterALostLine) {
    openHelper();
    tapOn("tab_3");
    // The third tab was opened first, so this touch is a real change of tab. Its answer is lost,
    // and the rows have to come all the same.
    loseAnswer([this] { tapOn("tab_1"); });
    waitFor("go");
}

// At level 24 the first way, which opens at 33, gives only a word and leaves the window standing.
// The second is open and closes the window as it leads on.
TEST_F(LittleHelper, KnowsWhichWaysAreStillClosed) {
    cache::Player().updateProperty(LV, 24);
    mgr::ViewMgr().showView(view::PETHELPERVIEW, WhereToGet{WhereToGet::currency, 4});
    run(0.6);
    const auto tapWay = [this](std::size_t place) {
        engine().tap(the<ListView>("ways").row(place)->worldBox().centre());
        run(0.3);
    };
    tapWay(0);
    EXPECT_EQ(toast(), uiText("SYS_OPNE_LV", {33}));
    EXPECT_TRUE(isOpen(view::PETHELPERVIEW));
    tapWay(1);
    waitUntil([] { return !isOpen(view::PETHELPERVIEW); }, "the way to the rebels");
}

}  // namespace
