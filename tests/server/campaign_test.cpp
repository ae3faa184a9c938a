// The campaign, seen from a bare client: what is granted, what is refused, and whether the road climbs as a player
// grows.
#include <gmock/gmock.h>

#include "message/campaign.hpp"
#include "message/rules/campaign.hpp"
#include "message/rules/extras.hpp"
#include "message/rules/tavern.hpp"
#include "message/tavern.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/growth.hpp"
#include "support/captain.hpp"
#include "support/folder.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;
using ::testing::Pair;
using ::testing::SizeIs;

// Members are built top to bottom before enter() runs and go in reverse, so the caller leaves
// before the server it speaks to, and the folder outlives the server that is saved in it.
class OnTheRoad : public ::testing::Test {
protected:
    OnTheRoad() { enter(); }

    // Can be called again once a new server stands in the place of the old one: the caller is
    // built anew, and the role is created only if that server doesn't know it from its saved file.
    void enter() {
        caller.emplace(*server);
        caller->ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        if (!server->hasRole("ann", 1)) caller->ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        role = heard<RoleLoginReply>(RoleLoginAsk{});
    }
    // Looked up at each call instead of being kept, because a reference into a server doesn't
    // survive its reset.
    Player& player() { return server->player("ann"); }

    // A refusal is noted as a failed expectation but doesn't stop the test; the answer is still
    // read as a Reply. Ask calls that are meant to fail go through refusal() instead.
    template <class Reply, class Ask>
    Reply heard(const Ask& ask) {
        const Caller::Heard answer = caller->replyTo<Reply>(ask);
        EXPECT_EQ(answer.status, 0) << Ask::format().name;
        return answer.as<Reply>();
    }
    // Hands back the bare status and expects nothing itself: 0 means that the ask was granted.
    template <class Reply, class Ask>
    int refusal(const Ask& ask) {
        return caller->replyTo<Reply>(ask).status;
    }
    StageFightReply fight(std::int32_t stage) { return heard<StageFightReply>(StageFightAsk{stage}); }

    // What a stage asks for is there.
    void rest() { player().setProperty(TILI, 120); }
    // Fights until one battle brings enough stars, with full stamina before each try. Nothing else
    // ends the loop, so the stage has to be open and within the line-up's strength.
    void win(std::int32_t stage, std::int32_t stars = 3) {
        do rest();
        while (fight(stage).fightReport.start < stars);
    }

    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    // Optional so that a test can end this server and start another on the same file.
    std::optional<GameServer> server{std::in_place, ServerOptions{.savedIn = folder / "players.json"}};
    std::optional<Caller> caller;
    RoleLoginReply role;
};

TEST_F(OnTheRoad, TheFirstEveningHurtsNobody) {
    const std::int64_t gold = player().money(money::gold);
    const StageFightReply first = fight(200101);
    EXPECT_EQ(first.fightReport.start, 3);
    EXPECT_EQ(first.exp, 200);
    EXPECT_EQ(first.moneyJb, 600);
    EXPECT_EQ(player().money(money::gold), gold + 600);
    EXPECT_EQ(player().role().roleLevel, 2);
    // One of the ten battles for this stage is used up, which leaves nine.
    EXPECT_EQ(first.maxCount, 9);
    EXPECT_THAT(first.items, ::testing::Not(::testing::IsEmpty()));
    fight(200102);
    const ItemEntries spoils = fight(200103).items;
    EXPECT_EQ(merged(spoils).size(), spoils.size()) << "the same thing is named once";
    const Table<StageRow> stages;
    // The battles are resolved directly, past stamina and daily counts: 3 stages with 200 seeds
    // each make 600 battles, and one with fewer than three stars names its stage and seed. The
    // line-up is the one he has after his three real wins.
    for (const std::int32_t stage : {200101, 200102, 200103})
        for (std::uint32_t seed = 0; seed < 200; ++seed)
            EXPECT_EQ(server->fights
                          .resolve(server->fights.lineUpOf(player()), opponentsAt(*server, *stages.find(stage)), seed)
                          .start,
                      3)
                << stage << " " << seed;
}

