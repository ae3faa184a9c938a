// What follows a battle: the screens of victory and defeat, and the way back.
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/battles.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tips.hpp"
#include "message/adventure.hpp"
#include "message/campaign.hpp"
#include "message/city_war.hpp"
#include "message/duel_ladder.hpp"
#include "message/duels.hpp"
#include "message/faction_war.hpp"
#include "message/guild_dungeon.hpp"
#include "message/islands.hpp"
#include "message/plunder.hpp"
#include "message/rebels.hpp"
#include "message/world_boss.hpp"
#include "support/play.hpp"

namespace {

using Type = fight_vs_type;

// A mode for these tests: opponents can be fought again.
constexpr auto duel = static_cast<Type>(19);
// The answer of the mode above. The number of attempts travels with the battle and comes back
// through replyOf when the result is asked for.
struct Duel {
    FightReport fightReport;
    std::int32_t attempts{};
};
// The value itself is not used. Initialising it registers the mode before main runs, so it is
// there for every test here.
const bool mode =
    addBattleMode(duel, {.result = [](const FightData& battle,
                                      bool) { return BattleResult{.attemptsLeft = replyOf<Duel>(battle).attempts}; },
                         .again = [](const FightData&) { startBattle(FightReplayAsk{}); },
                         .compare = [](const FightData&) {}});

// The order matters: tests pick from this list by index, and the order of the spoils of a stage is
// checked against it.
const ItemEntries things{{221011001, 5}, {221061001, 12}, {231005003, 1},
                         {221015001, 2}, {221023061, 1},  {112013001, 1}};

// Takes a battle from its reply to its end screen and back to the main scene. Tests call fight
// with a reply that carries a report, look at the screen, and leave through touch or back.
struct BattleEnd : Play {
    void SetUp() override {
        enterGame();
        run(0.5);
    }

