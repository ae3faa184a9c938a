// Places of the line-up awaken, hole by hole, by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/trips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/awakening.hpp"
#include "message/rules/awakening.hpp"
#include "server/awakening.hpp"
#include "server/campaign.hpp"
#include "support/play.hpp"

namespace {

// Ids in a row: simple(3) is 710101003.
constexpr ItemId simple(int number) { return 710101000 + number; }
constexpr ItemId bookmark = 710102001, dusk = 710103001;  // of two each of the first three; of three such

// Materials and gold are given on the server, and place 1 of the line-up is awakened by touches.
// All holes of a level are filled first; then Button_awaken raises the level, and the next one
// starts with empty holes.
class Awakening : public Play {
protected:
    // An existing role is kept, so a test can create it and win stages first. The player is made
    // ready before enterGame(), and the formation is opened only when the line-up's cards are in
    // the cache. It is done when the screen shows the level asked for.
    void open(std::int32_t level, const ItemEntries& materials, std::int64_t playerLevel = 95) {
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperty(property_index::LV, playerLevel);
        me().earn(money::gold, 100'000'000);
        if (level > 0) awakenTo(me(), 1, level);
        for (const ItemEntry& material : materials) me().give(material.mId, material.amount);
        enterGame();
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the line-up");
        tapOn("Button_page_2");
        waitFor("FormationView");
        run(0.8);
        tapOn("Button_awaken");
        waitFor("JueXingMian");
        waitFor(uiText("RES_TEAM_67") + toText(level));
    }
    Player& me() { return server.player("ann"); }
    void touchHole(int hole) {
        run(0.2);
        engine().tap(the(text("hole_", hole)).find("frame")->worldBox().centre());
        waitFor("JuXinCaiLiaoItem");
    }
    void fill(int hole) {
        touchHole(hole);
        tapOn(uiText("RES_TEAM_80"));
        // Two signs are needed: the window has closed and the hole has lost its mark. The first
        // alone would not tell that the hole was filled.
        waitUntil([&] { return !sees("JuXinCaiLiaoItem") && !the(text("hole_", hole)).find("mark")->visible(); },
                  "the hole");
    }
    // The level is the one the place has now; its holes lead to level + 1. Each hole takes one
    // material, so the server must hold one less afterwards. That count is read before fill(), and
    // the next hole waits until it has come true.
    void fillAll(std::int32_t level) {
        for (int hole = 1; hole <= holesOfLevel; ++hole) {
            const ItemId material = holeAt(level, hole)->fill_id.mId;
            waitUntil([=] { return cache::Material().getAmount(material) > 0; }, "the material");
            const std::int64_t left = me().held(material) - 1;
            fill(hole);
            waitUntil([&] { return me().held(material) == left; }, "the material to be used up");
        }
    }
    std::string total(std::int32_t property) { return the(text("total_", property)).find<Label>("value")->text(); }
};

TEST_F(Awakening, GoesHoleByHole) {
    open(0, {{simple(1), 1}, {simple(2), 1}, {simple(4), 1}});
    look("awakening_new");
    const std::int64_t gold = me().money(money::gold);
    // Without gold the button speaks of gold, though the holes are empty too. The same sum is
    // given back, so that the next refusal is about the holes.
    me().pay(money::gold, gold);
    run(0.5);
    tapOn("Button_awaken");
    EXPECT_EQ(toast(), uiText("NO_ENOUGH_JB")) << "before the holes";
    me().earn(money::gold, gold);
    run(0.5);
    EXPECT_EQ(textOf("Text_rise"), uiText("RES_TEAM_70", {"攻击", "163"}));
    EXPECT_TRUE(textOf("Text_talent").ends_with("攻击+5.00%"));
    EXPECT_EQ(total(102), "+0");
    const std::int64_t before = cache::Player().getPower();
    fill(1);
    fill(2);
    // On property 102 the first hole gives 29 and the second 30, so +59 means that both have
    // arrived.
    waitUntil([&] { return total(102) == "+59"; }, "both gifts");
    look("awakening_filled");
    EXPECT_EQ(total(103), "+30");
    EXPECT_EQ(total(105), "+405");
    EXPECT_GT(cache::Player().getPower(), before) << "whoever stands there is the stronger for it";
    tapOn("Button_awaken");
    EXPECT_EQ(toast(), uiText("RES_TEAM_72"));

    // The holes need no order: the fourth is filled before the third, whose material comes only
    // now.
    fill(4);
    me().give(simple(3), 1);
    fill(3);
    // The cached point of place 1 becomes 1 when its holes are full and goes back to 0 once the
    // level is taken.
    waitUntil([] { return cache::Pack().getJxPoint().at(1) == 1; }, "the level to wait");
    tapOn("Button_awaken");
    waitFor(uiText("RES_TEAM_67") + "1");
    EXPECT_EQ(toast(), uiText("RES_TEAM_74") + "攻击+163");
    // The 59 from before, 163 of the level itself and 63 from the third and fourth holes make 285:
    // nothing is lost when the holes are emptied.
    EXPECT_EQ(total(102), "+285");
    waitUntil([] { return cache::Pack().getJxPoint().at(1) == 0; }, "nothing to be left for the next");
    tapOn("Button_close");
    run(0.3);
    EXPECT_EQ(badge("Button_awaken"), "");
}

TEST_F(Awakening, GoesFromTheFirstLevelToTheLast) {
    // The table has a row for level 0 as well, so the last level is one less than its size.
    const auto top = static_cast<std::int32_t>(awakeningTables().levels.size()) - 1;
    ItemEntries materials;
    for (std::int32_t level = 0; level < top; ++level)
        for (int hole = 1; hole <= holesOfLevel; ++hole) materials.push_back(holeAt(level, hole)->fill_id);
    open(0, materials);
    for (std::int32_t level = 0; level < top; ++level) {
        const std::int64_t power = cache::Player().getPower();
        fillAll(level);
        tapOn("Button_awaken");
        waitFor(uiText("RES_TEAM_67") + toText(level + 1));
        ASSERT_GT(cache::Player().getPower(), power) << "by level " << level + 1;
    }
    look("awakening_top");
    EXPECT_TRUE(sees("Panel_top"));
    EXPECT_FALSE(sees("hole_1") || sees("Panel_next"));
    EXPECT_EQ(total(102), text("+", awakeningTables().levels.find(50)->props[0].value));
    tapOn("Button_talents");
    waitFor("JuXinTianFu");
    run(0.5);
    EXPECT_TRUE(sees("攻击+5.00%  防御+5.00%\n生命+5.00%") || the<ListView>("ListView").count() == 10);
    look("awakening_talents");
}

TEST_F(Awakening, ATalentWakesWithItsLevel) {
    // The holes of level 4 lead to level 5, where a talent wakes. Its message must not push aside
    // the one about the ordinary gain.
    ItemEntries materials;
    for (int hole = 1; hole <= holesOfLevel; ++hole) materials.push_back(holeAt(4, hole)->fill_id);
    open(4, materials);
    fillAll(4);
    run(3);
    tapOn("Button_awaken");
    waitFor(uiText("RES_TEAM_75") + "攻击+5.00%");
    EXPECT_TRUE(sees(uiText("RES_TEAM_74") + "防御+178")) << "both are told";
    look("awakening_talent");
}

TEST_F(Awakening, WaitsForThePlayersLevel) {
    open(10, {}, 29);
    // The level needed stands where the price would be: 29 is one short of 30.
    EXPECT_EQ(the<RichText>("Text_price").runs()[0].text, uiText("CARD_80", {30}));
    EXPECT_FALSE(the("Button_awaken").touchable());
    look("awakening_too_early");
}

TEST_F(Awakening, KnowsAfterALostLineWhatWasFilled) {
    open(0, {{simple(1), 1}});
    touchHole(1);
    loseAnswer([&] { tapOn(uiText("RES_TEAM_80")); });
    waitUntil([&] { return total(102) == "+29"; }, "the first gift");
    EXPECT_EQ(cache::Material().getAmount(simple(1)), 0);
    // The gift and the used material are known to the client, but one hole is no full level, so
    // the point stays 0.
    EXPECT_EQ(cache::Pack().getJxPoint().at(1), 0);
}

// --- materials ---

TEST_F(Awakening, MaterialsAreMadeOfOthers) {
    // Enough for one bookmark, which takes two of each kind; of the third, 3 - 2 = 1 is left. The
    // fourth hole at level 3 wants such a bookmark.
    open(3, {{simple(1), 2}, {simple(2), 2}, {simple(3), 3}});
    touchHole(4);
    look("awakening_hole");
    tapOn(uiText("RES_TEAM_81"));
    waitFor("JuXinCaiLiaoLastGo");
    look("awakening_making");
    EXPECT_EQ(badge("Button_all"), "dot");
    const std::int64_t gold = me().money(money::gold);
    tapOn("Button_all");
    waitFor("JuXinCaiLiaoItem");
    EXPECT_FALSE(sees("JuXinCaiLiaoLastGo")) << "what it was for is there";
    EXPECT_EQ(me().money(money::gold), gold - 1000);
    EXPECT_EQ(me().held(bookmark), 1);
    EXPECT_EQ(me().held(simple(3)), 1);
    tapOn(uiText("RES_TEAM_80"));
    waitUntil([&] { return me().held(bookmark) == 0; }, "the hole");
}

TEST_F(Awakening, StepByStepDownToWhatIsFound) {
    // Four each of the first two kinds but none of the third, so nothing can be made yet. The four
    // that come later are just enough for two pieces at two of each.
    open(3, {{simple(1), 4}, {simple(2), 4}});
    const auto touch = [&](const char* slot) {
        run(0.2);
        engine().tap(the(slot).find("frame")->worldBox().centre());
        run(0.2);
    };
    // Reads what is held and what is wanted, as in 0/2. The slot_0 is the thing chosen, the others
    // are its parts.
    const auto count = [&](const char* slot) { return the(slot).find<Label>("count")->text(); };
    mgr::ViewMgr().showView(view::JX_CL_HC, MaterialToMake{dusk});
    waitFor("JuXinCaiLiaoLastGo");
    EXPECT_EQ(count("slot_1"), "0/2");
    EXPECT_FALSE(sees("Button_one"));
    touch("slot_1");
    EXPECT_EQ(count("slot_0"), "0/2");
    tapOn("Button_one");
    waitFor(uiText("RES_TEAM_86"));  // the third part is missing
    // One step further down: the third kind isn't made of others, so the ways to find it take the
    // place of Panel_make.
    touch("slot_3");
    run(0.5);
    look("awakening_ways");
    EXPECT_FALSE(sees("Panel_make"));
    tapOn(uiText("FRUIT_DESC19"));
    EXPECT_EQ(toast(), uiText("FRUIT_DESC16"));

    me().give(simple(3), 4);
    waitUntil([&] { return count("slot_0") == "4/2"; }, "what was found");
    tapOn("Button_close");
    run(0.2);
    EXPECT_TRUE(sees("Panel_make"));
    tapOn("Button_one");
    waitUntil([&] { return count("slot_0") == "1/2"; }, "the first of two");
    run(0.5);
    look("awakening_one_of_two");
    // With the second piece the part is complete and the view steps up by itself, so one
    // Button_close is then enough to leave it.
    tapOn("Button_one");
    waitUntil([&] { return sees("Button_all"); }, "the way back to the whole");
    EXPECT_EQ(count("slot_1"), "2/2");
    tapOn("Button_close");
    run(0.3);
    EXPECT_FALSE(sees("JuXinCaiLiaoLastGo"));
}

// A trip to a stage ends where it began: at the material that was missing, or at what it is for.
TEST_F(Awakening, FetchesWhatIsMissingFromAStage) {
    createRole();
    winUpTo(me(), 200305);
    open(3, {});
    const auto goToStage = [&] {
        run(0.5);
        engine().tap(the<ListView>("ListView").row(0)->worldBox().centre());
        waitUntil([&] { return sees("CopyEnterFightView") && !isOpen(view::JX_CL_HC); }, "the stage");
        run(1);
    };
    // The chain runs from what is wanted to what is missing. Coming back without simple(1) shows
    // its ways again; with two of them the view climbs to the bookmark.
    mgr::ViewMgr().showView(view::JX_CL_HC, MaterialChain{{bookmark, simple(1)}});
    waitFor("way");
    goToStage();
    G_BackToMaterial();
    waitFor("Panel_ways");
    goToStage();
    me().give(simple(1), 2);
    waitUntil([] { return cache::Material().getAmount(simple(1)) == 2; }, "the material");
    G_BackToMaterial();
    waitFor("Panel_make");
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(bookmark));

