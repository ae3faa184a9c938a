#include "message/rules/plunder.hpp"

#include "message/rules/constants.hpp"

bool isLent(const std::vector<ItemId>& assembled, ItemId spirit, ItemId piece) {
    constexpr std::int32_t firstPieces = 18;
    if (std::ranges::count(assembled, spirit)) return false;
    for (const Value& help : setting("soul_global", firstPieces).list())
        if (help[0].integer() == spirit) return std::ranges::count(help.list(), Value(piece)) > 0;
    return false;
}
