/*
 * Turns property numbers and their raw values into icon, name and value texts for display.
 */
#include "game/common/attributes.hpp"

#include "game/base/ui_text.hpp"
#include "platform/text.hpp"

bool isRate(std::int32_t property) {
    return (property > 200 && property < 300) || std::ranges::count(uiTexts("percent").list(), Value(property)) > 0;
}

AttributeLine attributeLine(std::int32_t property, std::int64_t value) {
    // Ids above 200 borrow the icon of the id 100 lower, so 203 shows that of 103. Rates are
    // divided by 100: 250 reads 2.5%.
    return {.icon = text(property > 200 ? property - 100 : property),
            .name = uiTexts("ATTR_TILE")[toText(property)].text(),
            .value = isRate(property) ? text(static_cast<double>(value) / 100, "%") : toText(value)};
}

std::vector<AttributeLine> attributeLines(const PropertyMap& values, std::size_t most) {
    std::vector<AttributeLine> lines;
    // The text list sets the order; a property that it lacks is not shown.
    for (const Value& key : uiTexts("ATTR_KEYS").list()) {
        const auto property = static_cast<std::int32_t>(key.integer());
        const std::int64_t value = valueIn(values, property);
        if (value > 0 && lines.size() < most) lines.push_back(attributeLine(property, value));
    }
    return lines;
}
