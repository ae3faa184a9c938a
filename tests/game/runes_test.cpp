/*
 * Plays the rune screens by touch against a test server and compares both sides. Each test lets
 * enter put worn runes and a bag in place before login, then opens a view and taps. Two states are
 * read: me() and fighterHas look into the server's, at() into the client's cache. The cache
 * follows the server with a delay, so tests wait for a change there before they compare numbers.
 */
#include <gmock/gmock.h>

#include "game/cache/runes_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/rune_checks.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/runes.hpp"
#include "message/rules/runes.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "server/growth.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;

enum Kind : std::int32_t { attack, life, defence, crit, dodge, hit, attackRate, dustKind };
// Grade fills the thousands and kind is added on top: runeOf(3, life) is 400200001 + 3000 + 1 =
// 400203002. The order of Kind is part of the ids, so a new enumerator must not shift the others.
constexpr ItemId runeOf(std::int32_t grade, Kind kind) { return 400200001 + grade * 1000 + kind; }
constexpr ItemId dust = runeOf(1, dustKind);
constexpr RunePlace first{1, 1}, second{1, 2};

class RunePlay : public Play {
protected:
    // Everything is in place before login, so the client receives a finished state. The closing
    // wait counts the cache's pack, which leaves out worn runes, and expects one entry for each id
    // in bag; equal ids must not be merged into one.
    void enter(const std::vector<std::pair<RunePlace, PackItem>>& worn, const std::vector<ItemId>& bag) {
        createRole();
        me().earn(money::gold, 1'000'000);
        for (const auto& [place, rune] : worn) {
            me().give(rune.mId, 1);
            // Takes the last item for the one just given, so give has to append it. The propertys
            // are replaced as a whole, not merged.
            PackItem& given = me().state<Pack>().items.back();
            given.propertys = rune.propertys;
            move(me(), given.index, place.index());
        }
        for (const ItemId rune : bag) me().give(rune, 1);
        reckon(me());
        enterGame();
        waitUntil([&] { return cache::Rune().getPackinfo().size() == bag.size(); }, "the runes");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    std::int64_t fighterHas(std::int32_t property) {
        for (const PackItem& item : me().state<Pack>().items)
            if (item.property(TEAM_SLOT) == first.slot) return item.property(property);
        return 0;
    }
    static std::shared_ptr<PackItem> at(RunePlace place) { return cache::Rune().getRuneAt(place); }
    template <class... Data>
    void open(const ViewName& name, const Data&... data) {
        mgr::ViewMgr().showView(name, data...);
        run(0.5);
    }
    // Gives the view time to settle before the cell's position is read. The row has to exist,
    // because the cell is dereferenced at once.
    void tapIn(std::size_t row, std::string_view part) {
        run(0.4);
        engine().tap(the<TableView>("ListView").cell(row)->seek(part)->worldBox().centre());
        run(0.1);
    }
    std::string lineOf(int line, const char* part) { return the(text("line_", line)).find<Label>(part)->text(); }
};

// Nothing leads to them yet: whoever opens the list fills the first fighter's places.
TEST_F(RunePlay, AreWornComparedAndTakenOff) {
    enter({}, {runeOf(3, attack), runeOf(3, life), runeOf(4, attack), dust});
    const std::int64_t bare = fighterHas(property_index::ATK), power = me().property(property_index::POWER);
    EXPECT_TRUE(G_isRuneForCard(1));
    open(view::RUNE_LIST_VIEW);
    look("rune_list");
    tapIn(1, "Button");
    waitUntil([] { return at(first) != nullptr; }, "the first rune");
    EXPECT_EQ(at(first)->mId, runeOf(3, attack));
    EXPECT_EQ(fighterHas(property_index::ATK), bare + at(first)->property(property_index::ATK));
    EXPECT_EQ(me().property(property_index::POWER), power + conf::Item().getPower(*at(first)));
    EXPECT_FALSE(G_isRuneSuit(*at(first)));

    // Of the three runes left, rows 0 and 2 are turned down, each with its own message, and row 1
    // completes the suit. That leaves an attack rune, a kind already worn, and dust, so
    // G_isRuneForCard becomes false.
    open(view::RUNE_LIST_VIEW);
    tapIn(0, "Button");
    waitFor(uiText("DEC_NEW_34"));
    open(view::RUNE_LIST_VIEW);
    tapIn(2, "Button");
    waitFor(uiText("DEC_NEW_46"));
    open(view::RUNE_LIST_VIEW);
    tapIn(1, "Button");
    waitUntil([] { return at(second) != nullptr; }, "the second");
    EXPECT_TRUE(G_isRuneSuit(*at(first)));
    EXPECT_FALSE(G_isRuneForCard(1)) << "only what it wears already, and dust";

    open(view::RUNE_MSG);
    look("rune");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*at(first)));
    tapOn("Button_left");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*at(second))) << "round to the last one";
    tapOn("Button_right");
    tapOn("Button_change");
    waitFor("RuneListView");
    tapOn("CheckBox");
    run(0.3);
    look("rune_list_all");
    EXPECT_FALSE(the<TableView>("ListView").cell(0)->seek("Button")->touchable()) << "somebody wears it";
    tapIn(2, "Button");
    // A grade 4 attack rune may replace the one of its own kind, though it was refused for the
    // second place. The wait dereferences at(first) on each turn, so the cache must not pass
    // through an empty place during the swap.
    waitUntil([] { return at(first)->mId == runeOf(4, attack); }, "the better one");
    EXPECT_FALSE(isOpen(view::RUNE_MSG));

    for (const RunePlace place : {first, second}) {
        open(view::RUNE_MSG, place);
        tapOn("Button_off");
        waitUntil([&] { return !at(place); }, "its place empty again");
    }
    EXPECT_EQ(fighterHas(property_index::ATK), bare);
    EXPECT_EQ(me().property(property_index::POWER), power);
    open(view::RUNE_MSG);
    EXPECT_FALSE(isOpen(view::RUNE_MSG));
    EXPECT_EQ(toast(), uiText("RUNE_NONE_WORN"));
}

