/*
 * Runs a daily contest for cities that moves forward only when it is asked for. cityWar takes the
 * state from the server's world, replays the attacks and income since livedTo, pays out a finished
 * war once and starts the next. Income is credited up to the moment of an attack before that
 * attack may change the holder, so passTo has to come before strike. warriorOf goes through
 * cityWar first and then brings the player's own power up to now. The message handlers at the end
 * build on these two, and a player's attack ends in the same strike as a reckoned one.
 */
#include "server/city_war.hpp"

#include "message/texts.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/chance.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/season.hpp"
#include "server/towns.hpp"

// Cuts the day into the war and the rest of it. `begin` is the start of the war that is on or was
// last: with a war of 12 hours, 15 hours after its start 9 are left until the next, and now + 9 -
// 24 is 15 hours ago.
WarHours warHours() {
    const CityWarHours hours = cityWarHours();
    const std::int64_t now = GameServer::now(), length = hours.end - hours.start;
    const Phase phase = phaseAt({length, aDay - length}, now - hours.start);
    const bool isOn = phase.number == 1;
    const std::int64_t begin = now + phase.left - (isOn ? length : aDay);
    return {static_cast<std::int32_t>(phase.season), isOn, phase.left, begin, begin + length};
}

// A city that nobody has taken has no peace, so it can be attacked at once.
std::int64_t Besieged::peaceLeft(std::int64_t now) const { return who ? ::peaceLeft(cityId, since, now) : 0; }

// The pointer leads into `cities`, so it is good only until begin() puts new ones in their place.
// It is null for an unknown id.
Besieged* CityWar::find(std::int32_t cityId) {
    const auto found = std::ranges::find(cities, cityId, &Besieged::cityId);
    return found == cities.end() ? nullptr : &*found;
}

