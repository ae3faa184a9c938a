#include "server/growth.hpp"

#include "message/rules/growth.hpp"

namespace {

constexpr std::int64_t whole = 10'000;  // percentages are hundredths of a percent

PropertyMap valuesOf(Player& player, const PackItem& card) {
    PropertyMap values = worthOf(card);
    Growth::run(player, card, values);
    for (const std::int32_t property : {property_index::ATK, property_index::DEF, property_index::MAX_HP})
        values[property] += values[property] * valueIn(values, property + 100) / whole;
    return values;
}

bool write(const PropertyMap& values, PackItem& card) {
    bool changed = false;
    for (const auto& [id, value] : values) changed |= std::exchange(card.propertys[id], value) != value;
    return changed;
}

}  // namespace

void reckon(Player& player) {
    std::int64_t power = 0;
    for (PackItem& item : player.state<Pack>().items) {
        const bool isCard = item.property(property_index::LV) > 0;
        if (isCard && write(valuesOf(player, item), item)) player.changed(item);
        if (item.property(item_property::TEAM_SLOT) > 0) power += item.property(property_index::POWER);
    }
    if (power != player.property(property_index::POWER)) player.setProperty(property_index::POWER, power);
}
