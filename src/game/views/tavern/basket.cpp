#include "game/views/tavern/basket.hpp"

// Steps of ten lead to round numbers: from one to ten.
Basket::Limit Basket::step(std::int32_t by) {
    const std::int32_t from = count == 1 && std::abs(by) == 10 ? 0 : count;
    if (by < 0) {
        count = std::max(1, from + by);
        return Limit::none;
    }
    if (from + by <= left) return add(from, by);
    if (priceOf(left) > diamonds) return Limit::diamonds;
    count = std::max(1, left);
    return Limit::day;
}

// As far as the diamonds go.
Basket::Limit Basket::add(std::int32_t from, std::int32_t more) {
    std::int32_t reached = from;
    while (reached < from + more && priceOf(reached + 1) <= diamonds) ++reached;
    if (reached > from) count = reached;
    return reached == from + more ? Limit::none : Limit::diamonds;
}
