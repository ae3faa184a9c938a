#pragma once
#include <string>
#include <string_view>

// What a player typed, without spaces, tabs and line breaks at its ends.
inline std::string trimmed(std::string_view typed) {
    constexpr const char* spaces = " \t\r\n";
    const auto first = typed.find_first_not_of(spaces);
    return std::string(first == typed.npos ? "" : typed.substr(first, typed.find_last_not_of(spaces) - first + 1));
}
