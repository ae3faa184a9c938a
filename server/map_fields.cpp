// What can be collected on the world map, and who holds it: settlers come and go, and players find them there.
#include "platform/calendar.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/map.hpp"

namespace {

// Reckons what lies on the rich tiles of the map, who holds it and how much he has collected. A
// field no player has touched is built by `freshField` and played through from its beginning when
// somebody asks; once a player lands there it is saved in `TouchedFields` and lives on from
// `livedTo`. `live` takes the settlers' visits in order of arrival, and a holder goes when he is
// robbed, his time is up or nothing is left. `land` brings players in, and `liveOnFields` moves
// the saved fields forward together.
constexpr std::int64_t growsFor = 8 * anHour;  // then there is something new
// The speed of a row counts ten-thousandths of a unit per second: at 2500, 100 seconds bring 25.
constexpr std::int64_t speedParts = 10'000;

struct TouchedFields {  // by players
    std::vector<RichField> all;
    FIELDS(TouchedFields, all);
};
struct Visitors {
    FIELDS(Visitors);
    std::unordered_map<std::int32_t, std::vector<const Settler*>> byField;  // not saved: it follows from the tables
};

// Filled on the first call. The pointers go into the list of `settlers`, which must not move while
// they are kept.
const std::vector<const Settler*>& visitorsOf(GameServer& server, std::int32_t grid) {
    auto& all = server.world.of<Visitors>().byField;
    if (all.empty())
        for (const Settler& settler : settlers(server))
            for (const std::int32_t field : settler.fields) all[field].push_back(&settler);
    return all[grid];
}

// --- what is there ---

std::int32_t findFor(const MapRegionRow& region, std::int32_t grid, std::int64_t began) {
    std::size_t all = 0;
    for (const MapRegionRow::Share& find : region.finds) all += static_cast<std::size_t>(find.weight);
    auto drawn = static_cast<std::int32_t>(fated(all, {grid, began}));
    // Takes the weights off one by one until the draw falls below 0. With weights 5, 3 and 2, a
    // draw of 6 becomes 1 and then -2, so the second find is taken.
    for (const MapRegionRow::Share& find : region.finds)
        if ((drawn -= find.weight) < 0) return find.model;
    return region.finds.front().model;
}

RichField freshField(std::int32_t grid, std::int64_t at) {
    const MapRegionRow& region = *mapTables().regions.find(worldGrid().regionAt(worldGrid().tileOf(grid)));
    // Shifted by tile, so fields do not all change at once. With a shift of 3 hours and `at` at
    // hour 10, 13 % 8 is 5: the field began at hour 5.
    const std::int64_t began = at - (at + static_cast<std::int64_t>(fated(growsFor, {grid}))) % growsFor;
    constexpr std::int32_t steps[] = {-1, 0, 0, 1}, highest = 8;
    // One draw in four lowers the tier by one and one raises it, within 1 and 8. `livedTo` starts
    // at `began`, so that `live` plays through the visits since then.
    RichField field{.grid = grid,
                    .model = findFor(region, grid, began),
                    .level = std::clamp(region.tier + steps[fated(std::size(steps), {began, grid})], 1, highest),
                    .began = began,
                    .livedTo = began};
    // `row` searches by model and level, so the sum can be read only when both are set.
    field.left = field.row().sum;
    return field;
}

// --- who holds it ---

std::int64_t emptyAt(const RichField& field) {
    const std::int64_t speed = std::max<std::int64_t>(1, field.row().speed);
    // Rounded up to the first second at which `collected` reaches `left`: 10 units at a speed of
    // 3000 take 34 seconds, as 33 bring only 9. This means something only while somebody holds the
    // field.
    return field.holder.since + (field.left * speedParts + speed - 1) / speed;
}

void pay(Player& player, const RichField& field, std::int64_t amount, std::int32_t letter) {
    const ItemId item = mapTables().models.find(field.model)->item;
    if (amount > 0) sendMail(player, letter, {{"name", field.row().name}}, {}, {{item, amount}});
}

// The words of notices, in the order of their templates.
using Words = std::vector<std::string>;
Words joined(std::initializer_list<Words> parts) {
    Words all;
    for (const Words& part : parts) all.insert(all.end(), part.begin(), part.end());
    return all;
}
Words nameOf(const RichField& field) { return {toText(pointKey(field.model, field.level))}; }
Words whereAndWhen(const RichField& field, std::int64_t at) {
    return joined({placeWords(field.grid), clockOf(at), nameOf(field)});
}
// The same words as in `whereAndWhen`, but the time comes first. Taking the wrong one of the two
// would show the clock as the place.
Words whenAndWhere(const RichField& field, std::int64_t at) {
    return joined({clockOf(at), placeWords(field.grid), nameOf(field)});
}

Words seizedBy(const std::string& winner, const std::string& loser, const RichField& field, std::int64_t at) {
    return joined({{winner}, clockOf(at), {loser}, placeWords(field.grid), nameOf(field)});
}

void empty(RichField& field, std::int64_t at) {
    // The holder must still be there for this line: without him `collected` is 0 and nothing would
    // be taken off.
    field.left = field.leftAt(at);
    field.holder = {};
}

// Whoever has what he came for goes home.
void letGo(GameServer& server, RichField& field, std::int64_t at) {
    if (!field.holder.who) return;
    const std::int64_t ends = std::min(emptyAt(field), field.holder.until);
    if (ends > at) return;
    // Both ways reckon with `ends` and not `at`, so the notice tells when he really left, however
    // late this is worked out.
    if (Player* player = playerOf(server, field.holder.who)) leaveField(*player, field, ends);
    else empty(field, ends);
}

// Works on a copy, so a saved force keeps its slots. Cell 3 on side 2 becomes slot 23.
LineUp onSide(std::int32_t side, LineUp force) {
    for (Combatant& one : force) one.slot = 10 * side + cellOf(one.slot);
    return force;
}

bool areAllies(GameServer& server, Id64 one, Id64 other) {
    const Guild* guild = guildOf(server, one);
    // Two without a guild would both give null and be equal, hence the check of `guild` first.
    return guild && guild == guildOf(server, other);
}

// Nobody picks a quarrel with somebody much stronger.
bool dares(GameServer& server, const Settler& settler, const RichField& field) {
    // Against a holder with a power of 1000 he needs more than 750.
    return 4 * settler.side->tarPower > 3 * powerOf(server, field.holder) &&
           !areAllies(server, settler.side->roleId, field.holder.who);
}

// The seed follows from the attacker and the time, so the same battle fought twice ends alike.
// `land` relies on that.
std::int64_t luckOf(Id64 who, std::int64_t at) { return static_cast<std::int64_t>(fated(1'000'000, {who.low, at})); }

// A player's people stand up to somebody, and he hears of it. False: they had to leave.
bool holds(Player& player, const RichField& field, const MatchSide& attacker, std::int64_t at) {
    constexpr std::int32_t robbed = 100402;
    const Match match = player.state<MapNews>()
                            .battles
                            .fight(player.server(), attacker,
                                   {player.role().roleId, player.role().roleName, onSide(2, field.holder.force)},
                                   luckOf(attacker.who, at))
                            .match;
    const MapTelling about{match.id, attacker.who};
    // The attacker is the first side, so `won` speaks of him.
    if (!match.won) {
        tell(player, MapEvent::heldOff, joined({{attacker.name}, whenAndWhere(field, at)}), about);
        return true;
    }
    const std::int64_t collected = field.collected(at);
    // The player gets what is not seized; `seize` mails the other part to a winner who is a
    // player. The field is not changed here, so the caller still has to empty it.
    pay(player, field, collected - seizedFrom(collected), robbed);
    tell(player, MapEvent::robbed, whereAndWhen(field, at), about);
    return false;
}

// True: it is the settler's now.
bool robs(GameServer& server, const Settler& settler, const RichField& field, std::int64_t at) {
    const TeamSide& side = *settler.side;
    // `dares` has to come first: `holds` fights the battle, writes notices and may send mail,
    // which must not happen for an attack that is not made.
    if (Player* player = playerOf(server, field.holder.who))
        return dares(server, settler, field) &&
               !holds(*player, field, {side.roleId, side.tarName, lineUpOf(server, 1, side)}, at);
    // Without a player no battle is run. Luck goes from 80 to 119, so between two with a power of
    // 1000 the newcomer wins from 101 on: 101000 > 100000.
    const auto luck = static_cast<std::int64_t>(80 + fated(40, {side.roleId.low, at}));
    return side.tarPower * luck > 100 * powerOf(server, field.holder);
}

struct Visit {
    const Settler* settler;
    Trip trip;
};
std::vector<Visit> visitsUntil(GameServer& server, const RichField& field, std::int64_t to) {
    // Only arrivals after `livedTo` and up to `to` count, so no visit is played twice when the
    // field is lived on in steps. `trip.back + 1` is the first second of the settler's next trip.
    std::vector<Visit> all;
    for (const Settler* settler : visitorsOf(server, field.grid))
        for (Trip trip = tripOf(*settler, field.livedTo); trip.leaves <= to; trip = tripOf(*settler, trip.back + 1))
            if (trip.field == field.grid && trip.arrives > field.livedTo && trip.arrives <= to)
                all.push_back({settler, trip});
    std::ranges::sort(all, {}, [](const Visit& visit) { return visit.trip.arrives; });
    return all;
}

// Not later than that, nor in more than an hour.
std::int64_t nextEvent(GameServer& server, const RichField& field, std::int64_t to) {
    // The limit of an hour keeps the search for visits short; `liveOnFields` asks again for the
    // rest.
    to = std::min(to, field.livedTo + anHour);
    const std::vector<Visit> visits = visitsUntil(server, field, to);
    if (!visits.empty()) to = visits.front().trip.arrives;
    return field.holder.who ? std::min({to, emptyAt(field), field.holder.until}) : to;
}

// `quarrels` hears who had to go.
void live(GameServer& server, RichField& field, std::int64_t to, std::vector<Quarrel>* quarrels = nullptr) {
    for (const auto& [settler, trip] : visitsUntil(server, field, to)) {
        // A holder who was done before this arrival goes first, or he would be robbed of what he
        // has already taken home.
        letGo(server, field, trip.arrives);
        if (field.left <= 0 || (field.holder.who && !robs(server, *settler, field, trip.arrives))) continue;
        // Has to stand before `empty`, which forgets the holder. A player who was driven out is
        // not listed here.
        if (const Settler* loser = quarrels ? findSettler(server, field.holder.who) : nullptr)
            quarrels->push_back(
                {trip.arrives, seizedBy(settler->side->tarName, loser->side->tarName, field, trip.arrives)});
        empty(field, trip.arrives);
        field.holder = {.who = settler->side->roleId, .since = trip.arrives, .until = trip.turns};
    }
    // The last holder may be done between the last visit and `to`.
    letGo(server, field, to);
    // `livedTo` must not go back, or visits would be played again.
    field.livedTo = std::max(field.livedTo, to);
}

// The pointer holds only until a field is added to the list or erased.
RichField* touched(GameServer& server, std::int32_t grid) {
    auto& all = server.world.of<TouchedFields>().all;
    const auto found = std::ranges::find(all, grid, &RichField::grid);
    return found == all.end() ? nullptr : &*found;
}

}  // namespace

