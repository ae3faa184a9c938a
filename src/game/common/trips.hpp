#pragma once
// Trips to a stage where the player fetches a material, and back to the screens where it was missing. Those that are to
// be seen again say how, with `BaseView::asSeen`.
#include "game/cache/material_cache.hpp"

std::vector<GoView::Screen> whereWeAre();

void G_GotoChapter(GoView trip);  // the campaign hears `TripWanted`, and takes the player to the stage

// Ends the trip, and shows the screens where it began. False: there was no trip.
bool G_BackToMaterial();