namespace {

// --- what cities and veins bring ---

// As much of it as they are to have goes into his cities.
void fill(Warrior& own, std::int64_t to, Id64 who = {}, CityWar* war = nullptr) {
    // Reckoned before filledTo moves on, so that the same time is not credited twice. In
    // thousandths, like own.power.
    const std::int64_t brought = powerSpeed(own.veins) * passedSince(own.filledTo, to);
    own.filledTo = to;
    std::int64_t rest = brought;
    if (war)
        for (Besieged& city : war->cities)
            if (city.who == who) {
                // Cities hold whole power, so the share is rounded down and the fraction stays
                // with him: of 12,345 thousandths at 50 percent the city gets 6, and 6,345 remain.
                // A city missing from his shares counts as 0 percent.
                const std::int64_t share = brought * own.shares[city.cityId] / 100 / fine;
                city.power += share;
                rest -= share * fine;
            }
    // The store limits only what flows in. Power that is already above the limit is kept, which is
    // what the outer max is for.
    own.power = std::max(own.power, std::min(own.power + rest, storeOf(own.veins) * fine));
}

// Jade comes for each multiple of the coefficient that the score passes, so small gains add up
// without loss. With a coefficient of 100, going from 250 to 430 points passes 300 and 400 and
// brings 2. The best score is kept in whole points, the running one in thousandths.
void earn(Player& player, Warrior& own, std::int64_t thousandths) {
    const std::int64_t forOne = cityWarRule("score_ly_coef").integer() * fine, before = own.score / forOne;
    own.score += thousandths;
    own.best = std::max(own.best, own.score / fine);
    if (const std::int64_t jade = own.score / forOne - before) player.earn(money::warJade, jade);
}

// Credits the holders for the time from livedTo to `to`. It takes the present holders for the
// whole of that time, so it must run before a city changes hands.
void passTo(GameServer& server, CityWar& war, std::int64_t to) {
    if (to <= war.livedTo) return;
    // livedTo moves on in the same step, so a second call for the same moment returns above and
    // pays nothing.
    const std::int64_t seconds = to - std::exchange(war.livedTo, to);
    for (auto& [account, player] : server.players()) {
        const Id64 who = player.role().roleId;
        // Free cities have an empty `who`, and a player without a role id would otherwise be
        // counted as their holder.
        const std::int64_t held = who ? std::ranges::count(war.cities, who, &Besieged::who) : 0;
        if (!held) continue;
        auto& own = player.state<Warrior>();
        std::int64_t score = 0;
        for (const Besieged& city : war.cities)
            if (city.who == who) score += scoreSpeed(city.cityId, held) * seconds;
        // The speed of scoring depends on how many cities he holds, so the count must be complete
        // before the sum is made.
        earn(player, own, score);
        fill(own, to, who, &war);
    }
}

// --- attacks ---

struct Attack {
    // Only a reference: the side must outlive the attack, which is made for a single call of
    // strike.
    const TeamSide& by;
    std::int64_t carries{};
    bool won{};
};

// Must be called while `city` still names the holder who loses it. The month in std::tm counts
// from 0, hence the 1 added below.
void tellOfTheFall(Player& holder, const std::string& name, const Besieged& city, std::int64_t at) {
    constexpr std::int32_t letter = 100019;
    const std::tm when = calendarTime(at);
    sendMail(holder, letter,
             {{"time", formatText("%d月%d日%02d:%02d", {when.tm_mon + 1, when.tm_mday, when.tm_hour, when.tm_min})},
              {"name", name},
              {"city", cityWarTables().cities.find(city.cityId)->name}});
}

// Takes power out of the city, less after a defeat. With the last of it the city is his, and what he has left lies in
// it. Gives how much it was.
std::int64_t strike(GameServer& server, CityWar& war, Besieged& city, const Attack& attack, std::int64_t at) {
    constexpr std::size_t remembered = 240;
    // Half of the force counts after a lost battle, and that may still be enough: 500 against a
    // city with 200 takes min(200, 250), so the city falls and 300 are left to lie in it.
    const std::int64_t taken = std::min(city.power, attack.won ? attack.carries : attack.carries / 2);
    // A city whose power is 0 falls to any attack, even to a lost one.
    const bool falls = taken == city.power;
    const std::int64_t left = falls ? attack.carries - taken : 0;
    const auto defender = sideOf(server, city.who);
    // Written down before the city is changed, since the old holder and his power are needed here.
    // A fall is recorded as a victory whatever the battle itself brought.
    const CityBattle battle{.time = at,
                            .cityId = city.cityId,
                            .attacker = {nameAbroad(server, attack.by), attack.carries, left},
                            .defender = {defender ? nameAbroad(server, *defender) : "", city.power, city.power - taken},
                            .won = attack.won || falls};
    // The newest goes to the front, so cutting the end off drops the oldest.
    war.fought.insert(war.fought.begin(), {city.cityId, attack.by.roleId, city.who, battle.written()});
    if (war.fought.size() > remembered) war.fought.resize(remembered);
    Player* holder = playerOf(server, city.who);
    if (falls && holder) tellOfTheFall(*holder, battle.attacker.name, city, at);
    // The holder and the time are replaced together, and peaceLeft reckons from this time. What
    // the attacker has left is the garrison, possibly 0.
    if (falls) city = {city.cityId, attack.by.roleId, left, at};
    else city.power -= taken;
    return taken;
}

// The capital is for the strongest of those who live here. The further from it, the weaker they are.
const TeamSide& somebodyFor(GameServer& server, std::size_t city, std::int64_t at) {
    // City 0 has the first circle, 1 and 2 the second, 3 and 4 the third, 5 the fourth. With 200
    // grown inhabitants a circle has 50, so city 3 draws from places 100 to 149. This relies on
    // the list running from the strongest down, and on at least four people in it, as a circle is
    // never smaller than one.
    constexpr std::size_t circles = 4;
    const auto& all = inhabitants(server);
    const auto grown = static_cast<std::size_t>(
        std::ranges::count_if(all, [](const TeamSide& one) { return one.tarLvl >= cityWarLevel(); }));
    const std::size_t each = std::max<std::size_t>(1, grown / circles);
    return all[each * ((city + 1) / 2) + fated(each, {at, 2})];
}

// A player's line-up is fought out in a real battle, with the moment as its seed. Between two
// inhabitants the chance follows their power: 300 against 100 wins in 300 of 401 cases. The 1
// added keeps the range above zero when both have no power.
bool winsAgainst(GameServer& server, const TeamSide& attacker, Id64 holder, std::int64_t at) {
    const auto other = sideOf(server, holder);
    if (!other) return true;
    if (playerOf(server, holder))
        return server.fights
                   .resolve(lineUpOf(server, 1, attacker), lineUpOf(server, 2, *other), static_cast<std::uint32_t>(at))
                   .start > 0;
    const auto both = static_cast<std::size_t>(attacker.tarPower + other->tarPower + 1);
    return fated(both, {at, 3}) < static_cast<std::size_t>(attacker.tarPower);
}

// Nobody goes against his own guild.
void letSomebodyAttack(GameServer& server, CityWar& war, std::int64_t at) {
    constexpr std::size_t mostTimes = 3;
    constexpr std::int64_t fullAt = 4;
    // The draws for one moment differ in the number after the time, 1 to 4 in the functions here.
    // A new draw needs a number of its own, or it would go along with another.
    const std::size_t which = fated(war.cities.size(), {at, 1});
    Besieged& city = war.cities[which];
    const TeamSide& one = somebodyFor(server, which, at);
    const Guild *his = guildOf(server, one.roleId), *holders = guildOf(server, city.who);
    // Two people without a guild both give null, so `his` is tested first. Otherwise they would
    // pass for guild fellows.
    if (city.peaceLeft(at) > 0 || city.who == one.roleId || (his && his == holders)) return;
    const std::int64_t least = cityWarTables().cities.find(city.cityId)->min_li;
    // An inhabitant's city is reinforced just before it is struck, up to four times the least:
    // with a least of 100, 350 becomes 400. Players have to fill theirs themselves.
    if (city.who && !playerOf(server, city.who)) city.power = std::min(city.power + least, fullAt * least);
    // One to three times the least that an attack on this city needs.
    const auto carries = least * static_cast<std::int64_t>(1 + fated(mostTimes, {at, 4}));
    strike(server, war, city, {one, carries, winsAgainst(server, one, city.who, at)}, at);
    // He did not hold it before, as checked above, so this is true only if he has just taken it.
    // Without it he could be left with an empty city.
    if (city.who == one.roleId) city.power = std::max(city.power, least);  // his friends come behind him
}

// --- from day to day ---

void live(GameServer& server, CityWar& war, const WarHours& hours, std::int64_t to) {
    constexpr std::int64_t pause = 4 * aMinute;
    const std::int64_t before = std::max<std::int64_t>(0, war.livedTo - hours.begin) / pause;
    for (std::int64_t at = hours.begin + (before + 1) * pause; at <= to; at += pause) {
        passTo(server, war, at);
        letSomebodyAttack(server, war, at);
    }
    // The time after the last attack still has to be credited.
    passTo(server, war, to);
}

// Ranks are taken from the season kept in the world, so this must run before begin() replaces it.
// Players whose rank has no award get no letter.
void pay(GameServer& server, CityWar& war) {
    constexpr std::int32_t letter = 100018;
    const Ranking all = cityRanking(server);
    war.isPaid = true;
    for (auto& [account, player] : server.players()) {
        const std::int32_t rank = placeIn(all, player.role().roleId);
        const CityRankRow* award = cityRankAward(rank);
        const std::int64_t score = player.state<Warrior>().score / fine;
        if (award) sendMail(player, letter, {{"rank", toText(rank)}, {"score", toText(score)}}, {}, award->awards);
    }
    server.changed();
}

// Assigning a whole new war also clears the old fights and the paid mark. livedTo is set to the
// start, not to now, so that live() catches up on what has passed since.
void begin(CityWar& war, const WarHours& hours) {
    war = {.season = hours.season, .livedTo = hours.begin};
    for (const CityRow& row : cityWarTables().cities) war.cities.push_back({.cityId = row.id, .power = row.min_li});
}

}  // namespace

