#include "game/views/formation/title_bonus.hpp"

#include "game/base/ui_text.hpp"
#include "platform/text.hpp"

namespace {

// From 201 on they are hundredths of a per cent.
std::string written(std::int32_t property, std::int64_t value) {
    return property > 200 ? text(static_cast<double>(value) / 100, "%") : toText(value);
}

}  // namespace

std::vector<TitleBonus> bonusesOf(const TitleRow& title) {
    std::vector<TitleBonus> bonuses;
    for (const Value& key : uiTexts("ATTR_KEYS").list()) {
        const auto property = static_cast<std::int32_t>(key.integer());
        const auto bonus = title.att.find(property);
        if (bonus == title.att.end()) continue;
        bonuses.push_back({property, uiTexts("ATTR_TILE")[toText(property)].text(), written(property, bonus->second)});
    }
    return bonuses;
}
