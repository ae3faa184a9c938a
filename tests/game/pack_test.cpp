/*
 * Checks how the client keeps what a player owns, in two halves. The first runs without a server:
 * it announces pushed changes and whole replies to a client and reads the caches, where an item's
 * slot and kind decide which store takes it and whether an amount replaces or adds. The second
 * plays against the server: it gives items, uses them through the proxies, and compares the
 * caches, the server's own record and the texts on the screen. Since answers come later there,
 * those tests wait for a count or a text, or let the game run, before they compare.
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/pack.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "support/play.hpp"
#include "support/running.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

constexpr ItemId bread = 221011001, soup = 221011002, helmet = 112013001, card = 231006001, flour = 710101001,
                 gem = 910102001;

struct Stores : ::testing::Test {
    // Does what a push from the server does: the record is announced under the band of its slot,
    // with an operation that says whether to add or remove. The caller gets the same object that
    // was announced and can see afterwards what became of it.
    std::shared_ptr<PackItem> push(std::int32_t index, ItemId id, std::int64_t amount, PropertyMap propertys = {},
                                   std::int32_t operation = PackChange::add) {
        const auto item = std::make_shared<PackItem>(
            PackItem{.index = index, .mId = id, .amount = amount, .propertys = std::move(propertys)});
        announce(ItemPushed{itemBand(index), operation, item});
        return item;
    }

    // Members are initialised in the order they are declared, so the client has to stand before
    // the references to its caches.
    Running client;
    ConsoleTap quiet{[](std::string_view) {}};
    PackCache& pack = cache::Pack();
    MaterialCache& materials = cache::Material();
};

TEST_F(Stores, TheBagKeepsItemsByKindAndSlot) {
    push(9, bread, 3);
    push(4, bread, 5);
    push(5, helmet, 1, {{303, 1}});
    push(6, helmet, 1);
    push(7, 5, 1);      // no such item
    push(8, flour, 1);  // of a kind that is kept elsewhere
    // Stacks of one item add up over their slots, 3 + 5. Looked up by id, the lowest slot is
    // found, although slot 9 was filled first.
    EXPECT_EQ(pack.getItemAmountByMid(pack_type::PRO, bread), 8);
    EXPECT_EQ(pack.getIteminfoByMid(pack_type::PRO, bread)->index, 4);
    // Only the helmet in slot 6 counts; the one in slot 5 carries property 303.
    EXPECT_EQ(pack.getNoJLItemAmountByMid(pack_type::EQUIPMENT, helmet), 1);
    EXPECT_EQ(pack.getItemByIndex(5)->mId, helmet);
    EXPECT_EQ(pack.getItemByIndex(7), nullptr);
    EXPECT_THAT(pack.getTypePackInfo(pack_type::MATERIAL), IsEmpty());
    // Slot 4 does hold something, but bread is of another kind than the one asked for.
    EXPECT_EQ(pack.isKey(pack_type::SPRITE, 4), nullptr);
    EXPECT_EQ(pack.getNewAmount(), 3 + 5 + 1 + 1);  // of what it keeps
}

TEST_F(Stores, APushTakesThePlaceOfARecordAndCountsWhatIsNew) {
    std::vector<std::pair<std::int64_t, std::int64_t>> changes;
    const Hearing hearing = hear<BagChanged>([&](const BagChanged& change) {
        // A missing record is written down as 0, which makes arrival and removal visible as
        // changes from and to nothing.
        changes.emplace_back(change.before ? change.before->amount : 0, change.now ? change.now->amount : 0);
    });
    const auto five = push(1, bread, 5);
    const auto two = push(1, bread, 2);
    // The second push puts a new record in the slot instead of changing the old one, so whoever
    // still holds the old one reads 5.
    EXPECT_EQ(five->amount, 5);
    // Going from 5 to 2 brings nothing new, while going from 2 to 5 brings 3. Together with the
    // first 5 that makes 8.
    EXPECT_FALSE(two->isNew);
    EXPECT_TRUE(push(1, bread, 5)->isNew);
    EXPECT_EQ(pack.getNewAmount(new_items::props), 5 + 3);
    // An amount of 0 takes the record out of the bag, and the property that comes with it tells
    // how many were used.
    push(1, bread, 0, {{item_property::USED, 2}});
    EXPECT_EQ(pack.getItemByIndex(1), nullptr);
    EXPECT_EQ(pack.getusenums(bread), 2);
    EXPECT_THAT(changes, ElementsAre(std::pair(0, 5), std::pair(5, 2), std::pair(2, 5), std::pair(5, 0)));

    push(2, card, 1);
    push(2, card, 0);
    // That the card was once owned is remembered after it has gone, until the caches are cleared.
    EXPECT_TRUE(pack.gettjListItemByid(card));
    // The 8 from before and the one card; removing it takes nothing back.
    EXPECT_EQ(pack.getNewAmount(), 9);
    Client::current().clearCaches();
    EXPECT_EQ(pack.getNewAmount(), 0);
    EXPECT_FALSE(pack.gettjListItemByid(card));
}

TEST_F(Stores, AnotherWholeBagLeavesNothingOfTheFirst) {
    const auto item = [](std::int32_t index, ItemId id) {
        return std::make_shared<PackItem>(PackItem{.index = index, .mId = id, .amount = 1});
    };
    announce(PackReply{.packInfo = {item(1, bread), item(2, soup)}, .equipInfo = {item(401001, helmet)}});
    // Soup stays and bread has to go, since a whole bag replaces the former one. The helmet has
    // moved to another slot, and a store that merely added would now hold two.
    announce(PackReply{.packInfo = {item(2, soup)}, .equipInfo = {item(402001, helmet)}});
    EXPECT_EQ(pack.getItemByIndex(1), nullptr);
    EXPECT_NE(pack.getItemByIndex(2), nullptr);
    EXPECT_EQ(cache::Equipment().getEquitpmentDataInfo().size(), 1U);
}

TEST_F(Stores, MaterialsArePushedAsDifferences) {
    constexpr std::int32_t slot = 700001;
    push(slot, flour, 5);
    // Unlike in the bag, where the second amount would replace the first, material amounts add up:
    // 5 + 3 = 8. A removal subtracts in the same way, so 5 less leaves 3.
    push(slot, flour, 3);
    EXPECT_EQ(materials.getAmount(flour), 8);
    EXPECT_EQ(materials.getItemIdx(flour), slot);
    EXPECT_EQ(pack.getNewAmount(new_items::materials), 8);
    push(slot, flour, 5, {}, PackChange::remove);
    EXPECT_EQ(materials.getAmount(flour), 3);
    push(slot, flour, 3, {}, PackChange::remove);
    // Nothing is left in the slot, so this removal must not leave a record with a negative amount.
    push(slot, flour, 1, {}, PackChange::remove);
    EXPECT_THAT(materials.getMaterialData(), IsEmpty());

    materials.setGoView(GoView{.zid = 2001});
    // A whole reply replaces the materials but leaves the remembered destination alone.
    announce(MaterialReply{{std::make_shared<PackItem>(PackItem{.index = slot, .mId = flour, .amount = 2})}});
    EXPECT_EQ(materials.getAmount(flour), 2);
    EXPECT_TRUE(materials.getGoView()) << "he is still on his way";
}

TEST_F(Stores, WornEquipmentAndGemsHaveTheirOwn) {
    push(401001, helmet, 1, {{303, 4}});
    // A worn piece is replaced by its next push, so the property reads 5 and not 9.
    push(401001, helmet, 1, {{303, 5}});
    EXPECT_EQ(cache::Equipment().isKey(401001)->property(303), 5);
    push(401001, helmet, 0);
    EXPECT_EQ(cache::Equipment().isKey(401001), nullptr);
    push(900001, gem, 2);
    EXPECT_EQ(cache::stoneSystem().getStoneInfo().size(), 1U);
    // Gems follow the rule of materials: the amount is subtracted, and a stack that reaches
    // nothing disappears.
    push(900001, gem, 2, {}, PackChange::remove);
    EXPECT_THAT(cache::stoneSystem().getStoneInfo(), IsEmpty());
    EXPECT_THAT(pack.getTypePackInfo(pack_type::EQUIPMENT), IsEmpty());
}

TEST_F(Stores, RewardsAddUp) {
    // Equal ids are joined at the place of the first one, so bread with 1 + 2 stays ahead of soup.
    EXPECT_THAT(merged({{bread, 1}, {soup, 5}, {bread, 2}}), ElementsAre(ItemEntry{bread, 3}, ItemEntry{soup, 5}));
}

// --- with the server ---

struct Using : Play {
    void SetUp() override {
        enterGame();
        // use() reads the slot from the cached record, so the bag has to be there before a test
        // begins.
        waitUntil([] { return cache::Pack().getItemAmountByMid(pack_type::PRO, bread) > 0; }, "the bag");
    }
    std::int64_t held(ItemId id) { return cache::Pack().getItemAmountByMid(pack_type::PRO, id); }
    // Gives on the server and returns when the client has heard of it, so the item can be used at
    // once. This works for items of the PRO kind only, since the count it waits for looks at no
    // other.
    void give(ItemId id, int amount) {
        const std::int64_t before = held(id);
        server.player("ann").give(id, amount);
        waitUntil([&] { return held(id) == before + amount; }, "the gift");
    }
    void use(ItemId id, int amount, int choice = 0) {
        const auto item = cache::Pack().getIteminfoByMid(pack_type::PRO, id);
        proxy::pack().reqGetPack({item->index, amount, id, choice});
    }
};

TEST_F(Using, FoodRestoresStamina) {
    const std::int64_t stamina = cache::Player().getProperty(property_index::TILI);
    // Each bread restores 5, so three make 15, and two of the five at the start remain.
    use(bread, 3);
    waitFor(uiText("PACK_USEFORTILI", {15}));
    EXPECT_EQ(held(bread), 2);
    EXPECT_EQ(cache::Player().getProperty(property_index::TILI), stamina + 15);
    // Stamina is told in a line of text; the view for received items is for boxes.
    EXPECT_FALSE(mgr::ViewMgr().get(view::PACKGETITEM));
}

TEST_F(Using, BoxesShowWhatWasInThem) {
    constexpr ItemId basket = 221023102, gems = 221023060;
    give(basket, 10);
    const std::int64_t gold = cache::Fortune().getMoneyByType(money::gold), soups = held(soup);
    // Each basket holds two soups and 50,000 gold, so two of them bring four and 100,000.
    use(basket, 2);
    waitFor("GetItemView");
    waitFor("热汤x4");
    EXPECT_EQ(held(basket), 8);
    EXPECT_EQ(held(soup), soups + 4);
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::gold), gold + 100'000);
    EXPECT_EQ(cache::Pack().getusenums(basket), 2);
    tapOn(uiText("HSUI_DESC12"));
    waitUntil([&] { return !sees("GetItemView"); });

    use(basket, 2);  // only three of them may be used
    // Two were used before, so two more would make four. The request is refused as a whole and not
    // cut down to the one that is still allowed.
    run(1);
    EXPECT_EQ(held(basket), 8);

    give(gems, 1);
    // The last number is the choice among the contents, which decides the gem that arrives.
    use(gems, 1, 2);
    waitFor("青苔石x1");
    EXPECT_EQ(cache::stoneSystem().getStoneInfo().begin()->second->mId, 910103002);
}

TEST_F(Using, ARefusalChangesNothing) {
    constexpr ItemId jar = 221015025;  // wants to lie for a minute
    // Compares what the server has saved of the bag and the money, so that a refusal which took
    // something would show even if the client never heard of it.
    const auto possessions = [&] {     // not when he was seen last
        const Value all = server.player("ann").states.save();
        return writeJson(all["Pack"]) + writeJson(all["Money"]);
    };
    const std::string before = possessions();
    // One more than the five that are held.
    use(bread, 6);
    waitFor(uiText("RES_GG_92"));
    use(221015001, 1);  // a ticket, for another place
    waitFor(uiText("RES_GG_86"));
    EXPECT_EQ(possessions(), before);
    EXPECT_EQ(held(bread), 5);

    give(jar, 1);
    use(jar, 1);
    waitFor(uiText("PACK_DEC2"));
    // A little more than the minute it has to be kept; the same request then succeeds and uses up
    // the jar.
    run(61);
    use(jar, 1);
    waitFor("铜灯宝箱x1");
    EXPECT_EQ(held(jar), 0);
}

TEST_F(Using, ANewNameIsFreeOnceThenPaidFor) {
    const auto rename = [&](const char* name) {
        proxy::pack().send_103005({.reqType = RenameAsk::player, .name = name});
        // Time enough for the answer, whether it is a new name or a refusal; the name returned is
        // the one the client then holds.
        run(0.3);
        return cache::Player().getName();
    };
    const std::int64_t diamonds = cache::Fortune().getMoneyByType(money::diamonds);
    server.player("ann").role().vip = 10;  // diamonds buy names only for some
    EXPECT_EQ(rename("灯下客"), "灯下客");
    EXPECT_EQ(rename("灯下客"), "灯下客");  // it is taken, by himself
    EXPECT_EQ(rename("守夜人"), "守夜人");
    // Three names were asked for, but the first was free and the second refused, so only the third
    // is paid for.
    EXPECT_EQ(cache::Fortune().getMoneyByType(money::diamonds), diamonds - 200);
    // A name of blanks is refused and the former one stays.
    EXPECT_EQ(rename("  "), "守夜人");
}

TEST_F(Using, FragmentsMakeAWhole) {
    constexpr ItemId print = 221913001;
    const auto helmets = [] { return cache::Pack().getItemAmountByMid(pack_type::EQUIPMENT, helmet); };
    const auto before = helmets();
    // Ten fragments are the price of one helmet, so none are left afterwards.
    give(print, 10);
    proxy::card().send_104014(helmet);
    waitFor("锈钟圆盔x1");
    EXPECT_EQ(held(print), 0);
    EXPECT_EQ(helmets(), before + 1);

    give(print, 10);
    // Written straight into the server's state, 2000 records at once, without any push to the
    // client.
    for (std::int32_t slot = 10'000; slot < 12'000; ++slot)  // no room is left
        server.player("ann").state<Pack>().items.push_back({slot, helmet, 1});
    proxy::card().send_104014(helmet);
    waitFor(uiText("ACHIEVEME_GOTO"));  // melt something first
    // The refusal must not have taken the fragments; this is read from the server, which decides
    // about them.
    EXPECT_EQ(server.player("ann").held(print), 10);
}

TEST_F(Using, BondsTakeTheirMembersAndGold) {
    constexpr ItemId owner = 231004001, members[] = {231007003, 231006011};
    constexpr std::int32_t bond = 412001, ofSomeoneElse = 412086;
    Player& player = server.player("ann");
    const auto activate = [&](std::int32_t which) {
        proxy::pack().send_103101({.mid = owner, .qmId = which});
        run(0.3);
        // There is no map at all while the owner has no bond yet, so the pointer is tested first.
        const auto* bonds = cache::Pack().getQimiMapByMid(owner);
        return bonds && bonds->contains(which);
    };
    const std::int64_t gold = player.money(money::gold);
    player.give(owner, 1);
    player.give(members[0], 1);
    // One of the two members was never owned, so the bond is refused.
    EXPECT_FALSE(activate(bond));
    player.give(members[1], 1);
    player.take(members[1], 1);  // it is enough to have met
    EXPECT_TRUE(activate(bond));
    // The bond exists but belongs to another owner than the one named in the request.
    EXPECT_FALSE(activate(ofSomeoneElse));
    // Three attempts but one success, and only that one costs the 10,000.
    EXPECT_EQ(player.money(money::gold), gold - 10'000);
}

}  // namespace
