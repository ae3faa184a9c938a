// What leads the player: who speaks, where to touch, and that nothing of it stays in the way.
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/evolution.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/guide.hpp"
#include "message/item_kinds.hpp"
#include "support/play.hpp"

using testing::ElementsAre;

namespace {

// --- the tutorial, as a player hears it ---

class Story : public Play {
protected:
    // Joins the runs of a rich text, since one sentence may be split where its style changes.
    static std::string written(const std::vector<RichText::Run>& runs) {
        std::string all;
        for (const RichText::Run& run : runs) all += run.text;
        return all;
    }
    // All that the report says, in its order.
    static std::vector<std::string> script(const FightReport& report) {
        // Follows each bout's steps to their dialogues and writes a line as "name: words". The
        // player's name comes from the client's cache, so this may be called only once the role is
        // known. A step or a line that the configuration lacks would be a null pointer here.
        std::vector<std::string> lines;
        for (const BoutRecord& bout : report.bouts)
            for (const std::int32_t step : bout.guide)
                for (const std::int32_t line : conf::guide().getGuideById(step)->dialogues) {
                    const DialogueRow& row = *conf::guide().getDialogueById(line);
                    std::string words = row.img_id == DialogueRow::player ? cache::Player().getName()
                                                                          : conf::Card().getName(row.img_id);
                    words += ": ";
                    for (const SaidPiece& piece : row.dec) words += piece.text;
                    lines.push_back(words);
                }
        return lines;
    }
};

TEST_F(Story, IsToldLineByLine) {
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    run(1);
    tapOn("create");
    waitForScene(scene::FIGHT);

    const std::vector<std::string> expected = script(scriptedFight("newer"));
    std::vector<std::string> heard;
    // Looks in every 0.2 seconds, at most 1000 times, so a story that hangs ends as a failed
    // comparison and not as an endless loop.
    for (int i = 0; i < 1000 && mgr::SceneMgr().checkCurScene() == scene::FIGHT; ++i) {
        // The mark stands there when a line is complete. The words are read before the touch,
        // because the touch takes them away.
        if (sees("mark")) {
            const auto& words = the<RichText>("words");
            heard.push_back(textOf("name") + ": " + written(words.runs()));
            EXPECT_LE(words.size().height, 80) << heard.back() << " does not fit";
            // Counting from 11 gives the pictures two digits from the start, so they sort in the
            // order of the story.
            look(text("story-", heard.size() + 10));
            for (int taps = 0; taps < 2; ++taps) {  // the second is too early: the scroll unrolls
                engine().tap({320, 480});
                EXPECT_FALSE(sees("mark"));
            }
        } else if (sees(uiText("LEVEL_UP_GO_ON"))) {
            look("story-form");
            tapOn(uiText("LEVEL_UP_GO_ON"));
        } else if (sees("caption")) {
            look("story-card");
        }
        run(0.2);
    }
    EXPECT_EQ(heard, expected);
    waitForScene(scene::MAIN);
}

TEST_F(Story, EndsWithTheBattle) {
    enterGame();
    struct Reply {
        FightReport fightReport;
    };
    FightReport report = scriptedFight("newer");
    // The battle is handed to the client as a ready reply, so no server fight is needed to reach
    // the first line.
    cache::Fight().setData(Reply{report}, fight_vs_type::athletics);
    mgr::SceneMgr().LoadingScene(scene::FIGHT);
    waitFor("mark");
    tapOn("Button_1");  // skips the rest, also while somebody speaks
    waitUntil([] { return !mgr::ViewMgr().get(view::GUIDE_VIEW); }, "the story to end");
    // Three more seconds show that no later bout brings the speaker back.
    run(3);
    EXPECT_FALSE(mgr::ViewMgr().get(view::GUIDE_VIEW));
}

// --- any step ---

constexpr const char* steps = R"({
    "1": {"id": 1, "rect": [1, 245, 585, 155, 85]},
    "2": {"id": 2, "rect": [2, 403, 366, 115, 115]},
    "3": {"id": 3, "rect": [3, 385, 340, 160, 120]},
    "4": {"id": 4, "rect": [2, 403, 366, 115, 115], "dialogues": [1902]},
    "5": {"id": 5},
    "6": {"id": 6, "dialogues": [1901, 1902]},
    "7": {"id": 7, "dialogues": [123456]},
    "8": {"id": 8, "dialogues": [1901], "effect": 98},
    "1904": {"id": 1904, "dialogues": [1901]}})";

