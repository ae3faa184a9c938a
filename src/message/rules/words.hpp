#pragma once
// What may be said. Client and server read the same lists.
#include <cstddef>
#include <string>
#include <string_view>

#include "message/chat.hpp"

// In one line, without signs that nobody can see, and without blanks at its ends.
std::string readable(std::string_view written);

bool isContentSpecialChar(std::string_view text);  // a word is in it that nobody wants to read
bool checkChatWords(std::string_view text);        // spam: what speaks for it adds up

std::size_t facesIn(std::string_view text);  // "[05]", and any other two digits

enum class Flaw { none, blank, tooLong, tooManyFaces, forbidden };
Flaw flawIn(std::string_view text, const chat::Limits& limits);  // why it can't be sent
