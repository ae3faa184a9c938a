/*
 * Keeps a machine and a line on the map for each flight that is under way, by event id.
 * MapFlights::show compares what is drawn with the cache, ends what has gone or changed and starts
 * what is new, so calling it often doesn't disturb a machine in the air. On arrival land takes the
 * nodes away but leaves the entry, which end erases later.
 */
#include "game/views/map/flights.hpp"

#include "game/base/colors.hpp"
#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/views/map/standing.hpp"
#include "platform/tones.hpp"

namespace {

constexpr std::int32_t machineEffect = 404864;

// It looks where it flies.
std::shared_ptr<Armature> machineFor(const MapFlight& flight, Point way) {
    const bool goesUp = way.y >= 0;
    const MachineRow& machine = machineOf(flight.planId);
    auto art = mgr::BoneLoad().loadArmature(machineEffect, static_cast<std::size_t>(flightLook(machine, goesUp)));
    // The drawing is mirrored for up and left, and for down and right. A way of (-100, 50) takes
    // the upward look mirrored, (-100, -50) the downward look as it is.
    if (goesUp ? way.x < 0 : way.x >= 0) art->setScale(-art->scaleX(), art->scaleY());
    return art;
}

}  // namespace

void askToCallBack() {
    showTips({.richtext = uiText("RES_BIG_94"),
              .sure =
                  [] {
                      // The flight is looked up only on confirming, because it may have ended
                      // while the question stood open; then nothing is sent.
                      if (const MapFlight* own = cache::BigWorld().getFly())
                          request(DispatchAsk{.opType = DispatchAsk::recall, .eventId = own->eventId});
                  },
              .cancels = true});
}

void MapFlights::show() {
    const BigWorldcache& map = cache::BigWorld();
    std::map<Id64, const MapFlight*> seen;
    for (const MapFlight& flight : map.getFlights())
        if (!hasArrived(flight)) seen[flight.eventId] = &flight;
    // The own flight goes in last and without the check for arrival. It replaces an entry of the
    // same id, so that the comparison of pointers below recognises it.
    if (const MapFlight* own = map.getFly()) seen[own->eventId] = own;

    // end erases from flying_, which would break the loop over it, so the ids are gathered first.
    std::vector<Id64> gone;
    for (auto& [who, flying] : flying_) {
        const auto still = seen.find(who);
        // In the air, the same two ends are enough. Once landed, the distance must be unchanged
        // too: after landing at 40, another report of 40 is passed over, but 60 starts the flight
        // anew.
        const bool isSame = still != seen.end() && still->second->srcGridId == flying.from &&
                            still->second->tarGridId == flying.to &&
                            (flying.machine || still->second->moveDistance == flying.flown);
        if (!isSame) {
            gone.push_back(who);
            continue;
        }
        flying.flown = still->second->moveDistance;
        // What remains in seen after the loop is what has to be started.
        seen.erase(still);
    }
    for (const Id64 who : gone) end(who);
    for (const auto& [who, flight] : seen) start(*flight, flight == map.getFly());
}

void MapFlights::clear() {
    while (!flying_.empty()) end(flying_.begin()->first);
}

// It stays known until the server says something newer, or it would set out again.
void MapFlights::land(Id64 who) {
    const Flying landed = flying_[who];
    if (landed.machine) landed.machine->remove();
    if (landed.line) landed.line->remove();
}

void MapFlights::end(Id64 who) {
    land(who);
    flying_.erase(who);
}

void MapFlights::start(const MapFlight& flight, bool isOwn) {
    constexpr std::int32_t ownColor = 2, othersColor = 1;
    const WorldGrid& grid = worldGrid();
    const Point from = grid.centreOf(grid.tileOf(flight.srcGridId)), to = grid.centreOf(grid.tileOf(flight.tarGridId));

    auto* line = lines_->add<Trail>(to - from, isOwn ? tone::good : tone::cool);
    line->setPosition(from);
    line->setOpacity(isOwn ? 255 : 150);

    auto* machine = machines_->add<Node>();
    // A flight may be first seen midway: the line spans the whole way, while the machine begins
    // where it is by now and takes only the seconds left.
    machine->setPosition(placeOf(flight));
    machine->addChild(machineFor(flight, to - from));
    addNames(*machine, flight.roleName, flight.guildName, COLOR(isOwn ? ownColor : othersColor), -38);
    if (isOwn) {
        auto* button = machine->add<Node>();
        button->setSize({90, 90});
        button->setAnchor({0.5F, 0.5F});
        button->onTap(askToCallBack);
    }
    const auto seconds = static_cast<float>(secondsLeft(flight));
    // The id is copied, since the flight belongs to the cache and may be gone by the time of
    // landing.
    machine->run(
        action::sequence(action::moveTo(seconds, to), action::call([this, who = flight.eventId] { land(who); })));
    flying_[flight.eventId] = {flight.srcGridId, flight.tarGridId, flight.moveDistance, machine, line};
}