// Runs the guide alone, with an engine and an App but no server. A control as large as the screen
// lies below the guide and counts in reached the touches that come through; ended counts how often
// a step reports its end.
class Guide : public testing::Test {
protected:
    Guide() {
        // The steps must be on disk before enter() builds the App that uses them.
        writeFileSafely(folder / "conf/guide_config/fight.json", steps);
        registerScene("One", [] { return std::make_shared<BaseScene>(); });
        enter();
    }
    // Can be called again after app.reset() to begin anew with other configuration. The step lets
    // the scene appear before its root layer gets the counting control.
    void enter() {
        app.emplace();
        mgr::SceneMgr().LoadingScene("One");
        engine.step();
        Node* below = mgr::SceneMgr().getNowShowScene()->getRootLayer()->add<Node>();
        below->setSize(engine.screen());
        below->onTap([this] { ++reached; });
    }
    void run(double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.02) engine.step(0.02);
    }
    // How often the control below has felt it.
    int press(Point from, Point way = {}) {
        // Each press counts from zero, so the result belongs to this touch alone. With a way the
        // finger moves before it lifts, which decides between a tap and a drag.
        reached = 0;
        engine.touch(TouchPhase::began, from);
        engine.touch(TouchPhase::moved, from + way);
        engine.touch(TouchPhase::ended, from + way);
        engine.step();
        return reached;
    }
    void show(std::int32_t step, std::optional<Point> at = {}) {
        mgr::Guide().startFightPlot({.id = step, .pos = at, .endPlotCall = [this] { ++ended; }});
    }
    static bool isOpen() { return mgr::ViewMgr().get(view::GUIDE_VIEW) != nullptr; }

    // The order of these members matters: the engine takes its writable path from the folder, and
    // the App is destroyed before both.
    TestFolder folder;
    Engine engine{{.screen = {640, 1136}, .writable = folder.path()}};
    std::optional<App> app;
    int reached{}, ended{};
};

TEST_F(Guide, LetsThroughWhatTheFingerPointsAt) {
    struct Case {
        std::int32_t step;
        std::optional<Point> at;
        Point middle;
        Size half;
    };
    // The first number of a rect says how its y is meant. With 1 it counts from the top, 1136 -
    // 585 = 551; with 2 from the bottom; with 3 it is stretched from a height of 960, so 340
    // becomes about 402. The last case shows that a place handed over wins against the step's own.
    const Case cases[] = {{1, {}, {245, 1136 - 585}, {77.5F, 42.5F}},
                          {2, {}, {403, 366}, {57.5F, 57.5F}},
                          {3, {}, {385, 340 * 1136 / 960.0F}, {80, 60}},
                          {2, Point{100, 900}, {100, 900}, {57.5F, 57.5F}}};
    for (const auto& [step, at, middle, half] : cases) {
        show(step, at);
        EXPECT_EQ(press(middle), 1) << step;
        // One unit inside the corner still passes, while the edge itself and one unit beyond it do
        // not.
        EXPECT_EQ(press(middle + Point{half.width - 1, 1 - half.height}), 1);
        EXPECT_EQ(press(middle + Point{half.width, 0}), 0) << "on the edge";
        EXPECT_EQ(press(middle - Point{0, half.height + 1}), 0);
        // A finger may slip by 12 each way and it is still a tap; with 13 it is a drag.
        EXPECT_EQ(press(middle, {12, -12}), 1);
        EXPECT_EQ(press(middle, {0, 13}), 0) << "a drag";
    }
    EXPECT_EQ(ended, 0) << "nothing was said";
}

