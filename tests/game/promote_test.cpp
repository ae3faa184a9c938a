/*
 * Plays the growth of cards by touch, from levels and evolution to the last form, and compares
 * what the screens promise with what the server holds afterwards. The fixture writes the wanted
 * state into the server's pack, has it reckoned, enters the game and waits until the card has
 * arrived there; only then can a screen be opened on it. From then on the tests tap, wait for the
 * cached card to change and let the shows run out before they compare. Promises have to be read
 * before the confirming tap, because the same rows show the new state later. Some tests also cut
 * the line, where the game must end up with the state the server has.
 */
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/trips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tips.hpp"
#include "game/screens/workshop.hpp"
#include "message/card_growth.hpp"
#include "message/rules/experience.hpp"
#include "message/rules/growth.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;
using property_index::LV;

// The sums below rest on what the stones are worth: a tale gives 500 experience and a saga 128000.
// The witch is the card that the helpers take when none is named.
constexpr ItemId witch = 231005003, tinder = 221033001, spark = 221033002, flame = 221033003, tale = 221061001,
                 saga = 221065001;

class Promote : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // Finds the first item with that id, so of several copies it is the earliest in the pack.
    // There must be one, for the result is dereferenced unchecked.
    PackItem& onServer(ItemId id) { return *std::ranges::find(me().state<Pack>().items, id, &PackItem::mId); }
    // The card as the game knows it, which can lag behind onServer. It is null until the card has
    // arrived among the equipped ones, so wait for it before dereferencing. Each call looks again,
    // which is why the waits call it anew.
    static std::shared_ptr<PackItem> card(ItemId id = witch) {
        const PackItems cards = cache::Pack().getEquipCards();
        const auto found = std::ranges::find(cards, id, &PackItem::mId);
        return found == cards.end() ? nullptr : *found;
    }

    // In the place of the second fighter, grown as far as that.
    void enterWith(ItemId id, const PropertyMap& growth) {
        me().give(id, 1);
        PackItem& own = onServer(id);
        // Slot and cell are both exchanged with the fighter in slot 2, so that no two cards claim
        // the same place and the other one gets whatever the new card had.
        for (PackItem& other : me().state<Pack>().items)
            if (&other != &own && other.property(TEAM_SLOT) == 2)
                for (const std::int32_t place : {TEAM_SLOT, GRID_CELL})
                    std::swap(own.propertys[place], other.propertys[place]);
        for (const auto& [property, value] : growth) own.propertys[property] = value;
        // Properties were written by hand, so the values have to be reckoned again before the game
        // is entered.
        reckon(me());
        enterGame();
        waitUntil([id] { return card(id) != nullptr; }, "the card");
    }
    // At that level, with these things, before the screen of one of his cards.
    void enter(std::int64_t level, const ItemEntries& bag, int page, const PropertyMap& growth = {}) {
        createRole();
        me().setProperty(LV, level);
        for (const auto& [id, value] : growth) onServer(witch).propertys[id] = value;
        reckon(me(), onServer(witch));
        me().give(tinder, 9000);
        for (const ItemEntry& item : bag) me().give(item.mId, item.amount);
        enterGame();
        waitUntil([] { return card() != nullptr; }, "the card");
        open(page);
    }
    // Passes on the card from the cache, so it has to be there already. The half second lets the
    // view finish opening.
    void open(int page) {
        mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card(), page});
        run(0.5);
    }

    std::string line(const char* lines, int number, const char* part) {
        return the(lines).find(text("line_", number))->find<Label>(part)->text();
    }
    // What the screen promises of life, attack and defence, or else how they are.
    std::vector<std::string> promised(const char* lines, int first) {
        std::vector<std::string> all;
        // Three rows in the order life, attack, defence. An empty "next" means that this value
        // does not change, so its present one is the promise. Level rows are read from 2, because
        // row 1 holds the level itself; evolution rows are read from 1.
        for (int number = first; number < first + 3; ++number) {
            const std::string next = line(lines, number, "next");
            all.push_back(next.empty() ? line(lines, number, "now") : next);
        }
        return all;
    }
    // In the same order as promised() and equally as text, so the two lists can be compared
    // directly. It speaks of the witch only.
    std::vector<std::string> worth() {  // as the server has it
        const PropertyMap values = worthOf(onServer(witch));
        return {toText(valueIn(values, 105)), toText(valueIn(values, 102)), toText(valueIn(values, 103))};
    }
    // Parts have the same names in each row, so the row is picked first and the part sought inside
    // it. The row must be loaded, and the short run before gives the list time to be laid out.
    void tapIn(const char* list, std::size_t row, std::string_view part) {
        run(0.2);
        engine().tap(the<TableView>(list).cell(row)->seek(part)->worldBox().centre());
        run(0.1);
    }
    // Places count from 0. The items of a step come first and the spare cards after them, so with
    // two items the cards are at place 2.
    void tapMaterial(std::size_t place) {
        run(0.2);
        engine().tap(the<ListView>("materials").row(place)->find("Button_frame")->worldBox().centre());
        run(0.4);
    }
    // Ends in one of two states. If a new form is being shown, it returns with the curtain still
    // down and liftCurtain() has to follow; otherwise it waits until the message about the power
    // has gone, which could cover the next tap.
    void afterShow() {
        run(2.6);
        if (sees(uiText("LEVEL_UP_GO_ON"))) return;
        waitUntil([] { return !isOpen(view::POWER_CHANGE); }, "the power to be told");
    }
    void liftCurtain() {
        waitFor(uiText("LEVEL_UP_GO_ON"));
        // A touch on the open screen, not on the words, is what ends the show.
        engine().tap({320, 300});
        run(0.3);
    }
};

