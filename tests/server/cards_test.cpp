/*
 * Sends the asks that raise, place and undo cards to a server with one rich player of level 60,
 * and compares the answers with what the player then holds. Most tests write a card's growth
 * straight into its properties to reach a certain state, then send an ask and look at its status,
 * the price and the card. Values written by hand don't change the totals drawn from them until
 * reckon() or a granted ask works them out again. The last part leaves the asks aside and resolves
 * battles over a fixed row of seeds, to see whether opponents keep pace with the player.
 */
#include <gmock/gmock.h>

#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/skills.hpp"
#include "message/rules/strength.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "support/caller.hpp"
#include "support/fighters.hpp"

namespace {

using namespace item_property;
using property_index::ATK, property_index::EXP, property_index::LV, property_index::MAX_HP, property_index::POWER;

constexpr ItemId star = 231006001, noon = 231007001, day = 231008001;

// The server, the player inside it and the caller are built in this order, each from the one
// before. The server isn't replaced during a test, so player can be a plain reference.
class Cards : public ::testing::Test {
protected:
    // The level is written directly and the cards stay as they were given, so a test finds young
    // cards with a player who allows them to grow up to 60.
    Cards() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        player.setProperty(LV, 60);
        player.earn(money::gold, 100'000'000);
        player.earn(money::diamonds, 1000);
    }
    // Finds the first one with this id and expects that there is one. Where the pack has two of a
    // kind, the tests use the index instead.
    PackItem& held(ItemId id) { return *std::ranges::find(player.state<Pack>().items, id, &PackItem::mId); }
    // Takes the last thing in the pack for the one just given, so the id has to be of a kind that
    // gets a place of its own. The reference is good only until the pack changes; the index lasts
    // longer. The growth is written without reckoning.
    PackItem& newCard(ItemId id, const PropertyMap& growth = {}) {
        player.give(id, 1);
        PackItem& card = player.state<Pack>().items.back();
        for (const auto& [property, value] : growth) card.propertys[property] = value;
        return card;
    }
    template <class Ask>
    int ask(const Ask& ask) {
        return caller.ask(ask).status;
    }
    // Read from the server's answer and not from the card. A place beyond the list gives 0, so an
    // unknown skill looks like level 0.
    std::int32_t skillLevel(ItemId id, std::size_t place) {
        const auto detail = caller.ask(CardDetailAsk{held(id).index}).template as<CardDetailReply>().itemInfo;
        return detail.skillInfo.size() > place ? detail.skillInfo[place].level : 0;
    }
    // Everything that can be paid with, and what the player can take back: nothing may get lost on the way.
    std::map<std::int64_t, std::int64_t> fortune() {
        // Amounts are added up by id, so it doesn't matter in how many places a thing lies or
        // which index it has. Diamonds are left out because taking growth back costs some; they
        // are checked separately.
        std::map<std::int64_t, std::int64_t> all{{money::gold, player.money(money::gold)}};
        for (const PackItem& item : player.state<Pack>().items) all[item.mId] += item.amount;
        return all;
    }

    Engine engine{};
    GameServer server;
    Player& player = server.player("ann");
    Caller caller{server};
};

TEST_F(Cards, AreWorthTheSumOfTheirRows) {
    // Level, stage and step add up independently. The last row gives 2625 + 30 x 196 + 924 + 370 +
    // 2100 = 11899 attack. The first row shows that level 0 counts as level 1: one growth of 196
    // is already in it.
    struct {
        std::int64_t level, stage, step, attack, power;
    } const cases[]{{0, 0, 0, 2100 + 196, 4200 + 490},
                    {30, 0, 4, 2100 + 30 * 196 + 370, 4200 + 30 * 490 + 4161},
                    {30, 1, 0, 2625 + 30 * 196 + 924 + 2100, 5250 + 30 * 490 + 10402},
                    {30, 1, 4, 2625 + 30 * 196 + 924 + 370 + 2100, 5250 + 30 * 490 + 10402 + 4161}};
    for (const auto& [level, stage, step, attack, power] : cases) {
        // A card outside any pack, so that no friends or line-up can add to its rows.
        const PackItem card{.mId = witch, .propertys = {{LV, level}, {STAGE, stage}, {EVOLUTION, step}}};
        EXPECT_EQ(valueIn(worthOf(card), ATK), attack) << level << "/" << stage << "/" << step;
        EXPECT_EQ(powerOf(card), power) << level << "/" << stage << "/" << step;
    }
}

