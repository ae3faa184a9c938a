// The daily dungeons: each weekday opens others.
#include "message/dungeons.hpp"

#include "message/rules/dungeons.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/finds.hpp"
#include "server/purchases.hpp"

namespace {

// Fights in the dungeons of the weekday are limited by a daily number of attempts, which can be
// raised by purchases. A fight is checked by fault, resolved against opponents made for the stage,
// and then rewarded; dungeons with an extra award pay by damage and count even when lost. What is
// left is derived from the table, the purchases and the fights in DungeonDay, and its sum is
// copied into a player property that buy, fight and renew must each bring up to date.
struct Tables {
    Table<DungeonRow> dungeons;
    Table<DungeonStageRow> stages;
    Table<HurtAwardRow> hurts;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

struct DungeonDay {
    std::map<std::int32_t, std::int32_t> fought;  // by dungeon
    FIELDS(DungeonDay, fought);
};

bool isOpenToday(const DungeonRow& dungeon) {
    return std::ranges::count(dungeon.open_time, weekday(GameServer::now())) > 0;
}

// With 2 from the table, 1 bought and 1 fought, 2 are left. Purchases are counted for each dungeon
// by its id. Looking up a dungeon not fought today adds an entry of 0 to the map.
std::int32_t attemptsLeft(Player& player, const DungeonRow& dungeon) {
    return dungeon.comm_limit + boughtToday(player, Extra::dailyDungeon, dungeon.id) -
           player.state<DungeonDay>().fought[dungeon.id];
}

std::int64_t allAttemptsLeft(Player& player) {
    std::int64_t count = 0;
    for (const DungeonRow& dungeon : tables().dungeons)
        if (isOpenToday(dungeon)) count += std::max(0, attemptsLeft(player, dungeon));
    return count;
}

void list(Session& s, const DailyDungeonsAsk&) {
    DailyDungeonsReply reply{.time = GameServer::now()};
    for (const DungeonRow& dungeon : tables().dungeons)
        if (isOpenToday(dungeon))
            reply.openFuben.push_back({dungeon.id, s.player().state<DungeonDay>().fought[dungeon.id],
                                       boughtToday(s.player(), Extra::dailyDungeon, dungeon.id)});
    s.reply(reply);
}

void buy(Session& s, const DungeonAttemptAsk& ask) {
    Player& player = s.player();
    const DungeonRow* dungeon = tables().dungeons.find(ask.fbType);
    if (!dungeon || !isOpenToday(*dungeon)) return s.refuse<DungeonAttemptReply>(status::notUsable);
    if (const int fault = buyAttempt(player, Extra::dailyDungeon, dungeon->id))
        return s.refuse<DungeonAttemptReply>(fault);
    // The purchase raises the sum, so it is computed again after the attempt has been bought.
    player.setProperty(property_index::REAND_DAYFUBEN, allAttemptsLeft(player));
    s.reply(DungeonAttemptReply{boughtToday(player, Extra::dailyDungeon, dungeon->id)});
}

// --- battles ---

// A boss has more life than anybody can take in one battle, and a thick skin: the damage that the table pays for is
// that of a whole career.
LineUp opponentsIn(Session& s, const DungeonRow& dungeon, const DungeonStageRow& stage, std::int32_t level) {
    constexpr std::int32_t lessHurt = 128;
    StageRow ground;
    ground.army = stage.army;
    // With an extra award the opponents take the player's own level; elsewhere they take the level
    // that the chosen difficulty requires.
    ground.match_level = dungeon.ext_award ? s.player().level() : level;
    LineUp opponents = opponentsAt(s.server, ground);
    if (!dungeon.ext_award) return opponents;
    // Overwrites what opponentsAt has computed from the level, for everyone in the line-up.
    for (Combatant& boss : opponents) {
        boss.att[property_index::MAX_HP] = 15'000'000;
        boss.att[property_index::DEF] = 200'000;
        boss.att[lessHurt] = 9'000;
    }
    return opponents;
}

ItemEntries awardFor(std::int64_t hurt, const DungeonRow& dungeon) {
    ItemEntries award;
    // The last band that fits wins, so the bands of a dungeon must stand in rising order. With
    // bands from 0, 1000 and 5000, a damage of 3000 gets the second. The dungeon is the id without
    // its last three digits.
    for (const HurtAwardRow& band : tables().hurts)
        if (band.id / 1000 == dungeon.id && band.hurt_range[0] <= hurt) award = band.ext_awards;
    return award;
}

int fault(Player& player, const DungeonRow* dungeon, std::size_t difficulty) {
    // Must come first, as the lines below follow the pointer and use the index. It also catches a
    // stage number ending in 00, whose difficulty of -1 turns into a huge unsigned value.
    if (!dungeon || difficulty >= dungeon->condition.size()) return status::notUsable;
    if (!isOpenToday(*dungeon) || attemptsLeft(player, *dungeon) < 1) return DungeonFightReply::usedUp;
    if (player.level() < dungeon->condition[difficulty]) return status::notYet;
    return hasRoom(player) ? 0 : status::bagFull;
}

void fight(Session& s, const DungeonFightAsk& ask) {
    Player& player = s.player();
    const DungeonStageRow* stage = tables().stages.find(ask.sId);
    // An unknown stage gives no dungeon, which fault refuses; therefore both pointers can be
    // followed afterwards.
    const DungeonRow* dungeon = stage ? tables().dungeons.find(dungeonOf(stage->id)) : nullptr;
    // The last two digits count from 1, the conditions from 0: a stage ending in 03 has index 2.
    const auto difficulty = static_cast<std::size_t>(ask.sId % 100 - 1);
    if (const int refusal = fault(player, dungeon, difficulty)) return s.refuse<DungeonFightReply>(refusal);

    DungeonFightReply reply{.sId = stage->id};
    reply.fightReport = s.server.fights.resolve(
        s.server.fights.lineUpOf(player), opponentsIn(s, *dungeon, *stage, dungeon->condition[difficulty]), dice()());
    // This reference stays valid although allAttemptsLeft may add entries below, because a
    // std::map does not move its elements.
    std::int32_t& fought = player.state<DungeonDay>().fought[dungeon->id];
    if (reply.fightReport.start > 0 || dungeon->ext_award) {  // who loses can try again
        ++fought;
        for (const StageAward& award : stage->awards) reply.items.push_back({award.id, award.amount});
    }
    if (dungeon->ext_award) {
        // Damage to side 2, the opponents, decides the band, so it has to be known before the
        // award is looked up.
        reply.hurt = damageTo(2, reply.fightReport);
        reply.extItems = awardFor(reply.hurt, *dungeon);
    }
    for (const ItemEntries* items : {&reply.items, &reply.extItems}) player.give(*items);
    if (!reply.items.empty()) Finds::run(player, Ground::dailyDungeon, reply.items);
    reply.playCount = fought;
    player.setProperty(property_index::REAND_DAYFUBEN, allAttemptsLeft(player));
    // Reported for lost battles too, even those that cost no attempt.
    happened(player, Deed::dailyDungeonFought, 1, dungeon->id);
    s.reply(reply);
}

void renew(Player& player) {
    player.state<DungeonDay>() = {};
    std::int64_t attempts = 0;  // what was bought yesterday may not be forgotten yet
    // Counts the table's limits alone; allAttemptsLeft would add the purchases.
    for (const DungeonRow& dungeon : tables().dungeons) attempts += isOpenToday(dungeon) ? dungeon.comm_limit : 0;
    player.setProperty(property_index::REAND_DAYFUBEN, attempts);
}
const NewPlayers firstDay{renew};
const NewDays nextDay{renew};

const OpensWithLevel later{"acitve.DayFubenView", {121, DungeonFightAsk::id}};
const Handlers dungeons{on<DailyDungeonsAsk>(list), on<DungeonAttemptAsk>(buy, {property_index::REAND_DAYFUBEN}),
                        on<DungeonFightAsk>(fight, {property_index::REAND_DAYFUBEN})};

}  // namespace
