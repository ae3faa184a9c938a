/*
 * Plays one account with a single card in its team and checks what happens to gear that is worn,
 * strengthened, refined, broken through and taken back to its beginning. Nearly all of it goes
 * through asks to a real server object, and the tests then compare status codes, the pack, the
 * purse and the life of the card. A place of wearing is an item index like one in the bag, so the
 * same number names the place in an ask and finds the piece in the pack. Gear has to be worn
 * before the other asks can work on it, which is why most tests begin with putOn.
 */
#include "message/gear.hpp"

#include <gmock/gmock.h>

#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/worn.hpp"
#include "platform/console.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "support/caller.hpp"

namespace {

using namespace item_property;
using ::testing::IsEmpty;

constexpr ItemId card = 231005001, helmet = 112015001, otherHelmet = 112015002, plainHelmet = 112012001,
                 letter = 112055001, cloth = 221061003, balm = 221064003, stone = 221066002;
constexpr std::int32_t helmetPlace = 401001, letterPlace = 401005;

// Level 40 and a billion in gold keep level and price out of the way, so a test that needs a
// refusal for one of them lowers it itself.
class GearOnServer : public ::testing::Test {
protected:
    GearOnServer() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        player.role().roleId = Id64(7);
        player.setProperty(property_index::LV, 40);
        player.earn(money::gold, 1'000'000'000);
        player.earn(money::diamonds, 100);
        player.give(card, 1);
        // Gear is worn by a slot of the team and not by a card. With slot 1 filled, places of slot
        // 1 can be used, while those of slot 2 answer that nobody is there.
        held(card).propertys[TEAM_SLOT] = 1;
    }
    // The item has to be in the pack, as the result of the search is dereferenced at once.
    PackItem& held(ItemId id) { return *std::ranges::find(player.state<Pack>().items, id, &PackItem::mId); }
    // Searches from the back to find the newest piece. When a letter is already worn and another
    // is given, both have the same id, and a search from the front could return the worn one.
    std::int32_t give(ItemId id, std::int64_t amount = 1) {
        player.give(id, amount);
        const auto& items = player.state<Pack>().items;
        return std::find_if(items.rbegin(), items.rend(), [id](const PackItem& one) { return one.mId == id; })->index;
    }
    // ASSERT_EQ leaves only this function when it fails, not the test that called it.
    void putOn(ItemId id, std::int32_t place) { ASSERT_EQ(status(WearAsk{place, give(id)}), 0); }
    // Shares its name with the namespace of the codes. That does no harm, since a name before ::
    // is never looked up as a function, so status::notUsable still finds the namespace.
    template <class Ask>
    int status(const Ask& ask) {
        return caller.ask(ask).status;
    }
    std::int64_t lives() { return held(card).property(property_index::MAX_HP); }