TEST_F(Cards, LevelUpByStonesUntilTheyAreAsOldAsThePlayer) {
    constexpr ItemId tale = 221064001;
    player.give(tale, 20);
    const std::int32_t card = held(witch).index;
    const std::int64_t attack = held(witch).property(ATK);
    // The list means materials here, two stones of the same kind; with toLevel its single number
    // is the level wanted.
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::feed, {tale, tale}}), 0);
    EXPECT_EQ(player.held(tale), 18);
    const std::int64_t level = held(witch).property(LV);
    EXPECT_GT(level, 1);
    EXPECT_GT(held(witch).property(ATK), attack);
    // What the levels took and what is left over must together be what the two stones held, 32000
    // each. Nothing is lost in rounding to a level.
    EXPECT_EQ(experienceAt(held(witch), level) - experienceAt(held(witch), 1) + held(witch).property(EXP), 64000);

    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::toLevel, {20}}), 0);
    // Stones aren't split, so the card may end above the level asked for.
    EXPECT_GE(held(witch).property(LV), 20);
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::toLevel, {59}}), card_status::tooFewItems);
    // One above the player's own level of 60, which is the limit for his cards. It is refused for
    // that reason and not for the lack of stones.
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::toLevel, {61}}), card_status::topLevel);
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::feed, {card}}), card_status::wrongMaterial);
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::feed, {held(231003001).index}}), card_status::inLineUp);
    // The card is now at least as old as the player, so even a single stone is refused.
    player.setProperty(LV, 20);
    EXPECT_EQ(ask(LevelUpAsk{card, LevelUpAsk::feed, {tale}}), card_status::topLevel);
}

TEST_F(Cards, EvolveForWhatTheirTablesAsk) {
    constexpr ItemId tinder = 221033001, spark = 221033002, flame = 221033003;
    const std::int32_t card = held(witch).index;
    // A 0 in the list means that no spare card is offered.
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), card_status::tooFewItems);
    player.give({{tinder, 900}, {spark, 9000}});
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), 0);
    EXPECT_EQ(held(witch).property(EVOLUTION), 1);
    // Set by hand to the step that also asks for a spare card.
    held(witch).propertys[EVOLUTION] = 2;
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), card_status::tooFewCards);
    EXPECT_EQ(ask(EvolveAsk{card, {held(231003001).index}}), card_status::inLineUp);
    // Another card than the witch herself, yet accepted as her spare.
    const std::int32_t spare = newCard(bunny).index;
    const std::int64_t gold = player.money(money::gold), sparks = player.held(spark);
    // Read before the step is taken, because the price depends on the step where the card stands.
    const StepCost cost = *stepCost(held(witch));
    EXPECT_EQ(ask(EvolveAsk{card, {spare}}), 0);
    EXPECT_FALSE(player.item(spare));
    EXPECT_EQ(player.money(money::gold), gold - cost.gold);
    EXPECT_EQ(player.held(spark), sparks - cost.items[0].amount);

    // Steps run from 0 to 10. The one after 10 raises the stage and sets the step back to 0, and
    // it also asks for level 40.
    held(witch).propertys[EVOLUTION] = 10;
    player.give(flame, 9000);
    // The refused ask below doesn't use up this card, so the same list serves for the second try.
    const std::vector<std::int32_t> another{newCard(bunny).index};
    EXPECT_EQ(ask(EvolveAsk{card, another}), card_status::notReady) << "below level 40";
    held(witch).propertys[LV] = 40;
    EXPECT_EQ(ask(EvolveAsk{card, another}), 0);
    EXPECT_EQ(held(witch).property(STAGE), 1);
    EXPECT_EQ(held(witch).property(EVOLUTION), 0);
    held(witch).propertys[EVOLUTION] = 10;
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), card_status::lastForm);
}

