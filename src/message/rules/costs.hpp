#pragma once
// A price in any money. Lists of them are paid together.
#include <vector>

#include "message/record.hpp"

struct Cost {
    std::int32_t type{};  // see `money`
    std::int64_t amount{};
    FIELDS(Cost, type, amount);
};
