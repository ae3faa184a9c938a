/*
 * Touches the card screens as a player would and compares what they show with what the server
 * holds. A test prepares the player "ann" directly on the server, lets some time run so that the
 * news reaches the client, then opens a view with its data and taps its buttons. Results are read
 * from two sides: texts and views on the client, money and card properties on the server. The
 * order therefore matters throughout: change, run or wait, then look.
 */
#include "game/screens/cards.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/item_details.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/workshop.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/skills.hpp"
#include "platform/scrolling.hpp"
#include "server/growth.hpp"
#include "support/fighters.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;
using property_index::LV;

// The helpers look at two sides: me() and held() give the server's own records, which tests may
// change in place, while lineUp() gives the client's cache. The two agree only once the messages
// between them have been handled.
class CardScreens : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // The card must be in the pack, as the result of the search is used unchecked. Among several
    // copies of one id it gives the first.
    PackItem& held(ItemId id) { return *std::ranges::find(me().state<Pack>().items, id, &PackItem::mId); }
    // With a role that has reached level 60.
    void enterGrown() {
        // The level is raised after entering, which brings up the level-up view; it is closed so
        // that it does not lie over the screen a test opens next.
        enterGame();
        me().setProperty(LV, 60);
        run(0.3);
        mgr::ViewMgr().closeView(view::LEVEL_UP);
    }
    // Sets the given properties and leaves the others as they are. reckon comes after the whole
    // loop, so it sees all the new values together, and the short run lets the client hear of
    // them.
    void grow(ItemId id, const PropertyMap& values) {
        PackItem& card = held(id);
        for (const auto& [property, value] : values) card.propertys[property] = value;
        reckon(me(), card);
        run(0.2);
    }
    // Static, so that waiting conditions without a capture can call it.
    static PackItems lineUp() { return cache::Pack().getEquipCards(); }
    // Places count from 1. The wait comes first because the line-up may still be empty just after
    // entering, and the view is given the list as it is at that moment.
    void read(int place = 1) {
        waitUntil([] { return !lineUp().empty(); }, "the line-up");
        mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{lineUp(), place});
        waitFor("PetDetailView");
        run(0.4);
    }
};

TEST_F(CardScreens, ShowACardFromAllSides) {
    enterGrown();
    grow(witch, {{LV, 30}, {EVOLUTION, 3}});
    read();
    EXPECT_EQ(textOf("Text_name"), "乌茜+3");
    EXPECT_EQ(textOf("Text_104"), "后排·术士");
    EXPECT_TRUE(sees("train"));
    EXPECT_TRUE(sees("Lv.1")) << "its skills have come";
    look("card_detail");
    tapOn("next");
    run(0.4);
    EXPECT_EQ(textOf("Text_name"), "晾衣绳剑客");
    EXPECT_FALSE(sees("train")) << "three stars learn nothing more";
    look("card_detail_plain");
    tapOn("Button_5");
    EXPECT_TRUE(sees(uiText("COLORTOOLOWER2")));
    tapOn(uiText("SURE"));
    // From the second card, one step back leads to the first and another to the last of the three,
    // so the witch's name must be gone.
    tapOn("previous");
    run(0.4);
    tapOn("previous");
    run(0.4);
    EXPECT_NE(textOf("Text_name"), "乌茜+3") << "around the end of the list";
}

TEST_F(CardScreens, LeaveTheLineUpButNotTheLastOfThem) {
    enterGame();
    // Each turn takes one card out: from 3 to 2, then from 2 to 1. The view closes with the card,
    // so read() has to open it anew.
    for (int left = 3; left > 1; --left) {
        read();
        tapOn("Button_change_0");
        waitUntil([&] { return static_cast<int>(lineUp().size()) == left - 1; }, "the card to leave");
        EXPECT_FALSE(mgr::ViewMgr().get(view::PETDETAIL));
    }
    // The third try meets the refusal: the message appears and the line-up keeps its one card.
    read();
    tapOn("Button_change_0");
    waitFor(uiText("STONE_INFO_ERROR_3"));
    EXPECT_EQ(lineUp().size(), 1U);
}

