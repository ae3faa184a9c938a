/*
 * Compares the suits and kinds of runes that a card wears with each other and with those in the
 * bag.
 */
#include "game/common/rune_checks.hpp"

#include "game/cache/runes_cache.hpp"
#include "message/item_row.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/runes.hpp"

bool G_isRuneSuit(const PackItem& rune) {
    const std::int32_t suit = rowOf(rune).suit_id;
    const auto belongs = [suit](const auto& worn) { return rowOf(*worn.second).suit_id == suit; };
    // The rune itself counts among the worn ones, hence more than one. Without the test for 0,
    // runes of no suit would match each other.
    return suit > 0 && std::ranges::count_if(cache::Rune().getUseinfoOf(RunePlace::at(rune.index).slot), belongs) > 1;
}

bool G_isRuneForCard(std::int32_t slot) {
    const auto worn = cache::Rune().getUseinfoOf(slot);
    return std::ranges::any_of(cache::Rune().getPackinfo(), [&](const auto& held) {
        return isWearable(held.second->mId) && std::ranges::none_of(worn, [&](const auto& one) {
                   return rowOf(*one.second).att_type == rowOf(*held.second).att_type;
               });
    });
}
