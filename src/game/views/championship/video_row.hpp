#pragma once
#include <functional>

#include "message/championship.hpp"
#include "platform/node.hpp"

// Fills a <MatchRow>. `before` runs when the player wants to watch it.
void showVideo(Node& row, const ChampionshipVideo& video, const std::string& title, std::function<void()> before);
