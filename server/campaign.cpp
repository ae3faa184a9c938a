// The campaign: stages are won with the player's own line-up, and everything else follows from the tables.
#include "message/campaign.hpp"

#include <cmath>
#include <ranges>

#include "message/item_kinds.hpp"
#include "message/rules/campaign.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/line_up.hpp"
#include "message/rules/strength.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/finds.hpp"
#include "server/inhabitants.hpp"
#include "server/purchases.hpp"
#include "server/ranking.hpp"
#include "server/title.hpp"

namespace {

using property_index::RED_COPY_RANK;

// Runs the player's way through the stages, from the check whether one is open to its spoils and
// the awards for stars. Nearly everything is derived from the stars kept by stage: which stage is
// open, which boxes and rewards wait, and whether a victory is the first. A battle or a sweep
// passes fault, then gain pays out and counts it, and raiseStars comes after gain because gain
// must still see the old stars. The end of the file builds the opponents, scaled to the strength
// meant for the stage's level.
struct Campaign {
    std::map<std::int32_t, std::int32_t> stars;     // by stage
    std::map<std::int32_t, std::int32_t> fought;    // today, since the last fresh start
    std::map<std::int32_t, std::int64_t> beatenOn;  // by stage: the first day on which it beat him
    std::vector<std::int32_t> boxes;                // that were opened: chapter * 10 + number
    std::vector<std::int32_t> rewards;              // that were claimed for all stars, by the stars they ask for
    FIELDS(Campaign, stars, fought, beatenOn, boxes, rewards);
};

struct Tables {
    Table<StageRow> stages;
    Table<ChapterRow> chapters;
    Table<StarAwardRow> rewards;
    Table<StageGainRow> gains;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// Looks without operator[], so that merely asking about a stage doesn't leave an entry of 0 in the
// map.
std::int32_t countIn(const std::map<std::int32_t, std::int32_t>& counts, std::int32_t id) {
    const auto found = counts.find(id);
    return found == counts.end() ? 0 : found->second;
}

// --- how far the player has come ---

std::int32_t starsOf(Player& player, std::int32_t stage) { return countIn(player.state<Campaign>().stars, stage); }

// The one before it was won.
bool isOpen(Player& player, std::int32_t stage) {
    const std::int32_t chapter = chapterOf(stage);
    if (!tables().stages.find(stage)) return false;
    // Within a chapter the ids run without gaps, so the stage before is one less.
    if (placeOf(stage) > 1) return starsOf(player, stage - 1) > 0;
    // The first stage of a chapter hangs on the last one of the chapter before: chapter 2003 opens
    // with the end of 2002. That row has to exist, as it is used without a test.
    if (numberOf(chapter) > 1) return starsOf(player, tables().chapters.find(chapter - 1)->levels.back()) > 0;
    // What is left is the very first stage of a difficulty: the normal one is open from the start,
    // the others wait for "hardlevel".
    return difficultyOf(chapter) == difficulty::normal || hasOpened(player, "hardlevel");
}

// Walks the chapters of one difficulty in order and gives the last open stage. With two stages
// won, that is the third. If not even the first is open, the first is given all the same. Chapters
// 1 to lastChapter must all be in the table.
std::int32_t furthest(Player& player, std::int32_t digit) {
    std::int32_t stage = firstStageOf(digit * 1000 + 1);
    for (std::int32_t number = 1; number <= lastChapter; ++number)
        for (const std::int32_t next : tables().chapters.find(digit * 1000 + number)->levels) {
            if (!isOpen(player, next)) return stage;
            stage = next;
        }
    return stage;
}

std::int32_t battlesLeft(Player& player, const StageRow& stage) {
    // With 5 battles a day and 2 fought, 3 are left; the floor keeps a count above the limit from
    // showing as a negative number.
    return std::max(0, stage.max_count - countIn(player.state<Campaign>().fought, stage.id));
}

// --- stars ---

std::int32_t starsIn(Player& player, const ChapterRow& chapter) {
    std::int32_t sum = 0;
    for (const std::int32_t stage : chapter.levels) sum += starsOf(player, stage);
    return sum;
}

std::int32_t allStars(Player& player) {
    std::int32_t sum = 0;
    for (const auto& [stage, stars] : player.state<Campaign>().stars) sum += stars;
    return sum;
}

// Some chapters have fewer than three boxes.
bool boxWaits(Player& player, const ChapterRow& chapter, std::size_t box) {
    // The size checks also catch a negative number from the client, which has become a huge one in
    // openBox. A star count of 0 means that there is no such box.
    if (box >= chapter.cstars.size() || box >= chapter.award.size() || chapter.cstars[box] == 0) return false;
    // Opened boxes are kept as one number: box 1 of chapter 1002 is 10021. That stays unique as
    // long as a chapter has at most ten boxes.
    return starsIn(player, chapter) >= chapter.cstars[box] &&
           !std::ranges::count(player.state<Campaign>().boxes, chapter.id * 10 + static_cast<std::int32_t>(box));
}

std::int32_t boxesIn(Player& player, const ChapterRow& chapter) {
    std::int32_t count = 0;
    for (std::size_t box = 0; box < chapter.cstars.size(); ++box) count += boxWaits(player, chapter, box);
    return count;
}

std::map<std::int32_t, std::int32_t> allBoxes(Player& player) {
    std::map<std::int32_t, std::int32_t> waiting;
    // Going through the stars finds the chapters that matter: one without any stars can't have a
    // box waiting. The test saves counting a chapter again for each of its stages.
    for (const auto& [stage, stars] : player.state<Campaign>().stars)
        if (!waiting.contains(chapterOf(stage)))
            waiting[chapterOf(stage)] = boxesIn(player, *tables().chapters.find(chapterOf(stage)));
    return waiting;
}

bool rewardWaits(Player& player, const StarAwardRow& reward) {
    // A claim is remembered by the stars it asks for, so these must differ from reward to reward.
    return allStars(player) >= reward.stars && !std::ranges::count(player.state<Campaign>().rewards, reward.stars);
}

std::int64_t rewardsWaiting(Player& player) {
    std::int64_t count = 0;
    for (const StarAwardRow& reward : tables().rewards) count += rewardWaits(player, reward);
    return count;
}

// --- a victory ---

struct Gained {
    std::int64_t exp{}, gold{};
    ItemEntries items;
};

Ground groundOf(const StageRow& stage) {
    switch (difficultyOf(chapterOf(stage.id))) {
        case difficulty::hard: return Ground::hardStage;
        case difficulty::nightmare: return Ground::nightmareStage;
        default: return Ground::stage;
    }
}

// The first victory brings everything that a stage can drop.
Gained gain(Player& player, const StageRow& stage, bool isFirst) {
    const StageGain base = gainOf(stage, tables().gains.find(player.level()));
    Gained gained{static_cast<std::int64_t>(base.exp), static_cast<std::int64_t>(base.gold), {}};
    // The three lists are treated alike. A first victory skips the dice altogether, since the left
    // side of the || already decides.
    for (const auto* list : {&stage.box, &stage.awards, &stage.auto_gift})
        for (const StageAward& award : *list)
            if (isFirst || static_cast<std::int32_t>(chance(100)) < award.chance)
                gained.items.push_back({award.id, award.amount});
    player.earn(money::gold, gained.gold);
    player.give(gained.items);
    // Stands between give and merged: an entry added to the list here would come too late for
    // give, but would still be in the reply.
    Finds::run(player, groundOf(stage), gained.items);
    gained.items = merged(gained.items);
    // This is the one place where a battle is counted and stamina paid. A lost battle never gets
    // here, so it costs neither.
    ++player.state<Campaign>().fought[stage.id];
    // Not checked again here; fault must have found enough stamina before.
    player.setProperty(property_index::TILI, player.property(property_index::TILI) - staminaFor(stage.id));
    // Experience comes last, so gold and drops were reckoned with the level at which the battle
    // was fought.
    player.learn(gained.exp);
    return gained;
}

void raiseStars(Player& player, const StageRow& stage, std::int32_t stars) {
    // operator[] makes an entry of 0 for a stage not won before, which is how the next test knows
    // a first victory.
    std::int32_t& held = player.state<Campaign>().stars[stage.id];
    const ChapterRow& chapter = *tables().chapters.find(chapterOf(stage.id));
    // Must stand before held is changed, or the end of a chapter and its title would never be
    // noticed. Winning the stage again finds held above 0 and passes by.
    if (held == 0 && chapter.levels.back() == stage.id) {
        happened(player, Deed::chapterWon, 1, chapter.id);
        if (chapter.title) winTitle(player, chapter.title);
    }
    // A worse result takes nothing away: with 3 stars held, a victory with 2 changes nothing.
    if (stars <= held) return;
    held = stars;
    // More stars may have brought another reward within reach, so the mark is counted anew.
    player.setProperty(RED_COPY_RANK, rewardsWaiting(player));
}

// What stands in the way of another battle; 0: nothing.
int fault(Player& player, const StageRow* stage) {
    // Comes first, since all that follows uses the stage. After a result of 0 the callers may use
    // it without a test of their own.
    if (!stage || !isOpen(player, stage->id)) return status::notUsable;
    if (battlesLeft(player, *stage) < 1) return status::usedUp;
    if (player.property(property_index::TILI) < staminaFor(stage->id)) return status::usedUp;
    return hasRoom(player) ? 0 : status::bagFull;
}

// Nobody stands before a stage for long: after a day he begins to know its people.
LineUp whoWaits(Player& player, const StageRow& stage) {
    const auto& beatenOn = player.state<Campaign>().beatenOn;
    const auto first = beatenOn.find(stage.id);
    // Beaten first on day 10 and back on day 13, he finds them two days weaker: 13 - 10 - 1 = 2,
    // and 0.95 squared is about 0.90 of their strength. On day 10 itself this is -1, which the max
    // below turns into 0, and on day 11 it is 0, so both days meet full strength.
    const std::int64_t days = first == beatenOn.end() ? 0 : player.today() - first->second - 1;
    return opponentsAt(player.server(), stage, std::pow(0.95, std::max<std::int64_t>(0, days)));
}

void fight(Session& s, const StageFightAsk& ask) {
    Player& player = s.player();
    const StageRow* stage = tables().stages.find(ask.sId);
    if (const int refusal = fault(player, stage)) return s.refuse<StageFightReply>(refusal);
    StageFightReply reply{.sId = stage->id};
    reply.fightReport = s.server.fights.resolve(s.server.fights.lineUpOf(player), whoWaits(player, *stage), dice()());
    // try_emplace keeps the first day; another defeat doesn't start the count again.
    if (!reply.fightReport.win) player.state<Campaign>().beatenOn.try_emplace(stage->id, player.today());
    happened(player, Deed::stageFought, 1, stage->id);
    const bool isTold = !stage->plotfight.empty() && starsOf(player, stage->id) == 0;  // by a battle without losses
    // A told battle gives 3 stars or none, as win counts as 1 or 0. Otherwise the report's start
    // is the number of stars. With 0 there are no spoils, no count and no stamina spent.
    if (const std::int32_t stars = isTold ? 3 * reply.fightReport.win : reply.fightReport.start; stars > 0) {
        // Whether it is the first victory is read from the stars, so this must run before
        // raiseStars; afterwards the full drop would be lost.
        Gained gained = gain(player, *stage, starsOf(player, stage->id) == 0);
        raiseStars(player, *stage, stars);
        if (stage->money_zs) player.earn(money::diamonds, stage->money_zs);
        reply.exp = gained.exp;
        reply.moneyJb = gained.gold;
        reply.moneyZs = stage->money_zs;
        reply.items = std::move(gained.items);
        // Told after the spoils are in the pack, because listeners look there: awakening counts on
        // this deed which materials the player now holds.
        happened(player, Deed::stageWon, 1, stage->id);
    }
    // Read after gain, so the battle just won is already taken off.
    reply.maxCount = battlesLeft(player, *stage);
    const std::int32_t chapter = chapterOf(stage->id);
    reply.chapterRedMap = {{chapter, boxesIn(player, *tables().chapters.find(chapter))}};
    s.reply(reply);
}

bool canSweep(Player& player) {
    const Value levels = gate("saodang");
    // Either of the two is enough, the first number for vip or the second for the player's level.
    return player.role().vip >= levels[0].integer() || player.level() >= levels[1].integer();
}

void sweep(Session& s, const SweepAsk& ask) {
    Player& player = s.player();
    const StageRow* stage = tables().stages.find(ask.fId);
    if (const int refusal = fault(player, stage)) return s.refuse<SweepReply>(refusal);
    if (starsOf(player, stage->id) < 3 || !canSweep(player)) return s.refuse<SweepReply>(status::notUsable);
    // Stars are there already, so the drops are always left to the dice. Unlike a battle won, a
    // sweep brings no diamonds from money_zs and doesn't touch the stars.
    Gained gained = gain(player, *stage, false);
    happened(player, Deed::stageSwept, 1, stage->id);
    s.reply(SweepReply{stage->id, battlesLeft(player, *stage), gained.exp, gained.gold, std::move(gained.items)});
}

void freshStart(Session& s, const ResetStageAsk& ask) {
    Player& player = s.player();
    const StageRow* stage = tables().stages.find(ask.fbId);
    // Refused while battles are left, so that nobody pays for a fresh start he doesn't need.
    if (!stage || !isOpen(player, stage->id) || battlesLeft(player, *stage) > 0)
        return s.refuse<ResetStageReply>(status::notUsable);
    // Comes after the other checks, as from here on the attempt is bought; 0 means that it worked.
    if (const int refusal = buyAttempt(player, Extra::stage, stage->id)) return s.refuse<ResetStageReply>(refusal);
    // Without an entry the count is 0 again, which gives back the full max_count.
    player.state<Campaign>().fought.erase(stage->id);
    s.reply(ResetStageReply{stage->id, boughtToday(player, Extra::stage, stage->id)});
}

// --- chapters ---

void chapter(Session& s, const ChapterAsk& ask) {
    Player& player = s.player();
    const ChapterRow* row = tables().chapters.find(ask.cId);
    if (!row) return s.refuse<ChapterReply>(status::notUsable);
    ChapterReply reply;
    for (const std::int32_t stage : row->levels) {
        // Stages open one after the other, so the first closed one ends the list.
        if (!isOpen(player, stage)) break;
        reply.fbInfo.push_back(std::make_shared<StageEntry>(
            StageEntry{stage, starsOf(player, stage), battlesLeft(player, *tables().stages.find(stage)),
                       boughtToday(player, Extra::stage, stage)}));
    }
    // Sums up all chapters with stars, not just the one asked for.
    for (const auto& [stage, stars] : player.state<Campaign>().stars) reply.zjStars[chapterOf(stage)] += stars;
    // The client is told the stars that an opened box asked for, not its number: if box 1 asks for
    // 10 stars, 10 is sent.
    for (std::size_t box = 0; box < row->cstars.size(); ++box)
        if (std::ranges::count(player.state<Campaign>().boxes, row->id * 10 + static_cast<std::int32_t>(box)))
            reply.gotStars.push_back(row->cstars[box]);
    s.reply(reply);
}

void openBox(Session& s, const BoxAsk& ask) {
    Player& player = s.player();
    const ChapterRow* row = tables().chapters.find(ask.stype);
    const auto box = static_cast<std::size_t>(ask.starIndex);
    // boxWaits has also checked the number against both lists, so award[box] and cstars[box] below
    // are within range.
    if (!row || !boxWaits(player, *row, box)) return s.refuse<BoxReply>(status::notUsable);
    if (!hasRoom(player, row->award[box])) return s.refuse<BoxReply>(status::bagFull);
    player.state<Campaign>().boxes.push_back(row->id * 10 + ask.starIndex);
    player.give(row->award[box]);
    happened(player, Deed::boxOpened, 1, row->id);
    s.reply(BoxReply{row->cstars[box]});
}

// --- all stars together ---

// The others have come as far as their level lets them, and missed a star here and there.
std::int32_t starsOf(const TeamSide& inhabitant) {
    std::int32_t stars = 0;
    for (const StageRow& stage : tables().stages)
        if (stage.match_level <= inhabitant.tarLvl) stars += 3;
    // With 20 stages in reach it is 60 stars, three quarters of that are 45, and a remainder of 4
    // leaves 41. The part taken from the roleId is the same at each call, so an inhabitant's stars
    // change with his level and not from one look to the next.
    return stars * 3 / 4 - static_cast<std::int32_t>(inhabitant.roleId.low % 7);
}
// Inhabitants are estimated from their level, while players have their real stars counted.
const Measure gazed{"stars",
                    {[](const TeamSide& one) -> std::int64_t { return starsOf(one); },
                     [](Player& player) -> std::int64_t { return allStars(player); }}};

std::vector<StarGazer> starGazers(GameServer& server) {
    constexpr std::size_t shown = 50;
    std::vector<StarGazer> all;
    const Ranking everybody = ranking(
        server, [](const TeamSide& other) { return starsOf(other); }, allStars);
    // The size is read before the entry is added, so the ranks run from 1 to 50 at most.
    for (const Ranked& one : everybody | std::views::take(shown))
        all.push_back({.ranking = static_cast<std::int32_t>(all.size()) + 1,
                       .roleName = one.name,
                       .guildName = one.guild,
                       .value = static_cast<std::int32_t>(one.value),
                       .roleId = one.who});
    return all;
}

void starRank(Session& s, const StarRankAsk&) {
    Player& player = s.player();
    StarRankReply reply{.ranking = starGazers(s.server), .starSum = allStars(player)};
    // Searched among the ones shown. Whoever stands further down gets just his guild's name in an
    // otherwise blank entry.
    const auto own = std::ranges::find(reply.ranking, player.role().roleId, &StarGazer::roleId);
    if (own != reply.ranking.end()) reply.myRanking = *own;
    else reply.myRanking.guildName = player.role().guildName;
    for (const std::int32_t stars : player.state<Campaign>().rewards) reply.gotStars[stars] = 1;
    s.reply(reply);
}

void starReward(Session& s, const StarAwardAsk& ask) {
    Player& player = s.player();
    const StarAwardRow* reward = nullptr;
    // The client names a reward by its stars, so the table is searched by that and not by id.
    for (const StarAwardRow& row : tables().rewards)
        if (row.stars == ask.star) reward = &row;
    if (!reward || !rewardWaits(player, *reward)) return s.refuse<StarAwardReply>(status::notUsable);
    if (!hasRoom(player, reward->award)) return s.refuse<StarAwardReply>(status::bagFull);
    // Has to be noted before the mark is counted below, or the reward just claimed would still be
    // among those waiting.
    player.state<Campaign>().rewards.push_back(reward->stars);
    player.give(reward->award);
    player.setProperty(RED_COPY_RANK, rewardsWaiting(player));
    s.reply(StarAwardReply{reward->award, reward->stars});
}

const Handlers campaign{
    on<StageFightAsk>(fight),
    on<SweepAsk>(sweep),
    on<ResetStageAsk>(freshStart),
    on<ChapterAsk>(chapter),
    on<BoxAsk>(openBox),
    on<StarRankAsk>(starRank),
    on<StarAwardAsk>(starReward, {RED_COPY_RANK}),
    on<StageTimesAsk>([](Session& s, const StageTimesAsk& ask) {
        StageTimesReply reply;
        // Ids that aren't in the table are left out of the reply.
        for (const std::int32_t id : ask.fbIds)
            if (const StageRow* stage = tables().stages.find(id))
                reply.fbSureCount[id] = battlesLeft(s.player(), *stage);
        s.reply(reply);
    }),
    on<ChapterMarksAsk>([](Session& s, const ChapterMarksAsk&) { s.reply(ChapterMarksReply{allBoxes(s.player())}); }),
};

const RoleLogins comeBack{[](Player& player, RoleLoginReply& reply) {
    for (const std::int32_t digit : {difficulty::normal, difficulty::hard})
        reply.fbInfos[digit] = furthest(player, digit);
}};
// Stars, boxes and the days of defeat stay; a new day gives back the battles alone.
const NewDays freshBattles{[](Player& player) { player.state<Campaign>().fought.clear(); }};

// Up to the middle of the sea, and a part of it by night.
const SeasonedPlayers seasoned{[](Player& player) {
    // Two calls, because winUpTo stays within the difficulty of the stage it is given.
    for (const std::int32_t stage : {203410, 302110}) winUpTo(player, stage);
}};
const Commands commands{{"road", "STAGE: everything up to it is won", [](Session& s, std::istream& words) {
                             std::int32_t stage = 0;
                             words >> stage;
                             winUpTo(s.player(), stage);
                         }}};

// How many friends a player of that level has. Who joins late takes some time to catch up with the others.
double grownFriendsAt(std::int32_t level) {
    constexpr double levelsToCatchUp = 12;
    double friends = 0;
    for (std::int32_t place = 1; place <= lineUpPlaces; ++place) {
        const std::int32_t joined = levelForPlace(place);
        // A friend who joins at level 10 counts 0 up to that level, half at 16 (6 / 12) and fully
        // from 22 on. Those who are there from level 1 count fully at once.
        friends += joined <= 1 ? 1 : std::clamp((level - joined) / levelsToCatchUp, 0.0, 1.0);
    }
    return friends;
}

// Whoever stands there has that strength, whatever the tables make of him elsewhere. More of them than the player can
// set against them are weaker. A chief has more life than his people.
LineUp armyOf(const GameServer& server, const StageRow& stage, double strength) {
    constexpr double plainFighter = 6788, chiefsLife = 1.6;  // one of four stars, without growth
    LineUp lineUp = server.fights.lineUpOf(2, stage.army);
    // If the player has 3 grown friends against 6 opponents, each of them gets half the strength;
    // against fewer opponents than friends it stays at 1.
    const double each = std::min(1.0, grownFriendsAt(stage.match_level) / static_cast<double>(lineUp.size()));
    // One chief at most: the first in the line-up whose card is in boss_id. Without any, chief is
    // the end and nobody gets the extra life.
    const auto chief = std::ranges::find_if(
        lineUp, [&](const Combatant& one) { return std::ranges::count(stage.boss_id, one.card) > 0; });
    for (Combatant& one : lineUp) {
        const auto has = [&](std::int32_t id) { return static_cast<double>(valueIn(one.att, id)); };
        // Reckoned once before the loop, which overwrites the ATK and MAX_HP that it is made of.
        // The floor of 1 keeps the division below from meeting a zero.
        const double own = std::max(1.0, std::sqrt(has(property_index::ATK) * has(property_index::MAX_HP)));
        for (const std::int32_t property :
             {property_index::ATK, property_index::DEF, property_index::MAX_HP, property_index::POWER}) {
            // All four values grow by one factor, so a fighter keeps his character while the root
            // of ATK times MAX_HP lands on the wanted strength. With ATK 100 and MAX_HP 900, own
            // is 300; at each and strength 1 they become 2262 and 20364, whose root is about 6788.
            double value = static_cast<double>(valueIn(one.att, property)) * each * strength * plainFighter / own;
            if (chief != lineUp.end() && &one == &*chief && property == property_index::MAX_HP) value *= chiefsLife;
            one.att[property] = static_cast<std::int64_t>(value);
        }
    }
    return lineUp;
}

}  // namespace

// Writes the stars directly: no spoils, deeds or titles come with it, and no battles are counted.
// Stages of the same difficulty up to last get 3 stars, by comparing ids, so these must rise along
// the way. The mark is set once at the end, when all stars are in.
void winUpTo(Player& player, std::int32_t last) {
    for (const StageRow& stage : tables().stages)
        if (stage.id <= last && difficultyOf(chapterOf(stage.id)) == difficultyOf(chapterOf(last)))
            player.state<Campaign>().stars[stage.id] = 3;
    player.setProperty(RED_COPY_RANK, rewardsWaiting(player));
}

// The older the player is, the more has come together beside his cards: gear, skills, friends.
LineUp opponentsAt(const GameServer& server, const StageRow& stage, double share) {
    constexpr double cardsAlone = 18;  // up to this level
    const std::int32_t level = stage.match_level;
    // Up to level 18 the second factor stays at 1; at 27 it is 1.5 and at 36 it is 2, on top of
    // strengthAt. A stage without a level gets a flat 0.25 instead, and share then weakens either.
    return armyOf(server, stage, share * (level ? strengthAt(level) * std::max(1.0, level / cardsAlone) : 0.25));
}

// Makes up a stage that is in no table, so that armyOf can be used for a single card. Being in
// boss_id, the card gets the chief's extra life. The growth beyond level 18 from opponentsAt isn't
// applied here.
LineUp bossAlone(const GameServer& server, ItemId card, std::int32_t level) {
    StageRow ground;
    ground.match_level = level;
    ground.army = {0, card, 0, 0, 0, 0};
    ground.boss_id = {card};
    return armyOf(server, ground, strengthAt(level));
}
