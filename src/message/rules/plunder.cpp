/*
 * Reads from one setting which spirits a beginner is helped with and which of their pieces he is
 * lent. The loan of a spirit ends once it is among the assembled ones.
 */
#include "message/rules/plunder.hpp"

#include "message/rules/constants.hpp"

namespace {

const Value::List& help() {
    constexpr std::int32_t firstPieces = 18;
    return setting("soul_global", firstPieces).list();
}

}  // namespace

std::vector<ItemId> spiritsForBeginners() {
    std::vector<ItemId> spirits;
    for (const Value& one : help()) spirits.push_back(static_cast<ItemId>(one[0].integer()));
    return spirits;
}

std::vector<ItemId> lentPieces(const std::vector<ItemId>& assembled, ItemId spirit) {
    std::vector<ItemId> pieces;
    if (std::ranges::count(assembled, spirit)) return pieces;
    // An entry is a list with the spirit at 0 and its lent pieces from 1 on, so the inner loop
    // skips the first.
    for (const Value& one : help())
        if (one[0].integer() == spirit)
            for (std::size_t at = 1; at < one.list().size(); ++at)
                pieces.push_back(static_cast<ItemId>(one[at].integer()));
    return pieces;
}

bool isLent(const std::vector<ItemId>& assembled, ItemId piece) {
    return std::ranges::any_of(spiritsForBeginners(), [&](ItemId spirit) {
        return std::ranges::count(lentPieces(assembled, spirit), piece) > 0;
    });
}
