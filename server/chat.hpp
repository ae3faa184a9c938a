#pragma once
// What is said aloud.
#include "message/chat.hpp"
#include "server/mail.hpp"

ChatPush spokenBy(Player& player, std::string words, chat::Channel channel);
void tellGuild(Player& member, const ChatPush& words);                             // all who are here
void welcomeToGuild(Player& newcomer);                                             // somebody in it does
void callOut(GameServer& server, std::int32_t from, const MailSlots& slots = {});  // by the table laba_template
int flawOf(std::string_view text, const chat::Limits& limits);                     // a status
