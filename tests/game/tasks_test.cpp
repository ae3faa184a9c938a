// A day in the life of a player: his tasks, their chests, his achievements, and the day after.
#include <gmock/gmock.h>

#include "game/cache/player_cache.hpp"
#include "game/cache/tasks_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/achievements_conf.hpp"
#include "game/conf/tasks_conf.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tasks.hpp"
#include "message/tasks.hpp"
#include "platform/calendar.hpp"
#include "server/deeds.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

class Tasks : public Play {
protected:
    static constexpr std::int32_t stages = 310001, drink = 310003, tower = 310008;

    void SetUp() override {
        createRole("阿灯");
        // Set on the server before the client enters, so that the client starts with it. Level 31
        // is the first at which the partners are open, and it also picks the row of awards that
        // the cases compare with.
        me().setProperties({{LV, 31}});
        enterGame("阿灯");
    }
    Player& me() { return server.player("阿灯", 1); }
    // Opened from the town.
    void openTasks() {
        tapOn("Button_task");
        waitFor("TaskView");
        waitFor("task");
        run(0.6);
    }
    static const TaskEntry& entry(std::int32_t id) {
        // Reads the client's cache, not the server, and picks the list by the kind of id. The
        // comma gives both branches the type of the entry, so a reference into the cache comes
        // back; this relies on fail() not returning.
        const auto& all = isAchievement(id) ? cache::Taskinfo().getAchievement() : cache::Taskinfo().getTask();
        const auto found = std::ranges::find(all, id, &TaskEntry::taskId);
        return found == all.end() ? fail("it is not listed: ", id), *found : *found;
    }
    std::vector<std::string> firstTasks(std::size_t count) {
        std::vector<std::string> words;
        for (std::size_t at = 0; at < count; ++at)
            words.push_back(the<TableView>("tasks").cell(at)->find<Label>("what")->text());
        return words;
    }
    static std::string wordsOf(std::int32_t id) { return conf::task().getTask(id)->des; }
    void tapIn(Node* row, std::string_view button) {
        // Rows share the names of their buttons, so the button is sought inside the given row and
        // tapped where it lies on the screen.
        engine().tap(row->find(button)->worldBox().centre());
        run(0.3);
    }
};

TEST_F(Tasks, ADayAndTheNext) {
    // These deeds finish two tasks, the stages and the drink, while four fights are not enough for
    // the tower. That makes the badge 2 and puts the finished tasks above the one under way.
    happened(me(), Deed::stageWon, 1, 200101);
    happened(me(), Deed::stageSwept, 14, 200102);
    happened(me(), Deed::cardsDrawn, 1, 1);
    happened(me(), Deed::towerFought, 4);
    openTasks();
    look("tasks");
    EXPECT_EQ(badge("Button_task"), "2");
    EXPECT_THAT(firstTasks(3), ElementsAre(wordsOf(stages), wordsOf(drink), wordsOf(tower)));
    EXPECT_EQ(entry(tower).pass, 4);

    const std::int64_t gold = me().money(money::gold);
    const TaskAwardRow& reward = *taskAward(stages, 31);
    tapIn(the<TableView>("tasks").cell(0), "claim");
    waitUntil([] { return entry(stages).is_get == TaskEntry::claimed; }, "the reward");
    EXPECT_EQ(me().money(money::gold), gold + reward.awards[0].amount);
    EXPECT_EQ(textOf("Text_activity"), "12");
    EXPECT_EQ(badge("Button_task"), "2") << "a task and a chest";

    // The first chest is open to him, the second is not yet.
    tapOn("chest_2");
    waitFor("TaskGetView");
    run(0.5);
    look("tasks-chest-closed");
    tapOn("Button_get");
    EXPECT_TRUE(isOpen(view::TASK_GET_HY)) << "the button sleeps";
    engine().tap({20, 20});
    run(0.5);
    EXPECT_FALSE(isOpen(view::TASK_GET_HY));
    tapOn("chest_1");
    run(0.5);
    look("tasks-chest");
    tapOn("Button_get");
    waitUntil([] { return cache::Taskinfo().getHySign() == 1; }, "the chest");
    EXPECT_EQ(me().money(money::activity), 10);
    EXPECT_EQ(cache::Player().getProperty(REAND_TASK_GET), 0);
    run(0.5);
    tapOn("chest_1");
    run(0.5);
    EXPECT_TRUE(sees(uiText("MAILVIEW_GET_OVER")));
    engine().tap({20, 20});
    run(0.5);

    // Midnight finds him in front of his list.
    const std::tm clock = calendarTime(GameServer::now());
    // Moves the clock to 23:59:57 of the same day: 86397 is a day less three seconds, and the time
    // since midnight is taken off it. At 10:00:05 that is 86397 - 36005 = 50392 seconds forward.
    // The six seconds that follow cross midnight with the view open.
    engine().setWallTime(engine().wallTime() + 86397 - 3600 * clock.tm_hour - 60 * clock.tm_min - clock.tm_sec);
    run(6);
    waitUntil([] { return cache::Taskinfo().getHySign() == 0 && entry(stages).pass == 0; }, "the next day");
    EXPECT_EQ(textOf("Text_activity"), "0");
    EXPECT_EQ(entry(drink).is_get, TaskEntry::underWay) << "what he did not claim is gone";
    EXPECT_EQ(cache::Player().getProperty(REAND_TASK), 0);
    look("tasks-next-day");
}

