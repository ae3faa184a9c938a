// The line-up page: fighters come, move, are dressed and grow, by a player's fingers.
#include "game/screens/line_up.hpp"

#include <gmock/gmock.h>

#include "game/base/colors.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/compare.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/views/line_up/wardrobe.hpp"
#include "message/compare.hpp"
#include "message/pack.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/calendar.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "server/title.hpp"
#include "support/fighters.hpp"
#include "support/play.hpp"
#include "support/running.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace item_property;
using property_index::LV;

constexpr ItemId swordsman = 231003001, archer = 231003002;

// Part, quality and number sit in fixed digits: part 3, quality 4, number 1 gives 112034001.
// Quality must stay below 10 and number below 1,000, or they run into the digit before.
constexpr ItemId gearOf(std::int32_t part, std::int32_t quality, std::int32_t number = 1) {
    return 112'000'000 + part * 10'000 + quality * 1'000 + number;
}

// Two views of one item run through these tests: held() is the server's, own() the client's copy.
// A change made through held() stays unknown to the client until it is told or connects again, and
// several tests build on that gap.
class LineUpPage : public Play {
protected:
    void openPage() {
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the line-up");
        mgr::ViewMgr().closeView(view::HONORVIEWTIP);  // of his latest title
        tapOn("Button_page_2");
        waitFor("FormationView");
        run(0.8);
    }
    // With what the player owns besides; straight to the page.
    void open(const ItemEntries& bag = {}, std::int64_t level = 1, std::int64_t gold = 0) {
        // The server's side is finished before the client enters, so the page opens with
        // everything in place.
        createRole();
        me().setProperty(LV, level);
        me().earn(money::gold, gold);
        for (const ItemEntry& thing : bag) me().give(thing.mId, thing.amount);
        enterGame();
        openPage();
    }
    Player& me() { return server.player("ann"); }
    static std::int64_t power() { return cache::Player().getPower(); }
    // The item must be in the pack, as the result of the search is used unchecked. Of several with
    // one id the first is meant, and the reference holds until the list changes.
    PackItem& held(ItemId id) { return *std::ranges::find(me().state<Pack>().items, id, &PackItem::mId); }
    // Looks among the fighters, so gear is not found here.
    static std::shared_ptr<PackItem> own(ItemId id) { return cache::Pack().getIteminfoByMid(pack_type::SPRITE, id); }
    static std::size_t countWorn(std::int32_t slot) { return wornBy(slot).size(); }
    std::string nameOf(ItemId id) { return conf::Item().getName(*own(id)); }
    // Eight even moves with a frame after each, so the page sees a finger travelling: a drag of
    // 200 goes in steps of 25.
    void drag(Point from, Point to) {
        engine().touch(TouchPhase::began, from);
        for (int step = 1; step <= 8; ++step) {
            engine().touch(TouchPhase::moved, from + (to - from) * (static_cast<float>(step) / 8));
            engine().step();
        }
        engine().touch(TouchPhase::ended, to);
        engine().step();
    }
    Point middle(std::string_view what) { return the(what).worldBox().centre(); }
};

TEST_F(LineUpPage, ANewPlayerPutsAnotherFighterIntoIt) {
    open({{bunny, 1}, {archer, 1}});
    look("team_new");
    EXPECT_EQ(textOf("Text_name"), nameOf(witch));
    // Taken from the client before the change, to compare with afterwards.
    const std::int64_t before = power();
    tapOn("head_3");
    waitFor("BattleListView");
    look("team_candidates");
    EXPECT_EQ(the<TableView>("candidates").cell(0)->find<Label>("name")->text(), nameOf(bunny))
        << "the strongest first";
    engine().tap(the<TableView>("candidates").cell(0)->find("battle")->worldBox().centre());
    // The slot follows from the head that was tapped, here the third.
    waitUntil([&] { return own(bunny)->property(TEAM_SLOT) == 3; }, "the new fighter");
    run(0.5);
    EXPECT_EQ(textOf("Text_name"), nameOf(bunny)) << "he is shown at once";
    EXPECT_GT(power(), before);
    EXPECT_TRUE(isOpen(view::POWER_CHANGE));
    look("team_power");
    // The notice of the new power closes by itself within this time.
    run(4);
    EXPECT_FALSE(isOpen(view::POWER_CHANGE));
    tapOn("head_4");
    EXPECT_FALSE(isOpen(view::BATTLE_LIST)) << "closed until level 10";
}

