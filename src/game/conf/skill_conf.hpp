#pragma once
// Skills with their levels, buffs, and the places of a battle.
#include "game/base/conf.hpp"
#include "message/rules/skills.hpp"
#include "platform/geometry.hpp"

struct SkillRow {
    std::int32_t id{};
    std::string name, pictogram;
    std::string dec, dec_value;  // a # in them stands for a value of the level
    std::int32_t anger{};        // below 0: what an anger skill costs
    std::int32_t attack_effect{};
    std::vector<std::int32_t> smitten_effect;  // on a struck target: the effect and its animation
    std::int32_t skill_num{1};                 // so many targets at a time
    std::optional<double> delay;               // between the last hit and the way back
    std::int32_t shake_type{}, depth{};
    std::string skill_name_img;
    FIELDS(SkillRow, id, name, pictogram, dec, dec_value, anger, attack_effect, smitten_effect, skill_num, delay,
           shake_type, depth, skill_name_img);
};

struct BuffRow {
    std::int32_t id{};
    std::int32_t show_id{};  // its sign
    std::string label;
    std::int32_t affect_type{};
    std::vector<std::int32_t> affect;
    std::int32_t step{};      // of a fighter's own buff: 1 before its action, 2 after it
    std::int32_t max_bout{};  // turns that it lasts
    std::int32_t effect_id{};
    FIELDS(BuffRow, id, show_id, label, affect_type, affect, step, max_bout, effect_id);
};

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
    Table<SkillRow> skills_{"skill_config"};
    Table<BuffRow> buffs_{"buff_affect"};
    Value places_;
};

namespace conf {
SkillConf& Skill();
}
