#pragma once
// What members pray for.
#include "message/rules/guild.hpp"
#include "server/guild.hpp"

// It counts for today's chests, and the log tells of it. What it brings is given by the caller.
void lightLamp(GameServer& server, Guild& guild, const std::string& who, const PrayerRow& lamp, std::int64_t at);
