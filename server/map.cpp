/*
 * Answers the client's requests about the world map: what stands on the tiles in view, who flies
 * across them, moving and showing bases, and looking at or leaving fields. A request gives a
 * corner tile, windowFrom makes a rectangle of it, and gridsIn and flightsIn gather what lies in
 * or crosses that rectangle. Survey decides what a tile shows, and moveFault asks it too, so a
 * base can only go where the map would show nothing. World state lives in the server and the
 * players; what is built here lasts for one request.
 */
#include "server/map.hpp"

#include "message/rules/extras.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/offers.hpp"
#include "server/purchases.hpp"
#include "server/title.hpp"

namespace {

// --- what is seen ---

MapGrid baseAt(const TeamSide& side, std::int32_t grid, std::int32_t image, const std::string& guild) {
    return {.gridId = grid,
            .gridModelId = MapModelRow::base,
            .crossRoleId = side.roleId,
            .showName = side.tarName,
            .guildName = guild,
            .imgId = image,
            .resLev = side.tarLvl,
            .leftNum = 1};
}

// Guild names and bosses are fetched once in the constructor, because one window asks about a
// great many tiles. They are a snapshot, so a Survey should be made anew for each request and must
// not outlive the server it refers to.
class Survey {
public:
    explicit Survey(GameServer& server)
        : server_(server), guilds_(guildNames(server)), bosses_(fieldBosses(server, GameServer::now())) {}

    // The first match wins: a player's base, then a settler's, then a boss, then a field. Empty
    // means that nothing is there. A dead boss still gives a result, marked by die.
    std::optional<MapGrid> at(Tile tile) {
        const std::int32_t grid = worldGrid().idOf(tile);
        // Looking up guilds_ with [] adds an empty name for someone without a guild, which is what
        // the client then gets. It is also why this method cannot be const.
        if (Player* player = playerLivingAt(server_, grid))
            return baseAt(sideOf(*player), grid, player->state<Home>().image, guilds_[player->role().roleId]);
        if (const Settler* settler = settlerAt(server_, grid))
            return baseAt(*settler->side, grid, settler->side->vipIcon, guilds_[settler->side->roleId]);
        if (const auto boss = std::ranges::find(bosses_, grid, &FieldBoss::grid); boss != bosses_.end())
            return MapGrid{.gridId = grid, .resLev = boss->level, .bossModel = boss->model, .die = boss->isDead()};
        return fieldAt(grid);
    }

private:
    std::optional<MapGrid> fieldAt(std::int32_t grid) {
        const auto field = findField(server_, grid);
        if (!field) return {};
        MapGrid seen{.gridId = grid,
                     .gridModelId = field->model,
                     .crossRoleId = field->holder.who,
                     .resLev = field->level,
                     .leftNum = field->leftAt(GameServer::now())};
        // A field that nobody holds has no side to find, so its names stay empty.
        if (const auto holder = sideOf(server_, field->holder.who)) {
            seen.showName = holder->tarName;
            seen.guildName = guilds_[holder->roleId];
        }
        return seen;
    }