    FightReport report(std::int32_t start) {
        const FightRules& rules = server.fights;
        FightReport fought = rules.resolve(rules.lineUpOf(1, {631700101, 631500201, 631400301, 631300101}),
                                           rules.lineUpOf(2, {631300301, 631300201}), 1);
        // The battle is really fought out, but its outcome is overwritten so that a test can
        // choose it: 1, 2 and 3 lead to the screen of victory, -1 and -2 to that of defeat.
        fought.start = start;
        return fought;
    }
    // To the screen at its end.
    template <class Reply>
    void fight(const Reply& reply, Type type) {
        battleCame(reply, type);
        // The fighter in slot 11 shows that the battle is on the stage. Skipping comes after that,
        // since before it there is no battle to end.
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        mgr::Fight().jumpFight();
        waitUntil([] { return mgr::ViewMgr().get(view::FIGHT_WIN) || mgr::ViewMgr().get(view::FIGHT_OVER); });
    }
    void touch() {
        engine().tap({screenSize.width / 2, 20});
        run(0.1);
    }
    void back() {
        // A touch before this prompt does not leave the screen, so waiting for it is part of going
        // back.
        waitFor(uiText("LEVEL_UP_GO_ON"));
        touch();
        waitForScene(scene::MAIN);
        run(0.5);
    }
};

TEST_F(BattleEnd, AVictoryIsSeenBeforeItCanBeLeft) {
    fight(RebelFightReply{.fightReport = report(2), .gotScore = 1234}, Type::rebels);
    // Comes before the prompt and must have no effect.
    touch();
    EXPECT_TRUE(sees("FightWinView"));
    waitFor(uiText("LEVEL_UP_GO_ON"));
    run(1);
    look("win-rebels");
    EXPECT_EQ(textOf("amount"), "1234");
    back();
}

// Every mode shows what it has, and only that.
TEST_F(BattleEnd, EachModeHasItsOwnResult) {
    // Plays one battle to its end, notes which of six parts are seen and returns to the main scene
    // for the next. The parts are compared in the order in which the loop asks for them, so an
    // expectation has to be written as "gains", "things" and not the other way round.
    const auto shows = [&](const char* name, const auto& reply, Type type, std::initializer_list<const char*> parts) {
        SCOPED_TRACE(name);
        fight(reply, type);
        waitUntil([&] { return sees(uiText("LEVEL_UP_GO_ON")) || sees("back"); });
        run(2);
        look(text("end-", name));
        std::vector<std::string> seen;
        for (const char* part : {"gains", "ranks", "words", "things", "cards", "Panel_8"})
            if (sees(part)) seen.push_back(part);
        EXPECT_THAT(seen, testing::ElementsAreArray(parts));
        // While cards are still being turned, a touch does not leave the screen. These six seconds
        // are enough for them to turn over by themselves.
        if (sees("cards")) run(6);
        back();
    };
    const FightReport won = report(3), lost = report(-2);
    shows("guild", GuildFight{won, "98765", 40}, Type::guildCopy, {"gains"});
    shows("guild-lost", GuildFight{lost}, Type::guildCopy, {"Panel_8"});
    shows("replay", FightReplay{won}, Type::bigWorldVideo, {});
    shows("ladder", DuelLadderReplay{lost}, Type::crossVideo, {});
    shows("island", IslandFightReply{won, 2}, Type::dig, {"things"});
    shows("camp", CampReplayReply{won, {.badges = 120, .streak = 4, .endedStreak = 7}}, Type::campVideo,
          {"gains", "words"});
    shows("duel", DuelFightReply{won, 35, 20}, Type::cross, {"gains"});
    shows("duel-lost", DuelFightReply{lost, 5, 10, 1}, Type::cross, {"gains", "Panel_8"});
    shows("boss", BossFightReply{.fightResultList = {{won, 1234567, 88}}}, Type::boss, {"gains", "things"});
    shows("plunder", PlunderFight{won, {{221913001, 1}}, {things[0], things[1], things[2]}}, Type::plunder,
          {"things", "cards"});
    shows("city", CityFightReply{won, 0, 300, 120, 0}, Type::cityWar, {"gains"});
    // A defeat does not imply Panel_8: a lost city shows its gains alone, and the replay of a lost
    // ladder duel shows none of the six parts.
    shows("city-lost", CityFightReply{lost, 0, 300, 10, 900}, Type::cityWar, {"gains"});
    ItemEntries found{{221051001, 5000}, {221051012, 12}};
    found.insert(found.end(), things.begin(), things.end());
    shows("encounter", EncounterFightReply{won, found}, Type::encounter, {"gains", "things"});
    shows("contest", FightReplay{won}, Type::contest, {"words"});
}

TEST_F(BattleEnd, AStageShowsTheBestOfItsSpoils) {
    StageFightReply reply{.sId = 200101, .exp = 40, .moneyJb = 1200, .moneyZs = 10, .items = things};
    // With these two there are eight entries for six places. The last, 221011003, moves to the
    // front, the five before it keep their order, and the first two, 221011001 and 221061001, are
    // left out.
    reply.items.insert(reply.items.end(), {{221011002, 1}, {221011003, 1}});
    reply.fightReport = report(3);
    fight(reply, Type::copy);
    waitFor(uiText("LEVEL_UP_GO_ON"));
    run(1.5);
    look("end-stage");
    std::vector<ItemId> seen;
    // Cells are recognised by the shown name of an item, so the order found is the order on the
    // screen.
    for (const auto& cell : the("items").children())
        for (const ItemEntry& item : reply.items)
            if (seek(*cell, conf::Item().getName(item.mId))) seen.push_back(item.mId);
    EXPECT_THAT(seen, testing::ElementsAre(221011003, 231005003, 221015001, 221023061, 112013001, 221011002));
    touch();
    waitForScene(scene::MAIN);
}

// Deals three cards after a plunder and follows them by the clock. The first reward is the
// player's own; the other two go to the cards he did not turn.
struct RewardCard : BattleEnd {
    const ItemEntries rewards{things[0], things[1], things[3]};

