/*
 * Builds one text out of mixed parts: text() turns each into a string with the fitting toText(),
 * and join() puts them together.
 */
#pragma once
// Small helpers for building texts.
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

inline std::string toText(std::string_view text) { return std::string(text); }
inline std::string toText(const char* text) { return text ? text : ""; }
inline std::string toText(const std::string& text) { return text; }
inline std::string toText(bool yes) { return yes ? "true" : "false"; }
std::string toText(double number);  // whole numbers without a point, all of them in full
std::string toText(long long number);
std::string toText(unsigned long long number);
// Catches the other number types, which would otherwise fit several overloads equally well: an int
// goes on as long long, a float as double. A char counts as a number, so 'a' gives "97".
template <class Number>
requires std::is_arithmetic_v<Number> std::string toText(Number number) {
    if constexpr (std::is_floating_point_v<Number>) return toText(static_cast<double>(number));
    else if constexpr (std::is_signed_v<Number>) return toText(static_cast<long long>(number));
    else return toText(static_cast<unsigned long long>(number));
}

std::string join(std::initializer_list<std::string> parts);

// text("Lv.", 12) gives "Lv.12".
template <class... Parts>
std::string text(const Parts&... parts) {
    return join({toText(parts)...});
}
