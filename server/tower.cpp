// The tower: floors, lives, courage and what it buys.
#include "server/tower.hpp"

#include <ranges>
#include <set>

#include "message/rules/growth.hpp"
#include "message/rules/tower.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/finds.hpp"
#include "server/inhabitants.hpp"
#include "server/ranking.hpp"
#include "server/title.hpp"

namespace {

// Floors 3, 6, 9 bring blessings, floors 5, 10, 15 a treasure, so floor 15 brings both.
constexpr std::int32_t floorsBetweenOffers = 3, floorsBetweenTreasures = 5;
// Blessings that are percentages count in ten-thousandths: 500 is 5%.
constexpr std::int64_t whole = 10'000;

std::int32_t setting(std::int32_t id) { return static_cast<std::int32_t>(getMsgById(id).integer()); }
// `lives` counts the lives lost, not those that remain: it starts at 0 and goes up with each
// defeat. With a setting of 3, the third defeat ends the climb.
bool isAlive(Player& player) { return towerOf(player).lives < setting(tower_setting::lives); }

// One up to vip 2, two from 3 to 5, three at 6, and four from 7 on.
std::int32_t mostResets(Player& player) {
    constexpr std::int32_t manyFrom = 7, many = 4;
    return player.role().vip < manyFrom ? 1 + player.role().vip / 3 : many;
}

// --- the state, as the client knows it ---

Joined blessingsOf(const TowerRun& run) {
    Joined list;
    for (const auto& [property, value] : run.blessings) list.push_back(joined(property, value));
    return list;
}

// `buyTreasure` sets `until` to 0, so one that is sold looks like one that has run out: no seconds
// left.
std::int64_t secondsLeft(const TowerRun::Treasure& offer) {
    return leftUntil(offer.until, setting(tower_setting::treasureSeconds), GameServer::now());
}

// A treasure is bought by its position: what is sold or over keeps it, as long as another one can be bought.
void clearTreasures(TowerRun& run) {
    // With three offers and the second sold, the third must still be found at index 2. So the list
    // is emptied at once or not at all.
    if (std::ranges::all_of(run.treasures, [](const auto& offer) { return secondsLeft(offer) == 0; }))
        run.treasures.clear();
}

// The trial hub and the task tips read these.
void tellProgress(Player& player) {
    player.setProperties(
        {{property_index::CLIMB_LIFE, towerOf(player).lives}, {property_index::REAND_TOWER, isAlive(player)}});
}

TowerState stateOf(Player& player) {
    TowerRun& run = towerOf(player);
    // Done before the flag is read, or it would announce treasures none of which can be bought any
    // more.
    clearTreasures(run);
    return {.passFbId = run.passed,
            .maxPassFbId = run.highest,
            .maxSweepFbId = run.sweepsTo,
            .life = run.lives,
            .guts = run.courage,
            .star = run.stars,
            .totalStar = run.allStars,
            .todayMaxStar = run.starsToday,
            .resetCount = run.resets,
            .buyResetCount = run.boughtResets,
            .maxBuyResetCount = mostResets(player),
            .treasureFlag = !run.treasures.empty(),
            .lastFightResult = run.lost ? -1 : 0,
            .buffList = blessingsOf(run),
            .bossCount = run.eliteFights,
            .bossVipCount = run.eliteBought,
            .bossMaxLevel = eliteOpenTo(player)};
}

// --- blessings ---

// Three sizes, each of something else.
void offerBlessings(TowerRun& run) {
    // Shuffled, so that the three sizes get three different properties. Indices 1 to 3 are read,
    // so the list needs at least four entries.
    std::vector<std::int32_t> properties(std::begin(towerBlessings), std::end(towerBlessings));
    std::ranges::shuffle(properties, dice());
    run.offers.clear();
    for (std::int32_t size = 1; size <= 3; ++size) {
        // The id holds both: size 2 of property 7 is row 20007. `take` gets the property back with
        // % 10000.
        const TowerBuffRow* row = getTowerRandBuff(size * 10'000 + properties[static_cast<std::size_t>(size)]);
        if (!row) continue;
        // The quality is drawn by the weights of the row and then picks the range for the value,
        // both ends of which can come up.
        const std::size_t quality = chance(row->rate);
        const auto& gap = row->rand_gap[quality];
        const std::int32_t value = std::uniform_int_distribution<std::int32_t>(gap[0], gap[1])(dice());
        // An offer is kept as text: id, value, quality. `take` and `costOf` read it by position,
        // so this order must stay.
        run.offers.push_back(joined(row->id, value, quality));
    }
}

void take(TowerRun& run, const std::string& offer) {
    const std::vector<std::int32_t> numbers = numbersIn(offer);
    // Blessings of one property add up, whatever their sizes: 20007 and 30007 both go to 7.
    run.blessings[numbers[0] % 10'000] += numbers[1];
}

std::int32_t costOf(const std::string& offer) {
    const TowerBuffRow* row = getTowerRandBuff(numbersIn(offer)[0]);
    // An offer whose row is no longer in the table costs nothing.
    return row ? row->guts : 0;
}

// What courage does not pay, diamonds do.
int choose(Player& player, const std::vector<std::int32_t>& places) {
    TowerRun& run = towerOf(player);
    // Everything is checked and the price paid before anything changes, so a refusal leaves offers
    // and courage as they were.
    if (run.offers.empty()) return status::notYet;
    std::set<std::int32_t> chosen;
    std::int32_t cost = 0;
    for (const std::int32_t place : places) {
        // -1 is an empty choice and is passed over. The set refuses a place that is named twice.
        if (place == -1) continue;
        if (place < 1 || place > std::ssize(run.offers) || !chosen.insert(place).second) return status::notHere;
        cost += costOf(run.offers[static_cast<std::size_t>(place - 1)]);
    }
    // With a cost of 30, courage of 20 and 5 diamonds for each point, 10 are missing and 50
    // diamonds are paid; the courage then drops to 0.
    const std::int32_t missing = std::max(0, cost - run.courage);
    if (!player.pay(money::diamonds, missing * setting(tower_setting::diamondsForCourage)))
        return status::tooFewDiamonds;
    run.courage = std::max(0, run.courage - cost);
    for (const std::int32_t place : chosen) take(run, run.offers[static_cast<std::size_t>(place - 1)]);
    // Also when nothing was chosen: an answer without places turns all offers down.
    run.offers.clear();
    return 0;
}

// --- ranks ---

// The others have climbed as well: as far as their level leads.
std::int32_t starsOf(const TeamSide& side) {
    constexpr std::int32_t opensAt = 27;
    // At level 40 that is 13 * 5 = 65, and up to level 27 nothing. The id adds a remainder by 7,
    // which tells those of one level apart and stays the same at each call.
    return std::max(0, side.tarLvl - opensAt) * 5 + static_cast<std::int32_t>(side.roleId.low % 7);
}

Ranking climbers(GameServer& server) {
    // Players rank by the most stars they had in one climb, so starting again costs no place.
    return ranking(server, starsOf, [](Player& player) { return towerOf(player).mostStars; });
}
const Measure climbed{"tower",
                      {[](const TeamSide& one) -> std::int64_t { return starsOf(one); },
                       [](Player& player) -> std::int64_t { return towerOf(player).mostStars; }}};

struct PlaceAward {
    std::int32_t id{}, title{};
    FIELDS(PlaceAward, id, title);
};
void honour(Session& s) {
    const Table<PlaceAward> awards("pata_rank_award");
    // The id of a row is the place it is for. Called after stars were won, since those can change
    // the place.
    const PlaceAward* award = awards.find(placeIn(climbers(s.server), s.player().role().roleId));
    if (award && award->title) winTitle(s.player(), award->title);
}

void showRanks(Session& s, const TowerRankAsk&) {
    const RoleInfo& own = s.player().role();
    const Ranking all = climbers(s.server);
    TowerRankReply reply;
    for (const Ranked& one : all | std::views::take(towerRanks))
        reply.rankInfos.push_back({static_cast<std::int32_t>(reply.rankInfos.size()) + 1, one.who == own.roleId,
                                   one.name, one.guild, static_cast<std::int32_t>(one.value)});
    // Who is not among the first ones gets a row of his own at the end, without a place. Who is
    // has been listed above already.
    if (const std::int32_t place = placeIn(all, own.roleId); place == 0 || place > towerRanks)
        reply.rankInfos.push_back(
            {TowerRankEntry::noPlace, true, own.roleName, own.guildName, towerOf(s.player()).mostStars});
    s.reply(reply);
}

// --- floors ---

void offerTreasure(TowerRun& run) {
    const Value items = getMsgById(tower_setting::treasures);
    std::vector<std::int32_t> weights;
    // The weights keep the order of the list, so what `chance` gives is an index into it. Of an
    // item, 0 is the id, 1 the amount, 2 the price and 5 the weight.
    for (const Value& item : items.list()) weights.push_back(static_cast<std::int32_t>(item[5].integer()));
    const Value& item = items[chance(weights)];
    run.treasures.push_back({static_cast<ItemId>(item[0].integer()), item[1].integer(), item[2].integer(),
                             GameServer::now() + setting(tower_setting::treasureSeconds)});
}

// What a passed floor brings, also in a sweep.
ItemEntries pass(Player& player, const TowerFloorRow& row) {
    TowerRun& run = towerOf(player);
    const TowerFloor floor = TowerFloor::at(row.id);
    run.passed = row.id;
    // `stars` and `courage` belong to this climb, `allStars` only grows, and the next two keep the
    // best that `stars` has reached today and ever.
    run.courage += row.guts;
    run.stars += row.star;
    run.allStars += row.star;
    run.starsToday = std::max(run.starsToday, run.stars);
    run.mostStars = std::max(run.mostStars, run.stars);
    // Compared by floor, not by id: the same floor on a harder way changes nothing.
    if (floor.floor > TowerFloor::at(run.highest).floor) run.highest = row.id;
    // Moves up by one floor at a time and on the hard way only. From 7, passing 8 on the hard way
    // makes it 8; if 8 was passed on an easier one, 9 on the hard way leaves it at 7.
    if (floor.difficulty == 3 && floor.floor == TowerFloor::at(run.sweepsTo).floor + 1) run.sweepsTo = row.id;
    // `emplace` leaves an existing entry alone, so passing the floor again does not make its first
    // reward claimable a second time.
    if (!row.first_awards.empty()) run.firstPasses.emplace(row.id, tower_reward::claimable);
    ItemEntries items;
    for (const auto& award : row.awards)
        if (award.size() > 1) items.push_back({award[0], award[1]});
    player.give(items);
    happened(player, Deed::towerFloorReached, floor.floor);
    happened(player, Deed::towerStarsWon, row.star);
    return items;
}

ItemEntries win(Session& s, const TowerFloorRow& row) {
    TowerRun& run = towerOf(s.player());
    ItemEntries items = pass(s.player(), row);
    Finds::run(s.player(), Ground::tower, items);
    // After `pass`, which has counted the new stars that the rank goes by.
    honour(s);
    const std::int32_t floor = TowerFloor::at(row.id).floor;
    // New offers replace those that were not answered, while a treasure is added to the ones
    // already there.
    if (floor % floorsBetweenOffers == 0) offerBlessings(run);
    if (floor % floorsBetweenTreasures == 0) offerTreasure(run);
    return items;
}

void lose(Player& player, const TowerFloorRow& row) {
    TowerRun& run = towerOf(player);
    ++run.lives;
    // Even a defeat brings some courage, and new blessings for the next try, unless it was the
    // last life.
    run.courage += row.lose_guts;
    if (isAlive(player)) offerBlessings(run);
}

void fight(Session& s, const TowerFightAsk& ask) {
    Player& player = s.player();
    TowerRun& run = towerOf(player);
    const TowerFloorRow* row = getTowerInfo(ask.fId);
    // Only the floor right above the last one passed, on whichever way the table has for it.
    if (!row || TowerFloor::at(ask.fId).floor != TowerFloor::at(run.passed).floor + 1)
        return s.refuse<TowerFightReply>(status::notHere);
    if (!isAlive(player)) return s.refuse<TowerFightReply>(status::usedUp);
    // Asked before the fight, as there is no refusal once it is decided.
    if (!hasRoom(player)) return s.refuse<TowerFightReply>(status::bagFull);

    TowerFightReply reply;
    reply.fightReport =
        s.server.fights.resolve(blessedLineUp(s.server, player), guardians(s.server, row->army, row->power), dice()());
    // Anything but a positive `start` is a defeat.
    run.lost = reply.fightReport.start <= 0;
    if (run.lost) lose(player, *row);
    else reply.items = win(s, *row);
    happened(player, Deed::towerFought);
    // Only now, after a defeat has been counted in `lives`.
    tellProgress(player);
    clearTreasures(run);
    reply.passFbId = row->id;
    reply.guts = run.courage;
    reply.star = run.stars;
    reply.life = run.lives;
    reply.treasureFlag = !run.treasures.empty();
    reply.todayMaxStar = run.starsToday;
    reply.maxSweepFbId = run.sweepsTo;
    reply.bossMaxLevel = eliteOpenTo(player);
    s.reply(reply);
}

// Up to the floor that was once reached without a break on the hard way. Blessings are chosen on the way, as far as the
// courage goes.
void sweep(Session& s, const TowerSweepAsk&) {
    Player& player = s.player();
    TowerRun& run = towerOf(player);
    // `to` is fixed here; the floors passed below lie under `sweepsTo` or on it, so they do not
    // push it further.
    const std::int32_t from = TowerFloor::at(run.passed).floor, to = TowerFloor::at(run.sweepsTo).floor;
    if (to <= from || !isAlive(player)) return s.refuse<TowerSweepReply>(status::notYet);
    if (!hasRoom(player)) return s.refuse<TowerSweepReply>(status::bagFull);
    TowerSweepReply reply;
    for (std::int32_t floor = from + 1; floor <= to; ++floor) {
        const TowerFloorRow* row = getTowerInfo(TowerFloor{floor, 3}.id());
        if (!row) break;  // the tower was higher once
        for (const ItemEntry& item : pass(player, *row)) reply.items.push_back(item);
        // Offers on the way are settled by the loop, those of the last floor are left to the
        // player. With `to` at 9, floors 3 and 6 are settled and the offers of 9 wait.
        if (floor % floorsBetweenOffers != 0 || floor == to) continue;
        offerBlessings(run);
        // Taken in order as long as each can be paid: with courage 10 and costs of 4, 8 and 6, the
        // first and the third are bought. The rest is gone, and diamonds are not touched.
        for (const std::string& offer : std::exchange(run.offers, {}))
            if (costOf(offer) <= run.courage) {
                run.courage -= costOf(offer);
                take(run, offer);
            }
    }
    if (to % floorsBetweenOffers == 0) offerBlessings(run);
    // Once for the whole sweep, because the rank depends on the final stars only.
    honour(s);
    run.lost = false;
    tellProgress(player);
    reply.todayMaxStar = run.starsToday;
    reply.star = run.stars;
    reply.totalStar = run.allStars;
    reply.guts = run.courage;
    reply.maxSweepFbId = run.sweepsTo;
    reply.buffList = blessingsOf(run);
    s.reply(reply);
}

// --- from the ground again ---

bool awardsWait(TowerRun& run) {
    // Star rewards that are reached but not yet taken. `beginAnew` forgets stars and rewards
    // alike, so it refuses as long as one of these waits.
    for (const TowerStarRow& row : getTowerPassStarList())
        if (row.star <= run.stars && !std::ranges::count(run.starAwards, row.id)) return true;
    return false;
}

int beginAnew(Player& player) {
    TowerRun& run = towerOf(player);
    if (awardsWait(run)) return TowerState::awardsWait;
    // Free resets are used up before any is sold. A sold one is paid before it is counted, so
    // without enough diamonds nothing changes.
    if (run.resets < setting(tower_setting::freeResets)) {
        ++run.resets;
    } else {
        if (run.boughtResets >= mostResets(player)) return status::usedUp;
        if (!player.pay(money::diamonds, towerResetPrice(run.resets, run.boughtResets))) return status::tooFewDiamonds;
        ++run.boughtResets;
    }
    // Only the climb is wiped. The highest floor, `sweepsTo`, the star records, the first rewards
    // and the treasures stay.
    run.passed = run.lives = run.courage = run.stars = 0;
    run.lost = false;
    run.blessings.clear();
    run.offers.clear();
    run.starAwards.clear();
    tellProgress(player);
    return 0;
}

void show(Session& s, const TowerAsk& ask) {
    if (const int fault = ask.isRest ? beginAnew(s.player()) : 0) return s.refuse<TowerState>(fault);
    s.reply(stateOf(s.player()));
}

// --- treasures ---

Joined treasuresOf(Player& player) {
    Joined list;
    // Sold ones are listed too, with 0 seconds, so that the positions match the index that
    // `buyTreasure` is given.
    for (const auto& offer : towerOf(player).treasures)
        list.push_back(joined(offer.item, offer.amount, offer.price, secondsLeft(offer)));
    return list;
}

int buyTreasure(Player& player, std::int32_t index) {
    auto& treasures = towerOf(player).treasures;
    if (index < 0 || index >= std::ssize(treasures)) return status::notHere;
    const auto offer = treasures.begin() + index;
    if (secondsLeft(*offer) == 0) return status::notHere;
    // Room and price are checked before anything is handed over, and paying comes last, so nobody
    // pays for what he cannot carry.
    if (!hasRoom(player, {{offer->item, offer->amount}})) return status::bagFull;
    if (!player.pay(money::diamonds, offer->price)) return status::tooFewDiamonds;
    player.give(offer->item, offer->amount);
    offer->until = 0;
    // May empty the list, after which `offer` must not be used any more.
    clearTreasures(towerOf(player));
    return 0;
}

// --- days ---

const NewDays fresh{[](Player& player) {
    TowerRun& run = towerOf(player);
    // Only what is counted by the day. The climb itself, with its floor, lives and blessings, goes
    // on overnight.
    run.resets = run.boughtResets = run.eliteFights = run.eliteBought = run.boxes = run.starsToday = 0;
    tellProgress(player);
}};
const NewPlayers first{tellProgress};
const SeasonedPlayers climber{[](Player& player) {
    // Needs floors 1 to 25 on the hard way in the table, since each row is used unchecked. Passing
    // them in order brings `sweepsTo` to 25.
    for (std::int32_t floor = 1; floor <= 25; ++floor) pass(player, *getTowerInfo(TowerFloor{floor, 3}.id()));
    TowerRun& run = towerOf(player);
    // Put back to floor 11 with 30 stars, so that there is something left to climb and to sweep;
    // the records from the passes stay.
    run.passed = TowerFloor{11, 2}.id();
    run.stars = 30;
    offerTreasure(run);
}};

const OpensWithLevel later{"climbtower.ClimbTowerView", {115, TowerFightAsk::id}};
const Handlers tower{
    on<TowerAsk>(show),
    on<TowerFightAsk>(fight),
    on<TowerSweepAsk>(sweep),
    on<TowerRankAsk>(showRanks),
    on<TowerOffersAsk>([](Session& s, const TowerOffersAsk&) {
        const Joined& offers = towerOf(s.player()).offers;
        if (offers.empty()) s.refuse<TowerOffersReply>(status::notYet);
        else s.reply(TowerOffersReply{offers});
    }),
    on<TowerChoiceAsk>([](Session& s, const TowerChoiceAsk& ask) {
        if (const int fault = choose(s.player(), ask.indexs)) return s.refuse<TowerChoiceReply>(fault);
        s.reply(TowerChoiceReply{blessingsOf(towerOf(s.player()))});
    }),
    on<TowerTreasuresAsk>(
        [](Session& s, const TowerTreasuresAsk&) { s.reply(TowerTreasuresReply{treasuresOf(s.player())}); }),
    on<TowerTreasureAsk>([](Session& s, const TowerTreasureAsk& ask) {
        if (const int fault = buyTreasure(s.player(), ask.index)) return s.refuse<TowerTreasureReply>(fault);
        s.reply(TowerTreasureReply{treasuresOf(s.player())});
    }),
};

}  // namespace

TowerRun& towerOf(Player& player) { return player.state<TowerRun>(); }

std::int32_t eliteOpenTo(Player& player) {
    std::int32_t open = 0;
    // Goes by the highest floor ever, so starting again closes no boss. 0 means that none is open
    // yet.
    for (const TowerEliteRow& boss : getTowerEliteConf())
        if (boss.pass_level <= TowerFloor::at(towerOf(player).highest).floor) open = std::max(open, boss.pass_level);
    return open;
}

// Some are percentages of what the card has, the others rates of their own.
LineUp blessedLineUp(GameServer& server, Player& player) {
    LineUp lineUp = lineUpOf(server, 1, sideOf(player));
    for (Combatant& fighter : lineUp)
        for (const auto& [property, value] : towerOf(player).blessings) {
            // For attack and health, 500 on a value of 2000 adds 2000 * 500 / 10000 = 100, rounded
            // down. Others are added as they are. Each property comes once, so no percentage is
            // taken of an already raised value.
            const bool ofItself = property == property_index::ATK || property == property_index::MAX_HP;
            std::int64_t& own = fighter.att[property];
            own += ofItself ? own * value / whole : value;
        }
    return lineUp;
}

// The power that a line-up shows grows faster than what it can do: so it is with the players' own.
static double worthOfPower(std::int64_t power) {
    // Up to 20000 the power counts in full. Above that it is damped: 40000 is worth 40000 *
    // 2^-0.12, about 36800.
    constexpr double ofFirstEvening = 20'000, less = 0.12;
    const auto shown = static_cast<double>(power);
    return shown * std::pow(std::max(1.0, shown / ofFirstEvening), -less);
}

LineUp guardians(GameServer& server, const std::vector<std::int32_t>& army, std::int64_t power) {
    std::int64_t all = 0;
    for (const std::int32_t card : army) all += valueIn(worthOfFighter(card), property_index::POWER);
    // At least 1, since both scales below divide by it and an army may add up to nothing.
    const auto own = static_cast<double>(std::max<std::int64_t>(1, all));
    LineUp lineUp = server.fights.lineUpOf(2, army, worthOfPower(power) / own);
    for (Combatant& fighter : lineUp) {
        std::int64_t& its = fighter.att[property_index::POWER];
        // The power shown follows the full ratio, the strength the damped one: for 40000 with
        // cards worth 10000, the shown power is 4 times theirs, but the line-up is made with a
        // factor of about 3.68.
        its = std::llround(static_cast<double>(its) * static_cast<double>(power) / own);
    }
    return lineUp;
}