    void deal() {
        fight(PlunderFight{report(3), {}, rewards}, Type::plunder);
        dealt_ = engine().sceneTime().now();
    }
    // Seconds count from the moment the end screen was there and not from the last call, so the
    // times in a test have to grow.
    void at(double seconds) { run(dealt_ + seconds - engine().sceneTime().now()); }
    // What lies open, card by card; 0: its back is seen.
    std::vector<std::size_t> open() {
        // Each card starts as 0 and gets the number of its reward, from 1, when its front is
        // visible and bears that name.
        std::vector<std::size_t> all;
        for (const auto& card : the("cards").children()) {
            all.push_back(0);
            if (!card->find("front")->visible()) continue;
            for (std::size_t i = 0; i < rewards.size(); ++i)
                if (seek(*card, conf::Item().getName(rewards[i].mId))) all.back() = i + 1;
        }
        return all;
    }

private:
    double dealt_{};
};

TEST_F(RewardCard, TurnsOverByItselfAfterAWhile) {
    deal();
    // At 3.8 seconds nothing has turned; by 4.6 the middle card shows the player's reward, and by
    // 5.6 the others show the second and third from left to right. A touch at 5.6 still comes too
    // early, one after 6.2 leaves.
    at(3.8);
    EXPECT_THAT(open(), testing::ElementsAre(0, 0, 0));
    at(4.6);
    EXPECT_THAT(open(), testing::ElementsAre(0, 1, 0));
    at(5.6);
    EXPECT_THAT(open(), testing::ElementsAre(2, 1, 3));
    touch();
    EXPECT_TRUE(sees("FightWinView"));
    at(6.2);
    back();
}

TEST_F(RewardCard, IsThePlayersWhicheverHeTurns) {
    deal();
    at(1);
    look("cards");
    // The third card is touched first and so gets reward 1. The touch on the first card comes
    // after the choice and must not turn it; the rest open later as 2 and 3, which gives 2, 3, 1.
    engine().tap(the("cards").children()[2]->worldBox().centre());
    run(0.1);
    engine().tap(the("cards").children()[0]->worldBox().centre());
    at(1.7);
    look("cards-one");
    EXPECT_THAT(open(), testing::ElementsAre(0, 0, 1));
    at(2.7);
    look("cards-all");
    EXPECT_THAT(open(), testing::ElementsAre(2, 3, 1));
}

TEST_F(BattleEnd, ALevelReachedMeanwhileIsCelebratedFirst) {
    // With a battle going on, the new level is not celebrated at once but noted in fightLevelUp.
    // The wait makes sure it is there before the end screen comes.
    cache::Fight().fightState = battle_state::campaign;
    server.player("ann").reachLevel(7);
    waitUntil([] { return cache::Fight().fightLevelUp > 0; });
    fight(Duel{report(1)}, duel);
    waitFor(uiText("LEVEL_UP_GO_ON"));
    touch();
    waitFor("RoleLevelUpView");
    EXPECT_FALSE(sees("FightWinView"));
}

// --- defeat ---

struct Defeat : BattleEnd {
    void lose(std::int32_t attempts) {
        fight(Duel{report(-1), attempts}, duel);
        waitFor(uiText("LEVEL_UP_GO_ON"));
    }
};

TEST_F(Defeat, AgainLeavesTheScreenOnlyWhenTheNewBattleIsThere) {
    lose(1);
    look("lost");
    // Stays bound to the server's entry for this request, so the assignment below changes the next
    // answer without another lookup.
    int& answer = server.trouble.refuse[FightReplayAsk::id] = status::usedUp;
    tapOn("Button_2");
    waitFor(uiText("NO_ENOUGH_COUT"));
    EXPECT_TRUE(sees("FightOverView"));
    answer = 0;  // a battle of nobody
    waitUntil([&] { return !sees(uiText("NO_ENOUGH_COUT")); }, "the toast to go");

    tapOn("Button_2");
    // The new battle has been asked for but is not there yet; a touch in between must not lead
    // back to the main scene.
    touch();
    EXPECT_TRUE(sees("FightOverView"));
    waitUntil([&] { return !sees("FightOverView"); }, "the new battle");
    EXPECT_EQ(mgr::SceneMgr().checkCurScene(), scene::FIGHT);
    EXPECT_FALSE(cache::Fight().isAsked());
}

TEST_F(Defeat, ALostLineLeavesAWayBack) {
    lose(1);
    server.trouble.refuse[FightReplayAsk::id] = 0;  // a battle of nobody
    server.trouble.silent = true;
    tapOn("Button_2");
    waitFor("NetRestTipsView");
    // The line has to answer again before the player confirms, or connecting anew would fail as
    // well.
    server.trouble.silent = false;
    tapOn("sure");
    waitUntil([] { return mgr::NetMgr().isConnect() && !mgr::ViewMgr().get(view::NET_REST_TIPS); }, "a new line");
    EXPECT_TRUE(sees("FightOverView"));
    // The lost request must not block the button: the same tap has to work on the new line.
    tapOn("Button_2");
    waitUntil([&] { return !sees("FightOverView"); }, "the new battle");
}

TEST_F(Defeat, WithoutAttemptsThereIsNoOther) {
    fight(Duel{report(-1)}, duel);
    tapOn("Button_2");
    waitFor(uiText("COPY_TIPS2"));
}

TEST_F(Defeat, ShowsWaysToGrowStronger) {
    // The player was on his way to something when he lost. Choosing to grow stronger drops that
    // goal.
    cache::Material().setGoView(GoView{.zid = 2001});
    lose(0);
    tapOn("ItemAward_2");
    waitForScene(scene::MAIN);
    waitFor("FormationView");
    EXPECT_FALSE(cache::Material().getGoView()) << "the next battle would end there";
    EXPECT_FALSE(sees("SpirteLvUpView")) << "there is nothing to feed anybody with";
}

// Of those who could grow, the youngest.
TEST_F(Defeat, LeadsToWhoeverIsHungry) {
    constexpr ItemId epic = 221065001;
    Player& player = server.player("ann");
    player.reachLevel(5);
    player.give(epic, 1);
    run(0.5);
    // Reaching level 5 opens a screen of its own, which is closed before the battle begins.
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    lose(0);
    look("lost-hungry");
    EXPECT_EQ(badge("ItemAward_2"), "dot");
    // Two touches must open one screen: closing it once has to bring the formation into view.
    tapTwice("ItemAward_2");
    waitFor("SpirteLvUpView");
    tapOn("Button_close");
    waitFor("FormationView");
}

}  // namespace