TEST_F(LineUpPage, LeafsThroughTheFighters) {
    open({}, 1);
    const Point from = middle("pages");
    // Dragging to the left brings the next fighter.
    drag(from, from - Point{200, 0});
    run(0.6);
    EXPECT_EQ(textOf("Text_name"), nameOf(swordsman));
    tapOn("head_1");
    run(0.6);
    EXPECT_EQ(textOf("Text_name"), nameOf(witch));
    // The same place tapped instead of dragged opens his details.
    engine().tap(from);
    waitFor("PetDetailView");
    EXPECT_EQ(textOf("Text_name"), nameOf(witch));
}

// --- the battle grid ---

TEST_F(LineUpPage, MovesFightersOnTheGrid) {
    open({{bunny, 1}});
    tapOn("Button_grid");
    waitFor("ChangeFormationView");
    run(0.3);
    look("team_grid_new");
    const auto cellOf = [](ItemId id) { return own(id)->property(GRID_CELL); };
    // The moves below start from cell 1, so there is no point in going on without it.
    ASSERT_EQ(cellOf(witch), 1);
    drag(middle("cell_1"), middle("cell_5"));
    waitUntil([&] { return cellOf(witch) == 5; }, "the move");
    // Onto an occupied cell: the two change places.
    drag(middle("cell_5"), middle("cell_2"));
    waitUntil([&] { return cellOf(witch) == 2 && cellOf(swordsman) == 5; }, "the exchange");
    run(0.3);
    EXPECT_EQ(textOf("name_5"), nameOf(swordsman));

    // Gone meanwhile: he comes back to where the server has him.
    drag(middle("cell_2"), middle("cell_2") + Point{30, 10});
    // Changed on the server without telling the client, which still shows him and lets him be
    // dragged; the server then refuses the move.
    held(witch).propertys[TEAM_SLOT] = 0;
    drag(middle("cell_2"), middle("cell_6"));
    waitFor(uiText("STONE_INFO_ERROR_3"));
    run(0.5);
    EXPECT_EQ(textOf("name_2"), nameOf(witch));
    EXPECT_EQ(textOf("name_6"), "");
    // Put back, as the following steps need him in the team.
    held(witch).propertys[TEAM_SLOT] = 1;

    // Nobody answers: likewise.
    const auto placeOf = [&] {
        // The position of the first figure, or the origin if there is none.
        return the("figures").children().size() ? the("figures").children()[0]->position() : Point();
    };
    const Point before = placeOf();
    drag(middle("cell_2"), middle("cell_6"));
    // Cut right after the finger is lifted, so the move stays unanswered.
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the line");
    run(1);
    // A move without an answer must not leave the figure where the finger dropped it.
    EXPECT_EQ(placeOf(), before);

    // A tap on an empty cell asks for a new fighter, who then stands in that very cell.
    engine().tap(middle("cell_4"));
    waitFor("BattleListView");
    run(0.3);
    engine().tap(the<TableView>("candidates").cell(0)->find("battle")->worldBox().centre());
    waitUntil([&] { return cellOf(bunny) == 4; }, "the new fighter");
    run(0.5);
    // Three are in the team now, and at level 1 there is no fourth place.
    engine().tap(middle("cell_6"));
    run(0.3);
    EXPECT_FALSE(isOpen(view::BATTLE_LIST)) << "nobody else fits in";
}

// His push was on the way when the line went.
TEST_F(LineUpPage, ShowsAfterALostLineWhoHasComeMeanwhile) {
    open({{bunny, 1}});
    // Slot and cell are set on the server with no push, so the client can learn of them only by
    // connecting again.
    held(bunny).propertys[TEAM_SLOT] = 3;
    held(bunny).propertys[GRID_CELL] = 3;
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([&] { return the("head_3").find("face")->visible(); }, "the new fighter");
}

// --- what they wear ---

