#pragma once
// Trips to a stage where the player fetches a material, and back to the screen where it was missing.
#include "game/cache/material_cache.hpp"

void G_GotoChapter(GoView trip);  // the campaign hears `TripWanted`, and takes the player to the stage

// Ends the trip, and shows the screen that it began at. False: there was no trip. `inPlace`: the screens are still
// open, for the stage was only swept.
bool G_BackToMaterial(bool inPlace = false);

struct LineUpSlot {    // FORMATION takes it
    int slot{};        // of the team, from 1
    bool levelling{};  // and the card there goes on to its next level
};
struct CardToAwaken {  // JX_MAIN takes it
    std::shared_ptr<PackItem> card;
    ItemId material{};  // the one that was fetched; 0: none in particular
};
struct MaterialChain {  // JX_CL_HC takes it: a material, and those that it is made of
    std::vector<ItemId> ids;
};