// An unknown pair of model and level gives an empty row. It is static, so the reference stays good
// after the call.
const MapPointRow& RichField::row() const {
    static const MapPointRow none{};
    const MapPointRow* found = mapTables().points.find(pointKey(model, level));
    return found ? *found : none;
}

// `left` stands still while somebody holds the field, and his part is reckoned from the time.
// Before he came it is 0, after `until` it grows no more, and it is at most `left`.
std::int64_t RichField::collected(std::int64_t at) const {
    if (!holder.who) return 0;
    const std::int64_t seconds = std::max<std::int64_t>(0, std::min(at, holder.until) - holder.since);
    return std::min(left, seconds * row().speed / speedParts);
}

// Changes the force in place, so 50 percent applied twice leaves a quarter. Other properties and
// `life` stay as they are.
void scale(LineUp& force, std::int64_t percent) {
    for (Combatant& one : force)
        for (const std::int32_t property : {property_index::ATK, property_index::DEF, property_index::MAX_HP})
            if (const auto value = one.att.find(property); value != one.att.end())
                value->second = value->second * percent / 100;
}

Trip tripOf(const Settler& settler, std::int64_t at) {
    constexpr std::int64_t shortest = 900, rest = 60;
    const std::int64_t who = settler.side->roleId.low;
    const auto cycle = shortest + static_cast<std::int64_t>(fated(shortest, {who}));
    const auto late = static_cast<std::int64_t>(fated(static_cast<std::size_t>(cycle), {who, 1}));
    // Trips follow each other without a gap. With a cycle of 1000, `late` at 200 and `at` at 5000
    // the number is 5: he leaves at 4800 and is back at 5799. Flying 300 seconds, he arrives at
    // 5100 and turns at 5799 - 300 - 60 = 5439.
    const std::int64_t number = (at + late) / cycle;
    Trip trip{.leaves = number * cycle - late};
    trip.back = trip.leaves + cycle - 1;
    if (settler.fields.empty()) return trip;
    trip.field = settler.fields[fated(settler.fields.size(), {who, number})];
    const std::int64_t flying = secondsFor(wayBetween(settler.grid, trip.field), machineOf(settler.machine).speed);
    trip.arrives = trip.leaves + flying;
    // On a long way the time to turn could fall before the arrival; then he turns as soon as he is
    // there.
    trip.turns = std::max(trip.arrives, trip.back - flying - rest);
    return trip;
}

