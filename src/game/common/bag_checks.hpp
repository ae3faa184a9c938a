#pragma once
// What the bag holds, as entries and their marks want to know it.

bool G_CheckData();  // the cards are there; else it asks for them
bool G_IsCompose();  // five cards or five pieces of equipment could become a better one
