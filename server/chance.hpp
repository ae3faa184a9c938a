#pragma once
#include <random>
#include <vector>

inline std::mt19937& dice() {
    static thread_local std::mt19937 all{std::random_device{}()};
    return all;
}

// One of so many, each as likely as the others; from 0.
inline std::size_t chance(std::size_t count) {
    return std::uniform_int_distribution<std::size_t>(0, count - 1)(dice());
}

// One of them, each as likely as its weight says.
inline std::size_t chance(const std::vector<std::int32_t>& weights) {
    return std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(dice());
}
