#pragma once
// What happens in battles: skills, buffs, and the effects that show them. The server reckons with them, the client
// plays them.
#include "message/record.hpp"

struct SkillRow {
    static constexpr auto table = "skill_config";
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
    static constexpr auto table = "buff_affect";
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

enum class effect_type {
    none,
    flight = 1,        // one for each target: from the fighter to the target's middle
    group,             // one for all targets, from the fighter
    onTarget,          // one on each target
    flightToPlace,     // one for all targets: from the fighter to a place of the first target's slot
    atOnce,            // nothing is seen
    onTargetOneEvent,  // one on each target; only the first event of all counts
    bySide,            // one for all targets, from the fighter; each side has an animation
};

struct EffectRow {
    static constexpr auto table = "effect_config";
    std::int32_t id{}, effect_id{};  // the row, the armature
    std::int32_t effect_type{};
    std::int32_t layer{};
    Value pos;  // a code, a named place, or an offset
    std::vector<double> skew;
    std::optional<double> scale;
    std::string sound;
    std::int32_t play_index{}, mirror{}, isteshu{};

    // Of flights.
    double add_y{};
    std::optional<double> move_time;
    std::string effect_end;
    std::optional<double> effect_trigger;

    // What the fighter does, and what follows.
    std::int32_t trigger_fun{};  // the next row; 1: the hits
    Value action;                // one for both sides, or one for each
    std::int32_t is_end{}, black{};
    std::string player_pos;  // where it dashes to
    std::int32_t multi{};    // hits on each target
    FIELDS(EffectRow, id, effect_id, effect_type, layer, pos, skew, scale, sound, play_index, mirror, isteshu, add_y,
           move_time, effect_end, effect_trigger, trigger_fun, action, is_end, black, player_pos, multi);

    ::effect_type type() const { return static_cast<::effect_type>(effect_type); }
    std::int32_t next() const { return trigger_fun > 1 ? trigger_fun : 0; }
};
