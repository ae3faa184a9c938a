// A server that leaves out whatever it may: the player goes on seeing what he knows.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/tower.hpp"
#include "message/guild_red_bags.hpp"
#include "message/guild_tasks.hpp"
#include "message/orchard.hpp"
#include "message/rules/guild.hpp"
#include "message/tower.hpp"
#include "support/play.hpp"

namespace {

// Sends the client replies with most of their fields left at their defaults and checks that it
// does not take the gaps for news. A test enters the game, gives a cache or an open screen
// something to know, lets the player hear sparse replies, and then reads the cache or the screen.
// Some gaps do have a meaning, and tests here cover those as well.
class BriefAnswers : public Play {
protected:
    // The replies go out in the order of the arguments, and only then does the game run, so a
    // check afterwards sees the outcome of the whole batch.
    template <class... Replies>
    void hears(const Replies&... replies) {
        (server.pushToAll(replies), ...);
        run(0.3);
    }
    void open(const ViewName& screen) {
        mgr::ViewMgr().showView(screen);
        run(0.5);
    }
};

TEST_F(BriefAnswers, KeepWhatIsKnown) {
    enterGame();
    cache::Guild().setInfo(GuildInfo{.guildPower = 900, .guildCount = 12});
    // Between them the two empty replies take one member off, 12 to 11, and leave the power at
    // 900.
    hears(ReviewReply{}, DismissReply{});
    EXPECT_EQ(cache::Guild().info()->guildCount, 11);
    EXPECT_EQ(cache::Guild().info()->guildPower, 900);

    ArcaneReply trees;
    trees.typeCostMlMap = {{1, 30}, {2, 12}};
    trees.mfSignMap = {{2, 1}};
    trees.ml = 300;
    ArcaneDoorReply door;
    door.growthLev = 20;
    // The door comes second and names only the growth level, so the costs must outlive it: 30 + 12
    // = 42.
    hears(trees, door);
    EXPECT_EQ(cache::Arcane().getData().growthLev, 20);
    EXPECT_EQ(cache::Arcane().getCostMl(), 42);
    EXPECT_TRUE(cache::Arcane().isOpen(2));
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::charm), 300) << "no push has told it";

    cache::Boss().setData({.curHpPercent = 5000, .attackCount = 2});
    cache::Boss().setBossValue({});
    EXPECT_EQ(cache::Boss().getData().curHpPercent, 5000);
    EXPECT_EQ(cache::Boss().getData().attackCount, 2);
}

TEST_F(BriefAnswers, LeaveScreensAsTheyWere) {
    enterGame();
    open(view::TOWER_SHOP);
    // The 77 has to survive a second reply of the same kind that lacks it.
    hears(TowerGoodsReply{.historyMaxStar = 77}, TowerGoodsReply{}, TowerAwardsReply{});
    EXPECT_TRUE(sees("77"));

    open(view::GUILD_TASK);
    constexpr std::int32_t task = 100001;
    hears(GuildTasksReply{.taskInfos = {{task, 3, GuildTaskEntry::underWay}}, .level = 50},
          GuildTasksReply{.achieveValue = 60, .leftItemList = {{0, guild::chestOpened}}});
    EXPECT_TRUE(sees(guildTables().tasks.find(task)->task_name));
    EXPECT_TRUE(sees("chests"));

    open(view::FRUIT_COMPOSE_PAGE);
    hears(FruitInfoReply{.pageType = 1, .redMap = {{1, 1}, {2, 1}}});
    EXPECT_EQ(badge("Button_tree_2"), "dot");
    // Here a gap is news: the same page without an entry for 2 takes the dot away.
    hears(FruitInfoReply{.pageType = 1});
    EXPECT_EQ(badge("Button_tree_2"), "") << "what isn't named there doesn't wait";
}

TEST_F(BriefAnswers, OpenNoChestThatTheyDoNotName) {
    enterGame();
    cache::Guild().setInfo(GuildInfo{.guildLevel = 9});
    mgr::ViewMgr().showView(view::GUILD_REDBAG);
    // Places count from 0 in the map and from 1 on the screen, so entry 0 opens chest_1 only.
    hears(SendGuildBagReply{}, WelfareReply{.curSendNum = 30, .awardStateMap = {{0, guild::chestWaits}}});
    EXPECT_EQ(cache::Guild().info()->guildLevel, 9) << "he has only looked";
    tapOn("tab_3");
    for (const auto& [place, opens] : {std::pair("chest_1", true), {"chest_2", false}}) {
        tapOn(place);
        run(0.5);
        EXPECT_EQ(the("Button_get").touchable(), opens) << place;
        mgr::ViewMgr().closeOpen({view::GUILD_REDBAG_WELFARE});
    }
}

}  // namespace
