#pragma once
// What the screens of the guild's dungeon show alike.
#include "message/guild_dungeon.hpp"
#include "platform/node.hpp"

void wireDungeon(Node& screen);  // its rules, and what its chapters bring
void showDungeon(Node& screen);  // whoever stands in the way, the player's fights, and what waits for him
void showLife(Node& in, const GuildDungeonReply& state);
std::string leftInWords(std::int64_t seconds);  // also of days
