/*
 * Opens line-up places by comparing a level with the table's lock levels, and stores a side's
 * summed initiative in its first card.
 */
#include "message/rules/line_up.hpp"

#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/tables.hpp"

namespace {

struct OpenPlace {
    std::int32_t id{}, lock_lv{};
    FIELDS(OpenPlace, id, lock_lv);
};

}  // namespace

std::int32_t levelForPlace(std::int32_t place) {
    // Stands in for a missing row, so that such a place stays closed to levels below 5000.
    constexpr std::int32_t never = 5000;
    const OpenPlace* row = Table<OpenPlace>("g_open").find(place);
    return row ? row->lock_lv : never;
}

std::int32_t placesAt(std::int64_t level) {
    std::int32_t open = 0;
    for (std::int32_t place = 1; place <= lineUpPlaces; ++place) open += levelForPlace(place) <= level;
    return open;
}

void tellInitiative(TeamSide& side) {
    if (side.tarCards.empty()) return;
    std::int64_t initiative = 0;
    for (const TeamCard& card : side.tarCards) initiative += initiativeOf(card.propertys);
    // Replaces the card's own value, once the loop has read it.
    side.tarCards.front().propertys[property_index::FIRST_STRIKE] = initiative;
}
