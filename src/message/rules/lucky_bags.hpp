#pragma once
// What the bags cost on one day.
#include <cstdint>

std::int64_t freeBags();     // to open for nothing
std::int64_t bagRenewals();  // new bags for diamonds
// After so many were paid for. Beyond the list the last price stays.
std::int64_t bagPrice(std::int64_t paid);
std::int64_t bagRenewalPrice(std::int64_t paid);
