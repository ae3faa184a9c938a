/*
 * Counts experience in and out of cards. Each level's cost is the difference between two totals of
 * `experienceAt`, and what a card has gathered since its last level is kept apart from them.
 */
#include "message/rules/experience.hpp"

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"

using property_index::EXP, property_index::LV;

std::int64_t experienceIn(const PackItem& food) {
    const ItemRow* row = growthTables().items.find(food.mId);
    if (!row) return 0;
    if (row->type != pack_type::SPRITE) return row->exp;
    // A card returns its basic worth, all that its levels have cost since the first, and what it
    // has gathered towards the next.
    return row->exp + experienceAt(food, levelOf(food)) - experienceAt(food, 1) + food.property(EXP);
}

PackItem fed(const PackItem& card, std::int64_t experience, std::int64_t top) {
    std::int64_t level = levelOf(card), left = card.property(EXP) + experience;
    for (std::int64_t span; level < top; ++level, left -= span) {
        // If the next levels cost 100 and 150, a card with 180 rises once and keeps 80.
        span = experienceAt(card, level + 1) - experienceAt(card, level);
        if (left < span) break;
    }
    PackItem grown = card;
    grown.propertys[LV] = level;
    grown.propertys[EXP] = left;
    return grown;
}

std::int64_t experienceFor(const PackItem& card, std::int64_t level) {
    return experienceAt(card, level) - experienceAt(card, levelOf(card)) - card.property(EXP);
}

Stones stonesFor(const PackItem& card, std::int64_t level, const std::function<std::int64_t(ItemId)>& held) {
    Stones meal;
    const std::int64_t needed = experienceFor(card, level);
    for (const ItemId stone : EXP_STONE_ID) {
        // At least 1, because it is a divisor below.
        const std::int64_t each = std::max<std::int64_t>(1, experienceIn({.mId = stone}));
        const std::int64_t missing = needed - meal.experience;
        // Rounded up: 250 missing at 100 each takes 3. Once the need is met this falls to 0 or
        // below, and the clamp makes it 0.
        const std::int64_t taken = std::clamp<std::int64_t>((missing + each - 1) / each, 0, held(stone));
        meal.taken[stone] = taken;
        meal.experience += taken * each;
    }
    return meal;
}
