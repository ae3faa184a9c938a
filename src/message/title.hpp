#pragma once
// Titles that a role has won.
#include "message/record.hpp"

struct Title {
    std::int32_t titleId{};
    std::int32_t fightSeq{};  // the place of the line-up whose card wears it; 0: none
    std::int64_t gotTime{};   // in server time
    FIELDS(Title, titleId, fightSeq, gotTime);
};
