// The tower's elite bosses: a few fights a day, and a greater reward for the first victory over each.
#include "message/rules/tower.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/purchases.hpp"
#include "server/tower.hpp"

namespace {

// What is left is worked out anew each time: the table's fights and the bought ones, less those
// fought. With 3 in the table, 1 bought and 2 fought, 2 are left.
std::int32_t fightsLeft(Player& player) {
    const TowerRun& run = towerOf(player);
    return static_cast<std::int32_t>(getMsgById(tower_setting::eliteFights).integer()) + run.eliteBought -
           run.eliteFights;
}

// As strong as the hard way of the floor that it watches, and a little more.
std::int64_t powerOf(const TowerEliteRow& boss) {
    const TowerFloorRow* floor = getTowerInfo(TowerFloor{boss.pass_level, 3}.id());
    // It multiplies before it divides, so whole numbers lose little: a floor of 1001 gives 6006 /
    // 5 = 1201. A boss whose floor has no row gets 0.
    return floor ? floor->power * 6 / 5 : 0;
}

void look(Session& s, const TowerEliteAsk& ask) {
    TowerRun& run = towerOf(s.player());
    if (ask.type == TowerEliteAsk::buyAttempt) {
        if (const int fault = buyAttempt(s.player(), Extra::towerElite)) return s.refuse<TowerEliteReply>(fault);
        // Counted only once buyAttempt has found no fault; fightsLeft then grants one fight more.
        ++run.eliteBought;
    }
    s.reply(TowerEliteReply{run.eliteFights, run.eliteBought, run.elites});
}

void fight(Session& s, const TowerEliteFightAsk& ask) {
    Player& player = s.player();
    TowerRun& run = towerOf(player);
    const TowerEliteRow* boss = getTowerElite(ask.cfgId);
    if (!boss) return s.refuse<TowerEliteFightReply>(status::notHere);
    if (boss->pass_level > eliteOpenTo(player)) return s.refuse<TowerEliteFightReply>(status::notYet);
    if (fightsLeft(player) < 1) return s.refuse<TowerEliteFightReply>(status::usedUp);
    // Room is asked for before the fight, since the awards are given right after a victory.
    if (!hasRoom(player)) return s.refuse<TowerEliteFightReply>(status::bagFull);

    // Counted before the outcome is known, so a defeat uses up a fight as well.
    ++run.eliteFights;
    TowerEliteFightReply reply;
    reply.fightReport = s.server.fights.resolve(blessedLineUp(s.server, player),
                                                guardians(s.server, boss->army, powerOf(*boss)), dice()());
    if (reply.fightReport.start > 0) {
        reply.awardList = boss->award;
        // emplace adds the floor only if it isn't there yet, so first_award is given once for each
        // pass_level; later victories bring only the usual award.
        if (run.elites.emplace(boss->pass_level, 1).second) {
            reply.firstPassLevel = boss->pass_level;
            player.give(boss->first_award);
        }
        player.give(boss->award);
    }
    happened(player, Deed::towerEliteFought);
    s.reply(reply);
}

const Handlers elites{on<TowerEliteAsk>(look), on<TowerEliteFightAsk>(fight)};

}  // namespace
