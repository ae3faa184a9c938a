#pragma once
// What both screens of the war show: the two camps, and how long they stay there.
#include "message/faction_war.hpp"
#include "platform/node.hpp"

std::string campName(std::int32_t camp);
void showCamps(Node& in, const CampState& state);  // in <Camps>
