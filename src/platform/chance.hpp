#pragma once
// One generator draws whatever is left to chance. A window begins it anywhere, as the game server does; without one it
// is always the same, so that a test or a walk can be repeated.
#include <random>
#include <vector>

std::mt19937& dice();

// One of so many, each as likely as the others; from 0.
inline std::size_t chance(std::size_t count) {
    return std::uniform_int_distribution<std::size_t>(0, count - 1)(dice());
}

// One of them, each as likely as its weight says.
inline std::size_t chance(const std::vector<std::int32_t>& weights) {
    return std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(dice());
}

// Anything between the two.
inline float chance(float from, float to) { return std::uniform_real_distribution(from, to)(dice()); }