// Also when the line-up was never opened, and he has leafed on since.
TEST_F(Promote, IsWhereATripForAMaterialEnds) {
    constexpr ItemId bunny = 231005001;
    createRole();
    enterWith(bunny, {});
    open(1);
    // Leafs away from the card the screen was opened with, so that coming back to the first one
    // would be noticed.
    tapOn("Button_right");
    run(0.3);
    ASSERT_EQ(textOf("Text_name"), conf::Item().getName(bunny));
    // The way back has to be noted while the screen is still open, before the scene changes.
    // Leaving the battle then follows it.
    cache::Material().setGoView(GoView{.back = whereWeAre()});
    mgr::SceneMgr().LoadingScene(scene::ROLE);
    run(0.1);
    leaveBattle({.type = fight_vs_type::copy}, false);
    waitFor("SpirteLvUpView");
    run(0.3);
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(bunny));
    EXPECT_TRUE(isOpen(view::MAIN)) << "below it";
}

// One card, by touches alone, as far as it goes: what is promised is what comes.
TEST_F(Promote, FromTheFirstLevelToTheLastStep) {
    enter(80, {{saga, 60}, {spark, 60000}, {flame, 3000}, {231005001, 24}}, 1);
    me().earn(money::gold, 10'000'000);
    run(0.3);
    look("promote_level");
    tapOn("Button_onekey");
    waitFor("SpriteOnekeyLvUpView");
    // Twenty times five is 100 levels, more than the 79 between level 1 and the player's 80, so
    // the choice has to stop at the top by itself.
    for (int press = 0; press < 20; ++press) tapOn("Button_5");
    look("promote_onekey");
    std::vector<std::string> expected = promised("lines_level", 2);
    tapOn("Button_sure");
    waitUntil([&] { return levelOf(*card()) == 80; }, "the level");
    run(0.3);
    look("promote_level_burst");
    afterShow();
    EXPECT_EQ(worth(), expected);
    // At the top no row has a "next" any more, so this reads the present values, and they must be
    // those promised before.
    EXPECT_EQ(promised("lines_level", 2), expected);
    look("promote_level_top");

    tapOn("Button_growth_2");
    run(0.4);
    look("promote_evolution");
    // Ten steps, the breakthrough as the eleventh and ten more make 21. The card then stands at
    // stage 1 with evolution 10, which is 1 * 11 + 10.
    for (std::int64_t step = 1; step <= 21; ++step) {
        // Asked before the step is taken, since afterwards the card would name the cost of the
        // next one.
        const StepCost cost = *stepCost(*card());
        if (cost.spareCards > 0) {
            if (step == 3) look("promote_evolution_cards");
            // The place after the last item belongs to the spare cards. As many are ticked, from
            // the top, as the step asks for.
            tapMaterial(cost.items.size());
            for (std::int32_t one = 0; one < cost.spareCards; ++one)
                tapIn("ListView", static_cast<std::size_t>(one), "CheckBox");
            if (step == 3) look("promote_pick");
            tapOn(uiText("SURE"));
            run(0.4);
        }
        expected = promised("lines_evolution", 1);
        // Taken after the cards were chosen and just before the tap, so the difference is the cost
        // of this step alone.
        const std::int64_t gold = me().money(money::gold), sparks = me().held(spark);
        tapOn("Button_evolve");
        waitUntil([&] { return evolutionOf(*card()) == step; }, text("step ", step));
        if (step == 1) look("promote_evolution_flight");
        EXPECT_EQ(me().money(money::gold), gold - cost.gold);
        // Not every step has sparks as its first item, and the count can only be compared where it
        // does.
        if (cost.items[0].mId == spark) { EXPECT_EQ(me().held(spark), sparks - cost.items[0].amount); }
        afterShow();
        // The breakthrough brings a new form, so the afterShow() above came back with the curtain
        // down. Once it is lifted the power is told, which needs a second wait.
        if (step == 11) {
            look("promote_breakthrough");
            waitFor(uiText("LEVEL_UP_GO_ON"));
            look("promote_new_form");
            liftCurtain();
            afterShow();
        }
        // Stops at the first wrong step, since the later ones build on it.
        ASSERT_EQ(worth(), expected) << "after step " << step;
    }
    EXPECT_EQ(onServer(witch).property(STAGE), 1);
    EXPECT_EQ(onServer(witch).property(EVOLUTION), 10);
    EXPECT_TRUE(sees("Panel_perfect"));
    look("promote_perfect");
}

