/*
 * Reads the daily allowances and the price lists of the bags from the constants, by position in
 * each list.
 */
#include "message/rules/lucky_bags.hpp"

#include <algorithm>

#include "message/rules/constants.hpp"

namespace {

std::int64_t allowance(int which) {
    const Value& times = constant("bag_free_times");
    return times ? times[which].integer() : 1;
}
std::int64_t priceOf(const char* prices, std::int64_t paid) {
    const auto& all = constant(prices).list();
    if (all.empty()) return 0;
    // With three prices, 0 paid takes the first and 7 the third. An empty list has returned
    // already, as its upper bound would be -1.
    return all[static_cast<std::size_t>(std::clamp<std::int64_t>(paid, 0, std::ssize(all) - 1))].integer();
}

}  // namespace

std::int64_t freeBags() { return allowance(0); }
std::int64_t bagRenewals() { return allowance(1); }
std::int64_t bagPrice(std::int64_t paid) { return priceOf("bag_lottery_cost", paid); }
std::int64_t bagRenewalPrice(std::int64_t paid) { return priceOf("bag_refresh_cost", paid); }
