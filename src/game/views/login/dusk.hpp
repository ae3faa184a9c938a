#pragma once
class Node;

// The long dusk behind the screens of the way in: clouds drift, lanterns rise.
void enliven(Node& sky);