TEST_F(CardScreens, OnlyTellOfCardsFromElsewhere) {
    enterGame();
    // Opened by a bare id instead of an item from the pack, the view has no owned card to act on.
    // It hides the buttons for turning, changing, training and friends, and tells only the way to
    // get one.
    G_OpenCard(231007001);
    waitFor("PetDetailView");
    run(0.4);
    for (const char* button : {"next", "Button_change", "Button_5", "train", "friends"}) EXPECT_FALSE(sees(button));
    EXPECT_TRUE(sees("way"));
    look("card_detail_handbook");
}

TEST_F(CardScreens, StayWithTheCardThatIsRead) {
    enterGame();
    constexpr ItemId guest = 231004001, bread = 221011001;
    me().give(guest, 1);
    // Without this pause the pack's cache might not know the guest yet, and the lookup below is
    // dereferenced at once.
    run(0.3);
    G_OpenCard(*cache::Pack().getIteminfoByMid(pack_type::SPRITE, guest));
    waitFor("PetDetailView");
    run(0.4);
    const std::string name = textOf("Text_name");
    // Anything new in the pack makes the client update while the view is open. The guest stands
    // outside the line-up, so falling back to the first card there would show as another name.
    me().give(bread, 1);
    run(0.5);
    EXPECT_EQ(textOf("Text_name"), name) << "and not the first of the line-up";
}

// --- skills ---

TEST_F(CardScreens, TrainSkills) {
    enterGrown();
    grow(witch, {{LV, 12}});
    me().earn(money::gold, 1'000'000);
    mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{lineUp(), 1});
    waitFor("Lv.1");
    look("card_skills_new");
    tapOn("Button_15_0");
    waitFor("Lv.2");
    // Tapped with no pause after the last raise, so it is turned away; the second that runs
    // afterwards lets the next try through.
    tapOn("Button_15");
    EXPECT_TRUE(sees(uiText("EQUIPMENT_DEC28"))) << "too fast";
    run(1);
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the line");
    run(1);
    // This button raises as far as the card's level allows, here from 2 to 12 in one go, where
    // Button_15_0 goes a single step.
    tapOn("Button_15");
    waitFor("Lv.12");
    run(1);
    tapOn("Button_15_0");
    EXPECT_TRUE(sees(uiText("PET_DEC_34"))) << "as old as the card";
    look("card_skills");
    tapOn("cell_5");
    EXPECT_FALSE(sees("Button_15")) << "not learnt yet";
    look("card_skills_locked");
    // At card level 40 the limit met above is gone, so the empty purse is all that can stop the
    // raise.
    grow(witch, {{LV, 40}});
    tapOn("next");
    tapOn("previous");
    run(0.5);
    me().pay(money::gold, me().money(money::gold));
    run(0.5);
    tapOn("Button_15_0");
    EXPECT_TRUE(sees(uiText("NO_ENOUGH_JB")));
}

// --- bonds ---

