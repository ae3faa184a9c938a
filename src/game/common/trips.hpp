#pragma once
// Trips to a stage where the player fetches a material, and back to the screen where it was missing.
#include "game/cache/material_cache.hpp"

void G_GotoChapter(GoView trip);  // the campaign hears `TripWanted`, and takes the player to the stage

// Ends the trip, and shows the screen that it began at. False: there was no trip. `inPlace`: the screens are still
// open, for the stage was only swept.
bool G_BackToMaterial(bool inPlace = false);
