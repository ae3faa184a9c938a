#pragma once
// Texts of numbers that are joined by "_": some messages name things so.
#include "message/record.hpp"
#include "platform/text.hpp"

using Joined = std::vector<std::string>;
std::vector<std::int32_t> numbersIn(std::string_view joined);  // "102_150": 102, 150
template <class First, class... Numbers>
std::string joined(First first, Numbers... more) {
    return (toText(static_cast<std::int64_t>(first)) + ... + ("_" + toText(static_cast<std::int64_t>(more))));
}