TEST_F(Promote, StonesAreChosenAndEaten) {
    enter(60, {{tale, 12}, {saga, 3}}, 1);
    tapOn("Button_auto");
    run(0.3);
    EXPECT_TRUE(sees("Button_up"));
    EXPECT_EQ(textOf("Text_added"), "+2500") << "five of the smallest";
    look("promote_level_filled");

    tapOn("slot_1");
    waitFor("DevourMaterialListView");
    EXPECT_EQ(textOf("Text_sum"), "2500");
    look("promote_stones");
    // A tap on the name only tells about the stone and leaves the choice alone, so the sum stays
    // at 2500. Only the box changes it.
    tapIn("ListView", 0, "Text_name");
    EXPECT_TRUE(sees(uiText("DEVOUR_DEC5")));
    EXPECT_EQ(textOf("Text_sum"), "2500");
    // One tale less makes 2500 - 500 = 2000, and the saga ticked next adds 128000, which makes
    // 130000.
    tapIn("ListView", 0, "CheckBox");
    EXPECT_EQ(textOf("Text_sum"), "2000");
    tapIn("ListView", 1, "CheckBox");
    EXPECT_EQ(textOf("Text_sum"), "130000");
    tapOn("Button_sure");
    run(0.4);
    const std::vector<std::string> expected = promised("lines_level", 2);
    // Kept before the stones are eaten: the level promised here must stand in the "now" column
    // afterwards.
    const std::string level = line("lines_level", 1, "next");
    tapOn("Button_up");
    run(0.5);
    look("promote_stones_fly");
    waitUntil([&] { return levelOf(*card()) > 1; }, "the level");
    afterShow();
    EXPECT_EQ(worth(), expected);
    EXPECT_EQ(line("lines_level", 1, "now"), level);
    look("promote_level_partly");
    // Four tales and one saga were eaten: 12 - 4 = 8 and 3 - 1 = 2. The tale that was unticked is
    // still there.
    EXPECT_EQ(me().held(tale), 8);
    EXPECT_EQ(me().held(saga), 2);

    tapOn("Button_auto");
    tapOn("slot_1");
    waitFor("DevourMaterialListView");
    tapOn("Button_close");
    run(0.4);
    EXPECT_TRUE(sees("Button_auto")) << "who closes the list wants none of them";
}