TEST_F(RunePlay, GrowByDevouringOthers) {
    enter({{first, {.mId = runeOf(2, attack)}}, {second, {.mId = runeOf(2, life)}}},
          {dust, dust, runeOf(1, attack), runeOf(1, life), runeOf(3, hit), runeOf(5, crit)});
    open(view::RUNE_MSG, first);
    tapOn(uiText("PET_DEC_22"));
    waitFor("RunelvView");
    look("rune_lv");
    tapOn("Button_up");
    EXPECT_EQ(toast(), uiText("DEC_NEW_21"));
    // Collects two dusts at 500 each and two grade 1 runes that bring the other 100. The grade 3
    // and grade 5 runes are left out, which is why the same button finds nothing the second time.
    tapOn("Button_auto");
    run(0.3);
    look("rune_lv_chosen");
    EXPECT_EQ(textOf("Text_added"), "+1100") << "the four plain ones";
    // Kept from before the feeding, because the lines move on with the rune: what was promised
    // under next has to stand under now afterwards.
    const std::string promised = lineOf(2, "next"), level = lineOf(1, "next");
    const std::int64_t gold = me().money(money::gold);
    tapOn("Button_up");
    waitUntil([] { return at(first)->property(RUNE_LEVEL) > 0; }, "new levels");
    run(0.6);
    look("rune_lv_show");
    run(2.5);
    EXPECT_EQ(lineOf(1, "now"), level);
    EXPECT_EQ(lineOf(2, "now"), promised);
    EXPECT_EQ(gold - me().money(money::gold), runePrice(1100));
    EXPECT_EQ(G_ExpofRune(*at(first)), 100 + 1100);
    tapOn("Button_auto");
    EXPECT_EQ(toast(), uiText("RES_RES_43"));

    // A better one goes only after a question.
    tapOn("slot_1");
    waitFor("RuneDevourListView");
    tapIn(0, "CheckBox");
    look("rune_devour");
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(sees("Text_added")) << "nothing was agreed on";
    tapOn("slot_1");
    tapIn(0, "CheckBox");
    tapOn("Button_sure");
    run(0.5);
    EXPECT_EQ(textOf("Text_added"), "+150");
    // The question is first cancelled, which must leave both runes in the bag, then agreed to
    // while the server refuses for lack of gold. The choice of 150 has to outlive both.
    tapOn("Button_up");
    tapOn(uiText("CANCEL"));
    run(0.5);
    EXPECT_EQ(cache::Rune().getPackinfo().size(), 2U);
    server.trouble.refuse[FeedRuneAsk::id] = status::tooLittleGold;
    tapOn("Button_up");
    tapOn(uiText("SURE"));
    waitFor(uiText("NO_ENOUGH_JB"));
    EXPECT_EQ(textOf("Text_added"), "+150") << "it can be tried again";
    // The choice belongs to one rune and is dropped on the way to the next.
    tapOn("Button_right");
    EXPECT_EQ(textOf("Text_name"), conf::Item().getName(*at(second)));
    EXPECT_FALSE(sees("Text_added"));
}