    // Members are built in this order and destroyed in reverse: the engine outlives the server,
    // and the console is already silenced when the server starts.
    Engine engine{};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller{server};
    Player& player = server.player("ann");
};

TEST_F(GearOnServer, IsWornWhereItFits) {
    const std::int32_t piece = give(helmet), spirit = give(letter);
    EXPECT_EQ(status(WearAsk{WornPlace{1, 2}.index(), piece}), status::notUsable) << "another part";
    EXPECT_EQ(status(WearAsk{WornPlace{2, 1}.index(), piece}), status::notUsable) << "nobody stands there";
    EXPECT_EQ(status(WearAsk{helmetPlace, 99}), status::notUsable);
    EXPECT_EQ(status(WearAsk{helmetPlace, piece}), 0);
    // The piece has moved to its place, so its old index in the bag is empty again.
    EXPECT_FALSE(player.item(piece));
    const std::int64_t dressed = lives();
    EXPECT_EQ(status(WearAsk{helmetPlace, helmetPlace}), 0) << "it stays";

    const std::int32_t other = give(plainHelmet);
    EXPECT_EQ(status(WearAsk{helmetPlace, other}), 0);
    // The worn helmet takes over the index from which the plain one came. Nothing is lost and no
    // further room is needed.
    EXPECT_EQ(player.item(other)->mId, helmet) << "they change places";
    EXPECT_LT(lives(), dressed);

    // The same letter is accepted at level 40 in other tests, so only the level can be the reason
    // here.
    player.setProperty(property_index::LV, 20);
    EXPECT_EQ(status(WearAsk{letterPlace, spirit}), status::notYet);
}

TEST_F(GearOnServer, IsStrengthenedForGold) {
    putOn(helmet, helmetPlace);
    const std::int64_t before = lives(), gold = player.money(money::gold);
    const auto once = caller.ask(StrengthenAsk{helmetPlace, StrengthenAsk::once}).as<StrengthenReply>();
    ASSERT_EQ(once.ups.size(), 1U);
    // Compares the two numbers with each other and not with 1, because a single blow may bring
    // more than one level.
    EXPECT_EQ(once.lvl, once.ups.at(1));
    EXPECT_GT(lives(), before);

    const auto all = caller.ask(StrengthenAsk{helmetPlace, StrengthenAsk::all}).as<StrengthenReply>();
    // Level 40 allows 80. At that limit a further ask is notUsable, although there is plenty of
    // gold.
    EXPECT_EQ(all.lvl, 80) << "twice the player's level";
    EXPECT_EQ(status(StrengthenAsk{helmetPlace}), status::notUsable);

    // Covers both asks, the single blow and the long run, so the refund must be their exact sum.
    const std::int64_t spent = gold - player.money(money::gold);
    EXPECT_EQ(caller.ask(GearRebirthAsk{helmetPlace, GearRebirthAsk::all}).as<GearRebirthReply>().moneyJb, spent);
    EXPECT_EQ(player.money(money::gold), gold);
    EXPECT_EQ(lives(), before);
    EXPECT_EQ(status(GearRebirthAsk{helmetPlace}), status::notUsable) << "nothing is left to take back";

    player.setProperty(property_index::LV, 41);
    player.pay(money::gold, player.money(money::gold));
    EXPECT_EQ(status(StrengthenAsk{helmetPlace}), status::tooLittleGold);
    // The purse is still empty, yet the answer is notUsable: the place is looked at before the
    // price.
    EXPECT_EQ(status(StrengthenAsk{403001}), status::notUsable);
}

TEST_F(GearOnServer, IsStrengthenedFromTheFirstLevelOn) {
    server.player("new");
    Caller newcomer(server);
    newcomer.ask(AccountLoginAsk{.accountId = "new", .serverId = 1});
    newcomer.ask(CreateRoleAsk{.roleSex = 1, .roleName = "新人"});
    // This player goes through the creation of a role and gets no level from the test, unlike the
    // one of the fixture.
    Player& his = server.player("new");
    his.give(helmet, 1);
    PackItem& piece = his.state<Pack>().items.back();
    EXPECT_EQ(newcomer.ask(WearAsk{helmetPlace, piece.index}).status, 0);
    EXPECT_GT(newcomer.ask(StrengthenAsk{helmetPlace}).as<StrengthenReply>().lvl, 0);  // a lucky blow counts twice
}

TEST_F(GearOnServer, IsRefinedWithSparePieces) {
    putOn(helmet, helmetPlace);
    const auto refine = [&](std::int32_t spare) {
        return status(RefineAsk{1, helmetPlace, RefineAsk::spare, {spare}});
    };
    // Each refusal must leave the worn helmet as it was, for the property is expected to be
    // exactly 1 after the one success.
    EXPECT_EQ(refine(give(plainHelmet)), status::notUsable) << "of lower quality";
    EXPECT_EQ(refine(helmetPlace), status::notUsable) << "itself";
    const std::int32_t spare = give(otherHelmet);
    EXPECT_EQ(refine(spare), 0);
    EXPECT_FALSE(player.item(spare));
    EXPECT_EQ(refine(spare), status::notUsable);
    EXPECT_EQ(player.item(helmetPlace)->property(REFINE), 1);
    EXPECT_EQ(status(GearRebirthAsk{helmetPlace}), 0);
    // Another helmet was fed, but the refund is of the worn one's own id: one worn and one in the
    // bag make two.
    EXPECT_EQ(player.held(helmet), 2) << "it gives back one of its own kind";
}

TEST_F(GearOnServer, SpiritGearIsFedAsMuchAsItTakes) {
    putOn(letter, letterPlace);
    const std::int32_t cloths = give(cloth, 5), balms = give(balm, 7000);
    const auto feed = [&](std::int32_t amount, std::int32_t thing) {
        return status(RefineAsk{amount, letterPlace, RefineAsk::polish, {thing}});
    };
    EXPECT_EQ(feed(6, cloths), status::tooFewItems);
    EXPECT_EQ(feed(0, cloths), status::wrongAmount);
    EXPECT_EQ(feed(2, cloths), 0);
    // Two cloths make 20, ten for each.
    EXPECT_EQ(polished(*player.item(letterPlace)), 20);
    // In this mode the amount is 0 and the things are listed instead. The three cloths left are
    // used up first, and balm fills only what is still missing.
    EXPECT_EQ(status(RefineAsk{0, letterPlace, RefineAsk::polishes, {cloths, balms}}), 0);
    EXPECT_TRUE(isRefined(*player.item(letterPlace)));
    EXPECT_EQ(player.held(cloth), 0);
    EXPECT_GT(player.held(balm), 0) << "the rest stays";
    EXPECT_EQ(feed(1, balms), status::notUsable);
}

TEST_F(GearOnServer, SpiritGearIsBrokenThrough) {
    putOn(letter, letterPlace);
    // A 0 stands for no spare piece. The first five levels take stones alone, so without any
    // stones even the first is refused.
    EXPECT_EQ(status(BreakThroughAsk{letterPlace, {0}}), status::tooFewItems);
    give(stone, 9000);
    for (int level = 1; level <= 5; ++level) {
        const auto reply = caller.ask(BreakThroughAsk{letterPlace, {0}});
        ASSERT_EQ(reply.status, 0);
        EXPECT_EQ(reply.as<BreakThroughReply>().lvl, level);
    }
    EXPECT_EQ(status(BreakThroughAsk{letterPlace, {0}}), status::tooFewItems) << "now it takes another piece";
    const std::int32_t spare = give(letter);
    EXPECT_EQ(status(BreakThroughAsk{letterPlace, {spare}}), 0);
    EXPECT_FALSE(player.item(spare));
    // Written straight into the piece to reach the level at which two spares are needed. Naming
    // one spare twice must not pass for two.
    player.item(letterPlace)->propertys[STRENGTHEN] = 10;
    const std::int32_t twice = give(letter);
    EXPECT_EQ(status(BreakThroughAsk{letterPlace, {twice, twice}}), status::tooFewItems) << "it takes two";
}

TEST_F(GearOnServer, SpiritGearGivesBackWhatItTook) {
    putOn(letter, letterPlace);
    const std::int32_t cloths = give(cloth, 5), spare = give(letter);
    give(stone, 9000);
    // Noted before anything is paid, so that the last comparison covers the gold of the whole way.
    const std::int64_t gold = player.money(money::gold);
    EXPECT_EQ(status(RefineAsk{3, letterPlace, RefineAsk::polish, {cloths}}), 0);
    for (int level = 1; level <= 5; ++level) EXPECT_EQ(status(BreakThroughAsk{letterPlace, {0}}), 0);
    EXPECT_EQ(status(BreakThroughAsk{letterPlace, {spare}}), 0);
    EXPECT_LT(player.held(stone), 9000);
    EXPECT_EQ(status(GearRebirthAsk{letterPlace, GearRebirthAsk::all}), 0);
    EXPECT_EQ(player.held(cloth), 5);
    // One letter is still worn and the one used up has come back, which makes two.
    EXPECT_EQ(player.held(letter), 2);
    EXPECT_EQ(player.held(stone), 9000);
    EXPECT_EQ(player.money(money::gold), gold);
}

// Four pieces of a suit, all at level 20, make a master, too.
TEST_F(GearOnServer, CardsGainByWhatTheyWear) {
    for (std::int32_t part = 1; part <= 4; ++part) {
        // Part 1 gives 112015001, the helmet from above, and part 4 gives 112045001.
        putOn(112005001 + part * 10000, WornPlace{1, part}.index());
        caller.ask(StrengthenAsk{WornPlace{1, part}.index(), StrengthenAsk::all});
    }
    const PackItem& mine = held(card);
    EXPECT_EQ(mine.property(320), 8);
    EXPECT_EQ(mine.property(127), 200) << "the gift of the whole suit";
    // The same card with the same properties, but reckoned alone without its gear. What goes
    // beyond it must be more than 8 * 375 = 3000.
    const std::int64_t bare = valueIn(worthOf({.mId = card, .propertys = mine.propertys}), property_index::ATK);
    EXPECT_GT(mine.property(property_index::ATK), bare + 8 * 375);
    EXPECT_EQ(player.property(property_index::POWER), mine.property(property_index::POWER));
}

// Of attack and life together: what suits somebody's level is a sixth to a third of him, from the first evening on.
TEST_F(GearOnServer, IsAlwaysWorthWearing) {
    struct Case {
        std::int32_t level;
        ItemId card;
        std::int32_t evolution;
    };
    auto& items = player.state<Pack>().items;
    // The third number packs two values, eleven steps to a stage: 32 becomes stage 2 and evolution
    // 10, and 6 becomes stage 0 and evolution 6.
    for (const auto& [level, fighter, evolution] : {Case{1, 231005003, 0},
                                                    {10, 231005003, 0},
                                                    {25, 231005003, 6},
                                                    {50, 231006002, 11},
                                                    {75, 231006002, 21},
                                                    {110, 231007001, 32}}) {
        // Replaces the whole pack, so no gear from the level before is counted again.
        items = {{.index = 1, .mId = fighter, .amount = 1, .propertys = {{property_index::LV, level}, {TEAM_SLOT, 1}}}};
        items.front().propertys[STAGE] = evolution / 11;
        items.front().propertys[EVOLUTION] = evolution % 11;
        train(player, items.front(), level);
        // The root of attack times life: if gear raises both by the same factor, the result rises
        // by that factor too.
        const auto strength = [&] {
            reckon(player);
            const PackItem& one = items.front();
            return std::sqrt(static_cast<double>(one.property(property_index::ATK)) *
                             static_cast<double>(one.property(property_index::MAX_HP)));
        };
        const double bare = strength();
        std::ranges::move(gearAt(level, 1), std::back_inserter(items));
        // The share of gear in the dressed card. With 75 bare and 100 dressed it is 0.25, and 0.16
        // to 0.34 is allowed.
        EXPECT_NEAR(1 - bare / strength(), 0.25, 0.09) << "at level " << level;
    }
}

}  // namespace