TEST_F(Promote, OnlyLevelsThatTheStonesReach) {
    enter(60, {{tale, 40}}, 1);
    // Forty tales give 20000 experience. What that reaches, limited to level 60, less the level 1
    // the card already has, is the highest number that may be chosen.
    const std::int64_t most = levelOf(fed(*card(), 40 * 500, 60)) - 1;
    ASSERT_GT(most, 1);
    tapOn("Button_onekey");
    waitFor("SpriteOnekeyLvUpView");
    tapOn("Button_-1");
    EXPECT_EQ(toast(), uiText("PET_DEC_39"));
    // Five more would go past what the stones reach. The count is cut to the most that is possible
    // and a message says so.
    tapOn("Button_5");
    EXPECT_EQ(toast(), uiText("PET_DEC_38"));
    EXPECT_EQ(textOf("Text_count"), toText(most));
    tapOn("Button_cancel");
    run(0.4);
    EXPECT_EQ(line("lines_level", 1, "next"), "") << "nothing is promised any more";
    // Taken away on the server while the screen is open. The button must go by what is left now
    // and lead to where stones are found.
    me().take(tale, 40);
    run(0.3);
    tapOn("Button_onekey");
    EXPECT_EQ(toast(), uiText("PET_DEC_37"));
    EXPECT_TRUE(sees(conf::Item().getName(221062001))) << "where stones are got";
}

TEST_F(Promote, NobodyGrowsOlderThanThePlayer) {
    enter(10, {{saga, 5}}, 1);
    // The card may not pass the player's level 10. One saga already gives more than that takes, so
    // filling stops after the first slot.
    tapOn("Button_auto");
    run(0.3);
    EXPECT_EQ(textOf("Text_added"), "+128000") << "one is more than enough";
    engine().tap(the("slot_2").worldBox().centre());
    run(0.3);
    EXPECT_FALSE(isOpen(view::DEVOUR_MATERIAL)) << "there is no use for more";
    tapOn("Button_up");
    waitUntil([] { return levelOf(*card()) == 10; }, "the level");
    afterShow();
    // At the player's level each of these three ways to feed the card has to end in the same
    // question, so one list covers them.
    for (const char* button : {"Button_auto", "Button_onekey", "fighter"}) {
        tapOn(button);
        waitFor(uiText("SPRITELV_UP_DEC1"));
        tapOn(uiText("SURE"));
        run(0.3);
    }
}

// Nobody offers them so far.
TEST_F(Promote, OtherCardsGiveExperienceToo) {
    createRole();
    me().setProperty(LV, 60);
    const ItemId others[]{231002001, 231005001, 231005002};
    for (const ItemId other : others) me().give(other, 1);
    // The third card has levels of its own, which is what sets it apart from the second when it is
    // ticked.
    onServer(231005002).propertys[LV] = 5;
    enterGame();
    waitUntil([] { return card() != nullptr; }, "the card");
    PackItems offered;
    // Keeps the order of others, so row 0 is taken without a question, row 1 asks first, and row 2
    // must have its growth taken back before it can be eaten.
    for (const ItemId other : others) offered.push_back(cache::Pack().getIteminfoByMid(pack_type::SPRITE, other));
    std::vector<std::int32_t> chosen;
    mgr::ViewMgr().showView(
        view::DEVOUR_MATERIAL,
        FoodWanted{.card = *card(), .cards = offered, .done = [&](const auto& all) { chosen = all; }});
    tapIn("ListView", 0, "CheckBox");
    tapIn("ListView", 1, "CheckBox");
    waitUntil([] { return isOpen(view::TIPS); }, "the question");
    look("promote_rare_food");
    // Cancelling leaves the box empty, so the same card can be ticked once more below and accepted
    // then.
    tapOn(uiText("CANCEL"));
    tapIn("ListView", 2, "CheckBox");
    waitFor(uiText("COMPOSE_CARD_SURE"));
    tapOn(uiText("CANCEL"));
    tapIn("ListView", 1, "CheckBox");
    tapOn(uiText("SURE"));
    look("promote_cards_as_food");
    tapOn("Button_sure");
    // The callback gets places in the pack, not item ids, and the card refused in row 2 is not
    // among them.
    EXPECT_EQ(chosen, (std::vector{offered[0]->index, offered[1]->index}));

    mgr::ViewMgr().showView(view::DEVOUR_MATERIAL, FoodWanted{.card = *card(), .cards = offered});
    // This time the question is accepted. It leads away to where growth is taken back, and the
    // list has to close on the way.
    tapIn("ListView", 2, "CheckBox");
    tapOn(uiText("COMPOSE_CARD_SURE"));
    waitUntil([] { return isOpen(view::TUIVIEW); }, "the way back");
    EXPECT_FALSE(isOpen(view::DEVOUR_MATERIAL));
    EXPECT_EQ(the("now").find<Label>("level")->text(), uiText("TUIHUA_DENGJI", {5}));
}

