#pragma once
// Red bags: their money is shared out among those who are quick.
#include <cstdint>

// What the next one gets out of what is left for so many: at least one remains for each who follows.
std::int64_t nextShare(std::int64_t left, std::int64_t people);