    me().give(bookmark, 1);
    waitUntil([] { return cache::Material().getAmount(bookmark) == 1; }, "the whole");
    mgr::ViewMgr().closeView(view::JX_CL_HC);
    // The bookmark itself is held now, so there is nothing to make or find: the button that fills
    // a hole appears and this view doesn't stay open.
    mgr::ViewMgr().showView(view::JX_CL_HC, MaterialChain{{bookmark}});
    waitFor(uiText("RES_TEAM_80"));
    EXPECT_FALSE(isOpen(view::JX_CL_HC));
}

// From the hole itself, by its button or its picture; also on the second trip for it.
TEST_F(Awakening, WhatWasFetchedFillsItsHole) {
    createRole();
    winUpTo(me(), 200305);
    open(0, {});
    const auto goToStage = [&] {
        waitFor("ProMessageView");
        run(0.8);
        engine().tap(the<ListView>("ListView_way").row(0)->worldBox().centre());
        waitFor("CopyEnterFightView");
        run(1);
    };
    touchHole(1);
    run(0.5);
    tapOn(uiText("RES_TEAM_82"));
    goToStage();
    G_BackToMaterial();  // in vain: he reads again where it is found
    goToStage();
    // One is all the hole needs. With it the way back ends at the hole's own window, where the
    // trip before led to the list of ways again.
    me().give(simple(1), 1);
    waitUntil([] { return cache::Material().getAmount(simple(1)) == 1; }, "the material");
    G_BackToMaterial();
    waitFor("JuXinCaiLiaoItem");
}

