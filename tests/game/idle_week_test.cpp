// A week of islands, adventures and encounters: whoever stays away for most of it ends as rich as who never left.
#include <gmock/gmock.h>

#include "game/cache/adventure_cache.hpp"
#include "game/cache/islands_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/adventure.hpp"
#include "message/islands.hpp"
#include "message/people.hpp"
#include "message/rules/islands.hpp"
#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"
#include "support/play.hpp"

namespace {

// Money and things share one map, and equality asks for the same keys with the same amounts.
struct Wealth {
    std::map<std::int32_t, std::int64_t> things;  // and money, by its type
    std::int64_t experience{}, riots{};
    bool operator==(const Wealth&) const = default;
};

// The test builds this fixture by hand, so googletest calls neither SetUp nor TearDown for it;
// what a week needs has to come from the constructors.
class Week : public Play {
public:
    // TestBody is abstract in googletest, so without this empty body no Week could be made.
    void TestBody() override {}

    enum Habit { stays, comesAndGoes };
    Wealth live(Habit habit) {
        // Ten minutes more than a quarter of a day, 22,200 seconds, so the visits drift through
        // the day; 28 of them span 621,600 seconds, a little over seven days.
        constexpr double quarter = 6 * 3600 + 600;
        const auto began = static_cast<double>(nextMidnight(1'900'000'000) + 8 * anHour);
        engine().setWallTime(began);
        createRole();
        me().reachLevel(40);
        me().give(bear, 1);
        enterGame();
        befriendSomebody();
        for (int visit = 0; visit < 28; ++visit) {
            // Counted from the start of the week and not from the running clock, so both habits
            // arrive at the same second.
            came_ = began + quarter * visit + 60;
            lookAfterTheIsland(visit);
            seal();
            meetOthers();
            // Requests have moved came_ on by two seconds apiece: after ten of them the wait ends
            // 40 seconds before the next quarter, and the next visit comes 60 seconds into it.
            if (habit == stays) stay(came_ + quarter - 120);
            else leave(visit, came_ + quarter - 120);
        }
        return wealth();
    }

private:
    static constexpr ItemId bear = 231003002;
    Player& me() { return server.player("ann"); }
    // The same luck for both, at the same second.
    void share() {
        // Both lives must send the same requests in the same order, because seed and second follow
        // from their count. Five friend requests go first, so visit 0 opens with seed 6 at began +
        // 62.
        dice().seed(++asked_);
        engine().setWallTime(came_ += 2);
    }
    template <class Ask>
    void ask(const Ask& question) {
        share();
        mgr::NetMgr().send(question);
        waitUntil([&] { return !mgr::NetMgr().isAsked<Ask>(); }, Ask::format().name);
    }
    void befriendSomebody() {
        for (std::size_t place = 0; place < 5; ++place) ask(BefriendAsk{inhabitants(server)[place].roleId});
    }

    // --- what he does each time ---

    void lookAfterTheIsland(int visit) {
        ask(IslandAsk{me().role().roleId, 1});
        const Island* own = cache::Dig().find(1);
        if (own && own->riotState) {
            ++riots_;
            // The next request goes past ask(), so its seed and second are set here.
            share();
            mgr::NetMgr().send(IslandHelpAsk{1});
            run(0.1);
        }
        // Practice changes hands on even visits and so has two quarters, 44,400 seconds, to run.
        // Visit 0 has nothing to collect yet.
        if (visit % 2 == 1) return;
        if (visit > 0) ask(IslandCollectAsk{IslandCollectAsk::one, {1}});
        // Returning with the request leaves the loop before the answer can change the list it
        // walks through.
        for (const PackItem& item : me().state<Pack>().items)
            if (item.mId == bear) return ask(IslandPracticeAsk{1, item.index, practiceId(1, 1, 3)});
    }
    // The loop ends because strikes use the count up; the count found on arrival decides how many
    // requests go out, and so the seeds of later ones.
    void seal() {
        while (me().property(property_index::ADVENT_COUNT) > 0) ask(AdventureStrikeAsk{1});
    }
    void meetOthers() {
        ask(EncounterListAsk{});
        const std::int64_t now = static_cast<std::int64_t>(engine().wallTime());
        // Walks a copy, since the answers awaited inside may change the cached list.
        for (const Encounter& one : std::vector<Encounter>(cache::Adventure().encounters)) switch (one.advenType) {
                case encounter::quiz: ask(QuizAnswerAsk{one.advenId, one.subjectId, 1}); break;
                case encounter::practice:
                    // A stop time of 0 means not begun; a practice still running is left for a
                    // later visit.
                    if (one.useStopTime == 0) ask(PracticeStartAsk{one.advenId});
                    else if (one.useStopTime <= now) ask(PracticeCollectAsk{one.advenId});
                    break;
                case encounter::merchant: ask(MerchantAsk{MerchantAsk::ignore, one.advenId}); break;
                default: break;
            }
    }

    // --- and in between ---

    void stay(double until) {
        while (engine().wallTime() < until) {
            engine().setWallTime(std::min(until, engine().wallTime() + 1800));
            run(0.1);
        }
    }
    void leave(int visit, double until) {
        enum Way { closes, isCutOff, looksAway };
        // Visit 0 closes the game, visit 1 loses the line, visit 2 looks away, and visit 3 closes
        // it again.
        const int way = visit % 3;
        if (way == closes) app.reset();
        if (way == isCutOff) {
            server.dropLine();
            waitFor(uiText("NET_MGR_DESC2"));
        }
        engine().setWallTime(until);
        if (way == closes) return enterGame();
        // Skipped if the line has held; otherwise the notice is tapped whenever it shows until the
        // connection is back.
        while (!mgr::NetMgr().isConnect()) {
            if (sees(uiText("NET_MGR_DESC2"))) tapOn(uiText("NET_MGR_DESC2"));
            run(1);
        }
        run(0.5);
    }

    Wealth wealth() {
        // Level 40 with 2,500 experience makes 40,002,500, so a difference in level shows as well.
        Wealth all{.experience = me().role().roleExp + 1'000'000 * std::int64_t{me().level()}, .riots = riots_};
        // Empty purses are left out.
        for (std::int32_t type = 1; type < 30; ++type)
            if (const std::int64_t amount = me().money(type)) all.things[type] = amount;
        // Stacks of one id are added up, so it does not matter how they are split in the bag.
        for (const PackItem& item : me().state<Pack>().items) all.things[item.mId] += item.amount;
        return all;
    }

    std::int64_t riots_{};
    unsigned asked_{};
    double came_{};
};

TEST(IdleModes, GiveTheSameToThoseWhoStayAndToThoseWhoComeAndGo) {
    Wealth stayed, came;
    // This week is destroyed at the end of the statement, before the next one is built.
    stayed = Week().live(Week::stays);
    came = Week().live(Week::comesAndGoes);
    // Without a riot the comparison of riots below would prove nothing.
    EXPECT_GT(stayed.riots, 0);
    EXPECT_EQ(stayed.riots, came.riots);
    EXPECT_EQ(stayed.experience, came.experience);
    EXPECT_EQ(stayed.things, came.things);
}

}  // namespace
