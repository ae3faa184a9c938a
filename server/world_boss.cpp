// The world boss: the whole town strikes at it, each at his own hour, and by midnight it is mostly beaten.
#include "message/world_boss.hpp"

#include <cmath>
#include <ranges>

#include "message/item_kinds.hpp"
#include "message/rules/strength.hpp"
#include "message/rules/world_boss.hpp"
#include "platform/calendar.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/offers.hpp"
#include "server/purchases.hpp"
#include "server/ranking.hpp"
#include "server/recovery.hpp"

namespace {

// `hurt` counts only for the day of `at`, so read it through hurtBy, which clears it when the day
// has changed.
struct Struck {                 // by one player
    std::int64_t at{}, hurt{};  // `at`: when the day began
    Recovery attacks;
    FIELDS(Struck, at, hurt, attacks);
};

// --- the day ---

std::int32_t bossOfToday() { return weekday(GameServer::now()); }
// Not a mere reading: it empties the count of another day and moves `at` to now. Whoever adds to
// `hurt` must call it first.
std::int64_t hurtBy(Player& player) {
    Struck& struck = player.state<Struck>();
    if (!sameDay(struck.at, GameServer::now())) struck.hurt = 0;
    struck.at = GameServer::now();
    return struck.hurt;
}

// --- how it stands ---

// What a line-up of such power does to it in one battle: a beginner's tens of thousands, a veteran's hundreds of
// millions.
std::int64_t blowOf(std::int64_t power) {
    // Grows faster than the power: twice the power does about 2.3 times the harm, and 10,000 gives
    // about 225,000. A negative power counts as 0, since a broken exponent of a negative number is
    // no number.
    return static_cast<std::int64_t>(3.4 * std::pow(std::max<double>(0, static_cast<double>(power)), 1.205));
}
// The most diligent come twice, and use up what they have.
std::int64_t dayOf(const TeamSide& one) { return 2 * worldBossRules().attacks * blowOf(one.tarPower); }

// Inhabitants count with their share of dayOf, players with what hurtBy says. lifeLeft subtracts
// these same values, so the list and the boss's life agree.
Ranking strikers(GameServer& server) {
    return ranking(
        server, [](const TeamSide& one) { return doneToday(one, dayOf(one)); }, hurtBy);
}
const Measure struck{"boss", {dayOf, hurtBy, true}};

// The life is the sum of what the inhabitants can do in a day. What players do is not added here
// but is subtracted in lifeLeft, so they bring the end nearer. At least 1, also for an empty town.
std::int64_t wholeLife(GameServer& server) {
    std::int64_t life = 0;
    for (const TeamSide& one : inhabitants(server)) life += dayOf(one);
    return std::max<std::int64_t>(1, life);
}
std::int64_t lifeLeft(GameServer& server) {
    std::int64_t left = wholeLife(server);
    for (const Ranked& one : strikers(server)) left -= one.value;
    // Players' blows can take the sum beyond the whole life, hence the floor.
    return std::max<std::int64_t>(0, left);
}
// In ten-thousandths: with 2,000,000 left of 8,000,000 it is 10,000 * 2,000 / 8,000 = 2,500.
// Dividing by 1,000 first keeps the product within 64 bits; a rest below 1,000 therefore already
// reads as 0.
std::int32_t percentLeft(GameServer& server) {
    return static_cast<std::int32_t>(10'000 * (lifeLeft(server) / 1000) /
                                     std::max<std::int64_t>(1, wholeLife(server) / 1000));
}

// --- attacks ---

std::int32_t attacksLeft(Player& player) {
    return player.state<Struck>().attacks.left(worldBossRules().attacks, GameServer::now(),
                                               worldBossRules().attackTime);
}

// The client reckons with both numbers.
template <class Reply>
void tellAttacks(Player& player, Reply& reply) {
    // One of the two is always 0. If the rules give 10 attacks, 12 left means 2 added and 0 used,
    // and 7 left means 0 added and 3 used.
    reply.addAttackCount = std::max(0, attacksLeft(player) - worldBossRules().attacks);
    reply.attackCount = std::max(0, worldBossRules().attacks - attacksLeft(player));
    reply.attackRemainTime = player.state<Struck>().attacks.toNext(GameServer::now(), worldBossRules().attackTime);
    reply.curHpPercent = percentLeft(player.server());
}

const Deeds drummed{restoreAttacks<PRO_USE_BOSS, Struck>};

void state(Session& s, const BossStateAsk&) {
    constexpr std::size_t shown = 3;
    Player& player = s.player();
    BossStateReply reply{.bossId = bossOfToday()};
    // Must come before the next statement, which reads curHpPercent to choose the field for the
    // time until midnight: at 22:00 two hours go into startToEndTime while the boss lives, and
    // into remainTime once it reads 0.
    tellAttacks(player, reply);
    (reply.curHpPercent > 0 ? reply.startToEndTime : reply.remainTime) = aDay - secondOfDay(GameServer::now());
    reply.vipBuyCount = boughtToday(player, Extra::worldBoss);
    reply.hurt = hurtBy(player);
    const Ranking all = strikers(s.server);
    reply.rank = placeIn(all, player.role().roleId);
    for (const Ranked& one : all | std::views::take(shown)) reply.ranking.push_back({one.name, one.value});
    s.reply(reply);
}

void buy(Session& s, const BuyBossAttackAsk&) {
    if (const int fault = buyAttempt(s.player(), Extra::worldBoss)) return s.refuse<BuyBossAttackReply>(fault);
    // A bought attack has no count of its own: it is one attack less spent.
    --s.player().state<Struck>().attacks.spent;
    s.reply(BuyBossAttackReply{});
}

// For whoever does as much as can be expected at his level; the least is for everybody.
std::int64_t honourFor(std::int64_t hurt, std::int32_t level) {
    // From 300 to 1,200: half of what is expected gives 300 + 450 = 750, and more than expected
    // gives no more. Multiplying comes before dividing, or the whole-number division would give 0
    // for all below `expected`, which must not be 0 itself.
    constexpr std::int64_t least = 300, more = 900;
    const auto expected = static_cast<std::int64_t>(strengthAt(level) * 67'500);
    return least + more * std::min(hurt, expected) / expected;
}

// Nobody ends it in one battle: it is over when everybody lies on the ground, or nobody can lift an arm any more.
BossFightReply::Result strike(Player& player) {
    GameServer& server = player.server();
    LineUp army = bossAlone(server, findWorldBoss(bossOfToday())->model, player.level());
    // The boss enters wounded: its full life is that of the whole day, its present life what all
    // the strikers have left of it.
    army.front().att[property_index::MAX_HP] = wholeLife(server);
    army.front().life = std::max<std::int64_t>(1, lifeLeft(server));

    BossFightReply::Result result;
    result.fightReport = server.fights.resolve(server.fights.lineUpOf(player), army, dice()());
    result.totalHurt = damageTo(2, result.fightReport);
    // Called only for what it does to the count: without it, today's harm would be added to that
    // of an earlier day.
    hurtBy(player);
    player.state<Struck>().hurt += result.totalHurt;
    constexpr std::int64_t forTheLastBlow = 5000;
    // lifeLeft must be asked after `hurt` has grown, for it includes this battle. So the 5,000 go
    // to the one whose blow brings it to 0.
    result.accRy = honourFor(result.totalHurt, player.level()) + (lifeLeft(server) == 0 ? forTheLastBlow : 0);
    ++player.state<Struck>().attacks.spent;
    player.earn(money::honour, result.accRy);
    return result;
}

// Who looks at the boss sees it fall.
void tellOthers(Player& striker) {
    // The striker is left out, as his own reply tells him the new state.
    for (auto& [account, other] : striker.server().players())
        if (&other != &striker) other.push(PropertyPush{{{property_index::BOSS_CHANGED, 1}}});
}

// Both refusals come before the loop, because its first battle is fought unasked. With `all` it
// goes on until the attacks or the boss's life run out; otherwise it is one battle.
void fight(Session& s, const BossFightAsk& ask) {
    Player& player = s.player();
    if (lifeLeft(s.server) == 0) return s.refuse<BossFightReply>(status::notHere);
    if (attacksLeft(player) < 1) return s.refuse<BossFightReply>(status::usedUp);
    BossFightReply reply;
    do reply.fightResultList.push_back(strike(player));
    while (ask.type == BossFightAsk::all && attacksLeft(player) > 0 && lifeLeft(s.server) > 0);
    // Each battle counts, so three fought by one request are three deeds.
    happened(player, Deed::worldBossFought, std::ssize(reply.fightResultList));
    tellAttacks(player, reply);
    tellOthers(player);
    player.setProperty(property_index::REAND_BOSS, attacksLeft(player));
    s.reply(reply);
}

// --- what honour buys ---

struct HonourPurchases {
    // How many of each goods were bought, by the id of the goods; emptied on a new day.
    std::map<std::int32_t, std::int32_t> today;
    FIELDS(HonourPurchases, today);
};
const NewDays freshGoods{[](Player& player) { player.state<HonourPurchases>() = {}; }};

int purchase(Player& player, const HonourBuyAsk& ask) {
    const HonourGoods* goods = honourGoods().find(ask.index);
    if (!goods) return status::notHere;
    if (player.level() < goods->level) return status::notYet;
    // The price is for the whole amount asked for. The last argument creates a count of 0 at the
    // first attempt, and that entry stays even if the sale is refused.
    return sell(player,
                {.item = goods->item,
                 .amount = goods->amount,
                 .limit = goods->limit,
                 .costs = {{money::honour, goods->price * ask.amount}},
                 .shop = shop_id::honour},
                ask.amount, player.state<HonourPurchases>().today[goods->id]);
}

void shop(Session& s, const HonourShopAsk&) { s.reply(HonourShopReply{s.player().state<HonourPurchases>().today}); }
void trade(Session& s, const HonourBuyAsk& ask) {
    if (const int fault = purchase(s.player(), ask)) return s.refuse<HonourBuyReply>(fault);
    s.reply(HonourBuyReply{s.player().state<HonourPurchases>().today});
}

// The two requests of the honour shop are not in this list.
const OpensWithLevel later{"boss.BossMainView", {BossStateAsk::id, BuyBossAttackAsk::id, BossFightAsk::id}};
const Handlers worldBoss{on<HonourShopAsk>(shop), on<HonourBuyAsk>(trade), on<BossStateAsk>(state),
                         on<BuyBossAttackAsk>(buy), on<BossFightAsk>(fight, {property_index::REAND_BOSS})};

// REAND_BOSS is a stored copy of attacksLeft, so it has to be written again when a player is new,
// when a day begins and after fights.
void countAttacks(Player& player) { player.setProperty(property_index::REAND_BOSS, attacksLeft(player)); }
const NewPlayers rested{countAttacks};
const NewDays restedAgain{countAttacks};

}  // namespace
