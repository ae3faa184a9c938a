// The rebel army. Now and then a victory on the road brings one of them to light; others are found by the neighbours,
// who call for help.
#include "message/rebels.hpp"

#include <ranges>

#include "message/rules/rebels.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/ranking.hpp"
#include "server/recovery.hpp"

namespace {

// The rebel that a player found lives in his own Hunt, and others strike at that same one through
// find. The calls belong to this player alone.
struct Hunt {
    std::int32_t victories{};  // since the last one was found
    RebelBoss own;
    std::vector<RebelBoss> calls;  // of the neighbours
    Recovery attacks;
    FIELDS(Hunt, victories, own, calls, attacks);
};

std::int32_t attacksLeft(Player& player) {
    return player.state<Hunt>().attacks.left(rebelRules().attacks, GameServer::now(), rebelRules().attackTime);
}

// --- who is there ---

// One fighter, as strong as what the player meets on the road, and with the life of many.
LineUp armyOf(const GameServer& server, const RebelBoss& boss) {
    const RebelRow& row = *findRebel(boss.bossColor);
    LineUp army = bossAlone(server, row.icon, boss.level);
    std::int64_t& life = army.front().att[property_index::MAX_HP];
    // A new rebel has maxHp 0 and gets his life from the row: 2000 for the lone fighter times 30
    // makes 60000. Later the kept maxHp is used, so his full life stays the same from fight to
    // fight.
    life = boss.maxHp ? boss.maxHp : static_cast<std::int64_t>(static_cast<double>(life) * row.life);
    // Carries the wounds of earlier fights into the next one.
    army.front().life = boss.curHp;
    return army;
}

RebelBoss somebody(GameServer& server, Id64 finder, const std::string& name, std::int32_t level) {
    const std::size_t luck = chance(100);
    // Bands 1 to 4 come up 45, 30, 18 and 7 times in a hundred. A luck of 74 still gives band 2,
    // 75 gives band 3.
    const auto& band = rebelsOf(luck < 45 ? 1 : luck < 75 ? 2 : luck < 93 ? 3 : 4);
    RebelBoss boss{finder, name, band[chance(band.size())]->id, level};
    // maxHp is still 0 here, which makes armyOf work out the full life.
    boss.curHp = boss.maxHp = armyOf(server, boss).front().att[property_index::MAX_HP];
    boss.escapeTime = GameServer::now() + RebelBoss::stays;
    return boss;
}

// Replaces the player's own rebel without asking whether one is still there; onTheRoad asks before
// it calls. The property set to 1 stays until the player looks at the list in state.
void findOne(Player& player) {
    Hunt& hunt = player.state<Hunt>();
    hunt.victories = 0;
    hunt.own = somebody(player.server(), player.role().roleId, player.role().roleName, player.level());
    player.push(RebelPush{hunt.own});
    player.setProperty(property_index::ATT40786, 1);
}

const Deeds posters{restoreAttacks<PRO_USE_XF, Hunt>};

const Deeds onTheRoad{[](Player& player, Deed deed, std::int64_t, std::int32_t) {
    constexpr std::int32_t victoriesForOne = 12;
    Hunt& hunt = player.state<Hunt>();
    if (deed != Deed::stageWon && deed != Deed::stageSwept) return;
    // Victories don't count below the required level or while his own rebel is still there. The
    // twelve for the next one start only after this one is gone.
    if (player.level() < rebelRules().level || hunt.own.isThere(GameServer::now())) return;
    if (++hunt.victories >= victoriesForOne) findOne(player);
}};

// The neighbours whose strength is most like the player's need him most.
void hearCalls(Player& player) {
    constexpr std::size_t calls = 4;
    std::vector<RebelBoss>& known = player.state<Hunt>().calls;
    // Those who are gone leave first, which frees their places among the four and lets the same
    // neighbour call again.
    std::erase_if(known, [](const RebelBoss& boss) { return !boss.isThere(GameServer::now()); });
    const std::int32_t level = player.level();
    if (level < rebelRules().level) return;
    std::vector<TeamSide> callers = inhabitants(player.server());
    // A neighbour whose rebel is already known is left out, as find tells rebels apart only by the
    // finder's id.
    std::erase_if(callers,
                  [&](const TeamSide& one) { return std::ranges::count(known, one.roleId, &RebelBoss::bossId); });
    // For a player of level 50 a neighbour of level 48 comes before one of 53. Equal distances
    // keep the order of inhabitants.
    std::ranges::stable_sort(callers, {}, [&](const TeamSide& one) { return std::abs(one.tarLvl - level); });
    for (std::size_t place = 0; known.size() < calls && place < callers.size(); ++place) {
        // The rebel gets the player's level, not the caller's.
        known.push_back(somebody(player.server(), callers[place].roleId, callers[place].tarName, level));
        // find refuses a rebel that is neither the player's own nor shared, so without this he
        // could see the call but not answer it.
        known.back().share = 1;
    }
}

// The player's own rebel comes first, then those that other players have shared, then the
// neighbours' calls. Rebels that are no longer there are left out.
std::vector<RebelBoss> allFor(Player& player) {
    std::vector<RebelBoss> all;
    const auto add = [&](const RebelBoss& boss) {
        if (boss.isThere(GameServer::now())) all.push_back(boss);
    };
    add(player.state<Hunt>().own);
    for (auto& [account, other] : player.server().players())
        if (other.exists() && &other != &player && other.state<Hunt>().own.share) add(other.state<Hunt>().own);
    // Has to run before the loop below, because it drops and adds entries in the very list that
    // the loop walks.
    hearCalls(player);
    for (const RebelBoss& boss : player.state<Hunt>().calls) add(boss);
    return all;
}

// As it is kept. None: it is beaten or has fled, or was never seen by this player.
RebelBoss* find(Player& player, Id64 id) {
    // The result points into kept state, so what fight takes from the life is seen by everyone who
    // hunts this rebel. A pointer to a call lasts only until hearCalls changes the list.
    Hunt& hunt = player.state<Hunt>();
    RebelBoss* boss = nullptr;
    if (id == player.role().roleId) boss = &hunt.own;
    else if (Player* finder = playerOf(player.server(), id)) boss = &finder->state<Hunt>().own;
    for (RebelBoss& call : hunt.calls)
        if (call.bossId == id) boss = &call;
    // Knowing the id is not enough: the rebel of another player must have been shared by him.
    const bool knows = boss && (boss == &hunt.own || boss->share);
    return knows && boss->isThere(GameServer::now()) ? boss : nullptr;
}

// --- what the day is worth ---

struct HuntersDay {
    std::int64_t at{}, score{}, before{};  // when it began; today, and the day before
    std::vector<std::int32_t> opened;      // chests
    FIELDS(HuntersDay, at, score, before, opened);
};
// The day turns at the first use after midnight, not by a clock. So whoever needs a score must
// come through here and not read the state directly.
HuntersDay& dayOf(Player& player) {
    HuntersDay& day = player.state<HuntersDay>();
    const std::int64_t now = GameServer::now();
    if (sameDay(day.at, now)) return day;
    // The new value is built before the old one is overwritten. Last used yesterday with a score
    // of 900, it becomes score 0 and before 900; last used two days ago, before is 0. The opened
    // chests are forgotten either way.
    return day = {.at = now, .before = sameDay(day.at, now - aDay) ? day.score : 0};
}

// The higher somebody stands, the more often he strikes.
std::int64_t wholeDay(const TeamSide& hunter) { return 400 * std::int64_t{hunter.tarLvl}; }

Ranking hunters(GameServer& server) {
    return ranking(
        server, [](const TeamSide& one) { return doneToday(one, wholeDay(one)); },
        [](Player& player) { return dayOf(player).score; });
}
const Measure hunted{"rebels", {wholeDay, [](Player& player) { return dayOf(player).score; }, true}};

// Counts the chests that are reached but not opened, so it has to be called after each change of
// the score or of opened. The property is set only when the number differs.
void tellChests(Player& player) {
    const HuntersDay& day = dayOf(player);
    std::int64_t waits = 0;
    for (const RebelChestRow& chest : rebelChests())
        waits += chest.score <= day.score && !std::ranges::count(day.opened, chest.id);
    if (player.property(property_index::ATT40787) != waits) player.setProperty(property_index::ATT40787, waits);
}

// The ranks of a day are paid once, by whoever comes first on the next one.
struct HuntersPaid {
    std::int64_t at{};
    FIELDS(HuntersPaid, at);
};
void payRanks(GameServer& server) {
    constexpr std::int32_t letter = 100305;
    HuntersPaid& paid = server.world.of<HuntersPaid>();
    const std::int64_t now = GameServer::now();
    // The time is stamped and the old one compared in a single step, so a second caller on the
    // same day stops here.
    if (sameDay(std::exchange(paid.at, now), now)) return;
    // dayOf turns the day of every player as he is ranked, so before is right also for those who
    // haven't come yet today.
    const Ranking yesterday = ranking(
        server, [](const TeamSide& one) { return doneByNight(one, wholeDay(one)); },
        [](Player& player) { return dayOf(player).before; });
    for (auto& [account, player] : server.players()) {
        // Inhabitants hold places too and can push a player down, but the loop goes over players
        // only, so only they get letters. Place 0 brings no prize.
        const std::int32_t place = player.exists() ? placeIn(yesterday, player.role().roleId) : 0;
        const RebelRankRow* prize = place ? rebelPrizeAt(place) : nullptr;
        if (prize) sendMail(player, letter, {{"rank", std::to_string(place)}}, {}, prize->score_awards);
    }
}
const NewDays nextHunt{[](Player& player) {
    payRanks(player.server());
    tellChests(player);
}};

void rank(Session& s, const RebelRankAsk&) {
    constexpr std::size_t shown = 50;
    const Ranking all = hunters(s.server);
    // His place is sought in the whole list, so he learns it even when he stands behind the 50
    // that are sent.
    RebelRankReply reply{placeIn(all, s.player().role().roleId), dayOf(s.player()).score};
    for (const Ranked& one : all | std::views::take(shown))
        reply.ranking.push_back({one.who, one.name, one.guild, one.head, one.value});
    s.reply(reply);
}

// All checks come before the first change, so a refusal leaves chest and bag as they were. The
// chest is noted as opened before tellChests counts again.
int openChest(Player& player, std::int32_t index) {
    const RebelChestRow* chest = rebelChests().find(index);
    HuntersDay& day = dayOf(player);
    if (!chest || std::ranges::count(day.opened, index)) return status::notHere;
    if (day.score < chest->score) return status::notYet;
    if (!hasRoom(player, chest->items)) return status::bagFull;
    day.opened.push_back(index);
    player.give(chest->items);
    tellChests(player);
    return 0;
}
void chests(Session& s, const RebelScoreAsk& ask) {
    // Index 0 opens nothing and only asks for the score and the opened chests.
    if (const int fault = ask.index ? openChest(s.player(), ask.index) : 0) return s.refuse<RebelScoreReply>(fault);
    s.reply(RebelScoreReply{dayOf(s.player()).score, dayOf(s.player()).opened});
}

// --- what is asked ---

void state(Session& s, const RebelsAsk&) {
    Player& player = s.player();
    // Looking at the list takes back the mark that findOne set.
    if (player.property(property_index::ATT40786)) player.setProperty(property_index::ATT40786, 0);
    s.reply(RebelsReply{attacksLeft(player),
                        player.state<Hunt>().attacks.toNext(GameServer::now(), rebelRules().attackTime),
                        allFor(player)});
}

void share(Session& s, const ShareRebelAsk& ask) {
    RebelBoss* boss = find(s.player(), ask.bossId);
    // find also returns rebels that others found. Only the finder may share, and bossId is his id.
    if (!boss || boss->bossId != s.player().role().roleId) return s.refuse<ShareRebelReply>(status::notHere);
    boss->share = 1;
    s.reply(ShareRebelReply{*boss});
}

void payBounty(Player& hunter, const RebelBoss& boss) {
    constexpr std::int32_t bounties = 100300;
    const RebelRow& row = *findRebel(boss.bossColor);
    Player* finder = playerOf(hunter.server(), boss.bossId);
    // A neighbour's call has no player behind it, so nobody gets a letter for it.
    if (!finder) return;
    const std::string who = finder == &hunter ? "你自己" : hunter.role().roleName;
    // Each band has a letter of its own: band 3 gives 100303.
    sendMail(*finder, bounties + row.band(), {{"boss", row.boss_name}, {"who", who}});
}

void fight(Session& s, const RebelFightAsk& ask) {
    constexpr double mightily = 2.5;
    constexpr std::int64_t worthOfAll = 3000;  // of a whole life, by band
    Player& player = s.player();
    RebelBoss* boss = find(player, ask.bossId);
    if (!boss) return s.refuse<RebelFightReply>(status::notHere);
    const bool isMighty = ask.costType == RebelFightAsk::mighty;
    // A mighty blow costs two attacks and multiplies ATK by 2.5, so 1000 becomes 2500.
    const std::int32_t cost = isMighty ? 2 : 1;
    if (attacksLeft(player) < cost) return s.refuse<RebelFightReply>(status::usedUp);
    player.state<Hunt>().attacks.spent += cost;

    LineUp own = s.server.fights.lineUpOf(player);
    for (Combatant& one : own)
        if (isMighty)
            one.att[property_index::ATK] =
                static_cast<std::int64_t>(static_cast<double>(one.att[property_index::ATK]) * mightily);
    RebelFightReply reply;
    reply.fightReport = s.server.fights.resolve(own, armyOf(s.server, *boss), dice()());
    // Capped by the life that was left, so a blow beyond it earns no extra score.
    const std::int64_t dealt = std::min(boss->curHp, damageTo(2, reply.fightReport));
    // Only a won fight finishes him. If the damage reaches his whole life but the fight isn't won,
    // 1 remains.
    boss->curHp = reply.fightReport.start > 0 ? 0 : std::max<std::int64_t>(1, boss->curHp - dealt);
    const std::int64_t band = findRebel(boss->bossColor)->band();
    // Multiplied before it is divided, as whole numbers would otherwise lose the fraction. Band 2
    // and 10000 dealt of 60000 give 1 + 3000 * 2 * 10000 / 60000 = 1001, or 2002 in the double
    // hours. The 1 pays even for a fight without damage.
    reply.gotScore = (1 + worthOfAll * band * dealt / boss->maxHp) * (paysDouble(GameServer::now()) ? 2 : 1);
    player.earn(money::honour, reply.gotScore);
    dayOf(player).score += reply.gotScore;
    tellChests(player);
    if (boss->curHp == 0) payBounty(player, *boss);
    // Taken after the blow, so the reply shows the life that is left.
    reply.bossInfo = *boss;
    happened(player, Deed::rebelFought);
    s.reply(reply);
}

const Handlers rebels{
    on<RebelsAsk>(state),
    on<OwnRebelAsk>([](Session& s, const OwnRebelAsk&) { s.reply(OwnRebelReply{s.player().state<Hunt>().own}); }),
    on<ShareRebelAsk>(share),
    on<RebelFightAsk>(fight),
    on<RebelRankAsk>(rank),
    on<RebelScoreAsk>(chests),
    on<RebelCampVisit>([](Session&, const RebelCampVisit&) {}),
};

const Commands commands{{"rebel", "the player finds one", [](Session& s, std::istream&) { findOne(s.player()); }}};
const SeasonedPlayers onHisHeels{[](Player& player) { findOne(player); }};

}  // namespace
