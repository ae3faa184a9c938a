#pragma once
// Skills with their levels, buffs, and the places of a battle.
#include "game/base/conf.hpp"
#include "message/fight_tables.hpp"
#include "message/rules/skills.hpp"
#include "platform/geometry.hpp"

class SkillConf : public BaseConf {
public:
    SkillConf();

    const SkillRow* getInfoById(std::int32_t id) const { return skills_.find(id); }
    const BuffRow* getBuffInfo(std::int32_t id) const { return buffs_.find(id); }
    std::string getBuffLabel(std::int32_t showId) const;

    // --- for the card screens ---
    std::string getSkillName(std::int32_t id) const;
    std::string getSkillIcon(std::int32_t id) const;  // a picture
    std::string getSkillDec(std::int32_t id) const;
    std::string getSkillDec_Value(std::int32_t id) const;

    // --- places in battle, in the 640 x 960 of the battlefield ---
    std::optional<Point> getFightPos(std::int32_t slot, std::string_view place) const;  // "pos_1" to "pos_14"
    std::optional<Point> getPlayerPos(std::int32_t slot) const { return getFightPos(slot, "init_pos"); }

private:
    Table<SkillRow> skills_;
    Table<BuffRow> buffs_;
    Value places_;
};

namespace conf {
SkillConf& Skill();
}
