/*
 * Plays the equipment screens by touch: choosing a piece, strengthening and refining it, feeding
 * and breaking through spirit gear, and the bonus that several pieces give together. A tap sends a
 * request, the server changes its player, and the change comes back into the client's cache, from
 * which the screens draw; so the tests look at the server's piece, the cached piece and the text
 * on the screen. A test first enters with what is worn and carried, since this is put in place
 * before the client connects.
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/pack.hpp"
#include "message/gear.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace item_property;
using ::testing::HasSubstr;

constexpr ItemId helmet = 112015001, otherHelmet = 112015002, plainHelmet = 112012001, letter = 112055001,
                 tablet = 112065001, cloth = 221061003, balm = 221064003, stone = 221066002;
// A place is a card and a part of it. Parts 1 to 4 hold ordinary gear, 5 and 6 spirit gear, and
// the two kinds have different ways of growing.
constexpr WornPlace head{1, 1}, spiritPlace{1, 5};

class Equipment : public Play {
protected:
    // A player who has come a little way, and what the first of his cards wears.
    void enter(const std::vector<std::pair<WornPlace, PackItem>>& worn = {}, const ItemEntries& bag = {}) {
        createRole();
        me().setProperty(property_index::LV, 40);
        me().earn(money::gold, 1'000'000'000);
        for (const auto& [place, piece] : worn) {
            me().give(piece.mId, 1);
            // The piece just given is the last one in the bag. Its properties are set one by one,
            // so those that it was made with stay unless they are named.
            PackItem& given = me().state<Pack>().items.back();
            for (const auto& [id, value] : piece.propertys) given.propertys[id] = value;
            move(me(), given.index, place.index());
        }
        for (const ItemEntry& thing : bag) me().give(thing.mId, thing.amount);
        enterGame();
        // With nothing worn this holds at once, so the pause after it still matters.
        waitUntil([&] { return cache::Equipment().getEquitpmentDataInfo().size() == worn.size(); }, "the equipment");
        run(0.5);
    }
    // The server's own record. What is written into it directly reaches the client only after a
    // call of changed().
    Player& me() { return server.player("ann"); }
    PackItem& onServer(WornPlace place) { return *me().item(place.index()); }
    // The client's copy, which lags behind the server until its message has come. The tests use it
    // without a check, so the place must be filled.
    static std::shared_ptr<PackItem> worn(WornPlace place) { return cache::Equipment().isKey(place.index()); }
    template <class Data>
    void open(const ViewName& name, const Data& data) {
        mgr::ViewMgr().showView(name, data);
        run(0.5);
    }
    // For ordinary gear page 1 strengthens and page 2 refines; for spirit gear page 1 feeds and
    // page 2 breaks through.
    void openForge(WornPlace place, int page) { open(view::EQUIPMENT_QH, GrowingItem{worn(place), page}); }
    std::string lineOf(int line, const char* part) { return the(text("line_", line)).find<Label>(part)->text(); }
    // Tells whether one of the letter's milestones lies at exactly this level.
    static bool bringsGift(std::int64_t level) {
        return std::ranges::count(breakthroughMilestones(letter), level, &Milestone::level) > 0;
    }
    // Ticks the first rows of the list of spares and confirms. The list must hold at least this
    // many rows, since a missing one is used unchecked.
    void pickSpares(std::size_t count) {
        engine().tap(the("Panel_spare").find("Button_frame")->worldBox().centre());
        waitFor("EquitmentJhListView");
        for (std::size_t row = 0; row < count; ++row) tapIn("ListView", row, "CheckBox");
        tapOn("Button_sure");
        run(0.1);
    }
    void tapIn(const char* list, std::size_t row, std::string_view part) {
        run(0.3);
        engine().tap(the<TableView>(list).cell(row)->seek(part)->worldBox().centre());
        run(0.1);
    }
};

TEST_F(Equipment, IsChosenFromAList) {
    enter({{head, {.mId = plainHelmet}}}, {{helmet, 1}, {letter, 1}});
    open(view::EQUIPMENT_MESSAGE, head);
    look("gear_detail_plain");
    tapOn("Button_change");
    waitFor("EquitmentListView");
    look("gear_list");
    EXPECT_EQ(the<TableView>("ListView").cell(0)->find<Label>("Text_name")->text(), conf::Item().getName(helmet));
    // The frame only shows the piece more closely, while the button of the row puts it on. After
    // closing, the list is back and the screen beneath still names the plain helmet.
    tapIn("ListView", 0, "Button_frame");
    run(0.7);
    look("gear_list_closer");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(helmet));
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(isOpen(view::EQUIPMENT));
    EXPECT_EQ(mgr::ViewMgr().get(view::EQUIPMENT_MESSAGE)->find<Label>("Text_piece")->text(),
              conf::Item().getName(plainHelmet));
    tapOn("CheckBox");
    run(0.2);
    look("gear_list_all");
    // The tick is taken back before the next touch, so that row 0 is the helmet again.
    tapOn("CheckBox");
    tapIn("ListView", 0, "Button");
    waitUntil([] { return worn(head)->mId == helmet; }, "the helmet on the head");
    EXPECT_FALSE(isOpen(view::EQUIPMENT_MESSAGE) || isOpen(view::EQUIPMENT));
}

// Once the first touch has dressed the card, the list may hold the other helmet in the same place,
// and a second touch there must not put that one on. The pauses try moments before, during and
// after the answer.
TEST_F(Equipment, AHurriedFingerDressesOnce) {
    enter({}, {{helmet, 1}, {otherHelmet, 1}});
    for (const double between : {0.0, 0.1, 0.25, 0.4}) {
        open(view::EQUIPMENT, head);
        Node& row = *the<TableView>("ListView").cell(0);
        // Name and place are read before the first touch, because the row may show something else
        // afterwards.
        const std::string wanted = row.find<Label>("Text_name")->text();
        const Point button = row.seek("Button")->worldBox().centre();
        engine().tap(button);
        run(between);
        engine().tap(button);
        run(1);
        EXPECT_EQ(conf::Item().getName(worn(head)->mId), wanted) << between;
        EXPECT_EQ(toast(), "") << between;
        mgr::ViewMgr().closeOpen({view::EQUIPMENT_MESSAGE, view::EQUIPMENT});
    }
}

TEST_F(Equipment, IsStrengthenedToItsLimit) {
    enter({{head, {.mId = helmet}}});
    openForge(head, 1);
    look("forge");
    EXPECT_EQ(lineOf(1, "now"), "0/80");
    const std::string promised = lineOf(2, "next");
    tapOn("Button_once");
    run(0.4);
    look("forge_blow");
    waitUntil([&] { return worn(head)->property(STRENGTHEN) > 0; }, "the first level");
    run(2.5);
    // A blow can bring more than one level, and the promise is only for the next one.
    if (worn(head)->property(STRENGTHEN) == 1) { EXPECT_EQ(lineOf(2, "now"), promised); }

    tapOn("Button_auto");
    // The server has reached the limit here while the screen still plays the blows; the next touch
    // must be judged by the piece and not by what is shown.
    waitUntil([&] { return worn(head)->property(STRENGTHEN) == 80; }, "the last level");
    tapOn("Button_auto");
    EXPECT_EQ(toast(), uiText("EQUIPMENT_MAXLV")) << "while the blows still fall";
    run(1);
    look("forge_blows");
    run(4);
    EXPECT_EQ(lineOf(1, "now"), "80/80");
    EXPECT_EQ(lineOf(1, "next"), "");
    look("forge_top");
    tapOn("Button_once");
    EXPECT_EQ(toast(), uiText("EQUIPMENT_MAXLV"));
}

// Both pages must show the whole worth of the piece, from strengthening and refining together, and
// not just the share that the page itself raises.
TEST_F(Equipment, IsWorthTheSameOnEachPage) {
    enter({{head, {.mId = helmet, .propertys = {{STRENGTHEN, 20}, {REFINE, 5}}}}});
    const std::string worth = toText(valueIn(worthOf(*worn(head)), property_index::MAX_HP));
    for (const int page : {1, 2}) {
        openForge(head, page);
        EXPECT_EQ(lineOf(2, "now"), worth) << page;
        mgr::ViewMgr().closeOpen({view::EQUIPMENT_QH});
    }
}

TEST_F(Equipment, IsRefinedToItsLimit) {
    // Thirty levels take one spare each, so one of the 31 is left, and the plain helmets are not
    // touched.
    enter({{head, {.mId = helmet}}}, {{otherHelmet, 31}, {plainHelmet, 3}});
    openForge(head, 2);
    look("refine");
    tapOn("Button_grow");
    EXPECT_EQ(toast(), uiText("PROMOTE_NOCARD"));
    for (std::int64_t level = 0; level < 30; ++level) {
        // A spare is used up with its level, so a new one is chosen each time.
        pickSpares(1);
        if (level == 0) look("refine_chosen");
        tapOn("Button_grow");
        waitUntil([&] { return worn(head)->property(REFINE) == level + 1; }, "the next level");
        run(1.2);
    }
    look("refine_perfect");
    EXPECT_EQ(textOf("Text_exp"), uiText("EQUITMENT_STR_15"));
    EXPECT_TRUE(sees("Panel_perfect"));
    EXPECT_EQ(me().held(otherHelmet), 1);
    EXPECT_EQ(me().held(plainHelmet), 3);
}

TEST_F(Equipment, OnlyAsManySparesAsItTakesCanBeTicked) {
    enter({{head, {.mId = helmet}}}, {{otherHelmet, 2}, {plainHelmet, 3}});
    openForge(head, 2);
    engine().tap(the("Panel_spare").find("Button_frame")->worldBox().centre());
    waitFor("EquitmentJhListView");
    look("spares");
    EXPECT_FALSE(the<TableView>("ListView").cell(2)) << "plain ones are of no use";
    tapIn("ListView", 0, "CheckBox");
    tapIn("ListView", 1, "CheckBox");
    // The first level takes one spare, so the second tick is refused and the count stays at 1/1;
    // taking the first back makes it 0/1.
    EXPECT_EQ(toast(), uiTexts("DEVOUR_DEC4")[1].text());
    EXPECT_EQ(textOf("Text_count"), "1/1");
    tapIn("ListView", 0, "CheckBox");
    EXPECT_EQ(textOf("Text_count"), "0/1");
    tapOn("Button_sure");
    me().pay(money::gold, me().money(money::gold));
    run(0.5);
    // No spare is chosen and no gold is left: the lack of gold is told first.
    tapOn("Button_grow");
    waitFor(uiText("GEAR_NO_GOLD"));
}

// --- spirit gear ---

TEST_F(Equipment, QuickPressesGoOutTogetherAndCountAtOnce) {
    enter({{spiritPlace, {.mId = letter}}}, {{cloth, 5}, {balm, 3}});
    openForge(spiritPlace, 1);
    look("feed");
    int requests = 0;
    // Counts the requests by the lines that the client prints for its messages, which it does only
    // with the flag below switched on.
    const ConsoleTap counter([&](std::string_view line) { requests += line.ends_with("108003"); });
    vars().g_msg_pint = true;
    // One step of the engine for each press, so that they follow faster than a batch is sent.
    const auto press = [&](int place) {
        engine().tap(the(text("Panel_polish_", place)).find("Button_frame")->worldBox().centre());
        engine().step();
    };
    press(1);
    press(1);
    press(1);
    EXPECT_EQ(polished(*worn(spiritPlace)), 0);
    press(4);
    press(1);
    run(0.45);
    const std::int64_t expected = 4 * 10 + 1000;
    // The screen runs ahead of the server. Part of the batch may already have come back, so only
    // what is still missing is added to the cached piece before its rank is compared.
    const PackItem shown = refinedWith(*worn(spiritPlace), expected - polished(*worn(spiritPlace)));
    EXPECT_EQ(textOf("Text_rank"), uiText("GEAR_RANK", {shown.property(REFINE)}));
    look("feed_pressed");
    waitUntil([&] { return polished(*worn(spiritPlace)) == expected; }, "all of it");
    // Three cloths, one balm, one cloth: a batch grows while the thing stays the same and goes out
    // when another is pressed.
    EXPECT_EQ(requests, 3) << "one for each change of the thing";
    EXPECT_EQ(me().held(cloth), 1);
}

// Each press was shown, so each must come true, whatever happens in between.
TEST_F(Equipment, NothingThatWasPressedIsLost) {
    enter({{spiritPlace, {.mId = letter}}, {WornPlace{1, 6}, {.mId = tablet}}}, {{cloth, 50}});
    const auto press = [&] {
        engine().tap(the("Panel_polish_1").find("Button_frame")->worldBox().centre());
        engine().step();
    };
    openForge(spiritPlace, 1);
    press();
    press();
    tapOn("Button_right");  // another piece, before the batch has gone
    press();
    tapOn("Button_close");  // and away
    // Two presses at 10 each for the first piece and one for the second: neither changing the
    // piece nor closing the screen may drop a batch.
    waitUntil([] { return polished(*worn(spiritPlace)) == 20 && polished(*worn({1, 6})) == 10; }, "both");

    openForge(spiritPlace, 1);
    press();
    // The server takes the request but its answer never comes. It must speak again before the new
    // connection, or that would wait for answers too.
    server.trouble.silent = true;  // the answer is lost with the line
    run(0.5);
    press();
    server.dropLine();
    server.trouble.silent = false;
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    // Twenty from before, ten whose answer was lost and ten pressed during the silence. The pause
    // that follows would show a batch that was sent twice.
    waitUntil([&] { return polished(onServer(spiritPlace)) == 40; }, "what was pressed");
    run(2);
    EXPECT_EQ(polished(onServer(spiritPlace)), 40) << "and no more";

    loseAnswer([&] {
        press();
        run(0.5);
    });
    run(2);
    // Three cloths went before the line broke, two around it and one with the lost answer: six of
    // fifty.
    EXPECT_TRUE(sees("44")) << "are left of fifty";
}

// From new to its limit, with everything that it takes; the gifts light up on the way.
TEST_F(Equipment, SpiritGearIsBrokenThroughToItsLimit) {
    enter({{spiritPlace, {.mId = letter}}}, {{stone, 9000}, {letter, 30}});
    openForge(spiritPlace, 2);
    for (std::int64_t level = 0; level < 20; ++level) {
        // Whatever its name says, the field is used as the number of spares that this level takes;
        // at zero no list is opened.
        const std::int32_t spares = breakthrough(*worn(spiritPlace))->cost_spirit_id;
        EXPECT_EQ(sees(uiText("EQUIPMENT_DEC30")), bringsGift(level + 1)) << level;
        if (level == 5) {
            look("breakthrough");
            // Level 5 asks for spares, and none is chosen yet, so the touch gets only a toast.
            tapOn("Button_grow");
            EXPECT_EQ(toast(), uiText("COMPOSE_DEC1"));
        }
        if (spares > 0) pickSpares(static_cast<std::size_t>(spares));
        tapOn("Button_grow");
        waitUntil([&] { return worn(spiritPlace)->property(STRENGTHEN) == level + 1; }, "the next level");
        run(0.2);
        if (level == 5) look("breakthrough_done");
    }
    look("breakthrough_perfect");
    EXPECT_TRUE(sees("Panel_perfect"));
    // The thirty spares are used up exactly, and the count of what is held includes the worn
    // piece.
    EXPECT_EQ(me().held(letter), 1) << "the one that is worn";
    tapOn("Button_soul");
    waitFor("surpassSoulView");
    look("gifts");
    EXPECT_TRUE(sees("突破20级"));
}

TEST_F(Equipment, ShowsWhereToFindWhatIsMissing) {
    enter({{spiritPlace, {.mId = letter}}});
    openForge(spiritPlace, 2);
    tapOn("Button_grow");
    waitFor("ProMessageView");
    mgr::ViewMgr().closeView(view::PRO_TIPS);
    tapOn("Button_growth_1");
    tapOn("Button_all");
    waitFor("ProMessageView");
    mgr::ViewMgr().closeView(view::PRO_TIPS);
    // Now the stones are there and the gold is gone, so the answer changes from where to find
    // things to the lack of gold.
    me().pay(money::gold, me().money(money::gold));
    me().give(stone, 100);
    onServer(spiritPlace).propertys[STRENGTHEN] = 1;
    // Sends the piece that was altered by hand to the client, which would otherwise go on showing
    // the old level.
    me().changed(onServer(spiritPlace));
    run(0.5);
    tapOn("Button_growth_2");
    tapOn("Button_grow");
    EXPECT_EQ(toast(), uiText("NO_ENOUGH_JB"));
}

TEST_F(Equipment, AllOfItIsFedAtOnceButNotWasted) {
    const std::int64_t nearly = 49;
    enter({{spiritPlace, {.mId = letter, .propertys = {{REFINE, nearly}}}}}, {{cloth, 3}, {balm, 900}});
    openForge(spiritPlace, 1);
    // Leaves the piece 100 short of its next level, reckoned from the server's rules. A single
    // balm brings 1000, so feeding all 900 would waste nearly everything, and the player is asked
    // first.
    onServer(spiritPlace).propertys[REFINE_EXP] = refinement(onServer(spiritPlace))->exp - 100;
    me().changed(onServer(spiritPlace));
    run(0.5);
    tapOn("Button_all");
    waitFor(uiText("CANCEL"));
    look("feed_waste");
    tapOn(uiText("CANCEL"));
    run(0.5);
    EXPECT_EQ(worn(spiritPlace)->property(REFINE), nearly);
    tapOn("Button_all");
    tapOn(uiText("SURE"));
    waitUntil([] { return isRefined(*worn(spiritPlace)); }, "perfection");
    run(1);
    look("feed_perfect");
    EXPECT_EQ(textOf("Text_exp"), uiText("EQUITMENT_STR_15"));
    tapOn("Button_all");
    EXPECT_EQ(toast(), uiText("EQUIPMENT_DEC25"));
    // Even after he agrees, no more is taken than it needs: fewer than ten of the 900.
    EXPECT_GT(me().held(balm), 890);
}

// --- what it makes of the card ---

TEST_F(Equipment, PiecesThatKeepPaceMakeAMaster) {
    // Strengthened to 10, 11, 12 and 13. The lowest decides, so the first rank at 10 is reached
    // and the next stands at 20; all four are below it, which is the 4 on the button.
    std::vector<std::pair<WornPlace, PackItem>> gear;
    for (std::int32_t part = 1; part <= 4; ++part)
        gear.emplace_back(WornPlace{1, part},
                          PackItem{.mId = 112005001 + part * 10000, .propertys = {{STRENGTHEN, 9 + part}}});
    enter(gear);
    open(view::EQUITMENT, MasterPage{});
    look("masters");
    EXPECT_EQ(the("Panel_now").find<Label>("title")->text(), uiText("EQUITMENT_STR_6", {1}));
    EXPECT_EQ(the("cell_1").find<Label>("level")->text(), "10/20");
    EXPECT_EQ(badge("Button_track_1"), "4");
    tapOn("Button_track_2");
    look("masters_start");
    EXPECT_TRUE(sees("Panel_start"));
    tapOn("Button_track_3");
    look("masters_empty");
    EXPECT_EQ(the("cell_1").find<Label>("name")->text(), uiText("EQUITMENT_STR_17"));
    tapOn("Button_track_1");
    run(0.2);
    tapOn("cell_1");
    waitFor("StrengthenView");
    tapOn("Button_auto");
    waitUntil([] { return worn(head)->property(STRENGTHEN) == 80; }, "the helmet at its top");
    tapOn("Button_close");
    run(0.5);
    // Closing the forge leads back to the same page with fresh numbers: the helmet is past 20, so
    // three pieces are left behind.
    EXPECT_EQ(the("cell_1").find<Label>("level")->text(), "80/20");
    EXPECT_EQ(badge("Button_track_1"), "3");
}

// A veteran's things: suits, talents, and the way through all that is worn.
TEST_F(Equipment, LeafsThroughWhatIsWorn) {
    const NotBuilt titles{&view::HONORVIEWTIP};  // a veteran is told of his
    enterGame(std::string(seasonedAccount));
    waitUntil([] { return cache::Equipment().getEquitpmentDataInfo().size() == 36; }, "the equipment");
    run(0.5);
    open(view::EQUIPMENT_MESSAGE, WornPlace{1, 4});
    look("gear_detail");
    tapOn("Button_right");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*worn({2, 1}))) << "past the spirit gear";
    mgr::ViewMgr().closeView(view::EQUIPMENT_MESSAGE);
    open(view::LINGTIMSG, spiritPlace);
    look("spirit_detail");
    // On this screen the arrows stay with one card: from part 5 to part 6 and back again.
    tapOn("Button_right");
    tapOn("Button_right");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*worn(spiritPlace)));
    tapOn(uiText("RES_TEAM_63_1"));
    waitFor("StrengthenView");
    look("breakthrough_veteran");
    // In the forge they go through the spirit gear of all the cards, so left of the very first
    // piece comes the last, on card 6.
    tapOn("Button_left");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*worn({6, 6})));
}

// --- refusals ---

TEST_F(Equipment, ARefusalChangesNothing) {
    enter({{head, {.mId = helmet}}, {spiritPlace, {.mId = letter}}}, {{cloth, 5}});
    server.trouble.refuse[StrengthenAsk::id] = server.trouble.refuse[RefineAsk::id] = status::notUsable;
    openForge(head, 1);
    tapOn("Button_once");
    run(1);
    EXPECT_EQ(lineOf(1, "now"), "0/80");
    tapOn("Button_close");
    openForge(spiritPlace, 1);
    engine().tap(the("Panel_polish_1").find("Button_frame")->worldBox().centre());
    run(0.1);
    // The press is counted at once, before the server has answered: four of five cloths are shown.
    EXPECT_EQ(proxy::Equipment().feeding.held(cloth), 4);
    run(2);
    // The refusal undoes what was shown in advance, both the progress and the cloth.
    EXPECT_TRUE(textOf("Text_exp").starts_with("0/")) << "it is taken back";
    EXPECT_EQ(proxy::Equipment().feeding.held(cloth), 5);
}

}  // namespace