std::int64_t powerOf(GameServer& server, const Holder& holder) {
    if (const Settler* settler = findSettler(server, holder.who)) return settler->side->tarPower;
    Player* player = playerOf(server, holder.who);
    return player ? player->role().power * holder.percent / 100 : 0;
}

std::optional<RichField> findField(GameServer& server, std::int32_t grid) {
    if (worldGrid().groundAt(worldGrid().tileOf(grid)) != WorldGrid::rich) return {};
    // A saved field is given as it was last lived to, so `liveOnFields` has to run before this.
    // Others are played through on a copy that is not kept.
    if (const RichField* field = touched(server, grid)) return *field;
    RichField field = freshField(grid, GameServer::now());
    live(server, field, GameServer::now());
    return field;
}

std::vector<Quarrel> quarrelsAround(GameServer& server, std::int32_t home) {
    constexpr std::size_t most = 12;
    std::vector<Quarrel> all;
    const std::int64_t now = GameServer::now();
    for (const std::int32_t grid : fieldsAround(home))
        if (!touched(server, grid)) {
            // Touched fields are left out because a replay from the beginning would know nothing
            // of the players there.
            RichField field = freshField(grid, now);
            live(server, field, now, &all);
        }
    std::ranges::stable_sort(all, std::greater(), &Quarrel::at);
    if (all.size() > most) all.resize(most);
    return all;
}

