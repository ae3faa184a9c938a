// The playback of battles.
#include <gmock/gmock.h>

#include "game/base/events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/tips.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tips.hpp"
#include "server/fight.hpp"
#include "support/play.hpp"
#include "support/random_fight.hpp"
#include "support/running.hpp"
#include "support/test_stage.hpp"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

// The least that the fight cache takes as an answer: a struct with a fightReport.
struct Reply {
    FightReport fightReport;
};

using Lives = std::map<std::int32_t, std::int64_t>;

// Plays a report on a stage that writes down floats, effects, combos and plates instead of drawing
// them. The report goes through the fight cache, and entering the fight starts it from there, so a
// test calls play, then ends, and after that reads the stage and the units that are left.
struct Fight : testing::Test {
    Running client;
    Ref<TestStage> stage;

    void play(const FightReport& report, fight_vs_type type = fight_vs_type::athletics) {
        const auto scene = std::make_shared<TestStage>();
        client.engine.replaceScene(scene);
        // A step of no length, so that the scene is replaced before the fight is entered but no
        // time has passed.
        client.engine.step(0);
        stage = scene;
        // Must come before enterFight, which is handed the stage and nothing else.
        cache::Fight().setData(Reply{report}, type);
        mgr::Fight().enterFight(*stage);
    }
    bool ends() {
        // At most 6000 steps of 0.1 seconds, which is ten minutes of battle; a fight that hangs
        // fails the test instead of holding it up. The loop stops at the first result, and exactly
        // one must have come.
        for (int i = 0; i < 6000 && stage->results == 0; ++i) client.engine.step(0.1);
        return stage->results == 1;
    }
    static BattleUnit* unit(std::int32_t slot) { return mgr::Fight().getPlayer(slot); }
    static Lives survivors() {
        Lives lives;
        for (const std::int32_t side : {10, 20})
            for (std::int32_t slot = side + 1; slot <= side + 6; ++slot)
                if (unit(slot)) lives[slot] = unit(slot)->life().cur;
        return lives;
    }
};

// --- hits ---

// One fighter against two. Nobody has a skill that the server does not send.
FightReport skirmish(std::vector<BoutRecord> bouts) {
    // Fighter 21 starts wounded, with 900 of 1000, so that both harm and healing can be seen. The
    // others give no currHp and start with full life.
    return {.start = 1,
            .selfArmy = {{.index = 11, .mid = 631500101, .maxHp = 1000, .maxMp = 9, .spriteEffect = 1}},
            .targetArmy = {{.index = 21, .mid = 631100101, .maxHp = 1000, .currHp = 900, .maxMp = 2},
                           {.index = 24, .mid = 631100201, .maxHp = 1000}},
            .bouts = std::move(bouts)};
}
constexpr std::int32_t slash = 408001, rush = 403101, stun = 501001, burn = 501003, bloom = 501006, clean = 501012;