TEST_F(RunePlay, WhoHasFedOneIsBackWhereHeWearsThem) {
    enter({{first, {.mId = runeOf(2, attack)}}}, {dust});
    open(view::WORN, LineUpSlot{first.slot});
    engine().tap(the("rune_1").find("part")->worldBox().centre());
    waitFor("RuneMsgView");
    tapOn(uiText("PET_DEC_22"));
    waitFor("RunelvView");
    EXPECT_FALSE(sees("WornView")) << "it would lie above";
    run(0.5);
    // Positions before a choice brings up the price. Neither the button nor the bar may move for
    // it, or a second tap on the same spot would miss.
    const Point up = the("Button_up").worldBox().centre(), bar = the("Bar_exp").worldBox().centre();
    tapOn("Button_auto");
    waitFor("Text_price");
    EXPECT_EQ(the("Button_up").worldBox().centre(), up);
    EXPECT_EQ(the("Bar_exp").worldBox().centre(), bar);
    look("rune_lv_price");
    tapOn("Button_close");
    waitFor("WornView");
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(isOpen(view::WORN));
}

TEST_F(RunePlay, TakeNoMoreThanTheyNeed) {
    const ItemId small = runeOf(1, attack);
    // RUNE_EXP counts from the start of level 19, so that level's all_exp is taken off and the
    // rune stands 600 short of its cap. One dust gives 500, which is too little; the second makes
    // 1000, and Button_auto stops there with four dusts left.
    const std::int64_t nearly = runeCap(small) - 600 - runeLevel(small, 19)->all_exp;
    enter({{first, {.mId = small, .propertys = {{RUNE_LEVEL, 19}, {RUNE_EXP, nearly}}}}},
          {dust, dust, dust, dust, dust, dust});
    open(view::RUNE_LV, first);
    tapOn("Button_auto");
    EXPECT_EQ(toast(), uiText("DEC_NEW_38"));
    EXPECT_EQ(textOf("Text_added"), "+1000") << "the one that leads beyond the end is still taken";
    tapOn("slot_4");
    EXPECT_EQ(toast(), uiText("DEC_NEW_38"));
    EXPECT_FALSE(isOpen(view::RUNE_LIST_TUNSHI));
    tapOn("Button_up");
    waitUntil([] { return at(first)->property(RUNE_LEVEL) == 20; }, "its last level");
    run(3);
    look("rune_lv_top");
    for (const char* place : {"Button_auto", "slot_1"}) {
        tapOn(place);
        EXPECT_EQ(toast(), uiText("DEC_NEW_22")) << place;
    }
}

