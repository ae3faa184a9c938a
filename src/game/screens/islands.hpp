#pragma once
// What the guessing game and its result are opened with.
#include "message/item.hpp"

struct GuessingGame {  // DIG_HELPVIEW: against a partner. How it ends is known before it begins
    PackItem partner;
    bool won{};
};
struct PartnerResult {    // DIG_HELPOVER
    std::int32_t game{};  // see `PartnerRoundAsk::Game`
    bool won{};
};
