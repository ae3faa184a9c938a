/*
 * Splits a text at each "_"; a part that is no number becomes 0, so the later ones keep their
 * places.
 */
#include "message/joined.hpp"

std::vector<std::int32_t> numbersIn(std::string_view joined) {
    std::vector<std::int32_t> numbers;
    while (!joined.empty()) {
        const std::size_t end = std::min(joined.find('_'), joined.size());
        numbers.push_back(static_cast<std::int32_t>(parseInteger(joined.substr(0, end)).value_or(0)));
        // The last part has no "_" behind it, so the cut stops at the end.
        joined.remove_prefix(std::min(end + 1, joined.size()));
    }
    return numbers;
}
