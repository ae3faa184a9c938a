/*
 * Finds which skills a card has, what their levels cost and what they add. skillsOf takes them
 * from the card's item and from its fighter at the present stage. Each CardSkill then looks up its
 * rows by skill and level, with a separate table for inspirations, and fitted brings stored levels
 * within what the card can hold.
 */
#include "message/rules/skills.hpp"

#include "message/item_kinds.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

// An inspiration comes with every so many levels.
std::int64_t levelsToInspire() { return std::max<std::int64_t>(1, constant("soul_region").integer(10)); }

}  // namespace

const SkillLevels& skillLevels() { return engine().files().kept<SkillLevels>(); }

const SkillLevelRow* CardSkill::at(std::int64_t level) const {
    // Levels must stay below 1000, or the key would run into the rows of the next skill.
    return (active ? skillLevels().active : skillLevels().passive).find(std::int64_t{id} * 1000 + level);
}

const SkillLevelRow* CardSkill::inspiredAt(std::int64_t level) const {
    const std::int64_t every = levelsToInspire();
    // The division rounds down to the last inspiration reached: with one every 10 levels, 27 reads
    // the row of 20.
    return level < every ? nullptr : skillLevels().inspire.find(std::int64_t{id} * 1000 + level / every * every);
}

const SkillLevelRow* CardSkill::nextInspired(std::int64_t level) const {
    return level < Maxlevel ? inspiredAt(level + levelsToInspire()) : nullptr;
}

// A level's row holds the price of leaving it: from 3 to 5 adds rows 3 and 4. Starting from 0
// costs the same as from 1.
std::int64_t CardSkill::price(std::int64_t from, std::int64_t to) const {
    std::int64_t sum = 0;
    for (std::int64_t level = std::max<std::int64_t>(1, from); level < to; ++level)
        if (const SkillLevelRow* row = at(level)) sum += row->money_jb;
    return sum;
}

PropertyMap CardSkill::worth(std::int64_t level) const {
    PropertyMap worth;
    // Only the latest inspiration is added, not the earlier ones, and a missing row adds nothing.
    for (const SkillLevelRow* row : {at(level), inspiredAt(level)})
        if (row)
            for (const auto& [property, value] : row->att) worth[property] += value;
    return worth;
}

std::vector<CardSkill> skillsOf(const PackItem& card) {
    const ItemRow* item = growthTables().items.find(card.mId);
    const auto stage = static_cast<std::size_t>(card.property(item_property::STAGE));
    // Each stage has its own fighter in srcs. Without one the card has no skills at all, not even
    // passive ones.
    const CardRow* fighter =
        item && stage < item->srcs.size() ? growthTables().fighters.find(item->srcs[stage]) : nullptr;
    std::vector<CardSkill> skills;
    if (!fighter) return skills;
    for (const std::int32_t id : fighter->skills) skills.push_back({id, skills.size() < activeSkills, true});
    for (std::size_t i = 0; i < item->passive_skills.size(); ++i) {
        // A passive skill without a rank is open from the start.
        const std::int32_t opensAt = i < item->passive_skill_rank.size() ? item->passive_skill_rank[i] : 0;
        skills.push_back(
            {item->passive_skills[i], skills.size() < activeSkills, opensAt <= card.property(item_property::STAGE)});
    }
    return skills;
}

std::int32_t levelIn(const std::vector<SkillLevel>& levels, std::int32_t skill) {
    const auto found = std::ranges::find(levels, skill, &SkillLevel::skillId);
    return found == levels.end() ? 0 : std::clamp(found->level, 0, Maxlevel);
}

std::vector<SkillLevel> fitted(const std::vector<SkillLevel>& levels, const PackItem& card) {
    // The clamp below needs this to be at least 1, so the card must have a level.
    const auto most = static_cast<std::int32_t>(std::min<std::int64_t>(levelOf(card), Maxlevel));
    std::vector<SkillLevel> held;
    for (const CardSkill& skill : skillsOf(card))
        if (skill.open) held.push_back({skill.id, std::clamp(levelIn(levels, skill.id), 1, most)});
    return held;
}