TEST_F(LineUpPage, DressesAndStrengthensWithOneKey) {
    // Four pieces for three parts: part 3 comes in quality 3 and in quality 4, and one of these
    // has to stay in the bag.
    open({{gearOf(1, 3), 1}, {gearOf(2, 3), 1}, {gearOf(3, 3), 1}, {gearOf(3, 4, 1), 1}}, 12, 200);
    tapOn("Button_strengthen");
    // Nothing is worn yet, so there is nothing to strengthen.
    EXPECT_EQ(toast(), uiText("EQUIPMENT_NOT_EQ"));
    const std::int64_t before = power();
    EXPECT_EQ(badge("Button_wear"), "dot");
    tapOn("Button_wear");
    waitUntil([] { return countWorn(1) == 3; }, "the clothes");
    run(0.5);
    EXPECT_EQ(wornBy(1).at(3)->mId, gearOf(3, 4)) << "the best of its part";
    EXPECT_GT(power(), before);
    EXPECT_EQ(badge("Button_wear"), "");
    // A second time finds nothing better and says so.
    tapOn("Button_wear");
    EXPECT_EQ(toast(), uiText("EQ_YJZB_DESC_1"));
    look("team_dressed");

    const auto levels = [] {
        std::int64_t sum = 0;
        for (const auto& [part, piece] : wornBy(1)) sum += piece->property(STRENGTHEN);
        return sum;
    };
    me().earn(money::gold, 10'000'000);
    // The notice for the clothes must be gone, or the amount read below could belong to it.
    waitUntil([] { return !isOpen(view::POWER_CHANGE); }, "what the clothes are worth to be told");
    const std::int64_t dressed = power();
    // Tapped twice in a row, as an impatient finger would; the end result has to be the same.
    tapTwice("Button_strengthen");
    tapOn("head_2");  // looks at another meanwhile
    waitFor(uiText("COPY_64"));
    // Three pieces, brought to the player's level of 12 at least on average, make 36.
    EXPECT_GE(levels(), 3 * 12);
    EXPECT_GT(power(), dressed);
    run(1);
    // One amount for the whole gain, though it came from many steps and another fighter was being
    // looked at.
    EXPECT_EQ(the<DigitLabel>("amount").text(), toText(power() - dressed)) << "all of it";
    look("team_strengthened");
    tapOn("head_1");
    run(0.5);
    // Takes away the toast still standing, so the next check reads a new one.
    toast();
    tapOn("Button_strengthen");
    EXPECT_EQ(toast(), uiText("EQUIPMENT_MAXLV"));
}

TEST_F(LineUpPage, PrefersWholeSuits) {
    // Two pieces of one suit, and a single one that has come further.
    open({{gearOf(1, 5, 1), 1}, {gearOf(2, 5, 1), 1}, {gearOf(2, 5, 2), 1}}, 12);
    held(gearOf(2, 5, 2)).propertys[STRENGTHEN] = 9;
    // Tells the client about the change just made on the server.
    me().changed(held(gearOf(2, 5, 2)));
    run(0.3);
    tapOn("Button_wear");
    waitUntil([] { return countWorn(1) == 2; }, "the clothes");
    // The second piece of suit 1 is preferred to the one of suit 2, although that one is
    // strengthened to 9.
    EXPECT_EQ(wornBy(1).at(2)->mId, gearOf(2, 5, 1));
}

TEST_F(LineUpPage, TellsWhereMissingThingsAre) {
    // Takes the place of the tips view and keeps what it is given, so the test can read which item
    // was asked about.
    const StandIn<view::PRO_TIPS, ItemTips> tips;
    open();
    tapOn("frame_3");
    // Frames count from 1 and the texts from 0, so frame_3 goes with [2].
    EXPECT_EQ(tips.given()->mId, uiTexts("EQUIPMENT_FRAME")[2].integer());
    tapOn("frame_5");
    // This frame opens at level 28, and the player here is at level 1.
    EXPECT_EQ(toast(), uiText("COPY_10", {28}));
    tapOn("frame_1");
    waitFor("EquitmentListView");
}

TEST_F(LineUpPage, WakesATalent) {
    // Level 40 is beyond the 28 that the talent frames ask for.
    open({}, 40);
    tapOn("frame_5");
    waitFor("PetSpecialView");
    run(0.5);
    look("team_talent_missing");
    tapOn("Button_close");
    const ItemRow* row = conf::Item().getItemConf(witch);
    // The pieces are looked up from the first talent in the fighter's own row, so the test follows
    // the tables.
    for (const ItemId piece : growthTables().spiritTalents.find(row->lt_suit.front())->need_ids) me().give(piece, 1);
    run(0.5);
    for (const char* part : {"frame_5", "frame_6"}) {
        EXPECT_EQ(badge(text("part")), "dot");
        tapOn(part);
        waitFor("EquitmentListView");
        run(0.3);
        engine().tap(the<TableView>("ListView").cell(0)->find("Button")->worldBox().centre());
        run(0.8);
    }
    // Nobody taps for it: wearing the second piece completes the talent and the view opens by
    // itself.
    waitFor("PetSpecialView");
    run(0.5);
    look("team_talent");
}

// --- what they learn ---