CityWar& cityWar(GameServer& server) {
    auto& war = server.world.of<CityWar>();
    const WarHours hours = warHours();
    if (war.season != hours.season) {
        // A war that ended while nobody asked is finished and paid first. If the stored season is
        // 7 and now it is 9, its hours lie two days back. The wars in between are not played.
        if (const std::int64_t days = hours.season - war.season; days > 0 && !war.cities.empty() && !war.isPaid) {
            WarHours last = hours;
            last.begin -= days * aDay;
            live(server, war, last, hours.end - days * aDay);
            pay(server, war);
        }
        begin(war, hours);
    }
    // Never beyond the end, so that neither attacks nor score are added after the war.
    live(server, war, hours, std::min(GameServer::now(), hours.end));
    if (!hours.isOn && !war.isPaid) pay(server, war);
    return war;
}

Warrior& warriorOf(Player& player) {
    // Comes first because it may pay out the last war, and that reads the score which is set to 0
    // below.
    const std::int32_t season = cityWar(player.server()).season;
    auto& own = player.state<Warrior>();
    // No veins means he is here for the first time: he gets a row for each, the free one active,
    // and starts with a full store.
    if (own.veins.empty()) {
        for (const VeinRow& row : cityWarTables().veins)
            own.veins.push_back({.lmId = row.id, .active = row.id == cityWarRule("free_lm").integer()});
        own.power = storeOf(own.veins) * fine;
        own.filledTo = GameServer::now();
    }
    // Only the score begins anew with a season. Power, veins, shares and the best score stay.
    if (own.season != season) {
        own.season = season;
        own.score = 0;
    }
    // Without a war all of it goes to his own store. While the war is on, a holder was already
    // filled up to now by passTo, shares included, so nothing is added twice.
    fill(own, GameServer::now());
    return own;
}

