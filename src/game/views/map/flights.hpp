#pragma once
// The time machines over the world map, and the lines that they fly along. Who is in the air goes on as he was,
// whatever the server says of him meanwhile.
#include <map>

#include "message/map.hpp"
#include "platform/node.hpp"

class MapFlights {
public:
    MapFlights(Node& lines, Node& machines) : lines_(&lines), machines_(&machines) {}

    void show();  // those that the cache knows
    void clear();

private:
    struct Flying {
        std::int32_t from{}, to{};
        std::int64_t flown{};  // as last heard
        Ref<> machine, line;   // gone, once it has landed
    };
    void start(const MapFlight& flight, bool isOwn);
    void land(Id64 who);
    void end(Id64 who);

    Ref<> lines_, machines_;
    std::map<Id64, Flying> flying_;
};

void askToCallBack();  // the own machine