TEST_F(CardScreens, BringFriendsTogether) {
    enterGame();
    me().earn(money::gold, 100'000);
    for (const ItemId friendly : {231005011, 231001003}) me().give(friendly, 1);
    run(0.3);
    const auto card = lineUp()[0];
    EXPECT_EQ(G_isQiMiCanJiHuo(), 1);
    mgr::ViewMgr().showView(view::PET_ADD_VIEW, GrowingItem{card});
    waitFor("PetProAddView");
    run(0.5);
    look("card_bonds");
    const std::string attack = textOf("value");
    // The button is looked up inside the first row, so that the touch lands on that bond and no
    // other.
    Node* first = the<ListView>("ListView_1").row(0);
    engine().tap(first->find("Button_Using_12")->worldBox().centre());
    waitFor(uiText("BOND_ACTIVE"));
    run(0.9);
    look("card_bonds_meet");
    run(3);
    EXPECT_EQ(G_isQiMiCanJiHuo(), 0);
    look("card_bonds_active");
    tapOn("Button_1");
    EXPECT_FALSE(mgr::ViewMgr().get(view::PET_ADD_VIEW));
}

TEST_F(CardScreens, AreCloseToWhomTheServerSays) {
    createRole();
    std::int64_t place = 0;
    for (const ItemId friendly : {231005011, 231001003}) {
        me().give(friendly, 1);
        // The helpers get slots 1 and 2 before the player enters, so the client learns of them
        // with its first data and finds no bond left to activate.
        held(friendly).propertys[HELPER_SLOT] = ++place;
    }
    enterGame();
    waitUntil([] { return !lineUp().empty(); }, "the line-up");
    run(0.5);
    EXPECT_EQ(G_isQiMiCanJiHuo(), 0) << "they are all here";
    // The helpers keep their slots, yet the answer turns to 1: the client follows the server's
    // list of bonds, not its own pack.
    me().push(CardBondsReply{.qmInfos = {{.mid = witch}}});  // another one wants them to be introduced
    run(0.5);
    EXPECT_EQ(G_isQiMiCanJiHuo(), 1);
}

// --- rebirth ---

TEST_F(CardScreens, FallBack) {
    enterGrown();
    grow(witch, {{LV, 30}, {EVOLUTION, 1}});
    mgr::ViewMgr().showView(view::TUIVIEW, Rebirth{Rebirth::card, lineUp()[0]->index});
    waitFor("TuiView");
    run(0.5);
    look("card_rebirth");
    // Noted before the tap, since one step back is checked by difference: it costs 1 diamond and
    // returns 8,400 gold.
    const std::int64_t diamonds = me().money(money::diamonds), gold = me().money(money::gold);
    tapOn("one");
    waitUntil([&] { return held(witch).property(EVOLUTION) == 0; }, "a step back");
    run(0.5);
    look("card_rebirth_got");
    EXPECT_EQ(me().money(money::diamonds), diamonds - 1);
    EXPECT_EQ(me().money(money::gold), gold + 8400);
    mgr::ViewMgr().closeView(view::PACKGETITEM);
    run(0.3);
    tapOn("all");
    waitFor(uiText("TUIHUA_DEC8"));
    look("card_rebirth_all");
    tapOn(uiText("SURE"));
    waitUntil([&] { return held(witch).property(LV) == 1; }, "to be young again");
    mgr::ViewMgr().closeView(view::PACKGETITEM);
    run(0.5);
    // With no evolution and level 1 nothing is left to take back, so only the message comes.
    tapOn("one");
    EXPECT_TRUE(sees(uiText("TUIHUA_CARD")));
    look("card_rebirth_none");
}

TEST_F(CardScreens, GiveBackTheCopiesThatACardTookIn) {
    constexpr ItemId star = 231006001, friendly = 231006002, other = 231006003;
    enterGrown();
    me().earn(money::gold, 10'000'000);
    for (const ItemId id : {star, friendly, friendly, other}) me().give(id, 1);
    grow(star, {{STAGE, 1}});
    // Collected by index, because the two friendly copies share an id that could not tell them
    // apart.
    std::vector<std::int32_t> copies;
    for (const PackItem& one : me().state<Pack>().items)
        if (one.mId == friendly || one.mId == other) copies.push_back(one.index);
    const std::int32_t card = held(star).index;
    proxy::card().send_104009({card, copies});
    waitUntil([&] { return held(star).property(COMPOSED) == 1; }, "to take them in");
    run(0.5);
    mgr::ViewMgr().showView(view::TUIVIEW, Rebirth{Rebirth::card, card});
    waitFor(text(uiText("RES_PPP_10"), 3));
    run(0.5);
    look("card_copies");
    // Two quick touches give back a single copy: the count goes from 3 to 2.
    tapTwice("one");
    waitFor("GetItemView");
    run(0.5);
    look("card_copies_got");
    mgr::ViewMgr().closeView(view::PACKGETITEM);
    waitFor(text(uiText("RES_PPP_10"), 2));
    // Read after the first copy is back, so the 2 diamonds are the price of returning the two that
    // remain.
    const std::int64_t diamonds = me().money(money::diamonds);
    run(1);
    tapOn("all");
    tapOn(uiText("SURE"));
    waitUntil([&] { return held(star).property(COMPOSED) == 0; }, "all of them back");
    EXPECT_EQ(me().money(money::diamonds), diamonds - 2);
    EXPECT_EQ(me().held(friendly), 2);
    run(0.5);
    look("card_copies_all");
    mgr::ViewMgr().closeView(view::PACKGETITEM);
    run(1);
    look("card_copies_none");
}

// --- lost answers ---

TEST_F(CardScreens, LearnAfterALostLineWhatTheServerHasDone) {
    enterGrown();
    grow(witch, {{LV, 30}, {EVOLUTION, 1}});
    me().earn(money::gold, 100'000);
    for (const ItemId friendly : {231005011, 231001003}) me().give(friendly, 1);
    run(0.3);
    const auto card = lineUp()[0];
    mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{{card}, 1});
    waitFor("Lv.1");
    loseAnswer([&] { tapOn("Button_15_0"); });
    // Lv.2 may already be in sight as the level to come while the skill is at 1, so only Lv.3
    // proves that the raise is known.
    waitFor("Lv.3");  // the next one
    mgr::ViewMgr().closeView(view::PETSKILL);

    mgr::ViewMgr().showView(view::PET_ADD_VIEW, GrowingItem{card});
    waitFor("PetProAddView");
    run(0.5);
    loseAnswer([&] { engine().tap(the<ListView>("ListView_1").row(0)->find("Button_Using_12")->worldBox().centre()); });
    waitFor(uiText("BOND_ACTIVE"));
    mgr::ViewMgr().closeView(view::PET_ADD_VIEW);

    mgr::ViewMgr().showView(view::TUIVIEW, Rebirth{Rebirth::card, card->index});
    waitFor("TuiView");
    // The name must be seen first, or the wait for its disappearance below could succeed before it
    // was ever drawn.
    waitFor("乌茜+1");
    loseAnswer([&] { tapOn("one"); });
    waitUntil([&] { return !sees("乌茜+1"); }, "the step back");
}

TEST_F(CardScreens, RaiseNoSkillOfTheCardShownBefore) {
    enterGrown();
    grow(witch, {{LV, 30}, {EVOLUTION, 1}});
    me().earn(money::gold, 100'000);
    run(0.3);
    // With a single card, "next" would lead back to the same one and the test would prove nothing.
    ASSERT_GE(lineUp().size(), 2U);
    mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{lineUp(), 1});
    waitFor("Lv.1");
    const std::int64_t gold = me().money(money::gold);
    tapOn("next");
    // No pause before this tap: the levels in hand still belong to the card before, and a raise
    // would be paid for the wrong one. The run afterwards gives a mistaken request time to show in
    // the gold.
    tapOn("Button_15_0");  // the server has not told of the next one yet
    run(0.5);
    EXPECT_EQ(me().money(money::gold), gold);
}

TEST_F(CardScreens, ShowOldCards) {
    enterGame(std::string(seasonedAccount));
    waitUntil([] { return lineUp().size() == 6; }, "the line-up");
    run(0.5);
    mgr::ViewMgr().closeView(view::HONORVIEWTIP);
    for (int place = 1; place <= 3; ++place) {
        read(place);
        look(text("card_old_", place));
        auto& list = the<ListView>("ListView_1");
        list.scrollTo(45);
        look(text("card_old_", place, "b"));
        list.scrollTo(100);
        look(text("card_old_", place, "c"));
    }
    // The view still shows the third card, the last one read in the loop.
    tapOn("friends");
    waitFor("PetProAddView");
    run(0.5);
    look("card_old_bonds");
}

}  // namespace