TEST_F(RunePlay, FiveAreTheMostAtOnce) {
    enter({{first, {.mId = runeOf(5, attack)}}}, {dust, dust, dust, dust, dust, dust});
    open(view::RUNE_LV, first);
    tapOn("target");
    waitFor("RuneDevourListView");
    for (std::size_t row = 0; row < 6; ++row) tapIn(row, "CheckBox");
    EXPECT_EQ(toast(), uiText("DEC_NEW_23"));
    EXPECT_FALSE(the<TableView>("ListView").cell(5)->find<CheckBox>("CheckBox")->checked());
    EXPECT_EQ(textOf("Text_sum"), "2500");
    // Both taps belong inside, since the second sends the request whose answer is lost. Dust is
    // fed without a question, so no SURE is needed. The server has used up five of six dusts, and
    // the client has to learn that without the answer.
    loseAnswer([&] {
        tapOn("Button_sure");
        run(0.3);
        tapOn("Button_up");
    });
    waitUntil([] { return cache::Rune().getPackinfo().size() == 1; }, "what the server has done");
    run(1);
    EXPECT_FALSE(sees("Text_added")) << "what was devoured is gone";
    EXPECT_TRUE(lineOf(1, "now").starts_with(text(at(first)->property(RUNE_LEVEL), "/")));
}

TEST_F(RunePlay, AreAddedUpInTheOverview) {
    enter({{first, {.mId = runeOf(3, attack)}}, {second, {.mId = runeOf(3, attackRate)}}}, {});
    open(view::RUNE_PRO);
    look("rune_all");
    EXPECT_EQ(textOf("value_102"), text("+", at(first)->property(102)));
    EXPECT_EQ(textOf("value_202"), text("+", at(second)->property(202), "%"));
    // An empty list handed over counts as it is: the sum is 0 although two runes are worn, while
    // without a list the player's own are added up.
    mgr::ViewMgr().showView(view::RUNE_PRO, PackItems());
    EXPECT_EQ(textOf("value_102"), "+0");
    mgr::ViewMgr().closeView(view::RUNE_PRO);
    G_OpenRun(*at(second));
    run(0.5);
    look("rune_seen");
    EXPECT_FALSE(sees("Button_change") || sees("Button_off") || sees("Button_left"));
}

TEST_F(RunePlay, PlacesForThemOpenAsTheCardEvolves) {
    enter({{first, {.mId = runeOf(3, attack)}}}, {runeOf(3, life)});
    PackItem& fighter = *std::ranges::find_if(me().state<Pack>().items,
                                              [](const PackItem& one) { return one.property(TEAM_SLOT) == 1; });
    open(view::WORN);
    look("worn");
    const auto part = [this](int place, const char* name) { return the(text("rune_", place)).find(name)->visible(); };
    const auto openPlaces = [this] {
        int open = 0;
        for (int place = 1; place <= RunePlace::places; ++place)
            open += the(text("rune_", place)).find("part")->touchable();
        return open;
    };
    EXPECT_TRUE(part(1, "piece"));
    EXPECT_TRUE(part(2, "plus")) << "there is one that it could wear";
    EXPECT_FALSE(part(3, "plus")) << "closed";
    tapOn("rune_3");
    waitFor(uiText("RUNE_PLACE_CLOSED", {uiText("DEC_NEW_06")}));
    // The third number is the count of open places: 2 at stage 0 step 4, 3 one step later, 6 at
    // stage 3. Both values are written straight into the item, so reckon must follow before the
    // client can show the change.
    for (const auto& [stage, step, open] : {std::tuple{0, 4, 2}, {0, 5, 3}, {1, 0, 4}, {2, 3, 5}, {3, 0, 6}}) {
        fighter.propertys[STAGE] = stage;
        fighter.propertys[EVOLUTION] = step;
        reckon(me(), fighter);
        run(0.4);
        EXPECT_EQ(openPlaces(), open) << stage << " " << step;
    }
    engine().tap(the("rune_2").find("part")->worldBox().centre());
    waitFor("RuneListView");
    tapIn(0, "Button");
    waitUntil([] { return at(second) != nullptr; }, "the second");
    run(0.4);
    EXPECT_FALSE(part(2, "plus"));
    engine().tap(the("rune_2").find("part")->worldBox().centre());
    waitFor("RuneMsgView");
    EXPECT_EQ(textOf("Text_piece"), conf::Item().getName(*at(second)));
}

}  // namespace
