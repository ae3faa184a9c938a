/*
 * Checks the figures that play effect animations: which events they report, at which scene time
 * and in which order. The first half writes small effect files into a temporary folder and notes
 * reports as text with a time stamp. The second half plays the effects of the client and compares
 * their events with what screens and battles wait for. In both, handlers are set before the figure
 * plays and time moves only when the engine is stepped, so the results don't depend on the
 * machine's speed.
 */
#include "platform/armature.hpp"

#include <gmock/gmock.h>

#include "support/folder.hpp"
#include "support/stage.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

// A stage whose effect files are written by the test.
class ArmatureTest : public ::testing::Test {
protected:
    ArmatureTest() {
        engine.replaceScene(std::make_shared<Node>());
        engine.step(0);
        // The events of animation 0 stand in the wrong order on purpose, "run" has one exactly at
        // its end, and "stand" loops. Most expected times below come from these numbers.
        write("slash", R"({"animations": [
            {"seconds": 1, "events": [[0.6, "late"], [0.2, "early"]]},
            {"name": "run", "seconds": 0.5, "events": [[0.5, "there"]]},
            {"name": "stand", "seconds": 0.4, "loop": true, "events": [[0.1, "step"]]}]})");
    }

    static EngineOptions options(const TestFolder& folder) {
        EngineOptions options;
        // Effects written into the test folder are found because the engine takes it as its
        // writable area.
        options.writable = folder.path();
        return options;
    }
    void write(const std::string& name, std::string_view json) {
        std::filesystem::create_directories(folder / "effect");
        ASSERT_TRUE(writeFileSafely(folder / text("effect/", name, ".json"), json));
    }
    // Adds a figure that notes what it reports, with its name.
    std::shared_ptr<Armature> put(const std::string& name, const std::string& as = "") {
        auto figure = armatures.create(name);
        figure->onEvent([this, as](const std::string& event) { note(as + event); });
        figure->onComplete([this, as] { note(as + "end"); });
        engine.scene()->addChild(figure);
        return figure;
    }
    // Stamps a report with the scene time in hundredths of a second, so 0.6 s reads "late 60". The
    // clock has to show the event's own time inside a step, not the end of the frame.
    void note(const std::string& what) { notes.push_back(text(what, " ", std::round(engine.sceneTime().now() * 100))); }

    // The folder comes before the engine, whose options are made from its path; members are built
    // in this order.
    TestFolder folder;
    Engine engine{options(folder)};
    Armatures armatures;
    std::vector<std::string> notes, lines;
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
};

TEST_F(ArmatureTest, ReportsAllFiguresInTheOrderOfTheirTimes) {
    // In a frame of 5 s the timer, both figures and their reports fall into a single step, and
    // must still come out sorted by time, as with short frames.
    for (const double frame : {5.0, 0.25, 1.0 / 30}) {
        SCOPED_TRACE(frame);
        const double start = engine.sceneTime().now();
        notes.clear();
        put("slash", "a ")->play(0, false);
        // Started at 0.3 s, "run" reaches its event and its end together at 0.8; the event comes
        // first.
        engine.sceneTime().after(0.3, [this] { put("slash", "b ")->play("run", false); });
        while (engine.sceneTime().now() < start + 4.9) engine.step(frame);
        // The clock runs on from round to round, so expected times are counted from the start of
        // this one.
        const auto at = [start](const char* what, double time) {
            return text(what, " ", std::round((start + time) * 100));
        };
        EXPECT_THAT(notes, ElementsAre(at("a early", 0.2), at("a late", 0.6), at("b there", 0.8), at("b end", 0.8),
                                       at("a end", 1)));
        engine.scene()->removeChildren();
    }
}

TEST_F(ArmatureTest, LoopsReportInEveryRoundAndNeverEnd) {
    put("slash")->playAsMade(2);
    engine.step(1);
    // Rounds of 0.4 s put the event at 0.1, 0.5 and 0.9 s, and no "end" is noted.
    EXPECT_THAT(notes, ElementsAre("step 10", "step 50", "step 90"));
}

TEST_F(ArmatureTest, PlaysOneOnceAndThenAnotherForEver) {
    put("slash")->playInTurn("run", "stand");
    engine.step(1.1);
    // "run" hands over at 0.5 s without an "end"; "stand" then reports 0.1 s into its rounds, at
    // 0.6 and 1.0.
    EXPECT_THAT(notes, ElementsAre("there 50", "step 60", "step 100"));
}

