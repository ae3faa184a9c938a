#pragma once
// The town of the main screen: its picture at this hour, what moves in it, and houses that answer to a finger.
#include <string_view>

class Node;

void buildTown(Node& town);
void standHouse(Node& town, Node& place, std::string_view house);  // where the picture has it