    GameServer& server_;
    std::unordered_map<Id64, std::string> guilds_;
    std::vector<FieldBoss> bosses_;
};

// The part of the map that a screen shows, and half as much again on each side: the player goes on before he asks.
Rect windowFrom(Tile corner) {
    // The window is 640 + 2 * 400 = 1440 wide and 1136 + 2 * 500 = 2136 high. A corner tile
    // centred at (1000, 2000) gives a window from (600, 1500) to (2040, 3636).
    constexpr Size screen{640, 1136}, margin{400, 500};
    const Point from = worldGrid().centreOf(corner);
    return {from.x - margin.width, from.y - margin.height, screen.width + 2 * margin.width,
            screen.height + 2 * margin.height};
}

std::vector<MapGrid> gridsIn(GameServer& server, const Rect& window) {
    Survey survey(server);
    std::vector<MapGrid> grids;
    const WorldGrid& grid = worldGrid();
    // The tile axes run diagonally to the screen, so each corner of the window bounds one end of
    // one axis: low and high bound x, right and left bound y.
    const Tile low = grid.tileAt({window.x, window.y}),
               high = grid.tileAt({window.x + window.width, window.y + window.height}),
               left = grid.tileAt({window.x, window.y + window.height}),
               right = grid.tileAt({window.x + window.width, window.y});
    // Both ranges are cut to the map, so a window wholly outside it gives no tiles. They span a
    // slanted area larger than the window, and the test of the centre drops the tiles that only
    // lie in its corners.
    for (std::int32_t x = std::max(0, low.x); x <= std::min(high.x, grid.width - 1); ++x)
        for (std::int32_t y = std::max(0, right.y); y <= std::min(left.y, grid.height - 1); ++y)
            if (window.contains(grid.centreOf({x, y})))
                if (auto seen = survey.at({x, y})) grids.push_back(std::move(*seen));
    return grids;
}

bool crosses(const Rect& window, const Flight& flight) {
    const WorldGrid& grid = worldGrid();
    const Point from = grid.centreOf(grid.tileOf(flight.from)), to = grid.centreOf(grid.tileOf(flight.to));
    // Tests the box around the straight line of the flight, not the line itself, so a slanting
    // flight that just misses the window may be counted. The 1 added keeps a level or upright
    // flight from having a box without height or width: from (100, 300) to (500, 300) it is 401 by
    // 1.
    return window.meets(
        {std::min(from.x, to.x), std::min(from.y, to.y), std::abs(from.x - to.x) + 1, std::abs(from.y - to.y) + 1});
}

std::vector<MapFlight> flightsIn(GameServer& server, const Rect& window) {
    std::vector<MapFlight> flights;
    const std::int64_t now = GameServer::now();
    const auto consider = [&](Id64 who, std::int32_t machine, const Flight& flight) {
        if (crosses(window, flight)) flights.push_back(seen(server, who, machine, flight));
    };
    for (auto& [account, player] : server.players())
        if (player.exists())
            if (const Flight* flight = flightOf(player))
                consider(player.role().roleId, player.state<Home>().machine, *flight);
    for (const Settler& settler : settlers(server)) {
        const Trip trip = tripOf(settler, now);
        const std::int64_t speed = machineOf(settler.machine).speed;
        // The way back takes as long as the way out. With leaves 100, arrives 160 and turns 400,
        // the settler is shown flying out before 160, not at all from 160 to 399 while at the
        // field, and flying home from 400 to 459.
        const std::int64_t flying = trip.arrives - trip.leaves;
        if (now < trip.arrives)
            consider(settler.side->roleId, settler.machine, {settler.grid, trip.field, trip.leaves, speed});
        else if (now >= trip.turns && now < trip.turns + flying)
            consider(settler.side->roleId, settler.machine, {trip.field, settler.grid, trip.turns, speed, true});
    }
    return flights;
}

std::vector<MapTask> tasksOf(Player& player) {
    std::vector<MapTask> tasks;
    // What is collected comes from the stored left, not from leftAt as in pointOf: a sum of 1000
    // with 400 left gives 600. Speed and the holder's since go along with it.
    for (const RichField* field : fieldsOf(player))
        tasks.push_back({.gridId = field->grid,
                         .modelId = field->model,
                         .resLev = field->level,
                         .collectSumNum = field->row().sum,
                         .collectNum = field->row().sum - field->left,
                         .collectSpeed = field->row().speed,
                         .lastColletTime = field->holder.since});
    return tasks;
}

std::vector<MapBoss> bossesNow(GameServer& server) {
    std::vector<MapBoss> all;
    for (const FieldBoss& boss : fieldBosses(server, GameServer::now())) {
        const Tile tile = worldGrid().tileOf(boss.grid);
        all.push_back({boss.grid, boss.model, boss.level, tile.x, tile.y, boss.isDead()});
    }
    return all;
}

// --- the map ---

void enter(Session& s, const MapAsk&) {
    Player& player = s.player();
    const Home& home = homeOf(player);
    const Point middle = worldGrid().centreOf(worldGrid().tileOf(home.grid));
    // Half a screen of 640 by 1136 is taken off the middle, so the player's base comes to lie in
    // the centre of the screen.
    const Rect around = windowFrom(worldGrid().tileAt(middle - Point{320, 568}));
    Recovery& flights = player.state<Hangar>().flights;
    const std::int32_t left = flights.left(mapRules().flights, GameServer::now(), mapRules().flightTime);
    s.reply(MapReply{.maps = gridsIn(s.server, around),
                     .mineGridId = home.grid,
                     .mineTasks = tasksOf(player),
                     .bossList = bossesNow(s.server),
                     .viewEvent = flightsIn(s.server, around),
                     .planId = home.machine,
                     .planCount = std::max(0, left),
                     .leftRecTime = flights.toNext(GameServer::now(), mapRules().flightTime),
                     .todayBuyCount = boughtToday(player, Extra::worldMap),
                     .imgId = home.image});
}

void look(Session& s, const MapWindowAsk& ask) {
    constexpr std::int32_t farOff = 10'000;  // nothing lies there
    // The corner comes from the client. Limiting it keeps the pixel sums in windowFrom within a
    // modest range, while a corner beyond the map still gives an ordinary, empty reply.
    const Rect window =
        windowFrom({std::clamp(ask.leftDownX, -farOff, farOff), std::clamp(ask.leftDownY, -farOff, farOff)});
    s.reply(MapWindowReply{gridsIn(s.server, window), flightsIn(s.server, window)});
}

void listTasks(Session& s, const MapTasksAsk&) { s.reply(MapTasksReply{tasksOf(s.player()), bossesNow(s.server)}); }

// --- bases ---

int moveFault(Player& player, Tile to) {
    if (flightOf(player)) return map_status::stillOut;
    if (!worldGrid().isOpen(to)) return status::notUsable;
    return Survey(player.server()).at(to) ? map_status::taken : 0;
}

void move(Session& s, const MoveBaseAsk& ask) {
    Home& home = homeOf(s.player());
    const Tile to{ask.birthX, ask.birthY}, from = worldGrid().tileOf(home.grid);
    // Payment comes after every other check, so a refused move costs nothing, and before the base
    // changes, so an unpaid one moves nothing.
    if (const int fault = moveFault(s.player(), to)) return s.refuse<MoveBaseReply>(fault);
    if (!payOne(s.player(), mapRules().moving)) return s.refuse<MoveBaseReply>(map_status::tooFewTools);
    std::vector<std::string> words = clockOf(GameServer::now());
    // The message needs the time, the old place and the new place in this order, so the old one
    // must be put into words before home.grid is overwritten.
    std::ranges::move(placeWords(home.grid), std::back_inserter(words));
    home.grid = worldGrid().idOf(to);
    std::ranges::move(placeWords(home.grid), std::back_inserter(words));
    tell(s.player(), MapEvent::moved, words);
    // The reply pairs the new grid with the coordinates of the old one, which is why from was
    // worked out before the move.
    s.reply(MoveBaseReply{home.grid, from.x, from.y});
}

void changeImage(Session& s, const BaseImageAsk& ask) {
    constexpr std::int32_t icons = 100;  // the last two digits of a head code
    Home& home = homeOf(s.player());
    if (!ownsHead(s.player(), ask.imgId)) return s.refuse<BaseImageReply>(status::notUsable);
    // Replaces the last two digits and keeps those before them: an image of 1203 with imgId 7
    // becomes 1200 + 7 = 1207.
    home.image = home.image / icons * icons + ask.imgId;
    s.reply(BaseImageReply{home.image});
}

void showBase(Session& s, const BaseAsk& ask) {
    const auto side = sideOf(s.server, ask.crossRoleId);
    const std::int32_t grid = baseOf(s.server, ask.crossRoleId);
    // A grid of 0 stands for having no base.
    if (!side || !grid) return s.refuse<BaseReply>(status::notHere);
    const Tile tile = worldGrid().tileOf(grid);
    Player* player = playerOf(s.server, ask.crossRoleId);
    const Guild* guild = guildOf(s.server, ask.crossRoleId);
    // Someone with a side and a base who is not a player has to be a settler; findSettler is used
    // without a check on the strength of that. A new kind of inhabitant would need its own case
    // here.
    BaseReply reply{.planId = player ? player->state<Home>().machine : findSettler(s.server, ask.crossRoleId)->machine,
                    .imgId = player ? player->state<Home>().image : side->vipIcon,
                    .x = tile.x,
                    .y = tile.y,
                    .roleName = side->tarName,
                    .guildName = guild ? guild->name : ""};
    for (const TeamCard& card : side->tarCards) {
        BaseReply::Card& shown = reply.cards.emplace_back(BaseReply::Card{.mId = card.mId});
        for (const auto& [type, value] : card.propertys) shown.propertys.push_back({type, value});
    }
    s.reply(reply);
}

void findBase(Session& s, const FindBaseAsk& ask) {
    const std::int32_t grid = baseOf(s.server, ask.crossRoleId);
    if (!grid) return s.refuse<FindBaseReply>(status::notHere);
    const Tile tile = worldGrid().tileOf(grid);
    s.reply(FindBaseReply{tile.x, tile.y});
}

// --- fields ---

MapPoint pointOf(Player& player, const RichField& field) {
    GameServer& server = player.server();
    const Tile tile = worldGrid().tileOf(field.grid);
    const Id64 who = field.holder.who;
    // own belongs to the player who asks, guild to the holder. Both may be null.
    const Guild *guild = who ? guildOf(server, who) : nullptr, *own = guildOf(player);
    MapPoint point{.x = tile.x,
                   .y = tile.y,
                   .modelId = field.model,
                   .resLev = field.level,
                   .leftNum = field.leftAt(GameServer::now()),
                   .collectSpeed = field.row().speed,
                   .collectedNum = field.collected(GameServer::now())};
    // Without a holder the rest keeps its defaults, and the calls below are not made for an empty
    // id.
    if (!who) return point;
    point.robName = sideOf(server, who).value_or(TeamSide{}).tarName;
    point.robGuild = guild ? guild->name : "";
    point.power = powerOf(server, field.holder);
    point.weekCoef = field.holder.percent;
    // The guild must exist, or two people without one would count as fellows. The player's own
    // field is left out, as the reply tells of that separately.
    point.sameGuild = guild && guild == own && who != player.role().roleId;
    return point;
}

// Both ways of asking, by grid and by coordinates, share this. Reply must be buildable from a
// MapPoint and a flag that says whether the asker holds the field.
template <class Reply>
void showField(Session& s, std::int32_t grid) {
    const auto field = findField(s.server, grid);
    if (!field) return s.refuse<Reply>(status::notHere);
    s.reply(Reply{pointOf(s.player(), *field), field->holder.who == s.player().role().roleId});
}
void showGrid(Session& s, const GridAsk& ask) { showField<GridReply>(s, ask.gridId); }
void showPoint(Session& s, const PointAsk& ask) {
    const Tile tile{ask.x, ask.y};
    showField<PointReply>(s, worldGrid().idOf(tile));
}

void leave(Session& s, const LeavePointAsk& ask) {
    const std::int32_t grid = worldGrid().idOf({ask.gridX, ask.gridY});
    // Only the player's own fields are searched, so someone else's field at that place is answered
    // with notHere.
    for (RichField* field : fieldsOf(s.player()))
        if (field->grid == grid) {
            // The function returns straight after this, so the list is not walked any further once
            // a field has been given up.
            leaveField(s.player(), *field, GameServer::now());
            return s.reply(LeavePointReply{});
        }
    s.refuse<LeavePointReply>(status::notHere);
}

const OpensWithLevel later{"dworld.DWorldMainView", {128}};
const Handlers map{
    onMap<MapAsk>(enter),         onMap<MapWindowAsk>(look),        onMap<MapTasksAsk>(listTasks),
    onMap<MoveBaseAsk>(move),     onMap<BaseImageAsk>(changeImage), onMap<BaseAsk>(showBase),
    onMap<FindBaseAsk>(findBase), onMap<GridAsk>(showGrid),         onMap<PointAsk>(showPoint),
    onMap<LeavePointAsk>(leave),
};

}  // namespace