TEST_F(LineUpPage, TrainsWithOneKey) {
    open({}, 30, 10'000'000);
    // Set on the server; her values are then worked out again for the new level.
    held(witch).propertys[LV] = 12;
    reckon(me(), held(witch));
    run(0.5);
    EXPECT_EQ(badge("Button_learn"), "dot");
    // The lessons are given but the answer is lost, so the badge must clear from what the client
    // learns afterwards.
    loseAnswer([this] { tapOn("Button_learn"); });
    waitUntil([&] { return badge("Button_learn").empty(); }, "the lessons");
    tapOn("Button_learn");
    EXPECT_EQ(toast(), uiText("RES_PPP_21")) << "as old as the card";
    tapOn("head_2");
    run(0.5);
    tapOn("Button_learn");
    EXPECT_EQ(toast(), uiText("COPY_68")) << "three stars learn nothing more";
    tapOn("Button_awaken");
    EXPECT_EQ(toast(), uiText("RES_TEAM_68", {5}));
}

TEST_F(LineUpPage, ATitleMakesItsWearerStrongerForAsLongAsItLasts) {
    constexpr std::int32_t title = title_id::champion;
    open();
    EXPECT_EQ(textOf("Text_title"), uiText("TITLE_TEXT18"));
    const std::int64_t before = power(), attack = own(witch)->property(property_index::ATK);
    winTitle(me(), title);
    waitUntil([&] { return badge("Button_title") == "1"; }, "the title");
    EXPECT_TRUE(cache::Title().getTitle(title));
    // Owning a title adds nothing; it has to be worn.
    EXPECT_EQ(power(), before);
    tapOn("Button_title");
    waitFor("HonorView");
    run(0.5);
    engine().tap(the<TableView>("ListView_1").cell(0)->find("Button_wear")->worldBox().centre());
    waitUntil([] { return cache::Title().getTitle(title)->fightSeq == 1; }, "the title to be worn");
    // One tenth more, in whole numbers: an attack of 155 would become 170.
    EXPECT_EQ(own(witch)->property(property_index::ATK), attack + attack / 10);
    EXPECT_GT(power(), before);
    tapOn("Button_close");
    run(0.5);
    EXPECT_EQ(the("strip").children().size(), 1U);
    // The number on the badge stood for a new title and is gone once it has been seen.
    EXPECT_EQ(badge("Button_title"), "");
    look("team_title");
    // The clock jumps seven days while the title is worn; its gain must vanish without a tap or a
    // new login.
    engine().setWallTime(engine().wallTime() + static_cast<double>(7 * aDay));
    waitUntil([&] { return power() == before; }, "the week to be over");
}

// --- others ---

TEST_F(LineUpPage, OfAnotherPlayer) {
    open();
    const TeamSide& other = inhabitants(server).front();
    // Opened on the second card, which is why the name below is that of [1].
    mgr::ViewMgr().showView(view::OTHER_VIEW, TeamSeen{other, other.tarCards[1].index});
    waitFor("FormationOtherView");
    run(0.6);
    look("team_other");
    EXPECT_EQ(textOf("Text_owner"), other.tarName);
    const auto name = [](const TeamCard& card) { return conf::Item().getName(card.mId, card.propertys); };
    EXPECT_EQ(textOf("Text_name"), name(other.tarCards[1]));
    EXPECT_TRUE(the("frame_2").find("piece")->visible()) << "what he wears has come";
    tapOn("head_1");
    run(0.6);
    EXPECT_EQ(textOf("Text_name"), name(other.tarCards[0]));

    // A bond with a thing works as soon as he wears it.
    const std::vector<std::int32_t> bonds = conf::Item().getIntimacyID(other.tarCards[0].mId);
    const auto thingOf = [](std::int32_t bond) { return growthTables().bonds.find(bond)->effect_ids.front(); };
    // Picks the first bond that hangs on a piece of equipment, since replies can put such a thing
    // on or leave it off.
    const auto worn = std::ranges::find_if(
        bonds, [&](std::int32_t bond) { return conf::Item().getType(thingOf(bond)) == pack_type::EQUIPMENT; });
    // The position is used as an index below, so a fighter without such a bond ends the test.
    ASSERT_NE(worn, bonds.end());
    // Labels count from 1: the bond at position 0 is bond_1.
    const auto colour = [&] { return the<Label>(text("bond_", worn - bonds.begin() + 1)).style().color; };
    // A reply without equipment means that he wears nothing, so the bond must lose its colour.
    announce(FighterReply{.cardInfo = other.tarCards[0]});
    EXPECT_NE(colour(), COLOR(2));
    announce(FighterReply{.cardInfo = other.tarCards[0], .equipInfos = {{.mId = thingOf(*worn)}}});
    EXPECT_EQ(colour(), COLOR(2));

    constexpr ItemId key = 112055001;  // has the same number as in its owner's line-up
    announce(FighterReply{.cardInfo = other.tarCards[0],
                          .equipInfos = {{.mId = key, .propertys = {{STRENGTHEN, 9}, {REFINE, 3}}}}});
    // Spirit gear shows how far it is refined, 3, and not the 9 it is strengthened to.
    EXPECT_TRUE(seek(the("frame_5"), "+3"));
}

