// The rebel army, seen from a bare client: who finds a boss, what a fight takes, and who is paid.
#include <gmock/gmock.h>

#include "message/campaign.hpp"
#include "message/mail.hpp"
#include "message/pack.hpp"
#include "message/rebels.hpp"
#include "message/rules/rebels.hpp"
#include "platform/engine.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/growth.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

using property_index::TILI;

// Meets the rebels as a client does: ann wins stages until a boss appears, fights it, calls others
// to it and collects the pay. Her strength is set by hand, low where a boss has to survive and
// high where it has to fall. The fixture logs in, makes the role, raises it to the level of the
// rebels and wins the first stages, because walk sweeps those.
class Rebels : public ::testing::Test {
protected:
    Rebels() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        heard<RoleLoginReply>(RoleLoginAsk{});
        player().reachLevel(rebelRules().level);
        winUpTo(player(), 200105);
        strengthen(40'000);
    }
    Player& player() { return server.player("ann"); }
    // Changes attack and health of the cards in the team and leaves the rest of the pack alone.
    void strengthen(std::int64_t value) {
        for (PackItem& item : player().state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT))
                item.propertys[property_index::ATK] = item.propertys[property_index::MAX_HP] = value;
    }
    // For requests that have to succeed. A bad status is reported with the name of the request,
    // but the test goes on with whatever came back.
    template <class Reply, class Ask>
    Reply heard(const Ask& ask) {
        const Caller::Heard answer = caller.replyTo<Reply>(ask);
        EXPECT_EQ(answer.status, 0) << Ask::format().name;
        return answer.as<Reply>();
    }
    // Hands back the status without judging it, so it also serves to expect 0.
    template <class Reply, class Ask>
    int refusal(const Ask& ask) {
        return caller.replyTo<Reply>(ask).status;
    }
    // Without a boss of her own the request still succeeds, and bossId is empty.
    RebelBoss own() { return heard<OwnRebelReply>(OwnRebelAsk{player().role().roleId}).bossInfo; }
    void usePoster() {  // for another attack
        constexpr ItemId poster = 221011015;
        player().give(poster, 1);
        // Takes the poster just given to be the last item in the pack. It is used up at once, so
        // none is left over for the next call.
        const UseItemAsk use{.index = player().state<Pack>().items.back().index, .amount = 1, .mId = poster};
        EXPECT_EQ(refusal<UseItemReply>(use), 0);
    }
    void walk(int victories) {
        for (int won = 0; won < victories; ++won) {
            // Refilled before each sweep, so that a long walk does not end for want of TILI.
            player().setProperty(TILI, 100);
            heard<SweepReply>(SweepAsk{200101 + won % 3});
        }
    }

    // The order matters: members are built from top to bottom and torn down in reverse. The engine
    // needs the path of the folder, and the caller needs the server.
    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    GameServer server;
    Caller caller{server};
};

TEST_F(Rebels, AreFoundOnTheRoadOneAtATime) {
    // The twelfth victory brings the boss, so eleven must not.
    walk(11);
    EXPECT_FALSE(own().bossId);
    walk(1);
    const RebelBoss boss = own();
    EXPECT_EQ(boss.bossId, player().role().roleId);
    EXPECT_EQ(boss.curHp, boss.maxHp);
    walk(12);
    // A new boss would come with a new time of escape, so the same time means the old one stayed.
    EXPECT_EQ(own().escapeTime, boss.escapeTime) << "another, while this one is there";
}

TEST_F(Rebels, KeepTheirWoundsUntilTheyAreCaught) {
    walk(12);
    const RebelsReply known = heard<RebelsReply>(RebelsAsk{});
    ASSERT_GT(known.bossList.size(), 2U) << "the neighbours call, too";
    EXPECT_EQ(known.bossList.front().bossId, player().role().roleId);
    EXPECT_EQ(known.xlfNum, 10);

    RebelFightAsk ask{RebelFightAsk::plain, player().role().roleId};
    const std::int64_t honour = player().money(money::honour);
    // Weak enough to lose and still leave a wound. The next fight must then begin with the health
    // that was left.
    strengthen(20);
    const RebelFightReply weak = heard<RebelFightReply>(ask);
    EXPECT_LE(weak.fightReport.start, 0);
    EXPECT_LT(weak.bossInfo.curHp, weak.bossInfo.maxHp);
    EXPECT_EQ(player().money(money::honour), honour + weak.gotScore);
    EXPECT_EQ(heard<RebelFightReply>(ask).fightReport.targetArmy.front().currHp, weak.bossInfo.curHp);

    strengthen(10'000'000);
    ask.costType = RebelFightAsk::mighty;
    EXPECT_EQ(heard<RebelFightReply>(ask).bossInfo.curHp, 0);
    // Two plain attacks took one each and the mighty one took two: 10 - 1 - 1 - 2 = 6.
    EXPECT_EQ(heard<RebelsReply>(RebelsAsk{}).xlfNum, 6);
    EXPECT_EQ(refusal<RebelFightReply>(ask), status::notHere);
    const MailListReply mails = heard<MailListReply>(MailListAsk{.stype = mail::news, .pageIndex = 1});
    ASSERT_FALSE(mails.mailInfos.empty());
    EXPECT_FALSE(mails.mailInfos.front().items.empty()) << "the bounty";

    // A call of the neighbours is answered as long as there are attacks.
    ask.bossId = known.bossList.back().bossId;
    ask.costType = RebelFightAsk::plain;
    // Weak again, so that the neighbours' boss outlives all six attacks. That six are left also
    // shows that the refused fight above cost none.
    strengthen(20);
    for (int left = 6; left > 0; --left) EXPECT_EQ(refusal<RebelFightReply>(ask), 0);
    EXPECT_EQ(refusal<RebelFightReply>(ask), status::usedUp);
    usePoster();
    EXPECT_EQ(heard<RebelsReply>(RebelsAsk{}).xlfNum, 1);
}

