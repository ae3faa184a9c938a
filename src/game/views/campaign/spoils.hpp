#pragma once
// What a battle brought, in the `Spoils` of a layout: numbers run up, things pop in one after another. Where there is
// nothing, the panel is gone. The face-down cards are dealt by `RewardCards`.
struct BattleResult;
struct ItemEntry;
class Node;

void showSpoils(Node& panel, const BattleResult& result);
void showSpoil(Node& place, const ItemEntry& item);  // takes no touch: that leads on