TEST_F(ArmatureTest, MayBeRemovedOrPlayedAnewInACallback) {
    auto figure = put("slash", "removed ");
    // Removed at 0.2 s by its first event, this figure reports neither its later event nor its
    // end.
    figure->onEvent([&](const std::string&) { figure->remove(); });
    figure->play(0, false);
    auto other = put("slash", "again ");
    other->onEvent([&](const std::string&) {
        // This replaces the handler that is just running, and the next line still reads its
        // capture. The figure therefore has to keep the running callback alive until it returns.
        other->onEvent({});
        other->play("run", false);
    });
    other->play(0, false);
    engine.step(3);
    // "run" began at 0.2 s and takes 0.5, hence 70. Its event goes unheard since the handler is
    // empty, but the end handler from put still stands.
    EXPECT_THAT(notes, ElementsAre("again end 70"));
}

TEST_F(ArmatureTest, AnErrorInACallbackEndsThatCallbackAlone) {
    auto figure = put("slash");
    figure->onEvent([](const std::string&) { fail("no such fighter"); });
    figure->play(0, false);
    engine.step(2);
    EXPECT_THAT(notes, ElementsAre("end 100"));
}

TEST_F(ArmatureTest, RestsOffTheStageUnlessItsReportsAreNeeded) {
    auto resting = put("slash", "resting "), needed = put("slash", "needed ");
    for (const auto& figure : {resting, needed}) figure->play(0, false);
    // Makes this figure go on reporting off the stage, even after the test gives up its pointer
    // below.
    needed->setReportsUnseen();
    engine.step(0.3);
    resting->remove();
    needed->remove();
    needed.reset();
    engine.step(2);
    engine.scene()->addChild(resting);
    engine.step(2);
    // The resting figure stood still from 0.3 to 2.3 s, so what was due at 0.6 and 1.0 comes 2 s
    // later, at 2.6 and 3.0.
    EXPECT_THAT(notes, ElementsAre("resting early 20", "needed early 20", "needed late 60", "needed end 100",
                                   "resting late 260", "resting end 300"));
}

TEST_F(ArmatureTest, WhatIsMissingIsUnseenButReports) {
    for (int i = 0; i < 2; ++i) put("nowhere")->playAsMade(3);
    put("slash")->play("fly", false);
    engine.step(1);
    // A missing effect or animation still reports hurt_call at 0.3 s and its end at 0.5, so
    // whoever waits for these goes on.
    EXPECT_THAT(notes, ElementsAre("hurt_call 30", "hurt_call 30", "hurt_call 30", "end 50", "end 50", "end 50"));
    // Two figures asked for the missing file, but it is named once.
    EXPECT_THAT(lines, ElementsAre(HasSubstr("nowhere is missing"), HasSubstr("slash has no animation \"fly\"")));
}

TEST_F(ArmatureTest, AFaultyAnimationIsNamedAndTheOthersPlay) {
    // Three faults of different kinds: an unknown key, a part that refers to itself through
    // "parts", and a length of zero. The fourth animation is sound and must play.
    write("faulty", R"({"animations": [
        {"seconds": 1, "layers": [{"scael": 2}]},
        {"seconds": 1, "layers": [{"like": "itself"}]},
        {"seconds": 0},
        {"seconds": 0.7, "events": [[0.4, "fine"]]}]})");
    write("parts", R"({"itself": {"like": "itself"}})");
    write("broken", "{\"animations\": [");
    put("faulty")->play(3, false);
    put("broken")->play(0, false);
    engine.step(1);
    EXPECT_THAT(notes, ElementsAre("hurt_call 30", "fine 40", "end 50", "end 70"));
    std::string all;
    for (const auto& line : lines) all += line + "\n";
    // Animations 0 to 2 are never played here, yet their faults are told.
    for (const char* told :
         {"effect faulty, animation 0", "scael", "animation 1", "itself", "animation 2", "effect/broken.json"})
        EXPECT_THAT(all, HasSubstr(told));
}

TEST_F(ArmatureTest, FiguresOutliveTheirFile) {
    auto figure = put("slash");
    figure->play(0, false);
    // The figure has to hold what it plays by itself, since the store drops its files here.
    armatures.unloadAll();
    engine.step(1);
    EXPECT_THAT(notes, ElementsAre("early 20", "late 60", "end 100"));
}

// --- the effects that come with the client ---

class ShippedEffects : public ::testing::Test {
protected:
    // What an animation reports when it plays once.
    std::vector<std::string> reports(const std::string& name, std::size_t animation) {
        std::vector<std::string> result;
        const auto figure = armatures.create(name);
        figure->onEvent([&](const std::string& event) { result.push_back(event); });
        figure->onComplete([&] { result.emplace_back("ends"); });
        figure->playAsMade(animation);
        stage.scene().addChild(figure);
        // One step of 10 s takes an animation through to its end if it is shorter than that; a
        // looping one would not give "ends".
        stage.engine.step(10);
        figure->remove();
        return result;
    }

    Stage stage;
    Armatures armatures;
    std::vector<std::string> lines;
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
};

