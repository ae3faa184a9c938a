#pragma once
// The characters of a text, one by one.
#include <string_view>

char32_t takeCharacter(std::string_view& text);  // the next one; the text begins behind it then
bool isUnseen(char32_t character);               // it takes no room
