/*
 * Draws guests in the tavern and checks how often each group comes, what a draw costs and when the
 * server refuses one. The fixture keeps a server and one caller for the role "ann" and saves into
 * a folder of its own. Entering again replaces both, so a test can see what survives a restart.
 * Tests ask for draws through the caller but change the bag, the money and the clock directly.
 */
#include <gmock/gmock.h>

#include "message/rules/tavern.hpp"
#include "message/tables.hpp"
#include "platform/console.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

class Tavern : public ::testing::Test {
protected:
    Tavern() { enter(); }

    // The order of the members matters: the folder is created before the engine and the server
    // that use it, and removed after them.
    TestFolder folder;
    Engine engine{{.writable = folder / "client"}};
    ConsoleTap quiet{[](std::string_view) {}};
    std::optional<GameServer> server;
    std::optional<Caller> caller;

    void enter() {
        // The caller goes before the server it refers to. The new server reads the same folder, so
        // the role is created only on the first entry, when the login is refused.
        caller.reset();
        server.reset();
        server.emplace(ServerOptions{.savedIn = folder / "saved"});
        caller.emplace(*server);
        const AccountLoginAsk account{.accountId = "ann", .serverId = 1};
        if (caller->ask(account).status != 0) caller->ask(CreateRoleAsk{.roleSex = 1, .roleName = "ann"});
    }
    // Looks the player up at each call. A reference kept across enter() would point into the
    // server that is gone.
    Player& player() { return server->player("ann"); }
    // This is a real draw and not just a question: a status of 0 means that a guest came and a
    // free draw or the price is spent.
    int refusal(DrawAsk::Way way) { return caller->ask(DrawAsk{way}).status; }
    DrawReply draw(DrawAsk::Way way) { return caller->ask(DrawAsk{way}).as<DrawReply>(); }
    static std::int32_t group(const ItemEntry& guest) {
        for (const GuestRow& row : Table<GuestRow>())
            if (row.mid == guest.mId) return row.type;
        return 0;
    }
    void wait(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }
};

TEST_F(Tavern, TenThousandGuestsComeAsTheTableSays) {
    constexpr int rounds = 1000;
    for (const auto& [way, pool] :
         {std::pair(DrawAsk::tickets, GuestChanceRow::byTicket), {DrawAsk::tenDiamonds, GuestChanceRow::byDiamonds}}) {
        std::map<std::int32_t, double> came;
        for (int round = 0; round < rounds; ++round) {
            // Ten guests a round would fill the bag in time, so each round starts with an empty
            // one and gets just the ten tickets and the price it needs.
            player().state<Pack>().items.clear();
            player().give(tavernRules().ticket, 10);
            player().earn(money::diamonds, tavernRules().priceOfTen);
            const ItemEntries guests = draw(way).items;
            ASSERT_EQ(guests.size(), 10U);
            for (const ItemEntry& guest : guests) ++came[group(guest)];
        }
        for (const GuestChanceRow& row : Table<GuestChanceRow>()) {
            if (row.pool != pool) continue;
            // For diamonds each tenth guest is certain.
            double share = row.rate / 10'000.0;
            // Nine of ten guests follow the table and the tenth is of group 3. A rate of 1000 is a
            // share of 0.1; with diamonds that becomes 0.09, or 0.19 for group 3.
            if (pool == GuestChanceRow::byDiamonds) share = 0.9 * share + (row.type == 3 ? 0.1 : 0);
            // The spread of a binomial count. With a share of 0.1, 1000 guests are expected and
            // the deviation is 30, so five of them allow 150 either way and chance hardly ever
            // fails the test.
            const double expected = 10 * rounds * share, deviation = std::sqrt(expected * (1 - share));
            EXPECT_NEAR(came[row.type], expected, 5 * deviation) << pool << ", " << row.type;
        }
    }
}

TEST_F(Tavern, SomeDrinksAreOnTheHouse) {
    const TavernRules& rules = tavernRules();
    // Without tickets, only the free draws can succeed.
    player().take(rules.ticket, player().held(rules.ticket));
    EXPECT_EQ(refusal(DrawAsk::tickets), DrawReply::noTicket);
    for (std::int32_t drink = 1; drink <= rules.freeTicketDraws; ++drink) {
        EXPECT_EQ(draw(DrawAsk::ticket).dayUseCount, drink);
        EXPECT_EQ(refusal(DrawAsk::ticket), DrawReply::noTicket);
        wait(rules.pause);
    }
    // The pause is over once more, so this refusal comes from the number of free draws in a day.
    EXPECT_EQ(refusal(DrawAsk::ticket), DrawReply::noTicket);

    const std::int64_t held = player().money(money::diamonds);
    EXPECT_EQ(draw(DrawAsk::diamonds).dayZsUseCount, 1);
    // The first draw for diamonds in a day is free as well, and the second costs the full price.
    EXPECT_EQ(player().money(money::diamonds), held);
    draw(DrawAsk::diamonds);
    EXPECT_EQ(player().money(money::diamonds), held - rules.price);
    EXPECT_EQ(refusal(DrawAsk::tenDiamonds), status::tooFewDiamonds);

    wait(86'400);
    // This request shows the counters without drawing, so no guest comes with it.
    const DrawReply tomorrow = draw(DrawAsk::state);
    EXPECT_EQ(tomorrow.dayUseCount + tomorrow.dayZsUseCount, 0);
    EXPECT_TRUE(tomorrow.items.empty());
}

// Else the first evening would end before an empty list: the guest of the tavern is to stand in the line-up.
TEST_F(Tavern, ABeginnerMeetsSomebodyNew) {
    constexpr ItemId known = 231005003;
    for (int drink = 0; drink < 300; ++drink) {
        // Leaves the known guest as the only one in the bag. The draw is random, so many rounds
        // are needed to show that he does not come again.
        player().state<Pack>().items.clear();
        player().give(known, 1);
        player().earn(money::diamonds, tavernRules().price);
        ASSERT_NE(draw(DrawAsk::diamonds).items.at(0).mId, known);
    }
}

TEST_F(Tavern, RemembersWhoIsDueAGreatGuest) {
    // Nine prices are enough for ten draws, since the first is free.
    player().earn(money::diamonds, 9 * tavernRules().price);
    for (int drink = 1; drink <= 4; ++drink) draw(DrawAsk::diamonds);
    enter();
    // Four of ten draws are done, so six remain until the great guest, and the count has outlived
    // the restart. The tenth draw brings group 3 and sets it back to 10.
    EXPECT_EQ(draw(DrawAsk::state).bdCount, 6);
    for (int drink = 5; drink <= 9; ++drink) draw(DrawAsk::diamonds);
    const DrawReply tenth = draw(DrawAsk::diamonds);
    EXPECT_EQ(group(tenth.items.at(0)), 3);
    EXPECT_EQ(tenth.bdCount, 10);
}

TEST_F(Tavern, NobodyComesToAFullBag) {
    player().give(221015001, 10);
    while (player().state<Pack>().items.size() < 1999) player().give(231003001, 1);
    // With 1999 entries one place is left: too few for ten guests, enough for one, and then the
    // bag is full.
    EXPECT_EQ(refusal(DrawAsk::tickets), status::bagFull);
    EXPECT_EQ(refusal(DrawAsk::ticket), 0);
    EXPECT_EQ(refusal(DrawAsk::ticket), status::bagFull);
    // Refused draws must not cost tickets: the ten given here are still there, along with those
    // held before.
    EXPECT_EQ(player().held(221015001), 15);
}

}  // namespace