TEST_F(Fight, HitsShowWhatTheyDo) {
    // What one blow does to 21, by the code of each hurt. An effect of 0 means that no mark is
    // shown, a reaction of 0 that the target goes on with action 1018.
    struct Case {
        std::map<std::int32_t, std::int64_t> hurts;
        std::int64_t life;
        const char* shown;
        std::int32_t effect, reaction;
    };
    // All start from 900. A hurt of 500 leaves 400, and the 750 of code 411 is shown but not taken
    // off. Healing by 300 would make 1200 and stops at the full 1000.
    const Case cases[] = {
        {{{401, 500}}, 400, "damage 500", 404101, 1006},
        {{{403, 500}, {411, 750}}, 400, "damage 500 750", 404101, 1006},
        {{{406, 300}, {411, 250}}, 600, "baoji 300 250", 404175, 1006},
        {{{407, 0}}, 900, "shanbi", 0, 1025},
        {{{409, 300}}, 1000, "heal 300", 404101, 0},
        {{{410, 50}}, 950, "baoji2 50", 404101, 0},
        {{{412, 300}}, 600, "gedang 300", 404176, 1006},
        {{{408, -3}}, 900, "anger -3", 0, 0},
    };
    for (const Case& one : cases) {
        play(skirmish({{.bout = 1, .atk = 11, .skillId = slash, .targets = {{21, one.hurts}}}}));
        ASSERT_TRUE(ends());
        // The map is sorted by code, so this is the lowest one; it names the case when a check
        // fails.
        const std::int32_t code = one.hurts.begin()->first;
        EXPECT_EQ(unit(21)->life().cur, one.life) << code;
        EXPECT_EQ(stage->plates.at(21).life.cur, one.life) << code;
        EXPECT_THAT(stage->floats, ElementsAre(one.shown)) << code;
        // The first effect is not among those that the cases list, so the comparison starts with
        // the second.
        const std::vector<std::int32_t> marks(stage->effects.begin() + 1, stage->effects.end());
        EXPECT_EQ(marks, one.effect ? std::vector{one.effect} : std::vector<std::int32_t>()) << code;
        EXPECT_EQ(static_cast<TestUnit*>(unit(21))->lastAction, one.reaction ? one.reaction : 1018) << code;
        // 21 has an anger of 2. Code 408 with -3 would bring it to -1, but it stops at 0.
        EXPECT_EQ(unit(21)->anger(), code == 408 ? 0 : 2);
    }
}

TEST_F(Fight, TargetsAreStruckInBatches) {
    const std::vector<TargetEntry> targets{{21, {{401, 100}}}, {24, {{401, 100}}}};
    // An atk of 1 names a side and not a slot; 11, its one fighter, acts. The two skills get the
    // same targets and differ in how they batch them.
    play(skirmish({{.bout = 1, .atk = 1, .skillId = rush, .targets = targets},
                   {.bout = 2, .atk = 1, .skillId = 403102, .targets = targets}}));  // one at a time, then together
    ASSERT_TRUE(ends());
    // Two batches of the first skill and one of the second are three strikes, and two parts for
    // each make 6.
    EXPECT_EQ(std::count(stage->effects.begin(), stage->effects.end(), 404871),
              6);  // each time the cut-in in two parts
    EXPECT_EQ(unit(11)->anger(), 0);
    EXPECT_THAT(stage->combos, ElementsAre(Pair(1, 100), Pair(1, 100), Pair(2, 200)));
    // After striking, the fighter has to stand at his own place again.
    EXPECT_EQ(unit(11)->position(), (Point{150, 335}));
}

TEST_F(Fight, ATurnIsOneHoweverManyBatchesItHas) {
    const TargetEntry blow{11, {{401, 1}}};
    // The same target three times over makes three batches. Anger must still grow by a single 2,
    // and the buff that comes with the turn must show one sign.
    play(skirmish({{.atk = 24, .skillId = slash, .targets = {blow, blow, blow}, .buffs = {{501015, 1}}}}));
    ASSERT_TRUE(ends());
    EXPECT_EQ(unit(24)->anger(), 2);
    EXPECT_THAT(stage->signs, ElementsAre(1));
}

TEST_F(Fight, HealingIsNoCombo) {
    const TargetEntry blow{21, {{401, 100}}}, cure{11, {{409, 50}}};
    play(skirmish({{.atk = 11, .skillId = 403102, .targets = {blow, blow, cure, blow, blow}}}));
    ASSERT_TRUE(ends());
    // Four blows of 100 with a cure between them: the one combo told has 2 hits and 200, so the
    // cure adds neither a hit nor its 50.
    EXPECT_THAT(stage->combos, ElementsAre(Pair(2, 200)));
}

