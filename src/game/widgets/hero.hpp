#pragma once
class Node;

// Scarf and hair of a player's figure move in the evening wind.
void letWindBlow(Node& hero);
