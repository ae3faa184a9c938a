/*
 * Works out what each card is worth and keeps the stored values and the role's power in step with
 * it. reckon walks through the pack, has valuesOf compute each card and writes the result back,
 * pushing the cards that differ. valuesOf starts from the card's own worth, lets the Growth hooks
 * add to it and applies percentages last, so that these count for the gifts too.
 */
#include "server/growth.hpp"

#include "message/rules/growth.hpp"
#include "server/deeds.hpp"

namespace {

constexpr std::int64_t whole = 10'000;  // percentages are hundredths of a percent
constexpr std::int32_t growing[] = {property_index::ATK, property_index::DEF, property_index::MAX_HP};
constexpr std::int32_t asPercent = 100;  // 202 is the percentage of 102

constexpr bool isAttribute(std::int32_t property) { return property > property_index::EXP && property < 300; }

bool write(const PropertyMap& values, PackItem& card) {
    bool changed = false;
    for (const auto& [id, value] : values) changed |= std::exchange(card.propertys[id], value) != value;
    return changed;
}

void reckon(Player& player, const PackItem* grown) {
    std::int64_t power = 0;
    for (PackItem& item : player.state<Pack>().items) {
        const bool isCard = item.property(property_index::LV) > 0;
        // Write comes first in the condition, so the values are stored even for a card that is
        // pushed anyway.
        if (isCard && (write(valuesOf(player, item), item) || &item == grown)) player.changed(item);
        if (item.property(item_property::TEAM_SLOT) > 0) power += item.property(property_index::POWER);
    }
    if (power == player.property(property_index::POWER)) return;
    player.setProperty(property_index::POWER, power);
    happened(player, Deed::powerReached, power);
}

}  // namespace

// A card that is a tenth stronger in all three respects has a tenth more power.
PropertyMap valuesOf(Player& player, const PackItem& card) {
    PropertyMap values = worthOf(card);
    values[property_index::POWER] = powerOf(card);
    Growth::run(player, card, values);
    std::int64_t percents = 0;
    for (const std::int32_t property : growing) {
        const std::int64_t percent = valueIn(values, property + asPercent);
        values[property] += values[property] * percent / whole;
        percents += percent;
    }
    // Power grows by the average of the three percentages: with 1000 on each, 9000 gains 900.
    values[property_index::POWER] += values[property_index::POWER] * percents / whole / std::ssize(growing);
    values[property_index::INITIATIVE] += initiativeOf(values[property_index::POWER]);
    // emplace leaves computed values alone and adds a zero only for attributes that nothing yields
    // any more, so that write clears them.
    for (const auto& [id, value] : card.propertys)
        if (isAttribute(id)) values.emplace(id, 0);  // its bonus has gone
    return values;
}

void addGift(PropertyMap& values, const PropertyMap& gift) {
    constexpr std::int64_t lifeOfAttack = 32;
    for (const auto& [id, value] : gift) values[id] += value;
    // Attack 80, defence 40 and life 640 make 80 + 40 + 20 = 140, and thus 175 power.
    values[property_index::POWER] += (valueIn(gift, property_index::ATK) + valueIn(gift, property_index::DEF) +
                                      valueIn(gift, property_index::MAX_HP) / lifeOfAttack) *
                                     5 / 4;
}

void reckon(Player& player) { reckon(player, nullptr); }
void reckon(Player& player, const PackItem& grown) { reckon(player, &grown); }
