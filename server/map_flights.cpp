// Players' time machines on the world map: where they fly, and what awaits them there.
#include "message/rules/extras.hpp"
#include "platform/calendar.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/map.hpp"
#include "server/offers.hpp"
#include "server/purchases.hpp"

namespace {

Hangar& hangarOf(Player& player) { return player.state<Hangar>(); }

std::int32_t flightsLeft(Player& player) {
    return std::max(0, hangarOf(player).flights.left(mapRules().flights, GameServer::now(), mapRules().flightTime));
}

// --- landing ---

void arrive(Player& player) {
    // The flight is taken out first, so the hangar is empty while strike or land runs. liveOn
    // depends on it too: it picks the earliest flight again and again, and one left in place would
    // keep it looping.
    const Flight flight = std::exchange(hangarOf(player).flight, {});
    if (flight.isBack) return;
    // The boss is looked up for the moment of landing, not for now, as liveOn may get to this
    // flight long after. A boss goes before the ground below; without one, a flight to ground that
    // is not rich simply ends.
    if (const auto boss = findFieldBoss(player.server(), flight.to, flight.arrives()))
        return strike(player, *boss, flight, flight.arrives());
    if (worldGrid().groundAt(worldGrid().tileOf(flight.to)) == WorldGrid::rich) land(player, flight, flight.arrives());
}

// --- setting out ---

// A force has a part of the player's strength only, for the others are out already.
LineUp forceOf(Player& player, std::int32_t percent) {
    LineUp force = player.server().fights.lineUpOf(player);
    scale(force, percent);
    return force;
}

// Returns 0 if the field may be flown to. Two people are in one guild when both lookups give the
// same Guild. The test that guild is not null matters: without it, two people who have no guild
// would both give null and pass for friends.
int fieldFault(Player& player, const RichField& field) {
    const Id64 holder = field.holder.who, own = player.role().roleId;
    const Guild* guild = guildOf(player);
    if (holder == own || (holder && guild && guild == guildOf(player.server(), holder)))
        return map_status::heldByFriends;
    if (std::ssize(fieldsOf(player)) >= std::ssize(mapRules().forces)) return status::usedUp;
    return 0;
}

// Takes nothing from the player, so setOut can call it before any payment. The order decides which
// reason he hears: a machine still out, then the distance, what is at the target, who holds it,
// and last the flights left.
int dispatchFault(Player& player, std::int32_t target) {
    constexpr std::int64_t longest = 2 * 3600;
    const Flight& out = hangarOf(player).flight;
    if (out.to) return out.to == target ? map_status::flyingThere : map_status::stillOut;
    const std::int64_t seconds =
        secondsFor(wayBetween(homeOf(player).grid, target), machineOf(homeOf(player).machine).speed);
    if (seconds > longest) return map_status::tooFar;
    const auto boss = findFieldBoss(player.server(), target, GameServer::now());
    const auto field = boss ? std::nullopt : findField(player.server(), target);
    const bool isLair = worldGrid().groundAt(worldGrid().tileOf(target)) == WorldGrid::boss;
    if (isLair && (!boss || boss->isDead())) return map_status::bossGone;
    if (!boss && !field) return status::notUsable;
    if (const int fault = field ? fieldFault(player, *field) : 0) return fault;
    return flightsLeft(player) < 1 ? map_status::noFlights : 0;
}

int setOut(Player& player, Tile tile) {
    const std::int32_t target = worldGrid().idOf(tile);
    if (!target) return status::notUsable;
    if (const int fault = dispatchFault(player, target)) return fault;
    const bool isFree = worldGrid().groundAt(tile) == WorldGrid::boss;
    // The last step that can refuse, so a refused flight is not counted as spent. For boss ground
    // the test ends at isFree and payOne is not called.
    if (!isFree && !payOne(player, mapRules().dispatch)) return map_status::tooFewNodes;
    // This flight counts as one more than the fields held: with two of them, the percentage is
    // that for the third force.
    const std::int32_t percent = forcePercent(std::ssize(fieldsOf(player)) + 1);
    ++hangarOf(player).flights.spent;
    hangarOf(player).flight = {.from = homeOf(player).grid,
                               .to = target,
                               .began = GameServer::now(),
                               .speed = machineOf(homeOf(player).machine).speed,
                               .force = forceOf(player, percent),
                               .percent = percent};
    return 0;
}

// It turns where it is.
int callBack(Player& player) {
    Flight& flight = hangarOf(player).flight;
    if (!flight.to) return status::notHere;
    if (flight.isBack) return map_status::stillOut;
    const std::int64_t now = GameServer::now();
    // The words must be gathered before the swap below, while flight.to is still the place flown
    // to.
    std::vector<std::string> words = clockOf(now);
    std::ranges::move(placeWords(flight.to), std::back_inserter(words));
    const auto field = findField(player.server(), flight.to);
    words.push_back(field ? toText(pointKey(field->model, field->level)) : "");
    tell(player, MapEvent::calledBack, words);
    // What is left of the way out is laid before now, so the way home takes as long as the machine
    // has flown. Example: began 0, arrival 100, called back at 30. Then 70 are left, began becomes
    // 30 - 70 = -40, and the same 100 seconds end at 60, which is 30 from now.
    const std::int64_t before = flight.arrives() - now;  // it would have flown on
    std::swap(flight.from, flight.to);
    flight.began = now - before;
    flight.isBack = true;
    return 0;
}

void dispatch(Session& s, const DispatchAsk& ask) {
    Player& player = s.player();
    const int fault = ask.opType == DispatchAsk::recall ? callBack(player) : setOut(player, {ask.gridX, ask.gridY});
    if (fault) return s.refuse<DispatchReply>(fault);
    DispatchReply reply{.planCount = flightsLeft(player),
                        .leftRecTime = hangarOf(player).flights.toNext(GameServer::now(), mapRules().flightTime)};
    reply.mineEvents.push_back(seen(s.server, player.role().roleId, homeOf(player).machine, hangarOf(player).flight));
    s.reply(reply);
}

// --- the machine itself ---

void buyFlight(Session& s, const BuyFlightAsk&) {
    Player& player = s.player();
    if (const int fault = buyAttempt(player, Extra::worldMap)) return s.refuse<BuyFlightReply>(fault);
    --hangarOf(player).flights.spent;
    s.reply(BuyFlightReply{flightsLeft(player),
                           hangarOf(player).flights.toNext(GameServer::now(), mapRules().flightTime),
                           boughtToday(player, Extra::worldMap)});
}

void upgrade(Session& s, const UpgradeMachineAsk&) {
    Player& player = s.player();
    std::int32_t& machine = homeOf(player).machine;
    if (hangarOf(player).flight.to) return s.refuse<UpgradeMachineReply>(map_status::stillOut);
    // The next machine must be in the table before anything is charged, and charge is the last
    // step that can refuse, so the machine only rises once it is paid.
    if (!mapTables().machines.find(machine + 1)) return s.refuse<UpgradeMachineReply>(status::usedUp);
    if (const int fault = charge(player, machineOf(machine).cost_res)) return s.refuse<UpgradeMachineReply>(fault);
    ++machine;
    // The id goes out in two parts: 2005 would be told as 2 and 5.
    s.reply(UpgradeMachineReply{machine / 1000, machine % 1000});
}

void find(Session& s, const FindMachineAsk&) {
    Player& player = s.player();
    const Flight& flight = hangarOf(player).flight;
    const WorldGrid& grid = worldGrid();
    const Tile at = flight.to
                        ? grid.tileAt(placeOf(seen(s.server, player.role().roleId, homeOf(player).machine, flight)))
                        : grid.tileOf(homeOf(player).grid);
    s.reply(FindMachineReply{at.x, at.y});
}

const Handlers flights{onMap<DispatchAsk>(dispatch), onMap<BuyFlightAsk>(buyFlight), onMap<UpgradeMachineAsk>(upgrade),
                       onMap<FindMachineAsk>(find)};

// Whatever a player asks for, his letters are there.
const Updates passed{[](Player& player) { liveOn(player.server()); }};

}  // namespace

