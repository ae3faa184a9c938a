#pragma once
// Floats over the main page. A tap opens the chat; held for a second, it follows the finger, and stays where it is
// left.
#include "platform/widgets.hpp"

void letChatFloat(Node& button, std::function<void()> open);
