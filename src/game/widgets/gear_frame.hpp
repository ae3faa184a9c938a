#pragma once
// What a fighter wears on one part of his body, in a `GearFrame`: also that nothing is there, and that something waits.
#include <functional>

#include "message/item.hpp"
#include "message/runes.hpp"
#include "platform/node.hpp"

struct WornLook {
    std::int32_t part{};  // 1 to 4 gear, 5 and 6 spirit gear
    const PackItem* piece{};
    std::int64_t opensAt{};  // a level that the player has yet to reach; 0: open
    bool ofSuit{};           // another piece of its suit is worn, too
    bool waits{};            // empty, and something for it lies in the bag
    bool rises{};            // it can be strengthened now
};
void showGearFrame(Node& frame, const WornLook& look);

// Only to be looked at: every part is alike, and nothing can be done with it.
void showRoleEquipmentFrame(Node& frame, const PackItem* piece);

// A place for runes. It opens as the card evolves.
struct RuneLook {
    RunePlace place;
    const PackItem* rune{};
    const PackItem* card{};  // that stands there
};
void showRuneFrame(Node& frame, const RuneLook& look, std::function<void()> tap = {});