TEST_F(Rebels, AreSeenByOthersWhenTheFinderCalls) {
    walk(12);
    Caller friendly(server);
    friendly.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    friendly.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "bob"});
    // Both ask for the same boss by the id of its finder. That one is refused and the other
    // admitted depends on the call alone.
    const RebelFightAsk help{RebelFightAsk::plain, player().role().roleId};
    EXPECT_EQ(friendly.replyTo<RebelFightReply>(help).status, status::notHere);
    EXPECT_NE(friendly.replyTo<ShareRebelReply>(ShareRebelAsk{help.bossId}).status, 0) << "it is not his";
    EXPECT_EQ(heard<ShareRebelReply>(ShareRebelAsk{help.bossId}).bossInfo.share, 1);
    EXPECT_EQ(friendly.replyTo<RebelFightReply>(help).status, 0);
    // The wound shows on ann's side, so helpers fight the same boss and not a copy.
    EXPECT_LT(own().curHp, own().maxHp);
}

TEST_F(Rebels, PayForTheDay) {
    const auto ranks = [&] { return heard<RebelRankReply>(RebelRankAsk{}); };
    EXPECT_EQ(ranks().rank, 0);
    EXPECT_EQ(refusal<RebelScoreReply>(RebelScoreAsk{1}), status::notYet);
    strengthen(10'000'000);
    std::int64_t score = 0;
    for (int caught = 0; caught < 5; ++caught) {
        // The command brings a boss at once, without twelve victories before each.
        caller.replyTo<CommandReply>(CommandAsk{"rebel"});
        score += heard<RebelFightReply>(RebelFightAsk{RebelFightAsk::plain, player().role().roleId}).gotScore;
    }
    EXPECT_EQ(ranks().score, score);
    EXPECT_GT(ranks().rank, 0);
    EXPECT_GT(player().property(property_index::ATT40787), 0);

    const RebelChestRow& first = *rebelChests().find(1);
    const std::int64_t diamonds = player().money(money::diamonds);
    EXPECT_EQ(heard<RebelScoreReply>(RebelScoreAsk{1}).opened, std::vector{1});
    // The first item of this chest is diamonds, so its amount can be read off the purse.
    EXPECT_EQ(player().money(money::diamonds), diamonds + first.items.front().amount);
    EXPECT_EQ(refusal<RebelScoreReply>(RebelScoreAsk{1}), status::notHere);

    // At midnight everybody is paid, once.
    const auto letters = [&] {
        const MailListReply all = heard<MailListReply>(MailListAsk{.stype = mail::news, .pageIndex = 1});
        return std::ranges::count_if(all.mailInfos, [](const auto& one) { return one.titleStr == "通缉榜的谢礼"; });
    };
    EXPECT_EQ(letters(), 0);
    engine.setWallTime(engine.wallTime() + 86400);
    // The start of a day is run twice, as if she had come back, and the second run must not pay
    // again.
    for (int logins = 0; logins < 2; ++logins) NewDays::run(player());
    EXPECT_EQ(letters(), 1);
    EXPECT_EQ(ranks().score, 0);
    EXPECT_EQ(player().property(property_index::ATT40787), 0);
}

// With fighters of the player's own age the small ones fall at once or soon, and the great ones take patience.
TEST_F(Rebels, FallToWhoeverKeepsAtIt) {
    constexpr std::int32_t level = 30;
    dice().seed(1);  // whatever was drawn before
    player().reachLevel(level);
    std::int64_t slot = 2;
    for (const ItemId card : {231005013, 231005002, 231004004, 231005001}) {
        player().give(card, 1);
        PackItem& fighter = player().state<Pack>().items.back();
        // The slot goes up once for both properties, so the four cards take 3 to 6.
        fighter.propertys[item_property::TEAM_SLOT] = fighter.propertys[item_property::GRID_CELL] = ++slot;
    }
    for (PackItem& item : player().state<Pack>().items)
        if (item.property(item_property::TEAM_SLOT)) train(player(), item, level);

    struct Count {
        double fights{}, bosses{};
    };
    std::map<std::int32_t, Count> byBand;
    for (int found = 0; found < 80; ++found) {
        caller.replyTo<CommandReply>(CommandAsk{"rebel"});
        // The band is looked up before the fight, while the boss is still there to be asked about.
        Count& count = byBand[findRebel(own().bossColor)->band()];
        ++count.bosses;
        // The count goes up after each attack, including the one that fells the boss, so a boss
        // that falls at once counts as one fight.
        for (bool isThere = true; isThere; ++count.fights) {
            const RebelFightAsk ask{RebelFightAsk::plain, player().role().roleId};
            isThere = heard<RebelFightReply>(ask).bossInfo.curHp > 0;
            // Makes up for the attack just spent, or the day's ten would end long before eighty
            // bosses.
            usePoster();
        }
    }
    // The counts are doubles, so a band that never came gives 0/0, which is not a number and fails
    // these comparisons instead of passing unseen.
    EXPECT_LT(byBand[1].fights / byBand[1].bosses, 2.5);
    EXPECT_GT(byBand[4].fights / byBand[4].bosses, 2.5);
    EXPECT_LT(byBand[4].fights / byBand[4].bosses, 10);
}

}  // namespace
