#pragma once
// What players write: to everybody, to friends, onto a red bag.
#include <functional>
#include <string>

#include "message/chat.hpp"
#include "platform/widgets.hpp"

// Says what is wrong with it. `tooLong` is a text with a place for the limit.
bool isFitToSend(const std::string& words, const chat::Limits& limits, const char* tooLong = "CHAT_TIPS11");

void addFace(TextField& field, const std::string& face);  // behind the text, unless it has enough of them
// One button for each face in the grid.
void offerFaces(Node& grid, std::function<void(const std::string& face)> chosen);
