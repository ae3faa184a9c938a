#pragma once
// A battle between two others, or one of long ago.
#include <functional>
#include <string>

#include "platform/node.hpp"

// Fills a <MatchRow>: who has won, and the way to watch it. Without `play` nobody can. Its `title` is the caller's.
void showMatch(Node& row, const std::string& one, const std::string& other, bool won, std::function<void()> play);
