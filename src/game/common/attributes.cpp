#include "game/common/attributes.hpp"

#include "game/base/ui_text.hpp"
#include "platform/text.hpp"

AttributeLine attributeLine(std::int32_t property, std::int64_t value) {
    const bool rate = property > 200;  // in hundredths of a per cent
    return {.icon = text(rate ? property - 100 : property),
            .name = uiTexts("ATTR_TILE")[toText(property)].text(),
            .value = rate ? text(static_cast<double>(value) / 100, "%") : toText(value)};
}

std::vector<AttributeLine> attributeLines(const PropertyMap& values, std::size_t most) {
    std::vector<AttributeLine> lines;
    for (const Value& key : uiTexts("ATTR_KEYS").list()) {
        const auto property = static_cast<std::int32_t>(key.integer());
        const std::int64_t value = valueIn(values, property);
        if (value > 0 && lines.size() < most) lines.push_back(attributeLine(property, value));
    }
    return lines;
}