TEST_F(Tasks, LeadToWhereTheyAreDone) {
    openTasks();
    // Nothing is done yet, so the first row offers the way to the task instead of a claim.
    tapIn(the<TableView>("tasks").cell(0), "go");
    waitUntil([] { return isOpen(view::COPY); }, "the campaign");
    EXPECT_FALSE(isOpen(view::TASK));
}

TEST_F(Tasks, RefusalsAndLostAnswersCostNothing) {
    happened(me(), Deed::cardsDrawn, 1, 1);
    openTasks();
    // The claim is turned down with this answer until the entry is cleared. The task must stay
    // done in the cache, so that the player can claim it again.
    server.trouble.refuse[TaskClaimAsk::id] = TaskClaimReply::tooEarly;
    tapIn(the<TableView>("tasks").cell(0), "claim");
    waitUntil([this] { return toast() == uiText("DEC_ERR_20"); }, "a word about it");
    EXPECT_EQ(entry(drink).is_get, TaskEntry::done);
    server.trouble.refuse.clear();

    const std::int64_t gold = me().money(money::gold);
    // The server books the claim, but its answer gets lost. The client must still learn of it, and
    // the gold may have grown by one award only.
    loseAnswer([this] { tapIn(the<TableView>("tasks").cell(0), "claim"); });
    waitUntil([] { return entry(drink).is_get == TaskEntry::claimed; }, "what the server knows");
    EXPECT_EQ(me().money(money::gold), gold + taskAward(drink, 31)->awards[0].amount);
    EXPECT_EQ(cache::Taskinfo().getHy(), 7);
}

TEST_F(Tasks, PartnersWaitForTheirLevel) {
    me().setProperties({{LV, 30}});
    waitUntil([] { return isOpen(view::LEVEL_UP); });
    // The change of level brings up a window of its own, which is closed so that it does not cover
    // the task view.
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    mgr::ViewMgr().showView(view::TASK, TaskHint{});
    run(1);
    look("tasks-hint");
    tapOn("Button_partners");
    run(0.1);
    EXPECT_EQ(toast(), uiText("CARD_87", {31}));
    EXPECT_TRUE(isOpen(view::TASK));
}

TEST_F(Tasks, AchievementsAreChains) {
    constexpr std::int32_t first = 410301, third = 410303, fourth = 410304;
    // Enough for several steps of the chain at once: when the first is claimed the next is already
    // done, so the badge keeps its number.
    me().earn(money::diamonds, 3200);
    G_GoToView(ViewWay{"ACHIEVEMENTVIEW"});
    waitFor("AchievementView");
    waitFor("achievement");
    run(0.5);
    look("achievements-under-way");
    tapOn("Button_tab_2");
    run(0.5);
    look("achievements-done");
    EXPECT_EQ(entry(first).is_get, TaskEntry::done);
    const std::string waiting = badge("Button_tab_2");
    const std::int64_t diamonds = me().money(money::diamonds);
    Node* row = nullptr;
    // The row is found by its text, so its place in the list does not matter. The search ends only
    // at a match and needs the achievement to be on this tab.
    for (std::size_t at = 0; !row; ++at)
        if (Node* cell = the<TableView>("achievements").cell(at);
            cell->find<Label>("what")->text() == conf::achieve().getItem(first)->des)
            row = cell;
    tapIn(row, "claim");
    waitUntil([] { return entry(first).is_get == TaskEntry::claimed; }, "the award");
    EXPECT_EQ(me().money(money::diamonds), diamonds + conf::achieve().getItem(first)->award.amount);
    run(1);
    look("achievements-claimed");
    EXPECT_EQ(badge("Button_tab_2"), waiting) << "the next one of the chain is done, too";

    // Counts instead of calling entry(), which fails for an id that is not listed.
    const auto listed = [](std::int32_t id) {
        return std::ranges::count(cache::Taskinfo().getAchievement(), id, &TaskEntry::taskId);
    };
    // Handed straight to the cache, past the server. The message names just the step at which the
    // chain stands; the cache fills in the first one with its 500 and leaves out the fourth, which
    // is still to come.
    cache::Taskinfo().keeptaskAchievement({{{third, 2000, TaskEntry::underWay}}});
    EXPECT_EQ(entry(first).pass, 500);
    EXPECT_EQ(entry(third).pass, 2000);
    EXPECT_EQ(listed(fourth), 0);
    // A chain that the message does not name counts as finished, so its fourth step is now listed,
    // and as claimed.
    cache::Taskinfo().keeptaskAchievement({});
    EXPECT_EQ(entry(fourth).is_get, TaskEntry::claimed) << "a finished chain";
}

}  // namespace
