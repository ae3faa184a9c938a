// Battles that no server would send, on the real field. With FIGHTS=1000 in the environment so many of each kind.
#include <gtest/gtest.h>

#include "game/cache/fight_cache.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/scenes/fight_scene.hpp"
#include "game/screens/main.hpp"
#include "game/things/battle_figure.hpp"
#include "server/fight.hpp"
#include "support/odd_skills.hpp"
#include "support/random_fight.hpp"
#include "support/running.hpp"

namespace {

// Plays fight reports made from seeds on a real field and compares who is left, and with how much
// life, with what the report says. begin() loads a report into a Field, run() steps the engine
// until the first result or a time limit, and play() and skip() do this for a row of seeds. Field
// and UnluckyPlayer can lose the calls that tell the playback of an end, at a rate set by begin().
// An idle field is counted before and after, so that whatever a fight leaves behind is noticed.
struct Reply {
    FightReport fightReport;
};

// What should tell the playback that something is over does not always do it.
struct Luck {
    // At 0 nothing is lost, as no remainder is below it; at 10 about one call in ten is.
    unsigned percentLost{};
    std::minstd_rand random{};

    // A lost call becomes the empty value of its type: a function that holds nothing, or false for
    // a bool. That makes orLost(true) a plain throw of the dice.
    template <class Call>
    Call orLost(Call call) {
        return random() % 100 < percentLost ? Call() : std::move(call);
    }
};

struct UnluckyPlayer : BattleFigure {
    UnluckyPlayer(std::int32_t model, Luck& shared) : BattleFigure(model), luck(shared) {}
    void playAction(std::int32_t id, ActionCalls calls) override { BattleFigure::playAction(id, luck.orLost(calls)); }
    // A reference to the luck of the field, so that a new value set by begin() also holds for
    // figures that already stand there.
    Luck& luck;
};

// Nothing follows the battle.
struct Field : FightScene {
    int results{};
    Luck luck;

    // Counts instead of leading on to a result view. run() stops at the first, and the tests ask
    // for exactly one.
    void fightResult() override { ++results; }
    BattleUnit* addPlayer(std::int32_t model) override { return getPlayerLayer()->add<UnluckyPlayer>(model, luck); }
    void plateShake(std::int32_t slot, std::function<void()> done) override {
        FightScene::plateShake(slot, luck.orLost(done));
    }
    Ref<Armature> playEffect(const EffectRequest& request) override {
        EffectRequest heard = request;
        // The two calls are lost independently of each other, and the whole effect may fail to
        // appear too, in which case the caller gets an empty Ref.
        heard.triggerFun = luck.orLost(request.triggerFun);
        heard.endCallFunc = luck.orLost(request.endCallFunc);
        return luck.orLost(true) ? FightScene::playEffect(heard) : Ref<Armature>();
    }
};

using Lives = std::map<std::int32_t, std::int64_t>;

struct AnyBattle : testing::Test {
    Running client;
    std::string stuck, missing;
    int errors{};
    // The playback tells of its troubles only on the console, so its lines are read here. A block
    // of several lines that begins with dashes counts as an error and is also printed.
    ConsoleTap tap{[this](std::string_view line) {
        if (line.ends_with("got stuck")) stuck = line;
        if (line.starts_with("nobody stands")) missing = line;
        if (line.starts_with("-----") && line.find('\n') != line.npos) ++errors, std::puts(std::string(line).c_str());
    }};
    // Registering hands back the maker that was there before. It is kept so that the destructor
    // can put it back and later tests get the real scene.
    const SceneMaker real =
        registerScene(scene::FIGHT, []() -> std::shared_ptr<BaseScene> { return std::make_shared<Field>(); });
    ~AnyBattle() override { registerScene(scene::FIGHT, real); }

    // A text that doesn't begin with a number gives 0, and then the loops play no fight.
    static unsigned fights() {
        const char* wanted = std::getenv("FIGHTS");
        return wanted ? static_cast<unsigned>(std::atoi(wanted)) : 20;
    }
    static Field& field() { return dynamic_cast<Field&>(*mgr::SceneMgr().getNowShowScene()); }

    void begin(const FightReport& report, unsigned seed, unsigned percentLost) {
        // The kind of fight follows from the seed, so a failing seed can be repeated: 5 gives
        // index 1, a copy.
        static constexpr fight_vs_type types[] = {fight_vs_type::tower, fight_vs_type::copy, fight_vs_type::athletics,
                                                  fight_vs_type::boss};
        cache::Fight().setData(Reply{report}, types[seed % 4]);
        // There may be no scene before the first fight. If there is one, its count is set back
        // before the loading starts.
        if (mgr::SceneMgr().getNowShowScene()) field().results = 0;
        mgr::BoneLoad().loadCache(report);
        do client.engine.step();
        while (mgr::ViewMgr().get(view::LOADING_VIEW));
        // Set only after the loading is done, when a field is there to take it. The seed makes the
        // same calls get lost in each repetition.
        field().luck = {percentLost, std::minstd_rand(seed)};
        stuck = missing = "";
    }
    // The player changes the speed on the way, and some phones are slow.
    void run(double seconds, unsigned seed) {
        // Every fifth seed plays with frames of 0.15 seconds, as on a slow phone.
        const double frame = seed % 5 ? 1.0 / Engine::framesPerSecond : 0.15;
        for (double passed = 0; passed < seconds && field().results == 0; passed += frame) {
            // True for about one frame in every seven seconds. As 7 leaves 1 when divided by 3,
            // each change goes on to the next speed: seed 4 starts at 1.2 and goes to 2.0 after
            // seven seconds.
            if (std::fmod(passed, 7) < frame)
                client.engine.setTimeScale(std::array{0.9F, 1.2F, 2.0F}[(seed + static_cast<unsigned>(passed)) % 3]);
            client.engine.step(frame);
        }
    }
    // Looks at slots 11 to 16 and 21 to 26. Without newcomers, the slots that the report fills
    // later are left out, so the expected lives must leave them out as well.
    static Lives survivors(const RandomFight& fight, bool withNewcomers) {
        Lives lives;
        for (const std::int32_t side : {10, 20})
            for (std::int32_t slot = side + 1; slot <= side + 6; ++slot)
                if (const BattleUnit* unit = mgr::Fight().getPlayer(slot);
                    unit && (withNewcomers || !fight.hasNewcomer(slot)))
                    lives[slot] = unit->life().cur;
        return lives;
    }

