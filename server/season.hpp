#pragma once
// Competitions have no timer: where they stand follows from the time whenever somebody asks.
#include <cstdint>
#include <vector>

struct Phase {
    std::int64_t season{};  // grows by one with each
    std::int32_t number{};  // of the phase, from 1
    std::int64_t left{};    // seconds
};
// `lengths`: of the phases in seconds, again and again. Those of whole days begin at midnight, those of whole weeks on
// Monday.
Phase phaseAt(const std::vector<std::int64_t>& lengths, std::int64_t now);