// Only reads the war and does not bring it up to date, which lets pay() use it from within
// cityWar.
Ranking cityRanking(GameServer& server) {
    const std::int32_t season = server.world.of<CityWar>().season;
    const WarHours hours = warHours();
    // The part of the war that is over. For a season that is not the running one it is 1, so a
    // late payment uses full scores.
    const double part = hours.isOn && hours.season == season ? static_cast<double>(GameServer::now() - hours.begin) /
                                                                   static_cast<double>(hours.end - hours.begin)
                                                             : 1;
    return ranking(
        server,
        [&](const TeamSide& one) -> std::int64_t {
            constexpr std::size_t luckiest = 400;
            constexpr double least = 4000;
            if (one.tarLvl < cityWarLevel()) return 0;
            // Drawn from the role and the season only, so an inhabitant's score grows evenly
            // through the day. Squaring makes high ones rare: a luck of 100 gives 14,000 at the
            // end and 7,000 at half time, and 399 gives 163,201.
            const auto luck = static_cast<double>(fated(luckiest, {one.roleId.low, season, 5}));
            return static_cast<std::int64_t>((least + luck * luck) * part);
        },
        [&](Player& player) {
            const auto& own = player.state<Warrior>();
            // A score from an earlier war counts as nothing until warriorOf has reset it.
            return own.season == season ? own.score / fine : 0;
        });
}

// --- what is asked ---

