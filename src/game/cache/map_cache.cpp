/*
 * Holds what the player has seen of the map, his base, his machine's flight and his collecting
 * tasks. A map reply refills nearly all of it, a window reply just the grids and flights, and the
 * other setters patch single parts. His own flight is kept apart from those of others: setFlying
 * takes it out of the list, and landOnTime ends it once server time has reached the landing.
 */
#include "game/cache/map_cache.hpp"

#include "game/base/client.hpp"
#include "game/cache/player_cache.hpp"

FEATURE(cache, BigWorld, BigWorldcache)

// What was last heard of the map outlives a new login: the way back from an old battle leads there.
void BigWorldcache::init() {
    // The notices are moved out first, because the assignment below puts every field back to its
    // default.
    MapNoticesReply notices = std::move(notices_);
    *this = {};
    notices_ = std::move(notices);
}

// --- what is seen ---

void BigWorldcache::setData(const MapReply& reply) {
    setGrids(reply.maps);
    // This stands when the reply's grids lack his own. It must come before setFlying, which looks
    // for his flight by home_.crossRoleId.
    home_ = {.gridId = reply.mineGridId,
             .gridModelId = MapModelRow::base,
             .crossRoleId = cache::Player().getRoleId(),
             .imgId = reply.imgId};
    // On the map of several servers he may have an id of its own.
    if (const auto own = grids_.find(reply.mineGridId); own != grids_.end()) home_ = own->second;
    bosses_ = reply.bossList;
    tasks_ = reply.mineTasks;
    planId_ = reply.planId;
    setFlights(reply.planCount, reply.leftRecTime);
    bought_ = reply.todayBuyCount;
    // setFlying takes over his flight just when none is held, so the old one has to go first.
    fly_.reset();
    setFlying(reply.viewEvent);
    announce(MapChanged{});
}

void BigWorldcache::setWindow(const MapWindowReply& window) {
    setGrids(window.maps);
    setFlying(window.viewEvents);
}

void BigWorldcache::setGrids(const std::vector<MapGrid>& grids) {
    grids_.clear();
    for (const MapGrid& grid : grids) grids_[grid.gridId] = grid;
}

// The own one is known from its own replies, and goes on as it was.
void BigWorldcache::setFlying(std::vector<MapFlight> flights) {
    const auto own = std::ranges::find(flights, home_.crossRoleId, &MapFlight::eventId);
    if (own != flights.end()) {
        if (!fly_) setFly(*own);
        flights.erase(own);
    }
    flights_ = std::move(flights);
}

const MapGrid* BigWorldcache::gridAt(Tile tile) const {
    // The tile is tested before idOf, so a place outside the grid counts as empty.
    const auto found = worldGrid().holds(tile) ? grids_.find(worldGrid().idOf(tile)) : grids_.end();
    return found == grids_.end() ? nullptr : &found->second;
}

// --- the own base ---

void BigWorldcache::updateBirth(const MoveBaseReply& moved) {
    // The old grid is erased while home_ still has its id; afterwards the base would stand in both
    // places.
    grids_.erase(home_.gridId);
    home_.gridId = moved.mineGridId;
    grids_[home_.gridId] = home_;
    announce(MapChanged{});
}

void BigWorldcache::updateRoleImageid(std::int32_t image) {
    home_.imgId = image;
    if (const auto own = grids_.find(home_.gridId); own != grids_.end()) own->second.imgId = image;
    announce(MapChanged{});
}

// --- the own machine ---

void BigWorldcache::setPlanId(std::int32_t planId) {
    planId_ = planId;
    announce(MapChanged{});
}

void BigWorldcache::setFlights(std::int32_t left, std::int64_t untilNext) {
    constexpr std::int64_t longest = 1'000'000'000;
    flightsLeft_ = std::max(0, left);
    untilFlight_ = std::clamp<std::int64_t>(untilNext, 0, longest);
}

void BigWorldcache::setFly(const MapFlight& flight) {
    // A flight that has already arrived is ignored, and fly_ stays as it was.
    if (hasArrived(flight)) return;
    fly_ = flight;
    // Kept as a moment, so that getFlytimes needs no ticking: 30 seconds left at 1000 gives 1030,
    // and at 1012 there are 18 left.
    landsAt_ = cache::Player().getSeverTime() + secondsLeft(flight);
}

void BigWorldcache::replaceFly(const std::vector<MapFlight>& own) {
    fly_.reset();
    if (!own.empty()) setFly(own.front());
    announce(MapChanged{});
}

std::int64_t BigWorldcache::getFlytimes() const {
    return fly_ ? std::max<std::int64_t>(0, landsAt_ - cache::Player().getSeverTime()) : 0;
}

void BigWorldcache::landOnTime() {
    if (!fly_ || getFlytimes() > 0) return;
    // fly_ is emptied before the announcements, so listeners find the machine at home and a second
    // call does nothing.
    const MapFlight landed = *std::exchange(fly_, {});
    announce(MachineLanded{worldGrid().tileOf(landed.tarGridId), landed.isBack != 0});
    announce(MapChanged{});
}

// --- what he collects ---

std::int64_t BigWorldcache::getCountTask() const { return std::ssize(tasks_) + (fly_ ? 1 : 0); }

void BigWorldcache::updateTaskData(const MapTasksReply& reply) {
    tasks_ = reply.mineTask;
    bosses_ = reply.bossList;
    announce(MapChanged{});
}

void BigWorldcache::setMyTask(Tile left) {
    std::erase_if(tasks_, [grid = worldGrid().idOf(left)](const MapTask& task) { return task.gridId == grid; });
    announce(MapChanged{});
}

std::size_t BigWorldcache::removeDone() {
    const std::int64_t now = cache::Player().getSeverTime();
    const std::size_t done = std::erase_if(tasks_, [now](const MapTask& task) { return secondsLeft(task, now) == 0; });
    if (done) announce(MapChanged{});
    return done;
}
