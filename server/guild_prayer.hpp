#pragma once
// A lamp burns for a watch of eight hours. Then whoever has lit one can pray again.
#include "message/rules/guild.hpp"
#include "server/guild.hpp"

bool inSameWatch(std::int64_t one, std::int64_t other);
// It counts for today's chests, and the log tells of it. What it brings is given by the caller.
void lightLamp(GameServer& server, Guild& guild, const std::string& who, const PrayerRow& lamp, std::int64_t at);