// Ordered by who was sent first. The pointers go into the saved list and hold until it changes.
std::vector<RichField*> fieldsOf(Player& player) {
    std::vector<RichField*> own;
    for (RichField& field : player.server().world.of<TouchedFields>().all)
        if (field.holder.who == player.role().roleId) own.push_back(&field);
    std::ranges::sort(own, {}, [](const RichField* field) { return field->holder.since; });
    return own;
}

void leaveField(Player& player, RichField& field, std::int64_t at) {
    constexpr std::int32_t done = 100401;
    // Letter and notice come before `empty`, since both the amount and the holder are gone after
    // it.
    pay(player, field, field.collected(at), done);
    tell(player, MapEvent::collected, whereAndWhen(field, at));
    empty(field, at);
}

// --- what players do there ---

namespace {

// Whoever has as much power as they is just able to win.
MatchSide guardsOf(const GameServer& server, const RichField& field) {
    constexpr std::int64_t enoughForThese = 165'000;
    StageRow ground;
    ground.match_level = 54;
    ground.army = {631100201, 631200201, 631100601, 631200101, 631300301, 631100301};
    LineUp guards = opponentsAt(server, ground);
    // A field with a power of 82500 has guards at 50 percent, one with 330000 at 200.
    scale(guards, 100 * field.row().power / enoughForThese);
    return {{}, "守军", std::move(guards)};
}

MatchSide defenceOf(GameServer& server, const RichField& field) {
    const Id64 who = field.holder.who;
    if (Player* player = playerOf(server, who)) return {who, player->role().roleName, onSide(2, field.holder.force)};
    if (const Settler* settler = findSettler(server, who))
        return {who, settler->side->tarName, lineUpOf(server, 2, *settler->side)};
    return guardsOf(server, field);
}

// What he takes from whoever was there comes by mail, too.
void seize(Player& player, RichField& field, const Flight& flight, const std::string& before, std::int64_t at) {
    constexpr std::int32_t spoils = 100403;
    if (field.holder.who) {
        pay(player, field, seizedFrom(field.collected(at)), spoils);
        tellAll(player.server(), MapEvent::seizure, seizedBy(player.role().roleName, before, field, at));
    }
    // The old holder's part has to be taken off before the new one is entered, whose own
    // collecting starts at `at`.
    empty(field, at);
    field.holder = {player.role().roleId, at, Holder::forGood, flight.force, flight.percent};
}

}  // namespace