    // What is there when nobody fights: nodes and timers.
    std::pair<std::size_t, std::size_t> traces() {
        // An empty report gives a field without fighters. The ten seconds after it let running
        // timers and effects come to their end before anything is counted.
        begin({}, 0, 0);
        run(600, 0);
        client.run(10);
        return {count(field()), client.engine.sceneTime().count()};
    }
    // Counts the node itself and everything below it.
    static std::size_t count(const Node& node) {
        std::size_t all = 1;
        for (const auto& child : node.children()) all += count(*child);
        return all;
    }

    // Being stuck is allowed when calls get lost, since the playback then has to free itself; the
    // result and the lives must be right in either case. The last comparison finds nodes and
    // timers that pile up over the fights.
    void play(unsigned percentLost) {
        const auto before = traces();
        for (unsigned seed = 1; seed <= fights(); ++seed) {
            const RandomFight fight(seed);
            begin(fight.report, seed, percentLost);
            run(600, seed);
            ASSERT_EQ(field().results, 1) << seed;
            ASSERT_EQ(survivors(fight, true), fight.survivors()) << seed;
            ASSERT_TRUE(percentLost || stuck.empty()) << seed << ": " << stuck;
            ASSERT_EQ(errors, 0) << seed;
        }
        EXPECT_EQ(traces(), before);
    }
    void skip(unsigned percentLost) {
        const auto before = traces();
        for (unsigned seed = 1; seed <= fights(); ++seed) {
            const RandomFight fight(seed, true);
            begin(fight.report, seed, percentLost);
            // Spreads the moment of the skip between 0 and 39.99 seconds: seed 1 gives 7919 % 4000
            // = 3919 and so 39.19 seconds.
            run(seed * 7919 % 4000 * 0.01, seed);
            if (field().results) continue;  // it was over before
            // If nobody stood on the field at the skip, nobody is expected afterwards either.
            const bool begun = !survivors(fight, true).empty();
            // Skips twice on purpose: the second call must not bring a second result.
            mgr::Fight().jumpFight();
            mgr::Fight().jumpFight();
            run(20, seed);
            client.run(1);  // what was under way changes nothing any more
            ASSERT_EQ(field().results, 1) << seed;
            ASSERT_EQ(survivors(fight, false), begun ? fight.survivors(false) : Lives()) << seed;
            ASSERT_EQ(errors, 0) << seed;
        }
        EXPECT_EQ(traces(), before);
    }
};

TEST_F(AnyBattle, EndsAsTheReportSays) { play(0); }
TEST_F(AnyBattle, CanBeSkippedAtAnyMoment) { skip(0); }

// The server reckons and the client shows the same: who is said to have lost has nobody left.
TEST_F(AnyBattle, TheServersAreWonByThoseWhoStand) {
    const FightRules rules;
    std::vector<std::int32_t> cards;
    for (const CardRow& card : Table<CardRow>()) cards.push_back(card.id);
    std::minstd_rand random(1);
    for (unsigned seed = 1; seed <= fights(); ++seed) {
        std::ranges::shuffle(cards, random);
        // Cuts the shuffled cards into two neighbouring pieces of one to six, so no card is on
        // both sides. The table needs at least twelve cards for this.
        const auto others = cards.begin() + 1 + static_cast<int>(random() % 6);
        const FightReport report =
            rules.resolve(rules.lineUpOf(1, {cards.begin(), others}),
                          rules.lineUpOf(2, {others, others + 1 + static_cast<int>(random() % 6)}), seed);
        begin(report, seed, 0);
        run(3000, seed);
        ASSERT_EQ(field().results, 1) << seed;
        bool foes = false;
        for (std::int32_t slot = 21; slot <= 26; ++slot) foes |= mgr::Fight().getPlayer(slot) != nullptr;
        // A positive `start` means that the first side has won, and then the slots 21 to 26 must
        // be empty; otherwise somebody must still stand there.
        ASSERT_EQ(report.start > 0, !foes) << seed;
        ASSERT_EQ(stuck + missing, "") << seed;
    }
}

// The base is built first, so the folder of the client exists when the odd skills are put into it.
// Both tests then lose one call in ten.
struct AnyOddBattle : AnyBattle {
    OddSkills odd{client.folder.path(), 5};
};
TEST_F(AnyOddBattle, EndsAsTheReportSays) { play(10); }
TEST_F(AnyOddBattle, CanBeSkippedAtAnyMoment) { skip(10); }

}  // namespace