TEST_F(Cards, GiveBackWhatWasSpentToTheLastCoin) {
    for (const ItemId item : {221033001, 221033002, 221033003}) player.give(item, 99999);
    for (int i = 0; i < 40; ++i) newCard(bunny);
    PackItem& card = newCard(witch, {{LV, 50}});
    // Kept instead of the reference, since the steps below take cards out of the pack and may move
    // the rest. held(witch) wouldn't do either: there is now a second one.
    const std::int32_t index = card.index;
    card.propertys[EXP] = 12;
    // The experience from level 1 to 50 and the 12 points on the way to the next level.
    const std::int64_t taught = experienceAt(card, 50) - experienceAt(card, 1) + 12;
    const auto before = fortune();
    // Eleven steps lead through stage 0 to stage 1 at step 0, and three more to step 3. That is
    // why one step back shows 2 below.
    for (int step = 0; step < 14; ++step) {
        std::vector<std::int32_t> given;
        const StepCost cost = *stepCost(*player.item(index));
        // Offers just as many spare cards as this step asks for. The list is complete before the
        // ask changes the pack.
        for (const PackItem& item : player.state<Pack>().items)
            if (item.mId == bunny && std::ssize(given) < cost.spareCards) given.push_back(item.index);
        ASSERT_EQ(ask(EvolveAsk{index, given}), 0) << "step " << step;
    }
    const std::vector<SkillLevel> skills = caller.ask(CardDetailAsk{index}).as<CardDetailReply>().itemInfo.skillInfo;
    ASSERT_EQ(skills.size(), 5U);
    for (const SkillLevel& skill : skills) ASSERT_EQ(ask(RaiseSkillAsk{index, RaiseSkillAsk::all, skill.skillId}), 0);

    const std::int64_t diamonds = player.money(money::diamonds);
    EXPECT_EQ(ask(CardRebirthAsk{index, CardRebirthAsk::oneStep}), 0);
    EXPECT_EQ(player.item(index)->property(EVOLUTION), 2);
    EXPECT_EQ(player.money(money::diamonds), diamonds - 1);
    EXPECT_EQ(ask(CardRebirthAsk{index, CardRebirthAsk::all}), 0);
    // Thirteen steps are still to be undone, 11 of the first stage and 2 of the second, at one
    // diamond each; one more is paid on top.
    EXPECT_EQ(player.money(money::diamonds), diamonds - 1 - (11 + 2 + 1));

    auto after = fortune();
    std::int64_t told = 0;
    // The stones are counted by their experience and then taken out of the map, because they are
    // the one thing that wasn't there before in this form. The rest can then be compared entry by
    // entry.
    for (const ItemId stone : EXP_STONE_ID) told += after[stone] * server.items.find(stone)->exp, after.erase(stone);
    EXPECT_GE(told, taught);
    // Whole stones can't match the sum exactly. It is rounded up for the player, by less than one
    // stone of the first kind.
    EXPECT_LT(told, taught + server.items.find(EXP_STONE_ID[0])->exp);
    constexpr ItemId standIn = 231005099;
    auto expected = before;
    const std::int64_t eaten = expected[bunny] - after[bunny];
    // The bunnies that were used up come back as this other card, one for one; all the rest has to
    // be equal.
    expected[bunny] -= eaten, expected[standIn] += eaten;
    EXPECT_EQ(after, expected);
    EXPECT_FALSE(hasGrown(*player.item(index)));
    EXPECT_EQ(ask(CardRebirthAsk{index, CardRebirthAsk::all}), status::notUsable);
}

