// Who helps the line-up from beside it, chosen by a player's fingers.
#include <gtest/gtest.h>

#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "support/fighters.hpp"
#include "support/play.hpp"

namespace {

constexpr ItemId doctor = 231005011, tailor = 231005005, strawMan = 231005099;

// Cards are given on the server, while slots are read from the client's cache. Whatever depends on
// both therefore waits for the change to arrive.
class Helpers : public Play {
protected:
    void open(std::int64_t level = 30, const std::vector<ItemId>& cards = {bunny, doctor, tailor, witch, strawMan}) {
        // A test that gives cards of its own beforehand has already created the role.
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperty(property_index::LV, level);
        for (const ItemId card : cards) me().give(card, 1);
        enterGame();
        // The view is shown only after the line-up has arrived, because ties are counted against
        // the cards in it.
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the line-up");
        mgr::ViewMgr().showView(view::CRADFRIEND);
        waitFor("CardFriend");
        run(0.3);
    }
    Player& me() { return server.player("ann"); }
    void touchHelper(int slot) { engine().tap(the(text("helper_", slot)).find("frame")->worldBox().centre()); }
    // The card must be in the pack, for the result of the lookup is used unchecked. A card that
    // helps nobody has slot 0.
    static std::int64_t slotOf(ItemId card) {
        return cache::Pack().getIteminfoByMid(pack_type::SPRITE, card)->property(item_property::HELPER_SLOT);
    }
    std::string nameIn(std::size_t row) { return the<TableView>("table").cell(row)->find<Label>("name")->text(); }
    void choose(std::size_t row) {
        run(0.3);
        engine().tap(the<TableView>("table").cell(row)->find("choose")->worldBox().centre());
    }
};

TEST_F(Helpers, ComeWhereTheirFriendsAre) {
    open();
    look("helpers");
    EXPECT_EQ(textOf("Text_ties"), "0");
    touchHelper(4);
    run(0.3);
    EXPECT_FALSE(sees("CardFriendList")) << "closed until level 44";
    touchHelper(2);
    waitFor("CardFriendList");
    run(0.3);
    look("helpers_list");
    EXPECT_EQ(the<TableView>("table").cell(3), nullptr) << "another witch is not welcome, nor is the straw man";
    EXPECT_EQ(nameIn(2), conf::Item().getName(bunny)) << "no friend of theirs";
    const std::string first = nameIn(0);
    choose(0);
    // Either friend may stand in the first row. The sum is 2 when one of them has slot 2 and the
    // other still has 0.
    waitUntil([] { return slotOf(doctor) + slotOf(tailor) == 2; }, "the helper");
    run(0.4);
    look("helpers_banner");
    EXPECT_EQ(textOf("Text_ties"), "1");
    EXPECT_EQ(the("helper_2").find<Label>("name")->text(), first);

    touchHelper(2);
    waitFor("PetDetailView");
    run(0.5);
    EXPECT_FALSE(sees("Button_change_0")) << "he can be exchanged, not sent away";
    tapOn("Button_change");
    waitFor("CardFriendList");
    choose(1);
    waitUntil([] { return slotOf(bunny) == 2; }, "the other helper");
    // The exchange must also free the former helper: both friends are back at slot 0, and with
    // them goes the only tie.
    EXPECT_EQ(slotOf(doctor) + slotOf(tailor), 0);
    run(0.3);
    EXPECT_EQ(textOf("Text_ties"), "0");
}

TEST_F(Helpers, FillAllTheirPlaces) {
    createRole();
    // With bunny, doctor and tailor from open() these make six cards that can help, just enough
    // for the six places. The witch and the straw man are not offered.
    for (const ItemId card : {231006001, 231006002, 231006003}) me().give(card, 1);
    open(60);
    for (int slot = 1; slot <= 6; ++slot) {
        touchHelper(slot);
        waitFor("CardFriendList");
        choose(0);
        // The next slot is touched only when this card is visible, so each choice is made from a
        // list that knows the previous one.
        waitUntil([&] { return the(text("helper_", slot)).find("card")->visible(); }, "the next helper");
    }
    look("helpers_full");
}

TEST_F(Helpers, AreLookedForOnlyWhereSomebodyCanCome) {
    open(30, {strawMan});
    EXPECT_FALSE(the("helper_1").find("plus")->visible()) << "a straw man helps nobody";
    me().give(doctor, 1);
    // The view stays open: the plus has to appear from the arriving card alone.
    waitUntil([&] { return the("helper_1").find("plus")->visible(); }, "somebody who can");
}

TEST_F(Helpers, AreCountedByTheirCharacter) {
    open();
    EXPECT_EQ(G_CountQM(witch), 0);
    // The tie belongs to the two characters, so it is found although neither card has been placed
    // as a helper.
    EXPECT_EQ(tiesBetween(witch, doctor).size(), 1U);
    EXPECT_TRUE(tiesBetween(witch, bunny).empty());
    EXPECT_TRUE(G_CheckFriend());
}

}  // namespace
