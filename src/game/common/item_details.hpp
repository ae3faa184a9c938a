#pragma once
// What there is to know about an item: opens the screen for its kind. By its id alone the item is shown as the tables
// describe it, as a record with its own growth. Nothing can be changed there.
#include "message/item.hpp"

void G_openItem(ItemId id);  // gems and unknown ids have no such screen
void G_openItem(const PackItem& own);

void G_OpenEquip(ItemId id);
void G_OpenEquip(const PackItem& own);
void G_OpenCard(ItemId id);
void G_OpenCard(const PackItem& own);
void G_OpenMaterial(const PackItem& item);
void G_OpenRun(const PackItem& rune);