TEST_F(Cards, LearnUpToTheirOwnLevel) {
    held(witch).propertys[LV] = 30;
    const std::int32_t card = held(witch).index, art = skillsOf(held(witch))[0].id, late = skillsOf(held(witch))[3].id;
    const std::int64_t gold = player.money(money::gold);
    // The level was written by hand. Without this the first raise of the skill would also bring in
    // the attack of 29 levels, and the comparison below would prove nothing.
    reckon(player);
    const std::int64_t attack = held(witch).property(ATK);
    EXPECT_EQ(ask(RaiseSkillAsk{card, RaiseSkillAsk::oneLevel, art}), 0);
    EXPECT_EQ(skillLevel(witch, 0), 2);
    EXPECT_GT(held(witch).property(ATK), attack);
    EXPECT_EQ(ask(RaiseSkillAsk{card, RaiseSkillAsk::all, art}), 0);
    EXPECT_EQ(skillLevel(witch, 0), 30);
    // One single level and then all the others cost together what the way from 1 to 30 costs at
    // once.
    EXPECT_EQ(gold - player.money(money::gold), skillsOf(held(witch))[0].price(1, 30));
    EXPECT_EQ(ask(RaiseSkillAsk{card, RaiseSkillAsk::oneLevel, art}), card_status::skillAtCard);
    // The fourth skill isn't open to the card in this state, however much gold there is.
    EXPECT_EQ(ask(RaiseSkillAsk{card, RaiseSkillAsk::oneLevel, late}), card_status::skillUnknown);
    EXPECT_EQ(ask(RaiseSkillAsk{held(231003001).index, RaiseSkillAsk::oneLevel, art}), card_status::skillUnknown);
    player.pay(money::gold, player.money(money::gold));
    // With one level more the skill could rise again, so that the empty purse is the only reason
    // left for the refusal.
    held(witch).propertys[LV] = 31;
    EXPECT_EQ(ask(RaiseSkillAsk{card, RaiseSkillAsk::all, art}), status::tooLittleGold);
}

TEST_F(Cards, TakeTheirLastFormAndLeaveIt) {
    // Everything is at its end, level 60, stage 3 and step 10, so only the stage of the campaign
    // is still wanting.
    const std::int32_t card = newCard(noon, {{LV, 60}, {STAGE, 3}, {EVOLUTION, 10}}).index;
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), card_status::notReady);
    // Reports the win to the server without fighting for it.
    happened(player, Deed::stageWon, 1, 203010);
    EXPECT_EQ(ask(EvolveAsk{card, {0}}), 0);
    EXPECT_EQ(player.item(card)->mId, day);
    // The new form begins at stage 0. The step back has to bring both the old id and stage 3
    // again, and must leave the level alone.
    EXPECT_EQ(player.item(card)->property(STAGE), 0);
    EXPECT_EQ(ask(CardRebirthAsk{card, CardRebirthAsk::oneStep}), 0);
    EXPECT_EQ(player.item(card)->mId, noon);
    EXPECT_EQ(player.item(card)->property(STAGE), 3);
    EXPECT_EQ(player.item(card)->property(LV), 60);
}

TEST_F(Cards, TakeInCopiesAndGiveThemBack) {
    const std::int32_t card = newCard(star, {{STAGE, 1}}).index;
    std::vector<std::int32_t> copies;
    for (const ItemId id : {231006002, 231006002, 231006003}) copies.push_back(newCard(id).index);
    const std::int64_t gold = player.money(money::gold);
    const std::int64_t attack = player.item(card)->property(ATK);
    EXPECT_EQ(ask(TakeInAsk{card, copies}), 0);
    EXPECT_GT(player.item(card)->property(ATK), attack);
    // Each entry is the id and the number of copies, so two and one make "231006002_2" and
    // "231006003_1".
    EXPECT_THAT(caller.ask(CopiesAsk{card}).as<CopiesReply>().mergeEatIds,
                ::testing::ElementsAre("231006002_2", "231006003_1"));
    // One step gives back a single copy, here the one of the kind named last; two of the other
    // kind stay inside.
    EXPECT_EQ(ask(CopiesBackAsk{CopiesBackAsk::oneStep, card}), 0);
    EXPECT_EQ(player.held(231006003), 1);
    constexpr ItemId sword = 112023001;
    while (hasRoom(player)) player.give(sword, 1);
    // The bag was filled to the last place and now has one free, but two copies have to come out.
    // The ask is refused as a whole, and after the next take both fit.
    player.take(sword, 1);
    EXPECT_EQ(ask(CopiesBackAsk{CopiesBackAsk::all, card}), status::bagFull) << "there is room for one of them";
    player.take(sword, 1);
    EXPECT_EQ(ask(CopiesBackAsk{CopiesBackAsk::all, card}), 0);
    EXPECT_EQ(player.held(231006002), 2);
    EXPECT_EQ(player.money(money::gold), gold);
    EXPECT_EQ(player.item(card)->property(COMPOSED), 0);
    EXPECT_EQ(ask(CopiesBackAsk{CopiesBackAsk::all, card}), status::notUsable);
}

// --- the line-up ---

