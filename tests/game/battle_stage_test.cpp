// What a battle looks like: figures and their actions, effects, plates, the HUD, and the way out of the fight scene.
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/loading.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/scenes/fight_scene.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/fight.hpp"
#include "game/things/battle_figure.hpp"
#include "game/views/fight/fight_view.hpp"
#include "message/city_war.hpp"
#include "message/dungeons.hpp"
#include "support/running.hpp"
#include "support/stand_in.hpp"

using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;
using testing::Pair;

namespace {

// The card acts by the timed scripts for its actions, the skeleton by animations of its own, so
// the two report their triggers differently.
constexpr std::int32_t card = 631500101, skeleton = 70301801;

// The least that setData needs for these tests: an answer with a report in it.
struct Reply {
    FightReport fightReport;
};

// Sets up the fight scene without a battle and steps the clock by hand. Tests place figures with
// fighter, pass hears as callback, let time run, and compare what was called and when.
struct OnStage : testing::Test {
    Running client;
    // Turns false once its node has gone, so it can be asked about a thing that may have been
    // removed.
    Ref<FightScene> stage;
    std::vector<std::pair<std::string, float>> heard;  // and when
    double began{};

    OnStage() {
        mgr::SceneMgr().LoadingScene(scene::FIGHT);
        // Carries out the change of scene without letting time pass; the scene is fetched after
        // it.
        client.engine.step(0);
        stage = dynamic_cast<FightScene*>(mgr::SceneMgr().getNowShowScene());
        restart();
    }

