// The playback of battles, on a stage without pictures.
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/conf/card_conf.hpp"
#include "game/manager/fight_mgr.hpp"
#include "support/random_fight.hpp"
#include "support/running.hpp"
#include "server/fight.hpp"
#include "support/test_stage.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Reply {
    FightReport fightReport;
};

struct Fight : testing::Test {
    Running client;
    Ref<TestStage> stage;

    void play(const FightReport& report, fight_vs_type type = fight_vs_type::athletics) {
        const auto scene = std::make_shared<TestStage>();
        client.engine.replaceScene(scene);
        client.engine.step(0);
        stage = scene;
        cache::Fight().setData(Reply{report}, type);
        mgr::Fight().enterFight(*stage);
    }
    // Seconds of the battle until its result; 0: it never ends.
    double end(double step = 0.1) {
        for (double passed = step; passed < 600; passed += step) {
            client.engine.step(step);
            if (stage->results > 0) return passed;
        }
        return 0;
    }
    std::map<std::int32_t, std::int64_t> survivors() const {
        std::map<std::int32_t, std::int64_t> life;
        for (std::int32_t side : {10, 20})
            for (std::int32_t slot = side + 1; slot <= side + 6; ++slot)
                if (const BattleUnit* unit = mgr::Fight().getPlayer(slot)) life[slot] = unit->life().cur;
        return life;
    }
};

TEST_F(Fight, RandomOnesEndAsTheReportSays) {
    for (unsigned seed = 1; seed <= 100; ++seed) {
        const RandomFight fight(seed);
        play(fight.report);
        stage->trouble.random.seed(seed);
        stage->trouble.percent = seed % 2 ? 0 : 10;
        client.engine.setTimeScale(std::array{0.9F, 1.2F, 2.0F}[seed % 3]);
        ASSERT_GT(end(), 0) << seed;
        ASSERT_EQ(survivors(), fight.survivors()) << seed;
    }
}

// Whoever the server sends into battle: everything that it says can be shown.
TEST_F(Fight, TheServersReportsAreWellFormed) {
    std::vector<std::string> complaints;
    ConsoleTap tap([&](std::string_view line) { complaints.emplace_back(line); });
    const FightRules rules;
    std::minstd_rand random;
    std::vector<std::int32_t> cards;
    for (const CardRow& card : Table<CardRow>("card"))
        if (!card.att.empty()) cards.push_back(card.id);
    const auto some = [&] {
        std::vector<std::int32_t> line(1 + random() % 6);
        for (std::int32_t& card : line) card = cards[random() % cards.size()];
        return line;
    };
    for (std::uint32_t battle = 1; battle <= 30; ++battle) {
        const FightReport report = rules.resolve(rules.lineUpOf(1, some()), rules.lineUpOf(2, some()), battle);
        if (battle == 7) writeFileSafely("/tmp/report.json", writeJson(toValue(report)));
        std::printf("%zu rounds %d bouts %zu start %d: ", report.selfArmy.size() + report.targetArmy.size(), report.bouts.back().bout, report.bouts.size(), report.start);
        play(report);
        const double t = end();
        std::printf("%.1f s\n", t);
        ASSERT_GT(t, 0) << battle;
        const auto left = survivors();
        EXPECT_EQ(left.lower_bound(21) == left.end(), report.start > 0) << battle;
        EXPECT_THAT(complaints, IsEmpty()) << battle;
    }
}

}  // namespace