TEST_F(Cards, ChangeTheirPlaces) {
    // Looks up the index at the time of the call, so a place can be changed by id after the pack
    // has changed.
    const auto place = [&](ItemId id, PlaceCardAsk::Deed deed, std::int32_t to) {
        return ask(PlaceCardAsk{to, held(id).index, id, deed});
    };
    // The slot in the line-up first, then the cell on the field. Both are 0 for a card that
    // doesn't stand.
    const auto standsAt = [&](ItemId id) {
        return std::pair(held(id).property(TEAM_SLOT), held(id).property(GRID_CELL));
    };
    newCard(bunny), newCard(star);
    EXPECT_EQ(place(bunny, PlaceCardAsk::enterSlot, 2), card_status::slotNotFree);
    EXPECT_EQ(place(bunny, PlaceCardAsk::enterSlot, 3), 0);
    EXPECT_EQ(standsAt(bunny), std::pair(3L, 3L));
    EXPECT_EQ(place(bunny, PlaceCardAsk::changeCell, 1), 0);
    // The bunny went to the cell where the witch stood, and she got his cell 3 in exchange; her
    // slot stays 1.
    EXPECT_EQ(standsAt(witch), std::pair(1L, 3L));
    EXPECT_EQ(place(star, PlaceCardAsk::replace, 1), 0);
    // The new card takes over slot and cell of the one it replaces, also the cell changed just
    // before.
    EXPECT_EQ(standsAt(star), std::pair(1L, 3L));
    EXPECT_EQ(standsAt(witch), std::pair(0L, 0L));
    EXPECT_EQ(ask(HelperAsk{1, held(witch).index, HelperAsk::enter}), 0);
    EXPECT_EQ(place(witch, PlaceCardAsk::enterSlot, 5), card_status::slotNotFree) << "it helps";
    EXPECT_EQ(ask(HelperAsk{2, held(star).index, HelperAsk::enter}), card_status::slotNotFree) << "it fights";
    // Slots open with the player's level. Those who already stand may stay, but nobody else gets
    // in.
    player.setProperty(LV, 1);
    newCard(231005002);
    EXPECT_EQ(place(231005002, PlaceCardAsk::enterCell, 6), card_status::slotNotFree) << "no slot is open any more";
    // These two may go because one card remains; that last one is refused below.
    for (const ItemId id : {star, bunny}) EXPECT_EQ(place(id, PlaceCardAsk::leave, 0), 0);
    EXPECT_EQ(place(231003001, PlaceCardAsk::leave, 0), card_status::slotNotFree) << "somebody has to stay";
}

TEST_F(Cards, FriendsAndTalentsMakeThemStronger) {
    for (const ItemId id : {231005011, 231001003}) newCard(id);  // the same pot
    const std::int32_t bond = static_cast<std::int32_t>(server.items.find(witch)->qm_id[0].integer());
    const std::int64_t attack = held(witch).property(ATK), power = player.property(POWER);
    EXPECT_EQ(ask(ActivateBondAsk{witch, bond}), 0);
    // The bond gives 1200 of 10000, which is 12%. The product is taken before the division, as the
    // server has to round the same way.
    EXPECT_EQ(held(witch).property(ATK), attack + attack * 1200 / 10000);
    EXPECT_GT(player.property(POWER), power);
    held(witch).propertys[EVOLUTION] = 3;
    reckon(player);
    // The bond alone makes up 1200 of this sum, so anything above it comes from the talents of the
    // third step.
    EXPECT_GT(held(witch).property(202) + held(witch).property(106), 1200);
    held(witch).propertys[EVOLUTION] = 0;
    // The totals are worked out from nothing each time. If they were added to the old ones, the
    // talents would stay after the step was taken back.
    reckon(player);
    EXPECT_EQ(held(witch).property(ATK), attack + attack * 1200 / 10000) << "what has gone counts no longer";
}

TEST_F(Cards, FriendsWhoHelpAreCloseByThemselves) {
    player.reachLevel(60);
    reckon(player);
    const std::int64_t attack = held(witch).property(ATK);
    std::int32_t place = 0;
    for (const ItemId id : {231005011, 231001003}) {
        // Checked before each helper comes, so at 0 and at 1 of the two friends. Only both
        // together bring the bond, and without asking for it.
        EXPECT_EQ(held(witch).property(ATK), attack) << "one of them is missing";
        newCard(id);
        EXPECT_EQ(ask(HelperAsk{++place, held(id).index, HelperAsk::enter}), 0);
    }
    EXPECT_EQ(held(witch).property(ATK), attack + attack * 1200 / 10000);
}