TEST_F(OnTheRoad, StagesOpenOneByOneAndKeepTheirStars) {
    // The key is the road, the value the stage that is open on it; a new player stands at the
    // start of both.
    EXPECT_THAT(role.fbInfos, ElementsAre(Pair(2, 200101), Pair(3, 300101)));
    EXPECT_NE(refusal<StageFightReply>(StageFightAsk{200102}), 0);
    EXPECT_NE(refusal<StageFightReply>(StageFightAsk{300101}), 0) << "the hard road waits for a higher level";
    EXPECT_NE(refusal<StageFightReply>(StageFightAsk{999999}), 0);
    for (const std::int32_t stage : {200101, 200102, 200103}) win(stage);
    ChapterReply chapter = heard<ChapterReply>(ChapterAsk{2001});
    // The three stages that were won and the one that they opened, which has no stars yet.
    ASSERT_THAT(chapter.fbInfo, SizeIs(4));
    EXPECT_EQ(chapter.fbInfo.back()->start, 0);
    EXPECT_EQ(chapter.zjStars[2001], 9);

    // Box 2 asks for nine stars, box 3 for fifteen; there is no first one.
    EXPECT_EQ(heard<ChapterMarksReply>(ChapterMarksAsk{}).chapterRedMap[2001], 1);
    // The ask counts boxes from 0, so box 2 is index 1 and box 3 is index 2. With 3 x 3 = 9 stars
    // only index 1 can be opened; index 0 has no box and -1 is out of range.
    EXPECT_NE(refusal<BoxReply>(BoxAsk{2001, 0}), 0);
    EXPECT_NE(refusal<BoxReply>(BoxAsk{2001, 2}), 0);
    EXPECT_NE(refusal<BoxReply>(BoxAsk{2001, -1}), 0);
    const std::int64_t diamonds = player().money(money::diamonds);
    EXPECT_EQ(heard<BoxReply>(BoxAsk{2001, 1}).cStar, 9);
    EXPECT_GT(player().money(money::diamonds), diamonds);
    EXPECT_NE(refusal<BoxReply>(BoxAsk{2001, 1}), 0) << "twice";

    // All of it is there when the server comes back.
    caller.reset();
    // The caller has gone first, as it speaks to this server. The old server must be gone before
    // the next one opens the same file.
    server.reset();
    server.emplace(ServerOptions{.savedIn = folder / "players.json"});
    enter();
    // This comes from the new login, so the next stage was read back from the file and not left
    // over in the fixture.
    EXPECT_EQ(role.fbInfos[2], 200104);
    chapter = heard<ChapterReply>(ChapterAsk{2001});
    EXPECT_THAT(chapter.gotStars, ElementsAre(9));
    EXPECT_EQ(chapter.fbInfo.front()->start, 3);
}

TEST_F(OnTheRoad, SweepsAndFreshStartsHaveTheirPrice) {
    EXPECT_NE(refusal<SweepReply>(SweepAsk{200101}), 0) << "it was never won";
    win(200101);
    EXPECT_NE(refusal<SweepReply>(SweepAsk{200101}), 0) << "the player is too young";
    // Three stars alone didn't allow a sweep; with level 20 the same ask is granted.
    player().reachLevel(20);
    rest();
    // The won battle and this sweep draw on one count: 10 - 1 - 1 = 8. The stamina was filled just
    // before, so the next line sees the price of the sweep alone, 120 - 1 = 119.
    EXPECT_EQ(heard<SweepReply>(SweepAsk{200101}).maxCount, 8);
    EXPECT_EQ(player().property(TILI), 119);
    // Eight more sweeps count down from 7 to 0. After that both a sweep and a battle are refused,
    // since they share the count.
    for (std::int32_t left = 7; left >= 0; --left) EXPECT_EQ(heard<SweepReply>(SweepAsk{200101}).maxCount, left);
    EXPECT_NE(refusal<SweepReply>(SweepAsk{200101}), 0);
    EXPECT_NE(refusal<StageFightReply>(StageFightAsk{200101}), 0);

    const std::int64_t diamonds = player().money(money::diamonds);
    EXPECT_EQ(heard<ResetStageReply>(ResetStageAsk{200101}).restCount, 1);
    // The first reset of a stage costs the first price in the row, and it brings back all ten
    // battles.
    EXPECT_EQ(player().money(money::diamonds), diamonds - priceOf(Extra::stage, 1));
    EXPECT_NE(refusal<ResetStageReply>(ResetStageAsk{200101}), 0) << "it has all its battles";
    EXPECT_EQ(heard<StageTimesReply>(StageTimesAsk{{200101}}).fbSureCount[200101], 10);

    // Nothing is lost with too little stamina, or with a full bag.
    player().setProperty(TILI, 0);
    EXPECT_NE(refusal<StageFightReply>(StageFightAsk{200101}), 0);
    rest();
    // Far more single things than the bag holds, so that the next battle would have no room for
    // its spoils.
    for (int slot = 0; slot < 2000; ++slot) player().give(112011001, 1);
    EXPECT_EQ(refusal<StageFightReply>(StageFightAsk{200101}), status::bagFull);
    // The bag is checked before stamina is taken, so the refused battle leaves all 120.
    EXPECT_EQ(player().property(TILI), 120);
}