TEST_F(ShippedEffects, AreReadWithoutAFault) {
    const auto files = stage.engine.files().list("effect", ".json");
    EXPECT_GT(files.size(), 100U);
    for (const std::string& file : files) {
        const std::string name = std::filesystem::path(file).stem();
        // "parts" is passed over since it holds pieces that other effects refer to, not
        // animations.
        EXPECT_TRUE(name == "parts" || armatures.load(name)) << name;
        stage.engine.pictures().purge();
    }
    EXPECT_THAT(lines, IsEmpty());
}

TEST_F(ShippedEffects, KeepWhatTheScreensWaitFor) {
    struct Promise {
        const char* effect;
        std::size_t animation;
        std::vector<std::string> reports;
    };
    // Events are compared exactly and in order, so renaming, adding or dropping one in these
    // effects fails here. "ends" is added by the completion handler and is no event of the file.
    const Promise promises[] = {
        {"404080", 0, {"ends"}},
        {"404081", 0, {"end_call", "ends"}},
        {"404086", 4, {"1", "ends"}},
        {"404146", 0, {"1", "ends"}},
        {"404804", 0, {"ends"}},
        {"404805", 1, {"ends"}},
        {"404806", 0, {"ends"}},
        {"404809", 3, {"ends"}},
        {"404813", 0, {"a1_run3", "a2_run2", "end", "ends"}},
        {"404816", 1, {"1", "ends"}},
        {"404816", 3, {"ends"}},
        {"404823", 0, {"knock", "UP", "ends"}},
        {"404833", 1, {"ends"}},
        {"404837", 2, {"ends"}},
        {"404846", 0, {"a1", "a2", "ends"}},
        {"404857", 1, {"1", "ends"}},
        {"404862", 0, {"ends"}},
        {"404866", 0, {"1", "ends"}},
        {"404868", 0, {"1", "ends"}},
        {"404869", 0, {"a1", "ends"}},
        {"404870", 0, {"ends"}},
        {"404871", 1, {"1", "ends"}},
        {"404875", 0, {"ends"}},
    };
    for (const auto& [effect, animation, expected] : promises)
        EXPECT_EQ(reports(effect, animation), expected) << effect << "/" << animation;
}

// A battle goes on when a hit lands, when the next effect of the chain begins, and when the attacker's action ends.
TEST_F(ShippedEffects, ChainsOfBattleSkillsLandTheirHits) {
    const Value rows = stage.engine.files().readJson("conf/effect_config.json").value_or(Value());
    const Value skills = stage.engine.files().readJson("conf/skill_config.json").value_or(Value());
    std::set<std::string> begins;
    for (const auto& [id, skill] : skills.map())
        if (const Value& effect = skill["attack_effect"]) begins.insert(effect.text());
    // Unreadable configuration falls back to an empty value above, and this keeps the test from
    // passing with nothing checked.
    EXPECT_GE(begins.size(), 10U);
    for (const std::string& first : begins) {
        SCOPED_TRACE(first);
        int ends = 0;
        std::string next = first;
        // Follows trigger_fun from row to row until it is "1", which closes the chain.
        while (next != "1") {
            const Value& row = rows[next];
            ASSERT_TRUE(row) << next;
            // Moved on before the check below, which thus knows whether this row is the last: the
            // last must report hurt_call, the others next_effect.
            next = row["trigger_fun"].text();
            // Either mark counts as an end, and a chain needs exactly one in total; a row with
            // both would count twice.
            ends += row["is_end"].yes() + row["player_pos"].isText();
            const bool flies = row["effect_type"].integer() == 1;  // its arrival counts
            const auto told = reports(row["effect_id"].text(), 0);
            EXPECT_TRUE(flies || told == std::vector<std::string>({next == "1" ? "hurt_call" : "next_effect", "ends"}));
        }
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(ShippedEffects, LookTheSameHoweverTheTimeWasStepped) {
    const auto shown = [this](double frame) {
        stage.scene().removeChildren();
        for (const char* effect : {"404008", "404814"}) {
            const auto figure = armatures.create(effect);
            figure->setPosition({320, 480});
            stage.scene().addChild(figure);
            figure->playAsMade(0);
        }
        // The bound lies just under 0.25, so the loop makes one step of 0.25 or four of 0.0625 and
        // both pictures show the same moment.
        for (double time = 0; time < 0.249; time += frame) stage.engine.step(frame);
        return stage.engine.capture().pixels;
    };
    // Two blank pictures would match as well, so at least one pixel must differ from the first.
    const auto once = shown(0.25);
    EXPECT_EQ(std::ranges::count(once, once.front()) < static_cast<std::ptrdiff_t>(once.size()), true)
        << "nothing is seen";
    EXPECT_TRUE(once == shown(0.0625));
}

}  // namespace