    // Slots 11 and up are the own side, 21 and up the foe's. A slot that the configuration does
    // not know puts the figure at the origin. The scene holds the figure, so the reference ends
    // with its removal.
    BattleFigure& fighter(std::int32_t slot, std::int32_t model = card) {
        auto& unit = static_cast<BattleFigure&>(*stage->addPlayer(model));
        unit.setInfo({.index = slot, .mid = model, .maxHp = 1000});
        unit.setPos(conf::Skill().getPlayerPos(slot).value_or(Point()));
        return unit;
    }
    void restart() {
        heard.clear();
        began = client.engine.sceneTime().now();
    }
    // Makes a callback that notes its name and the seconds since restart at the moment it is
    // called, not when it is made. The name is captured by value because the callback outlives
    // this call.
    auto hears(const std::string& what) {
        return [this, what] { heard.emplace_back(what, static_cast<float>(client.engine.sceneTime().now() - began)); };
    }
    auto hearsEvents() {
        // Events are noted under their own names, so the callback made by hears is called on the
        // spot.
        return [this](const std::string& event) { hears(event)(); };
    }
    void run(double seconds) {
        // Steps are a hundredth of a second, which is how finely times can be told. Rounding
        // matters: 0.29 * 100 comes out just below 29 and would lose a step if it were cut off.
        for (int i = 0; i < std::lround(seconds * 100); ++i) client.engine.step(0.01);
    }
    std::vector<float> times(std::string_view what) const {
        std::vector<float> all;
        for (const auto& [name, time] : heard)
            if (name == what) all.push_back(time);
        return all;
    }
};

// --- actions ---

TEST_F(OnStage, ActionsTellTheirTriggersAndTheirEnd) {
    struct Case {
        std::int32_t id;
        std::vector<float> triggers;
        float end;
    };
    BattleFigure& unit = fighter(12);
    const BattleTargets targets{{22, &fighter(22)}};
    const Point home = unit.position();
    // Each case gives the moments of the triggers and of the end, in seconds. The one that moves
    // the figure away, 1012, stands last, so no other case starts from a wrong place.
    for (const auto& [id, triggers, end] :
         {Case{1002, {0.2F}, 0.47F}, Case{1005, {0.05F}, 0.15F}, Case{1006, {}, 0.26F},
          Case{1022, {0, 0.36F, 0.72F}, 0.88F}, Case{1036, {0, 0.3F, 0.9F, 1.9F, 2.9F, 3.9F, 4.9F}, 5.9F},
          Case{1016, {0}, 0}, Case{1017, {0.62F}, 0.99F}, Case{2001, {0.2F}, 0.47F}, Case{1012, {0}, 0.1F}}) {
        restart();
        unit.playAction(id, {.triggerCall = hears("trigger"), .endCall = hears("end"), .tars = targets});
        // Runs a little past the end, so that a late trigger or a second end would be noted too.
        run(end + 0.1);
        // The tolerance of 0.025 allows for two steps of the clock. Pointwise also compares the
        // number of triggers.
        EXPECT_THAT(times("trigger"), testing::Pointwise(FloatNear(0.025F), triggers)) << id;
        EXPECT_THAT(times("end"), ElementsAre(FloatNear(end, 0.025F))) << id;
        // Every action brings the figure back to where it stood, except 1012, which leaves it 310
        // away.
        EXPECT_NEAR(distance(unit.position(), home), id == 1012 ? 310 : 0, 0.01) << id;
        unit.playAction(player_action::idle);
    }
}

TEST_F(OnStage, ANewActionReplacesTheOld) {
    BattleFigure& unit = fighter(11);
    unit.playAction(1002, {.triggerCall = hears("first")});
    unit.playAction(1002, {.triggerCall = hears("second")});  // somebody waits for it: it begins anew
    run(0.1);
    // This comes at 0.1, before the trigger that 1002 has at 0.2, so neither "first" nor "second"
    // is heard. The next action starts from within the end call; it takes 0.15, which leaves about
    // 0.65 for 1003 and puts "third" at 0.9.
    unit.playAction(1003, {.endCall = [&] { unit.playAction(1005, {.endCall = hears("third")}); }});
    run(1);
    EXPECT_THAT(heard, ElementsAre(Pair("third", FloatNear(0.9F, 0.04F))));

    run(1);
    const Point rest = unit.bodyNode().position();
    run(0.25);
    EXPECT_NE(unit.bodyNode().position(), rest);  // it breathes
    // An action without a script must still make both calls, so that whoever waits for them can go
    // on.
    unit.playAction(1999, {.triggerCall = hears("no script"), .endCall = hears("its end")});
    run(0.1);
    EXPECT_EQ(times("no script").size() + times("its end").size(), 2);
}

TEST_F(OnStage, SkeletonsActThroughTheirOwnAnimations) {
    BattleFigure& unit = fighter(21, skeleton);
    // Replaced at once by the next action, so its end must not be heard: two entries are expected
    // and not three.
    unit.playAction(player_action::idle, {.endCall = hears("idle")});
    unit.playAction(2001, {.triggerCall = hears("hit"), .endCall = hears("end")});
    run(2);
    ASSERT_EQ(heard.size(), 2);
    EXPECT_EQ(heard[0].first, "hit");
    // Both calls come in the same step of the clock, so the times can be compared exactly.
    EXPECT_EQ(heard[1].second, heard[0].second);

    restart();
    // A missing animation has to report its hit and its end just as an existing one does.
    unit.playAction(2077, {.triggerCall = hears("hit"), .endCall = hears("end")});  // there is no such animation
    run(2);
    EXPECT_EQ(heard.size(), 2);
}

// --- figures ---

TEST_F(OnStage, FightersStandInTheOrderOfTheirRows) {
    BattleFigure &front = fighter(11), &back = fighter(14), &foe = fighter(21);
    // A greater depth lies in front: foe, front row, back row. From there gotoCenter passes the
    // back row, the darkness passes everybody, gotoUpBlack passes the darkness and gotoTop passes
    // that.
    EXPECT_GT(back.depth(), front.depth());
    EXPECT_GT(front.depth(), foe.depth());
    foe.gotoCenter();
    EXPECT_GT(foe.depth(), back.depth());
    stage->blackScene();
    // The darkness is the last child right after blackScene. Its depth is kept as a number, so it
    // can still be compared after delBlackScene.
    const int darkness = stage->getPlayerLayer()->children().back()->depth();
    EXPECT_GT(darkness, foe.depth());
    front.gotoUpBlack();
    foe.gotoTop();
    EXPECT_GT(front.depth(), darkness);
    EXPECT_GT(foe.depth(), front.depth());
    stage->delBlackScene();
    run(0.5);
    EXPECT_LT(stage->getPlayerLayer()->children().front()->depth(), darkness);
}

TEST_F(OnStage, TheAngerGlowIsThereOnce) {
    BattleFigure& unit = fighter(11);
    const std::size_t without = unit.children().size();
    // Each case is a change, the anger after it, and whether the figure glows. 5 + 9 would be 14
    // but stops at 9, and 4 is enough for the glow. It is counted as one more child, so a second
    // glow at 5, 9 or 4 would be noticed.
    for (const auto& [change, anger, glows] :
         {std::tuple{3, 3, false}, {2, 5, true}, {9, 9, true}, {-5, 4, true}, {-4, 0, false}, {4, 4, true}}) {
        EXPECT_EQ(unit.updateAnger(change), anger);
        EXPECT_EQ(unit.children().size(), without + glows) << anger;
    }
}

TEST_F(OnStage, TheFallenLeaveNothingBehind) {
    BattleFigure& unit = fighter(11);
    const Ref<BattleFigure> fallen(&unit);
    // The filter and the effect are both still active when the figure goes. The layer must be
    // empty afterwards, so vanish has to take them along; unit must not be used from then on.
    unit.showFilter(11);
    mgr::effect().playEffect({.id = 404122, .from = &unit});  // burns until somebody removes it
    run(0.1);
    unit.vanish();
    run(1);
    EXPECT_FALSE(fallen);
    EXPECT_THAT(stage->getPlayerLayer()->children(), IsEmpty());
}

// --- effects ---

TEST_F(OnStage, EffectsReportWhateverBecomesOfThem) {
    struct Case {
        const char* what;
        std::int32_t id;
        const char* event;
        bool removed;
    };
    for (const auto& [what, id, event, removed] :
         {Case{"a blow", 404001, "hurt_call", false}, Case{"the next of a chain", 404041, "next_effect", false},
          Case{"its fighter is gone", 404001, "hurt_call", true}, Case{"a flight", 404007, "next_effect", false},
          Case{"a flight that is gone", 404006, "hurt_call", true}}) {
        // New figures for each case, because a case may remove its own.
        BattleFigure &from = fighter(12), &target = fighter(22);
        restart();
        const auto shown = mgr::effect().playEffect(
            {.id = id, .from = &from, .to = {{22, &target}}, .triggerFun = hearsEvents(), .endCallFunc = hears("end")});
        ASSERT_TRUE(shown) << what;
        // Removed before any time has passed, so neither report can have come already. Both are
        // still due once, even with effect, fighter and target gone.
        if (removed) {
            shown->remove();
            from.remove();
            target.remove();
        }
        run(2);
        EXPECT_EQ(times(event).size(), 1) << what;
        EXPECT_EQ(times("end").size(), 1) << what;
        // The effect removes itself when it is done, and the handle shows it.
        EXPECT_FALSE(shown) << what;
    }
}

TEST_F(OnStage, EffectsWithoutArtReportAllTheSame) {
    BattleFigure& unit = fighter(12);
    // The effect is known but has no animation 77. It is still played, with its event before its
    // end.
    const EffectRequest unknownAnimation{
        .id = 404001, .from = &unit, .playIndex = 77, .triggerFun = hearsEvents(), .endCallFunc = hears("end")};
    EXPECT_TRUE(mgr::effect().playEffect(unknownAnimation));
    run(2);
    EXPECT_THAT(heard, ElementsAre(Pair("hurt_call", testing::_), Pair("end", testing::_)));

    restart();
    // Nothing is returned and the end is never called. Whoever waits for an effect has to look at
    // the result, or he waits for good.
    EXPECT_FALSE(mgr::effect().playEffect({.id = 404999, .from = &unit, .endCallFunc = hears("end")}));
    EXPECT_FALSE(mgr::effect().playEffect({.id = 404001, .endCallFunc = hears("end")}));  // nobody's, and nowhere
    run(2);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(OnStage, AScreensEffectIsSilentWhenTheScreenHasGone) {
    Node* panel = stage->getRootLayer()->add<Node>();
    const auto show = [&] {
        return mgr::effect().playEffect({.id = 404806,
                                         .addTo = panel,
                                         .at = Point{3, 4},
                                         .scale = 0.5F,
                                         .addName = "banner",
                                         .endCallFunc = hears("end")});
    };
    // Belongs to a panel and to no fighter. It can be found by the name given to it until it ends
    // and removes itself.
    EXPECT_TRUE(show());
    ASSERT_TRUE(panel->child("banner"));
    EXPECT_EQ(panel->child("banner")->position(), (Point{3, 4}));
    EXPECT_EQ(panel->child("banner")->scaleX(), 0.5F);
    run(5);
    EXPECT_EQ(heard.size(), 1);
    EXPECT_FALSE(panel->child("banner"));

    EXPECT_TRUE(show());
    // Unlike an effect between fighters, this one must not make its end call: the screen that
    // asked for it is gone, so the count stays at 1.
    panel->remove();
    run(5);
    EXPECT_EQ(heard.size(), 1);
}

TEST_F(OnStage, EffectsStandWhereTheirRowsSay) {
    BattleFigure &from = fighter(12), &target = fighter(25);
    const float middle = from.getCenterH();
    struct Case {
        std::int32_t id;
        Node* parent;
        Point place;
    };
    // Three kinds of place: on the fighter himself and relative to him, on the stage at his
    // middle, and on the stage at a fixed point, here 320 and 750 - 88 = 662.
    for (const auto& [id, parent, place] : {Case{404041, from.getTopLayer(), {0, middle}},
                                            Case{404013, stage->getTopLayer(), from.position() + Point{0, middle}},
                                            Case{404042, stage->getTopLayer(), {320, 750 - 88}}}) {
        const auto shown = mgr::effect().playEffect({.id = id, .from = &from, .to = {{25, &target}}});
        ASSERT_TRUE(shown) << id;
        EXPECT_EQ(shown->parent(), parent) << id;
        EXPECT_EQ(shown->position(), place) << id;
    }
    // A flight sets off a little on its way, and arrives at the target's middle.
    const auto arrow = mgr::effect().playEffect({.id = 404006, .from = &from, .to = {{25, &target}}});
    // The start is 50 beyond the fighter's middle.
    EXPECT_EQ(arrow->position(), from.position() + Point(0, middle + 50));
    EXPECT_EQ(arrow->rotation(), 0);
    run(0.2);
    EXPECT_NEAR(arrow->position().y, target.position().y + target.getCenterH(), 60);
}

// --- plates ---

TEST_F(OnStage, PlatesLightTheirMeasuresOneByOne) {
    stage->updatePlate({.index = 11, .mid = card, .maxHp = 1000, .maxMp = 1});
    // Counts the visible pips of the first plate. The way to them goes by the position of
    // children, so it has to follow when a plate is built differently; other pictures among them
    // are passed over.
    const auto lit = [this] {
        const Node& holder =
            *stage->children().front()->children()[2]->children()[0]->children().front()->children().front();
        int count = 0;
        for (const auto& child : holder.children())
            if (const auto* image = dynamic_cast<Image*>(child.get()); image && image->picture()->name == "theme:pip")
                count += image->visible();
        return count;
    };
    EXPECT_EQ(lit(), 1);
    stage->plateAnger(11, 7);
    // Rising anger lights one measure at once and the others in time: 1, then 2, and 4 after two
    // seconds. Falling anger puts them out at once.
    EXPECT_EQ(lit(), 2);
    run(2);
    EXPECT_EQ(lit(), 4);
    stage->plateAnger(11, 2);
    EXPECT_EQ(lit(), 2);

    stage->plateShake(11, hears("shaken"));
    // Slot 16 has no plate, so there is nothing to shake and the call comes immediately, ahead of
    // the one from slot 11 that was asked for first.
    stage->plateShake(16, hears("no plate"));
    run(0.3);
    EXPECT_THAT(heard, ElementsAre(Pair("no plate", testing::_), Pair("shaken", testing::_)));
    stage->removeBottomPlate(11);
    // The plate has just been removed, and a late report about its life must be passed over.
    stage->plateLife(11, {0, 1000});
}

TEST_F(OnStage, PlatesTakeWhateverAReportSays) {
    using Numbers = std::numeric_limits<std::int32_t>;
    for (const std::int32_t anger : {-5, Numbers::min(), Numbers::max()}) {
        stage->updatePlate({.index = 11, .mid = card, .maxHp = anger, .currHp = -anger / 2, .maxMp = anger});
        stage->plateAnger(11, -anger / 2);
        run(0.2);
    }
}

TEST_F(OnStage, NumbersGoByThemselves) {
    const FloatText texts[] = {{.type = FloatText::damage, .value = 1250, .value2 = 980},
                               {.type = FloatText::word, .name = "baoji", .value2 = 3000, .value3 = 2500},
                               {.type = FloatText::word, .name = "shanbi"},
                               {.type = FloatText::anger, .value = -3},
                               {.type = FloatText::buffDamage, .value = 12, .value2 = 105}};
    int flag = 0;
    // Taken by value, because each copy gets a number and a callback of its own while the list
    // stays constant.
    for (FloatText text : texts) {
        text.floatFlag = ++flag;
        text.completeCall = hears(toText(flag));
        stage->floatText(text, {320, 480});
    }
    stage->floatBuff(104, {320, 480});
    // Five texts and one buff. The buff has no callback, so six nodes lead to five reports.
    EXPECT_EQ(stage->getTopLayer()->children().size(), 6);
    // The numbers last longer than one second and are gone by 1.2.
    run(1);
    EXPECT_THAT(heard, IsEmpty());
    run(0.2);
    EXPECT_EQ(heard.size(), 5);
    EXPECT_THAT(stage->getTopLayer()->children(), IsEmpty());
}

// --- the HUD and the end ---

struct Hud : OnStage {
    // Initialised after the base has loaded the fight scene, which brings this view with it.
    FightView* hud = mgr::ViewMgr().get<FightView>(view::FIGHT);
    void open(fight_vs_type type) {
        // The mode has to be in the cache first, since initFightUI is given nothing and sets up
        // the view from there.
        cache::Fight().setData(Reply{}, type);
        hud->initFightUI();
    }
    void tap(const char* name) {
        const Node& button = *hud->seek(name);
        client.engine.tap(button.worldBox().centre());
        // Delivers the touch without letting time pass, so the checks after it see its immediate
        // effect.
        client.engine.step(0);
    }
};

TEST_F(Hud, TheSpeedChosenDuringTheIntroHolds) {
    open(fight_vs_type::athletics);
    hud->fightBeganDh({}, hears("began"));
    tap("Panel_6");
    EXPECT_FLOAT_EQ(client.engine.timeScale(), 0.9F);
    run(4);
    EXPECT_EQ(heard.size(), 1);
    // The end of the intro must not set the speed back: 0.9 was chosen while it ran and still
    // holds after it.
    EXPECT_FLOAT_EQ(client.engine.timeScale(), 0.9F);
    tap("Panel_6");
    tap("Panel_6");
    EXPECT_FLOAT_EQ(client.engine.timeScale(), 2);

    open(fight_vs_type::athletics);
    hud->fightBeganDh({}, hears("began"));
    // Skipping drops the callback of this second intro, so the count stays at the 1 of the first.
    hud->jumpDh();
    run(4);
    EXPECT_EQ(heard.size(), 1);  // skipped: nobody waits for the intro any more
}

TEST_F(Hud, StaysWhileSomethingLoads) {
    open(fight_vs_type::athletics);
    G_Loading();
    run(0.1);
    EXPECT_TRUE(hud->visible());
}

TEST_F(Hud, CriticalHitsHoldTheBreathForAMoment) {
    open(fight_vs_type::athletics);
    hud->setSchedulerScale(1.2F);
    hud->holdBreath();
    // The second call comes while time is already slowed. It must not take the slow speed for the
    // one to return to, which is 1.2.
    hud->holdBreath();
    EXPECT_LT(client.engine.timeScale(), 0.5F);
    run(0.2);
    EXPECT_FLOAT_EQ(client.engine.timeScale(), 1.2F);
    hud->holdBreath();
    // A speed set during the pause wins: when the pause is over, 1 stays and 1.2 does not come
    // back.
    hud->setSchedulerScale(1);  // the battle is over
    run(0.2);
    EXPECT_FLOAT_EQ(client.engine.timeScale(), 1);
}

TEST_F(Hud, GreatCombosAndTheirDamageFitBesideEachOther) {
    open(fight_vs_type::tower);
    hud->multiHit(12, 1'234'567'890);
    run(1.1);
    const auto box = [this](const char* name) { return hud->seek(name)->worldBox(); };
    // The boxes are checked from left to right, each ending before the next begins, from 0 to the
    // width of the stage.
    const Rect hits = box("AtlasLabel_3"), caption = box("Image_3"), total = box("Image_9"),
               damage = box("AtlasLabel_3_0");
    EXPECT_GE(hits.x, 0);
    EXPECT_LE(hits.x + hits.width, caption.x);
    EXPECT_LE(caption.x + caption.width, total.x);
    EXPECT_LE(total.x + total.width, damage.x);
    EXPECT_LE(damage.x + damage.width, stage->size().width);
}

TEST_F(Hud, ANewComboCountsFromItsBeginning) {
    open(fight_vs_type::tower);
    hud->multiHit(5, 100);
    run(0.6);
    // The first combo is still on the screen when the second replaces it, and the count has to
    // read 2 and not go on from 5. This one brings no total of its own.
    hud->multiHit(2, {});
    run(0.5);
    EXPECT_EQ(hud->find<DigitLabel>("AtlasLabel_3")->text(), "2");
    run(2);  // the old total does not take it away
    EXPECT_TRUE(hud->find("Panel_4")->visible());
}

TEST_F(Hud, SkippingIsForThoseWhoMay) {
    using Type = fight_vs_type;
    struct Case {
        const char* who;
        Type type;
        std::int32_t vip{};
        bool threeStars{}, inReview{}, scripted{}, skips{};
    };
    // Stands in for the victory screen and keeps the data it is opened with. Skipping leads
    // straight to that screen, so having data means that the button worked.
    const StandIn<view::FIGHT_WIN, FightData> won;
    // The button works in the arena, with three stars, with a scripted battle, or for a patron.
    // The patron loses it in review, and an introduction has it when scripted.
    for (const auto& [who, type, vip, threeStars, inReview, scripted, skips] :
         {Case{"a new player", Type::copy}, Case{.who = "a patron", .type = Type::copy, .vip = 2, .skips = true},
          Case{.who = "a patron in review", .type = Type::copy, .vip = 2, .inReview = true},
          Case{.who = "who has three stars", .type = Type::copy, .threeStars = true, .skips = true},
          Case{.who = "who sees a story", .type = Type::copy, .scripted = true, .skips = true},
          Case{.who = "in the arena", .type = Type::athletics, .skips = true},
          Case{.who = "an introduction", .type = Type::contest},
          Case{.who = "a scripted introduction", .type = Type::contest, .scripted = true, .skips = true}}) {
        struct Scripted {
            FightReport fightReport;
            bool isJump;
        };
        cache::Fight().setData(Scripted{{.start = 3, .selfArmy = {{11, card, 100}}}, scripted}, type);
        cache::Fight().canJump = threeStars;
        vars().g_ios_state = inReview ? 0 : 1;
        cache::Player().updateProperty(property_index::VIPLV, vip);
        // Comes after the answer, the stars, the review state and the patron's rank have been set,
        // since it sets up the view for all of them.
        hud->initFightUI();
        mgr::Fight().enterFight(*stage);
        tap("Button_1");
        EXPECT_EQ(won.given().has_value(), skips) << who;
        // Ends the battle and closes the screen, so the next case starts without either.
        mgr::Fight().dispose();
        mgr::ViewMgr().closeView(view::FIGHT_WIN);
    }
}

TEST_F(Hud, TheModeDecidesWhatFollows) {
    using Type = fight_vs_type;
    const StandIn<view::FIGHT_WIN, FightData> won;
    const StandIn<view::FIGHT_OVER, FightData> lost;
    const auto ends = [&](const auto& reply, Type type, bool wins) {
        cache::Fight().setData(reply, type);
        cache::Fight().fightState = 1;
        client.engine.setTimeScale(2);
        stage->fightResult();
        EXPECT_EQ(won.given().has_value(), wins) << static_cast<int>(type);
        EXPECT_EQ(lost.given().has_value(), !wins) << static_cast<int>(type);
        EXPECT_EQ(cache::Fight().fightState, 0);
        stage->fightResult();  // opens no second one
        EXPECT_FALSE(won.given() || lost.given());
        // Closes whichever screen was opened, so that the next battle can open its own.
        for (const ViewName* screen : {&view::FIGHT_WIN, &view::FIGHT_OVER})
            if (mgr::ViewMgr().get(*screen)) mgr::ViewMgr().closeView(*screen);
    };
    // The same defeat counts differently: always won against the boss, won in the day's dungeon
    // 600101 but not in 600201, and won in the city war when tarLeftLl is 0 but not when it is 5.
    const FightReport victory{.start = 1}, defeat{.start = 0};
    ends(Reply{victory}, Type::copy, true);
    ends(Reply{defeat}, Type::copy, false);
    ends(Reply{defeat}, Type::boss, true);
    ends(DungeonFightReply{.fightReport = defeat, .sId = 600101}, Type::dayFuben, true);
    ends(DungeonFightReply{.fightReport = defeat, .sId = 600201}, Type::dayFuben, false);
    ends(CityFightReply{.fightReport = defeat, .tarLeftLl = 0}, Type::cityWar, true);
    ends(CityFightReply{.fightReport = defeat, .tarLeftLl = 5}, Type::cityWar, false);
}

TEST_F(Hud, GraveBattlesHaveMusicOfTheirOwn) {
    for (const bool grave : {false, true}) {
        cache::Fight().setData(Reply{}, grave ? fight_vs_type::towerElite : fight_vs_type::tower);
        // The music is chosen by the mode in the cache, so setData has to come first.
        static_cast<BattleStage&>(*stage).fight(true);
        EXPECT_EQ(mgr::Sound().music() == "bg_zhandou_hard", grave);
    }
}

TEST_F(Hud, ANewBattleBeginsOnTheSameField) {
    const FightReport report{.selfArmy = {{11, card, 100}}, .bouts = {{.bout = 7, .skillId = 999999}}};
    BattleFigure& left = fighter(16);
    const Ref<BattleFigure> before(&left);
    cache::Fight().setData(Reply{report}, fight_vs_type::tower);
    // Starts the new battle while a figure of the old one still stands there. The figure must go,
    // the scene must stay, and the fighter from the report must take slot 11.
    mgr::BoneLoad().loadCache(report);
    run(1.2);  // as long as the overlay stays
    EXPECT_FALSE(before);
    EXPECT_TRUE(stage);
    EXPECT_TRUE(mgr::Fight().getPlayer(11));
    EXPECT_EQ(client.engine.timeScale(), 2);

    const Size screen = stage->size();
    // The finger stays down, and as long as it does, the names of the fighters are shown.
    client.engine.touch(TouchPhase::began, {screen.width / 2, screen.height / 2});
    client.engine.step(0);
    // The first label directly under the fighter, or null. The checks use it unasked, so a fighter
    // without a label would break the test.
    const auto nameOf = [](BattleUnit& unit) {
        for (const auto& child : unit.children())
            if (auto* label = dynamic_cast<Label*>(child.get())) return label;
        return static_cast<Label*>(nullptr);
    };
    EXPECT_TRUE(nameOf(*mgr::Fight().getPlayer(11))->visible());
    // A touch that is cancelled never ends in the usual way, and the names must go all the same.
    client.engine.touch(TouchPhase::cancelled, {screen.width / 2, screen.height / 2});
    client.engine.step(0);
    EXPECT_FALSE(nameOf(*mgr::Fight().getPlayer(11))->visible());
}

}  // namespace
