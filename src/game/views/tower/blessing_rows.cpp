/*
 * Fills rows that already exist, one blessing each in the order of towerBlessings. It stops when
 * either runs out, so spare rows keep what they had. Only a value above zero gets the strong
 * colour.
 */
#include "game/views/tower/blessing_rows.hpp"

#include "game/cache/tower_cache.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

void showBlessingRows(Node& rows, const PropertyMap& blessings) {
    std::size_t place = 0;
    for (const std::int32_t property : towerBlessings) {
        if (place == rows.children().size()) return;
        Node& row = *rows.children()[place++];
        const std::int64_t value = valueIn(blessings, property);
        row.find<Image>("icon")->setPicture(text("sign:", property, "?list=attributes&size=24"));
        row.find<Label>("name")->setText(blessingName(property));
        auto* written = row.find<Label>("value");
        written->setText(percentOf(value));
        written->setColor(value > 0 ? tone::good : tone::faint);
    }
}