// Chiefly pictures of a full team, with one check that the first fighter wears a piece in all six
// places.
TEST_F(LineUpPage, OfASeasonedPlayer) {
    enterGame(std::string(seasonedAccount));
    openPage();
    look("team_full");
    EXPECT_EQ(countWorn(1), 6U);
    tapOn("Button_masters");
    run(0.5);
    look("team_masters");
    // The same button closes the list again.
    tapOn("Button_masters");
    tapOn("head_4");
    run(0.6);
    look("team_full_4");
    tapOn("Button_values");
    waitFor("PetProdetailView");
    run(0.5);
    look("team_values");
    tapOn("Button_close");
    tapOn("Button_grid");
    waitFor("ChangeFormationView");
    look("team_grid_full");
    // Shown by hand with made-up values, since nothing in this visit reaches a new master.
    mgr::ViewMgr().showView(view::FORMATIONTIP, MasterReached{320, 3});
    look("team_master");
}

// --- what is best to wear ---

TEST(Wardrobe, ChoosesWholeSuitsAndWhatHasComeFurthest) {
    struct Piece {
        ItemId id;
        std::int64_t refined{}, strengthened{};
    };
    // chosen names just what should be put on; worn pieces that stay are not listed.
    struct Case {
        const char* what;
        std::vector<Piece> worn, bag;
        std::vector<ItemId> chosen;
    };
    // In the third case the suits are equally noble and 3 against 0 decides. In the fourth the
    // worn piece of suit 1 outweighs suit 2, although both of its pieces are refined to 3.
    const Case cases[] = {
        {"what is worn is nobler", {{gearOf(1, 6)}}, {{gearOf(1, 5), 9, 9}}, {}},
        {"the same piece, but it has come further", {{gearOf(1, 4), 1}}, {{gearOf(1, 4), 2}}, {gearOf(1, 4)}},
        {"of two suits the one that is strengthened more",
         {},
         {{gearOf(1, 5, 1)}, {gearOf(2, 5, 1)}, {gearOf(1, 5, 2), 0, 3}, {gearOf(2, 5, 2)}},
         {gearOf(1, 5, 2), gearOf(2, 5, 2)}},
        {"a suit that is begun goes on",
         {{gearOf(1, 5, 1)}},
         {{gearOf(2, 5, 1)}, {gearOf(1, 5, 2), 3}, {gearOf(2, 5, 2), 3}},
         {gearOf(2, 5, 1)}},
        {"a better single piece of another part goes along",
         {{gearOf(3, 3)}},
         {{gearOf(1, 5, 1)}, {gearOf(2, 5, 1)}, {gearOf(3, 4)}},
         {gearOf(1, 5, 1), gearOf(2, 5, 1), gearOf(3, 4)}},
    };
    for (const Case& one : cases) {
        // A new client per case, or pieces from the case before would still lie in its cache.
        const Running client;
        const ConsoleTap quiet{[](std::string_view) {}};
        // Puts a piece straight into the client's cache by announcing the push a server would
        // send; the index decides whether it counts as worn or lies in the bag.
        const auto lie = [](std::int32_t index, const Piece& piece) {
            const PropertyMap growth{{REFINE, piece.refined}, {STRENGTHEN, piece.strengthened}};
            announce(ItemPushed{itemBand(index), PackChange::add,
                                std::make_shared<PackItem>(
                                    PackItem{.index = index, .mId = piece.id, .amount = 1, .propertys = growth})});
        };
        // The place is made of fighter 1 and the part the piece belongs to, so two worn pieces of
        // one part would collide.
        for (const Piece& piece : one.worn) lie(WornPlace{1, conf::Item().getItemPart(piece.id)}.index(), piece);
        std::int32_t index = 0;
        // Bag places run 1, 2, 3 and so on, in the order of the case.
        for (const Piece& piece : one.bag) lie(++index, piece);
        std::vector<ItemId> chosen;
        for (const auto& piece : betterGear(1)) chosen.push_back(piece->mId);
        // The order in which the pieces are put on does not matter.
        EXPECT_THAT(chosen, ::testing::UnorderedElementsAreArray(one.chosen)) << one.what;
    }
}

}  // namespace
