#pragma once
// The skills of cards: which ones a card has, what a level of them adds, and what the next one costs.
#include "message/cards.hpp"
#include "message/tables.hpp"

inline constexpr std::int32_t Maxlevel = 200;
inline constexpr std::size_t activeSkills = 2;  // of a card; the others only make it stronger

struct SkillLevelRow {
    std::int32_t id{};  // skill * 1000 + level
    std::int64_t money_jb{};
    std::string condi, pro_value, dec_value;
    std::int32_t level{};
    PropertyMap att;
    FIELDS(SkillLevelRow, id, money_jb, condi, pro_value, dec_value, level, att);
};
struct SkillLevels {
    Table<SkillLevelRow> active{"active_skill"}, passive{"passive_skill"}, inspire{"passive_skill_inspire"};
};
const SkillLevels& skillLevels();

struct CardSkill {
    std::int32_t id{};
    bool active{};  // used in battle; the others only make the card stronger
    bool open{};    // at the card's stage

    const SkillLevelRow* at(std::int64_t level) const;
    const SkillLevelRow* inspiredAt(std::int64_t level) const;  // every tenth level inspires
    const SkillLevelRow* nextInspired(std::int64_t level) const;
    std::int64_t price(std::int64_t from, std::int64_t to) const;  // of the levels between
    PropertyMap worth(std::int64_t level) const;
};
std::vector<CardSkill> skillsOf(const PackItem& card);  // in the order in which they are shown

// Their levels as the card can hold them: none above its own. Open skills have one at least, others none.
std::vector<SkillLevel> fitted(const std::vector<SkillLevel>& levels, const PackItem& card);
std::int32_t levelIn(const std::vector<SkillLevel>& levels, std::int32_t skill);
