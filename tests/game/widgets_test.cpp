/*
 * Tries out the small parts that screens are built from, on a bare stage with no login and no
 * server. A test puts plain nodes there, hands them to the part it is about, and drives it by
 * taps, swipes and passing time. What came of it is read from the nodes or from callbacks that
 * note what they were called with. Several tests use the same node again and again, because a part
 * must also replace what it showed before.
 */
#include <gmock/gmock.h>

#include "game/base/client.hpp"
#include "game/base/pages.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/things/pet_ui.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/base_num.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/scroll_view.hpp"
#include "game/widgets/swipes.hpp"
#include "game/widgets/touch_hole.hpp"
#include "support/stage.hpp"

namespace {

// The stage is declared first, so it is there before the client is built and is destroyed after
// it.
struct Widgets : testing::Test {
    Stage stage;
    Client client{Settings()};
};

TEST_F(Widgets, BadgesShowACountOrADot) {
    Node* place = stage.scene().add<Node>();
    place->setSize({100, 40});
    struct Case {
        int count;
        const char* shown;  // "": a dot, none: no badge
    };
    // One place serves all the cases, so each also tries the change from the one before: 150 is
    // cut to 99, 0 after 7 hides the badge, -1 turns it into a dot, and 3 must bring the number
    // back.
    for (const auto& [count, shown] :
         {Case{0, nullptr}, Case{150, "99"}, Case{7, "7"}, Case{0, nullptr}, Case{-1, ""}, Case{3, "3"}}) {
        setBadge(*place, count);
        Node* badge = place->child("badge");
        // This has to stop the test on a mismatch, as the lines below reach into the badge.
        ASSERT_EQ(badge && badge->visible(), shown != nullptr) << count;
        if (!shown) continue;
        auto* number = dynamic_cast<Label*>(badge->children().front().get());
        EXPECT_EQ(number->visible() ? number->text() : "", shown) << count;
        // The badge sits 10 short of the place's width and height, 100 by 40.
        EXPECT_EQ(badge->position(), (Point{90, 30}));
    }
}

TEST_F(Widgets, TabsSelectOneAtATimeUnlessTheScreenRefuses) {
    std::vector<Button*> buttons;
    PageButton tabs;
    for (int i = 0; i < 3; ++i) {
        buttons.push_back(stage.scene().add<Button>());
        buttons.back()->setSize({80, 40});
        buttons.back()->setPosition({100.0F * static_cast<float>(i + 1), 500});
        tabs.addButton(buttons.back());
    }
    std::vector<std::pair<int, bool>> asked;
    // Pages count from 1. Returning false refuses the change, as here for page 3, and the old tab
    // stays lit.
    tabs.setBtnCallBack([&](int page, bool isInit) {
        asked.emplace_back(page, isInit);
        return page != 3;
    });
    const auto lit = [&] {
        std::string which;
        // A tab counts as selected only if it is both highlighted and deaf to touches.
        for (const Button* button : buttons) which += button->highlighted() && !button->touchable() ? 'x' : '.';
        return which;
    };

    tabs.initClick(2);
    EXPECT_EQ(lit(), ".x.");
    stage.tap(*buttons[1]);  // the selected tab is deaf
    stage.tap(*buttons[2]);  // refused
    EXPECT_EQ(lit(), ".x.");
    stage.tap(*buttons[0]);
    EXPECT_EQ(lit(), "x..");
    // initClick asks the screen even for the page that is already selected, unlike a tap on its
    // tab.
    tabs.initClick(1);
    EXPECT_EQ(lit(), "x..");
    EXPECT_THAT(asked,
                testing::ElementsAre(std::pair(2, true), std::pair(3, false), std::pair(1, false), std::pair(1, true)));

    // Zero clears the selection without asking the screen, so the count of questions is still 4 at
    // the end.
    tabs.setSelectButton(0);
    EXPECT_EQ(lit(), "...");
    EXPECT_EQ(tabs.getSelectedIndex(), -1);

    // Page 3 has lost its button and page 9 never had one. Neither may be asked for.
    buttons[2]->remove();
    stage.run(0.1);
    tabs.initClick(3);
    tabs.initClick(9);
    EXPECT_EQ(asked.size(), 4);
}

TEST_F(Widgets, NumbersAreAsWideAsTheirDigits) {
    // With a spacing of 4 each of the four digits takes 34, which makes 136. The second style
    // names no spacing, and each takes just its own 20.
    BaseNum number({.spacing = 4}, 1205);
    EXPECT_EQ(number.size(), (Size{4 * 34, 41}));
    number.setStyle({.type = "red", .digit = {20, 30}});
    EXPECT_EQ(number.size(), (Size{4 * 20, 30}));
}

TEST_F(Widgets, SwipesCountFromTheirLeastLength) {
    std::string swiped;
    stage.scene().add<ScollLayer>(Swipe{.area = {100, 100, 400, 400},
                                        .minLength = 80,
                                        .left = [&] { swiped += "left "; },
                                        .right = [&] { swiped += "right "; }});
    struct Case {
        Point from, way;
        const char* result;
    };
    // 79 is too short and 80 is enough. Only the way across counts, so 90 to the side is a swipe
    // even with 180 upwards. The area reaches from 100 to 500, and the start decides: from 450 a
    // swipe may end outside, from 90 it is not heard.
    for (const auto& [from, way, result] :
         {Case{{300, 300}, {-79, 0}, ""}, Case{{300, 300}, {-80, 0}, "left "}, Case{{300, 300}, {90, 180}, "right "},
          Case{{450, 300}, {120, 0}, "right "}, Case{{90, 300}, {200, 0}, ""}, Case{{100, 100}, {80, 0}, "right "}}) {
        swiped.clear();
        stage.swipe(from, way);
        EXPECT_EQ(swiped, result) << from.x << " by " << way.x;
    }
}

TEST_F(Widgets, ArrowsLeafAsTheyPointAndFingersAsTheScreenWants) {
    for (const Finger finger : {Finger::points, Finger::draws}) {
        Node& screen = *stage.scene().add<Node>();
        float x = 0;
        // onLeaf is told only the name of the area, so it has to find the arrows by these names.
        for (const char* name : {"Button_left", "area", "Button_right"}) {
            Node* part = screen.add<Node>();
            part->setName(name);
            part->setSize({200, 100});
            part->setPosition({x, 0});
            x += 200;
        }
        std::vector<int> ways;
        onLeaf(
            screen, "area", 40, [&](int way) { ways.push_back(way); }, finger);
        stage.tap(*screen.find("Button_left"));
        stage.tap(*screen.find("Button_right"));
        stage.swipe({300, 50}, {-60, 0});
        // The arrows give -1 and 1 in both rounds. Only the meaning of a swipe to the left turns
        // round, from -1 when the finger points to 1 when it draws.
        const int swiped = finger == Finger::points ? -1 : 1;
        EXPECT_THAT(ways, testing::ElementsAre(-1, 1, swiped));
        screen.remove();
    }
}

TEST_F(Widgets, ASwipeTapsNothingBelow) {
    int taps = 0, swipes = 0;
    Node* button = stage.scene().add<Node>();
    button->setSize({600, 600});
    button->onTap([&] { ++taps; });
    // No least length is given, so the default applies. It must lie above 30 and not above 60, for
    // the first swipe to count and the second to remain a tap on the button below.
    stage.scene().add<ScollLayer>(Swipe{.area = {0, 0, 600, 600}, .left = [&] { ++swipes; }});
    stage.swipe({300, 300}, {-60, 0});
    EXPECT_EQ(std::pair(taps, swipes), std::pair(0, 1));
    stage.swipe({300, 300}, {-30, 0});
    EXPECT_EQ(std::pair(taps, swipes), std::pair(1, 1));
}

// Point by point, too, a drag through the hole is the hole's.
TEST_F(Widgets, AHoleLetsTapsThroughAndNoDrag) {
    int taps = 0;
    auto* list = stage.scene().add<ListView>();
    list->setSize({600, 600});
    for (int i = 0; i < 20; ++i) {
        auto row = std::make_shared<Node>();
        row->setSize({600, 100});
        row->onTap([&] { ++taps; });
        list->append(std::move(row));
    }
    auto* hole = stage.scene().add<TouchHole>();
    hole->setSize({640, 960});
    hole->open({300, 300}, {200, 200});
    const Point before = list->offset();
    // Sixty steps of one point each: no single step looks like a drag, so the hole has to judge by
    // the whole way. The 12 points further down still pass as a tap.
    stage.swipe({300, 300}, {0, 60}, 60);
    stage.run(1);
    EXPECT_EQ(list->offset(), before);
    EXPECT_EQ(taps, 0);
    stage.swipe({300, 300}, {0, 12}, 12);
    EXPECT_EQ(taps, 1);
}

TEST_F(Widgets, TheFirstScreenfulSlidesInRowByRow) {
    Node* panel = stage.scene().add<Node>();
    panel->setSize({400, 250});
    Node* cell = stage.scene().add<Node>();
    cell->setSize({400, 50});
    // Five rows of 50 fill the panel's 250, so only those five of the twenty slide in. A list of
    // three has no more than its three.
    for (const auto& [count, fitting] : {std::pair(20, 5), std::pair(3, 3)}) {
        panel->removeChildren();
        ScrollView* list = ScrollView::over({.panel = panel, .cell = cell, .maxNum = count, .animation = true});
        const auto shown = [&] {
            int rows = 0;
            for (int i = 0; i < fitting; ++i)
                rows += list->cell(static_cast<std::size_t>(i))->children().front()->visible();
            return rows;
        };
        // With a row every 0.04 seconds from the start, two are there after 0.06. The list takes
        // no touches until the last has appeared.
        stage.run(0.06);
        EXPECT_EQ(shown(), 2);
        EXPECT_FALSE(list->touchable());
        stage.run(0.04 * (fitting - 1));
        EXPECT_EQ(shown(), fitting);
        EXPECT_TRUE(list->touchable());

        list->reloadData();  // from now on rows are there at once
        EXPECT_EQ(shown(), fitting);
        stage.run(0.3);
        EXPECT_EQ(list->cell(0)->children().front()->position(), (Point{0, 0}));
    }
}

TEST_F(Widgets, ItemsOpenTheirDetailsOrDoWhatTheScreenWants) {
    Node* place = stage.scene().add<Node>();
    place->setSize({80, 80});
    int own = 0;
    const auto opened = [] { return mgr::ViewMgr().get(view::PRO_TIPS) != nullptr; };
    constexpr ItemId bread = 221011001;

    showItem(*place, {.id = bread}, [&] { ++own; });
    stage.tap(*place);
    // Showing nothing must also take away the action set before, or this tap would raise own to 2.
    showItem(*place, {});  // nothing is there
    stage.tap(*place);
    EXPECT_EQ(own, 1);
    EXPECT_FALSE(opened());
    showItem(*place, {.id = bread});
    stage.tap(*place);
    EXPECT_TRUE(opened());
    // Showing an item again replaces the picture and does not pile up a second child.
    EXPECT_EQ(place->children().size(), 1);

    // The clone brings the item's child along, so showing an item on it must find that child and
    // replace it.
    const auto copy = place->clone();  // as a list does with its template
    showItem(*copy, {.id = bread});
    EXPECT_EQ(copy->children().size(), 1);
}

TEST_F(Widgets, LargePicturesShowACardAtItsStage) {
    constexpr ItemId card = 231005001, sword = 112011001;
    const auto shown = [](const PetUi& pet) { return pet.node()->picture()->name; };
    // Model 0 yields the picture for the unknown. A stage without a model, like 9, and a thing
    // that is no card, like the sword, must fall back to it.
    const std::string unknown = shown(*PetUi::ofModel(0)), first = shown(PetUi(card));
    EXPECT_EQ(first, shown(*PetUi::ofModel(631500101)));
    EXPECT_EQ(shown(PetUi(card, {{item_property::STAGE, 1}})), shown(*PetUi::ofModel(631500102)));
    EXPECT_EQ(shown(PetUi(card, {{item_property::STAGE, 9}})), unknown);
    EXPECT_EQ(shown(PetUi(sword)), unknown);
    EXPECT_NE(first, unknown);
}

TEST_F(Widgets, CountdownsAskAgainAfterGrowingPauses) {
    auto* label = stage.scene().add<Label>();
    std::vector<std::string> asked;
    const double start = stage.engine.wallTime();
    countDown(*label,
              {.seconds = 61, .over = [&] { asked.push_back(text(std::lround(stage.engine.wallTime() - start))); }});
    EXPECT_EQ(label->text(), "00:01:01");
    stage.run(2.5);
    // What is left is rounded up: 58.5 seconds show as 59, and after 33.5 seconds in all 27.5 show
    // as 28.
    EXPECT_EQ(label->text(), "00:00:59");

    // Away from the stage the label is not run, so the countdown has to reckon by the clock and
    // not by adding up frames.
    const auto away = label->detach();  // off the stage time goes on
    stage.run(30);
    stage.scene().addChild(away);
    stage.run(1);
    EXPECT_EQ(label->text(), "00:00:28");
    EXPECT_TRUE(asked.empty());

    stage.run(28 + 40);
    EXPECT_EQ(label->text(), "00:00:00");
    // The end is at 61, and the asking comes 1, 5, 10, 20 and 40 seconds after it.
    EXPECT_THAT(asked, testing::ElementsAre("62", "66", "71", "81", "101"));

    countDown(*label, {.seconds = 100, .write = [](std::int64_t seconds) { return text("还有", seconds); }});
    stage.run(90.5);
    EXPECT_EQ(label->text(), "还有10");
    // A new countdown on the same label replaces the old one, which would otherwise have gone on
    // asking.
    EXPECT_EQ(asked.size(), 5);
}

// A server that always answers that nothing is left.
TEST_F(Widgets, CountdownsWithoutTimeAskMoreAndMoreSeldom) {
    auto* label = stage.scene().add<Label>();
    int asked = 0;
    // A std::function, because the lambda calls itself by name.
    const std::function<void()> begin = [&] {
        countDown(*label, {.over = [&] {
            ++asked;
            begin();
        }});
    };
    begin();
    stage.run(35);
    // Asking 1, 5, 10 and 20 seconds after the start fits into 35 seconds, and 40 does not. If
    // each new countdown began the pauses afresh, there would be far more.
    EXPECT_EQ(asked, 4);
}

TEST_F(Widgets, PagesAreAskedForOnceAtATime) {
    Pages pages;
    EXPECT_EQ(pages.ask(), 1);
    // While page 1 is awaited no other is handed out. Only its arrival, or a wait as long as the
    // 11 seconds below, lets the next call name a page again.
    EXPECT_EQ(pages.ask(), std::nullopt);
    pages.arrived(1, 2);
    EXPECT_EQ(pages.ask(), 2);
    stage.run(11);  // the reply got lost
    EXPECT_EQ(pages.ask(), 2);
    pages.arrived(2, 2);
    EXPECT_TRUE(pages.atEnd());
    EXPECT_EQ(pages.ask(), std::nullopt);
    pages.restart();
    EXPECT_EQ(pages.ask(), 1);
}

}  // namespace