// --- the curve ---

constexpr int tries = 60;

// Counts the battles won with full stars over seeds 1 to 60. Fixed seeds give the same count at
// each run.
int threeStars(const GameServer& server, const LineUp& own, const LineUp& others) {
    int won = 0;
    for (std::uint32_t seed = 1; seed <= tries; ++seed) won += server.fights.resolve(own, others, seed).start == 3;
    return won;
}

TEST_F(Cards, TheQuickerSideBeginsEvenWhereItIsWeaker) {
    LineUp own = server.fights.lineUpOf(player);
    LineUp others = server.fights.lineUpOf(2, {631100101, 631100201, 631100301});
    // Much more power for the others, so that the side that begins can't be put down to weakness.
    others.front().att[property_index::POWER] = 1'000'000;
    // The tens of atk name the side: 1 is the player's, 2 the others'.
    EXPECT_EQ(server.fights.resolve(own, others, 1).bouts.front().atk / 10, 2);
    own.front().att[property_index::INITIATIVE] = 1'000'000;
    // The same seed as before, so that only the initiative can have changed who begins.
    const FightReport report = server.fights.resolve(own, others, 1);
    EXPECT_EQ(report.bouts.front().atk / 10, 1);
    EXPECT_GT(report.selfSpeed, report.targetSpeed);
}

TEST_F(Cards, NewPlayersWinTheirFirstBattlesClearly) {
    const LineUp own = server.fights.lineUpOf(player);
    EXPECT_EQ(threeStars(server, own, server.fights.lineUpOf(2, {631100101, 631100201, 631100301}, strengthAt(1))),
              tries);
    EXPECT_EQ(threeStars(server, own, server.fights.lineUpOf(2, {631100101, 631200101, 631100301}, strengthAt(3))),
              tries);
}

// Whoever keeps pace wins, but not against half as much again.
TEST_F(Cards, TheCurveGoesWithThePlayer) {
    EXPECT_DOUBLE_EQ(strengthAt(1), 1);
    for (const std::int64_t level : {20, 45, 80, 120}) {
        EXPECT_GT(strengthAt(level + 1), strengthAt(level));
        // Cards of the earlier rounds stay in the pack; without their slots they don't fight
        // beside the six new ones.
        for (PackItem& item : player.state<Pack>().items) item.propertys[TEAM_SLOT] = 0;
        // The steps that a player of this level is taken to have. Levels 20, 45, 80 and 120 give
        // 5, 15, 32 and 32.
        const std::int64_t position = level < 40 ? level / 4 : level < 80 ? 15 : 32;
        // Eleven steps make a stage, so 15 is stage 1 at step 4 and 32 is stage 2 at step 10.
        const PropertyMap growth{{LV, level}, {STAGE, position / 11}, {EVOLUTION, position % 11}};
        std::vector<std::int32_t> others;
        for (std::int32_t slot = 1; slot <= 6; ++slot) {
            PackItem& card = newCard(231006000 + slot, growth);
            // Written at once, as the next newCard() may move this one. Slot and cell are the same
            // number, so all six stand apart.
            card.propertys[TEAM_SLOT] = card.propertys[GRID_CELL] = slot;
            // The opponents are drawn from the same cards as his own six, so that the strength
            // decides and not the choice of cards.
            others.push_back(server.items.find(card.mId)->srcs[0]);
        }
        reckon(player);
        const auto wins = [&](double strength) {
            int won = 0;
            for (std::uint32_t seed = 1; seed <= tries; ++seed)
                won += server.fights
                           .resolve(server.fights.lineUpOf(player), server.fights.lineUpOf(2, others, strength), seed)
                           .win;
            return won;
        };
        // More than 30 of 60 battles at the strength for his level, but fewer than 15 against half
        // as much again.
        EXPECT_GT(wins(strengthAt(level)), tries / 2) << "at level " << level;
        EXPECT_LT(wins(strengthAt(level) * 1.5), tries / 4) << "at level " << level;
    }
}

}  // namespace
