#pragma once
// The world map of this server. Nobody keeps it moving: who lives there, what he collects and where he flies follows
// from the time, see `fated`. Only what players have touched is kept, and lives on by the same rules when somebody
// asks.
#include "message/map.hpp"
#include "message/rules/map.hpp"
#include "message/team_side.hpp"
#include "platform/text.hpp"
#include "server/matches.hpp"
#include "server/recovery.hpp"
#include "server/server.hpp"

// --- people and their bases: map_people.cpp ---

struct Settler {  // an inhabitant of the town
    const TeamSide* side{};
    std::int32_t grid{}, machine{};
    std::vector<std::int32_t> fields;  // where he goes to collect something
};
std::vector<std::int32_t> fieldsAround(std::int32_t home);
const std::vector<Settler>& settlers(GameServer& server);
const Settler* settlerAt(GameServer& server, std::int32_t grid);
const Settler* findSettler(GameServer& server, Id64 who);

struct Home {  // of a player
    std::int32_t grid{}, image{}, machine{MachineRow::first};
    FIELDS(Home, grid, image, machine);
};
Home& homeOf(Player& player);  // he settles on his first visit
Player* playerLivingAt(GameServer& server, std::int32_t grid);
std::int32_t baseOf(GameServer& server, Id64 who);  // its tile; 0: he has none
bool isRoomy(GameServer& server, Tile tile);        // nothing has its name there

// --- what can be collected: map_fields.cpp ---

struct Holder {
    static constexpr std::int64_t forGood = 1LL << 50;  // until there is nothing left
    Id64 who;                                           // nobody: the guards
    std::int64_t since{}, until{};
    // Of a player: what he has sent there, and how much of his power that is, in percent.
    LineUp force;
    std::int32_t percent{};
    FIELDS(Holder, who, since, until, force, percent);
};
struct RichField {
    std::int32_t grid{}, model{}, level{};
    std::int64_t began{}, livedTo{};
    std::int64_t left{};  // when its holder came
    Holder holder;
    FIELDS(RichField, grid, model, level, began, livedTo, left, holder);

    const MapPointRow& row() const;
    std::int64_t collected(std::int64_t at) const;  // by its holder
    std::int64_t leftAt(std::int64_t at) const { return left - collected(at); }
};
std::optional<RichField> findField(GameServer& server, std::int32_t grid);  // as it is now; nothing: no field
std::vector<RichField*> fieldsOf(Player& player);                           // that he holds
void leaveField(Player& player, RichField& field, std::int64_t at);         // with what he has
std::int64_t powerOf(GameServer& server, const Holder& holder);
struct Quarrel {  // between settlers
    std::int64_t at{};
    std::vector<std::string> words;  // of `MapEvent::seizure`
};
std::vector<Quarrel> quarrelsAround(GameServer& server, std::int32_t home);  // of the last hours, the newest first

struct Trip {  // of a settler: to a field, and home again
    std::int32_t field{};
    std::int64_t leaves{}, arrives{}, turns{}, back{};
};
Trip tripOf(const Settler& settler, std::int64_t at);

void scale(LineUp& force, std::int64_t percent);

// --- players' machines: map_flights.cpp ---

struct Flight {
    std::int32_t from{}, to{};  // 0: it stays at home
    std::int64_t began{}, speed{};
    bool isBack{};
    LineUp force;
    std::int32_t percent{};
    FIELDS(Flight, from, to, began, speed, isBack, force, percent);

    std::int64_t arrives() const { return began + secondsFor(wayBetween(from, to), speed); }
};
struct Hangar {
    Flight flight;
    Recovery flights;
    FIELDS(Hangar, flight, flights);
};
void land(Player& player, const Flight& flight, std::int64_t at);  // on a field
void liveOnFields(GameServer& server, std::int64_t to);
const Flight* flightOf(Player& player);  // none: his machine is at home
MapFlight seen(GameServer& server, Id64 who, std::int32_t machine, const Flight& flight);
void liveOn(GameServer& server);  // everything that has happened to players up to now
template <Described Ask>
Handler onMap(void (*handle)(Session&, const Ask&)) {  // whose answer stands on that
    Handler handler = on<Ask>(handle);
    handler.handle = [next = std::move(handler.handle)](Session& session, const void* ask) {
        liveOn(session.server);
        next(session, ask);
    };
    return handler;
}

// --- bosses: map_bosses.cpp ---

struct FieldBoss {
    std::int32_t grid{}, model{}, level{};
    std::int64_t came{}, leaves{};
    std::int64_t life{}, left{};

    std::int32_t key() const { return fieldBossKey(model, level); }
    bool isDead() const { return left <= 0; }
};
std::vector<FieldBoss> fieldBosses(GameServer& server, std::int64_t at);  // of these hours, dead ones too
std::optional<FieldBoss> findFieldBoss(GameServer& server, std::int32_t grid, std::int64_t at);
void strike(Player& player, const FieldBoss& boss, const Flight& flight, std::int64_t at);
void rewardHunters(GameServer& server);  // of bosses that are dead, or gone

// --- what happened: map_news.cpp ---

struct MapNews {
    std::vector<std::string> lines;  // the newest first
    Matches battles;
    FIELDS(MapNews, lines, battles);
};
enum class MapEvent : std::int32_t {
    lostAttack = 60101,
    heldOff,
    taken,
    collected,
    robbed,
    foundEmpty,
    bossPlace,
    bossHunt,
    bossStruck,
    struckEmpty,
    calledBack,
    bossWasDead,
    seizure = 60201,
    moved,
    bossKilled,
    bossesCame,
};
struct MapTelling {
    Id64 battle, other;  // to be watched; to be avenged
};
void tell(Player& player, MapEvent event, const std::vector<std::string>& words, const MapTelling& about = {});
void tellAll(GameServer& server, MapEvent event, const std::vector<std::string>& words);
std::string noticeOf(MapEvent event, const std::vector<std::string>& words, const MapTelling& about = {});
std::vector<std::string> clockOf(std::int64_t at);         // hour and minute
std::vector<std::string> placeWords(std::int32_t gridId);  // x and y
