#pragma once
// What a skill does, in the words of its table and with the values of its level.
#include "message/rules/skills.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

struct SkillValues {
    std::int64_t first{};  // with what it is inspired to
    std::optional<std::int64_t> second{};
};
SkillValues valuesOf(const CardSkill& skill, std::int64_t level);
std::int64_t valueOf(const SkillLevelRow* row);  // a row of inspiration or of an active skill has one

// Each # of the description gives way to "+" and the next value. Without values they are left out.
std::vector<RichText::Run> skillWords(std::int32_t skill, std::optional<SkillValues> values, Color words, float size);

inline constexpr Color skillValueColor = tone::good;
