/*
 * Holds the one shared generator, which starts with its default seed.
 */
#include "platform/chance.hpp"

std::mt19937& dice() {
    static std::mt19937 all;
    return all;
}
