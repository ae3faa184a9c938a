#pragma once
#include "platform/chance.hpp"

// Like `chance`, but the same answer whenever it is asked for the same: what time and tables decide needs no memory.
inline std::size_t fated(std::size_t count, std::initializer_list<std::int64_t> of) {
    std::uint64_t mixed = 0;
    for (const std::int64_t part : of) {
        mixed = (mixed ^ static_cast<std::uint64_t>(part)) + 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        mixed ^= mixed >> 31;
    }
    return static_cast<std::size_t>(mixed % count);
}

// So many different rows of a table, those with a great weight rather than others.
template <class Rows, class Row>
std::vector<const Row*> someOf(const Rows& rows, std::size_t count, std::int32_t Row::*weight) {
    std::vector<std::pair<double, const Row*>> drawn;
    for (const Row& row : rows)
        if (row.*weight > 0) drawn.emplace_back(std::exponential_distribution(double(row.*weight))(dice()), &row);
    std::ranges::sort(drawn);
    if (drawn.size() > count) drawn.resize(count);
    std::vector<const Row*> chosen;
    for (const auto& [moment, row] : drawn) chosen.push_back(row);
    return chosen;
}
