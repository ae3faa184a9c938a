/*
 * Turns numbers into text without regard to the locale, and joins texts with a single allocation.
 */
#include "platform/text.hpp"

#include <charconv>

std::string toText(double number) {
    char buffer[400];  // the longest there is
    // Gives the fewest digits that read back as the same number: 0.5 becomes "0.5" and 12.0
    // becomes "12".
    auto [end, error] = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed);
    return error == std::errc() ? std::string(buffer, end) : "?";
}

std::string toText(long long number) { return std::to_string(number); }
std::string toText(unsigned long long number) { return std::to_string(number); }

std::string join(std::initializer_list<std::string> parts) {
    std::size_t length = 0;
    for (const auto& part : parts) length += part.size();
    std::string joined;
    joined.reserve(length);
    for (const auto& part : parts) joined += part;
    return joined;
}