TEST_F(Fight, BuffsLastAsLongAsTheirTurns) {
    // A lasting effect hangs on the stage as a child named after its number.
    const auto shows = [this](std::int32_t effect) { return stage->child(toText(effect)) != nullptr; };
    constexpr std::int32_t stars = 404121, flames = 404122, leaves = 404126;
    // A blow of 10 that also leaves the buff on its target.
    const auto gains = [](std::int32_t slot, std::int32_t buff) { return TargetEntry{slot, {{401, 10}}, {{buff, 1}}}; };
    // Each bout, and what is seen when it is over.
    struct Case {
        BoutRecord bout;
        std::vector<std::int32_t> seen;
        std::int64_t life;  // of 21
    };
    // The lives run on from 900: a blow of 10 gives 890, the burning takes 100 in each of two
    // turns, and two blows of 10 turn 680 into 660. In the seventh case 660 - 100 + 1000 would be
    // 1560 and is held at 1000.
    const Case cases[] = {
        {{.atk = 11, .skillId = slash, .targets = {gains(21, stun)}}, {stars}, 890},
        {{.atk = 21}, {}, 890},  // the turn that it loses
        {{.atk = 11, .skillId = slash, .targets = {gains(21, burn)}}, {flames}, 880},
        {{.atk = 21, .buffHurt = {{burn, 100}}}, {flames}, 780},
        {{.atk = 21, .buffHurt = {{burn, 100}}}, {}, 680},
        {{.atk = 11, .skillId = slash, .targets = {gains(21, bloom), gains(21, burn)}}, {flames, leaves}, 660},
        {{.atk = 21, .buffHurt = {{burn, 100}, {bloom, 1000}}}, {flames, leaves}, 1000},  // one turn for both
        {{.atk = 11, .skillId = slash, .targets = {{24, {{401, 10}}}}, .buffs = {{121, clean}}}, {}, 1000},
    };
    FightReport report = skirmish({});
    for (const Case& one : cases) {
        // The report grows by a bout and is played again from its beginning, so each case rests on
        // all those before it, and their order matters.
        report.bouts.push_back(one.bout);
        play(report);
        ASSERT_TRUE(ends());
        std::vector<std::int32_t> seen;
        for (const std::int32_t effect : {stars, flames, leaves})
            if (shows(effect)) seen.push_back(effect);
        EXPECT_EQ(seen, one.seen) << report.bouts.size();
        EXPECT_EQ(unit(21)->life().cur, one.life) << report.bouts.size();
    }
}

// --- who comes and goes ---

TEST_F(Fight, TheFallenMakeWayForOthers) {
    // An atk of 2 is the other side. 21 has just fallen, so 24 has to strike.
    const BoutRecord blow{.atk = 2, .skillId = slash, .targets = {{11, {{401, 10}}}}};
    // The third bout has nobody acting and brings new fighters: 24 takes a slot that is still
    // held, 12 an empty one. The new 24 has 50 and dies of the 60, yet the blow written for it in
    // the last bout still takes 1 from 12, which leaves 69.
    play(skirmish({{.atk = 11, .skillId = slash, .targets = {{21, {{401, 900}}}}},
                   blow,  // by the one that is left
                   {.player = {{.index = 24, .mid = 631100301, .maxHp = 50}, {.index = 12, .mid = 5, .maxHp = 70}}},
                   {.atk = 24, .skillId = slash, .buffHurt = {{burn, 60}}},  // dies before it can act
                   {.atk = 24, .skillId = slash, .targets = {{12, {{401, 1}}}}}}));
    ASSERT_TRUE(ends());
    EXPECT_EQ(survivors(), (Lives{{11, 990}, {12, 69}}));
    EXPECT_EQ(std::count(stage->effects.begin(), stage->effects.end(), 404080), 3);
    EXPECT_EQ(unit(12)->getCardId(), 5);  // a model that no card has
    EXPECT_EQ(stage->plates.size(), 2);
}

TEST_F(Fight, LeavesNothingBehind) {
    play(RandomFight(3).report);
    client.run(4);
    // These references don't keep what they point to alive; they turn false when it is gone, which
    // is what the test looks for.
    const Ref<TestStage> before = stage;
    const Ref<BattleUnit> fighter = unit(survivors().begin()->first);
    mgr::Fight().enterFight(*stage);  // anew, on the same field
    // Checked before any time passes: entering the fight must clear the old units at once.
    EXPECT_FALSE(unit(11));
    client.run(1);
    EXPECT_FALSE(fighter);
    play(RandomFight(4).report);
    client.run(1);
    EXPECT_FALSE(before);
}