// Null stands for a machine at home. The pointer leads into the player's own Hangar, so what it
// shows is gone once arrive has emptied the flight.
const Flight* flightOf(Player& player) { return hangarOf(player).flight.to ? &hangarOf(player).flight : nullptr; }

// moveDistance is counted in ten-thousandths of the unit of sumDistance. Example: a way of 20 at
// speed 500 makes 200000, and after 100 seconds 50000 of it are done, a quarter. The cap keeps a
// flight that is due but has not landed yet from passing its target.
MapFlight seen(GameServer& server, Id64 who, std::int32_t machine, const Flight& flight) {
    const std::int64_t way = std::llround(wayBetween(flight.from, flight.to));
    const Guild* guild = guildOf(server, who);
    const std::optional<TeamSide> side = sideOf(server, who);
    return {.eventId = who,
            .srcGridId = flight.from,
            .tarGridId = flight.to,
            .planId = machine,
            .sumDistance = way,
            .moveDistance = std::min(way * 10'000, (GameServer::now() - flight.began) * flight.speed),
            .speed = flight.speed,
            .roleName = side ? side->tarName : "",
            .guildName = guild ? guild->name : "",
            .isBack = flight.isBack};
}

// One after the other, as they have landed: who comes first finds more.
void liveOn(GameServer& server) {
    for (auto& [account, player] : server.players()) passedSince(hangarOf(player).flight.began, GameServer::now());
    // Each round looks for the earliest landing anew, since arrive changes the flights. The fields
    // are brought up to that moment first, so whoever lands finds them as they were then. Example:
    // landings at 10:00 and 10:05, now 10:07. The fields live on to 10:00, the first lands, then
    // to 10:05, the second lands, then to 10:07.
    for (;;) {
        Player* next = nullptr;
        for (auto& [account, player] : server.players())
            if (player.exists() && flightOf(player) &&
                (!next || flightOf(player)->arrives() < flightOf(*next)->arrives()))
                next = &player;
        if (!next || flightOf(*next)->arrives() > GameServer::now()) break;
        liveOnFields(server, flightOf(*next)->arrives());
        arrive(*next);
    }
    liveOnFields(server, GameServer::now());
    rewardHunters(server);
}