TEST_F(Awakening, EachPartCountsForItself) {
    open(0, {{simple(1), 2}, {simple(2), 2}, {simple(3), 2}});
    // One bookmark takes two of each kind, which are there; two would take four of each.
    EXPECT_TRUE(G_isCanCompos(bookmark, 1));
    EXPECT_FALSE(G_isCanCompos(bookmark, 2));
    EXPECT_FALSE(G_isCanCompos(simple(1), 1)) << "it is found, not made, even when it is there";
}

// --- the tables ---

TEST_F(Awakening, LevelsAddUpWhatTheirHolesGave) {
    const AwakeningTables& tables = awakeningTables();
    PropertyMap sum;
    for (std::int32_t level = 1; tables.levels.find(level); ++level) {
        // The level before with all its holes filled, plus the new level's own prop_qd, must be
        // worth as much as the new level with none filled. For property 102 at level 1 that is 59
        // + 63 + 163 = 285. Otherwise a player would gain or lose strength just because the holes
        // are emptied.
        AwakeningReply full{.awakenLev = level - 1};
        for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole) {
            ASSERT_TRUE(holeAt(level - 1, hole)) << level;
            ASSERT_TRUE(tables.materials.find(holeAt(level - 1, hole)->fill_id.mId));
            full.holeMap[holeKey(1, level - 1, hole)] = 1;
        }
        PropertyMap expected = worthOf(full);
        expected[tables.levels.find(level)->prop_qd->type] += tables.levels.find(level)->prop_qd->value;
        EXPECT_EQ(worthOf(AwakeningReply{.awakenLev = level}), expected) << level;
    }
}

}  // namespace