TEST_F(Fight, LastingBuffsGoWithTheirFighter) {
    // The second blow carries 2000 of harm and 900 of healing. 21 must fall nonetheless, and its
    // flames with it. Later 24 burns and is replaced by another in its slot, who must not inherit
    // the fire.
    play(skirmish({{.atk = 11, .skillId = slash, .targets = {{21, {{401, 10}}, {{burn, 1}}}}},
                   {.atk = 11, .skillId = slash, .targets = {{21, {{401, 2000}, {409, 900}}}}},
                   {.atk = 11, .skillId = slash, .targets = {{24, {{401, 10}}, {{burn, 1}}}}},
                   {.player = {{.index = 24, .mid = 631100301, .maxHp = 50}}}}));
    ASSERT_TRUE(ends());
    EXPECT_EQ(survivors(), (Lives{{11, 1000}, {24, 50}}));
    EXPECT_FALSE(stage->child("404122"));
}

TEST_F(Fight, GreatOpponentsFillTheirSide) {
    std::filesystem::create_directories(client.folder / "conf/card");
    // Card 77 has two figures, and the kind of battle decides which one the opponent wears:
    // effect_id against a boss, res_id in the tower. The player's own fighter has the same card
    // and keeps res_id in both.
    writeFileSafely(client.folder / "conf/card/giant.json", R"({"77": {"res_id": 631100101, "effect_id": 70301801}})");
    FightReport report = skirmish({});
    report.selfArmy[0].mid = report.targetArmy[0].mid = 77;
    for (const auto& [type, opponent] : {std::pair(fight_vs_type::boss, 70301801), {fight_vs_type::tower, 631100101}}) {
        play(report, type);
        ASSERT_TRUE(ends());
        EXPECT_EQ(unit(21)->getCardId(), opponent);
        EXPECT_EQ(unit(11)->getCardId(), 631100101);
        EXPECT_EQ(unit(24)->getCardId(), 631100201);  // has no other figure
    }
}

// --- what the cache holds ---

TEST_F(Fight, AScriptTakesThePlaceOfABattle) {
    struct Stage {
        FightReport fightReport;
        std::int32_t sId;
    };
    FightCache& fight = cache::Fight();
    // The script replaces the bouts and the start, here -2 by 3, while the power and the sId of
    // the answer stay. The battle also becomes one that may be jumped over.
    fight.setData(Stage{{.start = -2, .bouts = {{}}, .selfPower = 700}, 200103}, fight_vs_type::copy);
    fight.setScript("newer", fight_vs_type::copy);
    EXPECT_EQ(fight.getFightReport()->start, 3);
    EXPECT_EQ(fight.getFightReport()->selfPower, 700);
    EXPECT_EQ(fight.getFightReport()->bouts.size(), scriptedFight("newer").bouts.size());
    EXPECT_EQ(fight.getData()->sId, 200103);
    EXPECT_TRUE(fight.getData()->isJump);
}

TEST_F(Fight, InStoreReviewFightersAreOthers) {
    // Both names are asked for with the same id, so a difference shows that the announcement has
    // changed the table behind it.
    const std::string before = conf::Card().getName(631100101);
    announce(ReviewTablesWanted{});
    EXPECT_NE(conf::Card().getName(631100101), before);
}

// --- on the real field ---

struct Battlefield : Play {
    bool said(std::string_view words) const {
        return std::ranges::any_of(console, [&](const std::string& line) { return line.find(words) != line.npos; });
    }
};

