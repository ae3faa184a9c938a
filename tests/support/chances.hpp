#pragma once
// Whether chance keeps to its table: how often each came, and with which weight.
#include <gtest/gtest.h>

#include <cmath>
#include <map>

template <class Key>
void expectChances(std::map<Key, std::int32_t> came, const std::map<Key, std::int32_t>& weights) {
    constexpr double deviations = 5;  // one run in a million fails by chance
    double all = 0, whole = 0;
    for (const auto& [which, times] : came) all += times;
    for (const auto& [which, weight] : weights) whole += weight;
    for (const auto& [which, weight] : weights) {
        const double part = weight / whole, expected = all * part;
        EXPECT_NEAR(came[which], expected, deviations * std::sqrt(expected * (1 - part)) + 0.5) << which;
    }
}