namespace {

// ocpPower is the strength of the holder himself, leftLl the power lying in the city. A free city
// shows an empty name and zeros for him.
City shown(GameServer& server, const Besieged& city) {
    const auto holder = sideOf(server, city.who);
    return {.cityId = city.cityId,
            .occupyName = holder ? nameAbroad(server, *holder) : "",
            .ocpPower = holder ? holder->tarPower : 0,
            .leftLl = city.power,
            .sex = holder ? holder->vipIcon / 100'000'000 : 0,
            .ocpTime = city.since,
            .protectDownTime = city.peaceLeft(GameServer::now()),
            .ocpCrossRoleId = city.who};
}

void showAll(Session& s, const CitiesAsk&) {
    const CityWar& war = cityWar(s.server);
    const Warrior& own = warriorOf(s.player());
    const WarHours hours = warHours();
    CitiesReply reply{.leftTime = hours.isOn ? hours.left : 0,
                      .nextStartLeftTime = hours.begin + aDay - GameServer::now(),
                      .curLl = own.power / fine,
                      .storeMax = storeOf(own.veins),
                      .myLmList = own.veins};
    for (const Besieged& city : war.cities) reply.cityList.push_back(shown(s.server, city));
    s.reply(reply);
}

void showOne(Session& s, const CityAsk& ask) {
    const Besieged* city = cityWar(s.server).find(ask.cityId);
    if (!city) return s.refuse<CityReply>(status::notHere);
    const City now = shown(s.server, *city);
    s.reply(CityReply{{.cityId = now.cityId,
                       .cityName = cityWarTables().cities.find(now.cityId)->name,
                       .occupyName = now.occupyName,
                       .ocpPower = now.ocpPower,
                       .leftLl = now.leftLl,
                       .ocpCrossRoleId = now.ocpCrossRoleId}});
}

// Gives 0 if the attack may go ahead. The city is tested for null before it is looked into, and
// the amount is compared in whole power, so 1,999 thousandths are enough for 1.
int faultOf(Player& player, const Warrior& own, const Besieged* city, std::int64_t carries) {
    if (!warHours().isOn || player.level() < cityWarLevel()) return status::notYet;
    if (!city) return status::notHere;
    if (city->who == player.role().roleId || city->peaceLeft(GameServer::now()) > 0) return city_war::changedHands;
    const bool isPossible = carries >= cityWarTables().cities.find(city->cityId)->min_li &&
                            carries <= cityWarRule("max_cost_ll").integer() && carries <= own.power / fine;
    return isPossible ? 0 : status::wrongAmount;
}

void attack(Session& s, const CityFightAsk& ask) {
    Player& player = s.player();
    // Brings the war up to now as well, so the city below is found with its present holder.
    Warrior& warrior = warriorOf(player);
    auto& war = s.server.world.of<CityWar>();
    Besieged* city = war.find(ask.cityId);
    if (const int fault = faultOf(player, warrior, city, ask.carryLl)) return s.refuse<CityFightReply>(fault);

    const TeamSide own = sideOf(player);
    const auto holder = sideOf(s.server, city->who);
    CityFightReply reply{.emptyCity = !holder, .costLl = ask.carryLl};
    if (holder)
        reply.fightReport =
            s.server.fights.resolve(lineUpOf(s.server, 1, own), lineUpOf(s.server, 2, *holder), dice()());
    // With nobody to fight, the battle counts as won. Otherwise a positive `start` means that side
    // 1, the attacker, has won.
    const bool won = !holder || reply.fightReport.start > 0;

    // The whole force is spent, whatever comes of it. What is left over returns to him only as the
    // garrison of a fallen city.
    warrior.power -= ask.carryLl * fine;
    // Kept because strike may overwrite it with the new garrison, while the reply tells what the
    // old holder has left.
    const std::int64_t had = city->power;
    const std::int64_t taken = strike(s.server, war, *city, {own, ask.carryLl, won}, GameServer::now());
    // The coefficient is in thousandths: 300 taken at 1,500 give 450 points. It follows the
    // battle, so a city that falls after a lost one still scores by lose_coef.
    const std::int64_t score = taken * cityWarRule(won ? "win_coef" : "lose_coef").integer() / 1000;
    earn(player, warrior, score * fine);
    reply.gotScore = score;
    reply.tarLeftLl = had - taken;
    s.reply(reply);
}

void showLog(Session& s, const CityLogAsk& ask) {
    constexpr std::size_t most = 40;
    const Id64 own = s.player().role().roleId;
    CityLogReply reply;
    // The fights are kept newest first, so the limit leaves out the oldest.
    for (const CityWar::Fought& one : cityWar(s.server).fought)
        if (one.cityId == ask.cityId && reply.events.size() < most &&
            (ask.reqType != CityLogAsk::own || one.attacker == own || one.defender == own))
            reply.events.push_back(one.event);
    s.reply(reply);
}

// Whoever has a part in it hears what happens there, wherever he is.
const Updates heralds{[](Player& player) {
    const auto& war = player.server().world.of<CityWar>();
    if (!war.cities.empty() && !war.isPaid && player.state<Warrior>().season == war.season) cityWar(player.server());
}};

const Handlers war{on<CitiesAsk>(showAll), on<CityAsk>(showOne), on<CityFightAsk>(attack), on<CityLogAsk>(showLog)};

}  // namespace