void land(Player& player, const Flight& flight, std::int64_t at) {
    GameServer& server = player.server();
    RichField* found = touched(server, flight.to);
    // From the first landing on, the field is saved. The list may move when it grows, so pointers
    // into it taken earlier are no longer good.
    if (!found) found = &server.world.of<TouchedFields>().all.emplace_back(freshField(flight.to, at));
    RichField& field = *found;
    // Whoever came or went before this landing counts first; only then is it known who defends.
    live(server, field, at);
    if (field.left <= 0) return tell(player, MapEvent::foundEmpty, whenAndWhere(field, at));

    const RoleInfo& role = player.role();
    const MatchSide own{role.roleId, role.roleName, flight.force}, defence = defenceOf(server, field);
    const Match match = player.state<MapNews>().battles.fight(server, own, defence, luckOf(role.roleId, at)).match;
    // Fights the same battle with the same forces and seed once more, for the other player's own
    // list, notices and mail. It must run before `seize`, while the field still has its old
    // holder.
    if (Player* other = playerOf(server, defence.who)) holds(*other, field, own, at);  // it ends alike
    const MapTelling about{match.id, defence.who};
    if (!match.won)
        return tell(player, MapEvent::lostAttack,
                    joined({clockOf(at), {defence.name}, placeWords(field.grid), nameOf(field)}), about);
    seize(player, field, flight, defence.name, at);
    tell(player, MapEvent::taken, whenAndWhere(field, at), {match.id, {}});
}

// One event after the other, wherever they happen: whoever was away reads the same as whoever was there.
void liveOnFields(GameServer& server, std::int64_t to) {
    auto& all = server.world.of<TouchedFields>().all;
    std::erase_if(all, [to](const RichField& field) { return field.livedTo > to + growsFor; });  // by a wrong clock
    // When its time is over and no player holds it, a field can be dropped, as `freshField` makes
    // the next one. One held by a player stays until he is gone.
    const auto isForgotten = [&](const RichField& field) {
        return !playerOf(server, field.holder.who) && field.livedTo >= field.began + growsFor;
    };
    for (;;) {
        // `nextEvent` gives nothing later than `to`, so `to + 1` loses against any field, and a
        // null pointer means that all have arrived at `to`.
        std::pair<std::int64_t, RichField*> next{to + 1, nullptr};
        for (RichField& field : all)
            if (field.livedTo < to) next = std::min(next, {nextEvent(server, field, to), &field});
        if (!next.second) break;
        live(server, *next.second, next.first);
        // Erasing moves the fields, so the search above starts anew each time and keeps no pointer
        // from the round before.
        std::erase_if(all, isForgotten);
    }
}
