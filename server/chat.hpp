#pragma once
// What is said aloud.
#include "message/chat.hpp"
#include "server/server.hpp"

ChatPush spokenBy(Player& player, std::string words, chat::Channel channel);
void tellGuild(Player& member, const ChatPush& words);          // all who are here
int flawOf(std::string_view text, const chat::Limits& limits);  // a status
