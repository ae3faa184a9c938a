// What all screens share, as players see it.
#include <gmock/gmock.h>

#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/main.hpp"
#include "game/screens/role.hpp"
#include "game/screens/settings.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/match_row.hpp"
#include "game/widgets/portrait.hpp"
#include "game/widgets/rank_place.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "support/play.hpp"

namespace {

// Puts the widgets that screens share into small scenes, fills them through their own helper
// functions and checks texts, visibility and touches. The fixture enters the game while it is
// built, so a test begins with a running engine. show() then replaces that scene by a layout
// written in the test, and nodes are found in it by name. The last test leaves the game's own
// scene in place and works on real views, because it is about touches that pass from one to
// another.
class Parts : public Play {
protected:
    Parts() { enterGame(); }
    // The engine takes a step before the scene is handed out, so the caller gets the new one. The
    // reference is good until the scene is replaced again.
    Node& show(std::string_view layout) {
        engine().replaceScene(buildLayout(layout, "parts", engine().screen()));
        engine().step();
        return *engine().scene();
    }
};

TEST_F(Parts, OfAllLayoutsAreUnderstood) {
    // Only files directly in this folder are loaded, and the path is relative, so the test has to
    // start where "res" lies. Each layout is asked for by its name without the ending.
    for (const auto& file : std::filesystem::directory_iterator("res/views"))
        if (file.path().extension() == ".xml") loadLayout(file.path().stem(), engine().screen());
    EXPECT_EQ(errors, 0);
}

TEST_F(Parts, OfRanksAndMatches) {
    Node& screen = show(R"(<Panel picture="background:hub"><Column left="10" right="10" top="40" height="fit" gap="8">
        <Panel name="rank_{n}" repeat="1-4" left="0" right="0" height="68" picture="theme:row"><RankPlace/></Panel>
        <MatchRow name="match_{n}" repeat="1-2" left="0" right="0"/></Column></Panel>)");
    // The first place shows no number, 1234 shows its digits, and 0 stands for no place and hides
    // the medal.
    const std::int64_t places[] = {1, 4, 1234, 0};
    for (int row = 0; row < 4; ++row) showRank(*screen.find(text("rank_", row + 1)), places[row]);
    EXPECT_EQ(screen.find("rank_1")->find<Label>("place")->text(), "");
    EXPECT_EQ(screen.find("rank_3")->find<Label>("place")->text(), "1234");
    EXPECT_FALSE(screen.find("rank_4")->find("medal")->visible());

    // Counts the taps that reach the first row's callback. The second row gets an empty callback
    // and false, and its button must be hidden.
    int played = 0;
    screen.find("match_1")->find<Label>("title")->setText("半决赛");
    showMatch(*screen.find("match_1"), "名字有八个字的人", "半勺糖", true, [&] { ++played; });
    showMatch(*screen.find("match_2"), "老提灯人", "名字有八个字的人", false, {});
    run(0.1);
    look("ranks-and-matches");
    engine().tap(screen.find("match_1")->find("play")->worldBox().centre());
    run(0.1);
    EXPECT_EQ(played, 1);
    EXPECT_FALSE(screen.find("match_2")->find("play")->visible());
}

TEST_F(Parts, AreSeen) {
    Node& screen = show(R"(<Panel picture="background:hub">
        <Row name="rewards" top="60" height="120" width="fit" gap="16"><Node repeat="4" size="96x122"/></Row>
        <Row name="cells" top="200" height="96" width="fit" gap="16"><Node repeat="3" size="96x96"/></Row>
        <Row name="heads" top="320" height="100" width="fit" gap="16"><Node repeat="3" size="100x100"/></Row>
        <Row top="440" height="54" width="fit" gap="12">
            <MainButton text="出发"/><MainButton text="出发" enabled="false"/><SideButton text="再等等" enabled="false"/>
            <Tick checked="true"/><Tick checked="true" enabled="false"/><Tick enabled="false"/>
        </Row>
        <Well top="506" height="62" width="360"><Input name="letter" wraps="true" margin="8" font="19"/></Well>
        <Node name="ground" left="0" right="0" bottom="60" height="10"/></Panel>)");
    // Three rewards for four frames: the one left over has to disappear, which the last line of
    // this test checks.
    showRewards(*screen.find("rewards"), {{221011001, 12}, {231007001, 1}, {221051001, 250000}});
    const auto cells = screen.find("cells")->children();
    ItemLook blade = conf::Item().look(112015001, 3);
    showItem(*cells[0], blade);
    // The same look is used again with both flags set, so the first two cells differ in nothing
    // else. The second must not take touches.
    blade.grey = blade.still = true;
    showItem(*cells[1], blade);
    showItem(*cells[2], {});
    EXPECT_FALSE(cells[1]->children().front()->touchable());
    const auto heads = screen.find("heads")->children();
    for (int i = 0; i < 3; ++i)
        showPortrait(*heads[static_cast<std::size_t>(i)],
                     packHead({.sex = 1 + i % 2, .dw = 14 + 4 * i, .power = i + 1, .icon = 11 * (i / 2)}), 4 * i);
    Node* ground = screen.find("ground");
    const float places[] = {110, 320, 530};
    const ItemId cards[] = {231004001, 231007001, 231006002};
    for (int i = 0; i < 3; ++i) {
        auto* figure = ground->add<StandingFigure>(cards[i], PropertyMap{}, 180 + 40 * (i % 2));
        figure->setPosition({places[i], 0});
    }
    auto* left = ground->add<SpeechBubble>(200);
    left->setPosition({150, 250});
    left->say("灯油又涨价了。");
    auto* right = ground->add<SpeechBubble>(200, true);
    right->setPosition({500, 300});
    right->sayInTurn({"你先走。", "我把这一页看完，再把那一页也看完，然后就来。"});
    type("letter", "井边的水桶是谁的？昨晚风大，我替他收进棚子里了，让他自己来拿。");
    run(3.6);
    look("parts");
    EXPECT_EQ(screen.find("rewards")->children()[3]->visible(), false);
}

TEST_F(Parts, TimesBeginWithTheirLargestUnit) {
    EXPECT_EQ(G_getLeftTimeStr(59), "59秒");
    // Once a larger unit is shown, the smaller ones follow even when they are 0. A time below
    // zero, in the other function, counts as 0.
    EXPECT_EQ(G_getLeftTimeStr(60), "1分0秒");
    EXPECT_EQ(G_getLeftTimeStr(86400 + 3600 + 60 + 1), "1天1时1分1秒");
    EXPECT_EQ(G_getTimeStr(-5), "0秒");
}

// The head bar stands above most screens: a tap there would close what is played.
TEST_F(Parts, AShowLetsNoTouchThroughUntilItEnds) {
    mgr::ViewMgr().showView(view::HEAD);
    // Called again before each cover or close, because the settings may have been replaced by the
    // role's view in the meantime.
    const auto screen = [] { return mgr::ViewMgr().showView(view::SETTINGS); };  // the role's takes its place
    // Taps the head and tells whether the role's view came up, then closes it so that the next try
    // starts alike. One call takes a second of play.
    const auto opensRole = [this] {
        run(0.5);
        engine().tap(the("Image_21_1_1").worldBox().centre());
        run(0.5);
        const bool open = mgr::ViewMgr().get(view::ROLE) != nullptr;
        mgr::ViewMgr().closeOpen({view::ROLE});
        return open;
    };
    screen()->cover(60);
    EXPECT_FALSE(opensRole());
    screen()->uncover();
    EXPECT_TRUE(opensRole());
    // The try below ends after one second, within the cover's two. Two more seconds take the time
    // past its end.
    screen()->cover(2);
    EXPECT_FALSE(opensRole());
    run(2);
    EXPECT_TRUE(opensRole()) << "at most so long";
    screen()->cover(60);
    // The cover had nearly a minute left, so only the closing of its screen can have ended it.
    screen()->closeSelfView();
    EXPECT_TRUE(opensRole()) << "not longer than its screen";
}

}  // namespace