TEST_F(OnTheRoad, AllStarsTogetherAreWorthSomething) {
    const Table<StageRow> stages;
    StarRankReply rank = heard<StarRankReply>(StarRankAsk{});
    EXPECT_EQ(rank.myRanking.ranking, 0);
    player().reachLevel(60);  // the way there is another test's
    // Only cards that stand in the line-up are raised. The numbers are written straight into them,
    // so that win() gets its three stars from each stage at once.
    for (PackItem& item : player().state<Pack>().items)
        if (item.property(item_property::TEAM_SLOT)) item.propertys[ATK] = item.propertys[MAX_HP] = 100'000'000;
    for (const StageRow& stage : stages)
        if (stage.id < 200304) win(stage.id);
    // Thirteen stages with three stars each make 39, one short of the award at 40. The next stage
    // brings 42, and only then does the mark appear.
    EXPECT_EQ(player().property(RED_COPY_RANK), 0) << "39 stars";
    win(200304);
    EXPECT_EQ(player().property(RED_COPY_RANK), 1);
    EXPECT_EQ(heard<StarAwardReply>(StarAwardAsk{40}).star, 40);
    EXPECT_EQ(player().property(RED_COPY_RANK), 0);
    EXPECT_NE(refusal<StarAwardReply>(StarAwardAsk{40}), 0);
    // The award for 80 stays shut with 42 stars, while the one for 40 is refused because it has
    // been taken.
    EXPECT_NE(refusal<StarAwardReply>(StarAwardAsk{80}), 0);
    rank = heard<StarRankReply>(StarRankAsk{});
    EXPECT_EQ(rank.starSum, 42);
    EXPECT_THAT(rank.gotStars, ElementsAre(Pair(40, 1)));
    winUpTo(player(), 206010);
    winUpTo(player(), 306010);
    rank = heard<StarRankReply>(StarRankAsk{});
    EXPECT_EQ(rank.myRanking.ranking, 1) << "nobody has come further";
    // Sorted from the most stars to the fewest; equal neighbours are allowed.
    EXPECT_TRUE(std::ranges::is_sorted(rank.ranking, std::greater(), &StarGazer::value));
}

TEST_F(OnTheRoad, WhoHasBeatenHimIsKnownBetterEachDay) {
    winUpTo(player(), 202009);
    // Each call moves the clock and then fights, so the days add up and the order of the calls
    // below counts.
    const auto afterDays = [this](int days) {
        engine.setWallTime(engine.wallTime() + days * static_cast<double>(aDay));
        return fight(202010).fightReport;
    };
    const std::int64_t power = afterDays(0).targetPower;
    // The clock stands at day 0, 0, 1, 2, 3 and 103 in the six calls. The opponent keeps his full
    // power through day 1, is weaker on day 2, still has more than 80% on day 3, and loses in the
    // end.
    EXPECT_EQ(afterDays(0).targetPower, power);
    EXPECT_EQ(afterDays(1).targetPower, power);
    EXPECT_LT(afterDays(1).targetPower, power);
    EXPECT_GT(afterDays(1).targetPower, power * 8 / 10);
    EXPECT_TRUE(afterDays(100).win);
}

// A captain who never pays: strangers are asked in when it costs nothing, and most of his friends have three stars.
class Evening : public OnTheRoad {
protected:
    // The losses of the whole climb, and the longest run of them without a win between.
    struct Climb {
        int losses{}, mostAtOnce{};
        std::int32_t stage{};  // that stands before him
    };