TEST_F(Battlefield, EverySkillComesToItsEnd) {
    enterGame();
    // A million lives on both sides against blows of 1, so that nobody falls before the last skill
    // was shown. The 0 is currHp, which means full life.
    FightReport report{.start = 1, .selfArmy = {{11, 631500101, 1'000'000, 0, 9, 1}}};
    for (std::int32_t slot = 21; slot <= 26; ++slot) report.targetArmy.push_back({slot, 631100101, 1'000'000});
    for (const SkillRow& skill : Table<SkillRow>("skill_config")) {
        if (!skill.attack_effect) continue;
        BoutRecord& bout = report.bouts.emplace_back(BoutRecord{.bout = skill.id, .atk = 11, .skillId = skill.id});
        // Goes round the six opposing slots: hit 0 strikes 21, hit 5 strikes 26 and hit 6 strikes
        // 21 again.
        for (std::int32_t hit = 0; hit < skill.skill_num; ++hit) bout.targets.push_back({21 + hit % 6, {{401, 1}}});
    }
    cache::Fight().setData(Reply{report}, fight_vs_type::tower);
    mgr::SceneMgr().LoadingScene(scene::FIGHT);
    watchBattle();
    EXPECT_FALSE(said("stuck"));
}

TEST_F(Battlefield, TheServersBattlesArePlayedFromTheLoginToTheirEnd) {
    enterGame();
    mgr::NetMgr().testCommand("fight");
    waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; });
    watchBattle();
    EXPECT_FALSE(said("stuck"));
    EXPECT_FALSE(said("nobody stands"));
}

// And the next level is not held back for a battle that never came.
TEST_F(Battlefield, WhateverBecomesOfTheQuestionPlayGoesOn) {
    enterGame();
    int level = 3;
    // The loading view must be up right after asking, or its absence later would prove nothing.
    const auto ask = [this] {
        startBattle(FightReplayAsk{}, battle_state::campaign);
        EXPECT_TRUE(isOpen(view::LOADING_VIEW));
    };
    const auto goesOn = [&](const char* after) {
        SCOPED_TRACE(after);
        // The question has to be over first; the level after it shows that nothing still holds
        // back the news. Each round needs a higher level than the last, hence the counter.
        waitUntil([] { return !cache::Fight().isAsked(); }, "an end of the question");
        run(0.1);
        EXPECT_FALSE(isOpen(view::LOADING_VIEW));
        server.player("ann").reachLevel(++level);
        waitFor("RoleLevelUpView");
        mgr::ViewMgr().closeView(view::LEVEL_UP);
    };
    // A reference into the server's table of refusals, so that setting it to 0 further down lets
    // the same question through again.
    int& answer = server.trouble.refuse[FightReplayAsk::id] = status::usedUp;
    ask();
    goesOn("a refusal");
    answer = 0;  // a battle of nobody

    server.trouble.silent = true;
    ask();
    server.dropLine();
    waitFor("NetRestTipsView");
    // The server has to talk again before the player agrees to reconnect, or the new line would
    // get no answers either.
    server.trouble.silent = false;
    tapOn("sure");
    waitUntil([] { return mgr::NetMgr().isConnect() && !mgr::ViewMgr().get(view::NET_REST_TIPS); }, "a new line");
    goesOn("a lost line");

    mgr::NetMgr().add<FightReplay>([](const FightReplay&) { fail("on purpose"); }, {});
    ask();
    goesOn("a handler that failed");
    // The handler's failure is the one error expected here. It is counted and set back to 0 in the
    // same step.
    EXPECT_EQ(std::exchange(errors, 0), 1);
}

TEST_F(Battlefield, TheTutorialLeadsIntoTheGame) {
    // Each call needs an account without a role, because the way to the first battle leads through
    // creating one. The first player watches it to the end, the second skips it.
    const auto begin = [this](const std::string& account) {
        start();
        type("LableAccount", account);
        tapOn("start");
        waitForScene(scene::ROLE);
        run(1);
        tapOn("create");
        waitForScene(scene::FIGHT);
    };
    begin("ann");
    watchBattle();
    EXPECT_FALSE(vars().fight_guide);
    EXPECT_FALSE(said("stuck"));

    begin("bob");
    tapOn("Button_1");  // skips it
    waitForScene(scene::MAIN);
}

}  // namespace