TEST_F(Promote, WhoHasHeardEnoughGrowsAtOnce) {
    // The 500 of a single tale would not carry her from level 5 past 8. The 100000 she has saved
    // up count as well, so several levels come at once.
    enter(60, {{tale, 1}}, 1, {{LV, 5}, {property_index::EXP, 100'000}});
    tapOn("Button_auto");
    run(0.3);
    tapOn("Button_up");
    waitUntil([this] { return onServer(witch).property(LV) > 8; }, "several levels");
    afterShow();
    EXPECT_EQ(me().held(tale), 0);

    tapOn("Button_onekey");  // nothing is left: one answer is enough
    run(0.5);
    EXPECT_TRUE(isOpen(view::PRO_TIPS));
    EXPECT_FALSE(isOpen(view::ONEKEYLVUP) || isOpen(view::TIPS));
}

// --- evolution ---

TEST_F(Promote, WhatIsMissingIsNamed) {
    // After evolution 2 the next step asks for a spare card besides the stones. None is held yet,
    // so the tap leads to where cards are found.
    enter(60, {{spark, 100}}, 2, {{LV, 30}, {EVOLUTION, 2}});
    me().earn(money::gold, 1'000'000);
    tapOn("Button_evolve");
    waitFor("PetTips6");
    look("promote_source");
    mgr::ViewMgr().closeView(view::COLOR_GOVIEW);

    for (int one = 0; one < 2; ++one) me().give(231005001, 1);
    // The card given last is taken to be at the end of the pack. It is grown to level 20, so that
    // one spare card is plain and the other would lose something.
    PackItem& grown = me().state<Pack>().items.back();
    grown.propertys[LV] = 20;
    reckon(me(), grown);
    run(0.4);
    // Cards are there now, but none is chosen: this gives a message and not the way to a source.
    tapOn("Button_evolve");
    EXPECT_EQ(toast(), uiText("CARD_82"));
    tapMaterial(2);
    tapIn("ListView", 1, "CheckBox");
    waitFor(uiText("COMPOSE_CARD_SURE"));
    look("promote_grown");
    tapOn(uiText("CANCEL"));
    run(0.3);
    // Whoever cancels the question has chosen nothing, so the count has to stay at 0.
    EXPECT_EQ(textOf("Text_count"), "0/1");
    look("promote_grown_stays");
    tapIn("ListView", 0, "CheckBox");
    tapOn("Button_sure");
    run(0.4);
    // The order of the checks shows here: only with a card chosen do the 100 sparks turn out to be
    // the next thing missing.
    tapOn("Button_evolve");
    run(0.4);
    EXPECT_TRUE(isOpen(view::PRO_TIPS)) << "too few stones";
    mgr::ViewMgr().closeView(view::PRO_TIPS);

    me().give(spark, 1000);
    // Evolution 10 puts the breakthrough next. It asks for level 40 and she is at 30, so the
    // screen names the level instead of a cost.
    onServer(witch).propertys[EVOLUTION] = 10;
    reckon(me(), onServer(witch));
    run(0.4);
    EXPECT_EQ(textOf("Text_needed"), uiText("CARD_83", {40}));
    look("promote_too_young");
}

TEST_F(Promote, IsReachedFromTheLineUpAndLeafsThroughIt) {
    constexpr ItemId bunny = 231005001;
    createRole();
    enterWith(bunny, {});
    tapOn("Button_page_2");
    waitFor("FormationView");
    run(0.8);
    tapOn("pages");
    waitFor("PetDetailView");
    run(0.4);
    tapOn("Button_5_0");
    waitFor("SpirteLvUpView");
    run(0.4);
    EXPECT_TRUE(sees("Panel_step"));
    EXPECT_TRUE(isOpen(view::HEAD));
    const std::string first = textOf("Text_before"), second = conf::Item().getName(bunny);
    const auto swipe = [this](float way) {
        const Point from = the("Panel_2").worldBox().centre();
        engine().touch(TouchPhase::began, from);
        engine().touch(TouchPhase::moved, from + Point{way, 0});
        engine().touch(TouchPhase::ended, from + Point{way, 0});
        run(0.5);
    };
    // The limit lies between these two: a way of 9 still counts as holding still, a way of 10
    // leafs on.
    swipe(9);
    EXPECT_EQ(textOf("Text_before"), first) << "he only held still";
    swipe(10);
    EXPECT_EQ(textOf("Text_before"), second);
    tapOn("Button_right");
    run(0.3);
    EXPECT_EQ(textOf("Text_before"), first) << "around the end, past those who cannot grow";
    // Both leave the line-up on the server while the screen is open. Without the witch the bunny
    // must be shown; once the bunny is gone too, the panel for nobody appears, though others who
    // cannot grow are still in the team.
    for (const ItemId leaving : {witch, bunny}) {
        onServer(leaving).propertys[TEAM_SLOT] = 0;
        reckon(me(), onServer(leaving));
        run(0.3);
        EXPECT_EQ(sees("Panel_nobody"), leaving == bunny) << "who is left is shown";
    }
    look("promote_nobody");
    tapOn("Button_close");
    run(0.3);
    EXPECT_FALSE(isOpen(view::PROMOTE_LV) || isOpen(view::HEAD)) << "the line-up does without the head bar";
}

TEST_F(Promote, MoreStonesAndMoreCardsAreToBeHad) {
    enter(60, {}, 1);
    std::vector<bool> answers;
    // Twelve stones for 60000 come to 5000 each. The callback is told whether the box was ticked,
    // once for each confirmation, so false comes before true.
    mgr::ViewMgr().showView(view::ONEKEYLVUP_BUY,
                            StonePurchase{221062001, 12, [&](bool ticked) { answers.push_back(ticked); }});
    EXPECT_EQ(textOf("Text_cost"), "60000");
    tapOn("Button_sure");
    tapOn("CheckBox");
    tapOn("Button_sure");
    EXPECT_EQ(answers, (std::vector{false, true})) << "it stays until he has had enough";
    tapOn("Button_cancel");
    mgr::ViewMgr().showView(view::COLOR_GOVIEW);
    tapOn("半盏灯酒馆");
    waitUntil([] { return isOpen(view::LUCKYDRAW); }, "the tavern");
    EXPECT_FALSE(isOpen(view::COLOR_GOVIEW) || isOpen(view::PROMOTE_LV));
}

TEST_F(Promote, LeadsToWhereGrowthIsTakenBack) {
    // She needs some growth, or there would be nothing to take back. Her life value is looked for
    // in the workshop to make sure that it shows this card and no other.
    enter(60, {}, 1, {{LV, 30}, {EVOLUTION, 1}});
    tapOn("Button_back");
    waitUntil([] { return isOpen(view::FENJIE_TOP); }, "the workshop");
    EXPECT_FALSE(isOpen(view::PROMOTE_LV));
    EXPECT_TRUE(sees(worth().front())) << "with that card";
    look("promote_back");
}

// The line breaks when everything is given and nothing has come.
TEST_F(Promote, ALostLineLeavesNothingHalfDone) {
    enter(60, {{spark, 1000}}, 2);
    me().earn(money::gold, 1'000'000);
    run(0.3);
    tapOn("Button_evolve");
    // Cut at once after the tap, so the step may or may not have been taken. The test therefore
    // asks the server how far she is and does not assume a number.
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the line");
    run(1.5);
    const std::int64_t step = onServer(witch).property(EVOLUTION);
    EXPECT_EQ(card()->property(EVOLUTION), step);
    EXPECT_EQ(promised("lines_evolution", 1).size(), 3U);
    tapOn("Button_evolve");
    waitUntil([&] { return card()->property(EVOLUTION) == step + 1; }, "the next step");
    afterShow();
}

// --- the last form ---

class LastForms : public Promote {
protected:
    // The dragon is what turns into the day, and the crown is gear that a later step of the day
    // asks for.
    static constexpr ItemId dragon = 231007001, day = 231008001, crown = 112027001;
};

TEST_F(LastForms, ABeginningForWhoHasSeenTheRoad) {
    createRole();
    me().setProperty(LV, 90);
    enterWith(dragon, {{LV, 90}, {STAGE, 3}, {EVOLUTION, 10}});
    mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card(dragon), 2});
    run(0.5);
    tapOn("Button_last");
    waitUntil([] { return isOpen(view::SPRITE7SCAD) && !isOpen(view::PROMOTE_LV); }, "what he can still become");
    run(0.5);
    look("promote_last_form");
    tapOn("Button_preview");
    waitFor("PetDetailView");
    mgr::ViewMgr().closeView(view::PETDETAIL);
    // The deed is not done yet, so the start is refused and the button must keep its words.
    tapOn("Button_start");
    waitUntil([this] { return !toast().empty(); }, "a refusal");
    EXPECT_EQ(textOf("Button_start"), uiText("DUI_DEC_87"));

    // Reported straight to the server in place of a battle. The same button has to work now
    // without the view being opened again.
    happened(me(), Deed::stageWon, 1, 203010);
    const std::int64_t power = me().property(property_index::POWER);
    tapOn("Button_start");
    waitUntil([] { return card(day) != nullptr; }, "the new form");
    EXPECT_GT(me().property(property_index::POWER), power) << "it keeps what evolution had given it";
    waitFor(uiText("LEVEL_UP_GO_ON"));
    look("promote_last_form_taken");
    liftCurtain();
    look("promote_last_form_alone");
    tapOn(uiText("RES_RES_03"));
    waitFor("SpirteLvUpView");
    EXPECT_FALSE(isOpen(view::SPRITE7SCAD));
    run(0.5);
    EXPECT_TRUE(sees("Panel_step"));
    look("promote_last_form_grows");
}

TEST_F(LastForms, BeginOnceWhereTheAnswerIsLost) {
    createRole();
    me().setProperty(LV, 90);
    happened(me(), Deed::stageWon, 1, 203010);
    enterWith(dragon, {{LV, 90}, {STAGE, 3}, {EVOLUTION, 10}});
    mgr::ViewMgr().showView(view::SPRITE7SCAD, LastForm{*card(dragon)});
    // The change has happened although its answer is lost, so the game learns of the new form only
    // after coming back. The second tap must then show it instead of asking for another change.
    loseAnswer([this] { tapOn("Button_start"); });
    waitUntil([] { return card(day) != nullptr; }, "the new form");
    tapOn("Button_start");
    waitFor(uiText("LEVEL_UP_GO_ON"));
    // A new form begins at evolution 0, and the second tap must not have moved it on.
    EXPECT_EQ(card(day)->property(EVOLUTION), 0);
}

TEST_F(LastForms, AsksForGearAndForWhoItWas) {
    createRole();
    me().setProperty(LV, 90);
    me().earn(money::gold, 10'000'000);
    // Replaces all properties of the newest piece. The change has to be reported, because it is
    // made after the piece was given and at times while the game is running.
    const auto forge = [this](std::int64_t strengthened) {
        me().give(crown, 1);
        PackItem& piece = me().state<Pack>().items.back();
        piece.propertys = {{STRENGTHEN, strengthened}, {REFINE, 5}};
        me().changed(piece);
    };
    // Strengthened to 20, this crown is short of the 40 that is asked for. The second one, with
    // 45, passes.
    forge(20);
    me().give(dragon, 1);
    me().give(spark, 100'000);
    // At evolution 9 the next step is the tenth, which wants a crown and a dragon as well as
    // stones.
    enterWith(day, {{LV, 90}, {EVOLUTION, 9}});
    mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card(day), 2});
    run(0.5);
    tapOn("Button_evolve");
    EXPECT_EQ(toast(), uiText("NO_ENOUGH_ITEM"));
    look("promote_last_materials");
    // Place 1 is the gear and place 2 the former card. With only the weak crown the list is empty
    // and says what is wanted.
    tapMaterial(1);
    EXPECT_TRUE(sees(uiText("PROMOTE_NO_GEAR", {5, 40})));
    look("promote_last_no_gear");
    tapOn("Button_close");
    forge(45);
    run(0.5);
    tapMaterial(1);
    EXPECT_EQ(the<TableView>("ListView").cell(1), nullptr) << "only one of them has come far enough";
    look("promote_last_gear");
    tapIn("ListView", 0, "CheckBox");
    tapOn("Button_sure");
    tapMaterial(2);
    tapIn("ListView", 0, "CheckBox");
    tapOn("Button_sure");
    run(0.5);
    look("promote_last_given");
    tapOn("Button_evolve");
    waitUntil([] { return card(day)->property(EVOLUTION) == 10; }, "the tenth step");
    run(3);
    EXPECT_TRUE(isOpen(view::PACKGETITEM)) << "what had been spent on the gear comes back";
    look("promote_returned");
    tapOn(uiText("SURE"));
    waitFor("PowerChange");
}

}  // namespace