    // To that level, by somebody with this luck.
    Climb climbTo(std::int32_t level, std::uint32_t luck) {
        // Chance is seeded anew for each climb, so a luck that fails can be played again by its
        // number.
        dice().seed(luck);
        caller.reset();
        // Without a saved file, so each climb begins with a new role.
        server.emplace();
        enter();
        heard<DrawReply>(DrawAsk{DrawAsk::diamonds});  // the guide leads there
        Climb climb;
        std::size_t next = 0;
        // This inner losses counts only the current run and goes back to 0 with a win. The limit
        // of 300 battles ends a climb that is stuck, and the level check in the test then fails.
        for (int battle = 0, losses = 0; player().role().roleLevel < level && battle < 300; ++battle) {
            care(battle);
            climb.stage = stages_[next];
            if (fight(climb.stage).fightReport.win) {
                ++next;
                losses = 0;
                // next already points at the following stage. If that is the first of its chapter,
                // the stage just won was the last of the one before, whose boxes can now be
                // opened.
                if (placeOf(stages_[next]) == 1) openBoxes(chapterOf(climb.stage));
            } else {
                ++climb.losses;
                climb.mostAtOnce = std::max(climb.mostAtOnce, ++losses);
                train(next);
            }
        }
        return climb;
    }

private:
    // Friends wait in the last ones of some chapters: he comes back for their stars.
    void openBoxes(std::int32_t chapter) {
        const bool comesBack = chapter == 2002 || chapter == 2003 || chapter == 2005;
        // The loop holds on to the whole reply while it walks through fbInfo, so the list stays
        // valid during the battles fought inside.
        for (const auto& stage : heard<ChapterReply>(ChapterAsk{chapter}).fbInfo)
            for (int tries = 0, stars = stage->start; comesBack && stars < 3 && tries < std::min(3, stage->fbCount);
                 ++tries) {
                care(tries);
                stars = fight(stage->fId).fightReport.start;
            }
        // All three are asked for without looking at the stars; a refusal is no failure here.
        for (std::int32_t box = 0; box < 3; ++box) refusal<BoxReply>(BoxAsk{chapter, box});
    }
    // Two battles that he wins, for what they bring.
    void train(std::size_t next) {
        // Walks back from the stage that stopped him and fights each known one at most once. From
        // next = 5 it tries 4, 3 and so on, until two are won or the start is reached. next is a
        // copy, so the climb goes on where it was.
        for (int won = 0; won < 2 && next > 0;) {
            const std::int32_t known = stages_[--next];
            if (heard<StageTimesReply>(StageTimesAsk{{known}}).fbSureCount[known] > 0)
                won += fight(known).fightReport.win;
        }
    }
    void care(int battle) {
        constexpr int battlesForADrink = 15;
        // True for battles 0, 15, 30 and so on, and also for the first try at each stage in
        // openBoxes, which counts from 0.
        if (battle % battlesForADrink == 0 && freeTicketDraws(player().state<DrawReply>()) > 0) {
            // The evening is played without moving the clock, so the time of the last free draw is
            // cleared before the next one.
            player().state<DrawReply>().lastFreeUseTime = 0;
            heard<DrawReply>(DrawAsk{DrawAsk::ticket});
        }
        Captain captain(player(), *caller);
        captain.care();
        if (player().property(TILI) < 5) captain.eat();
    }

    // Filled once for each test, in the order of the table; the climb follows this order by index.
    const std::vector<std::int32_t> stages_ = [] {
        std::vector<std::int32_t> all;
        for (const StageRow& stage : Table<StageRow>("base_fuben")) all.push_back(stage.id);
        return all;
    }();
};

TEST_F(Evening, LeadsToLevel20WithoutAWall) {
    constexpr std::uint32_t players = 15;
    int losses = 0;
    for (std::uint32_t luck = 1; luck <= players; ++luck) {
        const Climb climb = climbTo(20, luck);
        EXPECT_EQ(player().role().roleLevel, 20) << "stuck at " << climb.stage << " with luck " << luck;
        EXPECT_GT(climb.stage, 201100) << "with luck " << luck;
        // Four losses in a row are the most that a player should meet before training gets him
        // past a stage.
        EXPECT_LE(climb.mostAtOnce, 4) << "with luck " << luck;
        EXPECT_GE(player().money(money::diamonds), 500);
        losses += climb.losses;
    }
    // Over 15 players the losses together have to lie between 16 and 74: more than one each on
    // average, but fewer than five.
    EXPECT_GT(losses, players) << "nothing touches them";
    EXPECT_LT(losses, 5 * players) << "they are beaten up all the way";
}

}  // namespace