TEST_F(Guide, SpeaksFirstAndPointsThen) {
    const Point middle{403, 366};
    show(4, Point{100, 900});
    // This touch comes before the line stands there. It is swallowed, neither reaching the control
    // nor ending the speech.
    EXPECT_EQ(press(middle), 0);
    run(1);
    EXPECT_EQ(ended, 0);
    EXPECT_EQ(press(middle), 0);
    EXPECT_EQ(ended, 1);
    run(0.3);
    // The place handed over, 100 and 900, does not count for a step that speaks first.
    EXPECT_EQ(press(middle), 1) << "at the step's own place";
}

TEST_F(Guide, EndsOnceAndLeavesNothingInTheWay) {
    const Point anywhere{300, 300};
    // Each step, and the taps that it takes. With and without the effects.
    for (const bool bare : {false, true}) {
        if (bare) {
            // The empty effects take hold only in this order: write the file, make the engine
            // forget what it has read, then build a new App.
            writeFileSafely(folder / "conf/effect_config.json", "{}");
            engine.files().forgetAll();
            app.reset();
            enter();
        }
        // Step 9 is not in the configuration, and step 5 has nothing to say or to point at; both
        // must end without a tap. Otherwise the battle would wait for them for ever.
        for (const auto& [step, taps] :
             std::map<std::int32_t, int>{{5, 0}, {6, 2}, {7, 1}, {8, 0}, {9, 0}, {1904, 1}}) {
            ended = 0;
            show(step);
            run(3);
            for (int tap = 0; tap < taps; ++tap) {
                EXPECT_EQ(ended, 0) << step;
                press(anywhere);
                run(3);
            }
            EXPECT_EQ(ended, 1) << step << bare;
            EXPECT_FALSE(isOpen()) << step << bare;
            EXPECT_EQ(press(anywhere), 1) << step << bare;
        }
    }
}

TEST_F(Guide, GoesFromOneStepIntoTheNext) {
    // The end of step 7 starts step 6 from inside its own callback. One tap and then two make the
    // three below, and ended rises only with the last.
    mgr::Guide().startFightPlot({.id = 7, .endPlotCall = [this] { show(6); }});
    for (int tap = 0; tap < 3; ++tap) {
        run(1);
        EXPECT_EQ(ended, 0);
        press({300, 300});
    }
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(isOpen());
}

TEST_F(Guide, ATapDuringTheFlashEndsTheStepToo) {
    // Left alone, this step ends by itself when its effect is over. A tap before that ends it, and
    // the effect must not report the end again.
    show(8);
    run(0.8);
    press({300, 300});
    EXPECT_EQ(ended, 1);
    run(3);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(isOpen());
}

// --- a card's new form ---

TEST_F(Guide, ANewFormIsSeenBeforeATapClosesIt) {
    constexpr ItemId card = 231007006;
    const PackItem before{.mId = card}, after{.mId = card, .propertys = {{item_property::STAGE, 2}}};
    Node& scene = *mgr::SceneMgr().getNowShowScene();
    const auto show = [&] { G_playerJingjie(before, after, scene, [this] { ++ended; }); };
    show();
    run(2.5);
    // At this moment the form is still appearing, so the tap is swallowed and closes nothing.
    EXPECT_EQ(press({300, 300}), 0);
    EXPECT_EQ(ended, 0);
    run(1);
    press({300, 300});
    EXPECT_EQ(ended, 1);
    run(0.3);
    EXPECT_EQ(press({300, 300}), 1);

    writeFileSafely(folder / "conf/effect_config.json", "{}");
    engine.files().forgetAll();
    app.reset();
    enter();
    run(0.3);
    // The scene is fetched again, because the reference above belonged to the App that has been
    // reset. Without effects there is nothing to wait for, so the first tap closes the view.
    G_playerJingjie(before, after, *mgr::SceneMgr().getNowShowScene());
    press({300, 300});
    run(0.3);
    EXPECT_EQ(press({300, 300}), 1);
}

}  // namespace
