#pragma once
// What the screens of the guild's dungeon show alike.
#include "message/guild_dungeon.hpp"
#include "platform/node.hpp"

// In a <DungeonHead>.
void wireDungeon(Node& screen);
void showDungeon(Node& screen, std::int32_t chapter);

void showLife(Node& in, const GuildDungeonReply& state, std::int32_t chapter);  // of whoever stands there
std::string leftInWords(std::int64_t seconds);                                  // also of days
std::string momentThrough(std::int64_t seconds);  // when a guild had a chapter behind it; 0: not yet
