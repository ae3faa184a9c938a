/*
 * Reads a skill's values from the row of its level, adds what inspiration gives, and sets them
 * into the description at its # marks. What valuesOf returns is made for skillWords.
 */
#include "game/common/skill_words.hpp"

#include "game/conf/skill_conf.hpp"

// The first positive value of the row, or 0 without a row or such a value.
std::int64_t valueOf(const SkillLevelRow* row) {
    if (row)
        for (const auto& [property, value] : row->att)
            if (value > 0) return value;
    return 0;
}

SkillValues valuesOf(const CardSkill& skill, std::int64_t level) {
    const SkillLevelRow* row = skill.at(level);
    SkillValues values{.first = valueOf(row)};
    // A skill that isn't active has its values written as text, and they replace the one just
    // read: "120#30" gives 120 and 30, "120" only the first.
    if (row && !skill.active) {
        const std::string& written = row->pro_value;
        const std::size_t between = written.find('#');
        values.first = parseInteger(written.substr(0, between)).value_or(0);
        if (between != written.npos) values.second = parseInteger(written.substr(between + 1));
    }
    // Inspiration raises the first value alone: 120 with 15 becomes 135.
    values.first += valueOf(skill.inspiredAt(level));
    return values;
}

std::vector<RichText::Run> skillWords(std::int32_t skill, std::optional<SkillValues> values, Color words, float size) {
    std::vector<RichText::Run> runs;
    std::string_view left;
    const std::string description = conf::Skill().getSkillDec(skill);
    left = description;
    // "Attack # and defence #" with 135 and 30 becomes "Attack ", "+135", " and defence ", "+30".
    for (int mark = 0; !left.empty(); ++mark) {
        const std::size_t end = std::min(left.find('#'), left.size());
        runs.push_back({.text = std::string(left.substr(0, end)), .color = words, .size = size});
        if (end == left.size()) break;
        left.remove_prefix(end + 1);
        // A single value serves every mark; of two, the second serves all marks after the first.
        const std::optional<std::int64_t> value = !values                        ? std::nullopt
                                                  : mark == 0 || !values->second ? std::optional(values->first)
                                                                                 : values->second;
        if (value) runs.push_back({.text = text("+", *value), .color = skillValueColor, .size = size});
    }
    return runs;
}
